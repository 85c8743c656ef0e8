#pragma once
#include "LYRList.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

// What boxes that list commands, and the field for commands, have in common.
struct LYRListedCommands {
  // Headers that the current editor may use, in the order of their titles, each command once. load 1: also
  // those of workbenches that are not loaded yet.
  static LYRListValLYRString Collect(unsigned char load = 1);
  // The titles of the commands that can be started now, and of the workbenches; those that need their whole name stand last.
  static LYRListValLYRUnicodeString GetProposals();
  // What drops work for good and asks nothing does not start by the beginning of its title.
  static bool NeedsWholeName(const LYRUnicodeString& title);
  // "Open..." asks something; nobody types that.
  static LYRUnicodeString WithoutDots(const LYRUnicodeString& title);
  // Without regard to case and, in languages that have them, to accents.
  static bool Matches(const LYRUnicodeString& text, const LYRUnicodeString& search);
  static bool Begins(const LYRUnicodeString& text, const LYRUnicodeString& search);
};
