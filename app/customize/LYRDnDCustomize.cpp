// The box in which users give commands other shortcuts, copy them with a text of their own, and from which they drag them onto
// toolbars.
#include "l_LYRApplicationFrame.h"
#include "LYRActionPad.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrPanel.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUserCommands.h"
#include "LYRAfrUserToolbars.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRByUser.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCommandTable.h"
#include "LYRCreation.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDragNotification.h"
#include "LYRDlgEditor.h"
#include "LYRDlgLists.h"
#include "LYRDlgShortcut.h"
#include "LYRDrag.h"
#include "LYRHeaderAttributes.h"
#include "LYRICAfrComponent.h"
#include "LYRInteractiveApplication.h"
#include "LYRPalette.h"
#include "LYRPaletteCustomiser.h"
#include "LYRScopedValue.h"
#include "LYRShortcutHolder.h"
#include "LYRTextArgument.h"
#include "LYRWorkbenchesBox.h"

namespace {

// Serves both as the resource file of the box and for single messages such as "AddIconBox.Title".
constexpr char kCatalog[] = "LYRDnDCustomize";

// Stores the keys for this user; they count at once.
void GiveKeys(LYRCommandHeader& header, const LYRUnicodeString& keys) {
  // Marks the change as the user's for the time of this call; the former value comes back on
  // return, so changes made by the program are not marked.
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  header.SetAccelerator(keys);
}

// A copy starts the same class of command, with a text. So the header has to have a class, and no argument of another kind.
bool CanBeCopied(LYRCommandHeader& header) {
  // A header without a class of its own is judged by its name, which then stands for the class.
  const LYRString &className = header.GetClass(), &name = header.GetName();
  const bool exists = className.IsEmpty() ? LYRCanCreateExternalObject(name, "") : LYRCanCreateExternalObject(className, name);
  const bool hasAll = header.TakesText() || !header.GetArgument().IsEmpty();
  // Tries the argument with a sample text, to learn whether this class refuses one before the user
  // is offered a copy.
  return exists && hasAll && !LYRTextArgument(className, name, "text").IsRefused();
}

// Positions count from 1, hence the loop ends before 0. It goes through all headers, and only an
// exactly equal title counts as taken.
bool IsTitleTaken(const LYRUnicodeString& title) {
  for (int position = LYRCommandHeader::GetHeaderCount(0); position > 0; --position)
    if (LYRCommandHeader::GetHeaderFromList(position)->GetTitle() == title) return true;
  return false;
}

// Without records no command is the user's. OnSelect enables the delete button by this answer.
bool IsUsers(const LYRCommandHeader& header) {
  LYRHeaderAttributes* records = l_LYRApplicationFrame::GetFrame()->GetUserHeaders();
  return records && records->Find(header.GetID());
}

}  // namespace

// The selection in the table of commands is what the areas below it follow: OnSelect fills and
// enables their controls for the selected header. Handlers change the header or the frame first,
// then refresh the table and show the result. While the box lives the whole frame is in
// customizing mode, which the constructor begins and LogicalDeath ends.
class LYRDnDCustomize : public LYRDlgDialog {
  LYR_CLASS(LYRDnDCustomize)
 public:
  LYRDnDCustomize();
  int LogicalDeath() override;
  LYRDialog* GetList() const { return _commands->GetList(); }
  void Show(const LYRCommandHeader& header) { _commands->Select(header.GetID()); }
  void Refresh();
  // Null while no box is open; LYRCustomizeService depends on that.
  static LYRDnDCustomize* GetBox() { return box.Get(); }
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? kCatalog : LYRDlgDialog::GetResourceFilename(level - 1);
  }

 private:
  void MakeShortcutArea();
  void MakeCopyArea();
  void MakeToolbarArea();
  void ShowKeys();
  void ShowWhetherToCopy();

  void OnSelect(LYRCommand*, LYRNotification*, void*);
  // Judged again at each change, since an empty or taken title forbids copying.
  void OnTitle(LYRCommand*, LYRNotification*, void*) { ShowWhetherToCopy(); }
  void OnCopy(LYRCommand*, LYRNotification*, void*);
  void OnDelete(LYRCommand*, LYRNotification*, void*);
  void OnWorkbenches(LYRCommand*, LYRNotification*, void*) { LYRWorkbenchesBox::Open(this); }
  void OnKeys(LYRCommand*, LYRNotification*, void*);
  void OnRemove(LYRCommand*, LYRNotification*, void*);
  void OnReset(LYRCommand*, LYRNotification*, void*);
  void OnRestore(LYRCommand*, LYRNotification*, void*);
  void OnDrag(LYRCommand*, LYRNotification*, void*);
  void OnDragOver(LYRCommand* list, LYRNotification* drag, void*);
  void OnClose(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  // Names the box that holds the customizing mode: set at the end of the constructor, cleared in
  // LogicalDeath.
  static inline LYRWeak<LYRDnDCustomize> box;
  LYRCommandTable* _commands;
  LYRDlgShortcut* _keys;
  LYRDlgPushButton *_remove, *_reset, *_copy, *_delete;
  LYRDlgEditor *_copyTitle, *_copyText;
};
LYR_DEFINE_CLASS(LYRDnDCustomize, LYRDlgDialog)

