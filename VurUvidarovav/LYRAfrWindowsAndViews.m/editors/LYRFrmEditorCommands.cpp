// Which editor is current, and which commands run in it.
#include <cstring>

#include "LYRActiveObject.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrUndoServices.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDlgDecorator.h"
#include "LYRDlgNotify.h"
#include "LYRDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmAbendInfo.h"
#include "LYRFrmContext.h"
#include "LYRFrmDefaultCommand.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRIAlias.h"
#include "LYRPathElement.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRUndoCommand.h"
#include "LYRViewer.h"

namespace {

LYRFrmEditor* currentEditor = nullptr;
bool showingPrompt = false;  // true in ShowPrompt: the frame hands the text back to SetPrompt, which must not keep it

enum InteractiveFlags { SurvivesChangeOfEditor = 1, KeepsSelectorServing = 2 };

// Ends the command that runs in its selector, by taking its place for a moment.
class Killer : public LYRCommand {
 public:
  Killer(LYRCommandSelector* selector, const LYRString& name) : LYRCommand(selector, name, LYRCommandExclusive) {}
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    RequestDelayedDestruction();
    return 0;
  }
};

// Warns the user who leaves an editor with a stacked object, for what he did there can be lost with the command that ends now. No
// warning comes while an undo leads to another window, and at the end of the program, which has asked already.
void WarnOfStackedObject(const LYRFrmEditor& left) {
  LYRAfrUndoRedoMode mode = LYRAfrNoUndoRedo;
  LYRAfrGetUndoRedoMode(mode);
  if (mode || LYRAfrIsExitInProgress()) return;
  const LYRRecord* record = LYRRecord::GetMain();
  LYRApplicationDocument* window = LYRApplicationFrame::FindApplicationDocument();
  if (!left.InternalGetActiveObject()->IsObjectStacked() || left.GetWindowCount() == 0) return;
  if (!window || FrameDestroyingFlag || record->IsReplay() || record->IsCapture()) return;
  const auto text = [](const char* key, const char* otherwise) {
    return LYRMsgCatalog::BuildMessage("LYRWorkbenchCtx", LYRString("ChangingWindowWarning.") + key, nullptr, 0, otherwise);
  };
  auto* box = new LYRDlgNotify(window, "Warning", LYRDlgWarning);
  box->DisplayBlocked(text("Message",
                           "WARNING: You're leaving a window where context has been stacked!\n All actions done before "
                           "ending that command can be lost.\n\n We advise you to go back to the previous editor and "
                           "unstack the stacked context."),
                      text("Title", "Warning"));
  box->RequestDelayedDestruction();
}

// Ends the running command of a selector that is being left, unless the command wants to survive.
void SuspendCommandsOf(LYRCommandSelector* selector, const char* killerName, const LYRFrmEditor* editorOrNull = nullptr) {
  LYRCommand* running = selector ? selector->GetActivatedCommand() : nullptr;
  if (!running || running->IsAKindOf(LYRCommandSelector::ClassName())) return;
  if (editorOrNull) WarnOfStackedObject(*editorOrNull);
  const LYRIInteractiveCommand_var interactive = running;
  const bool survives = interactive && interactive->TestFlags(SurvivesChangeOfEditor);
  selector->SetSelectorMode(survives && !interactive->TestFlags(KeepsSelectorServing) ? 2 : 1);
  if (!survives) new Killer(selector, killerName);
}

void ShowPrompt(const LYRUnicodeString& text) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  if (!frame) return;
  const LYRScopedValue<bool> showing(showingPrompt, true);
  frame->SetMessage(LYRApplicationFrame::Prompt, text);
}

LYRUnicodeString SelectMessage(const char* key) { return LYRMsgCatalog::BuildMessage("LYRSelect", key); }

