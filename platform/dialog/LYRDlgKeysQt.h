#pragma once

#include <QObject>

class LYRDlgDocument;
class QKeyEvent;
class QWidget;

// Filter of the application. It shows the main window each key before the focused control sees it.
class LYRDlgKeys : public QObject {
 public:
  static QString NameOf(const QKeyEvent& event);  // "Ctrl+Alt+Shift+Delete"; empty for a modifier alone

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  bool Offer(QKeyEvent* event);

  bool _swallowPress = false;  // the key was consumed; its press is still to come
};

// Whether frames show where the keys are, in this window and in those that get them next.
void LYRDlgShowKeys(QWidget* where, bool shown);
