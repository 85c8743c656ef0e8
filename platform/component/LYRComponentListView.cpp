/*
 * Builds the view of a list element: an optional section header, a message line and a row list,
 * one under the other. Fill collects the elements into _shown and writes the rows, then Dress
 * decides what is visible. Rows count from 0 and _shown from 1, so row r stands for _shown[r + 1].
 * Qt signals lead to Raise, which sends item events with the path of the row, and selection
 * notifications lead to OnSelect, which writes the selection to the element. During a drag the
 * path lies in the shared LYRComponentState, where the list under the pointer reads it.
 */
#include <algorithm>
#include <cstring>
#include <memory>
#include <optional>
#include <QAbstractItemView>
#include <QGuiApplication>
#include <QHeaderView>
#include <QTreeWidget>

#include "LYRApplication.h"
#include "LYRCAfrComponents.h"
#include "LYRComponentEvents.h"
#include "LYRComponentQt.h"
#include "LYRComponentState.h"
#include "LYRComponentViews.h"
#include "LYRDataObject.h"
#include "LYRDlgButtons.h"
#include "LYRDlgLists.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRElementTexts.h"
#include "LYRInteractiveApplication.h"
#include "LYRQtText.h"
#include "LYRScopedValue.h"

namespace {

// Shows plain elements as rows, and elements that are roots by views of their own below. In a tree the list is a section, which
// its title opens and closes.
class ListView : public LYRComponentView {
 protected:
  LYRCAfrList* List() const { return static_cast<LYRCAfrList*>(GetElement()); }
  bool IsSection() const { return LYRSysDynamicCast<LYRCAfrTree>(GetElement()->GetParentElement()) != nullptr; }

  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    auto* frame = new LYRDlgFrame(parent, name);
    if (IsSection()) {
      _header = new LYRDlgCheckButton(frame, name, LYRDlgDraggable | LYRDlgWithText);
      _header.Get()->ReadOutAsPushButton();
      _header.Get()->SetGridConstraints(0, 0, 1, 1, LYRDlgNaturalSize);
      AddAnalyseNotificationCB(_header.Get(), LYRDlgCheckButton::GetChkBModifyNotification(), &ListView::OnHeader);
    }
    _message = new LYRDlgLabel(frame, "Message");
    _message.Get()->SetGridConstraints(1, 0, 1, 1, LYRDlgNaturalSize);
    _columns = LYRGetMembers(List()->GetColumns(), ";");
    // Icon columns take no column of their own: "Icon;Name;Size" gives 2. Without column names the
    // count is 0, raised to 1 for the caption.
    const int columns = std::max(1, int(std::ranges::count_if(_columns, [](const auto& column) { return !IsIcon(column); })));
    // Read before the list is made and before Watch, since both depend on it.
    LYRSYP::Get(List(), "DragFlag", _canBeDragged);
    _rows = new LYRDlgMultiList(frame, name, _canBeDragged ? LYRDlgSeveral | LYRDlgDraggable : LYRDlgSeveral, columns, nullptr);
    AddAnalyseNotificationCB(_rows.Get(), LYRDlgSelectorList::GetListSelectNotification(), &ListView::OnSelect);
    _rows.Get()->SetGridConstraints(2, 0, 1, 1, 0);
    constexpr int kNaturalWidth = 30;  // of a column
    _rows.Get()->SetVisibleTextWidth(kNaturalWidth * columns);
    auto* view = qobject_cast<QTreeWidget*>(LYRDlgWidget(_rows.Get()));
    view->header()->setSectionResizeMode(QHeaderView::ResizeToContents);
    constexpr int kColumn = 120;  // short texts still stand apart
    if (columns > 1) view->header()->setMinimumSectionSize(kColumn);
    Watch(view);
    AddAnalyseNotificationCB(_rows.Get(), LYRDialog::GetDragButtonNotification(), &ListView::OnDrag);
    // The header is null outside a tree and is skipped then. Since the frame and the header take
    // drops too, a closed section can still receive a row.
    for (LYRDialog* place :
         {static_cast<LYRDialog*>(frame), static_cast<LYRDialog*>(_header.Get()), static_cast<LYRDialog*>(_rows.Get())}) {
      if (!place) continue;
      AddAnalyseNotificationCB(place, LYRDialog::GetDragOverNotification(), &ListView::OnDragOver);
      AddAnalyseNotificationCB(place, LYRDialog::GetDropNotification(), &ListView::OnDrop);
    }
    return frame;
  }

