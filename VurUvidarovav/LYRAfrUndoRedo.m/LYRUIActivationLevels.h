#pragma once

#include <cstddef>
#include <vector>

#include "LYRPathElement.h"

class LYRFrmEditor;

// The objects that the user has entered in an editor, one inside the other.
class LYRUIActivationLevels {
 public:
  struct Level {
    LYRPathElement uiActive, active;
  };
  enum Change { First, Inside, Back, Elsewhere };

  // Leaves those that the path is not inside. It becomes a level of its own when it is the first one, or inside another.
  Change Enter(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);
  void Cut(size_t count);  // keeps the outermost ones
  size_t GetCount() const { return _levels.size(); }
  const Level& operator[](size_t outermostFirst) const { return _levels[outermostFirst]; }

 private:
  void Seed(LYRFrmEditor* editor, const LYRPathElement& uiActive, const LYRPathElement& active);

  std::vector<Level> _levels;
};
