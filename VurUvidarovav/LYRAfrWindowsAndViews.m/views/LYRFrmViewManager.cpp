/*
 * Runs the dialog that lists the standard and stored views for the current viewer and lets the
 * user apply, add, change, rename and delete them. `_views` holds what the list shows, standard
 * views first. `_selected` holds a name, not a camera, so the selection outlives a rebuilt list as
 * long as that name is still in it. Changes go to LYRFrmViewJournal first, and directly to the
 * camera or document when it returns E_NOINTERFACE. They are then announced on the layout, where
 * CameraCB listens too, so a new `_selected` is set before the announcement.
 */
#include "LYRFrmViewManager.h"

#include <cstring>

#include "LYRCatalogs.h"
#include "LYRDlgButtons.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRDlgPlainControls.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmCameraPropertiesPanel.h"
#include "LYRFrmCameraServices.h"
#include "LYRFrmEditor.h"
#include "LYRFrmViewJournal.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"
#include "LYRViewer.h"
#include "LYRViewHeaders.h"
#include "LYRViewpoint.h"

LYR_DEFINE_CLASS(LYRFrmViewManager, LYRDlgDialog)

// Calls `directly` when LYRFrmViewJournal has done nothing. False: it has tried, and failed.
template <class F>
static bool IsDone(HRESULT logged, F directly) {
  // Any code but E_NOINTERFACE is final: after a real failure `directly` is not called, so a
  // change that was tried and refused is not made past the log.
  if (logged != E_NOINTERFACE) return SUCCEEDED(logged);
  directly();
  return true;
}

// The star must be the first character: "* top" counts, "top*" does not.
static bool HasStar(const LYRUnicodeString& name) { return name.SearchSubString("*") == 0 && !name.IsEmpty(); }

// Building

LYRFrmViewManager::LYRFrmViewManager(LYRDialog* parent)
    : LYRDlgDialog(parent, "ViewManagerPanel", LYRDlgOK | LYRDlgCancel | LYRDlgApply) {
  auto* frame = new LYRDlgFrame(this, "mainFrame");
  frame->SetDefaultOrientation(LYRDlgBesideEachOther);
  Attach4Sides(frame);
  auto* left = new LYRDlgFrame(frame, "listFrame");
  auto* right = new LYRDlgFrame(frame, "cmdFrame");
  _modify = MakeButton(right, "modifyBtn", &LYRFrmViewManager::ModifyViewCB);
  _add = MakeButton(right, "addBtn", &LYRFrmViewManager::AddViewCB);
  _delete = MakeButton(right, "deleteBtn", &LYRFrmViewManager::DeleteViewCB);
  _reverse = MakeButton(right, "reverseBtn", &LYRFrmViewManager::ReverseCB);
  _properties = MakeButton(right, "propertiesBtn", &LYRFrmViewManager::PropertiesCB);

  _list = new LYRDlgSelectorList(left, "viewList");
  _list->SetVisibleTextWidth(12);
  _list->SetVisibleTextHeight(8);
  AddAnalyseNotificationCB(_list, _list->GetListSelectNotification(), &LYRFrmViewManager::SelectViewCB);
  AddAnalyseNotificationCB(_list, _list->GetListActivateNotification(), &LYRFrmViewManager::ActivateViewCB);
  _name = new LYRDlgEditor(left, "viewEdit");
  _name->SetVisibleTextWidth(12);
  AddAnalyseNotificationCB(_name, _name->GetEditModifyNotification(), &LYRFrmViewManager::EditViewCB);
  auto* prefix = new LYRDlgPushItem(new LYRDlgContextualMenu(_name, "ctxMenu"), "Prefix_Edit");
  AddAnalyseNotificationCB(prefix, prefix->GetMenuIActivateNotification(), &LYRFrmViewManager::EditPrefixCB);

  SetDefaultButton(nullptr);
  SetCancelTitle(LYRMsgCatalog::BuildMessage("LYRFrmViewManager", "CancelButton.Title", nullptr, 0, "Close"));
  Subscribe();
}

