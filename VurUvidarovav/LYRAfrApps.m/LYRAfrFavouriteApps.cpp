// The apps that the user starts most. LYRFavouriteWorkbenches has them: an app that starts a workbench under the name of that,
// any other under its own. The compass shows what stands there.
#include <algorithm>
#include <cstdio>
#include <utility>
#include <vector>

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrLevels.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWebCompass.h"
#include "LYRFavouriteWorkbenches.h"
#include "LYROzoVozeAccess.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"

namespace {

// With the new look there may be one list a quadrant, in place of the common one.
LYRList<LYRCAfrList*> GetLists() {
  if (LYRCAfrList* common = GetFavouriteAppsList("")) return {common};
  LYRList<LYRCAfrList*> lists;
  for (const char* quadrant : {"North", "East", "South", "West"})
    if (LYRCAfrList* list = LYRAfrIsQ3SignatureOn() ? GetFavouriteAppsList(quadrant) : nullptr) lists.Append(list);
  return lists;
}

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrCustomizeStartMenu"); }

// What the user has taken out, as long as the platform does not know: its lists name these apps still.
constexpr char kTakenOut[] = "takenOut";

std::vector<LYRString> GetTakenOut() {
  std::vector<LYRString> names(size_t(Settings()->GetCount(kTakenOut)));
  Settings()->ReadSetting(kTakenOut, names.data(), int(names.size()));
  return names;
}

void NoteTakenOut(const LYRString& app, bool out) {
  std::vector<LYRString> names = GetTakenOut();
  if (out == (std::ranges::find(names, app) != names.end())) return;
  if (out) {
    names.push_back(app);
  } else {
    std::erase(names, app);
  }
  if (names.empty()) {
    Settings()->DeleteAttr(kTakenOut);
  } else {
    Settings()->WriteSetting(kTakenOut, names.data(), int(names.size()));
  }
  Settings()->SaveRepository();
}

void WriteFavSettings(bool failed) {
  Settings()->Set("failToSynchronize", int(failed));
  if (!failed && Settings()->IsPresent(kTakenOut)) Settings()->DeleteAttr(kTakenOut);
  Settings()->SaveRepository();
}

class PushAnswer : public LYROmyFavoriteAppsCB {
 public:
  void OnAnswer(const LYRBinary& bytes) override {
    static const LYRString kCode = "\"code\":";
    const LYRString answer(bytes.GetData(), bytes.GetSize());
    const int code = answer.SearchSubString(kCode);
    if (code < 0) return;
    const bool failed = answer[code + kCode.GetLengthInChar()] != '0';
    if (failed)
      std::printf("Error when try to set favorite apps on My Apps :\n\t %s\n--> The favorite apps will not be saved\n",
                  answer.CastToCharPtr());
    WriteFavSettings(failed);
  }
};

LYRWorkbench* WorkbenchOf(l_LYRAfrApp& app) {
  const LYRString name = app.GetWorkbenchToStart();
  return name.IsEmpty() ? nullptr : LYRWorkbench::GetWorkbench(name);
}

void Show(LYRAfrApp& app) {
  for (LYRCAfrList* list : GetLists()) {
    if (list->GetChildElement(app.GetName())) continue;
    list->Append(LYRNew<l_LYRAfrApp>(*app.GetLetter()).Get());
    LYRAfrAppsState::Get().sentFavourites = -1;
  }
}

void SetFavourite(LYRAfrApp& app, bool on) {
  LYRFavouriteWorkbenches& favourites = LYRFavouriteWorkbenches::Get();
  favourites.ChooseAgain();  // a change is one of what there is now
  const LYRScopedValue ours(LYRAfrAppsState::Get().arriving, true);
  if (LYRWorkbench* workbench = WorkbenchOf(*app.GetLetter())) {
    LYRList<LYRWorkbench*> workbenches(favourites.GetAll());
    workbenches.RemoveValue(workbench);
    if (on && favourites.GetAll().Locate(workbench)) return;
    if (on) workbenches.Append(workbench);
    favourites.Set(workbenches);
  } else {
    LYRListValLYRString names = favourites.GetOthers();
    names.RemoveValue(app.GetName());
    if (on) names.Append(app.GetName());
    favourites.SetOthers(names);
  }
}

}  // namespace

LYRCAfrList* l_LYRAfrApp::GetFavoriteList() { return GetFavouriteAppsList(""); }
unsigned char l_LYRAfrApp::ExistFavoriteList() { return GetLists().Size() > 0; }

void l_LYRAfrApp::AddToFavorite(LYRAfrApp* app) {
  if (!LYR_CHECK(app, "i_pApp")) return;
  NoteTakenOut(app->GetName(), false);
  Show(*app);
  SetFavourite(*app, true);
}

void l_LYRAfrApp::AddToFavorite(const LYRString& name) {
  const std::vector<LYRString> takenOut = GetTakenOut();
  if (std::ranges::find(takenOut, name) != takenOut.end()) return;
  LYRAfrApp* app = GetApps(name);
  if (app || !IsNewRecordVersion("COMPASS_REORGANIZATION")) AddToFavorite(app);
}

