#pragma once

#include "LYROzoVozeAccess.h"

// Stores the documents that describe the user's apps, and in a second file only the apps that the platform does not know: the
// page of the compass shows these beside its own. Does nothing when no server is named.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
