#pragma once
#include "LYRCatalogs.h"

class LYRCmdWorkshop;

// Where the texts and resources of an entry may stand, from the most general catalog to that of the add-in which brought it. The
// last one that has the key counts.
class LYRAccessCatalogs {
 public:
  // Null or an empty name: there is no such catalog.
  LYRAccessCatalogs(LYRCmdWorkshop* workshop, const LYRString& workbench, const LYRString& addin);
  LYRUnicodeString FindMessage(const LYRString& key) const;
  LYRString FindResource(const LYRString& key) const;

 private:
  LYRListValLYRString _names;
};
