// For this library's own sources.
#pragma once

#include <list>

#include "LYRSYP.h"

// Both empty, equal values, or the same component.
bool LYRSYPSameValue(const LYRBaseUnknown_var& a, const LYRBaseUnknown_var& b);

// The properties of an object that follow those of other objects. Every object has this interface.
class LYRISYPBindings : public LYRBaseUnknown {
 public:
  virtual void Follow(LYRBaseUnknown* source, const char* property, const char* ownProperty) = 0;
  virtual void Leave(LYRBaseUnknown* source, const char* property, const char* ownProperty) = 0;
  // Copies the value now, unless the own property has it already.
  virtual void Copy(LYRBaseUnknown* source, const char* property, const char* ownProperty) = 0;
};
LYR_INTERFACE(LYRISYPBindings)
