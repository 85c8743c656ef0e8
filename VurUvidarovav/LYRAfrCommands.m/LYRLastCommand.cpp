/*
 * Starts the last command again, unless its header is missing, unavailable or already active.
 */
#include "LYRLastCommand.h"

#include "LYRCommandHeader.h"

LYR_DEFINE_CLASS(LYRLastCommand, LYRCommand)
LYR_CREATOR(LYRLastCommand)

LYRLastCommand::LYRLastCommand() : LYRCommand(nullptr, "LastCommand") {
  RequestDelayedDestruction();
  const LYRHandle<LYRCommandHeader> header(LYRCommandHeader::GetHeaderFromList(LYRCommandHeader::LastCommandName, 1));
  if (!header || !header->IsAvailable() || header->GetCmdState() == LYRCommandHeader::CmdState::Active) return;
  // The header gets the last argument for this start only; its own is put back afterwards.
  const LYRString own = header->GetArgument();
  header->SetArgument(LYRCommandHeader::LastCommandArgument);
  header->StartCommand();
  header->SetArgument(own);
}
