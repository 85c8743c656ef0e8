/*
 * Implements a command header whose argument is a text that it keeps itself: the mode, to which
 * the highlighted mode adds a position from the first start on. Starting announces the mode to the
 * editor, advances the position, wrapping at the end of the editor's HSO, and then lets the base
 * class start the command.
 */
#include "LYRCenterGraphHeader.h"

#include <algorithm>

#include "LYRFrmEditor.h"
#include "LYRSO.h"

LYR_DEFINE_CLASS(LYRCenterGraphHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCenterGraphNotification, LYRNotification)

static constexpr char kHighlighted[] = "OnHSO";

static LYRString ReadMode(const void* modeOrNull) {
  const LYRString mode = modeOrNull ? *static_cast<const LYRString*>(modeOrNull) : LYRString();
  return mode == "OnPSO" || mode == "OnCSO" ? mode : LYRString(kHighlighted);
}

LYRCenterGraphHeader::LYRCenterGraphHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                           void* modeOrNull)
    : LYRCommandHeader(id, library, className, modeOrNull, 1), _mode(ReadMode(modeOrNull)), _text(_mode) {
  Prepare();
}

LYRCenterGraphHeader::LYRCenterGraphHeader(const LYRCenterGraphHeader& source)
    : LYRCommandHeader(source), _mode(source._mode), _text(source._text), _position(source._position) {
  Prepare();
}

void LYRCenterGraphHeader::Prepare() {
  // The base class holds the caller's pointer or, in a clone, the address of the source's text,
  // which may not live as long as this header. A null argument stays null.
  if (GetPtrArgument()) SetArgument(static_cast<void*>(&_text));
  LYRFrmEditor* editor = GetEditor();
  if (editor && _mode == kHighlighted && editor->GetHSO()) {
    _highlighted = editor->GetHSO();
    AddCallback(this, _highlighted.Get(), _highlighted.Get()->GetConnexion(), &LYRCenterGraphHeader::HighlightChanged);
  }
  BecomeAvailable();
}

void LYRCenterGraphHeader::HighlightChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // With size 3, position 5 becomes 2 and the next start wraps to 0. An empty HSO gives -1, which
  // GoToNext raises to 0.
  _position = std::min(_position, _highlighted.Get()->GetSize() - 1);
}

void LYRCenterGraphHeader::GoToNext() {
  ++_position;
  if (_highlighted && _position >= _highlighted.Get()->GetSize()) _position = 0;
  _text = _mode + "," + LYRString::BuildFromNum(_position);
}

LYRCommand* LYRCenterGraphHeader::StartCommand() {
  if (LYRFrmEditor* editor = GetEditor()) editor->Announce(LYRNew<LYRCenterGraphNotification>(_mode).Get());
  if (_mode == kHighlighted) GoToNext();
  return LYRCommandHeader::StartCommand();
}
