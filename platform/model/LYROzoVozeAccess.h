#pragma once
#include <map>

#include "LYRBase.h"

struct LYROzoVozeInfo {  // one compass document, UTF-8, and its LYRAfrAppEnum::Origin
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

// The user's apps. A reference on the callback is held until it has answered; it may ask again from inside. What the source
// does not have answers E_FAIL, and then no callback comes.
struct LYROzoVozeAccess {
  static HRESULT GetAvailableApps(LYROzoVozeInfosCB* callback, int refresh, void* provider /*null*/);
  static HRESULT GetAppsResources(const LYRListValLYRUnicodeString& addresses, LYROzoVozeResourcesCB* callback, int all,
                                  int refresh, void* provider);
  static HRESULT SetFavoriteApps(const LYRListValLYRUnicodeString& names, LYROmyFavoriteAppsCB* callback, void* provider);
  static HRESULT SetAppsPreference(const LYRListValLYRUnicodeString& processes, LYROmyFavoriteAppsCB* callback, void* provider);
  static bool IsAsyncZoVoze();  // answers come after the request has returned
  // Compass documents named origin, "-", anything, ".xml"; icons in "icons/"; "answer.json" for the two Set operations.
  static void SetSource(const LYRUnicodeString& folder, bool async = false);
};
