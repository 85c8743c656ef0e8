/*
 * Starts the selection command from several kinds of headers, and links it to the traps. Both box
 * headers get the command from StartSelectOf, keep it in _select and follow its events in
 * SelectCB, which sets their own availability. LYRSelectBoxHeader also runs at most one trap
 * command next to the selection: StartTrap and StopTrap keep _trap and _trapItem in step, and
 * TrapEndedCB goes back to the first item when a trap ends by itself. A trap needs a running
 * selection, so an item chosen too early waits in _pendingItem until the selection becomes active.
 */
#include "LYRSelectionHeaders.h"

#include "LYRAfrAccessFactory.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCmdContainerRep.h"
#include "LYRCmdStarter.h"
#include "LYRDialog.h"
#include "LYRFrmEditor.h"
#include "LYRTrapSelectionHeaders.h"

LYR_DEFINE_CLASS(LYRSelectArrowHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRSelectBoxHeader2, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRSelectBoxHeader, LYRRadioHeader)

bool LYRShowsIconBox(LYRCommandHeader* headerOrNull) {
  return LYRSysDynamicCast<LYRSelectBoxHeader2>(headerOrNull) || LYRSysDynamicCast<LYRRadioHeader>(headerOrNull);
}

// Each editor has a header "Select" in its own table.
static LYRCommand* StartSelectOf(LYRFrmEditor* editor) {
  if (editor == LYRFrmEditor::GetCurrentEditor()) return LYRCommandHeader::StartCommand("Select");
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromNoCurrentList("Select", editor, 1);
  return header ? header->StartCommand() : nullptr;
}

LYRCommand* LYRSelectArrowHeader::ExecuteCommand() {
  if (!GetEditor() || GetEditor() == LYRFrmEditor::GetCurrentEditor()) {
    _recordAsLastCommand = 0;  // "repeat" goes on with the command before the selection
    return LYRCommandHeader::ExecuteCommand();
  }
  LYRCommand* command = nullptr;
  // The editor is not the current one here, so the start goes through the interface, which takes
  // the editor as a parameter.
  if (const LYRICmdSelect_var select = this) {
    select->Start(GetEditor(), 0);
    select->GetCommand(command);
    // The reference that came with GetCommand is given back, so the caller gets a pointer that it
    // does not own.
    if (command) command->Release();
  }
  return command;
}

// The selection command starts again by itself. A user who presses its button while it runs wants to click objects, which some
// trap modes prevent.
void LYRSelectArrowHeader::StopCommandImpl() {
  if (auto* traps = LYRTrapSelectionManagerHeader::Get()) traps->LetClicksSelect();
  LYRCommandHeader::StopCommandImpl();
}

// Icon box

LYRCommand* LYRSelectBoxHeader2::StartCommand() {
  // Keeps the header alive until the end of the method, even if the start leads to its release.
  const LYRHandle<LYRSelectBoxHeader2> self(this);
  // Must come before the new callback is added: if "Select" answers the same command again, each
  // event would otherwise arrive twice.
  RemoveSubscriberCallbacks(this, _select.Get());
  LYRCommand* command = StartSelectOf(GetEditor());
  _select = command;
  AddCallback(this, command, nullptr, &LYRSelectBoxHeader2::SelectCB);
  return command;
}

void LYRSelectBoxHeader2::SelectCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  if (event == LYRCommand::Activate() || event == LYRCommand::Cancel()) BecomeAvailable();
  if (event == LYRCommand::Desactivate()) BecomeUnavailable();
}

LYRCmdRep* LYRSelectBoxHeader2::CreateToolbarRep(LYRCmdStarter*, LYRDialog* parent) {
  constexpr struct {
    const char *name, *headerId;
  } kButtons[] = {
      {"Select", "Select"},
      {"TrapSelectionOnGeometry", "TrapSelectionOnGeometry"},
      {"TrapModeInside", "TrapSelectModeInside"},
      {"TrapModeInsideIntersecting", "TrapSelectModeInsideIntersecting"},
      {"TrapSelectModePolygon", "TrapSelectModePolygon"},
      {"TrapSelectModeFreeHand", "TrapSelectModeFreeHand"},
      {"TrapSelectModeOutside", "TrapSelectModeOutside"},
      {"TrapSelectModeOutsideIntersecting", "TrapSelectModeOutsideIntersecting"},
  };
  auto* box = new LYRCmdContainer("SelectIconBox", LYRCmdAccess::Default);
  box->SetTitle(GetTitle());
  for (const auto& [name, headerId] : kButtons) {
    if (!GetHeaderFromList(headerId, 0)) continue;  // an application may do without the trap modes
    auto* starter = new LYRCmdStarter(name, LYRCmdAccess::Default);
    starter->SetCommand(headerId);
    box->AddChild(starter);
  }
  // The box must outlive this method as long as its representation does, so the representation
  // becomes its owner. Without one, the box is released here.
  auto* rep = static_cast<LYRCmdContainerRep*>(box->CreateToolbarRep(parent));
  if (rep)
    rep->Own(box);
  else
    box->Release();
  return rep;
}

// Radio items

// The headers that the items start. The last one has no item: it is only made available and unavailable with the others.
static constexpr const char* kItems[] = {"Select",          "TrapSelect",        "TrapSelectIntersect", "TrapSelectPolygon",
                                         "TrapSelectLasso", "TrapSelectOutside", "TrapSelectNoInside",  "TrapSelectInsideDual"};
