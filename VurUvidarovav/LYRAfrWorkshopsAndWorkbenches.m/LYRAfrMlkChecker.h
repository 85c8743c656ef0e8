#pragma once
#include "LYRList.h"

class LYRCmdAccess;

// Finds accesses that were made while a workshop, workbench or add-in was built, and then hung nowhere in its tree.
struct LYRAfrMlkChecker {
  static void InitAccessList();  // the watch begins
  static void RecordAccess(LYRCmdAccess* access);
  static void RemoveAccessTree(LYRCmdAccess* access);  // this access, all below it and the siblings that follow are in a tree
  // Takes out the tree that was built, and ends the watch. Answers what is left, and reports it in the development stage.
  static LYRList<LYRCmdAccess*> TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind);
};
