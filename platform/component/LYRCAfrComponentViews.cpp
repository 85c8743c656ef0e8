// The views of components: windows, sections, rows of buttons. Each follows its element; what the user does reaches the
// controller.
#include <QCoreApplication>
#include <QLineEdit>

#include "LYRAfrModelView.h"
#include "LYRAfrViewFactories.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRComponentEvents.h"
#include "LYRComponentQt.h"
#include "LYRComponentState.h"
#include "LYRComponentViews.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRDlgScrollFrame.h"
#include "LYRElementTexts.h"
#include "LYRICAfrComponent.h"
#include "LYRSYPStyleProcessor.h"

void LYRComponentView::Refresh() {
  // Refresh may run more than once, but the callback is added just the first time; a second one
  // would make each change of the element run OnElement twice.
  if (!_follows) AddCallback(this, GetElement(), nullptr, &LYRComponentView::OnElement);
  _follows = true;
  Fill();
  Dress();  // a box is placed when it shows, by the size of what it holds
}

void LYRComponentView::Dress() {
  // With a box around the widget, the box must be shown or hidden; hiding the widget alone would
  // leave an empty box on the screen.
  LYRDialog* shown = _box ? _box.Get() : GetWidget();
  shown->SetVisibility(GetElement()->GetVisibility() ? LYRDlgShown : LYRDlgHidden);
}

LYRDialog* LYRComponentView::MakeDefaultPlace(const LYRString& name) {
  auto* box = new LYRDlgDialog(LYRMainWindow(), name);
  box->SetTitle(LYRCaptionOf(GetElement()));
  AddAnalyseNotificationCB(box, LYRDlgWindow::GetWindCloseNotification(), &LYRComponentView::OnCloseBox);
  _box = box;
  return box;
}

void LYRComponentView::OnCloseBox(LYRCommand*, LYRNotification*, void*) {
  // Closing the box only hides the element, which stays alive. Its visibility must follow, or the
  // model would still call it shown.
  if (GetElement()) GetElement()->SetVisibility(0);
}

void LYRComponentView::OnElement(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
  // A notification can arrive when the element or the widget is already gone.
  if (!GetElement() || !GetWidget()) return;
  // New items rebuild the children and a new selection only marks them. Changes of other
  // properties just dress the view again, so a property that alters which children there are needs
  // a case of its own here.
  if (event == LYRSYP::ModifiedEvent("Items"))
    Fill();
  else if (event == LYRSYP::ModifiedEvent("SelectedElements"))
    Select();
  else
    Dress();
}

LYRUnicodeString LYRComponentView::GetFilter() const {
  // The question climbs until a view answers with a filter of its own. Without a father, or below
  // a father of another kind, the filter is empty.
  const auto* above = dynamic_cast<const LYRComponentView*>(GetFatherView());
  return above ? above->GetFilter() : LYRUnicodeString();
}

// Runs down the tree: the view dresses itself, then passes the call to the views of its element's
// children. Children without a view of this kind are skipped, together with what is below them.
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
  // Only a root without father and orientation gets the scroll frame. It stands in row 1 of the
  // grid, which leaves row 0 for the search field and row 2 for the message, so neither scrolls
  // away with the elements. Nested and oriented roots hold their elements directly in the frame.
  if (GetFatherView() || _orientation) {
    frame->SetDefaultOrientation(_orientation);
  } else {
    _elements = new LYRDlgScrollFrame(frame, name);
    _elements.Get()->SetGridConstraints(1, 0, 1, 1, 0);
  }
  return frame;
}

// The place where the children go: the scroll frame if there is one, else the frame itself.
LYRDialog* LYRRootView::GetPanel() const { return _elements ? _elements.Get() : GetWidget(); }

void LYRRootView::Dress() {
  ShowSearch();
  ShowMessage();
  LYRComponentView::Dress();  // last, since a box is placed and sized when it shows
}

void LYRRootView::ShowSearch() {
  unsigned char areMany = 0;
  LYRSYP::Get(GetElement(), "HasEnoughApps", areMany);
  // The field is made when the element first has enough entries, and from then on it is only shown
  // or hidden. Views without a scroll frame have no row for it and never get one.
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
  // The filter is in lower case, so a text compared with it must be lowered, too.
  text.ToLower();
  return text;
}

