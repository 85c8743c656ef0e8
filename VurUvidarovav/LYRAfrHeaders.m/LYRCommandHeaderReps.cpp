// The buttons and menu items that show a header.
#include "LYRAfrFlags.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCmdStarter.h"
#include "LYRCmdStarterRepMenu.h"
#include "LYRCmdStarterRepTBar.h"
#include "LYRCommandHeader.h"
#include "LYRDialog.h"
#include "LYRFrmToolBar.h"
#include "LYRPalette.h"

namespace {
// The palette of the toolbar `parent` while the user rearranges toolbars. Null: he does not, or `parent` is something else.
LYRPalette* CustomisedToolbar(LYRDialog* parent) {
  // The mode is tested first, so outside customizing no cast is made, and a null parent never
  // reaches the cast.
  LYRFrmToolBar* toolbar = LYRFrmCustomizeMode && parent ? LYRSysDynamicCast<LYRFrmToolBar>(parent) : nullptr;
  return toolbar ? toolbar->GetPalette() : nullptr;
}

// Takes the widget away from the rep. Null when there is none.
LYRDialog* TakeWidget(LYRCmdRep* rep) {
  // The two links are cut from both sides: the widget loses its father and the rep forgets the
  // widget. Afterwards the caller alone decides whether the widget is deleted, now or later.
  LYRDialog* widget = rep->GetDialog();
  if (!widget) return nullptr;
  widget->SetFather(nullptr);
  rep->SetDialog(nullptr);
  return widget;
}
}  // namespace

// The type picks one of three creators. Null comes back for another type, and also from the
// creators when the parent is no LYRDialog or there is no starter, so a caller has to test the
// result.
LYRCmdRep* LYRCommandHeader::RepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, int type, LYRCmdAccessRepVisu visu) {
  switch (type) {
    case LYRAfrBarRep:
      return BarRepCreation(starter, parent, visu);
    case LYRAfrMenuRep:
      return MenuRepCreation(starter, parent, visu);
    case LYRAfrContextRep:
      return ContextRepCreation(starter, parent, visu);
  }
  return nullptr;
}

// Mirrors RepCreation: the same type must be given that the rep was created with, because each
// kind treats its widget differently. Another type does nothing.
void LYRCommandHeader::RepDeletion(LYRCmdStarter* starter, int type, LYRCmdAccessRepVisu visu) {
  if (type == LYRAfrBarRep) BarRepDeletion(starter, visu);
  if (type == LYRAfrMenuRep) MenuRepDeletion(starter, visu);
  if (type == LYRAfrContextRep) ContextRepDeletion(starter, visu);
}

LYRCmdRep* LYRCommandHeader::BarRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu) {
  LYRDialog* dialog = LYRSysDynamicCast<LYRDialog>(parent);
  return dialog ? CreateToolbarRep(starter, dialog) : nullptr;
}
LYRCmdRep* LYRCommandHeader::MenuRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu) {
  LYRDialog* dialog = LYRSysDynamicCast<LYRDialog>(parent);
  return dialog ? CreateMenuRep(starter, dialog) : nullptr;
}
LYRCmdRep* LYRCommandHeader::ContextRepCreation(LYRCmdStarter* starter, LYRBaseUnknown* parent, LYRCmdAccessRepVisu) {
  LYRDialog* dialog = LYRSysDynamicCast<LYRDialog>(parent);
  return dialog ? CreateCtxMenuRep(starter, dialog) : nullptr;
}
// No parent is needed here, since the rep is found through the starter.
void LYRCommandHeader::BarRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu) { DestroyToolbarRep(starter); }
void LYRCommandHeader::MenuRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu) { DestroyMenuRep(starter); }
void LYRCommandHeader::ContextRepDeletion(LYRCmdStarter* starter, LYRCmdAccessRepVisu) { DestroyCtxMenuRep(starter); }