void l_LYRAfrApp::RemoveToFavorite(LYRAfrApp* app) {
  LYRCAfrList* list = GetFavoriteList();
  if (!LYR_CHECK(app, "i_pApp") || !LYR_CHECK(list, "pList")) return;
  if (!LYR_CHECK(SUCCEEDED(list->RemoveElement(app->GetName())), "SUCCEEDED(pList->RemoveElement(i_pApp->GetName()))")) return;
  LYRAfrAppsState::Get().sentFavourites = -1;
  NoteTakenOut(app->GetName(), true);
  SetFavourite(*app, false);
}

void l_LYRAfrApp::RestoreFavorites() {
  LYRFavouriteWorkbenches::Get().ChooseAgain();  // now that there are apps
  for (LYRWorkbench* workbench : LYRList<LYRWorkbench*>(LYRWorkbench::GetFavWorkbenches()))
    if (LYRAfrApp* app = LYRAfrListAppsController::GetOrCreateWorkbenchApp(workbench)) Show(*app);
  for (const LYRString& name : LYRFavouriteWorkbenches::Get().GetOthers())
    if (LYRAfrApp* app = GetApps(name)) Show(*app);
}

void l_LYRAfrApp::FollowFavoriteWorkbenches() {
  LYRCAfrList* list = GetFavoriteList();
  if (!list || LYRAfrAppsState::Get().arriving) return;
  const LYRList<LYRWorkbench*> workbenches(LYRWorkbench::GetFavWorkbenches());
  for (int i = list->GetCount(); i > 0; --i) {
    const LYRHandle<l_LYRAfrApp> app = list->GetAt(i - 1);
    LYRWorkbench* workbench = app ? WorkbenchOf(*app.Get()) : nullptr;
    if (!workbench || workbenches.Locate(workbench)) continue;
    list->RemoveElement(app->GetName());
    NoteTakenOut(app->GetName(), true);
    LYRAfrAppsState::Get().sentFavourites = -1;
  }
  RestoreFavorites();
}

void l_LYRAfrApp::ReplaceFavorites(const LYRList<LYRAfrApp*>& apps) {
  LYRFavouriteWorkbenches& favourites = LYRFavouriteWorkbenches::Get();
  const LYRScopedValue ours(LYRAfrAppsState::Get().arriving, true);
  LYRList<LYRWorkbench*> workbenches;
  LYRListValLYRString others;
  for (const LYRString& name : favourites.GetOthers())
    if (!GetApps(name)) others.Append(name);  // not installed now
  for (LYRAfrApp* app : apps) {
    LYRWorkbench* workbench = WorkbenchOf(*app->GetLetter());
    if (workbench) {
      workbenches.Append(workbench);
    } else {
      others.Append(app->GetName());
    }
  }
  favourites.SetOthers(others);
  favourites.Set(workbenches);
  for (LYRCAfrList* list : GetLists()) {
    list->BeginAdding();
    list->RemoveAll();
  }
  for (LYRAfrApp* app : apps) Show(*app);
  for (LYRCAfrList* list : GetLists()) list->EndAdding(true);
}

void l_LYRAfrApp::GetFavoriteAppList(LYRListValLYRUnicodeString& names) {
  GetUpdatedRolesList();  // they come together
  names = LYRAfrAppsState::Get().platformFavourites.value_or(LYRListValLYRUnicodeString());
}

void l_LYRAfrApp::SetFavoriteAppList(const std::vector<LYRString>& names) {
  LYRListValLYRUnicodeString& list = LYRAfrAppsState::Get().platformFavourites.emplace();
  for (const LYRString& name : names) list.Append(name);
}

// Once for each list that it names: what the user changes here afterwards stays.
static LYRListValLYRUnicodeString TakeThoseOfPlatform(const LYRListValLYRUnicodeString& names) {
  static constexpr char kTaken[] = "platform_fav";
  LYRListValLYRUnicodeString known;
  LYRList<LYRAfrApp*> apps;
  LYRString taken;
  for (const LYRUnicodeString& name : names) {
    LYRAfrApp* app = l_LYRAfrApp::GetApps(LYRString(name));
    if (!app) continue;
    known.Append(name);
    apps.Append(app);
    taken += LYRString(name) + ",";
  }
  if (Settings()->IsPresent(kTaken) && Settings()->Get(kTaken, LYRString()) == taken) return known;
  l_LYRAfrApp::ReplaceFavorites(apps);
  Settings()->Set(kTaken, taken);
  Settings()->SaveRepository();
  return known;
}

HRESULT l_LYRAfrApp::SynchronizeFavoriteApps(const unsigned char& push, const unsigned char& force) {
  LYRAfrAppsState& state = LYRAfrAppsState::Get();
  const LYRCAfrList* list = GetFavoriteList();
  if (!IsAppsManagementV2On() || (WebCompassMode() ? !state.platformFavourites : !list)) return E_FAIL;
  LYRListValLYRUnicodeString names;
  if (WebCompassMode()) {
    names = TakeThoseOfPlatform(*state.platformFavourites);
  } else {
    for (int i = 0; i < list->GetCount(); ++i)
      if (const LYRHandle<l_LYRAfrApp> app = list->GetAt(i)) names.Append(app->GetName());
    if (state.sentFavourites == names.Size() && !force) return E_FAIL;
  }
  state.sentFavourites = names.Size();
  if (!push) return S_OK;
  const HRESULT result = LYROzoVozeAccess::SetFavoriteApps(names, LYRNew<PushAnswer>().Get(), nullptr);
  if (FAILED(result)) WriteFavSettings(true);
  return result;
}
