// The state of this library, for the user-interface thread. Only its own sources include this file.
#pragma once

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "LYREmbedding.h"
#include "LYRHttpTransfer.h"
#include "ZNYSysAppUpgrade.h"

class LYRLocalServer;
class QTimer;

struct LYRIoState {
  std::shared_ptr<LYRLocalServer> commandServer;
  std::shared_ptr<QTimer> commandServerRetry;  // opens commandServer once no other program serves its name

  // Web servers that gave no answer, and when. LYRReadFile does not ask them again for a minute.
  std::map<std::string, std::chrono::steady_clock::time_point> silentWebServers;

  struct WebQuestion {
    LYRHandle<LYRHttpTransfer> transfer;  // a thread works with it until the answer is here
    std::function<void(HRESULT, const LYRBinary&)> then;
  };
  int lastWebQuestion = 0;
  std::map<int, WebQuestion> webQuestions;

  ZNYSysAppUpgradeProvider upgradeProvider = nullptr;
  LYRUnicodeString upgradeAddress;
  LYRBaseUnknown_var upgradeTransfer;  // reads the update file, in the thread of a check; the next check uses it again

  // The tables of LYREmbedding.
  struct ClassRow {
    unsigned cookie;
    CLSID id;
    LYRHandle<IClassFactory> factory;
  };
  struct RunningRow {
    unsigned cookie;
    LYRUnicodeString name;
    LYRBaseUnknown_WR object;
    int64_t changed;  // when, in nanoseconds since 1970
  };
  struct LockRow {
    LYRBaseUnknown_WR object;
    int count;  // references that LockExternal has added
  };
  unsigned lastCookie = 0;
  std::vector<ClassRow> classes;
  std::vector<RunningRow> running;
  std::vector<LockRow> locks;

  static LYRIoState& Get();  // made on first use, never destroyed
};
