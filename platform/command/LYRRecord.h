#pragma once

#include <unordered_map>

#include "LYRBase.h"

class LYRCommand;

// Whether the session is captured or replayed, and the levels that a record was made with.
class LYRRecord : public LYRBaseUnknown {
  LYR_CLASS(LYRRecord)
 public:
  static LYRRecord* GetMain();  // never null
  int IsCapture() const;
  int IsReplay() const;                                // both 0 in an ordinary session
  int GetSoftwareRecordLevel(const char* name) const;  // 0 when the record does not hold the name
  void SetSoftwareRecordLevel(const char* name, int level);
  void SaveState(LYRCommand*, LYRNotification*);  // while capturing
  void ReplaySuspend();
  void ReplayRestart();    // both nothing when nothing replays
  void SetMode(int mode);  // tests: 0 neither, 1 capture, 2 replay

 private:
  int _mode = 0;
  int _suspended = 0;
  std::unordered_map<LYRString, int> _levels;
};

// Stand around the life of a command; nothing unless capturing.
void LYRMakeStartPoint(LYRCommand*, const char* className, int level);
void LYRMakeStopPoint(LYRCommand*, const char* className, int level);
