// Entries of menus and toolbars whose controls an add-on builds.
#pragma once

#include "LYRAfrHeaderInterfaces.h"
#include "LYRCmdAccess.h"
#include "LYRCmdStarterRep.h"

// What the add-on makes. Its widgets stand in the parent; it ends them with itself.
class LYRAfrCommandHeaderRep : public LYRCommand {
 public:
  LYRAfrCommandHeaderRep(LYRDialog* parent, const LYRString& name);
  LYRDialog* GetDialogParent() const;  // menu or toolbar; null once it is gone
  virtual HRESULT BuildRep() = 0;      // called once, when the frame is ready for the widgets

 private:
  LYRWeak<LYRDialog> _parent;
};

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
