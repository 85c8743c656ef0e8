// Environments of product data that the application can be connected to, and the headers that need one.
#pragma once

#include "LYRCommandHeader.h"

// The environments that the connection declares; one object for the process.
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

// Available only while there is an environment, unless it is made to be always so.
class LYRPLMConnectedHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRPLMConnectedHeader, LYRCommandHeader)
 public:
  LYRPLMConnectedHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument, int state,
                        int alwaysAvailable);
  void UpdateHeader();

 protected:
  LYRPLMConnectedHeader(const LYRPLMConnectedHeader& source);

 private:
  void Follow();
  void OnSettingsChange(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  int _alwaysAvailable = 0;
};
