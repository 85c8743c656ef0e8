#pragma once

#include "LYRMenuOnlyHeader.h"

// The list of toolbars in the classic look: in the View menu, and in the contextual menu of toolbars.
class LYRToolbarsHeader : public LYRMenuOnlyHeader<LYRCommandHeader> {
  LYR_HEADER_KIND(LYRToolbarsHeader, LYRCommandHeader)
 public:
  explicit LYRToolbarsHeader(const LYRString& id) : LYRMenuOnlyHeader(id, LYRFrmState(0)) {}
  static LYRUnicodeString BuildMessage(const LYRUnicodeString& toolbarTitle);  // help of the toolbar's entry
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
};
