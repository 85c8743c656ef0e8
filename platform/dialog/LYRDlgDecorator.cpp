/*
 * Provides a window that has no widget of its own and lets its children live in the parent's. Its
 * face passes Area, Insert and Remove to the face above, and does without when there is none. The
 * hooks for title, place and size are empty, as there is no widget to change. Visibility is handed
 * down the tree of owned dialogs instead.
 */
#include "LYRDlgDecorator.h"

#include "LYRDlgWindowFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgDecorator, LYRDlgWindow)

namespace {
// Has no Qt object: Qt would not hide the child windows of a hidden widget, so ShowVisibility goes through them. Children stand
// in the main window.
class DecoratorFace : public LYRDlgWindowFace {
 public:
  explicit DecoratorFace(LYRDialog* dialog) : LYRDlgWindowFace(dialog, nullptr) {}
  void Join(LYRDlgFace*) override {}
  void Leave(LYRDlgFace*) override {}
  void ShowTitle() override {}
  void ShowPlace() override {}
  void ShowSize() override {}
  void Complete() override {}
  void End() override {}
  LYRDlgRect Rect() override { return Asked().rect; }
  QWidget* Area() override { return Above() ? Above()->Area() : nullptr; }
  void Insert(LYRDlgFace* child) override {
    if (LYRDlgFace* above = Above()) above->Insert(child);
  }
  void Remove(LYRDlgFace* child) override {
    if (LYRDlgFace* above = Above()) above->Remove(child);
  }
  void ShowVisibility() override { ShowBelow(Dialog()); }

 private:
  LYRDlgFace* Above() const { return LYRDlgFaceOf<LYRDlgFace>(Asked().parent); }
  static void ShowBelow(LYRDialog* dialog) {
    // Loops over a copy, since a change to the owned list during ShowVisibility would invalidate
    // the iteration.
    for (LYRDialog* child : std::vector(LYRDialogData::Of(dialog).owned)) {
      auto* face = LYRDlgFaceOf<LYRDlgFace>(child);
      if (face && LYRSysDynamicCast<LYRDlgWindow>(child)) face->ShowVisibility();
      // Goes on below children that are not windows too, as windows may hang deeper; a child
      // without a face ends the descent.
      if (face) ShowBelow(child);
    }
  }
};
}  // namespace

LYRDlgDecorator::LYRDlgDecorator(LYRDialog* mainWindowOrNull, const LYRString& name) : LYRDlgWindow(mainWindowOrNull, name, 0) {
  LYRDlgSetFace(this, new DecoratorFace(this));
}
