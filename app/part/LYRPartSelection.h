#pragma once
#include "LYRPart.h"

class LYRFrmEditor;
class LYRPathElement;

// The part that the user works on, and what is selected in it.
struct LYRPartSelection {
  typedef LYRList<LYRHandle<LYRPartBox>> Boxes;

  static LYRPart* GetPart();       // null: the current document is none
  static LYRPartBox* GetActive();  // the assembly that is active: what is new goes into it
  // In the order of the tree, without those that go with another selected one, and without the root.
  static Boxes GetBoxes();
  static Boxes GetBoxes(LYRFrmEditor* editor);
  static Boxes GetEachBox(LYRFrmEditor* editor);  // as they were selected, also those: colour and size belong to one box alone
  static void Select(const Boxes& boxes);
  static void SelectNew(const Boxes& boxes);                  // and shows them, wherever they stand
  static LYRHandle<LYRPathElement> GetPath(LYRPartBox* box);  // from its part on, as the editor and the view name it
};

// How the menu Edit calls what a command has done: "Step." + name in the catalog of the workshop. For LYRUndoStep.
LYRUnicodeString LYRGetPartStepTitle(const LYRString& name);
