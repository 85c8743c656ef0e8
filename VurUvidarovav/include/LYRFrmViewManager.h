#pragma once

#include <optional>

#include "LYRDlgDialog.h"
#include "LYRFrmCamera.h"

class LYRDlgEditor;
class LYRDlgPushButton;
class LYRDlgSelectorList;
class LYRFrmWindow;

// The panel of named views: the standard ones of the current viewer, and those that the user has stored with the document. There
// is one: LYRFrmLayout::GetViewManager. It stays hidden unless the user works in a document of the class LYRPart
// that answers LYRIPersistentCamera or LYRITemporaryCamera.
class LYRFrmViewManager : public LYRDlgDialog {
  LYR_CLASS(LYRFrmViewManager)
 public:
  explicit LYRFrmViewManager(LYRDialog* parent);
  void SetVisibility(int visibility) override;
  int IsStdCamera(LYRICamera* camera) const;
  LYRICamera_var GetCurrentCamera() const;  // of the selected line
  const char* GetResourceFilename(int level) override;

 private:
  typedef void (LYRFrmViewManager::*Handler)(LYRCommand* from, LYRNotification* notification, void* clientData);
  LYRDlgPushButton* MakeButton(LYRDialog* parent, const char* name, Handler handler);
  void Subscribe();

  // Buttons and lists
  void OkCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void CloseCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ActivateViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void AddViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ModifyViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void DeleteViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void ReverseCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void PropertiesCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void SelectViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void EditViewCB(LYRCommand* from, LYRNotification* notification, void* clientData);
  void EditPrefixCB(LYRCommand* from, LYRNotification* notification, void* clientData);

  // Changes of windows, cameras and viewers
  void WindowCB(LYRCallbackEvent event, void* sender, LYRNotification* n, void* clientData, LYRCallback id);
  void CameraCB(LYRCallbackEvent event, void* sender, LYRNotification* n, void* clientData, LYRCallback id);
  void AnimationEndedCB(LYRCallbackEvent event, void* viewer, LYRNotification* n, void* clientData, LYRCallback id);

  bool FindDocument();  // false: the active object has no document that keeps cameras
  LYRFrmCameraList GetStoredCameras() const;
  LYRICamera_var StoreView();  // what the viewer shows now; empty: it can't be stored
  void UpdateViewList();
  void UpdatePanel();
  void Select(const LYRUnicodeString& name);
  bool EditPrefix(const LYRUnicodeString& text);
  bool SelectByPart(const LYRUnicodeString& text);
  void Rename(const LYRUnicodeString& name);
  LYRICamera_var Find(const LYRUnicodeString& name) const;
  LYRUnicodeString GetDefaultName() const;
  LYRViewer* GetViewer() const;

  LYRDlgPushButton *_modify, *_add, *_delete, *_reverse, *_properties;
  LYRWeak<LYRDlgDialog> _propertiesPanel;  // made when it is first asked for
  LYRDlgSelectorList* _list;
  LYRDlgEditor* _name;
  LYRBaseUnknown_WR _document;  // its cameras are shown
  LYRFrmCameraList _views;      // line by line; the standard ones come first
  int _standardCount = 0;
  std::optional<LYRUnicodeString> _selected;  // names may be empty
  LYRICamera_var _movingTo;
  LYRUnicodeString _prefix = "Camera";  // of the names of new views
  bool _editingPrefix = false;
};
