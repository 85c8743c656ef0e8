// What scripts begin with: an object that hands out the frame.
#include "Dravo.h"
#include "LYRApplicationFrame.h"
#include "VORNAAutomation.h"

namespace {

// As an extension of LYRApplicationFrame it lets QueryInterface on the frame answer
// VORNAApplication, which get_VORNA relies on.
class LYREVORNAApplication : public VORNAApplication {
  LYR_CLASS(LYREVORNAApplication)
};
LYR_DEFINE_EXTENSION(LYREVORNAApplication, VORNAApplication, "LYRApplicationFrame")
LYR_ADAPTER(VORNAApplication, LYREVORNAApplication)

class VORNAAppImpl : public VORNAApp {
  LYR_CLASS(VORNAAppImpl)
 public:
  HRESULT get_VORNA(VORNAApplication** out) override {
    // A null out cannot be filled. Otherwise it is cleared first, so that a missing frame leaves
    // null and no stale pointer.
    if (!out) return E_FAIL;
    *out = nullptr;
    LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
    if (!frame) return E_FAIL;
    return frame->QueryInterface(IID_VORNAApplication, reinterpret_cast<void**>(out));
  }
  HRESULT get_ZIZ(VORNAApplication** out) override { return get_VORNA(out); }
};
LYR_DEFINE_CLASS(VORNAAppImpl, VORNAApp)
LYR_ADAPTER(VORNAApp, VORNAAppImpl)
LYR_ADAPTER(IDispatch, VORNAAppImpl)

}  // namespace

HRESULT Dravo::GetVBAApplicationObject(IDispatch*& object, LYRUnicodeString& name, LYRUnicodeString& typeLibrary) {
  object = nullptr;
  name = GetApplicationName();
  typeLibrary = "VORNAAppTypeLib.tlb";
  // QueryInterface adds the reference that the caller receives and must release; the handle from
  // LYRNew drops its own at the end of the statement.
  return LYRNew<VORNAAppImpl>()->QueryInterface(IID_IDispatch, reinterpret_cast<void**>(&object));
}
