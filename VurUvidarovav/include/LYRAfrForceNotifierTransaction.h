#pragma once

#include <functional>

#include "LYRCommand.h"

// Calls `work` inside an LYRNotifierTransaction (LYRNotifier.h): call RunCommand, then RequestDelayedDestruction.
class LYRAfrForceNotifierTransaction : public LYRCommand {
  LYR_CLASS(LYRAfrForceNotifierTransaction)
 public:
  explicit LYRAfrForceNotifierTransaction(std::function<void()>&& work)
      : LYRCommand(nullptr, "AfrForceNotifierTransaction"), _work(std::move(work)) {}
  void RunCommand();

 private:
  const std::function<void()> _work;
};
