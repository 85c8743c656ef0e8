/*
 * Finds the Qt object behind a dialog through its face, and the dialog behind a widget by walking
 * up the widget's parents.
 */
#include "LYRDlgQt.h"

#include <QWidget>

#include "LYRDlgProcessQt.h"

namespace {
// For the widget classes of other libraries, which place their children themselves.
class ForeignFace : public LYRDlgFace {
 public:
  using LYRDlgFace::LYRDlgFace;
  bool LaysOut() const override { return false; }
};
}  // namespace

void LYRDlgSetWidget(LYRDialog* dialog, QWidget* widget) { LYRDlgSetFace(dialog, new ForeignFace(dialog, widget)); }

QWidget* LYRDlgWidget(const LYRDialog* dialog) {
  auto* face = LYRDlgFaceOf<LYRDlgFace>(dialog);
  return face ? face->Widget() : nullptr;
}

QAction* LYRDlgAction(const LYRDialog* dialog) {
  auto* face = LYRDlgFaceOf<LYRDlgFace>(dialog);
  return face ? face->Action() : nullptr;
}

LYRDialog* LYRDlgFromWidget(const QWidget* widget) {
  const auto& faces = LYRDlgProcess::Get().faces;
  for (; widget; widget = widget->parentWidget()) {
    // The nearest widget with a face ends the walk, even if its Dialog() is null: dialogs further
    // up are not tried then.
    if (LYRDlgFace* face = faces.value(widget)) return face->Dialog();
  }
  return nullptr;
}
