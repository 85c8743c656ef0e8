/*
 * Lists of selectable lines, with or without columns, built on Qt's list and tree widgets. The
 * dialog classes store no lines themselves: their methods look up the LYRDlgListFace and work
 * through it on the widget's model. The face turns Qt signals and key events into the list's
 * notifications, and wraps the program's own changes in Change so that they are not reported as a
 * selection by the user. A tree is only drawn as one: its rows stay flat, the level is kept as
 * data of the line, and LYRDlgIndentedCell shifts the first column by it.
 */
#include "LYRDlgLists.h"

#include <algorithm>
#include <QApplication>
#include <QHeaderView>
#include <QHelpEvent>
#include <QKeyEvent>
#include <QListWidget>
#include <QMouseEvent>
#include <QPainter>
#include <QPushButton>
#include <QScrollBar>
#include <QStyledItemDelegate>
#include <QStyleOptionViewItem>
#include <QToolTip>
#include <QTreeWidget>

#include "LYRDlgDragQt.h"
#include "LYRDlgFaceQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgSizedQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRQtText.h"

LYR_DEFINE_CLASS(LYRDlgSelectorList, LYRDialog)
LYR_DEFINE_CLASS(LYRDlgMultiList, LYRDlgSelectorList)

static constexpr int kLevelRole = Qt::UserRole + 1;

class LYRDlgIndentedCell : public QStyledItemDelegate {
 public:
  using QStyledItemDelegate::QStyledItemDelegate;
  // The base class paints the cell in the shifted rectangle, which would leave the strip before it
  // without the mark of a selected line. That strip is therefore painted here first.
  void paint(QPainter* painter, const QStyleOptionViewItem& option, const QModelIndex& cell) const override {
    QStyleOptionViewItem indented = option;
    indented.rect.setLeft(option.rect.left() + Indent(cell));
    if (Indent(cell)) {  // the line is marked from its beginning
      painter->save();
      // The clip keeps this panel out of the part that the base class paints next. At level 2 the
      // indent is 40 pixels: in a cell that begins at 0 the strip is 0 to 39, since the corners of
      // a QRect belong to it, and the text part begins at 40.
      painter->setClipRect(QRect(option.rect.topLeft(), indented.rect.bottomLeft() - QPoint(1, 0)));
      option.widget->style()->drawPrimitive(QStyle::PE_PanelItemViewItem, &option, painter, option.widget);
      painter->restore();
    }
    QStyledItemDelegate::paint(painter, indented, cell);
  }
  // Counts the indent as part of the width. ShowCutText compares this hint with the visible cell,
  // so without the indent a deep line could be cut off and still get no tooltip.
  QSize sizeHint(const QStyleOptionViewItem& option, const QModelIndex& cell) const override {
    return QStyledItemDelegate::sizeHint(option, cell) + QSize(Indent(cell), 0);
  }

 private:
  // A line that was given no level has no data in this role; toInt() then yields 0, so it is not
  // indented.
  static int Indent(const QModelIndex& cell) {
    constexpr int kLevel = 20;
    return kLevel * cell.data(kLevelRole).toInt();
  }
};

// Works on the model, which lists with and without columns have in common.
class LYRDlgListFace : public LYRDlgFace {
 public:
  // The view must have all its columns by now: _next gets one entry for each, starting at 0, and
  // SetCell ignores columns beyond them.
  LYRDlgListFace(LYRDialog* dialog, QAbstractItemView* view) : LYRDlgFace(dialog, view), _next(view->model()->columnCount()) {
    view->setSelectionMode(Asked().style & LYRDlgSeveral ? QAbstractItemView::ExtendedSelection
                                                         : QAbstractItemView::SingleSelection);
    view->setEditTriggers(QAbstractItemView::NoEditTriggers);
    connect(view->selectionModel(), &QItemSelectionModel::selectionChanged, this, [this] {
      if (!_programChanges) Send(LYRDlgSelectorList::GetListSelectNotification());
    });
    // Not "activated": that comes for Enter too, which also presses the default button.
    connect(view, &QAbstractItemView::doubleClicked, this, [this] { Send(LYRDlgSelectorList::GetListActivateNotification()); });
    connect(view, &QAbstractItemView::clicked, this, [this] { Send(LYRDlgSelectorList::GetListClickNotification()); });
    // Both are watched because Qt sends keys and palette changes to the view itself, but mouse,
    // paint and tooltip events to its viewport. eventFilter tells them apart by the object.
    view->installEventFilter(this);
    view->viewport()->installEventFilter(this);
  }

