#include "LYRAfrAppsSAXParser.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppPlatform.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrLevels.h"
#include "LYRAfrRole.h"
#include "LYRAfrWebCompass.h"
#include "LYRCommandHeader.h"
#include "LYRWorkbench.h"
#include "LYRXAfrServices.h"

LYR_DEFINE_CLASS(LYRAfrAppsSAXParser, LYRSAXDefaultHandler)
LYR_DEFINE_CLASS(LYRAfrOptionsAdminAppsSAXParser, LYRAfrAppsSAXParser)

typedef LYRAfrAppsSAXParser Parser;

// An element with functions of its own; begin and end may be null. All other elements are values of the object being built.
struct LYRAfrAppsSAXParser::Element {
  const char* name;
  HRESULT (Parser::*begin)();
  HRESULT (Parser::*end)();
  bool isNew = false;  // ignored in the replay of older recordings
};
const Parser::Element Parser::kElements[] = {
    {"compassrich", nullptr, &Parser::EndCompass},
    {"favorite", nullptr, &Parser::EndFavourites},
    {"app", &Parser::BeginApp, &Parser::EndApp},
    {"platforms", &Parser::BeginPlatform, &Parser::EndPlatform},
    {"shortcutlaunchinfos", nullptr, &Parser::EndShortcut},
    {"roles", &Parser::BeginRoles, &Parser::EndRoles},
    {"role", &Parser::BeginRole, &Parser::EndRole},
    {"applist", nullptr, &Parser::EndRoleApp},
    {"data", &Parser::BeginCustomApp, &Parser::EndCustomApp, true},
    {"opencommand", nullptr, &Parser::EndCommand, true},
    {"wrapperrole", &Parser::BeginAppsOfRoles, &Parser::EndList, true},
    {"wrappermp", &Parser::BeginWrappedServices, &Parser::EndList, true},
    {"services", &Parser::BeginServices, nullptr, true},
    {"eservices", &Parser::BeginEnterpriseServices, &Parser::EndEnterpriseServices, true},
};

static LYRUnicodeString InSmallLetters(LYRUnicodeString text) {
  text.ToLower();
  return text;
}

// Values

LYRString LYRAfrAppsSAXParser::GetElementPropertyName(const LYRUnicodeString& element) {
  static constexpr struct {
    const char *element, *property;
  } kProperties[] = {
      {"id", "Name"},
      {"name", "Name"},
      {"title", "Title"},
      {"quadrant", "Quadrant"},
      {"brand", "Brand"},
      {"workbench", "StartWorkbenchId"},
      {"section", "Section"},
      {"launchinfos", "LaunchInfos"},
      {"icon", "IconUrl"},
      {"type", "Type"},
      {"norole", "Tooltip"},
      {"tooltip", "Tooltip"},
      {"displayname", "Display"},
      {"preferred", "SelectedFlag"},
      {"active", "SelectedFlag"},
      {"description", "Description"},
      {"granted", "Granted"},
      {"requested", "Requested"},
      {"process", "Process"},
      {"selectable", "SelectableFlag"},
      {"visible", "Visibility"},
      {"closed", "ExpandedFlag"},
  };
  const LYRString name(InSmallLetters(element));
  if (name == "url") return WebCompassMode() ? "LaunchInfos" : "";
  const auto* row = std::ranges::find_if(kProperties, [&](const auto& property) { return name == property.element; });
  return row == std::end(kProperties) ? "" : row->property;
}

void LYRAfrAppsSAXParser::SetValue(LYRBaseUnknown* target, const LYRUnicodeString& element) const {
  const LYRString property = GetElementPropertyName(element);
  const char* type = target && !property.IsEmpty() ? LYRSYP::GetType(target, property.CastToCharPtr()) : nullptr;
  if (!type) return;
  const bool isFlag = !strcmp(type, "bool");
  const LYRSYPFactoryResult result =
      LYRSYP::SetText(target, property.CastToCharPtr(), isFlag ? (_text == "false" ? "0" : "1") : _text);
  if (result.errorCode) LYRXAfrServices::Log(result.message);
}

