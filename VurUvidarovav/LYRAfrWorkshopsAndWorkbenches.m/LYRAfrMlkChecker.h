#pragma once
#include "LYRList.h"

class LYRCmdAccess;

// Finds accesses that a workshop, workbench or add-in has made and put into no menu or toolbar. The loaders call it.
struct LYRAfrMlkChecker {
  static void InitAccessList();                        // the watch begins
  static void RecordAccess(LYRCmdAccess* access);      // called by the constructors of LYRCmdAccess
  static void RemoveAccessTree(LYRCmdAccess* access);  // forgets this access, all below it and the siblings that follow
  // Ends the watch and answers the accesses that are in no tree. root, name and kind ("Workbench"): of what was built. In the
  // development stage the accesses are also printed.
  static LYRList<LYRCmdAccess*> TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind);
};
