// How a part shows: each box in its colour, in the axes of the box above.
#include "LYRIGeoVisu.h"
#include "LYRModelEvents.h"
#include "LYRPart.h"
#include "LYRVisManager.h"

namespace {

// Shared by size and position: both are stored as three doubles, while the representation is built
// from floats.
LYRMathPointf ToPoint(const double (&numbers)[3]) { return LYRMathPointf(LYRMathPoint(numbers[0], numbers[1], numbers[2])); }

class LYRPartBoxVisu : public LYRExtIVisu {
  LYR_CLASS(LYRPartBoxVisu)
 public:
  // Gives one bag for this box and what is below it. The manager is asked for the representation
  // of each lower box, whose bag then lies in this one, so this matrix moves it too: a box at x =
  // 10 in a father at x = 100 shows at 110.
  LYRHandle<LYRRep> BuildRep() override {
    const auto& box = static_cast<const LYRPartBox&>(*GetImpl(0));
    const LYRPartBoxValues& values = box.GetValues();
    const LYRHandle<LYR3DBagRep> bag = LYR3DBagRep::CreateRep();
    const bool isRoot = !box.GetFather();
    // The box without a father holds the others and has no faces. The faces leave the position
    // out, since the matrix adds it and it would count twice.
    if (!isRoot) bag->AddChild(LYRFacesRep::CreateBox({}, ToPoint(values.size), values.colour).Get());
    for (const LYRHandle<LYRPartBox>& below : box.GetBoxes())
      bag->AddChild(LYRVisManager::GetVisManager()->BuildRep({below.Get()}).Get());
    const LYRMathPointf place = ToPoint(values.position);
    // Written in rows of four: the position stands at indexes 3, 7 and 11 and the rest is the
    // identity, so a box is shifted against its father but not turned or scaled.
    const float matrix[16] = {1, 0, 0, place.x, 0, 1, 0, place.y, 0, 0, 1, place.z, 0, 0, 0, 1};
    bag->SetMatrix(matrix);
    return bag;
  }
};
LYR_DEFINE_EXTENSION(LYRPartBoxVisu, LYRExtIVisu, "LYRPartBox")
LYR_ADAPTER(LYRI3DGeoVisu, LYRPartBoxVisu)

class LYRPartBoxEvents : public LYRExtIModelEvents {
  // Adds nothing to its base. It is there so that a box answers the query for LYRIModelEvents that
  // Tell makes.
  LYR_CLASS(LYRPartBoxEvents)
};
LYR_DEFINE_EXTENSION(LYRPartBoxEvents, LYRExtIModelEvents, "LYRPartBox")
LYR_ADAPTER(LYRIModelEvents, LYRPartBoxEvents)

// Turns the notifications of a part into model events. It exists from the first query for LYRIModelEvents on.
class LYRPartEvents : public LYRExtIModelEvents {
  LYR_CLASS(LYRPartEvents)
 public:
  LYRPartEvents() { AddCallback(this, GetImpl(0), LYRPartNotification::ClassName(), &LYRPartEvents::OnChange); }

 private:
  // An added box is reported at its father, a changed or removed one at the box itself.
  void OnChange(LYRCallbackEvent, void*, LYRNotification* notification, void*, LYRCallback) {
    const auto& change = static_cast<const LYRPartNotification&>(*notification);
    switch (change.kind) {
      case LYRPartNotification::Added:
        return Tell(change.father, LYRCreate(change.box, change.father));
      case LYRPartNotification::Changed:
        return Tell(change.box, LYRModify(change.box, IID_LYRI3DGeoVisu));
      case LYRPartNotification::Removed:
        return Tell(change.box, LYRDelete(change.box));
    }
  }
  // The event leaves from the given box, not from the part. If the query yields no interface, the
  // event is dropped.
  static void Tell(LYRPartBox* box, LYRModelEvent&& event) {
    if (const LYRIModelEvents_var events = box) events->Dispatch(event);
  }
};
LYR_DEFINE_EXTENSION(LYRPartEvents, LYRExtIModelEvents, "LYRPart")
LYR_ADAPTER(LYRIModelEvents, LYRPartEvents)

}  // namespace
