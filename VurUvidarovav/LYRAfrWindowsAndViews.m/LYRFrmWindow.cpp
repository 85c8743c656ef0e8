/*
 * Leads a document window from its construction to its deferred destruction. The constructor joins
 * the editor, subscribes to notifications and picks a state and a title. What the user does
 * arrives in the callbacks, which go through the journal if there is one and otherwise straight to
 * the layout or to this window. Activate and Deactivate bring the window's menu entries in and
 * take them out again. CloseWindow and DeleteWindow share the flags _closing and _deleted, because
 * the editor they ask may call back into them.
 */
#include "LYRFrmWindow.h"

#include <functional>

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrFlags.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUILevelManager.h"
#include "LYRAfrWindowPrivateServices.h"
#include "LYRAfrYesNo.h"
#include "LYRApplication.h"
#include "LYRCmdContainer.h"
#include "LYRCommandSelector.h"
#include "LYRDlgDecorator.h"
#include "LYRDocument.h"
#include "LYRFiles.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmWindowCommand.h"
#include "LYRNavigation3DViewer.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRSession.h"
#include "LYRSettingRepository.h"
#include "LYRSupport.h"
#include "LYRViewHeaders.h"
#include "LYRVizViewer.h"
#include "VORNAAutomation.h"

LYR_DEFINE_CLASS(LYRFrmWindow, LYRDlgDialog)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_CREATED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_DELETED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_DEACTIVATED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_MAXIMIZED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_MINIMIZED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_RESTORED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_MOVED)
LYR_DEFINE_EVENT(LYRFrmWindow, WINDOW_RESIZED)
LYR_DEFINE_EVENT(LYRFrmWindow, VIEWER_ACTIVATED)
LYR_DEFINE_EVENT(LYRFrmWindow, VIEWER_SELECTED)
LYR_DEFINE_EVENT(LYRFrmWindow, VIEWPOINT_CHANGED)
LYR_DEFINE_EVENT(LYRFrmWindow, VIEWER_SHOW)
LYR_DEFINE_EVENT(LYRFrmWindow, VIEWER_NO_SHOW)

namespace {

LYRDialog* ParentFor(LYRFrmEditor* editorOrNull) {
  if (editorOrNull) return editorOrNull->GetDecorator();
  return LYRFrmLayout::applicationWindow;
}

LYRString NewName() { return LYRString("LYRFrmWindow").Append(int(LYRAfrWindowPrivateServices::GenerateNewUniqueWindowID())); }

// A path without a file part gives "Untitled Window", so the base name is not empty.
LYRUnicodeString FileOf(const LYRString& path) {
  LYRUnicodeString folder, file;
  LYRSplitPath(path, folder, file);
  return file.IsEmpty() ? LYRUnicodeString("Untitled Window") : file;
}

// A record holds what the commands did to the windows, not the user's clicks on their borders.
bool IsLedByRecord() {
  // In the immersive frame the user leads, even during replay or capture.
  return !LYRAfrImmersiveFrame_IsActive() && (LYRRecord::GetMain()->IsReplay() || LYRRecord::GetMain()->IsCapture());
}

bool IsAlwaysMaximized() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  return frame && LYRAfrIsOn(GetRSCMessage(frame->GetApplicationResourceFile(), "MDIWindow.Maximize"));
}

// Entries of the View menu can come and go while this object exists. The menu on the screen follows once, at its end.
class ViewMenuChange {
 public:
  ViewMenuChange() : _menu(LYRFrmWindowCommand::GetMenu(LYRCmdWorkshop::GetGlobalMenu(), "VIEW")) {
    if (_menu) _menu->BeginTransaction();
  }
  ~ViewMenuChange() {
    if (_menu) _menu->EndTransaction();
  }

 private:
  // A handle, so that the menu whose transaction was begun still exists when it has to be ended.
  LYRHandle<LYRCmdContainer> _menu;
};

