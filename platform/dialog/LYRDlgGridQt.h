#pragma once

#include <QGridLayout>

class LYRDlgFace;

// Lays out the children of a widget by their places (LYRDlgPlace), but not before Qt needs the layout.
class LYRDlgGrid : public QGridLayout {
 public:
  static void Rearrange(LYRDlgFace* container);  // call it when children or their places have changed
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
