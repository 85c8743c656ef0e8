#pragma once

#include <vector>

#include "LYRCommand.h"
#include "LYRPathElement.h"
#include "LYRViewpoint.h"

class LYRXSO;

struct LYRVizBounds {
  LYRVizBounds() = default;
  explicit LYRVizBounds(const std::vector<LYRMathPoint>& points);
  bool operator==(const LYRVizBounds& other) const = default;

  LYRMathPoint low, high;  // all 0 when empty
  double radius = 0;       // around GetMiddle
  LYRMathPoint GetMiddle() const { return (low + high) / 2.0; }
  LYRBoundingSphere GetSphere() const { return {LYRMathPointf(GetMiddle()), float(radius)}; }
};

// The representations of a viewpoint, each as often as it shows, with its place in the world.
class LYRVizTree {
 public:
  struct Place {  // three rows, the translation last in each
    double m[12] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0};
    LYRMathPoint operator*(const LYRMathPoint& p) const;
    Place operator*(const float child[12]) const;
  };
  struct Top {  // arguments of LYRVisManager::AttachTo; empty for what was put into the view's list in another way
    LYRPathElement path;
    LYRWeak<LYRCommand> command;
  };
  struct Node {
    LYRHandle<LYRRep> rep;
    const LYRFacesRep::Shape* shape;  // null for a bag
    int father;                       // index in `nodes`, smaller than its own; -1: none
    int top;                          // index in `tops`
    Place place;
    bool furtive, behind, pale;  // behind: all others cover it; pale: see LYRRep::SetIn3DBackground
    int lightness;               // above 0: lighter than its colour; below: darker
    int thickness, lineType;     // of its lines
  };

  explicit LYRVizTree(const LYRViewpoint& viewpoint);

  std::vector<Node> nodes;
  std::vector<Top> tops;

  bool HasFaces() const;                            // true also when there are only lines
  std::vector<char> Mark(const LYRXSO& set) const;  // for each node, 1 when it or a node above it shows an element of the set
  // Points in the world, of the marked nodes; without marks, of those that are not furtive.
  std::vector<LYRMathPoint> GetPoints(const std::vector<char>* marks = nullptr) const;
  LYRVizBounds GetBounds(const std::vector<char>* marks = nullptr) const { return LYRVizBounds(GetPoints(marks)); }

  // Null for a node without an object.
  LYRBaseUnknown* GetObject(int node) const { return nodes[node].rep->_object.Get(); }
  LYRHandle<LYRPathElement> GetPath(int node) const;  // the attached path and the objects below it, down to the node

 private:
  void Add(LYRRep* rep, int father, const Node& above);
};