  QAbstractItemView* View() const { return static_cast<QAbstractItemView*>(Widget()); }
  QAbstractItemModel* Model() const { return View()->model(); }
  bool LaysOut() const override { return false; }
  void ShowTitle() override { View()->setAccessibleName(PlainTitle()); }  // for screen readers only

  // A position outside the existing rows, such as -1, appends. Otherwise the free rows of the
  // columns move down with the lines: with _next at 3, inserting at row 1 makes it 4, while a
  // column whose _next is 1 keeps it and will fill the new row.
  void InsertLine(const QString& text, int position) {
    const bool inside = position >= 0 && position < Model()->rowCount();
    const int row = inside ? position : Model()->rowCount();
    Change([&] { Model()->insertRow(row); });
    for (int& next : _next) next += inside && next > row;
    SetCell(0, text, row, {});
  }

  // Any negative row means the next free one of this column. In an empty list, row 2 of column 1
  // adds three rows and sets _next[1] to 3; _next[0] stays 0, so column 0 still fills from the
  // top.
  void SetCell(int column, const QString& text, int row, const LYRString& icon) {
    if (column < 0 || column >= int(_next.size())) return;
    if (row < 0) row = _next[column];
    const int missing = row + 1 - Model()->rowCount();
    if (missing > 0) Change([&] { Model()->insertRows(Model()->rowCount(), missing); });
    const QModelIndex cell = Model()->index(row, column);
    Model()->setData(cell, text);
    Model()->setData(cell, icon.IsEmpty() ? QIcon() : LYRDlgIcon(icon), Qt::DecorationRole);
    // Takes back the grey of SetGrey; the icon, which SetGrey replaces too, has just been written
    // anew.
    Model()->setData(cell, QVariant(), Qt::ForegroundRole);
    _next[column] = std::max(_next[column], row + 1);
    // A new text in the first column renames the parent of the lines below it, so their
    // descriptions must follow. The deeper lines that come next are its subtree, and just those
    // one level down name it. Past the last row LevelOf gives 0, which ends the loop.
    for (int inside = row + 1; !column && LevelOf(inside) > LevelOf(row); ++inside)
      if (LevelOf(inside) == LevelOf(row) + 1) Model()->setData(Model()->index(inside, 0), text, Qt::AccessibleDescriptionRole);
  }

  // For screen readers, the description of a line names the line above it in the tree.
  void SetLevel(int row, int level) {
    // Goes up past deeper lines to a sibling or the parent. With levels 0, 1, 2 above and a new
    // line of level 1, row 2 is skipped and row 1 is a sibling, whose description already names
    // row 0. A less deep line is the parent, so its text is taken. Levels and texts above must
    // therefore be set first. With no line above, the index is invalid and the description becomes
    // empty.
    int above = row - 1;
    while (above >= 0 && LevelOf(above) > level) --above;
    const int nameOfIt = LevelOf(above) == level ? Qt::AccessibleDescriptionRole : Qt::DisplayRole;
    const QModelIndex line = Model()->index(row, 0);
    Model()->setData(line, level, kLevelRole);
    Model()->setData(line, Model()->index(above, 0).data(nameOfIt), Qt::AccessibleDescriptionRole);
  }
  void SetEmptyText(const QString& text) {
    _emptyText = text;
    View()->viewport()->update();
  }
  void SetOpaque(bool on) {
    _opaque = on;
    ShowGround();
  }
  // Changes the look of the cells and not their flags. The grey is kept as data of each cell, so
  // SetCell ends it for the cell that it writes.
  void SetGrey(int row) {
    for (int column = 0; column < Model()->columnCount(); ++column) {
      const QModelIndex cell = Model()->index(row, column);
      const QIcon icon = cell.data(Qt::DecorationRole).value<QIcon>();
      Model()->setData(cell, View()->palette().brush(QPalette::Disabled, QPalette::Text), Qt::ForegroundRole);
      if (!icon.isNull()) Model()->setData(cell, QIcon(icon.pixmap(kIcon, QIcon::Disabled)), Qt::DecorationRole);
    }
  }

