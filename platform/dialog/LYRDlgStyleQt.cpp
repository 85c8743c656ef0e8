/*
 * Restyles Fusion through a proxy style, and gives other code the colours and the background
 * filling that go with it. LYRDlgChooseStyle puts a Style over Fusion; from then on Qt asks its
 * overrides for sizes, places and painting, and what they don't treat themselves goes on to
 * Fusion. Many overrides let Fusion paint first and then lay an outline or a frame over the
 * result, so the order of those calls matters. The shades of grounds and lines are worked out from
 * the window colour of a palette at the time of painting, with a fixed grey for lines where
 * windows are black. LYRDlgFillBackground works apart from the style: it hangs a Background object
 * on a widget, which renews the colour when the palette changes.
 */
#include "LYRDlgStyleQt.h"

#include <algorithm>
#include <QApplication>
#include <QMainWindow>
#include <QPainter>
#include <QPainterPath>
#include <QProxyStyle>
#include <QStyleOption>
#include <QToolBar>
#include <QToolButton>

#include "LYRDlgDrawnIconQt.h"

namespace {

// The pictures on the buttons of windows, in a square with sides of 10; none for other names.
QPainterPath StrokesOf(QStyle::StandardPixmap picture) {
  QPainterPath strokes;
  switch (picture) {
    case QStyle::SP_TitleBarMinButton:
      strokes.moveTo(0, 9);
      strokes.lineTo(10, 9);
      break;
    case QStyle::SP_TitleBarMaxButton:
      strokes.addRect(0, 0, 10, 10);
      break;
    case QStyle::SP_TitleBarNormalButton:
      strokes.addRect(0, 3, 7, 7);
      // The window behind is an open line of five points. It starts on the upper edge of the front
      // square, at (3, 3), and ends on its right edge, at (7, 7), so the part that the front
      // square hides is not drawn.
      strokes.addPolygon(QPolygonF({{3, 3}, {3, 0}, {10, 0}, {10, 7}, {7, 7}}));
      break;
    case QStyle::SP_TitleBarCloseButton:
      strokes.addPolygon(QList<QPointF>{{1, 1}, {9, 9}});
      strokes.addPolygon(QList<QPointF>{{1, 9}, {9, 1}});
      break;
    // The empty path is also the sign for standardIcon that Fusion has to supply the picture. A
    // case added above therefore changes that icon in the whole program.
    default:
      break;
  }
  return strokes;
}

// Paints the picture into the middle of the square, of which it takes 10/16 in width and height.
void PaintStrokes(QPainter& painter, const QRect& square, QStyle::StandardPixmap picture, const QColor& color) {
  const double scale = square.width() / 16.0;
  painter.save();
  painter.translate(square.topLeft());
  painter.scale(scale, scale);
  // In a square of 16 the picture reaches from 3.5 to 13.5. The half puts the middle of a line
  // that is 1 wide onto the middle of a pixel, so upright and level lines stay sharp without
  // antialiasing. The diagonal cross needs antialiasing.
  painter.translate(3.5, 3.5);
  painter.setRenderHint(QPainter::Antialiasing, picture == QStyle::SP_TitleBarCloseButton);
  painter.strokePath(StrokesOf(picture), QPen(color, picture == QStyle::SP_TitleBarCloseButton ? 1.2 : 1));
  painter.restore();
}

// Ties together the two names that Qt has for one button, in the title bar of a document window
// and in the menu bar when that window is maximized, and the picture for both.
struct WindowButton {
  QStyle::SubControl inTitleBar, inMenuBar;
  QStyle::StandardPixmap picture;
};
// The maximize button has SC_None for the menu bar. As that is 0, the bit tests in
// sizeFromContents and PaintWindowButton fail for it, and it gets neither room nor paint there.
constexpr WindowButton kWindowButtons[] = {
    {QStyle::SC_TitleBarMinButton, QStyle::SC_MdiMinButton, QStyle::SP_TitleBarMinButton},
    {QStyle::SC_TitleBarMaxButton, QStyle::SC_None, QStyle::SP_TitleBarMaxButton},
    {QStyle::SC_TitleBarNormalButton, QStyle::SC_MdiNormalButton, QStyle::SP_TitleBarNormalButton},
    {QStyle::SC_TitleBarCloseButton, QStyle::SC_MdiCloseButton, QStyle::SP_TitleBarCloseButton},
};

// The normal button takes the place of the button whose state the window is in. A minimized window
// that has both hints shows normal and maximize, but not minimize; a maximized one shows minimize
// and normal.
bool Has(const QStyleOptionTitleBar& bar, QStyle::SubControl button) {
  const bool minimizes = bar.titleBarFlags & Qt::WindowMinimizeButtonHint, isMinimized = bar.titleBarState & Qt::WindowMinimized;
  const bool maximizes = bar.titleBarFlags & Qt::WindowMaximizeButtonHint, isMaximized = bar.titleBarState & Qt::WindowMaximized;
  switch (button) {
    case QStyle::SC_TitleBarMinButton:
      return minimizes && !isMinimized;
    case QStyle::SC_TitleBarMaxButton:
      return maximizes && !isMaximized;
    case QStyle::SC_TitleBarNormalButton:
      return (minimizes && isMinimized) || (maximizes && isMaximized);
    default:
      // The close button has no state of its own: it is there when the window has a system menu.
      return bar.titleBarFlags & Qt::WindowSystemMenuHint;
  }
}

bool IsInUprightBar(const QWidget* widget) {
  // Only a tool button that is a direct child of the bar counts, not one inside another widget
  // there. A null widget gives false, as qobject_cast passes null on.
  const auto* bar = qobject_cast<const QToolButton*>(widget) ? qobject_cast<const QToolBar*>(widget->parentWidget()) : nullptr;
  return bar && bar->orientation() == Qt::Vertical;
}

// Whether windows are black, a colour that has no lighter or darker shades.
bool IsBlack(const QPalette& palette) {
  // Lightness runs from 0 to 255, so a grey of 15 still counts as black and one of 16 does not.
  constexpr int kBlack = 16;
  return palette.window().color().lightness() < kBlack;
}

// Has no fields: each answer comes from the arguments and the application's palette, so one object
// can serve all widgets.
class Style : public QProxyStyle {
 public:
  using QProxyStyle::QProxyStyle;

