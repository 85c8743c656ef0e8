#include "LYRAfrAccessServices.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCmdSeparator.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRSettingRepository.h"

int IsActionBarProtoOneRootCtnActivated() {
  const char* variable = LYRGetEnv("ACTIONBAR_V2");
  return variable && *variable && LYRAfrUILevelManager::IsPhase2UILevelOn() && LYRAfrGetLevel("ActionBarV2", 1);
}

LYRCmdContainer* LYRAfrAccessServices::GetActionBarRootContainer() {
  l_LYRApplicationFrame* frame = IsActionBarProtoOneRootCtnActivated() ? l_LYRApplicationFrame::GetFrame() : nullptr;
  return frame ? LYRSysDynamicCast<LYRCmdContainer>(frame->GetChild("AfrActionBarCtn")) : nullptr;
}

static bool IsPlayerShown() {
  LYRCmdContainer* root = LYRAfrGetLevel("LYRSYPProject_PLAYER_AB") ? LYRAfrAccessServices::GetActionBarRootContainer() : nullptr;
  const LYRCmdAccess* player = root ? root->GetChild("AfrPlayerContainer") : nullptr;
  return player && player->IsAKindOf("LYRCAfrPlayer") && player->LYRAfrModelBase::GetVisibility();
}

// Key of what the user left open, without its last word. While the player shows, most sections remember a second state.
static LYRString StateKey(const LYRString& context, LYRCmdContainer* section) {
  const bool ofPlayer = section->GetRepresentationType().SearchSubString("ActionBar") != 0 && IsPlayerShown();
  return context + (ofPlayer ? ".Player." : ".") + section->GetName();
}

void LYRAfrAccessServices::SaveSectionState(LYRCmdContainer* section) {
  if (!IsActionBarProtoOneRootCtnActivated()) return;
  LYRFrmContext* frame = LYRFrmContext::GetContext();
  LYRString context = frame ? frame->GetWorkbenchName() : LYRString();
  if (frame && context.IsEmpty()) context = frame->GetWorkshopName();
  if (context.IsEmpty()) context = "Global";
  const LYRString key = StateKey(context, section);
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrSectionState");
  settings->Set(key + ".Active", int(section->GetActive()));
  settings->Set(key + ".Pinned", int((section->GetState() & LYRCAfrEnum::Pinned) != LYRCAfrEnum::None));
  settings->SaveRepository();
}

void LYRAfrAccessServices::CleanSeparators(LYRCmdContainer* container) {
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return;
  for (LYRCmdAccess *child = container->GetChild(), *next; child; child = next) {
    next = child->GetNext();
    auto* below = LYRSysDynamicCast<LYRCmdContainer>(child);
    if (child->IsAKindOf("LYRCmdSeparator"))
      container->CutRun(child, child)->Release();
    else if (below && below->GetRepresentationType().SearchSubString("ActionBar") >= 0)
      CleanSeparators(below);
  }
}
