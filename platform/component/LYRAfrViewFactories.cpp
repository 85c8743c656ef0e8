/*
 * Makes the views of the new bars and sorts their representation types into kinds. A factory is
 * found by the type of an element, makes the view and binds it to the element; properties then
 * reach the view through the member tables, whose setters pass changes on to the widget. The type
 * manager keeps a table of its own for the kinds, and the container view asks it whether it has to
 * stay visible. A new type therefore needs an entry in both LYR_BAR_TYPES and the table in
 * FindKind.
 */
#include "LYRAfrViewFactories.h"

#include <unordered_map>

#include "LYRAfrModelBase.h"
#include "LYRAfrModelView.h"
#include "LYRComponentQt.h"
#include "LYRDialog.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRAfrSYPStarterView, LYRAfrStarterView)
LYR_DEFINE_CLASS(LYRAfrSYPContainerView, LYRAfrContainerView)
LYR_DEFINE_CLASS(LYRAfrStartCommandNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrRepeatCommandNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrDynamicCreationNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrDeleteSubContainerViewNotification, LYRNotification)
LYR_DEFINE_CLASS(LYRAfrCreateSubContainerViewNotification, LYRNotification)

LYRAfrCreateSubContainerViewNotification::LYRAfrCreateSubContainerViewNotification(LYRCommand* under) : _under(under) {}
LYRCommand* LYRAfrCreateSubContainerViewNotification::GetCommand() const { return _under.Get(); }

LYR_MEMBERS(LYRAfrSYPStarterView, LYRBaseUnknown) {
  Property("VisibleFlag", &LYRAfrSYPStarterView::GetVisibleFlag, &LYRAfrSYPStarterView::SetVisibleFlag);
  Field("Weight", &LYRAfrSYPStarterView::_weight);
  // Has no setter, so it can only be read by this name: the value follows the pointer, as set up
  // in MakeWidget.
  Property("MouseHoveringState", &LYRAfrSYPStarterView::GetMouseHoveringState);
  Property("Image", &LYRAfrSYPStarterView::GetImage, &LYRAfrSYPStarterView::SetImage);
  Property("StatusIcon", &LYRAfrSYPStarterView::GetStatusIcon, &LYRAfrSYPStarterView::SetStatusIcon);
}

LYR_MEMBERS(LYRAfrSYPContainerView, LYRBaseUnknown) {
  Property("WidgetsPanelVisibility", &LYRAfrSYPContainerView::GetPanelVisibility, &LYRAfrSYPContainerView::SetPanelVisibility);
  // A Field is bound to the member itself, without a method of the view in between. Code that must
  // react to a new value needs a Property with a setter, as Title has.
  Field("ValidCommandHeaderFlag", &LYRAfrSYPContainerView::_validCommandHeader);
  Field("Weight", &LYRAfrSYPContainerView::_weight);
  Property("Title", &LYRAfrSYPContainerView::GetTitle, &LYRAfrSYPContainerView::SetTitle);
  Field("ContainerPersistence", &LYRAfrSYPContainerView::_persistence);
  Field("State", &LYRAfrSYPContainerView::_state);
  Field("Active", &LYRAfrSYPContainerView::_active);
  Field("AlwaysVisibleFlag", &LYRAfrSYPContainerView::_alwaysVisible);
  Field("ActivateCleverModel", &LYRAfrSYPContainerView::_cleverModel);
  Field("Mode", &LYRAfrSYPContainerView::_mode);
}

// Nothing is stored: the answer comes from the widget, and is 0 while there is none. For the same
// reason a value set before InitWidget is lost.
int LYRAfrSYPStarterView::GetVisibleFlag() const { return GetWidget() && GetWidget()->GetVisibility() == LYRDlgShown; }
void LYRAfrSYPStarterView::SetVisibleFlag(int visible) {
  if (LYRDialog* widget = GetWidget()) widget->SetVisibility(visible ? LYRDlgShown : LYRDlgHidden);
}

void LYRAfrSYPStarterView::SetImage(const LYRHandle<LYRPixelImage>& image) {
  // Image and status icon are drawn by one call that takes both, so each setter passes the other's
  // current value along. A new status icon thus keeps the image, and the reverse.
  if (LYRSYP::Change(this, _image, image, "Image")) LYRShowPicture(GetWidget(), _image.Get(), _statusIcon);
}
void LYRAfrSYPStarterView::SetStatusIcon(const LYRUnicodeString& icon) {
  if (LYRSYP::Change(this, _statusIcon, icon, "StatusIcon")) LYRShowPicture(GetWidget(), _image.Get(), _statusIcon);
}

