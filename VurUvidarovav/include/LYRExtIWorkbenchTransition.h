// Bases for add-ons that take part in the change of workshops and workbenches.
#pragma once
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCommand.h"

// Base for extensions of "X_trans", such as "BoxWorkshop_trans": X is a workshop or workbench. When the user chooses X, a new
// document is opened, unless he only changes to another workbench of his workshop.
class LYRExtIWorkbenchTransition : public LYRIWorkbenchTransition {
  LYR_CLASS(LYRExtIWorkbenchTransition)
 public:
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override;

 protected:
  LYRString _documentType;  // set by the derived class; empty: nothing is opened
};

// Opens a new document like LYRExtIWorkbenchTransition, but not when the user chooses the workbench that he is in.
class LYRDocumentTransition : public LYRExtIWorkbenchTransition {
  LYR_CLASS(LYRDocumentTransition)
 public:
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override;
};

// A user who chooses the workshop from outside gets a new document of this type.
#define LYR_NEW_DOCUMENT_IN(Workshop, Document)                                         \
  class Document##Transition : public LYRDocumentTransition {                           \
    LYR_CLASS(Document##Transition)                                                     \
   public:                                                                              \
    Document##Transition() { _documentType = #Document; }                               \
  };                                                                                    \
  LYR_DEFINE_EXTENSION(Document##Transition, LYRDocumentTransition, #Workshop "_trans") \
  LYR_ADAPTER(LYRIWorkbenchTransition, Document##Transition)

// Base for extensions of objects that are entered from another object. Override GetExitPath: it sets the path that becomes active
// when the user leaves the object. Without the override, the command that leaves the object is unavailable.
class LYREWorkbenchExit : public LYRIWorkbenchExit {
  LYR_CLASS(LYREWorkbenchExit)
};

// Switches to a workbench when it is activated, then ends. Call RequestStatusChange(LYRCommandTakeOver) to activate it.
class LYRWorkbenchTransitionCmd : public LYRCommand {
  LYR_CLASS(LYRWorkbenchTransitionCmd)
 public:
  explicit LYRWorkbenchTransitionCmd(const LYRString& workbench);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _workbench;
};