LYRDlgPushButton* LYRFrmViewManager::MakeButton(LYRDialog* parent, const char* name, Handler handler) {
  auto* button = new LYRDlgPushButton(parent, name);
  AddAnalyseNotificationCB(button, button->GetPushBActivateNotification(), handler);
  return button;
}

void LYRFrmViewManager::Subscribe() {
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRFrmViewManager::OkCB);
  AddAnalyseNotificationCB(this, GetDiaAPPLYNotification(), &LYRFrmViewManager::ActivateViewCB);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRFrmViewManager::CloseCB);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmViewManager::CloseCB);
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  for (const LYRCallbackEvent event :
       {LYRFrmWindow::VIEWER_ACTIVATED(), LYRFrmWindow::VIEWPOINT_CHANGED(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED()}) {
    AddCallback(this, layout, event, &LYRFrmViewManager::WindowCB);
  }
  // CAMERA_MODIFIED and CAMERA_RENAMED are not among the events heard here, so ModifyViewCB and
  // Rename refresh the list themselves.
  for (const LYRCallbackEvent event : {LYRFrmCameraEvents::CAMERA_SELECTED(), LYRFrmCameraEvents::CAMERA_ACTIVATED(),
                                       LYRFrmCameraEvents::CAMERA_CREATED(), LYRFrmCameraEvents::CAMERA_DELETED()}) {
    AddCallback(this, layout, event, &LYRFrmViewManager::CameraCB);
  }
}

const char* LYRFrmViewManager::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrmViewManager" : LYRDlgDialog::GetResourceFilename(level - 1);
}

void LYRFrmViewManager::SetVisibility(int visibility) {
  if (visibility != LYRDlgShown) return LYRDlgDialog::SetVisibility(visibility);
  if (!GetViewer()) return;
  if (!FindDocument()) return LYRDlgDialog::SetVisibility(LYRDlgHidden);
  // Shown first, because UpdateViewList returns at once while the dialog is hidden.
  LYRDlgDialog::SetVisibility(LYRDlgShown);
  UpdateViewList();
}

// The list of views

LYRViewer* LYRFrmViewManager::GetViewer() const {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  return window ? window->GetViewer() : nullptr;
}

// Takes the document of the UI-active object. False: this document keeps no cameras.
bool LYRFrmViewManager::FindDocument() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRILinkableObject_var object = editor ? editor->GetUIActiveObject().GetLeaf() : nullptr;
  LYRBaseUnknown* document = object ? object->GetDocument() : nullptr;
  // A document that is not a LYRPart leaves `_document` null; both interface handles below are
  // then empty and the result is false.
  _document = document && document->IsAKindOf("LYRPart") ? document : nullptr;
  return LYRIPersistentCamera_var(_document.Get()) || LYRITemporaryCamera_var(_document.Get());
}

LYRFrmCameraList LYRFrmViewManager::GetStoredCameras() const {
  LYRFrmCameraList all, shown;
  if (const LYRIPersistentCamera_var persistent = _document.Get()) all = persistent->GetCameras();
  if (const LYRITemporaryCamera_var temporary = _document.Get()) all.Append(temporary->GetCameras());
  // The list is limited to cameras that fit the viewer: a 2D viewpoint keeps those of type
  // LYRCamera2D, another viewpoint keeps the rest. GetViewer must not give null here;
  // UpdateViewList checks that before the call.
  const bool flat = GetViewer()->GetMainViewpoint()->IsAKindOf("LYR2DViewpoint");
  for (const LYRICamera_var& camera : all) {
    if ((camera->GetType() == LYRCamera2D) == flat) shown.Append(camera);
  }
  shown.QuickSort([](const LYRICamera_var& a, const LYRICamera_var& b) {
    // strcmp compares bytes, so "Zoom" comes before "axis".
    return strcmp(a->GetName().ConvertToChar(), b->GetName().ConvertToChar());
  });
  return shown;
}

LYRICamera_var LYRFrmViewManager::Find(const LYRUnicodeString& name) const {
  for (const LYRICamera_var& camera : _views) {
    if (camera->GetName() == name) return camera;
  }
  return nullptr;
}

LYRICamera_var LYRFrmViewManager::GetCurrentCamera() const { return _selected ? Find(*_selected) : nullptr; }

