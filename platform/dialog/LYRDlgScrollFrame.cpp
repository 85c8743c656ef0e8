/*
 * Puts the content of a frame into a QScrollArea, which scrolls it vertically in ScrollArea and
 * sideways in RowArea. Both take their natural size from the widget inside, so they ask for a new
 * layout whenever that widget sends a LayoutRequest. ScrollFace connects either area to its dialog
 * and hands out the inner widget as Area().
 */
#include "LYRDlgScrollFrame.h"

#include <QEvent>
#include <QScrollArea>
#include <QScrollBar>
#include <QTabBar>
#include <QToolButton>
#include <QWheelEvent>
#include <utility>

#include "LYRDlgFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgScrollFrame, LYRDlgFrame)
LYR_DEFINE_CLASS(LYRDlgScrollRow, LYRDlgFrame)

namespace {

class ScrollArea : public QScrollArea {
 public:
  ScrollArea() {
    setFrameShape(QFrame::NoFrame);
    setWidgetResizable(true);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setFocusPolicy(Qt::NoFocus);  // only what stands in it gets the keys, and is scrolled into view
    setWidget(new QWidget);
  }
  // The horizontal bar is off, so the width has to hold the content and the vertical bar. With
  // content of 200 x 300, a height of 240 and a bar 16 wide, the hint is 216 x 300 and the minimum
  // 216 x 60.
  QSize sizeHint() const override {
    const int bar = _scrolls ? verticalScrollBar()->sizeHint().width() : 0;
    return widget()->sizeHint() + QSize(bar, 0);
  }
  QSize minimumSizeHint() const override {
    constexpr int kSomeLines = 60;
    return sizeHint().boundedTo(QSize(QWIDGETSIZE_MAX, kSomeLines));
  }

 protected:
  void resizeEvent(QResizeEvent* event) override {
    QScrollArea::resizeEvent(event);
    // The layout is asked again only when the need for the bar changes. IsTooLow compares heights
    // alone, so the width added for the bar does not itself flip the answer back.
    const bool before = std::exchange(_scrolls, IsTooLow());
    if (_scrolls != before) updateGeometry();
  }
  bool event(QEvent* event) override {
    const bool done = QScrollArea::event(event);
    if (event->type() == QEvent::LayoutRequest) {  // what it holds has another size
      _scrolls = IsTooLow();
      updateGeometry();
    }
    return done;
  }

 private:
  bool IsTooLow() const { return height() < widget()->sizeHint().height(); }
  bool _scrolls = false;  // the bar takes its room beside the content
};

class Row : public QWidget {
 public:
  QSize minimumSizeHint() const override { return sizeHint(); }  // it is scrolled, not squeezed
};

class RowArea : public QScrollArea {
 public:
  RowArea() {
    setFrameShape(QFrame::NoFrame);
    setWidgetResizable(true);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setFocusPolicy(Qt::NoFocus);  // the document keeps the keys when a button is clicked
    setWidget(new Row);
    widget()->setAutoFillBackground(false);
    viewport()->setAutoFillBackground(false);
    for (QToolButton* arrow : {_back, _on}) {
      arrow->setArrowType(arrow == _back ? Qt::LeftArrow : Qt::RightArrow);
      arrow->setText(arrow == _back ? QTabBar::tr("Scroll Left") : QTabBar::tr("Scroll Right"));  // for screen readers
      arrow->setAutoRepeat(true);
      arrow->setFocusPolicy(Qt::NoFocus);
      arrow->setAutoFillBackground(true);
      // The arrows were made before setWidget put the row into the same viewport, so without this
      // the row would cover them.
      arrow->raise();
      arrow->hide();
      connect(arrow, &QToolButton::clicked, this, [this, arrow] { Scroll(arrow == _back ? -1 : 1); });
    }
    // The bar is never shown, but it still holds the range and position of the row. The range
    // changes with the width of row or area, the value with each scroll.
    connect(horizontalScrollBar(), &QScrollBar::rangeChanged, this, &RowArea::ShowArrows);
    connect(horizontalScrollBar(), &QScrollBar::valueChanged, this, &RowArea::ShowArrows);
  }
  QSize sizeHint() const override { return widget()->sizeHint(); }
  QSize minimumSizeHint() const override { return {2 * kArrow, sizeHint().height()}; }

 protected:
  void resizeEvent(QResizeEvent* event) override {
    QScrollArea::resizeEvent(event);
    _back->setGeometry(0, 0, kArrow, height());
    _on->setGeometry(width() - kArrow, 0, kArrow, height());
  }
  void wheelEvent(QWheelEvent* event) override {
    const QPoint turned = event->angleDelta();
    // Turning the wheel up gives a positive delta, such as 120, and moves the view towards the
    // left end.
    Scroll((turned.x() + turned.y()) > 0 ? -1 : 1);
    event->accept();
  }
  bool event(QEvent* event) override {
    const bool done = QScrollArea::event(event);
    if (event->type() == QEvent::LayoutRequest) updateGeometry();  // what it holds has another size
    return done;
  }

 private:
  static constexpr int kArrow = 14;

  void Scroll(int steps) {
    constexpr int kButton = 30;
    // The bar keeps the value in its range: a step back from 10 asks for -20 and ends at 0.
    horizontalScrollBar()->setValue(horizontalScrollBar()->value() + steps * kButton);
  }
  void ShowArrows() {
    const QScrollBar* bar = horizontalScrollBar();
    // When the whole row fits, minimum and maximum are equal and both arrows hide.
    _back->setVisible(bar->value() > bar->minimum());
    _on->setVisible(bar->value() < bar->maximum());
  }

  QToolButton *_back = new QToolButton(viewport()), *_on = new QToolButton(viewport());
};

template <class AreaWidget>
class ScrollFace : public LYRDlgFace {
 public:
  explicit ScrollFace(LYRDialog* dialog) : LYRDlgFace(dialog, new AreaWidget) {}
  // The cast needs an AreaWidget that derives from QScrollArea, as both areas here do.
  QWidget* Area() override { return static_cast<QScrollArea*>(Widget())->widget(); }
};

}  // namespace

LYRDlgScrollFrame::LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name) : LYRDlgFrame(parent, name) {
  LYRDlgSetFace(this, new ScrollFace<ScrollArea>(this));
}

LYRDlgScrollRow::LYRDlgScrollRow(LYRDialog* parent, const LYRString& name) : LYRDlgFrame(parent, name) {
  LYRDlgSetFace(this, new ScrollFace<RowArea>(this));
}
