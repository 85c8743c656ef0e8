#include "LYRFrmEditor.h"

namespace {
LYRFrmEditor* currentEditor = nullptr;
}

LYRFrmEditor* LYRFrmEditor::GetCurrentEditor() { return currentEditor; }
