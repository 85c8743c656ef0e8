#pragma once

class LYRCmdAccess;

// Tell developers on the standard output what the action bar cannot show, and who brought it: workbench, workshop or add-in. The
// variable "AfrNoActionBarTrace" silences them.
void LYRReportMisplacedStarter(const LYRCmdAccess& starter);
void LYRReportSeparator(const LYRCmdAccess& separator);
