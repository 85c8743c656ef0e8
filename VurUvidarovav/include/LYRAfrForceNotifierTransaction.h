#pragma once

#include <functional>

#include "LYRCommand.h"

// RunCommand calls the function inside an LYRNotifierTransaction (LYRNotifier.h). End the command by RequestDelayedDestruction.
class LYRAfrForceNotifierTransaction : public LYRCommand {
  LYR_CLASS(LYRAfrForceNotifierTransaction)
 public:
  explicit LYRAfrForceNotifierTransaction(std::function<void()>&& work)
      : LYRCommand(nullptr, "AfrForceNotifierTransaction"), _work(std::move(work)) {}
  void RunCommand();

 private:
  const std::function<void()> _work;
};
