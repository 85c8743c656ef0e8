#pragma once

#include "LYRUnicodeString.h"

// Takes commands from other programs of the same user: "[OPEN(/home/me/bolt.LYRPart)]". They come by the service "V2EZI" and,
// with the variable LYRSimpleCommandServer, by the message bus. Nothing is answered. Each command brings the program to the
// front; while a box waits for the user, Open waits until it closes, and all other commands are dropped.
struct LYRSimpleCommandServer {
  enum Verb { Nothing, Open, Print, Play, Insert, Macro, Exit };

  static bool Connect();  // false: another running program has the service
  static bool Disconnect();

  static void Obey(const LYRUnicodeString& command);
  // False: the text is no command. The verb is Nothing for one without parentheses, too.
  static bool ParseExecuteString(const LYRUnicodeString& command, int& verb, LYRUnicodeString& argument);
  static void StartCommand(int verb, const LYRUnicodeString& argument);
};
