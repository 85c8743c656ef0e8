// The box in which users give commands other shortcuts, and from which they drag them onto toolbars.
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCommandTable.h"
#include "LYRCreation.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDragNotification.h"
#include "LYRDlgLists.h"
#include "LYRDlgNotify.h"
#include "LYRDlgShortcut.h"
#include "LYRDrag.h"
#include "LYRInteractiveApplication.h"
#include "LYRPalette.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

namespace {

constexpr char kCatalog[] = "LYRDnDCustomize";

LYRSettingRepository* Kept() { return LYRSettingRepository::GetRepository("AfrCommandsAccelerators"); }

// Kept for this user, and in effect at once.
void GiveKeys(LYRCommandHeader& header, const LYRUnicodeString& keys) {
  const LYRScopedValue<int> byUser(LYRFrmCustomizeMode, 1);
  header.SetAccelerator(keys);
}

// The other command that these keys start at present; or null.
LYRCommandHeader* FindHolder(const LYRUnicodeString& keys, const LYRCommandHeader& asked) {
  int position = 0;
  const LYRString workshop = l_LYRApplicationFrame::GetFrame()->GetCurrentWorkshopName();
  const LYRString id = LYRAfrAcceleratorManager::GetAcceleratorManager()->GetHeaderFromAccelerator(workshop, keys, position);
  return id.IsEmpty() || id == asked.GetID() ? nullptr : LYRCommandHeader::GetHeaderFromList(id, 0);
}

}  // namespace

class LYRDnDCustomize : public LYRDlgDialog {
  LYR_CLASS(LYRDnDCustomize)
 public:
  LYRDnDCustomize();
  int LogicalDeath() override;
  LYRDialog* GetList() const { return _commands->GetList(); }
  void Show(const LYRCommandHeader& header) { _commands->Select(header.GetID()); }
  static LYRDnDCustomize* GetBox() { return box.Get(); }
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? kCatalog : LYRDlgDialog::GetResourceFilename(level - 1);
  }

 private:
  void ShowKeys();
  bool MayTakeFrom(LYRCommandHeader& holder, LYRCommandHeader& header, const LYRUnicodeString& keys);

  void OnSelect(LYRCommand*, LYRNotification*, void*) { ShowKeys(); }
  void OnKeys(LYRCommand*, LYRNotification*, void*);
  void OnRemove(LYRCommand*, LYRNotification*, void*);
  void OnReset(LYRCommand*, LYRNotification*, void*);
  void OnRestore(LYRCommand*, LYRNotification*, void*);
  void OnDrag(LYRCommand*, LYRNotification*, void*);
  void OnDragOver(LYRCommand* list, LYRNotification* drag, void*);
  void OnClose(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  static inline LYRWeak<LYRDnDCustomize> box;
  LYRCommandTable* _commands;
  LYRDlgShortcut* _keys;
  LYRDlgPushButton *_remove, *_reset;
};
LYR_DEFINE_CLASS(LYRDnDCustomize, LYRDlgDialog)
LYR_CREATOR(LYRDnDCustomize)

