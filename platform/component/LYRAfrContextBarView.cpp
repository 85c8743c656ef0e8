// The context bar: a window whose template holds the data block "ContainerForAction". It appears beside the pointer without
// taking the keyboard, fades and goes as the pointer leaves, and tells the block where and how it shows.
#include <algorithm>
#include <cmath>
#include <QAbstractButton>
#include <QApplication>
#include <QCursor>
#include <QLayout>
#include <QScreen>
#include <QTimer>
#include <QWidget>
#include <QWindow>

#include "LYRApplication.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrEnum.h"
#include "LYRComponentEvents.h"
#include "LYRComponentViews.h"
#include "LYRDlgDialog.h"
#include "LYRDlgQt.h"

namespace {

// Hears presses on the bar itself, not those on its buttons.
class PressWatch : public QObject {
 public:
  PressWatch(QWidget* bar, LYRAfrModelBase* element) : QObject(bar), _element(element) { bar->installEventFilter(this); }
  bool eventFilter(QObject*, QEvent* event) override {
    if (event->type() != QEvent::MouseButtonPress) return false;
    LYRApplication::RunEvent([this] {
      if (_element) LYRCAfrComponentServices::SendAction(_element.Get(), "WindowPressed");
    });
    return false;
  }

 private:
  LYRWeak<LYRAfrModelBase> _element;
};

class ContextBarView : public LYRRootView {
 public:
  explicit ContextBarView(LYRSYPDataBlock* block) : _block(block) {
    for (const char* property : {"EmptyBarFlag", "ListenToMouseMoveFlag", "UpdatePositionFlag"}) {
      AddCallback(this, block, LYRSYP::ModifiedEvent(property), &ContextBarView::OnBlock);
    }
  }

 protected:
  LYRDialog* MakeDefaultPlace(const LYRString& /*name*/) override { return nullptr; }
  LYRDialog* MakeWidget(LYRDialog* /*parent*/, const LYRString& name) override {
    auto* box = new LYRDlgDialog(nullptr, name);
    QWidget* widget = LYRDlgWidget(box);
    widget->setWindowFlags(Qt::Tool | Qt::FramelessWindowHint | Qt::WindowDoesNotAcceptFocus);
    widget->setAttribute(Qt::WA_ShowWithoutActivating);
    widget->setStyleSheet("QDialog { border: 1px solid palette(mid); }");
    new PressWatch(widget, GetElement());
    auto* timer = new QTimer(widget);
    QObject::connect(timer, &QTimer::timeout, widget, [self = LYRWeak<ContextBarView>(this)] {
      if (self) self.Get()->Fade();
    });
    constexpr int kMilliseconds = 100;
    timer->setInterval(kMilliseconds);
    _timer = timer;
    return box;
  }

  void Dress() override {
    int content = 1;
    LYRSYP::Get(GetElement(), "ContentVisibleFlag", content);
    Show(GetElement()->GetVisibility() && content && !GetFlag("EmptyBarFlag"));
  }

 private:
  void OnBlock(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    if (GetElement() && GetWidget()) Dress();
  }
  int GetFlag(const char* name) const {
    int flag = 0;
    LYRSYP::Get(_block.Get(), name, flag);
    return flag;
  }

  void Tighten() {  // shows only the rows that hold something, close together
    constexpr int kBorder = 3;
    QWidget* widget = LYRDlgWidget(GetWidget());
    for (LYRAfrModelBase* row = GetElement()->GetFirstChildElement(); row; row = row->GetNextElement()) {
      LYRDialog* shown = row->GetModelView() ? row->GetModelView()->GetWidget() : nullptr;
      if (!shown) continue;
      shown->SetVisibility(row->GetFirstChildElement() ? LYRDlgShown : LYRDlgHidden);
      LYRDlgWidget(shown)->layout()->setSpacing(0);
    }
    widget->layout()->setContentsMargins(kBorder, kBorder, kBorder, kBorder);
    widget->layout()->setSpacing(0);
    widget->layout()->setSizeConstraint(QLayout::SetFixedSize);  // always as large as its content
  }

