/*
 * Turns a tree of shapes into buffers of depth, colour and face number for each pixel, and into a
 * list of line pieces. Draw sets the lens and the look first, since the later steps read them. It
 * then brings the points into the view, fills the faces in four passes, and at last traces edges
 * and lines against the finished buffers. Face numbers join these steps: 0 means no face, and
 * _nodes leads from a number back to its node. Pick and PickFace read a separate copy, _picks, and
 * so answer for the last Draw.
 */
#include "LYRVizScene.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr float kFarthest = -std::numeric_limits<float>::max();

// Moves each of the three colour bytes by share, from 0 to 1, towards the other colour. The top
// byte is dropped, so Shade has to set it again.
uint32_t Mix(uint32_t colour, uint32_t with, double share) {
  uint32_t mixed = 0;
  for (int shift = 0; shift < 24; shift += 8) {
    const double a = colour >> shift & 255, b = with >> shift & 255;
    mixed |= uint32_t(a + (b - a) * share + 0.5) << shift;
  }
  return mixed;
}

// Both sides of a face are lit.
double Lit(const LYRMathDirection& normal, const LYRMathDirection& sight, const LYRMathDirection& light) {
  // Turning the normal over changes the sign of both products, so the order of the corners does
  // not matter. A face that looks at the eye, with normal (0, 0, -1), sight (0, 0, 1) and light
  // (0, 0, 1), gets -1 * -1 = 1.
  return std::clamp(Dot(normal, light) * (Dot(normal, sight) < 0 ? -1 : 1), 0.0, 1.0);
}

}  // namespace

void LYRVizScene::Draw(const LYRViewNumbers& numbers, int width, int height, const Look& look) {
  _lens = LYRVizLens(numbers, width, height);
  _width = width;
  _height = height;
  _look = look;
  const size_t size = size_t(width) * height;
  _depths.assign(size, kFarthest);
  _pixels.assign(size, 0);
  _faces.assign(size, 0);
  _lines.clear();
  if (_look.fading.on) FindFading();
  PlaceNodes();

  // Furtive objects cover the others, but clicks go through them: so they are filled after _picks has been set.
  struct Pass {
    bool behind, furtive;
  };
  for (const Pass pass : {Pass{true, false}, Pass{false, false}, Pass{true, true}, Pass{false, true}}) {
    bool filled = false;
    for (int node : _inside) {
      if (_tree.nodes[node].behind != pass.behind || _tree.nodes[node].furtive != pass.furtive) continue;
      FillFaces(node);
      filled = true;
    }
    // Forgetting these depths lets the next pass paint over what is behind, however near that is.
    // Colours and face numbers stay where nothing covers them.
    if (filled && pass.behind && !pass.furtive) std::fill(_depths.begin(), _depths.end(), kFarthest);
    if (!pass.behind && !pass.furtive) _picks = _faces;
  }

  // Notes which faces own at least one pixel, furtive ones included. DrawEdges uses it to skip
  // hidden edges early.
  _seen.assign(_nodes.size(), 0);
  for (int face : _faces) _seen[face] = 1;
  for (int node : _inside) {
    if (_look.edges) DrawEdges(node);
    DrawLines(node);
  }
}

// Brings the points into the view, and leaves out what lies beside the picture.
void LYRVizScene::PlaceNodes() {
  // Number 0 belongs to no node, so a pixel without a face leads to -1 in Pick.
  _nodes.assign(1, -1);
  _inside.clear();
  _points.clear();
  _firstFaces.resize(_tree.nodes.size());
  _firstPoints.resize(_tree.nodes.size());
  for (size_t i = 0; i < _tree.nodes.size(); ++i) {
    const LYRVizTree::Node& node = _tree.nodes[i];
    if (!node.shape) continue;
    const size_t firstPoint = _points.size();
    // Starts with all bits set, and each point clears the borders it has not passed. A bit that is
    // left means the whole shape lies beyond that border. A shape without points keeps them all
    // and is left out too.
    int bordersPassed = ~0;
    for (const LYRMathPointf& point : node.shape->points) {
      _points.push_back(_lens.ToView(node.place * LYRMathPoint(point)));
      bordersPassed &= _lens.GetBordersPassed(_points.back());
    }
    if (bordersPassed) {
      _points.resize(firstPoint);
      continue;
    }
    _inside.push_back(int(i));
    _firstPoints[i] = int(firstPoint);
    _firstFaces[i] = int(_nodes.size());
    // Each face takes a number, then each line. A first shape with 6 faces and 2 lines gets 1 to 6
    // and 7 to 8, and the next one begins at 9.
    _nodes.insert(_nodes.end(), node.shape->faces.size() + node.shape->lines.size(), int(i));
  }
}

