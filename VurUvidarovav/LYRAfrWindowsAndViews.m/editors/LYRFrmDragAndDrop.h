// Both ends of a drag over the viewers of an editor. They take part in none yet.
#pragma once

#include "LYRBase.h"

class LYRFrmEditor;

class LYRFrmDropSource : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmDropSource)
 public:
  explicit LYRFrmDropSource(LYRFrmEditor*) {}
};

class LYRFrmDropTarget : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmDropTarget)
 public:
  explicit LYRFrmDropTarget(LYRFrmEditor* editor);
  LYRFrmEditor* GetEditor() const;

 private:
  LYRWeak<LYRFrmEditor> _editor;
};
