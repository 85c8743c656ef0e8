#pragma once
#include "LYRCAfrEnum.h"
#include "LYRDlgButtons.h"
#include "LYRDlgPlainControls.h"

class LYRAfrModelBase;
class LYRPixelImage;
class LYRSYPDataBlock;
class LYRSYPTemplateData;

// Shows one element, an LYRAfrModelBase. If that is an entry of a bar, the father of the view is the entry's rep. The rep sets
// texts and icon. What the user does reaches it by the notifications at the end of this file.
class LYRAfrModelView : public LYRCommand {
  LYR_CLASS(LYRAfrModelView)
 public:
  explicit LYRAfrModelView(LYRCommand* father = nullptr, const LYRString& name = "");
  LYRAfrModelBase* GetElement() const;        // the element that the view shows; null once the element is deleted
  void SetElement(LYRAfrModelBase* element);  // from now on this is the element's view
  LYRDialog* GetWidget() const;               // null before InitWidget and after DestroyWidget
  virtual LYRDialog* GetPanel() const;        // the dialog that children stand in: the widget, unless overridden
  void MoveTo(LYRDialog* place);              // puts the widget there

  // Makes the widget and answers it. The widget stands in `parent`, an LYRAfrModelView or LYRDialog. Without a parent, it stands
  // where MakeDefaultPlace says.
  virtual LYRCommand* InitWidget(LYRCommand* parent, const LYRString& name);
  virtual void DestroyWidget();
  void ShowWidget(bool shown);                       // shows or hides the widget, and the bar or box that was made for it
  virtual void AddComponent(LYRCommand* child);      // puts `child`, a widget or an LYRAfrModelView, into this view
  void AddComponentModel(LYRAfrModelBase* element);  // a child whose view this view makes by itself
  void FinalizeView();                               // call it after adding children, else the rep adds them again
  int GetFinalizeViewFlag() const;
  void SetFinalizeViewFlag(int complete);
  void SetDeletingViewFlag(int reason);  // 2: DestroyWidget does not delete the widget, because its window does
  // From now on, "Title" of the block sets "MyTitle" of the view, if the name is "My" and the view has such a property.
  // Fill the block first: properties that it gets later are not connected.
  void SetExtraDataBlock(LYRSYPDataBlock* block, const LYRUnicodeString& name);
  LYRAfrModelView* GetFatherView() const;  // the view in which it stands; GetFather answers the rep
  LYRBaseUnknown* GetChild() const;        // as GetWidget
  // Finds an object of a template by its syp:name: first in the templates of the element and its parents, then in the template
  // that has the representation type as its name. Null: there is none. Without a reference for the caller.
  LYRBaseUnknown* RetrieveSYPElementByName(const LYRString& name) const;
  // The setters of texts and icons change the widget: call them after InitWidget.
  virtual void SetTitle(const LYRUnicodeString& text);
  virtual void SetIconName(const LYRString& normal, const LYRString& pressed = "", const LYRString& focused = "",
                           const LYRString& inactive = "");  // inactive has no effect here
  virtual void SetAccelerator(const LYRUnicodeString& text);
  virtual void SetMnemonic(LYRUnicodeChar character);
  virtual void SetHelp(const LYRUnicodeString& text);
  virtual void SetShortHelp(const LYRUnicodeString& text);
  virtual void SetLongHelp(const LYRUnicodeString& text);
  virtual void SetLongHelpId(const LYRUnicodeString& id);
  void SetHelpRsc(const LYRString& catalog);  // adds it to the catalogs of the widget
  void SetShortHelpIconName(const LYRString& icon);
  void SetShortHelpIconDimension(float width, float height);
  void SetLongHelpIconName(const LYRString& icon);
  void SetLongHelpIconDimension(float width, float height);
  // Does nothing here. The element calls it in RefreshView, and in GenericRepCreation if the view has no rep.
  virtual void Refresh();

