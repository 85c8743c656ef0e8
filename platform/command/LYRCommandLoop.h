// What this library needs of the event loop: it calls OnTurn, OnIdle and OnTimeOut of the process. Private to the library.
#pragma once

struct LYRCommandLoop {
  static void PostTurn();                    // OnTurn soon, once, however often this is called until then
  static void SetIdle(bool on);              // OnIdle again and again, with the user's events in between
  static void SetTimeOut(int milliseconds);  // OnTimeOut once; -1: never
  static void Reset();                       // tests: drops all that was asked for
};