int LYRVizScene::Pick(int x, int y) const {
  return x >= 0 && x < _width && y >= 0 && y < _height ? _nodes[_picks[size_t(y) * _width + x]] : -1;
}

std::vector<LYRMathPoint> LYRVizScene::PickFace(int x, int y) const {
  std::vector<LYRMathPoint> corners;
  const int node = Pick(x, y);
  if (node < 0) return corners;
  const LYRVizTree::Node& picked = _tree.nodes[node];
  const size_t face = size_t(_picks[size_t(y) * _width + x] - _firstFaces[node]);
  // A line's number comes after those of the faces, so a picked line has no corners to give.
  if (face >= picked.shape->faces.size()) return corners;
  for (int point : picked.shape->faces[face]) corners.push_back(picked.place * LYRMathPoint(picked.shape->points[point]));
  return corners;
}

void LYRVizScene::FindFading() {
  const LYRVizBounds bounds = _tree.GetBounds();
  // Fading is measured through the sphere around the model, from its nearest point. With the
  // middle at 200, radius 50 and shares 0.2 and 0.8, it runs from 170 to 230.
  const double front = _lens.ToView(bounds.GetMiddle()).z - bounds.radius;
  _fadesFrom = front + 2 * bounds.radius * _look.fading.from;
  _fadesTo = front + 2 * bounds.radius * _look.fading.to;
}

double LYRVizScene::GetOpacityAt(double depth) const {
  if (!_look.fading.on || depth <= kFarthest) return 1;
  const double distance = _lens.GetDistance(depth);
  if (distance <= _fadesFrom) return 1;
  // Falls evenly from 1 to 0: halfway between the two distances it is 0.5. The division happens
  // only when _fadesTo is larger than _fadesFrom.
  return distance < _fadesTo ? (_fadesTo - distance) / (_fadesTo - _fadesFrom) : 0;
}

void LYRVizScene::FillFaces(int node) {
  const std::vector<std::vector<int>>& faces = _tree.nodes[node].shape->faces;
  const double nearest = _lens.GetNearest();
  for (size_t i = 0; i < faces.size(); ++i) {
    _corners.clear();
    for (int point : faces[i]) _corners.push_back(_points[_firstPoints[node] + point]);
    _outline.clear();
    // Cuts the face at the nearest distance: corners far enough away are kept, and each side that
    // crosses the limit adds a corner there. A triangle with one corner too near becomes a shape
    // of four corners. _corners stays uncut, because Shade needs the whole face.
    for (size_t c = 0; c < _corners.size(); ++c) {
      const LYRMathPoint &a = _corners[c], &b = _corners[c + 1 < _corners.size() ? c + 1 : 0];
      if (a.z >= nearest) _outline.push_back(_lens.ToScreen(a));
      if ((a.z >= nearest) != (b.z >= nearest)) _outline.push_back(_lens.ToScreen(a + (b - a) * ((nearest - a.z) / (b.z - a.z))));
    }
    Fill(node, _firstFaces[node] + int(i));
  }
}

