// How a document editor ends: by Close, or by its last window.
#include <iostream>

#include "l_LYRApplicationFrame.h"
#include "LYRActiveObject.h"
#include "LYRAfrFlags.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrUILevelManager.h"
#include "LYRApplicationFrame.h"
#include "LYRCommandHeaderList.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDiaNoEngine.h"
#include "LYRDlgDecorator.h"
#include "LYRDocument.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmActivateCommand.h"
#include "LYRFrmCompassCommand.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmRollAvailability.h"
#include "LYRFrmWindow.h"
#include "LYRISO.h"
#include "LYROleDocument.h"
#include "LYRP3Editor.h"
#include "LYRRedoOrRepeatHeader.h"
#include "LYRScopedValue.h"
#include "LYRSDO.h"
#include "LYRStarterCommand.h"
#include "LYRUIActiveRegistry.h"
#include "VORNAAutomation.h"

namespace {

// The weak pointer is allocated once and not deleted, so it stays usable while static objects are
// destroyed at exit.
LYRWeak<LYRFrmEditor>& EditorThatLeaves() {
  static auto* const editor = new LYRWeak<LYRFrmEditor>;
  return *editor;
}

// Switches automation on for a scope. The end sets it to false whatever it was before, so scopes
// must not be nested.
class AutomationMode {
 public:
  AutomationMode() { LYRStarterCommand::SetAutomationMode(true); }
  ~AutomationMode() { LYRStarterCommand::SetAutomationMode(false); }
};

class LeavingWindow {  // views of add-ons ask the frame whether a whole window goes
 public:
  LeavingWindow() { Set(true); }
  ~LeavingWindow() { Set(false); }

 private:
  static void Set(bool on) {
    if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) frame->SetCurrentlyDeactivatingOrDeletingWindowFlag(on);
  }
};

}  // namespace

// The last window closes the document through a command of the file menu. This can ask the user, who may refuse, and closes the
// editor with its window. Without a document there is nothing to ask.
int LYRFrmEditor::RemoveWindow(LYRFrmWindow* window) {
  // The result 0 tells that no closing was begun here. With two windows the count drops from 2 to
  // 1 and nothing more happens; with one it drops to 0 and the closing begins.
  if (_windowCount == 0 || --_windowCount > 0) return 0;
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  // Close sets _closing while it deletes the windows, so a window that reports back from there
  // does not start a second closing.
  if (_closing || !layout) return 0;
  if (!GetDocument() && !GetContainer() && !_editedContents) {
    // CloseWindows returns at once when the count is 0, so the window that is about to go is
    // counted again.
    _windowCount = 1;
    Close();
    return 1;
  }
  if (layout->GetCurrentWindow() != window) layout->SetCurrentWindow(window);

  if (!LYRScriptUtilities::IsMacroPlayerOn() && !LYRFrmContext::GetAutomationStatus()) {
    if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FileClose1", 1)) {
      // The window stays until the command closes it, and the user may refuse, so the count taken
      // off above is put back.
      _windowCount = 1;
      if (header->StartCommand()) return 1;
      if (LYRCommandHeader* other = LYRCommandHeader::GetHeaderFromList("FileClose", 1)) other->StartCommand();
    }
    return 1;
  }
  // The status is cleared before the commands start, so it does not outlast this closing.
  LYRFrmContext::SetAutomationStatus(0);
  const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  // Without a frame, or with alerts switched off, FileCloseNoSave is tried first. FileClose is the
  // fallback when that yields no command.
  const bool mayAsk = LYR_CHECK(frame, "ExpressionCheck:ApFrame") && frame->GetDisplayAlertsMode();
  if (!CloseByHeader(mayAsk ? "FileClose" : "FileCloseNoSave")) CloseByHeader("FileClose");
  return 1;
}

// Starts a header on this editor in automation mode. Null means that the header is missing or gave
// no command; the count is restored only once a header is found.
LYRCommand* LYRFrmEditor::CloseByHeader(const LYRString& headerId) {
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(headerId, 1);
  if (!header) return nullptr;
  _windowCount = 1;
  const AutomationMode automation;
  return header->StartWith(this);
}

int LYRFrmEditor::Close() {
  if (_closed) return 1;
  // Set before anything else, so that a nested Close returns 1 at once and Release goes straight
  // to the base class.
  _closed = true;
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->RemoveEditor(this);
  LeaveActiveObject();
  {
    const LYRScopedValue<int> closing(_closing, 1);
    LeaveDocument();
    CloseWindows();
    if (this == GetCurrentEditor()) {
      // Cleared before the next editor is activated, so that its Activate finds no former editor
      // and does not deactivate this one.
      SetCurrentEditor(nullptr);
      const LYRFrmWindow* shown = LYRFrmLayout::FindCurrentWindow();  // another editor's, if this one had no window
      // The parent editor takes precedence over the editor of the shown window. With neither, no
      // editor is current.
      if (LYRFrmEditor* next = _parent ? _parent.Get() : shown ? shown->GetEditor() : nullptr) next->Activate();
    }
  }
  // Subscribers hear of the end when the windows are gone, but while the editor still exists.
  LYRFrmLayout::AnnounceOnLayout(EDITOR_CLOSE_ENDED(), this);
  EndSelector();
  if (LYRAfrUILevelManager::IsPhase2UILevelOn()) {
    if (LYRInit_var init = static_cast<LYRBaseUnknown*>(this)) init->Init(1);
  }
  // Callers such as RemoveWindow and Release are still running in this object, so it must not be
  // deleted here.
  RequestDelayedDestruction();
  return 0;
}

