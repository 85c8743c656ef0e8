#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommand.h"

namespace {

// Tells the controller of a component that a button was chosen. So a button that stands in a component's file needs no code.
// Named arguments: "ComponentID" (else the component of the button; an entry of a menu needs it), "EventID", and
// "LYRAfrCheckState", which is handed on.
class LYRCAfrSynchToControllerCmd : public LYRCommand {
  LYR_CLASS(LYRCAfrSynchToControllerCmd)
 public:
  LYRCAfrSynchToControllerCmd() : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    LYRUnicodeString component = LYRCAfrComponentServices::LYRCAfrCurrentComponentIdForHeaders(), event;
    LYRListValLYRString ids;
    LYRListValLYRBaseUnknown_var items;
    const LYRHandle<LYRAfrCommandHeaderArgsIterator> arguments = LYRAfrGetArguments().CreateIterator();
    for (const LYRAfrCommandHeaderArg* argument = arguments->First(); argument; argument = arguments->Next()) {
      if (argument->GetID() == "ComponentID") LYRUnbox(argument->GetValue(), component);
      if (argument->GetID() == "EventID") LYRUnbox(argument->GetValue(), event);
      if (argument->GetID() != "LYRAfrCheckState") continue;
      ids.Append(argument->GetID());
      items.Append(argument->GetValue());
    }
    Tell(component, LYRString(event), ids, items);
  }

 private:
  static void Tell(const LYRUnicodeString& name, const LYRString& event, const LYRListValLYRString& ids,
                   const LYRListValLYRBaseUnknown_var& items) {
    const LYRHandle<LYRICAfrComponent> component = LYRCAfrComponentServices::LYRCAfrGetComponent(name);
    if (!component) return;
    const LYRICAfrComponentController_var controller = component->GetRegisterController();
    const LYRString problem = "No controller found for the component named " + LYRString(name);
    if (!LYR_CHECK(controller, problem.CastToCharPtr())) return;
    const auto argument = LYRNew<LYRCAfrComponentControllerArg>(event, component->GetImpl());
    if (ids.Size()) {
      argument->SetItemsId(ids);
      argument->SetItems(items);
    }
    controller->ComponentAction(argument.Get());
  }
};
LYR_DEFINE_CLASS(LYRCAfrSynchToControllerCmd, LYRCommand)
LYR_CREATOR(LYRCAfrSynchToControllerCmd)

}  // namespace
