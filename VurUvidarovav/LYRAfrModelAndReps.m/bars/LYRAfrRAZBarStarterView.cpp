#include "LYRAfrRAZBarStarterView.h"

LYR_DEFINE_CLASS(LYRAfrRAZBarStarterView, LYRAfrStarterView)

LYRAfrRAZBarStarterView::LYRAfrRAZBarStarterView(LYRCommand* father, const LYRString& name, const LYRString& headerId,
                                                 unsigned char editable, unsigned char icons)
    : LYRAfrStarterView(father, name), _headerId(headerId), _editable(editable), _icons(icons) {}

LYRDialog* LYRAfrRAZBarStarterView::MakeWidget(LYRDialog* parent, const LYRString& name) {
  constexpr int kBesideEachOther = 1;
  auto* place = new LYRDlgFrame(parent, name);
  place->SetDefaultOrientation(kBesideEachOther);
  auto* header = LYRSysDynamicCast<LYRAfrBottomToolbarHeader>(LYRCommandHeader::GetHeaderFromList(_headerId, 1));
  if (!LYR_CHECK(header, "bottomHeader")) return place;
  header->SetComboEditable(_editable);
  header->SetComboIcon(_icons);
  auto* control = new LYRAfrBottomToolbarRep(place, header);
  _control = control;
  if (SUCCEEDED(control->BuildRep())) header->ShowControl();
  return place;
}

void LYRAfrRAZBarStarterView::SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused,
                                          const LYRString& inactive) {
  if (const LYRAfrButtonWrapper* button = GetRAZBarButton()) (*button)->SetIconName(normal, pressed, focused, inactive);
}

class LYREAfrRAZBarStarterViewFactory : public LYRIAfrRAZBarStarterFactory {
  LYR_CLASS(LYREAfrRAZBarStarterViewFactory)
 public:
  LYRAfrRAZBarStarterView* CreateInstanceRAZBarStarterView(const LYRString& headerId, unsigned char editable,
                                                           unsigned char icon) override {
    return new LYRAfrRAZBarStarterView(nullptr, "", headerId, editable, icon);
  }
};
LYR_DEFINE_EXTENSION(LYREAfrRAZBarStarterViewFactory, LYRIAfrRAZBarStarterFactory, "LYRAfrRAZBarVidView")
LYR_ADAPTER(LYRIAfrRAZBarStarterFactory, LYREAfrRAZBarStarterViewFactory)
