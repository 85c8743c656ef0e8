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
  int IsLowlightModeOn() override;                         // 1: the user works in an assembly below the root
  LYRPartTree* GetTree() const { return _tree; }           // never null, also while it is hidden
  void ShowTree(bool shown);                               // stores the user's choice: new windows follow it
  void ShowTreeAlone(bool alone);                          // true: the tree replaces the model; ShowTree(false) ends that, too
  const LYRPathElement& GetPath() const { return _path; }  // part and root: what the window shows

 private:
  LYRPart* GetPart() const;
  void MakeTree();
  void ShowTreeMark();
  void MarkTreeAlone();
  void MakeViewer();

  const LYRPathElement _path;
  LYRPartTree* _tree = nullptr;  // a child of this window
  bool _showsTreeAlone = false;
  LYRFrmWindowCommand _treeDisplay{"TreeDisplay", "VIEW", "", 0};
  LYRFrmWindowCommand _namedViews{"Viewpoint", "VIEW", "", 0};
};
