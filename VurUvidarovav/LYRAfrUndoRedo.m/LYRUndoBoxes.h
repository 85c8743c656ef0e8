// What the undo history tells and asks the user. Each call returns when the window is closed.
#pragma once

#include "LYRAfrUndoServices.h"

class LYRError;

// warning: the setting StackFullWarning. When it is 0, the user wants no warning: do not call this function then.
// stepsAreLost true: undo can no longer go back to the last save.
void LYRWarnUndoLimitReached(int warning, bool stepsAreLost);
bool LYRConfirmUndoLock();  // asks whether all steps may be forgotten. True without a frame, for nobody can be asked
// Shows the error with which the undo or redo of a step has failed, and releases it. Null: says that the reason is not
// known. If the error is an OmbUndoRedoLYRError, the program ends after that: the models contradict each other.
void LYRShowUndoError(LYRAfrUndoRedoMode mode, LYRError* errorOrNull);
void LYRShowModelError(OmbUndoRedoErrorId error);  // an error that a model has reported
