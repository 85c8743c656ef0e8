#pragma once
#include "LYRString.h"
#include "LYRUnicodeString.h"

// A text as argument of a class, in the form that the class takes: LYR_CREATOR names LYRString*, LYRUnicodeString*, or nothing.
// Without a class name the library's counts.
class LYRTextArgument {
 public:
  LYRTextArgument(const LYRString& className, const LYRString& library, const LYRString& text);
  LYRTextArgument(const LYRTextArgument&) = delete;
  LYRTextArgument& operator=(const LYRTextArgument&) = delete;
  void* Get() const { return _argument; }
  bool IsRefused() const { return !_argument && !_text.IsEmpty(); }  // the class takes something else
  bool IsIgnored() const { return _isIgnored; }                      // it takes nothing, or there is none

 private:
  LYRString _text;
  LYRUnicodeString _unicodeText;
  void* _argument = nullptr;
  bool _isIgnored;
};
