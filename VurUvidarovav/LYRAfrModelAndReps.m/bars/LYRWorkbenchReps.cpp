/*
 * Puts entries for starting workbenches into menus and toolbars. The entries come from a single
 * name, the user's categories, the market lists or the favourites. AddWorkbenchItem gives an item
 * its texts and icons, while the item's name says what to start: Clicked hands that name to
 * StartWorkbench. The reps for markets and favourites call FollowFavourites before CreateItems,
 * and a later change of the favourites leads to Rebuild. LYRQuickStartRep and LYRWorkButtonRep
 * stand apart: one makes a single item from its command header, the other extends an ordinary
 * toolbar button.
 */
#include "LYRWorkbenchReps.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRDlgButtons.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYREnvironment.h"
#include "LYRFrmAbendInfo.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchCtx.h"
#include "LYRWorkbenchSubcategory.h"

LYR_DEFINE_CLASS(LYRPreferredWorkbenchRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRUserCategoryRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRMarketSolutionRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRWorkbenchRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRWorkbenchTlbRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRQuickStartRep, LYRCmdStarterRep)
LYR_DEFINE_CLASS(LYRWorkButtonRep, LYRCmdStarterRepTBar)

void LYRWorkbenchListRep::StartWorkbench(const LYRString& name) {
  // The workbench's name is both the catalogue and the start of the key: for "Abc" this looks up
  // "Abc.Title" in the catalogue "Abc". Without a text there, the bare name is recorded.
  LYRUnicodeString title = LYRMsgCatalog::BuildMessage(name, name + ".Title");
  if (title.IsEmpty()) title = name;
  // Recorded before the transition, so that the abend information already names this start while
  // the switch is running.
  LYRFrmAbendInfo::Get()->SetCommand(LYRMsgCatalog::BuildMessage("LYRFrmAbendInfo", "Start") + title, "", "", "");
  LYRWorkbench::DoTransition(name);
}

void LYRWorkbenchListRep::Clicked(LYRDialog* item) {
  // Has to be a copy: the item that owns the name can be gone before StartWorkbench has finished
  // with it. For the same reason nothing may touch the item or a member after that call.
  const LYRString name = item->GetName();
  if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(item)) button->SetState(LYRDlgCheckOff);  // the switch may be refused
  StartWorkbench(name);                                                                             // ends the item, and this rep
}

// A null workbench still gives an entry, which then has nothing but its name. The caller decides
// whether that is wanted.
void LYRWorkbenchListRep::AddWorkbenchItem(LYRDialog* item, LYRWorkbench* workbenchOrNull) {
  AddItem(item);
  if (!workbenchOrNull) return;
  item->SetTitle(workbenchOrNull->GetTitle());
  item->SetHelp(workbenchOrNull->GetHelp());
  item->SetLongHelp(workbenchOrNull->GetLongHelp());
  item->SetAcceleratorString(workbenchOrNull->GetAccelerator());
  const LYRString icon = workbenchOrNull->GetIconName(LYRWorkbench::NormalRep);
  // The normal icon decides for all three: without it, pressed and focused icons are not set
  // either.
  if (!icon.IsEmpty())
    item->SetIconName(icon, workbenchOrNull->GetIconName(LYRWorkbench::PressedRep),
                      workbenchOrNull->GetIconName(LYRWorkbench::FocusedRep));
}

void LYRWorkbenchListRep::FollowFavourites() {
  AddCallback(this, LYRWorkbench::GetFirstWorkbench(), LYRWorkbench::FavWorkbenchesUpdate(),
              &LYRWorkbenchListRep::FavouritesChanged);
}
void LYRWorkbenchListRep::FavouritesChanged(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
  // Subscribing only when the publisher has changed avoids a second callback on the same
  // workbench, which would rebuild the list twice for one update.
  if (publisher != LYRWorkbench::GetFirstWorkbench()) FollowFavourites();  // the registry was built anew
  Rebuild();
}