// Row by row between the two sides: the faces are convex.
void LYRVizScene::Fill(int node, int face) {
  const std::vector<LYRVizLens::Pixel>& corners = _outline;
  // How the depth runs over the screen, from the largest triangle of the face.
  double area = 0, slopeX = 0, slopeY = 0;
  double low = std::numeric_limits<double>::max(), high = -low, top = low, bottom = -low;
  for (size_t i = 0; i < corners.size(); ++i) {
    const LYRVizLens::Pixel &a = corners[0], &b = corners[i], &c = corners[(i + 1) % corners.size()];
    const double twice = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    // The triangles fan out from corner 0. The largest one gives the steadiest slopes, as a thin
    // one would divide by almost nothing.
    if (std::abs(twice) > std::abs(area)) {
      area = twice;
      slopeX = ((b.depth - a.depth) * (c.y - a.y) - (c.depth - a.depth) * (b.y - a.y)) / twice;
      slopeY = ((c.depth - a.depth) * (b.x - a.x) - (b.depth - a.depth) * (c.x - a.x)) / twice;
    }
    low = std::min(low, b.depth);
    high = std::max(high, b.depth);
    top = std::min(top, b.y);
    bottom = std::max(bottom, b.y);
  }
  if (!(std::abs(area) > 1e-9) || !std::isfinite(slopeX + slopeY)) return;  // seen from its edge

  uint32_t colour = 0;  // most faces of a large model are hidden by others: so only the first pixel asks for it
  // A row belongs to the face when its centre lies from top up to, but not including, bottom. Top
  // 2.3 and bottom 5.5 give rows 2 to 4, and a face that begins at 5.5 takes row 5, so neighbours
  // leave no gap and do not overlap.
  const int firstRow = int(std::clamp(std::ceil(top - 0.5), 0.0, double(_height)));
  const int endRow = int(std::clamp(std::ceil(bottom - 0.5), 0.0, double(_height)));
  for (int row = firstRow; row < endRow; ++row) {
    const double y = row + 0.5;
    double left = std::numeric_limits<double>::max(), right = -left;
    for (size_t i = 0; i < corners.size(); ++i) {
      const LYRVizLens::Pixel &a = corners[i], &b = corners[(i + 1) % corners.size()];
      // Only sides that cross the row's centre count. Level sides are skipped, which also keeps
      // the division below from being by zero.
      if ((a.y <= y) == (b.y <= y)) continue;
      const double x = a.x + (b.x - a.x) * ((y - a.y) / (b.y - a.y));
      left = std::min(left, x);
      right = std::max(right, x);
    }
    const int from = int(std::clamp(std::ceil(left - 0.5), 0.0, double(_width)));
    const int end = int(std::clamp(std::ceil(right - 0.5), 0.0, double(_width)));
    double depth = corners[0].depth + slopeX * (from + 0.5 - corners[0].x) + slopeY * (y - corners[0].y);
    for (size_t pixel = size_t(row) * _width + from, last = size_t(row) * _width + end; pixel < last; ++pixel, depth += slopeX) {
      // Rounding on a steep face could carry the depth past its corners, so it is held between
      // them.
      const float d = float(std::clamp(depth, low, high));
      // Larger is nearer. At equal depth the face filled later wins.
      if (d < _depths[pixel]) continue;
      _depths[pixel] = d;
      _faces[pixel] = face;
      // Depth and face number are stored even when faces are not painted, so hidden lines and
      // picking still work.
      if (!_look.faces) continue;
      // Shade never answers 0, so 0 can stand for a colour not yet asked for. One colour serves
      // the whole face.
      if (!colour) colour = Shade(_tree.nodes[node]);
      _pixels[pixel] = colour;
    }
  }
}

uint32_t LYRVizScene::Shade(const LYRVizTree::Node& node) const {
  const std::vector<LYRMathPoint>& view = _corners;
  uint32_t colour = node.shape->colour;
  if (_look.shaded) {
    LYRMathVector normal, middle;
    for (size_t i = 0; i < view.size(); ++i) {
      // Adding up the cross products weights each triangle by its area, so a few corners almost in
      // line do little harm.
      normal = normal + Cross(view[i] - view[0], view[(i + 1) % view.size()] - view[0]);
      middle = middle + view[i] / double(view.size());
    }
    const double facing = Lit(Normalized(normal), _lens.GetSight(middle), _look.light);
    // The object's colour rises from black with the light: ambient 0.35 and diffuse 1 give 0.35 of
    // it at facing 0 and all of it at facing 1.
    colour = Mix(0, colour, std::clamp((_look.ambient + 0.65 * facing) * _look.diffuse, 0.0, 1.0));
    // The highlight goes towards white. More shininess raises the exponent, which narrows it.
    colour = Mix(colour, 0xFFFFFF, std::clamp(_look.specular * std::pow(facing, 1 + 100 * _look.shininess), 0.0, 1.0));
  }
  // Each step is 12 percent towards white or black, up to 80: 2 gives 24 percent white, and -7
  // stops at 80 percent black.
  const double lightness = std::clamp(node.lightness * 0.12, -0.8, 0.8);
  colour = Mix(colour, lightness > 0 ? 0xFFFFFF : 0, std::abs(lightness));
  if (node.pale && _look.paleBackground) colour = Mix(colour, 0xE8E8E8, 0.75);
  return 0xFF000000 | colour;
}

