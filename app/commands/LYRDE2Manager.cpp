/*
 * Turns what the user does in the viewers of an editor into changes of its selection (CSO), its
 * preselection (PSO), its entered object and its contextual menu. AnalyseNotification receives the
 * notifications and passes them to Pick, Preselect, EnterOrLeave or FillMenu. Activate sets up the
 * prompt and the turning of the view, and Desactivate takes them back. The editor is held weakly
 * and may go before the command does. A small extension at the end starts the command for a given
 * editor.
 */
#include "LYRDE2Manager.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRBoxedValue.h"
#include "LYRCatalogs.h"
#include "LYRCmdContainer.h"
#include "LYRCommandHeader.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRFrmActivateCommand.h"
#include "LYRFrmAmbianceManager.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmMenuItems.h"
#include "LYRIAlias.h"
#include "LYRIFrmEditorCtxMenu.h"
#include "LYRISO.h"
#include "LYRMessages.h"
#include "LYRPicked.h"
#include "LYRViewer.h"
#include "LYRVizViewer.h"

LYR_DEFINE_CLASS(LYRDE2Manager, LYRCommand)
LYR_CREATOR(LYRDE2Manager)

static constexpr int kControl = 0x1;  // see LYRDeviceEvent::GetModifiers

// Used when a header starts the command: it works on the current editor. Without the argument
// "TargetArg" the target stays empty, and drags do not turn the view.
LYRDE2Manager::LYRDE2Manager() : LYRDE2Manager(nullptr) {
  _editor = LYRFrmEditor::GetCurrentEditor();
  LYRString target;
  if (const LYRAfrCommandHeaderArg* argument = LYRAfrGetArguments().Find("TargetArg")) LYRUnbox(argument->GetValue(), target);
  _turnsView = target == "Rotate";
}
LYRDE2Manager::LYRDE2Manager(LYRFrmEditor* editor)
    : LYRCommand(editor ? editor->GetCommandSelector() : nullptr, "Select", LYRCommandExclusive), _editor(editor) {}

LYRStatusChangeRC LYRDE2Manager::Activate(LYRCommand*, LYRNotification*) {
  AddCallback(this, LYRFrmLayout::GetCurrentLayout(), LYRFrmEditor::UIACTIVEOBJECT_CHANGED(), &LYRDE2Manager::EnteredCB);
  // What the command before said when it ended stays until the pointer comes over something.
  const LYRMessages* messages = LYRMessages::GetMessages();
  // SetPrompt alone only stores the text; ShowPrompt would also display it, in place of the
  // message.
  if (_editor && messages && messages->ShowsInformation())
    _editor.Get()->SetPrompt(GetPrompt());
  else
    ShowPrompt(GetPrompt());
  LetDragsTurnView(true);
  return 0;
}

LYRStatusChangeRC LYRDE2Manager::Desactivate(LYRCommand*, LYRNotification*) {
  LetDragsTurnView(false);
  RemoveSubscriberCallbacks(this, LYRFrmLayout::GetCurrentLayout());
  // Nobody would update the preselection after this, so it must not stay.
  Preselect(nullptr);
  ShowPrompt("");
  return 0;
}

void LYRDE2Manager::EnteredCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ShowPrompt(GetPrompt()); }

// Inside an entered object that the user can leave, the prompt names that object.
LYRUnicodeString LYRDE2Manager::GetPrompt() const {
  LYRPathElement path = _editor ? _editor.Get()->GetUIActiveObject() : LYRPathElement();
  // Read before GetExitPath, which gets the same path to fill.
  LYRBaseUnknown* const active = path.GetLeaf();
  const LYRIWorkbenchExit_var exit = active;
  if (!exit || FAILED(exit->GetExitPath(_editor.Get(), path))) return LYRMsgCatalog::BuildMessage("AppCommands", "Select.Prompt");
  const LYRUnicodeString name = LYRAliasOf(active);
  return LYRMsgCatalog::BuildMessage("AppCommands", "Select.PromptInside", &name, 1);
}

void LYRDE2Manager::ShowPrompt(const LYRUnicodeString& text) {
  if (!_editor) return;
  _editor.Get()->SetPrompt(text);
  // A command in an editor in the background stores its prompt there, but does not replace what
  // the current editor shows.
  if (_editor.Get() == LYRFrmEditor::GetCurrentEditor()) _editor.Get()->DisplayPrompt();
}

void LYRDE2Manager::LetDragsTurnView(bool on) {
  LYRISO* viewers = _turnsView && _editor ? _editor.Get()->GetISO() : nullptr;
  if (!viewers) return;
  // Restarts the walk through the viewers; GetNext3DViewer then goes on from one to the next until
  // it returns null.
  viewers->Init3DViewerList();
  while (LYRViewer* viewer = viewers->GetNext3DViewer()) viewer->GetVizViewer()->GetBackgroundIndicator()->SetTurnsView(on);
}

// Repeats part of Desactivate for a command that ends without it. Doing it twice does no harm: the
// indicators are just switched off again, and EmptyMenu finds no entries.
int LYRDE2Manager::LogicalDeath() {
  LetDragsTurnView(false);
  EmptyMenu();
  return LYRCommand::LogicalDeath();
}