LYRDnDCustomize::LYRDnDCustomize() : LYRDlgDialog(LYRApplicationFrame::GetFrame()->GetMainWindow(), "CustomizeBox", LYRDlgClose) {
  _commands = new LYRCommandTable(this, "Commands", LYRDlgDraggable);
  _commands->SetGridConstraints(0, 0, 1, 1, 0);
  SetGridRowResizable(0, 1);
  SetGridColumnResizable(0, 1);

  auto* shortcut = new LYRDlgFrame(this, "ShortcutArea");
  shortcut->SetGridConstraints(1, 0, 1, 1, 0);
  shortcut->SetGridColumnResizable(1, 1);
  (new LYRDlgLabel(shortcut, "ShortcutLabel"))->SetGridConstraints(0, 0, 1, 1, 0);
  _keys = new LYRDlgShortcut(shortcut, "Shortcut");
  _keys->SetGridConstraints(0, 1, 1, 1, 0);
  _remove = new LYRDlgPushButton(shortcut, "RemoveShortcut");
  _remove->SetGridConstraints(0, 2, 1, 1, 0);
  _reset = new LYRDlgPushButton(shortcut, "ResetShortcut");
  _reset->SetGridConstraints(0, 3, 1, 1, 0);

  auto* toolbars = new LYRDlgFrame(this, "ToolbarArea");
  toolbars->SetGridConstraints(2, 0, 1, 1, 0);
  toolbars->SetGridColumnResizable(0, 1);
  (new LYRDlgLabel(toolbars, "ToolbarLabel"))->SetGridConstraints(0, 0, 1, 1, 0);
  auto* restore = new LYRDlgPushButton(toolbars, "RestoreToolbars");
  restore->SetGridConstraints(0, 1, 1, 1, 0);

  AddAnalyseNotificationCB(_commands->GetList(), GetDragButtonNotification(), &LYRDnDCustomize::OnDrag);
  AddAnalyseNotificationCB(_commands->GetList(), GetDragOverNotification(), &LYRDnDCustomize::OnDragOver);
  AddAnalyseNotificationCB(restore, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnRestore);
  AddAnalyseNotificationCB(_commands, LYRDlgSelectorList::GetListSelectNotification(), &LYRDnDCustomize::OnSelect);
  AddAnalyseNotificationCB(_keys, LYRDlgShortcut::GetEditModifyNotification(), &LYRDnDCustomize::OnKeys);
  AddAnalyseNotificationCB(_remove, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnRemove);
  AddAnalyseNotificationCB(_reset, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnReset);
  AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &LYRDnDCustomize::OnClose);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRDnDCustomize::OnClose);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRDnDCustomize::OnClose);
  ShowKeys();
  box = this;
  LYRFrmCustomizeMode = 1;
  l_LYRApplicationFrame::GetFrame()->SetCurrentlyCustomizingByDnD(true);
  l_LYRApplicationFrame::GetFrame()->ForAllToolbars([](LYRCmdContainer& toolbar) {
    if (LYRPalette* window = toolbar.GetPalette()) window->SetDragDropMode();
  });
  SetVisibility(LYRDlgShown);
}

int LYRDnDCustomize::LogicalDeath() {
  if (box.Get() == this) {
    box = nullptr;
    LYRFrmCustomizeMode = 0;
    Kept()->SaveRepository();
    if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) {
      frame->SetCurrentlyCustomizingByDnD(false);
      frame->ForAllToolbars([](LYRCmdContainer& toolbar) {
        if (LYRPalette* window = toolbar.GetPalette()) window->UnsetDragDropMode();
      });
      frame->SaveCustomisation();
    }
  }
  return LYRDlgDialog::LogicalDeath();
}

void LYRDnDCustomize::ShowKeys() {
  LYRCommandHeader* header = _commands->GetHeader();
  const LYRUnicodeString keys = header ? header->GetAccelerator() : LYRUnicodeString();
  _keys->SetKeys(keys);
  const auto enable = [](LYRDialog* control, bool on) { control->SetSensitivity(on ? LYRDlgSensitive : LYRDlgInsensitive); };
  enable(_keys, header);
  enable(_remove, !keys.IsEmpty());
  enable(_reset, header && keys != header->GetDefaultAccelerator());
}

bool LYRDnDCustomize::MayTakeFrom(LYRCommandHeader& holder, LYRCommandHeader& header, const LYRUnicodeString& keys) {
  const LYRUnicodeString texts[] = {keys, holder.GetTitle(), header.GetTitle()};
  auto* question = new LYRDlgNotify(this, "ShortcutTaken", LYRDlgYesNo);
  const int answer = question->DisplayBlocked(LYRMsgCatalog::BuildMessage(kCatalog, "ShortcutTaken.Text", texts, 3),
                                              LYRMsgCatalog::BuildMessage(kCatalog, "ShortcutTaken.Title"));
  question->RequestDelayedDestruction();
  return answer == 1;
}

