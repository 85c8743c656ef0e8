/*
 * Serves requests for apps, icons and favourites from files in one folder. The files are read
 * before anything is delivered, so a request that finds nothing ends with E_FAIL alone; a found
 * answer goes through Answer, which calls back at once or at the next turn. Folder and mode are
 * kept in LYRModelState.
 */
#include "LYROzoVozeAccess.h"

#include "LYRFiles.h"
#include "LYRModelState.h"

LYR_DEFINE_CLASS(LYROzoVozeInfosCB, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYROzoVozeResourcesCB, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYROmyFavoriteAppsCB, LYRBaseUnknown)

namespace {

// Holds the callback until it has been called.
template <class CB, class A>
HRESULT Answer(CB* callback, void (CB::*method)(const A&), const A& answer) {
  // Captures the answer by value, since a delayed call runs when the caller's local variables are
  // gone.
  auto deliver = [callback = LYRHandle<CB>(callback), method, answer] { (callback.Get()->*method)(answer); };
  if (LYROzoVozeAccess::IsAsyncZoVoze())
    LYRAtNextTurn(deliver);
  else
    deliver();
  return S_OK;
}

HRESULT AnswerFavorites(LYROmyFavoriteAppsCB* callback) {
  const LYRUnicodeString& folder = LYRModelState::Get().appsFolder;
  LYRBinary answer;
  if (!callback || folder.IsEmpty() || FAILED(LYRReadFile(LYRMakePath(folder, "answer.json"), answer))) return E_FAIL;
  return Answer(callback, &LYROmyFavoriteAppsCB::OnAnswer, answer);
}

}  // namespace

HRESULT LYROzoVozeAccess::GetAvailableApps(LYROzoVozeInfosCB* callback, int /*refresh*/, void* /*provider*/) {
  const LYRUnicodeString& folder = LYRModelState::Get().appsFolder;
  LYRListValLYRString names;
  if (!callback || folder.IsEmpty() || FAILED(LYRListDirectory(folder, names))) return E_FAIL;
  LYROzoVozeInfos infos;
  for (const LYRString& name : names) {
    LYROzoVozeInfo info;
    // The number before the dash becomes the origin: "2-mine.xml" gives 2. A name without such a
    // number, or with another ending, is passed over.
    const bool isDocument =
        name.GetView().ends_with(".xml") && name.SubString(0, name.SearchSubString("-")).ConvertToNum(info.origin);
    if (isDocument && SUCCEEDED(LYRReadFile(LYRMakePath(folder, name), info.xml))) infos.Append(info);
  }
  // Unreadable documents were left out above; only when none remains is it a failure.
  return infos.Size() ? Answer(callback, &LYROzoVozeInfosCB::OnAppsInfosReceived, infos) : E_FAIL;
}

HRESULT LYROzoVozeAccess::GetAppsResources(const LYRListValLYRUnicodeString& addresses, LYROzoVozeResourcesCB* callback,
                                           int /*all*/, int /*refresh*/, void* /*provider*/) {
  const LYRUnicodeString& source = LYRModelState::Get().appsFolder;
  if (!callback || source.IsEmpty()) return E_FAIL;
  LYROzoVozeRessources resources;
  for (const LYRUnicodeString& address : addresses) {
    LYRUnicodeString folder, name;
    LYRSplitPath(address, folder, name);
    LYRBinary bytes;
    // Only the last part of the address counts: "a/b/cut.png" is read from "icons/cut.png". The
    // result keeps the full address as its key, so the caller can match it.
    if (LYRIsPlainName(name) && SUCCEEDED(LYRReadFile(LYRMakePath(LYRMakePath(source, "icons"), name), bytes))) {
      resources[address] = bytes;
    }
  }
  return resources.empty() ? E_FAIL : Answer(callback, &LYROzoVozeResourcesCB::OnResourcesReceived, resources);
}

HRESULT LYROzoVozeAccess::SetFavoriteApps(const LYRListValLYRUnicodeString& /*names*/, LYROmyFavoriteAppsCB* callback,
                                          void* /*provider*/) {
  return AnswerFavorites(callback);
}
HRESULT LYROzoVozeAccess::SetAppsPreference(const LYRListValLYRUnicodeString& /*processes*/, LYROmyFavoriteAppsCB* callback,
                                            void* /*provider*/) {
  return AnswerFavorites(callback);
}

bool LYROzoVozeAccess::IsAsyncZoVoze() { return LYRModelState::Get().appsAsync; }

// An answer already waiting for its turn is not affected; the new folder and mode count for later
// requests.
void LYROzoVozeAccess::SetSource(const LYRUnicodeString& folder, bool async) {
  LYRModelState::Get().appsFolder = folder;
  LYRModelState::Get().appsAsync = async;
}