LYRNotifPropagationMode LYRDE2Manager::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  if (!_editor || !LYRSysDynamicCast<LYRSelectionNotification>(n)) return 0;
  const LYRPicked picked(from, n);
  // Tests one bit, so other keys may be down too: modifiers 0x3 & 0x1 gives 1, 0x2 & 0x1 gives 0.
  const bool adds = picked.event && picked.event->GetModifiers() & kControl;
  if (LYRSysDynamicCast<LYRMultiSel>(n)) {
    // A frame with the Control key only adds, while a click with it toggles. If nothing was
    // caught, the selection stays.
    if (picked.caught) _editor.Get()->GetCSO()->AddSO(picked.caught.Get(), adds ? LYRCSO::Union : LYRCSO::Replace);
    return 1;
  }
  const LYRHandle<LYRPathElement>& path = picked.path;
  if (LYRSysDynamicCast<LYRPreactivate>(n)) {
    Preselect(path.Get());
  } else if (LYRSysDynamicCast<LYRContext>(n)) {
    // An object that is already selected keeps the whole selection, so the menu can serve several
    // objects. Another object replaces it, and the background leaves it alone.
    if (path && !_editor.Get()->GetCSO()->Locate(path.Get())) Pick(path.Get(), false);
    FillMenu(from, bool(path));
  } else if (picked.event && picked.event->GetClickCount() == 2) {
    EnterOrLeave(bool(path));
  } else {
    isFromLYRSelect = path && !adds;
    Pick(path.Get(), adds);
    isFromLYRSelect = 0;  // LYRCSO resets it only when the selection has changed
  }
  return 1;
}

void LYRDE2Manager::Pick(LYRPathElement* pathOrNull, bool adds) {
  LYRSO picked;
  if (pathOrNull) picked.AddElement(pathOrNull);
  // A click on the background replaces the selection by an empty one and so clears it. With the
  // Control key, a missed click changes nothing.
  if (pathOrNull || !adds) _editor.Get()->GetCSO()->AddSO(&picked, adds ? LYRCSO::Toggle : LYRCSO::Replace);
}

void LYRDE2Manager::Preselect(LYRPathElement* pathOrNull) {
  LYRPSO* preselected = _editor ? _editor.Get()->GetPSO() : nullptr;
  if (!preselected) return;
  preselected->Empty();
  if (pathOrNull) preselected->AddElement(pathOrNull);
}

void LYRDE2Manager::EnterOrLeave(bool something) {
  if (!something)
    new LYRFrmDeactivateCommand;
  else if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList("FrmActivate", 1))
    header->StartCommand();
}

// The viewer opens its contextual menu after this.
void LYRDE2Manager::FillMenu(LYRCommand* from, bool overObject) {
  // Comes before the tests, so that entries of the former menu go even when there is no menu to
  // fill now.
  EmptyMenu();
  auto* viewer = LYRSysDynamicCast<LYRViewer>(from);
  LYRDlgContextualMenu* menu = viewer ? viewer->GetContextualMenu() : nullptr;
  if (!menu) return;
  FillFromEditor(menu);
  if (_menu) new LYRDlgSeparatorItem(menu, "ViewerSeparator");
  if (overObject)
    LYRFrmCreatePushMenuItem(menu, "LYRAfrReframeOnPSOHdr");
  else
    LYRFrmAmbianceManager::CreateContextualMenu(menu, viewer);
}

void LYRDE2Manager::FillFromEditor(LYRDlgContextualMenu* menu) {
  // Kept as a member, because the entries have to destroy their items later. It is the first of a
  // chain linked by GetNext.
  _menu = LYRGetCtxMenuOf(_editor.Get());
  if (!_menu) return;
  for (LYRCmdAccess* entry = _menu.Get(); entry; entry = entry->GetNext()) entry->CreateCtxMenuRep(menu);
  AddAnalyseNotificationCB(menu, LYRDialog::GetVisibilityNotification(), &LYRDE2Manager::OnMenuVisibility);
}

void LYRDE2Manager::OnMenuVisibility(LYRCommand* menu, LYRNotification*, void*) {
  if (static_cast<LYRDialog*>(menu)->GetVisibility() == LYRDlgShown) return;
  // FillFromEditor subscribes anew for the next menu.
  RemoveAnalyseNotificationCB(menu, LYRDialog::GetVisibilityNotification());
  EmptyMenu();
}

void LYRDE2Manager::EmptyMenu() {
  // The member is cleared first, so a call that comes back here during the loop finds nothing to
  // destroy, while the local handle keeps the chain.
  const LYRHandle<LYRCmdAccess> first = std::exchange(_menu, nullptr);
  for (LYRCmdAccess* entry = first.Get(); entry; entry = entry->GetNext()) entry->DestroyCtxMenuRep();
}

// Lets the header "Select" start LYRDE2Manager in an editor that is not the current one.
class LYRSelectInEditor : public LYRICmdSelect {
  LYR_CLASS(LYRSelectInEditor)
 public:
  HRESULT Start(LYRFrmEditor* editor, int) override {
    _command = new LYRDE2Manager(editor);
    return S_OK;
  }
  HRESULT GetCommand(LYRCommand*& command) override {
    // Detach leaves the reference with the caller, who has to release it. If the command has
    // ended, the result is null and E_FAIL.
    command = LYRHandle<LYRCommand>(_command.Get()).Detach();
    return command ? S_OK : E_FAIL;
  }

 private:
  // Weak, so that this extension does not keep a finished command alive.
  LYRWeak<LYRCommand> _command;
};
LYR_DEFINE_EXTENSION(LYRSelectInEditor, LYRICmdSelect, "LYRSelectArrowHeader")
LYR_ADAPTER(LYRICmdSelect, LYRSelectInEditor)
