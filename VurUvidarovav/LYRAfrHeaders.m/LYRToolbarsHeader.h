#pragma once

#include "LYRCommandHeader.h"

// The list of toolbars, in the View menu and in the contextual menu of toolbars. It starts nothing.
class LYRToolbarsHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRToolbarsHeader, LYRCommandHeader)
 public:
  explicit LYRToolbarsHeader(const LYRString& id) : LYRCommandHeader(id, LYRFrmState(0)) {}
  static LYRUnicodeString BuildMessage(const LYRUnicodeString& toolbar);  // help of its entry

  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
  void DestroyMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
  LYRCmdRep* CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override { return CreateMenuRep(starter, parent); }
  void DestroyCtxMenuRep(LYRCmdStarter* starter) override { EndRep(starter); }
};
