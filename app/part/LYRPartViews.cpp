// The named views of a part, which are kept with it. The panel that lists them changes cameras; here they become values of the
// part, each change a step that can be undone.
#include "LYRFrmCamera.h"
#include "LYRFrmLayout.h"
#include "LYRPartSelection.h"
#include "LYRScopedValue.h"
#include "LYRUndoStep.h"

namespace {

LYRPartView ToView(const LYRI3DCamera_var& camera) {
  const auto copy = [](const auto& from, double(&to)[3]) { to[0] = from.x, to[1] = from.y, to[2] = from.z; };
  LYRPartView view;
  view.name = camera->GetName();
  view.projection = camera->GetType();
  copy(camera->GetOrigin(), view.eye);
  copy(camera->GetTarget(), view.target);
  copy(camera->GetZenith(), view.up);
  view.angle = camera->GetViewAngle();
  view.zoom = camera->GetZoom();
  return view;
}

LYRICamera_var ToCamera(const LYRPartView& view) {  // in this order: each setter turns what others have set
  const auto camera = LYRNew<LYRFrm3DCamera>(view.name);
  camera->SetType(LYRCameraType(view.projection));
  camera->SetOrigin({view.eye[0], view.eye[1], view.eye[2]});
  camera->SetZenith({view.up[0], view.up[1], view.up[2]});
  camera->SetTarget({view.target[0], view.target[1], view.target[2]});
  camera->SetViewAngle(view.angle);
  camera->SetZoom(view.zoom);
  return camera;
}

class LYRPartViews : public LYRIPersistentCamera {
  LYR_CLASS(LYRPartViews)
 public:
  LYRPartViews() {
    AddCallback(this, GetPart(), LYRPartViewsNotification::ClassName(), &LYRPartViews::OnPartChanged);
    for (const LYRCallbackEvent event : {LYRFrmCameraEvents::CAMERA_MODIFIED(), LYRFrmCameraEvents::CAMERA_RENAMED()})
      AddCallback(this, LYRFrmLayout::GetCurrentLayout(), event, &LYRPartViews::OnCameraChanged);
    MakeCameras();
  }

  LYRICamera_var GetDefaultCamera() override { return nullptr; }
  LYRFrmCameraList GetCameras() override { return _cameras; }
  LYRICamera_var AddCamera(LYRICamera* camera, int) override {
    const LYRI3DCamera_var seen = camera;
    if (!seen) return nullptr;
    _cameras.Append(ToCamera(ToView(seen)));
    Store("AddView");
    return _cameras[_cameras.Size()];
  }
  void RemoveCamera(LYRICamera* camera) override {
    if (_cameras.RemoveValue(camera)) Store("RemoveView");
  }

 private:
  LYRPart* GetPart() const { return static_cast<LYRPart*>(GetImpl(0)); }

  void MakeCameras() {
    _cameras.RemoveAll();
    for (const LYRPartView& view : GetPart()->GetViews()) _cameras.Append(ToCamera(view));
  }
  void Store(const char* step) {
    LYRPart::Views views;
    for (const LYRICamera_var& camera : _cameras) views.push_back(ToView(camera));
    if (views == GetPart()->GetViews()) return;
    const LYRScopedValue<bool> storing(_storing, true);
    const LYRUndoStep undoable(LYRGetPartStepTitle(step));
    GetPart()->SetViews(views);
  }

  void OnCameraChanged(LYRCallbackEvent, void* camera, LYRNotification*, void*, LYRCallback) {
    if (_cameras.Locate(static_cast<LYRICamera*>(camera))) Store("ChangeView");
  }
  void OnPartChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {  // by undo and redo
    if (_storing) return;
    const int before = _cameras.Size();
    MakeCameras();
    // All cameras are new: open panels let go of the old ones, and list them anew.
    LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_DELETED());
    if (_cameras.Size() > before) LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_CREATED());
  }

  LYRFrmCameraList _cameras;
  bool _storing = false;
};
LYR_DEFINE_EXTENSION(LYRPartViews, LYRIPersistentCamera, "LYRPart")
LYR_ADAPTER(LYRIPersistentCamera, LYRPartViews)

}  // namespace
