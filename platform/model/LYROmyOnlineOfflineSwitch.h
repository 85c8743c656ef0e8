#pragma once
#include "LYRBase.h"

// Whether the server of the compass can be reached; 1 at first. When the compass is a page from another machine, the frame calls
// SetOnline to follow the network.
struct LYROmyOnlineOfflineSwitch {
  static int IsOnline();
  static int IsOffline();
  static void SetOnline(int online);
  template <class M>
  static LYRCallback AddCallbackOnSwitch(LYRBaseUnknown* who, M method) {  // lasts as long as `who`
    return LYRBaseUnknown::AddCallback(who, Publisher(), SwitchEvent(), method);
  }

 private:
  static LYRBaseUnknown* Publisher();
  static LYRCallbackEvent SwitchEvent();
};