// While LeaveActiveObject runs, this gives the editor that is leaving, even if another one is
// current.
LYRFrmEditor* LYRFrmEditor::GetEditorAtWork() { return EditorThatLeaves() ? EditorThatLeaves().Get() : GetCurrentEditor(); }

void LYRFrmEditor::LeaveActiveObject() {
  const LYRScopedValue<bool> closing(EditorClosingFlag, true);
  const LYRScopedValue<LYRWeak<LYRFrmEditor>> leaving(EditorThatLeaves(), this);
  // A copy, because the deactivation below can change the active path while its leaf is still
  // needed.
  const LYRPathElement path = GetUIActiveObject();
  if (path.GetSize() > 0) {
    auto* command = new LYRFrmDeactivateCommand(LYRCommandBackground);
    // The qualified call skips virtual dispatch and runs the deactivation within this call.
    command->LYRFrmDeactivateCommand::Activate(nullptr, nullptr);
    if (LYRIUIActivate_var active = path.GetLeaf()) {
      active->SetDropSource(nullptr);
      active->SetDropTarget(nullptr);
    }
  }
  if (_activeObject && _activeObject->IsObjectStacked()) _activeObject->CancelStackedObject();
  unregisterEditorUI(this);
}

void LYRFrmEditor::EndCompass() {
  // The member is emptied first, so a nested call finds no compass and returns.
  LYRFrmCompassCommand* compass = std::exchange(_compass, nullptr).Get();
  if (!compass) return;
  compass->DestroyCompass();
  compass->SetFather(nullptr);
  compass->RequestDelayedDestruction();
}

void LYRFrmEditor::LeaveDocument() {
  const LYRScopedValue<bool> closing(EditorClosingFlag, true);
  EndCompass();
  if (_p3Editor) _p3Editor->Close();
  // Without this, a selector that runs out of commands would call NoMoreCommandsCB and start a
  // default command in an editor that is closing.
  RemoveCallback(this, _selector.Get(), std::exchange(_noMoreCommands, 0));
  if (_document) _document.Get()->ChangeEditorCount(-1);
  // The handle keeps the embedded document at hand while both sides drop their link.
  if (const LYRHandle<LYROleDocument> embedded = _oleDocument.Get()) {
    embedded->SetFrmEditor(nullptr);
    SetOleDocument(nullptr);
  }
}

void LYRFrmEditor::CloseWindows() {
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout || _windowCount == 0) return;
  std::vector<LYRWeak<LYRFrmWindow>> windows;  // deleting one changes the layout's list
  for (LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored)) {
    if (window->GetEditor() == this) windows.push_back(window);
  }
  for (const LYRWeak<LYRFrmWindow>& window : windows) {
    // Deleting one window can take another with it; its weak pointer is then null.
    if (!window) continue;
    if (window.Get() == layout->GetCurrentWindow()) window.Get()->WriteSettings();
    const LeavingWindow leaving;
    window.Get()->DeleteWindow();
  }
  // A later CloseWindows or RemoveWindow now returns at once.
  _windowCount = 0;
}

// Hands the place of the selector to the one above. The editor gets a new father too, since its
// selector is about to be destroyed.
void LYRFrmEditor::EndSelector() {
  LYRCommandSelector* selector = _selector.Get();
  if (!selector) return;
  LYRCommandSelector* above = LYRCommandSelector::GetCommandSelectorInstance();
  if (selector == LYRCommandSelector::GetDefaultCommandSelectorInstance()) {
    LYRCommandSelector::SetDefaultCommandSelectorInstance(above);
  }
  SetFather(above);
  selector->RequestDelayedDestruction();
}

// A release of the last reference without Close becomes a Close, which requests the destruction
// itself. Other releases go to the base class.
unsigned LYRFrmEditor::Release() {
  if (_closed || GetRefCount() > 1) return LYRCommand::Release();
  std::cout << "* * * LYRFrmEditor::Release should not be called. Please call LYRFrmEditor::Close instead." << std::endl;
  Close();
  return 0;
}

int LYRFrmEditor::LogicalDeath() {
  // The loop below ends because a null list removes its entry. It passes a copy of the name, as
  // the original goes with the entry.
  _unsubscribedHeaders.reset();
  while (!_headerLists.empty()) SetHeaderList(LYRString(_headerLists.back().first), nullptr);
  _sets.displayed = nullptr;
  return LYRCommand::LogicalDeath();
}

LYRFrmEditor::~LYRFrmEditor() {
  const LYRScopedValue<bool> destroying(EditorDestroyingFlag, true);
  // Repeated here for an editor that is destroyed without having been closed.
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->RemoveEditor(this);
  if (LYRFrmRollAvailability* availability = LYRFrmRollAvailability::GetInstance()) availability->RemoveEditor(this);
  if (_undoEngine) _undoEngine->End();
  // A set shared with the parent editor is left alone, since the parent still uses it.
  if (_sets.selected && _sets.selected != _setsOfParent.selected) {
    _sets.selected->RemoveFromUndoRedoManagement();
    _sets.selected->Empty(1);
  }
  _undoEngine = nullptr;
  CloseCBPSO();
  for (int type = 0; type < 3; ++type) ReplaceISO(type, nullptr);
  if (!MainWindowDestroyingFlag && _decorator) _decorator.Get()->RequestDelayedDestruction();
  LYRRedoOrRepeatHeader::UpdateAvailability();
  // Clears the static pointer even if there was no context to do so, so that GetCurrentEditor does
  // not return a destroyed editor.
  ForgetCurrentEditor();
}
