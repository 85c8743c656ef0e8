// Entries of menus and toolbars whose controls an add-on builds.
#pragma once

#include "LYRAfrCommandHeaderRep.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRCmdAccess.h"
#include "LYRCmdStarterRep.h"

// Shows a control that an add-on makes: by the interface LYRIAfrCommandHeaderRep of the header or, if it has none, by the one
// that extends the name "LYRAfrDialogHeaderRep" + lateType. Without either it shows nothing.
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
