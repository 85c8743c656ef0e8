// Entries of the top bar's menus that do not come from the files of LYRMenuFiles.
#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrLauncherExperiencesCmd.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrModelRoot.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrInclude.h"
#include "LYRCAfrMenu.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDAfrLoader.h"
#include "LYRICAfrComponent.h"
#include "LYRWorkbench.h"

void LYRAfrBottomToolbar::insertDefaultElementsInMenus() {
  LYRCAfrMenu::LoadMenuHeader();
  if (!std::exchange(_migrated, true)) MigrationToInfraMenu__toRemove();
}

// Values that the views of the user's button show.
static void AddUserResources() {
  const LYRIAfrCommandHeaderResources_var resources = LYRCommandHeader::GetHeaderFromList("AfrCmpRAZBarUserHdr", 0);
  if (!resources) return;
  resources->AddResource("Image", "LYRPixelImage", LYRCAfrComponentServices::GetPixelImage("large/I_TopBarProfile.png"));
  constexpr std::pair<const char*, const char*> kIcons[] = {{"StatusIcon", ""},
                                                            {"StatusLayerIconNormal", "RAZBar/I_TopBarStatusLayer.png"},
                                                            {"StatusLayerIconFocused", "RAZBar/IF_TopBarStatusLayer.png"},
                                                            {"StatusLayerIconPressed", "RAZBar/IP_TopBarStatusLayer.png"}};
  for (const auto& [name, icon] : kIcons) resources->AddResource(name, "LYRUnicodeString", LYRBox(LYRUnicodeString(icon)));
}

// Add-ons of the older kind bring one file for all menus: it fills those without files of their own.
void LYRAfrBottomToolbar::MigrationToInfraMenu__toRemove() {
  constexpr char kHeaders[] = "LYRAfrTopBarHeaders", kAddins[] = "LYRPLMUISignatureAddins";
  const auto isThere = [](const char* file) { return !LYRDAfrLoader::BuildPathDAfrV1(file).IsEmpty(); };
  const LYRHandle<LYRCAfrInclude> headers = LYRNew<LYRCAfrInclude>();
  if (isThere(kHeaders))
    LYRCAfrComponentServices::CreateSYPView(headers.Get(), LYRUnicodeString(kHeaders) + ".xml", kHeaders);
  else
    LYRCAfrComponentServices::CreateSYPView(headers.Get(), "AfrRAZBar.xml", "LYRAfrTopBarHeadersForMigration");
  AddUserResources();
  if (!isThere(kAddins)) return;
  constexpr std::pair<const char*, const char*> kMenus[] = {{"LYRSignatureSearchMenu", "LYRAfrTopBarAddinsSearchMenu"},
                                                            {"LYRAfrTopBarMeMenu", "LYRAfrTopBarAddinsCollabMenu"},
                                                            {"ShareContainer", "LYRAfrTopBarAddinsShareMenu"}};
  for (const auto& [name, templateName] : kMenus) {
    const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(name);
    const auto* menu = component ? LYRSysDynamicCast<LYRCAfrMenu>(component->GetImpl(0)) : nullptr;
    if (!menu || menu->UseNewMenuInfra()) continue;
    LYRCAfrComponentServices::IncludeElementsByDeclarative(component.Get(), templateName, LYRUnicodeString(kAddins) + ".xml");
  }
}

// Components as entries of menus

static LYRCmdAccess* MakeSubmenu(LYRAfrModelRoot& root) {
  auto* menu = new LYRCmdContainer(root.GetName(), LYRCmdAccess::Code);
  if (!root.GetTitle().IsEmpty()) menu->SetTitle(root.GetTitle());
  for (int i = 0; i < root.GetCount(); ++i) {
    LYRCmdAccess* entry = LYRAfrBottomToolbar::CreateAccessFromModelBase(LYRSysDynamicCast<LYRAfrModelBase>(root.GetAt(i).Get()));
    const bool isEmpty = entry && LYRSysDynamicCast<LYRCmdContainer>(entry) && !entry->GetChild();
    if (entry && (isEmpty || !menu->AddChild(entry))) entry->Release();  // empty, or its name is taken
  }
  return menu;
}

// Answers the ID of the header that starts the element, and makes the header when it is missing. When a header of another kind
// has the ID, as a role may have the name of an app, the ID begins with "Launch".
template <class Header, class Element>
static LYRString HeaderFor(const LYRString& id, Element& element) {
  LYRCommandHeader* present = LYRCommandHeader::GetHeaderFromList(id, 0);
  auto* header = LYRSysDynamicCast<Header>(present);
  if (present && !header) return HeaderFor<Header>("Launch" + id, element);
  if (header)
    header->StandFor(element);  // the apps may have been read again
  else
    new Header(id, element);
  return id;
}

LYRCommandHeader* LYRAfrBottomToolbar::FindHeaderOfWorkbench(const LYRString& id) {
  const int stem = id.GetLengthInChar() - 3;
  if (stem <= 0 || !(id.SubString(stem) == "Hdr")) return nullptr;
  LYRAfrApp* app = LYRAfrListAppsController::GetOrCreateWorkbenchApp(LYRWorkbench::GetWorkbench(id.SubString(0, stem)));
  return app ? LYRCommandHeader::GetHeaderFromList(HeaderFor<LYRAfrLauncherExperiencesCmd>(id, *app->GetLetter()), 0) : nullptr;
}

LYRCmdAccess* LYRAfrBottomToolbar::CreateAccessFromModelBase(LYRAfrModelBase* element) {
  if (!LYR_CHECK(element, "ipModelBase")) return nullptr;
  if (auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(element)) return MakeSubmenu(*root);
  LYRString command;
  if (LYRCommandHeader::GetHeaderFromList(element->GetName(), 0))
    command = element->GetName();
  else if (auto* app = LYRSysDynamicCast<l_LYRAfrApp>(element))
    command = HeaderFor<LYRAfrLauncherExperiencesCmd>(app->GetName() + "Hdr", *app);
  else if (auto* row = LYRSysDynamicCast<LYRAfrListItem>(element))
    command = HeaderFor<LYRAfrLaunchPlayExperienceHeader>(row->GetName() + "PlayExperienceHdr", *row);
  else
    return nullptr;
  auto* starter = new LYRCmdStarter(element->GetName(), Code);
  starter->SetCommand(command);
  return starter;
}
