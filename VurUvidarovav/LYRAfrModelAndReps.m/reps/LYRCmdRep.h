#pragma once

#include "LYRCommand.h"

class LYRCmdAccess;
class LYRDialog;

// What shows an entry of the access tree.
class LYRCmdRep : public LYRCommand {
 public:
  LYRCmdRep(LYRCmdAccess* access, LYRCommand* father);

  virtual void SetDialog(LYRDialog* dialogOrNull);
  virtual LYRCmdAccess* GetAccess() const;
  virtual LYRDialog* GetParent();  // in which its widget was made
  virtual LYRDialog* GetDialog();  // its widget, or null
  virtual int ContextCanChange();
};
