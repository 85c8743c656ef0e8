#include "LYRWorkbenchListHeaders.h"

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchReps.h"

LYR_DEFINE_CLASS(LYRWorkbenchHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRWorkbenchTlbHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRUserCategoryHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRMarketSolutionHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRPreferredWorkbenchHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRQuickStartHeader, LYRCommandHeader)

LYRWorkbenchHeader::LYRWorkbenchHeader(const LYRString& id, LYRCmdContainer* containerOrNull)
    : LYRMenuOnlyHeader(id, 1), _container(containerOrNull) {}
LYRCmdContainer* LYRWorkbenchHeader::GetContainer() const { return _container.Get(); }
LYRCmdRep* LYRWorkbenchHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRWorkbenchRep(starter, parent, this);
}

LYRCmdRep* LYRWorkbenchTlbHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRWorkbenchTlbRep(starter, parent, this);
}
void LYRWorkbenchTlbHeader::DestroyToolbarRep(LYRCmdStarter* starter) { EndRep(starter); }

LYRCmdRep* LYRUserCategoryHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  const LYRIDeployedWorkbenchesManager_var manager = LYRApplicationFrame::GetFrame();
  LYRListValLYRBaseUnknown_var categories;
  if (!manager || FAILED(manager->GetUserCategories(categories))) return nullptr;
  return new LYRUserCategoryRep(starter, parent, this);
}

LYRCmdRep* LYRMarketSolutionHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return LYRWorkbench::GetMarketList().Size() ? new LYRMarketSolutionRep(starter, parent, this) : nullptr;
}

LYRListValLYRString LYRAfrGetPreferredWorkbenches() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  const LYRString names = frame ? GetRSCMessage(frame->GetApplicationResourceFile(), "PreferredWorkbenches") : LYRString();
  LYRListValLYRString workbenches;
  for (const LYRUnicodeString& name : LYRGetMembers(names, ";")) workbenches.Append(LYRString(name));
  return workbenches;
}

LYRPreferredWorkbenchHeader::LYRPreferredWorkbenchHeader(const LYRString& workbench)
    : LYRMenuOnlyHeader("LYRAfrPreferredWorkbench" + workbench + "Hdr", 1), _workbench(workbench) {}
LYRCommand* LYRPreferredWorkbenchHeader::ExecuteCommand() {
  if (LYRWorkbench::GetWorkbench(_workbench)) LYRWorkbenchListRep::StartWorkbench(_workbench);
  return nullptr;
}
LYRCmdRep* LYRPreferredWorkbenchHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRPreferredWorkbenchRep(starter, parent, this, _workbench);
}

LYRQuickStartHeader::LYRQuickStartHeader(const LYRString& library, const LYRString& className)
    : LYRMenuOnlyHeader("LYRAfrQuickStartHdr", library, className, nullptr, 1) {}
LYRCmdRep* LYRQuickStartHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRQuickStartRep(starter, parent, this);
}
