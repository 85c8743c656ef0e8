/*
 * Gives the toolbar list its representation in menus, and builds the help text of an entry from
 * the title of its toolbar.
 */
#include "LYRToolbarsHeader.h"

#include "LYRCatalogs.h"
#include "LYRCmdTlbRep.h"

LYR_DEFINE_CLASS(LYRToolbarsHeader, LYRCommandHeader)

LYRUnicodeString LYRToolbarsHeader::BuildMessage(const LYRUnicodeString& toolbarTitle) {
  return LYRMsgCatalog::BuildMessage("LYRToolbarsHeader", "HelpMessage", &toolbarTitle, 1);
}

LYRCmdRep* LYRToolbarsHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRCmdTlbRep(starter, parent, this);
}
