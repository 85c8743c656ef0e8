/*
 * Holds a set of elements and the viewers and add-on views in which they are shown. Changes of
 * elements go out as model events through Tell, while views are attached and detached through the
 * visualization manager. When a view joins, the elements are announced again, so that it learns of
 * those added earlier. _shownIn tells in which dimension a viewer takes part, _viewers goes with
 * the callback for its destruction, and _views lists the add-on views.
 */
#include "LYRISO.h"

#include <iostream>

#include "LYR2DViewer.h"
#include "LYR2DViewpoint.h"
#include "LYR3DViewer.h"
#include "LYR3DViewpoint.h"
#include "LYRChecks.h"
#include "LYRCommandSelector.h"
#include "LYREnvironment.h"
#include "LYRFrmEditor.h"
#include "LYRModelEvents.h"
#include "LYRProcess.h"
#include "LYRVisManager.h"

LYR_DEFINE_CLASS(LYRISO, LYRCallbackManager)
LYR_DEFINE_CLASS(LYRISOAdd2DViewer, LYRNotification)
LYR_DEFINE_CLASS(LYRISOAdd3DViewer, LYRNotification)
LYR_DEFINE_CLASS(LYRISORemove2DViewer, LYRNotification)
LYR_DEFINE_CLASS(LYRISORemove3DViewer, LYRNotification)
LYR_DEFINE_CLASS(LYRISOAddCtlViewer, LYRNotification)
LYR_DEFINE_CLASS(LYRISORemoveCtlViewer, LYRNotification)

namespace {

const std::vector<IID>& VisuOf(int type) {
  // The lists are never deleted, so an object destroyed at program end can still use them. The
  // index is not checked: callers must pass 0 or 1.
  static const auto* const visus = new std::vector<IID>[2] {
    {IID_LYRI2DGeoVisu}, { IID_LYRI3DGeoVisu }
  };
  return visus[type];
}

LYRViewpoint* MainViewpoint(LYRViewer* viewer, VisuType type) {
  return type == Visu3D ? static_cast<LYRViewpoint*>(viewer->GetMain3DViewpoint()) : viewer->GetMain2DViewpoint();
}

// Moves the representation that was attached last to the beginning of the list. With the variable LYRSortRep, it only passes
// those with children.
void MoveToBackground(LYRRepList& reps) {
  const bool sorted = LYRGetEnv("LYRSortRep");
  // Positions count from 1. With A, B, C and the new N, three swaps give N, A, B, C. With
  // LYRSortRep and a childless B, N passes C and stops: A, B, N, C.
  for (int i = reps.Size(); i > 1 && (!sorted || reps[i - 1]->GetChildren()); --i) std::swap(reps[i], reps[i - 1]);
}

// The object itself; null when it cannot be shown. A representation has no model behind it: a fault of the caller, which ends
// test runs.
LYRBaseUnknown* ModelOf(LYRBaseUnknown* object) {
  LYRBaseUnknown* model = object ? object->GetImpl() : nullptr;
  if (!model || !model->IsAKindOf("LYRRep")) return model;
  if (LYRGetEnv("KMR_PWV_OUT") && LYRGetEnv("KMR_PWV_TMP")) {
    std::cout << "--- Generation de Stack Par la Visu ----\n--- Ajout de rep dans l'ISO sans modele attache\n"
                 "--- cf stack pour identifier le pbm"
              << std::endl;
    LYRPrintStackTrace(stderr);
    LYRExit(51);
  }
  return nullptr;
}

}  // namespace

// cursor is the position handed out last, so it is raised before reading. With two members, a
// cursor at 0 yields both and then null.
LYRBaseUnknown* LYRISO::Members::Next() { return cursor < list.Size() ? list[++cursor].Get() : nullptr; }
LYRViewer* LYRISO::Members::NextViewer() { return static_cast<LYRViewer*>(Next()); }

bool LYRISO::Members::Add(LYRBaseUnknown* member) {
  // A duplicate gives false, which tells callers to skip the event or callback that goes with a
  // new member.
  if (list.Locate(member)) return false;
  list.Append(member);
  return true;
}

bool LYRISO::Members::Remove(LYRBaseUnknown* member) {
  const int position = list.Locate(member);
  if (position) list.RemovePosition(position);
  return position != 0;
}

LYRISO::LYRISO(LYRFrmEditor* editor, LYRDisplayType type) : _editor(editor), _type(type) {}
LYRISO::~LYRISO() { Clean(); }

// Objects

void LYRISO::AddElement(LYRBaseUnknown* object) {
  LYRBaseUnknown* model = ModelOf(object);
  if (model && _elements.Add(model)) Tell(LYRCreate(model, this));
}

void LYRISO::RemoveElement(LYRBaseUnknown* object, int onlyHere) {
  // Holds the model beyond its removal from the list, since the event is built from it afterwards.
  const LYRBaseUnknown_var model = ModelOf(object);
  if (!model || !_elements.Remove(model.Get())) return;
  // With onlyHere the event also names this object as the place the element is taken from;
  // otherwise it carries the element alone.
  if (onlyHere) {
    Tell(LYRModifyRemoveRep(this, model.Get()));
  } else {
    Tell(LYRDelete(model.Get()));
  }
}

