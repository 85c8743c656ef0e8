#include "LYRHeaderFamilies.h"

// Defines a class of headers that can be created by its name.
#define LYR_DEFINE_FAMILY(X)            \
  LYR_DEFINE_CLASS(X, LYRCommandHeader) \
  LYR_CREATOR(X)

LYR_DEFINE_FAMILY(LYRDebugHeader)
LYR_DEFINE_FAMILY(LYRFileHeader)
LYR_DEFINE_FAMILY(LYRFrameHeader)
LYR_DEFINE_FAMILY(LYRPLMInitSessionHeader)
LYR_DEFINE_FAMILY(LYRPLMSSOLoginHeader)
LYR_DEFINE_FAMILY(LYRPrintPermanentHeader)
LYR_DEFINE_FAMILY(LYRSelectHeader)
LYR_DEFINE_FAMILY(LYRStandardNamedViews)
LYR_DEFINE_FAMILY(LYRWebTopInitSSO)
LYR_DEFINE_CLASS(LYRFrmCmdHeader, LYRCommandHeaderWithEditor)
LYR_DEFINE_CLASS(LYRFrmNavigHeader, LYRCommandHeaderWithEditor)
