// The views of components: windows, lists, sections, rows of buttons. Each follows its element; what the user does reaches the
// controller.
#include <cstring>
#include <QAbstractItemView>
#include <QCoreApplication>
#include <QGuiApplication>
#include <QHeaderView>
#include <QLineEdit>
#include <QTreeWidget>

#include "LYRAfrModelView.h"
#include "LYRAfrViewFactories.h"
#include "LYRApplication.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRComponentEvents.h"
#include "LYRComponentQt.h"
#include "LYRComponentState.h"
#include "LYRComponentViews.h"
#include "LYRDataObject.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgLists.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgScrollFrame.h"
#include "LYRICAfrComponent.h"
#include "LYRInteractiveApplication.h"
#include "LYRScopedValue.h"
#include "LYRSYPStyleProcessor.h"

namespace {

// Reading elements: a caption and an icon go by several names.

LYRUnicodeString TextOf(LYRAfrModelBase* element, const LYRString& property) {
  LYRBaseUnknown_var value;
  const char* name = property.CastToCharPtr();
  LYRBaseUnknown* holder = element;
  const char* type = LYRSYP::GetType(holder, name);
  if (auto* item = type ? nullptr : LYRSysDynamicCast<LYRAfrListItem>(element)) {
    holder = item->GetData();
    type = LYRSYP::GetType(holder, name);
  }
  LYRUnicodeString text;
  if (type && SUCCEEDED(LYRSYP::GetValue(holder, name, value))) LYRSYPToText(type, value, text);
  return text;
}

LYRUnicodeString FirstText(LYRAfrModelBase* element, std::initializer_list<const char*> properties) {
  for (const char* property : properties) {
    const LYRUnicodeString text = TextOf(element, property);
    if (!text.IsEmpty()) return text;
  }
  return "";
}
LYRUnicodeString CaptionOf(LYRAfrModelBase* element) { return FirstText(element, {"Display", "DisplayName", "Title", "Name"}); }
LYRString IconOf(LYRAfrModelBase* element) { return LYRString(FirstText(element, {"Icon", "IconName", "IconDisplayName"})); }

}  // namespace

void LYRComponentView::Refresh() {
  if (!_follows) AddCallback(this, GetElement(), nullptr, &LYRComponentView::OnElement);
  _follows = true;
  Fill();
  Dress();  // a box is placed when it shows, by the size of what it holds
}

void LYRComponentView::Dress() {
  LYRDialog* shown = _box ? _box.Get() : GetWidget();
  shown->SetVisibility(GetElement()->GetVisibility() ? LYRDlgShown : LYRDlgHidden);
}

LYRDialog* LYRComponentView::MakeDefaultPlace(const LYRString& name) {
  auto* box = new LYRDlgDialog(LYRMainWindow(), name);
  box->SetTitle(CaptionOf(GetElement()));
  AddAnalyseNotificationCB(box, LYRDlgWindow::GetWindCloseNotification(), &LYRComponentView::OnCloseBox);
  _box = box;
  return box;
}

void LYRComponentView::OnCloseBox(LYRCommand*, LYRNotification*, void*) {
  if (GetElement()) GetElement()->SetVisibility(0);
}

void LYRComponentView::OnElement(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  if (!GetElement() || !GetWidget()) return;
  if (event == LYRSYP::ModifiedEvent("Items"))
    Fill();
  else if (event == LYRSYP::ModifiedEvent("SelectedElements"))
    Select();
  else
    Dress();
}

LYRUnicodeString LYRComponentView::GetFilter() const {
  const auto* above = dynamic_cast<const LYRComponentView*>(GetFatherView());
  return above ? above->GetFilter() : LYRUnicodeString();
}

void LYRComponentView::FollowFilter() {
  Dress();
  const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetElement());
  for (int i = 0; root && i < root->GetCount(); ++i) {
    const LYRHandle<LYRAfrModelBase> element = root->GetAt(i);
    if (auto* view = dynamic_cast<LYRComponentView*>(element->GetModelView())) view->FollowFilter();
  }
}

