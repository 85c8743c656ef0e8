#include "LYRVizAreaQt.h"

#include <map>
#include <QAccessibleWidget>
#include <QContextMenuEvent>
#include <QPainter>
#include <QTimer>

#include "LYRApplication.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgKeysQt.h"
#include "LYRDlgQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRViewerInside.h"
#include "LYRVisuState.h"

namespace {

constexpr QRgb kEdge = 0xFF202020;

int Modifiers(Qt::KeyboardModifiers keys) {
  return (keys & Qt::ControlModifier ? 0x1 : 0) | (keys & Qt::ShiftModifier ? 0x4 : 0) | (keys & Qt::AltModifier ? 0x20 : 0);
}

int Button(Qt::MouseButton button) {
  return button == Qt::LeftButton ? 1 : button == Qt::MiddleButton ? 2 : button == Qt::RightButton ? 3 : 0;
}

QPoint Spot(const QSinglePointEvent* event) { return event->position().toPoint(); }

// To assistive technology a view is a drawing, called like its document, or else like its box.
class AccessibleView : public QAccessibleWidget {
 public:
  explicit AccessibleView(QWidget* view) : QAccessibleWidget(view, QAccessible::Canvas) {}
  QString text(QAccessible::Text kind) const override {
    const QString text = QAccessibleWidget::text(kind);
    const bool isInBox = widget()->window()->windowType() == Qt::Dialog;
    return kind == QAccessible::Name && text.isEmpty() && isInBox ? widget()->window()->windowTitle() : text;
  }
};

// Qt asks this for objects of the web browser, too. They have no type information, so a dynamic_cast would crash.
QAccessibleInterface* MakeAccessible(const QString&, QObject* object) {
  return object->property("isView").toBool() ? new AccessibleView(static_cast<QWidget*>(object)) : nullptr;
}

}  // namespace

LYRVizArea::LYRVizArea(LYRViewer* viewer) : _viewer(viewer) {
  QAccessible::installFactory(MakeAccessible);  // Qt keeps it once
  setProperty("isView", true);
  setMouseTracking(true);
  setFocusPolicy(Qt::StrongFocus);
  setAttribute(Qt::WA_OpaquePaintEvent);
}

template <class Body>
void LYRVizArea::Handle(Body body) {
  LYRViewer* const viewer = _viewer.Get();
  if (!viewer || LYRViewerInside::Of(viewer).ended) return;
  LYRApplication::RunEvent([&] {
    const LYRHandle<LYRViewer> alive = viewer;
    body(LYRViewerInside::Of(viewer));
  });
}

// The panels lie on this widget, which leaves its place in the viewer for the whole screen.
void LYRVizArea::ShowFullScreen(bool on, bool withoutPanels) {
  for (const QPointer<QWidget>& panel : _panels)
    if (panel) panel->show();
  _panels.clear();
  if (on && withoutPanels)
    for (QWidget* panel : findChildren<QWidget*>(Qt::FindDirectChildrenOnly)) {
      if (panel->isHidden() || panel->isWindow()) continue;
      _panels.emplace_back(panel);
      panel->hide();
    }
  setAcceptDrops(on);  // in its place in the viewer, the window around it gets the drags
  if (on) {
    if (!isWindow()) setWindowFlag(Qt::Window);
    setFocus();  // else a button of a panel has the keys
    showFullScreen();
    return LYRDlgTakeBoxesAlong();
  }
  if (!isWindow()) return;
  hide();
  LYRDlgTakeBoxesAlong();
  // Later: back in the viewer the widget loses its system window, which may be in the middle of a key event.
  QTimer::singleShot(0, this, [this] {
    Handle([this](const LYRViewerInside& inside) {
      if (inside.fullScreen || !isWindow()) return;
      setWindowFlag(Qt::Window, false);
      showNormal();
    });
  });
}

// ---- What the user does

bool LYRVizArea::event(QEvent* event) { return (acceptDrops() && LYRDlgDrag::Filter(this, event)) || QWidget::event(event); }

void LYRVizArea::Press(QMouseEvent* event, int clickCount) {
  if (ShowsFocus()) update();
  LYRDlgShowKeys(this, false);  // a click hides the focus frame, also when the view has the focus already
  Handle([&](LYRViewerInside& inside) {
    const QPoint spot = Spot(event);
    const int button = Button(event->button()), modifiers = Modifiers(event->modifiers());
    if (!inside.navigation.Press(spot.x(), spot.y(), button, modifiers))
      inside.selection.Press(spot.x(), spot.y(), button, clickCount, modifiers);
  });
}