LYRDialog* LYRAfrSYPStarterView::MakeWidget(LYRDialog* parent, const LYRString& name) {
  LYRDialog* button = LYRAfrStarterView::MakeWidget(parent, name);
  // The callback belongs to the button and can run when the view is already gone. The weak
  // reference turns that case into a no-op; a plain `this` would dangle.
  LYRWatchPointer(button, [view = LYRWeak<LYRAfrSYPStarterView>(this)](bool over) {
    if (view) LYRSYP::Change(view.Get(), view.Get()->_hovered, int(over), "MouseHoveringState");
  });
  return button;
}

int LYRAfrSYPContainerView::GetPanelVisibility() const { return GetWidget() && GetWidget()->GetVisibility() == LYRDlgShown; }
// Goes through ShowWidget and not to the widget directly, so that the bar or box made for the
// widget is shown or hidden with it.
void LYRAfrSYPContainerView::SetPanelVisibility(int visible) { ShowWidget(visible); }
void LYRAfrSYPContainerView::SetTitle(const LYRUnicodeString& text) {
  LYRAfrContainerView::SetTitle(text);
  // The base class has only passed the text to the widget. The copy kept here is what GetTitle
  // answers, and it changes after the widget does.
  LYRSYP::Change(this, _title, text, "Title");
}
bool LYRAfrSYPContainerView::IsAlwaysVisible() const {
  using Types = LYRAfrRepresentationTypesManager;
  LYRAfrModelBase* element = GetElement();
  // A flag that is set wins over the kind. Without an element there is no kind to ask, so the flag
  // alone decides.
  if (_alwaysVisible || !element) return _alwaysVisible;
  const Types::Kind kind = Types::KindOf(element);
  // For a section the name of the element counts, not its type: one of type
  // "ProtoActionBarFixedSection2" with another name is not always visible.
  if (kind == Types::Section) return element->GetName() == "AfrActionBarFixedSection";
  const LYRAfrModelView* above = GetFatherView();
  // A group counts only directly inside a section; the same group inside a flyout answers false.
  // If the element above is deleted, KindOf gets null and answers Other, so the result is false
  // too.
  return kind == Types::Main || kind == Types::TopBar ||
         (kind == Types::Group && above && Types::KindOf(above->GetElement()) == Types::Section);
}

// One factory of each kind serves all representation types of the new bars.
#define LYR_BAR_TYPES                                                                                                          \
  "AfrActionBarSection", "AfrActionBarV3_MainView", "AfrActionBarV3_Section", "AfrActionBarV3_Group", "AfrActionBarV3_FlyOut", \
      "AfrActionBarV3_Starter", "ProtoActionBarMain2", "ProtoActionBarSection2", "ProtoActionBarFixedSection2",                \
      "ProtoActionBarGroup2", "ProtoActionBarDropDown2", "ProtoActionBarStarter2", "ProtoActionBarPlayerSection", "AfrTopBar", \
      "AfrTopBarMenu", "AfrTopBarMenuCheck", "AfrTopBarMenu_ScanForUpdate", "AfrTopBarMenu_uptoDate", "AfrTopBarMenu_Update",  \
      "AfrTopBarMenu_UpdateRequired", "AfrTopBarMenu_UpdateError", "AfrTopBarSubMenu", "AfrTopBarSubMenu_ActivableHeader",     \
      "AfrBalloonQ3", "AfrSubBalloonQ3", "AppOptionList", "SubGroupListApps", "AfrRep3LevelCascadeFirstLevel",                 \
      "AfrRep3LevelCascadeSecondLevel", "AfrRep3LevelCascadeThirdLevel", "AfrRep3LevelCascadeFourthLevel"

template <class View>
static View* MakeFor(LYRAfrModelBase* element) {
  // The view starts without father and widget. SetElement only ties it to the element; InitWidget
  // is left to the caller.
  auto* view = new View;
  view->SetElement(element);
  return view;
}

class LYRAfrBarStarters : public LYRIAfrStarterViewFactory {
  LYR_CLASS(LYRAfrBarStarters)
 public:
  LYRAfrStarterView* CreateView(LYRAfrModelBase* element) override { return MakeFor<LYRAfrSYPStarterView>(element); }
};
LYR_DEFINE_EXTENSION(LYRAfrBarStarters, LYRIAfrStarterViewFactory, LYR_BAR_TYPES)
LYR_ADAPTER(LYRIAfrStarterViewFactory, LYRAfrBarStarters)

class LYRAfrBarSeparators : public LYRIAfrSeparatorViewFactory {
  LYR_CLASS(LYRAfrBarSeparators)
 public:
  LYRAfrSeparatorView* CreateView(LYRAfrModelBase* element) override { return MakeFor<LYRAfrSeparatorView>(element); }
};
LYR_DEFINE_EXTENSION(LYRAfrBarSeparators, LYRIAfrSeparatorViewFactory, LYR_BAR_TYPES)
LYR_ADAPTER(LYRIAfrSeparatorViewFactory, LYRAfrBarSeparators)

