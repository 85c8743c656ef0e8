#pragma once

#include "LYRBase.h"

class LYRDlgWindow;

// The main window, for libraries that do not know the frame's classes.
class LYRIFrameController : public LYRBaseUnknown {
 public:
  virtual HRESULT GetApplicationDocument(LYRDlgWindow** window) = 0;  // without a reference; S_OK and null: there is none
};
LYR_INTERFACE(LYRIFrameController)

HRESULT LYRAfrGetFrameController(LYRIFrameController** controller);  // with one reference; E_FAIL while there is no frame
