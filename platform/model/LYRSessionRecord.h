// For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRDocument;

void LYRRecordSession(LYRCallbackEvent event, const LYRDocument* document);  // see LYROmySessionRecordServices
