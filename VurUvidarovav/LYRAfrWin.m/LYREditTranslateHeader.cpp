/*
 * Keeps a selection command and a held flag for a header that starts unavailable, also when
 * copied. HoldCommand sets the flag, which makes QueryStopCommand leave the command running until
 * SetSelectCommand clears it.
 */
#include "LYREditTranslateHeader.h"

LYR_DEFINE_CLASS(LYREditTranslateHeader, LYRCommandHeader)
LYR_DEFINE_EVENT(LYREditTranslateHeader, HoldManipPanelEvent)
LYR_DEFINE_EVENT(LYREditTranslateHeader, SelectCommandChangedEvent)

LYREditTranslateHeader::LYREditTranslateHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                               void* argument, LYRFrmState state)
    : LYRCommandHeader(id, library, className, argument, state) {
  BecomeUnavailable();
}
LYREditTranslateHeader::LYREditTranslateHeader(const LYREditTranslateHeader& source) : LYRCommandHeader(source) {
  BecomeUnavailable();
}

void LYREditTranslateHeader::HoldCommand() {
  _held = true;
  Announce(HoldManipPanelEvent());
}

void LYREditTranslateHeader::SetSelectCommand(LYRCommand* commandOrNull) {
  _selectCommand = commandOrNull;
  _held = false;
  // Announced last, so subscribers find the new command and a cleared flag. Null clears both
  // silently.
  if (commandOrNull) Announce(SelectCommandChangedEvent());
}

void LYREditTranslateHeader::QueryStopCommand() {
  if (!_held) StopCommand();
}
