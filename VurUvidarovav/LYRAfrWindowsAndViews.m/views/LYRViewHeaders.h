#pragma once

#include "LYRCommandHeader.h"

class LYR3DViewpoint;
class LYRViewer;

// The headers of view commands, by ID. They show the state of the viewer that is worked in. One that does not exist is passed
// over.
struct LYRViewHeaders {
  static LYRCommandHeader* Find(const LYRString& id) { return LYRCommandHeader::GetHeaderFromList(id, 1); }
  static void SetAvailable(const LYRString& id, bool available);
  static void SetOn(const LYRString& id, bool on);  // where it can be switched; starts nothing
  static void Start(const LYRString& id);
  // In a radio header, the item that stands for another header. False: it has none.
  static bool Select(const LYRString& radioId, const LYRString& itemId, bool start = false);

  static void ShowProjection(const LYR3DViewpoint* viewpointOrNull);
  static void ShowHistory(const LYRViewer& viewer);  // whether there is a view to go back or forward to
  static void ShowViewMode(const LYRViewer& viewer);
  static void LockForFlying(bool locked);  // what needs the mouse
};
