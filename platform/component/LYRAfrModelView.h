#pragma once
#include "LYRCAfrEnum.h"
#include "LYRDlgButtons.h"
#include "LYRDlgPlainControls.h"

class LYRAfrModelBase;
class LYRPixelImage;
class LYRSYPDataBlock;
class LYRSYPTemplateData;

// Shows one model element. The frame's rep has it made by a factory, dresses it and hears its clicks: what the user does is sent
// to the father, told apart by class name. What a view is told, it never sends back.
class LYRAfrModelView : public LYRCommand {  // father: the rep that made it
  LYR_CLASS(LYRAfrModelView)
 public:
  explicit LYRAfrModelView(LYRCommand* father = nullptr, const LYRString& name = "");
  LYRAfrModelBase* GetElement() const;        // what it shows
  void SetElement(LYRAfrModelBase* element);  // from now on this is the element's view
  LYRDialog* GetWidget() const;               // null before InitWidget and after DestroyWidget
  virtual LYRDialog* GetPanel() const;        // where children stand: the widget, or a part of it
  void MoveTo(LYRDialog* place);              // with its widget

  // Makes and answers the widget; parent null: the default place, a bar at the foot of the main window.
  virtual LYRCommand* InitWidget(LYRCommand* parent, const LYRString& name);
  virtual void DestroyWidget();
  void ShowWidget(bool shown);                       // with the bar or box that was made for it
  virtual void AddComponent(LYRCommand* child);      // a child's widget, or its view
  void AddComponentModel(LYRAfrModelBase* element);  // a child that this view shows itself
  void FinalizeView();                               // the children are complete; the flag becomes 1
  int GetFinalizeViewFlag() const;
  void SetFinalizeViewFlag(int complete);
  void SetDeletingViewFlag(int reason);  // before DestroyWidget: 1, or 2 while a whole window goes
  // Shows its properties, those that the view has, and follows them. The name prefixes those of the view.
  void SetExtraDataBlock(LYRSYPDataBlock* block, const LYRUnicodeString& name);
  LYRAfrModelView* GetFatherView() const;
  LYRBaseUnknown* GetChild() const;  // what stands in it, or null
  // Named element of its component's template, else of the template named after its representation type; null; no reference.
  LYRBaseUnknown* RetrieveSYPElementByName(const LYRString& name) const;
  virtual void SetTitle(const LYRUnicodeString& text);
  virtual void SetIconName(const LYRString& normal, const LYRString& pressed = "", const LYRString& focused = "",
                           const LYRString& inactive = "");
  virtual void SetAccelerator(const LYRUnicodeString& text);
  virtual void SetMnemonic(LYRUnicodeChar character);
  virtual void SetHelp(const LYRUnicodeString& text);
  virtual void SetShortHelp(const LYRUnicodeString& text);
  virtual void SetLongHelp(const LYRUnicodeString& text);
  virtual void SetLongHelpId(const LYRUnicodeString& id);
  void SetHelpRsc(const LYRString& catalog);
  void SetShortHelpIconName(const LYRString& icon);
  void SetShortHelpIconDimension(float width, float height);
  void SetLongHelpIconName(const LYRString& icon);
  void SetLongHelpIconDimension(float width, float height);
  virtual void Refresh();  // the element reads differently now

 protected:
  ~LYRAfrModelView() override;
  virtual LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name);  // an empty frame
  virtual LYRDialog* GetFace() const { return GetWidget(); }                // shows title, icon and helps
  virtual LYRDialog* MakeDefaultPlace(const LYRString& name);  // where the widget stands without a parent; null: by itself
  virtual bool IsBar() const { return false; }                 // it stands at the foot of the main window, not in it
  void RemoveComponentModels();
  virtual void Tell(LYRNotification* notification);  // the father

 private:
  struct HelpPicture {
    LYRString icon;
    float width = 0, height = 0;
  };
  void ShowHelpPictures();

  LYRWeak<LYRAfrModelBase> _element;
  LYRWeak<LYRAfrModelView> _fatherView;
  LYRWeak<LYRDialog> _widget;
  LYRWeak<LYRDialog> _place;                              // made for it in the default place
  LYRListValLYRBaseUnknown_var _ownChildren;              // elements given to AddComponentModel
  mutable LYRHandle<LYRSYPTemplateData> _representation;  // of the template named after the representation type
  mutable LYRBaseUnknown_var _representationRoot;
  LYRUnicodeString _shortHelp, _longHelp;
  HelpPicture _shortHelpPicture, _longHelpPicture;
  int _finalized = 0, _deleting = 0;
};

