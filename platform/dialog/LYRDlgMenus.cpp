/*
 * Gives the menu bar, submenus and contextual menus their Qt widgets and faces. Opening a
 * contextual menu, whether through SetVisibility or LYRDlgOpenContextualMenu, ends in Open of its
 * face, which takes a place on the screen and the widget it was opened on. The face also keeps
 * what GetMenuOrigin and GetUnderPointer answer.
 */
#include "LYRDlgMenus.h"

#include <QApplication>
#include <QKeyEvent>
#include <QMenuBar>

#include "LYRDlgMainWindowQt.h"
#include "LYRDlgMenuFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgMenu, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgBarMenu, LYRDlgMenu)
LYR_DEFINE_CLASS(LYRDlgSubMenu, LYRDlgMenu)
LYR_DEFINE_CLASS(LYRDlgContextualMenu, LYRDlgMenu)
LYR_DEFINE_DLG_NOTIFICATION(MenuPointer, LYRNotification)

namespace {

// After Escape Qt gives the keyboard back to the widget that had it in the same window. If a floating bar had it, the menu bar
// would keep it.
class MenuBar : public QMenuBar {
 protected:
  void keyPressEvent(QKeyEvent* event) override {
    QMenuBar::keyPressEvent(event);
    // hasFocus() is asked only after Qt has handled the key: if Escape has already moved the
    // keyboard elsewhere, it stays there.
    LYRDlgMainFace* main = event->key() == Qt::Key_Escape && hasFocus() ? LYRDlgMainFace::Of(LYRDlgFromWidget(this)) : nullptr;
    if (main) main->GiveKeysToDocument();
  }
};

}  // namespace

LYRDlgBarMenu::LYRDlgBarMenu(LYRDialog* mainWindow, const LYRString& name, LYRDlgStyle style)
    : LYRDlgMenu(mainWindow, name, style) {
  auto* bar = new MenuBar;
  // Keeps the bar inside the window on platforms such as macOS, where Qt would otherwise use the
  // system's menu bar.
  bar->setNativeMenuBar(false);
  LYRDlgSetFace(this, new LYRDlgMenuFace(this, bar));
}

LYRDlgSubMenu::LYRDlgSubMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDlgMenu(parent, name, style) {
  auto* menu = new QMenu;
  // menuAction() is the entry that stands for this menu in its parent and opens it.
  LYRDlgSetFace(this, new LYRDlgMenuFace(this, menu, menu->menuAction()));
}

void LYRDlgSubMenu::TellOpenings() { LYRDlgFaceOf<LYRDlgMenuFace>(this)->TellOpenings(); }

LYRDlgContextualMenu::LYRDlgContextualMenu(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDlgMenu(parent, name, style) {
  // Written straight into the data before the face exists, so the menu counts as hidden until it
  // is opened.
  LYRDialogData::Of(this).visibility = LYRDlgHidden;
  LYRDlgSetFace(this, new LYRDlgContextualMenuFace(this));
  if (parent) parent->SetContextualMenu(this);
}

void LYRDlgContextualMenu::SetVisibility(int visibility) {
  auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(this);
  if (!face) return;
  if (visibility & LYRDlgShown) {
    face->Open(QCursor::pos(), LYRDlgFromWidget(QApplication::widgetAt(QCursor::pos())));
  } else {
    face->Close();
  }
}

LYRDialog* LYRDlgContextualMenu::GetMenuOrigin() const {
  auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(this);
  return face ? face->Origin() : nullptr;
}

LYRDialog* LYRDlgContextualMenu::GetUnderPointer() const {
  auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(this);
  return face ? face->UnderPointer() : nullptr;
}

// Takes the first child until none is left, so it relies on Deletion removing the item from the
// children at once. It also ends items made before the menu opened.
void LYRDlgContextualMenu::ClearItems() {
  while (LYRDialog* item = GetChild(0)) LYRDialogProtected::Deletion(item);
}

void LYRDlgOpenContextualMenu(LYRDlgContextualMenu* menu, int x, int y, bool above) {
  auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(menu);
  if (!face) return;
  const QWidget* parent = LYRDlgWidget(menu->GetParentDialog());
  // With a parent widget whose corner is at 100, 200 on the screen, the point 10, 20 becomes 110,
  // 220. Without one, x and y are taken as screen coordinates.
  const QPoint place = parent ? parent->mapToGlobal(QPoint(x, y)) : QPoint(x, y);
  // Searches the whole window, not just the parent, because the point may lie outside the parent.
  // If no child is there, the parent counts as the origin.
  const QWidget* under = parent ? parent->window()->childAt(parent->window()->mapFromGlobal(place)) : nullptr;
  face->Open(place, under ? LYRDlgFromWidget(under) : menu->GetParentDialog(), above);
}
