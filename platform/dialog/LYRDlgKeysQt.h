#pragma once

#include <QObject>

class LYRDlgDocument;
class QKeyEvent;
class QWidget;

// Event filter of the application: the main window gets keys as KeyboardEarly before the focused control sees them. Those with
// which a field edits stay with the field, and most keys of a dialog box stay there.
class LYRDlgKeys : public QObject {
 public:
  static QString NameOf(const QKeyEvent& event);  // "Ctrl+Alt+Shift+Delete"; empty for a modifier alone

 protected:
  bool eventFilter(QObject* object, QEvent* event) override;

 private:
  bool Offer(QKeyEvent* event);

  bool _swallowPress = false;  // the next key press reaches nobody: its key is consumed already
};

// Shows or hides the frame around the focused control, in the window of `where` and in windows that come to the front later.
void LYRDlgShowKeys(QWidget* where, bool shown);
