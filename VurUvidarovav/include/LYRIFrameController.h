#pragma once

#include "LYRBase.h"

class LYRDlgWindow;

// The frame, for libraries that do not know its classes.
class LYRIFrameController : public LYRBaseUnknown {
 public:
  virtual HRESULT GetApplicationDocument(LYRDlgWindow** window) = 0;  // the main window, without a reference; S_OK and null: none
};
LYR_INTERFACE(LYRIFrameController)

HRESULT LYRAfrGetFrameController(LYRIFrameController** controller);  // with one reference; E_FAIL while there is no frame
