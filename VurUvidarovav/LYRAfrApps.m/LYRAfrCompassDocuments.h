#pragma once

#include "LYROzoVozeAccess.h"

// Writes two files. One holds all `documents`. The other one is for the page of the compass, and holds only the apps that the
// platform does not know. Does nothing unless GetPlatformServiceUrl finds a server whose address has a port.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
