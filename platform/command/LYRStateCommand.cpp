/*
 * Defines the class for the library; its behaviour is that of LYRCommand.
 */
#include "LYRStateCommand.h"

LYR_DEFINE_CLASS(LYRStateCommand, LYRCommand)
