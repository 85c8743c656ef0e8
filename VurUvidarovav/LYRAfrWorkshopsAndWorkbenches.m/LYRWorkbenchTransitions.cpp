/*
 * Finds a way from the workbench in use to another one. Both DoTransition functions fill a
 * Journey, register the goal with SetNextWorkbench, and ask the extensions of the places left and
 * entered, in turn; as a rule, the first answer other than 0 ends the search. If there is none,
 * MakeDirectly enters the workbench in the current workshop. The request stays registered until
 * LYRWorkbenchSwitch carries it out, or until a refusal by the goal or a failed entry resets it.
 */
#include "l_LYRApplicationFrame.h"
#include "LYRAfrChangeWorkbenchCmd.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRChecks.h"
#include "LYRCmdWorkshop.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRIAfrWindowManager.h"
#include "LYRRecord.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchServices.h"

// One request for the whole process: a second SetNextWorkbench replaces the first.
static LYRString nextWorkshop, nextWorkbench;

void LYRWorkbench::SetNextWorkbench(const LYRString& workshop, const LYRString& workbench) {
  nextWorkshop = workshop;
  nextWorkbench = workbench;
}
void LYRWorkbench::GetNextWorkbench(LYRString& workshop, LYRString& workbench) {
  workshop = nextWorkshop;
  workbench = nextWorkbench;
}
void LYRWorkbench::ResetNextWorkbench() { SetNextWorkbench("", ""); }

namespace {

// From where to where. Add-ons extend the name of a workshop or workbench followed by "_trans" to take part.
struct Journey {
  LYRString fromWorkshop, fromWorkbench, toWorkshop, toWorkbench;

  int Ask(const LYRString& name) const {  // not 0: the extension has done it, or refuses
    const LYRIWorkbenchTransition_var transition = LYRExtensionOf<LYRIWorkbenchTransition>(name + "_trans");
    return transition ? transition->DoTransition(fromWorkshop, fromWorkbench, toWorkshop, toWorkbench) : 0;
  }

  // Called when no extension has done it: enters the workbench, if it stands in the current workshop. E_FAIL: it could not be
  // entered; S_FALSE: it stands elsewhere.
  HRESULT MakeDirectly(const LYRWeak<LYRCmdWorkshop>& workshop) const {
    LYRCmdWorkbench* workbench = workshop ? workshop.Get()->FindWorkbench(toWorkbench) : nullptr;
    if (!workbench) return S_FALSE;
    // The command is not asked for a result; success is read from the name of the workshop's
    // current workbench. `workshop` is tested again because the weak reference may have become
    // empty in the meantime.
    new LYRAfrChangeWorkbenchCmd(workshop.Get(), workbench);
    if (workshop && workshop.Get()->GetCurrentWorkbenchName() == toWorkbench) return S_OK;
    LYRWorkbench::ResetNextWorkbench();
    return E_FAIL;
  }
};

LYRIAfrSpecialTransition_var GetSpecial(const LYRString& name, int& code) {
  LYRIAfrSpecialTransition_var special = LYRExtensionOf<LYRIAfrSpecialTransition>(name + "_trans");
  code = special ? special->GetSpecialCode() : 0;
  return special;
}

bool DoSpecial(const LYRString& name, int& code) {
  const LYRIAfrSpecialTransition_var special = GetSpecial(name, code);
  // `code` is 0 when there is no extension, so `special` is not touched then. The caller gets the
  // code even if the transition was not done.
  return code && special->DoSpecialTransition(code);
}

// The current workshop, when the workbench stands there, too; else the workshop under which it is listed.
LYRString FindWorkshopOf(const LYRString& workbench, const LYRString& current) {
  bool here = LYRAfrWorkbenchPrivateServices::GetWbMultiWsWorkshopList(workbench).Locate(current);
  const LYRWorkbench* workshop = LYRWorkbench::GetWorkbench(current);
  for (const LYRWorkbench* child = workshop ? workshop->GetChild() : nullptr; child && !here; child = child->GetNext())
    here = child->GetName() == workbench;
  if (here && LYRAfrWorkbenchPrivateServices::IsAllowedInWorkshop(workbench, current)) return current;
  // The workbench must be known here, which DoTransition checks beforehand. One without a father
  // counts as its own workshop.
  const LYRWorkbench* father = LYRWorkbench::GetWorkbench(workbench)->GetFather();
  return father ? father->GetName() : workbench;
}

// For the test runs that replay a session.
void TraceUnhandled(const Journey& journey) {
  const char* program = LYRRecord::GetMain()->IsReplay() ? LYRGetEnv("SUBPWV_PROGNAME") : nullptr;
  if (program)
    printf("AFR Trace fromWS, fromWB, toWS, toWB, PWV = %s, %s, %s, %s, %s\n", journey.fromWorkshop.CastToCharPtr(),
           journey.fromWorkbench.CastToCharPtr(), journey.toWorkshop.CastToCharPtr(), journey.toWorkbench.CastToCharPtr(),
           program);
}

}  // namespace