LYRString GetCtxButton(const LYRFrmWindowCommand& command) { return command.GetName() + "_LYRFrmWindowCheckButton"; }

}  // namespace

// Construction

LYRFrmWindow::LYRFrmWindow(const LYRString& name, LYRFrmEditor* editorOrNull)
    : LYRDlgDialog(ParentFor(editorOrNull), NewName(), LYRAfrImmersiveFrame_IsActive() ? LYRDlgBare : LYRDlgMDIChild),
      _layout(LYRFrmLayout::GetCurrentLayout()),
      _editor(editorOrNull),
      _baseName(FileOf(name)) {
  LYRString icon;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationIcon(icon);
  if (!icon.IsEmpty()) SetIconName(icon);
  if (editorOrNull) {
    SetFather(editorOrNull->GetCommandSelector());
    editorOrNull->AddWindow(this);
  }
  // Activate adds these two to the menu and LeaveMenus takes them out, so they are there only for
  // the active window.
  for (const char* command : {"FScreen", "FScreenForDesign"}) {
    _fullScreenCommands.push_back(std::make_unique<LYRFrmWindowCommand>(command, "VIEW", "", 0));
  }
  Subscribe();
  // Without a layout no creation is announced, and neither state nor title is chosen.
  if (!_layout) return;
  // Announced before the state and the title are chosen, so a subscriber must not rely on either
  // yet.
  Announce(WINDOW_CREATED());
  ChooseState();
  ChooseTitle();
}

// A new window is maximized when the current one is. Without a current one, or when that is minimized, the setting WindowMode
// says how the user has left the last window.
void LYRFrmWindow::ChooseState() {
  LYRFrmLayout& layout = *_layout.Get();
  const LYRFrmWindow* current = layout.GetCurrentWindow();
  // Only the value 1 of the setting means maximized; its default 0 gives a restored window.
  const bool maximized = current && current->_state != LYRFrmWindowMinimized
                             ? current->_state == LYRFrmWindowMaximized
                             : LYRSettingRepository::GetRepository("FrameGeneral")->Get("WindowMode", 0) == 1;
  // Under interface class 3 a window that is alone is maximized, whatever the setting says.
  const bool isOnlyOne = LYRAfrUILevelManager::GetUIClass() == 3 && layout.GetWindowCount(LYRFrmLayout::All) == 1;
  if (maximized || isOnlyOne || LYRAfrUILevelManager::Is3DRAZNavOn() || IsAlwaysMaximized()) {
    layout.FrmMDIMaximize(this);
  } else {
    layout.FrmMDIRestore(this);
  }
}

// Takes the first numbered title that is free, unless the layout names windows after their documents.
void LYRFrmWindow::ChooseTitle() {
  if (IsNewRecordVersion("AFR_TAB_NAME") && !LYRGetEnv("NO_LYRAfrSceneName")) return;
  const LYRListPtrLYRFrmWindow& windows = _layout.Get()->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::AsStored);
  const LYRUnicodeString prefix = GetNLSMessage("LYRFrmWindow", "Title");
  // The search counts on this window being in the list already. Among n windows the others can
  // hold at most n - 1 of the titles 1 to n, so one is free. With three windows and the titles 1
  // and 3 taken, it chooses 2.
  for (int number = 1; number <= windows.Size(); ++number) {
    const LYRUnicodeString title = prefix + LYRUnicodeString::BuildFromNum(number);
    const bool isTaken = std::any_of(windows.begin(), windows.end(), [&](LYRFrmWindow* w) { return w->GetTitle() == title; });
    if (!isTaken) return SetTitle(title);
  }
}

// With a layout, subscribing and dispatching both end up at its manager, so a subscriber there
// hears all windows of the layout. Only a window without one uses its own manager.
LYRCallbackManager* LYRFrmWindow::GetCallbackManager(bool create) {
  return _layout ? _layout.Get()->GetCallbackManager(create) : LYRDlgDialog::GetCallbackManager(create);
}