LYRDialog* LYRRootView::MakeWidget(LYRDialog* parent, const LYRString& name) {
  auto* frame = new LYRDlgFrame(parent, name);
  if (GetFatherView() || _orientation) {
    frame->SetDefaultOrientation(_orientation);
  } else {
    _elements = new LYRDlgScrollFrame(frame, name);
    _elements.Get()->SetGridConstraints(1, 0, 1, 1, 0);
  }
  return frame;
}

LYRDialog* LYRRootView::GetPanel() const { return _elements ? _elements.Get() : GetWidget(); }

void LYRRootView::Dress() {
  LYRComponentView::Dress();
  ShowSearch();
  ShowMessage();
}

void LYRRootView::ShowSearch() {
  unsigned char areMany = 0;
  LYRSYP::Get(GetElement(), "HasEnoughApps", areMany);
  if (!_elements || (!areMany && !_search)) return;
  if (!_search) {
    _search = new LYRDlgEditor(GetWidget(), "Search");
    _search.Get()->SetGridConstraints(0, 0, 1, 1, 0);
    AddAnalyseNotificationCB(_search.Get(), LYRDlgEditor::GetEditModifyExtNotification(), &LYRRootView::OnSearch);
    auto* field = qobject_cast<QLineEdit*>(LYRDlgWidget(_search.Get()));
    field->addAction(LYRDlgIcon("search"), QLineEdit::LeadingPosition);
    field->setClearButtonEnabled(true);
  }
  _search.Get()->SetVisibility(areMany ? LYRDlgShown : LYRDlgHidden);
}

void LYRRootView::OnSearch(LYRCommand*, LYRNotification*, void*) { FollowFilter(); }

LYRUnicodeString LYRRootView::GetFilter() const {
  if (!_search) return LYRComponentView::GetFilter();
  LYRUnicodeString text = _search.Get()->GetText();
  text.ToLower();
  return text;
}

void LYRRootView::ShowMessage() {
  const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetElement());
  LYRUnicodeString text = root ? root->GetViewErrorsMsg() : LYRUnicodeString();
  unsigned char isLoading = 0;
  LYRSYP::Get(GetElement(), "LoadingVisibleFlag", isLoading);
  if (text.IsEmpty() && isLoading) text = "...";
  if (text.IsEmpty() && !_message) return;
  if (!_message) {
    _message = new LYRDlgLabel(_elements ? GetWidget() : GetPanel(), "Message");
    if (_elements) _message.Get()->SetGridConstraints(2, 0, 1, 1, 0);
  }
  _message.Get()->SetTitle(text);
  _message.Get()->SetVisibility(text.IsEmpty() ? LYRDlgHidden : LYRDlgShown);
}

void LYRRootView::Fill() {
  RemoveComponentModels();
  const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetElement());
  for (int i = 0; root && i < root->GetCount(); ++i) AddComponentModel(LYRSysDynamicCast<LYRAfrModelBase>(root->GetAt(i).Get()));
  FinalizeView();
}

namespace {

// A button for an element without a view of its own.
class ElementView : public LYRComponentView {
 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    auto* button = new LYRDlgCheckButton(parent, name, LYRDlgDraggable | LYRDlgWithText);
    AddAnalyseNotificationCB(button, LYRDlgCheckButton::GetChkBModifyNotification(), &ElementView::OnClick);
    return button;
  }
  void Dress() override {
    LYRComponentView::Dress();
    int selected = 0;
    LYRSYP::Get(GetElement(), "SelectedFlag", selected);
    auto* button = static_cast<LYRDlgCheckButton*>(GetWidget());
    button->SetState(selected ? LYRDlgCheckOn : LYRDlgCheckOff);
    button->SetTitle(CaptionOf(GetElement()));
    button->SetIconName(IconOf(GetElement()));
    button->SetShortHelp(GetElement()->GetTooltip());
  }

 private:
  void OnClick(LYRCommand*, LYRNotification*, void*) {
    Dress();  // the state is the element's
    LYRChooseElement(GetElement());
  }
};