  // The free rows go back to 0 as well, else the next SetCell with row -1 would leave empty lines
  // at the top.
  void Clear() {
    Change([this] { Model()->removeRows(0, Model()->rowCount()); });
    std::ranges::fill(_next, 0);
  }

  // Qt returns the selected rows in no promised order, so they are sorted here.
  LYRRawCollint Selected() const {
    std::vector<int> rows;
    for (const QModelIndex& line : View()->selectionModel()->selectedRows()) rows.push_back(line.row());
    std::ranges::sort(rows);
    LYRRawCollint result;
    for (int row : rows) result.Append(row);
    return result;
  }

  void Select(const LYRRawCollint& rows) {
    QItemSelection selection;  // neighbours together: there may be thousands
    // LYRRawCollint counts from 1. The inner loop extends a range while the next number is one
    // higher: 2, 3, 4, 7 become the ranges 2 to 4 and 7. Rows in another order still work, but
    // give more ranges.
    for (int i = 1; i <= rows.Size(); ++i) {
      const int first = rows[i];
      while (i < rows.Size() && rows[i + 1] == rows[i] + 1) ++i;
      selection.select(Model()->index(first, 0), Model()->index(rows[i], 0));
    }
    // With no rows this index is invalid: the old selection is cleared, and the current line and
    // the scroll position stay as they are.
    const QModelIndex last = Model()->index(rows.Size() ? rows[rows.Size()] : -1, 0);
    Change([&] {
      // The ranges cover column 0 alone. The Rows flag widens them to whole lines, which
      // selectedRows() in Selected needs, since it reports a row only if all its columns are
      // selected.
      View()->selectionModel()->select(selection, QItemSelectionModel::ClearAndSelect | QItemSelectionModel::Rows);
      if (!last.isValid()) return;
      // NoUpdate moves the current line without touching the selection just made. Scrolling to the
      // last line comes second, so that line is the one in sight if both do not fit.
      View()->selectionModel()->setCurrentIndex(last, QItemSelectionModel::NoUpdate);
      View()->scrollTo(Model()->index(rows[1], 0));  // all of them, when there is room
      View()->scrollTo(last);
    });
  }

  // Size

  int visibleColumns = 0;  // without scrolling; 0: nobody said
  int WidthOf(int characters) const { return characters * View()->fontMetrics().averageCharWidth() + kMargin; }
  // Adds the frame on both sides and the vertical scroll bar, so that the bar does not take room
  // from the text when it appears.
  void SetWidth(int pixels) {
    LYRDlgSetNaturalSize(View(), pixels + 2 * View()->frameWidth() + View()->verticalScrollBar()->sizeHint().width(), -1);
  }
  // Asks the style for the height of a line instead of measuring a row, so it also works while the
  // list is empty. With 5 lines of 18 pixels, a header of 24 and a frame of 1, the height is 5 *
  // 18 + 24 + 2 = 116.
  void SetHeight(int lines) {
    const auto* tree = qobject_cast<QTreeWidget*>(View());
    QStyleOptionViewItem row;
    row.initFrom(View());
    row.features = QStyleOptionViewItem::HasDisplay;
    if (tree) row.features |= QStyleOptionViewItem::HasDecoration;
    row.decorationSize = QSize(kIcon, kIcon);
    const int line = View()->style()->sizeFromContents(QStyle::CT_ItemViewItem, &row, QSize(), View()).height();
    const int header = tree && !tree->isHeaderHidden() ? tree->header()->sizeHint().height() : 0;
    LYRDlgSetNaturalSize(View(), -1, lines * line + header + 2 * View()->frameWidth());
  }

