#pragma once

#include <functional>

class LYRCmdContainer;
class LYRCmdWorkshop;
class l_LYRApplicationFrame;

// Saves what the user has changed in toolbars, and brings it back in the next session. Make one wherever you need it, and call
// Save after a change. The saved changes are a chain of LYRCmdWorkshop objects (l_LYRApplicationFrame::GetPreferences), each with
// the name of the workshop that it changes. When a workshop is built, Merge adds the changes stored under its name.
class LYRAfrUserToolbars {
 public:
  explicit LYRAfrUserToolbars(l_LYRApplicationFrame& frame) : _frame(frame) {}
  void Read();  // at the start; also calls Merge(&frame)
  void Merge(LYRCmdWorkshop* workshop);
  // Stores toolbars as they are now: those that LYRPaletteCustomiser has made the user's own, and all in his own workbenches.
  // 0: not written
  int Save();

  // Visits all toolbars as they are now, and then all saved ones, also those of workshops that nobody has entered yet. A toolbar
  // that the user has changed is visited twice.
  void ForAllStored(const std::function<void(LYRCmdContainer&)>& visit);

 private:
  l_LYRApplicationFrame& _frame;
};
