#pragma once

#include "LYROzoVozeAccess.h"

// Keeps the user's apps as they came from the platform, and by themselves those that it does not know: the page of the compass
// shows them beside its own. Does nothing when no server is named.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
