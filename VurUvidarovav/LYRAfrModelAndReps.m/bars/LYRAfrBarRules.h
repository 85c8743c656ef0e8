#pragma once
#include "LYRString.h"

class LYRCmdAccess;
class LYRCmdContainer;

// What the current workshop and workbench do without, of the toolbars, sections and groups that the new bars would show. Their
// catalogs say it: "Toolbars.Global" for what stands everywhere, "Toolbars." with the workshop's name for its own. "False" hides
// all of it, "Restricted" only those that the same catalog names: "Toolbars.Global.AfrViewSection = False".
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
