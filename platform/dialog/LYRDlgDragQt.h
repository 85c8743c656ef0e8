#pragma once

#include <QPoint>
#include <QPointer>
#include <QWidget>

class LYRDialog;
class QEvent;
class QMimeData;

// Drag and drop: Qt's drag events of the program's windows become notifications of the widgets under the pointer.
struct LYRDlgDrag {
  // The user drags this widget: DragButton, whose handler may call StartDrag.
  static void Begin(LYRDialog* source, const QPoint& position, Qt::KeyboardModifiers keys);
  // A drag event of a window; answers whether it was one.
  static bool Filter(QWidget* window, QEvent* event);
};

// For tests: while it lives, drags end at once on that widget, as if the user had dropped there. The offscreen platform knows no
// drags.
class LYRDlgDropOn {
 public:
  LYRDlgDropOn(const LYRDialog* target, int x, int y);
  ~LYRDlgDropOn();
  Qt::DropAction Play(const QMimeData* data, Qt::DropActions actions) const;

 private:
  QPointer<QWidget> _target;
  QPoint _position;
};
