// Starting, repeating and stopping the command of a header, and following its life.
#include <algorithm>

#include "l_LYRCmdHeader.h"
#include "l_LYRCommandHeader.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFunctionUse.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRadioGroup.h"
#include "LYRApplicationFrame.h"
#include "LYRBoxedValue.h"
#include "LYRCatalogs.h"
#include "LYRCheckHeader.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRCommandStandardMsg.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRHelpIdToURL.h"
#include "LYRMessages.h"
#include "LYRNotifier.h"
#include "LYRRecord.h"
#include "LYRRedoOrRepeatHeader.h"
#include "LYRScopedValue.h"
#include "LYRStarterCommand.h"
#include "LYRStatistics.h"
#include "LYRSYP.h"
#include "LYRTextArgument.h"

LYRString LYRCommandHeader::LastCommandName;
LYRString LYRCommandHeader::LastCommandArgument;

namespace {
LYRString& CurrentArgument() {
  // Allocated on first use and never deleted, so it can still be used while other static objects
  // are destroyed at program end.
  static LYRString* const argument = new LYRString;
  return *argument;
}

// The named arguments that a command finds while it is constructed.
struct ArgumentsForCommand {
  // Null leaves the shared arguments as they are. The destructor empties them in either case, also
  // when the construction of the command throws, so the next command does not inherit them.
  explicit ArgumentsForCommand(const LYRAfrCommandHeaderArgs* arguments) {
    if (arguments) LYRAfrGetArguments() = *arguments;
  }
  ~ArgumentsForCommand() { LYRAfrGetArguments().RemoveAll(); }
};

// Can be null, so callers test it before each use.
LYRStatisticsCategory* Statistics() { return LYRStatisticsCategory::Get("COMMAND"); }

void NoteState(LYRCommand* command, const char* state) { LYRFrmAbendInfo::Get()->UpdateCommandState(command, state); }

// The entry "StartCommand" shows which command runs.
void ShowInStartEntry(const LYRUnicodeString& title) {
  if (LYRFrmCustomizeMode) return;
  if (LYRCommandHeader* entry = LYRCommandHeader::GetHeaderFromList("StartCommand", 0)) entry->SetTitle(title);
}

// Tells the author, on stderr, why his command does not start. A command that nobody has declared was typed by the user, who gets
// a message in the window.
void ReportNoCommand(const char* id, const LYRString& className, bool isDeclared) {
  // A class that exists but starts nothing is reported differently from one that is missing. With
  // ID and class both "Foo", no such class and no declaration, nothing is printed.
  const bool isKnown = fct_FindMetaObject(className.CastToCharPtr());
  if (isKnown)
    std::fprintf(stderr, "%s starts nothing. Is its class an LYRCommand with a line LYR_CREATOR(%s)?\n", id,
                 className.CastToCharPtr());
  else if (isDeclared || className != id)
    std::fprintf(stderr, "%s starts nothing: no add-on has the class %s\n", id, className.CastToCharPtr());
}
}  // namespace

// Takes away the message of the command before. A command that says nothing itself would leave it standing.
static void EndFormerAnswer() {
  const LYRMessages* messages = LYRMessages::GetMessages();
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (editor && messages && messages->ShowsInformation()) editor->DisplayPrompt();
}

const LYRString& LYRCommandHeader::GetCurrentArgument() { return CurrentArgument(); }
// Publishes this header's argument for the command about to start. RecordAsLastCommand reads the
// same shared string afterwards.
void LYRCommandHeader::SetCurrentArgument() { CurrentArgument() = _stringArgument; }

// Does nothing here. BeginStart calls it on the header named by the radio group and passes the
// member that starts.
void LYRCommandHeader::CheckedRHCB(LYRCommandHeader*) {}

bool LYRCommandHeader::BeginStart() {
  // A refusal here is silent: StartCommand returns null without announcing a failure, and the
  // group is not told.
  if (LYRAfrStaysOn(*this)) return false;
  LYRCommandHeader* group = _radioGroup.IsEmpty() ? nullptr : GetHeaderFromList(_radioGroup, 0);
  if (group) group->CheckedRHCB(this);
  return true;
}

