#pragma once
#include "LYRBase.h"

class l_LYRApplicationFrame;
class LYRCmdAccess;
class LYRCmdContainer;
class LYRCmdWorkbench;
class LYRCmdWorkshop;

// One change of a workshop's current workbench. The frame context begins it; everybody else calls
// LYRCmdWorkshop::SetCurrentWorkbench.
//
// Others rely on the order of its steps. A refusal comes before anything has changed. The shortcuts of the former workbench are
// removed before those of the new one are added. The new workbench is loaded before it is entered. The reps of menus and toolbars
// are destroyed before their entries change.
class LYRWorkbenchSwitch {
 public:
  LYRWorkbenchSwitch(LYRCmdWorkshop& workshop, LYRCmdWorkbench* targetOrNull);
  bool Run();  // false: refused, or there is no frame

 private:
  bool IsRefused() const;
  bool IsElsewhere() const;
  void ForgetRequest() const;
  bool IsSameAgain(const LYRCmdWorkbench& left) const;
  void LeaveFormer();
  void Load();
  void DropHeaderCopies(bool isFileNew) const;
  void Enter() const;
  void TakeLoaded();
  void Note() const;
  bool IsShown() const;
  void Show();
  void ExtractFormer(LYRCmdContainer* menuBar, LYRCmdContainer* signatureBar);
  void InsertTarget(LYRCmdContainer* menuBar, LYRCmdContainer* signatureBar);
  void Remember();
  void RememberForOtherWorkshops(const LYRString& workbench) const;

  l_LYRApplicationFrame* _frame;
  LYRHandle<LYRCmdWorkshop> _workshop;
  LYRHandle<LYRCmdWorkbench> _target;  // the workbench to enter: first a placeholder, perhaps, then the loaded one
  LYRHandle<LYRCmdWorkbench> _asked;   // keeps the placeholder alive, for the caller still has its pointer
  // _builtNow: Load has just built the target. _sameAgain: it is the former one, loaded anew.
  bool _builtNow = false, _sameAgain = false;
};
