#pragma once

#include "LYRCommandHeader.h"

class LYR3DViewpoint;
class LYRViewer;

// Finds, sets and starts the headers of view commands. A call with an unknown ID does nothing.
struct LYRViewHeaders {
  static LYRCommandHeader* Find(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 1); }
  static void SetAvailable(const LYRString& id, bool available);
  static void SetOn(const LYRString& id, bool on);  // marks the header as on or off, without starting its command
  static void Start(const LYRString& id);
  // Selects the header itemId in the radio header radioId. start: starts itemId, too. False: radioId has no such item.
  static bool Select(const LYRString& radioId, const LYRString& itemId, bool start = false);

  static void ShowProjection(const LYR3DViewpoint* viewpointOrNull);  // null: the choice is unavailable
  static void ShowHistory(const LYRViewer& viewer);                   // whether there is a view to go back or forward to
  static void ShowViewMode(const LYRViewer& viewer);
  static void LockForFlying(bool locked);  // true: commands that move the view are unavailable
};
