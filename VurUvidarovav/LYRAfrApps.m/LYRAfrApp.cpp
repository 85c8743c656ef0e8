#include "LYRAfrApp.h"

#include "l_LYRAfrApp.h"

LYR_DEFINE_CLASS(LYRAfrApp, LYRBaseUnknown)

LYRAfrApp::LYRAfrApp() : _letter(std::make_unique<l_LYRAfrApp>()) {}
LYRAfrApp::~LYRAfrApp() = default;
LYRAfrApp* LYRAfrApp::GetApp(const LYRString& name) { return l_LYRAfrApp::GetApps(name); }
LYRAfrApp* LYRAfrApp::GetCurrentApp() { return l_LYRAfrApp::GetCurrentApps(); }
HRESULT LYRAfrApp::ReloadAllApps() { return E_NOTIMPL; }

LYRString LYRAfrApp::GetName() const { return _letter->name; }
LYRUnicodeString LYRAfrApp::GetTitle() const { return _letter->title; }
LYRUnicodeString LYRAfrApp::GetTooltip() const { return _letter->tooltip; }
LYRString LYRAfrApp::GetBrand() const { return _letter->brand; }
const LYRAfrAppEnum::Type& LYRAfrApp::GetType() const { return _letter->type; }
const LYRAfrAppEnum::Origin& LYRAfrApp::GetOrigin() const { return _letter->origin; }
const LYRAfrAppEnum::TypeSection& LYRAfrApp::GetSection() const { return _letter->section; }
LYRAfrAppEnum::Quadrant LYRAfrApp::GetQuadrant() const { return _letter->quadrant; }
LYRUnicodeString LYRAfrApp::GetLaunchInfos() const { return _letter->launchInfos; }
LYRListValLYRString LYRAfrApp::GetListOfWorkbench() const { return _letter->workbenches; }
LYRString LYRAfrApp::GetCurrentWorkbench() const { return _letter->workbenchToStart; }
