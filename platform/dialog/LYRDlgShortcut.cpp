/*
 * Shows a pressed key combination as text in a read-only line edit. KeyField catches the keys
 * before QLineEdit handles them, writes their name and calls pressed, through which ShortcutFace
 * sends the EditModify notification.
 */
#include "LYRDlgShortcut.h"

#include <QKeyEvent>
#include <QLineEdit>

#include "LYRDlgFaceQt.h"
#include "LYRDlgKeysQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgShortcut, LYRDialog)

namespace {

class KeyField : public QLineEdit {
 public:
  std::function<void()> pressed;

 protected:
  bool event(QEvent* event) override {
    // Qt sends ShortcutOverride before it runs a shortcut. Accepting it makes the combination
    // arrive here as a KeyPress instead of starting a command.
    const bool asks = event->type() == QEvent::ShortcutOverride;
    if (!asks && event->type() != QEvent::KeyPress) return QLineEdit::event(event);
    const auto& key = *static_cast<QKeyEvent*>(event);
    if (!Takes(key)) return asks ? QLineEdit::event(event) : QWidget::event(event);
    event->accept();
    const QString name = LYRDlgKeys::NameOf(key);
    if (asks || name.isEmpty()) return true;
    setText(name);
    // Called after setText, so a handler that calls GetKeys reads the new combination. SetKeys
    // does not come through here and sends nothing.
    pressed();
    return true;
  }

 private:
  // Modifiers are tested first, so Ctrl+Tab is taken but Tab is not. F5 has no text and is taken;
  // a plain "a" is printable and is refused.
  static bool Takes(const QKeyEvent& key) {
    if (key.modifiers() & (Qt::ControlModifier | Qt::AltModifier)) return true;
    switch (key.key()) {
      case Qt::Key_Tab:
      case Qt::Key_Backtab:
      case Qt::Key_Return:
      case Qt::Key_Enter:
      case Qt::Key_Escape:
        return false;
      default:
        return key.text().isEmpty() || !key.text().front().isPrint();
    }
  }
};

class ShortcutFace : public LYRDlgFace {
 public:
  explicit ShortcutFace(LYRDialog* dialog) : LYRDlgFace(dialog, new KeyField) {
    Field()->setReadOnly(true);  // a key combination appears as a whole
    Field()->pressed = [this] { Send(LYRDlgShortcut::GetEditModifyNotification()); };
  }
  bool LaysOut() const override { return false; }
  KeyField* Field() const { return static_cast<KeyField*>(Widget()); }
};

ShortcutFace* FaceOf(const LYRDialog* field) { return LYRDlgFaceOf<ShortcutFace>(field); }

}  // namespace

LYRDlgShortcut::LYRDlgShortcut(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, new ShortcutFace(this));
}

void LYRDlgShortcut::SetKeys(const LYRUnicodeString& keys) {
  if (auto* face = FaceOf(this)) face->Field()->setText(LYRToQt(keys));
}

LYRUnicodeString LYRDlgShortcut::GetKeys() const {
  auto* face = FaceOf(this);
  return face ? LYRFromQt(face->Field()->text()) : LYRUnicodeString();
}
