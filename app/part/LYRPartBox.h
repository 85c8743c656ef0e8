#pragma once
#include <array>

#include "LYRBase.h"

class LYRPart;

inline constexpr uint32_t kLYRNewBoxColour = 0x8090A0;

struct LYRPartBoxValues {
  LYRUnicodeString name;
  // position: the corner with the smallest x, y and z, relative to the same corner of the father.
  double position[3] = {0, 0, 0}, size[3] = {1, 1, 1};
  uint32_t colour = kLYRNewBoxColour;  // 0xRRGGBB
  LYRString workshop, command;  // of an assembly: where it is edited, and the ID of the command that runs while no other runs
  bool operator==(const LYRPartBoxValues&) const = default;
};

// A box in the tree of a part. Only LYRPart makes and changes boxes: see its AddBox. A removed box keeps its values and the
// boxes below it: undo may bring it back.
class LYRPartBox : public LYRBaseUnknown {
  LYR_CLASS(LYRPartBox)
 public:
  LYRPartBox(LYRPart* part, const LYRPartBoxValues& values);
  const LYRPartBoxValues& GetValues() const { return _values; }
  const LYRList<LYRHandle<LYRPartBox>>& GetBoxes() const { return _boxes; }
  LYRPartBox* GetFather() const { return _father; }  // null for the root and for a removed box
  std::array<double, 3> GetOrigin() const;           // its smallest x, y and z, in the axes of the part
  LYRPart* GetDocument() const;                      // null once the document is gone
  HRESULT GetAlias(LYRUnicodeString& name);          // its name; for a root without one, that of the document

 protected:
  ~LYRPartBox() override;

 private:
  friend class LYRPart;
  friend struct LYRPartFile;
  LYRPartBoxValues _values;
  LYRList<LYRHandle<LYRPartBox>> _boxes;
  LYRPartBox* _father = nullptr;
  LYRWeak<LYRPart> _part;
};

// The frame looks for this class name. While the user works in an ASMPRODUCT, all boxes outside of it show pale.
class ASMPRODUCT : public LYRPartBox {
  LYR_CLASS(ASMPRODUCT)
 public:
  using LYRPartBox::LYRPartBox;
};

// A box that the user can enter, to work inside it. It needs a class of its own, as interfaces are registered for classes.
class LYRPartAssembly : public ASMPRODUCT {
  LYR_CLASS(LYRPartAssembly)
 public:
  using ASMPRODUCT::ASMPRODUCT;
};
