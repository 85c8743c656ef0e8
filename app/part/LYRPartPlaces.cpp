#include "LYRPartPlaces.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include "LYRCatalogs.h"

namespace {

struct Space {
  LYRPartPlaces::Point from, to;
  bool added;
};

Space GetSpace(const LYRPartBoxValues& box, const LYRPartPlaces::Point& origin, bool added) {
  Space space{origin, origin, added};
  for (int i = 0; i < 3; ++i) {
    space.from[i] += box.position[i];
    space.to[i] = space.from[i] + box.size[i];
  }
  return space;
}

// The places along one axis where a new box may stand, from above.
class Places {
 public:
  Places(const LYRPartBox& assembly, const LYRPartBoxValues& added, int axis) : _axis(axis), _size(added.size[axis]) {
    constexpr double kPitch = LYRPartPlaces::kSize + LYRPartPlaces::kGap;
    const bool isRoot = !assembly.GetFather();  // shows nothing itself: its boxes stand around the middle of the axes
    const double floor = assembly.GetValues().size[axis], middle = isRoot ? 0 : floor / 2;
    const int count = isRoot ? 21 : std::clamp(int(std::min(floor, 1e3) / kPitch), 1, 21);
    for (int i = 0; i < count; ++i) {
      fromMiddle.push_back((i - (count - 1) / 2.0) * kPitch);
      corners.push_back(middle + fromMiddle.back() - _size / 2);
    }
  }
  // The first place that a box is in the way of, and the one behind the last.
  std::pair<int, int> GetCovered(const Space& box) const {
    const double from = box.from[_axis], to = box.to[_axis];
    const auto endsBefore = [&](double corner) { return corner + _size <= from; };
    const auto beginsBefore = [&](double corner) { return corner < to; };
    return {int(std::ranges::partition_point(corners, endsBefore) - corners.begin()),
            int(std::ranges::partition_point(corners, beginsBefore) - corners.begin())};
  }

  std::vector<double> fromMiddle, corners;

 private:
  const int _axis;
  const double _size;
};

void CollectSpaces(const LYRPartBox& above, const LYRPartPlaces::Point& origin, bool added, std::vector<Space>& spaces) {
  for (const LYRHandle<LYRPartBox>& box : above.GetBoxes()) {
    const Space space = GetSpace(box->GetValues(), origin, added);
    spaces.push_back(space);
    CollectSpaces(*box.Get(), space.from, added, spaces);
  }
}

constexpr double kRounding = 1e-6;

bool Meet(const Space& a, const Space& b) {  // more than their faces
  for (int i = 0; i < 3; ++i)
    if (a.to[i] <= b.from[i] + kRounding || b.to[i] <= a.from[i] + kRounding) return false;
  return true;
}

// Whatever of the part stands between these heights, but for what the assembly is in itself; in its axes.
std::vector<Space> GetSpacesBetween(double floor, double top, const LYRPartBox& assembly) {
  std::vector<Space> spaces;
  LYRPartPlaces::Point origin = {};
  const LYRPartBox* inner = nullptr;
  for (const LYRPartBox* above = &assembly; above; above = above->GetFather()) {
    for (const LYRHandle<LYRPartBox>& box : above->GetBoxes()) {
      if (box.Get() == inner) continue;
      const Space space = GetSpace(box->GetValues(), origin, false);
      spaces.push_back(space);
      CollectSpaces(*box.Get(), space.from, false, spaces);
    }
    for (int i = 0; i < 3; ++i) origin[i] -= above->GetValues().position[i];
    inner = above;
  }
  std::erase_if(spaces, [=](const Space& space) { return space.to[2] <= floor + kRounding || space.from[2] >= top; });
  return spaces;
}

int GetLongestAxis(const std::vector<Space>& spaces) {
  LYRPartPlaces::Point length = {};
  for (int i = 0; i < 3 && !spaces.empty(); ++i) {
    const auto [first, last] = std::ranges::minmax(spaces, {}, [i](const Space& space) { return space.from[i]; });
    length[i] = last.from[i] - first.from[i];
  }
  return int(std::ranges::max_element(length) - length.begin());
}

}  // namespace

