// For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRDocument;

// Writes a line for LYROmySessionRecordServices. `event` is InitializeDocument, StartSave or RemoveDocument.
void LYRRecordSession(LYRCallbackEvent event, const LYRDocument* document);
