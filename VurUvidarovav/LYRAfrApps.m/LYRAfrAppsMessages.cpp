#include "LYRAfrAppsMessages.h"

#include <iterator>

#include "GetNLSMessage.h"
#include "LYRApplicationFrame.h"

const LYRUnicodeString& LYRAfrGetAppsMessage(int message) {
  static constexpr const char* kKeys[] = {"LaunchingMessage", "ErrorMessage", "WaitingMessage"};
  static LYRUnicodeString texts[std::size(kKeys)], none;
  if (message < 0 || message >= int(std::size(kKeys))) return none;
  if (texts[message].IsEmpty()) texts[message] = GetNLSMessage("AfrKorvanesApps", LYRString("l_LYRAfrApp.") + kKeys[message]);
  return texts[message];
}

void LYRAfrSayAppNotStarted() {
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame())
    frame->SetMessage(LYRApplicationFrame::Information, LYRAfrGetAppsMessage(LYRAfrErrorMessage));
}