  void Show(bool wanted) {
    QWidget* widget = LYRDlgWidget(GetWidget());
    // While the pointer is on a button, the bar does not appear: it would cover the tools, which offer the same commands.
    const QWidget* under = QApplication::widgetAt(QCursor::pos());
    const bool isAmongTools = qobject_cast<const QAbstractButton*>(under) != nullptr;
    const bool visible = wanted && (widget->isVisible() || !isAmongTools);
    const bool isOnIt = widget->isVisible() && under && under->window() == widget;  // then the bar stays in its place
    if (visible && (!widget->isVisible() || GetFlag("UpdatePositionFlag")) && !isOnIt) {
      Tighten();
      const QPoint place = FindPlace(widget->sizeHint(), under);
      GetWidget()->SetRectPosition(place.x(), place.y());
      LYRSYP::Set(_block.Get(), "BarPosition", LYRAfrPoint{float(place.x()), float(place.y())});
      if (under) StayAbove(*under->window());
    }
    GetWidget()->SetVisibility(visible ? LYRDlgShown : LYRDlgHidden);
    SetOpacity(visible ? 1 : 0);
    if (visible) LYRSYP::Set(_block.Get(), "UpdatePositionFlag", 0);
    if (visible && GetFlag("ListenToMouseMoveFlag"))
      _timer->start();
    else
      _timer->stop();
  }

  void StayAbove(QWidget& window) {  // also when the click that selects brings `window` to the front
    QWidget* bar = LYRDlgWidget(GetWidget());
    bar->winId();  // makes its windowHandle
    if (bar == &window || bar->windowHandle()->transientParent() == window.windowHandle()) return;
    GetWidget()->SetVisibility(LYRDlgHidden);  // the desktop hears of a new parent when the bar shows again
    bar->windowHandle()->setTransientParent(window.windowHandle());
  }

  // At the lower right of the pointer, inside the view that it points into; where that is too low, above the pointer.
  static QPoint FindPlace(const QSize& size, const QWidget* viewOrNull) {
    constexpr int kBeside = 16;
    const QPoint pointer = QCursor::pos();
    const QRect screen = QApplication::screenAt(pointer) ? QApplication::screenAt(pointer)->availableGeometry() : QRect();
    const QRect area = viewOrNull ? QRect(viewOrNull->mapToGlobal(QPoint()), viewOrNull->size()) & screen : screen;
    const int below = pointer.y() + kBeside, above = pointer.y() - kBeside - size.height();
    const int x = std::clamp(pointer.x() + kBeside, area.left(), std::max(area.left(), area.right() - size.width()));
    return {x, below + size.height() <= area.bottom() ? below : std::max(above, area.top())};
  }

  void SetOpacity(double opacity) {
    constexpr int kOpaque = 100;
    QWidget* widget = LYRDlgWidget(GetWidget());
    if (widget->isVisible() && widget->windowOpacity() != opacity) widget->setWindowOpacity(opacity);
    LYRSYP::Set(_block.Get(), "AlphaFilterValue", int(std::lround(opacity * kOpaque)));
    LYRSYP::Set(_block.Get(), "BarVisibleFlag", int(opacity > 0));
  }

  void Fade() {
    constexpr double kNear = 60, kGone = 300;  // pixels between the pointer and the bar
    const QRect bar = LYRDlgWidget(GetWidget())->frameGeometry();
    const QPoint pointer = QCursor::pos();
    const double x = std::max({0, bar.left() - pointer.x(), pointer.x() - bar.right()});
    const double y = std::max({0, bar.top() - pointer.y(), pointer.y() - bar.bottom()});
    const double opacity = std::clamp((kGone - std::hypot(x, y)) / (kGone - kNear), 0., 1.);
    // While the user selects more with Ctrl, and when the bar cannot be seen, it must not take clicks that are for what is below.
    const bool isInTheWay = opacity <= 0 || QGuiApplication::queryKeyboardModifiers() & Qt::ControlModifier;
    isInTheWay ? Show(false) : SetOpacity(opacity);
  }

  LYRHandle<LYRSYPDataBlock> _block;
  QTimer* _timer = nullptr;  // owned by the widget
};

}  // namespace

LYRAfrModelView* LYRMakeContextBarView(LYRSYPDataBlock* block) { return new ContextBarView(block); }
