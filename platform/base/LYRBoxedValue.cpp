/*
 * Registers LYRBoxedValue, the base of LYRBoxOf, at program load.
 */
#include "LYRBoxedValue.h"

LYR_DEFINE_CLASS(LYRBoxedValue, LYRBaseUnknown)
