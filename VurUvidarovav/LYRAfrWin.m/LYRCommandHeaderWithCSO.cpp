/*
 * Makes command headers available or unavailable by the size of the current editor's selection:
 * the base class wants at least one element, the derived one exactly one. Copying a header looks
 * up the current editor, keeps its selection object and subscribes to its change notification.
 * Each notification then runs CheckCSO again on the selection that was kept.
 */
#include "LYRCommandHeaderWithCSO.h"

#include "LYRAfrAvailabilityMode.h"
#include "LYRCSO.h"
#include "LYRFrmEditor.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCommandHeaderWithCSO, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCommandHeaderWithCSOSimple, LYRCommandHeaderWithCSO)
LYR_MEMBERS(LYRCommandHeaderWithCSO, LYRCommandHeader) { Creator(); }
LYR_MEMBERS(LYRCommandHeaderWithCSOSimple, LYRCommandHeader) { Creator(); }

LYRCommandHeaderWithCSO::LYRCommandHeaderWithCSO(const LYRCommandHeaderWithCSO& source) : LYRCommandHeader(source) {
  FollowSelection();
}

LYRCSO* LYRCommandHeaderWithCSO::GetSelection() const { return _selection.Get(); }

void LYRCommandHeaderWithCSO::FollowSelection() {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  // An editor that has no selection object leaves the header as it is. With no editor at all the
  // check below still runs, on whatever _selection holds.
  if (editor && !editor->GetCSO()) return;
  if (editor) {
    _selection = editor->GetCSO();
    AddCallback(this, _selection.Get(), LYRCSOChangeNotification::ClassName(), &LYRCommandHeaderWithCSO::SelectionChanged);
  }
  LYRCommandHeaderWithCSO::CheckCSO(_selection.Get());
}

void LYRCommandHeaderWithCSO::SelectionChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  CheckCSO(_selection.Get());
}

void LYRCommandHeaderWithCSO::CheckCSO(LYRCSO* selectionOrNull) {
  SetSelectionFits(selectionOrNull && selectionOrNull->GetSize() > 0);
}

// Dozens of headers hear each change of the selection: those whose state stays the same announce nothing.
void LYRCommandHeaderWithCSO::SetSelectionFits(bool fits) {
  if (fits == bool(GetAvailability(LYRAfrAvailabilityMode::Normal))) return;
  if (fits) {
    BecomeAvailable();
  } else {
    BecomeUnavailable();
  }
}

LYRCommandHeaderWithCSOSimple::LYRCommandHeaderWithCSOSimple(const LYRCommandHeaderWithCSOSimple& source)
    : LYRCommandHeaderWithCSO(source) {
  // The base constructor has already applied the looser rule: with three elements selected it made
  // the header available, and this second check takes that back.
  LYRCommandHeaderWithCSOSimple::CheckCSO(GetSelection());
}

void LYRCommandHeaderWithCSOSimple::CheckCSO(LYRCSO* selectionOrNull) {
  SetSelectionFits(selectionOrNull && selectionOrNull->GetSize() == 1);
}
