// For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRAfrModelBase;
class LYRAfrModelView;
class LYRCAfrComponentControllerArg;
class LYRSYPDataBlock;

// The view of an element: by a factory of its representation type, else by its class; null when neither has one.
LYRAfrModelView* LYRMakeView(LYRAfrModelBase* element);

// A button that shows an element and chooses it: for those that have no view of their own.
LYRAfrModelView* LYRMakeElementView();

LYRAfrModelView* LYRMakeListView();
LYRAfrModelView* LYRMakeUrlView();
LYRAfrModelView* LYRMakeContextBarView(LYRSYPDataBlock* block);

// The user has chosen the element: its root announces ItemSelected, the controller hears its event identifier.
void LYRChooseElement(LYRAfrModelBase* element);

// To the controller of the component, else of its nearest ancestor that has one; E_FAIL when there is none.
HRESULT LYRTellController(LYRBaseUnknown* component, LYRCAfrComponentControllerArg* argument);

// An event that carries elements: announced where the component publishes one of that name, then told to the controller.
void LYRRaiseItemEvent(LYRAfrModelBase* component, const char* eventId, const LYRListValLYRBaseUnknown_var& items);
