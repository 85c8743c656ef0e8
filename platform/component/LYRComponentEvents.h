// For the program itself, not for add-ons.
#pragma once

#include "LYRBase.h"
#include "LYRScopedValue.h"

class LYRAfrModelBase;
class LYRAfrModelView;
class LYRCAfrComponentControllerArg;
class LYRSYPDataBlock;

// Makes the view of an element; its representation type, template or class says which. Call SetElement, InitWidget and Refresh
// on the view. Null: the element has no view of its own.
LYRAfrModelView* LYRMakeView(LYRAfrModelBase* element);

// Makes a button that shows and chooses an element, for elements without a view of their own.
LYRAfrModelView* LYRMakeElementView();

LYRAfrModelView* LYRMakeListView();
LYRAfrModelView* LYRMakeUrlView();
LYRAfrModelView* LYRMakeContextBarView(LYRSYPDataBlock* block);  // block: the object "ContainerForAction" of the bar's template

// While it exists, LYRCAfrCurrentComponentIdForHeaders answers the component that holds the element; "" when none does.
class LYRCurrentComponent {
 public:
  explicit LYRCurrentComponent(LYRAfrModelBase* elementOrNull);

 private:
  const LYRScopedValue<LYRString> _name;
};

// The user has chosen the element: it announces Action, its parent announces ItemSelected, and the parent's controller hears the
// element's event identifier.
void LYRChooseElement(LYRAfrModelBase* element);

// Calls the controller of the component, else of its nearest ancestor that has one; E_FAIL when there is none.
HRESULT LYRTellController(LYRBaseUnknown* component, LYRCAfrComponentControllerArg* argument);

// Raises an event that carries elements: announces it, if the component has an event of that name, then tells the controller.
void LYRRaiseItemEvent(LYRAfrModelBase* component, const char* eventId, const LYRListValLYRBaseUnknown_var& items);
