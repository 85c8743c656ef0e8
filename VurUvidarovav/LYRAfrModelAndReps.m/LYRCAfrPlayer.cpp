/*
 * Keeps a view and the other sections in step with the visibility of one container: making the
 * view links the two properties, and setting the visibility applies the stored section states
 * again.
 */
#include "LYRCAfrPlayer.h"

#include "LYRAfrAccessServices.h"
#include "LYRAfrModelView.h"
#include "LYRFrmContext.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCAfrPlayer, LYRCmdContainer)
LYR_MEMBERS(LYRCAfrPlayer, LYRCmdContainer) {
  Creator();
  Property("Visibility", &LYRCmdContainer::GetVisibility,
           [](LYRCAfrPlayer& player, int visible) { player.SetVisibility(static_cast<unsigned char>(visible != 0)); });
}

LYRCommand* LYRCAfrPlayer::GenericRepCreation(LYRCommand* parentView) {
  LYRCommand* made = LYRAfrModelBase::GenericRepCreation(parentView);
  if (LYRAfrModelView* view = GetModelView()) {
    view->SetTitle(GetTitle());
    LYRSYP::Connect(this, "Visibility", view, "WidgetsPanelVisibility", 1);
  }
  return made;
}

void LYRCAfrPlayer::SetVisibility(const unsigned char& visible) {
  // Comes first: ApplyStatePreferencesOnABSections depends on whether the player is visible, so it
  // must find the new value.
  LYRCmdContainer::SetVisibility(visible);
  if (const LYRFrmContext* context = LYRFrmContext::GetContext())
    LYRAfrAccessServices::ApplyStatePreferencesOnABSections(context->GetWorkbenchName());
}
