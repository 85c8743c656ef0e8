// Notifications that Dravo::Get() announces while a session begins. Their ClassName() is the event.
#pragma once

#include "LYRBase.h"

// The user is connected. Login commands may announce that; the frame does not. To begin the session, they call
// Dravo::LYRPLMInitSessionCmdConnectOkNotifCB.
class LYRPLMInitSessionCmdConnectOkNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdConnectOkNotif)
};
// The frame stands: the login panel can go.
class LYRPLMInitSessionCmdPanelDestroyNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdPanelDestroyNotif)
};
// The session has begun: favourites, search and authoring toolbars can fill themselves. The option -workbench can suppress
// LYRPLMToolbarSearchNotif.
class LYRFavoritesLayoutListenerNotif : public LYRNotification {
  LYR_CLASS(LYRFavoritesLayoutListenerNotif)
};
class LYRPLMToolbarSearchNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarSearchNotif)
};
class LYRPLMToolbarAuthoringNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarAuthoringNotif)
};
