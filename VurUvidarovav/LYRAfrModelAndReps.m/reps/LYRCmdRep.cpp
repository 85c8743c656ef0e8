/*
 * Ties a rep to the access it shows, and to a dialog widget or a view that shows it. The getters
 * can give null, as the access, the widget and the view may be absent. Drag notifications become
 * LYRFrameDnDNotification messages for the father, and the type string of the access tells derived
 * reps which view factory to ask for.
 */
#include "LYRCmdRep.h"

#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrModelView.h"
#include "LYRCmdAccess.h"
#include "LYRDialog.h"
#include "LYRDrag.h"
#include "LYRFrameDnDNotification.h"
#include "LYRInteractiveApplication.h"

LYRCmdRep::LYRCmdRep(LYRCmdAccess* accessOrNull, LYRCommand* parent)
    : LYRCommand(parent, accessOrNull ? "CmdButton_" + accessOrNull->GetName() : LYRString("CmdButton_")),
      _access(accessOrNull),
      _parent(parent) {}

LYRCmdAccess* LYRCmdRep::GetAccess() const { return _access.Get(); }
LYRDialog* LYRCmdRep::GetParent() const { return LYRSysDynamicCast<LYRDialog>(_parent.Get()); }
LYRDialog* LYRCmdRep::GetDialog() const { return _dialog.Get(); }
void LYRCmdRep::SetDialogMember(LYRDialog* widgetOrNull) { _dialog = widgetOrNull; }
void LYRCmdRep::SetDialog(LYRDialog* widgetOrNull) { SetDialogMember(widgetOrNull); }
LYRAfrModelView* LYRCmdRep::GetAccessView() const { return _view.Get(); }
void LYRCmdRep::SetAccessView(LYRAfrModelView* viewOrNull) { _view = viewOrNull; }
// The member is cleared before the widget is destroyed, so a call that comes back here meanwhile
// finds no view and returns. The view object itself goes later, by delayed destruction.
void LYRCmdRep::DeleteAccessView() {
  LYRAfrModelView* view = GetAccessView();
  if (!view) return;
  SetAccessView(nullptr);
  view->DestroyWidget();
  view->RequestDelayedDestruction();
}

void LYRCmdRep::Free() {
  if (LYRDialog* widget = GetDialog()) widget->SetSensitivity(LYRDlgSensitive);
}
void LYRCmdRep::Freeze() {
  if (LYRDialog* widget = GetDialog()) widget->SetSensitivity(LYRDlgInsensitive);
}

// Gives 1 for the drag notifications handled here and 0 for others. LYRCmdStarterRep looks for its
// clicks first and passes on what is left.
LYRNotifPropagationMode LYRCmdRep::AnalyseNotification(LYRCommand* from, LYRNotification* n) {
  if (n->IsAKindOf(LYRDlgDragButtonNotification::ClassName())) {
    DoStartDrag(from, n);
  } else if (n->IsAKindOf(LYRDlgEndDropNotification::ClassName()) || n->IsAKindOf(LYRDlgCancelDragNotification::ClassName())) {
    DoEndDrop(from, n);
  } else {
    return 0;
  }
  return 1;
}

// The father learns which access is dragged before the application starts the drag. A move is
// offered in customise mode 1, otherwise just a copy.
void LYRCmdRep::DoStartDrag(LYRCommand*, LYRNotification*) {
  const auto started = LYRNew<LYRFrameDnDNotification>(LYRFrameDnDNotification::DragStarted);
  started->SetAccess(GetAccess());
  SendNotification(GetFather(), started.Get());
  auto* application = LYRInteractiveApplication::Get();
  if (application) application->StartDrag(LYRGetSystemDrag(), LYRFrmCustomizeMode == 1 ? LYRDropCopy | LYRDropMove : LYRDropCopy);
}

void LYRCmdRep::DoEndDrop(LYRCommand*, LYRNotification* n) {
  if (auto* drop = LYRSysDynamicCast<LYRDlgDragNotification>(n))
    SendNotification(GetFather(),
                     LYRNew<LYRFrameDnDNotification>(LYRFrameDnDNotification::DropEnded, drop->GetDropEffect()).Get());
  LYROpenDrag();
  LYRCloseDrag(0);
}

HRESULT LYRCmdRep::GetAccessRepresentationType(LYRString& type) const {
  LYRCmdAccess* access = GetAccess();
  if (!access) return E_FAIL;
  type = access->GetRepresentationType();
  if (type.IsEmpty()) return E_FAIL;
  // Old records name the types of a cascade's levels without the underscore.
  static constexpr char cascade[] = "AfrRep3LevelCascade";
  if (type.SearchSubString(cascade) >= 0 && type.SearchSubString("_") < 0 &&
      !IsNewRecordVersion("MigrationToDecl3LvlCascade", 1)) {
    // sizeof counts the closing zero, so the cut is at 19: "AfrRep3LevelCascadeTop" becomes
    // "AfrRep3LevelCascade_Top". The new type is stored in the access, and the next call finds the
    // underscore and leaves it alone.
    type = LYRString(cascade) + "_" + type.SubString(sizeof cascade - 1);
    access->SetRepresentationType(type);
  }
  return S_OK;
}
