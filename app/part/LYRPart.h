#pragma once
#include "LYRDocument.h"
#include "LYRPartBox.h"

// A document that holds a tree of named boxes.
class LYRPart : public LYRDocument {
  LYR_CLASS(LYRPart)
 public:
  LYRPart();
  LYRPartBox* GetRoot() const { return _root.Get(); }  // an assembly; stands for the document, shows nothing itself

  // These three can be undone. They answer null, or do nothing, for a box that is not in this part,
  // for numbers that are not finite, and below 500 levels of boxes.
  LYRPartBox* AddBox(LYRPartBox* father, const LYRPartBoxValues& values);  // with a workshop: an assembly, for good
  void SetValues(LYRPartBox* box, const LYRPartBoxValues& values);
  void RemoveBox(LYRPartBox* box);  // with what is below it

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
};

class LYRPartNotification : public LYRNotification {  // on the part, after each change, undo and redo
  LYR_CLASS(LYRPartNotification)
 public:
  enum Kind { Added, Changed, Removed } kind;
  LYRPartBox* box;
  LYRPartBox* father;

  LYRPartNotification(Kind what, LYRPartBox* changed, LYRPartBox* above) : kind(what), box(changed), father(above) {}
};
