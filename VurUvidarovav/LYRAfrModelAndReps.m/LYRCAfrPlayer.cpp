#include "LYRCAfrPlayer.h"

#include "LYRAfrAccessServices.h"
#include "LYRFrmContext.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCAfrPlayer, LYRCmdContainer)
LYR_MEMBERS(LYRCAfrPlayer, LYRCmdContainer) {
  Creator();
  Property("Visibility", &LYRCmdContainer::GetVisibility,
           [](LYRCAfrPlayer& player, int visible) { player.SetVisibility(static_cast<unsigned char>(visible != 0)); });
}

void LYRCAfrPlayer::SetVisibility(const unsigned char& visible) {
  LYRCmdContainer::SetVisibility(visible);
  if (const LYRFrmContext* context = LYRFrmContext::GetContext())
    LYRAfrAccessServices::ApplyStatePreferencesOnABSections(context->GetWorkbenchName());
}
