#include "LYRAfrAccessFactory.h"

#include "LYRAfrAccessServices.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"

LYRCmdAccess* LYRAfrAccessFactory::NewAccess(const LYRString& className, const LYRString& name) {
  if (className == "LYRCmdContainer") return new LYRCmdContainer(name, LYRCmdAccess::Default);
  if (className == "LYRCmdSeparator") return new LYRCmdSeparator(name, LYRCmdAccess::Default);
  if (className == "LYRCmdStarter") return new LYRCmdStarter(name, LYRCmdAccess::Default);
  if (className == "LYRCmdWorkbench") return new LYRCmdWorkbench(name, LYRCmdAccess::Default);
  if (className == "LYRCmdWorkshop") return new LYRCmdWorkshop(name, LYRCmdAccess::Default);
  return nullptr;
}

void LYRAfrAccessFactory::SetAccessNext(LYRCmdAccess* access, LYRCmdAccess* next) {
  if (access) access->SetNext(next);
}
void LYRAfrAccessFactory::SetAccessChild(LYRCmdContainer* container, LYRCmdAccess* first) {
  if (container) container->SetChild(first);
}
void LYRAfrAccessFactory::AddAccessChild(LYRCmdContainer* container, LYRCmdAccess* child) {
  if (container) container->AddChild(child);
}
void LYRAfrAccessFactory::SetAccessCommand(LYRCmdStarter* starter, const LYRString& headerId) {
  if (starter) starter->SetCommand(headerId);
}
void LYRAfrAccessFactory::SetAccessAnchorName(LYRCmdAccess* access, const LYRString& anchor) {
  if (access) access->SetAnchorName(anchor);
}
void LYRAfrAccessFactory::SetAccessWeight(LYRCmdAccess* access, float weight) {
  if (access) access->SetWeight(weight);
}
void LYRAfrAccessFactory::SetRepresentationType(LYRCmdAccess* access, const LYRString& type) {
  if (access) access->SetRepresentationType(type);
}
void LYRAfrAccessFactory::AddToolbarView(LYRCmdContainer* container, int columns, ComponentPosition position) {
  if (container && position >= LYRCmdContainer::Top && position <= LYRCmdContainer::CompassWest)
    container->AddView(columns, position);
}
void LYRAfrAccessFactory::SetAddinMenu(LYRCmdContainer* addin, LYRCmdContainer* menu) {
  if (addin) addin->SetMenu(menu);
}
void LYRAfrAccessFactory::SetWorkbenchMenu(LYRCmdContainer* workbench, LYRCmdContainer* menu) { SetAddinMenu(workbench, menu); }
void LYRAfrAccessFactory::SetWorkshopMenu(LYRCmdContainer* workshop, LYRCmdContainer* menu) { SetAddinMenu(workshop, menu); }

void LYRAfrAccessFactory::SetWorkbenchHiddenToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar) {
  if (workbench) workbench->HideToolbar(toolbar);
}
void LYRAfrAccessFactory::SetWorkbenchWithoutToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar) {
  if (workbench) workbench->RemoveToolbar(toolbar);
}
void LYRAfrAccessFactory::SetWorkbenchToolbarStyle(LYRCmdWorkbench* workbench, int style) {
  if (workbench) workbench->SetToolbarStyle(LYRCmdWorkbench::LYRAfrToolbarStyle(style));
}
void LYRAfrAccessFactory::SetWorkbenchToolbarsExclusive(LYRCmdWorkbench* workbench) {
  if (workbench) workbench->SetToolbarsExclusive(1);
}

void LYRAfrAccessFactory::AccessRelease(LYRCmdAccess* access) {
  if (access) access->Release();
}

void LYRAfrAccessFactory::LYRAfrGetActiveSections(LYRListValLYRString& names) {
  for (const LYRCmdContainer* section : LYRAfrAccessServices::GetSections()) {
    if (section->GetActive()) names.Append(section->GetName());
  }
}

LYRString LYRAfrAccessFactory::LYRAfrGetActiveSection() {
  LYRListValLYRString names;
  LYRAfrGetActiveSections(names);
  return names.Size() ? names[1] : LYRString();
}

void LYRAfrAccessFactory::LYRAfrSetActiveSection(const LYRString& name) {
  for (LYRCmdContainer* section : LYRAfrAccessServices::GetSections()) {
    if (section->GetName() != name) continue;
    if (!LYRAfrAccessServices::IsFixedSection(*section)) section->SetActive(1);
    return;
  }
}
