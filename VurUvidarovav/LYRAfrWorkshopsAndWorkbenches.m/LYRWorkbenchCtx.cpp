/*
 * Builds a contextual menu afresh each time it is shown and carries out the choice. For each
 * favourite workbench, OpenCB makes a plain entry or, if its workshop has windows to go to, a
 * submenu through AddWindows. AddEntry records each item in _entries with its workbench and
 * windows. ChooseCB finds that record by the item and, depending on the number of windows, starts
 * a transition, calls GoTo or opens the selector box, whose Choose ends in GoTo as well.
 */
#include "LYRWorkbenchCtx.h"

#include <algorithm>

#include "LYRActiveObject.h"
#include "LYRAfrChangeWorkbenchCmd.h"
#include "LYRAfrFrameUtilities.h"
#include "LYRCatalogs.h"
#include "LYRCmdWorkshop.h"
#include "LYRDlgMenuItems.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRFrmWindow.h"
#include "LYRWorkbench.h"

namespace {

constexpr size_t kMostWindows = 11;

LYRFrmWindowChoices WindowsIn(const LYRString& workshop) {  // the one used last comes first
  LYRFrmWindowChoices windows;
  LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout();
  if (!layout) return windows;
  for (LYRFrmWindow* window : layout->GetWindowList(LYRFrmLayout::All, LYRFrmLayout::LatestFirst)) {
    LYRFrmEditor* editor = window->GetEditor();
    if (editor && editor->InternalGetActiveObject()->GetWorkshop() == workshop) windows.emplace_back(window);
  }
  return windows;
}

}  // namespace

LYRWorkbenchCtx::LYRWorkbenchCtx(LYRDialog* parent) : LYRDlgContextualMenu(parent, "WorkbenchMenu", 0x20000) {
  AddAnalyseNotificationCB(this, GetVisibilityNotification(), &LYRWorkbenchCtx::OpenCB);
}

void LYRWorkbenchCtx::OpenCB(LYRCommand*, LYRNotification*, void*) {
  _entries.clear();  // the items of the last opening are gone
  if (GetVisibility() != LYRDlgShown) return;
  for (LYRWorkbench* workbench : LYRWorkbench::GetFavWorkbenches()) {
    // A node without a father stands for the workshop itself, so its own name is looked for.
    const LYRWorkbench* workshop = workbench->GetFather() ? workbench->GetFather() : workbench;
    const LYRFrmWindowChoices windows = WindowsIn(workshop->GetName());
    // A plain entry is enough if the workshop has no window or only the current one, which
    // AddWindows would leave out anyway.
    if (windows.empty() || (windows.size() == 1 && windows[0].Get() == LYRFrmLayout::FindCurrentWindow())) {
      AddEntry(this, workbench->GetName(), workbench->GetTitle(), workbench->GetName(), {})
          ->SetIconName(workbench->GetIconName(LYRWorkbench::NormalContextual));
    } else {
      AddWindows(*workbench, windows);
    }
  }
}

void LYRWorkbenchCtx::AddWindows(LYRWorkbench& workbench, const LYRFrmWindowChoices& windows) {
  const LYRString& name = workbench.GetName();
  auto* menu = new LYRDlgSubMenu(this, name);
  menu->SetTitle(workbench.GetTitle());
  menu->SetIconName(workbench.GetIconName(LYRWorkbench::NormalContextual));
  size_t listed = 0;
  for (size_t i = 0; i < windows.size() && listed < kMostWindows; ++i) {
    if (windows[i].Get() == LYRFrmLayout::FindCurrentWindow()) continue;
    // The item is named after the window's place in the full list, so the current window leaves a
    // gap: if it comes first, the items start with "2".
    AddEntry(menu, LYRString().Append(int(i) + 1), LYRAfrShortenMenuTitle(windows[i].Get()->GetTitle()), name, {windows[i]});
    ++listed;
  }
  // With 11 windows, one of them current, 10 are listed and this entry follows. With 11 and the
  // current one not among them, all are listed and it is left out.
  if (windows.size() >= kMostWindows && windows.size() > listed) {
    AddEntry(menu, "MoreWindows",
             LYRMsgCatalog::BuildMessage("LYRWindowChooserHeader", "MoreWindows.Title", nullptr, 0, "More Windows..."), name,
             windows);
  }
  AddEntry(menu, name, LYRMsgCatalog::BuildMessage("LYRWorkbenchCtx", "BestGuess.Title", nullptr, 0, "<Best guess>"), name, {})
      ->SetIconName(workbench.GetIconName(LYRWorkbench::NormalRep));
}

