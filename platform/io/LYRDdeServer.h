#pragma once

#include "LYRBase.h"

// Commands from other programs of the same user, as lines of text. That they were read is all that is answered.
struct LYRDdeServer {
  typedef void (*Execute)(const LYRUnicodeString& command);
  // False: another running program has the service. When that ends, this one takes over.
  static bool Connect(const char* service, const char* topic, Execute execute);
  static bool Disconnect();  // true also when not connected
  // The other end; one line, 64 KB at most. S_FALSE: the program has it, and has not read it within so many milliseconds. It
  // will, unless it hangs for good.
  static HRESULT Send(const char* service, const char* topic, const LYRUnicodeString& command, int patience = 3000);
};
