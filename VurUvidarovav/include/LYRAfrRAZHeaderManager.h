#pragma once

#include "LYRBase.h"

// The environments of product data that the application can be connected to, as the connection declares them; one object for the
// process.
class LYRAfrRAZHeaderManager : public LYRCallbackManager {
  LYR_CLASS(LYRAfrRAZHeaderManager)
 public:
  LYR_EVENT(EnvironmentChange)  // the list or the current one; without a notification
  static LYRAfrRAZHeaderManager* GetRAZSessionPreferences();

  HRESULT AddEnvironment(const LYRUnicodeString& title, const LYRUnicodeString& name, int makeCurrent);
  HRESULT RemoveEnvironment(const LYRUnicodeString& titleOrName);
  HRESULT SetCurrentEnvironment(const LYRUnicodeString& title);  // kept over the session as the preferred one
  const LYRUnicodeString& GetCurrentEnvironment() const { return _current; }
  LYRUnicodeString GetInternalCurrentEnvironment() const;  // these two: "TST" when nothing is known
  LYRUnicodeString GetPreferredEnvironment() const;
  const LYRListValLYRUnicodeString& GetListAvailableEnvironment() const { return _titles; }
  void EnvironmentModify();

 private:
  LYRListValLYRUnicodeString _titles, _names;  // one position for each environment
  LYRUnicodeString _current;
};
