#pragma once

#include "LYRUnicodeString.h"

class LYRCommandHeader;
class LYRDialog;
class LYRWorkbench;

// Asks a question that has .Title, .Text and .Buttons in the catalog "LYRDnDCustomize". `texts` stand in place of /p1, /p2 and so
// on. true: yes.
bool LYRAskToCustomize(LYRDialog* parent, const char* question, const LYRUnicodeString* texts, int count);

// When the user gives keys to a command or a workbench, this class finds the one that has them already.
class LYRShortcutHolder {
 public:
  // `asking` is the ID of the command, or the name of the workbench, that is to get the keys.
  LYRShortcutHolder(const LYRUnicodeString& keys, const LYRString& asking);
  // Asks the user when the keys are in use. true: the command or workbench with the title `to` may have them. Then a
  // workbench that had them has lost them, but a command still has them.
  bool GivesWay(LYRDialog* parent, const LYRUnicodeString& to) const;
  // Takes the keys from the command that has them. Call it before you give them to a workbench. Before you give them to another
  // command, that is not needed.
  void ClearCommand() const;

 private:
  LYRUnicodeString _keys;
  LYRCommandHeader* _command;
  LYRWorkbench* _workbench;
};
