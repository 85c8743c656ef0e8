/*
 * Keeps the selection of an icon box as a weak reference to a child, turns it into a position on
 * request, and leaves the display to the Qt face.
 */
#include "LYRDlgIconBox.h"

#include "LYRDlgIconBoxFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgIconBox, LYRDialog)

LYRDlgIconBox::LYRDlgIconBox(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, new LYRDlgIconBoxFace(this));
}

int LYRDlgIconBox::GetSelect() const {
  const LYRDialog* selected = _selected.Get();
  for (int i = 0; const LYRDialog* child = selected ? GetChild(i) : nullptr; ++i) {
    if (child == selected) return i;
  }
  return -1;
}

void LYRDlgIconBox::SetSelect(int position, int notify) {
  LYRDialog* child = GetChild(position);
  // A position without a child changes nothing and sends nothing; only -1 goes on with null, which
  // clears the selection.
  if (!child && position != -1) return;
  if (auto* face = LYRDlgFaceOf<LYRDlgIconBoxFace>(this)) face->Select(child);
  if (notify) SendNotification(this, GetIBoxSelectNotification());
}

void LYRDlgIconBox::SetSelect(const LYRString& childName, int notify) {
  for (int i = 0; const LYRDialog* child = GetChild(i); ++i) {
    if (child->GetName() == childName) return SetSelect(i, notify);
  }
}
