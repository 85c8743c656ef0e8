#pragma once

#include "LYRCommand.h"

// Opens a new document of a type in its window.
class LYRAfrNewDocument : public LYRCommand {
  LYR_CLASS(LYRAfrNewDocument)
 public:
  explicit LYRAfrNewDocument(LYRString* documentTypeOrNull);
  LYRStatusChangeRC Activate(LYRCommand* from, LYRNotification* n) override;  // 1: there is no such type, or none was given

 private:
  LYRString _documentType;
};
