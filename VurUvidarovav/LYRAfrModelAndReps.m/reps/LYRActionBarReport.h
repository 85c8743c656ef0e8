#pragma once

class LYRCmdAccess;

// Each function tells developers, on standard output, that the action bar cannot show an entry, and who brought the entry. The
// environment variable "AfrNoActionBarTrace" silences both.
void LYRReportMisplacedStarter(const LYRCmdAccess& starter);  // it stands directly in a section
void LYRReportSeparator(const LYRCmdAccess& separator);
