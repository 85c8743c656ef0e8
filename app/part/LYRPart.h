#pragma once
#include "LYRDocument.h"
#include "LYRPartBox.h"

struct LYRPartView {  // a named view: the values of an LYRI3DCamera
  LYRUnicodeString name;
  int projection = 0;  // an LYRCameraType
  double eye[3] = {0, 0, 0}, target[3] = {1, 0, 0}, up[3] = {0, 0, 1}, angle = 13.5, zoom = 1;
  bool operator==(const LYRPartView& other) const;  // but for rounding
};

// A document that holds a tree of named boxes.
class LYRPart : public LYRDocument {
  LYR_CLASS(LYRPart)
 public:
  LYRPart();
  LYRPartBox* GetRoot() const { return _root.Get(); }  // an assembly; stands for the document, shows nothing itself

  // All changes can be undone. AddBox answers null, and SetValues and RemoveBox do nothing, for a box that is not in this part
  // and for numbers that are not finite. AddBox also refuses more than 500 levels of boxes.
  LYRPartBox* AddBox(LYRPartBox* father, const LYRPartBoxValues& values);  // values with a workshop make an assembly
  void SetValues(LYRPartBox* box, const LYRPartBoxValues& values);         // a plain box stays plain, an assembly stays one
  void RemoveBox(LYRPartBox* box);                                         // with what is below it. The root cannot be removed

  typedef std::vector<LYRPartView> Views;
  const Views& GetViews() const { return _views; }
  void SetViews(const Views& views);

 protected:
  HRESULT Write(LYRBinary& bytes) const override;
  HRESULT Read(const LYRBinary& bytes) override;

 private:
  typedef LYRHandle<LYRPartBox> Box;

  Box Make(const LYRPartBoxValues& values);
  bool Holds(const LYRPartBox* box) const;
  void Insert(const Box& box, const Box& father, int position);
  void Take(const Box& box, const Box& father, int position);
  void Assign(const Box& box, const LYRPartBoxValues& values);
  void Tell(int kind, const Box& box, const Box& father);

  friend struct LYRPartFile;
  Box _root;
  Views _views;
};

// Announced on the part after each change of a box, also by undo and redo. Subscribe by LYRPartNotification::ClassName().
class LYRPartNotification : public LYRNotification {
  LYR_CLASS(LYRPartNotification)
 public:
  enum Kind { Added, Changed, Removed } kind;
  LYRPartBox* box;     // added and removed with all boxes below it
  LYRPartBox* father;  // null for the root; for a removed box its former father

  LYRPartNotification(Kind what, LYRPartBox* changed, LYRPartBox* above) : kind(what), box(changed), father(above) {}
};

// Announced on the part before RemoveBox removes a box; not before undo and redo.
class LYRPartToBeRemovedNotification : public LYRNotification {
  LYR_CLASS(LYRPartToBeRemovedNotification)
 public:
  explicit LYRPartToBeRemovedNotification(const LYRPartBox* removed) : box(removed) {}
  const LYRPartBox* box;
};

// Announced on the part when the named views have changed, also by undo and redo.
class LYRPartViewsNotification : public LYRNotification {
  LYR_CLASS(LYRPartViewsNotification)
};
