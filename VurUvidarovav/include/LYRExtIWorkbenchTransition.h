// What add-ons derive from to take part in the change of workshops and workbenches.
#pragma once
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCommand.h"

// Opens a new document of its type when the user goes to its workbench, or to its workshop from another one. Derived classes
// extend the name of that workbench or workshop with "_trans" behind it: "BoxWorkshop_trans".
class LYRExtIWorkbenchTransition : public LYRIWorkbenchTransition {
  LYR_CLASS(LYRExtIWorkbenchTransition)
 public:
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override;

 protected:
  LYRString _documentType;  // set by the derived class; empty: nothing is opened
};

// The same, unless the user is in that workbench already, and wants no new document in front of his work.
class LYRDocumentTransition : public LYRExtIWorkbenchTransition {
  LYR_CLASS(LYRDocumentTransition)
 public:
  int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                   const LYRString& toWorkbench) override;
};

// Who goes to the workshop from elsewhere gets a new document of this type.
#define LYR_NEW_DOCUMENT_IN(Workshop, Document)                                         \
  class Document##Transition : public LYRDocumentTransition {                           \
    LYR_CLASS(Document##Transition)                                                     \
   public:                                                                              \
    Document##Transition() { _documentType = #Document; }                               \
  };                                                                                    \
  LYR_DEFINE_EXTENSION(Document##Transition, LYRDocumentTransition, #Workshop "_trans") \
  LYR_ADAPTER(LYRIWorkbenchTransition, Document##Transition)

// Of an active object that was entered from another one: what happens when it is left. Nothing.
class LYREWorkbenchExit : public LYRIWorkbenchExit {
  LYR_CLASS(LYREWorkbenchExit)
};

class LYRWorkbenchTransitionCmd : public LYRCommand {  // switches to a workbench when it is activated, then ends
  LYR_CLASS(LYRWorkbenchTransitionCmd)
 public:
  explicit LYRWorkbenchTransitionCmd(const LYRString& workbench);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;

 private:
  LYRString _workbench;
};
