#include "LYRAfrApp.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrListAppsController.h"

LYR_DEFINE_CLASS(LYRAfrApp, LYRBaseUnknown)

LYRAfrApp::LYRAfrApp() : _letter(LYRNew<l_LYRAfrApp>(*this)) {}
LYRAfrApp::~LYRAfrApp() = default;
l_LYRAfrApp* LYRAfrApp::GetLetter() const { return _letter.Get(); }
LYRAfrApp* LYRAfrApp::GetApp(const LYRString& name) { return l_LYRAfrApp::GetApps(name); }
LYRAfrApp* LYRAfrApp::GetCurrentApp() { return l_LYRAfrApp::GetCurrentApps(); }
HRESULT LYRAfrApp::ReloadAllApps() { return LYRAfrListAppsController::ReLoadDevelopmentApps(); }

LYRString LYRAfrApp::GetName() const { return _letter->GetName(); }
LYRUnicodeString LYRAfrApp::GetTitle() const { return _letter->GetTitle(); }
LYRUnicodeString LYRAfrApp::GetTooltip() const { return _letter->GetTooltip(); }
LYRString LYRAfrApp::GetBrand() const { return _letter->GetBrand(); }
const LYRAfrAppEnum::Type& LYRAfrApp::GetType() const { return _letter->GetType(); }
const LYRAfrAppEnum::Origin& LYRAfrApp::GetOrigin() const { return _letter->GetOrigin(); }
const LYRAfrAppEnum::TypeSection& LYRAfrApp::GetSection() const { return _letter->GetSection(); }
LYRAfrAppEnum::Quadrant LYRAfrApp::GetQuadrant() const { return _letter->GetQuadrant(); }
LYRUnicodeString LYRAfrApp::GetLaunchInfos() const { return _letter->GetLaunchInfos(); }
LYRListValLYRString LYRAfrApp::GetListOfWorkbench() const { return _letter->GetListOfWorkbench(); }
LYRString LYRAfrApp::GetCurrentWorkbench() const { return _letter->GetWorkbenchToStart(); }
