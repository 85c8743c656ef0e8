#pragma once
#include "LYRCmdContainer.h"

class LYRCmdStarter;
class LYRCmdWorkbench;

// How add-ons and the frame's own builders write down menus and toolbars. Every operation passes over a null access; whoever
// links an access hands over its reference.
struct LYRAfrAccessFactory {
  typedef LYRCmdContainer::ComponentPosition ComponentPosition;

  // An access of persistence Default. Null for any class but "LYRCmdContainer", "LYRCmdSeparator", "LYRCmdStarter",
  // "LYRCmdWorkbench" and "LYRCmdWorkshop".
  static LYRCmdAccess* NewAccess(const LYRString& className, const LYRString& name);

  static void SetAccessNext(LYRCmdAccess* access, LYRCmdAccess* next);
  static void SetAccessChild(LYRCmdContainer* container, LYRCmdAccess* first);
  static void AddAccessChild(LYRCmdContainer* container, LYRCmdAccess* child);
  static void SetAccessCommand(LYRCmdStarter* starter, const LYRString& headerId);
  static void SetAccessAnchorName(LYRCmdAccess* access, const LYRString& anchor);
  static void SetAccessWeight(LYRCmdAccess* access, float weight);
  static void SetRepresentationType(LYRCmdAccess* access, const LYRString& type);
  static void AddToolbarView(LYRCmdContainer* container, int columns, ComponentPosition position);  // makes it a toolbar
  static void SetAddinMenu(LYRCmdContainer* addin, LYRCmdContainer* menu);
  static void SetWorkbenchMenu(LYRCmdContainer* workbench, LYRCmdContainer* menu);
  static void SetWorkshopMenu(LYRCmdContainer* workshop, LYRCmdContainer* menu);

  static void SetWorkbenchHiddenToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar);
  static void SetWorkbenchWithoutToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar);
  static void SetWorkbenchToolbarStyle(LYRCmdWorkbench* workbench, int style);
  static void SetWorkbenchToolbarsExclusive(LYRCmdWorkbench* workbench);

  static void AccessRelease(LYRCmdAccess* access);
  template <class T>
  static void AccessReleaseAndNull(T*& access) {
    AccessRelease(access);
    access = nullptr;
  }

  // Sections of the action bar that are open.
  static LYRString LYRAfrGetActiveSection();
  static void LYRAfrGetActiveSections(LYRListValLYRString& names);
  static void LYRAfrSetActiveSection(const LYRString& name);
};
