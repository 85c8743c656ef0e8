/*
 * Supplies the default answer of a controller and the argument object that carries one event to
 * it. The base class refuses each event with E_NOTIMPL, which is a failure code, so a controller
 * of a menu has to override ComponentAction and answer a success, or the menu stays closed. The
 * argument holds counted references to its component, value and items, so they live at least as
 * long as it does.
 */
#include "LYRCAfrComponentController.h"

LYR_DEFINE_CLASS(LYRAdapterCAfrComponentController, LYRICAfrComponentController)
LYR_ADAPTER(LYRICAfrComponentController, LYRAdapterCAfrComponentController)
LYR_DEFINE_CLASS(LYRCAfrComponentControllerArg, LYRBaseUnknown)

HRESULT LYRAdapterCAfrComponentController::ComponentAction(LYRCAfrComponentControllerArg* /*argument*/) { return E_NOTIMPL; }

LYRCAfrComponentControllerArg::LYRCAfrComponentControllerArg(const LYRString& eventId, LYRBaseUnknown* component)
    : _eventId(eventId), _component(component) {}
const LYRString& LYRCAfrComponentControllerArg::GetEventID() const { return _eventId; }
void LYRCAfrComponentControllerArg::SetEventID(const LYRString& eventId) { _eventId = eventId; }
// The component may have been handed in as one of its interfaces; GetImpl(0) leads back to the
// element itself.
LYRBaseUnknown* LYRCAfrComponentControllerArg::GetComponent() const { return _component ? _component->GetImpl(0) : nullptr; }
void LYRCAfrComponentControllerArg::SetComponent(const LYRBaseUnknown_var& component) { _component = component; }
const LYRBaseUnknown_var& LYRCAfrComponentControllerArg::GetValue() const { return _value; }
void LYRCAfrComponentControllerArg::SetValue(const LYRBaseUnknown_var& value) { _value = value; }
const LYRListValLYRBaseUnknown_var& LYRCAfrComponentControllerArg::GetItems() const { return _items; }
void LYRCAfrComponentControllerArg::SetItems(const LYRListValLYRBaseUnknown_var& items) { _items = items; }
const LYRListValLYRString& LYRCAfrComponentControllerArg::GetItemsId() const { return _itemsId; }
void LYRCAfrComponentControllerArg::SetItemsId(const LYRListValLYRString& ids) { _itemsId = ids; }
