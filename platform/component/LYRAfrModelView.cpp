/*
 * Makes the widgets for model elements and keeps element, view and widget tied together.
 * InitWidget climbs the fathers to find a place, lets the virtual MakeWidget fill it and registers
 * the view with its element; AddComponentModel brings in the views of child elements, and
 * DestroyWidget takes all this back, children first. Starter views are buttons; container views
 * are bars, tabs, sections and flyouts, told apart by the kind of their element. A click carries
 * out nothing here but sends a notification to the father, and pressed states and sub-panels
 * change when functions such as SetActivationWidget or CreateWidgetsSubPanel are called.
 */
#include "LYRAfrModelView.h"

#include "LYRAfrModelBase.h"
#include "LYRAfrViewFactories.h"
#include "LYRComponentEvents.h"
#include "LYRComponentQt.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDocument.h"
#include "LYRDlgQt.h"
#include "LYRDlgScrollFrame.h"
#include "LYRDlgStyleQt.h"
#include "LYRSYP.h"
#include "LYRSYPStyleProcessor.h"

LYR_DEFINE_CLASS(LYRAfrModelView, LYRCommand)
LYR_DEFINE_CLASS(LYRAfrStarterView, LYRAfrModelView)
LYR_DEFINE_CLASS(LYRAfrContainerView, LYRAfrModelView)
LYR_DEFINE_CLASS(LYRAfrSeparatorView, LYRAfrModelView)

// Any view

LYRAfrModelView::LYRAfrModelView(LYRCommand* father, const LYRString& name) : LYRCommand(father, name) {}
// The call is qualified because an override is out of reach in a destructor. After an earlier
// DestroyWidget it finds neither children nor widget left.
LYRAfrModelView::~LYRAfrModelView() { LYRAfrModelView::DestroyWidget(); }

LYRAfrModelBase* LYRAfrModelView::GetElement() const { return _element.Get(); }
// Ties both ways: the view knows its element, and the element finds the view by GetModelView.
void LYRAfrModelView::SetElement(LYRAfrModelBase* element) {
  _element = element;
  if (element) element->GetModelData()->SetView(this);
}
LYRDialog* LYRAfrModelView::GetWidget() const { return _widget.Get(); }
LYRDialog* LYRAfrModelView::MakeWidget(LYRDialog* parent, const LYRString& name) { return new LYRDlgFrame(parent, name); }
LYRDialog* LYRAfrModelView::MakeDefaultPlace(const LYRString& name) { return LYRMakeFootBar(name, nullptr); }
LYRDialog* LYRAfrModelView::GetPanel() const { return GetWidget(); }

// On a viewer, which has colours of its own, the widget fills its background.
static void FillBackground(LYRDialog* widget) {
  LYRDlgFillBackground(LYRDlgWidget(widget), LYRSysDynamicCast<LYRDlgBlackBox>(widget->GetParentDialog()));
}

void LYRAfrModelView::MoveTo(LYRDialog* place) {
  if (!_widget || _widget.Get()->GetParentDialog() == place) return;
  _widget.Get()->Reparent(place);
  // The background depends on the parent, so it is looked at again after each move.
  FillBackground(_widget.Get());
}

LYRCommand* LYRAfrModelView::InitWidget(LYRCommand* parent, const LYRString& name) {
  if (_widget) return _widget.Get();
  LYRDialog* place = nullptr;
  // Climbs until something offers a place: a view its panel, a dialog itself. The first view on
  // the way becomes the father view even if it has no panel yet, unless AddComponent has set one
  // before. This must precede MakeWidget, where container views ask for their father view.
  for (LYRCommand* above = parent; above && !place; above = above->GetFather()) {
    if (auto* view = LYRSysDynamicCast<LYRAfrModelView>(above)) {
      if (!_fatherView) _fatherView = view;
      place = view->GetPanel();
    } else {
      place = LYRSysDynamicCast<LYRDialog>(above);
    }
  }
  // _place is set only for a frame that is made here, so that DestroyWidget deletes this frame and
  // leaves a place that belongs to others alone.
  if (IsBar() && LYRSysDynamicCast<LYRDlgDocument>(place)) {
    _place = place = LYRMakeFootBar(name, place);
  } else if (!place) {
    _place = place = MakeDefaultPlace(name);
  }
  _widget = MakeWidget(place, name);
  if (LYRSysDynamicCast<LYRDlgBlackBox>(place)) {  // a viewer places nothing that lies on it
    LYRKeepNaturalSize(_widget.Get());
    FillBackground(_widget.Get());
  }
  // Registers the view again: DestroyWidget has taken it out of the model data if the same view
  // gets a widget for the second time.
  SetElement(GetElement());
  return _widget.Get();
}

