#pragma once

#include "LYROzoVozeAccess.h"

// Stores the documents that describe the user's apps. A second file tells the page of the compass which apps the platform does
// not know. Does nothing when no server is named.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
