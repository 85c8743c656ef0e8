#pragma once
#include "LYRBase.h"

class LYRCmdContainer;

// Sections of the action bar: which may show, which is open, and what the user left open. LYRCmdContainer::SetActive opens or
// closes a section on the screen. GetActive also changes when the user opens or closes one.
struct LYRAfrAccessServices {
  static LYRCmdContainer* GetActionBarRootContainer();         // null in the classic look
  static LYRList<LYRCmdContainer*> GetSections();              // in their order, also those that do not show
  static bool IsFixedSection(const LYRCmdContainer& section);  // the one that is always open
  static int IsValidSection(LYRCmdContainer* section);         // 1: LYRAfrBarRules allows it, and it holds a starter
  // Opens and closes the sections as the user left them in the workbench or workshop of this name. When he left none
  // open, the first one opens, unless LYRCAfrPlayer is visible.
  static void ApplyStatePreferencesOnABSections(const LYRString& context);
  static void SaveSectionStates();  // called when the user has opened or closed one
  static void EnsureOneActiveSection();
  static void ResetActivePinnedStateOfSections();  // opens the first one, and closes all others
  static int IsExpanded();                         // 1: a section other than the fixed one is open on the screen
  // Called by LYRCmdContainerViewRep when a section has opened or closed. before: what IsExpanded answered until then. If the
  // answer has changed, tells those who have called LYRIAfrActionBarServices::Register.
  static void TellExpansion(int before);
  // Appends the names of the containers that the bar may show, also of those in closed sections. kinds: "section", "group" or
  // "toolbar" for each name.
  static void GetDisplayedContainerNames(LYRListValLYRString& names, LYRListValLYRString& kinds);
  static void CleanSeparators(LYRCmdContainer* container);  // removes them: sections show none
};
