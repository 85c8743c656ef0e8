/*
 * Shows a separator as a line in menus, as a label in toolbars and as a view in other bars.
 * BindRep ties a line or label to its rep and stores the rep in the access, where the destroy
 * methods find it again.
 */
#include "LYRCmdSeparator.h"

#include "LYRAfrFlags.h"
#include "LYRCmdSeparatorRep.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgPlainControls.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCmdSeparator, LYRCmdAccess)
LYR_CREATOR(LYRCmdSeparator)
LYR_MEMBERS(LYRCmdSeparator, LYRCmdAccess) { Creator(); }

LYRCmdSeparator::LYRCmdSeparator(Persistence persistence) : LYRCmdSeparator("Separator", persistence) {}
LYRCmdSeparator::LYRCmdSeparator(const LYRString& name, Persistence persistence) : LYRCmdAccess(name, persistence) {
  _type = "Separator";
}
LYRCmdSeparator::LYRCmdSeparator(LYRCmdSeparator& source) : LYRCmdAccess(source) {
  _type = "Separator";
  // A copy starts visible even when its source was hidden.
  _visibility = 1;
}

LYRCmdAccess* LYRCmdSeparator::Clone(int onlyThis) {
  auto* copy = new LYRCmdSeparator(*this);
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

LYRCmdRep* LYRCmdSeparator::BindRep(LYRDialog* parent, LYRDialog* line) {
  auto* rep = new LYRCmdSeparatorRep(this, parent);
  rep->SetDialog(line);
  SetRep(rep);
  return rep;
}

LYRCmdRep* LYRCmdSeparator::CreateMenuRep(LYRDialog* parent) {
  return BindRep(parent, new LYRDlgSeparatorItem(parent, GetCustomerName()));
}
LYRCmdRep* LYRCmdSeparator::CreateCtxMenuRep(LYRDialog* parent) { return CreateMenuRep(parent); }

LYRCmdRep* LYRCmdSeparator::CreateToolbarRep(LYRDialog* parent) {
  auto* label = new LYRDlgLabel(parent, GetCustomerName());
  label->SetTitle(HasTitle() ? GetTitle() : " ");
  return BindRep(parent, label);
}

void LYRCmdSeparator::DestroyMenuRep() { EndRep(); }
void LYRCmdSeparator::DestroyToolbarRep() { DestroyRepInWindow(); }
void LYRCmdSeparator::DestroyCtxMenuRep() { DestroyRepInWindow(); }

// A main window that ends takes its widgets down by itself.
void LYRCmdSeparator::DestroyRepInWindow() {
  // The rep lets go of its widget before EndRep runs, so it no longer holds one that the window
  // takes down.
  if (LYRCmdRep* rep = MainWindowDestroyingFlag ? GetRep() : nullptr) rep->SetDialog(nullptr);
  EndRep();
}

LYRCommand* LYRCmdSeparator::GenericRepCreation(LYRCommand* parentView) {
  // The former rep may live on for a while, so the access forgets it at once.
  if (LYRCmdRep* former = GetRep()) former->RequestDelayedDestruction();
  SetRep(nullptr);
  // No test for null: BindRep returns a rep in every case.
  if (LYRDialog* panel = GetPanel(parentView)) return CreateToolbarRep(panel)->GetDialog();
  auto* rep = new LYRCmdSeparatorRep(this, parentView);
  SetRep(rep);
  return rep->CreateSeparatorView(parentView);
}

void LYRCmdSeparator::GenericRepDeletion() {
  // Labels from BindRep have a rep of this class too, so this call also reaches reps that never
  // went through CreateSeparatorView. It has to come before the rep is ended.
  if (auto* rep = LYRSysDynamicCast<LYRCmdSeparatorRep>(GetRep())) rep->DeleteSeparatorView();
  DestroyRepInWindow();
}
