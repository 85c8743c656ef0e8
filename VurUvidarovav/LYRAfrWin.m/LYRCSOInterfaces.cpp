// The selection, for components that know nothing of the frame.
#include "LYRAfrObjectInterfaces.h"
#include "LYRCSO.h"

namespace {

// An extension's GetImpl gives the object it extends, here the selection itself.
LYRCSO* SelectionOf(const LYRBaseUnknown* extension) { return LYRSysDynamicCast<LYRCSO>(extension->GetImpl()); }

}  // namespace

// Lets outside components find the one event interface of the selection: GetCount says 1, so only
// position 0 has an identifier.
class LYRCSOEvents : public LYRIConnectionPointContainerInit {
  LYR_CLASS(LYRCSOEvents)
 public:
  HRESULT GetCount(int& count) override {
    count = 1;
    return S_OK;
  }
  HRESULT GetInterface(int position, IID& iid) override {
    return position == 0 ? ConvertStringToGUID("8D29AB1B-111F-0000-0280-020F32000000", iid) : E_FAIL;
  }
};
LYR_DEFINE_EXTENSION(LYRCSOEvents, LYRIConnectionPointContainerInit, "LYRCSO")
LYR_ADAPTER(LYRIConnectionPointContainerInit, LYRCSOEvents)

class LYREObjectPath : public LYRIObjectPath {
  LYR_CLASS(LYREObjectPath)
};
// Adds no methods; it makes path elements answer to LYRIObjectPath, which GetObjects asks for.
LYR_DEFINE_EXTENSION(LYREObjectPath, LYRIObjectPath, "LYRPathElement")
LYR_ADAPTER(LYRIObjectPath, LYREObjectPath)

class LYREObjectSetCSO : public LYRIObjectSet {
  LYR_CLASS(LYREObjectSetCSO)
 public:
  HRESULT GetObjects(LYRListValLYRBaseUnknown_var& paths) override {
    const LYRCSO* selection = SelectionOf(this);
    for (int i = 1; i <= selection->GetSize(); ++i) {
      // Members that do not offer LYRIObjectPath are left out, so the list can be shorter than the
      // selection.
      if (LYRIObjectPath_var path = selection->GetElement(i)) paths.Append(path);
    }
    return S_OK;
  }
  HRESULT AddObjects(const LYRListValLYRBaseUnknown_var& paths) override { return ForEach(paths, &LYRCSO::AddElement); }
  HRESULT RemoveObjects(const LYRListValLYRBaseUnknown_var& paths) override { return ForEach(paths, &LYRCSO::RemoveElement); }
  HRESULT Empty() override {
    SelectionOf(this)->Empty(1);
    return S_OK;
  }

 private:
  HRESULT ForEach(const LYRListValLYRBaseUnknown_var& paths, void (LYRCSO::*change)(LYRBaseUnknown*, int)) {
    LYRCSO* selection = SelectionOf(this);
    // Each change is made with dispatch 0 and the single DispatchChange below sends them together:
    // five paths give one notification, not five. Null entries are skipped. GetImpl is needed
    // because the selection works with the objects, not with their interfaces.
    for (const LYRBaseUnknown_var& path : paths)
      if (path) (selection->*change)(path->GetImpl(), 0);
    if (paths.Size() > 0) selection->DispatchChange();
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(LYREObjectSetCSO, LYRIObjectSet, "LYRCSO")
LYR_ADAPTER(LYRIObjectSet, LYREObjectSetCSO)