void LYRRootView::ShowMessage() {
  const auto* root = LYRSysDynamicCast<LYRAfrModelRoot>(GetElement());
  LYRUnicodeString text = root ? root->GetViewErrorsMsg() : LYRUnicodeString();
  unsigned char isLoading = 0;
  LYRSYP::Get(GetElement(), "LoadingVisibleFlag", isLoading);
  // An error text has priority; the dots appear only while something loads and there is no error.
  if (text.IsEmpty() && isLoading) text = "...";
  // No label is made until there is a first text. Later an empty text hides the label, which is
  // kept for the next message.
  if (text.IsEmpty() && !_message) return;
  if (!_message) {
    // With a scroll frame the label stands below it in row 2; otherwise it goes into the panel
    // among the children.
    _message = new LYRDlgLabel(_elements ? GetWidget() : GetPanel(), "Message");
    if (_elements) _message.Get()->SetGridConstraints(2, 0, 1, 1, 0);
  }
  _message.Get()->SetTitle(text);
  _message.Get()->SetVisibility(text.IsEmpty() ? LYRDlgHidden : LYRDlgShown);
}

void LYRRootView::Fill() {
  // The children are rebuilt from nothing in the order of the items, so calling Fill again does
  // not double them.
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
    // A check button, because it can show the element's SelectedFlag as its pressed state.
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
    button->SetTitle(LYRCaptionOf(GetElement()));
    button->SetIconName(LYRIconOf(GetElement()));
    button->SetShortHelp(GetElement()->GetTooltip());
  }

 private:
  void OnClick(LYRCommand*, LYRNotification*, void*) {
    Dress();  // takes back what the click has switched: the state is the element's
    // Must stay last: a controller may delete its dialog in answer to this, and this view with it.
    LYRChooseElement(GetElement());
  }
};

// A box, or a panel in its view parent. Minimized, only its title is left, and opens it again.
class WindowView : public LYRRootView {
 protected:
  LYRCAfrWindow* Window() const { return static_cast<LYRCAfrWindow*>(GetElement()); }
  // Null on purpose: MakeWidget then sees no parent and makes the box itself, with the dialog
  // buttons that the element asks for.
  LYRDialog* MakeDefaultPlace(const LYRString& /*name*/) override { return nullptr; }