void LYRVizScene::DrawEdges(int node) {
  const auto& shape = *_tree.nodes[node].shape;
  const LYRMathPoint* const points = &_points[_firstPoints[node]];
  for (const auto& edge : shape.edges) {
    if (edge.smooth && !_look.smoothEdges) continue;
    const int face = _firstFaces[node] + edge.face;
    // An edge with a single face uses that face for both, so the tests below need no special case.
    const int otherFace = edge.otherFace < 0 ? face : _firstFaces[node] + edge.otherFace;
    // Saves tracing an edge that cannot show. Dashed edges must go on, since their hidden pieces
    // are kept.
    if (_look.hidden == Look::Omitted && !_seen[face] && !_seen[otherFace]) continue;
    // Edges are tested by face number and not by depth, so rounding in the depths cannot break
    // them up. They leave _picks alone.
    Trace(
        points[edge.from], points[edge.to], {0, 0, 0, 0, node, false, true, kOpaque},
        [&](int x, int y, double) { return _look.hidden == Look::Solid || ShowsNear(x, y, face, otherFace); }, [](int, int) {});
  }
}

void LYRVizScene::DrawLines(int node) {
  const LYRVizTree::Node& drawn = _tree.nodes[node];
  const LYRMathPoint* const points = &_points[_firstPoints[node]];
  for (size_t i = 0; i < drawn.shape->lines.size(); ++i) {
    const auto& line = drawn.shape->lines[i];
    // The same numbering as in PlaceNodes: lines follow the faces of their node.
    const int face = _firstFaces[node] + int(drawn.shape->faces.size() + i);
    Trace(
        points[line.from], points[line.to], {0, 0, 0, 0, node, false, false, kOpaque},
        [&](int x, int y, double depth) { return _look.hidden == Look::Solid || IsInFront(x, y, depth); },
        [&](int x, int y) {  // thick enough to be hit by a click
          if (drawn.furtive) return;
          // Writes a square of 5 by 5 pixels, cut at the borders of the picture. It goes into
          // _picks only, since _faces still decides which edges show.
          for (int py = std::max(y - 2, 0); py <= std::min(y + 2, _height - 1); ++py)
            for (int px = std::max(x - 2, 0); px <= std::min(x + 2, _width - 1); ++px) _picks[size_t(py) * _width + px] = face;
        });
  }
}

