#pragma once

#include <functional>

#include "LYRCommand.h"

// RunCommand calls `work` inside an LYRNotifierTransaction (LYRNotifier.h). It does not end the command: the caller does, by
// RequestDelayedDestruction.
class LYRAfrForceNotifierTransaction : public LYRCommand {
  LYR_CLASS(LYRAfrForceNotifierTransaction)
 public:
  explicit LYRAfrForceNotifierTransaction(std::function<void()>&& work)
      : LYRCommand(nullptr, "AfrForceNotifierTransaction"), _work(std::move(work)) {}
  void RunCommand();

 private:
  const std::function<void()> _work;
};
