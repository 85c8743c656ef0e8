#pragma once
#include "LYRList.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

// For boxes that list commands, and for the field in which the user types a command.
struct LYRListedCommands {
  // IDs of the headers that the current editor may use, in the order of their titles, each command once. load 1: also those of
  // workbenches that are not loaded yet.
  static LYRListValLYRString Collect(unsigned char load = 1);
  // The titles of the commands that can be started now, and of the workbenches. Those for which NeedsWholeName is true come last.
  static LYRListValLYRUnicodeString GetProposals();
  // True: the command discards work without asking, so typing a part of its title does not start it.
  static bool NeedsWholeName(const LYRUnicodeString& title);
  // "Open" for "Open...": nobody types the dots.
  static LYRUnicodeString WithoutDots(const LYRUnicodeString& title);
  // Whether text contains `search`, or begins with it. Case does not count, nor do accents of the user's language. In German,
  // a letter with an umlaut equals "ae", "oe" or "ue".
  static bool Matches(const LYRUnicodeString& text, const LYRUnicodeString& search);
  static bool Begins(const LYRUnicodeString& text, const LYRUnicodeString& search);
};
