#include "LYROleDocument.h"

LYR_DEFINE_CLASS(LYROleDocument, LYRBaseUnknown)
