/*
 * Repeats a command through the inherited start while keeping the recorded name and argument, so
 * that the repetition does not replace them.
 */
#include "LYRLastCommandHeader.h"

#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRLastCommandHeader, LYRCommandHeader)

LYRCommand* LYRLastCommandHeader::StartCommand() {
  const LYRHandle<LYRLastCommandHeader> self(this);
  const LYRScopedValue<LYRString> argument(LastCommandArgument, LastCommandArgument), name(LastCommandName, LastCommandName);
  LYRCommand* command = LYRCommandHeader::StartCommand();
  StopCommand();
  return command;
}
