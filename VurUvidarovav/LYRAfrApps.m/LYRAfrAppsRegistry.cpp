// All apps by name, and where they come from.
#include <functional>
#include <utility>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsSAXParser.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBasicAppsCB.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrRole.h"
#include "LYRAfrRolesMenu.h"
#include "LYRAfrZoVozeAllResourcesCB.h"
#include "LYRAfrZoVozeInfosCB.h"
#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRScopedValue.h"
#include "LYRWorkbench.h"

typedef std::map<LYRString, LYRHandle<LYRAfrApp>> Apps;
static Apps& GetAll() {
  LYRAfrListAppsController::LoadApps();
  return LYRAfrAppsState::Get().apps;
}

void l_LYRAfrApp::PutInMap(LYRAfrApp* app) {
  if (LYR_CHECK(app, "i_pApps")) LYRAfrAppsState::Get().apps.try_emplace(app->GetName(), app);
}

LYRAfrApp* l_LYRAfrApp::GetApps(const LYRString& name) {
  if (name.IsEmpty()) return nullptr;
  const Apps& apps = GetAll();
  const auto found = apps.find(name);
  return found == apps.end() ? nullptr : found->second.Get();
}

int l_LYRAfrApp::GetCountApps() { return int(GetAll().size()); }
void l_LYRAfrApp::CleanAllApps() { std::exchange(LYRAfrAppsState::Get().apps, {}); }

LYRAfrApp* l_LYRAfrApp::GetAppFromWorkbenchId(const LYRString& workbench) {
  for (const auto& [name, app] : GetAll())
    if (app->GetCurrentWorkbench() == workbench) return app.Get();
  return nullptr;
}

// Answers the first app with a wanted title. An app without a workbench gets stars when its title is taken: "Planner(Web*)".
static LYRAfrApp* VisitTitles(const std::function<bool(const LYRUnicodeString&)>& isWanted) {
  LYRListValLYRUnicodeString titles;
  for (const auto& [name, app] : GetAll()) {
    if (app->GetTitle().IsEmpty()) continue;
    LYRUnicodeString title = app->GetLetter()->GetDisplayedTitle();
    while (app->GetType() != LYRAfrAppEnum::Native && titles.Locate(title)) title.ReplaceSubString(")", "*)", 1);
    if (isWanted(title)) return app.Get();
    titles.Append(title);
  }
  return nullptr;
}

LYRAfrApp* l_LYRAfrApp::GetAppFromTitle(const LYRUnicodeString& title) {
  return VisitTitles([&](const LYRUnicodeString& other) { return other == title; });
}

void l_LYRAfrApp::RetrieveAllAppsTitle(LYRListValLYRUnicodeString& titles) {
  titles.RemoveAll();
  VisitTitles([&](const LYRUnicodeString& title) {
    titles.Append(title);
    return false;
  });
  titles.QuickSort([](const LYRUnicodeString& a, const LYRUnicodeString& b) { return a > b ? -1 : a < b; });
}

// Reading the documents of the platform

HRESULT l_LYRAfrApp::LoadAvailableApps(LYROzoVozeInfosCB* callback) {
  const char* test = LYRGetEnv("AFR_ZOVOZE_TEST_LOCATION");
  HRESULT result = E_FAIL;
  const LYRScopedValue arriving(LYRAfrAppsState::Get().arriving, true);
  LYRAfrAppsState::Get().received = "";
  if (test && *test) {
    result = LYRParseXMLFile(LYRMakePath(test, "apps/InternalQV.xml"), LYRNew<LYRAfrAppsSAXParser>(LYRAfrAppEnum::Frame).Get());
    AppsHaveArrived();
  } else {
    result = LYROzoVozeAccess::GetAvailableApps(callback, 0, nullptr);
    if (FAILED(result)) AppsHaveArrived();  // no apps have arrived, but this shows the favourites
  }
  return result;
}

void l_LYRAfrApp::AppsHaveArrived() {
  RestoreFavorites();
  if (LYRWorkbench* first = LYRWorkbench::GetFirstWorkbench()) first->Announce(LYRWorkbench::FavWorkbenchesUpdate());
  LYRAfrZoVozeAllResourcesCB::GetInstance()->RequestAllResources();
  LYRAfrRole::RestoreChoices();
  CreateRoleHeaders();
  LYRAfrListAppsController::ShowFilledLists();
}

HRESULT l_LYRAfrApp::ReLoadDevelopmentApps(LYROzoVozeInfosCB* callback) {
  LYRAfrBottomToolbar::SetCompassModeApps(LYRCompassNone);
  LYRList<LYRCAfrList*> lists = GetQuadrantLists();
  lists.Append(GetFavoriteList());
  lists.Append(LYRAfrRole::GetAllGrantedRoles());
  lists.Append(LYRAfrRole::GetAllGrantableRoles());
  for (LYRCAfrList* list : lists) {
    if (list) list->RemoveAll();
  }
  CleanAllApps();
  const LYRScopedValue arriving(LYRAfrAppsState::Get().arriving, true);
  LYRWorkbench::ResetLists();  // workbenches had taken the titles of their apps
  const HRESULT result = LoadAvailableApps(callback);
  if (FAILED(result)) {
    LYRAfrListAppsController::CreateAllApps();  // as at the start
    LYRAfrListAppsController::ShowFilledLists();
  }
  return result;
}

