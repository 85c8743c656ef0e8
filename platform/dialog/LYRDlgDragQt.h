#pragma once

#include <QPoint>
#include <QPointer>
#include <QWidget>

#include "LYRDataObject.h"
#include "LYRDlgValues.h"

class LYRDialog;
class LYRDlgDropOn;
class QEvent;
class QMimeData;

// The drag in progress; there is one at most. LYRDlgProcess holds it.
struct LYRDlgDragState {
  LYRWeak<LYRDialog> source, target;
  LYRHandle<LYRDataObject> data;
  int allowedEffects = 0, keys = 0, effect = 0;
  LYRDropSide side = LYRDropSide::None;
  bool ours = false;       // StartDrag has not returned
  bool inside = false;     // over the program's windows: DRAGENTER was sent, and DRAGLEAVE not yet
  bool leaving = false;    // has left a window, and may enter another
  QPointer<QWidget> line;  // marks the place in a toolbar where the drop would land
  const LYRDlgDropOn* dropOn = nullptr;
};

// Drag and drop: Qt's drag events of the program's windows become notifications of the widgets under the pointer.
struct LYRDlgDrag {
  // The user drags `source`, from `position` in it. `source` sends DragButton, and the handler may call StartDrag.
  static void Begin(LYRDialog* source, const QPoint& position, Qt::KeyboardModifiers keys);
  // Handles a drag event of a window. False: it is another event.
  static bool Filter(QWidget* window, QEvent* event);
};

// For tests: while it lives, a drag ends at once with a drop on that widget, for the offscreen platform knows no drags.
class LYRDlgDropOn {
 public:
  LYRDlgDropOn(const LYRDialog* target, int x, int y);
  ~LYRDlgDropOn();
  Qt::DropAction Play(const QMimeData* data, Qt::DropActions actions) const;  // call it to drop data of another program

 private:
  QPointer<QWidget> _target;
  QPoint _position;
};
