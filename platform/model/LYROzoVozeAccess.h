#pragma once
#include <map>

#include "LYRBase.h"

struct LYROzoVozeInfo {  // a document that lists apps for the compass, in UTF-8; origin is an LYRAfrAppEnum::Origin
  LYRBinary xml;
  int origin;
};
typedef LYRList<LYROzoVozeInfo> LYROzoVozeInfos;
typedef std::map<LYRUnicodeString, LYRBinary> LYROzoVozeRessources;  // address, bytes

class LYROzoVozeInfosCB : public LYRBaseUnknown {
  LYR_CLASS(LYROzoVozeInfosCB)
 public:
  virtual void OnAppsInfosReceived(const LYROzoVozeInfos& infos) = 0;
};
class LYROzoVozeResourcesCB : public LYRBaseUnknown {
  LYR_CLASS(LYROzoVozeResourcesCB)
 public:
  virtual void OnResourcesReceived(const LYROzoVozeRessources& resources) = 0;
};
class LYROmyFavoriteAppsCB : public LYRBaseUnknown {
  LYR_CLASS(LYROmyFavoriteAppsCB)
 public:
  virtual void OnAnswer(const LYRBinary& answer) = 0;  // holds "code":0 on success
};

// The apps of the user, from the folder of SetSource. Callers may release the callback at once. The callback may call these
// functions, too. E_FAIL: the folder does not hold the answer, and the callback is not called. `refresh`, `all`, `provider`,
// `names` and `processes` have no effect.
struct LYROzoVozeAccess {
  static HRESULT GetAvailableApps(LYROzoVozeInfosCB* callback, int refresh, void* provider /*null*/);
  static HRESULT GetAppsResources(const LYRListValLYRUnicodeString& addresses, LYROzoVozeResourcesCB* callback, int all,
                                  int refresh, void* provider);
  static HRESULT SetFavoriteApps(const LYRListValLYRUnicodeString& names, LYROmyFavoriteAppsCB* callback, void* provider);
  static HRESULT SetAppsPreference(const LYRListValLYRUnicodeString& processes, LYROmyFavoriteAppsCB* callback, void* provider);
  static bool IsAsyncZoVoze();  // true: a callback is called after the function has returned
  // The folder holds the documents, such as "2-mine.xml" with the origin in front; icons in "icons/"; and "answer.json", the
  // answer to SetFavoriteApps and SetAppsPreference.
  static void SetSource(const LYRUnicodeString& folder, bool async = false);
};
