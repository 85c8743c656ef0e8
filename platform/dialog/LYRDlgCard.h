#pragma once

#include "LYRDlgPlainControls.h"

// A frame for a large parent that does not lay out its children, such as a viewer. It stands centred near the top of the parent,
// at most `width` wide and as high as its content.
class LYRDlgCard : public LYRDlgFrame {
  LYR_CLASS(LYRDlgCard)
 public:
  LYRDlgCard(LYRDialog* parent, const LYRString& name, int width);
};
