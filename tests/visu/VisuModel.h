#pragma once

#include <vector>

#include "LYRIGeoVisu.h"
#include "LYRModelEvents.h"
#include "LYRVisManager.h"

// A model of boxes that may hold others. Each shows its own box and what is below it.
class VisuBox : public LYRBaseUnknown {
  LYR_CLASS(VisuBox)
 public:
  explicit VisuBox(const LYRMathPointf& corner = {}, const LYRMathPointf& size = {10, 10, 10}, uint32_t colour = 0x8080FF)
      : corner(corner), size(size), colour(colour) {}

  void Add(VisuBox* child) { children.push_back(child); }
  void Dispatch(LYRModelEvent&& event) { LYRIModelEvents_var(this)->Dispatch(event); }
  LYRRep* GetRep() { return LYRI3DGeoVisu_var(this)->GiveRep(); }

  LYRMathPointf corner, size;  // size 0: shows only its children
  uint32_t colour;
  std::vector<LYRHandle<VisuBox>> children;
  int built = 0;  // how often its rep was built
};
