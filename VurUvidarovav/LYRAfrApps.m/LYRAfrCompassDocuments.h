#pragma once

#include "LYROzoVozeAccess.h"

// Stores the documents that describe the user's apps and, in a second file for the page of the compass, the apps that the
// platform does not know. Does nothing when no server is named.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
