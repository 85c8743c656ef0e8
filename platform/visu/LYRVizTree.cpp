/*
 * Flattens the nested representations of a viewpoint into one list of nodes, each with its place
 * in the world and what it takes over from the nodes above. The constructor opens a top for each
 * representation in the viewpoint's list, and Add goes down from there. Mark, GetPoints and
 * GetPath then work on that list by index. Representations added later appear only in a new tree.
 */
#include "LYRVizTree.h"

#include <algorithm>
#include <unordered_set>

#include "LYRSO.h"
#include "LYRVisuState.h"

LYRMathPoint LYRVizTree::Place::operator*(const LYRMathPoint& p) const {
  return {m[0] * p.x + m[1] * p.y + m[2] * p.z + m[3], m[4] * p.x + m[5] * p.y + m[6] * p.z + m[7],
          m[8] * p.x + m[9] * p.y + m[10] * p.z + m[11]};
}

// Both matrices have a last row 0 0 0 1 that is not stored, so the father's translation counts in
// column 3 only. A father moved by 10 in x and a child by 5, neither turned, give 1 * 5 + 10 = 15
// in m[3].
LYRVizTree::Place LYRVizTree::Place::operator*(const float child[12]) const {
  Place both;
  for (int row = 0; row < 12; row += 4)
    for (int column = 0; column < 4; ++column)
      both.m[row + column] = m[row] * child[column] + m[row + 1] * child[4 + column] + m[row + 2] * child[8 + column] +
                             (column == 3 ? m[row + 3] : 0);
  return both;
}

LYRVizTree::LYRVizTree(const LYRViewpoint& viewpoint) {
  const LYRVisManager& manager = LYRVisuState::Get().manager;
  const LYRViewpoint& original = viewpoint.GetOriginal();
  for (const LYRHandle<LYRRep>& rep : viewpoint._reps) {
    if (!rep) continue;
    const LYRVisManager::Attachment* attachment = manager.Find(&original, rep.Get());
    Top& top = tops.emplace_back();
    if (attachment) {
      top.path = attachment->path;
      top.command = attachment->command;
    }
    const auto* layer = LYRSysDynamicCast<LYRISO3DBagRep>(rep.Get());
    Node above{};
    above.top = int(tops.size()) - 1;
    above.furtive = attachment && attachment->furtive;
    above.behind = layer && layer->_level == 0;
    Add(rep.Get(), -1, above);
  }
}

void LYRVizTree::Add(LYRRep* rep, int father, const Node& above) {
  // A copy, which the children get as their `above`. A reference into `nodes` would dangle once
  // push_back moves the list. Top, furtive and behind go down unchanged.
  Node node = above;
  node.rep = rep;
  const auto* faces = LYRSysDynamicCast<LYRFacesRep>(rep);
  node.shape = faces ? &faces->_shape : nullptr;
  node.father = father;
  node.place = above.place * rep->_matrix;
  node.pale = rep->_in3DBackground == LYRRep::AsFather ? above.pale : rep->_in3DBackground == LYRRep::InBackground;
  // Adds up on the way down, and 4 in these bits changes nothing. A 6 below a father of lightness
  // 1 gives 1 + 6 - 4 = 3.
  node.lightness = above.lightness + int(rep->_attributes.words[0] >> 8 & 15) - 4;
  node.thickness = rep->_attributes.thickness;
  node.lineType = rep->_attributes.lineType;
  nodes.push_back(node);
  const int index = int(nodes.size()) - 1;
  if (const LYRRepList* children = rep->GetChildren())
    for (const LYRHandle<LYRRep>& child : *children)
      if (child) Add(child.Get(), index, node);
}

bool LYRVizTree::HasFaces() const {
  return std::any_of(nodes.begin(), nodes.end(),
                     [](const Node& node) { return node.shape && (!node.shape->faces.empty() || !node.shape->lines.empty()); });
}

std::vector<char> LYRVizTree::Mark(const LYRXSO& set) const {
  // A path marks its deepest object that can have a representation. If that has none now, as it was deleted, the path marks
  // nothing.
  const LYRVisManager& manager = LYRVisuState::Get().manager;
  std::unordered_set<const LYRRep*> shown;
  for (int i = 0; i < set.GetSize(); ++i) {
    const auto* path = LYRSysDynamicCast<LYRPathElement>(set[i]);
    const LYRPathElement single(path ? nullptr : set[i]);
    if (!path) path = &single;
    bool found = false;
    for (int position = path->GetSize(); position > 0 && !found; --position) {
      constexpr int kDimensions[] = {LYRVisManager::TwoD, LYRVisManager::ThreeD};
      LYRBaseUnknown* const object = (*path)[position];
      // Does not stop at the first hit: an object shown in 2D and 3D has both representations
      // marked.
      for (int dimension : kDimensions)
        if (const LYRRep* rep = manager.GetRep(object, dimension)) {
          shown.insert(rep);
          found = true;
        }
      for (int dimension : kDimensions) found = found || LYRVisManager::GetVisu(object, dimension);
    }
  }
  std::vector<char> marks(nodes.size());
  // One pass is enough: Add puts a father before his children, so his mark is final when theirs is
  // worked out.
  for (size_t i = 0; i < nodes.size(); ++i)
    marks[i] = shown.count(nodes[i].rep.Get()) || (nodes[i].father >= 0 && marks[nodes[i].father]);
  return marks;
}

std::vector<LYRMathPoint> LYRVizTree::GetPoints(const std::vector<char>* marks) const {
  std::vector<LYRMathPoint> points;
  for (size_t i = 0; i < nodes.size(); ++i) {
    const Node& node = nodes[i];
    if (!node.shape || (marks ? !(*marks)[i] : node.furtive)) continue;
    for (const LYRMathPointf& point : node.shape->points) points.push_back(node.place * LYRMathPoint(point));
  }
  return points;
}

LYRVizBounds::LYRVizBounds(const std::vector<LYRMathPoint>& points) {
  if (points.empty()) return;
  low = high = points[0];
  for (const LYRMathPoint& p : points) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  // Needs the finished box, hence a second pass. The radius can be less than half the diagonal:
  // for (1,0,0), (-1,0,0), (0,1,0) and (0,-1,0) it is 1, not 1.41.
  for (const LYRMathPoint& p : points) radius = std::max(radius, Distance(p, GetMiddle()));
}

LYRHandle<LYRPathElement> LYRVizTree::GetPath(int node) const {
  LYRPathElement below;
  // Leaves out the topmost node, since the attached path stands for it. That path is cloned below,
  // so that adding to it does not change the one in `tops`.
  for (; nodes[node].father >= 0; node = nodes[node].father) below.AddFatherElement(GetObject(node));
  const LYRHandle<LYRPathElement> path = tops[nodes[node].top].path.Clone();
  for (int i = 1; i <= below.GetSize(); ++i) path->AddChildElement(below[i]);
  return path;
}