LYRPreferredWorkbenchRep::LYRPreferredWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header,
                                                   const LYRString& workbench)
    : LYRWorkbenchListRep(starter, parent, header) {
  // A workbench that may not be created leaves this rep without an item.
  if (LYRWorkbench::OkToCreate(workbench.CastToCharPtr()))
    AddWorkbenchItem(new LYRDlgPushItem(parent, workbench), LYRWorkbench::GetWorkbench(workbench));
}

LYRUserCategoryRep::LYRUserCategoryRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRWorkbenchListRep(starter, parent, header) {
  const LYRIDeployedWorkbenchesManager_var manager = l_LYRApplicationFrame::GetFrame();
  LYRListValLYRBaseUnknown_var categories;
  if (!manager || FAILED(manager->GetUserCategories(categories))) return;
  for (const LYRIUserCategory_var category : categories) {
    if (category) AddCategory(category.Get());
  }
  // The line sets the categories off from what follows in the parent menu, so it is left out when
  // no category has given a submenu.
  if (!IsEmpty()) AddItem(new LYRDlgSeparatorItem(parent, "WorkbenchRepSep"));
}

void LYRUserCategoryRep::AddCategory(LYRIUserCategory* category) {
  LYRString name;
  LYRListValLYRBaseUnknown_var workbenches;
  category->GetName(name);
  if (FAILED(category->GetDeployedWorkbenches(workbenches)) || !workbenches.Size()) return;
  auto* menu = new LYRDlgSubMenu(GetParent(), name);
  // The rep's list is flat: it holds the submenu and, after it, the submenu's items, although in
  // the dialog tree those are children of the menu.
  AddItem(menu);
  const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(name, name + ".Title");
  menu->SetTitle(title.IsEmpty() ? LYRUnicodeString(name) : title);  // users name them
  menu->SetIconName(LYRRscCatalog::BuildResource(name, name + ".Icon"));
  for (const LYRIDeployedWorkbench_var deployed : workbenches) {
    LYRString id;
    if (!deployed || FAILED(deployed->GetName(id))) continue;
    LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(id);
    if (workbench && !workbench->IsTransient()) AddWorkbenchItem(new LYRDlgPushItem(menu, id), workbench);
  }
}

LYRMarketSolutionRep::LYRMarketSolutionRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRWorkbenchListRep(starter, parent, header) {
  FollowFavourites();  // texts of workbenches may change, too
  CreateItems();
}

void LYRMarketSolutionRep::CreateItems() {
  const LYRListValLYRString &markets = LYRWorkbench::GetMarketList(), &icons = LYRWorkbench::GetMarketIconList();
  const LYRListValLYRUnicodeString& titles = LYRWorkbench::GetMarketTitleList();
  const LYRList<LYRListValLYRString>& entries = LYRWorkbench::GetMarketAndWorkbenches();
  // The lists run in parallel and count from 1, but may differ in length. With 3 markets, 2 entry
  // lists and 1 title, two menus are made, the second with an empty title; the third market has
  // nothing to show and is skipped.
  for (int i = 1; i <= markets.Size() && i <= entries.Size(); ++i)
    AddMenu(GetParent(), "MarketSubMenu" + markets[i], i <= titles.Size() ? titles[i] : LYRUnicodeString(),
            i <= icons.Size() ? icons[i] : LYRString(), entries[i]);
}