  void Dress() override {
    LYRComponentView::Dress();
    int expanded = 1, mode = 0;
    LYRSYP::Get(List(), "ExpandedFlag", expanded);
    LYRSYP::Get(List(), "ThumbnailsMode", mode);
    const LYRUnicodeString filter = GetFilter();
    // Without a header the user could not open the list, so it counts as open. A filter opens a
    // collapsed section, so that its matches can be seen.
    const bool open = expanded || !_header || !filter.IsEmpty();
    if (!Matches(List(), filter)) GetWidget()->SetVisibility(LYRDlgHidden);
    if (LYRDlgCheckButton* header = _header.Get()) {
      header->SetTitle(LYRCaptionOf(List()));
      header->SetIconName(open ? "arrow-down" : "arrow-right");
      header->SetState(LYRDlgCheckOff);
    }
    const LYRUnicodeString message = List()->GetCount() ? "" : List()->GetViewErrorsMsg();
    // A list with elements but no rows hides the row widget: 3 elements that are all roots give
    // _shown.Size() 0 and GetCount() 3. A list that is really empty shows an empty row widget,
    // unless a message takes its place.
    const bool hasRows = _shown.Size() || (!List()->GetCount() && message.IsEmpty());
    _rows.Get()->SetTitle(LYRCaptionOf(List()));
    _message.Get()->SetTitle(message);
    _message.Get()->SetVisibility(open && !message.IsEmpty() ? LYRDlgShown : LYRDlgHidden);
    _rows.Get()->SetVisibility(open && hasRows ? LYRDlgShown : LYRDlgHidden);
    if (auto* view = qobject_cast<QAbstractItemView*>(LYRDlgWidget(_rows.Get()))) {
      constexpr int kTiles = 9, kIcons = 10;
      const int size = mode == kTiles ? 32 : mode == kIcons ? 48 : 16;
      view->setIconSize(QSize(size, size));
    }
  }

  // The old models go first, so that none is added twice. FillRows comes before Dress, which reads
  // the size of _shown.
  void Fill() override {
    RemoveComponentModels();
    for (int i = 0; i < List()->GetCount(); ++i)
      if (auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(List()->GetAt(i).Get())) AddComponentModel(root);
    FillRows();
    Dress();
    FinalizeView();
  }

  // Rows are rebuilt only when the filter changes which elements are shown; otherwise the lines
  // and their subscriptions stay as they are.
  void FollowFilter() override {
    if (!(GetRows() == _shown)) FillRows();
    LYRComponentView::FollowFilter();
  }

  void Select() override {
    const LYRListValLYRBaseUnknown_var selected = List()->GetSelectedElements();
    LYRRawCollint rows;
    for (int row = 0; row < _shown.Size(); ++row) {
      if (selected.Locate(_shown[row + 1])) rows.Append(row);
    }
    // Compared first, so that a selection which OnSelect has just passed on is not set in the
    // widget again.
    if (!(rows == _rows.Get()->GetSelect())) _rows.Get()->SetSelect(rows);
  }

 private:
  typedef LYRList<LYRHandle<LYRAfrModelBase>> Elements;

  Elements GetRows() const {  // the elements to show as rows now
    const LYRUnicodeString filter = GetFilter();
    Elements rows;
    for (int i = 0; i < List()->GetCount(); ++i) {
      const LYRHandle<LYRAfrModelBase> element = List()->GetAt(i);
      const bool isRow = !LYRSysDynamicCast<LYRAfrModelRoot>(element.Get());
      if (isRow && element->GetVisibility() && Matches(element.Get(), filter)) rows.Append(element);
    }
    return rows;
  }

