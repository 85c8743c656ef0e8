#pragma once
#include "LYRCommand.h"

class LYRAfrModelBase;
class LYRSYPDataBlock;

// Shows one model element. The frame's rep has it made by a factory, dresses it and hears its clicks. What a view is told, it
// never sends back.
class LYRAfrModelView : public LYRCommand {  // father: the rep that made it
  LYR_CLASS(LYRAfrModelView)
 public:
  explicit LYRAfrModelView(LYRCommand* father = nullptr, const LYRString& name = "");
  // Makes and answers the widget; parent null: the default place.
  virtual LYRCommand* InitWidget(LYRCommand* parent, const LYRString& name);
  virtual void DestroyWidget();
  virtual void AddComponent(LYRCommand* child);      // a child's widget, or its view
  void AddComponentModel(LYRAfrModelBase* element);  // a child that this view shows itself
  void FinalizeView();                               // the children are complete; the flag becomes 1
  int GetFinalizeViewFlag() const;
  void SetFinalizeViewFlag(int complete);
  void SetDeletingViewFlag(int reason);  // before DestroyWidget: 1, or 2 while a whole window goes
  void SetExtraDataBlock(LYRSYPDataBlock* block, const LYRUnicodeString& name);  // shows its properties, and follows them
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
};

class LYRAfrStarterView : public LYRAfrModelView {  // a button
  LYR_CLASS(LYRAfrStarterView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  void SetCheckableFlag(bool checkable);
  void SetActivationWidget(int pressed);
  int GetActivationWidget() const;
  void SetEnableWidget(int enabled);
  LYRBaseUnknown* GetArgument() const;  // for the command that it starts; null as a rule
};

class LYRAfrContainerView : public LYRAfrModelView {  // a panel, and a sub-panel that opens for its children
  LYR_CLASS(LYRAfrContainerView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
  virtual LYRCommand* CreateWidgetsPanel(LYRCommand* parent, const LYRString& name);
  virtual void DeleteWidgetsPanel();
  virtual LYRCommand* CreateWidgetsSubPanel(LYRCommand* parent, const LYRString& name);  // null: the children go into the panel
  virtual void DeleteWidgetsSubPanel();
  void ShowWidgetsPanel();  // this and the next three: the sub-panel
  void HideWidgetsPanel(int now);
  void ResetWidgetsPanel();  // empties it
  int GetWidgetsPanelVisibility() const;
  bool HasToBeDisplayedNow() const;  // it is open, or always shown
  void SetSelectedStarterView(LYRCommand* widget, const int& position);
  bool GetPersistenceSelectedStarterFlag() const;  // true: a flyout, shows what was chosen last
  void SetNoCustoFlag(unsigned char fixed);
  void SetActive(bool active);
};

class LYRAfrSeparatorView : public LYRAfrModelView {
  LYR_CLASS(LYRAfrSeparatorView)
 public:
  using LYRAfrModelView::LYRAfrModelView;
};

// These two are what the factories here make.
class LYRAfrSYPStarterView : public LYRAfrStarterView {
  LYR_CLASS(LYRAfrSYPStarterView)
 public:
  using LYRAfrStarterView::LYRAfrStarterView;
};
class LYRAfrSYPContainerView : public LYRAfrContainerView {
  LYR_CLASS(LYRAfrSYPContainerView)
 public:
  using LYRAfrContainerView::LYRAfrContainerView;
};

// What the user does is sent to the father, told apart by class name.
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