void LYRAfrModelView::DestroyWidget() {
  RemoveComponentModels();
  // The element may have a newer view by now, whose registration has to stay.
  if (LYRAfrModelBase* element = GetElement(); element && element->GetModelView() == this)
    element->GetModelData()->SetView(nullptr);
  // A window that goes takes its widgets along by itself.
  if (LYRDialog* widget = GetWidget(); widget && _deleting != 2) LYRDialogProtected::Deletion(widget);
  LYRDialogProtected::Deletion(_place.Get());
  _widget = _place = nullptr;
}

void LYRAfrModelView::ShowWidget(bool shown) {
  // The frame made around the widget goes along, or it would stay on the screen empty.
  for (LYRDialog* each : {_widget.Get(), _place.Get()}) {
    if (each) each->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
  }
}

void LYRAfrModelView::AddComponent(LYRCommand* child) {
  auto* view = LYRSysDynamicCast<LYRAfrModelView>(child);
  if (view) view->_fatherView = this;
  LYRDialog* widget = view ? view->GetWidget() : LYRSysDynamicCast<LYRDialog>(child);
  if (!widget || !GetPanel()) return;
  const LYRDialog* place = widget->GetParentDialog();
  // A widget that stands directly in the main widget stays there. In a bar the panel is the row of
  // openers, and the panels that always show stand outside it; without the second test they would
  // be moved into the row.
  if (place != GetPanel() && place != GetWidget()) widget->Reparent(GetPanel());
}

// Accepts null, so that the result of GetFatherView can be passed as it is.
static LYRAfrRepresentationTypesManager::Kind KindOf(const LYRAfrModelView* view) {
  return LYRAfrRepresentationTypesManager::KindOf(view ? view->GetElement() : nullptr);
}

void LYRAfrModelView::AddComponentModel(LYRAfrModelBase* element) {
  if (!element || !GetPanel()) return;
  // The handle keeps the element until RemoveComponentModels, which can then end its view even if
  // the element has left the tree meanwhile.
  _ownChildren.Append(element);
  const LYRString barType = element->GetTypeBelow(GetElement());
  // A type that the element has already goes first. This comes before GenericRepCreation, since
  // the type decides which factory makes the view.
  if (!barType.IsEmpty() && element->GetRepresentationType().IsEmpty()) element->SetRepresentationType(barType);
  if (LYRCommand* view = element->GenericRepCreation(this)) {
    AddComponent(view);
    return;
  }
  if (!barType.IsEmpty()) return;  // an element of a bar that does not show there now
  // Neither a factory nor a type from the bar: a general view steps in, set up in the same order
  // as in LYRAfrModelBase::GenericRepCreation.
  LYRAfrModelView* view = LYRMakeElementView();
  view->SetElement(element);
  view->InitWidget(this, element->GetName());
  view->Refresh();
}

void LYRAfrModelView::RemoveComponentModels() {
  // The list is emptied before the first deletion, so a call that comes back here meanwhile finds
  // nothing to delete twice.
  for (const LYRHandle<LYRAfrModelBase> child : std::exchange(_ownChildren, {})) child->GenericRepDeletion();
}

void LYRAfrModelView::FinalizeView() { _finalized = 1; }
int LYRAfrModelView::GetFinalizeViewFlag() const { return _finalized; }
void LYRAfrModelView::SetFinalizeViewFlag(int complete) { _finalized = complete; }
void LYRAfrModelView::SetDeletingViewFlag(int reason) { _deleting = reason; }

