/*
 * Defines the class information of LYRFrameDnDNotification, with LYRNotification as its base.
 */
#include "LYRFrameDnDNotification.h"

LYR_DEFINE_CLASS(LYRFrameDnDNotification, LYRNotification)