class LYRAfrBarContainers : public LYRIAfrContainerViewFactory {
  LYR_CLASS(LYRAfrBarContainers)
 public:
  // Main views, sections, groups and flyouts all get this one class. What sets them apart is asked
  // later, by the kind of the element.
  LYRAfrModelView* CreateView(LYRAfrModelBase* element) override { return MakeFor<LYRAfrSYPContainerView>(element); }
};
LYR_DEFINE_EXTENSION(LYRAfrBarContainers, LYRIAfrContainerViewFactory, LYR_BAR_TYPES)
LYR_ADAPTER(LYRIAfrContainerViewFactory, LYRAfrBarContainers)

void LYRAfrRepresentationTypesManager::GetName(const LYRString& type, LYRString& name) {
  // One factory of any of the three sorts is enough. The question goes to the registered
  // extensions and not to the table of kinds, so a type that an add-on serves keeps its name here
  // although FindKind does not know it.
  const bool served = LYRExtensionOf<LYRIAfrContainerViewFactory>(type) || LYRExtensionOf<LYRIAfrStarterViewFactory>(type) ||
                      LYRExtensionOf<LYRIAfrSeparatorViewFactory>(type);
  name = served ? type : "Unknown";
}

// Null: no type, or that of an add-on, which lays its elements out itself.
static const LYRAfrRepresentationTypesManager::Kind* FindKind(LYRAfrModelBase* elementOrNull) {
  typedef LYRAfrRepresentationTypesManager T;
  // Built at the first call and never deleted, so the pointers that FindKind hands out stay valid,
  // even while static objects are destroyed at exit. "AfrActionPadSection" has a kind here but is
  // not in LYR_BAR_TYPES, so the factories above do not serve it.
  static const auto& kinds = *new std::unordered_map<LYRString, T::Kind>{
      {"AfrTopBar", T::TopBar},
      {"AfrActionBarV3_MainView", T::Main},
      {"ProtoActionBarMain2", T::Main},
      {"AfrActionBarSection", T::Section},
      {"AfrActionBarV3_Section", T::Section},
      {"AfrActionPadSection", T::Section},
      {"ProtoActionBarSection2", T::Section},
      {"ProtoActionBarFixedSection2", T::Section},
      {"ProtoActionBarPlayerSection", T::Section},
      {"AfrActionBarV3_Group", T::Group},
      {"ProtoActionBarGroup2", T::Group},
      {"SubGroupListApps", T::Group},
      {"AfrActionBarV3_FlyOut", T::FlyOut},
      {"ProtoActionBarDropDown2", T::FlyOut},
      {"AfrActionBarV3_Starter", T::Starter},
      {"ProtoActionBarStarter2", T::Starter},
      {"AfrTopBarMenu", T::Menu},
      {"AfrTopBarMenuCheck", T::Menu},
      {"AfrTopBarMenu_ScanForUpdate", T::Menu},
      {"AfrTopBarMenu_uptoDate", T::Menu},
      {"AfrTopBarMenu_Update", T::Menu},
      {"AfrTopBarMenu_UpdateRequired", T::Menu},
      {"AfrTopBarMenu_UpdateError", T::Menu},
      {"AfrTopBarSubMenu", T::Menu},
      {"AfrTopBarSubMenu_ActivableHeader", T::Menu},
      {"AfrBalloonQ3", T::Other},
      {"AfrSubBalloonQ3", T::Other},
      {"AppOptionList", T::Other},
      {"AfrRep3LevelCascadeFirstLevel", T::Other},
      {"AfrRep3LevelCascadeSecondLevel", T::Other},
      {"AfrRep3LevelCascadeThirdLevel", T::Other},
      {"AfrRep3LevelCascadeFourthLevel", T::Other},
  };
  // A null element goes straight to the end of the table and is treated like an unknown type.
  const auto found = elementOrNull ? kinds.find(elementOrNull->GetRepresentationType()) : kinds.end();
  return found == kinds.end() ? nullptr : &found->second;
}
LYRAfrRepresentationTypesManager::Kind LYRAfrRepresentationTypesManager::KindOf(LYRAfrModelBase* elementOrNull) {
  const Kind* kind = FindKind(elementOrNull);
  // Other has two meanings: "AppOptionList" is listed with it, and a type that is not listed falls
  // back to it. IsOfFrame tells the two apart.
  return kind ? *kind : Other;
}
// Tests whether there is an entry, not which kind it holds, so a listed type of kind Other answers
// true.
bool LYRAfrRepresentationTypesManager::IsOfFrame(LYRAfrModelBase* elementOrNull) { return FindKind(elementOrNull); }
int LYRAfrRepresentationTypesManager::IsGranted(LYRAfrModelBase* /*element*/) { return 1; }
