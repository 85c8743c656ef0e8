#pragma once

#include "LYRBase.h"

void ForceLoadOpenGL();  // does nothing

struct LYRSpaceDriver {  // for 3D input devices: does nothing
  static void Instantiate();
  static void Uninstantiate();
};

// Fits the drawing to the graphics card. An add-on may supply it: a class with the name LYREGraphicsOptimizer, an LYR_CREATOR
// and an LYR_ADAPTER. The program calls Run at its start when MustRun fails or sets mustRun to 1.
class LYRIGraphicsOptimizer : public LYRBaseUnknown {
 public:
  virtual HRESULT MustRun(int& mustRun) = 0;
  // application is always "VisuQ3GraphicsOptimizerApplication". administrator 1: the program was started with -admin. The
  // program reads neither `result` nor the HRESULT.
  virtual HRESULT Run(const char* application, int administrator, int& result) = 0;
};
LYR_INTERFACE(LYRIGraphicsOptimizer)

void LYRResetVisu();  // for tests: forgets the viewer, what AttachTo shows, and the drop-target function