  void FillRows() {
    // Must happen before _shown is replaced, as it is the record of which elements this view has
    // subscribed to.
    for (const LYRHandle<LYRAfrModelBase>& element : _shown) RemoveSubscriberCallbacks(this, element.Get());
    _shown = GetRows();
    _rows.Get()->ClearLine();
    for (int row = 0; row < _shown.Size(); ++row) {
      // No event is named here, so OnItem itself has to tell the selection event from the others.
      AddCallback(this, _shown[row + 1].Get(), nullptr, &ListView::OnItem);
      ShowRow(row);
    }
    constexpr int kMostLines = 15;
    // Keeps at least one line and lets longer lists scroll: 0 rows give 1, 4 give 4, 40 give 15.
    _rows.Get()->SetVisibleTextHeight(std::clamp(_shown.Size(), 1, kMostLines));
    // Clearing the lines has lost the selection in the widget, so it is taken from the element
    // again.
    Select();
  }

  // Whether the caption of the element contains the filter; for a root, that of any element in it.
  static bool Matches(LYRAfrModelBase* element, const LYRUnicodeString& filter) {
    if (filter.IsEmpty()) return true;
    const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(element);
    if (!root) {
      // GetFilter answers in lower case, so lowering the caption makes the search ignore case.
      // Position 0 is a match at the start.
      LYRUnicodeString caption = LYRCaptionOf(element);
      caption.ToLower();
      return caption.SearchSubString(filter) >= 0;
    }
    // The caption of the root itself does not count, and a root without elements matches only the
    // empty filter.
    for (int i = 0; i < root->GetCount(); ++i)
      if (Matches(LYRHandle<LYRAfrModelBase>(root->GetAt(i)).Get(), filter)) return true;
    return false;
  }

  static bool IsIcon(const LYRUnicodeString& column) { return column.SearchSubString("Icon") >= 0; }

  // A picture that the element brings itself stands in place of a named one.
  void ShowRow(int row) {
    LYRHandle<LYRPixelImage> picture;
    LYRSYP::Get(_shown[row + 1].Get(), "PixelImage", picture);  // the first call loads it, and may announce a change
    ShowTexts(row);
    auto* view = qobject_cast<QTreeWidget*>(LYRDlgWidget(_rows.Get()));
    // ShowTexts creates the line when the row is new, so the item can be looked up only now.
    // Setting the picture after the texts also lets it replace the named icon.
    QTreeWidgetItem* line = view->topLevelItem(row);
    if (picture) line->setIcon(0, QPixmap::fromImage(picture->GetPixels().image));
    const QString help = LYRDlgTooltip(LYRToQt(_shown[row + 1]->GetTooltip()));
    for (int column = 0; column < view->columnCount(); ++column) line->setToolTip(column, help);
  }

  // A column with "Icon" in its name is the picture of the column after it.
  void ShowTexts(int row) {
    LYRAfrModelBase* element = _shown[row + 1].Get();
    if (!_columns.Size()) return _rows.Get()->SetColumnItem(0, LYRCaptionOf(element), row, LYRIconOf(element));
    LYRString icon;
    int at = 0;
    // With "Icon;Name;Size", the first pass only keeps the icon, "Name" goes to column 0 with it,
    // and "Size" goes to column 1 with none. An icon column at the end has no effect.
    for (const LYRUnicodeString& column : _columns) {
      const LYRUnicodeString text = LYRTextOf(element, LYRString(column));
      if (!IsIcon(column)) _rows.Get()->SetColumnItem(at++, text, row, icon);
      icon = IsIcon(column) ? LYRString(text) : LYRString();
    }
  }

