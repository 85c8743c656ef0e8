/*
 * Defines, once per program, what LYR_CLASS declares in the header.
 */
#include "LoggedCommand.h"

LYR_DEFINE_CLASS(LoggedCommand, LYRCommand)
LYR_DEFINE_CLASS(Listener, LYRBaseUnknown)
