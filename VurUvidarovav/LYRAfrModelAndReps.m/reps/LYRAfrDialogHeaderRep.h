// Entries of menus and toolbars whose controls an add-on builds.
#pragma once

#include "LYRAfrCommandHeaderRep.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCmdAccess.h"
#include "LYRCmdStarterRep.h"

// Shows a control that an add-on makes. The rep gets it from the header's LYRIAfrCommandHeaderRep. If the header does not have
// that interface, the rep asks the extension of the name "LYRAfrDialogHeaderRep" + lateType. Without either it shows nothing.
class LYRAfrDialogHeaderRep : public LYRCmdStarterRep {
  LYR_CLASS(LYRAfrDialogHeaderRep)
 public:
  LYRAfrDialogHeaderRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header, const LYRString& lateType,
                        LYRCmdAccess::LYRAfrAccessRepTypeDef kind);

  // The controls stay when the workbench changes, and with them what the user has typed or chosen.
  int ContextCanChange() override;
  int ForgetContext() override { return 1; }
  int UpdateContext() override;

 protected:
  ~LYRAfrDialogHeaderRep() override;

 private:
  LYRWeak<LYRAfrCommandHeaderRep> _built;
};
