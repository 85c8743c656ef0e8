// Notifications that Dravo::Get() announces while a session begins. Their ClassName() is the event.
#pragma once

#include "LYRBase.h"

// The user is connected. Login commands may send this notification; the frame neither sends nor needs it. To begin the session,
// a login command calls Dravo::LYRPLMInitSessionCmdConnectOkNotifCB.
class LYRPLMInitSessionCmdConnectOkNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdConnectOkNotif)
};
// The main window is ready: the login panel can close.
class LYRPLMInitSessionCmdPanelDestroyNotif : public LYRNotification {
  LYR_CLASS(LYRPLMInitSessionCmdPanelDestroyNotif)
};
// The session has begun: favourites, search and authoring toolbars can fill themselves. With the option -workbench,
// LYRPLMToolbarSearchNotif is usually not sent.
class LYRFavoritesLayoutListenerNotif : public LYRNotification {
  LYR_CLASS(LYRFavoritesLayoutListenerNotif)
};
class LYRPLMToolbarSearchNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarSearchNotif)
};
class LYRPLMToolbarAuthoringNotif : public LYRNotification {
  LYR_CLASS(LYRPLMToolbarAuthoringNotif)
};
