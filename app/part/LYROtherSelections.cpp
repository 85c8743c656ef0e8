// Lists what lies around the selected box, to select it instead: the assemblies that hold it, from the nearest, and what it holds.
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
  LYROtherSelections() : LYRCommand(nullptr, ClassName(), LYRCommandExclusive) {}

  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    const LYRPartSelection::Boxes selected = LYRPartSelection::GetBoxes();
    if (selected.Size()) FindOthers(*selected[1].Get());
    if (_others.Size() == 0) RequestDelayedDestruction();
    if (_others.Size() == 0) return 0;
    MakeBox();
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Prompt,
                                                LYRMsgCatalog::BuildMessage("LYRBoxPanels", "OtherSelections.Prompt"));
    return 0;
  }
  int LogicalDeath() override {
    if (_box) _box.Get()->RequestDelayedDestruction();
    return LYRCommand::LogicalDeath();
  }

 private:
  void FindOthers(const LYRPartBox& selected) {
    for (LYRPartBox* above = selected.GetFather(); above && above->GetFather(); above = above->GetFather()) _others.Append(above);
    AddBelow(selected);
  }
  void AddBelow(const LYRPartBox& box) {
    for (const LYRHandle<LYRPartBox>& below : box.GetBoxes()) {
      _others.Append(below);
      AddBelow(*below.Get());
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

  LYRPartSelection::Boxes _others;
  LYRWeak<LYRDlgDialog> _box;
};
LYR_DEFINE_CLASS(LYROtherSelections, LYRCommand)
LYR_CREATOR(LYROtherSelections)

}  // namespace
