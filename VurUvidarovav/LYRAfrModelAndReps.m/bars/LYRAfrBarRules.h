#pragma once
#include "LYRString.h"

class LYRCmdAccess;
class LYRCmdContainer;

// Which toolbars, sections and groups the bars of the new look leave out, because the current workshop or workbench does without
// them. The catalog of the workbench says so, or else that of the workshop: "Toolbars.Global" is for the ones that show
// everywhere, "Toolbars." with the name of the workshop for its own. "False" hides all of them, "Restricted" only those that the
// same catalog names: "Toolbars.Global.AfrViewSection = False". Names below the key of the workshop hide toolbars of any Owner.
class LYRAfrBarRules {
 public:
  enum Owner { Everybody, Workshop, Workbench };
  static Owner OwnerOf(const LYRCmdAccess& access);

  LYRAfrBarRules();  // reads the catalogs: one object for each pass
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