// Level 0 stands for this class, so the base class is asked for one level less: level 1 here is
// level 0 there.
const char* LYRFrmWindow::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrmLayout" : LYRDlgDialog::GetResourceFilename(level - 1);
}

LYRFrmEditor* LYRFrmWindow::GetEditor() const { return _editor.Get(); }

void LYRFrmWindow::SetBaseName(const LYRUnicodeString& name) {
  if (!_layout) return;
  _baseName = name;
  // The list is updated before the event goes out, so that a subscriber who reads it does not meet
  // the old name.
  _layout.Get()->UpdateWindowList();
  Announce(LYRAfrFrameLayoutServices::WINDOW_NAME_CHANGED());
}

LYRFrmWindow* LYRFrmWindow::DuplicateWindow() {
  // The copy belongs to the same editor. The tag serves as its name only until
  // InitDuplicatedWindow passes on the base name.
  auto* copy = new LYRFrmWindow("LYRFrmWindowTag", GetEditor());
  InitDuplicatedWindow(copy);
  return copy;
}

void LYRFrmWindow::InitDuplicatedWindow(LYRFrmWindow* copy) {
  if (!copy) return;
  copy->SetBaseName(_baseName);
  copy->SetImmersiveUIGranted(_immersiveUIGranted);
  LYRViewer* viewer = copy->GetViewer();
  // Name and immersive right are copied in any case; shadows and environment need a viewer on both
  // sides.
  if (!viewer || !_viewer) return;
  viewer->GetSupport()->CopyShadows(*_viewer.Get()->GetSupport());
  _viewer.Get()->GetVizViewer()->CloneInfiniteEnvironment(viewer->GetSupport());
}

// Activation

void LYRFrmWindow::Activate() {
  // Wakes only a viewer that Deactivate has suspended. One that was inactive for another reason
  // stays inactive.
  if (_viewer && std::exchange(_viewerSuspended, false)) _viewer.Get()->SetActivity(1);
  if (_editor && _layout) _layout.Get()->ActivateEditor(_editor.Get());
  // Going on would add menu entries that nobody takes out again, since DeleteWindow calls
  // LeaveMenus only for a window that is active at that moment.
  if (_deleted) return;  // by a subscriber to EDITOR_ACTIVATED

  if (LYRRecord::GetMain()->IsReplay() && _viewer) ShowNavigationSwitch();
  {
    const ViewMenuChange once;
    AddCommand();
    for (const auto& command : _fullScreenCommands) {
      command->AddToMenu();
      LYRAfrCtxMenuServices::AddCtxButton(GetCtxButton(*command), command->GetName());
    }
  }
  _order = int(LYRAfrWindowPrivateServices::BuildWindowActivationCount());
  // Set before the event, so that a subscriber who deletes the window makes DeleteWindow take the
  // new menu entries out.
  _active = true;
  ShowWhetherChanged();  // the document of a new window may have been changed before
  Announce(WINDOW_ACTIVATED());
  if (!_viewer) return;
  if (LYRRecord::GetMain()->IsReplay()) ShowNavigationStyle();
  LYRViewHeaders::Start("LYRMyGhostingHdr");
  // The viewer becomes the current one before VIEWER_ACTIVATED goes out, so subscribers, the menu
  // manager among them, already find it in place.
  LYRViewer::SetCurrentViewer(_viewer.Get());
  GetCallbackManager()->DispatchCallbacks(VIEWER_ACTIVATED(), nullptr, _viewer.Get());
  UpdateSynchroViewGroup();
}

void LYRFrmWindow::Deactivate() {
  // A subscriber to the event below may let go of this window; the handle keeps it until the
  // method ends.
  const LYRHandle<LYRFrmWindow> alive = this;
  LeaveMenus();
  if (_viewer) _viewer.Get()->SetFullScreen(0);  // a full screen would hide the next window
  // What is switched off here is noted, so that Activate switches on exactly that.
  if (_viewer && _viewer.Get()->GetActivity()) {
    _viewer.Get()->SetActivity(0);
    _viewerSuspended = true;
  }
  CloseMagnifier();
  _active = false;
  _activeAuxWindow = nullptr;
  Announce(WINDOW_DEACTIVATED());
}