// Items count from 1, so item n starts kItems[n - 1]. Item 4, kPolygon, is therefore kItems[3],
// "TrapSelectPolygon".
static constexpr int kItemCount = 7, kPolygon = 4;

LYRSelectBoxHeader::LYRSelectBoxHeader(const LYRString& id) : LYRRadioHeader(id, kItemCount) {}

// Starts what the chosen item stands for. If item 3 is chosen while there is no selection command,
// 3 goes into _pendingItem and the selection starts. Its Activate event makes SelectCB show item 3
// and call this method again; now _select is set, and StartTrap(3) runs. An item outside 1 to 7
// starts nothing.
LYRCommand* LYRSelectBoxHeader::StartCommand() {
  const LYRHandle<LYRSelectBoxHeader> self(this);
  const int item = GetSelected();
  if (item < 1 || item > kItemCount) return nullptr;
  if (item == 1 || !_select) {
    _pendingItem = item;
    return StartSelection();
  }
  // Choosing the item of the running trap again switches that trap off and goes back to item 1.
  // This must be worked out before StopTrap, which clears _trap.
  const bool again = _trap && _trapItem == item;
  StopTrap();
  if (!again) return StartTrap(item);
  Show(1, LYRDlgCheckOn);
  return nullptr;
}

LYRCommand* LYRSelectBoxHeader::StartSelection() {
  RemoveSubscriberCallbacks(this, _select.Get());
  LYRCommand* command = StartSelectOf(GetEditor());
  _select = command;
  AddCallback(this, command, nullptr, &LYRSelectBoxHeader::SelectCB);
  SetState(LYRDlgCheckOn);
  return command;
}

LYRCommand* LYRSelectBoxHeader::StartTrap(int item) {
  LYRCommand* command = LYRCommandHeader::StartCommand(LYRString(kItems[item - 1]));
  if (!command) return nullptr;
  _trap = command;
  _trapItem = item;
  // Only the end of the trap matters here. StopTrap takes this callback away first, so TrapEndedCB
  // runs just for traps that end in another way.
  AddCallback(this, command, LYRCommand::Delete(), &LYRSelectBoxHeader::TrapEndedCB);
  SetState(LYRDlgCheckOn);
  return command;
}

void LYRSelectBoxHeader::StopTrap() {
  // _trap is weak and is cleared below, so this handle keeps the command alive until LogicalDeath
  // has been called.
  const LYRHandle<LYRCommand> trap = _trap.Get();
  if (!trap) return;
  // Otherwise the end of this trap would call TrapEndedCB, which shows item 1 although the next
  // trap may be about to start.
  RemoveSubscriberCallbacks(this, trap.Get());
  _trap = nullptr;
  LYRCommandHeader::StopCommand(LYRString(kItems[_trapItem - 1]));
  trap->LogicalDeath();  // now: it puts back settings that the next trap needs
}

void LYRSelectBoxHeader::Show(int item, int state) {
  SetSelect(item, 0);
  SetState(state);
}

void LYRSelectBoxHeader::SelectCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  const LYRHandle<LYRSelectBoxHeader> self(this);
  if (event == LYRCommand::Activate()) {
    BecomeAvailable();
    // Takes the waiting item and puts 1 back in one step, so a later Activate shows the selection
    // and does not start the same trap again.
    const int item = std::exchange(_pendingItem, 1);
    Show(item, LYRDlgCheckOn);
    if (item > 1) StartCommand();
  } else if (event == LYRCommand::Cancel()) {
    BecomeAvailable();
    Show(1, LYRDlgCheckOff);
    // _trapItem keeps its value after a trap has ended, but StopTrap does nothing when _trap is
    // null.
    if (_trapItem == kPolygon) StopTrap();  // it waits for the next corner; the other traps end with the mouse button
  } else if (event == LYRCommand::Desactivate()) {
    BecomeUnavailable();
  }
}

void LYRSelectBoxHeader::TrapEndedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  _trap = nullptr;
  Show(1, LYRDlgCheckOn);
}

// Item 1 is sensitive in every case, and so is an item whose header is not found. Only a header
// that exists and is unavailable makes its item insensitive.
unsigned long LYRSelectBoxHeader::GetInitialSensitivity(int item) {
  LYRCommandHeader* header = item > 1 && item <= kItemCount ? GetHeaderFromList(kItems[item - 1], 0) : nullptr;
  return header && !header->IsAvailable() ? LYRDlgInsensitive : LYRDlgSensitive;
}

template <class F>
static void ForEachTrap(F change) {
  // Begins behind "Select", which stays available, and goes to the end of kItems. So it also
  // reaches "TrapSelectInsideDual", which the loops over items 2 to 7 leave out.
  for (int i = 1; i < int(std::size(kItems)); ++i) {
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(kItems[i], 1)) change(*header);
  }
}

void LYRSelectBoxHeader::EnableTrapModes() {
  ForEachTrap([](LYRCommandHeader& header) { header.BecomeAvailable(); });
  for (int item = 2; item <= kItemCount; ++item) SetSensitivity(item, LYRDlgSensitive);
}

void LYRSelectBoxHeader::DisableTrapModes() {
  // The running trap is ended before its header becomes unavailable, and the box shows the
  // selection again.
  if (_trap) {
    StopTrap();
    Show(1, LYRDlgCheckOn);
  }
  ForEachTrap([](LYRCommandHeader& header) { header.BecomeUnavailable(); });
  for (int item = 2; item <= kItemCount; ++item) SetSensitivity(item, LYRDlgInsensitive);
}
