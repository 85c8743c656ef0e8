#include "LYRFrmLayout.h"

#include <unordered_map>

#include "LYRAfrFlags.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRAfrFrameServices.h"
#include "LYRAfrLevels.h"
#include "LYRAfrWindowPrivateServices.h"
#include "LYRApplicationFrame.h"
#include "LYRDlgDocument.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmDragAndDrop.h"
#include "LYRFrmEditor.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmViewManager.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrWindowManager.h"
#include "LYRPathElement.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRFrmLayout, LYRDlgFrame)

namespace {

LYRFrmLayout* currentLayout = nullptr;
LYRTrace trace("FRMCUR");

// False: windows have numbered titles of their own, whatever they show.
bool AreWindowsNamedAfterDocuments() { return IsNewRecordVersion("AFR_TAB_NAME") && !LYRGetEnv("NO_LYRAfrSceneName"); }

template <class F>
LYRListPtrLYRFrmWindow Select(const LYRListPtrLYRFrmWindow& windows, F wanted) {
  LYRListPtrLYRFrmWindow selected;
  for (LYRFrmWindow* window : windows) {
    if (wanted(window)) selected.Append(window);
  }
  return selected;
}

bool IsMinimized(const LYRFrmWindow* window) { return window->GetWindowMDIState() == LYRFrmWindowMinimized; }
bool IsNotMinimized(const LYRFrmWindow* window) { return !IsMinimized(window); }

LYRFrmWindow* FindLatest(LYRListPtrLYRFrmWindow windows, int (*byUse)(const LYRFrmWindow*, const LYRFrmWindow*)) {
  windows.QuickSort(byUse);
  return windows.Size() ? windows[1] : nullptr;
}

LYRListPtrLYRFrmWindow WindowsOfCurrentTab() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  return context ? context->GetWindowsOfCurrentContext() : LYRListPtrLYRFrmWindow();
}

}  // namespace

LYRFrmLayout::LYRFrmLayout(LYRDialog* viewerFrame) : LYRDlgFrame(viewerFrame, "LYRFrmLayoutFrame") {
  Attach4Sides(new LYRDlgFrame(this, "LayoutMainViewerFrame"));
  currentLayout = this;
  _mainWindow = LYRSysDynamicCast<LYRDlgDocument>(GetFatherWindow());
  applicationWindow = _mainWindow.Get();
  applicationName() = applicationWindow ? applicationWindow->GetTitle() : LYRUnicodeString();
  _menuManager = new LYRFrmMenuManager(this);
  _viewManager = new LYRFrmViewManager(applicationWindow);
  LYRSetViewerDropTarget(&LYRFrmDropTarget::Find);
  AddCallback(this, this, LYRFrmWindow::WINDOW_CREATED(), &LYRFrmLayout::WindowCB);
  AddCallback(this, this, LYRFrmWindow::WINDOW_DELETED(), &LYRFrmLayout::WindowCB);
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetOfImmersiveFrame();
  if (manager) manager->InitImmersiveLayout();
}

LYRFrmLayout::~LYRFrmLayout() {
  if (_menuManager) _menuManager.Get()->RequestDelayedDestruction();
  if (currentLayout != this) return;
  currentLayout = nullptr;
  applicationWindow = nullptr;
}

LYRFrmLayout* LYRFrmLayout::GetCurrentLayout() { return currentLayout; }

void LYRFrmLayout::AnnounceOnLayout(LYRCallbackEvent event, LYRBaseUnknown* senderOrNull) {
  LYRCallbackManager* manager = currentLayout ? currentLayout->GetCallbackManager(false) : nullptr;
  if (manager) manager->DispatchCallbacks(event, nullptr, senderOrNull);
}

LYRUnicodeString& LYRFrmLayout::applicationName() {
  static auto* const name = new LYRUnicodeString;
  return *name;
}

const char* LYRFrmLayout::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrmLayout" : LYRDlgFrame::GetResourceFilename(level - 1);
}