void LYRAfrModelView::SetExtraDataBlock(LYRSYPDataBlock* block, const LYRUnicodeString& name) {
  if (!block) return;
  for (const LYRString& property : block->GetPropertyNames()) {
    // For the name "Left" and the block's property "Title", this is "LeftTitle". A property that
    // has no such counterpart in this view is passed over.
    const LYRString own = LYRString(name) + property;
    if (LYRSYP::GetType(this, own.CastToCharPtr())) LYRSYP::Connect(block, property.CastToCharPtr(), this, own.CastToCharPtr());
  }
}

LYRAfrModelView* LYRAfrModelView::GetFatherView() const { return _fatherView.Get(); }
LYRBaseUnknown* LYRAfrModelView::GetChild() const { return GetWidget(); }

LYRBaseUnknown* LYRAfrModelView::RetrieveSYPElementByName(const LYRString& name) const {
  // The nearest template wins: that of the element first, then those of its parents, going up.
  for (LYRAfrModelBase* element = GetElement(); element; element = element->GetParentElement()) {
    const LYRSYPTemplateData* data = element->GetModelData()->GetTemplateData();
    if (LYRBaseUnknown* found = data ? data->FindFromName(name) : nullptr) return found;
  }
  // Made at the first search that no template answers, and kept for later ones. If Make supplies
  // nothing, the next search tries again.
  if (!_representation && GetElement()) {
    _representationRoot = GetCAfrStyleProcessor()->Make(GetElement()->GetRepresentationType(), _representation);
  }
  return _representation ? _representation->FindFromName(name) : nullptr;
}

// Without a face the text is dropped and not kept for later, so the widget has to exist first. The
// same holds for the other setters that merely pass a value on.
void LYRAfrModelView::SetTitle(const LYRUnicodeString& text) {
  if (LYRDialog* face = GetFace()) face->SetTitle(text);
}
void LYRAfrModelView::SetIconName(const LYRString& normal, const LYRString& pressed, const LYRString& focused, const LYRString&) {
  if (LYRDialog* face = GetFace()) face->SetIconName(normal, pressed, focused);
}
void LYRAfrModelView::SetAccelerator(const LYRUnicodeString& text) {
  if (LYRDialog* face = GetFace()) face->SetAcceleratorString(text);
}
void LYRAfrModelView::SetMnemonic(LYRUnicodeChar character) {
  if (LYRDialog* face = GetFace()) face->SetMnemonic(character);
}
void LYRAfrModelView::SetHelp(const LYRUnicodeString& text) {
  if (LYRDialog* face = GetFace()) face->SetHelp(text);
}
void LYRAfrModelView::SetShortHelp(const LYRUnicodeString& text) {
  // Kept, because a help picture needs text, icon and size together, and these arrive by separate
  // setters in any order. Each of them shows the pictures anew.
  _shortHelp = text;
  if (LYRDialog* face = GetFace()) face->SetShortHelp(text);
  ShowHelpPictures();
}
void LYRAfrModelView::SetLongHelp(const LYRUnicodeString& text) {
  _longHelp = text;
  if (LYRDialog* face = GetFace()) face->SetLongHelp(text);
  ShowHelpPictures();
}
void LYRAfrModelView::SetLongHelpId(const LYRUnicodeString& id) {
  if (LYRDialog* face = GetFace()) face->SetLongHelpId(id);
}
void LYRAfrModelView::SetHelpRsc(const LYRString& catalog) {
  if (LYRDialog* face = GetFace()) face->AddResourcePath(catalog, GetName());
}
void LYRAfrModelView::SetShortHelpIconName(const LYRString& icon) {
  _shortHelpPicture.icon = icon;
  ShowHelpPictures();
}
void LYRAfrModelView::SetShortHelpIconDimension(float width, float height) {
  _shortHelpPicture.width = width;
  _shortHelpPicture.height = height;
  ShowHelpPictures();
}
void LYRAfrModelView::SetLongHelpIconName(const LYRString& icon) {
  _longHelpPicture.icon = icon;
  ShowHelpPictures();
}
void LYRAfrModelView::SetLongHelpIconDimension(float width, float height) {
  _longHelpPicture.width = width;
  _longHelpPicture.height = height;
  ShowHelpPictures();
}
void LYRAfrModelView::ShowHelpPictures() {
  const auto show = [this](const HelpPicture& picture, const LYRUnicodeString& text, bool isLong) {
    if (!picture.icon.IsEmpty()) LYRShowHelpPicture(GetFace(), text, isLong, picture.icon, picture.width, picture.height);
  };
  show(_shortHelpPicture, _shortHelp, false);
  show(_longHelpPicture, _longHelp, true);
}
void LYRAfrModelView::Refresh() {}
// Goes to the father in the command tree, which is kept apart from the father view.
void LYRAfrModelView::Tell(LYRNotification* notification) { SendNotification(GetFather(), notification); }

