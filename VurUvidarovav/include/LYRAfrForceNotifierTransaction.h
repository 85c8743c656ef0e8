#pragma once

#include <functional>

#include "LYRCommand.h"

// Runs a function inside a transaction of the notifier, the open one or its own. Whoever makes it destroys it.
class LYRAfrForceNotifierTransaction : public LYRCommand {
  LYR_CLASS(LYRAfrForceNotifierTransaction)
 public:
  explicit LYRAfrForceNotifierTransaction(std::function<void()>&& work)
      : LYRCommand(nullptr, "AfrForceNotifierTransaction"), _work(std::move(work)) {}
  void RunCommand();

 private:
  const std::function<void()> _work;
};