namespace {

// Shows the action pad, and the list of commands to choose from for it.
class CustomizeActionPad : public LYRCommand {
 public:
  CustomizeActionPad() : LYRCommand(nullptr, "CustomizeActionPad") {
    RequestDelayedDestruction();
    // The order counts: in the controller of the pad "ShowVolatile" sets _volatile and "Pin"
    // clears it. Pinned last, the pad stays when the next command ends.
    LYRCommandHeader::StartCommand("ActionPadShowVolatile");
    LYRCommandHeader::StartCommand("ActionPadPin");
    const LYRICAfrComponent_var pad = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrActionPad");
    if (pad) LYRCAfrComponentServices::SendAction(pad->GetImpl(0), "ChooseCommands");
  }
};

// A header may name what is to be customised by a number.
LYRBaseUnknown* MakeCustomizer(void* subject) {
  constexpr int kActionPad = 2;
  // Only the number 2 leads to the action pad. No subject, or another number, opens the box.
  if (subject && *static_cast<int*>(subject) == kActionPad) return new CustomizeActionPad;
  return LYRMakeOnlyBox<LYRDnDCustomize>();
}

}  // namespace
// The registered signature has to say int*, because MakeCustomizer reads its subject as one. The
// comma gives the whole expression the value 0.
LYR_AT_LOAD((LYRRegisterCreator("LYRDnDCustomize int*", &MakeCustomizer), 0))

// A box of the main window, so that it shows over every document: it tells the user why toolbars start nothing now.
LYRDnDCustomize::LYRDnDCustomize() : LYRDlgDialog(LYRApplicationFrame::FindApplicationDocument(), "CustomizeBox", LYRDlgClose) {
  _commands = new LYRCommandTable(this, "Commands", LYRDlgDraggable);
  _commands->SetGridConstraints(0, 0, 1, 1, 0);
  constexpr int kRows = 10;  // the box leaves the bars free
  static_cast<LYRDlgMultiList*>(_commands->GetList())->SetVisibleTextHeight(kRows);
  // The table in row 0 takes the room gained when the box grows; the three areas under it keep
  // their height.
  SetGridRowResizable(0, 1);
  SetGridColumnResizable(0, 1);

  if (!LYRAfrIsToolLineOn())  // sections of the new bars take no commands
    _commands->SetFirstRow("AddIconBox", LYRMsgCatalog::BuildMessage(kCatalog, "AddIconBox.Title"), "document-open-folder");
  MakeShortcutArea();
  MakeCopyArea();
  MakeToolbarArea();

  // Drags are reported by the list inside the table, selections by the table itself.
  AddAnalyseNotificationCB(_commands->GetList(), GetDragButtonNotification(), &LYRDnDCustomize::OnDrag);
  AddAnalyseNotificationCB(_commands->GetList(), GetDragOverNotification(), &LYRDnDCustomize::OnDragOver);
  AddAnalyseNotificationCB(_commands, LYRDlgSelectorList::GetListSelectNotification(), &LYRDnDCustomize::OnSelect);
  AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &LYRDnDCustomize::OnClose);
  AddAnalyseNotificationCB(this, GetDiaCANCELNotification(), &LYRDnDCustomize::OnClose);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRDnDCustomize::OnClose);
  // Called by hand to bring the controls into a state that fits the selection. All areas have to
  // exist by now, because it reaches into them.
  OnSelect(nullptr, nullptr, nullptr);
  // Set before the frame is told, because the frame's questions to LYRCustomizeService are
  // answered from it.
  box = this;
  LYRFrmCustomizeMode = 1;
  l_LYRApplicationFrame::GetFrame()->SetCurrentlyCustomizingByDnD(true);
  // Toolbars without a palette have no window to drag from and are passed over.
  l_LYRApplicationFrame::GetFrame()->ForAllToolbars([](LYRCmdContainer& toolbar) {
    if (LYRPalette* window = toolbar.GetPalette()) window->SetDragDropMode();
  });
  SetVisibility(LYRDlgShown);
}