  void polish(QPalette& palette) override {
    QProxyStyle::polish(palette);
    for (const QPalette::ColorGroup group : {QPalette::Active, QPalette::Inactive, QPalette::Disabled}) {
      // Each group derives its hint from its own text colour, so hints suit dark and light
      // desktops. PaintTitleBar uses the same role for the titles of inactive windows.
      QColor hint = palette.color(group, QPalette::Text);
      hint.setAlphaF(0.5f);
      palette.setColor(group, QPalette::PlaceholderText, hint);
    }
    if (!IsBlack(palette)) return;  // black desktops may show disabled text in black, too
    for (const QPalette::ColorRole text : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText})
      palette.setColor(QPalette::Disabled, text, Qt::darkGray);
  }
  using QProxyStyle::polish;

  int pixelMetric(PixelMetric metric, const QStyleOption* option, const QWidget* widget) const override {
    // QToolButton adds this width to its size when it has a separate menu part. With 0, such a
    // button is as wide as its neighbours, and subControlRect puts the menu part into the corner
    // instead.
    if (metric == PM_MenuButtonIndicator && IsInUprightBar(widget)) return 0;  // the arrow lies in the corner of the button
    return QProxyStyle::pixelMetric(metric, option, widget);
  }

  int styleHint(StyleHint hint, const QStyleOption* option, const QWidget* widget, QStyleHintReturn* result) const override {
    if (hint == SH_WindowFrame_Mask) return 0;  // document windows have square corners
    if (hint == SH_EtchDisabledText) return 0;  // in dark colours it looks printed twice
    return QProxyStyle::styleHint(hint, option, widget, result);
  }

  QSize sizeFromContents(ContentsType type, const QStyleOption* option, const QSize& contents,
                         const QWidget* widget) const override {
    constexpr int kRow = 22, kWindowButton = 24;
    const QSize size = QProxyStyle::sizeFromContents(type, option, contents, widget);
    // Raises low lines only: one of 18 becomes 22 high, one of 30 stays as it is. The width of 0
    // leaves the width of the contents alone.
    if (type == CT_ItemViewItem) return size.expandedTo(QSize(0, kRow));
    if (type != CT_MdiControls) return size;
    const auto* controls = qstyleoption_cast<const QStyleOptionComplex*>(option);
    const auto shown = [&](const WindowButton& button) { return controls && controls->subControls & button.inMenuBar; };
    // The width follows from the buttons that are shown: minimize, normal and close take 3 × 24 =
    // 72. Without a fitting option none is counted.
    return QSize(kWindowButton * int(std::ranges::count_if(kWindowButtons, shown)), size.height());
  }

