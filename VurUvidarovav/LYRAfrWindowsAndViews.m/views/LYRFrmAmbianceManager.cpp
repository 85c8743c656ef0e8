/*
 * Offers ambiences and rendering styles as headers, menu bar entries and contextual menus, and
 * applies the choice to a viewer. Two tables drive it: kKinds says how a choice is listed, read
 * and set, and kMenus says which menus show which categories. CreateCommandHeaders has to run
 * first, because GetEntries drops predefined IDs that have no header. A chosen command reaches
 * ExecuteCommandHeader, while UpdateCommandHeaders brings the checks back in line with the viewer.
 * While a session is captured or replayed, one radio header with four fixed ambiences takes the
 * place of the check headers.
 */
#include "LYRFrmAmbianceManager.h"

#include "LYRAfrLevels.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeaderWithEditor.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRFrmCheckHeader.h"
#include "LYRFrmMenuItems.h"
#include "LYRFrmRadioHeader.h"
#include "LYRFrmWindowCommand.h"
#include "LYRHeaderRows.h"
#include "LYRRecord.h"
#include "LYRSupport.h"
#include "LYRViewer.h"
#include "LYRViewHeaders.h"
#include "LYRVisAmbiences.h"

namespace {

typedef LYRVisInfiniteEnvironmentFactory Ambiences;

// One of the two things that the user can choose: an ambience, or a style.
struct Kind {
  // An ID is the prefix followed by the name: LightBlue gives the command ModifyVisuEnvLightBlue
  // and the check ModifyVisuEnvCheckLightBlue.
  const char *command, *check;  // + a name: the IDs of its two headers
  LYRListValLYRString (*list)(const LYRString& category);
  LYRString (*get)(const LYRViewer& viewer);
  void (*set)(LYRViewer& viewer, const LYRString& name);
};

constexpr Kind kAmbience = {"ModifyVisuEnv", "ModifyVisuEnvCheck", &Ambiences::GetPredefinedList,
                            [](const LYRViewer& viewer) { return viewer.GetInfiniteEnvironmentRootName(); },
                            [](LYRViewer& viewer, const LYRString& name) {
                              viewer.SetInfiniteEnvironment(name);
                              LYRVisInfiniteEnvironment::SetDefaultEnv(name, viewer.GetSupport());
                            }};
constexpr Kind kStyle = {
    "ModifyVisuStyle", "ModifyVisuStyleCheck", &LYRVisStyleFactory::GetPredefinedList,
    [](const LYRViewer& viewer) { return LYRVisRenderingQualityManager::GetStyle(viewer.GetSupport()); },
    [](LYRViewer& viewer, const LYRString& name) { LYRVisRenderingQualityManager::SetStyle(viewer.GetSupport(), name); }};
constexpr const Kind* kKinds[] = {&kAmbience, &kStyle};

constexpr char kAll[] = "", kOffered[] = "VORNA";  // categories
constexpr char kMore[] = "MoreAmbiances", kMoreCommand[] = "MoreAmbiancesCmd";

// The ambiences on offer while a session is captured or replayed.
constexpr char kRecordedChoice[] = "ModifyVisuEnvironment";
constexpr const char* kRecorded[] = {"ModifyVisuEnvLightBlue", "ModifyVisuEnvDarkBlue", "ModifyVisuEnvShiny",
                                     "ModifyVisuEnvNone"};
bool IsRecorded() { return LYRRecord::GetMain()->IsReplay() || LYRRecord::GetMain()->IsCapture(); }

// Menus

bool HasNewLayout() { return LYRAfrSwitchLevel("LYRVisSignatureAmbiances") > 0; }
// As the exact negation of HasNewLayout, this makes kMenus yield either the Work and Live menus or
// the single Ambience menu, not both.
bool HasClassicLayout() { return !HasNewLayout(); }
bool HasPrototypes() { return Ambiences::ArePrototypeAmbiancesActivated(); }
bool Always() { return true; }

struct Menu {
  bool (*isThere)();
  const Kind& kind;
  const char *name, *parent;  // in the menu bar; no parent: not there
  const char* inContext;      // its name in a contextual menu
  const char* categories;     // with separators between them
  bool hasOwn = false;        // also the user's own ambience, and a way to further ones
};
constexpr Menu kMenus[] = {
    {HasClassicLayout, kAmbience, "WorkAmbience", "Ambience", "EnvironmentWorkSubMenu", "VORNAWork"},
    {HasClassicLayout, kAmbience, "LiveAmbience", "Ambience", "EnvironmentLiveSubMenu", "VORNALive"},
    {HasNewLayout, kAmbience, "Ambience", "VIEW", "EnvironmentSubMenu", "VORNAReview VORNADesign VORNAReview2 VORNAOther", true},
    {HasPrototypes, kAmbience, "PrototypeAmbience", "", "EnvironmentDemoSubMenu", "VisuPrototype"},
    {Always, kStyle, "Style", "VIEW", "StyleSubMenu", "VORNA"},
};

// The headers in a menu; "" is a separator.
LYRListValLYRString GetEntries(const Menu& menu, LYRViewer* viewer) {
  LYRListValLYRString entries;
  // Puts a separator in front of a group only if the group has headers and something precedes it,
  // so none comes first, last or twice in a row. Groups of 3, 0 and 2 headers give 3 + 1 + 2 = 6
  // entries.
  const auto addGroup = [&](const LYRListValLYRString& ids) {
    LYRListValLYRString group;
    for (const LYRString& id : ids)
      if (LYRCommandHeader::GetHeaderFromList(id, 0)) group.Append(id);  // the application may leave it out
    if (entries.Size() && group.Size()) entries.Append("");
    entries.Append(group);
  };
  for (const LYRUnicodeString& category : LYRGetMembers(menu.categories, " ")) {
    LYRListValLYRString group;
    for (const LYRString& name : menu.kind.list(LYRString(category))) group.Append(menu.kind.check + name);
    addGroup(group);
  }
  if (!menu.hasOwn) return entries;
  // Appended directly, so the user's own ambience joins the last group, whereas the entry for
  // further ones starts a group of its own.
  if (Ambiences::IsCustomAmbianceDefined()) entries.Append(menu.kind.check + Ambiences::GetCustomAmbianceId());
  if (Ambiences::AreMoreAmbiancesActivated(viewer)) addGroup({kMore});
  return entries;
}

LYRUnicodeString GetTitle(const Menu& menu) { return LYRMsgCatalog::BuildMessage("General", LYRString(menu.name) + ".Title"); }

// The null test comes first because the last test dereferences the viewer. When the result is
// false, contextual menus are not built and UpdateCommandHeaders makes the check headers
// unavailable.
bool CanChoose(const LYRViewer* viewer) {
  return viewer && !IsRecorded() && !viewer->GetSupport()->IsEnvironmentActivated("PushEnv");
}

// Headers

template <class H>
H* Prepare(H* header) {
  Apply(Hidden | XScale | On(Mode::Editability | Mode::Offline), header);
  header->SetAuthorizationLevel(2);
  // H is the caller's own header class, so AddItem or SetCheckCommand can be called on the result
  // without a cast.
  return header;
}

// By default a header carries its own ID as argument. kMore carries kMoreCommand instead, and that
// is the name ExecuteCommandHeader looks for.
void MakeCommand(const LYRString& id, const Argument& argument = OwnId) {
  const HeaderRow row = {id.CastToCharPtr(), Of<LYRCommandHeaderWithEditor>, "LYRFrmViewCmd", "LYRVurUvidarovav", {}, argument};
  Prepare(row.kind(row));
}

// Null when no header has this ID and also when the header is of another class, so callers test
// the result.
LYRFrmCheckHeader* FindCheck(const Kind& kind, const LYRString& name) {
  return LYRSysDynamicCast<LYRFrmCheckHeader>(LYRCommandHeader::GetHeaderFromList(kind.check + name, 0));
}

bool BeginsWith(const LYRString& name, const char* prefix) { return name.SearchSubString(prefix) == 0; }

}  // namespace

