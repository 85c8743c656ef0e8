/*
 * Puts a yes-or-no question about the conic projection to the user, and acts on it through the
 * view headers. The constructor connects the buttons, sets the text for walking or flying and
 * shows the panel. Each answer ends in a delayed destruction, so whoever creates the panel need
 * not keep or delete it.
 */
#include "LYRFrmFlyNotifyPanel.h"

#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRViewHeaders.h"

LYR_DEFINE_CLASS(LYRFrmFlyNotifyPanel, LYRDlgNotify)

LYRFrmFlyNotifyPanel::LYRFrmFlyNotifyPanel(Kind kind)
    : LYRDlgNotify(LYRApplicationFrame::FindApplicationDocument(), "LYRFrmFlyNotifyPanel", LYRDlgYesNo), _kind(kind) {
  AddAnalyseNotificationCB(this, GetNotifyYesNotification(), &LYRFrmFlyNotifyPanel::YesCB);
  AddAnalyseNotificationCB(this, GetNotifyNoNotification(), &LYRFrmFlyNotifyPanel::EndCB);
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmFlyNotifyPanel::EndCB);
  SetText(LYRMsgCatalog::BuildMessage("LYRFrmFlyNotifyPanel", kind == Walk ? "Projection.WalkNotify" : "Projection.FlyNotify"));
  SetVisibility(LYRDlgShown);
}

const char* LYRFrmFlyNotifyPanel::GetResourceFilename(int level) {
  // Level 0 is this class's own resource; deeper levels go to the base class, counted from 0
  // again.
  return level <= 0 ? "LYRFrmFlyNotifyPanel" : LYRDlgNotify::GetResourceFilename(level - 1);
}

void LYRFrmFlyNotifyPanel::YesCB(LYRCommand*, LYRNotification*, void*) {
  // The destruction is delayed, so `_kind` can still be read below.
  RequestDelayedDestruction();
  // The projection must come first: SetNavigationStyle refuses to walk or fly without a conic one
  // and would open this panel again.
  LYRViewHeaders::Select("ProjectionType", "ConicView", true);
  LYRViewHeaders::Select("NavigationMode", _kind == Walk ? "Walk" : "Fly", true);
}

void LYRFrmFlyNotifyPanel::EndCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
