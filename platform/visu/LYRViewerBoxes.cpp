/*
 * Builds two dialogs that change a viewer while they are open: a ball on which the user moves the
 * bright spot to turn the light, and a check button with two sliders for the fading. The controls
 * hold the viewer weakly and write through Apply, which drops a change when the viewer has gone or
 * ended and otherwise runs it in LYRApplication::RunEvent. Show makes a dialog when there is none,
 * brings a living one to the front, and requests its destruction when switched off.
 */
#include "LYRViewerBoxes.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QPainter>
#include <QSlider>

#include "LYRApplication.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgQt.h"
#include "LYRViewerInside.h"

namespace {

typedef std::function<void(LYRViewerInside&)> Change;

// Does nothing when the viewer has gone.
void Apply(const LYRWeak<LYRViewer>& viewer, const Change& change) {
  LYRViewer* const living = viewer.Get();
  if (!living || LYRViewerInside::Of(living).ended) return;
  // The lambda borrows change and living by reference, so it must have run by the time Apply
  // returns.
  LYRApplication::RunEvent([&] { change(LYRViewerInside::Of(living)); });
}

// A lit ball: the light comes from where the user has put the bright spot.
class LightBall : public QWidget {
 public:
  explicit LightBall(LYRViewer* viewer) : _viewer(viewer) {
    setFixedSize(kSize, kSize);
    setCursor(Qt::OpenHandCursor);
    setFocusPolicy(Qt::StrongFocus);
    setProperty("isView", true);  // LYRVizArea makes it a drawing for assistive technology
    const LYRMathDirection light = LYRViewerInside::Of(viewer).light;
    // The reverse of what PutSpot stores, so change both together. A light of (-0.6, 0, 0.8) puts
    // the spot at (0.6, 0), right of the middle; the third component follows from the other two.
    _spot = {-light.x, light.y};  // y points down on the screen, and up in the view
  }

 protected:
  void mousePressEvent(QMouseEvent* event) override { PutSpot(At(event->position())); }
  void mouseMoveEvent(QMouseEvent* event) override {
    // A move event names no single button, so the buttons held down are tested.
    if (event->buttons() & Qt::LeftButton) PutSpot(At(event->position()));
  }
  void keyPressEvent(QKeyEvent* event) override {
    // In radii, like the spot: 6.2 pixels a step, ten steps from the middle to the rim. PutSpot
    // stops the spot there.
    constexpr double kStep = 0.1;
    switch (event->key()) {
      case Qt::Key_Left:
        return PutSpot(_spot - QPointF(kStep, 0));
      case Qt::Key_Right:
        return PutSpot(_spot + QPointF(kStep, 0));
      case Qt::Key_Up:
        return PutSpot(_spot - QPointF(0, kStep));
      case Qt::Key_Down:
        return PutSpot(_spot + QPointF(0, kStep));
      default:
        // The base class ignores the key, which lets it travel on to the dialog.
        QWidget::keyPressEvent(event);
    }
  }
  void paintEvent(QPaintEvent*) override {
    const QPointF middle = rect().toRectF().center(), bright = middle + _spot * kRadius;
    // The focal point is the bright spot. PutSpot keeps it within 62 pixels of the middle, well
    // inside the gradient's 99.2, so the shades run out cleanly on all sides.
    QRadialGradient shades(middle, kRadius * 1.6, bright);
    shades.setColorAt(0, QColor(0xF4, 0xF4, 0xFF));
    shades.setColorAt(0.9, QColor(0x38, 0x40, 0x60));
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(shades);
    painter.drawEllipse(middle, kRadius, kRadius);
    // Qt sets this attribute on the window when the focus is moved by keyboard, so a mouse click
    // alone brings up no focus ring.
    if (!hasFocus() || !window()->testAttribute(Qt::WA_KeyboardFocusChange)) return;
    painter.setPen(QPen(palette().color(QPalette::Highlight), 2));
    painter.setBrush(Qt::NoBrush);
    // Radius 66 plus half the pen makes 67, which still fits into the 70 pixels from the middle to
    // the edge.
    painter.drawEllipse(middle, kRadius + 4, kRadius + 4);
  }

 private:
  static constexpr int kSize = 140;
  static constexpr double kRadius = 62;

  // Undoes the scaling in paintEvent: a pointer at (101, 70) is 31 pixels right of the middle and
  // gives (0.5, 0).
  QPointF At(const QPointF& pointer) const { return (pointer - rect().toRectF().center()) / kRadius; }
  // Takes any point and pulls one outside the ball back to the rim in the same direction: (3, 4)
  // has length 5 and becomes (0.6, 0.8). The ball is repainted even if the viewer has gone.
  void PutSpot(const QPointF& spot) {
    _spot = spot;
    const double length = std::hypot(_spot.x(), _spot.y());
    if (length > 1) _spot /= length;
    update();
    // Completes the spot to a vector of length 1. On the rim, rounding can make the difference
    // slightly negative, and the maximum keeps the root from becoming NaN.
    const double front = std::sqrt(std::max(1 - _spot.x() * _spot.x() - _spot.y() * _spot.y(), 0.0));
    Apply(_viewer, [this, front](LYRViewerInside& inside) {
      inside.light = {-_spot.x(), _spot.y(), front};
      inside.BackgroundChanged();
    });
  }

