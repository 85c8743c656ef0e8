#include "LYRWorkbenchListHeaders.h"

#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdContainer.h"
#include "LYRCmdStarter.h"
#include "LYRWorkbenchReps.h"

LYR_DEFINE_CLASS(LYRWorkbenchHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRWorkbenchTlbHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRUserCategoryHeader, LYRCommandHeader)

LYRWorkbenchHeader::LYRWorkbenchHeader(const LYRString& id, LYRCmdContainer* containerOrNull)
    : LYRCommandHeader(id, 1), _container(containerOrNull) {}
LYRCmdContainer* LYRWorkbenchHeader::GetContainer() const { return _container.Get(); }

LYRCmdRep* LYRWorkbenchHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRWorkbenchRep(starter, parent, this);
}
void LYRWorkbenchHeader::DestroyMenuRep(LYRCmdStarter* starter) { EndRep(starter); }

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

void LYRUserCategoryHeader::DestroyMenuRep(LYRCmdStarter* item) {
  if (LYR_CHECK(item)) EndRep(item);
}