  QRect subControlRect(ComplexControl control, const QStyleOptionComplex* option, SubControl part,
                       const QWidget* widget) const override {
    if (control != CC_ToolButton || !IsInUprightBar(widget)) return QProxyStyle::subControlRect(control, option, part, widget);
    constexpr int kCorner = 13;
    const QRect& all = option->rect;
    // QRect::right() is the last pixel inside, hence the + 1: in a button of 32 × 32 at 0 the
    // corner covers 19 to 31 both ways. A press there opens the menu. The other parts get the
    // whole button, so the corner lies over them.
    return part == SC_ToolButtonMenu ? QRect(all.right() - kCorner + 1, all.bottom() - kCorner + 1, kCorner, kCorner) : all;
  }

  QPixmap generatedIconPixmap(QIcon::Mode mode, const QPixmap& pixmap, const QStyleOption* option) const override {
    if (mode == QIcon::Selected) return pixmap;  // a square that shows a colour keeps it
    if (mode != QIcon::Disabled) return QProxyStyle::generatedIconPixmap(mode, pixmap, option);
    QPixmap pale(pixmap.size());
    // The size counts device pixels, but painting counts units. A pixmap of 32 pixels with a ratio
    // of 2 is drawn 16 units wide, which fills the copy only if the copy has the same ratio.
    pale.setDevicePixelRatio(pixmap.devicePixelRatio());
    // A new QPixmap has undefined contents, which would show through the half transparent picture.
    pale.fill(Qt::transparent);
    QPainter painter(&pale);
    painter.setOpacity(LYRDlgDrawnIcon::kPale);
    painter.drawPixmap(0, 0, pixmap);
    return pale;
  }

  QIcon standardIcon(StandardPixmap picture, const QStyleOption* option, const QWidget* widget) const override {
    if (StrokesOf(picture).isEmpty()) return QProxyStyle::standardIcon(picture, option, widget);
    // The icon paints itself when it is needed, in the size and colour of that moment. The
    // function captures the picture by value, because the icon may outlive this call. QIcon owns
    // the engine.
    return QIcon(new LYRDlgDrawnIcon(
        [picture](QPainter& painter, const QRect& square, const QColor& pen) { PaintStrokes(painter, square, picture, pen); }));
  }

  void drawPrimitive(PrimitiveElement element, const QStyleOption* option, QPainter* painter,
                     const QWidget* widget) const override {
    switch (element) {
      case PE_FrameWindow:
        PaintOutline(option->rect, *option, painter);
        break;
      case PE_Frame:  // of a list: its selected line hides that it has the keys
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        PaintKeys(*option, painter);
        break;
      case PE_FrameFocusRect:  // too pale on the dark buttons of a bar
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        if (qobject_cast<const QToolButton*>(widget)) PaintKeys(*option, painter);
        break;
      case PE_IndicatorToolBarSeparator:
        PaintSeparator(*option, painter);
        break;
      case PE_PanelButtonTool:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        // On black, the shading by which Fusion marks a button that is on can't be told from the
        // ground, so an outline marks it.
        if (option->state & State_On && IsBlack(option->palette)) PaintOutline(option->rect, *option, painter);
        break;
      case PE_FrameLineEdit:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        // A field with the focus keeps the frame that Fusion gives it; the outline would cover it.
        if (!(option->state & State_HasFocus) && IsBlack(option->palette)) PaintOutline(option->rect, *option, painter);
        break;
      case PE_IndicatorCheckBox:
      case PE_IndicatorRadioButton:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        if (IsBlack(option->palette)) PaintOutline(option->rect, *option, painter, element == PE_IndicatorRadioButton);
        break;
      case PE_PanelMenu:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
        if (LYRDlgIsDark(option->palette)) PaintOutline(option->rect, *option, painter);  // else it is dark on dark
        break;
      case PE_IndicatorButtonDropDown:  // the picture shows that the button is on, not the arrow
        if (!(option->state & State_On) || option->state & State_MouseOver)
          QProxyStyle::drawPrimitive(element, option, painter, widget);
        break;
      case PE_IndicatorArrowDown: {
        // Only buttons in a bar docked at the foot of the main window point upwards. In a floating
        // bar or at another edge the arrow stays as it is.
        const bool opensUpwards = qobject_cast<const QToolButton*>(widget) && LYRDlgFindFootBar(widget);
        QProxyStyle::drawPrimitive(opensUpwards ? PE_IndicatorArrowUp : element, option, painter, widget);
        break;
      }
      default:
        QProxyStyle::drawPrimitive(element, option, painter, widget);
    }
  }