LYRCommand* LYRCommandHeader::StartCommand(const LYRString& id) {
  LYRCommandHeader* header = GetHeaderFromList(id, 1);
  // An unknown ID still gets a header, so that a command nobody has declared can be tried. It
  // enters the current table when it is made.
  if (!header) header = new LYRCommandHeader(id, 1);
  return header->StartCommand();
}

LYRCommand* LYRCommandHeader::StartWith(void* object) {
  // Declared before `lent`, so it is released after it: the header must still exist when its
  // member _lent is restored.
  const LYRHandle<LYRCommandHeader> self(this);
  const LYRScopedValue<std::optional<void*>> lent(_lent, object);
  return StartCommand();
}

LYRCommand* LYRCommandHeader::StartCommand() {
  const LYRHandle<LYRCommandHeader> self(this);  // the command may leave the workbench, or close the document, of this header
  // Only a header with a catalog is refused here. One whose command is suspended cannot start a
  // second one until that command is active again or has ended.
  if (HasCatalog() && (!IsAvailable() || _commandState == CmdState::Suspended)) {
    Announce(GetSharedCommandFailedEvt());
    return nullptr;
  }
  if (!BeginStart()) return nullptr;
  NoteStart();
  EndFormerAnswer();
  LYRApplicationFrame::SetBusyCursor();
  // Must precede ExecuteCommand, so that the command finds this header's argument while it is
  // constructed.
  SetCurrentArgument();

  const LYRNotifierTransaction transaction;  // the command is activated when its followers have subscribed
  const LYRIAfrCommandHeaderArgument_var arguments = this;
  // A header that implements the argument interface lends itself. Otherwise the object from
  // StartWith, if there is one, stays in place.
  const LYRScopedValue<std::optional<void*>> lent(_lent, arguments ? arguments.Get() : _lent);
  // The command is told the state that the header will have after this start, since the toggle
  // comes later. A header that is Idle passes 1 and then becomes On; one that is On passes 0.
  if (_behavior == LYRAfrHeaderCheck) GetArgs()->Set("LYRAfrCheckState", LYRBox(int(_commandState != CmdState::On)));
  LYRCommand* command = nullptr;
  try {
    command = ExecuteCommand();
  } catch (...) {
    std::fprintf(stderr, "The command %s failed:\n", GetID());  // the error itself follows
    Announce(GetSharedCommandFailedEvt());
    // The error goes on to the caller. The check state has not been toggled and the last command
    // stays the former one.
    throw;
  }
  if (command) {
    Follow(command);
  } else if (_behavior == LYRAfrHeaderCheck) {
    // A check header changes its state even when no command results; with a command, Follow does
    // it.
    ToggleCheckState();
  }
  // Also reached when no command was made, but not after an exception.
  RecordAsLastCommand();
  if (command) NoteMode(command);
  return command;
}

// Runs before the command is constructed, so that its identity is already noted if the
// construction fails. The statistics event opened here stays open until CloseStatistics, usually
// called when the command ends.
void LYRCommandHeader::NoteStart() {
  const LYRUnicodeString title = GetTitleOrID();
  LYRFrmAbendInfo::Get()->SetCommand(title, GetID(), GetClass(), GetName());

  if (LYRAfrLogsFunctionUse()) {
    const char* framework = GetFW();
    LYRAfrFunctionUse("Afr", LYRUnicodeString("Starting command header ") + GetID() + " (" + title + ") defined in " + _origin +
                                 ", framework " + (framework && *framework ? framework : "Unknown") + ", Cmd class " +
                                 GetClass() + ", Cmd lib " + GetName());
  }

  LYRStatisticsCategory* statistics = Statistics();
  if (!statistics) return;
  if (_statistics >= 0) return CloseStatistics();
  _statistics = statistics->StartEvent("Command", GetID());
  statistics->AddAttribute(_statistics, "NLS", title);
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (LYRCmdWorkshop* workshop = context ? context->GetWorkshop() : nullptr) {
    LYRCmdWorkbench* workbench = context->GetWorkbench();
    // The workbench is preferred and the workshop serves when there is none; the attribute names
    // follow the same choice. Without a workshop neither attribute is written.
    LYRCmdWorkbench* place = workbench ? workbench : workshop;
    statistics->AddAttribute(_statistics, workbench ? "CurrentWorkbench" : "CurrentWorkshop", place->GetAliasName());
    statistics->AddAttribute(_statistics, workbench ? "NLS_CurrentWorkbench" : "NLS_CurrentWorkshop", place->GetTitle());
  }
  statistics->AddAttribute(_statistics, "Origin_Header", _origin);
}

