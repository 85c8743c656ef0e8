#pragma once

#include <functional>
#include <QApplication>
#include <QIconEngine>
#include <QPainter>
#include <QPalette>

// An icon that is drawn at each size, in the colour that texts have at the moment.
class LYRDlgDrawnIcon : public QIconEngine {
 public:
  using Draw = std::function<void(QPainter& painter, const QRect& square, const QColor& pen)>;

  explicit LYRDlgDrawnIcon(Draw draw) : _draw(std::move(draw)) {}
  QIconEngine* clone() const override { return new LYRDlgDrawnIcon(_draw); }

  void paint(QPainter* painter, const QRect& rect, QIcon::Mode mode, QIcon::State) override {
    const int side = std::min(rect.width(), rect.height());
    QRect square(0, 0, side, side);
    square.moveCenter(rect.center());
    painter->save();
    if (mode == QIcon::Disabled) painter->setOpacity(kPale);
    _draw(*painter, square, QApplication::palette().color(QPalette::WindowText));
    painter->restore();
  }
  QPixmap pixmap(const QSize& size, QIcon::Mode mode, QIcon::State state) override {
    QPixmap pixmap(size);
    pixmap.fill(Qt::transparent);
    QPainter painter(&pixmap);
    paint(&painter, QRect(QPoint(), size), mode, state);
    return pixmap;
  }

  static constexpr double kPale = 0.35;  // the opacity of icons that cannot be used

 private:
  const Draw _draw;
};
