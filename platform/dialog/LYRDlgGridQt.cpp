/*
 * Arranges the children of a container in a Qt grid layout that is filled only when it is needed.
 * The LYRDialog functions at the end store a child's place in its data and call Rearrange, which
 * marks the grid as due. When Qt next asks the grid for a size or gives it a rectangle, Settle
 * lets Place empty it and add the children anew from the stored places. Many attachments in a row
 * thus cost one arrangement, and Place sees them all together. Stretch factors set by callers go
 * to the grid at once.
 */
#include "LYRDlgGridQt.h"

#include <map>
#include <QAbstractButton>
#include <QLabel>
#include <QWidget>
#include <QWidgetItem>

#include "LYRDlgFaceQt.h"

namespace {

// The size asked for is a wish, never below the natural one.
class Item : public QWidgetItem {
 public:
  explicit Item(LYRDlgFace* face) : QWidgetItem(face->Widget()), _face(face) {}
  QSize sizeHint() const override {
    const QSize natural = QWidgetItem::sizeHint();
    // Asked() needs a dialog, and the item can still be in the grid when the dialog has gone. A
    // hidden widget has an empty size here, which a wish must not enlarge, or it would leave a
    // gap.
    if (!_face || !_face->Dialog() || isEmpty()) return natural;
    const LYRDlgRect& wish = _face->Asked().rect;
    // A wish of -1 changes nothing: natural 80 x 24 with the wish 200 x -1 gives 200 x 24.
    return natural.expandedTo(QSize(wish.width, wish.height));
  }

 private:
  QPointer<LYRDlgFace> _face;
};

struct Cells {
  int row, column, rowSpan, columnSpan;
};

// The cells from grid line `first` to `last`; a negative line is missing, and the child covers one cell.
void CoverFrom(int first, int last, int& start, int& span) {
  start = first >= 0 ? first : last > 0 ? last - 1 : 0;
  span = first >= 0 && last > first ? last - first : 1;
}

Cells CellsOf(const LYRDlgPlace& place) {
  Cells cells{};
  CoverFrom(place.left, place.right, cells.column, cells.columnSpan);
  CoverFrom(place.top, place.bottom, cells.row, cells.rowSpan);
  return cells;
}

// The children in the area of the container, in the order in which they follow each other: a child that is to stand below another
// one comes right behind it. Bars and windows have places elsewhere.
std::vector<LYRDlgFace*> InOrder(LYRDlgFace* container) {
  std::vector<LYRDialog*> dialogs;
  for (LYRDialog* child : container->Asked().owned) {
    const LYRDialogData& data = LYRDialogData::Of(child);
    const QWidget* widget = data.face ? data.face->Widget() : nullptr;
    if (data.parent != container->Dialog() || !widget || widget->isWindow() || widget->parentWidget() != container->Area())
      continue;
    // If the other widget is not in the list so far, or there is none, the child goes to the end.
    // When B and then C are attached under A, the order is A, C, B.
    const auto above = std::find(dialogs.begin(), dialogs.end(), data.place.above.Get());
    dialogs.insert(above == dialogs.end() ? above : above + 1, child);
  }
  std::vector<LYRDlgFace*> faces;
  for (LYRDialog* dialog : dialogs) faces.push_back(LYRDialogData::Of(dialog).face);
  return faces;
}

}  // namespace

// For screen readers, a field is called like the label before it.
static void Name(LYRDlgFace* field, LYRDlgFace* before) {
  auto* label = before ? qobject_cast<QLabel*>(before->Widget()) : nullptr;
  const bool isField = field->Widget()->focusPolicy() & Qt::TabFocus && !qobject_cast<QAbstractButton*>(field->Widget());
  // The grid is filled again and again, so a label that already belongs to this field is left as
  // it is.
  if (!label || !isField || label->buddy() == field->Widget()) return;
  label->setBuddy(field->Widget());
  before->ShowTitle();  // an '&' has a meaning now
}

LYRDlgGrid::LYRDlgGrid(LYRDlgFace* container, QWidget* area) : QGridLayout(area), _container(container) {
  // Only a window keeps the margins of the style; in nested containers they would add up and
  // indent the contents.
  if (!area->isWindow()) setContentsMargins(0, 0, 0, 0);
}

LYRDlgGrid* LYRDlgGrid::Of(LYRDlgFace* container) {
  QWidget* area = container ? container->Area() : nullptr;
  if (!area) return nullptr;
  if (!area->layout()) return new LYRDlgGrid(container, area);
  // Null if the area has a layout of another kind; Rearrange then leaves it alone.
  return dynamic_cast<LYRDlgGrid*>(area->layout());
}

void LYRDlgGrid::Rearrange(LYRDlgFace* container) {
  if (LYRDlgGrid* grid = Of(container)) {
    grid->_due = true;
    grid->invalidate();
  }
}

void LYRDlgGrid::Settle() const {
  if (!_due) return;
  // Cleared before Place(), so that a size asked for meanwhile does not start it again, and a
  // Rearrange meanwhile stays due for the next time.
  _due = false;
  const_cast<LYRDlgGrid*>(this)->Place();
}