void LYRCommandHeader::CloseStatistics() {
  if (_statistics >= 0 && Statistics()) Statistics()->EndEvent(_statistics);
  // -1 stands for no open event, so a second call does nothing.
  _statistics = -1;
}

LYRCommand* LYRCommandHeader::ExecuteCommand() {
  if (GetClass() == "LYRAfrAcceleratorImplCmd") _argument = const_cast<LYRString*>(&Letter().GetID());
  const LYRString* own = GetTextForCommand();
  const LYRTextArgument text(GetClass(), GetName(), own ? *own : LYRString());
  // A text of the header goes through LYRTextArgument, which may refuse it; then no command is
  // created. Without a text the pointer argument is passed on. `text` is declared outside the
  // branch because the command receives a pointer obtained from it.
  void* argument = own ? text.Get() : GetPtrArgument();
  const bool silent = LYRStarterCommand::GetAutomationMode();
  if (_commandKind != 2 && !text.IsRefused()) {
    // Lives only in this block, so the named arguments are gone again before a failure is
    // reported.
    const ArgumentsForCommand arguments(_args.Get());
    LYRCommand* command = nullptr;
    if (silent) {
      auto* starter = new LYRStarterCommand;
      // Requested before the start, so the starter is disposed of whatever the start returns or
      // throws.
      starter->RequestDelayedDestruction();
      command = starter->StartCommand(GetClass(), GetName(), argument);
    } else {
      command = LYRStarterCommand::Create(GetClass(), GetName(), argument);
    }
    if (command) return command;
  }
  // In automation mode a failure shows only as the null result: no event, no message, nothing on
  // stderr.
  if (silent) return nullptr;
  ReportNoCommand(GetID(), GetStarted(), HasCatalog());
  Announce(GetSharedCommandFailedEvt());
  ShowMessage(LYRApplicationFrame::Information, "unaccessible", " is an unaccessible command");
  return nullptr;
}

// A header without a class counts as brought, since there is nothing to look for.
bool LYRCommandHeader::IsBrought() { return GetClass().IsEmpty() || LYRCanCreateExternalObject(GetClass(), GetName()); }

void LYRCommandHeader::ShowMessage(int type, const char* key, const char* otherwise) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  if (!frame) return;
  const LYRUnicodeString text = LYRMsgCatalog::BuildMessage("LYRCommandHeader", key, nullptr, 0, otherwise);
  // The texts begin with a space because they are appended to the title: with the title "Pad" and
  // the text " started" the window shows "Pad started".
  frame->SetMessage(LYRApplicationFrame::MessageType(type), GetTitleOrID() + text);
}

LYRUnicodeString LYRCommandHeader::GetTitleOrID() { return GetTitle().IsEmpty() ? LYRUnicodeString(GetID()) : GetTitle(); }

void LYRCommandHeader::ToggleCheckState() {
  // Any state other than On becomes On, so Active and Suspended count as not checked.
  _commandState = _commandState == CmdState::On ? CmdState::Idle : CmdState::On;
  Announce(GetSharedCheckedEvtEvt());
}

