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
  // What Enter did. First: made the path the first level. Inside: added it as the innermost one. Back: it was a level already.
  // Elsewhere: it lies in none, and no level is left.
  enum Change { First, Inside, Back, Elsewhere };

  // The user has gone to the path uiActive. Levels that do not contain it are removed.
  Change Enter(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);
  void Cut(size_t count);  // keeps only the outermost `count` levels
  size_t GetCount() const { return _levels.size(); }
  const Level& operator[](size_t outermostFirst) const { return _levels[outermostFirst]; }

 private:
  // Where the editor has opened inside an object, that object becomes the first level: the user can go back to it.
  void Seed(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);

  std::vector<Level> _levels;
};
