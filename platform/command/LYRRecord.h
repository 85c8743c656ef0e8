#pragma once

#include <unordered_map>

#include "LYRBase.h"

class LYRCommand;

// Says whether the session is captured or replayed. During a capture, features of the program store their version here, as a
// level. During a replay they read that level, and behave as they did in the capture. Only tests switch capture and replay on.
class LYRRecord : public LYRBaseUnknown {
  LYR_CLASS(LYRRecord)
 public:
  static LYRRecord* GetMain();  // never null
  int IsCapture() const;
  int IsReplay() const;                                // both 0 in an ordinary session
  int GetSoftwareRecordLevel(const char* name) const;  // 0 when the record does not hold the name
  void SetSoftwareRecordLevel(const char* name, int level);
  void SaveState(LYRCommand*, LYRNotification*);  // while capturing: the command is asked for its state
  void ReplaySuspend() {}                         // does nothing, nor does ReplayRestart: there is no player that could wait
  void ReplayRestart() {}
  void SetMode(int mode);  // tests: 0 neither, 1 capture, 2 replay

 private:
  int _mode = 0;
  std::unordered_map<LYRString, int> _levels;
};

// A command may call these where it begins and ends. Both do nothing.
inline void LYRMakeStartPoint(LYRCommand*, const char* /*className*/, int /*level*/) {}
inline void LYRMakeStopPoint(LYRCommand*, const char* /*className*/, int /*level*/) {}
