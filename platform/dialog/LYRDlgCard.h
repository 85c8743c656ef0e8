#pragma once

#include "LYRDlgPlainControls.h"

// A frame in the upper middle of a large parent that does not lay out its children, such as a viewer. It is at most `width` wide,
// and as high as its content; the upper edge stays where it is when the content grows.
class LYRDlgCard : public LYRDlgFrame {
  LYR_CLASS(LYRDlgCard)
 public:
  LYRDlgCard(LYRDialog* parent, const LYRString& name, int width);
};
