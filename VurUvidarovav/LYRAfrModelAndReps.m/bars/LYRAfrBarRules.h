#pragma once
#include "LYRString.h"

class LYRCmdAccess;
class LYRCmdContainer;

// Which toolbars, sections and groups the bars of the new look leave out. The .rsc file of the workbench says so, or else that of
// the workshop:
//   Toolbars.Global = False       hides all that show in every workshop
//   Toolbars.Global = Restricted  hides only those that have a line like the next one
//   Toolbars.Global.AfrViewSection = False
//   Toolbars.BoxWorkshop = False       hides all that BoxWorkshop brings
//   Toolbars.BoxWorkshop = Restricted  hides all that have a line like the next one, whoever brings them
//   Toolbars.BoxWorkshop.Draw = False
class LYRAfrBarRules {
 public:
  enum Owner { Everybody, Workshop, Workbench };
  static Owner OwnerOf(const LYRCmdAccess& access);

  LYRAfrBarRules();  // reads the rules that hold now; when the workbench changes, make a new object
  bool Hides(LYRCmdContainer& container) const;
  bool Hides(Owner owner, const LYRString& name) const;

 private:
  struct Rule {
    LYRString key, value, catalog;
  };
  static Rule Read(const LYRString& owner, const LYRString& workbench, const LYRString& workshop);
  static bool Names(const Rule& rule, const LYRString& name);

  Rule _everybodys, _workshops;
};
