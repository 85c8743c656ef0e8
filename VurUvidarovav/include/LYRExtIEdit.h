// What objects derive from that can be edited by a command, without being entered. An extension of "Sketch" edits sketches; one
// of "Sketch_BoxLines" takes its place while BoxLines is the current workbench, and does nothing without it.
#pragma once

#include "LYRAfrObjectInterfaces.h"
#include "LYREvents.h"

class LYRCommand;

class LYRExtIEdit : public LYRIEdit {
  LYR_CLASS(LYRExtIEdit)
 public:
  LYRCommand* Activate(LYRPathElement*) override { return nullptr; }
  LYRCommand* GetPanelItem(LYRDialog*, const LYRString&) override { return nullptr; }
  void* GetInPanelEditor() override { return nullptr; }
  void Deactivate() override {}
  int IsActive() override { return _command ? 1 : 0; }

  void DeactivateOnEnd(LYRCommand* command);  // active until that command ends; the frame calls it with what Activate answers

 private:
  void DeactivationSignaled(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRBaseUnknown_WR _command;
  LYRHandle<LYRExtIEdit> _whileActive;  // itself: nobody else holds what a workbench brings
};

// Allows edition while no mode of the application restricts the commands of the current workshop.
class LYRExtIEditVeto : public LYRIEditVeto {
  LYR_CLASS(LYRExtIEditVeto)
 public:
  unsigned char CanEdit(LYRPathElement* path) override;
};
