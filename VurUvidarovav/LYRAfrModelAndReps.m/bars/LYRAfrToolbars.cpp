/*
 * Brings the toolbars into the state that the current workbench asks for, and collects those that
 * the user may choose. ApplyWorkbench reads the rules once, then walks through the children of the
 * owners: frame, workshop and workbench, or the frame alone in the new look. IsToolbar drops
 * containers of other kinds, and the rules then hide or show what remains. The list that comes out
 * is sorted by title.
 */
#include "LYRAfrToolbars.h"

#include "LYRAfrSwitches.h"
#include "LYRApplicationDocument.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdWorkshop.h"
#include "LYRPalette.h"

namespace {

// The wishes of the current workbench, read once for a whole pass. Without a workshop the
// exclusivity stays 0, and without a workbench both lists stay empty, so nothing is hidden on
// their account.
class WorkbenchRules {
 public:
  WorkbenchRules() {
    const LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
    const LYRCmdWorkbench* workbench = LYRCmdWorkbench::GetCurrent();
    if (workshop) _exclusivity = (workbench ? workbench : workshop)->GetToolbarsExclusivity();
    if (!workbench) return;
    _hidden = workbench->GetHiddenToolbars();
    _removed = workbench->GetRemovedToolbars();
  }

  // False: the user cannot choose the toolbar.
  bool Apply(LYRCmdContainer& toolbar, bool ofFrame, bool ofWorkbench) const {
    // A removed toolbar is hidden wherever it belongs. Otherwise any exclusivity but 0 refuses
    // toolbars from outside the workbench. With 2, those of the frame are hidden too, but one of
    // the workshop keeps its state and is merely not offered; with 1, both are hidden.
    if (_removed.Locate(toolbar.GetName()) || (_exclusivity && !ofWorkbench)) {
      if (_exclusivity != 2 || ofFrame || _removed.Locate(toolbar.GetName())) Hide(toolbar);
      return false;
    }
    const int displayed = toolbar.IsDisplayed();
    // A toolbar named as hidden is still offered, so the user can open it. Others are shown again
    // only if a workbench had hidden them, or the system had while they were shown.
    if (_hidden.Locate(toolbar.GetName())) {
      Hide(toolbar);
    } else if (displayed == LYRPalette::HiddenByWorkbench ||
               (displayed == LYRPalette::HiddenBySystem && toolbar.IsPrevDisplayed() == LYRPalette::Shown)) {
      toolbar.Show(LYRApplicationFrame::FindApplicationDocument());
    }
    return true;
  }

 private:
  static void Hide(LYRCmdContainer& toolbar) {  // a toolbar that the user has closed keeps that state
    if (toolbar.IsDisplayed()) toolbar.Hide(LYRPalette::HiddenByWorkbench);
  }

  int _exclusivity = 0;
  LYRListValLYRString _hidden, _removed;
};

bool IsToolbar(LYRCmdContainer& container) {
  // With the toolbars box on, a container needs a palette; otherwise a representation is enough.
  if (LYRAfrIsToolbarsBoxOn() && (!container.GetPalette() || container.GetRepresentationType() == "AfrActionBarSection"))
    return false;
  return (container.GetPalette() || container.GetRep()) && !container.IsAKindOf("LYRContextOptionPalette") &&
         !container.IsAKindOf("LYRAfrBottomToolbar") && container.GetName() != "AfrContainerUnstackTlb";
}

}  // namespace

LYRList<LYRCmdWorkbench*> LYRAfrToolbars::GetOwners() {
  LYRList<LYRCmdWorkbench*> owners;
  LYRCmdWorkshop* global = LYRCmdWorkshop::GetGlobal();
  if (!global) return owners;
  owners.Append(global);
  // In the new look the frame holds copies of all toolbars, and is the only owner.
  LYRCmdWorkshop* workshop = LYRAfrIsToolLineOn() ? nullptr : LYRCmdWorkshop::GetCurrent();
  if (workshop) owners.Append(workshop);
  if (workshop && workshop->GetCurrentWorkbench()) owners.Append(workshop->GetCurrentWorkbench());
  return owners;
}

LYRList<LYRCmdContainer*> LYRAfrToolbars::ApplyWorkbench() {
  LYRList<LYRCmdContainer*> offered;
  const WorkbenchRules rules;
  const LYRList<LYRCmdWorkbench*> owners = GetOwners();
  for (LYRCmdWorkbench* owner : owners) {
    const bool inFrame = owner == LYRCmdWorkshop::GetGlobal(), inWorkbench = !inFrame && !owner->IsAKindOf("LYRCmdWorkshop");
    for (LYRCmdAccess* child = owner->GetChild(); child; child = child->GetNextVisible()) {
      auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(child);
      if (!toolbar) continue;
      // In the new look the frame's copies are local to their owners.
      const bool ofWorkbench = inWorkbench || toolbar->IsLocal(LYRCmdAccess::Config);
      const bool ofFrame = inFrame && !ofWorkbench && !toolbar->IsLocal(LYRCmdAccess::Workshop);
      // Such a toolbar bypasses the rules and is not offered. Once it has a child, Apply can show
      // it again, if it was shown before.
      if (inFrame && toolbar->IsNoCusto() && !toolbar->GetChild()) {
        toolbar->Hide(LYRPalette::HiddenBySystem);  // until somebody puts something in
      } else if (IsToolbar(*toolbar) && rules.Apply(*toolbar, ofFrame, ofWorkbench)) {
        offered.Append(toolbar);
      }
    }
  }
  // Answers -1, 1 or 0 by using "less than" alone; equal titles give 0.
  offered.QuickSort([](LYRCmdContainer* a, LYRCmdContainer* b) {
    return a->GetTitle() < b->GetTitle() ? -1 : int(b->GetTitle() < a->GetTitle());
  });
  return offered;
}