// A box, or a panel in its view parent. Minimized, only its title is left, and opens it again.
class WindowView : public LYRRootView {
 protected:
  LYRCAfrWindow* Window() const { return static_cast<LYRCAfrWindow*>(GetElement()); }
  LYRDialog* MakeDefaultPlace(const LYRString& /*name*/) override { return nullptr; }

  LYRDialog* GetPanel() const override { return _content.Get(); }

  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    constexpr int kNaturalSize = 2;
    LYRDialog* window = parent ? new LYRDlgFrame(parent, name, LYRDlgBorder) : MakeBox(name);
    _opener = new LYRDlgPushButton(window, "Open", LYRDlgDraggable | LYRDlgWithText);
    _opener.Get()->SetGridConstraints(0, 0, 1, 1, kNaturalSize);
    _opener.Get()->SetIconName("arrow-right");
    _opener.Get()->SetVisibility(LYRDlgHidden);
    AddAnalyseNotificationCB(_opener.Get(), LYRDlgPushButton::GetPushBActivateNotification(), &WindowView::OnOpener);
    _content = new LYRDlgFrame(window, "Content");
    _content.Get()->SetGridConstraints(1, 0, 1, 1, 0);
    return window;
  }
  void Dress() override {
    GetWidget()->SetTitle(Window()->GetTitleBarVisibleFlag() ? Window()->GetTitle() : "");
    GetWidget()->SetIconName(Window()->GetIconName());
    ShowContent(!Window()->GetMinimizeFlag());
    constexpr int kButtonsOfTitle = 120;
    QWidget* box = LYRDlgWidget(GetWidget());
    if (box->isWindow())
      box->setMinimumWidth(
          std::max(box->minimumSizeHint().width(), box->fontMetrics().horizontalAdvance(box->windowTitle()) + kButtonsOfTitle));
    LYRRootView::Dress();  // shows it, where there is room for its size
  }
  void Fill() override {
    LYRRootView::Fill();
    Dress();  // as wide as what stands in it needs
  }

 private:
  LYRDialog* MakeBox(const LYRString& name) {
    LYRDlgStyle style = 0;
    for (const Button& button : kButtons) {
      if (Window()->GetDialogButtons().SearchSubString(button.word) >= 0) style |= button.style;
    }
    auto* box = new LYRDlgDialog(LYRMainWindow(), name, style ? style : LYRDlgPanel);
    for (const Button& button : kButtons) {
      AddAnalyseNotificationCB(box, button.notification(), &WindowView::OnButton, const_cast<char*>(button.event));
    }
    AddAnalyseNotificationCB(box, LYRDlgWindow::GetWindCloseNotification(), &WindowView::OnClose);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetMDIMinimizeNotification(), &WindowView::OnMinimize);
    return box;
  }

  void ShowContent(bool shown) {
    _opener.Get()->SetTitle(Window()->GetTitle());
    if (shown == (_content.Get()->GetVisibility() == LYRDlgShown)) return;
    _content.Get()->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
    _opener.Get()->SetVisibility(shown ? LYRDlgHidden : LYRDlgShown);
    if (QWidget* box = LYRDlgWidget(GetWidget()); box->isWindow()) {
      box->setMinimumWidth(0);
      QCoreApplication::sendPostedEvents(nullptr, QEvent::LayoutRequest);  // else it has the size of before
      box->resize(box->sizeHint());
    }
  }
  void Minimize(bool minimized) {  // by the user
    const LYRHandle<LYRAfrModelBase> element = GetElement();
    if (!element || Window()->GetMinimizeFlag() == int(minimized)) return;
    Window()->SetMinimizeFlag(minimized);
    LYRCAfrComponentServices::SendAction(element.Get(), "MinimizeFlag", LYRBox(int(minimized)));
  }
  void OnMinimize(LYRCommand*, LYRNotification*, void*) { Minimize(true); }
  void OnOpener(LYRCommand*, LYRNotification*, void*) { Minimize(false); }

  struct Button {
    const char* word;
    LYRDlgStyle style;
    LYRNotification* (*notification)();
    const char* event;
  };
  static constexpr Button kButtons[] = {
      {"Apply", LYRDlgApply, &LYRDlgDialog::GetDiaAPPLYNotification, "ApplyButtonClicked"},
      {"Accept", LYRDlgOK, &LYRDlgDialog::GetDiaOKNotification, "AcceptButtonClicked"},
      {"Reject", LYRDlgCancel, &LYRDlgDialog::GetDiaCANCELNotification, "RejectButtonClicked"},
  };

  void OnButton(LYRCommand*, LYRNotification*, void* event) {
    LYRCAfrComponentServices::SendAction(GetElement(), static_cast<const char*>(event));
  }
  // Closed by its title bar: like its Reject button, where there is one.
  void OnClose(LYRCommand*, LYRNotification*, void*) {
    const LYRHandle<LYRAfrModelBase> element = GetElement();
    const bool rejects = Window()->GetDialogButtons().SearchSubString("Reject") >= 0;
    element->SetVisibility(0);
    LYRCAfrComponentServices::SendAction(element.Get(), "PanelClosed");
    if (rejects) LYRCAfrComponentServices::SendAction(element.Get(), "RejectButtonClicked");
    LYRComponentState::Get().WindowClosed(element);
  }

  LYRWeak<LYRDlgFrame> _content;
  LYRWeak<LYRDlgPushButton> _opener;
};

