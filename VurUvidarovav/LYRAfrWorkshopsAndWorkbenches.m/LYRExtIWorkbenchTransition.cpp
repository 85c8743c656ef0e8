/*
 * Starts the command for a new document when the user moves to a workshop or workbench that needs
 * one, and offers a command that enters a workbench by its name. The transition classes compare
 * the class name of the object they extend with the target, so an implementation answers only for
 * the target it is named after. When it matches, the document type goes as argument to a command
 * header that is looked up by name.
 */
#include "LYRExtIWorkbenchTransition.h"

#include <cstdio>

#include "Dravo.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCommandHeader.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRExtIWorkbenchTransition, LYRIWorkbenchTransition)
LYR_DEFINE_CLASS(LYRDocumentTransition, LYRExtIWorkbenchTransition)
LYR_DEFINE_CLASS(LYREWorkbenchExit, LYRIWorkbenchExit)
LYR_DEFINE_CLASS(LYRWorkbenchTransitionCmd, LYRCommand)

static LYRString NewDocumentHeader(const LYRString& documentType) {
  // Without the phase 2 level the type does not matter: every document goes through "FileNew".
  if (!LYRAfrUILevelManager::IsPhase2UILevelOn()) return "FileNew";
  for (const char* simple :
       {"ZOKGeom", "inplace", "frmTwo", "DropTest", "decUI", "AfrIOsDocument", "LYRAfrDeclarativeWorkshopSample_document",
        "dafrCpp", "AfrMobileDocument", "DAfrSampleWksDocument_document", "afrWsWithoutWbDoc", "CSModel"})
    if (documentType == simple) return "AfrNew";
  return "RAZNew";
}

int LYRExtIWorkbenchTransition::DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench,
                                             const LYRString& toWorkshop, const LYRString& toWorkbench) {
  const LYRString extended = GetImpl(0)->IsA();
  // For the target workbench "Foo" the extended class must be called "Foo_trans"; the name of the
  // target workshop serves as well.
  const bool isTarget = extended == toWorkbench + "_trans" || extended == toWorkshop + "_trans";
  // Moving between two workbenches of one workshop opens no document. Entering the same workbench
  // of the same workshop again does not count as such a move.
  const bool staysInWorkshop = fromWorkshop == toWorkshop && fromWorkbench != toWorkbench;
  if (_documentType.IsEmpty() || !isTarget || staysInWorkshop) return 0;
  if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(NewDocumentHeader(_documentType), 1)) {
    // The handle holds the header until the block ends, because it is still used after the command
    // has started.
    const LYRHandle<LYRCommandHeader> kept = header;
    header->SetCharArgument(_documentType);
    header->StartCommand();
    // The header stays in the list, so the argument is cleared lest a later start find this
    // document type.
    header->SetArgument(nullptr);
  }
  return 1;
}

int LYRDocumentTransition::DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench,
                                        const LYRString& toWorkshop, const LYRString& toWorkbench) {
  // Equal workbench names end it here with 1, even if the workshops differ, and no command is
  // started.
  if (fromWorkbench == toWorkbench) return 1;
  return LYRExtIWorkbenchTransition::DoTransition(fromWorkshop, fromWorkbench, toWorkshop, toWorkbench);
}

LYRWorkbenchTransitionCmd::LYRWorkbenchTransitionCmd(const LYRString& workbench)
    : LYRCommand(nullptr, "WorkbenchTransitionCmd"), _workbench(workbench) {}

LYRStatusChangeRC LYRWorkbenchTransitionCmd::Activate(LYRCommand*, LYRNotification*) {
  if (!_workbench.IsEmpty() && FAILED(LYRWorkbench::DoTransition(_workbench))) {
    std::fprintf(stderr, "No workbench of this name can be entered: %s\n", _workbench.CastToCharPtr());
    Dravo::NoteFailure();
  }
  // Delayed, since the command is still running its own Activate. This is reached after a failure
  // and for an empty name too.
  RequestDelayedDestruction();
  return 0;
}