  void drawControl(ControlElement element, const QStyleOption* option, QPainter* painter, const QWidget* widget) const override {
    if (element == CE_ItemViewItem) return PaintItem(*qstyleoption_cast<const QStyleOptionViewItem*>(option), painter, widget);
    if (element == CE_MenuItem && IsSeparator(*option) && LYRDlgIsDark(option->palette)) {  // else it is dark on dark
      constexpr int kMargin = 5;
      const QRect& r = option->rect;
      // In a menu 100 wide the line starts at 5 and is 90 long. Separators with a text don't come
      // here, see IsSeparator, since their text has to be painted too.
      return painter->fillRect(r.left() + kMargin, r.center().y(), r.width() - 2 * kMargin, 1, LYRDlgLineColor(option->palette));
    }
    // Fusion would border a toolbar with translucent lines, pixel by pixel: half the time of a change of all bars.
    const bool isDocked = widget && qobject_cast<const QMainWindow*>(widget->parentWidget());
    const auto* bar = element == CE_ToolBar && isDocked ? qstyleoption_cast<const QStyleOptionToolBar*>(option) : nullptr;
    // Null for other elements and for toolbars whose parent is not a main window: Fusion paints
    // those.
    if (!bar) return QProxyStyle::drawControl(element, option, painter, widget);
    painter->fillRect(option->rect, LYRDlgBarColor(option->palette));
    // For a bar without a border the rectangle is empty, and filling it paints nothing.
    painter->fillRect(GetBorder(*bar), LYRDlgLineColor(option->palette));
  }

  void drawComplexControl(ComplexControl control, const QStyleOptionComplex* option, QPainter* painter,
                          const QWidget* widget) const override {
    if (control == CC_TitleBar)
      PaintTitleBar(*qstyleoption_cast<const QStyleOptionTitleBar*>(option), painter, widget);
    else if (control == CC_MdiControls)
      for (const WindowButton& button : kWindowButtons)
        PaintWindowButton(control, *option, button.inMenuBar, button.picture, painter, widget);
    else if (control == CC_ToolButton && IsInUprightBar(widget))
      PaintWithCorner(*qstyleoption_cast<const QStyleOptionToolButton*>(option), painter, widget);
    else
      QProxyStyle::drawComplexControl(control, option, painter, widget);
    // Stands after the chain above, so that the outline lies on top of the box that Fusion has
    // just painted.
    if (control == CC_ComboBox && !(option->state & State_HasFocus) && IsBlack(option->palette))
      PaintOutline(option->rect, *option, painter);
  }

