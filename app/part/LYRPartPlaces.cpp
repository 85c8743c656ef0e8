#include "LYRPartPlaces.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include "LYRCatalogs.h"

namespace {

typedef std::array<double, 3> Point;

struct Space {
  Point from, to;
  bool isOwn = false;  // of a box whose crossings are counted
};

Space GetSpace(const LYRPartBoxValues& box, const Point& origin) {
  Space space{origin, origin};
  for (int i = 0; i < 3; ++i) {
    space.from[i] += box.position[i];
    space.to[i] = space.from[i] + box.size[i];
  }
  return space;
}

// Adds the spaces of a box and of all boxes below it. `origin` is that of the axes in which the box stands.
void Collect(const LYRPartBox& box, const Point& origin, const std::unordered_set<const LYRPartBox*>& without,
             std::vector<Space>& spaces) {
  if (without.contains(&box)) return;
  const Space space = GetSpace(box.GetValues(), origin);
  spaces.push_back(space);
  for (const LYRHandle<LYRPartBox>& below : box.GetBoxes()) Collect(*below.Get(), space.from, without, spaces);
}

constexpr double kRounding = 1e-6;

bool Cross(const Space& a, const Space& b) {  // more than their faces meet
  for (int i = 0; i < 3; ++i)
    if (a.to[i] <= b.from[i] + kRounding || b.to[i] <= a.from[i] + kRounding) return false;
  return true;
}

// The places along one axis where a new box may stand, seen from above.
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

// What is in the way of a new box between these heights, in the axes of the assembly: its own boxes at any height, for they would
// hide it, and whatever else of the part stands there.
std::vector<Space> GetObstacles(const LYRPartBox& assembly, double floor, double top) {
  std::vector<Space> spaces;
  size_t own = 0;
  Point origin = {};
  const LYRPartBox* inner = nullptr;
  for (const LYRPartBox* above = &assembly; above; above = above->GetFather()) {
    const std::unordered_set<const LYRPartBox*> without = {inner};
    for (const LYRHandle<LYRPartBox>& box : above->GetBoxes()) Collect(*box.Get(), origin, without, spaces);
    for (int i = 0; i < 3; ++i) origin[i] -= above->GetValues().position[i];
    if (!inner) own = spaces.size();
    inner = above;
  }
  const auto isElsewhere = [=](const Space& space) { return space.to[2] <= floor + kRounding || space.from[2] >= top; };
  spaces.erase(std::remove_if(spaces.begin() + ptrdiff_t(own), spaces.end(), isElsewhere), spaces.end());
  return spaces;
}

int GetLongestAxis(const std::vector<Space>& spaces) {
  Point length = {};
  for (int i = 0; i < 3 && !spaces.empty(); ++i) {
    const auto [first, last] = std::ranges::minmax(spaces, {}, [i](const Space& space) { return space.from[i]; });
    length[i] = last.from[i] - first.from[i];
  }
  return int(std::ranges::max_element(length) - length.begin());
}

// Behind all boxes of the assembly, and what else stands there.
void MoveBehind(const LYRPartBox& assembly, std::vector<Space>& others, LYRPartBoxValues& values) {
  double end = 0;
  for (const LYRHandle<LYRPartBox>& box : assembly.GetBoxes())
    end = std::max(end, box->GetValues().position[0] + box->GetValues().size[0]);
  values.position[0] = end + LYRPartPlaces::kGap;
  std::ranges::sort(others, {}, [](const Space& other) { return other.from[0]; });
  for (const Space& other : others)
    if (Cross(other, GetSpace(values, {}))) values.position[0] = other.to[0] + LYRPartPlaces::kGap;
}

}  // namespace

