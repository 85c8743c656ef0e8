/*
 * Keeps the graph of representations that viewers paint, and builds the shapes made of faces. Each
 * link is stored twice: the bag's list holds the child by a handle, the child holds the bag as a
 * bare pointer. Adding, removing, replacing and the end of a bag must therefore change both sides.
 * Setters that find a real difference finish with Changed, which reports to the shared
 * LYRVisuState. CreateRep of LYRFacesRep first gathers all faces, then FindEdges derives the edges
 * from them.
 */
#include "LYRRep.h"

#include <algorithm>
#include <map>

#include "LYRPlaceNear.h"
#include "LYRVisuState.h"

LYR_DEFINE_CLASS(LYRRep, LYRBaseUnknown)
LYR_DEFINE_CLASS(LYRFacesRep, LYRRep)
LYR_DEFINE_CLASS(LYRBagRep, LYRRep)
LYR_DEFINE_CLASS(LYR2DBagRep, LYRBagRep)
LYR_DEFINE_CLASS(LYR3DBagRep, LYRBagRep)
LYR_DEFINE_CLASS(LYRISO3DBagRep, LYR3DBagRep)

static int PlaceOf(const LYRRepList& children, const LYRRep* child) {
  static int last = 1;
  return LYRPlaceNear(children, child, last);
}

LYRRep::~LYRRep() { LYRVisuState::Get().manager.RepGone(this); }

LYRRepList* LYRRep::GetChildren() { return nullptr; }

void LYRRep::AddChild(LYRRep* child) {
  LYRRepList* children = GetChildren();
  // A loop must not arise, since IsBelow climbs through the fathers and would never come back. If
  // A holds B, B->AddChild(A) does nothing, because A is found above B.
  if (!children || !child || child->IsFather(this) || IsBelow(child)) return;
  children->Append(child);
  child->_fathers.push_back(this);
  Changed();
}

void LYRRep::RemoveChild(LYRRep* child) {
  LYRRepList* children = GetChildren();
  if (!children || !child || !child->IsFather(this)) return;
  // The child's side comes first: the list may hold the last reference, and the child may be gone
  // after RemovePosition.
  std::erase(child->_fathers, this);
  if (const int place = PlaceOf(*children, child)) children->RemovePosition(place);
  Changed();
}

void LYRRep::ReplaceChild(LYRRep* child, LYRRep* byOrNull) {
  LYRRepList& children = *GetChildren();
  const int place = PlaceOf(children, child);
  // Without a replacement, or with one that is a child here already, the old child is just taken
  // out. Otherwise the same child would stand in the list twice.
  if (!place || !byOrNull || byOrNull->IsFather(this)) return RemoveChild(child);
  std::erase(child->_fathers, this);
  byOrNull->_fathers.push_back(this);
  children[place] = byOrNull;
  Changed();
}

void LYRRep::SetMatrix(const float m[16]) {
  // Only the first three rows are compared and kept; m[12] to m[15] are ignored.
  if (std::equal(_matrix, _matrix + 12, m)) return;
  std::copy(m, m + 12, _matrix);
  Changed();
}

void LYRRep::SetIn3DBackground(int depth) {
  if (_in3DBackground == depth) return;
  _in3DBackground = depth;
  Changed();
}

void LYRRep::GetGraphicAttributeSet(LYRGraphicAttributeSet& attributes) const { attributes = _attributes; }

void LYRRep::SetGraphicAttributeSet(const LYRGraphicAttributeSet& attributes) {
  if (attributes == _attributes) return;
  _attributes = attributes;
  Changed();
}

bool LYRRep::IsFather(const LYRRep* rep) const { return std::find(_fathers.begin(), _fathers.end(), rep) != _fathers.end(); }

bool LYRRep::IsBelow(const LYRRep* rep) const {
  return rep == this ||
         std::any_of(_fathers.begin(), _fathers.end(), [rep](const LYRRep* father) { return father->IsBelow(rep); });
}

// Nothing to repaint for a representation that shows nowhere yet.
void LYRRep::Changed() {
  if (_views || !_fathers.empty()) LYRVisuState::Get().ScenesChanged();
}

LYRBagRep::~LYRBagRep() {
  // A child can outlive its bag when others hold it too. Its bare pointer to this bag must go, or
  // IsBelow would later follow it into freed memory.
  for (const LYRHandle<LYRRep>& child : _children) std::erase(child->_fathers, this);
}