void l_LYRAfrApp::GetUpdatedRolesList() {
  LYRAfrListAppsController::LoadApps();
  LoadAvailableApps(LYRNew<LYRAfrZoVozeInfosCB>().Get());
}

LYRAfrBasicAppsData l_LYRAfrApp::GetAvailableAppsLightData() {
  const auto callback = LYRNew<LYRAfrBasicAppsCB>();
  LYROzoVozeAccess::GetAvailableApps(callback.Get(), 0, nullptr);
  return callback->GetApps();
}

// The documents received one after the other become one: the apps of each further one stand at the end of the first.
static void Keep(const LYRUnicodeString& document) {
  LYRUnicodeString& received = LYRAfrAppsState::Get().received;
  if (received.IsEmpty()) {
    received = document;
    return;
  }
  static const LYRUnicodeString kEnd = "</app>";
  const int first = document.SearchSubString("<app>"), last = document.SearchLastSubString(kEnd);
  const int place = received.SearchLastSubString("</CompassRich>");
  if (first >= 0 && last > first && place >= 0)
    received.Insert(place, document.SubString(first, last + kEnd.GetLengthInChar() - first));
}

// While this exists, the lists of the quadrants neither sort nor update their views: that happens once, at the end.
class AppsArriving {
 public:
  AppsArriving() {
    for (LYRCAfrList* list : GetQuadrantLists()) {
      list->BeginAdding();
      _lists.Append(list);
    }
  }
  ~AppsArriving() {
    for (const LYRHandle<LYRCAfrList>& list : _lists) list->EndAdding(true);
  }
  AppsArriving(const AppsArriving&) = delete;

 private:
  LYRList<LYRHandle<LYRCAfrList>> _lists;
};

HRESULT l_LYRAfrApp::ParseListApps(const LYRBinary& document, const LYRAfrAppEnum::Origin& origin) {
  const LYRUnicodeString text(document.GetData(), document.GetSize());
  LYRAfrHelpPushAppXmlContent(text);
  Keep(text);
  const AppsArriving arriving;
  return LYRParseXMLText(text, LYRNew<LYRAfrAppsSAXParser>(origin).Get());
}

HRESULT l_LYRAfrApp::DumpCompassDataToXML(const LYRUnicodeString* file) {
  if (!file) return E_POINTER;
  LYRAfrListAppsController::LoadApps();
  const LYRString text(LYRAfrAppsState::Get().received);
  return LYRWriteFile(*file, LYRBinary(text.CastToCharPtr(), text.GetView().size()));
}

const LYRUnicodeString& l_LYRAfrApp::GetPanelioUrl() { return LYRAfrAppsState::Get().dashboard; }
void l_LYRAfrApp::SetPanelioUrl(const LYRUnicodeString& address) { LYRAfrAppsState::Get().dashboard = address; }

// Services

static void AddTo(LYRAfrApp* app, std::initializer_list<const char*> lists) {
  if (!LYR_CHECK(app, "i_pApp")) return;
  const auto copy = LYRNew<l_LYRAfrApp>(*app->GetLetter());
  for (const char* name : lists)
    if (LYRCAfrList* list = GetAppsList(name); list && !list->GetChildElement(app->GetName())) list->Append(copy.Get());
}
void l_LYRAfrApp::AddToServices(LYRAfrApp* app) { AddTo(app, {"Services", "CServices"}); }
void l_LYRAfrApp::AddToEnterpriseServices(LYRAfrApp* app) { AddTo(app, {"EServices"}); }

// Communities

static LYRHandle<l_LYRAfrApp> MakeCommunity(const LYRString& brand, const LYRString& address) {
  const auto app = LYRNew<LYRAfrApp>();
  LYRHandle<l_LYRAfrApp> letter = app->GetLetter();
  letter->SetName("Community" + brand);
  letter->SetTitle(brand);
  const LYRString icon = "Compass/Signature/Brands/" + brand + "-64";
  if (!LYRRscCatalog::BuildResource("Icons", icon).IsEmpty()) letter->SetIcon(icon + ".png");
  letter->SetLaunchInfos(address);
  letter->SetType(LYRAfrAppEnum::Web);
  return letter;
}

HRESULT l_LYRAfrApp::InsertLMApps() {
  static constexpr char kCatalog[] = "AfrKorvanesApps";
  constexpr int kMost = 4;
  for (const char* quadrant : kQuadrants) {
    LYRCAfrList* list = GetMoreAboutList(quadrant);
    if (!LYR_CHECK(list, "pList")) return E_FAIL;
    if (list->GetCount()) continue;
    for (int i = 1; i <= kMost; ++i) {
      const LYRString brand =
          LYRRscCatalog::BuildResource(kCatalog, LYRString(quadrant) + ".Community." + LYRString::BuildFromNum(i));
      if (!brand.IsEmpty()) list->Append(MakeCommunity(brand, LYRRscCatalog::BuildResource(kCatalog, brand + ".Address")).Get());
    }
  }
  return S_OK;
}