void LYRFrmAmbianceManager::CreateCommandHeaders() {
  // This branch ends the method, so in a recorded session neither the check headers nor the kMore
  // header are made here.
  if (IsRecorded()) {
    for (const char* id : kRecorded) MakeCommand(id);
    auto* choice = Prepare(new LYRFrmRadioHeader(kRecordedChoice));
    for (const char* id : kRecorded) choice->AddItem(id);
    return choice->SetSelect(1, 1);
  }
  for (const Kind* kind : kKinds) {
    for (const LYRString& name : kind->list(kOffered)) {
      const LYRString command = kind->command + name;
      MakeCommand(command);
      auto* check = Prepare(new LYRFrmCheckHeader(kind->check + name));
      check->SetCheckCommand(command);
      check->SetUncheckCommand(command);  // a click on the current ambience or style leaves it on
    }
  }
  MakeCommand(kMore, Text(kMoreCommand));
}

void LYRFrmAmbianceManager::CreateCommands(std::vector<std::unique_ptr<LYRFrmWindowCommand>>& commands, LYRViewer* viewer) {
  const LYRString before = HasNewLayout() ? "StereoSubMenu" : "";
  const auto add = [&](const LYRString& name, const char* menu, LYRFrmItemType type, bool separator = false,
                       const LYRString& position = "") {
    commands.push_back(std::make_unique<LYRFrmWindowCommand>(name, menu, type, separator, position));
  };
  // This submenu comes first because the radio item and the Work and Live submenus name it as
  // their parent.
  add("Ambience", "VIEW", LYRFrmSubMenuItem, true, before);
  if (IsRecorded()) return add(kRecordedChoice, "Ambience", LYRFrmRadioItem);
  for (const Menu& menu : kMenus) {
    const LYRListValLYRString entries = menu.isThere() && *menu.parent ? GetEntries(menu, viewer) : LYRListValLYRString();
    // The Ambience submenu has already been added above. Wrapping one side in LYRString compares
    // the text; two plain char pointers would be compared by address.
    if (entries.Size() && menu.name != LYRString("Ambience")) add(menu.name, menu.parent, LYRFrmSubMenuItem, false, before);
    // An empty entry adds no item but sets the flag for the next one: A, empty, B adds A without
    // and B with a separator.
    bool separator = false;
    for (const LYRString& entry : entries) {
      if (!entry.IsEmpty()) add(entry, menu.name, LYRFrmCommandItem, separator);
      separator = entry.IsEmpty();
    }
  }
}