// "Wheel/Axle/Car preselected": the names of up to three objects, from the leaf upwards.
LYRUnicodeString DescribePreselection(const LYRPSO& set) {
  if (set.GetSize() > 1) return LYRUnicodeString::BuildFromNum(set.GetSize()) + SelectMessage("LYRSelect.SelElem.MessageH3");
  const auto* path = LYRSysDynamicCast<LYRPathElement>(set[0]);
  LYRUnicodeString names, former;
  for (int i = path ? path->GetSize() : 0, taken = 0; i > 0 && taken < 3; --i) {
    LYRUnicodeString name;
    const LYRIAlias_var alias = (*path)[i];
    if (!alias || FAILED(alias->GetAlias(name)) || name == former) continue;  // a root is often called like its document
    names += (taken++ ? "/" : "") + name;
    former = name;
  }
  return names.IsEmpty() ? SelectMessage("LYRSelect.SelElem.MessageH2") : names + SelectMessage("LYRSelect.SelElem.MessageH1");
}

// True: this header of the select command can start it in an editor that is not the current one.
bool StartsInBackground(LYRCommandHeader* header) {
  for (const char* kind : {"LYRSelectBoxHeader", "LYRSelectArrowHeader", "LYRSelectBoxHeader2"}) {
    if (header && !strcmp(header->IsA(), kind)) return true;
  }
  return false;
}

}  // namespace

LYRFrmEditor* LYRFrmEditor::GetCurrentEditor() { return currentEditor; }

void LYRFrmEditor::SetCurrentEditor(LYRFrmEditor* editorOrNull) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetEditor(editorOrNull);
}

void LYRFrmEditor::ForgetCurrentEditor() {
  if (currentEditor == this) currentEditor = nullptr;
}

void LYRFrmEditor::SetCurrentEditorFromContext(LYRFrmEditor* editorOrNull) {
  LYRFrmEditor* former = currentEditor;
  if (editorOrNull == former) return;
  if (former) {
    SuspendCommandsOf(former->GetCommandSelector(), "Killer", former);
    if (former->_decorator) former->_decorator.Get()->SetVisibility(LYRDlgHidden);
  } else {
    SuspendCommandsOf(LYRCommandSelector::GetCommandSelectorInstance(), "CmdKiller");
  }

  currentEditor = editorOrNull;
  LYRFrmAbendInfo::Get()->SetDocument(editorOrNull && editorOrNull->_document ? editorOrNull->_document.Get()->StorageName()
                                                                              : LYRUnicodeString());
  if (!editorOrNull) return;
  editorOrNull->DisplayPrompt();
  editorOrNull->ResumeCommands();
  if (editorOrNull->_decorator) editorOrNull->_decorator.Get()->SetVisibility(LYRDlgShown);
}

void LYRFrmEditor::SendEditorChangeEvents(LYRFrmEditor* former, LYRFrmEditor* current) {
  if (current) {
    LYRFrmLayout::AnnounceOnLayout(EDITOR_ACTIVATED(), current);
  } else if (former) {
    LYRFrmLayout::AnnounceOnLayout(EDITOR_DEACTIVATED(), former);
  }
}

void LYRFrmEditor::ResumeCommands() {
  LYRCommandSelector* selector = _selector.Get();
  if (!selector || selector->GetSelectorMode() == 0) return;
  selector->SetSelectorMode(1);
  const LYRCommand* top = LYRCommandSelector::GetCommandSelectorInstance();
  for (LYRCommand* above = selector; above && above != top; above = above->GetFather()) {
    if (above->IsAKindOf(LYRCommandSelector::ClassName())) above->RequestStatusChange(LYRCommandActivate);
  }
  LYRCommandSelector::SetDefaultCommandSelectorInstance(selector);
  if (!_startDefault || !_defaultCommand) return;
  _startDefault = 0;
  new LYRFrmDefaultCommand(selector, *_defaultCommand, 1, nullptr, this);
}

// What starts when the selector has run out of commands

void LYRFrmEditor::SetCommandSelector(LYRCommandSelector* selector) {
  if (selector == _selector.Get()) return;
  RemoveCallback(this, _selector.Get(), _noMoreCommands);
  _selector = selector;
  _noMoreCommands = AddCallback(this, selector, LYRCommandSelector::NoMoreActivatedLYRCommand(), &LYRFrmEditor::NoMoreCommandsCB);
}

