#pragma once
#include "LYRString.h"
#include "LYRUnicodeString.h"

// Turns a text into the argument for LYRCreateExternalObject, in the form that the class takes by its LYR_CREATOR line:
// LYRString* or LYRUnicodeString*. If className is empty, `library` counts as the name of the class. LYRCreateExternalObject
// then needs that name as its className.
class LYRTextArgument {
 public:
  LYRTextArgument(const LYRString& className, const LYRString& library, const LYRString& text);
  LYRTextArgument(const LYRTextArgument&) = delete;
  LYRTextArgument& operator=(const LYRTextArgument&) = delete;
  void* Get() const { return _argument; }
  bool IsRefused() const { return !_argument && !_text.IsEmpty(); }  // the class takes an argument that is no text
  bool IsIgnored() const { return _isIgnored; }                      // the class takes no argument, or does not exist

 private:
  LYRString _text;
  LYRUnicodeString _unicodeText;
  void* _argument = nullptr;
  bool _isIgnored;
};