  LYRWeak<LYRViewer> _viewer;
  QPointF _spot;  // in radii from the middle
};

class Control : public LYRDlgBlackBox {
 public:
  Control(LYRDialog* parent, const char* name, QWidget* widget) : LYRDlgBlackBox(parent, name) { LYRDlgSetWidget(this, widget); }
};

class Box : public LYRDlgDialog {
 public:
  Box(LYRViewer& viewer, const char* name) : LYRDlgDialog(viewer.GetFatherWindow(), name, LYRDlgClose) {
    AddResourcePath("LYRViewerBoxes", name);
    AddAnalyseNotificationCB(this, GetDiaCLOSENotification(), &Box::CloseCB);
    AddAnalyseNotificationCB(this, GetWindCloseNotification(), &Box::CloseCB);
  }

 private:
  // Delayed, because the box is still in the middle of sending the notification that leads here.
  void CloseCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
};

class LightBox : public Box {
 public:
  explicit LightBox(LYRViewer& viewer) : Box(viewer, "Lighting") { new Control(this, "Light", new LightBall(&viewer)); }
};

class FadingBox : public Box {
 public:
  explicit FadingBox(LYRViewer& viewer) : Box(viewer, "DepthEffect"), _viewer(&viewer) {
    _on = new LYRDlgCheckButton(this, "On");
    _on->SetGridConstraints(0, 0, 2, 1, 0);
    // Set before the callback is added, so building the box does not run OnCB.
    _on->SetState(LYRDlgCheckOn);
    AddAnalyseNotificationCB(_on, LYRDlgCheckButton::GetChkBModifyNotification(), &FadingBox::OnCB);
    AddLimit(1, "From", &LYRVizScene::Look::Fading::from);
    AddLimit(2, "To", &LYRVizScene::Look::Fading::to);
    SetGridColumnResizable(1, 1);
  }
  void SetOn() { _on->SetState(LYRDlgCheckOn); }

 private:
  // A pointer to member lets both sliders share AddLimit, each with its own field.
  typedef double LYRVizScene::Look::Fading::*Limit;
  static constexpr int kSteps = 100;

  void AddLimit(int row, const char* name, Limit limit) {
    (new LYRDlgLabel(this, name))->SetGridConstraints(row, 0, 1, 1, LYRDlgNaturalSize);
    auto* slider = new QSlider(Qt::Horizontal);
    slider->setRange(0, kSteps);
    slider->setMinimumWidth(220);
    // Rounded, not cut: 0.29 * 100 comes out just below 29 and would become 28. The value is set
    // before the signal is connected, so opening the box writes nothing back.
    slider->setValue(int(std::lround(LYRViewerInside::Of(_viewer.Get()).fading.*limit * kSteps)));
    const LYRWeak<LYRViewer> viewer = _viewer;
    // Captures the weak viewer instead of the box. With the slider as context, Qt drops the
    // connection when the slider dies.
    QObject::connect(slider, &QSlider::valueChanged, slider, [viewer, limit](int value) {
      Apply(viewer, [limit, value](LYRViewerInside& inside) {
        inside.fading.*limit = double(value) / kSteps;
        inside.Draw();
      });
    });
    (new Control(this, (std::string(name) + "Slider").c_str(), slider))->SetGridConstraints(row, 1, 1, 1, 0);
  }
  void OnCB(LYRCommand*, LYRNotification*, void*) {
    Apply(_viewer, [this](LYRViewerInside& inside) {
      inside.fading.on = _on->GetState() == LYRDlgCheckOn;
      inside.Draw();
    });
  }

  LYRWeak<LYRViewer> _viewer;
  LYRDlgCheckButton* _on;
};

// B must be the class that is kept in this box, since the cast below is unchecked. Switching off
// without a box does nothing.
template <class B>
void Show(LYRViewerInside& inside, LYRWeak<LYRDialog>& box, bool on) {
  if (!on) {
    if (box) box.Get()->RequestDelayedDestruction();
    return;
  }
  if (!box) box = new B(inside.viewer);
  box.Get()->SetVisibility(LYRDlgShown);
  static_cast<B*>(box.Get())->BringToFront();
}

}  // namespace

void LYRShowLightBox(LYRViewerInside& inside, bool on) { Show<LightBox>(inside, inside.lightBox, on); }

void LYRShowFadingBox(LYRViewerInside& inside, bool on) {
  Show<FadingBox>(inside, inside.fadingBox, on);
  // A box that was already open may have been unchecked by the user, so the button is set again.
  if (on) static_cast<FadingBox*>(inside.fadingBox.Get())->SetOn();
}
