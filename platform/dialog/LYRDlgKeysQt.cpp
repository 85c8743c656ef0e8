#include "LYRDlgKeysQt.h"

#include <algorithm>
#include <QApplication>
#include <QKeyEvent>
#include <QKeySequence>
#include <QToolBar>
#include <QWindow>

#include "LYRDlgDocument.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgShortcut.h"
#include "LYRQtText.h"

// On the left the names that Qt gives to keys; on the right those in the catalogs, with which they are compared.
constexpr std::pair<const char*, const char*> kNames[] = {{"Del", "Delete"}, {"Ins", "Insert"}, {"Esc", "Escape"}};

static QString NameOfKey(int key) {
  const QString name = QKeySequence(key).toString(QKeySequence::PortableText);
  for (const auto& [qt, ours] : kNames) {
    if (name == qt) return ours;
  }
  return name;
}

bool LYRDlgIsShortcut(const LYRUnicodeString& keys) {
  QString name = LYRToQt(keys);
  for (const char* modifier : {"Ctrl+", "Alt+", "Shift+"}) {
    if (const qsizetype start = name.indexOf(modifier, 0, Qt::CaseInsensitive); start >= 0) name.remove(start, qstrlen(modifier));
  }
  const QKeySequence sequence = QKeySequence::fromString(name, QKeySequence::PortableText);
  return sequence.count() == 1 && !name.compare(NameOfKey(sequence[0].key()), Qt::CaseInsensitive);
}

QString LYRDlgKeys::NameOf(const QKeyEvent& event) {
  switch (event.key()) {
    case 0:
    case Qt::Key_unknown:
    case Qt::Key_Control:
    case Qt::Key_Alt:
    case Qt::Key_AltGr:
    case Qt::Key_Shift:
    case Qt::Key_Meta:
    case Qt::Key_CapsLock:
    case Qt::Key_NumLock:
    case Qt::Key_ScrollLock:
      return {};
  }
  QString name = NameOfKey(event.key());
  if (event.modifiers() & Qt::ShiftModifier) name.prepend("Shift+");
  if (event.modifiers() & Qt::AltModifier) name.prepend("Alt+");
  if (event.modifiers() & Qt::ControlModifier) name.prepend("Ctrl+");
  return name;
}

// An open web page hands its keys on to a window that has no place on the screen, and to objects on which any call may crash. So
// `object` is only compared with the windows that Qt knows.
static bool IsWindowOnScreen(const QObject* object) {
  return std::ranges::any_of(QGuiApplication::allWindows(),
                             [object](const QWindow* window) { return window == object && window->handle(); });
}

// A key of a floating bar may start a command that docks the bar, which ends its window.
static bool IsFloatingBar(const QObject* window) {
  return qobject_cast<QToolBar*>(QWidget::find(static_cast<const QWindow*>(window)->winId()));
}

void LYRDlgShowKeys(QWidget* where, bool shown) {
  LYRDlgProcess::Get().showsKeys = shown;
  where->window()->setAttribute(Qt::WA_KeyboardFocusChange, shown);
}

// A frame shows which control has the keyboard from Tab on until a click, also when another program or a box was in front
// meanwhile. By themselves, some versions of Qt never end this, and others do so with each change of the window.
static void ShowKeysAfter(Qt::FocusReason reason) {
  QWidget* popup = QApplication::activePopupWidget();
  QWidget* window = popup ? popup : QApplication::activeWindow();
  if (!window) return;
  const bool isTab = reason == Qt::TabFocusReason || reason == Qt::BacktabFocusReason || reason == Qt::ShortcutFocusReason;
  const bool byUser = isTab && window->testAttribute(Qt::WA_KeyboardFocusChange);  // else a window has come to the front
  LYRDlgShowKeys(window, reason != Qt::MouseFocusReason && (byUser || LYRDlgProcess::Get().showsKeys));
}

// Qt asks the window first, once a key, whether somebody overrides a shortcut. Later the key itself comes, and again at each
// widget that it climbs to.
bool LYRDlgKeys::eventFilter(QObject* object, QEvent* event) {
  if (event->type() == QEvent::FocusIn && object == QApplication::focusWidget())
    ShowKeysAfter(static_cast<QFocusEvent*>(event)->reason());
  const bool asks = event->type() == QEvent::ShortcutOverride;
  if ((!asks && event->type() != QEvent::KeyPress) || !IsWindowOnScreen(object)) return false;
  if (IsFloatingBar(object)) return !asks && Offer(static_cast<QKeyEvent*>(event));  // Qt needs the bar until the key has come
  if (!asks) return std::exchange(_swallowPress, false);
  _swallowPress = Offer(static_cast<QKeyEvent*>(event));
  if (_swallowPress) event->accept();
  return _swallowPress;
}

// Asks the focused field whether it edits with that key.
static bool FieldKeeps(const QKeyEvent& event) {
  QWidget* field = QApplication::focusWidget();
  if (!field) return false;
  QKeyEvent question(QEvent::ShortcutOverride, event.key(), event.modifiers(), event.text());
  question.ignore();
  QCoreApplication::sendEvent(field, &question);
  return question.isAccepted();
}

// Whether a key goes to the main window first. All keys do that are pressed in it, in a floating bar or in a view on the whole
// screen; in a box function keys and those with Ctrl or Alt; in a box that blocks the others only F1.
static bool LeavesWindow(const QKeyEvent& event) {
  const LYRDlgProcess& process = LYRDlgProcess::Get();
  const bool isFunctionKey = event.key() >= Qt::Key_F1 && event.key() <= Qt::Key_F35;
  if (process.blockedWindows) return event.key() == Qt::Key_F1;
  LYRDialog* source = LYRDlgFromWidget(QApplication::activeWindow());
  if (!source) return false;
  const bool isBox = source != process.mainWindow.Get() && source->IsAKindOf("LYRDlgWindow");
  return !isBox || isFunctionKey || event.modifiers() & (Qt::ControlModifier | Qt::AltModifier);
}

bool LYRDlgKeys::Offer(QKeyEvent* event) {
  // Bars must not change or go by a key while the user drags one.
  if (QGuiApplication::mouseButtons() && qobject_cast<QToolBar*>(QWidget::mouseGrabber())) return true;
  LYRDlgProcess& process = LYRDlgProcess::Get();
  LYRDlgDocument* window = process.mainWindow.Get();
  if (!window || !QApplication::activeWindow() || QApplication::activePopupWidget() || !LeavesWindow(*event)) return false;
  const QString name = NameOf(*event);
  if (name.isEmpty() || FieldKeeps(*event)) return false;

  process.keys = LYRFromQt(name);
  process.keyConsumed = false;
  LYRApplication::RunEvent(
      [window] { window->SendNotification(window, LYRDlgDocumentProtected::GetKeyboardEarlyNotification(window)); });
  process.keys = LYRUnicodeString();
  return process.keyConsumed;
}

LYRNotification* LYRDlgDocumentProtected::GetKeyboardEarlyNotification(LYRDlgDocument*) {
  return LYRDlgPrototype<LYRDlgKeyboardEarlyNotification>();
}
LYRUnicodeString LYRDlgDocumentProtected::GetCurrentKeyboardCombination(LYRDlgDocument*) { return LYRDlgProcess::Get().keys; }
void LYRDlgDocumentProtected::SetKeyboardEventConsumedStatus(LYRDlgDocument*, int consumed) {
  LYRDlgProcess::Get().keyConsumed = consumed;
}
