#pragma once

#include "LYRUnicodeString.h"

// Takes commands from other programs of the same user: "[OPEN(/home/me/bolt.LYRPart)]". They come by LYRDdeServer ("V2EZI",
// "System") and, with the environment variable LYRSimpleCommandServer, by the message bus. Each command brings the program to the
// front; while a box waits for the user, Open waits until it closes, and all other commands are dropped.
struct LYRSimpleCommandServer {
  enum Verb { Nothing, Open, Print, Play, Insert, Macro, Exit };  // Play and Macro run a script

  static bool Connect();     // false: another running program has the service; when that ends, this one takes over
  static bool Disconnect();  // answers true. Starts the program again for files that it had still to open

  static void Obey(const LYRUnicodeString& command);
  // False: the text is no command. "[EXIT()]" sets verb to Exit. A command without parentheses, such as "[EXIT]", sets verb to
  // Nothing, and the answer is true.
  static bool ParseExecuteString(const LYRUnicodeString& command, int& verb, LYRUnicodeString& argument);
  static void StartCommand(int verb, const LYRUnicodeString& argument);
};
