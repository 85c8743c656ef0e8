// Lists what lies around the selected box, to select it instead: the assemblies that hold it, and what it holds.
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommand.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgDialog.h"
#include "LYRDlgLists.h"
#include "LYRFrmEditor.h"
#include "LYRPartSelection.h"

namespace {

class LYROtherSelections : public LYRCommand {
  LYR_CLASS(LYROtherSelections)
 public:
  LYROtherSelections() : LYROtherSelections(FindOthers()) {}

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    if (_others.Size() == 0) return 0;
    MakeBox();
    Tell(LYRApplicationFrame::Prompt, "OtherSelections.Prompt");
    return 0;
  }
  int LogicalDeath() override {
    if (_box) _box.Get()->RequestDelayedDestruction();
    return LYRCommand::LogicalDeath();
  }

 private:
  // Without anything to choose from, the command that runs goes on, and its prompt does not cover the answer.
  explicit LYROtherSelections(const LYRPartSelection::Boxes& others)
      : LYRCommand(nullptr, ClassName(), others.Size() ? LYRCommandExclusive : LYRCommandBackground), _others(others) {
    if (others.Size()) return;
    Tell(LYRApplicationFrame::Information, "OtherSelections.None");
    RequestDelayedDestruction();
  }

  static void Tell(LYRApplicationFrame::MessageType kind, const char* key) {
    LYRApplicationFrame::GetFrame()->SetMessage(kind, LYRMsgCatalog::BuildMessage("LYRBoxPanels", key));
  }

  static LYRPartSelection::Boxes FindOthers() {
    const LYRPartSelection::Boxes selected = LYRPartSelection::GetBoxes();
    LYRPartSelection::Boxes others;
    if (selected.Size() == 0) return others;
    for (LYRPartBox* above = selected[1]->GetFather(); above && above->GetFather(); above = above->GetFather())
      others.Append(above);
    AddBelow(*selected[1].Get(), others);
    return others;
  }
  static void AddBelow(const LYRPartBox& box, LYRPartSelection::Boxes& others) {
    for (const LYRHandle<LYRPartBox>& below : box.GetBoxes()) {
      others.Append(below);
      AddBelow(*below.Get(), others);
    }
  }

  void MakeBox() {
    auto* box = new LYRDlgDialog(LYRFrmEditor::GetCurrentEditor()->GetDecorator(), "OtherSelections", LYRDlgOK | LYRDlgCancel);
    box->AddResourcePath("LYRBoxPanels", "OtherSelections");
    auto* list = new LYRDlgSelectorList(box, "Boxes");
    for (const LYRHandle<LYRPartBox>& other : _others) list->SetLine(other->GetValues().name);
    constexpr int kLines = 10, kCharacters = 30;
    list->SetVisibleTextHeight(kLines);
    list->SetVisibleTextWidth(kCharacters);
    list->SetSelect(0);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetDiaOKNotification(), &LYROtherSelections::OnChosen, list);
    AddAnalyseNotificationCB(list, LYRDlgSelectorList::GetListActivateNotification(), &LYROtherSelections::OnChosen, list);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetDiaCANCELNotification(), &LYROtherSelections::OnCancel);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetWindCloseNotification(), &LYROtherSelections::OnCancel);
    box->SetVisibility(LYRDlgShown);
    _box = box;
  }
  void OnChosen(LYRCommand*, LYRNotification*, void* list) {
    const LYRRawCollint rows = static_cast<LYRDlgSelectorList*>(list)->GetSelect();
    if (rows.Size() == 0) return;
    RequestDelayedDestruction();
    LYRPartSelection::Select({_others[rows[1] + 1]});
  }
  void OnCancel(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }

  const LYRPartSelection::Boxes _others;
  LYRWeak<LYRDlgDialog> _box;
};
LYR_DEFINE_CLASS(LYROtherSelections, LYRCommand)
LYR_CREATOR(LYROtherSelections)

}  // namespace
