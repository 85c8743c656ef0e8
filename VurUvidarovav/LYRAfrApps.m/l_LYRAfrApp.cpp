/*
 * Holds what the compass shows and starts for one app, and publishes it as named properties.
 * Brand, start workbench and launch address can be filled in on demand: a getter that finds its
 * value empty looks it up in the workbenches or platforms and stores it through the setter.
 * Reading can therefore change the object. Choosing a platform replaces the launch address.
 */
#include "l_LYRAfrApp.h"

#include "LYRAfrApp.h"
#include "LYRAfrAppPlatform.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRAfrRole.h"
#include "LYRSYPMembers.h"
#include "LYRWorkbench.h"

// The names in the enum factories below must keep the order of the enum values, because
// GetQuadrantName and ToString use the value as an index into them.
LYR_DEFINE_CLASS(l_LYRAfrApp, LYRAfrAbstractApps)
LYR_ADAPTER(LYRIAfrAppsOption, l_LYRAfrApp)
LYRSYP_ENUMFACTORY(LYRAfrAppEnum, Quadrant, "West", "North", "East", "South", "None")
LYRSYP_ENUMFACTORY(LYRAfrAppEnum, Type, "Native", "Web", "Command", "Widget", "Role")
LYRSYP_ENUMFACTORY(LYRAfrAppEnum, TypeSection, "MYA", "LMA")

LYR_MEMBERS(l_LYRAfrApp, LYRAfrAbstractApps) {
  Property("RecordName", &l_LYRAfrApp::GetRecordName);
  Property("Brand", &l_LYRAfrApp::GetBrand, &l_LYRAfrApp::SetBrand);
  Property("StartWorkbenchId", &l_LYRAfrApp::GetStartWorkbenchId, &l_LYRAfrApp::SetStartWorkbenchId);
  Property("Item", &l_LYRAfrApp::GetItem);
  Property("Role", &l_LYRAfrApp::GetRole);
  Property("Section", &l_LYRAfrApp::GetSection, &l_LYRAfrApp::SetSection);
  Property("Quadrant", &l_LYRAfrApp::GetQuadrant, &l_LYRAfrApp::SetQuadrant);
  Property("WidgetFlag", &l_LYRAfrApp::GetWidgetFlag);
  Property("Longhelp", &l_LYRAfrApp::GetLonghelp, &l_LYRAfrApp::SetLonghelp);
  Property("LaunchInfos", &l_LYRAfrApp::GetLaunchInfos, &l_LYRAfrApp::SetLaunchInfos);
}

l_LYRAfrApp::l_LYRAfrApp(LYRAfrApp& app) : _app(&app) {}

// Copies field by field: a field added to the class must be added here too, or copies start with
// its default.
l_LYRAfrApp::l_LYRAfrApp(const l_LYRAfrApp& other)
    : LYRAfrAbstractApps(other),
      _app(other._app),
      _role(other._role),
      _quadrant(other._quadrant),
      _section(other._section),
      _brand(other._brand),
      _startWorkbench(other._startWorkbench),
      _longHelp(other._longHelp),
      _launchInfos(other._launchInfos) {}

LYRAfrApp* l_LYRAfrApp::GetApp() const { return _app.Get(); }
LYRAfrRole* l_LYRAfrApp::GetRole() const { return _role.Get(); }
void l_LYRAfrApp::SetRole(LYRAfrRole* role) { _role = role; }

// Texts

LYRString l_LYRAfrApp::GetQuadrantName(const LYRAfrAppEnum::Quadrant& quadrant) {
  return LYRSYPLYRAfrAppEnum__QuadrantNames[quadrant];
}

// The type is the index, without a range check, so a new type needs an entry here. Native, the
// first, adds nothing; Widget, the fourth, shares "(Web)" with Web.
LYRUnicodeString l_LYRAfrApp::GetAppTitleSuffixFromType(const LYRAfrAppEnum::Type& type) {
  static constexpr const char* kSuffixes[] = {"", "(Web)", "(Command)", "(Web)", "(Role)"};
  return kSuffixes[type];
}

LYRUnicodeString l_LYRAfrApp::GetDisplayedTitle() const { return GetTitle() + GetAppTitleSuffixFromType(GetType()); }

// Can't be const, because GetLaunchInfos may store an address while the text is being built.
LYRUnicodeString l_LYRAfrApp::ToString() {
  return "{Id:\"" + LYRUnicodeString(GetName()) + "\", Title:\"" + GetTitle() + "\", Quadrant:\"" + GetQuadrantName(_quadrant) +
         "\", Type:\"" + LYRSYPLYRAfrAppEnum__TypeNames[GetType()] + "\", IconUrl:\"" + GetIconUrl() + "\", Url:\"" +
         GetLaunchInfos() + "\"}";
}