// Rows for plain elements, views below them for those that are roots. In a tree it is a section: its title opens and closes it.
class ListView : public LYRComponentView {
 protected:
  LYRCAfrList* List() const { return static_cast<LYRCAfrList*>(GetElement()); }
  bool IsSection() const { return LYRSysDynamicCast<LYRCAfrTree>(GetElement()->GetParentElement()) != nullptr; }

  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    constexpr int kNaturalSize = 2;
    auto* frame = new LYRDlgFrame(parent, name);
    if (IsSection()) {
      _header = new LYRDlgCheckButton(frame, name, LYRDlgDraggable | LYRDlgWithText);
      _header.Get()->SetGridConstraints(0, 0, 1, 1, kNaturalSize);
      AddAnalyseNotificationCB(_header.Get(), LYRDlgCheckButton::GetChkBModifyNotification(), &ListView::OnHeader);
    }
    _message = new LYRDlgLabel(frame, "Message");
    _message.Get()->SetGridConstraints(1, 0, 1, 1, kNaturalSize);
    _columns = LYRGetMembers(List()->GetColumns(), ";");
    const int columns = std::max(1, int(std::ranges::count_if(_columns, [](const auto& column) { return !IsIcon(column); })));
    LYRSYP::Get(List(), "DragFlag", _canBeDragged);
    _rows = new LYRDlgMultiList(frame, name, _canBeDragged ? LYRDlgSeveral | LYRDlgDraggable : LYRDlgSeveral, columns, nullptr);
    AddAnalyseNotificationCB(_rows.Get(), LYRDlgSelectorList::GetListSelectNotification(), &ListView::OnSelect);
    _rows.Get()->SetGridConstraints(2, 0, 1, 1, 0);
    constexpr int kNaturalWidth = 30;
    _rows.Get()->SetVisibleTextWidth(kNaturalWidth);
    auto* view = qobject_cast<QTreeWidget*>(LYRDlgWidget(_rows.Get()));
    view->header()->setSectionResizeMode(QHeaderView::ResizeToContents);
    Watch(view);
    AddAnalyseNotificationCB(_rows.Get(), LYRDialog::GetDragButtonNotification(), &ListView::OnDrag);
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
    const bool open = expanded || !_header || !filter.IsEmpty();
    if (!Matches(List(), filter)) GetWidget()->SetVisibility(LYRDlgHidden);
    if (LYRDlgCheckButton* header = _header.Get()) {
      header->SetTitle(CaptionOf(List()));
      header->SetIconName(open ? "arrow-down" : "arrow-right");
      header->SetState(LYRDlgCheckOff);
    }
    const LYRUnicodeString message = List()->GetCount() ? "" : List()->GetViewErrorsMsg();
    const bool hasRows = _shown.Size() || (!List()->GetCount() && message.IsEmpty());
    _message.Get()->SetTitle(message);
    _message.Get()->SetVisibility(open && !message.IsEmpty() ? LYRDlgShown : LYRDlgHidden);
    _rows.Get()->SetVisibility(open && hasRows ? LYRDlgShown : LYRDlgHidden);
    if (auto* view = qobject_cast<QAbstractItemView*>(LYRDlgWidget(_rows.Get()))) {
      constexpr int kTiles = 9, kIcons = 10;
      const int size = mode == kTiles ? 32 : mode == kIcons ? 48 : 16;
      view->setIconSize(QSize(size, size));
    }
  }

  void Fill() override {
    RemoveComponentModels();
    for (int i = 0; i < List()->GetCount(); ++i)
      if (auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(List()->GetAt(i).Get())) AddComponentModel(root);
    FillRows();
    Dress();
    FinalizeView();
  }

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
    if (!(rows == _rows.Get()->GetSelect())) _rows.Get()->SetSelect(rows);
  }

 private:
  typedef LYRList<LYRHandle<LYRAfrModelBase>> Elements;

  Elements GetRows() const {  // those to show now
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
    for (const LYRHandle<LYRAfrModelBase>& element : _shown) RemoveSubscriberCallbacks(this, element.Get());
    _shown = GetRows();
    _rows.Get()->ClearLine();
    for (int row = 0; row < _shown.Size(); ++row) {
      AddCallback(this, _shown[row + 1].Get(), nullptr, &ListView::OnItem);
      ShowRow(row);
    }
    constexpr int kMostLines = 15;
    _rows.Get()->SetVisibleTextHeight(std::clamp(_shown.Size(), 1, kMostLines));
    Select();
  }

  // A root: whether something in it does.
  static bool Matches(LYRAfrModelBase* element, const LYRUnicodeString& filter) {
    if (filter.IsEmpty()) return true;
    const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(element);
    if (!root) {
      LYRUnicodeString caption = CaptionOf(element);
      caption.ToLower();
      return caption.SearchSubString(filter) >= 0;
    }
    for (int i = 0; i < root->GetCount(); ++i)
      if (Matches(LYRHandle<LYRAfrModelBase>(root->GetAt(i)).Get(), filter)) return true;
    return false;
  }

  static bool IsIcon(const LYRUnicodeString& column) { return column.SearchSubString("Icon") >= 0; }

  // A picture that the element brings itself stands in place of a named one.
  void ShowRow(int row) {
    LYRHandle<LYRPixelImage> picture;
    LYRSYP::Get(_shown[row + 1].Get(), "PixelImage", picture);  // the first time the element changes by it
    ShowTexts(row);
    auto* view = qobject_cast<QTreeWidget*>(LYRDlgWidget(_rows.Get()));
    if (picture) view->topLevelItem(row)->setIcon(0, QPixmap::fromImage(picture->GetPixels().image));
  }

  // A column named after an icon is the picture of the one after it.
  void ShowTexts(int row) {
    LYRAfrModelBase* element = _shown[row + 1].Get();
    if (!_columns.Size()) return _rows.Get()->SetColumnItem(0, CaptionOf(element), row, IconOf(element));
    LYRString icon;
    int at = 0;
    for (const LYRUnicodeString& column : _columns) {
      const LYRUnicodeString text = TextOf(element, LYRString(column));
      if (!IsIcon(column)) _rows.Get()->SetColumnItem(at++, text, row, icon);
      icon = IsIcon(column) ? LYRString(text) : LYRString();
    }
  }

  void OnItem(LYRCallbackEvent event, void* publisher, LYRNotification*, void*, LYRCallback) {
    static const LYRCallbackEvent selected = LYRSYP::ModifiedEvent("SelectedFlag");
    const int position = event == selected ? 0 : _shown.Locate(static_cast<LYRBaseUnknown*>(publisher));
    if (position && _rows) ShowRow(position - 1);
  }
  void OnHeader(LYRCommand*, LYRNotification*, void*) {
    if (const LYRICAfrTree_var section = GetElement()) return section->ToggleExpanded();
    int expanded = 0;
    LYRSYP::Get(GetElement(), "ExpandedFlag", expanded);
    LYRSYP::Set(GetElement(), "ExpandedFlag", !expanded);
  }
  void OnSelect(LYRCommand*, LYRNotification*, void*) {
    LYRListValLYRBaseUnknown_var elements;
    for (int row : _rows.Get()->GetSelect()) elements.Append(_shown[row + 1]);
    List()->SetSelected(elements, 1);
  }

  // What the notifications of lists do not tell. A row that can be dragged is pressed once the button is up again.
  void Watch(QAbstractItemView* view) {
    const auto raise = [self = LYRWeak<ListView>(this)](const char* event, const QModelIndex& line) {
      LYRApplication::RunEvent([&] {
        if (self) self.Get()->Raise(event, line.row());
      });
    };
    view->setMouseTracking(true);
    QObject::connect(view, &QAbstractItemView::pressed, view, [raise, this](const QModelIndex& line) {
      _pressed = line.row();
      const bool isRight = QGuiApplication::mouseButtons() & Qt::RightButton;
      if (isRight || !_canBeDragged) raise(isRight ? "RightClick" : "Press", line);
    });
    if (_canBeDragged)
      QObject::connect(view, &QAbstractItemView::clicked, view, [raise](const QModelIndex& line) { raise("Press", line); });
    QObject::connect(view, &QAbstractItemView::doubleClicked, view,
                     [raise](const QModelIndex& line) { raise("DoubleClick", line); });
    QObject::connect(view, &QAbstractItemView::entered, view, [raise](const QModelIndex& line) { raise("MoveOver", line); });
    QObject::connect(view, &QAbstractItemView::activated, view, [raise](const QModelIndex& line) {
      if (QGuiApplication::mouseButtons() == Qt::NoButton) raise("EnterPressed", line);
    });
  }
  LYRListValLYRBaseUnknown_var PathOf(int row) const {
    LYRListValLYRBaseUnknown_var path;
    for (LYRHandle<LYRAfrModelBase> above = GetElement(); above; above = above->GetParentElement()) path.InsertAt(1, above);
    path.Append(_shown[row + 1]);
    return path;
  }
  void Raise(const char* event, int row) {
    if (!GetElement() || row < 0 || row >= _shown.Size()) return;
    const LYRHandle<LYRAfrModelBase> chosen = _shown[row + 1];
    LYRRaiseItemEvent(GetElement(), event, PathOf(row));
    if (!strcmp(event, "Press")) LYRChooseElement(chosen.Get());
  }

  // Rows go from list to list; what that means is the controller's business.
  void OnDrag(LYRCommand*, LYRNotification*, void*) {
    auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
    if (!application || _pressed < 0 || _pressed >= _shown.Size()) return;
    const LYRScopedValue dragged(LYRComponentState::Get().dragged, PathOf(_pressed));
    application->StartDrag(LYRNew<LYRDataObject>().Get(), LYRDropCopy);
  }
  bool Takes(const LYRListValLYRBaseUnknown_var& dragged) const {
    int drops = 0;
    if (GetElement()) LYRSYP::Get(List(), "DropFlag", drops);
    return drops && dragged.Size() > 1 && dragged[dragged.Size() - 1].Get() != static_cast<LYRBaseUnknown*>(List());
  }
  void OnDragOver(LYRCommand*, LYRNotification*, void*) {
    auto* application = LYRSysDynamicCast<LYRInteractiveApplication>(LYRApplication::MainApplication());
    if (application && Takes(LYRComponentState::Get().dragged)) application->SetDropEffect(LYRDropCopy);
  }
  void OnDrop(LYRCommand*, LYRNotification*, void*) {
    const LYRListValLYRBaseUnknown_var dragged = LYRComponentState::Get().dragged;
    if (Takes(dragged)) LYRRaiseItemEvent(GetElement(), "Dropped", dragged);
  }

  LYRListValLYRUnicodeString _columns;
  Elements _shown;  // one for each row
  LYRWeak<LYRDlgCheckButton> _header;
  LYRWeak<LYRDlgLabel> _message;
  LYRWeak<LYRDlgMultiList> _rows;
  int _canBeDragged = 0, _pressed = -1;
};

