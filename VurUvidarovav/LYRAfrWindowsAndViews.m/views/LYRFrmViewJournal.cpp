/*
 * Changes stored views and the viewer by way of automation objects found with LYRGetJournal. Apply
 * carries the viewpoint of a camera to the viewer; Modify writes the values of one camera into the
 * viewpoint of another. Both choose a 2D or a 3D path first, because the interfaces differ.
 * Callers must keep E_NOINTERFACE apart from other failures, since they take it to mean that
 * nothing has been tried.
 */
#include "LYRFrmViewJournal.h"

#include "LYRViewer.h"
#include "VORNAAutomation.h"

namespace {

// The viewpoint that a camera has in the journal. Empty: it has none.
template <class Owner, class Viewpoint>
LYRHandle<Viewpoint> GetViewpoint(LYRBaseUnknown* owner, HRESULT (Owner::*get)(Viewpoint*&)) {
  const LYRHandle<Owner> journal = LYRGetJournal<Owner>(owner);
  Viewpoint* viewpoint = nullptr;
  // `get` fills a raw pointer, which the handle then takes over. Without a journal object the
  // pointer stays null and the handle is empty, which Put and Modify turn into E_NOINTERFACE.
  if (journal) (journal.Get()->*get)(viewpoint);
  return LYRHandle<Viewpoint>::Adopt(viewpoint);
}

template <class Viewer, class Viewpoint>
HRESULT Put(LYRViewer* viewer, const LYRHandle<Viewpoint>& viewpoint, HRESULT (Viewer::*put)(Viewpoint*)) {
  const LYRHandle<Viewer> journal = viewpoint ? LYRGetJournal<Viewer>(viewer) : nullptr;
  return journal ? (journal.Get()->*put)(viewpoint.Get()) : E_NOINTERFACE;
}

// Write the values of a camera until one fails.

HRESULT Write(VORNAViewpoint2D& viewpoint, LYRI2DCamera& camera) {
  const double origin[] = {camera.GetOrigin().x, camera.GetOrigin().y};
  return SUCCEEDED(viewpoint.PutOrigin(origin)) ? viewpoint.PutScale(camera.GetScale()) : E_FAIL;
}

HRESULT Write(VORNAViewpoint3D& viewpoint, LYRI3DCamera& camera) {
  const bool conic = camera.GetType() == LYRCameraConic;
  const auto put = [&](HRESULT (VORNAViewpoint3D::*where)(const double*), const LYRMathPoint& vector) {
    const double xyz[] = {vector.x, vector.y, vector.z};
    return SUCCEEDED((viewpoint.*where)(xyz));
  };
  // The chain stops at the first failure. The focus distance is the length from origin to target:
  // (0,0,0) and (0,3,4) give 5.
  const bool written = SUCCEEDED(viewpoint.PutProjectionMode(!conic)) && put(&VORNAViewpoint3D::PutOrigin, camera.GetOrigin()) &&
                       put(&VORNAViewpoint3D::PutSightDirection, camera.GetDirection()) &&
                       put(&VORNAViewpoint3D::PutUpDirection, camera.GetZenith()) &&
                       SUCCEEDED(viewpoint.PutFocusDistance(Distance(camera.GetTarget(), camera.GetOrigin())));
  if (!written) return E_FAIL;
  // A conic camera is sized by its angle of view, another by its zoom, so just the value that fits
  // the projection is written.
  return conic ? viewpoint.PutFieldOfView(camera.GetViewAngle()) : viewpoint.PutZoom(camera.GetZoom());
}

}  // namespace

HRESULT LYRFrmViewJournal::Apply(LYRViewer* viewer, LYRICamera* view) {
  if (view->GetType() == LYRCamera2D)
    return Put(viewer, GetViewpoint(view, &VORNACamera2D::GetViewpoint2D), &VORNAViewer2D::PutViewpoint2D);
  return Put(viewer, GetViewpoint(view, &VORNACamera3D::GetViewpoint3D), &VORNAViewer3D::PutViewpoint3D);
}

HRESULT LYRFrmViewJournal::Add(LYRViewer* viewer, LYRICamera_var& added) {
  const VORNAViewer_var journal = LYRGetJournal<VORNAViewer>(viewer);
  if (!journal) return E_NOINTERFACE;
  VORNACamera* created = nullptr;
  const HRESULT result = journal->CreateCamera(created);
  added = VORNACamera_var::Adopt(created);
  // Success without a camera counts as failure, so a caller that gets a success code can use
  // `added`.
  return SUCCEEDED(result) && !added ? E_FAIL : result;
}

HRESULT LYRFrmViewJournal::Modify(LYRICamera* view, LYRICamera* seen) {
  // The kind of `seen` picks the path; a camera that is neither 2D nor 3D ends below with
  // E_NOINTERFACE.
  if (const LYRI2DCamera_var flat = seen) {
    const VORNAViewpoint2D_var viewpoint = GetViewpoint(view, &VORNACamera2D::GetViewpoint2D);
    return viewpoint ? Write(*viewpoint.Get(), *flat.Get()) : E_NOINTERFACE;
  }
  const LYRI3DCamera_var deep = seen;
  const VORNAViewpoint3D_var viewpoint = deep ? GetViewpoint(view, &VORNACamera3D::GetViewpoint3D) : nullptr;
  return viewpoint ? Write(*viewpoint.Get(), *deep.Get()) : E_NOINTERFACE;
}

HRESULT LYRFrmViewJournal::Rename(LYRICamera* view, const LYRUnicodeString& name) {
  const VORNACamera_var journal = LYRGetJournal<VORNACamera>(view);
  return journal ? journal->PutName(name) : E_NOINTERFACE;
}

HRESULT LYRFrmViewJournal::Remove(LYRBaseUnknown* document, const LYRUnicodeString& name) {
  const VORNACameras_var journal = LYRGetJournal<VORNACameras>(document);
  return journal ? journal->Remove(name) : E_NOINTERFACE;
}