  void OnItem(LYRCallbackEvent event, void* publisher, LYRNotification*, void*, LYRCallback) {
    static const LYRCallbackEvent selected = LYRSYP::ModifiedEvent("SelectedFlag");
    // Position 0 means nothing to redraw: either the selection changed, which Select handles, or
    // the publisher has no row.
    const int position = event == selected ? 0 : _shown.Locate(static_cast<LYRBaseUnknown*>(publisher));
    if (position && _rows) ShowRow(position - 1);
  }
  void OnHeader(LYRCommand*, LYRNotification*, void*) {
    // An element with the tree interface toggles itself; for others the flag is inverted here. The
    // arrow is left to Dress.
    if (const LYRICAfrTree_var section = GetElement()) return section->ToggleExpanded();
    int expanded = 0;
    LYRSYP::Get(GetElement(), "ExpandedFlag", expanded);
    LYRSYP::Set(GetElement(), "ExpandedFlag", !expanded);
  }
  void OnSelect(LYRCommand*, LYRNotification*, void*) {
    LYRListValLYRBaseUnknown_var elements;
    for (int row : _rows.Get()->GetSelect()) elements.Append(_shown[row + 1]);
    // Has to be read before SetSelected overwrites it. Qt changes the selection before it emits
    // "pressed", whose handler moves this value to _selectedBeforePress, from where DragEnded
    // restores it.
    if (_canBeDragged && QGuiApplication::mouseButtons() & Qt::LeftButton) _replaced = List()->GetSelectedElements();
    List()->SetSelected(elements, 1);
  }

  // Raises events for what the notifications of lists do not tell. Where rows can be dragged, "Press" comes only with the release
  // of the button.
  void Watch(QAbstractItemView* view) {
    // The weak pointer covers signals that arrive when this view is already gone but the widget is
    // not.
    const auto raise = [self = LYRWeak<ListView>(this)](const char* event, const QModelIndex& line) {
      LYRApplication::RunEvent([&] {
        if (self) self.Get()->Raise(event, line.row());
      });
    };
    // Qt emits "entered" only while mouse tracking is on.
    view->setMouseTracking(true);
    QObject::connect(view, &QAbstractItemView::pressed, view, [raise, self = LYRWeak<ListView>(this)](const QModelIndex& line) {
      if (!self) return;
      self.Get()->_pressed = line.row();
      // Emptying _replaced makes a press that changes no selection leave nothing to restore.
      self.Get()->_selectedBeforePress = std::exchange(self.Get()->_replaced, std::nullopt);
      const bool isRight = QGuiApplication::mouseButtons() & Qt::RightButton;
      // Raise chooses the element on "Press". Where a press may begin a drag, that has to wait for
      // "clicked".
      if (isRight || !self.Get()->_canBeDragged) raise(isRight ? "RightClick" : "Press", line);
    });
    if (_canBeDragged)
      QObject::connect(view, &QAbstractItemView::clicked, view, [raise](const QModelIndex& line) { raise("Press", line); });
    QObject::connect(view, &QAbstractItemView::doubleClicked, view,
                     [raise](const QModelIndex& line) { raise("DoubleClick", line); });
    QObject::connect(view, &QAbstractItemView::entered, view, [raise](const QModelIndex& line) { raise("MoveOver", line); });
    // On a desktop where one click opens, "activated" follows "clicked". It is no Enter then.
    const auto opensByClick = std::make_shared<bool>(false);
    QObject::connect(view, &QAbstractItemView::clicked, view, [view, opensByClick] {
      *opensByClick = view->style()->styleHint(QStyle::SH_ItemView_ActivateItemOnSingleClick, nullptr, view);
    });
    // The flag is used up by the activation that follows a click, so a later Enter still counts.
    // After a double click the button is still down, which the second test rules out.
    QObject::connect(view, &QAbstractItemView::activated, view, [raise, opensByClick](const QModelIndex& line) {
      if (!std::exchange(*opensByClick, false) && QGuiApplication::mouseButtons() == Qt::NoButton) raise("EnterPressed", line);
    });
  }
  // Walks up from the list and inserts each parent in front, so the outermost comes first: for
  // list L in tree T in root R the path is R, T, L, row.
  LYRListValLYRBaseUnknown_var PathOf(int row) const {
    LYRListValLYRBaseUnknown_var path;
    for (LYRHandle<LYRAfrModelBase> above = GetElement(); above; above = above->GetParentElement()) path.InsertAt(1, above);
    path.Append(_shown[row + 1]);
    return path;
  }
  void Raise(const char* event, int row) {
    // An invalid index has row -1, and the rows may have become fewer since the signal.
    if (!GetElement() || row < 0 || row >= _shown.Size()) return;
    // Held in a handle because handlers of the event may refill _shown or end this view; after the
    // event no member is used.
    const LYRHandle<LYRAfrModelBase> chosen = _shown[row + 1];
    LYRRaiseItemEvent(GetElement(), event, PathOf(row));
    if (!strcmp(event, "Press") || !strcmp(event, "EnterPressed")) LYRChooseElement(chosen.Get());
  }

