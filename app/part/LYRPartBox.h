#pragma once
#include <array>

#include "LYRBase.h"

class LYRPart;

inline constexpr uint32_t kLYRNewBoxColour = 0x8090A0;

struct LYRPartBoxValues {
  LYRUnicodeString name;
  double position[3] = {0, 0, 0}, size[3] = {1, 1, 1};  // in the axes of the box above
  uint32_t colour = kLYRNewBoxColour;                   // 0xRRGGBB
  LYRString workshop, command;  // of an assembly: where it is edited, and the default command that comes with it
  bool operator==(const LYRPartBoxValues&) const = default;
};

// A node of a part. The part changes it; a removed one keeps its values and what is below it, for undo brings it back.
class LYRPartBox : public LYRBaseUnknown {
  LYR_CLASS(LYRPartBox)
 public:
  LYRPartBox(LYRPart* part, const LYRPartBoxValues& values);
  const LYRPartBoxValues& GetValues() const { return _values; }
  const LYRList<LYRHandle<LYRPartBox>>& GetBoxes() const { return _boxes; }
  LYRPartBox* GetFather() const { return _father; }  // null for the root and for a removed box
  std::array<double, 3> GetOrigin() const;           // of its axes, in those of the part
  LYRPart* GetDocument() const;                      // null once the document is gone
  HRESULT GetAlias(LYRUnicodeString& name);          // its name; the root's is the document's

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

class ASMPRODUCT : public LYRPartBox {  // the frame sets products off from each other
  LYR_CLASS(ASMPRODUCT)
 public:
  using LYRPartBox::LYRPartBox;
};

// Can be made active. A class of its own: what an object answers hangs on its class, not on a value.
class LYRPartAssembly : public ASMPRODUCT {
  LYR_CLASS(LYRPartAssembly)
 public:
  using ASMPRODUCT::ASMPRODUCT;
};