void LYRVizArea::mousePressEvent(QMouseEvent* event) { Press(event, 1); }

void LYRVizArea::mouseDoubleClickEvent(QMouseEvent* event) { Press(event, 2); }

void LYRVizArea::mouseMoveEvent(QMouseEvent* event) {
  Handle([&](LYRViewerInside& inside) {
    const QPoint spot = Spot(event);
    if (!inside.navigation.Move(spot.x(), spot.y())) inside.selection.Move(spot.x(), spot.y(), Modifiers(event->modifiers()));
    if (inside.ended) return;
    inside.viz->Announce(LYRVizViewer::VIEWER_POINTER_MOVED(), LYRVizViewer::GetSharedVIEWER_POINTER_MOVEDEvt());
  });
}

void LYRVizArea::mouseReleaseEvent(QMouseEvent* event) {
  Handle([&](LYRViewerInside& inside) {
    const int button = Button(event->button());
    if (!inside.navigation.Release(button)) inside.selection.Release(button);
  });
}

void LYRVizArea::wheelEvent(QWheelEvent* event) {
  Handle([&](LYRViewerInside& inside) {
    const QPoint spot = Spot(event);
    inside.navigation.Wheel(spot.x(), spot.y(), event->angleDelta().y() / 120.0);
  });
  event->accept();
}

void LYRVizArea::leaveEvent(QEvent*) {
  Handle([&](LYRViewerInside& inside) { inside.selection.Leave(); });
}

void LYRVizArea::keyPressEvent(QKeyEvent* event) {
  Handle([&](LYRViewerInside& inside) {
    inside.selection.Key(Modifiers(event->modifiers()));
    const bool isEscape = event->key() == Qt::Key_Escape;
    if (isEscape && inside.selection.Abandon()) return;
    if (isEscape && inside.fullScreen)
      inside.SetFullScreen(0);
    else
      event->ignore();
  });
}

void LYRVizArea::contextMenuEvent(QContextMenuEvent* event) {
  event->accept();
  if (event->reason() == QContextMenuEvent::Mouse) return;  // LYRViewerSelection::Release opens the menu
  Handle([](LYRViewerInside& inside) { inside.selection.OpenMenuByKey(); });
}

// ---- Picture

static void PaintBackdrop(QPainter& painter, const QRect& area, const LYRViewerInside::Backdrop& backdrop) {
  QLinearGradient gradient(area.topLeft(), area.bottomLeft());
  gradient.setColorAt(0, QColor::fromRgb(backdrop.top));
  gradient.setColorAt(1, QColor::fromRgb(backdrop.bottom));
  painter.fillRect(area, gradient);
}

// Needs no LYRApplication::RunEvent, as it calls only this library.
void LYRVizArea::paintEvent(QPaintEvent*) {
  LYRViewer* const viewer = _viewer.Get();
  if (!viewer || LYRViewerInside::Of(viewer).ended) return;
  LYRViewerInside& inside = LYRViewerInside::Of(viewer);
  const std::vector<LYRViewerInside::Layer>& layers = inside.GetLayers();

  QPainter painter(this);
  if (testAttribute(Qt::WA_OpaquePaintEvent)) PaintBackdrop(painter, rect(), inside.GetBackdrop());

  painter.save();
  painter.scale(1 / devicePixelRatioF(), 1 / devicePixelRatioF());  // scenes count the pixels of the screen
  painter.setRenderHint(QPainter::Antialiasing, inside.HasSmoothLines());
  for (const LYRViewerInside::Layer& layer : layers) {
    if (inside.groundStyle && layer.viewpoint == inside.space.Get()) PaintGround(painter, *layer.scene, inside.groundStyle == 2);
    PaintScene(painter, *layer.scene, inside.displayContext.Get(), true);
  }
  painter.restore();
  if (inside.referenceAxis && inside.space) PaintAxis(painter, inside.GetNumbersOnScreen(*inside.space.Get()));
  PaintTrap(painter, inside);
  if (ShowsFocus()) PaintFocus(painter);
  inside.painted = true;

  // Not while painting: subscribers may change widgets.
  QTimer::singleShot(0, this, [this] {
    Handle([](LYRViewerInside& painted) {
      painted.viz->Announce(LYRVizViewer::VIEWER_UPDATE(), LYRVizViewer::GetSharedVIEWER_UPDATEEvt());
    });
  });
}