void LYRCommandHeader::Follow(LYRCommand* command) {
  // Ties this header to the new command. From here on the callbacks keep the state, and both
  // Delete and Cancel lead to Ended, which undoes what is set up here.
  LYRMakeStartPoint(command, GetClass().CastToCharPtr(), 1);
  Announce(GetSharedCommandStartedEvt());
  AddCallback(this, command, LYRCommand::Delete(), &LYRCommandHeader::DeleteCB);
  AddCallback(this, command, LYRCommand::Cancel(), &LYRCommandHeader::CancelCB);
  // A check header does not listen to activation, so these callbacks never replace its On or Idle
  // by Active or Suspended.
  if (_behavior == LYRAfrHeaderCheck) {
    ToggleCheckState();
  } else {
    AddCallback(this, command, LYRCommand::Activate(), &LYRCommandHeader::ActivateCB);
    AddCallback(this, command, LYRCommand::Desactivate(), &LYRCommandHeader::DeactivateCB);
  }
  // Kept in the header because ActivateCB, Ended, Repeat and StopCommandImpl decide by it later.
  // It describes the command started last.
  _startMode = command->GetStartMode();
  if (_startMode == LYRCommandExclusive) LYRFrmLayout::AnnounceOnLayout(LYRFrmEditor::LYRFRM_CURRENT_COMMAND_END());
  // The newest command is at the back, which is the one that Repeat and StopCommandImpl take.
  _running.push_back(command);
  LYRFrmAbendInfo::Get()->UpdateCurrentCommand(command);
  if (LYRIHelp_var help = command) {
    help->SetContextualHelp(GetContextualHelp().IsEmpty() ? LYRUnicodeString("%NONE%") : GetContextualHelp());
    help->SetContextualDocModule(GetContextualDocModule());
  }
}

// True: the command cannot be repeated as the last one. A key pressed once too often must not close the next document.
static bool EndsWork(const LYRString& headerId) {
  constexpr const char* kHeaders[] = {"FileClose", "FileClose1", "FileCloseNoSave", "FileExit"};
  return std::any_of(std::begin(kHeaders), std::end(kHeaders), [&](const char* id) { return headerId == id; });
}

void LYRCommandHeader::RecordAsLastCommand() {
  // When recording is declined, name and argument both keep their former values, so they still
  // belong together.
  if (!_recordAsLastCommand || EndsWork(GetID()) || LastCommandArgument == "#LYRAfrNoRepeat#") return;
  LastCommandArgument = CurrentArgument();
  LastCommandName = GetID();
  LYRRedoOrRepeatHeader::UpdateAvailability();
}

void LYRCommandHeader::NoteMode(LYRCommand* command) {
  const bool background = command->GetStartMode() == LYRCommandBackground;
  if (background) {
    if (!GetContextualHelp().IsEmpty()) LYRHelpIdToURL::RegisterHelpId(GetContextualHelp());
    // A background command makes a standard header look active from its start, provided that the
    // header is still available.
    if (_behavior == LYRAfrHeaderStandard && IsAvailable()) Announce(GetSharedActivateEvt());
  }
  if (LYRStatisticsCategory* statistics = _statistics >= 0 ? Statistics() : nullptr) {
    statistics->AddAttribute(_statistics, "mode", background ? "BackgroundCmd" : "ForegroundCmd");
    // The time of a background command is not counted from here on, until ActivateCB resumes the
    // event.
    if (background) statistics->Suspend(_statistics);
  }
}

// What happens to the started command

void LYRCommandHeader::ActivateCB(LYRCallbackEvent, void* command, LYRNotification*, void*, LYRCallback) {
  // Followers of the events below may release the header, so it is held until the callback
  // returns.
  const LYRHandle<LYRCommandHeader> self(this);
  NoteState(static_cast<LYRCommand*>(command), "ON");
  if (_startMode == LYRCommandExclusive) {
    // An exclusive command ends the repetition of another header, while a repetition of this one
    // goes on.
    UnsetRepeatedCommand(false);
    ShowInStartEntry(GetTitle());
  }
  _commandState = CmdState::Active;
  ShowMessage(LYRApplicationFrame::CommandState, "started", " started");
  Announce(GetSharedActivateEvt());
  if (_startMode < 2) LYRFrmLayout::AnnounceOnLayout(LYRFRM_COMMAND_ACTIVATED());
  if (_statistics >= 0 && Statistics()) Statistics()->Resume(_statistics);
}

