#pragma once

#include "LYRAfrAppEnum.h"
#include "LYRBase.h"

class l_LYRAfrApp;

// An app that the user can start: a workbench, a command or a page of the platform.
class LYRAfrApp : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrApp)
 public:
  LYRAfrApp();  // an empty one: fill it through GetLetter. After l_LYRAfrApp::PutInMap, GetApp finds it
  static LYRAfrApp* GetApp(const LYRString& name);  // null: unknown
  static LYRAfrApp* GetCurrentApp();                // null: none
  static HRESULT ReloadAllApps();                   // after it, get your pointers to apps again. E_FAIL: the platform names none
  l_LYRAfrApp* GetLetter() const;

  LYRString GetName() const;
  LYRUnicodeString GetTitle() const;
  LYRUnicodeString GetTooltip() const;
  LYRString GetBrand() const;  // product line, such as "VORNA"; "CUSTOM": an app of the user's own
  const LYRAfrAppEnum::Type& GetType() const;
  const LYRAfrAppEnum::Origin& GetOrigin() const;
  const LYRAfrAppEnum::TypeSection& GetSection() const;
  LYRAfrAppEnum::Quadrant GetQuadrant() const;
  LYRUnicodeString GetLaunchInfos() const;         // address of the page that it opens
  LYRListValLYRString GetListOfWorkbench() const;  // all workbenches that belong to the app
  LYRString GetCurrentWorkbench() const;           // the one of them that the app starts

 protected:
  ~LYRAfrApp() override;

 private:
  LYRHandle<l_LYRAfrApp> _letter;
};
