// Has the event loop call OnTurn, OnIdle and OnTimeOut of LYRCommandProcess. Private to this library.
#pragma once

struct LYRCommandLoop {
  static void PostTurn();                    // OnTurn is called once, soon; more calls of PostTurn until then change nothing
  static void SetIdle(bool on);              // OnIdle again and again, with the user's events in between
  static void SetTimeOut(int milliseconds);  // OnTimeOut once; -1: never
  static void Reset();                       // tests: drops all that was asked for
};