// Counterpart of the block in Activate: the same entries and context buttons go, again as one
// change of the menu.
void LYRFrmWindow::LeaveMenus() {
  const ViewMenuChange once;
  RemoveCommand();
  for (const auto& command : _fullScreenCommands) {
    command->RemoveFromMenu();
    LYRAfrCtxMenuServices::RemoveCtxButton(GetCtxButton(*command));
  }
}

void LYRFrmWindow::AddCommand() {
  // In stored order, so that a menu is there before the entries that go into it.
  for (const auto& command : _viewCommands) command->AddToMenu();
  // Backwards, for a menu stands before the menus in it, and may be empty only when those are gone.
  for (auto command = _viewCommands.rbegin(); command != _viewCommands.rend(); ++command) (*command)->RemoveIfEmpty();
}

void LYRFrmWindow::RemoveCommand() {
  // Backwards, so that the contents of a menu go before the menu itself.
  for (auto command = _viewCommands.rbegin(); command != _viewCommands.rend(); ++command) (*command)->RemoveFromMenu();
}

// Closing

int LYRFrmWindow::CloseWindow() {
  // A close is under way already, for instance when the editor's RemoveWindow calls this method
  // again.
  if (_closing) return -1;
  const LYRHandle<LYRFrmWindow> alive = this;  // the editor may close, and delete this window
  const LYRScopedValue<bool> closing(_closing, true);
  // Any value but 0 is a refusal. It goes to the caller, and the window stays open. Without an
  // editor nobody can refuse.
  if (const int refused = _editor ? _editor.Get()->RemoveWindow(this) : 0) return refused;
  // As _closing is set, DeleteWindow does not ask the editor a second time.
  DeleteWindow();
  return 0;
}

void LYRFrmWindow::DeleteWindow() {
  if (_deleted) return;
  const LYRHandle<LYRFrmWindow> alive = this;
  // This changes nothing now, but restores the flag at the end. The exchange below may set it, and
  // after a refusal it must be clear again for the next attempt.
  const LYRScopedValue<bool> closing(_closing, _closing);
  {
    const LYRScopedValue<bool> nothingNewIsShown(EditorClosingFlag, true);
    CloseMagnifier();
    // The editor is asked only if CloseWindow has not done so. When it refuses, the auxiliary
    // windows, menus and subscriptions are still untouched.
    if (_editor && !std::exchange(_closing, true) && _editor.Get()->RemoveWindow(this)) return;
    // Tested once more, because the editor may have deleted this very window during RemoveWindow.
    // From here on there is no way back.
    if (std::exchange(_deleted, true)) return;
    // Runs over a copy, since a window being deleted may take itself out of _auxWindows through
    // RemoveAuxWindow.
    for (LYRFrmAuxWindow* window : LYRList<LYRFrmAuxWindow*>(_auxWindows)) window->DeleteWindow();
    // Only the active window has entries in the menus; Deactivate has removed those of the others.
    if (std::exchange(_active, false)) LeaveMenus();
    Unsubscribe();
    if (LYRViewer* viewer = _viewer.Get()) {
      if (LYRAfrImmersiveFrame_IsActive()) viewer->SetActivity(0);
      UnsetViewerSelectable(viewer);
      if (viewer->IsAKindOf("LYRNavigation3DViewer")) viewer->EndNavigation();
    }
    LeaveContexts();
  }
  // Stands after the block, so that EditorClosingFlag has its former value again when the
  // subscribers are called.
  Announce(WINDOW_DELETED());
  SetVisibility(LYRDlgHidden);
  // The object is destroyed only when the program is idle, because callers further up, such as
  // CloseCB, may still be running in it.
  LYRWhenIdle<&LYRDialogProtected::Deletion>(this);
}