int LYRFrmViewManager::IsStdCamera(LYRICamera* camera) const {
  if (!camera) return 0;
  if (HasStar(camera->GetName())) return 1;
  // Locate counts from 1, and a camera that is not in the list fails the test below. Standard
  // views fill the first places: with a `_standardCount` of 7, places 1 to 7 are standard and
  // place 8 is a stored view.
  const int line = _views.Locate(camera);
  return line > 0 && line <= _standardCount;
}

void LYRFrmViewManager::UpdateViewList() {
  if (GetVisibility() != LYRDlgShown || !GetViewer()) return;
  _views = CreateStandardCameraList(GetViewer());
  // Counted before the stored views are appended, because IsStdCamera tells the two apart by their
  // place.
  _standardCount = _views.Size();
  _views.Append(GetStoredCameras());
  _list->ClearLine();
  for (const LYRICamera_var& camera : _views) _list->SetLine(camera->GetName());
  // A name that is no longer in the list is dropped. If it stayed, SelectByPart would still see a
  // selection, and typing could not look for a view.
  if (!GetCurrentCamera()) _selected.reset();
  UpdatePanel();
}

void LYRFrmViewManager::UpdatePanel() {
  const LYRICamera_var camera = GetCurrentCamera();
  const bool own = camera && !IsStdCamera(camera.Get());
  const auto sensitivity = [](bool usable) { return usable ? LYRDlgSensitive : LYRDlgInsensitive; };
  SetApplySensitivity(sensitivity(camera != nullptr));
  _modify->SetSensitivity(sensitivity(own));
  // The prefix "Delete*" makes the button usable for standard views too. EditPrefix accepts it,
  // because it refuses a star only at the start.
  _delete->SetSensitivity(sensitivity(own || (camera && _prefix == "Delete*")));
  const bool is3D = GetViewer() && GetViewer()->GetMainViewpoint()->IsAKindOf("LYR3DViewpoint");
  _reverse->SetSensitivity(sensitivity(is3D));
  _properties->SetSensitivity(sensitivity(is3D && own));
  _name->SetText(camera ? *_selected : LYRUnicodeString());
  if (own) {
    _name->SelectAll();
  } else {
    _name->ClearSelection();
  }
  if (camera) {
    // Rows of the list count from 0 and `_views` from 1: the camera at place 3 is row 2.
    // SelectViewCB adds the 1 again.
    _list->SetSelect(_views.Locate(camera) - 1);
  } else {
    _list->ClearSelect();
  }
}

void LYRFrmViewManager::Select(const LYRUnicodeString& name) {
  // Set before the announcement, which also reaches CameraCB. That returns at once when the name
  // equals `_selected`, so the two do not call each other in a circle.
  _selected = name;
  UpdatePanel();
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_SELECTED(), GetCurrentCamera().Get());
}

// Buttons and list

void LYRFrmViewManager::OkCB(LYRCommand* from, LYRNotification* notification, void* clientData) {
  ActivateViewCB(from, notification, clientData);
  CloseCB(from, notification, clientData);
}

void LYRFrmViewManager::CloseCB(LYRCommand*, LYRNotification*, void*) { SetVisibility(LYRDlgHidden); }

void LYRFrmViewManager::SelectViewCB(LYRCommand*, LYRNotification*, void*) {
  const LYRRawCollint rows = _list->GetSelect();
  if (rows.Size()) return Select(_views[rows[1] + 1]->GetName());
  _selected.reset();
  UpdatePanel();
}

