#pragma once

#include <QSize>

// The natural size that callers gave in characters and lines; -1: the one of Qt.
struct LYRDlgNaturalSize {
  virtual ~LYRDlgNaturalSize() = default;
  int width = -1, height = -1;
};

template <class Widget>
class LYRDlgSized : public Widget, public LYRDlgNaturalSize {
 public:
  QSize sizeHint() const override { return Adjusted(Widget::sizeHint()); }
  QSize minimumSizeHint() const override { return Adjusted(Widget::minimumSizeHint()); }

 private:
  QSize Adjusted(const QSize& size) const {
    return {LYRDlgNaturalSize::width < 0 ? size.width() : LYRDlgNaturalSize::width,
            LYRDlgNaturalSize::height < 0 ? size.height() : LYRDlgNaturalSize::height};
  }
};

template <class Widget>
void LYRDlgSetNaturalSize(Widget* widget, int width, int height) {  // -1: stays
  auto* size = dynamic_cast<LYRDlgNaturalSize*>(widget);
  if (!size) return;
  if (width >= 0) size->width = width;
  if (height >= 0) size->height = height;
  widget->updateGeometry();
}
