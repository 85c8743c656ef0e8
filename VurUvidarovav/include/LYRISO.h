#pragma once

#include "LYRPathElement.h"
#include "LYRRep.h"
#include "LYRViewer.h"

class LYR2DViewer;
class LYR3DViewer;
class LYRFrmEditor;

// Objects that commands show for a while, beside the model. They show in every viewer that was added, until the viewer is
// removed or destroyed. An editor has three of these sets, one for each kind of display: normal; furtive, where clicks go through
// the objects and "fit all in" leaves them out; background, painted before the others.
// LYRFrmWindow::JoinInteractiveSets adds a 3D viewer to all three.
class LYRISO : public LYRCallbackManager {
  LYR_CLASS(LYRISO)
 public:
  LYRISO(LYRFrmEditor* editor, LYRDisplayType type);
  LYRDisplayType GetDisplayType() const { return _type; }

  // To be seen, the object must answer LYRI2DGeoVisu or LYRI3DGeoVisu. An LYRRep is ignored.
  virtual void AddElement(LYRBaseUnknown* object);
  // The object leaves this set only, whatever onlyHere is.
  virtual void RemoveElement(LYRBaseUnknown* object, int onlyHere = 0);
  // movedTo: the object's new matrix in all views, in place of the former one. Null: the object itself has changed.
  virtual void UpdateElement(LYRBaseUnknown* object, LYR4x4Matrix* movedTo = nullptr);
  void Empty();
  int IsMember(LYRBaseUnknown* object) const;  // its position, from 1; 0: no
  void InitElementList() { _elements.cursor = 0; }
  LYRBaseUnknown* GetNextElement() { return _elements.Next(); }

  // Viewers
  void AddViewer(LYR2DViewer* viewer);
  void AddViewer(LYR3DViewer* viewer);
  void AddViewer(LYRViewer* viewer, VisuType type);
  void RemoveViewer(LYR2DViewer* viewer);
  void RemoveViewer(LYR3DViewer* viewer);
  void RemoveViewer(LYRViewer* viewer, VisuType type);
  // visus: the interfaces by which objects show there, such as IID_LYRI3DGeoVisu.
  void AddViewpoint(LYRViewpoint* viewpoint, const std::vector<IID>& visus);
  void RemoveViewpoint(LYRViewpoint* viewpoint, const std::vector<IID>& visus);
  // view: an object of an add-on that answers LYRIRepView. reps: the list that view->GetRepList() answers.
  void AddCtlViewer(LYRBaseUnknown* view, int in3D, LYRRepList* reps);
  void AddCtlViewer(LYRBaseUnknown* view, LYRRepList* reps, const std::vector<IID>& visus);
  void RemoveCtlViewer(LYRBaseUnknown* view, int in3D);
  void Clean();  // removes all viewers and objects, without notifications

  void Init2DViewerList() { _viewers[Visu2D].cursor = 0; }
  LYRViewer* GetNext2DViewer() { return _viewers[Visu2D].NextViewer(); }
  void Init3DViewerList() { _viewers[Visu3D].cursor = 0; }
  LYRViewer* GetNext3DViewer() { return _viewers[Visu3D].NextViewer(); }
  // Call these to go through the viewers in which the set shows now. GetNext2DViewer and GetNext3DViewer can also answer a
  // viewer that was removed.
  void InitViewerFor2DList() { _shownIn[Visu2D].cursor = 0; }
  LYRViewer* GetNextViewerFor2D() { return _shownIn[Visu2D].NextViewer(); }
  void InitViewerFor3DList() { _shownIn[Visu3D].cursor = 0; }
  LYRViewer* GetNextViewerFor3D() { return _shownIn[Visu3D].NextViewer(); }

 protected:
  ~LYRISO() override;

 private:
  struct Members {
    LYRListValLYRBaseUnknown_var list;
    int cursor = 0;
    LYRBaseUnknown* Next();
    LYRViewer* NextViewer();
    bool Add(LYRBaseUnknown* member);     // false: it is in already
    bool Remove(LYRBaseUnknown* member);  // false: it is not in
  };

  void Add(LYRViewer* viewer, VisuType type);
  bool Join(LYRViewer* viewer, VisuType type);
  void Leave(LYRViewer* viewer, VisuType type);
  void ViewerDestroyedCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);
  void Attach(LYRBaseUnknown* view, const std::vector<IID>& visus, LYRRepList& reps);
  void Detach(LYRBaseUnknown* view, const std::vector<IID>& visus);
  void AnnounceElements();
  void Tell(LYRNotification&& modelEvent);

  Members _elements, _views;
  Members _viewers[2], _shownIn[2];  // by dimension: viewers that were added, and viewers in which the set shows now
  LYRWeak<LYRFrmEditor> _editor;
  const LYRDisplayType _type;
};

// Sent by the set when a viewer has joined or left. Subscribe by the class names below, and do not keep the notification.
class LYRISOViewerNotification : public LYRNotification {
 public:
  explicit LYRISOViewerNotification(LYRBaseUnknown* viewer) : _viewer(viewer) {}
  LYRBaseUnknown* GetViewer() const { return _viewer; }

 private:
  LYRBaseUnknown* _viewer;
};
#define LYR_ISO_NOTIFICATION(X)                               \
  class X : public LYRISOViewerNotification {                 \
    LYR_CLASS(X)                                              \
   public:                                                    \
    using LYRISOViewerNotification::LYRISOViewerNotification; \
  };
LYR_ISO_NOTIFICATION(LYRISOAdd2DViewer)
LYR_ISO_NOTIFICATION(LYRISOAdd3DViewer)
LYR_ISO_NOTIFICATION(LYRISORemove2DViewer)
LYR_ISO_NOTIFICATION(LYRISORemove3DViewer)
LYR_ISO_NOTIFICATION(LYRISOAddCtlViewer)
LYR_ISO_NOTIFICATION(LYRISORemoveCtlViewer)
#undef LYR_ISO_NOTIFICATION
