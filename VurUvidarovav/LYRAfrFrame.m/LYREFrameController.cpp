/*
 * Lets other modules reach the application frame through LYRIFrameController. The extension on the
 * frame hands out its document window, and LYRAfrGetFrameController queries the current frame for
 * that interface, failing when there is no frame.
 */
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRIFrameController.h"

class LYREFrameController : public LYRIFrameController {
  LYR_CLASS(LYREFrameController)
 public:
  HRESULT GetApplicationDocument(LYRDlgWindow** window) override {
    if (!window) return E_FAIL;
    // Without a frame the call still returns S_OK and leaves *window untouched.
    if (const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) *window = frame->GetApplicationDocument();
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(LYREFrameController, LYRIFrameController, "LYRApplicationFrame")
LYR_ADAPTER(LYRIFrameController, LYREFrameController)

HRESULT LYRAfrGetFrameController(LYRIFrameController** controller) {
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  if (!frame || !controller) return E_FAIL;
  return frame->QueryInterface(IID_LYRIFrameController, reinterpret_cast<void**>(controller));
}
