#pragma once

#include <functional>

class LYRCmdContainer;
class LYRCmdWorkshop;
class l_LYRApplicationFrame;

// Keeps what the user has changed in toolbars, from one session to the next. The frame holds the changes as a chain of workshops
// with nothing else in them (GetPreferences). When a workshop is built, the one of its name is merged into it.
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
