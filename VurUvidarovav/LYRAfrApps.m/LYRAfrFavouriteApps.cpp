// The user's favourite apps. LYRFavouriteWorkbenches stores them, and lists of the compass show them.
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

// The list of all favourites. With the new look there may be one for each quadrant in its place.
LYRList<LYRCAfrList*> GetLists() {
  // The common list wins: the lists of the quadrants are looked up only where it is missing.
  if (LYRCAfrList* common = GetFavouriteAppsList("")) return {common};
  LYRList<LYRCAfrList*> lists;
  for (const char* quadrant : {"North", "East", "South", "West"})
    if (LYRCAfrList* list = LYRAfrIsQ3SignatureOn() ? GetFavouriteAppsList(quadrant) : nullptr) lists.Append(list);
  return lists;
}

LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("AfrCustomizeStartMenu"); }

// Names of favourites that the user has removed. They are kept until the platform knows it, for its documents still name them.
constexpr char kTakenOut[] = "takenOut";

std::vector<LYRString> GetTakenOut() {
  std::vector<LYRString> names(size_t(Settings()->GetCount(kTakenOut)));
  Settings()->ReadSetting(kTakenOut, names.data(), int(names.size()));
  return names;
}

void NoteTakenOut(const LYRString& app, bool out) {
  const auto write = [](const std::vector<LYRString>& names) {
    Settings()->WriteSetting(kTakenOut, names.data(), int(names.size()));
  };
  Settings()->KeepAll({kTakenOut}, &GetTakenOut, write, [&](std::vector<LYRString>& names) {
    // Erasing first keeps a name in the setting at most once, however often the app is removed.
    std::erase(names, app);
    if (out) names.push_back(app);
  });
}

void WriteFavSettings(bool failed) {
  Settings()->Set("failToSynchronize", int(failed));
  // After a success the platform knows the removals, so the names are no longer needed. After a
  // failure they stay, and AddToFavorite by name goes on ignoring those apps.
  if (!failed && Settings()->IsPresent(kTakenOut)) Settings()->DeleteAttr(kTakenOut);
  Settings()->SaveRepository();
}

class PushAnswer : public LYROmyFavoriteAppsCB {
 public:
  void OnAnswer(const LYRBinary& bytes) override {
    static const LYRString kCode = "\"code\":";
    const LYRString answer(bytes.GetData(), bytes.GetSize());
    const int code = answer.SearchSubString(kCode);
    // An answer without a code leaves the settings as they are.
    if (code < 0) return;
    // Looks at the first character behind the colon: in {"code":0} the code is found at 1, its
    // length is 7, and character 8 is '0', which means success.
    const bool failed = answer[code + kCode.GetLengthInChar()] != '0';
    if (failed)
      std::printf("Error when try to set favorite apps on My Apps :\n\t %s\n--> The favorite apps will not be saved\n",
                  answer.CastToCharPtr());
    WriteFavSettings(failed);
  }
};

typedef LYRFavouriteWorkbenches::Entry Entry;
typedef LYRFavouriteWorkbenches::Entries Entries;

Entry EntryOf(const LYRAfrApp& app) {
  const LYRString workbench = app.GetLetter()->GetWorkbenchToStart();
  // The workbench is left empty when it has the same name as the app. AppOf relies on this to
  // recognise an entry that stands for the workbench itself.
  return {app.GetName(), workbench == app.GetName() ? LYRString() : workbench};
}

// Null: the app is not installed, and no app of its workbench stands for it.
LYRAfrApp* AppOf(const Entry& entry) {
  if (LYRAfrApp* app = l_LYRAfrApp::GetApps(entry.name)) return app;
  LYRAfrApp* ofWorkbench = LYRAfrListAppsController::GetOrCreateWorkbenchApp(LYRWorkbench::GetWorkbench(entry.GetWorkbench()));
  // Take an entry for app A with workbench W, where A is unknown. If the app of W is itself called
  // W, it takes the place of A. If it is called B, the answer is null, for B is a different app.
  const bool standsForItself = entry.workbench.IsEmpty() || (ofWorkbench && ofWorkbench->GetName() == entry.workbench);
  return standsForItself ? ofWorkbench : nullptr;  // else another app that starts the same workbench
}

LYRList<LYRAfrApp*> GetFavourites() {
  LYRList<LYRAfrApp*> apps;
  // Works on a copy because AppOf may create apps on the way. Two entries can lead to the same
  // app, which is listed once.
  for (const Entry& entry : Entries(LYRFavouriteWorkbenches::Get().GetEntries()))
    if (LYRAfrApp* app = AppOf(entry); app && !apps.Locate(app)) apps.Append(app);
  return apps;
}

