#pragma once
#include "LYRFrmWindow.h"
#include "LYRFrmWindowCommand.h"
#include "LYRPathElement.h"

class LYRPart;
class LYRPartTree;

// Shows a part in space.
class LYRPartWindow : public LYRFrmWindow {
  LYR_CLASS(LYRPartWindow)
 public:
  LYRPartWindow(LYRPart* part, LYRFrmEditor* editor);
  LYRFrmWindow* DuplicateWindow() override;
  void AddCommand() override;
  void RemoveCommand() override;
  int IsLowlightModeOn() override;  // while something in the part is entered
  LYRPartTree* GetTree() const { return _tree; }
  void ShowTree(bool shown);                               // by the user: further windows do the same
  void ShowTreeAlone(bool alone);                          // in place of the model
  const LYRPathElement& GetPath() const { return _path; }  // of the part and its root: what it shows, and what is active at first

 private:
  LYRPart* GetPart() const;
  void MakeTree();
  void ShowTreeMark();
  void MarkTreeAlone();
  void MakeViewer();

  const LYRPathElement _path;
  LYRPartTree* _tree = nullptr;  // its child
  bool _showsTreeAlone = false;
  LYRFrmWindowCommand _treeDisplay{"TreeDisplay", "VIEW", "", 0};
  LYRFrmWindowCommand _namedViews{"Viewpoint", "VIEW", "", 0};  // kept with the part
};
