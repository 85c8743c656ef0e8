#include "LYRAfrMenuPopup.h"

#include "LYRAfrModelView.h"
#include "LYRDeclarUIParser.h"

static void ShowWhetherOpen(LYRCmdContainer& menu, bool open) {
  if (auto* view = LYRSysDynamicCast<LYRAfrContainerView>(menu.GetModelView())) view->SetActive(open);
}

bool LYRAfrMenuPopup::Opens(LYRCmdContainer& menu) { return menu.GetRepresentationType() == "AfrTopBarMenu"; }

LYRAfrMenuPopup::LYRAfrMenuPopup(LYRCmdContainer& menu, LYRDialog* button)
    : LYRAccessCtxMenu(button, menu.GetName()), _menu(&menu) {}

void LYRAfrMenuPopup::Open(LYRCmdContainer& menu, LYRDialog* button) {
  auto* popup = new LYRAfrMenuPopup(menu, button);
  button->SetContextualMenu(nullptr);  // it opens with the left button of the mouse
  popup->EndWithClosing();
  ShowWhetherOpen(menu, true);
  LYRDlgOpenContextualMenu(popup, 0, button->GetRectDimensions().height);
}

void LYRAfrMenuPopup::Fill(LYRCmdContainer& entries) {
  const LYRDeclarativeLoading loading;  // an entry whose command nobody brings does not show
  if (_menu->GetChild()) entries.InsertBefore(_menu->GetChild()->Clone(0), nullptr);
}

void LYRAfrMenuPopup::Closed() {
  ShowWhetherOpen(*_menu.Get(), false);
  _menu->OnClose();
}
