/*
 * Gives VisuBox its 3D representation and its model events through two extensions bound to it by
 * class name. A box's representation is a bag with its own faces and those of its children, built
 * recursively through the manager.
 */
#include "VisuModel.h"

LYR_DEFINE_CLASS(VisuBox, LYRBaseUnknown)

namespace {

class VisuBoxVisu : public LYRExtIVisu {
  LYR_CLASS(VisuBoxVisu)
 public:
  LYRHandle<LYRRep> BuildRep() override {
    auto& box = static_cast<VisuBox&>(*GetImpl(0));
    ++box.built;
    const LYRHandle<LYR3DBagRep> bag = LYR3DBagRep::CreateRep();
    if (box.size != LYRMathPointf()) bag->AddChild(LYRFacesRep::CreateBox(box.corner, box.size, box.colour).Get());
    for (const LYRHandle<VisuBox>& child : box.children)
      bag->AddChild(LYRVisManager::GetVisManager()->BuildRep({child.Get()}).Get());
    return bag;
  }
  int HandleModelNotification(LYRNotification* event) override {  // as a set of objects does
    // Takes the removed object's representation out of this bag; other notifications change
    // nothing here.
    if (auto* remove = LYRSysDynamicCast<LYRModifyRemoveRep>(event))
      GiveRep()->RemoveChild(LYRI3DGeoVisu_var(remove->GetDataToRemove())->GiveRep());
    return 1;
  }
};

class VisuBoxEvents : public LYRExtIModelEvents {
  LYR_CLASS(VisuBoxEvents)
};

}  // namespace

// The name must be that of the class, since BuildRep casts the extended object to VisuBox
// unchecked.
LYR_DEFINE_EXTENSION(VisuBoxVisu, LYRExtIVisu, "VisuBox")
LYR_ADAPTER(LYRI3DGeoVisu, VisuBoxVisu)
LYR_DEFINE_EXTENSION(VisuBoxEvents, LYRExtIModelEvents, "VisuBox")
LYR_ADAPTER(LYRIModelEvents, VisuBoxEvents)
