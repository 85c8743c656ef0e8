#pragma once

#include "LYROzoVozeAccess.h"

// Writes `documents` to a file that the program never reads, and the apps that the platform does not know to one for the page of
// the compass. Does nothing when no server is named.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