 protected:
  // True keeps the event from the widget. A paint event is passed on after the empty text is
  // drawn, as the view then has no lines to paint over it.
  bool eventFilter(QObject* object, QEvent* event) override {
    if (object == Widget()) {
      if (event->type() == QEvent::PaletteChange) ShowGround();  // the desktop has become dark or light
      if (event->type() != QEvent::KeyPress) return false;
      const auto& key = *static_cast<QKeyEvent*>(event);
      if (!IsDoubleClick(key)) return SelectFirst(key);
      emit View()->activated(View()->currentIndex());  // as Qt would
      Send(LYRDlgSelectorList::GetListActivateNotification());
      return true;
    }
    if (!Dialog()) return false;  // the list has ended, its widget not yet
    if (event->isPointerEvent() && LYRDlgProcess::Get().press.endsDoubleClick) return true;
    if (event->type() == QEvent::Paint && !Model()->rowCount()) PaintEmptyText();
    if (event->type() == QEvent::ToolTip && ShowCutText(*static_cast<QHelpEvent*>(event))) return true;
    return Asked().style & LYRDlgDraggable && Drag(event);
  }

 private:
  int LevelOf(int row) const { return Model()->index(row, 0).data(kLevelRole).toInt(); }
  // Starts from a fresh palette each time, so the colours are those of the present desktop. It is
  // set on the viewport: the PaletteChange that follows does not come from the view, so
  // eventFilter does not call this again.
  void ShowGround() {
    QPalette palette;
    if (!_opaque) palette.setColor(QPalette::Base, palette.color(QPalette::Window));
    View()->viewport()->setPalette(palette);
  }

  // Enter counts as a double click where it presses no default button.
  bool IsDoubleClick(const QKeyEvent& event) const {
    const bool isEnter = event.key() == Qt::Key_Return || event.key() == Qt::Key_Enter;
    if (!isEnter || !View()->selectionModel()->hasSelection()) return false;
    // findChildren also goes into windows that are children of this one; their default buttons do
    // not get this Enter and must not count.
    return std::ranges::none_of(View()->window()->findChildren<QPushButton*>(), [this](const QPushButton* button) {
      return button->isDefault() && button->isVisible() && button->window() == View()->window();
    });
  }

  // The first arrow key selects the current line. Qt would pass over it, and no arrow key could select the only line of a list.
  bool SelectFirst(const QKeyEvent& event) {
    const bool moves = event.key() == Qt::Key_Down || event.key() == Qt::Key_Up;
    QItemSelectionModel* selection = View()->selectionModel();
    // Arrow keys can carry the keypad modifier, so that one is allowed. With Shift or Ctrl, or
    // with a line already selected, Qt handles the key.
    if (!moves || event.modifiers() & ~Qt::KeypadModifier || selection->hasSelection() || !Model()->rowCount()) return false;
    const QModelIndex line = selection->currentIndex().isValid() ? selection->currentIndex() : Model()->index(0, 0);
    // Not wrapped in Change: this selection is the user's, so ListSelect is sent.
    selection->setCurrentIndex(line, QItemSelectionModel::ClearAndSelect | QItemSelectionModel::Rows);
    return true;
  }

  // Shows the whole text of a cell that is too narrow.
  bool ShowCutText(const QHelpEvent& event) {
    const QModelIndex cell = View()->indexAt(event.pos());
    const QRect room = View()->visualRect(cell);
    if (!cell.isValid() || View()->sizeHintForIndex(cell).width() <= room.width()) return false;
    QToolTip::showText(event.globalPos(), LYRDlgTooltip(cell.data().toString()), View()->viewport(), room);
    return true;
  }

