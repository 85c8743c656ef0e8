#pragma once

#include <cstdint>
#include <vector>

#include "LYRBase.h"
#include "LYRMath.h"

class LYRRep;
typedef LYRList<LYRHandle<LYRRep>> LYRRepList;  // those later in the list cover earlier ones that are as far from the eye

// Bits 8 to 11 of words[0] are the lightness, 4 is normal. The other bits are kept and mean nothing here.
struct LYRGraphicAttributeSet {
  uint32_t words[2] = {0xFD040400, 255};
  // Numbers that the viewer's LYRVizDisplayContext turns into pixels and dashes; 0: thin, solid. A new viewer has no such context
  // and paints all lines thin and solid: call LYRViewer::SetDisplayContext. The numbers act on lines, not on the edges of faces.
  int thickness = 0, lineType = 0;
  bool operator==(const LYRGraphicAttributeSet& other) const = default;
};

// What an object looks like in viewers. Where the object shows in several places, its representation has several fathers.
class LYRRep : public LYRBaseUnknown {
  LYR_CLASS(LYRRep)
 public:
  LYRRep() = default;
  virtual LYRRepList* GetChildren();  // null: cannot have any. Only classes derived from LYRBagRep have children
  void AddChild(LYRRep* child);       // does nothing when it is a child already, or above this
  void RemoveChild(LYRRep* child);
  void SetMatrix(const float m[16]);  // its place in its father's axes, row by row; m[3], m[7], m[11]: the translation
  enum Depth { AsFather = -1, InFront = 0, InBackground = 1 };
  void SetIn3DBackground(int depth);  // InBackground: painted pale where LYRSupport::SetBackground3DViewMode is on
  // The lightness acts on children, too; thickness and line type do not. After an LYRModify, attributes and depth are those of
  // the old representation, whatever BuildRep has set.
  void GetGraphicAttributeSet(LYRGraphicAttributeSet& attributes) const;
  void SetGraphicAttributeSet(const LYRGraphicAttributeSet& attributes);

 protected:
  ~LYRRep() override;

 private:
  friend class LYRBagRep;
  friend class LYRVisManager;
  friend class LYRVizTree;
  LYRRep(const LYRRep&) = delete;
  LYRRep& operator=(const LYRRep&) = delete;

  void ReplaceChild(LYRRep* child, LYRRep* byOrNull);  // in the same place
  bool IsFather(const LYRRep* rep) const;
  bool IsBelow(const LYRRep* rep) const;  // rep is this, a father of this, or further up
  void Changed();

  float _matrix[12] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0};
  LYRGraphicAttributeSet _attributes;
  int _in3DBackground = AsFather;
  LYRWeak<LYRBaseUnknown> _object;       // what it shows; null for a part of an object's representation
  const LYRBaseUnknown* _key = nullptr;  // address of _object, also after its death: the key in LYRVisManager::_reps[_dimension]
  int _dimension = 0;
  std::vector<LYRRep*> _fathers;  // without references: a father that goes takes itself out
  int _views = 0;                 // attachments that show it at the top of a view
};

// Plane convex faces; a face of two points is a line.
class LYRFacesRep : public LYRRep {
  LYR_CLASS(LYRFacesRep)
 public:
  static LYRHandle<LYRFacesRep> CreateRep(const std::vector<LYRMathPointf>& points, const std::vector<std::vector<int>>& faces,
                                          uint32_t colour);  // 0xRRGGBB. Faces with a wrong index are left out
  static LYRHandle<LYRFacesRep> CreateBox(const LYRMathPointf& corner, const LYRMathPointf& size, uint32_t colour);

 private:
  friend class LYRVizTree;
  struct Edge {
    int from, to;
    int face = -1, otherFace = -1;
    bool smooth = false;  // the surface bends here by less than 25 degrees
  };
  struct Shape {
    std::vector<LYRMathPointf> points;
    std::vector<std::vector<int>> faces;
    std::vector<Edge> edges, lines;
    uint32_t colour = 0;
  };
  void FindEdges();

  Shape _shape;
};

class LYRBagRep : public LYRRep {
  LYR_CLASS(LYRBagRep)
 public:
  LYRRepList* GetChildren() override { return &_children; }

 protected:
  ~LYRBagRep() override;

 private:
  LYRRepList _children;
};

class LYR2DBagRep : public LYRBagRep {
  LYR_CLASS(LYR2DBagRep)
 public:
  static LYRHandle<LYR2DBagRep> CreateRep();
};

class LYR3DBagRep : public LYRBagRep {
  LYR_CLASS(LYR3DBagRep)
 public:
  static LYRHandle<LYR3DBagRep> CreateRep();
};

// Objects that are shown for a while, beside the model.
class LYRISO3DBagRep : public LYR3DBagRep {
  LYR_CLASS(LYRISO3DBagRep)
 public:
  static LYRHandle<LYRISO3DBagRep> CreateRep(int level);  // 0: behind everything, else in the scene

 private:
  friend class LYRVizTree;
  int _level = 2;
};
