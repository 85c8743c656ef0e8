#pragma once

#include "LYRCommand.h"

class LYRDialog;

// Base class for controls that an add-on makes for menus and toolbars. An LYRIAfrCommandHeaderRep makes one for each menu or
// toolbar that shows an LYRAfrDialogCommandHeader. BuildRep puts its widgets into GetDialogParent. Keep them in LYRWeak, and
// delete them in the destructor with LYRDialogProtected::Deletion.
class LYRAfrCommandHeaderRep : public LYRCommand {
 public:
  LYRAfrCommandHeaderRep(LYRDialog* parent, const LYRString& name);
  LYRDialog* GetDialogParent() const;  // menu or toolbar; null once it is gone
  virtual HRESULT BuildRep() = 0;      // called once, when the frame is ready for the widgets; the answer is not read

 private:
  LYRWeak<LYRDialog> _parent;
};
