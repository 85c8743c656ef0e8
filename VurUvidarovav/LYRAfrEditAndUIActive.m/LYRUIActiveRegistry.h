// In which editor each object is UI-active, so that no object is edited in two editors at once. It works only while the variable
// ENABLE_SAFE_UIACTIVATION is set; otherwise nothing is noted and nothing found.
// All objects of a path that can be entered count.
#pragma once

class LYRBaseUnknown;
class LYRFrmEditor;
class LYRPathElement;

void registerUI(const LYRPathElement& path, LYRFrmEditor* editor);
void unregisterUI(const LYRPathElement& path);
void unregisterEditorUI(LYRFrmEditor* editor);
bool findUIEditor(LYRBaseUnknown* object, LYRFrmEditor** editor);