void LYRDnDCustomize::OnKeys(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* header = _commands->GetHeader();
  if (!header) return;
  const LYRUnicodeString keys = _keys->GetKeys();
  LYRCommandHeader* holder = FindHolder(keys, *header);
  if (!holder || MayTakeFrom(*holder, *header, keys)) {
    if (holder) GiveKeys(*holder, "");
    GiveKeys(*header, keys);
    _commands->Refresh();
  }
  ShowKeys();
}

void LYRDnDCustomize::OnRemove(LYRCommand*, LYRNotification*, void*) {
  if (LYRCommandHeader* header = _commands->GetHeader()) GiveKeys(*header, "");
  _commands->Refresh();
  ShowKeys();
}

// To what the program ships.
void LYRDnDCustomize::OnReset(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* header = _commands->GetHeader();
  if (!header) return;
  _keys->SetKeys(header->GetDefaultAccelerator());
  if (_keys->GetKeys().IsEmpty()) {
    OnRemove(nullptr, nullptr, nullptr);
  } else {
    OnKeys(nullptr, nullptr, nullptr);
  }
  if (header->GetAccelerator() == header->GetDefaultAccelerator()) Kept()->DeleteAttr(header->GetID());
}

// The toolbars

void LYRDnDCustomize::OnDrag(LYRCommand*, LYRNotification*, void*) {
  const LYRCommandHeader* header = _commands->GetHeader();
  auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
  if (!header || !application) return;
  const auto id = LYRNew<LYRTextTempo>();
  id->SetText(header->GetID());
  LYROpenDrag();
  LYRSetDrag(CommandBindNativeFormat, id.Get());
  LYRCloseDrag(0);
  application->StartDrag(LYRGetSystemDrag(), LYRDropCopy);
}

// A button that is dropped on the list leaves its toolbar.
void LYRDnDCustomize::OnDragOver(LYRCommand* list, LYRNotification* drag, void*) {
  auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
  const bool fromToolbar = static_cast<LYRDlgDragNotification*>(drag)->GetDragSource() != list;
  if (application) application->SetDropEffect(fromToolbar ? LYRDropMove : LYRDropNone);
}

void LYRDnDCustomize::OnRestore(LYRCommand*, LYRNotification*, void*) {
  l_LYRApplicationFrame::GetFrame()->ForAllToolbars([](LYRCmdContainer& toolbar) {
    if (LYRPalette* window = toolbar.GetPalette()) window->RestoreToolbar();
  });
}

// What the frame asks while the box is open.
class LYRCustomizeService : public LYRIAfrCustomize {
  LYR_CLASS(LYRCustomizeService)
 public:
  LYRCommand* GetCustomizeCommand() override { return LYRDnDCustomize::GetBox(); }
  void SetHeaderState(LYRCommandHeader*, int) override {}  // a command may stand in several toolbars
  HRESULT MacroQuery(const LYRUnicodeString&, int) override { return S_OK; }
  LYRDialog* GetDragSourceDialog() override { return LYRDnDCustomize::GetBox() ? LYRDnDCustomize::GetBox()->GetList() : nullptr; }
  void HeaderClicked(LYRCommandHeader* header, LYRCmdContainer*) override {
    if (LYRDnDCustomize* box = LYRDnDCustomize::GetBox()) box->Show(*header);
  }
  void Refresh() override {}
  void ContainerModified(LYRCmdContainer*) override {}
};
LYR_DEFINE_EXTENSION(LYRCustomizeService, LYRIAfrCustomize, "LYRApplicationFrame", "l_LYRApplicationFrame")
LYR_ADAPTER(LYRIAfrCustomize, LYRCustomizeService)
