#pragma once

#include <functional>

class LYRCmdContainer;
class LYRCmdWorkshop;
class l_LYRApplicationFrame;

// Saves what the user has changed in toolbars, and brings it back in the next session. Make one wherever you need it, and call
// Save after a change. The frame holds the changes as a chain of workshops (GetPreferences). When a workshop is built, Merge adds
// the one of its name.
class LYRAfrUserToolbars {
 public:
  explicit LYRAfrUserToolbars(l_LYRApplicationFrame& frame) : _frame(frame) {}
  void Read();  // at the start; also calls Merge for the frame itself
  void Merge(LYRCmdWorkshop* workshop);
  int Save();  // the toolbars as they are now. 0: not written

  // Visits all toolbars, also the stored ones of workshops that nobody has entered yet.
  void ForAllStored(const std::function<void(LYRCmdContainer&)>& visit);

 private:
  l_LYRApplicationFrame& _frame;
};
