#pragma once

#include "LYRBase.h"

class LYRDlgWindow;

// The frame, for libraries that do not know its classes.
class LYRIFrameController : public LYRBaseUnknown {
 public:
  // The main window, without a reference; null: there is none. Once the frame is gone, it answers S_OK and leaves *window as it
  // is, so set that to null before.
  virtual HRESULT GetApplicationDocument(LYRDlgWindow** window) = 0;
};
LYR_INTERFACE(LYRIFrameController)

HRESULT LYRAfrGetFrameController(LYRIFrameController** controller);  // with one reference; E_FAIL while there is no frame
