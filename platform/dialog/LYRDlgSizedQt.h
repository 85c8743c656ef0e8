#pragma once

#include <QSize>

// The size in pixels that replaces sizeHint and minimumSizeHint of the Qt widget. -1: Qt's own value stays.
struct LYRDlgAskedSize {
  virtual ~LYRDlgAskedSize() = default;
  int width = -1, height = -1;
};

template <class Widget>
class LYRDlgSized : public Widget, public LYRDlgAskedSize {
 public:
  QSize sizeHint() const override { return Adjusted(Widget::sizeHint()); }
  QSize minimumSizeHint() const override { return Adjusted(Widget::minimumSizeHint()); }

 private:
  QSize Adjusted(const QSize& size) const {
    return {LYRDlgAskedSize::width < 0 ? size.width() : LYRDlgAskedSize::width,
            LYRDlgAskedSize::height < 0 ? size.height() : LYRDlgAskedSize::height};
  }
};

template <class Widget>
void LYRDlgSetNaturalSize(Widget* widget, int width, int height) {  // -1: keeps what was set before
  auto* size = dynamic_cast<LYRDlgAskedSize*>(widget);
  if (!size) return;
  if (width >= 0) size->width = width;
  if (height >= 0) size->height = height;
  widget->updateGeometry();
}
