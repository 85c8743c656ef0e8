#include "LYRDlgStyleQt.h"

#include <QApplication>
#include <QMainWindow>
#include <QPainter>
#include <QProxyStyle>
#include <QStyleOption>

namespace {

// Fusion borders each toolbar with translucent lines, which are painted pixel by pixel: half the time of a change of all bars.
class PlainToolBars : public QProxyStyle {
 public:
  using QProxyStyle::QProxyStyle;

  void drawControl(ControlElement element, const QStyleOption* option, QPainter* painter, const QWidget* widget) const override {
    const bool isDocked = widget && qobject_cast<const QMainWindow*>(widget->parentWidget());
    const auto* bar = element == CE_ToolBar && isDocked ? qstyleoption_cast<const QStyleOptionToolBar*>(option) : nullptr;
    if (!bar) return QProxyStyle::drawControl(element, option, painter, widget);
    painter->fillRect(option->rect, LYRDlgBarColor(option->palette));
    painter->fillRect(GetBorder(*bar), option->palette.window().color().darker(115));
  }

 private:
  // Towards the documents, where it is the last one.
  static QRect GetBorder(const QStyleOptionToolBar& bar) {
    const QRect& r = bar.rect;
    if (bar.positionOfLine != QStyleOptionToolBar::End && bar.positionOfLine != QStyleOptionToolBar::OnlyOne) return {};
    switch (bar.toolBarArea) {
      case Qt::TopToolBarArea:
        return {r.left(), r.bottom(), r.width(), 1};
      case Qt::BottomToolBarArea:
        return {r.left(), r.top(), r.width(), 1};
      case Qt::LeftToolBarArea:
        return {r.right(), r.top(), 1, r.height()};
      case Qt::RightToolBarArea:
        return {r.left(), r.top(), 1, r.height()};
      default:
        return {};
    }
  }
};

}  // namespace

void LYRDlgChooseStyle() {
  if (QApplication::style()->name() == "fusion") QApplication::setStyle(new PlainToolBars("fusion"));
}

QColor LYRDlgBarColor(const QPalette& palette) { return palette.window().color().lighter(104); }