// Goes through the part from one end to the other, and compares each box with those that reach as far: there may be thousands.
bool LYRPartPlaces::IsFree(const LYRPartBox& root, const LYRPartBox& added) {
  std::vector<Space> spaces;
  CollectSpaces(root, root.GetOrigin(), false, spaces);
  CollectSpaces(added, added.GetOrigin(), true, spaces);
  const int axis = GetLongestAxis(spaces);
  std::ranges::sort(spaces, {}, [axis](const Space& space) { return space.from[axis]; });
  std::vector<const Space*> reaching;
  for (const Space& space : spaces) {
    std::erase_if(reaching, [&](const Space* other) { return other->to[axis] <= space.from[axis]; });
    if (std::ranges::any_of(reaching, [&](const Space* other) { return other->added != space.added && Meet(*other, space); }))
      return false;
    reaching.push_back(&space);
  }
  return true;
}

void LYRPartPlaces::FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values) {
  const Places columns(assembly, values, 0), rows(assembly, values, 1);
  const int width = int(columns.corners.size()), depth = int(rows.corners.size());
  std::vector<bool> taken(size_t(width) * depth), hidden = taken;
  values.position[2] = assembly.GetFather() ? assembly.GetValues().size[2] : 0;
  const double top = values.position[2] + values.size[2];
  double end = 0;
  std::vector<Space> others = GetSpacesBetween(values.position[2], top, assembly);
  for (const LYRHandle<LYRPartBox>& box : assembly.GetBoxes()) {
    others.push_back(GetSpace(box->GetValues(), {}, false));  // its own boxes at any height
    end = std::max(end, others.back().to[0]);
  }
  for (const Space& other : others) {
    const auto [left, right] = columns.GetCovered(other);
    const auto [front, back] = rows.GetCovered(other);
    for (int column = left; column < right; ++column)
      for (int row = front; row < back; ++row) {
        const size_t cell = size_t(column) * depth + row;
        taken[cell] = true;
        hidden[cell] = hidden[cell] || other.to[2] > top;
      }
  }
  values.position[0] = end + kGap;
  std::pair nearest(true, std::numeric_limits<double>::max());
  // Parts open in a view from where x and y grow: what is higher hides the places on its other sides.
  for (int cell = width * depth - 1; cell >= 0; --cell) {
    const int column = cell / depth, row = cell % depth;
    if ((column + 1 < width && hidden[cell + depth]) || (row + 1 < depth && hidden[cell + 1])) hidden[cell] = true;
    const std::pair place(bool(hidden[cell]), std::hypot(columns.fromMiddle[column], rows.fromMiddle[row]));
    if (taken[cell] || place >= nearest) continue;
    nearest = place;
    values.position[0] = columns.corners[column];
    values.position[1] = rows.corners[row];
  }
  if (nearest.second < std::numeric_limits<double>::max()) return;
  std::ranges::sort(others, {}, [](const Space& other) { return other.from[0]; });
  for (const Space& other : others)
    if (Meet(other, GetSpace(values, {}, true))) values.position[0] = other.to[0] + kGap;
}

LYRPartNames::LYRPartNames(const LYRPartBox& assembly) {
  for (const LYRHandle<LYRPartBox>& box : assembly.GetBoxes()) _names.insert(box->GetValues().name);
}

LYRUnicodeString LYRPartNames::MakeNew(const LYRString& kind) {
  return MakeCopy(LYRMsgCatalog::BuildMessage("BoxWorkshop", "New" + kind, nullptr, 0, kind) + " 1");
}

LYRUnicodeString LYRPartNames::MakeCopy(const LYRUnicodeString& name) {
  if (_names.insert(name).second) return name;
  LYRUnicodeString stem = name;
  int number = 1;
  const int blank = name.SearchLastSubString(" ");
  if (blank > 0 && name.SubString(blank + 1).ConvertToNum(number) && number > 0) stem = name.SubString(0, blank);
  int& next = _next[stem];
  for (next = std::max(next, number + 1);; ++next) {
    const LYRUnicodeString free = stem + " " + LYRUnicodeString::BuildFromNum(next);
    if (_names.insert(free).second) return free;
  }
}
