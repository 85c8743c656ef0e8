/*
 * Does for the component views what needs Qt directly: images and icons, the foot bar, help with
 * pictures, and the behaviour of single widgets. Keeping a natural size, floating a panel and
 * watching the pointer are done by event filters. Each filter is a child of the widget it watches,
 * so nobody has to keep it and it ends with that widget. The filters let events go on to the
 * widget, except for an Enter key that the floating panel has handled.
 */
#include "LYRComponentQt.h"

#include <algorithm>
#include <QAbstractButton>
#include <QApplication>
#include <QBuffer>
#include <QEvent>
#include <QGridLayout>
#include <QKeyEvent>
#include <QLayout>
#include <QMainWindow>
#include <QMouseEvent>
#include <QPainter>
#include <QTimer>
#include <QToolButton>

#include "LYRApplication.h"
#include "LYRDlgButtonFaceQt.h"
#include "LYRDlgDialog.h"
#include "LYRDlgPointerQt.h"
#include "LYRDlgQt.h"
#include "LYRDlgToolBar.h"
#include "LYRDlgWindowFaceQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRPixelImage, LYRBaseUnknown)

LYRPixelImage::LYRPixelImage(std::shared_ptr<const Pixels> pixels) : _pixels(std::move(pixels)) {}
int LYRPixelImage::GetWidth() const { return _pixels->image.width(); }
int LYRPixelImage::GetHeight() const { return _pixels->image.height(); }

static LYRHandle<LYRPixelImage> MakeImage(const QImage& image) {
  // A file or bytes that cannot be read end up here as a null image. Callers get a null handle and
  // need not test for an empty picture.
  if (image.isNull()) return nullptr;
  return LYRNew<LYRPixelImage>(std::make_shared<const LYRPixelImage::Pixels>(LYRPixelImage::Pixels{image}));
}
LYRHandle<LYRPixelImage> LYRCAfrComponentServices::GetPixelImage(const LYRUnicodeString& file) {
  return MakeImage(LYRDlgImage(LYRString(file)).toImage());
}
LYRHandle<LYRPixelImage> LYRCAfrComponentServices::GetPixelImage(const LYRBinary& bytes) {
  return MakeImage(QImage::fromData(reinterpret_cast<const uchar*>(bytes.GetData()), int(bytes.GetSize())));
}

LYRUnicodeString LYRCAfrComponentServices::ConvertIconToBase64(const LYRString& icon) {
  constexpr int kSize = 32;
  QBuffer png;
  const QPixmap picture = LYRDlgIcon(icon).pixmap(kSize);
  // An empty text stands for a missing icon as well as for a failed conversion; LYRShowHelpPicture
  // then leaves the help as it is.
  if (picture.isNull() || !picture.save(&png, "PNG")) return "";
  return png.data().toBase64().constData();
}

LYRDialog* LYRMainWindow() {
  for (QWidget* window : QApplication::topLevelWidgets()) {
    // Other top-level windows, such as popups, are passed over, and so is a main window that
    // belongs to no LYRDialog.
    LYRDialog* dialog = qobject_cast<QMainWindow*>(window) ? LYRDlgFromWidget(window) : nullptr;
    if (dialog) return dialog;
  }
  return nullptr;
}

LYRDialog* LYRMakeFootBar(const LYRString& name, LYRDialog* mainWindowOrNull) {
  LYRDialog* mainWindow = mainWindowOrNull ? mainWindowOrNull : LYRMainWindow();
  if (mainWindow) return new LYRDlgToolBar(mainWindow, name, LYRDlgFixedBar | LYRDlgBottom);
  auto* box = new LYRDlgDialog(nullptr, name);
  box->SetVisibility(LYRDlgShown);
  return box;
}

namespace {

// Fits the widget again when its content, its place or the height of its parent changes. The
// widget must have a parent when this is made.
class NaturalSize : public QObject {
 public:
  explicit NaturalSize(QWidget* widget) : QObject(widget), _widget(widget) {
    widget->installEventFilter(this);
    widget->parentWidget()->installEventFilter(this);
  }
  bool eventFilter(QObject* object, QEvent* event) override {
    const bool isOwn = object == _widget;
    const QEvent::Type type = event->type();
    // The widget's own Resize is left out, because Fit causes it. Move counts, because the room
    // depends on y.
    if (isOwn ? type == QEvent::LayoutRequest || type == QEvent::Show || type == QEvent::Move : type == QEvent::Resize) Fit();
    return false;
  }