void Show(LYRAfrApp& app) {
  for (LYRCAfrList* list : GetLists()) {
    if (list->GetChildElement(app.GetName())) continue;
    // Each list gets a letter object of its own for the same app. The count is reset only if a
    // list really changed.
    list->Append(LYRNew<l_LYRAfrApp>(*app.GetLetter()).Get());
    LYRAfrAppsState::Get().sentFavourites = -1;
  }
}

// Shows these favourites in this order, and no others.
void ShowAll(const LYRList<LYRAfrApp*>& apps) {
  for (LYRCAfrList* list : GetLists()) {
    LYRList<LYRAfrApp*> shown;
    for (int i = 0; i < list->GetCount(); ++i)
      if (const LYRHandle<l_LYRAfrApp> app = list->GetAt(i)) shown.Append(app->GetApp());
    // A list that already shows these apps is left alone. That avoids a rebuild and keeps
    // sentFavourites, so SynchronizeFavoriteApps does not send an unchanged list again.
    if (shown == apps) continue;
    list->BeginAdding();
    list->RemoveAll();
    for (LYRAfrApp* app : apps) list->Append(LYRNew<l_LYRAfrApp>(*app->GetLetter()).Get());
    list->EndAdding(true);
    LYRAfrAppsState::Get().sentFavourites = -1;
  }
}

void SetFavourite(LYRAfrApp& app, bool on) {
  LYRFavouriteWorkbenches& favourites = LYRFavouriteWorkbenches::Get();
  favourites.ChooseAgain();  // the change below starts from the workbenches that exist now
  // While this flag is set, FollowFavoriteWorkbenches ignores the change that SetEntries makes
  // below. Otherwise it could take the change for one that came from outside.
  const LYRScopedValue ours(LYRAfrAppsState::Get().arriving, true);
  Entries entries = favourites.GetEntries();
  // Compares the apps that entries lead to, not their names, so an entry that reaches the app
  // through its workbench counts too. Removing the app drops all such entries.
  const bool isThere = std::erase_if(entries, [&app](const Entry& entry) { return AppOf(entry) == &app; });
  // The app is stored already. Returning before SetEntries keeps its entry and its position; only
  // the local copy has lost it.
  if (on && isThere) return;
  if (on) entries.push_back(EntryOf(app));
  favourites.SetEntries(entries);
}

}  // namespace

LYRCAfrList* l_LYRAfrApp::GetFavoriteList() { return GetFavouriteAppsList(""); }
unsigned char l_LYRAfrApp::ExistFavoriteList() { return GetLists().Size() > 0; }

void l_LYRAfrApp::AddToFavorite(LYRAfrApp* app) {
  if (!LYR_CHECK(app, "i_pApp")) return;
  // An explicit choice cancels an earlier removal; otherwise the name would stay blocked for the
  // overload that takes a name.
  NoteTakenOut(app->GetName(), false);
  Show(*app);
  SetFavourite(*app, true);
}

void l_LYRAfrApp::AddToFavorite(const LYRString& name) {
  const std::vector<LYRString> takenOut = GetTakenOut();
  // A favourite that the user has removed does not come back through its name while the removal is
  // still noted.
  if (std::ranges::find(takenOut, name) != takenOut.end()) return;
  LYRAfrApp* app = GetApps(name);
  // With COMPASS_REORGANIZATION an unknown name is passed over silently. Otherwise the null goes
  // on to the check in the other overload, which then returns.
  if (app || !IsNewRecordVersion("COMPASS_REORGANIZATION")) AddToFavorite(app);
}

void l_LYRAfrApp::RemoveToFavorite(LYRAfrApp* app) {
  LYRCAfrList* list = GetFavoriteList();
  if (!LYR_CHECK(app, "i_pApp") || !LYR_CHECK(list, "pList")) return;
  // The removal is noted and stored only if the list really contained the app.
  if (!LYR_CHECK(SUCCEEDED(list->RemoveElement(app->GetName())), "SUCCEEDED(pList->RemoveElement(i_pApp->GetName()))")) return;
  LYRAfrAppsState::Get().sentFavourites = -1;
  NoteTakenOut(app->GetName(), true);
  SetFavourite(*app, false);
}

void l_LYRAfrApp::RestoreFavorites() {
  LYRFavouriteWorkbenches::Get().ChooseAgain();  // now that there are apps
  ShowAll(GetFavourites());
}

