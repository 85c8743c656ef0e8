#pragma once

#include "LYRCodes.h"
#include "LYRUnicodeString.h"

// Administrators' profiles. There are none yet.
class LYRPAfrProfileServices {
 public:
  HRESULT ApplyProfile(const LYRUnicodeString& /*name*/, int /*report*/, int /*firstTime*/) { return E_NOTIMPL; }
};