void LYRFrmWindow::LeaveContexts() {
  LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return;
  context->RemoveWindowFromCurrentContext(this);
  context->CleanWindowFromAllContexts(this);
}

LYRFrmWindow::~LYRFrmWindow() {
  // Also covers a window that is destroyed without DeleteWindow, so that neither the layout nor a
  // context keeps a pointer to it.
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) layout->RemoveWindow(this);
  LeaveContexts();
}

// What the user does with the window

struct LYRFrmWindow::Arrangement {
  // Functions instead of values, so that the static table can be set up before any notification or
  // event exists.
  LYRNotification* (*notification)();
  LYRCallbackEvent (*event)();
  void (LYRFrmLayout::*arrange)(LYRFrmWindow*) = nullptr;  // null: it is moved or resized already
  VORNAWindowState stateInJournal = VORNAWindowNormal;
};

// The address of a row is the data that ArrangeCB receives, so the rows have to outlive every
// subscription. Moving and resizing leave arrange null, and their journal state is not used.
const LYRFrmWindow::Arrangement LYRFrmWindow::kArrangements[] = {
    {&GetMDIRestoreNotification, &WINDOW_RESTORED, &LYRFrmLayout::FrmMDIRestore, VORNAWindowNormal},
    {&GetMDIMinimizeNotification, &WINDOW_MINIMIZED, &LYRFrmLayout::FrmMDIMinimize, VORNAWindowMinimized},
    {&GetMDIMaximizeNotification, &WINDOW_MAXIMIZED, &LYRFrmLayout::FrmMDIMaximize, VORNAWindowMaximized},
    {&GetWindMoveNotification, &WINDOW_MOVED},
    {&GetWindSizeNotification, &WINDOW_RESIZED},
};

void LYRFrmWindow::Subscribe() {
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRFrmWindow::CloseCB);
  AddAnalyseNotificationCB(this, GetMDIActivateNotification(), &LYRFrmWindow::ActivateCB);
  AddCallback(this, LYRSession::GetPtrSession(), LYRSession::ChangedOrSaved(), &LYRFrmWindow::ChangedCB);
  for (const Arrangement& arrangement : kArrangements) {
    AddAnalyseNotificationCB(this, arrangement.notification(), &LYRFrmWindow::ArrangeCB, const_cast<Arrangement*>(&arrangement));
  }
}

void LYRFrmWindow::Unsubscribe() {
  RemoveAnalyseNotificationCB(this, GetWindCloseNotification());
  RemoveAnalyseNotificationCB(this, GetMDIActivateNotification());
  for (const Arrangement& arrangement : kArrangements) RemoveAnalyseNotificationCB(this, arrangement.notification());
}

LYRHandle<VORNAWindow> LYRFrmWindow::GetJournal() { return LYRGetJournal<VORNAWindow>(this); }

void LYRFrmWindow::ChangedCB(LYRCallbackEvent, void*, LYRNotification* document, void*, LYRCallback) {
  // The session reports changes of any document, so those of other editors are sorted out here.
  const bool isOurs = _editor && static_cast<LYRDocumentNotification*>(document)->GiveDocument() == _editor.Get()->GetDocument();
  if (isOurs) ShowWhetherChanged();
}

void LYRFrmWindow::ShowWhetherChanged() {
  const LYRDocument* document = _editor ? _editor.Get()->GetDocument() : nullptr;
  const bool isChanged = document && document->IsDirty();
  // Mark and window list are touched only when the state flips. After two saves in a row, the
  // second finds false stored already and returns.
  if (std::exchange(_isChanged, isChanged) == isChanged) return;
  SetChangedMark(isChanged);
  if (_layout && _layout.Get()->_menuManager) _layout.Get()->_menuManager.Get()->SetWindowList();
}

void LYRFrmWindow::CloseCB(LYRCommand*, LYRNotification*, void*) {
  const VORNAWindow_var journal = GetJournal();
  // The journal closes the window in place of the direct call; doing both would close it twice.
  if (journal) {
    journal->Close();
  } else {
    CloseWindow();
  }
}

