/*
 * Connects menus and their items to Qt's menus and actions. An item runs its act when Qt triggers
 * its action. A contextual menu goes from Closed to Opened in Open, to Leaving when Qt hides it,
 * and back to Closed in Finish, which tells the dialog and deletes the items added since Open.
 * Finish has to wait for a chosen item, so Choice objects count the acts that are still running.
 */
#include "LYRDlgMenuFaceQt.h"

#include <algorithm>
#include <QApplication>
#include <QMouseEvent>

#include "LYRDlgMenus.h"
#include "LYRDlgPointerQt.h"
#include "LYRQtText.h"

// Menus

void LYRDlgMenuFace::ShowTitle() {
  if (Action()) LYRDlgItemFace::Dress(this);
}

void LYRDlgMenuFace::Insert(LYRDlgFace* child) {
  if (child->Action()) Widget()->addAction(child->Action());
}

void LYRDlgMenuFace::Remove(LYRDlgFace* child) {
  if (child->Action()) Widget()->removeAction(child->Action());
}

// aboutToShow comes before the menu is on the screen, so a handler can still fill it.
void LYRDlgMenuFace::TellOpenings() {
  const auto tell = [this](int visibility) {
    Handle([visibility](LYRDialog* menu) {
      LYRDlgVisibilityNotification notification(visibility);
      menu->SendNotification(menu, &notification);
    });
  };
  const auto* menu = static_cast<QMenu*>(Widget());
  connect(menu, &QMenu::aboutToShow, this, [tell] { tell(LYRDlgShown); });
  connect(menu, &QMenu::aboutToHide, this, [tell] { tell(LYRDlgHidden); });
}

// Items

LYRDlgItemFace::LYRDlgItemFace(LYRDialog* dialog, Act act) : LYRDlgFace(dialog, nullptr, new QAction) {
  connect(Action(), &QAction::triggered, this, [this, act](bool checked) {
    Handle([act, checked](LYRDialog* dialog) {
      // Lives until act returns. Should act run an event loop of its own, the queued end of the
      // menu finds this choice and does not delete the item in use.
      const LYRDlgContextualMenuFace::Choice choice(dialog);
      act(dialog, checked);
    });
  });
}

void LYRDlgItemFace::Dress(LYRDlgFace* face) {
  const LYRDialogData& asked = face->Asked();
  // Qt shows what follows the tab in the column for shortcuts. It is text only; no shortcut is set
  // on the action here.
  const QString keys = asked.accelerator.IsEmpty() ? QString() : '\t' + LYRToQt(asked.accelerator);
  face->Action()->setText(face->MarkedTitle() + keys);
  const QIcon icon = asked.icons.normal.IsEmpty() ? QIcon() : LYRDlgIcon(asked.icons.normal);
  if (icon.cacheKey() != face->Action()->icon().cacheKey()) face->Action()->setIcon(icon);  // Qt lays the menu bar out each time
}

void LYRDlgItemFace::ShowTitle() { Dress(this); }

// setChecked does not emit triggered, so showing a state does not run the act.
void LYRDlgItemFace::ShowState() { Action()->setChecked(Asked().state == LYRDlgCheckOn); }

// Contextual menus

LYRDlgContextualMenuFace::LYRDlgContextualMenuFace(LYRDlgContextualMenu* dialog) : LYRDlgMenuFace(dialog, new QMenu) {
  connect(Menu(), &QMenu::aboutToHide, this, [this] {
    if (_state != Opened) return;
    _state = Leaving;
    const auto finish = [this] { Handle([this](LYRDialog*) { FinishUnlessChoosing(); }); };
    // Qt hides the menu before it triggers the chosen action. The end is queued so that the item
    // still exists by then.
    QMetaObject::invokeMethod(this, finish, Qt::QueuedConnection);
  });
  connect(Menu(), &QMenu::hovered, this, [this](QAction* entry) { entry->showStatusText(Menu()); });
  LYRDlgWatchPointer(Menu());
  Menu()->installEventFilter(this);
}

