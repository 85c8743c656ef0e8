#pragma once

#include "LYRDlgPlainControls.h"

// A sheet on something large that places nothing, such as a viewer: in its middle, at most that wide, and as high as what it
// holds. Its upper edge stays where it is when the content grows.
class LYRDlgCard : public LYRDlgFrame {
  LYR_CLASS(LYRDlgCard)
 public:
  LYRDlgCard(LYRDialog* parent, const LYRString& name, int width);
};
