#include "LYRDlgScrollFrame.h"

#include <QEvent>
#include <QScrollArea>
#include <QScrollBar>
#include <utility>

#include "LYRDlgFaceQt.h"

LYR_DEFINE_CLASS(LYRDlgScrollFrame, LYRDlgFrame)

namespace {

class ScrollArea : public QScrollArea {
 public:
  ScrollArea() {
    setFrameShape(QFrame::NoFrame);
    setWidgetResizable(true);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setWidget(new QWidget);
  }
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

class ScrollFace : public LYRDlgFace {
 public:
  explicit ScrollFace(LYRDialog* dialog) : LYRDlgFace(dialog, new ScrollArea) {}
  QWidget* Area() override { return static_cast<QScrollArea*>(Widget())->widget(); }
};

}  // namespace

LYRDlgScrollFrame::LYRDlgScrollFrame(LYRDialog* parent, const LYRString& name) : LYRDlgFrame(parent, name) {
  LYRDlgSetFace(this, new ScrollFace(this));
}