  // Children and message go into the content frame, not beside the opener, so that minimizing
  // hides them all at once.
  LYRDialog* GetPanel() const override { return _content.Get(); }

  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    LYRDialog* window = parent ? new LYRDlgFrame(parent, name, LYRDlgBorder) : MakeBox(name);
    // Opener in row 0 and content in row 1 take turns: ShowContent shows one and hides the other.
    _opener = new LYRDlgPushButton(window, "Open", LYRDlgDraggable | LYRDlgWithText);
    _opener.Get()->SetGridConstraints(0, 0, 1, 1, LYRDlgNaturalSize);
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
    // Before the width is set below, since a switch between content and opener resets the minimum
    // width to 0.
    ShowContent(!Window()->GetMinimizeFlag());
    constexpr int kButtonsOfTitle = 120;
    QWidget* box = LYRDlgWidget(GetWidget());
    // A panel has no title bar. A box must be wide enough for its title and the buttons beside it:
    // with a title of 200 pixels and a minimum hint of 250, the minimum becomes max(250, 200 +
    // 120) = 320.
    if (box->isWindow())
      box->setMinimumWidth(
          std::max(box->minimumSizeHint().width(), box->fontMetrics().horizontalAdvance(box->windowTitle()) + kButtonsOfTitle));
    LYRRootView::Dress();  // last, since a box is placed by its size when it shows
  }
  // A change of the items arrives through OnElement, which calls only Fill, so the width has to be
  // worked out here as well. Dress does not call Fill, so there is no loop.
  void Fill() override {
    LYRRootView::Fill();
    Dress();  // as wide as what stands in it needs
  }

 private:
  LYRDialog* MakeBox(const LYRString& name) {
    LYRDlgStyle style = 0;
    for (const Button& button : kButtons) {
      // Each word found in the element's text adds its button: a text with "Accept" and "Reject"
      // gives LYRDlgOK | LYRDlgCancel. If none is found, the style stays 0 and the box becomes a
      // plain LYRDlgPanel.
      if (Window()->GetDialogButtons().SearchSubString(button.word) >= 0) style |= button.style;
    }
    auto* box = new LYRDlgDialog(LYRMainWindow(), name, style ? style : LYRDlgPanel);
    for (const Button& button : kButtons) {
      // The event name travels as the client data, so one handler serves all the buttons. The
      // pointer stays valid because it leads to a string literal. OnButton only reads it.
      AddAnalyseNotificationCB(box, button.notification(), &WindowView::OnButton, const_cast<char*>(button.event));
    }
    AddAnalyseNotificationCB(box, LYRDlgWindow::GetWindCloseNotification(), &WindowView::OnClose);
    AddAnalyseNotificationCB(box, LYRDlgDialog::GetMDIMinimizeNotification(), &WindowView::OnMinimize);
    return box;
  }

  void ShowContent(bool shown) {
    _opener.Get()->SetTitle(Window()->GetTitle());
    // Dress comes here at each change of the element. Without this return, each of them would
    // resize the box and undo the size that the user gave it.
    if (shown == (_content.Get()->GetVisibility() == LYRDlgShown)) return;
    _content.Get()->SetVisibility(shown ? LYRDlgShown : LYRDlgHidden);
    _opener.Get()->SetVisibility(shown ? LYRDlgHidden : LYRDlgShown);
    if (QWidget* box = LYRDlgWidget(GetWidget()); box->isWindow()) {
      // The minimum of the former state would keep the box from shrinking to the opener. Dress
      // sets a new one right afterwards.
      box->setMinimumWidth(0);
      QCoreApplication::sendPostedEvents(nullptr, QEvent::LayoutRequest);  // else sizeHint does not know the change yet
      box->resize(box->sizeHint());
    }
  }
  void Minimize(bool minimized) {  // by the user
    // Held, because the controller that is told below may delete the window.
    const LYRHandle<LYRAfrModelBase> element = GetElement();
    // A request for the state that the window already has ends here, so the controller hears only
    // of real changes. The flag is set before the event, so the controller already finds the new
    // state in the element.
    if (!element || Window()->GetMinimizeFlag() == int(minimized)) return;
    Window()->SetMinimizeFlag(minimized);
    LYRCAfrComponentServices::SendAction(element.Get(), "MinimizeFlag", LYRBox(int(minimized)));
  }
  void OnMinimize(LYRCommand*, LYRNotification*, void*) { Minimize(true); }
  void OnOpener(LYRCommand*, LYRNotification*, void*) { Minimize(false); }

  // Ties a word of GetDialogButtons to its button style, to the function that answers the
  // notification of a click, and to the event that the controller gets.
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
  // The user has closed the box by its title bar. If it has a Reject button, that counts as a click on it, too.
  void OnClose(LYRCommand*, LYRNotification*, void*) {
    const LYRHandle<LYRAfrModelBase> element = GetElement();
    // Read before the first event, because the controller may delete the window when it hears
    // "PanelClosed". From then on only the local variables are used, not the view.
    const bool rejects = Window()->GetDialogButtons().SearchSubString("Reject") >= 0;
    element->SetVisibility(0);
    LYRCAfrComponentServices::SendAction(element.Get(), "PanelClosed");
    if (rejects) LYRCAfrComponentServices::SendAction(element.Get(), "RejectButtonClicked");
    // Told last, when the controller has heard both events; the handle still keeps the element
    // alive.
    LYRComponentState::Get().WindowClosed(element);
  }

  LYRWeak<LYRDlgFrame> _content;
  LYRWeak<LYRDlgPushButton> _opener;
};

// Turns a constructor call into a plain function for the table. The arguments are fixed at compile
// time: toolbars pass 1 to LYRRootView, other roots 0.
template <class View, int... arguments>
LYRAfrModelView* Make() {
  return new View(arguments...);
}
// The first class counts that the element is of, so base classes stand last.
constexpr struct {
  const char* element;
  LYRAfrModelView* (*make)();
} kViews[] = {
    {"LYRCAfrWindow", &Make<WindowView>},  {"LYRCAfrToolbar", &Make<LYRRootView, 1>},  {"LYRCAfrList", &LYRMakeListView},
    {"LYRCAfrUrlViewer", &LYRMakeUrlView}, {"LYRAfrModelRoot", &Make<LYRRootView, 0>},
};