 private:
  void Fit() {
    const QSize natural = _widget->sizeHint();
    // Leaves the same margin below as above: with a parent 400 high and y 10 the room is 380, so a
    // natural height of 500 becomes 380. If the room is only 30 and the minimum 60, the height is
    // 60.
    const int room = _widget->parentWidget() ? _widget->parentWidget()->height() - 2 * _widget->y() : natural.height();
    _widget->resize(natural.width(), std::min(natural.height(), std::max(room, _widget->minimumSizeHint().height())));
  }
  QWidget* const _widget;
};

}  // namespace

void LYRKeepNaturalSize(LYRDialog* dialog) {
  if (QWidget* widget = LYRDlgWidget(dialog); widget && widget->parentWidget()) new NaturalSize(widget);
}

void LYRKeepRoomWhenHidden(LYRDialog* dialog) {
  QWidget* const widget = LYRDlgWidget(dialog);
  // This is a copy, so the changed policy has to be set on the widget again.
  QSizePolicy policy = widget->sizePolicy();
  policy.setRetainSizeWhenHidden(true);
  widget->setSizePolicy(policy);
}

void LYRShowHelpPicture(LYRDialog* dialog, const LYRUnicodeString& text, bool isLongHelp, const LYRString& icon, float width,
                        float height) {
  QWidget* widget = LYRDlgWidget(dialog);
  const LYRUnicodeString picture = LYRCAfrComponentServices::ConvertIconToBase64(icon);
  if (!widget || picture.IsEmpty()) return;
  const auto size = [](const char* name, float value) {
    // A value of 20.7 gives " width='20'"; 0 or less gives no attribute, and the picture keeps its
    // natural size.
    return value > 0 ? QString(" %1='%2'").arg(name).arg(int(value)) : QString();
  };
  // One call with all four texts fills the places in a single pass, so a "%2" within the help text
  // stays as it is. Chained calls would replace it.
  const QString html = QString("<p>%1</p><img%2%3 src='data:image/png;base64,%4'>")
                           .arg(LYRToQt(text).toHtmlEscaped(), size("width", width), size("height", height), LYRToQt(picture));
  if (isLongHelp)
    widget->setWhatsThis(html);
  else
    widget->setToolTip(html);
}

namespace {

class PointerWatch : public QObject {
 public:
  PointerWatch(QWidget* widget, std::function<void(bool)> told) : QObject(widget), _told(std::move(told)) {
    widget->installEventFilter(this);
  }
  bool eventFilter(QObject*, QEvent* event) override {
    if (event->type() == QEvent::Enter || event->type() == QEvent::Leave) {
      // The event gets a copy of the function, since what it calls may delete the widget and this
      // watch with it.
      LYRApplication::RunEvent([told = _told, over = event->type() == QEvent::Enter] { told(over); });
    }
    return false;
  }