void LYRCommandHeader::DeactivateCB(LYRCallbackEvent, void* command, LYRNotification*, void*, LYRCallback) {
  const LYRHandle<LYRCommandHeader> self(this);
  NoteState(static_cast<LYRCommand*>(command), "DEACTIVATED");
  // Set before the event, so that followers who ask for the state get the new one. StartCommand
  // refuses a header with a catalog while this state lasts.
  _commandState = CmdState::Suspended;
  ShowMessage(LYRApplicationFrame::CommandState, "suspended", " suspended");
  Announce(GetSharedDeactivateEvt());
  if (_statistics >= 0 && Statistics()) Statistics()->Suspend(_statistics);
}

void LYRCommandHeader::CancelCB(LYRCallbackEvent, void* command, LYRNotification*, void*, LYRCallback) {
  // Applies to check headers too: a canceled command unchecks its header, whereas DeleteCB leaves
  // the check as it is.
  _commandState = CmdState::Idle;
  ShowMessage(LYRApplicationFrame::CommandState, "canceled", " canceled");
  Ended(static_cast<LYRCommand*>(command), GetSharedCancelEvt());
}

void LYRCommandHeader::DeleteCB(LYRCallbackEvent, void* command, LYRNotification*, void*, LYRCallback) {
  LYRMakeStopPoint(static_cast<LYRCommand*>(command), GetClass().CastToCharPtr(), 1);
  // The check of a check header outlives its command; only another start, a cancel or SetCmdState
  // changes it.
  if (_behavior != LYRAfrHeaderCheck) _commandState = CmdState::Idle;
  Ended(static_cast<LYRCommand*>(command), GetSharedDeleteEvt());
}

void LYRCommandHeader::Ended(LYRCommand* command, LYRNotification* event) {
  const LYRHandle<LYRCommandHeader> self(this);
  // Done first, so that a command that is canceled and then deleted is not handled twice by this
  // header.
  RemoveSubscriberCallbacks(this, command);
  std::erase(_running, command);
  NoteState(command, "OFF");
  // The blanks replace the title that ActivateCB put into the entry.
  if (_startMode == LYRCommandExclusive) ShowInStartEntry("                    ");
  // The old mode is still needed for the test below, while the member falls back to background for
  // the next command.
  const int mode = std::exchange(_startMode, LYRCommandBackground);
  if (!GetContextualHelp().IsEmpty()) LYRHelpIdToURL::UnregisterHelpId(GetContextualHelp());
  // Background commands may overlap, and the header reports the end only with the last. With two
  // running, the first to end announces nothing and the second does. Any other mode announces each
  // end.
  if (mode != LYRCommandBackground || _running.empty()) Announce(event);
  CloseStatistics();
}

// Repeating and stopping

void LYRCommandHeader::Repeat() {
  if (!_definition) return;
  const LYRHandle<LYRCommandHeader> self(this);
  const bool runs = !_running.empty();
  const auto stop = [this] {
    // A header that has to stay on is not stopped by repeating it.
    if (!LYRAfrStaysOn(*this)) StopCommandImpl();
  };
  switch (_definition->repeatability) {
    case -1:
      // The newest command gets the first chance, if it can repeat itself. Otherwise a running
      // exclusive command is noted in the editor, a running one of another mode is stopped if the
      // level asks for it, and in the remaining cases a new start follows.
      if (LYRIRepeatableCommand_var command = runs ? _running.back() : nullptr) {
        command->Repeat();
        Announce(GetSharedActivateEvt());
      } else if (runs && _startMode == LYRCommandExclusive) {
        RecordAsRepeatedCommand();
      } else if (runs && GetAfrVersionningRecordLevel("AfrCmdHeaderRepeat")) {
        stop();
      } else {
        StartCommand();
      }
      break;
    case 0:
      // Here repeating works as a switch: what runs is stopped, and what does not run is started.
      if (runs) {
        stop();
      } else {
        StartCommand();
      }
      break;
    case 1:
      if (_commandKind) {
        RecordAsRepeatedCommand();
      } else if (_behavior == LYRAfrHeaderCheck) {
        // Raised only during this start, so that IsDoubleClicked answers 1 to a command that asks
        // while it is constructed.
        const LYRScopedValue<int> nesting(_definition->repeatNesting, _definition->repeatNesting + 1);
        // Flipped in advance because the start flips it again. A header that is On becomes Idle,
        // the command is told 1, and the header ends up On as before.
        _commandState = _commandState == CmdState::On ? CmdState::Idle : CmdState::On;
        StartCommand();
      } else {
        StartCommand();
      }
      break;
  }
}

