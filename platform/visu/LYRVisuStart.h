#pragma once

#include "LYRBase.h"

void ForceLoadOpenGL();  // does nothing

struct LYRSpaceDriver {  // for 3D input devices: does nothing
  static void Instantiate();
  static void Uninstantiate();
};

// An add-on may bring a class that fits the drawing to the graphics card. The class must have the name LYREGraphicsOptimizer, an
// LYR_CREATOR, and an LYR_ADAPTER for this interface. The program calls Run at its start when MustRun fails or sets mustRun to 1.
class LYRIGraphicsOptimizer : public LYRBaseUnknown {
 public:
  virtual HRESULT MustRun(int& mustRun) = 0;
  // application is always "VisuQ3GraphicsOptimizerApplication". administrator 1: the program was started with -admin. The
  // program reads neither `result` nor the HRESULT.
  virtual HRESULT Run(const char* application, int administrator, int& result) = 0;
};
LYR_INTERFACE(LYRIGraphicsOptimizer)

void LYRResetVisu();  // for tests: takes back SetCurrentViewer, LYRSetViewerDropTarget and every AttachTo