 private:
  std::function<void(bool)> _told;
};

class FloatingPanel : public QObject {
 public:
  FloatingPanel(LYRDialog* panel, QWidget* widget, std::function<void()> closed)
      : QObject(widget), _panel(panel), _widget(widget), _closed(std::move(closed)) {
    constexpr int kBorder = 2;
    widget->setWindowFlags(Qt::Popup);
    // Qt would otherwise replay the click that closes the popup to the widget below. A click on
    // the opener would then close the panel and open it again at once; PassOn decides instead.
    widget->setAttribute(Qt::WA_NoMouseReplay);
    // Leaves room for the frame that is drawn on Paint.
    widget->setContentsMargins(kBorder, kBorder, kBorder, kBorder);
    widget->installEventFilter(this);
    LYRDlgWatchPointer(widget);  // it has become a window
  }
  bool eventFilter(QObject*, QEvent* event) override {
    if (event->type() == QEvent::Show) {
      // The size comes first, as the place depends on the height: with the parent's top at 700 and
      // a panel 200 high, the panel starts at 500 and ends where the parent begins.
      _widget->adjustSize();
      const QPoint place = _widget->parentWidget()->mapToGlobal(QPoint(0, -_widget->height()));
      _widget->move(LYRDlgOntoScreen(place, _widget->size()));
    }
    if (event->type() == QEvent::KeyPress && LYRDlgPressByEnter(static_cast<QKeyEvent*>(event)->key())) return true;
    if (event->type() == QEvent::MouseButtonPress) PassOn(static_cast<QMouseEvent*>(event)->globalPosition().toPoint());
    if (event->type() == QEvent::Paint) {
      QPainter painter(_widget);
      painter.setPen(_widget->palette().color(QPalette::Mid));
      // Qt draws the right and lower line of a rectangle one pixel outside its size, so a widget
      // 100 wide needs a rectangle of 99.
      painter.drawRect(_widget->rect().adjusted(0, 0, -1, -1));
    }
    // If the panel is hidden while the dialog still counts as shown, Qt has closed the popup, not
    // SetVisibility. The function is copied because it may delete the panel and this filter.
    const bool closedByUser = event->type() == QEvent::Hide && _panel && _panel.Get()->GetVisibility() == LYRDlgShown;
    if (closedByUser) LYRApplication::RunEvent([closed = _closed] { closed(); });
    return false;
  }

 private:
  // A click outside closes the panel, and presses the button there, unless that stands in the parent, as the opener does.
  void PassOn(const QPoint& place) {
    const QWidget* opener = _widget->parentWidget();
    // The panel is a window, so its geometry is in screen coordinates like the place; for the
    // opener the place has to be mapped.
    if (_widget->geometry().contains(place) || opener->rect().contains(opener->mapFromGlobal(place))) return;
    // Waits for the next turn of the event loop, when the popup no longer covers the button. With
    // the opener as context, nothing happens if it is gone by then.
    QTimer::singleShot(0, opener, [place] {
      if (auto* button = qobject_cast<QAbstractButton*>(QApplication::widgetAt(place))) button->click();
    });
  }

  const LYRWeak<LYRDialog> _panel;
  QWidget* const _widget;
  const std::function<void()> _closed;
};

}  // namespace

void LYRShowPicture(LYRDialog* button, const LYRPixelImage* image, const LYRUnicodeString& emblem) {
  auto* face = button ? dynamic_cast<LYRDlgButtonFace*>(LYRDialogData::Of(button).face) : nullptr;
  if (!face) return;
  face->ShowPicture(image ? QIcon(QPixmap::fromImage(image->GetPixels().image)) : QIcon(),
                    emblem.IsEmpty() ? QIcon() : LYRDlgIcon(LYRString(emblem)));
}

void LYRShowAsArrow(LYRDialog* button) {
  constexpr int kWidth = 12, kIcon = 10;
  auto* widget = qobject_cast<QToolButton*>(LYRDlgWidget(button));
  if (!widget) return;
  widget->setArrowType(Qt::UpArrow);  // in place of its icon: the same one as on other buttons with more behind them
  widget->setIconSize(QSize(kIcon, kIcon));
  widget->setFixedWidth(kWidth);
  widget->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Expanding);
  // The spacing belongs to the whole grid, so the gaps between its other columns close as well.
  if (auto* grid = qobject_cast<QGridLayout*>(widget->parentWidget()->layout())) grid->setHorizontalSpacing(0);
}

void LYRFloatAbove(LYRDialog* panel, std::function<void()> closed) {
  // Hidden through the dialog, so that GetVisibility does not answer shown before the panel is
  // opened; the test on Hide relies on it.
  panel->SetVisibility(LYRDlgHidden);
  if (QWidget* widget = LYRDlgWidget(panel)) new FloatingPanel(panel, widget, std::move(closed));
}

void LYRWatchPointer(LYRDialog* dialog, std::function<void(bool over)> told) {
  if (QWidget* widget = LYRDlgWidget(dialog)) new PointerWatch(widget, std::move(told));
}
