// LYRActiveObject notes here in which editor each object is UI-active, so that no object is edited in two editors at once.
// Without the variable ENABLE_SAFE_UIACTIVATION nothing is noted, and nothing found.
// Of a path, only the objects that can be entered are noted.
#pragma once

class LYRBaseUnknown;
class LYRFrmEditor;
class LYRPathElement;

void registerUI(const LYRPathElement& path, LYRFrmEditor* editor);
void unregisterUI(const LYRPathElement& path);
void unregisterEditorUI(LYRFrmEditor* editor);
bool findUIEditor(LYRBaseUnknown* object, LYRFrmEditor** editor);
