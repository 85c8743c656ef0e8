#include "LYRAfrNotifications.h"

LYR_DEFINE_CLASS(LYRAfrCommandActivateNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrPaletteDynamicNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrReplaySemaphoreNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrListOfStringNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRDialogAgentsBeginActivationNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRDialogAgentsEndActivationNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRStateChangeNotification, LYRNotification)

LYR_DEFINE_CLASS(LYRJournalMode, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRJournalMode, ModeChanged)

LYRJournalMode& LYRJournalMode::GetJournalMode() {
  static auto* const journal = new LYRJournalMode;
  return *journal;
}

void LYRJournalMode::SetMode(Mode mode) {
  LYRJournalMode& journal = GetJournalMode();
  journal._mode = mode;
  journal.DispatchCallbacks(ModeChanged(), nullptr, &journal);
}
