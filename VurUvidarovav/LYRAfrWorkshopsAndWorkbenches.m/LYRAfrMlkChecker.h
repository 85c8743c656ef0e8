#pragma once
#include "LYRList.h"

class LYRCmdAccess;

// Finds accesses that a workshop, workbench or add-in has made and put into no menu or toolbar. The loaders call it.
struct LYRAfrMlkChecker {
  static void InitAccessList();                        // the watch begins
  static void RecordAccess(LYRCmdAccess* access);      // called by the constructors of LYRCmdAccess
  static void RemoveAccessTree(LYRCmdAccess* access);  // forgets this access, all below it and the siblings that follow
  // Calls RemoveAccessTree(root), ends the watch and answers the accesses that are left. Menus are not below `root`: call
  // RemoveAccessTree for them first. `name` and `kind` ("Workbench") are for the message that LYRDevelopment=1 prints.
  static LYRList<LYRCmdAccess*> TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind);
};
