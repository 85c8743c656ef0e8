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

  float elapsed = 0, cpu = 0;               // seconds since the process started; seconds of processor time that it has used
  float fragmentation = 0, occupation = 0;  // percent of the heap that is free; percent of the machine's memory the process uses
  // The figures that the derived class has shown last. It sets them itself.
  float lastElapsed = -1, lastCpu = -1, lastFragmentation = -1, lastOccupation = -1;

 private:
  void Sample();  // now, and again in a second

  int _timeOut = 0;
};