// Newell's sum: right also when the first three points stand in a line.
static LYRMathDirection Normal(const std::vector<LYRMathPointf>& points, const std::vector<int>& face) {
  // Adds the cross products of the triangles that fan out from the first point. For the unit
  // square (0,0), (1,0), (1,1), (0,1) both give (0,0,1); the sum (0,0,2) is normalized to (0,0,1).
  LYRMathVector sum;
  const LYRMathPoint origin(points[face[0]]);
  for (size_t i = 1; i + 1 < face.size(); ++i)
    sum = sum + Cross(LYRMathPoint(points[face[i]]) - origin, LYRMathPoint(points[face[i + 1]]) - origin);
  return Normalized(sum);
}

LYRHandle<LYRFacesRep> LYRFacesRep::CreateRep(const std::vector<LYRMathPointf>& points,
                                              const std::vector<std::vector<int>>& faces, uint32_t colour) {
  const LYRHandle<LYRFacesRep> rep = LYRNew<LYRFacesRep>();
  Shape& shape = rep->_shape;
  shape.points = points;
  shape.colour = colour & 0xFFFFFF;
  for (const std::vector<int>& face : faces) {
    const bool whole = std::all_of(face.begin(), face.end(), [&](int point) { return point >= 0 && point < int(points.size()); });
    if (!whole || face.size() < 2) continue;
    if (face.size() == 2)
      shape.lines.push_back({face[0], face[1]});
    else
      shape.faces.push_back(face);
  }
  rep->FindEdges();
  return rep;
}

LYRHandle<LYRFacesRep> LYRFacesRep::CreateBox(const LYRMathPointf& corner, const LYRMathPointf& size, uint32_t colour) {
  std::vector<LYRMathPointf> points;
  // The bits of i choose the corner: 5 is binary 101, so x and z are added and y is not. The faces
  // below use these indices, ordered so that their normals point outwards when the sizes are
  // positive.
  for (int i = 0; i < 8; ++i)
    points.push_back(corner + LYRMathPointf(i & 1 ? size.x : 0, i & 2 ? size.y : 0, i & 4 ? size.z : 0));
  return CreateRep(points, {{0, 2, 3, 1}, {4, 5, 7, 6}, {0, 1, 5, 4}, {2, 6, 7, 3}, {0, 4, 6, 2}, {1, 3, 7, 5}}, colour);
}

// An edge is where a face ends, once for the two faces that share it.
void LYRFacesRep::FindEdges() {
  std::map<std::pair<int, int>, size_t> known;
  std::vector<LYRMathDirection> normals;
  for (size_t f = 0; f < _shape.faces.size(); ++f) {
    const std::vector<int>& face = _shape.faces[f];
    normals.push_back(Normal(_shape.points, face));
    for (size_t i = 0; i < face.size(); ++i) {
      const int from = face[i], to = face[(i + 1) % face.size()];
      // The smaller index comes first in the key, so 2 to 5 and 5 to 2 are the same edge. The map
      // keeps an index rather than an address, because the vector moves its edges as it grows.
      const auto [place, fresh] = known.emplace(std::minmax({from, to}), _shape.edges.size());
      if (fresh) {
        _shape.edges.push_back({from, to, int(f)});
        continue;
      }
      Edge& edge = _shape.edges[place->second];
      edge.otherFace = int(f);
      // Two faces that look to the same side run along their edge in opposite senses.
      const double cosine = Dot(normals[edge.face], normals[f]) * (edge.from == to ? 1 : -1);
      // Two faces in one plane give a cosine of 1, so the edge is smooth. Two sides of a box give
      // 0, less than the cosine of 25 degrees, about 0.91, so it stays sharp.
      edge.smooth = cosine > std::cos(25 * LYRDegreeToRadian);
    }
  }
}

LYRHandle<LYR2DBagRep> LYR2DBagRep::CreateRep() { return LYRNew<LYR2DBagRep>(); }

LYRHandle<LYR3DBagRep> LYR3DBagRep::CreateRep() { return LYRNew<LYR3DBagRep>(); }

LYRHandle<LYRISO3DBagRep> LYRISO3DBagRep::CreateRep(int level) {
  LYRHandle<LYRISO3DBagRep> bag = LYRNew<LYRISO3DBagRep>();
  bag->_level = level;
  return bag;
}
