#pragma once

#include "LYROzoVozeAccess.h"

// Writes two files. One holds all `documents`. The other one is for the page of the compass, and holds only the apps that the
// platform does not know. Does nothing if GetPlatformServiceUrl finds no server.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
