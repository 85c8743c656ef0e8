/*
 * Keeps the box tree and the named views of a document and makes their changes undoable. Each
 * public change first checks or prepares its arguments, then gives Change two lambdas, one for the
 * step and one for its reverse. For boxes these lambdas end in Insert, Take or Assign, which alter
 * the tree and then announce it through Tell. Write and Read go through LYRPartFile instead and
 * record no step.
 */
#include "LYRPart.h"

#include <algorithm>
#include <cmath>

#include "LYRChecks.h"
#include "LYRPartFile.h"
#include "LYRPlaceNear.h"

LYR_DEFINE_CLASS(LYRPart, LYRDocument)
LYR_CREATOR(LYRPart)
LYR_DEFINE_CLASS(LYRPartNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRPartToBeRemovedNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRPartViewsNotification, LYRNotification)

// Equal but for rounding: a camera gives numbers back a little different.
bool LYRPartView::operator==(const LYRPartView& other) const {
  const auto differ = [](double a, double b, double size) { return std::abs(a - b) > 1e-9 * size; };
  const double distance = std::hypot(target[0] - eye[0], target[1] - eye[1], target[2] - eye[2]);
  for (int i = 0; i < 3; ++i) {
    // The tolerance grows with the eye's distance from the origin too, since rounding does. With
    // the target 10 away and eye[i] at 1000, size is 1000 and a difference up to 1e-6 counts as
    // equal.
    const double size = std::max(distance, std::abs(eye[i]));
    if (differ(eye[i], other.eye[i], size) || differ(target[i], other.target[i], size) || differ(up[i], other.up[i], 1))
      return false;
  }
  // The comparison in differ is strict, so two zeros are equal even though their tolerance is
  // zero.
  return name == other.name && projection == other.projection && !differ(angle, other.angle, angle) &&
         !differ(zoom, other.zoom, zoom);
}

LYRPart::LYRPart() : _root(Make(LYRPartFile::GetRootDefaults())) {}

// The workshop alone decides the class. The new box has no father yet: Insert links it, or the
// reader of the file does.
LYRPart::Box LYRPart::Make(const LYRPartBoxValues& values) {
  if (values.workshop.IsEmpty()) return LYRNew<LYRPartBox>(this, values);
  return LYRNew<LYRPartAssembly>(this, values);
}

// What no file can hold is refused: a part with it could be saved, and never opened again. JSON is read 1024 levels deep, of
// which a box takes two, and knows finite numbers only.
static bool IsFullBelow(const LYRPartBox* box) {
  // 500 levels take 1000 of the 1024, which leaves room for what encloses the boxes. The root
  // counts as level 1, so a father on level 499 still takes a box and one on level 500 does not.
  constexpr int kDeepest = 500;
  int depth = 0;
  for (; box; box = box->GetFather()) ++depth;
  return depth >= kDeepest;
}
static bool IsFinite(const LYRPartBoxValues& values) {
  const auto finite = [](double number) { return std::isfinite(number); };
  return std::ranges::all_of(values.position, finite) && std::ranges::all_of(values.size, finite);
}

// Climbs the fathers up to the root. Null, a removed box, anything below a removed box and a box
// of another part all end at null instead.
bool LYRPart::Holds(const LYRPartBox* box) const {
  while (box && box != _root.Get()) box = box->GetFather();
  return box != nullptr;
}

LYRPartBox* LYRPart::AddBox(LYRPartBox* father, const LYRPartBoxValues& values) {
  if (!LYR_CHECK(Holds(father) && !IsFullBelow(father) && IsFinite(values))) return nullptr;
  const Box box = Make(values), above = father;
  // Positions count from 1, so this is the place after the last box: 3 when the father has two.
  const int position = father->_boxes.Size() + 1;
  // The lambdas copy the handles, which keeps the box alive while it is undone and outside the
  // tree.
  Change([=, this] { Insert(box, above, position); }, [=, this] { Take(box, above, position); });
  return box.Get();
}

void LYRPart::SetValues(LYRPartBox* changed, const LYRPartBoxValues& values) {
  if (!LYR_CHECK(Holds(changed) && IsFinite(values))) return;
  const Box box = changed;
  const LYRPartBoxValues former = box->_values;
  LYRPartBoxValues next = values;
  // A box stays an assembly, or a plain box. With the other kind of values it would come back from its file as another class.
  if (former.workshop.IsEmpty() || next.workshop.IsEmpty()) {
    // Only a change from one workshop to another gets through. If either side is empty, both
    // fields go back to their former values, the command included.
    next.workshop = former.workshop;
    next.command = former.command;
  }
  // Compared after the workshop has been put back, so a call that changed nothing else leaves no
  // undo step and announces nothing.
  if (next == former) return;
  Change([=, this] { Assign(box, next); }, [=, this] { Assign(box, former); });
}

void LYRPart::RemoveBox(LYRPartBox* removed) {
  if (!LYR_CHECK(Holds(removed) && removed != _root.Get())) return;
  const Box box = removed, above = removed->_father;
  // Announced while the box still has its father. A subscriber may make changes of its own here,
  // and they come before the removal.
  LYRPartToBeRemovedNotification notification(removed);
  Announce(&notification);
  static int last = 1;
  // The place must be found before Take, so that undo can put the box back among its neighbours.
  const int position = LYRPlaceNear(above->_boxes, removed, last);
  Change([=, this] { Take(box, above, position); }, [=, this] { Insert(box, above, position); });
}

void LYRPart::SetViews(const Views& views) {
  const auto show = [this](const Views& shown) {
    _views = shown;
    LYRPartViewsNotification notification;
    Announce(&notification);
  };
  // Both lambdas hold whole copies of the lists, so later changes to the caller's list or to
  // _views do not reach them.
  Change([=] { show(views); }, [=, former = _views] { show(former); });
}

void LYRPart::Insert(const Box& box, const Box& father, int position) {
  // The father may have fewer boxes than when the position was taken. Position 5 with two boxes
  // left becomes 3, the end.
  father->_boxes.InsertAt(std::min(position, father->_boxes.Size() + 1), box);
  box->_father = father.Get();
  Tell(LYRPartNotification::Added, box, father);
}

void LYRPart::Take(const Box& box, const Box& father, int position) {
  const int found = father->_boxes.Locate(box, position);  // other boxes before it may have been removed meanwhile
  // 0 means not found with the position as a hint; then the whole list is searched.
  father->_boxes.RemovePosition(found ? found : father->_boxes.Locate(box));
  box->_father = nullptr;
  // The father is passed on its own, as the box no longer knows it.
  Tell(LYRPartNotification::Removed, box, father);
}

void LYRPart::Assign(const Box& box, const LYRPartBoxValues& values) {
  box->_values = values;
  Tell(LYRPartNotification::Changed, box, box->_father);
}

// The kind is an int because the header declares LYRPartNotification only after LYRPart. The
// notification lives on the stack, so subscribers must not keep its address.
void LYRPart::Tell(int kind, const Box& box, const Box& father) {
  LYRPartNotification notification(LYRPartNotification::Kind(kind), box.Get(), father.Get());
  Announce(&notification);
}

HRESULT LYRPart::Write(LYRBinary& bytes) const {
  bytes = LYRPartFile::ToBytes(_root->GetValues(), _root->GetBoxes(), _views);
  return S_OK;
}

HRESULT LYRPart::Read(const LYRBinary& bytes) {
  Views views;
  // Read into locals first: on failure the part keeps its former root and views.
  const Box root = LYRPartFile::FromBytes(*this, bytes, &views);
  if (!root) return E_FAIL;
  _root = root;
  _views = views;
  return S_OK;
}
