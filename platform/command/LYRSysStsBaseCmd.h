#pragma once

#include "LYRCommand.h"

// Samples the figures of the process once a second while it is switched on.
class LYRSysStsBaseCmd : public LYRCommand {
  LYR_CLASS(LYRSysStsBaseCmd)
 public:
  LYRSysStsBaseCmd();
  static LYRSysStsBaseCmd* S_Command;  // set and cleared by the status header
  void ActivateCallback();
  void DeactivateCallback();     // start and stop sampling; twice is once
  virtual void RefreshStatus();  // after each sample

 protected:
  ~LYRSysStsBaseCmd() override;

  float elapsed = 0, cpu = 0;               // seconds of the process
  float fragmentation = 0, occupation = 0;  // percent: free share of the heap, resident share of the physical memory
  // As shown last, written by the derived class.
  float lastElapsed = -1, lastCpu = -1, lastFragmentation = -1, lastOccupation = -1;

 private:
  void Sample();  // now, and again in a second

  int _timeOut = 0;
};