// Events of the SAX parser

LYRAfrAppsSAXParser::LYRAfrAppsSAXParser(const LYRAfrAppEnum::Origin& origin) : _origin(origin) {}

HRESULT LYRAfrAppsSAXParser::StartElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString& name,
                                          const LYRXMLAttributes&) {
  const LYRString known(InSmallLetters(name));
  const Element* element = std::ranges::find_if(kElements, [&](const Element& row) { return known == row.name; });
  const bool builds = element != std::end(kElements) && (!element->isNew || IsNewRecordVersion("COMPASS_REORGANIZATION"));
  const HRESULT result = builds && element->begin ? (this->*element->begin)() : S_OK;
  if (FAILED(result)) return result;
  _elements.push_back(builds ? element : nullptr);
  _text = "";
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::Characters(const LYRUnicodeString& text) {
  _text += text;
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString& name) {
  if (!LYR_CHECK(!_elements.empty(), "stackSize>0")) return E_FAIL;
  const Element* element = _elements.back();
  HRESULT result = S_OK;
  if (element && element->end) {
    result = (this->*element->end)();
  } else if (!element && !_objects.empty()) {
    const auto* app = Current<LYRAfrApp>();
    auto* list = Current<LYRCAfrList>();
    const bool isForeignList = list && _origin == LYRAfrAppEnum::Development && list == LYRAfrRole::GetAllGrantedRoles();
    if (!isForeignList) SetValue(app ? app->GetLetter() : _objects.back().Get(), name);
  }
  if (FAILED(result)) return result;
  _elements.pop_back();
  _text = "";
  return S_OK;
}

// The object that is being built, if it is a T; else null.
template <class T>
T* LYRAfrAppsSAXParser::Current() const {
  return _objects.empty() ? nullptr : LYRSysDynamicCast<T>(_objects.back().Get());
}

// Apps

HRESULT LYRAfrAppsSAXParser::BeginApp() {
  _objects.push_back(LYRNew<LYRAfrApp>());
  return S_OK;
}

// The workbench shows under the same title as its app.
static void GiveTexts(l_LYRAfrApp& app, LYRWorkbench& workbench) {
  const LYRUnicodeString &title = app.GetTitle(), help = app.GetTooltip();
  if (!help.IsEmpty() && workbench.GetHelp() != help) workbench.SetHelp(help);
  if (!title.IsEmpty() && workbench.GetTitle() != title) workbench.SetTitle(title, 0);
}

HRESULT LYRAfrAppsSAXParser::FatalError(const LYRUnicodeString& error, int line) {
  std::fprintf(stderr, "A list of apps is damaged in line %d: %s\n", line, error.ConvertToChar());
  return E_FAIL;
}

HRESULT LYRAfrAppsSAXParser::EndApp() {
  const LYRHandle<LYRAfrApp> app = Current<LYRAfrApp>();
  if (!LYR_CHECK(app, "pCurrentApps")) return E_FAIL;
  _objects.pop_back();
  l_LYRAfrApp& letter = *app->GetLetter();
  letter.SetOrigin(_origin);
  if (letter.GetName() == "XPANLO_AP") l_LYRAfrApp::SetPanelioUrl(letter.GetLaunchInfos());
  TakeTextsOfWorkbench(letter);
  LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(letter.GetWorkbenchToStart());
  if (workbench) GiveTexts(letter, *workbench);
  if (!HasQuadrant(letter)) return S_OK;

  l_LYRAfrApp::PutInMap(app.Get());
  const LYRAfrApp* known = l_LYRAfrApp::GetApps(letter.GetName());
  const bool isNamedAgain = known && known != app.Get();  // the app that came first counts, and shows here, too
  const LYRHandle<l_LYRAfrApp> row = isNamedAgain ? LYRNew<l_LYRAfrApp>(*known->GetLetter()) : LYRHandle<l_LYRAfrApp>(&letter);
  const LYRString quadrant = l_LYRAfrApp::GetQuadrantName(letter.GetQuadrant());
  const bool isAbout = letter.GetSection() == LYRAfrAppEnum::LMA;
  if (LYRCAfrList* list = isAbout ? GetMoreAboutList(quadrant) : GetAppsList(quadrant); LYR_CHECK(list, "spComponent")) {
    list->SetSortFlag(_origin != LYRAfrAppEnum::Platform);
    if (!list->GetChildElement(letter.GetName())) list->Append(row.Get());  // there already when the document is read again
  }
  if (isAbout) letter.LoadResources(&letter);
  if (workbench) workbench->SetApp(l_LYRAfrApp::GetApps(letter.GetName()));
  LYRXAfrServices::Log("Add in list of apps : " + letter.ToString());
  if (_origin == LYRAfrAppEnum::Internal) AddToRole("INTERNAL_QV", "Internal QV", true, letter.GetName());
  if (_origin == LYRAfrAppEnum::Development) AddToRole("AFR_DEV_ROLE", "Development Roles", false, letter.GetName());
  return S_OK;
}

bool LYRAfrAppsSAXParser::HasQuadrant(l_LYRAfrApp& app) {
  if (app.GetQuadrant() != LYRAfrAppEnum::None) return true;
  LYRXAfrServices::Log("No quadrant, the following app is not added : " + app.ToString());
  return false;
}

void LYRAfrAppsSAXParser::TakeTextsOfWorkbench(l_LYRAfrApp& app) const {
  const LYRString name = app.GetWorkbenchToStart();
  LYRWorkbench* workbench = name.IsEmpty() ? nullptr : LYRWorkbench::GetWorkbench(name);
  if (workbench && _origin != LYRAfrAppEnum::Platform) {
    app.SetTitle(workbench->GetTitle());
    app.SetTooltip(workbench->GetHelp());
    app.SetIcon(workbench->GetIconName(LYRWorkbench::NormalPanel));
  }
  if (!name.IsEmpty() && app.GetTitle().IsEmpty()) app.SetTitle(workbench ? workbench->GetTitle() : app.GetName());
}

HRESULT LYRAfrAppsSAXParser::EndShortcut() {
  if (const auto* app = Current<LYRAfrApp>()) TakeStartWorkbench(*app->GetLetter());
  return S_OK;
}

void LYRAfrAppsSAXParser::TakeStartWorkbench(l_LYRAfrApp& app) const {
  static const LYRUnicodeString kOption = "-workbench ";
  const int option = _text.SearchSubString(kOption);
  if (option < 0 || !app.GetStartWorkbenchId().IsEmpty()) return;
  const int start = option + kOption.GetLengthInChar(), end = _text.SearchSubString(" ", start);
  app.SetStartWorkbenchId(LYRString(_text.SubString(start, end < 0 ? -1 : end - start)));
}

HRESULT LYRAfrAppsSAXParser::BeginPlatform() {
  if (!_objects.empty()) _objects.push_back(LYRNew<LYRAfrAppPlatform>());
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndPlatform() {
  const LYRHandle<LYRAfrAppPlatform> platform = Current<LYRAfrAppPlatform>();
  if (!platform) return S_OK;  // the element stood outside of an app, so BeginPlatform made nothing
  _objects.pop_back();
  if (platform->GetDisplay().IsEmpty()) platform->SetDisplay(platform->GetName());
  const auto* app = Current<LYRAfrApp>();
  LYRAfrAbstractApps* receiver = app ? app->GetLetter() : Current<LYRAfrAbstractApps>();
  if (!LYR_CHECK(receiver, "pCurrentApps")) return E_FAIL;
  receiver->AppendPlatform(platform);
  return S_OK;
}

// Roles

HRESULT LYRAfrAppsSAXParser::BeginRoles() {
  LYRCAfrList* roles = LYRAfrRole::GetAllGrantedRoles();
  if (!LYR_CHECK(roles, "pRolesList")) return E_FAIL;
  _objects.push_back(roles);
  _selectedRoles = roles->GetSelectedElements();
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndRoles() {
  auto* roles = Current<LYRCAfrList>();
  if (!LYR_CHECK(roles, "pListRoles")) return E_FAIL;
  roles->SetSelectedElements(_selectedRoles);
  _selectedRoles.RemoveAll();
  _objects.pop_back();
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::BeginRole() {
  _objects.push_back(LYRNew<LYRAfrRole>());
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndRole() {
  const LYRHandle<LYRAfrRole> role = Current<LYRAfrRole>();
  if (!LYR_CHECK(role, "pRole")) return E_FAIL;
  _objects.pop_back();
  LYRCAfrList* roles = role->GetGranted() ? Current<LYRCAfrList>() : LYRAfrRole::GetAllGrantableRoles();
  if (!LYR_CHECK(roles, "pListRoles")) return E_FAIL;
  role->SetOrigin(_origin);
  for (LYRCAfrList* list : {LYRAfrRole::GetAllGrantedRoles(), LYRAfrRole::GetAllGrantableRoles()})
    if (list) list->RemoveElement(role->GetName());  // from an earlier document: the role may have been granted since
  roles->Append(role.Get());
  if (role->GetSelectedFlag()) _selectedRoles.Append(role);
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndRoleApp() {
  auto* role = Current<LYRAfrRole>();
  if (!LYR_CHECK(role, "pRole")) return E_FAIL;
  role->AppendApps(LYRString(_text));
  return S_OK;
}

// For apps that no role of the platform grants: adds the app to a role of our own. A new role is selected.
void LYRAfrAppsSAXParser::AddToRole(const char* name, const char* title, bool visible, const LYRString& app) {
  LYRCAfrList* roles = LYRAfrRole::GetAllGrantedRoles();
  if (!roles) return;
  LYRHandle<LYRAfrRole> role = LYRSysDynamicCast<LYRAfrRole>(roles->GetChildElement(name));
  if (!role) {
    role = LYRNew<LYRAfrRole>();
    role->SetName(name);
    role->SetTitle(title);
    role->SetGranted(1);
    role->SetVisibility(visible);
    roles->Append(role.Get());
    LYRListValLYRBaseUnknown_var selected = roles->GetSelectedElements();
    selected.Append(role);
    roles->SetSelectedElements(selected);
  }
  if (std::ranges::find(role->GetListApps(), app) == role->GetListApps().end()) role->AppendApps(app);
}

// Favourites

HRESULT LYRAfrAppsSAXParser::EndFavourites() {
  LYRXAfrServices::Log(_text);
  for (const LYRUnicodeString& name : LYRGetMembers(_text, ",")) _favourites.push_back(LYRString(name));
  if (WebCompassMode()) l_LYRAfrApp::SetFavoriteAppList(_favourites);
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndCompass() {
  for (const LYRString& name : _favourites) l_LYRAfrApp::AddToFavorite(name);
  return S_OK;
}

// Apps of the user's own, which start commands or open pages

HRESULT LYRAfrAppsSAXParser::BeginCustomApp() {
  const auto app = LYRNew<LYRAfrApp>();
  app->GetLetter()->SetBrand("CUSTOM");
  _objects.push_back(app);
  _hasCommand = false;
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndCommand() {
  const auto* app = Current<LYRAfrApp>();
  LYRCommandHeader* header = app ? LYRCommandHeader::GetHeaderFromList(LYRString(_text), 1) : nullptr;
  if (!header) return S_OK;
  app->GetLetter()->SetName(header->GetID());
  app->GetLetter()->SetTitle(header->GetTitle());
  app->GetLetter()->SetType(LYRAfrAppEnum::Command);
  _hasCommand = true;
  return S_OK;
}

HRESULT LYRAfrAppsSAXParser::EndCustomApp() {
  const LYRHandle<LYRAfrApp> app = Current<LYRAfrApp>();
  if (!LYR_CHECK(app, "pCurrentApps")) return E_FAIL;
  _objects.pop_back();
  if (!_hasCommand) {
    if (!WebCompassMode()) return S_OK;
    app->GetLetter()->SetType(LYRAfrAppEnum::Web);  // the page of the compass offers it
    l_LYRAfrApp::PutInMap(app.Get());
    return S_OK;
  }
  (_forEnterprise ? l_LYRAfrApp::AddToEnterpriseServices : l_LYRAfrApp::AddToServices)(app.Get());
  _hasCommand = false;
  return S_OK;
}

// Elements that stand for a list of the compass. Values in "wrapperrole" and "wrappermp" are set on that list.

static HRESULT BeginList(const char* name, std::vector<LYRBaseUnknown_var>& objects) {
  LYRCAfrList* list = GetAppsList(name);
  if (!LYR_CHECK(list, "pList")) return E_FAIL;
  objects.push_back(list);
  return S_OK;
}
HRESULT LYRAfrAppsSAXParser::BeginAppsOfRoles() { return BeginList("AppsRoles", _objects); }
HRESULT LYRAfrAppsSAXParser::BeginWrappedServices() { return BeginList("Services", _objects); }
HRESULT LYRAfrAppsSAXParser::EndList() {
  _objects.pop_back();
  return S_OK;
}

static HRESULT ShowList(const char* name, bool visible) {
  LYRCAfrList* list = GetAppsList(name);
  if (!LYR_CHECK(list, "pList")) return E_FAIL;
  list->SetVisibility(visible);
  return S_OK;
}
HRESULT LYRAfrAppsSAXParser::BeginServices() { return ShowList("Services", true); }
HRESULT LYRAfrAppsSAXParser::BeginEnterpriseServices() {
  if (FAILED(ShowList("ServicesNew", true)) || FAILED(ShowList("Services", false))) return E_FAIL;
  if (!LYR_CHECK(GetAppsList("EServices"), "pList")) return E_FAIL;
  _forEnterprise = true;
  return S_OK;
}
HRESULT LYRAfrAppsSAXParser::EndEnterpriseServices() {
  _forEnterprise = false;
  return S_OK;
}

LYRAfrOptionsAdminAppsSAXParser::LYRAfrOptionsAdminAppsSAXParser(const LYRAfrAppEnum::Origin& origin, LYRAfrBasicAppsData* apps)
    : LYRAfrAppsSAXParser(origin), _apps(apps) {}

HRESULT LYRAfrOptionsAdminAppsSAXParser::StartElement(const LYRUnicodeString&, const LYRUnicodeString&,
                                                      const LYRUnicodeString& name, const LYRXMLAttributes&) {
  _names.push_back(InSmallLetters(name));
  if (_names.back() == "app") _open.push_back(LYRNew<LYRAfrApp>());
  _text = "";
  return S_OK;
}

HRESULT LYRAfrOptionsAdminAppsSAXParser::EndElement(const LYRUnicodeString&, const LYRUnicodeString&, const LYRUnicodeString&) {
  if (!LYR_CHECK(!_names.empty(), "stackSize>0")) return E_FAIL;
  const LYRUnicodeString name = _names.back();
  _names.pop_back();
  const LYRHandle<LYRAfrApp> app = _open.empty() ? nullptr : _open.back();
  if (app && name == "app") {
    l_LYRAfrApp& letter = *app->GetLetter();
    TakeTextsOfWorkbench(letter);
    if (HasQuadrant(letter)) _apps->Add(letter.GetQuadrant(), letter.GetType(), letter.GetTitle(), letter.GetWorkbenchToStart());
    _open.pop_back();
  } else if (app && name == "shortcutlaunchinfos") {
    TakeStartWorkbench(*app->GetLetter());
  } else if (app && !_names.empty() && _names.back() == "app") {
    SetValue(app->GetLetter(), name);
  }
  _text = "";
  return S_OK;
}
