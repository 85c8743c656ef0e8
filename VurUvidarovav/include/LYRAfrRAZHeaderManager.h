#pragma once

#include "LYRBase.h"

// The environments of product data. The add-on that connects the application to them declares them here. The frame does not show
// them: it only makes each LYRPLMConnectedHeader available while there is one.
class LYRAfrRAZHeaderManager : public LYRCallbackManager {
  LYR_CLASS(LYRAfrRAZHeaderManager)
 public:
  LYR_EVENT(EnvironmentChange)  // sent after each change, without a notification
  static LYRAfrRAZHeaderManager* GetRAZSessionPreferences();

  // E_FAIL: the name is known, and nothing is added. makeCurrent 1: calls SetCurrentEnvironment(title) in either case.
  HRESULT AddEnvironment(const LYRUnicodeString& title, const LYRUnicodeString& name, int makeCurrent);
  HRESULT RemoveEnvironment(const LYRUnicodeString& titleOrName);  // if it was current, GetCurrentEnvironment keeps its title
  HRESULT SetCurrentEnvironment(const LYRUnicodeString& title);    // stored as the preferred one for later sessions
  const LYRUnicodeString& GetCurrentEnvironment() const { return _current; }
  LYRUnicodeString GetInternalCurrentEnvironment() const;  // name of the current one; "TST": none
  LYRUnicodeString GetPreferredEnvironment() const;        // title that was current last; "TST": none
  const LYRListValLYRUnicodeString& GetListAvailableEnvironment() const { return _titles; }  // titles
  void EnvironmentModify();                                                                  // announces EnvironmentChange

 private:
  LYRListValLYRUnicodeString _titles, _names;  // one position for each environment
  LYRUnicodeString _current;
};
