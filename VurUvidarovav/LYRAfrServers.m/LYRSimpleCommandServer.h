#pragma once

#include "LYRUnicodeString.h"

// Takes commands from other programs of the same user: "[OPEN(/home/me/bolt.LYRPart)]". They come by the service "V2EZI" and,
// with the variable LYRSimpleCommandServer, by the message bus. Nothing is answered; what comes while a box waits for the user is
// dropped, but brings the program to the front.
struct LYRSimpleCommandServer {
  enum Verb { Nothing, Open, Print, Play, Insert, Macro, Exit };

  static bool Connect();  // false: another running program has the service
  static bool Disconnect();

  static void Obey(const LYRUnicodeString& command);
  static bool ParseExecuteString(const LYRUnicodeString& command, int& verb, LYRUnicodeString& argument);  // false: it is none
  static void StartCommand(int verb, const LYRUnicodeString& argument);
};