HRESULT LYRWorkbench::DoTransition(const LYRString& name) {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!LYR_CHECK(context, "LYRFrmContext::GetContext()")) return E_FAIL;
  LYRApplicationFrame::SetBusyCursor();
  if (!GetWorkbench(name)) return E_FAIL;

  // The journey starts from "General" when there is no current workshop. A workshop without a
  // workbench is passed as its own workbench.
  Journey journey{"General", "General", "", name};
  if (LYRCmdWorkshop* workshop = context->GetWorkshop()) {
    journey.fromWorkshop = workshop->GetName();
    journey.fromWorkbench = workshop->GetCurrentWorkbench() ? workshop->GetCurrentWorkbenchName() : workshop->GetName();
  }
  LYRIAfrWindowManager* tabs = LYRIAfrWindowManager::GetOfImmersiveFrame();
  if (tabs && !tabs->IsCurrentWindowIsInActiveTab()) journey.fromWorkshop = journey.fromWorkbench = "General";
  SetCommandEnvironment(name);
  journey.toWorkshop = FindWorkshopOf(name, journey.fromWorkshop);
  SetNextWorkbench(journey.toWorkshop, name);  // before an extension runs: it may open a document of that workshop

  if (journey.Ask(journey.fromWorkbench)) return S_OK;
  int codeOfFormer = 0;
  // Within one workshop, a special code on that workshop means that its ordinary extension is not
  // asked. Between two workshops `codeOfFormer` stays 0, and the former one is asked.
  if (journey.fromWorkshop == journey.toWorkshop) GetSpecial(journey.fromWorkshop, codeOfFormer);
  if (!codeOfFormer && journey.Ask(journey.fromWorkshop)) return S_OK;
  journey.Ask("LYRUserCustomWorkbench");  // the answer does not count
  int code = 0;
  if (DoSpecial(name, code)) return S_OK;
  // Kept apart, because DoSpecial may overwrite `code` below. Suppose the workbench has code 3 but
  // DoSpecialTransition returns false: a negative answer then ends in S_OK, and after the answer 0
  // the target workshop is not asked and MakeDirectly follows.
  const bool isSpecial = code;
  const int answer = journey.Ask(name);
  if (answer < 0 && !isSpecial) {
    ResetNextWorkbench();
    return E_FAIL;
  }
  if (answer) return S_OK;
  if (!isSpecial && (DoSpecial(journey.toWorkshop, code) || journey.Ask(journey.toWorkshop))) return S_OK;
  const HRESULT rc = journey.MakeDirectly(context->GetWorkshop());
  if (rc == S_FALSE) TraceUnhandled(journey);
  // S_FALSE is not a failure code, so a workbench that stands elsewhere gives S_OK, with its
  // request still registered.
  return FAILED(rc) ? rc : S_OK;
}

// Takes the journey from the caller instead of the context, and asks four names in a fixed order,
// without the special transitions.
void LYRWorkbenchServices::DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench,
                                        const LYRString& toWorkshop, const LYRString& toWorkbench) {
  LYRApplicationFrame::SetBusyCursor();
  Journey journey{fromWorkshop, fromWorkbench, toWorkshop, toWorkbench};
  if (toWorkshop.IsEmpty()) {
    const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(toWorkbench);
    if (!descriptor) return;
    journey.toWorkshop = descriptor->GetFather() ? descriptor->GetFather()->GetName() : toWorkbench;
  }
  if (fromWorkshop.IsEmpty() && fromWorkbench.IsEmpty()) journey.fromWorkshop = journey.fromWorkbench = "General";
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  if (!fromWorkshop.IsEmpty()) frame->SetCurrentWorkshop(fromWorkshop);
  // Fetched before the extensions run and held weakly across their calls; MakeDirectly tests it
  // before use.
  const LYRWeak<LYRCmdWorkshop> workshop = frame->GetCurrentWorkshop();
  SetCommandEnvironment(toWorkbench);
  LYRWorkbench::SetNextWorkbench(journey.toWorkshop, toWorkbench);
  for (const LYRString& name : {journey.fromWorkbench, journey.fromWorkshop, journey.toWorkbench, journey.toWorkshop}) {
    const int answer = journey.Ask(name);
    // A negative answer clears the request if it comes from the target workbench. From the others
    // it ends the search but leaves the request registered.
    if (answer < 0 && name == toWorkbench) LYRWorkbench::ResetNextWorkbench();
    if (answer) return;
  }
  journey.MakeDirectly(workshop);
}