LYRDialog* LYRWorkbenchCtx::AddEntry(LYRDialog* menu, const LYRString& name, const LYRUnicodeString& title,
                                     const LYRString& workbench, LYRFrmWindowChoices windows) {
  auto* item = new LYRDlgPushItem(menu, name);
  item->SetTitle(title);
  if (windows.empty()) item->SetHelp(LYRWorkbench::GetWorkbench(workbench)->GetHelp());
  // The full title serves as help, since the item itself shows a shortened one. An entry with
  // several windows gets no help.
  if (windows.size() == 1) item->SetHelp(windows[0].Get()->GetTitle());
  AddAnalyseNotificationCB(item, item->GetMenuIActivateNotification(), &LYRWorkbenchCtx::ChooseCB);
  _entries.push_back({item, workbench, std::move(windows)});
  return item;
}

void LYRWorkbenchCtx::ChooseCB(LYRCommand* item, LYRNotification*, void*) {
  const auto found = std::find_if(_entries.begin(), _entries.end(), [=](const Entry& entry) { return entry.item.Get() == item; });
  if (found == _entries.end()) return;
  // This is a copy, so the choice can be carried out even if OpenCB clears _entries meanwhile.
  const Entry entry = *found;
  if (entry.windows.size() > 1) {
    LYRMakeOnlyBox<LYRWorkbenchAndWindowSelector>(entry.workbench, entry.windows);
  } else if (entry.windows.size() == 1) {
    GoTo(entry.workbench, LYRSysDynamicCast<LYRFrmWindow>(entry.windows[0].Get()));
  } else {
    LYRWorkbench::DoTransition(entry.workbench);
  }
}

void LYRWorkbenchCtx::GoTo(const LYRString& workbench, LYRFrmWindow* window) {
  const LYRFrmWindow* current = LYRFrmLayout::FindCurrentWindow();
  if (!window) return;
  // If the window shares the current editor, the current workshop changes its workbench by a
  // command, unless it is in that workbench already. Both branches then go on to the window.
  if (current && current->GetEditor() == window->GetEditor()) {
    LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
    LYRCmdWorkbench* wanted = workshop ? workshop->FindWorkbench(workbench) : nullptr;
    if (wanted && workshop->GetCurrentWorkbenchName() != workbench) new LYRAfrChangeWorkbenchCmd(workshop, wanted);
  } else if (const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(workbench); descriptor && descriptor->GetFather()) {
    LYRWorkbench::SetNextWorkbench(descriptor->GetFather()->GetName(), workbench);  // the window's workshop begins with it
  }
  new LYRWindowChooserItemCmd(window);
}

LYRWorkbenchAndWindowSelector::LYRWorkbenchAndWindowSelector(const LYRString& workbench, const LYRFrmWindowChoices& windows)
    : LYRCmdWindowSelector(windows), _workbench(workbench) {}

const char* LYRWorkbenchAndWindowSelector::GetResourceFilename(int level) {
  // Level 0 is this class's own name; level 1 asks the base class for its level 0, and so on
  // upwards.
  return level <= 0 ? "LYRWorkbenchAndWindowSelector" : LYRCmdWindowSelector::GetResourceFilename(level - 1);
}

void LYRWorkbenchAndWindowSelector::Choose(LYRDlgDialog* window) {
  LYRWorkbenchCtx::GoTo(_workbench, LYRSysDynamicCast<LYRFrmWindow>(window));
}
