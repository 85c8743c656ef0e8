/*
 * Lets P3 commands run beside the ordinary commands of an editor, in a selector of their own below
 * the editor's. That selector turns notifications into events, and LYRP3Editor answers them: it
 * keeps the list of living commands, activates the oldest when one is needed, and swaps the
 * default command of the editor while P3 commands are disabled. When the list runs empty, it
 * announces DestroyP3Commands and tells the selector above that the work has ended.
 */
#include "LYRP3Editor.h"

#include <algorithm>

#include "LYRFrmEditor.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRCommandSelectorP3, LYRCommandSelector)
LYR_DEFINE_EVENT(LYRCommandSelectorP3, P3CommandActivated)
LYR_DEFINE_EVENT(LYRCommandSelectorP3, P3CommandCanceled)
LYR_DEFINE_EVENT(LYRCommandSelectorP3, P3CommandsEnabled)
LYR_DEFINE_EVENT(LYRCommandSelectorP3, P3CommandsDisabled)
LYR_DEFINE_CLASS(LYRCommandSelectorTOM, LYRCommandSelector)
LYR_DEFINE_CLASS(LYRP3Editor, LYREventSubscriber)
LYR_DEFINE_EVENT(LYRP3Editor, DestroyP3Commands)
LYR_DEFINE_EVENT(LYRP3Editor, DisableP3Commands)
LYR_DEFINE_EVENT(LYRP3Editor, EnableP3Commands)
LYR_DEFINE_EVENT(LYRP3Editor, P3BeginTransaction)
LYR_DEFINE_EVENT(LYRP3Editor, P3Commit)
LYR_DEFINE_EVENT(LYRP3Editor, P3DeclineTransaction)
LYR_DEFINE_EVENT(LYRP3Editor, P3DoTransaction)
LYR_DEFINE_EVENT(LYRP3Editor, P3EndTransaction)
LYR_DEFINE_EVENT(LYRP3Editor, P3Redo)
LYR_DEFINE_EVENT(LYRP3Editor, P3RequestTransaction)
LYR_DEFINE_EVENT(LYRP3Editor, P3Undo)
LYR_DEFINE_EVENT(LYRP3Editor, P3Update)
LYR_DEFINE_EVENT(LYRP3Editor, P3UpdateUI)

namespace {

constexpr char kDefaultCommand[] = "LYRP3DefaultCmd";
// In this mode the P3 selector neither reports to its father through TellFather nor passes on what
// another command has sent.
constexpr int kLeavesCommandAlone = 2;  // mode of a selector

// Gives -1 for a notification that is not a standard message, which then reaches the default
// branch of the switch.
int CodeOf(LYRNotification* n) {
  const auto* standard = LYRSysDynamicCast<LYRCommandStandardMsg>(n);
  return standard ? standard->GetCode() : -1;
}

}  // namespace

// The selectors

int LYRCommandSelectorP3::SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) {
  switch (const int code = CodeOf(n)) {
    case LYRCommandActivate:
    case LYRCommandTakeOver:
      RequestStatusChange(code);
      // Must come before the announcement, because ActivatedCB asks the selector for its current
      // command.
      _current = sender;
      Announce(P3CommandActivated());
      return 1;
    case LYRCommandEnded:
      // The ended command is made current so that CanceledCB can tell which one to take off its
      // list.
      _current = sender;
      Announce(P3CommandCanceled());
      return 1;
    case LYRCommandDeactivated:
      return 1;
    case LYRNotifyCancelCode:
      // The father is told first, so the default command is replaced by DisabledCB after that.
      TellFather(LYRCommandEnded);
      Announce(P3CommandsDisabled());
      return 1;
    case LYRNotifyActivateCode:
      // With no command to wake, the P3 commands are not announced as enabled.
      if (!GetCurrentCommand()) return 1;
      SendNotification(GetCurrentCommand(), new LYRNotifyActivate);
      Announce(P3CommandsEnabled());
      return 1;
    case LYRNotifyDesactivateCode:
      SendNotification(GetFather(), new LYRCommandStandardMsg(LYRCommandDeactivated));
      return 1;
    default:
      return ReceiveOther(sender, n);
  }
}

// Offers a notification to the current command, unless that has sent it. The answer -1 lets it go on to the father.
int LYRCommandSelectorP3::ReceiveOther(LYRCommand* senderOrNull, LYRNotification* n) {
  LYRCommand* const current = GetCurrentCommand();
  // _handsOn stops a notification that comes back here while the command is handling it; otherwise
  // the two could call each other without end.
  if (!current || current == senderOrNull || _handsOn) return -1;
  const LYRScopedValue<bool> once(_handsOn, true);
  if (!senderOrNull) {
    // Without a sender there is nobody to pass the original on, so the command gets a request to
    // analyse instead.
    SendNotification(current, new LYRNotifyAnalyse);
  } else if (GetSelectorMode() != kLeavesCommandAlone) {
    senderOrNull->SendNotification(current, n);
  }
  return -1;
}

void LYRCommandSelectorP3::TellFather(int message) {
  if (GetSelectorMode() != kLeavesCommandAlone) SendNotification(GetFather(), new LYRCommandStandardMsg(message));
}

// Keeps track of the current command and leaves the actual handling to the base class. An ended
// command is forgotten before the base class runs.
int LYRCommandSelectorTOM::SelectorReceiveNotification(LYRCommand* sender, LYRNotification* n) {
  if (CodeOf(n) == LYRCommandTakeOver) _current = sender;
  if (CodeOf(n) == LYRCommandEnded) _current = nullptr;
  return LYRCommandSelector::SelectorReceiveNotification(sender, n);
}

