#pragma once

#include <QPointer>
#include <QWidget>
#include <vector>

#include "LYRBase.h"

struct LYRViewNumbers;
class LYRViewer;
class LYRVizDisplayContext;
class LYRVizScene;
struct LYRViewerInside;

// The Qt widget of a viewer. It paints what the viewpoints show, and tells the viewer what the user does. Qt may keep it a little
// longer than the viewer lives; it does nothing then.
class LYRVizArea : public QWidget {
 public:
  explicit LYRVizArea(LYRViewer* viewer);

  void ShowFullScreen(bool on, bool withoutPanels);
  // withAccents: what is highlighted or preselected stands out. contextOrNull null: all lines are thin.
  static void PaintScene(QPainter& painter, const LYRVizScene& scene, const LYRVizDisplayContext* contextOrNull,
                         bool withAccents);

 protected:
  bool event(QEvent* event) override;
  void paintEvent(QPaintEvent*) override;
  void mousePressEvent(QMouseEvent* event) override;
  void mouseDoubleClickEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;
  void leaveEvent(QEvent*) override;
  void keyPressEvent(QKeyEvent* event) override;
  void contextMenuEvent(QContextMenuEvent* event) override;

 private:
  template <class Body>
  void Handle(Body body);  // calls body with the viewer's LYRViewerInside; does nothing once the viewer has ended
  void Press(QMouseEvent* event, int clickCount);

  static void PaintGround(QPainter& painter, const LYRVizScene& scene, bool room);
  void PaintAxis(QPainter& painter, const LYRViewNumbers& view) const;
  static void PaintTrap(QPainter& painter, const LYRViewerInside& inside);
  bool ShowsFocus() const;
  void PaintFocus(QPainter& painter) const;

  LYRWeak<LYRViewer> _viewer;
  std::vector<QPointer<QWidget>> _panels;  // hidden for the full screen
};
