#include "LYRUnstackWorkbenchHeader.h"

#include "LYRActivationContext.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarterRepTBar.h"
#include "LYRDlgToolBar.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"
#include "LYRSetActiveObjectCmd.h"

LYR_DEFINE_CLASS(LYRUnstackWorkbenchHeader, LYRCommandHeader)

namespace {

class UnstackRep : public LYRCmdStarterRepTBar {  // shows its button only while it can be used
 public:
  UnstackRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
      : LYRCmdStarterRepTBar(starter, parent, header) {
    LYRDlgToolBar::KeepRoomOf(GetDialog());
    if (header) ShowAvailability();
  }
  void Free() override {
    LYRCmdStarterRepTBar::Free();
    SetVisibility(LYRDlgShown);
  }
  void Freeze() override { SetVisibility(LYRDlgHidden); }
  int UpdateContext() override {
    const int done = LYRCmdStarterRepTBar::UpdateContext();
    if (GetHeader()) ShowAvailability();
    return done;
  }

 private:
  void SetVisibility(int visibility) {
    if (GetDialog()) GetDialog()->SetVisibility(visibility);
  }
};

LYRIWorkbenchExit_var FindExit(LYRFrmEditor& editor) {
  const LYRIUIActivate_var active = editor.GetUIActiveObject().GetLeaf();
  if (const LYRIDelegate_var delegate = active) {
    LYRBaseUnknown_var object;
    if (SUCCEEDED(delegate->GetDelegate(IID_LYRIWorkbenchExit, *reinterpret_cast<LYRBaseUnknown**>(object.Out())))) {
      if (const LYRIWorkbenchExit_var exit = object) return exit;
    }
  }
  return active;
}

}  // namespace

LYRUnstackWorkbenchHeader::LYRUnstackWorkbenchHeader(const LYRString& id)
    : LYRToolbarOnlyHeader(id, "LYRDialogEngine", "LYRLeaveEditStateCmd", nullptr, 0) {
  FollowEditor();
}
LYRUnstackWorkbenchHeader::LYRUnstackWorkbenchHeader(const LYRUnstackWorkbenchHeader& source) : LYRToolbarOnlyHeader(source) {
  FollowEditor();
}

void LYRUnstackWorkbenchHeader::FollowEditor() {
  for (const LYRCallbackEvent event : {LYRFrmWindow::WINDOW_ACTIVATED(), LYRFrmWindow::WINDOW_DELETED()})
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), event, &LYRUnstackWorkbenchHeader::WindowCB);
  AddCallback(this, GetEditor(), LYRActivationContext::ObjectStacked(), &LYRUnstackWorkbenchHeader::OnStackCB);
  AddCallback(this, GetEditor(), LYRActivationContext::ObjectUnstacked(), &LYRUnstackWorkbenchHeader::OnUnstackCB);
  if (!GetEditor()) return;
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED(),
              &LYRUnstackWorkbenchHeader::OnObjectChangedCB);
}

void LYRUnstackWorkbenchHeader::TellExit() {
  if (const LYRIWorkbenchExit_var exit = std::exchange(_exit, nullptr)) exit->AfterExit(GetEditor());
}

void LYRUnstackWorkbenchHeader::OnStackCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  _mode = StackedObject;
  BecomeAvailable();
}

void LYRUnstackWorkbenchHeader::OnUnstackCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  TellExit();
  LookForExit();
}

void LYRUnstackWorkbenchHeader::OnObjectChangedCB(LYRCallbackEvent, void* activeObject, LYRNotification*, void*, LYRCallback) {
  LYRFrmEditor* editor = GetEditor();
  if (!editor || activeObject != editor->InternalGetActiveObject()) return;
  TellExit();
  if (_mode != StackedObject) LookForExit();
}

void LYRUnstackWorkbenchHeader::LookForExit() {
  LYRFrmEditor* editor = GetEditor();
  if (!editor) return BecomeUnavailable();
  const LYRIWorkbenchExit_var exit = FindExit(*editor);
  LYRPathElement path = editor->GetUIActiveObject();
  if (!exit || FAILED(exit->GetExitPath(editor, path))) return BecomeUnavailable();
  _mode = ActiveObject;
  BecomeAvailable();
}

void LYRUnstackWorkbenchHeader::BecomeAvailable() {
  LYRCommandHeader::BecomeAvailable();
  ShowInActionBar();
}

void LYRUnstackWorkbenchHeader::BecomeUnavailable() {
  LYRCommandHeader::BecomeUnavailable();
  _mode = NothingToLeave;
  ShowInActionBar();
}

// The fixed section of the action bar shows the button while there is something to leave in the current document.
void LYRUnstackWorkbenchHeader::ShowInActionBar() {
  const LYRCmdContainer* root =
      LYRFrmEditor::GetCurrentEditor() == GetEditor() ? LYRAfrAccessServices::GetActionBarRootContainer() : nullptr;
  for (LYRCmdAccess* section = root ? root->GetChild() : nullptr; section; section = section->GetNext()) {
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(section);
    if (!container || !LYRAfrAccessServices::IsFixedSection(*container)) continue;  // there may be the user's copy, too
    LYRAfrModelBase* group = container->GetChild("AfrContainerUnstackTlb");
    if (group) group->SetVisibility(IsAvailable() != 0);
  }
}

void LYRUnstackWorkbenchHeader::WindowCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ShowInActionBar(); }

LYRCommand* LYRUnstackWorkbenchHeader::StartCommand() {
  const LYRHandle<LYRUnstackWorkbenchHeader> self(this);
  LYRFrmEditor* editor = GetEditor() ? GetEditor() : LYRFrmEditor::GetCurrentEditor();
  if (!editor || !IsAvailable() || _mode == NothingToLeave) return nullptr;
  const LYRIWorkbenchExit_var exit = FindExit(*editor);
  LYRPathElement path = editor->GetUIActiveObject();
  if (_mode == ActiveObject && (!exit || FAILED(exit->GetExitPath(editor, path)))) return nullptr;
  _exit = exit;
  if (exit) exit->BeforeExit(editor);
  if (_mode == StackedObject) return LYRCommandHeader::StartCommand();
  Announce(GetSharedDeleteEvt());  // the button does not stay pressed
  return new LYRSetActiveObjectCmd(editor, path);
}

LYRCmdRep* LYRUnstackWorkbenchHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  LYRCmdRep* rep = new UnstackRep(starter, parent, this);
  SetDragDropModeForCommand(parent, rep);
  return rep;
}
