// For this library's own sources.
#pragma once

#include "LYRBase.h"

class LYRAfrModelBase;
class LYRCAfrComponentControllerArg;

// To the controller of the component, else of its nearest ancestor that has one; E_FAIL when there is none.
HRESULT LYRTellController(LYRBaseUnknown* component, LYRCAfrComponentControllerArg* argument);

// An event that carries elements: announced where the component publishes one of that name, then told to the controller.
void LYRRaiseItemEvent(LYRAfrModelBase* component, const char* eventId, const LYRListValLYRBaseUnknown_var& items);
