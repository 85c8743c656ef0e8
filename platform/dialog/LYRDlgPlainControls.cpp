/*
 * Gives frames, labels, separators and empty areas their Qt widgets. The constructor of each
 * dialog picks the face, and the faces fetch title, icon and style from the dialog when they are
 * told to show them. A separator learns its direction only on joining a parent, except in a
 * toolbar, where it is a mere action.
 */
#include "LYRDlgPlainControls.h"

#include <QFrame>
#include <QGroupBox>
#include <QLabel>
#include <QPainter>

#include "LYRDlgFaceQt.h"
#include "LYRDlgGridQt.h"
#include "LYRDlgStyleQt.h"

LYR_DEFINE_CLASS(LYRDlgFrame, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgLabel, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgSeparator, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgBlackBox, LYRDialog)

namespace {

class BorderFace : public LYRDlgFace {
 public:
  explicit BorderFace(LYRDialog* dialog) : LYRDlgFace(dialog, new QGroupBox) {
    LYRDlgGrid::Of(this)->setContentsMargins(8, 6, 8, 8);
  }
  void ShowTitle() override { static_cast<QGroupBox*>(Widget())->setTitle(MarkedTitle()); }
};

// A text with an icon before it.
class Label : public QLabel {
 public:
  Label() { setTextFormat(Qt::PlainText); }

  // Reads text() to place the icon, so the text must be set first. The icon stands in a left
  // margin that keeps the text clear of it: 24 + 4 = 28 pixels, or 64 + 4 = 68 for a large one. An
  // icon without text needs no margin.
  void SetIcon(const QIcon& icon, bool large) {
    _icon = icon;
    _size = large ? 64 : 24;
    const bool beside = !icon.isNull() && !text().isEmpty();
    setContentsMargins(beside ? _size + kGap : 0, 0, 0, 0);
    // QLabel knows nothing of the icon painted over it, so without this minimum a label with no
    // text could shrink below the icon.
    setMinimumSize(icon.isNull() ? QSize(0, 0) : QSize(_size, _size));
    update();
  }

 protected:
  void paintEvent(QPaintEvent* event) override {
    QLabel::paintEvent(event);
    QPainter painter(this);
    // The rectangle has the full height of the label, which centers the icon vertically. A null
    // icon paints nothing.
    _icon.paint(&painter, QRect(0, 0, _size, height()), Qt::AlignCenter, isEnabled() ? QIcon::Normal : QIcon::Disabled);
  }

 private:
  static constexpr int kGap = 4;
  int _size = 24;
  QIcon _icon;
};

class LabelFace : public LYRDlgFace {
 public:
  explicit LabelFace(LYRDialog* dialog) : LYRDlgFace(dialog, new Label) {
    if (!(Asked().style & LYRDlgHeading)) return;
    constexpr int kInsideButtons = 5;
    QFont font = Widget()->font();
    // Relative to the inherited font: 9 points become 10.
    font.setPointSizeF(font.pointSizeF() + 1);
    font.setWeight(QFont::DemiBold);
    Widget()->setFont(font);
    static_cast<QLabel*>(Widget())->setIndent(kInsideButtons);
  }
  void ShowTitle() override {
    auto* label = static_cast<Label*>(Widget());
    // QLabel treats & as a mark for a shortcut key only if it has a buddy; without one the mark
    // would show up in the text.
    label->setText(label->buddy() ? MarkedTitle() : PlainTitle());
    label->SetIcon(Asked().icons.normal.IsEmpty() ? QIcon() : LYRDlgIcon(Asked().icons.normal), Asked().style & LYRDlgHeading);
  }
};

class Line : public QWidget {
 public:
  void SetUpright(bool upright) {
    constexpr int kLength = 16;
    // An upright line is 1 pixel wide and 16 high. For a lying one only the height is fixed here,
    // leaving the width to the layout.
    upright ? setFixedSize(1, kLength) : setFixedHeight(1);
  }

 protected:
  // The color is taken from the palette at each painting, so it follows a change of palette.
  void paintEvent(QPaintEvent*) override { QPainter(this).fillRect(rect(), LYRDlgLineColor(palette())); }
};

// A line across the direction in which the children of its parent follow each other.
class SeparatorFace : public LYRDlgFace {
 public:
  explicit SeparatorFace(LYRDialog* dialog) : LYRDlgFace(dialog, new Line) {}
  void Join(LYRDlgFace* parentOrNull) override {
    // The parent's direction is not known before this point. A nonzero orientation gives an
    // upright line; without a parent the line lies flat.
    static_cast<Line*>(Widget())->SetUpright(parentOrNull && parentOrNull->Asked().orientation);
    LYRDlgFace::Join(parentOrNull);
  }
};

}  // namespace

LYRDlgFrame::LYRDlgFrame(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, style & LYRDlgBorder ? new BorderFace(this) : new LYRDlgFace(this, new QFrame));
}

LYRDlgLabel::LYRDlgLabel(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, new LabelFace(this));
}

LYRDlgSeparator::LYRDlgSeparator(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  if (parent && parent->IsAKindOf("LYRDlgToolBar")) {  // which turns the line when it stands upright
    auto* action = new QAction;
    action->setSeparator(true);
    LYRDlgSetFace(this, new LYRDlgFace(this, nullptr, action));
  } else {
    LYRDlgSetFace(this, new SeparatorFace(this));
  }
}

LYRDlgBlackBox::LYRDlgBlackBox(LYRDialog* parent, const LYRString& name, LYRDlgStyle style) : LYRDialog(parent, name, style) {
  auto* area = new QWidget;
  // An empty QWidget asks for no room by itself; this policy lets it take what the layout has to
  // spare.
  area->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Expanding);
  LYRDlgSetFace(this, new LYRDlgFace(this, area));
}