// The name of the registered component that holds the element; "": none.
LYRString NameOfComponent(LYRHandle<LYRAfrModelBase> element) {
  // Climbs from the element outwards, so with nested components the innermost registered one gives
  // the name.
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
  // A representation type leaves the choice to the factories alone, container before starter. If
  // neither serves the type there is no view, even when the class of the element stands in kViews.
  if (!type.IsEmpty()) {
    if (const auto factory = LYRExtensionOf<LYRIAfrContainerViewFactory>(type)) return factory->CreateView(element);
    if (const auto factory = LYRExtensionOf<LYRIAfrStarterViewFactory>(type)) return factory->CreateView(element);
    return nullptr;
  }
  const LYRSYPTemplateData* named = element->GetModelData()->GetTemplateData();
  // An element without a type whose template names a block "ContainerForAction" becomes a context
  // bar. This comes before the table, which would otherwise choose by class.
  auto* bar = named ? LYRSysDynamicCast<LYRSYPDataBlock>(named->FindFromName("ContainerForAction")) : nullptr;
  if (bar) return LYRMakeContextBarView(bar);
  for (const auto& view : kViews) {
    // Order matters: a class derived from LYRAfrModelRoot also matches the last entry, so its own
    // entry has to come earlier.
    if (element->IsAKindOf(view.element)) return view.make();
  }
  return nullptr;
}

// Puts the name of the holding component into `starting`, where
// LYRCAfrCurrentComponentIdForHeaders reads it. Without an element the name is "".
LYRCurrentComponent::LYRCurrentComponent(LYRAfrModelBase* elementOrNull)
    : _name(LYRComponentState::Get().starting, NameOfComponent(elementOrNull)) {}

void LYRChooseElement(LYRAfrModelBase* element) {
  // Both are held, since the action or a controller may delete the dialog that contains them while
  // the later steps still need them.
  const LYRHandle<LYRAfrModelBase> chosen = element, root = element->GetParentElement();
  // Set before the action is announced, because a command that it starts may ask for the current
  // component in its constructor.
  const LYRCurrentComponent component(element);
  LYRSYPEventArgs args(element);
  // The element's own action comes first, then ItemSelected at its parent, then the event with its
  // EventId. An element without a parent gets the first step only.
  if (const LYRCallbackEvent action = LYRSYP::GetEvent(element, "Action")) element->Announce(action, &args);
  if (!root) return;
  root->Announce(LYRAfrModelRoot::ItemSelected(), &args);
  const LYRString eventId = element->GetEventId();
  if (!eventId.IsEmpty()) LYRRaiseItemEvent(root.Get(), eventId.CastToCharPtr(), {chosen});
}

namespace {

// How a window answers LYRICAfrWindow, as a box and as a panel.
class LYRCAfrWindowFace : public LYRICAfrWindow {
  LYR_CLASS(LYRCAfrWindowFace)
 public:
  void ShowWindow() override {
    LYRDialog* widget = GetWidget();
    // A box is a window and can come to the front; a panel can only be raised above its siblings
    // in the same parent.
    if (auto* window = LYRSysDynamicCast<LYRDlgWindow>(widget))
      window->BringToFront();
    else if (QWidget* panel = LYRDlgWidget(widget))
      panel->raise();
  }
  void UpdateWindow() override {  // a panel stands at the upper right of its view parent; a box where the user has put it
    LYRDialog* widget = GetWidget();
    LYRDialog* parent = widget ? widget->GetParentDialog() : nullptr;
    if (!parent || LYRSysDynamicCast<LYRDlgWindow>(widget)) return;
    // In a parent 800 wide, a panel of 300 starts at x = 500. One wider than its parent starts at
    // 0, so that its left edge stays visible.
    widget->SetRectPosition(std::max(0, parent->GetRectDimensions().width - widget->GetRectDimensions().width), 0);
    ShowWindow();
  }

 private:
  LYRDialog* GetWidget() const {
    // Looked up at each call and not stored, since the view can go while the element lives on.
    // Without a view the answer is null.
    const LYRAfrModelView* view = static_cast<LYRAfrModelBase*>(GetImpl(0))->GetModelView();
    return view ? view->GetWidget() : nullptr;
  }
};
LYR_DEFINE_EXTENSION(LYRCAfrWindowFace, LYRICAfrWindow, "LYRCAfrWindow")
LYR_ADAPTER(LYRICAfrWindow, LYRCAfrWindowFace)

}  // namespace
