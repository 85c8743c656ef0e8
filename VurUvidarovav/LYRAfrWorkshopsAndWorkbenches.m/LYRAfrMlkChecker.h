#pragma once
#include "LYRList.h"

class LYRCmdAccess;

// Finds accesses that were made while a workshop, workbench or add-in was built, and hung nowhere in its tree. For its loader.
struct LYRAfrMlkChecker {
  static void InitAccessList();                        // the watch begins
  static void RecordAccess(LYRCmdAccess* access);      // called by the constructors of LYRCmdAccess
  static void RemoveAccessTree(LYRCmdAccess* access);  // this access, all below it and the siblings that follow are in a tree
  // Takes out the tree that was built, and ends the watch. Answers what is left; in the development stage this is also printed,
  // with the kind ("Workbench") and name of the tree.
  static LYRList<LYRCmdAccess*> TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind);
};