void LYRISO::UpdateElement(LYRBaseUnknown* object, LYR4x4Matrix* movedTo) {
  LYRBaseUnknown* model = ModelOf(object);
  // Also ends here for a null model, which IsMember answers with 0.
  if (!IsMember(model)) return;
  if (!movedTo) {
    Tell(LYRModify(model, IID(), 1));
    return;
  }
  float matrix[16];
  movedTo->GetMatrixInFloat(matrix);
  Tell(LYRModifyMatrix(model, matrix));
}

void LYRISO::Empty() {
  // The list is emptied before the first event, so subscribers no longer find the elements as
  // members, and one they add meanwhile is kept.
  for (const LYRBaseUnknown_var& element : std::exchange(_elements.list, {})) Tell(LYRDelete(element.Get()));
}

int LYRISO::IsMember(LYRBaseUnknown* object) const { return object ? _elements.list.Locate(object) : 0; }

// Announces all elements, for a viewer that has been added.
void LYRISO::AnnounceElements() {
  // Walks over a copy, because subscribers may add or remove elements during the loop.
  for (const LYRBaseUnknown_var& element : LYRListValLYRBaseUnknown_var(_elements.list)) Tell(LYRCreate(element.Get(), this));
}

void LYRISO::Tell(LYRNotification&& modelEvent) {
  static LYRTrace trace("LYRISO", "LYRISO");
  trace.Print("LYRISO %d: %s, %d elements in %d viewers\n", int(_type), modelEvent.IsA(), _elements.list.Size(),
              _shownIn[Visu2D].list.Size() + _shownIn[Visu3D].list.Size());
  // The events interface is asked of this object itself; if it has none, nothing is sent.
  if (const LYRIModelEvents_var events = static_cast<LYRBaseUnknown*>(this)) events->Dispatch(modelEvent);
}

// Viewers

void LYRISO::Attach(LYRBaseUnknown* view, const std::vector<IID>& visus, LYRRepList& reps) {
  LYRVisManager* manager = LYRVisManager::GetVisManager();
  if (!manager) return;
  LYRCommand* command = _editor ? _editor.Get()->GetCommandSelector() : nullptr;  // asked each time: a stacked object has its own
  manager->AttachTo(LYRPathElement(this), view, visus, command, _type == LYRDisplayFurtive);
  // Has to follow AttachTo, as it moves the entry that now stands last in reps.
  if (_type == LYRDisplayBackground) MoveToBackground(reps);
}

void LYRISO::Detach(LYRBaseUnknown* view, const std::vector<IID>& visus) {
  if (LYRVisManager* manager = LYRVisManager::GetVisManager()) manager->DetachFrom(LYRPathElement(this), view, visus);
}

void LYRISO::AddViewer(LYR2DViewer* viewer) { Add(viewer, Visu2D); }
void LYRISO::AddViewer(LYR3DViewer* viewer) { Add(viewer, Visu3D); }
void LYRISO::AddViewer(LYRViewer* viewer, VisuType type) {
  if (type == Visu2D || type == Visu3D) Add(viewer, type);
}

void LYRISO::Add(LYRViewer* viewer, VisuType type) {
  if (!viewer || !LYR_CHECK(_editor)) return;
  LYRViewpoint* viewpoint = MainViewpoint(viewer, type);
  // Must be read before Join enters the viewer. Adding a viewer again attaches nothing a second
  // time, but does announce the elements again.
  const bool isNew = !_shownIn[type].list.Locate(viewer);
  if (isNew && viewpoint) Attach(viewpoint, VisuOf(type), viewpoint->GetRepList());
  Join(viewer, type);
  AnnounceElements();
}

bool LYRISO::Join(LYRViewer* viewer, VisuType type) {
  // The callback depends on _viewers, the event below on _shownIn, so each has its own test for a
  // new member.
  if (_viewers[type].Add(viewer)) AddCallback(this, viewer, LYRViewer::VIEWER_DESTROYED(), &LYRISO::ViewerDestroyedCB);
  if (!_shownIn[type].Add(viewer)) return false;
  if (type == Visu3D) {
    LYRISOAdd3DViewer joined(viewer);
    DispatchCallbacks(&joined, this);
  } else {
    LYRISOAdd2DViewer joined(viewer);
    DispatchCallbacks(&joined, this);
  }
  return true;
}

void LYRISO::RemoveViewer(LYR2DViewer* viewer) { RemoveViewer(viewer, Visu2D); }
void LYRISO::RemoveViewer(LYR3DViewer* viewer) { RemoveViewer(viewer, Visu3D); }

