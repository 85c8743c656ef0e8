#pragma once

#include "LYRHandle.h"
#include "LYRUnicodeString.h"

class LYRIAlias : public LYRBaseUnknown {
 public:
  virtual HRESULT GetAlias(LYRUnicodeString& out) = 0;  // name shown to the user
};
LYR_INTERFACE(LYRIAlias)

template <class T>
struct LYRTie<LYRIAlias, T> : LYRTieTo<LYRIAlias, T> {
  HRESULT GetAlias(LYRUnicodeString& out) override { return this->Impl()->GetAlias(out); }
};

LYRUnicodeString LYRAliasOf(LYRBaseUnknown* object);  // its alias, else its class name
