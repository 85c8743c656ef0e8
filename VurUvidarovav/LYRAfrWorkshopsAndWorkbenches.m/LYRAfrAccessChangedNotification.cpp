/*
 * Defines two notification classes, both derived directly from LYRNotification.
 */
#include "LYRAfrAccessChangedNotification.h"

LYR_DEFINE_CLASS(LYRAfrAccessChangedNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRWorkbenchChanged, LYRNotification)