// The editor

LYRP3Editor::LYRP3Editor(LYRFrmEditor* editor) : _editor(editor) {
  LYRCommandSelector* above = editor ? editor->GetCommandSelector() : nullptr;
  // Without a selector above, both selectors stay null, which is why other methods test them.
  if (!above) return;
  _p3Selector = new LYRCommandSelectorP3(above, "CommandSelectorP3");
  // Placed below the P3 selector, so its father is the P3 selector and not that of the editor.
  _tomSelector = new LYRCommandSelectorTOM(_p3Selector.Get(), "CommandSelectorTOM");
  LYRCommandSelectorP3* selector = _p3Selector.Get();
  AddCallback(this, selector, LYRCommandSelector::NoMoreActivatedLYRCommand(), &LYRP3Editor::NoMoreCommandsCB);
  AddCallback(this, selector, LYRCommandSelectorP3::P3CommandsDisabled(), &LYRP3Editor::DisabledCB);
  AddCallback(this, selector, LYRCommandSelectorP3::P3CommandsEnabled(), &LYRP3Editor::EnabledCB);
  AddCallback(this, selector, LYRCommandSelectorP3::P3CommandActivated(), &LYRP3Editor::ActivatedCB);
  AddCallback(this, selector, LYRCommandSelectorP3::P3CommandCanceled(), &LYRP3Editor::CanceledCB);
}

LYRP3Editor::~LYRP3Editor() {
  // The lower selector is asked to go before its father.
  if (_tomSelector) _tomSelector.Get()->RequestDelayedDestruction();
  if (_p3Selector) _p3Selector.Get()->RequestDelayedDestruction();
}

void LYRP3Editor::GrabFocus() {
  if (_p3Selector) _p3Selector.Get()->RequestStatusChange(LYRCommandTakeOver);
}

// Tells subscribers to destroy their P3 commands, but unlike ActivateFirst sends nothing to the
// selector above.
void LYRP3Editor::Close() { GetCallbackManager()->DispatchCallbacks(DestroyP3Commands(), nullptr, nullptr); }

// Events of the selector

void LYRP3Editor::ActivatedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  LYRCommand* current = _p3Selector.Get()->GetCurrentCommand();
  const auto isCurrent = [current](const LYRWeak<LYRCommand>& other) { return other.Get() == current; };
  // A command can be activated repeatedly, yet it is listed once and keeps its place, so the front
  // stays the oldest.
  if (current && std::none_of(_commands.begin(), _commands.end(), isCurrent)) _commands.push_back(current);
}

void LYRP3Editor::CanceledCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRCommand* cancelled = _p3Selector.Get()->GetCurrentCommand();
  // Entries whose command has been destroyed go as well, since ActivateFirst uses the front
  // without a test.
  std::erase_if(_commands, [cancelled](const LYRWeak<LYRCommand>& other) { return !other || other.Get() == cancelled; });
  // With A and B listed and B active, the end of B activates A. If A ends instead, B simply goes
  // on.
  if (_commands.empty() || cancelled == _p3Selector.Get()->GetActivatedCommand()) ActivateFirst();
}

void LYRP3Editor::NoMoreCommandsCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  std::erase_if(_commands, [](const LYRWeak<LYRCommand>& other) { return !other; });
  ActivateFirst();
}

// Activates the oldest of the P3 commands. When none is left, the work with them is over.
void LYRP3Editor::ActivateFirst() {
  // Callers must have removed dead entries first. The command is asked to take over, which leads
  // back to ActivatedCB.
  if (!_commands.empty()) return _commands.front().Get()->RequestStatusChange(LYRCommandTakeOver);
  Announce(DestroyP3Commands());
  if (_p3Selector) _p3Selector.Get()->TellFather(LYRCommandEnded);
}

void LYRP3Editor::DisabledCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  ReplaceDefaultCommand();
  Announce(DisableP3Commands());
  // A subscription that still exists is kept, so repeated disabling does not add a second one.
  if (!_editor || _uiActiveChanged) return;
  _uiActiveChanged =
      AddCallback(this, _editor.Get(), LYRFrmEditor::UIACTIVEOBJECT_CHANGECOMPLETED(), &LYRP3Editor::UIActiveChangedCB);
}

void LYRP3Editor::EnabledCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRString saved = std::exchange(_defaultCommand, "");
  // The editor has its own default command back before subscribers hear that P3 commands are
  // enabled.
  if (_editor && !saved.IsEmpty()) _editor.Get()->SetDefaultCommand(saved);
  Announce(EnableP3Commands());
  // Resetting the number to 0 lets the next DisabledCB subscribe again.
  if (_editor) RemoveCallback(this, _editor.Get(), std::exchange(_uiActiveChanged, 0));
}

// The object that the user has entered brought a default command of its own.
void LYRP3Editor::UIActiveChangedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ReplaceDefaultCommand(); }

void LYRP3Editor::ReplaceDefaultCommand() {
  const LYRString* current = _editor ? _editor.Get()->GetDefaultCommand() : nullptr;
  // If the replacement is already in place, saving it would overwrite the name of the editor's own
  // command, and EnabledCB could not bring that back.
  if (!current || *current == kDefaultCommand) return;
  // Copied first, because SetDefaultCommand replaces the string that current may point to.
  _defaultCommand = *current;
  _editor.Get()->SetDefaultCommand(kDefaultCommand);
}
