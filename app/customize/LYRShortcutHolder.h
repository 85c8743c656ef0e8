#pragma once

#include "LYRUnicodeString.h"

class LYRCommandHeader;
class LYRDialog;
class LYRWorkbench;

// Yes or no, to a question of the catalog for customising.
bool LYRAskToCustomize(LYRDialog* parent, const char* question, const LYRUnicodeString* texts, int count);

// What some keys start at present, while the user gives them to something else.
class LYRShortcutHolder {
 public:
  LYRShortcutHolder(const LYRUnicodeString& keys, const LYRString& asking);  // ID or name of who shall get them
  bool GivesWay(LYRDialog* parent, const LYRUnicodeString& to) const;        // the user is asked, when there is one
  void ClearCommand() const;  // needed for a workbench; a command that gets the keys takes them from the other one itself

 private:
  LYRUnicodeString _keys;
  LYRCommandHeader* _command;
  LYRWorkbench* _workbench;
};
