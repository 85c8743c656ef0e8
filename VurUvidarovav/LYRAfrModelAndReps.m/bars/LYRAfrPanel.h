#pragma once

#include "LYRBase.h"

// The panels App Mode and Object Properties. Each has a box for the toolbars of its representation type
// (LYRAfrToolbarsBoxManager), and a component for what add-ons show. The user shows or hides a whole panel. His
// choice holds for the current workbench only.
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
  void Show(bool show) const;         // also in the next session; what is empty stays hidden
  bool IsWanted() const;              // in the current workbench
  void SetWanted(bool wanted) const;  // stores the choice, but does not show or hide the panel
};
