// Named views that last as long as the document is open, for types that need not store any.
#include "LYRFrmCamera.h"

namespace {

class LYRFrmTemporaryCameraImpl : public LYRITemporaryCamera {
  LYR_CLASS(LYRFrmTemporaryCameraImpl)
 public:
  const LYRFrmCameraList& GetCameras() override { return _cameras; }
  void AddCamera(LYRICamera* camera) override {
    if (!camera) return;
    RemoveCamera(camera);
    _cameras.Append(camera);
  }
  void RemoveCamera(LYRICamera* camera) override { _cameras.RemoveValue(camera); }

 private:
  LYRFrmCameraList _cameras;
};
LYR_DEFINE_EXTENSION(LYRFrmTemporaryCameraImpl, LYRITemporaryCamera, "LYRDrawing", "LYRPart", "LYRShape", "cgm", "fit", "tif",
                     "vmx", "rgc", "aec", "TestGraph3D", "inplace", "model")
LYR_ADAPTER(LYRITemporaryCamera, LYRFrmTemporaryCameraImpl)

}  // namespace