int LYRFrmAmbianceManager::ExecuteCommandHeader(const LYRString& name, LYRViewer* viewer) {
  if (!viewer) return 0;
  for (const Kind* kind : kKinds) {
    if (!BeginsWith(name, kind->command)) continue;
    // The whole list is walked, not just the chosen name, so that the check moves: the chosen
    // header is checked and the others are unchecked. A name without a check header is not applied
    // to the viewer.
    for (const LYRString& each : kind->list(kAll)) {
      const bool chosen = name == kind->command + each;
      LYRFrmCheckHeader* header = FindCheck(*kind, each);
      if (header && chosen) kind->set(*viewer, each);
      if (header) header->SetCheck(chosen, 0);
    }
    // Neither command prefix begins with the other, so no second kind needs to be tried.
    return 1;
  }
  if (name == kMoreCommand && Ambiences::AreMoreAmbiancesActivated(viewer)) Ambiences::GenerateMoreAmbiances(viewer);
  return 0;
}

void LYRFrmAmbianceManager::UpdateCommandHeaders(LYRViewer* viewer) {
  if (!viewer) return;
  const auto getCurrent = [&](const Kind& kind) {
    const LYRString name = kind.get(*viewer);
    // An empty name counts as None, so the recorded choice then looks for ModifyVisuEnvNone, which
    // is one of its items.
    return name.IsEmpty() ? LYRString("None") : name;
  };
  if (IsRecorded()) {
    const LYRString command = kAmbience.command + getCurrent(kAmbience);
    if (!LYRViewHeaders::Select(kRecordedChoice, command)) LYRViewHeaders::Select(kRecordedChoice, "ModifyVisuEnvNone");
    return;
  }
  const bool available = CanChoose(viewer);
  for (const Kind* kind : kKinds) {
    const LYRString current = getCurrent(*kind);
    for (const LYRString& name : kind->list(kAll)) {
      LYRFrmCheckHeader* header = FindCheck(*kind, name);
      if (!header) continue;
      // Headers are touched only on a real difference. The bool casts make any nonzero result
      // compare equal to true.
      if (bool(header->IsChecked()) != (name == current)) header->SetCheck(name == current, 0);
      if (bool(header->GetAvailability(1)) != available) header->SetAvailability(1, available);
    }
  }
}

void LYRFrmAmbianceManager::CreateContextualMenu(LYRDlgMenu* menu, LYRViewer* viewer) {
  if (!menu || !CanChoose(viewer)) return;
  for (const Menu& each : kMenus) {
    const LYRListValLYRString entries = each.isThere() ? GetEntries(each, viewer) : LYRListValLYRString();
    if (!entries.Size()) continue;
    auto* subMenu = new LYRDlgSubMenu(menu, each.inContext);
    subMenu->SetTitle(GetTitle(each));
    for (const LYRString& entry : entries) {
      if (entry.IsEmpty()) {
        new LYRDlgSeparatorItem(subMenu, "EnvironmentSeparator");
      } else if (!LYRFrmCreateCheckMenuItem(subMenu, entry)) {
        // Reached when no check item could be made, as for the entry for further ambiences, whose
        // header is a plain command.
        LYRFrmCreatePushMenuItem(subMenu, entry);
      }
    }
  }
}

void LYRFrmAmbianceManager::CreateNewContextualMenu(LYRViewer* viewer) {
  const LYRHandle<LYRICAfrComponent> bar =
      CanChoose(viewer) ? LYRCAfrComponentServices::LYRCAfrGetComponent("AfrContextBar.AfrContextBarMenu") : nullptr;
  if (!bar) return;
  for (const Menu& each : kMenus) {
    const LYRListValLYRString entries = each.isThere() ? GetEntries(each, viewer) : LYRListValLYRString();
    if (!entries.Size()) continue;
    const auto title = LYRNew<LYRAfrPropertyBundle>();
    title->PutLYRUnicodeString("Title", GetTitle(each));
    const LYRICAfrComponent_var subMenu = bar->AddElement("LYRCmdContainer", each.inContext, "", 0, title.Get());
    int separators = 0;
    // If the submenu could not be added, the loop runs over an empty list and subMenu is not
    // dereferenced.
    for (const LYRString& entry : subMenu ? entries : LYRListValLYRString()) {
      const auto command = LYRNew<LYRAfrPropertyBundle>();
      command->PutLYRString("Command", entry);
      if (entry.IsEmpty()) {
        // The counter restarts in each submenu and gives names such as SepEnvironmentSubMenu1 and
        // SepEnvironmentSubMenu2, so separators differ in name within a submenu and between
        // submenus.
        subMenu->AddElement("LYRCmdSeparator", (LYRString("Sep") + each.inContext).Append(++separators));
      } else {
        subMenu->AddElement("LYRCmdStarter", entry, "", 0, command.Get());
      }
    }
  }
}