  // Rows go from list to list; what that means is the controller's business.
  void OnDrag(LYRCommand*, LYRNotification*, void*) {
    auto* application = LYRInteractiveApplication::Get();
    if (!application || _pressed < 0 || _pressed >= _shown.Size()) return;
    const LYRScopedValue dragged(LYRComponentState::Get().dragged, PathOf(_pressed));
    // Handlers that run during the drag may rebuild the views, this one included, so it is checked
    // before DragEnded touches any member.
    const LYRWeak<ListView> self(this);
    application->StartDrag(LYRNew<LYRDataObject>().Get(), LYRDropCopy);
    if (self) DragEnded();
  }
  void DragEnded() {  // who drags a row does not choose it
    // Taken out, so that one press is restored at most once. Empty when the press did not change
    // the selection.
    const auto before = std::exchange(_selectedBeforePress, std::nullopt);
    if (before && GetElement()) List()->SetSelected(*before, 1);
  }
  bool Takes(const LYRListValLYRBaseUnknown_var& dragged) const {
    int drops = 0;
    if (GetElement()) LYRSYP::Get(List(), "DropFlag", drops);
    // The last entry is the row and the one before it the list it came from, so a list refuses its
    // own rows. In R, T, L, row the size is 4 and dragged[3] is L. With nothing being dragged the
    // size test fails.
    return drops && dragged.Size() > 1 && dragged[dragged.Size() - 1].Get() != static_cast<LYRBaseUnknown*>(List());
  }
  void OnDragOver(LYRCommand*, LYRNotification*, void*) {
    auto* application = LYRInteractiveApplication::Get();
    if (application && Takes(LYRComponentState::Get().dragged)) application->SetDropEffect(LYRDropCopy);
  }
  void OnDrop(LYRCommand*, LYRNotification*, void*) {
    const LYRListValLYRBaseUnknown_var dragged = LYRComponentState::Get().dragged;
    if (Takes(dragged)) LYRRaiseItemEvent(GetElement(), "Dropped", dragged);
  }

  LYRListValLYRUnicodeString _columns;
  Elements _shown;  // one for each row
  // Null outside a tree; Dress and MakeWidget test for that.
  LYRWeak<LYRDlgCheckButton> _header;
  LYRWeak<LYRDlgLabel> _message;
  LYRWeak<LYRDlgMultiList> _rows;
  // _pressed is the row of the last press, counted from 0, and -1 before the first one.
  int _canBeDragged = 0, _pressed = -1;
  std::optional<LYRListValLYRBaseUnknown_var> _replaced;             // selection that the press being handled has replaced
  std::optional<LYRListValLYRBaseUnknown_var> _selectedBeforePress;  // selection that the last press has replaced
};

}  // namespace

LYRAfrModelView* LYRMakeListView() { return new ListView; }
