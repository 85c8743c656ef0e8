// Entries of menus and toolbars whose controls an add-on builds.
#pragma once

#include "LYRAfrCommandHeaderRep.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCmdAccess.h"
#include "LYRCmdStarterRep.h"

// Asks the header for it, then the late type "LYRAfrDialogHeaderRep" + that of the header.
class LYRAfrDialogHeaderRep : public LYRCmdStarterRep {
  LYR_CLASS(LYRAfrDialogHeaderRep)
 public:
  LYRAfrDialogHeaderRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header, const LYRString& lateType,
                        LYRCmdAccess::LYRAfrAccessRepTypeDef kind);

  // What the user has typed or chosen in the controls outlasts a change of workbench.
  int ContextCanChange() override;
  int ForgetContext() override { return 1; }
  int UpdateContext() override;

 protected:
  ~LYRAfrDialogHeaderRep() override;

 private:
  LYRWeak<LYRAfrCommandHeaderRep> _built;
};
