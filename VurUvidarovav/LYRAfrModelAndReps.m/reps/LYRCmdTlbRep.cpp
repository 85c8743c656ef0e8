/*
 * Fills a list of check items that show and hide the status bar, the panels and the toolbars, and
 * keeps their marks in step with changes made elsewhere. CreateItems builds the items and _lines,
 * which pairs each check item with the object it stands for. Clicked goes through _lines from item
 * to object, and the callbacks go from object to item. A change of a toolbar's title or place
 * alters the list itself, so ToolbarCB then calls Rebuild instead of setting a mark.
 */
#include "LYRCmdTlbRep.h"

#include <algorithm>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrFlags.h"
#include "LYRAfrPanel.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrToolbars.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCatalogs.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgToolBar.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"
#include "LYRToolbarsHeader.h"

LYRCallbackEvent LYRCmdTlbRep::Statusbar_Visibility_Change_Event() {
  return LYRAfrDialogDisplayCheckHeader::Statusbar_Visibility_Change_Event();
}

static l_LYRApplicationFrame* Frame() { return l_LYRApplicationFrame::GetFrame(); }

// The items

LYRCmdTlbRep::LYRCmdTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdListRep(starter, parent, header) {
  // Both events lead to LockCB, which tells them apart. They are subscribed here and not in
  // CreateItems, so filling the list again does not add them twice.
  for (const LYRCallbackEvent event : {l_LYRApplicationFrame::LockTlbEvent(), l_LYRApplicationFrame::UnlockTlbEvent()})
    AddCallback(this, LYRFrmLayout::GetCurrentLayout(), event, &LYRCmdTlbRep::LockCB);
  CreateItems();
}

void LYRCmdTlbRep::CreateItems() {
  // Cleared before the early return, so that no line of an earlier list stays behind when there is
  // no frame or parent.
  _lines.clear();
  if (!Frame() || !GetParent()) return;
  if (!LYRGetEnv("LYRAfrStatusBarVisible")) AddStatusBar();
  if (LYRAfrIsToolbarsBoxOn()) AddPanels();
  const LYRList<LYRCmdContainer*> toolbars = LYRAfrToolbars::ApplyWorkbench();
  for (LYRCmdContainer* toolbar : toolbars) {
    const LYRUnicodeString& title = toolbar->GetTitle();
    AddLine(toolbar, toolbar->GetCustomerName(), title)->SetHelp(LYRToolbarsHeader::BuildMessage(title));
  }
  if (toolbars.Size() && !LYRAfrUILevelManager::Is3DRAZNavOn()) AddItem(new LYRDlgSeparatorItem(GetParent(), "EndOfToolbars"));
  FollowToolbars();
}

void LYRCmdTlbRep::AddStatusBar() {
  LYRDialog* statusBar = Frame()->GetPermanentDialogArea();
  if (!statusBar) return;
  AddLine(statusBar, "LYRAfrStatusBarCheck", LYRMsgCatalog::BuildMessage("Dravo", "StatusBar.Name"));
  // With panels on, the separator comes from AddPanels instead, so the status bar and the panels
  // form one group.
  if (!LYRAfrIsToolbarsBoxOn()) AddItem(new LYRDlgSeparatorItem(GetParent(), "StatusBarSep"));
  // The list can be built more than once. Without this, each pass would add another subscription
  // to the same status bar.
  RemoveSubscriberCallbacks(this, statusBar);
  AddCallback(this, statusBar, Statusbar_Visibility_Change_Event(), &LYRCmdTlbRep::StatusBarCB);
}

void LYRCmdTlbRep::AddPanels() {
  for (const LYRAfrPanel& panel : LYRAfrPanel::kAll) {
    LYRAfrToolbarsBoxManager* box = LYRAfrToolbarsBoxManager::Get(panel);
    if (!box) continue;
    AddLine(box, LYRString("LYRAfrToolbarBoxesCheck_") + panel.name, panel.GetTitle());
    RemoveSubscriberCallbacks(this, box);
    AddCallback(this, box, LYRAfrToolbarsBoxManager::ToolbarBoxes_Visibility_Change_Event(), &LYRCmdTlbRep::PanelCB);
    // Called by hand for its effect on the new line: it replaces the state and sensitivity that
    // AddLine chose by those of the panel, even while toolbars are locked.
    PanelCB(nullptr, box, nullptr, nullptr, 0);
  }
  AddItem(new LYRDlgSeparatorItem(GetParent(), "ToolbarSep"));
}

