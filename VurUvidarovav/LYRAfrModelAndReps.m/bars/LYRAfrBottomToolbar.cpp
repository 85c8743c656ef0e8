#include "LYRAfrBottomToolbar.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRAZBarData.h"
#include "LYRAfrSwitches.h"
#include "LYRPalette.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrBottomToolbar, LYRCmdContainer)
LYR_CREATOR(LYRAfrBottomToolbar)
LYR_MEMBERS(LYRAfrBottomToolbar, LYRCmdContainer) { Creator(); }

LYRAfrBottomToolbar::LYRAfrBottomToolbar()
    : LYRCmdContainer(IsNewSignatureActive() ? "LYRAfrSignatureBar" : "LYRAfrStatusToolbar", Default) {
  NoCusto();
  LYRAfrRAZBarData::_TopBarActivated = IsNewSignatureActive();
  if (!IsNewSignatureActive()) AddView(0, UnDock);
}

bool LYRAfrBottomToolbar::IsNewSignatureActive() { return LYRAfrIsMobileSource() || LYRAfrIsQ3SignatureOn(); }

LYRAfrBottomToolbar* LYRAfrBottomToolbar::GetSignatureBar() {
  const l_LYRApplicationFrame* frame = IsNewSignatureActive() ? l_LYRApplicationFrame::GetFrame() : nullptr;
  return frame ? frame->GetSignatureBar() : nullptr;
}

int LYRAfrBottomToolbar::FillViews(LYRDialog* parent) {
  if (GetPalette()) GetPalette()->SetAsTheBottomToolbar();
  return LYRCmdContainer::FillViews(parent);
}

void LYRAfrBottomToolbar::ClearViews(int flag) {
  if (!IsNewSignatureActive()) LYRCmdContainer::ClearViews(flag);  // the top bar stays
}

LYRCmdAccess* LYRAfrBottomToolbar::Clone(int) {
  auto* copy = new LYRAfrBottomToolbar(*this);
  CopyChildrenTo(copy);
  return copy;
}
