#pragma once
#include "LYRBase.h"

class LYRCAfrComponentControllerArg;

// Hears the events of a component. An event goes to the controller that the component got by
// LYRICAfrComponent::RegisterController, else to that of the nearest ancestor that has one. A controller may delete its own
// dialog in ComponentAction.
class LYRICAfrComponentController : public LYRBaseUnknown {
 public:
  // A menu (LYRCAfrMenu) stays closed when the answer to "MenuDeployed" is a failure. Other components ignore the answer.
  virtual HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) = 0;
};
LYR_INTERFACE(LYRICAfrComponentController)
template <class T>
struct LYRTie<LYRICAfrComponentController, T> : LYRTieTo<LYRICAfrComponentController, T> {
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override { return this->Impl()->ComponentAction(argument); }
};

class LYRAdapterCAfrComponentController : public LYRICAfrComponentController {  // base of controllers
  LYR_CLASS(LYRAdapterCAfrComponentController)
 public:
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override;  // E_NOTIMPL
};

// An event for a controller. Windows send "AcceptButtonClicked", "ApplyButtonClicked" and "RejectButtonClicked", and stay open
// until the controller hides them. When the user has closed a window by its title bar, it sends "PanelClosed", and then
// "RejectButtonClicked" if it has a button Reject.
//
// Lists send "SelectionChanged", whose items are the selected elements, and "Press", "EnterPressed", "DoubleClick", "RightClick"
// or "Dropped", whose items are the path from the topmost element down to the row. With "Dropped", this row is the one that the
// user has dragged, and GetComponent answers the list on which he has dropped it.
//
// An element may have an EventId (LYRAfrModelBase). When the user chooses the element, the controller gets an event with that ID,
// and the element as its only item.
class LYRCAfrComponentControllerArg : public LYRBaseUnknown {
  LYR_CLASS(LYRCAfrComponentControllerArg)
 public:
  explicit LYRCAfrComponentControllerArg(const LYRString& eventId = "", LYRBaseUnknown* component = nullptr);
  const LYRString& GetEventID() const;
  void SetEventID(const LYRString& eventId);
  LYRBaseUnknown* GetComponent() const;  // the component itself, no reference; may be null
  void SetComponent(const LYRBaseUnknown_var& component);
  const LYRBaseUnknown_var& GetValue() const;
  void SetValue(const LYRBaseUnknown_var& value);
  const LYRListValLYRBaseUnknown_var& GetItems() const;
  void SetItems(const LYRListValLYRBaseUnknown_var& items);
  const LYRListValLYRString& GetItemsId() const;  // names of the items, same positions
  void SetItemsId(const LYRListValLYRString& ids);

 private:
  LYRString _eventId;
  LYRBaseUnknown_var _component, _value;
  LYRListValLYRBaseUnknown_var _items;
  LYRListValLYRString _itemsId;
};
