#include "LYRDlgScrollFrame.h"

#include <QEvent>
#include <QScrollArea>
#include <QScrollBar>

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
    Measure();
  }
  bool event(QEvent* event) override {
    const bool done = QScrollArea::event(event);
    if (event->type() == QEvent::LayoutRequest) Measure();  // what it holds has another size
    return done;
  }

 private:
  void Measure() {
    const int natural = widget()->sizeHint().height();
    const bool scrolls = height() < natural;
    if (scrolls == _scrolls && natural == _natural) return;
    _scrolls = scrolls;
    _natural = natural;
    updateGeometry();
  }
  bool _scrolls = false;  // the bar takes its room beside the content
  int _natural = 0;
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