// Only the column of the shortcut field stretches. _keys, _remove and _reset are kept as members
// because ShowKeys enables and disables them.
void LYRDnDCustomize::MakeShortcutArea() {
  auto* area = new LYRDlgFrame(this, "ShortcutArea");
  area->SetGridConstraints(1, 0, 1, 1, 0);
  area->SetGridColumnResizable(1, 1);
  (new LYRDlgLabel(area, "ShortcutLabel"))->SetGridConstraints(0, 0, 1, 1, 0);
  _keys = new LYRDlgShortcut(area, "Shortcut");
  _keys->SetGridConstraints(0, 1, 1, 1, 0);
  _remove = new LYRDlgPushButton(area, "RemoveShortcut");
  _remove->SetGridConstraints(0, 2, 1, 1, 0);
  _reset = new LYRDlgPushButton(area, "ResetShortcut");
  _reset->SetGridConstraints(0, 3, 1, 1, 0);
  AddAnalyseNotificationCB(_keys, LYRDlgShortcut::GetEditModifyNotification(), &LYRDnDCustomize::OnKeys);
  AddAnalyseNotificationCB(_remove, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnRemove);
  AddAnalyseNotificationCB(_reset, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnReset);
}

// The two editors share the spare width. _copyText is filled from the selected header by OnSelect.
void LYRDnDCustomize::MakeCopyArea() {
  auto* area = new LYRDlgFrame(this, "CopyArea");
  area->SetGridConstraints(2, 0, 1, 1, 0);
  area->SetGridColumnResizable(1, 1);
  area->SetGridColumnResizable(3, 1);
  (new LYRDlgLabel(area, "CopyTitleLabel"))->SetGridConstraints(0, 0, 1, 1, 0);
  _copyTitle = new LYRDlgEditor(area, "CopyTitle");
  _copyTitle->SetGridConstraints(0, 1, 1, 1, 0);
  (new LYRDlgLabel(area, "CopyTextLabel"))->SetGridConstraints(0, 2, 1, 1, 0);
  _copyText = new LYRDlgEditor(area, "CopyText");
  _copyText->SetGridConstraints(0, 3, 1, 1, 0);
  _copy = new LYRDlgPushButton(area, "CopyCommand");
  _copy->SetGridConstraints(0, 4, 1, 1, 0);
  _delete = new LYRDlgPushButton(area, "DeleteCommand");
  _delete->SetGridConstraints(0, 5, 1, 1, 0);
  // Only the title is watched: the text has no say in whether copying is possible, and OnCopy
  // reads it when it is needed.
  AddAnalyseNotificationCB(_copyTitle, LYRDlgEditor::GetEditModifyExtNotification(), &LYRDnDCustomize::OnTitle);
  AddAnalyseNotificationCB(_copy, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnCopy);
  AddAnalyseNotificationCB(_delete, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnDelete);
}

// The two buttons are not kept as members, since they do not depend on the selection and stay
// enabled.
void LYRDnDCustomize::MakeToolbarArea() {
  auto* area = new LYRDlgFrame(this, "ToolbarArea");
  area->SetGridConstraints(3, 0, 1, 1, 0);
  area->SetGridColumnResizable(0, 1);
  const char* const label = LYRAfrIsToolLineOn() ? "OwnToolbarLabel" : "ToolbarLabel";
  (new LYRDlgLabel(area, label))->SetGridConstraints(0, 0, 1, 1, 0);
  auto* restore = new LYRDlgPushButton(area, "RestoreToolbars");
  restore->SetGridConstraints(0, 1, 1, 1, 0);
  auto* workbenches = new LYRDlgPushButton(area, "Workbenches");
  workbenches->SetGridConstraints(0, 2, 1, 1, 0);
  AddAnalyseNotificationCB(restore, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnRestore);
  AddAnalyseNotificationCB(workbenches, LYRDlgPushButton::GetPushBActivateNotification(), &LYRDnDCustomize::OnWorkbenches);
}

