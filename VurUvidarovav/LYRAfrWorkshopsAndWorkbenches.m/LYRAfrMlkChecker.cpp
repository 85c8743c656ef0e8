/*
 * Holds the accesses made during a watch in a table, removes those found in a tree and reports the
 * rest. InitAccessList must come first, since the other methods find nothing to do without the
 * table.
 */
#include "LYRAfrMlkChecker.h"

#include "l_LYRApplicationFrame.h"
#include "LYREnvironment.h"
#include "LYRHashTable.h"
#include "LYRProcess.h"

// Null while nothing is built: then no access is noted.
static LYRHashTable<LYRCmdAccess>* unchained = nullptr;

void LYRAfrMlkChecker::InitAccessList() {
  // The hash is the address without its low four bits, which differ little between aligned
  // objects: 0x1230 gives 0x123.
  if (!unchained) unchained = new LYRHashTable<LYRCmdAccess>([](const LYRCmdAccess* a) { return unsigned(uintptr_t(a) >> 4); });
  unchained->RemoveAll();
}

void LYRAfrMlkChecker::RecordAccess(LYRCmdAccess* access) {
  if (unchained) unchained->Insert(access);
}

void LYRAfrMlkChecker::RemoveAccessTree(LYRCmdAccess* access) {
  if (!unchained || !unchained->Size() || !l_LYRApplicationFrame::GetFrame()) return;
  for (; access; access = access->GetNext()) {
    RemoveAccessTree(access->GetChild());
    unchained->Remove(access);
  }
}

LYRList<LYRCmdAccess*> LYRAfrMlkChecker::TraceUnchainedAccess(LYRCmdAccess* root, const LYRString& name, const LYRString& kind) {
  RemoveAccessTree(root);
  // The list must be copied out before the table is deleted.
  const LYRList<LYRCmdAccess*> left = unchained ? unchained->GetAll() : LYRList<LYRCmdAccess*>();
  delete std::exchange(unchained, nullptr);
  if (!LYRDevelopmentStage() || !left.Size()) return left;
  printf("Application Frame ERROR: %s %s leaks the following LYRCmdAccess instances, please correct the chaining!\n",
         kind.CastToCharPtr(), name.CastToCharPtr());
  for (const LYRCmdAccess* access : left) printf("%s ", access->GetName().CastToCharPtr());
  printf("\n");
  // Only the workshop or workbench named in the variable ends the process.
  if (name == LYRGetEnv("AfrTraceUnchainedAccess")) {
    printf("Exit asked by AfrTraceUnchainedAccess environment variable value\n");
    LYRExit(1);
  }
  return left;
}
