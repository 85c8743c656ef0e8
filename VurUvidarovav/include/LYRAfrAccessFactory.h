#pragma once
#include "LYRCmdContainer.h"

class LYRCmdStarter;
class LYRCmdWorkbench;

// Builds menus and toolbars, for add-ons and for the frame itself. The functions do nothing for a null access. They take over the
// caller's reference to `next`, `first`, `child` and `menu`.
struct LYRAfrAccessFactory {
  typedef LYRCmdContainer::ComponentPosition ComponentPosition;

  // An access of persistence Default. Null for any class but "LYRCmdContainer", "LYRCmdSeparator", "LYRCmdStarter",
  // "LYRCmdWorkbench" and "LYRCmdWorkshop".
  static LYRCmdAccess* NewAccess(const LYRString& className, const LYRString& name);

  static void SetAccessNext(LYRCmdAccess* access, LYRCmdAccess* next);
  static void SetAccessChild(LYRCmdContainer* container, LYRCmdAccess* first);
  // At the end. When another child has the same name, the new one is not added, and stays the caller's.
  static void AddAccessChild(LYRCmdContainer* container, LYRCmdAccess* child);
  static void SetAccessCommand(LYRCmdStarter* starter, const LYRString& headerId);
  static void SetAccessAnchorName(LYRCmdAccess* access, const LYRString& anchor);  // see LYRCmdAccess::GetAnchorName
  static void SetAccessWeight(LYRCmdAccess* access, float weight);                 // see LYRCmdAccess::GetWeight
  // `type` names the factory that shows the access in the new look: see LYRAfrViewFactories.h.
  static void SetRepresentationType(LYRCmdAccess* access, const LYRString& type);
  // Makes the container a toolbar: with columns -1 a hidden one, else a visible one.
  static void AddToolbarView(LYRCmdContainer* container, int columns, ComponentPosition position);
  // `menu`: a container that holds the menus which the add-in, workbench or workshop adds to the menu bar.
  static void SetAddinMenu(LYRCmdContainer* addin, LYRCmdContainer* menu);
  static void SetWorkbenchMenu(LYRCmdContainer* workbench, LYRCmdContainer* menu);
  static void SetWorkshopMenu(LYRCmdContainer* workshop, LYRCmdContainer* menu);

  // SetWorkbenchHiddenToolbar and SetWorkbenchWithoutToolbar close the toolbar while the workbench is current. The user can open
  // a hidden one again; a toolbar that the workbench is without is not offered to him.
  static void SetWorkbenchHiddenToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar);
  static void SetWorkbenchWithoutToolbar(LYRCmdWorkbench* workbench, const LYRString& toolbar);
  static void SetWorkbenchToolbarStyle(LYRCmdWorkbench* workbench, int style);  // an LYRCmdWorkbench::LYRAfrToolbarStyle
  static void SetWorkbenchToolbarsExclusive(LYRCmdWorkbench* workbench);  // no other toolbars show beside those of the workbench

  static void AccessRelease(LYRCmdAccess* access);
  template <class T>
  static void AccessReleaseAndNull(T*& access) {
    AccessRelease(access);
    access = nullptr;
  }

  // Names of the open sections of the action bar: the first one, or empty; all of them. LYRAfrSetActiveSection opens one.
  static LYRString LYRAfrGetActiveSection();
  static void LYRAfrGetActiveSections(LYRListValLYRString& names);
  static void LYRAfrSetActiveSection(const LYRString& name);
};
