// The graphic properties toolbar for parts. Boxes have one of these properties: their colour.
#include "LYRApplication.h"
#include "LYRCatalogs.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCSO.h"
#include "LYRDlgCombo.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgToolBar.h"
#include "LYRFrmEditor.h"
#include "LYRHeaderGraphicProperties.h"
#include "LYRPartColours.h"
#include "LYRPartSelection.h"

namespace {

// Shows the colour of the selected boxes and gives them another one. It belongs to the document in front: the toolbar is made
// anew when that changes.
class LYRPartColourRep : public LYRCmdRep {
  LYR_CLASS(LYRPartColourRep)
 public:
  LYRPartColourRep(LYRCmdStarter* starter, LYRDialog* toolbar, LYRCommandHeader* header) : LYRCmdRep(starter, toolbar) {
    LYRDialog* place = MakePlace(toolbar);
    auto* colours = new LYRDlgCombo(place, "Colour");
    _colours = colours;
    // The destructor deletes this dialog. In a panel that is the frame with all it contains; in a
    // toolbar it must be the list alone, not the toolbar.
    SetDialog(place == toolbar ? colours : place);
    AddAnalyseNotificationCB(colours, LYRDlgCombo::GetComboSelectNotification(), &LYRPartColourRep::OnChosen);
    colours->SetShortHelp(header->GetShortHelp());
    colours->SetHelp(header->GetHelp());
    // The lines are added in the order of the table, so line i is colour i. OnChosen and
    // ShowColour rely on that.
    for (const LYRPartColour& colour : kLYRPartColours) {
      const LYRString key = LYRString("BoxStyleWorkbench.") + colour.command;
      colours->SetLine(LYRMsgCatalog::BuildMessage("BoxStyleWorkbench", key + ".Title"), -1,
                       LYRRscCatalog::BuildResource("BoxStyleWorkbench", key + ".Icon.Normal"));
    }
    // Without a part in front there is no selection or box to follow, only the colour for new
    // boxes.
    if (LYRPart* part = LYRPartSelection::GetPart()) {
      AddCallback(this, LYRFrmEditor::GetCurrentEditor()->GetCSO(), LYRCSOChangeNotification::ClassName(),
                  &LYRPartColourRep::Changed);
      AddCallback(this, part, LYRPartNotification::ClassName(), &LYRPartColourRep::Changed);
    }
    AddCallback(this, &LYRPartNewColour::Get(), LYRPartNewColour::Changed(), &LYRPartColourRep::Changed);
    // The callbacks tell of later changes only, so the first state is shown here.
    ShowColour();
  }

 protected:
  ~LYRPartColourRep() override { LYRDialogProtected::Deletion(GetDialog()); }

 private:
  static constexpr int kOther = int(std::size(kLYRPartColours));  // the last line, while boxes with another colour are selected

  void OnChosen(LYRCommand*, LYRNotification*, void*) {
    if (_colours.Get()->GetSelect() >= kOther) return;  // the boxes have that colour already
    const LYRPartColour& colour = kLYRPartColours[_colours.Get()->GetSelect()];
    // Remembered even when no box is selected or the setting is off, so it is there once the
    // setting is switched on.
    LYRPartNewColour::Get().SetColour(colour.value);
    LYRString text = colour.text;
    if (LYRPartSelection::GetBoxes().Size()) LYRCreateExternalObject("LYRPaintBoxesCmd", "", &text);
  }

  // In a panel the list has its name beside it.
  LYRDialog* MakePlace(LYRDialog* parent) {
    if (LYRSysDynamicCast<LYRDlgToolBar>(parent)) return parent;
    auto* place = new LYRDlgFrame(parent, "ColourPlace");
    place->SetDefaultOrientation(LYRDlgBesideEachOther);
    (new LYRDlgLabel(place, "ColourName"))->SetTitle(LYRMsgCatalog::BuildMessage("BoxWorkshop", "ColourList.Title"));
    return place;
  }

  // ShowColour runs once for all boxes that a step changes, though each box is announced.
  void Changed(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // The list may be gone by the time this runs; ShowColour tests for that.
    LYRWhenIdle<&LYRPartColourRep::ShowColour>(this);
  }

  // Brings the list in line with the selection: a colour that all selected boxes share, else
  // nothing. Without selected boxes it shows the colour for new ones, if that is on.
  void ShowColour() {
    LYRDlgCombo* colours = _colours.Get();
    if (!colours) return;
    const LYRPartSelection::Boxes boxes = LYRPartSelection::GetEachBox(LYRFrmEditor::GetCurrentEditor());
    const LYRPartNewColour& ofNewOnes = LYRPartNewColour::Get();
    // The condition is the whole "or": the list can be used with boxes selected or with the
    // setting on.
    colours->SetSensitivity(boxes.Size() || ofNewOnes.IsOn() ? LYRDlgSensitive : LYRDlgInsensitive);
    // Cleared first, because the paths that find no common colour return without selecting a line.
    colours->ClearSelect();
    if (colours->GetLineCount() > kOther) colours->ClearLine(kOther);
    for (int i = 0; i < kOther; ++i) {
      const uint32_t value = kLYRPartColours[i].value;
      const auto has = [&](const LYRHandle<LYRPartBox>& box) { return box->GetValues().colour == value; };
      // One red and one blue box match no line, since every selected box must have the colour.
      const bool shows =
          boxes.Size() ? std::all_of(boxes.begin(), boxes.end(), has) : ofNewOnes.IsOn() && ofNewOnes.GetColour() == value;
      if (shows) return void(colours->SetSelect(i));
    }
    // Reached when no line of the table fits. The boxes are compared with the first one, which has
    // index 1 in this list.
    const auto isAlike = [&](const LYRHandle<LYRPartBox>& box) {
      return box->GetValues().colour == boxes[1]->GetValues().colour;
    };
    // The size is tested first, as an empty list has no first box to compare with.
    if (!boxes.Size() || !std::all_of(boxes.begin(), boxes.end(), isAlike)) return;
    // Added at the end, where the table's lines stop, so it becomes line kOther.
    colours->SetLine(LYRMsgCatalog::BuildMessage("BoxWorkshop", "ColourList.Other"), -1,
                     LYRPartGetColourIcon(boxes[1]->GetValues().colour));
    colours->SetSelect(kOther);
  }

  LYRWeak<LYRDlgCombo> _colours;
};
LYR_DEFINE_CLASS(LYRPartColourRep, LYRCommand)

class LYRPartGraphicProperties : public LYRIHeaderGraphicProperties {
  LYR_CLASS(LYRPartGraphicProperties)
 public:
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* toolbar) override {
    auto* header = static_cast<LYRCommandHeader*>(GetImpl(0));
    // Other headers get null here, as colour is the one property that boxes have.
    return LYRString(header->GetID()) == "LYRChangeColorHdr" ? new LYRPartColourRep(starter, toolbar, header) : nullptr;
  }
  void DestroyToolbarRep(LYRCmdStarter* starter) override {
    LYRCmdRep* rep = starter->GetRep();
    // The starter lets go of the representation before it is deleted, so it does not keep a
    // pointer to a dead object.
    starter->SetRep(nullptr);
    LYRCommandDeletion(rep);
  }
  LYRCommand* InitVidWidget(LYRCommand*, const LYRString&) override { return nullptr; }
};
LYR_DEFINE_EXTENSION(LYRPartGraphicProperties, LYRIHeaderGraphicProperties, "LYRHeaderGraphicProperties")
LYR_ADAPTER(LYRIHeaderGraphicProperties, LYRPartGraphicProperties)

}  // namespace
