/*
 * Keeps the Undo and Redo entries of menus and toolbars in line with the undo history, and starts
 * the undo or redo when one is chosen. Follow subscribes a header to events of the history, and
 * each event leads to Update, which asks IsPossible and announces the new title. StartCommand runs
 * Execute at once and creates no command object. The derived headers supply the condition, the
 * title of the step and the action.
 */
#include "LYRUndoHeaders.h"

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRApplicationFrame.h"
#include "LYREnvironment.h"
#include "LYRFirstError.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmEditor.h"
#include "LYRMessages.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoRequest.h"

LYR_DEFINE_CLASS(LYRUndoHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRRedoHeader, LYRCommandHeader)

namespace {

const LYRUnicodeString kBlank = " ";

// Notes a start for the report of an abnormal end. That names commands by their address; here a number stands for it.
class NotedStart {
 public:
  // The number is raised before use, so the first identity is 1 and never null.
  NotedStart(const LYRUnicodeString& title, const LYRString& id) : _identity(reinterpret_cast<void*>(++count)) {
    LYRFrmAbendInfo::Get()->SetCommand(title, id, "", "");
    LYRFrmAbendInfo::Get()->UpdateCurrentCommand(_identity);
  }
  ~NotedStart() { LYRFrmAbendInfo::Get()->UpdateCommandState(_identity, "OFF"); }

 private:
  static inline uintptr_t count = 0;
  void* const _identity;
};

}  // namespace

// What the headers of Undo, Redo and RedoOrRepeat share

LYRString LYRStepHeader::GetResourceFile(int level) {
  // Level 0 is the catalog of this class. Higher levels belong to the base class and are shifted
  // by one: level 1 here is its level 0.
  return level <= 0 ? "LYRFrameHeader" : LYRCommandHeader::GetResourceFile(level - 1);
}

void LYRStepHeader::Follow(std::initializer_list<LYRCallbackEvent> events) {
  LYRCallbackManager* history = History::GetUIUndoRedoCallbackManager();
  if (!history) return;
  for (LYRCallbackEvent event : events) AddCallback(this, history, event, &LYRStepHeader::HistoryCB);
  Update();
}

void LYRStepHeader::HistoryCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Update(); }

void LYRStepHeader::Update() {
  if (IsPossible()) {
    BecomeAvailable();
  } else {
    BecomeUnavailable();
  }
  // The availability is set before this exit, so it is right even when no title is announced.
  if (!GetCallbackManager(false)) return;  // nothing shows it
  LYRFrameMessageNotification title(GetShownTitle());
  Announce(SetTitleEvent(), &title);
}

LYRUnicodeString LYRStepHeader::GetShownTitle() {
  LYRUnicodeString title = GetTitle();
  const LYRUnicodeString step = GetStepTitle();
  // "Undo" and the step "Pad" give "Undo Pad". Without a step no blank is left at the end.
  return step.IsEmpty() ? title : title += kBlank + step;
}

const LYRUnicodeString& LYRStepHeader::GetShortHelp() {
  const LYRUnicodeString step = GetStepTitle();
  // The text is built in a member because the function returns a reference. The next call
  // overwrites it.
  _shortHelp = LYRCommandHeader::GetShortHelp();
  return step.IsEmpty() ? _shortHelp : _shortHelp += kBlank + step;
}

LYRCommand* LYRStepHeader::StartCommand() {
  // Holds the header while Execute runs, since the callbacks it sets off may drop other references
  // to it.
  const LYRHandle<LYRCommandHeader> self(this);
  LYRFirstError error;
  if (IsAvailable()) {
    const NotedStart noted(GetShownTitle(), GetID());
    LYRApplicationFrame::SetBusyCursor();
    // An error is kept rather than passed on at once, so that both events below are announced.
    // Throw raises it at the end.
    error.Try([this] { Execute(); });
    Announce(GetSharedCommandStartedEvt());
  }
  Announce(GetSharedCommandFailedEvt());  // its button comes up again
  error.Throw();
  return nullptr;
}

void LYRStepHeader::EndRepetition() {
  LYRFrmEditor* editor = GetEditor();
  if (editor && editor->GetRepeatedCommand()) editor->UnsetRepeatedCommand();
}

