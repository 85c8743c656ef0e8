#pragma once

#include <cstddef>
#include <vector>

#include "LYRPathElement.h"

class LYRFrmEditor;

// The objects that the user has entered in an editor, one inside the other.
class LYRUIActivationLevels {
 public:
  struct Level {
    LYRPathElement uiActive, active;  // the two paths of LYRActiveObject when the user entered the object
  };
  // What Enter did. First: made the path the first level, so there is nothing to undo. Inside: added it as the innermost one.
  // Back: it was a level already. Elsewhere: no level contained the path. All levels are removed, and the path is not added.
  enum Change { First, Inside, Back, Elsewhere };

  // The user has gone to the path uiActive. Levels that do not contain it are removed.
  Change Enter(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);
  void Cut(size_t count);  // keeps the outermost `count` levels. Undo does not call it: a redo needs the others
  size_t GetCount() const { return _levels.size(); }
  const Level& operator[](size_t outermostFirst) const { return _levels[outermostFirst]; }

 private:
  // Called while there is no level. If uiActive lies deep inside the document, the outermost object that can be entered becomes
  // the first level.
  void Seed(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);

  std::vector<Level> _levels;
};
