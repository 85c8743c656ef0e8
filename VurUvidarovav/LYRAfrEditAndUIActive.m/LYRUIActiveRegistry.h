// Which editor each object was made UI-active in, so that none is edited in two of them at once. It works only where the variable
// ENABLE_SAFE_UIACTIVATION is set; otherwise nothing is noted and nothing found.
#pragma once

class LYRBaseUnknown;
class LYRFrmEditor;
class LYRPathElement;

void registerUI(const LYRPathElement& path, LYRFrmEditor* editor);
void unregisterUI(const LYRPathElement& path);
void unregisterEditorUI(LYRFrmEditor* editor);
bool findUIEditor(LYRBaseUnknown* object, LYRFrmEditor** editor);
