#pragma once

#include "LYRCommandHeader.h"

class LYR3DViewpoint;
class LYRViewer;

// Functions for the headers of view commands, which show the state of the viewer that is worked in. An unknown ID does nothing.
struct LYRViewHeaders {
  static LYRCommandHeader* Find(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 1); }
  static void SetAvailable(const LYRString& id, bool available);
  static void SetOn(const LYRString& id, bool on);  // shows a header that can be switched as on or off; starts nothing
  static void Start(const LYRString& id);
  // Selects the header itemId in the radio header radioId. start: starts itemId, too. False: radioId has no such item.
  static bool Select(const LYRString& radioId, const LYRString& itemId, bool start = false);

  static void ShowProjection(const LYR3DViewpoint* viewpointOrNull);  // null: the choice is unavailable
  static void ShowHistory(const LYRViewer& viewer);                   // whether there is a view to go back or forward to
  static void ShowViewMode(const LYRViewer& viewer);
  static void LockForFlying(bool locked);  // true: commands that move the view are unavailable
};
