#pragma once

#include "LYRCommand.h"

// While it is switched on, samples once a second how much time and memory the process has used.
class LYRSysStsBaseCmd : public LYRCommand {
  LYR_CLASS(LYRSysStsBaseCmd)
 public:
  LYRSysStsBaseCmd();
  static LYRSysStsBaseCmd* S_Command;  // the command that samples, or null; whoever makes it sets this
  void ActivateCallback();             // starts sampling; does nothing when it is on
  void DeactivateCallback();
  virtual void RefreshStatus();  // called after each sample; does nothing here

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
