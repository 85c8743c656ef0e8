/*
 * Keeps a root once, however often it is inserted, so a single RemoveRoot ends the hold; null is
 * ignored.
 */
#include "LYROmbLifeCycleRootsBag.h"

LYROmbLifeCycleRootsBag::LYROmbLifeCycleRootsBag(LYRIOmbLifeCycleOwnerNLSInfo* owner) : _owner(owner) {}

void LYROmbLifeCycleRootsBag::InsertRoot(LYRBaseUnknown* root) {
  if (root && !_roots.Locate(root)) _roots.Append(root);
}
void LYROmbLifeCycleRootsBag::RemoveRoot(LYRBaseUnknown* root) { _roots.RemoveValue(root); }
void LYROmbLifeCycleRootsBag::RemoveAll() { _roots.RemoveAll(); }