void LYRFrmViewManager::ActivateViewCB(LYRCommand*, LYRNotification*, void*) {
  const LYRICamera_var camera = GetCurrentCamera();
  LYRViewer* viewer = GetViewer();
  if (!camera || !viewer) return;
  // A view applied through the journal is announced at once. After a failure nothing is announced,
  // and the direct way below is not tried.
  if (const HRESULT logged = LYRFrmViewJournal::Apply(viewer, camera.Get()); logged != E_NOINTERFACE) {
    if (SUCCEEDED(logged)) LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_ACTIVATED(), camera.Get());
    return;
  }
  const bool moves = LYRFrmMovesToViews(*viewer);
  if (moves) {
    _movingTo = camera;
    // An earlier view may still be moving. Removing its subscription leaves a single callback, and
    // as `_movingTo` already holds the new camera, just that one is announced at the end.
    RemoveSubscriberCallbacks(this, viewer);
    AddCallback(this, viewer, LYRViewer::VIEWER_END_VIEWPOINT_ANIMATION(), &LYRFrmViewManager::AnimationEndedCB);
  }
  // A standard view is applied by its name. If ApplyStandardCamera returns false, or the view is a
  // stored one, the values of the camera itself are applied.
  if (!IsStdCamera(camera.Get()) || !ApplyStandardCamera(viewer, camera->GetName())) ApplyCameraToViewer(viewer, camera.Get());
  if (!moves) LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_ACTIVATED(), camera.Get());
}

void LYRFrmViewManager::AnimationEndedCB(LYRCallbackEvent, void* viewer, LYRNotification*, void*, LYRCallback) {
  RemoveSubscriberCallbacks(this, static_cast<LYRViewer*>(viewer));
  const LYRICamera_var camera = std::exchange(_movingTo, nullptr);
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_ACTIVATED(), camera.Get());
}

void LYRFrmViewManager::AddViewCB(LYRCommand*, LYRNotification*, void*) {
  LYRICamera_var camera;
  // Just E_NOINTERFACE leads to StoreView. After another failure no camera is stored directly, and
  // an empty `camera` ends the method with the selection unchanged.
  if (LYRFrmViewJournal::Add(GetViewer(), camera) == E_NOINTERFACE) camera = StoreView();
  if (!camera) return;
  // Set before CAMERA_CREATED goes out: CameraCB then rebuilds the list, and UpdatePanel selects
  // the new view by this name.
  _selected = camera->GetName();
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_CREATED(), camera.Get());
  _name->Edit();  // a better name can be typed at once
}

LYRICamera_var LYRFrmViewManager::StoreView() {
  const LYRICamera_var camera = CreateCameraFromViewer(GetViewer());
  if (!camera) return nullptr;
  camera->SetName(GetDefaultName());
  if (const LYRIPersistentCamera_var persistent = _document.Get()) return persistent->AddCamera(camera.Get(), 0);
  const LYRITemporaryCamera_var temporary = _document.Get();
  if (!temporary) return nullptr;
  temporary->AddCamera(camera.Get());
  return camera;
}

void LYRFrmViewManager::ModifyViewCB(LYRCommand*, LYRNotification*, void*) {
  const LYRICamera_var camera = GetCurrentCamera(), seen = CreateCameraFromViewer(GetViewer());
  if (!camera || !seen) return;
  // `seen` takes the name of the stored view first, so that copying from it cannot bring in
  // another name.
  seen->SetName(camera->GetName());
  if (!IsDone(LYRFrmViewJournal::Modify(camera.Get(), seen.Get()), [&] { camera->CopyFrom(seen.Get()); })) return;
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_MODIFIED(), camera.Get());
  UpdateViewList();
}

void LYRFrmViewManager::DeleteViewCB(LYRCommand*, LYRNotification*, void*) {
  const LYRICamera_var camera = GetCurrentCamera();
  if (!camera) return;
  const auto remove = [&] {
    if (const LYRIPersistentCamera_var persistent = _document.Get()) persistent->RemoveCamera(camera.Get());
    if (const LYRITemporaryCamera_var temporary = _document.Get()) temporary->RemoveCamera(camera.Get());
  };
  if (!IsDone(LYRFrmViewJournal::Remove(_document.Get(), camera->GetName()), remove)) return;
  // Announced without a camera, which CameraCB takes as the sign to drop the selection and rebuild
  // the list.
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_DELETED());
}

void LYRFrmViewManager::ReverseCB(LYRCommand*, LYRNotification*, void*) { LYRViewHeaders::Start("ReverseView"); }

void LYRFrmViewManager::PropertiesCB(LYRCommand*, LYRNotification*, void*) {
  if (!_propertiesPanel) _propertiesPanel = new LYRFrmCameraPropertiesPanel;
  _propertiesPanel.Get()->SetVisibility(LYRDlgShown);
}

