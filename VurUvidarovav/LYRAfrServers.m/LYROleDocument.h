#pragma once

#include "LYRBase.h"

class LYRFrmEditor;

// A document as other programs see it that embed it. None can here: it has no client, and nobody to tell anything.
class LYROleDocument : public LYRBaseUnknown {
  LYR_CLASS(LYROleDocument)
 public:
  enum InsertionType { NotInserted, Linked, Embedded };

  LYROleDocument(const LYRString& /*documentType*/, LYRFrmEditor*) {}
  InsertionType GetInsertionType() const { return NotInserted; }
  void SetFrmEditor(LYRFrmEditor*) {}
  void LockByWindow(int /*lock*/) {}
  void NotifyDataChange() {}
  void NotifySave() {}
  void ROTRegister(const LYRString& /*name*/) {}
};
