#pragma once

#include <QGridLayout>

class LYRDlgFace;

// The layout of a widget's children, worked out from their places when somebody needs it: a box gets its children one by one, and
// each may move those behind it.
class LYRDlgGrid : public QGridLayout {
 public:
  static void Rearrange(LYRDlgFace* container);  // children or their places have changed
  static LYRDlgGrid* Of(LYRDlgFace* container);  // made on first request; null: the widget has another layout

  void setGeometry(const QRect& rect) override;
  QSize sizeHint() const override;
  QSize minimumSize() const override;
  QSize maximumSize() const override;
  Qt::Orientations expandingDirections() const override;
  bool hasHeightForWidth() const override;
  int heightForWidth(int width) const override;

 private:
  LYRDlgGrid(LYRDlgFace* container, QWidget* area);
  void Settle() const;
  void Place();

  LYRDlgFace* _container;
  mutable bool _due = false;
};
