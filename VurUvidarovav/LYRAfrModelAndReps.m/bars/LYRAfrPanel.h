#pragma once

#include "LYRBase.h"

// App Mode and Object Properties. Toolbars of its representation type stand in a panel's box, what add-ons have in its component;
// to the user both are one thing, that he shows and hides for each workbench.
struct LYRAfrPanel {
  const char* name;  // in settings, catalogs and the ID of its header
  const char* box;
  const char* component;
  const char* representationType;

  static const LYRAfrPanel kAll[2];
  static const LYRAfrPanel* Find(const LYRString& name);  // by any of the four; null for others

  static LYRString GetOwner();  // of the user's choices: the current workbench, else the workshop

  LYRUnicodeString GetTitle() const;
  LYRString GetHeaderId() const;  // of the command that shows and hides it
  bool HasContent() const;
  bool IsShown() const;
  void Show(bool show) const;  // also in the next session
  bool IsWanted() const;       // in the current workbench
  void SetWanted(bool wanted) const;
};