// Buttons. The pressed state is the father's: a click only tells him.

LYRDialog* LYRAfrStarterView::MakeWidget(LYRDialog* parent, const LYRString& name) {
  // Buttons of bars show their icon only, entries of menus their title too.
  const bool inBar = KindOf(this) == LYRAfrRepresentationTypesManager::Starter;
  auto* button = new LYRDlgCheckButton(parent, name, inBar ? LYRDlgDraggable : LYRDlgDraggable | LYRDlgWithText);
  if (!_checkable) button->ReadOutAsPushButton();
  AddAnalyseNotificationCB(button, LYRDlgCheckButton::GetChkBModifyNotification(), &LYRAfrStarterView::OnClick);
  AddAnalyseNotificationCB(button, LYRDlgCheckButton::GetChkBDoubleClickNotification(), &LYRAfrStarterView::OnDoubleClick);
  return button;
}

void LYRAfrStarterView::OnClick(LYRCommand*, LYRNotification*, void*) {
  SetActivationWidget(GetActivationWidget());  // takes back what the click has switched
  // Sent after the button is back in its former state, so that a SetActivationWidget called in
  // answer has the last word.
  Tell(LYRNew<LYRAfrStartCommandNotification>().Get());
}
void LYRAfrStarterView::OnDoubleClick(LYRCommand*, LYRNotification*, void*) {
  Tell(LYRNew<LYRAfrRepeatCommandNotification>().Get());
}

void LYRAfrStarterView::SetActivationWidget(int pressed) {
  // The view holds the state and the button merely shows it: OnClick restores the button from
  // here.
  _pressed = pressed;
  if (auto* button = LYRSysDynamicCast<LYRDlgCheckButton>(GetWidget()))
    button->SetState(pressed ? LYRDlgCheckOn : LYRDlgCheckOff);
}
int LYRAfrStarterView::GetActivationWidget() const { return _pressed; }
void LYRAfrStarterView::SetEnableWidget(int enabled) {
  if (LYRDialog* widget = GetWidget()) widget->SetSensitivity(enabled ? LYRDlgSensitive : LYRDlgInsensitive);
}
LYRBaseUnknown* LYRAfrStarterView::GetArgument() const { return nullptr; }

bool LYRAfrContainerView::IsBar() const { return KindOf(this) == LYRAfrRepresentationTypesManager::Main; }

// Panels: a button that opens the sub-panel, and the sub-panel beside it. In the main view of a bar the buttons stand in a row.
// Above them stand the panels that always show, and then the sub-panel that is open.

LYRDialog* LYRAfrContainerView::MakeWidget(LYRDialog* parent, const LYRString& name) {
  const LYRAfrModelView* above = GetFatherView();
  // In the grid of a bar, row 0 has the panels that always show in column 0 and the open sub-panel
  // in column 1; row 1 has the openers across both. Such a panel therefore goes into the main
  // widget of the bar, because `parent` is the row of openers.
  const bool standsBesideTabs = IsAlwaysVisible() && KindOf(above) == LYRAfrRepresentationTypesManager::Main;
  auto* panel = new LYRDlgFrame(standsBesideTabs ? above->GetWidget() : parent, name);
  if (standsBesideTabs) panel->SetGridConstraints(0, 0, 1, 1, LYRDlgNaturalSize);
  if (IsBar()) {
    // From here on GetPanel answers this row, so the buttons of child views land in it.
    _openers = new LYRDlgFrame(panel, name);
    _openers.Get()->SetGridConstraints(1, 0, 2, 1, LYRDlgNaturalSize);
    _openers.Get()->SetDefaultOrientation(LYRDlgBesideEachOther);
    return panel;
  }
  panel->SetDefaultOrientation(LYRDlgBesideEachOther);
  if (IsAlwaysVisible()) {
    // In a section that always shows, a hidden panel keeps its room, so that the others do not move.
    const auto* section = KindOf(above) == LYRAfrRepresentationTypesManager::Section
                              ? LYRSysDynamicCast<LYRAfrContainerView>(GetFatherView())
                              : nullptr;
    if (section && section->IsAlwaysVisible()) LYRKeepRoomWhenHidden(panel);
    return panel;
  }
  const bool isArrow = GetPersistenceSelectedStarterFlag();  // its title is for screen readers
  // Bars and panels that always show have returned above, so they have no opener, and the
  // functions below check for it.
  _opener = new LYRDlgCheckButton(panel, name, isArrow ? LYRDlgDraggable : LYRDlgDraggable | LYRDlgWithText);
  if (KindOf(above) != LYRAfrRepresentationTypesManager::Main) _opener.Get()->ReadOutAsPushButton();  // it is no tab
  AddAnalyseNotificationCB(_opener.Get(), LYRDlgCheckButton::GetChkBModifyNotification(), &LYRAfrContainerView::OnOpener);
  return panel;
}

