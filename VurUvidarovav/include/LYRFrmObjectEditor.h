#pragma once

#include "LYRFrmEditor.h"

// The editor of an object that answers LYRIDocumentEdit. The object makes the window, and is told when this editor becomes
// current and when another editor takes its place. LYRDocumentEditing makes one for each document.
class LYRFrmObjectEditor : public LYRFrmEditor {
  LYR_CLASS(LYRFrmObjectEditor)
 public:
  explicit LYRFrmObjectEditor(LYRBaseUnknown* object);

  LYRBaseUnknown* GetEditedObject() const { return _object.Get(); }
  using LYRCommand::Activate;
  void Activate() override;
  void Deactivate() override;
  LYRFrmWindow* CreateDefaultWindow() override;
  LYRCmdContainer* GetContextualMenu() override;        // that of the UI-active object; null: there is none
  virtual LYRCmdContainer* GetDefaultContextualMenu();  // that of LYRFrmEditor. The frame never asks for it
  void* MemoryDraw(unsigned short format, int width, int height) override;

 private:
  LYRBaseUnknown_WR _object;
};
