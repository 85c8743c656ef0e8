#pragma once

#include <cstdint>
#include <vector>

#include "LYRVizLens.h"
#include "LYRVizTree.h"

// The picture of one viewpoint, before the painter gets it: faces are filled into an image that keeps a depth and a face for
// each pixel. So faces may cross, an edge knows whether it is hidden, and picking reads one pixel. The order of faces matters
// only where they are equally far from the eye, as in 2D: later ones cover earlier ones.
//
// To draw again, use the same object: new memory for the pixels takes longer than filling them.
class LYRVizScene {
 public:
  struct Look {
    bool faces = true, shaded = true;
    bool edges = true, smoothEdges = true;
    enum { Omitted, Dashed, Solid } hidden = Omitted;  // edges behind faces
    double ambient = 0.35, diffuse = 1, specular = 0, shininess = 0.5;
    bool paleBackground = false;  // paints pale what LYRRep::SetIn3DBackground has marked
    // The direction in which the light shines, in the view: from over the left shoulder. If it came straight from the eye, three
    // sides of a box that is seen from its corner would have one colour.
    LYRMathDirection light = Normalized(LYRMathDirection(0.35, -0.45, 1));
    // What is far away turns transparent. That begins at `from` and is complete at `to`, shares of the depth of all that shows.
    struct Fading {
      bool on = false;
      double from = 0.2, to = 0.9;
    } fading;
  };
  struct Line {  // a piece of an edge
    float x1, y1, x2, y2;
    int node;
    bool hidden;
    bool edge;    // of a face; else a line of its own colour
    int opacity;  // 0 to kOpaque
  };
  static constexpr int kOpaque = 8;  // Line::opacity of a line that does not fade

  explicit LYRVizScene(LYRVizTree shown) : _tree(std::move(shown)) {}
  void SetTree(LYRVizTree shown) { _tree = std::move(shown); }  // call Draw next
  void Draw(const LYRViewNumbers& numbers, int width, int height, const Look& look);

  const LYRVizTree& GetTree() const { return _tree; }
  const LYRVizLens& GetLens() const { return _lens; }
  int GetWidth() const { return _width; }
  int GetHeight() const { return _height; }
  const std::vector<uint32_t>& GetPixels() const { return _pixels; }  // 0xAARRGGBB, 0 where there is nothing
  const std::vector<Line>& GetLines() const { return _lines; }
  int GetNodeShown(size_t pixel) const { return _nodes[_faces[pixel]]; }  // the node in front; -1: none
  bool Fades() const { return _look.fading.on; }
  double GetOpacity(size_t pixel) const { return GetOpacityAt(_depths[pixel]); }  // 0 to 1; GetPixels does not include it
  // The node that a click on this pixel means; -1: none. It may be another than GetNodeShown: clicks go through furtive nodes,
  // and hit a line from two pixels away.
  int Pick(int x, int y) const;
  std::vector<LYRMathPoint> PickFace(int x, int y) const;  // corners of the face that Pick hits, in the world; empty: no face

 private:
  struct Corner {
    double x, y, depth;
  };

  void FindFading();
  double GetOpacityAt(double depth) const;
  void PlaceNodes();
  void FillFaces(int node);
  void Fill(int node, int face);
  uint32_t Shade(const LYRVizTree::Node& node) const;
  void DrawEdges(int node);
  void DrawLines(int node);
  template <class Visible, class Seen>
  void Trace(LYRMathPoint from, LYRMathPoint to, Line line, Visible visible, Seen seen);
  bool ShowsNear(int x, int y, int face, int otherFace) const;
  bool IsInFront(int x, int y, double depth) const;

  LYRVizTree _tree;
  LYRVizLens _lens{{}, 1, 1};
  int _width = 0, _height = 0;
  Look _look;
  double _fadesFrom = 0, _fadesTo = 0;  // z in the view, where fading begins and where it is complete
  std::vector<float> _depths;
  std::vector<uint32_t> _pixels;
  std::vector<int> _faces, _picks;             // for each pixel, the face for GetNodeShown, and the one for Pick; 0: none
  std::vector<int> _nodes;                     // for each face, the node that it belongs to
  std::vector<char> _seen;                     // for each face, whether a pixel shows it
  std::vector<int> _inside;                    // the nodes to draw, without those that lie outside the picture
  std::vector<int> _firstFaces, _firstPoints;  // by node: its first face and its first point
  std::vector<LYRMathPoint> _points;           // in the view
  std::vector<Line> _lines;

  std::vector<LYRMathPoint> _corners;       // of the face that Fill draws, in the view
  std::vector<LYRVizLens::Pixel> _outline;  // that face on the screen, without what lies nearer than GetNearest
};
