// What this library needs of the event loop: it calls OnTurn, OnIdle and OnTimeOut of the process. Private to the library.
#pragma once

struct LYRCommandLoop {
  static void PostTurn();                    // asked twice is asked once; the user's events get in between
  static void SetIdle(bool on);              // calls again and again, with the user's events in between
  static void SetTimeOut(int milliseconds);  // once; -1: none
  static void Reset();
};
