// Families of the frame's own commands. Headers of the family X find their texts and icons in the catalog X.
// A new family also needs its line in LYRHeaderFamilies.cpp.
#pragma once

#include "LYRCommandHeaderWithEditor.h"

#define LYR_HEADER_FAMILY(X, Base) \
  class X : public Base {          \
    LYR_HEADER_KIND(X, Base)       \
   public:                         \
    using Base::Base;              \
  };

LYR_HEADER_FAMILY(LYRDebugHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRFileHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRFrameHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRFrmCmdHeader, LYRCommandHeaderWithEditor)
LYR_HEADER_FAMILY(LYRFrmNavigHeader, LYRCommandHeaderWithEditor)
LYR_HEADER_FAMILY(LYRPLMInitSessionHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRPLMSSOLoginHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRPrintPermanentHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRSelectHeader, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRStandardNamedViews, LYRCommandHeader)
LYR_HEADER_FAMILY(LYRWebTopInitSSO, LYRCommandHeader)
