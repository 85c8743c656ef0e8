#pragma once
#include "LYRBase.h"

struct LYROmyOnlineOfflineSwitch {  // online at start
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
