#pragma once

#include "LYRBoxedValue.h"
#include "LYRList.h"

class LYRCommandHeader;

// Says for some modes whether a command may run in them. ApplyAvailabilities tells the command's header. The frame enters no
// mode by itself: add-ons do, with LYRAfrApplyHeaderAvailability (LYRAfrFrameServices.h).
class LYRAfrAvailabilityMode {
 public:
  enum Mode : unsigned {
    Normal = 0x1,      // LYRCommandHeader::BecomeAvailable sets this bit of the header, BecomeUnavailable clears it
    CommandSet = 0x2,  // this bit is 0 while the header has a lock: see LYRCommandHeader::SetLockUnavailable
    Editability = 0x4,
    SmallScale = 0x8,
    LargeScale = 0x10,
    Offline = 0x20,
    ReviewMode = 0x40,
    CoReviewLeader = 0x80,
    CoReviewObserver = 0x100,
    AsyncTask = 0x200,
    RAZTimeMachine = 0x400,
    Debug = 0x800,
    Play = 0x1000,
    RQMCentral = 0x2000,
    UWP = 0x4000,
    NRE = 0x8000,
    SimExp = 0x10000,
    ImportPreview = 0x20000,
    ExtraLargeScale = 0x40000,
    ProductExplore = 0x80000,
    LocationPlanView = 0x100000,
    SchematicView = 0x200000
  };

  LYRAfrAvailabilityMode() = default;
  // mask: the modes in which the command may run. It must contain Normal and CommandSet, or the command never runs.
  explicit LYRAfrAvailabilityMode(unsigned mask);
  bool operator==(const LYRAfrAvailabilityMode& other) const;

  void AddModeToActivate(unsigned mode) { _activate.Append(int(mode)); }
  void AddModeToDisable(unsigned mode) { _disable.Append(int(mode)); }
  void ApplyAvailabilities(LYRCommandHeader* header) const;  // a mode that was added to both lists ends disabled
  void SerializeToString(LYRUnicodeString& text) const;      // "Normal=YES Offline=NO"

 private:
  LYRRawCollint _activate, _disable;
};
LYR_BOXED(LYRAfrAvailabilityMode)
