/*
 * Keeps one trap mode on, passes its styles to the viewer and runs the command for traps above
 * objects. The mode headers and the switch report to the manager of the current table when they
 * are checked or unchecked. The manager then switches the other modes off, or starts the default
 * one when none is left, and updates the background indicator. It also listens to the layout and
 * the workshop, so the trap stops before the active object changes and may start again afterwards.
 * Modes must be registered with AddTrapHeader, since the manager visits only those.
 */
#include "LYRTrapSelectionHeaders.h"

#include "LYRAfrAccessChangedNotification.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRApplication.h"
#include "LYRBoxedValue.h"
#include "LYRCmdWorkshop.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRScopedValue.h"
#include "LYRViewer.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRTrapSelectionHeader, LYRCheckHeader)
LYR_DEFINE_CLASS(LYRTrapSelectionCommandHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRTrapOnGeometryHeader, LYRCheckHeader)
LYR_DEFINE_CLASS(LYRTrapSelectionManagerHeader, LYRCommandHeader)

static constexpr char kCatalog[] = "LYRTrapSelectionHeader";
typedef LYRTrapSelectionManagerHeader Manager;

const LYRTrapMode* LYRTrapMode::Of(LYRCommandHeader* headerOrNull) {
  if (const auto* header = LYRSysDynamicCast<LYRTrapSelectionHeader>(headerOrNull)) return &header->GetMode();
  const auto* header = LYRSysDynamicCast<LYRTrapSelectionCommandHeader>(headerOrNull);
  return header ? &header->GetMode() : nullptr;
}

// Modes

LYRTrapSelectionHeader::LYRTrapSelectionHeader(const LYRString& id, const LYRString& trapCommand, int pickingStyle, int trapStyle,
                                               unsigned char onGeometry)
    : LYRCheckHeader(id), _mode{trapCommand, pickingStyle, trapStyle, onGeometry} {
  SetAvailability(LYRAfrAvailabilityMode::Offline, 1);
}
// A change by double click is not reported. The manager counts the reports, one up here and one
// down in SetUnChecked, so both methods must leave out the same cases, or the count would drift.
void LYRTrapSelectionHeader::SetChecked() {
  if (Manager* manager = IsModifiedWithDoubleClick() ? nullptr : Manager::Get()) manager->SetTrapChecked(GetID());
}
void LYRTrapSelectionHeader::SetUnChecked() {
  if (Manager* manager = IsModifiedWithDoubleClick() ? nullptr : Manager::Get()) manager->SetTrapUnchecked(GetID());
}

LYRTrapSelectionCommandHeader::LYRTrapSelectionCommandHeader(const LYRString& id, const LYRString& trapCommand, int pickingStyle,
                                                             int trapStyle, unsigned char onGeometry)
    : LYRCommandHeader(id, "LYRVurUvidarovav", "LYRTrapSelectionCmd", nullptr, 1),
      _mode{trapCommand, pickingStyle, trapStyle, onGeometry} {
  _recordAsLastCommand = 0;
  SetBehavior(LYRAfrHeaderCheck);
  SetAvailability(LYRAfrAvailabilityMode::Offline, 1);
  // Headers of different modes start the same command class, so the arguments name the header that
  // it works for.
  GetArgs()->Set("HeaderID", LYRBox(id));
}
LYRString LYRTrapSelectionCommandHeader::GetResourceFile(int level) {
  // Puts the shared catalog in front of those of the base class: level 0 is kCatalog, and level 1
  // is level 0 of the base class.
  return level <= 0 ? kCatalog : LYRCommandHeader::GetResourceFile(level - 1);
}

LYRTrapOnGeometryHeader::LYRTrapOnGeometryHeader(const LYRString& id) : LYRCheckHeader(id) {
  SetAvailability(LYRAfrAvailabilityMode::Offline, 1);
}
LYRString LYRTrapOnGeometryHeader::GetResourceFile(int level) {
  return level <= 0 ? kCatalog : LYRCheckHeader::GetResourceFile(level - 1);
}
void LYRTrapOnGeometryHeader::SetChecked() {
  Manager* manager = Manager::Get();
  if (!manager) return;
  if (IsModifiedWithDoubleClick()) manager->SetRepeatTrapOnGeometry(1);
  manager->StartTrapOnGeometry();
}
void LYRTrapOnGeometryHeader::SetUnChecked() {
  Manager* manager = Manager::Get();
  if (!manager) return;
  // Cleared before the trap stops, so a switch that was on for repeated traps does not come back.
  manager->SetRepeatTrapOnGeometry(0);
  manager->StopTrapOnGeometry();
}

// Manager

static bool IsOn(LYRCommandHeader* headerOrNull) { return headerOrNull && headerOrNull->IsSwitchedOn(); }
static void Switch(LYRCommandHeader* headerOrNull, bool on) {  // as the user does
  // Starting a header flips its state, so it is started only when the state differs from the
  // wanted one.
  if (headerOrNull && IsOn(headerOrNull) != on) headerOrNull->StartCommand();
}
static LYRCommandHeader* GetSwitch() { return LYRCommandHeader::GetHeaderFromList("TrapSelectionOnGeometry", 0); }