 private:
  // The line between the last bar of an area and the documents; empty for other bars.
  static QRect GetBorder(const QStyleOptionToolBar& bar) {
    const QRect& r = bar.rect;
    // Qt counts the lines of bars in an area from the edge of the window inwards. So the last
    // line, or the only one, touches the documents.
    if (bar.positionOfLine != QStyleOptionToolBar::End && bar.positionOfLine != QStyleOptionToolBar::OnlyOne) return {};
    // The border takes one pixel of the bar itself, on the side towards the documents. A bar at
    // the top with y from 0 to 29 has it at 29.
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

  // On a dense screen Qt would take the picture for larger icons, which differs from the one in menus and on buttons.
  void PaintItem(const QStyleOptionViewItem& item, QPainter* painter, const QWidget* widget) const {
    QStyleOptionViewItem fitting = item;
    // The new icon holds just this one pixmap, so Qt can't pick another size. For a selected or
    // disabled line Qt derives the picture from it through generatedIconPixmap.
    if (!item.icon.isNull()) fitting.icon = item.icon.pixmap(item.decorationSize, painter->device()->devicePixelRatioF());
    // The call names QProxyStyle, as drawControl of this class would come back here without end.
    QProxyStyle::drawControl(CE_ItemViewItem, &fitting, painter, widget);
  }

  static bool IsSeparator(const QStyleOption& option) {
    const auto* item = qstyleoption_cast<const QStyleOptionMenuItem*>(&option);
    return item && item->menuItemType == QStyleOptionMenuItem::Separator && item->text.isEmpty();
  }

  static void PaintSeparator(const QStyleOption& option, QPainter* painter) {
    constexpr int kLength = 16;
    // In a horizontal bar the line stands upright, 1 wide and 16 high; in an upright bar it lies
    // flat. Its length does not depend on the thickness of the bar.
    QRect line = option.state & State_Horizontal ? QRect(0, 0, 1, kLength) : QRect(0, 0, kLength, 1);
    line.moveCenter(option.rect.center());
    painter->fillRect(line, LYRDlgLineColor(option.palette));
  }

  static void PaintKeys(const QStyleOption& option, QPainter* painter) {
    // Both states are needed: a widget that got the focus by a click shows no frame until the
    // keyboard is used to move the focus.
    if (!(option.state & State_HasFocus) || !(option.state & State_KeyboardFocusChange)) return;
    painter->setPen(QGuiApplication::palette().color(QPalette::Highlight));
    // A pen of width 1 draws a rectangle one pixel wider and higher than its size. Without the - 1
    // the right and lower lines would fall outside the widget. PaintOutline does the same.
    painter->drawRect(option.rect.adjusted(0, 0, -1, -1));
  }

  // Sets off what has the color of its ground: document windows that lie over each other, and controls on a black desktop.
  static void PaintOutline(const QRect& rect, const QStyleOption& option, QPainter* painter, bool round = false) {
    // A shade stronger than the thin lines: for windows with a grey of 240 the line colour is
    // about 209 and the outline about 181.
    painter->setPen(LYRDlgLineColor(option.palette).darker(115));
    // A brush left over from earlier painting would fill the shape and hide the control beneath.
    painter->setBrush(Qt::NoBrush);
    round ? painter->drawEllipse(rect.adjusted(0, 0, -1, -1)) : painter->drawRect(rect.adjusted(0, 0, -1, -1));
  }

  void PaintTitleBar(const QStyleOptionTitleBar& bar, QPainter* painter, const QWidget* widget) const {
    const bool isActive = bar.titleBarState & State_Active;
    painter->fillRect(bar.rect, LYRDlgBarColor(bar.palette));
    PaintOutline(bar.rect, bar, painter);
    // The places come from the style, as they do when Qt looks which part of the title bar was
    // clicked. Places worked out here could part from those.
    const QRect icon = proxy()->subControlRect(CC_TitleBar, &bar, SC_TitleBarSysMenu, widget);
    bar.icon.paint(painter, icon, Qt::AlignCenter, isActive ? QIcon::Normal : QIcon::Disabled);
    const QRect label = proxy()->subControlRect(CC_TitleBar, &bar, SC_TitleBarLabel, widget);
    painter->setPen(bar.palette.color(isActive ? QPalette::WindowText : QPalette::PlaceholderText));
    painter->drawText(label, Qt::AlignCenter | Qt::TextSingleLine,
                      painter->fontMetrics().elidedText(bar.text, Qt::ElideRight, label.width()));
    for (const WindowButton& button : kWindowButtons) {
      if (Has(bar, button.inTitleBar)) PaintWindowButton(CC_TitleBar, bar, button.inTitleBar, button.picture, painter, widget);
    }
  }

  void PaintWindowButton(ComplexControl control, const QStyleOptionComplex& option, SubControl button, StandardPixmap picture,
                         QPainter* painter, const QWidget* widget) const {
    // The option tells which buttons to paint in this call. For title bars this comes on top of
    // the test in Has.
    if (!(option.subControls & button)) return;
    const QRect rect = proxy()->subControlRect(control, &option, button, widget);
    const QPalette& palette = option.palette;
    // The state belongs to the whole control, so the ground is painted only for the button that is
    // also the active part.
    const bool isUsed = option.activeSubControls & button && option.state & (State_MouseOver | State_Sunken);
    if (isUsed) painter->fillRect(rect, LYRDlgLineColor(palette));
    QRect square(0, 0, 16, 16);
    square.moveCenter(rect.center());
    PaintStrokes(*painter, square, picture, palette.color(QPalette::WindowText));
  }

  // A button with more behind it, whose arrow lies in its lower right corner: so all buttons of the bar are equally wide.
  void PaintWithCorner(const QStyleOptionToolButton& button, QPainter* painter, const QWidget* widget) const {
    QStyleOptionToolButton plain = button;
    // Without the menu part and these features Fusion paints one undivided button and no arrow of
    // its own. The copy leaves the caller's option as it was.
    plain.subControls &= ~SC_ToolButtonMenu;
    plain.features &= ~(QStyleOptionToolButton::MenuButtonPopup | QStyleOptionToolButton::HasMenu);
    QProxyStyle::drawComplexControl(CC_ToolButton, &plain, painter, widget);
    if (!(button.subControls & SC_ToolButtonMenu)) return;
    constexpr int kArrow = 7;
    // In a button of 32 × 32 at 0 the arrow covers 23 to 29 both ways: inside the corner of 13
    // from subControlRect, with two pixels free at the edge.
    plain.rect = QRect(button.rect.right() - kArrow - 1, button.rect.bottom() - kArrow - 1, kArrow, kArrow);
    proxy()->drawPrimitive(PE_IndicatorArrowDown, &plain, painter, widget);
  }
};

// Fills a widget with the desktop's window color, also when the desktop becomes dark or light.
class Background : public QObject {
 public:
  // The widget is the parent, so the filter goes away together with it, and LYRDlgFillBackground
  // can find it among the children.
  explicit Background(QWidget* widget) : QObject(widget), _widget(widget) {
    widget->installEventFilter(this);
    TakeColor();
  }
  bool eventFilter(QObject*, QEvent* event) override {
    // setPalette sends this event again, from within TakeColor. The second round sets a palette
    // that the widget already has, which sends nothing, and so it ends.
    if (event->type() == QEvent::PaletteChange) TakeColor();
    return false;
  }