LYRFrmViewManager* LYRFrmLayout::GetViewManager() const { return _viewManager.Get(); }

// Windows that come and go

void LYRFrmLayout::WindowCB(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
  auto* window = static_cast<LYRFrmWindow*>(sender);
  if (event == LYRFrmWindow::WINDOW_CREATED()) return AddWindow(window);
  const bool wasCurrent = window == _current.Get();
  RemoveWindow(window);
  if (!wasCurrent) return;
  // Another window of the same document becomes current, if there is one.
  LYRFrmEditor* editor = window->GetEditor();
  const auto shows = [editor](const LYRFrmWindow* other) { return other->GetEditor() == editor && IsNotMinimized(other); };
  const bool stays = editor && !editor->GetClosingStatus();
  ActivateWindow(stays ? FindLatest(Select(_windows, shows), DecreaseOrder) : nullptr);
  BringToFront(_current.Get());
}

void LYRFrmLayout::AddWindow(LYRFrmWindow* window) {
  if (!window) return;
  window->SetVisibility(LYRDlgShown);
  if (_windows.Locate(window)) return;
  _windows.Append(window);
  UpdateWindowList();
}

void LYRFrmLayout::RemoveWindow(LYRFrmWindow* window) {
  if (window == _current.Get()) _current = nullptr;
  if (_windows.RemoveValue(window)) UpdateWindowList();
}

void LYRFrmLayout::UpdateWindowList() {
  std::vector<LYRListPtrLYRFrmWindow> groups;  // of windows with the same base name
  std::unordered_map<LYRUnicodeString, size_t> groupOf;
  for (LYRFrmWindow* window : _windows) {
    const auto [group, isNew] = groupOf.try_emplace(window->GetBaseName(), groups.size());
    if (isNew) groups.emplace_back();
    groups[group->second].Append(window);
  }
  const bool numbersGoOn = LYRGetEnv("KMR_PWV_IN") && IsNewRecordVersion("AFR_WINDOW_NB_UNINIT");
  int number = 0;
  for (const LYRListPtrLYRFrmWindow& group : groups) {
    if (!numbersGoOn) number = 0;
    NameWindows(group, number);
  }

  if (_menuManager) _menuManager.Get()->SetWindowList();
  if (_windows.Size() > 0) return;
  if (_viewManager) _viewManager.Get()->SetVisibility(LYRDlgHidden);
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->UnsetCurrentWorkshop();
}

// "B", or "B:1", "B:2" when there are several. A title that somebody else has set stays.
void LYRFrmLayout::NameWindows(const LYRListPtrLYRFrmWindow& group, int& number) {
  const bool isOnlyOne = number == 0 && group.Size() == 1;
  const bool named = AreWindowsNamedAfterDocuments();
  for (LYRFrmWindow* window : group) {
    ++number;
    const LYRUnicodeString& baseName = window->GetBaseName();
    const LYRUnicodeString title = isOnlyOne ? baseName : baseName + ":" + LYRUnicodeString::BuildFromNum(number);
    const LYRUnicodeString& former = window->GetTitle();
    const bool isOurs = former.IsEmpty() || former == window->_titleOfLayout || former.SearchSubString("LYRFrmWindow") == 0;
    if (named && isOurs) {
      window->SetTitle(title);
      window->_titleOfLayout = title;
    } else if (isOnlyOne && window->IsAKindOf("LYRAfrHomeFrmWin")) {
      window->SetTitle(baseName);
    }
    window->SetName(LYRString("LYRFrmWindow").Append(number));
  }
}

// The current window

LYRFrmWindow* LYRFrmLayout::GetCurrentWindow() const { return _current.Get(); }

LYRFrmWindow* LYRFrmLayout::FindCurrentWindow() { return currentLayout ? currentLayout->GetCurrentWindow() : nullptr; }

