#pragma once

#include "LYRCAfrComponentController.h"

struct LYRAfrPanel;

// Controls the panel App Mode or Object Properties, which add-ons fill; each of the two has one. Shows the panel when the user
// wants it, and stores for each workbench which sections are open and whether the panel is minimized.
class LYRCAfrModesAndPropertiesController : public LYRAdapterCAfrComponentController {
  LYR_CLASS(LYRCAfrModesAndPropertiesController)
 public:
  LYRCAfrModesAndPropertiesController();
  LYR_EVENT(AfrToolbarBoxes_Visibility_Change_Event)  // the user has closed the panel
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;

 private:
  void WorkbenchCB(LYRCallbackEvent event, void* frame, LYRNotification* n, void* clientData, LYRCallback id);
  void Apply();
  void OpenSections();
  const LYRAfrPanel* _panel = nullptr;  // null before it is registered
};