 private:
  void TakeColor() {
    QPalette palette;
    // Not idle, though the colour stays the same: setting it marks the role as the widget's own,
    // so the application's window colour wins over one inherited from a parent. The other roles
    // are still inherited.
    palette.setColor(QPalette::Window, palette.color(QPalette::Window));
    _widget->setPalette(palette);
  }

  QWidget* const _widget;
};

}  // namespace

// Black windows count as dark too. Where they need something else, IsBlack has to be asked first.
bool LYRDlgIsDark(const QPalette& palette) { return palette.window().color().lightness() < 128; }

const QToolBar* LYRDlgFindFootBar(const QWidget* inside) {
  while (inside && !qobject_cast<const QToolBar*>(inside)) inside = inside->parentWidget();
  const auto* bar = static_cast<const QToolBar*>(inside);
  const auto* window = bar ? qobject_cast<const QMainWindow*>(bar->parentWidget()) : nullptr;
  // The parent alone is not enough, since a floating bar is still a child of the main window.
  return window && !bar->isFloating() && window->toolBarArea(bar) == Qt::BottomToolBarArea ? bar : nullptr;
}

void LYRDlgChooseStyle() {
  // Any other style stays untouched. Fusion is created anew by its key as the base of Style, and
  // QApplication takes ownership of Style and drops the former one.
  if (QApplication::style()->name() == "fusion") QApplication::setStyle(new Style("fusion"));
}

// A grey of 240 becomes about 250. Black stays black, so there only lines set the bars off.
QColor LYRDlgBarColor(const QPalette& palette) { return palette.window().color().lighter(104); }

QColor LYRDlgLineColor(const QPalette& palette) {
  const QColor ground = palette.window().color();
  // Has to come before the test for dark, which is true for black as well: lighter multiplies, and
  // black would stay black. Otherwise a dark 50 gives 75, and a light 240 gives about 209.
  if (IsBlack(palette)) return Qt::gray;
  return LYRDlgIsDark(palette) ? ground.lighter(150) : ground.darker(115);
}

QColor LYRDlgEmptyColor(const QPalette& palette) { return palette.window().color().darker(108); }

// Can be called again at will, as the former Background goes first. Either way the widget's own
// palette is replaced, so colours set on it before are lost.
void LYRDlgFillBackground(QWidget* widget, bool filled) {
  const QObjectList& children = widget->children();
  // Background has no Q_OBJECT, so qobject_cast can't find it.
  const auto former = std::ranges::find_if(children, [](QObject* child) { return dynamic_cast<Background*>(child); });
  // Deleting takes the object out of the list of children, so the iterator must not be used after
  // this.
  if (former != children.end()) delete *former;
  widget->setAutoFillBackground(filled);
  if (filled)
    new Background(widget);
  else
    widget->setPalette({});
}