template <class View, int... arguments>
LYRAfrModelView* Make() {
  return new View(arguments...);
}
// The nearest class counts.
constexpr struct {
  const char* element;
  LYRAfrModelView* (*make)();
} kViews[] = {
    {"LYRCAfrWindow", &Make<WindowView>},  {"LYRCAfrToolbar", &Make<LYRRootView, 1>},  {"LYRCAfrList", &Make<ListView>},
    {"LYRCAfrUrlViewer", &LYRMakeUrlView}, {"LYRAfrModelRoot", &Make<LYRRootView, 0>},
};

// The registered component that holds the element.
LYRString NameOfComponent(LYRHandle<LYRAfrModelBase> element) {
  for (; element; element = element->GetParentElement()) {
    for (const auto& [name, component] : LYRComponentState::Get().components) {
      if (component.object.Get() == element.Get()) return LYRString(name);
    }
  }
  return "";
}

}  // namespace

LYRAfrModelView* LYRMakeElementView() { return new ElementView; }

LYRAfrModelView* LYRMakeView(LYRAfrModelBase* element) {
  const LYRString type = element->GetRepresentationType();
  if (!type.IsEmpty()) {
    if (const auto factory = LYRExtensionOf<LYRIAfrContainerViewFactory>(type)) return factory->CreateView(element);
    if (const auto factory = LYRExtensionOf<LYRIAfrStarterViewFactory>(type)) return factory->CreateView(element);
    return nullptr;
  }
  const LYRSYPTemplateData* named = element->GetModelData()->GetTemplateData();
  auto* bar = named ? LYRSysDynamicCast<LYRSYPDataBlock>(named->FindFromName("ContainerForAction")) : nullptr;
  if (bar) return LYRMakeContextBarView(bar);
  for (const auto& view : kViews) {
    if (element->IsAKindOf(view.element)) return view.make();
  }
  return nullptr;
}