LYRCmdRep* LYRCommandHeader::CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) {
  if (!starter) return nullptr;
  LYRCmdRep* rep = new LYRCmdStarterRepTBar(starter, parent, this);
  // The rep must exist already, as it is what the palette gets. Outside customizing this call does
  // nothing.
  SetDragDropModeForCommand(parent, rep);
  return rep;
}

void LYRCommandHeader::DestroyToolbarRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = starter ? starter->GetRep() : nullptr;
  if (!rep) return;
  // Must come while the rep still has its parent, which is where the palette is looked up.
  UnsetDragDropModeForCommand(rep);
  // Decided before the rep is deleted below, because it asks the rep for its parent.
  const bool ownsWidget = rep->GetParent() && LYRSysDynamicCast<LYRFrmToolBar>(rep->GetParent());  // else its icon box does
  LYRDialog* widget = TakeWidget(rep);
  if (widget && ownsWidget && LYRFrmCustomizeMode) {
    widget->RequestDelayedDestruction();  // perhaps in the middle of being dragged
  } else if (widget && ownsWidget) {
    LYRDialogProtected::Deletion(widget);
  }
  LYRCommandDeletion(rep);
}

LYRCmdRep* LYRCommandHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return starter ? new LYRCmdStarterRepMenu(starter, parent, this) : nullptr;
}

void LYRCommandHeader::DestroyMenuRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = starter ? starter->GetRep() : nullptr;
  if (!rep) return;
  LYRDialogProtected::Deletion(TakeWidget(rep));
  LYRCommandDeletion(rep);
  // Clears the pointer to the deleted rep, so that a second call finds none and returns at once.
  starter->SetRep(nullptr);
}

LYRCmdRep* LYRCommandHeader::CreateCtxMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return starter ? new LYRCmdStarterRepMenu(starter, parent, this) : nullptr;
}

void LYRCommandHeader::DestroyCtxMenuRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = starter ? starter->GetRep() : nullptr;
  if (!rep) return;
  // Unlike DestroyMenuRep, this deletes no widget and only cuts the rep's link to it. While the
  // main window is being destroyed, even the link is left as it is.
  if (!MainWindowDestroyingFlag) rep->SetDialog(nullptr);  // the item belongs to the contextual menu
  LYRCommandDeletion(rep);
}

void LYRCommandHeader::EndRep(LYRCmdStarter* starter) {
  LYRCmdRep* rep = starter ? starter->GetRep() : nullptr;
  if (!rep) return;
  // The starter forgets the rep first, so nothing that runs during the deletion can reach it
  // through the starter. The widget is not touched.
  starter->SetRep(nullptr);
  LYRCommandDeletion(rep);
}

void LYRCommandHeader::SetDragDropModeForCommand(LYRDialog* parent, LYRCmdRep* rep) {
  LYRPalette* toolbar = CustomisedToolbar(parent);
  if (!toolbar) return;
  toolbar->SetDragDropMode(rep);
  // Reached only for a toolbar under customizing, and skipped when the frame does not offer the
  // interface.
  if (LYRIAfrCustomize_var customize = LYRApplicationFrame::GetFrame()) customize->SetHeaderState(this, LYRDlgSensitive);
}

void LYRCommandHeader::UnsetDragDropModeForCommand(LYRCmdRep* rep) {
  if (LYRPalette* toolbar = CustomisedToolbar(rep->GetParent())) toolbar->UnsetDragDropMode(rep);
}

void LYRCommandHeader::AddRep() {
  // Only the step from 0 to 1 shows the header, and DoShow still sees a count of 0. Two AddRep and
  // two ReleaseRep calls give one DoShow and one DoHide.
  if (!_repCount) DoShow();
  ++_repCount;
}

void LYRCommandHeader::ReleaseRep() {
  // A surplus release is ignored, so the count cannot become negative and DoHide is not called
  // twice.
  if (_repCount < 1) return;
  if (!--_repCount) DoHide();
}
