/*
 * Runs the given work within one notifier transaction, which lasts until it returns.
 */
#include "LYRAfrForceNotifierTransaction.h"

#include "LYRNotifier.h"

LYR_DEFINE_CLASS(LYRAfrForceNotifierTransaction, LYRCommand)

void LYRAfrForceNotifierTransaction::RunCommand() {
  if (!LYR_CHECK(_work)) return;
  const LYRNotifierTransaction transaction;
  _work();
}