int LYRCommandHeader::IsDoubleClicked() const {
  // -1 means that the question does not apply. For a check header the answer is 1 during a
  // repeated start and 0 otherwise.
  if (_behavior != LYRAfrHeaderCheck || !LYR_CHECK(_definition, "pLetter")) return -1;
  return _definition->repeatNesting != 0;
}

void LYRCommandHeader::RecordAsRepeatedCommand() {
  LYRFrmEditor* editor = _editor.Get();
  // Without an editor nothing can repeat the command, so no event is announced either.
  if (!editor) return;
  editor->SetRepeatedCommand(GetID());
  Announce(GetSharedActivateEvt());
}

// The editor repeats no command any more. ofThisHeader true: only if it repeats this one; false: only if it repeats another one.
void LYRCommandHeader::UnsetRepeatedCommand(bool ofThisHeader) {
  LYRFrmEditor* editor = _editor.Get();
  const LYRString* repeated = editor ? editor->GetRepeatedCommand() : nullptr;
  // If the editor repeats "A", the header "B" ends this with false but not with true; the header
  // "A" does the reverse.
  if (repeated && (*repeated == GetID()) == ofThisHeader) editor->UnsetRepeatedCommand();
}

void LYRCommandHeader::StopCommand(const LYRString& id) {
  LYRCommandHeader* header = GetHeaderFromList(id, 1);
  // Unlike StartCommand, no header is made for an unknown ID, since it could have nothing to stop.
  if (header) header->StopCommandImpl();
}

void LYRCommandHeader::StopCommandImpl() {
  if (_behavior == LYRAfrHeaderCheck) return;
  // Comes before the test for running commands, so a pending repetition ends even when nothing
  // runs at the moment.
  UnsetRepeatedCommand(true);
  if (_running.empty()) return;
  // Only the newest command is stopped; older ones in the background go on.
  LYRCommand* command = _running.back();
  if (_startMode == LYRCommandBackground) {
    command->RequestDelayedDestruction();
  } else {
    command->SendNotification(command, new LYRNotifyCancel);  // one that was not activated yet never will be
  }
}

// Check state

void LYRCommandHeader::SetBehavior(LYRAfrHeaderBehavior behavior) {
  const LYRHandle<LYRCommandHeader> self(this);
  // Setting the same behavior again neither marks the property as modified nor sends an event.
  if (std::exchange(_behavior, behavior) == behavior) return;
  LYRSYP::Modified(this, "Behavior");
  Announce(GetSharedBehaviorChangedEvt());
}

int LYRCommandHeader::GetCmdState() { return _commandState; }

void LYRCommandHeader::SetCmdState(int state) {
  // Callers may only check or uncheck. Active and Suspended follow from the running command and
  // are ignored here.
  if (state != CmdState::Idle && state != CmdState::On) return;
  if (_behavior != LYRAfrHeaderCheck && !LYRSysDynamicCast<LYRCheckHeader>(this)) return;
  // Followers hear only of a real change, so one that sets the state again in response does not
  // cause an endless exchange.
  if (std::exchange(_commandState, state) != state) Announce(GetSharedCheckedEvtEvt());
}

// Only the events are sent, so that followers show the header as started or ended; _commandState
// stays unchanged and no command is involved.
void LYRCommandHeader::ActivateRep() { Announce(GetSharedCommandStartedEvt()); }
void LYRCommandHeader::DeactivateRep() { Announce(GetSharedDeactivateEvt()); }
