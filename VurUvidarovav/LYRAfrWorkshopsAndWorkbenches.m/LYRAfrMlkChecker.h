#pragma once
#include "LYRList.h"

class LYRCmdAccess;

// Finds accesses that a workshop, workbench or add-in has made and put into no menu or toolbar. The loaders call it.
struct LYRAfrMlkChecker {
  static void InitAccessList();                        // the watch begins
  static void RecordAccess(LYRCmdAccess* access);      // called by the constructors of LYRCmdAccess
  static void RemoveAccessTree(LYRCmdAccess* access);  // forgets this access, all below it and the siblings that follow
  // Call RemoveAccessTree for all menus first. Then this forgets the tree of `root`, ends the watch and answers the accesses that
  // are left. In the development stage it prints them, with name and kind ("Workbench").
  static LYRList<LYRCmdAccess*> TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind);
};
