// For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRDocument;

// Adds a line to the file of option -maintenance. `event` is InitializeDocument, StartSave or RemoveDocument.
void LYRRecordSession(LYRCallbackEvent event, const LYRDocument* document);
