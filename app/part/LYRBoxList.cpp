// A field that lists the boxes of the part: what is chosen or typed there is selected.
#include "LYRBoxList.h"

#include "LYRAfrBottomToolbarHeader.h"
#include "LYRAfrWidgetWrappers.h"
#include "LYRApplication.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRPartSelection.h"

namespace {

typedef LYRPartSelection::Boxes Boxes;

void Collect(const LYRPartBox& above, Boxes& boxes) {
  for (const LYRHandle<LYRPartBox>& box : above.GetBoxes()) {
    boxes.Append(box);
    Collect(*box.Get(), boxes);
  }
}

Boxes GetAllBoxes() {
  Boxes boxes;
  if (const LYRPart* part = LYRPartSelection::GetPart()) Collect(*part->GetRoot(), boxes);
  return boxes;
}

bool Select(const Boxes& boxes) {
  if (!boxes.Size()) return false;
  LYRPartSelection::Select(boxes);
  LYRDlgWindow* const withKeys[] = {LYRFrmLayout::FindCurrentWindow(), LYRApplicationFrame::FindApplicationDocument()};
  for (LYRDlgWindow* window : withKeys)  // the next keys are for the box, not for the field, whose bar may float
    if (window) window->BringToFront();
  return true;
}

bool SelectByName(const LYRUnicodeString& name) {  // in upper or lower case
  Boxes named;
  for (const LYRHandle<LYRPartBox>& box : GetAllBoxes())
    if (box->GetValues().name.Compare(name)) named.Append(box);
  return Select(named);
}

}  // namespace

class LYRBoxListHeader : public LYRAfrBottomToolbarHeader {
  LYR_HEADER_KIND(LYRBoxListHeader, LYRAfrBottomToolbarHeader)
 public:
  explicit LYRBoxListHeader(const LYRString& id) : LYRAfrBottomToolbarHeader(id) {
    SetHeader("FindBox");
    SetComboEditable(1);
  }
  void InitUserInterface() override {
    LYRPart* part = LYRPartSelection::GetPart();
    RemoveSubscriberCallbacks(this, part);
    AddCallback(this, part, LYRPartNotification::ClassName(), &LYRBoxListHeader::PartCB);
    Fill();
  }
  void ComboSelected(int line) override {
    LYRUnicodeString name;
    (*GetCombo())->GetLine(name, line);
    const Boxes boxes = GetAllBoxes();  // others may have the same name; and some may have come or gone just now
    const bool isThere = line < boxes.Size() && boxes[line + 1]->GetValues().name == name;
    _chosen = isThere ? boxes[line + 1].Get() : nullptr;
    Find(name);
  }
  void ComboEdited(const LYRUnicodeString& text) override {
    if (_chosen && _chosen.Get()->GetValues().name != text) _chosen = nullptr;
  }

  // Selects the box that was chosen from the list, or all boxes with the name that was typed. false: there is none.
  bool Find(const LYRUnicodeString& name) const {
    const LYRHandle<LYRPartBox> chosen = _chosen.Get();
    const bool isMeant = chosen && chosen->GetValues().name == name && GetAllBoxes().Locate(chosen);
    return isMeant ? Select({chosen}) : SelectByName(name);
  }

 private:
  void PartCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {  // Fill runs once for many changes
    LYRWhenIdle<&LYRBoxListHeader::Fill>(this);
  }
  void Fill() {
    constexpr int kMost = 500;  // nobody looks through more; the others are found by their names
    if (!GetCombo()) return;
    LYRAfrComboWrapper& combo = *GetCombo();
    LYRUnicodeString typed;
    combo->GetField(typed);
    combo->ClearLine();
    const Boxes boxes = GetAllBoxes();
    for (int i = 1; i <= std::min(boxes.Size(), kMost); ++i) combo->SetLine(boxes[i]->GetValues().name);
    combo->ClearSelect();
    combo->SetField(typed);
  }

  LYRWeak<LYRPartBox> _chosen;
};
LYR_DEFINE_CLASS(LYRBoxListHeader, LYRAfrBottomToolbarHeader)

class LYRFindBoxCmd : public LYRCommand {  // selects the box whose name was typed
  LYR_CLASS(LYRFindBoxCmd)
 public:
  LYRFindBoxCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    const auto* header = LYRSysDynamicCast<LYRBoxListHeader>(LYRCommandHeader::GetHeaderFromList("BoxList", 0));
    if (!header || !header->GetCombo()) return;
    LYRUnicodeString name;
    (*header->GetCombo())->GetField(name);
    if (header->Find(name)) return;
    const char* answer = name.Strip().IsEmpty() ? "BoxWorkshop.BoxList.Nothing" : "BoxWorkshop.BoxList.Unknown";
    LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information,
                                                LYRMsgCatalog::BuildMessage("BoxWorkshop", answer, &name, 1));
  }
};
LYR_DEFINE_CLASS(LYRFindBoxCmd, LYRCommand)
LYR_CREATOR(LYRFindBoxCmd)

void LYRMakeBoxListHeaders() {
  (new LYRBoxListHeader("BoxList"))->SetResourceFile("BoxWorkshop");
  (new LYRCommandHeader("FindBox", "LYRFindBoxCmd", "", 1))->SetVisibility(0);
}