// Looks only at the current window. With an editor given, the answer is null unless that window
// belongs to it.
static LYRViewer* GetViewer(const LYRFrmEditor* ofEditorOrNull = nullptr) {
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  return window && (!ofEditorOrNull || window->GetEditor() == ofEditorOrNull) ? window->GetViewer() : nullptr;
}
static void ShowIn(LYRViewer* viewerOrNull, const LYRTrapMode& mode) {
  if (!viewerOrNull) return;
  LYRBackgroundIndicator* indicator = viewerOrNull->GetVizViewer()->GetBackgroundIndicator();
  indicator->SetMultiSelBehavior(mode.pickingStyle);
  indicator->SetTrapStyle(mode.trapStyle);
}

Manager::LYRTrapSelectionManagerHeader(const LYRString& id) : LYRCommandHeader(id, 1) { Subscribe(); }
// The copy takes over the modes and their count, but not the running trap, _repeat or a change in
// progress. It subscribes for itself, because callbacks are registered for one object.
Manager::LYRTrapSelectionManagerHeader(const Manager& source)
    : LYRCommandHeader(source),
      _modes(source._modes),
      _default(source._default),
      _trapHeader(source._trapHeader),
      _checkedCount(source._checkedCount) {
  Subscribe();
}

void Manager::Subscribe() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  AddCallback(this, layout, LYRFrmWindow::VIEWER_ACTIVATED(), &Manager::ContextCB);
  AddCallback(this, layout, LYRFrmEditor::UIACTIVEOBJECT_TOBECHANGED(), &Manager::ContextCB);
  AddCallback(this, layout, LYRFrmEditor::UIACTIVEOBJECT_CHANGED(), &Manager::ContextCB);
  // This event and UIACTIVEOBJECT_CHANGED take the same way through ContextCB, down to its end.
  AddCallback(this, LYRCmdWorkshop::GetGlobal(), LYRAfrAccessChangedNotification::ClassName(), &Manager::ContextCB);
}

Manager* Manager::Get() { return LYRSysDynamicCast<Manager>(GetHeaderFromList("TrapSelectionManager", 0)); }

long Manager::AddTrapHeader(const LYRString& id) {
  if (_modes.Locate(id)) return E_FAIL;
  _modes.Append(id);
  return S_OK;
}
long Manager::SetDefaultTrapHeader(const LYRString& id) {
  _default = id;
  return S_OK;
}

template <class F>
void Manager::ForEachMode(F visit) {
  // Goes through a copy of the list, so the loop stays valid if a visited header leads to a change
  // of _modes.
  for (const LYRString& id : LYRListValLYRString(_modes)) {
    if (LYRCommandHeader* header = GetHeaderFromList(id, 0)) visit(*header);
  }
}

// While two modes are on during a change, the one in _beingChecked wins. Otherwise it is the first
// in the order of _modes that is on.
LYRCommandHeader* Manager::GetModeThatIsOn() {
  LYRCommandHeader* found = GetHeaderFromList(_beingChecked, 0);
  ForEachMode([&](LYRCommandHeader& header) {
    if (!found && IsOn(&header)) found = &header;
  });
  return found;
}

void Manager::TrapSelectionBecomeAvailable() {
  ForEachMode([](LYRCommandHeader& header) { header.BecomeAvailable(); });
}
void Manager::TrapSelectionBecomeUnavailable() {
  ForEachMode([](LYRCommandHeader& header) { header.BecomeUnavailable(); });
}

void Manager::SetTrapChecked(const LYRString& id) {
  const LYRHandle<Manager> self(this);
  // Set before anything is switched, because the calls below can come back to GetModeThatIsOn and
  // must get the new mode there.
  const LYRScopedValue<LYRString> checking(_beingChecked, id);
  StopTrapOnGeometry();
  // Counted before the other modes are switched off. With mode A on, the count is 1; checking B
  // makes it 2, and switching A off brings it back to 1, so SetTrapUnchecked does not start the
  // default mode. Counting later would let it drop to 0 in between.
  ++_checkedCount;
  ForEachMode([&](LYRCommandHeader& other) {
    // The command that switches the former mode off has started the default one. Until it ends, the former mode counts as on.
    const bool isEnding = _restoringDefault && !other.IsAKindOf("LYRCheckHeader");
    if (id != other.GetID() && !isEnding) Switch(&other, false);
  });
  _restoringDefault = false;
  const LYRTrapMode* mode = LYRTrapMode::Of(GetHeaderFromList(id, 0));
  if (!mode) return;
  ShowIn(GetViewer(), *mode);

  LYRCommandHeader* onGeometry = GetSwitch();
  if (!onGeometry) return;
  // A mode with onGeometry 1 does not need the switch, which is made unavailable, and starts its
  // trap at once. Other modes give the switch back and start a trap only while it is on. With
  // _repeat set the switch is left on, so it still holds when such a mode follows.
  if (mode->onGeometry) {
    if (!_repeat) Switch(onGeometry, false);
    if (onGeometry->GetAvailability(1)) onGeometry->BecomeUnavailable();
  } else if (!onGeometry->GetAvailability(1)) {
    onGeometry->BecomeAvailable();
  }
  if (mode->onGeometry || IsOn(onGeometry)) StartTrapOnGeometry();
}

