#pragma once

#include "LYROzoVozeAccess.h"

// Writes two files. One holds all `documents`, which are lists of apps; the program itself does not read it. The other one, for
// the page of the compass, holds only apps that the platform does not know. Does nothing unless GetPlatformServiceUrl finds a
// server whose address has a port.
void KeepCompassDocuments(const LYROzoVozeInfos& documents);