// A button. An add-on's own view overrides what its widget shows in another way: pressed is known to check buttons only.
class LYRAfrStarterView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrStarterView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  virtual void SetCheckableFlag(bool checkable) { _checkable = checkable; }  // its command is switched on and off
  virtual void SetActivationWidget(int pressed);                             // told after each click, too
  virtual int GetActivationWidget() const;
  virtual void SetEnableWidget(int enabled);
  virtual LYRBaseUnknown* GetArgument() const;  // for the command that it starts; null as a rule

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;

 private:
  void OnClick(LYRCommand* from, LYRNotification* notification, void*);
  void OnDoubleClick(LYRCommand* from, LYRNotification* notification, void*);

  int _pressed = 0;
  bool _checkable = false;
};

class LYRAfrContainerView : public LYRAfrModelView {  // a panel, and a sub-panel that opens for its children
  LYR_CLASS(LYRAfrContainerView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  virtual LYRCommand* CreateWidgetsPanel(LYRCommand* parent, const LYRString& name);
  virtual void DeleteWidgetsPanel();
  virtual LYRCommand* CreateWidgetsSubPanel(LYRCommand* parent, const LYRString& name);  // null: the children go into the panel
  virtual void DeleteWidgetsSubPanel();
  // The sub-panel. Who opens one of his own overrides these three.
  virtual void ShowWidgetsPanel();
  virtual void HideWidgetsPanel(int now);
  virtual int GetWidgetsPanelVisibility() const;
  void ResetWidgetsPanel();          // empties it
  bool HasToBeDisplayedNow() const;  // it is open, or always shown
  void SetSelectedStarterView(LYRCommand* widgetOrNull, const int& position);
  bool GetPersistenceSelectedStarterFlag() const;  // true: a flyout, shows what was chosen last
  void SetNoCustoFlag(unsigned char fixed);
  void SetActive(bool active);
  void ShowTextBelowIcon();              // of the button that opens it
  LYRDialog* GetPanel() const override;  // the sub-panel when there is one

 protected:
  LYRDialog* GetFace() const override;  // the button that opens it when there is one
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
  virtual bool IsAlwaysVisible() const { return false; }
  bool IsBar() const override;

 private:
  void OnOpener(LYRCommand* from, LYRNotification* notification, void*);

  LYRWeak<LYRDlgCheckButton> _opener;
  LYRWeak<LYRDlgFrame> _subPanel;
  LYRWeak<LYRDlgFrame> _openers;  // of a main view
  LYRWeak<LYRDialog> _selectedStarter;
};

class LYRAfrSeparatorView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrSeparatorView)
 public:
  using LYRAfrModelView::LYRAfrModelView;

 protected:
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override;
};

// These two are what the factories here make.
// Members VisibleFlag, Weight, MouseHoveringState; Image (a picture in place of the icon) and StatusIcon (a small one over it).
class LYRAfrSYPStarterView : public LYRAfrStarterView {
  LYR_CLASS(LYRAfrSYPStarterView)
 public:
  using LYRAfrStarterView::LYRAfrStarterView;
  int GetVisibleFlag() const;
  void SetVisibleFlag(int visible);
  int GetMouseHoveringState() const { return _hovered; }
  const LYRHandle<LYRPixelImage>& GetImage() const { return _image; }
  void SetImage(const LYRHandle<LYRPixelImage>& image);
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

// Members WidgetsPanelVisibility, ValidCommandHeaderFlag, Weight, Title, ContainerPersistence, State, Active, AlwaysVisibleFlag,
// ActivateCleverModel, Mode.
class LYRAfrSYPContainerView : public LYRAfrContainerView {
  LYR_CLASS(LYRAfrSYPContainerView)
 public:
  using LYRAfrContainerView::LYRAfrContainerView;
  int GetPanelVisibility() const;
  void SetPanelVisibility(int visible);  // of the whole panel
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

// What the user does.
class LYRAfrStartCommandNotification : public LYRNotification {  // click
  LYR_CLASS(LYRAfrStartCommandNotification)
};
class LYRAfrRepeatCommandNotification : public LYRNotification {  // double click
  LYR_CLASS(LYRAfrRepeatCommandNotification)
};
class LYRAfrDynamicCreationNotification : public LYRNotification {  // a new child is wanted
  LYR_CLASS(LYRAfrDynamicCreationNotification)
};
class LYRAfrDeleteSubContainerViewNotification : public LYRNotification {  // close the sub-panel
  LYR_CLASS(LYRAfrDeleteSubContainerViewNotification)
};
class LYRAfrCreateSubContainerViewNotification : public LYRNotification {  // open it
  LYR_CLASS(LYRAfrCreateSubContainerViewNotification)
 public:
  explicit LYRAfrCreateSubContainerViewNotification(LYRCommand* under = nullptr);
  LYRCommand* GetCommand() const;  // the widget to open it under, or null

 private:
  LYRWeak<LYRCommand> _under;
};
