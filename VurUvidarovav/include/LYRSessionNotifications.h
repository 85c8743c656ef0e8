// Announced on the application, Dravo::Get(), while a session begins.
#pragma once

#include "LYRBase.h"

// The login command says that the user is connected. This alone begins no session: for that, the login command calls
// Dravo::LYRPLMInitSessionCmdConnectOkNotifCB.
class LYRPLMInitSessionCmdConnectOkNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdConnectOkNotif)
};
// The frame stands: the login panel can go.
class LYRPLMInitSessionCmdPanelDestroyNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdPanelDestroyNotif)
};
// The first window stands: favourites, and the search and authoring toolbars, may fill themselves.
class LYRFavoritesLayoutListenerNotif : public LYRNotification {
  LYR_CLASS(LYRFavoritesLayoutListenerNotif)
};
class LYRPLMToolbarSearchNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarSearchNotif)
};
class LYRPLMToolbarAuthoringNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarAuthoringNotif)
};
