/*
 * Offers the action bar to other code through an interface: show or hide it, ask for its state,
 * and hear when it expands. It holds no state, but asks LYRAfrAccessServices for the root
 * container at each call; Show and IsDisplayed allow for there being none.
 */
#include "LYRAfrAccessServices.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRCmdContainer.h"
#include "LYRSYP.h"

class LYRAfrActionBarServices : public LYRIAfrActionBarServices {
  LYR_CLASS(LYRAfrActionBarServices)
 public:
  void Show(bool on) override {
    if (LYRCmdContainer* bar = GetBar()) bar->SetVisibility(int(on));
  }
  int IsDisplayed() override { return GetBar() && GetBar()->GetVisibility(); }
  int IsExpanded() override { return LYRAfrAccessServices::IsExpanded(); }
  LYRCallback Register(LYRBaseUnknown* who, LYRSubscriberMethod method) override {
    // The callback hangs on the bar and not on this object. To end it, Unregister needs the same
    // subscriber and the id returned here.
    return AddCallback(who, GetBar(), LYRSYP::ModifiedEvent("Expanded"), method);
  }
  void Unregister(LYRBaseUnknown* who, LYRCallback id) override { RemoveCallback(who, GetBar(), id); }
  LYRHandle<LYRISYPIntrospectable> GetController() override { return LYRBaseUnknown_var(GetBar()); }

 private:
  static LYRCmdContainer* GetBar() { return LYRAfrAccessServices::GetActionBarRootContainer(); }
};
LYR_DEFINE_EXTENSION(LYRAfrActionBarServices, LYRIAfrActionBarServices, "AfrActionBarServicesImpl_latetype")
LYR_ADAPTER(LYRIAfrActionBarServices, LYRAfrActionBarServices)
