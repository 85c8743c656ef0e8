// Bases for extensions of objects that can be edited by a command, without being entered. An extension of "Sketch" edits
// sketches. While BoxLines is the current workbench, an extension of "Sketch_BoxLines" edits them instead. Write the one for
// "Sketch" as well: without it, the frame does not offer to edit sketches.
#pragma once

#include "LYRAfrObjectInterfaces.h"
#include "LYREvents.h"

class LYRCommand;

// Override Activate: it starts the command that edits the object, and answers this command.
class LYRExtIEdit : public LYRIEdit {
  LYR_CLASS(LYRExtIEdit)
 public:
  LYRCommand* Activate(LYRPathElement*) override { return nullptr; }
  LYRCommand* GetPanelItem(LYRDialog*, const LYRString&) override { return nullptr; }
  void* GetInPanelEditor() override { return nullptr; }
  void Deactivate() override {}
  int IsActive() override { return _command ? 1 : 0; }

  // The frame calls this with the command that Activate has answered. When the command ends, Deactivate is called.
  void DeactivateOnEnd(LYRCommand* command);

 private:
  void DeactivationSignaled(LYRCallbackEvent event, void* publisher, LYRNotification* n, void* clientData, LYRCallback id);

  LYRBaseUnknown_WR _command;
  LYRHandle<LYRExtIEdit> _whileActive;  // this object: nobody else holds an extension that was found by the workbench's name
};

// While an add-on has entered a mode of LYRAfrAvailabilityMode, an object with this extension cannot be edited. An object without
// an LYRIEditVeto can still be edited in some modes, such as Offline.
class LYRExtIEditVeto : public LYRIEditVeto {
  LYR_CLASS(LYRExtIEditVeto)
 public:
  unsigned char CanEdit(LYRPathElement* path) override;
};