void LYRFrmWindow::ActivateCB(LYRCommand*, LYRNotification*, void*) {
  LYRFrmLayout* layout = _layout.Get();
  if (!layout || IsLedByRecord()) return;
  if (layout->GetCurrentWindow() != this) {
    const VORNAWindow_var journal = GetJournal();
    if (journal) {
      journal->Activate();
    } else {
      layout->ActivateWindow(this);
    }
  } else {
    if (LYRAfrRepCreationAllowed) LYRAfrForceRepCreation();
    Announce(WINDOW_ACTIVATED());
  }
  // A click on the window itself takes the active state away from its auxiliary window.
  SetActiveAuxWindow(nullptr);
}

void LYRFrmWindow::ArrangeCB(LYRCommand*, LYRNotification*, void* data) {
  const auto& arrangement = *static_cast<const Arrangement*>(data);
  if (!_layout || IsLedByRecord()) return;
  // Like closing, a change of state goes either through the journal or to the layout. A move or a
  // resize has happened already and goes on to the announcement.
  if (arrangement.arrange) {
    const VORNAWindow_var journal = GetJournal();
    if (journal) {
      journal->PutWindowState(arrangement.stateInJournal);
    } else {
      std::invoke(arrangement.arrange, *_layout.Get(), this);
    }
  }
  if (IsHeardByLayoutServiceAlone(arrangement.event())) Announce(arrangement.event());
}

// True for exactly one client of one of the two classes. Two clients give false, even if both are
// of these classes, and so does a missing manager, which is not created just for the question. The
// list counts from 1, so clients[1] is the only client.
bool LYRFrmWindow::IsHeardByLayoutServiceAlone(LYRCallbackEvent event) {
  const LYRCallbackManager* manager = GetCallbackManager(false);
  const LYRListPtrLYRBaseUnknown clients = manager ? manager->GetClients(event) : LYRListPtrLYRBaseUnknown();
  return clients.Size() == 1 && (clients[1]->IsAKindOf("LYRIcoLayoutService") || clients[1]->IsAKindOf("LYRAfrHtmlView"));
}

// Auxiliary windows

LYRFrmAuxWindow* LYRFrmWindow::GetActiveAuxWindow() const { return _activeAuxWindow.Get(); }

HRESULT LYRFrmWindow::AddAuxWindow(LYRFrmAuxWindow* window) {
  if (!window) return E_FAIL;
  // A window that is in the list already is shown as well; E_FAIL then only says that it was not
  // added again.
  window->SetVisibility(LYRDlgShown);
  if (_auxWindows.Locate(window)) return E_FAIL;
  _auxWindows.Append(window);
  return S_OK;
}

HRESULT LYRFrmWindow::RemoveAuxWindow(LYRFrmAuxWindow* window) {
  // Cleared first, so that the active window is never one that has left the list.
  if (window && window == _activeAuxWindow.Get()) _activeAuxWindow = nullptr;
  return window && _auxWindows.RemoveValue(window) ? S_OK : E_FAIL;
}

HRESULT LYRFrmWindow::SetActiveAuxWindow(LYRFrmAuxWindow* windowOrNull) {
  if (windowOrNull && !_auxWindows.Locate(windowOrNull)) return E_FAIL;
  const bool isAnother = _activeAuxWindow.Get() != windowOrNull;
  _activeAuxWindow = windowOrNull;
  LYRFrmLayout* layout = _layout.Get();
  if (!layout) return S_OK;
  // An auxiliary window makes its owner the current window. Null leaves the current window as it
  // is.
  if (windowOrNull && layout->GetCurrentWindow() != this) layout->SetCurrentWindow(this);
  // Comes last, so that the list is updated with the window that is current after the switch
  // above.
  if (isAnother && layout->_menuManager) layout->_menuManager.Get()->UpdateWindowList(layout->GetCurrentWindow());
  return S_OK;
}
