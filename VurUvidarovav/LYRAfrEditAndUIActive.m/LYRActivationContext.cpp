#include "LYRActivationContext.h"

LYR_DEFINE_CLASS(LYRActivationContext, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRActivationContext, ObjectStacked)
LYR_DEFINE_EVENT(LYRActivationContext, ObjectUnstacked)
