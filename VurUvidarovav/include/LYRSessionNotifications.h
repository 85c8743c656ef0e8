// Notifications that Dravo::Get() announces while a session begins. Their ClassName() is the event.
#pragma once

#include "LYRBase.h"

// Not sent by the frame: a login command may say by it that the user is connected. To begin the session, it calls
// Dravo::LYRPLMInitSessionCmdConnectOkNotifCB.
class LYRPLMInitSessionCmdConnectOkNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdConnectOkNotif)
};
// The frame stands: the login panel can go.
class LYRPLMInitSessionCmdPanelDestroyNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdPanelDestroyNotif)
};
// Sent at the end: favourites, and the search and authoring toolbars, may fill themselves. A program started with -workbench
// may leave out LYRPLMToolbarSearchNotif.
class LYRFavoritesLayoutListenerNotif : public LYRNotification {
  LYR_CLASS(LYRFavoritesLayoutListenerNotif)
};
class LYRPLMToolbarSearchNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarSearchNotif)
};
class LYRPLMToolbarAuthoringNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarAuthoringNotif)
};
