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
  double radius = 0;       // about the middle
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
  struct Top {  // what was attached
    LYRPathElement path;
    LYRWeak<LYRCommand> command;
  };
  struct Node {
    LYRHandle<LYRRep> rep;
    const LYRFacesRep::Shape* shape;  // null for a bag
    int father;                       // before it in the list; -1: none
    int top;
    Place place;
    bool furtive, behind, pale;  // behind: painted before all others, which cover it
    int lightness;
    int thickness, lineType;  // of its lines
  };

  explicit LYRVizTree(const LYRViewpoint& viewpoint);

  std::vector<Node> nodes;
  std::vector<Top> tops;

  bool HasFaces() const;
  std::vector<char> Mark(const LYRXSO& set) const;  // by node: the set shows it, or something above it
  // Of what is not furtive, or of what is marked; in the world.
  std::vector<LYRMathPoint> GetPoints(const std::vector<char>* marks = nullptr) const;
  LYRVizBounds GetBounds(const std::vector<char>* marks = nullptr) const { return LYRVizBounds(GetPoints(marks)); }

  LYRBaseUnknown* GetObject(int node) const { return nodes[node].rep->_object.Get(); }
  LYRHandle<LYRPathElement> GetPath(int node) const;  // the attached path and the objects below it, down to the node

 private:
  void Add(LYRRep* rep, int father, const Node& above);
};
