#pragma once

#include "LYRBase.h"

// Commands from other programs of the same user, as lines of text. Their senders learn that they were read, and nothing more.
struct LYRDdeServer {
  typedef void (*Execute)(const LYRUnicodeString& command);
  // Opens the service of that name, in place of one opened before, and calls `execute` for each command. Senders have to name the
  // same topic. False: another running program has the service. This program takes it over when the other one ends.
  static bool Connect(const char* service, const char* topic, Execute execute);
  static bool Disconnect();  // always true
  // Sends one line, of 64 KB at most, to the program that has the service. E_FAIL: no program has it, or it has another topic.
  // S_FALSE: the line has arrived, but is not read within `patience` milliseconds; the program reads it when it can.
  static HRESULT Send(const char* service, const char* topic, const LYRUnicodeString& command, int patience = 3000);
};