// Values

void l_LYRAfrApp::SetQuadrant(const LYRAfrAppEnum::Quadrant& quadrant) { LYRSYP::Change(this, _quadrant, quadrant, "Quadrant"); }
void l_LYRAfrApp::SetSection(const LYRAfrAppEnum::TypeSection& section) { LYRSYP::Change(this, _section, section, "Section"); }
void l_LYRAfrApp::SetBrand(const LYRString& brand) { LYRSYP::Change(this, _brand, brand, "Brand"); }
void l_LYRAfrApp::SetLonghelp(const LYRUnicodeString& text) { LYRSYP::Change(this, _longHelp, text, "Longhelp"); }
void l_LYRAfrApp::SetLaunchInfos(const LYRUnicodeString& infos) { LYRSYP::Change(this, _launchInfos, infos, "LaunchInfos"); }

// Only a native app without a brand takes that of its workbench. GetWorkbenchToStart may settle
// the start workbench on the way, so this call can set two values. If no workbench is found, the
// brand stays empty and the next call tries again.
const LYRString& l_LYRAfrApp::GetBrand() {
  if (GetType() == LYRAfrAppEnum::Native && _brand.IsEmpty())
    if (const LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(GetWorkbenchToStart())) SetBrand(workbench->GetBrand());
  return _brand;
}

const LYRUnicodeString& l_LYRAfrApp::GetLaunchInfos() {
  const bool isPage = GetType() == LYRAfrAppEnum::Web || GetType() == LYRAfrAppEnum::Widget;
  // Falls back to the first platform even if it is not selected; a selected one has already set
  // the address in AppendPlatform. Other types return what is stored, even if it is empty.
  if (isPage && _launchInfos.IsEmpty() && !_platforms.empty())
    if (const auto* platform = LYRSysDynamicCast<LYRAfrAppPlatform>(_platforms.front().Get()))
      SetLaunchInfos(platform->GetLaunchInfos());
  return _launchInfos;
}

// Workbenches and platforms

void l_LYRAfrApp::SetStartWorkbenchId(const LYRString& workbench) {
  if (_startWorkbench == workbench) return;
  _startWorkbench = workbench;
  // An app without workbenches gets a list of one selected item, so that GetListOfWorkbench names
  // the start workbench too. An existing list is left as it is, even if the name is not in it.
  if (!workbench.IsEmpty() && _workbenches.empty()) {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetName(workbench);
    item->SetSelectedFlag(1);
    AppendWorkbench(item);
  }
  LYRSYP::Modified(this, "StartWorkbenchId");
}

LYRString l_LYRAfrApp::GetWorkbenchToStart() {
  // Stops once a start workbench is known, so a stored one skips the loop and otherwise the first
  // selected item wins: with A unselected and B and C selected, the result is B.
  // SetStartWorkbenchId adds no item during the loop, as the list is not empty here. With nothing
  // selected the result is empty.
  for (size_t i = 0; i < _workbenches.size() && _startWorkbench.IsEmpty(); ++i) {
    const LYRHandle<LYRAfrModelBase> item = _workbenches[i];
    int selected = 0;
    if (item && SUCCEEDED(LYRSYP::Get(item.Get(), "SelectedFlag", selected)) && selected) SetStartWorkbenchId(item->GetName());
  }
  return _startWorkbench;
}

LYRListValLYRString l_LYRAfrApp::GetListOfWorkbench() const {
  LYRListValLYRString names;
  for (const LYRHandle<LYRAfrModelBase> item : _workbenches)
    if (item) names.Append(item->GetName());
  return names;
}

void l_LYRAfrApp::AppendPlatform(const LYRBaseUnknown_var& platform) {
  _platforms.push_back(platform);
  const auto* entry = LYRSysDynamicCast<LYRAfrAppPlatform>(platform.Get());
  // Each selected platform overwrites the address, so the last one appended wins. An unselected
  // platform is just kept, for GetLaunchInfos to fall back on.
  if (entry && entry->GetSelectedFlag()) SetLaunchInfos(entry->GetLaunchInfos());
}

HRESULT l_LYRAfrApp::OnItemOptionSelected(const LYRBaseUnknown_var& platform) {
  const auto* entry = LYRSysDynamicCast<LYRAfrAppPlatform>(platform.Get());
  // An item of another type leaves the launch address unchanged.
  if (!entry) return E_FAIL;
  SetLaunchInfos(entry->GetLaunchInfos());
  return S_OK;
}