 protected:
  ~LYRAfrModelView() override;
  virtual LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name);  // an empty frame, unless overridden
  virtual LYRDialog* GetFace() const { return GetWidget(); }                // the widget that shows title, icon and helps
  // Makes the place of a widget without a parent: a bar at the foot of the main window, unless overridden. Null: it needs none.
  virtual LYRDialog* MakeDefaultPlace(const LYRString& name);
  virtual bool IsBar() const { return false; }  // true: in a main window, the widget stands in a bar at the foot
  void RemoveComponentModels();
  virtual void Tell(LYRNotification* notification);  // sends it to the father; the reference stays the caller's

 private:
  struct HelpPicture {
    LYRString icon;
    float width = 0, height = 0;
  };
  void ShowHelpPictures();

  LYRWeak<LYRAfrModelBase> _element;
  LYRWeak<LYRAfrModelView> _fatherView;
  LYRWeak<LYRDialog> _widget;
  LYRWeak<LYRDialog> _place;                              // bar or box that was made for the widget
  LYRListValLYRBaseUnknown_var _ownChildren;              // elements given to AddComponentModel
  mutable LYRHandle<LYRSYPTemplateData> _representation;  // of the template named after the representation type
  mutable LYRBaseUnknown_var _representationRoot;
  LYRUnicodeString _shortHelp, _longHelp;
  HelpPicture _shortHelpPicture, _longHelpPicture;
  int _finalized = 0, _deleting = 0;
};

// A button. SetActivationWidget knows LYRDlgCheckButton only: a view with another widget overrides it.
class LYRAfrStarterView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrStarterView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  virtual void SetCheckableFlag(bool checkable) { _checkable = checkable; }  // true: its command can be switched on and off
  // Makes the button look pressed, or not. After each click the view calls it with the state from before the click.
  virtual void SetActivationWidget(int pressed);
  virtual int GetActivationWidget() const;
  virtual void SetEnableWidget(int enabled);
  virtual LYRBaseUnknown* GetArgument() const;  // the command gets it as named argument "XAfrArgument"; null unless overridden

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;

 private:
  void OnClick(LYRCommand* from, LYRNotification* notification, void*);
  void OnDoubleClick(LYRCommand* from, LYRNotification* notification, void*);

  int _pressed = 0;
  bool _checkable = false;
};

// The view of an element with children. They stand in its panel, or in a sub-panel that a button opens.
class LYRAfrContainerView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrContainerView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  virtual LYRCommand* CreateWidgetsPanel(LYRCommand* parent, const LYRString& name);  // the frame calls InitWidget instead
  virtual void DeleteWidgetsPanel();
  virtual LYRCommand* CreateWidgetsSubPanel(LYRCommand* parent, const LYRString& name);  // answers null without a sub-panel
  virtual void DeleteWidgetsSubPanel();
  // Show and hide the sub-panel, and tell whether it shows. A view that opens its own panel overrides all three.
  // `now` has no effect here.
  virtual void ShowWidgetsPanel();
  virtual void HideWidgetsPanel(int now);
  virtual int GetWidgetsPanelVisibility() const;
  void ResetWidgetsPanel();          // empties the sub-panel
  bool HasToBeDisplayedNow() const;  // whether the children show: the sub-panel is open, or there is none to open
  // Puts the button that was chosen last before the arrow of a flyout; the one that stood there ends. position has no effect.
  void SetSelectedStarterView(LYRCommand* widgetOrNull, const int& position);
  bool GetPersistenceSelectedStarterFlag() const;  // true: a flyout, which shows what was chosen last
  void SetNoCustoFlag(unsigned char fixed);        // does nothing
  void SetActive(bool active);                     // true: the button that opens the sub-panel looks pressed
  void ShowTextBelowIcon();                        // the button that opens the sub-panel shows its text below its icon
  LYRDialog* GetPanel() const override;            // the sub-panel when there is one

 protected:
  LYRDialog* GetFace() const override;  // the button that opens the sub-panel, if there is one
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
  virtual bool IsAlwaysVisible() const { return false; }
  bool IsBar() const override;

 private:
  void OnOpener(LYRCommand* from, LYRNotification* notification, void*);

  LYRWeak<LYRDlgCheckButton> _opener;
  LYRWeak<LYRDlgFrame> _subPanel;
  LYRWeak<LYRDlgFrame> _openers;  // in the main view of a bar: holds the buttons that open its sections
  LYRWeak<LYRDialog> _selectedStarter;
};

