#pragma once
#include "LYRPart.h"

class LYRCSO;

// The part that the user works on, and what is selected in it.
struct LYRPartSelection {
  typedef LYRList<LYRHandle<LYRPartBox>> Boxes;

  static LYRPart* GetPart();       // null: the current document is none
  static LYRPartBox* GetActive();  // the assembly that is active: what is new goes into it
  static Boxes GetBoxes();         // without those that go with another selected one, and without the root
  static void Select(const Boxes& boxes);
};

// For each command that changes the part: what is done and selected while this exists is one step of the undo history. Its title
// stands in that catalog as "Step." + name.
class LYRPartStep {
 public:
  explicit LYRPartStep(const LYRString& name, const LYRString& catalog = "BoxWorkshop");
  ~LYRPartStep();
  LYRPartStep(const LYRPartStep&) = delete;
  LYRPartStep& operator=(const LYRPartStep&) = delete;

 private:
  const LYRUnicodeString _title;
};