int LYRDnDCustomize::LogicalDeath() {
  // Only the box that holds the mode ends it. A second call finds box empty and goes straight to
  // the base class.
  if (box.Get() == this) {
    box = nullptr;
    LYRFrmCustomizeMode = 0;
    // If the frame is already gone, there are no toolbars left to reset or save, and only the
    // flags above are cleared.
    if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) {
      frame->SetCurrentlyCustomizingByDnD(false);
      frame->ForAllToolbars([](LYRCmdContainer& toolbar) {
        if (LYRPalette* window = toolbar.GetPalette()) window->UnsetDragDropMode();
      });
      frame->ForOwnToolbars([](LYRCmdContainer& toolbar) {  // what came into a panel meanwhile shows now
        if (!toolbar.GetRep() && LYRAfrPanel::Find(toolbar.GetRepresentationType()))
          toolbar.FillViews(LYRApplicationFrame::FindApplicationDocument());
      });
      // Comes last, when the toolbars have left the drag mode and the panels are filled.
      LYRAfrUserToolbars(*frame).Save();
    }
  }
  return LYRDlgDialog::LogicalDeath();
}

// The table may offer other commands afterwards, so the areas are brought into line with its
// selection. OnSelect uses none of its arguments, hence the nulls.
void LYRDnDCustomize::Refresh() {
  _commands->Refresh();
  OnSelect(nullptr, nullptr, nullptr);
}

// Callers also pass a header pointer as the condition; null then means off.
static void Enable(LYRDialog* control, bool on) { control->SetSensitivity(on ? LYRDlgSensitive : LYRDlgInsensitive); }

// Without a selected header the shortcut and the text are emptied and all controls of both areas
// are disabled. A title already typed for a copy stays.
void LYRDnDCustomize::OnSelect(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* header = _commands->GetHeader();
  ShowKeys();
  _copyText->SetText(header ? LYRUnicodeString(header->GetArgument()) : LYRUnicodeString());
  ShowWhetherToCopy();
  Enable(_delete, header && IsUsers(*header));
}

// Shortcuts

void LYRDnDCustomize::ShowKeys() {
  LYRCommandHeader* header = _commands->GetHeader();
  const LYRUnicodeString keys = header ? header->GetAccelerator() : LYRUnicodeString();
  _keys->SetKeys(keys);
  Enable(_keys, header);
  Enable(_remove, !keys.IsEmpty());
  Enable(_reset, header && keys != header->GetDefaultAccelerator());
}

void LYRDnDCustomize::OnKeys(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* header = _commands->GetHeader();
  if (!header) return;
  const LYRUnicodeString keys = _keys->GetKeys();
  // Another command may hold these keys. Unless GivesWay agrees, nothing is stored, and ShowKeys
  // below brings the old keys back.
  if (LYRShortcutHolder(keys, header->GetID()).GivesWay(this, header->GetTitle())) {
    GiveKeys(*header, keys);
    _commands->Refresh();
  }
  ShowKeys();
}

void LYRDnDCustomize::OnRemove(LYRCommand*, LYRNotification*, void*) {
  // Empty keys cannot clash with those of another command, so LYRShortcutHolder is not asked.
  if (LYRCommandHeader* header = _commands->GetHeader()) GiveKeys(*header, "");
  _commands->Refresh();
  ShowKeys();
}

// Back to the keys that the program ships.
void LYRDnDCustomize::OnReset(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* header = _commands->GetHeader();
  if (!header) return;
  // The default goes through the field and OnKeys, as if typed, because another command may have
  // taken those keys meanwhile.
  _keys->SetKeys(header->GetDefaultAccelerator());
  OnKeys(nullptr, nullptr, nullptr);
}

// Commands of the user's own

void LYRDnDCustomize::ShowWhetherToCopy() {
  LYRCommandHeader* header = _commands->GetHeader();
  // Stripped as in OnCopy, so that " Cut " is compared as "Cut", the title the copy would get.
  const LYRUnicodeString title = _copyTitle->GetText().Strip();
  const bool possible = header && CanBeCopied(*header);
  Enable(_copyTitle, possible);
  Enable(_copyText, possible);
  // IsTitleTaken stands last, so that all headers are searched only when the rest allows a copy.
  Enable(_copy, possible && !title.IsEmpty() && !IsTitleTaken(title));
}

void LYRDnDCustomize::OnCopy(LYRCommand*, LYRNotification*, void*) {
  LYRCommandHeader* source = _commands->GetHeader();
  if (!source) return;
  // Both are copied out before Add changes the set of commands.
  const LYRString icon = source->GetIconName(), text(_copyText->GetText());
  LYRAfrUserCommands commands(*l_LYRApplicationFrame::GetFrame());
  LYRCommandHeader* copy = commands.Add(*source, _copyTitle->GetText().Strip(), text);
  // If no copy was made, the typed title and text stay for another try.
  if (!copy) return;
  // The icon, like the keys in GiveKeys, is to count as the user's change.
  const LYRScopedValue<bool> byUser(LYRByUser, true);
  if (!icon.IsEmpty()) copy->SetIconName(icon);
  // The title is taken from now on. The table has to be refreshed before Select, so that it has a
  // row for the new command.
  _copyTitle->SetText("");
  _commands->Refresh();
  _commands->Select(copy->GetID());
}

