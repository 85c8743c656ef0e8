#pragma once
#include "LYRString.h"
#include "LYRUnicodeString.h"

// Turns a text into the argument for LYRCreateExternalObject, in the form that the class takes by its LYR_CREATOR line:
// LYRString* or LYRUnicodeString*. If className is empty, `library` is the name of the class. In that case, make the object
// by LYRCreateExternalObject(library, "", argument).
class LYRTextArgument {
 public:
  LYRTextArgument(const LYRString& className, const LYRString& library, const LYRString& text);
  LYRTextArgument(const LYRTextArgument&) = delete;
  LYRTextArgument& operator=(const LYRTextArgument&) = delete;
  void* Get() const { return _argument; }
  // The class takes an argument that is no text. Always false for an empty text.
  bool IsRefused() const { return !_argument && !_text.IsEmpty(); }
  bool IsIgnored() const { return _isIgnored; }  // the class takes no argument, or does not exist

 private:
  LYRString _text;
  LYRUnicodeString _unicodeText;
  void* _argument = nullptr;
  bool _isIgnored;
};
