#include "LYRAfrBottomToolbar.h"

#include "l_LYRApplicationFrame.h"
#include "LYR3DViewer.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRAZBarData.h"
#include "LYRAfrSwitches.h"
#include "LYRCAfrMenu.h"
#include "LYRCommandHeaderVisibilityGuard.h"
#include "LYRDlgDocument.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgToolBar.h"
#include "LYRPalette.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrBottomToolbar, LYRCmdContainer)
LYR_CREATOR(LYRAfrBottomToolbar)
LYR_MEMBERS(LYRAfrBottomToolbar, LYRCmdContainer) { Creator(); }

LYRAfrBottomToolbar::LYRAfrBottomToolbar()
    : LYRCmdContainer(IsNewSignatureActive() ? "LYRAfrSignatureBar" : "LYRAfrStatusToolbar", Default) {
  NoCusto();
  LYRAfrRAZBarData::_TopBarActivated = IsNewSignatureActive();
  if (IsNewSignatureActive())
    SetRepresentationType("AfrTopBar");
  else
    AddView(0, UnDock);
}

bool LYRAfrBottomToolbar::IsNewSignatureActive() { return LYRAfrIsMobileSource() || LYRAfrIsQ3SignatureOn(); }

LYRAfrBottomToolbar* LYRAfrBottomToolbar::GetSignatureBar() {
  const l_LYRApplicationFrame* frame = IsNewSignatureActive() ? l_LYRApplicationFrame::GetFrame() : nullptr;
  return frame ? frame->GetSignatureBar() : nullptr;
}

void LYRAfrBottomToolbar::Init() {
  const LYRCommandHeaderVisibilityGuard makingHeaders;
  LYRCAfrMenu::LoadMenuHeader();
}

int LYRAfrBottomToolbar::FillViews(LYRDialog* parent) {
  if (GetPalette()) GetPalette()->SetAsTheBottomToolbar();
  if (!IsNewSignatureActive()) return LYRCmdContainer::FillViews(parent);
  if (_menus) return 1;  // it stays while workshops come and go
  CreateSignatureDialogZone(parent);
  return LYRCmdContainer::FillViews(_menus.Get());
}

// Menus at the left, and a viewer that takes the rest: it brings the contextual menu of the bar.
void LYRAfrBottomToolbar::CreateSignatureDialogZone(LYRDialog* mainWindow) {
  constexpr int kWidth = 800, kHeight = 44, kCompassWidth = 144, kCompassHeight = 76;
  constexpr float kGrey = 217 / 255.f;
  auto* toolbar = new LYRDlgToolBar(mainWindow, GetCustomerName(), LYRDlgFixedBar);
  _menus = new LYRDlgFrame(toolbar, "AfrTopBarMenus");
  auto* viewer = new LYR3DViewer(toolbar, "AfrRAZBarViewer", 0, kWidth, kHeight);
  viewer->SetReferenceAxis(0);
  viewer->SetBackgroundColor(kGrey, kGrey, kGrey);
  _viewer = LYRAfrRAZBarData::_pRAZBarViewer = viewer;
  if (auto* window = LYRSysDynamicCast<LYRDlgDocument>(mainWindow)) {
    LYRDlgDocumentProtected::SetCompassBarWidth(window, kCompassWidth);
    LYRDlgDocumentProtected::SetCompassBarHeight(window, kCompassHeight);
  }
}

void LYRAfrBottomToolbar::DeleteViewers() {
  GenericRepDeletion();
  LYRAfrRAZBarData::_pRAZBarViewer = nullptr;
  if (_viewer) _viewer.Get()->RequestDelayedDestruction();
}

void LYRAfrBottomToolbar::ClearViews(int flag) {
  if (!IsNewSignatureActive()) LYRCmdContainer::ClearViews(flag);  // the top bar stays
}

LYRCmdAccess* LYRAfrBottomToolbar::Clone(int) {
  auto* copy = new LYRAfrBottomToolbar(*this);
  CopyChildrenTo(copy);
  return copy;
}