// Names

// The prefix and the first number that is free, in three places.
LYRUnicodeString LYRFrmViewManager::GetDefaultName() const {
  if (_prefix.IsEmpty()) return "";
  for (int number = 1;; ++number) {
    // Blanks and number fill four characters: the prefix "View" gives "View   1", "View  10" and
    // "View 100". From 1000 on the name gets longer.
    const char* blanks = number < 10 ? "   " : number < 100 ? "  " : " ";
    const LYRUnicodeString name = (_prefix + blanks).Append(number);
    if (!Find(name)) return name;
  }
}

void LYRFrmViewManager::EditPrefixCB(LYRCommand*, LYRNotification*, void*) {
  // From here on the name field edits the prefix, until EditPrefix accepts a text and ends this
  // mode.
  _editingPrefix = true;
  _name->SetText(_prefix);
}

void LYRFrmViewManager::EditViewCB(LYRCommand*, LYRNotification*, void*) {
  const LYRUnicodeString text = _name->GetText();
  // The order decides what the text means: a new prefix, else a search while nothing is selected,
  // else a new name for the selected view.
  if (EditPrefix(text) || SelectByPart(text)) return;
  const LYRICamera_var camera = GetCurrentCamera();
  if (!camera) return;
  // Find also hits the selected view, so its unchanged name is not a rename. A star at the start
  // is refused because IsStdCamera would then take the stored view for a standard one.
  const bool refused = text.IsEmpty() || HasStar(text) || IsStdCamera(camera.Get()) || Find(text);
  if (refused) {
    _name->SetText(*_selected);
  } else {
    Rename(text);
  }
}

bool LYRFrmViewManager::EditPrefix(const LYRUnicodeString& text) {
  if (!_editingPrefix) return false;
  _editingPrefix = text.IsEmpty() || HasStar(text);
  if (_editingPrefix) {
    _name->SetText(_prefix);
  } else {
    _prefix = text;
  }
  return true;
}

// While nothing is selected, what the user types looks for a view.
bool LYRFrmViewManager::SelectByPart(const LYRUnicodeString& text) {
  if (_selected) return false;
  for (const LYRICamera_var& camera : _views) {
    // A match anywhere in the name counts, and the first in list order wins: with "* top" listed
    // before "desktop", typing "top" selects "* top".
    if (camera->GetName().SearchSubString(text) < 0) continue;
    Select(LYRUnicodeString(camera->GetName()));
    return true;
  }
  return false;
}

void LYRFrmViewManager::Rename(const LYRUnicodeString& name) {
  const LYRICamera_var camera = GetCurrentCamera();
  if (!IsDone(LYRFrmViewJournal::Rename(camera.Get(), name), [&] { camera->SetName(name); })) return _name->SetText(*_selected);
  // The new name must be in place before the list is rebuilt; otherwise UpdateViewList would not
  // find the old one and would drop the selection.
  _selected = name;
  UpdateViewList();
  LYRFrmLayout::AnnounceOnLayout(LYRFrmCameraEvents::CAMERA_RENAMED(), camera.Get());
}

// Events of windows and of named views

void LYRFrmViewManager::WindowCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (GetVisibility() != LYRDlgShown) return;
  if (!GetViewer() || !FindDocument()) return SetVisibility(LYRDlgHidden);
  _selected.reset();
  UpdateViewList();
}

void LYRFrmViewManager::CameraCB(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
  auto* camera = static_cast<LYRICamera*>(sender);
  if (event == LYRFrmCameraEvents::CAMERA_CREATED()) return UpdateViewList();
  if (!camera) {
    _selected.reset();
    return UpdateViewList();
  }
  if (_selected && camera->GetName() == *_selected) return;
  // A view activated elsewhere becomes the selected one and is announced as such. A view selected
  // elsewhere is just shown here, without a second announcement.
  if (event == LYRFrmCameraEvents::CAMERA_ACTIVATED()) return Select(LYRUnicodeString(camera->GetName()));
  if (Find(camera->GetName())) _selected = camera->GetName();
  UpdatePanel();
}