class LYRAfrSeparatorView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrSeparatorView)
 public:
  using LYRAfrModelView::LYRAfrModelView;

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
};

// The button that the frame's own factory makes. Properties for LYRSYP: VisibleFlag, Weight, MouseHoveringState, Image (a picture
// in place of the icon) and StatusIcon (a small icon over it).
class LYRAfrSYPStarterView : public LYRAfrStarterView {
  LYR_CLASS(LYRAfrSYPStarterView)
 public:
  using LYRAfrStarterView::LYRAfrStarterView;
  int GetVisibleFlag() const;
  void SetVisibleFlag(int visible);
  int GetMouseHoveringState() const { return _hovered; }
  const LYRHandle<LYRPixelImage>& GetImage() const { return _image; }
  void SetImage(const LYRHandle<LYRPixelImage>& image);  // call it after InitWidget
  const LYRUnicodeString& GetStatusIcon() const { return _statusIcon; }
  void SetStatusIcon(const LYRUnicodeString& icon);

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;

 private:
  friend struct LYRAfrSYPStarterViewSYPMembers;
  float _weight = 1;
  int _hovered = 0;
  LYRHandle<LYRPixelImage> _image;
  LYRUnicodeString _statusIcon;
};

// The panel that the frame's own factory makes. Properties for LYRSYP: WidgetsPanelVisibility, ValidCommandHeaderFlag, Weight,
// Title, ContainerPersistence, State, Active, AlwaysVisibleFlag, ActivateCleverModel, Mode. Only WidgetsPanelVisibility, Title
// and AlwaysVisibleFlag change what shows.
class LYRAfrSYPContainerView : public LYRAfrContainerView {
  LYR_CLASS(LYRAfrSYPContainerView)
 public:
  using LYRAfrContainerView::LYRAfrContainerView;
  int GetPanelVisibility() const;
  void SetPanelVisibility(int visible);  // shows or hides the whole panel, as the property WidgetsPanelVisibility does
  const LYRUnicodeString& GetTitle() const { return _title; }
  void SetTitle(const LYRUnicodeString& text) override;

 protected:
  bool IsAlwaysVisible() const override;

 private:
  friend struct LYRAfrSYPContainerViewSYPMembers;
  LYRUnicodeString _title;
  LYRString _mode;
  LYRCAfrEnum::ContainerState _state = LYRCAfrEnum::None;
  float _weight = 1;
  int _validCommandHeader = 0, _persistence = 0, _active = 0, _alwaysVisible = 0, _cleverModel = 0;
};

// Notifications of what the user does, for the father of the view.
class LYRAfrStartCommandNotification : public LYRNotification {  // click
  LYR_CLASS(LYRAfrStartCommandNotification)
};
class LYRAfrRepeatCommandNotification : public LYRNotification {  // double click
  LYR_CLASS(LYRAfrRepeatCommandNotification)
};
class LYRAfrDynamicCreationNotification : public LYRNotification {  // the element is to make its children now, and to show them
  LYR_CLASS(LYRAfrDynamicCreationNotification)
};
class LYRAfrDeleteSubContainerViewNotification : public LYRNotification {  // the sub-panel is to be closed
  LYR_CLASS(LYRAfrDeleteSubContainerViewNotification)
};
class LYRAfrCreateSubContainerViewNotification : public LYRNotification {  // the sub-panel is to be opened
  LYR_CLASS(LYRAfrCreateSubContainerViewNotification)
 public:
  explicit LYRAfrCreateSubContainerViewNotification(LYRCommand* under = nullptr);
  LYRCommand* GetCommand() const;  // the parent for CreateWidgetsSubPanel; null: the widget of the view

 private:
  LYRWeak<LYRCommand> _under;
};