// Goes along the line pixel by pixel and keeps the pieces that show, and the hidden ones where they are dashed.
template <class Visible, class Seen>
void LYRVizScene::Trace(LYRMathPoint from, LYRMathPoint to, Line line, Visible visible, Seen seen) {
  // Must come before ToScreen, which accepts only points at GetNearest or beyond.
  if (!_lens.Cut(from, to)) return;
  const LYRVizLens::Pixel a = _lens.ToScreen(from), b = _lens.ToScreen(to);

  // The part inside the picture, as shares of the way from a to b.
  double begin = 0, end = 1;
  // Each row is the distance inside one border and its change along the line. With width 100, a.x
  // -50 and b.x 150, the left border gives begin 50 / 200 = 0.25 and the right one end 150 / 200 =
  // 0.75. A line parallel to a border and outside it is dropped.
  const double limits[4][2] = {{a.x, b.x - a.x}, {_width - a.x, a.x - b.x}, {a.y, b.y - a.y}, {_height - a.y, a.y - b.y}};
  for (const auto& [inside, step] : limits) {  // inside + share * step >= 0
    if (step > 0)
      begin = std::max(begin, -inside / step);
    else if (step < 0)
      end = std::min(end, -inside / step);
    else if (inside < 0)
      return;
  }
  if (!(begin <= end)) return;

  // One step for each pixel of the longer direction, and at least one. Counting after the cut to
  // the picture bounds the work, even for an end that lands far outside.
  const int steps = std::max(1, int(std::ceil((end - begin) * std::max(std::abs(b.x - a.x), std::abs(b.y - a.y)))));
  const auto place = [&](int step) {
    // Depth is linear on the screen, so the same share serves x, y and depth.
    const double share = begin + (end - begin) * step / steps;
    return LYRVizLens::Pixel{a.x + (b.x - a.x) * share, a.y + (b.y - a.y) * share, a.depth + (b.depth - a.depth) * share};
  };
  const auto add = [&](int first, int last, bool shows, int opacity) {
    // Shortening at a change may leave nothing of a piece. Hidden pieces are kept only for dashes.
    if (first >= last || (!shows && _look.hidden != Look::Dashed)) return;
    const LYRVizLens::Pixel p = place(first), q = place(last);
    line.x1 = float(p.x);
    line.y1 = float(p.y);
    line.x2 = float(q.x);
    line.y2 = float(q.y);
    line.hidden = !shows;
    line.opacity = opacity;
    _lines.push_back(line);
  };
  int first = 0, opacity = kOpaque;
  bool shown = false;
  for (int step = 0; step <= steps; ++step) {
    const LYRVizLens::Pixel p = place(step);
    // A point on the right or bottom border has x equal to _width or y equal to _height, one past
    // the last pixel.
    const int x = std::clamp(int(p.x), 0, _width - 1), y = std::clamp(int(p.y), 0, _height - 1);
    const bool shows = visible(x, y, p.depth);
    if (shows) seen(x, y);
    // Rounded to whole levels, so a fading line is split only where its level changes and each
    // piece has one opacity.
    const int opacityHere = int(std::lround(GetOpacityAt(p.depth) * kOpaque));
    if (step > 0 && (shows != shown || opacityHere != opacity)) {
      // ShowsNear looks a pixel around, so the visible piece would stick out into what covers it.
      const int covered = shows != shown ? 2 : 0;
      // Only the visible side is shortened. If steps up to 9 show and 10 does not, the visible
      // piece ends at 8 and the hidden one begins at 10. If 20 shows again, the hidden piece ends
      // at 20 and the visible one begins at 22. A change of opacity alone leaves no gap.
      add(first, shown ? step - covered : step, shown, opacity);
      first = shows ? step + covered : step;
    }
    shown = shows;
    opacity = opacityHere;
  }
  // The loop adds a piece only at a change, so the last one is still open here.
  add(first, steps, shown, opacity);
}

// An edge shows where one of its faces does.
bool LYRVizScene::ShowsNear(int x, int y, int face, int otherFace) const {
  // An edge runs along the rim of its faces, where the pixel beneath may already belong to a
  // neighbour or to nothing. Hence the look at the 3 by 3 pixels around it.
  for (int py = std::max(y - 1, 0); py <= std::min(y + 1, _height - 1); ++py)
    for (int px = std::max(x - 1, 0); px <= std::min(x + 1, _width - 1); ++px) {
      const int shown = _faces[size_t(py) * _width + px];
      if (shown == face || shown == otherFace) return true;
    }
  return false;
}

// A line that lies on a face counts as in front. The depths of the face are those of pixel centres, beside the line: hence the
// tolerance.
bool LYRVizScene::IsInFront(int x, int y, double depth) const {
  // The farthest of the nine depths counts, so the line need only be in front of one of them. A
  // pixel without a face holds kFarthest and lets the line show, as beside an outline.
  float low = _depths[size_t(y) * _width + x];
  for (int py = std::max(y - 1, 0); py <= std::min(y + 1, _height - 1); ++py)
    for (int px = std::max(x - 1, 0); px <= std::min(x + 1, _width - 1); ++px)
      low = std::min(low, _depths[size_t(py) * _width + px]);
  // The tolerance grows with the depth: at depth 1 a line may lie 0.0001 behind and still show.
  return depth >= low - std::abs(depth) * 1e-4;
}
