// The state of the component library in this process. For its own sources only.
#pragma once

#include <unordered_map>

#include "LYRSYPStyleProcessor.h"

struct LYRComponentState {
  struct Component {
    LYRWeak<LYRBaseUnknown> object;
    LYRBaseUnknown_var owned;     // the same, when LYRCAfrInstantiateComponent has made it
    bool endsWithWindow = false;  // deleted when the user closes its window
  };
  std::unordered_map<LYRUnicodeString, Component> components;
  std::unordered_map<LYRUnicodeString, LYRUnicodeString> variables;
  LYRHandle<LYRSYPStyleProcessor> styleProcessor = LYRNew<LYRSYPStyleProcessor>();
  LYRString starting;                    // what LYRCAfrCurrentComponentIdForHeaders answers; LYRCurrentComponent sets it
  LYRListValLYRBaseUnknown_var dragged;  // the path of the row that is being dragged, the row last

  void WindowClosed(const LYRBaseUnknown_var& component);  // deletes it, if endsWithWindow
  static LYRComponentState& Get();                         // made on first use, never destroyed
  void ReplaceVariable(LYRUnicodeString& text) const;      // a text that is the name of a variable becomes its value
};