void l_LYRAfrApp::FollowFavoriteWorkbenches() {
  LYRCAfrList* list = GetFavoriteList();
  // Changes that this code makes itself set arriving, and must not be read as removals by the
  // user.
  if (!list || LYRAfrAppsState::Get().arriving) return;
  const LYRList<LYRAfrApp*> apps = GetFavourites();
  for (int i = 0; i < list->GetCount(); ++i) {
    const LYRHandle<l_LYRAfrApp> app = list->GetAt(i);
    // An app that still shows but has no entry any more was removed elsewhere. With A and B in the
    // list and only A in the entries, B is noted. This must happen before ShowAll, which takes B
    // out of the list.
    if (app && !apps.Locate(app->GetApp())) NoteTakenOut(app->GetName(), true);
  }
  ShowAll(apps);
}

void l_LYRAfrApp::ReplaceFavorites(const LYRList<LYRAfrApp*>& apps) {
  const LYRScopedValue ours(LYRAfrAppsState::Get().arriving, true);
  Entries entries;
  for (const LYRAfrApp* app : apps) entries.push_back(EntryOf(*app));
  // The given apps come first, then the former entries for which there is neither an app nor a
  // workbench. They cannot be shown now, but would be lost for good if the new entries replaced
  // them.
  for (const Entry& entry : LYRFavouriteWorkbenches::Get().GetEntries())
    if (!GetApps(entry.name) && !LYRWorkbench::GetWorkbench(entry.GetWorkbench())) entries.push_back(entry);  // not installed now
  LYRFavouriteWorkbenches::Get().SetEntries(entries);
  ShowAll(apps);
}

void l_LYRAfrApp::GetFavoriteAppList(LYRListValLYRUnicodeString& names) {
  GetUpdatedRolesList();  // the platform sends the favourites with the roles
  names = LYRAfrAppsState::Get().platformFavourites.value_or(LYRListValLYRUnicodeString());
}

void l_LYRAfrApp::SetFavoriteAppList(const std::vector<LYRString>& names) {
  // Makes a value even when there are no names. An empty list from the platform thus differs from
  // no list at all, for which SynchronizeFavoriteApps fails when the compass is a page.
  LYRListValLYRUnicodeString& list = LYRAfrAppsState::Get().platformFavourites.emplace();
  for (const LYRString& name : names) list.Append(name);
}

// Takes the favourites that the platform names, once for each list that it sends: what the user changes afterwards stays.
// Answers the names that are known here.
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
    // Only known names count. If the platform sends A, X and B and there is no app X, the key is
    // "A,B,". Should X be installed later, the key changes and the list is taken again.
    taken += LYRString(name) + ",";
  }
  // The test for presence matters when no name is known: the key is then empty, just like the
  // default, and the first such list would wrongly pass for one that was taken before.
  if (Settings()->IsPresent(kTaken) && Settings()->Get(kTaken, LYRString()) == taken) return known;
  l_LYRAfrApp::ReplaceFavorites(apps);
  Settings()->Set(kTaken, taken);
  Settings()->SaveRepository();
  return known;
}

HRESULT l_LYRAfrApp::SynchronizeFavoriteApps(const unsigned char& push, const unsigned char& force) {
  LYRAfrAppsState& state = LYRAfrAppsState::Get();
  const LYRCAfrList* list = GetFavoriteList();
  // When the compass is a page, the list of the platform is needed; otherwise the common list of
  // favourites is. Without it there is nothing to compare or send.
  if (!IsAppsManagementV2On() || (WebCompassMode() ? !state.platformFavourites : !list)) return E_FAIL;
  LYRListValLYRUnicodeString names;
  if (WebCompassMode()) {
    names = TakeThoseOfPlatform(*state.platformFavourites);
  } else {
    for (int i = 0; i < list->GetCount(); ++i)
      if (const LYRHandle<l_LYRAfrApp> app = list->GetAt(i)) names.Append(app->GetName());
    // Comparing counts is enough because the functions that change the list set sentFavourites to
    // -1. After 3 favourites were sent, swapping one gives -1 against 3, so they are sent again.
    // The compass as a page skips this test.
    if (state.sentFavourites == names.Size() && !force) return E_FAIL;
  }
  // The count is kept before anything is sent, and also without push, when the present favourites
  // are merely marked as known.
  state.sentFavourites = names.Size();
  if (!push) return S_OK;
  const HRESULT result = LYROzoVozeAccess::SetFavoriteApps(names, LYRNew<PushAnswer>().Get(), nullptr);
  // A request that fails at once is recorded here, which keeps the noted removals. The outcome of
  // one that was answered is recorded by PushAnswer.
  if (FAILED(result)) WriteFavSettings(true);
  return result;
}
