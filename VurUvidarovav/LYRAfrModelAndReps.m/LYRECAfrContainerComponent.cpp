// Toolbars, menus and sections can be named, titled, filled and emptied like any other component.
#include "LYRCAfrMenu.h"
#include "LYRDialog.h"
#include "LYRICAfrComponent.h"
#include "LYRSYP.h"

// Adapts any LYRCmdContainer to the component interface. Calls about title, visibility and
// children go to the container itself, and the base adapter does the rest, such as creating a new
// element.
class LYRECAfrContainerComponent : public LYRCAfrComponentAdapter {
  LYR_CLASS(LYRECAfrContainerComponent)
 public:
  HRESULT SetTitle(const LYRUnicodeString& title) override {
    Container().SetTitle(title);
    return S_OK;
  }
  LYRUnicodeString GetTitle() override { return Container().GetTitle(); }
  HRESULT SetVisibility(int visible) override {  // of a classic toolbar, too; E_FAIL: the user has chosen otherwise
    Container().SetVisibility(int(visible != 0));
    ShowView();
    // The visibility is read back after ShowView, because the request may not have taken effect.
    // Both sides are compared as truth values, so 1 asked for and 2 read back still counts as
    // S_OK.
    return (GetVisibility() != 0) == (visible != 0) ? S_OK : E_FAIL;
  }
  int GetVisibility() override { return Container().GetVisibility(); }
  LYRHandle<LYRAfrModelBase> AddElement(const LYRString& className, const LYRString& name, const LYRString& after,
                                        unsigned char flag, LYRAfrPropertyBundle* properties) override {
    // Adding a name twice gives back the element that is already there: className, after and
    // properties are ignored, and no change is announced.
    if (LYRAfrModelBase* present = Container().GetChildElement(name)) return present;
    const auto element = LYRCAfrComponentAdapter::AddElement(className, name, after, flag, properties);
    auto* access = LYRSysDynamicCast<LYRCmdAccess>(element.Get());
    LYRCmdAccess* place = access ? Container().GetChild(after) : nullptr;
    // An access that does not yet follow `after` is moved behind it. If `after` names no child, or
    // the new element is no LYRCmdAccess, the order stays as the base adapter left it.
    if (place && place->GetNext() != access) Container().MoveBehind(access, place);
    if (element) TellOfChange();
    return element;
  }
  HRESULT RemoveElement(const LYRString& name) override {
    if (!Container().GetChild(name)) return LYRCAfrComponentAdapter::RemoveElement(name);  // a menu may hold components
    Container().RemoveChild(name);
    TellOfChange();
    return S_OK;
  }
  HRESULT RemoveAll() override {
    // A menu empties itself and supplies the result. For other containers the loop removes the
    // first child by name until none is left; with a menu its condition is null from the start.
    auto* menu = LYRSysDynamicCast<LYRCAfrMenu>(GetModelBase());
    const HRESULT rc = menu ? menu->RemoveAll() : S_OK;
    while (const LYRCmdAccess* child = menu ? nullptr : Container().GetChild())
      Container().RemoveChild(LYRString(child->GetName()));
    TellOfChange();
    return rc;
  }

 protected:
  bool MakeView(LYRCommand* parentOrNull) override {
    return Container().GetRep() || Container().FillViews(LYRSysDynamicCast<LYRDialog>(parentOrNull));
  }

 private:
  // The cast is unchecked. It relies on the extension being declared for LYRCmdContainer at the
  // end of the file.
  LYRCmdContainer& Container() { return *static_cast<LYRCmdContainer*>(GetModelBase()); }
  void TellOfChange() { LYRSYP::Bubble(GetModelBase(), LYRAfrModelBase::ModelModified()); }  // its copies follow
};
LYR_DEFINE_EXTENSION(LYRECAfrContainerComponent, LYRCAfrComponentAdapter, "LYRCmdContainer")
LYR_ADAPTER(LYRICAfrComponent, LYRECAfrContainerComponent)
