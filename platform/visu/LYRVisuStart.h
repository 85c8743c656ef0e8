#pragma once

#include "LYRBase.h"

void ForceLoadOpenGL();  // nothing

struct LYRSpaceDriver {  // 3D input device: nothing
  static void Instantiate();
  static void Uninstantiate();
};

class LYRIGraphicsOptimizer : public LYRBaseUnknown {  // of the component "LYREGraphicsOptimizer", which an add-on may bring
 public:
  virtual HRESULT MustRun(int& mustRun) = 0;
  virtual HRESULT Run(const char* application, int administrator, int& result) = 0;
};
LYR_INTERFACE(LYRIGraphicsOptimizer)

void LYRResetVisu();  // for tests: forgets the current viewer, the attachments and the drop-target function