void LYRDnDCustomize::OnDelete(LYRCommand*, LYRNotification*, void*) {
  const LYRCommandHeader* header = _commands->GetHeader();
  if (!header) return;
  const LYRUnicodeString title = _commands->GetHeader()->GetTitle();
  // Nothing has been touched yet, so a refusal leaves everything as it was.
  if (!LYRAskToCustomize(this, "ReallyDelete", &title, 1)) return;
  // A copy of the ID, because Remove takes the command away and the header must not be used after
  // it.
  const LYRString id = header->GetID();
  LYRAfrUserCommands(*l_LYRApplicationFrame::GetFrame()).Remove(id);
  // The action pad keeps its own list of IDs in the settings, from which the deleted command has
  // to be taken separately.
  LYRForgetInActionPad(id);
  _commands->Refresh();
  OnSelect(nullptr, nullptr, nullptr);
}

// The toolbars

void LYRDnDCustomize::OnDrag(LYRCommand*, LYRNotification*, void*) {
  const LYRListValLYRString selected = _commands->GetSelected();
  auto* application = LYRInteractiveApplication::Get();
  // An empty selection has no first member to read below.
  if (!selected.Size() || !application) return;
  const auto id = LYRNew<LYRTextTempo>();
  // The list counts from 1, so this is the first selected command; others selected with it are not
  // dragged.
  id->SetText(selected[1]);
  // The content has to be complete before StartDrag. It is the bare ID of the command in the
  // format CommandBindNativeFormat.
  LYROpenDrag();
  LYRSetDrag(CommandBindNativeFormat, id.Get());
  LYRCloseDrag(0);
  // Copy, since the command stays in the list however often it is dragged out.
  application->StartDrag(LYRGetSystemDrag(), LYRDropCopy);
}

// A button that is dropped on the list leaves its toolbar.
void LYRDnDCustomize::OnDragOver(LYRCommand* list, LYRNotification* drag, void*) {
  auto* application = LYRInteractiveApplication::Get();
  // A drag that began in this very list has nothing to do here and is shown as having no effect.
  const bool fromToolbar = static_cast<LYRDlgDragNotification*>(drag)->GetDragSource() != list;
  if (application) application->SetDropEffect(fromToolbar ? LYRDropMove : LYRDropNone);
}

void LYRDnDCustomize::OnRestore(LYRCommand*, LYRNotification*, void*) {
  // Restoring concerns every toolbar that has a palette, not the selected command, so the user is
  // asked first.
  if (!LYRAskToCustomize(this, "ReallyRestore", nullptr, 0)) return;
  l_LYRApplicationFrame::GetFrame()->ForAllToolbars([](LYRCmdContainer& toolbar) {
    if (toolbar.GetPalette()) LYRPaletteCustomiser::Restore(toolbar);
  });
}

// What the frame asks while the box is open.
class LYRCustomizeService : public LYRIAfrCustomize {
  // Keeps no state: whatever depends on the box is asked from GetBox at each call, so without a
  // box the answer is null or nothing happens.
  LYR_CLASS(LYRCustomizeService)
 public:
  LYRCommand* GetCustomizeCommand() override { return LYRDnDCustomize::GetBox(); }
  void SetHeaderState(LYRCommandHeader*, int) override {}  // a command can always be dragged: it may stand in several toolbars
  HRESULT MacroQuery(const LYRUnicodeString&, int) override { return S_OK; }
  LYRDialog* GetDragSourceDialog() override { return LYRDnDCustomize::GetBox() ? LYRDnDCustomize::GetBox()->GetList() : nullptr; }
  // A click on a toolbar button selects its command in the table, where its keys can be changed.
  void HeaderClicked(LYRCommandHeader* header, LYRCmdContainer*) override {
    if (LYRDnDCustomize* box = LYRDnDCustomize::GetBox()) box->Show(*header);
  }
  void Refresh() override {  // another workshop or workbench brings other commands
    if (LYRDnDCustomize* box = LYRDnDCustomize::GetBox()) box->Refresh();
  }
  void ContainerModified(LYRCmdContainer*) override {}
};
LYR_DEFINE_EXTENSION(LYRCustomizeService, LYRIAfrCustomize, "LYRApplicationFrame", "l_LYRApplicationFrame")
LYR_ADAPTER(LYRIAfrCustomize, LYRCustomizeService)