void LYRAfrContainerView::OnOpener(LYRCommand*, LYRNotification*, void*) {
  // Asks the father to close the sub-panel or to make one. The click has switched the opener by
  // itself; ShowWidgetsPanel, HideWidgetsPanel and DeleteWidgetsSubPanel bring it into line with
  // the panel.
  if (GetWidgetsPanelVisibility())
    Tell(LYRNew<LYRAfrDeleteSubContainerViewNotification>().Get());
  else
    Tell(LYRNew<LYRAfrCreateSubContainerViewNotification>(GetWidget()).Get());
}

// The row of openers comes first, then a sub-panel, then the widget. Children of a tab or flyout
// thus have to be added after CreateWidgetsSubPanel, or they stand beside the opener.
LYRDialog* LYRAfrContainerView::GetPanel() const { return _openers ? _openers.Get() : _subPanel ? _subPanel.Get() : GetWidget(); }

LYRCommand* LYRAfrContainerView::CreateWidgetsPanel(LYRCommand* parent, const LYRString& name) {
  return InitWidget(parent, name);
}
void LYRAfrContainerView::DeleteWidgetsPanel() { DestroyWidget(); }

LYRCommand* LYRAfrContainerView::CreateWidgetsSubPanel(LYRCommand* /*parent*/, const LYRString& name) {
  // A second call answers the present sub-panel. A panel that always shows gets none, since its
  // widget holds the children itself.
  if (_subPanel || IsAlwaysVisible() || !GetWidget()) return _subPanel.Get();
  LYRAfrModelView* above = GetFatherView();
  const bool isTab = KindOf(above) == LYRAfrRepresentationTypesManager::Main;
  // The sub-panel of a tab stands in the widget of the bar, above the openers; that of another
  // container stands in its own widget, beside its opener.
  _subPanel = isTab ? new LYRDlgScrollRow(above->GetWidget(), name) : new LYRDlgFrame(GetWidget(), name);
  _subPanel.Get()->SetDefaultOrientation(LYRDlgBesideEachOther);
  if (isTab) _subPanel.Get()->SetGridConstraints(0, 1, 1, 1, LYRDlgNaturalSize);
  if (GetPersistenceSelectedStarterFlag()) {
    // The reference is weak because the view may be gone when this runs. Like OnOpener, it asks
    // the father instead of deleting the sub-panel itself.
    LYRFloatAbove(_subPanel.Get(), [view = LYRWeak<LYRAfrContainerView>(this)] {
      if (view) view.Get()->Tell(LYRNew<LYRAfrDeleteSubContainerViewNotification>().Get());
    });
  }
  return _subPanel.Get();
}
void LYRAfrContainerView::DeleteWidgetsSubPanel() {
  LYRDialogProtected::Deletion(_subPanel.Get());
  if (LYRDlgCheckButton* opener = _opener.Get()) opener->SetState(LYRDlgCheckOff);
}
void LYRAfrContainerView::ShowWidgetsPanel() {
  if (LYRDlgFrame* panel = _subPanel.Get()) panel->SetVisibility(LYRDlgShown);
  // Reads the state back from the panel, so the opener stays off when there is no sub-panel to
  // show.
  if (LYRDlgCheckButton* opener = _opener.Get()) opener->SetState(GetWidgetsPanelVisibility() ? LYRDlgCheckOn : LYRDlgCheckOff);
}
void LYRAfrContainerView::HideWidgetsPanel(int /*now*/) {
  // The sub-panel keeps its content, and ShowWidgetsPanel can bring it back; DeleteWidgetsSubPanel
  // removes it.
  if (LYRDlgFrame* panel = _subPanel.Get()) panel->SetVisibility(LYRDlgHidden);
  if (LYRDlgCheckButton* opener = _opener.Get()) opener->SetState(LYRDlgCheckOff);
}
void LYRAfrContainerView::ResetWidgetsPanel() {
  // Empties the sub-panel from the last child on and keeps the panel itself. The loop counts on
  // Deletion taking the child out at once, since it ends when no child is left.
  LYRDialog* panel = _subPanel.Get();
  while (panel && panel->GetChildCount()) LYRDialogProtected::Deletion(panel->GetChild(panel->GetChildCount() - 1));
}
int LYRAfrContainerView::GetWidgetsPanelVisibility() const {
  // A hidden sub-panel counts as closed, so the next click on the opener asks for it again.
  return _subPanel && _subPanel.Get()->GetVisibility() == LYRDlgShown;
}
bool LYRAfrContainerView::HasToBeDisplayedNow() const { return IsAlwaysVisible() || GetWidgetsPanelVisibility(); }

