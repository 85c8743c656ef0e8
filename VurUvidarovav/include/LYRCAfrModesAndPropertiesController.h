#pragma once

#include "LYRCAfrComponentController.h"

struct LYRAfrPanel;

// What add-ons put into the panel App Mode or Object Properties: shows it when the user wants the panel, and keeps which sections
// are open and whether it is minimized, all for each workbench. Each of the two components has one.
class LYRCAfrModesAndPropertiesController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrModesAndPropertiesController)
 public:
  LYRCAfrModesAndPropertiesController();
  LYR_EVENT(AfrToolbarBoxes_Visibility_Change_Event)  // the user has closed it
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;

 private:
  void WorkbenchCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
  void Apply();
  void OpenSections();
  const LYRAfrPanel* _panel = nullptr;  // null before it is registered
};
