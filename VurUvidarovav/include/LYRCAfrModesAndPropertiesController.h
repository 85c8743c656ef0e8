#pragma once

#include "LYRCAfrComponentController.h"

struct LYRAfrPanel;

// Controls one of the panels that add-ons fill, App Mode or Object Properties. Shows it when the user wants it, and stores for
// each workbench which sections are open and whether it is minimized.
class LYRCAfrModesAndPropertiesController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrModesAndPropertiesController)
 public:
  LYRCAfrModesAndPropertiesController();
  LYR_EVENT(AfrToolbarBoxes_Visibility_Change_Event)  // the controller announces it when the user has closed the panel
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;

 private:
  void WorkbenchCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
  void Apply();
  void OpenSections();
  const LYRAfrPanel* _panel = nullptr;  // null before its component is registered
};
