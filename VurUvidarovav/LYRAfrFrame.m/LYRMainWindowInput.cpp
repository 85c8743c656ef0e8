// What reaches the main window: keys, messages, the power input, and what the user and the system do to the window itself.
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrCoachMark.h"
#include "LYRAfrSwitches.h"
#include "LYRApplicationDocument.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRCommandStandardMsg.h"
#include "LYRDlgStatusBar.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmPowerInput.h"
#include "LYRFrmWindow.h"
#include "LYRInteractiveApplication.h"
#include "LYRMessages.h"
#include "LYRWorkbench.h"

// The window

void LYRApplicationDocument::ExitCB(LYRCommand*, LYRNotification*, void*) { LYRCommandHeader::StartCommand("FileExit"); }
void LYRApplicationDocument::LogoCB(LYRCommand*, LYRNotification*, void*) { LYRCommandHeader::StartCommand("WebBrowser"); }

void LYRApplicationDocument::MoveCB(LYRCommand*, LYRNotification*, void*) { Announce(DOCUMENT_WINDOW_MOVED()); }
void LYRApplicationDocument::SizeCB(LYRCommand*, LYRNotification*, void*) { Announce(DOCUMENT_WINDOW_RESIZED()); }

void LYRApplicationDocument::SessionCB(LYRCommand*, LYRNotification*, void*) {
  if (LYRCreateExternalObject("LYRFmuSessionManageCmd", "LYRFileMenu", nullptr)) return;  // asks about unsaved documents
  LYRDlgSession* session = _application->GetSession();
  if (session && session->GetCompletionStatus() == 2) session->Complete(1);
}

// Messages

static LYRUnicodeString TextOf(LYRNotification* notification) {
  const auto* message = LYRSysDynamicCast<LYRFrameMessageNotification>(notification);
  return message ? message->GetMessage() : LYRUnicodeString();
}

// Informations and prompts take each other's place.

void LYRApplicationDocument::LabelPromptCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  SetStatusBarText("");
  if (LYRDlgStatusBar* bar = GetStatusBar()) bar->SetStatusBarText(TextOf(notification));
}

void LYRApplicationDocument::PromptCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  SetStatusBarText(TextOf(notification));
  if (LYRDlgStatusBar* bar = GetStatusBar()) bar->SetStatusBarText("");
}

void LYRApplicationDocument::ShortPromptCB(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
  if (LYRDlgStatusBar* bar = GetStatusBar()) bar->SetShortHelp(TextOf(notification));
}

// Typed commands and keys

void LYRApplicationDocument::PowerInputCB(LYRCommand*, LYRNotification*, void*) {
  static LYRTrace trace("SEARCH");
  trace.PutLine(" LYRApplicationDocument::PowerInputCB");
  const LYRDlgStatusBar* bar = GetStatusBar();
  LYRFrmPowerInput* powerInput = LYRFrmPowerInput::GetFrmPowerInput();
  if (!bar || !powerInput) return;
  LYRUnicodeString labelAndText[] = {bar->GetPowerInputLabel().Strip(), bar->GetPowerInputText()};
  powerInput->DispatchCallbacks(LYRFrmPowerInput::PowerInputEvent(), nullptr, labelAndText);
}

// The keys that lead to all commands without a mouse: to the power input, and to the menu bar when that is hidden.
static bool OpenCommandsByKeys(LYRDlgStatusBar* barOrNull, const LYRUnicodeString& keys) {
  if (keys == "Ctrl+K") return barOrNull && barOrNull->EnterPowerInput();
  if (!(keys == "F10") || !LYRAfrIsMenuRemovalOn()) return false;  // where a menu bar shows, the key opens that
  LYRCommandHeader::StartCommand("LYRAfrMenuBarCmdHdr");
  return true;
}

static bool StartByKeys(LYRDlgStatusBar* barOrNull, const LYRUnicodeString& keys) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (keys.IsEmpty() || !context) return false;
  int position = 0;
  const LYRAfrAcceleratorManager* manager = LYRAfrAcceleratorManager::GetAcceleratorManager();
  const LYRString id = manager->GetHeaderFromAccelerator(context->GetWorkshopName(), keys, position);
  if (!id.IsEmpty()) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 1);
    if (!header || !header->IsAvailable() || !header->IsBrought()) return false;
    LYRCommandHeader::StartCommand(id);
    return true;
  }
  LYRList<LYRWorkbench*> workbenches(LYRWorkbench::GetFavWorkbenches(1));
  workbenches.Append(LYRWorkbench::GetWorkbenches());  // the menu Start shows their shortcuts, too
  for (LYRWorkbench* workbench : workbenches) {
    if (LYRAfrAcceleratorManager::CheckAccelCompatibility(workbench->GetAccelerator(), keys) != S_OK) continue;
    LYRWorkbench::DoTransition(LYRString(workbench->GetName()));  // a copy: the switch may end the descriptor
    return true;
  }
  return OpenCommandsByKeys(barOrNull, keys);  // last: the user may have given these keys to something else
}

void LYRApplicationDocument::AcceleratorCB(LYRCommand*, LYRNotification*, void*) {
  const LYRHandle<LYRApplicationDocument> alive(this);
  const bool started = StartByKeys(GetStatusBar(), LYRDlgDocumentProtected::GetCurrentKeyboardCombination(this));
  LYRDlgDocumentProtected::SetKeyboardEventConsumedStatus(this, started);
}

// Escape

// While a selection trap is on, Escape only switches it off.
static bool SwitchOffSelectionTrap() {
  for (const char* id : {"TrapSelectModePolygon", "TrapSelectionOnGeometry"}) {
    LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0);
    if (!header || !header->IsSwitchedOn()) continue;
    header->StartCommand();
    return true;
  }
  return false;
}

static LYRCommand* FindRunningCommand() {
  LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  LYRCommandSelector* selector = window ? LYRCommandSelector::GetCommandSelectorInstance(window) : nullptr;
  if (!selector) selector = LYRCommandSelector::GetCommandSelectorInstance();
  LYRCommand* command = nullptr;
  for (; selector; selector = LYRSysDynamicCast<LYRCommandSelector>(command)) command = selector->GetActivatedCommand();
  return command;
}

void LYRApplicationDocument::EscapeCB(LYRCommand*, LYRNotification* escape, void*) {
  if (SwitchOffSelectionTrap()) return;
  LYRAfrHideCoachMark();
  const LYRHandle<LYRCommand> command = FindRunningCommand();
  if (!command) return;
  SendNotification(command.Get(), escape);
  SendNotification(command.Get(), new LYRNotifyCancel);
  if (LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor()) editor->UnsetRepeatedCommand();
}