void Manager::SetTrapUnchecked(const LYRString&) {
  // While another mode is still counted, this is just the old mode giving way to the new one. At 0
  // no mode is left, and the default one is started; that also holds when the default itself was
  // switched off.
  if (--_checkedCount) return;
  _restoringDefault = true;
  if (LYRCommandHeader* header = GetHeaderFromList(_default, 0)) header->StartCommand();
}

void Manager::LetClicksSelect() {
  LYRCommandHeader* header = GetModeThatIsOn();
  const LYRTrapMode* mode = LYRTrapMode::Of(header);
  // Switching the mode off reports to SetTrapUnchecked, which can bring the default mode back.
  // Modes with onGeometry 0 stay on.
  if (mode && mode->onGeometry) Switch(header, false);
}

void Manager::StartTrapOnGeometry() {
  const LYRHandle<Manager> self(this);
  // The former trap must end first, because its end puts settings back and would undo those of the
  // new one.
  StopTrapOnGeometry();
  const LYRTrapMode* mode = LYRTrapMode::Of(GetModeThatIsOn());
  // The ID is kept for StopTrapOnGeometry, since another mode may be on by the time the trap is
  // stopped. Without a mode, "TrapSelect" is used.
  _trapHeader = mode ? mode->command : LYRString("TrapSelect");
  LYRCommandHeader* header = GetHeaderFromList(_trapHeader, 0);
  if (!header) return;
  // Both values are replaced just for the start, so a trap that the manager starts does not take
  // the place of the user's last command.
  const LYRScopedValue<LYRString> argument(LastCommandArgument, "#LYRAfrNoRepeat#"), name(LastCommandName, "");
  _trap = header->StartCommand();
  AddCallback(this, _trap.Get(), LYRCommand::Delete(), &Manager::TrapEndedCB);
}

void Manager::StopTrapOnGeometry() {
  const LYRHandle<LYRCommand> trap = _trap.Get();
  if (!trap) return;
  // Without this, TrapEndedCB would take the stop for a finished trap, and switch the switch off
  // or start the trap again.
  RemoveSubscriberCallbacks(this, trap.Get());
  _trap = nullptr;
  StopCommand(_trapHeader);
  trap->LogicalDeath();  // now: its end puts back how traps were drawn before, and the next mode has its own way
}

// Runs when a trap ends without StopTrapOnGeometry. A mode with onGeometry 1 gets its next trap
// through StartAgain. Otherwise the switch goes off, and comes back on only if it was set to
// repeat.
void Manager::TrapEndedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  _trap = nullptr;
  const LYRTrapMode* mode = LYRTrapMode::Of(GetModeThatIsOn());
  if (mode && mode->onGeometry) return StartAgain();
  // Switching off calls SetUnChecked, which clears _repeat. So the value is read before, and set
  // again before the switch goes back on.
  const bool again = _repeat;
  Switch(GetSwitch(), false);
  if (!again) return;
  _repeat = true;
  Switch(GetSwitch(), true);
}

// Starts the trap command a moment later: a trap command that is ending would still undo its settings, and another document may
// be about to become current.
void Manager::StartAgain() {
  LYRApplication* application = LYRApplication::MainApplication();
  if (!application) return;
  application->AddTimeOut(0, this, [](LYRBaseUnknown* object, void*) {
    auto* manager = static_cast<Manager*>(object);
    // Checked when the time-out fires, not when it was requested: by then a trap may be running
    // already, or the current table may hold another manager.
    if (manager->_trap || GetHeaderFromList(manager->GetID(), 0) != manager) return;
    const LYRTrapMode* mode = LYRTrapMode::Of(manager->GetModeThatIsOn());
    if ((mode && mode->onGeometry) || IsOn(GetSwitch())) manager->StartTrapOnGeometry();
  });
}

void Manager::ContextCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  // Comes before the test for the current table, as ShowInViewer does its own test: it acts only
  // if the current window belongs to the editor of this manager.
  if (event == LYRFrmWindow::VIEWER_ACTIVATED()) return ShowInViewer();
  // Each table can have its own manager, and all of them hear the layout. Only the one in the
  // current table may stop or start traps.
  if (GetHeaderFromList(GetID(), 0) != this) return;
  if (event == LYRFrmEditor::UIACTIVEOBJECT_TOBECHANGED()) return StopTrapOnGeometry();
  ShowInViewer();
  StartAgain();  // the trap was stopped when another object, or another document, became active
}

void Manager::ShowInViewer() {
  LYRViewer* viewer = GetEditor() ? GetViewer(GetEditor()) : nullptr;
  if (!viewer) return;
  // With no mode on, starting the default header is enough: its report to SetTrapChecked passes
  // the styles to the viewer.
  if (const LYRTrapMode* mode = LYRTrapMode::Of(GetModeThatIsOn()))
    ShowIn(viewer, *mode);
  else if (LYRCommandHeader* header = GetHeaderFromList(_default, 0))
    header->StartCommand();
}
