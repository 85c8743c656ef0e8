/*
 * Carries out entries of the Window menu with the help of one table. The constructor settles the
 * name of the action, and Activate looks for its row. A row acts on the layout, or on the current
 * window, where a journal can take over. Each object is meant for one choice, as Activate requests
 * its destruction.
 */
#include "LYRFrmWindowCmd.h"

#include "LYRAfrBarInterfaces.h"
#include "LYRAfrFrameLayoutServices.h"
#include "LYRCommandHeader.h"
#include "LYRDlgDocument.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrWindowManager.h"
#include "VORNAAutomation.h"

LYR_DEFINE_CLASS(LYRFrmWindowCmd, LYRCommand)
LYR_CREATOR(LYRFrmWindowCmd, LYRString*)

namespace {

struct Action {
  const char* name;
  void (*onLayout)(LYRFrmLayout& layout);
  void (*onWindow)(LYRFrmLayout& layout, LYRFrmWindow& window);  // only while there is a current window
  HRESULT (*inJournal)(VORNAWindow& window);                     // in place of onWindow, while the execution log is active
};

// Lets the window manager tile, if there is one that can; else the layout.
template <int inManager, int inMainWindow>
void Tile(LYRFrmLayout& layout) {
  // The two numbers exist because the manager and the layout count differently: TileWinH is 1 for
  // the manager but 0 for the layout, TileWinV the other way round.
  LYRAfrFrameLayoutServices* services = LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices();
  if (services && LYRIAfrVIDWindowLayoutManager_var(LYRIAfrWindowManager::GetInstance()))
    return services->TileInActiveTabPage(inManager);
  layout.FrmMDITile(inMainWindow);
}

template <int vertical>
void OpenTabGroup(LYRFrmLayout&) {
  LYRDlgDocumentProtected::MDITabNewGroup(LYRSysDynamicCast<LYRDlgDocument>(LYRFrmLayout::applicationWindow), vertical);
}

void ToggleDashboardPage(LYRFrmLayout& layout, LYRFrmWindow& window) {
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
  // Without a manager there are no dashboard pages, and the entry toggles the window itself.
  if (!manager) {
    return window.GetWindowMDIState() == LYRFrmWindowMaximized ? layout.FrmMDIRestore(&window) : layout.FrmMDIMaximize(&window);
  }
  // Starts at 0, so if the manager leaves it untouched the page counts as not maximized and gets
  // maximized.
  unsigned char maximized = 0;
  manager->GetDashboardPageMaximizedState(&window, maximized);
  manager->SetDashboardPageMaximizedState(&window, !maximized);
}

void MoveIntoNewTab(LYRFrmLayout&, LYRFrmWindow& window) {
  if (LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance()) manager->MoveIntoNewTab(&window);
}

void OpenNewWindow(LYRFrmLayout& layout, LYRFrmWindow& window) { layout.SetCurrentWindow(window.DuplicateWindow()); }

HRESULT OpenNewWindowInJournal(VORNAWindow& window) {
  VORNAWindow* created = nullptr;
  const HRESULT result = window.NewWindow(created);
  // The reference that NewWindow hands out belongs to the caller. Nothing here needs it, and
  // keeping it would hold the object forever.
  if (created) created->Release();
  return result;
}

// One function for each state, since the table holds plain function pointers, which cannot carry a
// value along.
template <VORNAWindowState state>
HRESULT PutState(VORNAWindow& window) {
  return window.PutWindowState(state);
}

// Names must stay unique, because Activate does not stop after a window action. A row without
// inJournal acts directly even while the log is active.
constexpr Action kActions[] = {
    {"TileWinH", &Tile<1, 0>, nullptr, nullptr},
    {"TileWinV", &Tile<0, 1>, nullptr, nullptr},
    {"TileWinG", &Tile<2, 2>, nullptr, nullptr},
    {"ArrangeIcon", [](LYRFrmLayout& layout) { layout.FrmMDIIconArrange(); }, nullptr, nullptr},
    {"NewHorizontalTabGroup", &OpenTabGroup<0>, nullptr, nullptr},
    {"NewVerticalTabGroup", &OpenTabGroup<1>, nullptr, nullptr},
    {"MaximizeWidget", nullptr, &ToggleDashboardPage, nullptr},
    {"MoveIntoNewTab", nullptr, &MoveIntoNewTab, nullptr},
    {"DeleteWin", nullptr, [](LYRFrmLayout&, LYRFrmWindow& window) { window.DeleteWindow(); },
     [](VORNAWindow& window) { return window.Close(); }},
    {"NewWindow", nullptr, &OpenNewWindow, &OpenNewWindowInJournal},
    {"MaximizeWin", nullptr, [](LYRFrmLayout& layout, LYRFrmWindow& window) { layout.FrmMDIMaximize(&window); },
     &PutState<VORNAWindowMaximized>},
    {"MinimizeWin", nullptr, [](LYRFrmLayout& layout, LYRFrmWindow& window) { layout.FrmMDIMinimize(&window); },
     &PutState<VORNAWindowMinimized>},
    {"RestoreWin", nullptr, [](LYRFrmLayout& layout, LYRFrmWindow& window) { layout.FrmMDIRestore(&window); },
     &PutState<VORNAWindowNormal>},
};

}  // namespace

LYRFrmWindowCmd::LYRFrmWindowCmd(LYRString* argument)
    : LYRCommand(nullptr, "LYRFrmWindowCmd", LYRCommandShared), _action(LYRCommandHeader::GetCurrentArgument()) {
  // The creator's argument, which may be null, counts only when the header has none.
  if (_action.IsEmpty() && argument) _action = *argument;
}

LYRStatusChangeRC LYRFrmWindowCmd::Activate(LYRCommand*, LYRNotification*) {
  // Requested first, so that it also holds for the early return. Being delayed, it leaves _action
  // valid for the loop.
  RequestDelayedDestruction();
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return 0;
  for (const Action& action : kActions) {
    if (_action != action.name) continue;
    if (action.onLayout) action.onLayout(*layout);
    // Fetched after the layout's action. The handle keeps the window while closing it may drop
    // other references.
    const LYRHandle<LYRFrmWindow> window = layout->GetCurrentWindow();
    if (!action.onWindow || !window) break;
    const VORNAWindow_var journal = action.inJournal ? LYRGetJournal<VORNAWindow>(window.Get()) : nullptr;
    if (journal) {
      action.inJournal(*journal.Get());
    } else {
      action.onWindow(*layout, *window.Get());
    }
  }
  return 0;
}
