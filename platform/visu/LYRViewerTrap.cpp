/*
 * Decides which objects a drawn trap catches. LYRCatchNodes walks the tree, projects the points of
 * each shape that is not furtive to pixels and gathers the results of one object's shapes in one
 * Found. Fits then turns the two flags into a verdict for the picking style. Outlines close
 * themselves: the last corner joins the first.
 */
#include <algorithm>
#include <map>

#include "LYRViewerSelection.h"
#include "LYRVizScene.h"

namespace {

typedef LYRViewerSelection::Spot Spot;
typedef std::vector<Spot> Outline;

double Side(const Spot& a, const Spot& b, const Spot& p) { return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x); }

bool Crosses(const Spot& a, const Spot& b, const Spot& c, const Spot& d) {
  return (Side(a, b, c) > 0) != (Side(a, b, d) > 0) && (Side(c, d, a) > 0) != (Side(c, d, b) > 0);
}

// Counts the sides that a ray from p to the right meets; an odd number means inside. In the square
// from (0,0) to (10,10), point (5,5) meets only the side at x = 10.
bool Holds(const Outline& outline, const Spot& p) {
  bool inside = false;
  for (size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
    const Spot &a = outline[i], &b = outline[j];
    // Level sides fail the first test, which keeps a zero out of the division.
    if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y)) inside = !inside;
  }
  return inside;
}

// How the faces and lines of one object lie to the trap.
struct Found {
  bool allInside = true, touched = false;

  void Add(const Outline& trap, const Outline& face) {
    for (size_t i = 0; i < face.size(); ++i) {
      const bool in = Holds(trap, face[i]);
      allInside &= in;
      touched |= in;
      // A concave trap may cut a face whose corners all lie in it.
      for (size_t j = 0; j < trap.size(); ++j) {
        if (!Crosses(face[i], face[(i + 1) % face.size()], trap[j], trap[(j + 1) % trap.size()])) continue;
        allInside = false;
        touched = true;
      }
    }
    // A trap drawn wholly within a face holds none of its corners and crosses no edge, so a corner
    // of the trap decides. It needs at least one.
    touched = touched || (face.size() > 2 && Holds(face, trap[0]));
  }

  // An object that the trap cuts is touched but not all inside: 2 and 4 catch it, 3 and the
  // default do not.
  bool Fits(int pickingStyle) const {
    switch (pickingStyle) {
      case 2:
        return touched;
      case 3:
        return !touched;
      case 4:
        return !allInside;
      default:
        return allInside;
    }
  }
};

}  // namespace

std::vector<int> LYRCatchNodes(const LYRVizScene& scene, const Outline& trap, int pickingStyle) {
  const LYRVizTree& tree = scene.GetTree();
  const LYRVizLens& lens = scene.GetLens();
  std::map<int, Found> found;  // by the node of the object to which the faces belong
  for (size_t i = 0; i < tree.nodes.size(); ++i) {
    const LYRVizTree::Node& node = tree.nodes[i];
    if (!node.shape || node.furtive) continue;
    // Climbs to the nearest node with an object, else to the root.
    int owner = int(i);
    while (tree.nodes[owner].father >= 0 && !tree.GetObject(owner)) owner = tree.nodes[owner].father;
    Found& object = found[owner];

    std::vector<Spot> spots;
    for (const LYRMathPointf& point : node.shape->points) {
      const LYRMathPoint view = lens.ToView(node.place * LYRMathPoint(point));
      // Points in front of the nearest depth are projected as if they lay on it, and keep the
      // object from counting as wholly inside.
      if (view.z < lens.GetNearest()) object.allInside = false;
      const LYRVizLens::Pixel pixel = lens.ToScreen({view.x, view.y, std::max(view.z, lens.GetNearest())});
      spots.push_back({pixel.x, pixel.y});
    }
    for (const std::vector<int>& face : node.shape->faces) {
      Outline outline;
      for (int point : face) outline.push_back(spots[point]);
      object.Add(trap, outline);
    }
    for (const auto& line : node.shape->lines) object.Add(trap, {spots[line.from], spots[line.to]});
  }
  std::vector<int> caught;
  for (const auto& [owner, object] : found)
    if (object.Fits(pickingStyle)) caught.push_back(owner);
  return caught;
}