void LYRPartPlaces::FindPlace(const LYRPartBox& assembly, LYRPartBoxValues& values) {
  const Places columns(assembly, values, 0), rows(assembly, values, 1);
  const int width = int(columns.corners.size()), depth = int(rows.corners.size());
  std::vector<bool> taken(size_t(width) * depth), hidden = taken;
  values.position[2] = assembly.GetFather() ? assembly.GetValues().size[2] : 0;
  const double top = values.position[2] + values.size[2];
  std::vector<Space> others = GetObstacles(assembly, values.position[2], top);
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
  std::pair nearest(true, std::numeric_limits<double>::max());
  // A new window looks at the part from large x and y: a higher box hides the places behind it, at smaller x and y.
  for (int cell = width * depth - 1; cell >= 0; --cell) {
    const int column = cell / depth, row = cell % depth;
    if ((column + 1 < width && hidden[cell + depth]) || (row + 1 < depth && hidden[cell + 1])) hidden[cell] = true;
    const std::pair place(bool(hidden[cell]), std::hypot(columns.fromMiddle[column], rows.fromMiddle[row]));
    if (taken[cell] || place >= nearest) continue;
    nearest = place;
    values.position[0] = columns.corners[column];
    values.position[1] = rows.corners[row];
  }
  if (nearest.second == std::numeric_limits<double>::max()) MoveBehind(assembly, others, values);
}

LYRPartBoxValues LYRPartPlaces::GetBounds(const Boxes& boxes) {
  std::vector<Space> spaces;
  for (const LYRHandle<LYRPartBox>& box : boxes) Collect(*box.Get(), {}, {}, spaces);
  LYRPartBoxValues bounds;
  for (int i = 0; i < 3; ++i) {
    bounds.position[i] = std::ranges::min(spaces, {}, [i](const Space& space) { return space.from[i]; }).from[i];
    bounds.size[i] = std::ranges::max(spaces, {}, [i](const Space& space) { return space.to[i]; }).to[i] - bounds.position[i];
  }
  return bounds;
}

// Goes through the part from one end to the other, and compares each box with those that reach as far: there may be thousands.
int LYRPartPlaces::CountCrossings(const LYRPartBox& root, const Boxes& boxes) {
  std::vector<Space> spaces;
  std::unordered_set<const LYRPartBox*> own;
  for (const LYRHandle<LYRPartBox>& box : boxes) own.insert(box.Get());
  for (const LYRHandle<LYRPartBox>& box : root.GetBoxes()) Collect(*box.Get(), root.GetOrigin(), own, spaces);
  const size_t others = spaces.size();
  for (const LYRHandle<LYRPartBox>& box : boxes) Collect(*box.Get(), box->GetFather()->GetOrigin(), {}, spaces);
  for (size_t i = others; i < spaces.size(); ++i) spaces[i].isOwn = true;
  const int axis = GetLongestAxis(spaces);
  std::ranges::sort(spaces, {}, [axis](const Space& space) { return space.from[axis]; });
  std::vector<const Space*> reaching;
  int crossings = 0;
  for (const Space& space : spaces) {
    std::erase_if(reaching, [&](const Space* other) { return other->to[axis] <= space.from[axis]; });
    for (const Space* other : reaching) crossings += other->isOwn != space.isOwn && Cross(*other, space);
    reaching.push_back(&space);
  }
  return crossings;
}

LYRPartNames::LYRPartNames(const LYRPartBox& assembly) {
  for (const LYRHandle<LYRPartBox>& box : assembly.GetBoxes()) _names.insert(box->GetValues().name);
}

LYRUnicodeString LYRPartNames::MakeNew(const LYRString& kind) {
  return MakeCopy(LYRMsgCatalog::BuildMessage("BoxWorkshop", "New" + kind, nullptr, 0, kind) + " 1");
}

LYRUnicodeString LYRPartNames::MakeCopy(const LYRUnicodeString& name) {
  if (_names.insert(name).second) return name;
  int number = 0;
  const int blank = name.SearchLastSubString(" ");
  const bool isNumbered = blank > 0 && name.SubString(blank + 1).ConvertToNum(number) && number > 0;
  const LYRUnicodeString stem = isNumbered ? name.SubString(0, blank) : name;
  int& next = _next[stem];
  for (next = std::max(next, isNumbered ? number + 1 : 2);; ++next) {
    const LYRUnicodeString free = stem + " " + LYRUnicodeString::BuildFromNum(next);
    if (_names.insert(free).second) return free;
  }
}
