// The tabs of the frame context.
#include <algorithm>

#include "LYRAfrFrameLayoutServices.h"
#include "LYRApplicationFrame.h"
#include "LYRFrmContext.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrWindowManager.h"

namespace {

void AnnounceTab(const LYRString& nameOrEmpty) {
  LYRAfrFrameLayoutServices* services = LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices();
  if (!services) return;
  LYRFrmContextIdNotification notification(nameOrEmpty);
  services->DispatchCallbacks(LYRAfrFrameLayoutServices::CONTEXT_ID_CHANGED(), &notification, nullptr);
}

bool KeepsEditorOfEmptyTab() {
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
  return manager && manager->KeepsEditorOfEmptyTab();
}

}  // namespace

void LYRFrmContext::Tab::Remove(LYRFrmWindow* other) {
  windows.RemoveValue(other);
  if (window == other) window = nullptr;
}

LYRFrmContext::Tab* LYRFrmContext::FindTab(const LYRBaseUnknown* id) {
  const auto found = std::find_if(_tabs.begin(), _tabs.end(), [id](const Tab& tab) { return tab.id == id; });
  // The result points into _tabs and lasts only until a tab is added or removed. A null id finds
  // nothing.
  return id && found != _tabs.end() ? &*found : nullptr;
}

void LYRFrmContext::AddContext(LYRBaseUnknown* tab) {
  if (!LYR_CHECK(tab, "i_pContextId") || !LYR_CHECK(!FindTab(tab), "!pContextData")) return;
  // The count goes on after removals: with Context_Tab_0 and Context_Tab_1 made and the first
  // removed, the next tab is Context_Tab_2.
  static int count = 0;  // no name comes twice
  _tabs.push_back({tab, LYRString("Context_Tab_").Append(count++), nullptr, {}});
}

void LYRFrmContext::RemoveContext(LYRBaseUnknown* tab) {
  if (!LYR_CHECK(FindTab(tab), "-1 != foundIdx")) return;
  // Deactivated while still in the list, so that _currentTab does not go on naming a removed tab.
  if (tab == _currentTab) DeactivateCurrentContext();
  std::erase_if(_tabs, [tab](const Tab& other) { return other.id == tab; });
}

// Subscribers can remove the tab meanwhile, and the layout can choose another window: so each step asks FindTab again.
void LYRFrmContext::SetCurrentContext(LYRBaseUnknown* tab) {
  if (!LYR_CHECK(FindTab(tab), "pContextData") || tab == _currentTab) return;
  // Set before the event, so subscribers see the new tab and a repeated call for it returns at
  // once.
  _currentTab = tab;
  AnnounceTab(FindTab(tab)->name);
  LYRIAfrWindowManager* manager = LYRIAfrWindowManager::GetInstance();
  if (!manager || manager->SetsWindowOfTab() || !FindTab(tab)) return;
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout()) layout->SetCurrentWindow(FindTab(tab)->window);
  const Tab* activated = FindTab(tab);
  // Asked after the layout has acted: if it has put a window into the tab meanwhile, editor and
  // workshop stay.
  if (activated && !activated->window) LeaveEditorAndWorkshop();
  manager->ContextTabActivated(tab);
}

void LYRFrmContext::DeactivateCurrentContext() {
  // Cleared before anything else happens. A nested call then returns at once, and
  // SetCurrentWindowFromLayout finds no current tab, so the left tab keeps its remembered window
  // for its next activation.
  if (!std::exchange(_currentTab, nullptr)) return;
  AnnounceTab("");
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return;
  layout->SetCurrentWindow(nullptr);
  // The layout may have chosen another window instead of none; then the editor and workshop still
  // have a use.
  if (!layout->GetCurrentWindow()) LeaveEditorAndWorkshop();
}

void LYRFrmContext::LeaveEditorAndWorkshop() {
  SetEditor(nullptr);
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->UnsetCurrentWorkshop();
}

// Windows of the tabs

void LYRFrmContext::AddWindowToContext(LYRFrmWindow* window, LYRBaseUnknown* tab) {
  if (!LYR_CHECK(window, "i_pWindow") || !LYR_CHECK(FindTab(tab), "pContextData") || window->IsExtracted()) return;
  // Without this return, the cleaning below would also make the tab forget its current window.
  if (GetContextIdOfFrmWindow(window) == tab) return;
  // Removing the window everywhere first keeps it in one tab at most.
  CleanWindowFromAllContexts(window);
  FindTab(tab)->windows.Append(window);
}

void LYRFrmContext::AddWindowToCurrentContext(LYRFrmWindow* window) {
  if (_currentTab) AddWindowToContext(window, _currentTab);
}

void LYRFrmContext::RemoveWindowFromContext(LYRFrmWindow* window, LYRBaseUnknown* tab) {
  if (Tab* left = FindTab(tab)) left->Remove(window);
}

void LYRFrmContext::CleanWindowFromAllContexts(LYRFrmWindow* window) {
  for (Tab& tab : _tabs) tab.Remove(window);
}

LYRBaseUnknown* LYRFrmContext::GetContextIdOfFrmWindow(const LYRFrmWindow* window) const {
  for (const Tab& tab : _tabs) {
    if (tab.windows.Locate(const_cast<LYRFrmWindow*>(window))) return tab.id;
  }
  return nullptr;
}

LYRList<LYRFrmWindow*> LYRFrmContext::GetWindowsOfCurrentContext() const {
  const Tab* current = const_cast<LYRFrmContext*>(this)->FindTab(_currentTab);
  return current ? current->windows : LYRList<LYRFrmWindow*>();
}

void LYRFrmContext::SetCurrentWindowFromLayout(LYRFrmWindow* windowOrNull) {
  // An extracted window becomes the current window too, but it enters no tab and is not remembered
  // by one.
  _window = windowOrNull;
  Tab* current = FindTab(_currentTab);
  if (!current || (windowOrNull && windowOrNull->IsExtracted())) return;
  if (windowOrNull) AddWindowToContext(windowOrNull, _currentTab);
  // Comes after the window was added, since adding can reset the remembered window.
  // SetCurrentContext later hands this one to the layout.
  current->window = windowOrNull;
}

void LYRFrmContext::RemoveWindowFromCurrentContext(LYRFrmWindow* window) {
  Tab* current = FindTab(_currentTab);
  if (current) current->Remove(window);
  // Removing a window that is not current changes only the tab.
  if (window != _window.Get()) return;
  _window = nullptr;
  // Example: a tab holds two windows and the current one goes; one is left, so the editor stays.
  // When the last one goes as the current window, editor and workshop are left, unless the window
  // manager keeps them.
  if (current && current->windows.Size() == 0 && !KeepsEditorOfEmptyTab()) LeaveEditorAndWorkshop();
}
