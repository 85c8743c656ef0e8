// What the undo history tells and asks the user. Each call returns when the window is closed.
#pragma once

#include "LYRAfrUndoServices.h"

class LYRError;

void LYRWarnUndoLimitReached(int warning, bool stepsAreLost);
bool LYRConfirmUndoLock();  // the steps will be forgotten. Without a frame nobody is asked
void LYRShowUndoError(LYRAfrUndoRedoMode mode, LYRError* errorOrNull);  // of a step; releases it
void LYRShowModelError(OmbUndoRedoErrorId error);                       // that a model has reported