void LYRFrmLayout::SetCurrentWindow(LYRFrmWindow* windowOrNull) {
  trace.Print("SetCurrentWindow: %s\n", windowOrNull ? windowOrNull->GetName().CastToCharPtr() : "");
  if (windowOrNull && windowOrNull->GetWindowMDIState() != LYRFrmWindowMaximized) FrmMDIRestore(windowOrNull);
  if (_current && _current.Get() == windowOrNull) return;
  ActivateWindow(windowOrNull);
  BringToFront(_current.Get());
}

void LYRFrmLayout::ShowNewWindow(LYRFrmWindow* windowOrNull) {
  if (!windowOrNull || !currentLayout || windowOrNull == currentLayout->GetCurrentWindow()) return;
  currentLayout->SetCurrentWindow(windowOrNull);
}

void LYRFrmLayout::BringToFront(LYRFrmWindow* window) {
  if (window && _mainWindow) _mainWindow.Get()->MDIActivate(window);
}

void LYRFrmLayout::ActivateWindow(LYRFrmWindow* windowOrNull) {
  LYRFrmWindow* window = _windows.Locate(windowOrNull) ? windowOrNull : ChooseWindow();
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) {
    if (LYRBaseUnknown* tab = window ? context->GetContextIdOfFrmWindow(window) : nullptr) context->SetCurrentContext(tab);
    context->SetCurrentWindowFromLayout(window);
  }
  const bool isCurrent = window && window == _current.Get();
  if (isCurrent && LYRAfrImmersiveFrame_IsActive() &&
      LYRAfrWindowPrivateServices::GetDistinctionActivationCreationWindowCounterVersioning()) {
    return;
  }
  if (_current && !isCurrent) {
    _current.Get()->Deactivate();
    if (!_windows.Locate(window)) window = ChooseWindow();  // a subscriber to WINDOW_DEACTIVATED has closed it
  }
  _current = window;
  if (window) window->Activate();
  if (_menuManager) _menuManager.Get()->UpdateWindowList(_current.Get());
}

LYRFrmWindow* LYRFrmLayout::ChooseWindow() {
  if (LYRAfrImmersiveFrame_IsActive() && !LYRAfrIsExitInProgress()) {
    LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
    LYRFrmWindow* window = FindLatest(WindowsOfCurrentTab(), DecreaseOrder);
    if (window || (manager && !manager->SetsWindowOfTab())) return window;  // the manager may want an empty tab
  }
  LYRFrmWindow* window = FindLatest(Select(_windows, IsNotMinimized), DecreaseOrder);
  return window ? window : FindLatest(_windows, DecreaseOrder);
}

void LYRFrmLayout::ActivateEditor(LYRFrmEditor* editor) {
  trace.Print("ActivateEditor: %s\n", editor ? editor->GetName().CastToCharPtr() : "");
  if (!editor || editor == LYRFrmEditor::GetCurrentEditor() || editor->GetClosingStatus()) return;
  {
    const LYRFrmContext::Hold oneChange(LYRFrmContext::GetContext());
    const LYRScopedValue<bool> reactivating(EditorReactivationFlag, true);
    editor->Activate();
    const LYRPathElement path = editor->GetActivePath();
    if (path.GetSize() > 0) editor->SetActivePath(path);
  }
  if (_menuManager) _menuManager.Get()->SetWindowList();
}

// Lists of windows

int LYRFrmLayout::IncreaseOrder(const LYRFrmWindow* a, const LYRFrmWindow* b) {
  return a->GetWindowOrder() - b->GetWindowOrder();
}
int LYRFrmLayout::DecreaseOrder(const LYRFrmWindow* a, const LYRFrmWindow* b) { return IncreaseOrder(b, a); }

