// The compass of the top bar: a menu with one submenu for each list that has something to offer.
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrWebCompass.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdStarter.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRICAfrComponent.h"

// Fills the menu each time it opens rather than when it is created, so the entries follow the
// present content of the lists.
class LYRAfrCompassMenu : public LYRCAfrMenuEntryPointAdapter {
  LYR_CLASS(LYRAfrCompassMenu)
 public:
  HRESULT OnMenuCreated(LYRICAfrComponent*) override { return S_OK; }
  HRESULT OnMenuDeployed(LYRICAfrComponent* component) override;
};
LYR_DEFINE_EXTENSION(LYRAfrCompassMenu, LYRCAfrMenuEntryPointAdapter, "AfrCompass")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, LYRAfrCompassMenu)

class LYRAfrCompassQuadrantCmd : public LYRCommand {  // opens the compass at a quadrant
  LYR_CLASS(LYRAfrCompassQuadrantCmd)
 public:
  explicit LYRAfrCompassQuadrantCmd(LYRString* quadrant) : LYRCommand(nullptr, ClassName()) {
    // All the work happens in this constructor, so the command asks for its own destruction right
    // away. Without a quadrant it does nothing else.
    RequestDelayedDestruction();
    if (!quadrant) return;
    // The quadrant is set before CreateAppsList runs, so the compass opens with the choice already
    // made.
    ChooseQuadrant(*quadrant);
    LYRAfrListAppsController::CreateAppsList(nullptr);
  }
};
LYR_DEFINE_CLASS(LYRAfrCompassQuadrantCmd, LYRCommand)
LYR_CREATOR(LYRAfrCompassQuadrantCmd, LYRString*)

// Puts an entry that opens the page of the compass before the apps of the quadrant.
static void OfferPage(LYRCmdAccess& entries, const LYRString& quadrant) {
  const LYRString id = "AfrCompass" + quadrant + "Hdr";
  LYRCommandHeader* compass = LYRCommandHeader::GetHeaderFromList("LYRAfrLegacyCompassHeaderHdr", 0);
  if (!compass) return;
  // The header stays registered under its id, for example "AfrCompassWestHdr". It is made once for
  // each quadrant and found again when the menu opens the next time.
  if (!LYRCommandHeader::GetHeaderFromList(id, 0)) {
    auto* header = new LYRCommandHeader(id, "LYRAfrCompassQuadrantCmd", quadrant, 1);
    header->SetTitle(compass->GetTitle() + ": " + entries.GetTitle());  // lists of all commands show it without its menu
    header->SetShortHelp(compass->GetShortHelp());
    header->SetIconName(compass->GetIconName(0));
  }
  // The starter is new on each call, because the menu is emptied and rebuilt each time; it refers
  // to the header by id.
  auto* entry = new LYRCmdStarter(id, LYRCmdAccess::Code);
  entry->SetCommand(id);
  static_cast<LYRCmdContainer&>(entries).InsertBefore(entry, entries.GetChild());
}

HRESULT LYRAfrCompassMenu::OnMenuDeployed(LYRICAfrComponent* component) {
  auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(component->GetImpl(0));
  if (!LYR_CHECK(menu, "pMenu")) return E_FAIL;
  menu->RemoveAll();
  // The lists have to be filled before they are turned into submenus below.
  LYRAfrListAppsController::LoadApps();
  const LYRICAfrComponent_var panel = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrCompassApps");
  const LYRHandle<LYRCAfrTree> lists = panel ? panel->GetElement("AfrCompassLists") : nullptr;
  for (int i = 0; lists && i < lists->GetCount(); ++i) {
    const LYRHandle<LYRCAfrList> list = lists->GetAt(i);
    const LYRString quadrant = list ? GetQuadrantOf(*list.Get()) : LYRString();
    // A list of a quadrant is offered even while it is hidden, since ChooseQuadrant may have
    // narrowed the compass to another quadrant. Other lists count only while they are visible.
    if (!list || (quadrant.IsEmpty() && !list->GetVisibility())) continue;
    if (list.Get() == GetAppsList("Recent")) continue;  // files, which Home opens
    LYRCmdAccess* entries = LYRAfrBottomToolbar::CreateAccessFromModelBase(list.Get());
    // Only the list of apps gets the entry for the page, not the "MoreAbout" list of the same
    // quadrant. This comes before the test for a child, so the entry for the page counts as
    // content.
    if (WebCompassMode() && GetAppsList(quadrant) == list.Get()) OfferPage(*entries, quadrant);
    // Entries that are empty, or that the menu did not accept, are released here.
    if (!entries->GetChild() || FAILED(menu->AddChildElement(entries))) entries->Release();
  }
  return S_OK;
}