  void PaintEmptyText() {
    constexpr int kFromEdge = 8;
    QPainter painter(View()->viewport());
    painter.setPen(View()->palette().color(QPalette::PlaceholderText));
    painter.drawText(View()->viewport()->rect().adjusted(kFromEdge, kFromEdge, -kFromEdge, 0), Qt::TextWordWrap, _emptyText);
  }

  // Starts to drag the selected line, as buttons are dragged.
  bool Drag(QEvent* event) {
    // The press is noted but not kept from the list, which thus selects the line before it is
    // dragged.
    if (event->type() == QEvent::MouseButtonPress) _pressedAt = static_cast<QMouseEvent*>(event)->pos();
    if (event->type() != QEvent::MouseMove || !Dialog()) return false;
    const auto* mouse = static_cast<QMouseEvent*>(event);
    if (!(mouse->buttons() & Qt::LeftButton) || !View()->indexAt(_pressedAt).isValid()) return false;
    // With a drag distance of 10, a move from (20, 30) to (25, 36) counts 5 + 6 = 11 and starts
    // the drag.
    if ((mouse->pos() - _pressedAt).manhattanLength() >= QApplication::startDragDistance())
      LYRDlgDrag::Begin(Dialog(), mouse->pos(), mouse->modifiers());
    return true;  // else the list would select further lines
  }

  static constexpr int kMargin = 12, kIcon = 16;

  // Qt emits selectionChanged while the body runs, and the flag keeps it from being sent on as
  // ListSelect. The earlier value is put back, so a nested call does not end the outer one's
  // silence.
  template <class Body>
  void Change(Body body) {
    const bool before = std::exchange(_programChanges, true);
    body();
    _programChanges = before;
  }

  // In coordinates of the viewport, as indexAt expects them.
  QPoint _pressedAt;
  QString _emptyText;
  std::vector<int> _next;  // free row of each column
  bool _programChanges = false, _opaque = true;
};

// May be null, so callers check it: setters then do nothing, and GetSelect returns an empty
// collection.
static LYRDlgListFace* FaceOf(const LYRDialog* list) { return LYRDlgFaceOf<LYRDlgListFace>(list); }

LYRDlgSelectorList::LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style)
    : LYRDialog(parent, name, style) {
  LYRDlgSetFace(this, new LYRDlgListFace(this, new LYRDlgSized<QListWidget>));
}

// Sets no face. The derived constructor does that once its tree has columns, because the face
// counts them when it is made.
LYRDlgSelectorList::LYRDlgSelectorList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, WithColumns)
    : LYRDialog(parent, name, style) {}

void LYRDlgSelectorList::SetLine(const LYRUnicodeString& text, int position) {
  if (auto* face = FaceOf(this)) face->InsertLine(LYRToQt(text), position);
}

void LYRDlgSelectorList::ClearLine() {
  if (auto* face = FaceOf(this)) face->Clear();
}

LYRRawCollint LYRDlgSelectorList::GetSelect() const {
  auto* face = FaceOf(this);
  return face ? face->Selected() : LYRRawCollint();
}

void LYRDlgSelectorList::SetSelect(int row, int notify) {
  LYRRawCollint rows;
  rows.Append(row);
  SetSelect(rows, notify);
}

// Select itself is silent, so notify leads to one notification, which is sent even if the same
// rows were selected before.
void LYRDlgSelectorList::SetSelect(const LYRRawCollint& rows, int notify) {
  if (auto* face = FaceOf(this)) face->Select(rows);
  if (notify) SendNotification(this, GetListSelectNotification());
}

// The current line remains, so the next arrow key selects it through SelectFirst.
void LYRDlgSelectorList::ClearSelect() { SetSelect(LYRRawCollint()); }

void LYRDlgSelectorList::ShowLine(int row) {
  if (auto* face = FaceOf(this)) face->View()->scrollTo(face->Model()->index(row, 0), QAbstractItemView::PositionAtCenter);
}

