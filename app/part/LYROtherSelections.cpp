// Lists what lies around the selected box, to select it instead: the assemblies that hold it, and what it holds.
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRDlgLists.h"
#include "LYRPanelCommand.h"
#include "LYRPartSelection.h"

namespace {

// Offers the surroundings of the first selected box in a list and selects the row that the user
// picks. FindOthers gathers the boxes before the base class is built, because their number decides
// how the command starts. With some, MakeList shows them and Apply selects one; with none, a
// message appears and the command ends at once.
class LYROtherSelections : public LYRPanelCommand {
  LYR_CLASS(LYROtherSelections)
 public:
  LYROtherSelections() : LYROtherSelections(FindOthers()) {}

  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override {
    if (GetPanel()) Tell(LYRApplicationFrame::Prompt, "OtherSelections.Prompt");
    return LYRPanelCommand::Activate(from, n);
  }

 private:
  // Without anything to choose from, the command that runs goes on, and its prompt does not cover the answer.
  explicit LYROtherSelections(const LYRPartSelection::Boxes& others)
      : LYRPanelCommand("OtherSelections", others.Size() ? LYRCommandExclusive : LYRCommandBackground), _others(others) {
    if (others.Size()) MakeList();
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
    // Goes from the nearest assembly outwards and stops before the box that has no father, so that
    // one is never offered.
    for (LYRPartBox* above = selected[1]->GetFather(); above && above->GetFather(); above = above->GetFather())
      others.Append(above);
    AddBelow(*selected[1].Get(), others);
    return others;
  }
  // Lists each box right before what it holds. If A holds B and B holds C and D, selecting B lists
  // A, C, D.
  static void AddBelow(const LYRPartBox& box, LYRPartSelection::Boxes& others) {
    for (const LYRHandle<LYRPartBox>& below : box.GetBoxes()) {
      others.Append(below);
      AddBelow(*below.Get(), others);
    }
  }

  void MakeList() {
    _list = new LYRDlgSelectorList(MakePanel("LYRBoxPanels"), "Boxes");
    // The rows must keep the order of _others, since Apply finds the box by its row.
    for (const LYRHandle<LYRPartBox>& other : _others) _list->SetLine(other->GetValues().name);
    constexpr int kLines = 10, kCharacters = 30;
    _list->SetVisibleTextHeight(kLines);
    _list->SetVisibleTextWidth(kCharacters);
    // Marks the first row, so OK works without a click.
    _list->SetSelect(0);
    AddAnalyseNotificationCB(_list, LYRDlgSelectorList::GetListActivateNotification(), &LYROtherSelections::OnOK);
  }
  bool Apply() override {
    const LYRRawCollint rows = _list->GetSelect();
    // Rows count from 0 but both collections count from 1: a mark on the third line gives row 2
    // and selects _others[3].
    if (rows.Size()) LYRPartSelection::Select({_others[rows[1] + 1]});
    return rows.Size();
  }

  const LYRPartSelection::Boxes _others;
  LYRDlgSelectorList* _list = nullptr;
};
LYR_DEFINE_CLASS(LYROtherSelections, LYRPanelCommand)
LYR_CREATOR(LYROtherSelections)

}  // namespace