namespace {

enum Accent : char { Plain, Edges, Whole };  // by so many pixels the outline gets thicker

// For each node, how it stands out. A selected object looks the same when the pointer comes over it.
std::vector<Accent> FindAccents(const LYRVizTree& tree) {
  std::vector<Accent> accents(tree.nodes.size(), Plain);
  const auto add = [&](const std::vector<LYRXSO*>& sets, Accent accent) {
    for (const LYRXSO* set : sets) {
      if (!set->GetSize()) continue;
      const std::vector<char> marks = tree.Mark(*set);
      for (size_t i = 0; i < marks.size(); ++i)
        if (marks[i]) accents[i] = accent;
    }
  };
  add(LYRVisuState::Get().preselected, Edges);
  add(LYRVisuState::Get().highlighted, Whole);
  return accents;
}

void DrawLine(QPainter& painter, const LYRVizLens& lens, const LYRMathPoint& from, const LYRMathPoint& to) {
  LYRMathPoint a = lens.ToView(from), b = lens.ToView(to);
  if (!lens.Cut(a, b)) return;
  const LYRVizLens::Pixel p = lens.ToScreen(a), q = lens.ToScreen(b);
  painter.drawLine(QLineF(p.x, p.y, q.x, q.y));
}

// Alpha goes with the colours: they are premultiplied.
uint32_t Faded(uint32_t pixel, double opacity) {
  uint32_t faded = 0;
  for (int shift = 0; shift < 32; shift += 8) faded |= uint32_t((pixel >> shift & 255) * opacity + 0.5) << shift;
  return faded;
}

// Mixes in a tenth of the colour for selected objects. With more of it, users who colour what is selected could not see their
// colour.
uint32_t Selected(uint32_t pixel) {
  uint32_t selected = 0;
  for (int shift = 0; shift < 32; shift += 8)
    selected |= ((pixel >> shift & 255) * 9 + (kLYRDlgSelected >> shift & 255)) / 10 << shift;
  return selected;
}

struct LineLook {
  QRgb colour;
  bool hidden;
  int opacity, thickness = 0, lineType = 0;
  Accent accent = Plain;
  auto operator<=>(const LineLook& other) const = default;

  QPen GetPen(const LYRVizDisplayContext* contextOrNull) const {
    const int width = (contextOrNull ? contextOrNull->GetPixels(thickness) : 1) + accent;
    QColor shade = QColor::fromRgb(colour);
    shade.setAlphaF(float(opacity) / LYRVizScene::kOpaque);
    QPen pen(shade, width, hidden ? Qt::DashLine : Qt::SolidLine);
    QList<qreal> dashes;
    if (contextOrNull && !hidden)
      for (float length : contextOrNull->GetDashes(lineType)) dashes.append(length / width);  // Qt counts in widths
    if (dashes.isEmpty()) return pen;
    pen.setCapStyle(Qt::FlatCap);
    pen.setDashPattern(dashes);
    return pen;
  }
};

}  // namespace

void LYRVizArea::PaintScene(QPainter& painter, const LYRVizScene& scene, const LYRVizDisplayContext* contextOrNull,
                            bool withAccents) {
  const LYRVizTree& tree = scene.GetTree();
  const std::vector<Accent> accents = withAccents ? FindAccents(tree) : std::vector<Accent>(tree.nodes.size(), Plain);
  const bool accented = std::ranges::find(accents, Whole) != accents.end();

  // Selected objects do not fade.
  std::vector<uint32_t> changed;
  if (accented || scene.Fades()) {
    changed = scene.GetPixels();
    for (size_t i = 0; i < changed.size(); ++i) {
      const int node = changed[i] ? scene.GetNodeShown(i) : -1;
      if (node < 0) continue;
      if (accents[node] == Whole)
        changed[i] = Selected(changed[i]);
      else if (scene.Fades())
        changed[i] = Faded(changed[i], scene.GetOpacity(i));
    }
  }
  const std::vector<uint32_t>& pixels = changed.empty() ? scene.GetPixels() : changed;
  painter.drawImage(0, 0,
                    QImage(reinterpret_cast<const uchar*>(pixels.data()), scene.GetWidth(), scene.GetHeight(),
                           QImage::Format_ARGB32_Premultiplied));

  // Lines that look alike go to the painter together.
  std::map<LineLook, QList<QLineF>> lines;
  for (const LYRVizScene::Line& line : scene.GetLines()) {
    const LYRVizTree::Node& node = tree.nodes[line.node];
    LineLook look{line.edge ? kEdge : 0xFF000000 | node.shape->colour, line.hidden, line.opacity};
    if (!line.edge) {
      look.thickness = node.thickness;
      look.lineType = node.lineType;
    }
    look.accent = accents[line.node];
    if (look.accent) {
      look.colour = kLYRDlgSelected;
      look.opacity = LYRVizScene::kOpaque;
    }
    if (look.opacity) lines[look].append(QLineF(line.x1, line.y1, line.x2, line.y2));
  }
  for (const auto& [look, group] : lines) {
    painter.setPen(look.GetPen(contextOrNull));
    painter.drawLines(group);
  }
}