// An open menu gets all that the mouse does.
bool LYRDlgContextualMenuFace::eventFilter(QObject*, QEvent* event) {
  if (event->type() != QEvent::MouseMove && event->type() != QEvent::MouseButtonPress) return false;
  const auto* mouse = static_cast<QMouseEvent*>(event);
  if (Menu()->rect().contains(mouse->position().toPoint())) return false;
  QWidget* under = QApplication::widgetAt(mouse->globalPosition().toPoint());
  LYRDialog* dialog = under ? LYRDlgFromWidget(under) : nullptr;
  if (!dialog || dialog == _underPointer.Get()) return false;
  // Remembered so that moves within the same dialog send nothing more. The pointer is weak, as
  // that dialog may end while the menu is open.
  _underPointer = LYRWeak<LYRDialog>(dialog);
  Send(LYRDlgContextualMenu::GetMenuPointerNotification());
  return false;
}

void LYRDlgContextualMenuFace::Join(LYRDlgFace* parentOrNull) {
  QWidget* above = parentOrNull ? parentOrNull->Widget() : nullptr;
  // setParent without flags would turn the menu into a plain child widget, so its window flags are
  // passed again.
  if (above) Menu()->setParent(above->window(), Menu()->windowFlags());
}

void LYRDlgContextualMenuFace::Leave(LYRDlgFace*) {
  Menu()->hide();
  Menu()->setParent(nullptr, Menu()->windowFlags());
}

std::vector<LYRWeak<LYRDialog>> LYRDlgContextualMenuFace::Items() const {
  const std::vector<LYRDialog*>& items = Asked().owned;
  return {items.begin(), items.end()};
}

// Stores the visibility first, so that handlers read the new value. They may also end the dialog,
// which is why Open and Finish check Dialog() again afterwards.
void LYRDlgContextualMenuFace::Tell(int visibility) {
  LYRDialog* dialog = Dialog();
  Asked().visibility = visibility;
  LYRDlgVisibilityNotification notification(visibility);
  dialog->SendNotification(dialog, &notification);
}

void LYRDlgContextualMenuFace::Open(const QPoint& place, LYRDialog* originOrNull, bool above) {
  FinishUnlessChoosing();  // a right click elsewhere closes it first
  if (!Dialog() || _state != Closed) return;
  _state = Opened;
  _origin = LYRWeak<LYRDialog>(originOrNull);
  // Must be noted before Tell, whose handlers may add items for this opening. With 2 items here
  // and 5 in Finish, 3 are deleted.
  _itemsFromBefore = Items();
  Tell(LYRDlgShown);
  if (!Dialog() || _state != Opened) return;
  // An empty menu is not popped up, so no aboutToHide would come to finish it.
  if (Menu()->isEmpty()) return Finish();
  // With `above`, the lower edge lies at the place: for y 500 and a height of 120 the menu begins
  // at 380.
  Menu()->popup(above ? place - QPoint(0, Menu()->sizeHint().height()) : place);
}

void LYRDlgContextualMenuFace::Close() { Menu()->close(); }

void LYRDlgContextualMenuFace::FinishUnlessChoosing() {
  if (_state == Leaving && !_choices) Finish();
}

void LYRDlgContextualMenuFace::Finish() {
  _state = Closed;
  Tell(LYRDlgHidden);
  // A handler may have ended the dialog or opened the menu again; the items then are no longer
  // this call's to delete.
  if (!Dialog() || _state != Closed) return;
  std::vector<LYRWeak<LYRDialog>> newItems = Items();
  std::erase_if(newItems,
                [this](const auto& item) { return std::ranges::find(_itemsFromBefore, item) != _itemsFromBefore.end(); });
  for (const LYRWeak<LYRDialog>& item : newItems) LYRDialogProtected::Deletion(item.Get());
}

LYRDlgContextualMenuFace::Choice::Choice(const LYRDialog* item) {
  // The item may stand in a submenu, so the search goes up to the contextual menu around it.
  LYRDialog* menu = item->GetParentDialog();
  while (menu && !menu->IsAKindOf("LYRDlgContextualMenu")) menu = menu->GetParentDialog();
  _menu = LYRWeak<LYRDialog>(menu);
  if (auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(menu)) ++face->_choices;
}

LYRDlgContextualMenuFace::Choice::~Choice() {
  if (auto* face = LYRDlgFaceOf<LYRDlgContextualMenuFace>(_menu.Get())) {
    // Counted down first, since FinishUnlessChoosing does nothing while a choice is left. It
    // finishes the menu here if the queued call came too early.
    --face->_choices;
    face->FinishUnlessChoosing();
  }
}