// This deletes the layout items only; the widgets live on.
void LYRDlgGrid::Place() {
  while (QLayoutItem* item = takeAt(0)) delete item;
  if (!_container->Dialog()) return;
  const bool sideBySide = _container->Asked().orientation;
  int next = 0;  // row or column behind all children so far
  Cells last{0, 0, 1, 1};
  std::map<std::pair<int, int>, LYRDlgFace*> places;  // by row and column
  for (LYRDlgFace* child : InOrder(_container)) {
    const LYRDlgPlace& place = child->Asked().place;
    if (place.IsFree() && !_container->LaysOut()) continue;
    Cells cells = CellsOf(place);
    if (place.IsFree() && place.above.Get()) {
      // InOrder has put the widget above right in front, so its cells are in `last`: from row 1
      // with a span of 2, the child gets row 3. It takes over column and width, so side by side it
      // needs no further column.
      cells = {last.row + last.rowSpan, last.column, 1, last.columnSpan};
    } else if (place.IsFree()) {
      (sideBySide ? cells.column : cells.row) = next;
    }
    if (place.fillsParent) {
      setRowStretch(cells.row, 1);
      setColumnStretch(cells.column, 1);
    }
    next = std::max(next, sideBySide ? cells.column + cells.columnSpan : cells.row + cells.rowSpan);
    last = cells;
    // Without an alignment, the widget fills its cells.
    const Qt::Alignment alignment = place.naturalSize ? Qt::AlignLeft | Qt::AlignVCenter : Qt::Alignment();
    addItem(new Item(child), cells.row, cells.column, cells.rowSpan, cells.columnSpan, alignment);
    places[{cells.row, cells.column}] = child;
  }
  LYRDlgFace* before = nullptr;
  // The map runs row by row and from left to right, whatever the order of creation, so `before` is
  // the neighbour on the left or the last child of an earlier row.
  for (const auto& [place, child] : places) Name(child, std::exchange(before, child));
}

void LYRDlgGrid::setGeometry(const QRect& rect) {
  Settle();
  QGridLayout::setGeometry(rect);
}
// Qt may ask any of these first after a change, so each one settles the grid before it answers.
QSize LYRDlgGrid::sizeHint() const { return Settle(), QGridLayout::sizeHint(); }
QSize LYRDlgGrid::minimumSize() const { return Settle(), QGridLayout::minimumSize(); }
QSize LYRDlgGrid::maximumSize() const { return Settle(), QGridLayout::maximumSize(); }
Qt::Orientations LYRDlgGrid::expandingDirections() const { return Settle(), QGridLayout::expandingDirections(); }
bool LYRDlgGrid::hasHeightForWidth() const { return Settle(), QGridLayout::hasHeightForWidth(); }
int LYRDlgGrid::heightForWidth(int width) const { return Settle(), QGridLayout::heightForWidth(width); }

// Functions of LYRDialog that place children

static void Placed(LYRDialog* child) { LYRDlgGrid::Rearrange(LYRDlgFaceOf<LYRDlgFace>(child->GetParentDialog())); }

void LYRDialog::SetDefaultOrientation(int orientation) {
  _data->orientation = orientation;
  // Without a face nothing is arranged yet, but the stored value counts as soon as there is a
  // grid.
  LYRDlgGrid::Rearrange(_data->face);
}

void LYRDialog::Attach4Sides(LYRDialog* child) {
  if (!child) return;
  // Drops earlier attachments, which would otherwise still choose the cells.
  LYRDialogData::Of(child).place = {};
  LYRDialogData::Of(child).place.fillsParent = true;
  Placed(child);
}

void LYRDialog::AttachUnder(LYRDialog* child, LYRDialog* above) {
  if (!child || child == above) return;
  LYRDialogData::Of(child).place = {};
  // The reference is weak: once the other widget has gone, the child is arranged like one that
  // nobody placed.
  LYRDialogData::Of(child).place.above = LYRWeak<LYRDialog>(above);
  Placed(child);
}

void LYRDialog::SetHorizontalAttachment(int line, int side, LYRDialog* child) {
  if (!child) return;
  LYRDlgPlace& place = LYRDialogData::Of(child).place;
  (side == 4 ? place.right : place.left) = line;
  Placed(child);
}

void LYRDialog::SetVerticalAttachment(int line, int side, LYRDialog* child) {
  if (!child) return;
  LYRDlgPlace& place = LYRDialogData::Of(child).place;
  (side == 4 ? place.bottom : place.top) = line;
  Placed(child);
}

void LYRDialog::SetGridConstraints(int row, int column, int columnSpan, int rowSpan, int justification) {
  LYRDlgPlace& place = _data->place;
  place = {};
  place.left = column;
  place.right = column + columnSpan;
  place.top = row;
  place.bottom = row + rowSpan;
  place.naturalSize = justification == LYRDlgNaturalSize;
  Placed(this);
}

void LYRDialog::SetGridRowResizable(int row, int on) {
  // Goes straight to the grid and is not stored: without a face or a grid of this class, the call
  // has no effect.
  if (LYRDlgGrid* grid = LYRDlgGrid::Of(_data->face)) grid->setRowStretch(row, on ? 1 : 0);
}

void LYRDialog::SetGridColumnResizable(int column, int on) {
  if (LYRDlgGrid* grid = LYRDlgGrid::Of(_data->face)) grid->setColumnStretch(column, on ? 1 : 0);
}