// A grid three times as wide as the model, under it; a room has one on two sides, too.
void LYRVizArea::PaintGround(QPainter& painter, const LYRVizScene& scene, bool room) {
  const LYRVizBounds bounds = scene.GetTree().GetBounds();
  if (!(bounds.radius > 0)) return;
  constexpr int kFields = 20;
  const double width = 6 * bounds.radius;
  const LYRMathPoint corner(bounds.GetMiddle().x - width / 2, bounds.GetMiddle().y - width / 2, bounds.low.z);
  const LYRMathVector x(width, 0, 0), y(0, width, 0), z(0, 0, width);
  painter.setPen(QPen(QColor(0x90, 0x90, 0x90), 1));
  const auto grid = [&](const LYRMathVector& first, const LYRMathVector& second) {
    for (int i = 0; i <= kFields; ++i) {
      const LYRMathPoint along = corner + first * (double(i) / kFields), across = corner + second * (double(i) / kFields);
      DrawLine(painter, scene.GetLens(), along, along + second);
      DrawLine(painter, scene.GetLens(), across, across + first);
    }
  };
  grid(x, y);
  if (!room) return;
  grid(x, z);
  grid(y, z);
}

void LYRVizArea::PaintAxis(QPainter& painter, const LYRViewNumbers& view) const {
  const LYRMathDirectionf right = Cross(view.sight, view.up);
  const QPointF middle(width() - 40, height() - 40);
  struct Axis {
    LYRMathDirectionf direction;
    QRgb colour;
    const char* name;
  };
  const Axis axes[] = {{{1, 0, 0}, 0xFFC02020, "x"}, {{0, 1, 0}, 0xFF208020, "y"}, {{0, 0, 1}, 0xFF2020C0, "z"}};
  for (const Axis& axis : axes) {
    const QPointF way(Dot(axis.direction, right), -Dot(axis.direction, view.up));
    painter.setPen(QPen(QColor::fromRgb(axis.colour), 2));
    painter.drawLine(middle, middle + way * 24);
    painter.drawText(QRectF(middle + way * 32 - QPointF(8, 8), QSizeF(16, 16)), Qt::AlignCenter | Qt::TextDontClip, axis.name);
  }
}

// Only when the keys have brought the focus here, not a click.
bool LYRVizArea::ShowsFocus() const { return hasFocus() && window()->testAttribute(Qt::WA_KeyboardFocusChange); }

void LYRVizArea::PaintFocus(QPainter& painter) const {  // a frame around the view that has the keys
  constexpr int kWidth = 2;
  painter.setPen(QPen(palette().color(QPalette::Highlight), kWidth, Qt::SolidLine, Qt::SquareCap, Qt::MiterJoin));
  painter.setBrush(Qt::NoBrush);
  painter.drawRect(rect().adjusted(kWidth / 2, kWidth / 2, -kWidth / 2, -kWidth / 2));
}

void LYRVizArea::PaintTrap(QPainter& painter, const LYRViewerInside& inside) {
  painter.setPen(QPen(QColor::fromRgb(kLYRDlgSelected), 1, Qt::DashLine));
  painter.setBrush(Qt::NoBrush);
  QPolygonF trap;
  for (const LYRViewerSelection::Spot& spot : inside.selection.GetTrap()) trap.append(QPointF(spot.x, spot.y));
  if (!trap.isEmpty()) painter.drawPolygon(trap);
  int x1, y1, x2, y2;
  if (inside.navigation.GetArea(x1, y1, x2, y2)) painter.drawRect(QRect(QPoint(x1, y1), QPoint(x2, y2)).normalized());
}
