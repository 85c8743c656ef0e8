// The commands of the box workshop that act at once.
#include <algorithm>

#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRFrmEditor.h"
#include "LYRPartColours.h"
#include "LYRPartPlaces.h"
#include "LYRPartSelection.h"
#include "LYRUndoStep.h"

namespace {

// The argument of the header. A header from a file does not hand it over; GetCurrentArgument tells it.
LYRString GetText(const LYRString* given) { return given ? *given : LYRCommandHeader::GetCurrentArgument(); }

// Adds a box to the active assembly, or with the text "Assembly" an assembly: a plate on which boxes stand.
class LYRAddBoxCmd : public LYRCommand {
  LYR_CLASS(LYRAddBoxCmd)
 public:
  explicit LYRAddBoxCmd(LYRString* text) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRString kind = GetText(text);
    LYRPartBox* active = LYRPartSelection::GetActive();
    if (!active || kind.IsEmpty()) return;
    LYRPartBoxValues values;
    values.name = LYRPartNames(*active).MakeNew(kind);
    std::fill_n(values.size, 3, LYRPartPlaces::kSize);
    if (kind == "Assembly") {
      values.size[0] = values.size[1] = 2 * (LYRPartPlaces::kSize + LYRPartPlaces::kGap);
      values.size[2] = LYRPartPlaces::kSize / 5;
      values.colour = 0xB0B8C0;
      values.workshop = active->GetValues().workshop;
      values.command = active->GetValues().command;
    } else if (LYRPartNewColour::Get().IsOn()) {
      values.colour = LYRPartNewColour::Get().GetColour();
    }
    LYRPartPlaces::FindPlace(*active, values);
    const LYRHandle<LYRPart> part = LYRPartSelection::GetPart();  // a subscriber may close it during the step
    const LYRUndoStep step(LYRGetPartStepTitle(kind == "Assembly" ? "AddAssembly" : "AddBox"));
    LYRPartBox* added = part->AddBox(active, values);
    LYRPartSelection::SelectNew({added});
  }
};
LYR_DEFINE_CLASS(LYRAddBoxCmd, LYRCommand)
LYR_CREATOR(LYRAddBoxCmd, LYRString*)

class LYRPaintBoxesCmd : public LYRCommand {
  LYR_CLASS(LYRPaintBoxesCmd)
 public:
  explicit LYRPaintBoxesCmd(LYRString* text) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const LYRString colour = GetText(text);
    const auto boxes = LYRPartSelection::GetEachBox(LYRFrmEditor::GetCurrentEditor());
    if (colour.IsEmpty() || !boxes.Size()) return;  // a command of the user's own starts with nothing selected, too
    char* end = nullptr;
    const auto value = uint32_t(strtoul(colour.CastToCharPtr(), &end, 16));
    if (*end) {
      TellNoColour(LYRUnicodeString(colour));
      return;
    }
    const LYRHandle<LYRPart> part = LYRPartSelection::GetPart();  // a subscriber may close it during the step
    const LYRUndoStep step(LYRGetPartStepTitle("Paint"));
    for (const LYRHandle<LYRPartBox>& box : boxes) {
      LYRPartBoxValues values = box->GetValues();
      values.colour = value;
      part->SetValues(box.Get(), values);
    }
  }

 private:
  static void TellNoColour(const LYRUnicodeString& text) {
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information,
                                                LYRMsgCatalog::BuildMessage("BoxWorkshop", "Paint.NoColour", &text, 1, text));
  }
};
LYR_DEFINE_CLASS(LYRPaintBoxesCmd, LYRCommand)
LYR_CREATOR(LYRPaintBoxesCmd, LYRString*)

}  // namespace
