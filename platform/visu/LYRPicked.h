#pragma once

#include "LYRCommand.h"
#include "LYRDeviceEvent.h"
#include "LYRPathElement.h"
#include "LYRSelectionNotification.h"
#include "LYRSO.h"

// What the user points at. Make it from the arguments of AnalyseNotification, when n is an LYRSelectionNotification.
// LYRActivate: a click; LYRContext: a right click; LYRPreactivate: the pointer came over it; LYRMultiSel: several at once.
struct LYRPicked {
  LYRPicked(LYRCommand* from, LYRNotification* n) : event(Ask(from, "LYRMouseEvent", n)) {
    const LYRBaseUnknown_var objects = Ask(from, "LYRPathElement", n);
    path = objects;
    caught = objects;
  }

  LYRHandle<LYRPathElement> path;  // down to the object; null over an empty place
  LYRHandle<LYRSO> caught;         // the paths of an LYRMultiSel; else null
  LYRHandle<LYRMouseEvent> event;  // may be null when a list or tree sent n

 private:
  static LYRBaseUnknown_var Ask(LYRCommand* viewer, const char* className, LYRNotification* n) {
    return LYRBaseUnknown_var::Adopt(viewer->SendCommandSpecificObject(className, n));
  }
};
