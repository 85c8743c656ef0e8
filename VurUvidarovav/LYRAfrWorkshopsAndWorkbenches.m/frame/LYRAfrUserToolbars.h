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
  void Read();  // at the start: also merges the changes in the frame's own toolbars
  void Merge(LYRCmdWorkshop* workshop);
  int Save();  // the toolbars as they are now. 0: not written

  // Every toolbar, also those that are stored for workshops that nobody has entered yet.
  void ForAllStored(const std::function<void(LYRCmdContainer&)>& visit);

 private:
  l_LYRApplicationFrame& _frame;
};