void LYRMarketSolutionRep::AddMenu(LYRDialog* parent, const LYRString& name, const LYRUnicodeString& title, const LYRString& icon,
                                   const LYRListValLYRString& entries) {
  static const LYRString& marker = LYRWorkbenchSubcategory::SubcategoryMarker;
  auto* menu = new LYRDlgSubMenu(parent, name);
  for (const LYRString& entry : entries) {
    // Position 0 means that the entry begins with the marker. The rest of it, "Abc" in marker +
    // "Abc", names a subcategory, which becomes a nested menu through a recursive call. An unknown
    // subcategory is passed over.
    if (entry.SearchSubString(marker) == 0) {
      LYRWorkbenchSubcategory* group = LYRWorkbenchSubcategory::GetSubcategory(entry.SubString(marker.GetLengthInChar()));
      if (group)
        AddMenu(menu, group->GetName(), group->GetTitle(), group->GetIconName(),
                LYRWorkbench::GetWorkbenchesForSubmarket(group->GetName()));
    } else if (LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(entry); workbench && !workbench->IsTransient()) {
      // A start name from the resources replaces the workbench's own as the item's name, and is
      // therefore what Clicked passes on. Texts and icons still come from the workbench.
      const LYRString startName = LYRRscCatalog::BuildResource(entry, entry + ".StartMenuName");
      AddWorkbenchItem(new LYRDlgPushItem(menu, startName.IsEmpty() ? entry : startName), workbench);
    }
  }
  // Has to come before AddItem, or the rep would list a menu that has been deleted.
  if (!menu->GetChildCount()) return LYRDialogProtected::Deletion(menu);
  menu->SetTitle(title);
  menu->SetIconName(icon);
  AddItem(menu);
}

void LYRMarketSolutionRep::SetSensitivity(unsigned long sensitivity) {
  // As AddMenu lists nested menus and their items as well, this reaches them at every depth.
  for (int i = 1; i <= GetItemCount(); ++i)
    if (GetItem(i)) GetItem(i)->SetSensitivity(sensitivity);
}

LYRWorkbenchRep::LYRWorkbenchRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRWorkbenchListRep(starter, parent, header) {
  FollowFavourites();
  CreateItems();
}

void LYRWorkbenchRep::CreateItems() {
  for (LYRWorkbench* workbench : LYRWorkbench::GetFavWorkbenches())
    AddWorkbenchItem(new LYRDlgPushItem(GetParent(), workbench->GetName()), workbench);
  if (!IsEmpty() && LYRGetEnv("LYRAfrWorkbenchSeparator")) AddItem(new LYRDlgSeparatorItem(GetParent(), "WorkbenchRepSep"));
}

LYRWorkbenchTlbRep::LYRWorkbenchTlbRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRWorkbenchListRep(starter, parent, header) {
  FollowFavourites();
  CreateItems();
}

void LYRWorkbenchTlbRep::CreateItems() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  for (LYRWorkbench* workbench : LYRWorkbench::GetFavWorkbenches()) {
    auto* button = new LYRDlgCheckButton(GetParent(), workbench->GetName(), LYRDlgDraggable);
    AddWorkbenchItem(button, workbench);
    // The title stands in as short help, so that buttons with the same icon can be told apart.
    // Without a frame, or with its balloons off, no button gets one.
    const LYRUnicodeString& help = workbench->GetShortHelp();  // workbenches of users have none, and look alike
    if (frame && frame->GetBalloons()) button->SetShortHelp(help.IsEmpty() ? workbench->GetTitle() : help);
  }
}

LYRQuickStartRep::LYRQuickStartRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdListRep(starter, parent, header) {
  // Without a header there is nothing to take texts from, and the rep stays empty.
  if (!header) return;
  auto* item = new LYRDlgPushItem(parent, "QuickStartRep");
  AddItem(item);
  item->SetTitle(header->GetTitle());
  item->SetHelp(header->GetHelp());
  item->SetIconName(header->GetIconName());
}

LYRWorkButtonRep::LYRWorkButtonRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdStarterRepTBar(starter, parent, header) {
  // The base class may have made no button, hence the first check. With UI class 1 the button
  // stays as it is; from 2 on it gets the context object.
  if (GetDialog() && LYRAfrUILevelManager::GetUIClass() >= 2) new LYRWorkbenchCtx(GetDialog());
}
