/*
 * Gathers command names, prints them on demand, and ends the process with code 21 if one was
 * reported as an error and both environment variables are set.
 */
#include "LYRAfrMissingUndoTitles.h"

#include <iostream>
#include <vector>

#include "LYREnvironment.h"
#include "LYRProcess.h"

namespace {
auto& commands = *new std::vector<LYRString>;
bool failed = false;
}  // namespace

void LYRAfrAddTraceForMissingCmdUndoTitle(LYRString command, unsigned char isError) {
  commands.push_back(command);
  // Once set it stays set: a later call with isError 0 does not clear it.
  failed |= isError != 0;
}

void LYRAfrAssertAndDumpMissingCmdUndoTitles() {
  for (const LYRString& command : commands) std::cout << command.CastToCharPtr() << "\n";
  if (!failed || !LYRGetEnv("KMR_PWV_UUID") || !LYRGetEnv("ASSERT_MISSING_CMD_LYRNLS_UNDOTITLE")) return;
  std::cout
      << "Error PWV exit with code 21: Missing undo title for state command, correct the errors above to make this PWVs OK.\n";
  LYRExit(21);
}
