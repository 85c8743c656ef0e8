#pragma once

#include "LYRBase.h"

// Announces what happens to the document windows as a whole.
class LYRAfrFrameLayoutServices : public LYRCallbackManager {
 public:
  static LYRAfrFrameLayoutServices* GetLYRAfrFrameLayoutServices() { return nullptr; }  // null before the main window is built
  static LYRCallbackEvent AFR_OBJECT_EDITION();                                         // another object has become active
};