void LYRISO::RemoveViewer(LYRViewer* viewer, VisuType type) {
  if (!viewer) return;
  if ((type == Visu2D || type == Visu3D) && _shownIn[type].list.Locate(viewer)) {
    // Detached only if shown in this dimension, and before Leave takes the viewer off the lists.
    Detach(MainViewpoint(viewer, type), VisuOf(type));
  }
  Leave(viewer, type);
}

void LYRISO::Leave(LYRViewer* viewer, VisuType type) {
  // The lists may hold the last reference, and the viewer is still needed for the callbacks and
  // the event.
  const LYRHandle<LYRViewer> alive = viewer;
  const bool left = (type == Visu2D || type == Visu3D) && _shownIn[type].Remove(viewer);
  // A viewer shown in both 2D and 3D keeps its destruction callback when it leaves one of them;
  // the callback goes when it has left both.
  if (!_shownIn[Visu2D].list.Locate(viewer) && !_shownIn[Visu3D].list.Locate(viewer)) {
    _viewers[Visu2D].Remove(viewer);
    _viewers[Visu3D].Remove(viewer);
    RemoveCallbacksOn(this, viewer, LYRViewer::VIEWER_DESTROYED());
  }
  if (!left) return;
  if (type == Visu3D) {
    LYRISORemove3DViewer gone(viewer);
    DispatchCallbacks(&gone, this);
  } else {
    LYRISORemove2DViewer gone(viewer);
    DispatchCallbacks(&gone, this);
  }
}

void LYRISO::ViewerDestroyedCB(LYRCallbackEvent, void* viewer, LYRNotification*, void*, LYRCallback) {
  // The callback does not say where the viewer was shown, so both dimensions are tried; the one
  // that does not have it sends no event.
  for (const VisuType type : {Visu2D, Visu3D}) RemoveViewer(static_cast<LYRViewer*>(viewer), type);
}

void LYRISO::AddViewpoint(LYRViewpoint* viewpoint, const std::vector<IID>& visus) {
  LYRViewer* viewer = viewpoint ? viewpoint->GetViewer() : nullptr;
  if (!viewer || !LYR_CHECK(_editor)) return;
  // The class of the viewer decides the dimension. The result is not needed: the viewer may
  // already take part, and the given viewpoint is attached all the same.
  Join(viewer, viewer->IsAKindOf(LYR3DViewer::ClassName()) ? Visu3D : Visu2D);
  AnnounceElements();
  Attach(viewpoint, visus, viewpoint->GetRepList());
}

void LYRISO::RemoveViewpoint(LYRViewpoint* viewpoint, const std::vector<IID>& visus) {
  LYRViewer* viewer = viewpoint ? viewpoint->GetViewer() : nullptr;
  if (!viewer) return;
  Leave(viewer, viewer->IsAKindOf(LYR3DViewer::ClassName()) ? Visu3D : Visu2D);
  Detach(viewpoint, visus);
}

// Views of an add-on's own

void LYRISO::AddCtlViewer(LYRBaseUnknown* view, int in3D, LYRRepList* reps) { AddCtlViewer(view, reps, VisuOf(in3D != 0)); }

void LYRISO::AddCtlViewer(LYRBaseUnknown* view, LYRRepList* reps, const std::vector<IID>& visus) {
  if (!LYR_CHECK(_editor) || !LYR_CHECK(view, "i_pCtlViewer") || !LYR_CHECK(reps, "i_pList")) return;
  // A view that is already known is neither attached nor reported again, but the elements are
  // still announced for it.
  if (_views.Add(view)) {
    Attach(view, visus, *reps);
    LYRISOAddCtlViewer joined(view);
    DispatchCallbacks(&joined, this);
  }
  AnnounceElements();
}

void LYRISO::RemoveCtlViewer(LYRBaseUnknown* view, int in3D) {
  if (!LYR_CHECK(view, "i_pCtlViewer")) return;
  // Taking the view off the list may drop the last reference, while Detach and the event still
  // need it.
  const LYRBaseUnknown_var alive = view;
  if (!_views.Remove(view)) return;
  Detach(view, VisuOf(in3D != 0));
  LYRISORemoveCtlViewer gone(view);
  DispatchCallbacks(&gone, this);
}

// Takes everything down silently: viewers and views are detached, but no removal events go out and
// no deletion is told for the elements. The destructor relies on this as well.
void LYRISO::Clean() {
  for (const VisuType type : {Visu2D, Visu3D}) {
    // Emptied before detaching, so nothing called from Detach finds the viewer as still shown.
    for (const LYRBaseUnknown_var& viewer : std::exchange(_shownIn[type].list, {})) {
      Detach(MainViewpoint(static_cast<LYRViewer*>(viewer.Get()), type), VisuOf(type));
    }
    _viewers[type].list.RemoveAll();
  }
  for (const LYRBaseUnknown_var& view : std::exchange(_views.list, {})) {
    // _views does not record whether a view was added for 2D or 3D, so both are detached.
    for (const VisuType type : {Visu2D, Visu3D}) Detach(view.Get(), VisuOf(type));
  }
  _elements.list.RemoveAll();
}