LYRDlgCheckItem* LYRCmdTlbRep::AddLine(LYRBaseUnknown* what, const LYRString& name, const LYRUnicodeString& title) {
  auto* item = new LYRDlgCheckItem(GetParent(), name);
  AddItem(item);
  item->SetTitle(title);
  item->SetState(LYRAfrDisplay::IsShown(what) ? LYRDlgCheckOn : LYRDlgCheckOff);
  item->SetSensitivity(LYRDlgToolBar::ToolBarsAreLocked() ? LYRDlgInsensitive : LYRDlgSensitive);
  _lines.push_back({item, what});
  return item;
}

// What the user chooses

void LYRCmdTlbRep::Clicked(LYRDialog* item) {
  // Separators have no entry in _lines, so they match nothing here.
  const auto line = std::find_if(_lines.begin(), _lines.end(), [&](const Line& l) { return l.item.Get() == item; });
  if (line != _lines.end()) LYRAfrDisplay::Show(line->shown.Get(), line->item.Get()->GetState() == LYRDlgCheckOn);
}

// Changes that are made elsewhere

void LYRCmdTlbRep::FollowToolbars() {
  // The earlier subscriptions go first, since the owners and their toolbars may have changed since
  // the last list.
  for (const auto& followed : _followed) RemoveSubscriberCallbacks(this, followed.Get());
  _followed.clear();
  for (LYRCmdWorkbench* owner : LYRAfrToolbars::GetOwners()) {
    AddCallback(this, owner, LYRCmdContainer::SetChildEvent(), &LYRCmdTlbRep::ToolbarCB);
    _followed.emplace_back(owner);
    for (LYRCmdAccess* child = owner->GetChild(); child; child = child->GetNext()) {
      auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
      if (!toolbar) continue;
      // No single event is named here, because ToolbarCB needs several from a toolbar: show, hide,
      // title and next.
      AddCallback(this, toolbar, nullptr, &LYRCmdTlbRep::ToolbarCB);
      _followed.emplace_back(toolbar);
    }
  }
}

void LYRCmdTlbRep::SetState(const void* what, bool isShown) {
  for (const Line& line : _lines) {
    if (line.shown.Get() == what && line.item) line.item.Get()->SetState(isShown ? LYRDlgCheckOn : LYRDlgCheckOff);
  }
}

void LYRCmdTlbRep::ToolbarCB(LYRCallbackEvent event, void* toolbar, LYRNotification*, void*, LYRCallback) {
  if (event == LYRCmdContainer::ShowEvent()) return SetState(toolbar, true);
  if (event == LYRCmdContainer::HideEvent()) return SetState(toolbar, false);
  const bool changesList = event == LYRCmdAccess::SetTitleEvent() || event == LYRCmdAccess::SetNextEvent() ||
                           event == LYRCmdContainer::SetChildEvent();
  // A list is not rebuilt while the frame is being destroyed.
  if (changesList && GetAccess() && !FrameDestroyingFlag) Rebuild();
}

void LYRCmdTlbRep::StatusBarCB(LYRCallbackEvent, void* statusBar, LYRNotification*, void*, LYRCallback) {
  SetState(statusBar, LYRAfrDisplay::IsShown(static_cast<LYRDialog*>(statusBar)));
}

void LYRCmdTlbRep::PanelCB(LYRCallbackEvent, void* box, LYRNotification*, void*, LYRCallback) {
  const LYRAfrPanel* panel = LYRAfrPanel::Find(static_cast<LYRDialog*>(box)->GetName());
  SetState(box, panel->IsShown());
  for (const Line& line : _lines) {
    if (line.shown.Get() == box && line.item)
      line.item.Get()->SetSensitivity(panel->HasContent() ? LYRDlgSensitive : LYRDlgInsensitive);
  }
}

void LYRCmdTlbRep::LockCB(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  const bool locked = event == l_LYRApplicationFrame::LockTlbEvent();
  for (const Line& line : _lines) {
    // Lines of panels keep their sensitivity on lock and unlock, because PanelCB sets it by
    // whether the panel has content.
    const bool isPanel = LYRSysDynamicCast<LYRAfrToolbarsBoxManager>(line.shown.Get());
    if (line.item && !isPanel) line.item.Get()->SetSensitivity(locked ? LYRDlgInsensitive : LYRDlgSensitive);
  }
}
