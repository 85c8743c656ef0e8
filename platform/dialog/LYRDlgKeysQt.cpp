#include "LYRDlgKeysQt.h"

#include <QApplication>
#include <QKeyEvent>
#include <QKeySequence>
#include <QWindow>

#include "LYRDlgDocument.h"
#include "LYRDlgFaceQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRQtText.h"

// Qt's names on the left; on the right those of the catalogs, with which the text is compared.
constexpr std::pair<const char*, const char*> kNames[] = {{"Del", "Delete"}, {"Ins", "Insert"}, {"Esc", "Escape"}};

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
  QString name = QKeySequence(event.key()).toString(QKeySequence::PortableText);
  for (const auto& [qt, ours] : kNames) {
    if (name == qt) name = ours;
  }
  if (event.modifiers() & Qt::ShiftModifier) name.prepend("Shift+");
  if (event.modifiers() & Qt::AltModifier) name.prepend("Alt+");
  if (event.modifiers() & Qt::ControlModifier) name.prepend("Ctrl+");
  return name;
}

// Qt asks the window first, once a key, whether somebody overrides a shortcut. Later the key itself comes, and again at each
// widget that it climbs to.
bool LYRDlgKeys::eventFilter(QObject* object, QEvent* event) {
  const bool asks = event->type() == QEvent::ShortcutOverride;
  if ((!asks && event->type() != QEvent::KeyPress) || !object->isWindowType()) return false;
  if (!asks) return std::exchange(_swallowPress, false);
  _swallowPress = Offer(static_cast<QKeyEvent*>(event));
  if (_swallowPress) event->accept();
  return _swallowPress;
}

// The focused field tells itself whether it edits with that key.
static bool FieldKeeps(const QKeyEvent& event) {
  QWidget* field = QApplication::focusWidget();
  if (!field) return false;
  QKeyEvent question(QEvent::ShortcutOverride, event.key(), event.modifiers(), event.text());
  question.ignore();
  QCoreApplication::sendEvent(field, &question);
  return question.isAccepted();
}

bool LYRDlgKeys::Offer(QKeyEvent* event) {
  LYRDlgProcess& process = LYRDlgProcess::Get();
  LYRDlgDocument* window = process.mainWindow.Get();
  QWidget* active = QApplication::activeWindow();
  if (!window || !active || process.blockedWindows || QApplication::activePopupWidget()) return false;
  // From the main window and what stands in it or has left it for a while: a floating bar, a view on the whole screen. Not from
  // boxes.
  LYRDialog* source = LYRDlgFromWidget(active);
  if (!source || (source != window && source->IsAKindOf("LYRDlgWindow"))) return false;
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
