/*
 * Holds empty hooks around undo and redo, and hands back the redo pointer last stored, null until
 * then.
 */
#include "LYRCommandGlobalUndo.h"

LYR_DEFINE_CLASS(LYRCommandGlobalUndo, LYRBaseUnknown)

void LYRCommandGlobalUndo::BeforeUndo() {}
void LYRCommandGlobalUndo::AfterUndo() {}
void LYRCommandGlobalUndo::BeforeRedo() {}
void LYRCommandGlobalUndo::AfterRedo() {}
void* LYRCommandGlobalUndo::GetRedoObject() { return _redoObject; }
void LYRCommandGlobalUndo::SetRedoObject(void* object) { _redoObject = object; }