// Undo

LYRUndoHeader::LYRUndoHeader(const LYRString& id) : LYRStepHeader(id) { FollowHistory(); }
// A copy has to subscribe for itself, because each callback is registered for one object.
LYRUndoHeader::LYRUndoHeader(const LYRUndoHeader& source) : LYRStepHeader(source) { FollowHistory(); }

void LYRUndoHeader::FollowHistory() {
  // The environment is read once, when the first Undo header is made. A later change has no
  // effect.
  static const bool showsStatus = LYRGetEnv("LYRUndoDynamicIcons");
  if (showsStatus) {
    AddCallback(this, History::GetUIUndoRedoCallbackManager(), LYRChangeStackStatusNotif::ClassName(), &LYRUndoHeader::StatusCB);
  }
  Follow({LYRStackUndoNotif::ClassName(), LYRUnstackUndoNotif::ClassName(), LYRDeleteAllUndoNotif::ClassName(),
          LYRChangeDoTitleNotif::ClassName(), LYRChangeDoAvailabilityNotif::ClassName()});
}

bool LYRUndoHeader::IsPossible() {
  const LYRUndoRequest* last = History::GetLastUndoRequest();
  // A hidden step on top of the stack ends what the user can undo, even though the stack is not
  // empty.
  return History::GetAvailability() && last && last != History::GetFirstHiddenUndo();
}

LYRUnicodeString LYRUndoHeader::GetStepTitle() { return History::GetUndoTitle(); }
void LYRUndoHeader::Execute() { History::ExecuteUndo(1, 1); }

// "Undoes the last step: Pad"
const LYRUnicodeString& LYRUndoHeader::GetShortHelp() {
  LYRStepHeader::GetShortHelp();
  // The index of the last character of the plain help. For "Undoes the last step." it is 20. With
  // " Pad" added the text is longer than 21, so the full stop at 20 becomes a colon. Without a
  // step the lengths are equal and the full stop stays.
  const int end = LYRCommandHeader::GetShortHelp().GetLengthInChar() - 1;
  if (_shortHelp.GetLengthInChar() > end + 1 && _shortHelp[end] == U'.') _shortHelp.Remove(end, 1).Insert(end, ":");
  return _shortHelp;
}

// "I_UndoBecomesFullTooLate": the limit is reached, and some steps are lost since the last save.
void LYRUndoHeader::StatusCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  const auto* change = LYRSysDynamicCast<LYRChangeStackStatusNotif>(n);
  if (!change) return;
  // Status 3 without lost steps gives "I_UndoFull", and status 1 gives "I_Undo". The same name
  // with another prefix serves the other two icons.
  const LYRString fill = change->status >= 3 ? "Full" : change->status == 2 ? "BecomesFull" : "";
  const LYRString name = "Undo" + fill + (change->stepRemoved || change->stackFlushedWithoutSave ? "TooLate" : "");
  SetIconName("I_" + name, 0);
  SetIconName("IF_" + name, 4);
  SetIconName("IP_" + name, 2);
}

// Redo

LYRRedoHeader::LYRRedoHeader(const LYRString& id) : LYRStepHeader(id) {
  SetOnlyOpensList();  // so that the button of a flyout goes on showing Undo
  FollowHistory();
}
LYRRedoHeader::LYRRedoHeader(const LYRRedoHeader& source) : LYRStepHeader(source) { FollowHistory(); }

void LYRRedoHeader::FollowHistory() {
  Follow({LYRStackRedoNotif::ClassName(), LYRUnstackRedoNotif::ClassName(), LYRDeleteAllRedoNotif::ClassName(),
          LYRChangeDoTitleNotif::ClassName(), LYRChangeDoAvailabilityNotif::ClassName()});
}

bool LYRRedoHeader::IsPossible() { return History::GetAvailability() && History::GetLastRedoRequest(); }
LYRUnicodeString LYRRedoHeader::GetStepTitle() { return History::GetRedoTitle(); }

void LYRRedoHeader::Execute() {
  // The step must be looked at before ExecuteRedo, which takes it off the redo stack.
  const LYRUndoRequest* step = History::GetLastRedoRequest();
  if (step && step->IsExclusive()) EndRepetition();
  History::ExecuteRedo();
}