void LYRChooseElement(LYRAfrModelBase* element) {
  const LYRHandle<LYRAfrModelBase> chosen = element, root = element->GetParentElement();
  const LYRScopedValue starting(LYRComponentState::Get().starting, NameOfComponent(chosen));
  LYRSYPEventArgs args(element);
  if (const LYRCallbackEvent action = LYRSYP::GetEvent(element, "Action")) element->Announce(action, &args);
  if (!root) return;
  root->Announce(LYRAfrModelRoot::ItemSelected(), &args);
  const LYRString eventId = element->GetEventId();
  if (!eventId.IsEmpty()) LYRRaiseItemEvent(root.Get(), eventId.CastToCharPtr(), {chosen});
}

namespace {

// What a window can be asked, whether it is a box or a panel.
class LYRCAfrWindowFace : public LYRICAfrWindow {
  LYR_CLASS(LYRCAfrWindowFace)
 public:
  void ShowWindow() override {
    LYRDialog* widget = GetWidget();
    if (auto* window = LYRSysDynamicCast<LYRDlgWindow>(widget))
      window->BringToFront();
    else if (QWidget* panel = LYRDlgWidget(widget))
      panel->raise();
  }
  void UpdateWindow() override {  // a panel stands at the upper right of its view parent; a box where the user has put it
    LYRDialog* widget = GetWidget();
    LYRDialog* parent = widget ? widget->GetParentDialog() : nullptr;
    if (!parent || LYRSysDynamicCast<LYRDlgWindow>(widget)) return;
    widget->SetRectPosition(std::max(0, parent->GetRectDimensions().width - widget->GetRectDimensions().width), 0);
    ShowWindow();
  }

 private:
  LYRDialog* GetWidget() const {
    const LYRAfrModelView* view = static_cast<LYRAfrModelBase*>(GetImpl(0))->GetModelView();
    return view ? view->GetWidget() : nullptr;
  }
};
LYR_DEFINE_EXTENSION(LYRCAfrWindowFace, LYRICAfrWindow, "LYRCAfrWindow")
LYR_ADAPTER(LYRICAfrWindow, LYRCAfrWindowFace)

}  // namespace
