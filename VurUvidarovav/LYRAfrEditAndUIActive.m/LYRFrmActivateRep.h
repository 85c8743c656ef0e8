#pragma once

#include "LYRCmdAccess.h"
#include "LYRCmdListRep.h"

class LYRFrmActivateHeader;

// The submenu of an LYRFrmActivateHeader: "Edit" or "Definition...", then the entries from GetTopClientAccess on. The entries
// are made anew when the user selects another object.
class LYRFrmActivateRep : public LYRCmdListRep {
  LYR_CLASS(LYRFrmActivateRep)
 public:
  // kind: MenuRep or ContextMenuRep
  LYRFrmActivateRep(LYRCmdStarter* starter, LYRDialog* parent, LYRFrmActivateHeader* header,
                    LYRCmdAccess::LYRAfrAccessRepTypeDef kind);

  void Free() override { Update(); }
  void Freeze() override { Update(); }

 protected:
  ~LYRFrmActivateRep() override;
  void CreateItems() override;

 private:
  void Update();
  void EndEntries();

  const LYRCmdAccess::LYRAfrAccessRepTypeDef _kind;
  LYRHandle<LYRCmdAccess> _entries;  // copies: each entry can show in one place only
};
