/*
 * Lets one header redo the last undone step or, where there is none, repeat the last command. It
 * listens to the history, to the activation of editors and to the header of the last command.
 * Update first finds out which command would be repeated, then takes over the texts and icons of
 * "Redo" or "LastCommand", and leaves the rest to LYRStepHeader. IsPossible and GetShown both let
 * the redo stack decide first.
 */
#include "LYRRedoOrRepeatHeader.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRUndoNotifications.h"

LYR_DEFINE_CLASS(LYRRedoOrRepeatHeader, LYRCommandHeader)

namespace {

// True while a step leaves the redo stack. After the last one the header is unavailable, and does not at once offer to repeat:
// the user may click once too often.
bool redoEnds = false;

bool IsReplay() { return LYRRecord::GetMain()->IsReplay(); }

}  // namespace

LYRRedoOrRepeatHeader::LYRRedoOrRepeatHeader(const LYRString& id) : LYRStepHeader(id) { FollowHistory(); }
// Callbacks belong to one subscriber, so a clone has to subscribe for itself.
LYRRedoOrRepeatHeader::LYRRedoOrRepeatHeader(const LYRRedoOrRepeatHeader& source) : LYRStepHeader(source) { FollowHistory(); }

void LYRRedoOrRepeatHeader::UpdateAvailability() {
  if (auto* header = LYRSysDynamicCast<LYRRedoOrRepeatHeader>(GetHeaderFromList("RedoOrRepeat", 0))) header->Update();
}

void LYRRedoOrRepeatHeader::FollowHistory() {
  LYRCallbackManager* history = History::GetUIUndoRedoCallbackManager();
  AddCallback(this, history, LYRUnstackRedoNotif::ClassName(), &LYRRedoOrRepeatHeader::UnstackRedoCB);
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::EDITOR_ACTIVATED(), &LYRRedoOrRepeatHeader::HistoryCB);
  Follow({LYRStackRedoNotif::ClassName(), LYRDeleteAllRedoNotif::ClassName(), LYRChangeDoAvailabilityNotif::ClassName()});
}

void LYRRedoOrRepeatHeader::UnstackRedoCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // Holds only during this Update. If the last step has just left the stack, IsPossible gets past
  // its first test and answers false because of redoEnds; a later Update can offer the repetition.
  const LYRScopedValue ending(redoEnds, true);
  Update();
}

void LYRRedoOrRepeatHeader::FollowLastCommand() {
  LYRCommandHeader* last = LastCommandName.IsEmpty() ? nullptr : GetHeaderFromList(LastCommandName, 0);
  // The header must not follow itself, and a command that is followed already must not be
  // subscribed to twice.
  if (last == this || last == _followed.Get()) return;
  if (_followed) RemoveSubscriberCallbacks(this, _followed.Get());
  _followed = last;
  AddCallback(this, last, BecomeAvailableEvent(), &LYRRedoOrRepeatHeader::HistoryCB);
  AddCallback(this, last, BecomeUnavailableEvent(), &LYRRedoOrRepeatHeader::HistoryCB);
}

bool LYRRedoOrRepeatHeader::IsPossible() {
  if (History::GetLastRedoRequest()) return History::GetAvailability();
  if (!_followed || !_followed.Get()->IsAvailable()) return false;  // null: its document may be closed
  // In a replay the repetition depends neither on earlier steps nor on redoEnds.
  return IsReplay() || (History::HadSteps() && !redoEnds);
}

void LYRRedoOrRepeatHeader::Update() {
  // Comes first because IsPossible judges by _followed, which may still be the header of an
  // earlier command.
  FollowLastCommand();
  if (LYRCommandHeader* shown = GetShown()) TakeFace(shown);
  LYRStepHeader::Update();
}

// Texts and icons

LYRCommandHeader* LYRRedoOrRepeatHeader::GetShown() const {
  return GetHeaderFromList(History::GetLastRedoRequest() ? "Redo" : "LastCommand", 0);
}

LYRUnicodeString LYRRedoOrRepeatHeader::GetStepTitle() { return History::GetRedoTitle(); }

LYRUnicodeString LYRRedoOrRepeatHeader::GetShownTitle() {
  LYRCommandHeader* shown = GetShown();
  if (!shown) return LYRStepHeader::GetShownTitle();
  const LYRUnicodeString step = GetStepTitle();
  // With the title "Redo" and the step "Pad" this gives "Redo Pad"; without a step title no blank
  // is added.
  return step.IsEmpty() ? shown->GetTitle() : shown->GetTitle() + " " + step;
}

// SetShortHelp announces a change even when the text stays the same, so it is called only with a new text.
void LYRRedoOrRepeatHeader::TakeFace(LYRCommandHeader* from) {
  SetDialogLongHelp(from->GetDialogLongHelp());
  SetLongHelpIconName(from->GetLongHelpIconName());
  SetUserAlias(from->GetUserAlias());
  SetHelp(from->GetHelp());
  if (from->GetShortHelp() != GetShortHelp()) SetShortHelp(from->GetShortHelp());
  // A header without an icon of kind 0 leaves all the present icons in place.
  if (from->GetIconName(0).IsEmpty()) return;
  for (const int kind : {0, 4, 2}) SetIconName(from->GetIconName(kind), kind);
}

void LYRRedoOrRepeatHeader::Execute() {
  LYRCommandHeader* redo = GetHeaderFromList("Redo", 0);
  // Asks the header "Redo" itself, not the redo stack: if it is unavailable, the last command is
  // started instead.
  if (redo && redo->IsAvailable()) {
    redo->StartCommand();
    return;
  }
  EndRepetition();
  if (LYRCommandHeader* last = GetHeaderFromList("LastCommand", 0)) last->StartCommand();
}
