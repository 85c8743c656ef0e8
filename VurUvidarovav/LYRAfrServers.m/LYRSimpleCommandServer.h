#pragma once

// Takes commands from other programs. There is none yet: nobody is heard.
struct LYRSimpleCommandServer {
  static bool Connect() { return false; }
  static void Disconnect() {}
};
