/*
 * Does its whole work while the command object is built: takes the contextual selection, if any,
 * wraps it in a set and hands it with the current window's viewer to LYRFrmMenuManager.
 */
#include "LYRFrmReframeOnPSO.h"

#include "LYRDeviceEvent.h"
#include "LYRFrmMenuManager.h"
#include "LYRFrmWindow.h"
#include "LYRPathElement.h"
#include "LYRSO.h"

LYR_DEFINE_CLASS(LYRFrmReframeOnPSO, LYRCommand)
LYR_CREATOR(LYRFrmReframeOnPSO)

LYRFrmReframeOnPSO::LYRFrmReframeOnPSO() : LYRCommand(nullptr, "LYRFrmReframeOnPSO") {
  // Nothing is left to run after construction; the delay lets the constructor finish first.
  RequestDelayedDestruction();
  const LYRFrmWindow* window = LYRFrmLayout::FindCurrentWindow();
  LYRViewer* viewer = window ? window->GetViewer() : nullptr;
  const LYRHandle<LYRPathElement> path = LYRVisContextualManager::GetContextualManager()->GetSelection();
  if (path) {
    const auto set = LYRNew<LYRHSO>();
    set->AddElement(path.Get());
    LYRFrmMenuManager::ReframeOnCommands(viewer, set.Get());
  } else {
    LYRFrmMenuManager::ExecuteCommand(viewer, "ReframeOnHSO");
  }
}
