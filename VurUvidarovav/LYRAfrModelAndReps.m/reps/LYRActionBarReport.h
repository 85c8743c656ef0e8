#pragma once

class LYRCmdAccess;

// Print for developers what the action bar cannot show, and who brought it. The environment variable "AfrNoActionBarTrace"
// silences them.
void LYRReportMisplacedStarter(const LYRCmdAccess& starter);  // it stands directly in a section
void LYRReportSeparator(const LYRCmdAccess& separator);
