#pragma once

class LYRUnicodeString;

// The help topics of what is on the screen.
struct LYRHelpIdToURL {
  static void RegisterHelpId(const LYRUnicodeString&) {}  // no help is shown by topic
  static void UnregisterHelpId(const LYRUnicodeString&) {}
};