void LYRFrmEditor::NoMoreCommandsCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (!LYRApplicationFrame::GetFrame() && !LYRGetEnv("LYRAfrDefaultCommandWithoutFrame")) return;
  if (_activeObject && _activeObject->HasUIActiveObjectChanged()) _activeObject->NotifyNewUIActiveObject();
  if (this != currentEditor) {
    RestartInBackground();
  } else if (_selector && _selector.Get()->GetSelectorMode() == 1) {
    RestartCommand();
  }
}

// Only the select command starts in an editor that is not the current one. Any other default command starts when the editor
// becomes current: _startDefault asks for that, and LYRFrmDefaultCommand clears it when it has started a command here.
void LYRFrmEditor::RestartInBackground() {
  _startDefault = 1;
  if (!_selector || _selector.Get()->GetSelectorMode() == 0 || _repeatedCommand || !_defaultCommand) return;
  if (*_defaultCommand != "Select" && *_defaultCommand != "SelectHeader") return;
  LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromNoCurrentList(*_defaultCommand, this, 1);
  if (StartsInBackground(header)) new LYRFrmDefaultCommand(_selector.Get(), *_defaultCommand, 0, header, this);
}

static bool CanStart(const LYRString* headerIdOrNull) {
  LYRCommandHeader* header = headerIdOrNull ? LYRCommandHeader::GetHeaderFromList(*headerIdOrNull, 1) : nullptr;
  return header && header->IsAvailable();
}

// A repetition begins with nothing selected. A command that needs a selection cannot be repeated so: then the selection stays.
static bool CanRepeat(const LYRString* headerIdOrNull, LYRCSO& selection) {
  if (!CanStart(headerIdOrNull)) return false;
  const auto selected = LYRNew<LYRSO>();
  for (int i = 1; i <= selection.GetSize(); ++i) selected->AddElement(selection.GetElement(i));
  selection.Empty(1);
  if (CanStart(headerIdOrNull)) return true;
  selection.AddSO(selected.Get(), LYRCSO::Replace);
  return false;
}

void LYRFrmEditor::RestartCommand() {
  if (CanRepeat(_repeatedCommand.get(), *GetCSO())) {
    new LYRFrmDefaultCommand(_selector.Get(), *_repeatedCommand, 0, nullptr, this);
    return;
  }
  if (_repeatedCommand) UnsetRepeatedCommand();
  if (_defaultCommand) new LYRFrmDefaultCommand(_selector.Get(), *_defaultCommand, 0, nullptr, this);
}

void LYRFrmEditor::SetDefaultCommand(const LYRString& headerId) { _defaultCommand = std::make_unique<LYRString>(headerId); }

// The undo of the last step ends the repetition.
void LYRFrmEditor::SetRepeatedCommand(const LYRString& headerId) {
  _repeatedCommand = std::make_unique<LYRString>(headerId);
  LYRUndoRequest* step = nullptr;
  LYRAfrGetLastUndoRequest(step);
  if (!step || step->IsUndoRedoOfRepeatedCommand()) return;
  step->SetUndoOfRepeatedCommand(headerId);
}

void LYRFrmEditor::UnsetRepeatedCommand() {
  _repeatedCommand.reset();
  LYRUndoCommand::ResetLastRepeatedCommand();
}

// The prompt

void LYRFrmEditor::SetPrompt(const LYRUnicodeString& text) {
  if (!showingPrompt) _prompt = text;
}

void LYRFrmEditor::DisplayPrompt() { ShowPrompt(_prompt); }

void LYRFrmEditor::PSOChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  const LYRPSO& set = *GetPSO();
  if (set.GetSize() == 0) {
    if (currentEditor) currentEditor->DisplayPrompt();
    return;
  }
  LYRUnicodeString number;
  const LYRViewer* viewer = LYRViewer::GetCurrentViewer();
  if (!viewer || !viewer->GetNumberForStatusBar(number)) number = "";
  ShowPrompt(number + DescribePreselection(set));
}