const LYRListPtrLYRFrmWindow& LYRFrmLayout::GetWindowList(int filter, int order) {
  if (filter == All && order == AsStored) return _windows;
  _result.RemoveAll();
  if (filter < All || filter > OfCurrentTab || order < AsStored || order > LatestFirstWithoutUnused) return _result;
  switch (filter) {
    case All:
      _result = _windows;
      break;
    case NotMinimized:
      _result = Select(_windows, IsNotMinimized);
      break;
    case Minimized:
      _result = Select(_windows, IsMinimized);
      break;
    case OfCurrentTab:
      _result = WindowsOfCurrentTab();
      break;
  }
  if (order == LatestFirstWithoutUnused) {
    _result = Select(_result, [](const LYRFrmWindow* window) { return window->GetWindowOrder() > 0; });
  }
  if (order != AsStored) _result.QuickSort(order == OldestFirst ? IncreaseOrder : DecreaseOrder);
  return _result;
}

int LYRFrmLayout::GetWindowCount(int filter) const {
  switch (filter) {
    case All:
      return _windows.Size();
    case NotMinimized:
      return Select(_windows, [](const LYRFrmWindow* window) { return window->GetWindowMDIState() == LYRFrmWindowNormal; })
          .Size();
    case Minimized:
      return Select(_windows, IsMinimized).Size();
    case OfCurrentTab:
      return WindowsOfCurrentTab().Size();
    default:
      return 0;
  }
}

// Arrangement

void LYRFrmLayout::GroupWindows(const LYRListPtrLYRFrmWindow& windows, int mode) {
  LYRAfrFrameLayoutServices* services = LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices();
  if (windows.Size() == 0 || !services) return;
  services->SetDashboardPageMaximizedState(windows[1], 0);
  for (int i = 2; i <= windows.Size(); ++i) {
    services->MoveWindowTo(windows[i], windows[i - 1], mode ? LYRAfrSnapBeside : LYRAfrSnapBelow);
  }
}

// Either all windows are maximized or none. Called when one of them is not any more.
void LYRFrmLayout::LeaveMaximized() {
  for (LYRFrmWindow* window : _windows) {
    if (window->GetWindowMDIState() == LYRFrmWindowMaximized) window->SetWindowMDIState(LYRFrmWindowNormal);
  }
}

void LYRFrmLayout::SetAllStates(LYRFrmWindowState state) {
  for (LYRFrmWindow* window : _windows) window->SetWindowMDIState(state);
}

void LYRFrmLayout::FrmMDICascade(int mode) {
  if (_mainWindow) _mainWindow.Get()->MDICascade(mode);
  LeaveMaximized();
}

void LYRFrmLayout::FrmMDITile(int mode) {
  GroupWindows(_windows, mode);
  if (_mainWindow) _mainWindow.Get()->MDITile(mode);
  LeaveMaximized();
}

void LYRFrmLayout::FrmMDIIconArrange() {
  if (_mainWindow) _mainWindow.Get()->MDIIconArrange();
}

void LYRFrmLayout::FrmMDIMaximize(LYRFrmWindow* window) {
  if (!window) return;
  if (_mainWindow) _mainWindow.Get()->MDIMaximize(window);
  SetAllStates(LYRFrmWindowMaximized);
}

void LYRFrmLayout::FrmMDIMinimize(LYRFrmWindow* window) {
  if (!window) return;
  if (_mainWindow) _mainWindow.Get()->MDIMinimize(window);
  LeaveMaximized();
  window->SetWindowMDIState(LYRFrmWindowMinimized);
}

void LYRFrmLayout::FrmMDIRestore(LYRFrmWindow* window) {
  if (!window) return;
  if (_mainWindow) _mainWindow.Get()->MDIRestore(window);
  LeaveMaximized();
  window->SetWindowMDIState(LYRFrmWindowNormal);
}

void LYRFrmLayout::FrmMDINext(LYRFrmWindow* window) {
  if (window && _mainWindow) _mainWindow.Get()->MDINext(window);
}

void LYRFrmLayout::FrmMDIPrevious(LYRFrmWindow* window) {
  if (window && _mainWindow) _mainWindow.Get()->MDIPrevious(window);
}

void LYRFrmLayout::FrmMDIClose(LYRFrmWindow* window) {
  if (window) window->CloseWindow();
}
