#pragma once
#include "LYRPart.h"

class LYRFrmEditor;
class LYRPathElement;

// The part that the user works on, and what is selected in it.
struct LYRPartSelection {
  typedef LYRList<LYRHandle<LYRPartBox>> Boxes;

  static LYRPart* GetPart();       // null: the current document is no part
  static LYRPartBox* GetActive();  // the assembly in which the user works: new boxes come into it. Null without a part
  // The selected boxes in the order of the tree, without the root, and without boxes that stand below another selected one.
  static Boxes GetBoxes();
  static Boxes GetBoxes(LYRFrmEditor* editor);
  // All selected boxes but the root, in the order of selection, also those that stand below another selected one. Use it for what
  // each box has for itself, such as its colour.
  static Boxes GetEachBox(LYRFrmEditor* editor);
  static void Select(const Boxes& boxes);
  static void SelectNew(const Boxes& boxes);                  // selects them and brings them into view
  static LYRHandle<LYRPathElement> GetPath(LYRPartBox* box);  // part, root and so on down to the box, as viewers pick it
};

// Answers the text under "Step." + name in the catalog BoxWorkshop. Use it as the title of an LYRUndoStep.
LYRUnicodeString LYRGetPartStepTitle(const LYRString& name);