void LYRAfrContainerView::SetSelectedStarterView(LYRCommand* widgetOrNull, const int& /*position*/) {
  if (LYRDialog* former = _selectedStarter.Get()) {  // its own click may have led here
    former->SetVisibility(LYRDlgHidden);
    former->RequestDelayedDestruction();
  }
  // Null just takes the former button away.
  _selectedStarter = LYRSysDynamicCast<LYRDialog>(widgetOrNull);
  if (!_selectedStarter || !GetWidget()) return;
  // The chosen button takes column 0 of the flyout, and its opener moves to column 1 as a narrow
  // arrow.
  _selectedStarter.Get()->Reparent(GetWidget());
  _selectedStarter.Get()->SetGridConstraints(0, 0, 1, 1, LYRDlgNaturalSize);
  if (LYRDlgCheckButton* opener = _opener.Get()) {  // the chosen button shows what the flyout is for
    opener->SetGridConstraints(0, 1, 1, 1, LYRDlgNaturalSize);
    opener->SetIconName("arrow-up");
    LYRShowAsArrow(opener);
    const LYRAfrModelBase* first = GetElement() ? GetElement()->GetFirstChildElement() : nullptr;
    // With a single child the arrow is hidden, as there is nothing else to choose; from two
    // children on it shows.
    const bool offersOthers = first && first->GetNextElement();
    opener->SetVisibility(offersOthers ? LYRDlgShown : LYRDlgHidden);
  }
}
bool LYRAfrContainerView::GetPersistenceSelectedStarterFlag() const {
  return KindOf(this) == LYRAfrRepresentationTypesManager::FlyOut;
}
void LYRAfrContainerView::SetNoCustoFlag(unsigned char /*fixed*/) {}  // nothing in these panels can be dragged away
// Changes the look of the opener alone and neither opens nor closes the sub-panel.
void LYRAfrContainerView::SetActive(bool active) {
  if (LYRDlgCheckButton* opener = _opener.Get()) opener->SetState(active ? LYRDlgCheckOn : LYRDlgCheckOff);
}

void LYRAfrContainerView::ShowTextBelowIcon() {
  if (LYRDlgCheckButton* opener = _opener.Get()) opener->SetTextBelowIcon();
}

// Where there is an opener, it stands for the whole view, so titles, icons and help set on a
// container appear on that button.
LYRDialog* LYRAfrContainerView::GetFace() const { return _opener ? _opener.Get() : GetWidget(); }

LYRDialog* LYRAfrSeparatorView::MakeWidget(LYRDialog* parent, const LYRString& name) { return new LYRDlgSeparator(parent, name); }