void LYRDlgSelectorList::SetOpaque(int on) {
  if (auto* face = FaceOf(this)) face->SetOpaque(on);
}

void LYRDlgSelectorList::SetSelectedAsInViews() {
  auto* face = FaceOf(this);
  if (!face) return;
  QPalette palette = face->View()->palette();
  palette.setColor(QPalette::Highlight, QColor::fromRgb(kLYRDlgSelected));
  palette.setColor(QPalette::HighlightedText, Qt::black);
  face->View()->setPalette(palette);
}

void LYRDlgSelectorList::SetEmptyText(const LYRUnicodeString& text) {
  if (auto* face = FaceOf(this)) face->SetEmptyText(LYRToQt(text));
}

void LYRDlgSelectorList::SetVisibleTextWidth(int characters) {
  if (auto* face = FaceOf(this)) face->SetWidth(face->WidthOf(characters));
}

void LYRDlgSelectorList::SetVisibleTextHeight(int lines) {
  if (auto* face = FaceOf(this)) face->SetHeight(lines);
}

// Lists with columns

LYRDlgMultiList::LYRDlgMultiList(LYRDialog* parent, const LYRString& name, LYRDlgStyle style, int columns,
                                 const LYRUnicodeString* titles)
    : LYRDlgSelectorList(parent, name, style, WithColumns()) {
  auto* tree = new LYRDlgSized<QTreeWidget>;
  tree->setColumnCount(columns);
  tree->setRootIsDecorated(false);
  tree->setUniformRowHeights(true);
  tree->setAllColumnsShowFocus(true);
  QStringList labels;
  for (int i = 0; i < columns; ++i) labels.append(titles ? LYRToQt(titles[i]) : QString());
  tree->setHeaderLabels(labels);
  tree->setHeaderHidden(!titles);
  // Qt does not take ownership of a delegate; the tree as its parent deletes it.
  tree->setItemDelegateForColumn(0, new LYRDlgIndentedCell(tree));
  LYRDlgSetFace(this, new LYRDlgListFace(this, tree));
}

// The cast holds because the constructor of LYRDlgMultiList gives its face a QTreeWidget.
static QHeaderView* HeaderOf(const LYRDlgMultiList* list) {
  return FaceOf(list) ? static_cast<QTreeWidget*>(FaceOf(list)->View())->header() : nullptr;
}

void LYRDlgMultiList::SetColumnItem(int column, const LYRUnicodeString& text, int row, const LYRString& icon) {
  if (auto* face = FaceOf(this)) face->SetCell(column, LYRToQt(text), row, icon);
}

void LYRDlgMultiList::SetLevel(int row, int level) {
  if (auto* face = FaceOf(this)) face->SetLevel(row, level);
}

void LYRDlgMultiList::SetGrey(int row) {
  if (auto* face = FaceOf(this)) face->SetGrey(row);
}

void LYRDlgMultiList::SetColumnTextWidth(int column, int characters) {
  QHeaderView* header = HeaderOf(this);
  if (!header || column < 0 || column >= header->count()) return;
  // A column does not get narrower than its header needs: 10 characters of 7 pixels and the margin
  // make 82, but a title that needs 95 gives 95.
  header->resizeSection(column, std::max(FaceOf(this)->WidthOf(characters), header->sectionSizeHint(column)));
  // The width of the list was summed from the old column widths, so it is computed again. While no
  // count was set this does nothing.
  SetVisibleColumnCount(FaceOf(this)->visibleColumns);
}

void LYRDlgMultiList::SetVisibleColumnCount(int count) {
  QHeaderView* header = HeaderOf(this);
  if (!header || count <= 0) return;
  FaceOf(this)->visibleColumns = count;
  int width = 0;
  for (int i = 0; i < std::min(count, header->count()); ++i) width += header->sectionSize(i);
  FaceOf(this)->SetWidth(width);
}
