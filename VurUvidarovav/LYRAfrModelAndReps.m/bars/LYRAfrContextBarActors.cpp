#include "LYRAfrContextBarActors.h"

#include <algorithm>

#include "LYRCreation.h"
#include "LYRFrmContext.h"

static bool Has(const std::vector<LYRString>& names, const LYRString& name) { return std::ranges::count(names, name) > 0; }

static void AddOnce(std::vector<LYRString>& names, const LYRString& name) {
  if (!Has(names, name)) names.push_back(name);
}

// The actor of another workbench or workshop begins with all contexts.
void LYRAfrContextBarActors::Own::Follow(const LYRString& owner) {
  isCurrent = !owner.IsEmpty();
  if (!isCurrent || actor == owner + "_AfrCtxBar") return;
  actor = owner + "_AfrCtxBar";
  contexts = {kAllContexts};
}

void LYRAfrContextBarActors::FollowContext() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return;
  _workbench.Follow(context->GetWorkbenchName());
  _workshop.Follow(context->GetWorkshopName());
}

HRESULT LYRAfrContextBarActors::Subscribe(const LYRString& actor, const LYRString& context) {
  if (actor.IsEmpty() || context.IsEmpty()) return E_FAIL;
  FollowContext();
  for (Own* own : {&_workbench, &_workshop}) {
    if (own->actor != actor) continue;
    if (context == kAllContexts)
      own->contexts.clear();
    else
      std::erase(own->contexts, kAllContexts);
    AddOnce(own->contexts, context);
    return S_OK;
  }
  if (context != kAllContexts && _subscribers.contains(kAllContexts)) std::erase(_subscribers[kAllContexts], actor);
  AddOnce(_subscribers[context], actor);
  return S_OK;
}

HRESULT LYRAfrContextBarActors::Unsubscribe(const LYRString& actor, const LYRString& context) {
  if (actor.IsEmpty() || context.IsEmpty()) return E_FAIL;
  FollowContext();
  for (Own* own : {&_workbench, &_workshop}) {
    if (own->actor != actor) continue;
    std::erase(own->contexts, context);
    if (own->contexts.empty()) own->contexts = {kAllContexts};
    return S_OK;
  }
  const auto found = _subscribers.find(context);
  if (found == _subscribers.end()) return S_OK;
  std::erase(found->second, actor);
  if (found->second.empty()) _subscribers.erase(found);
  return S_OK;
}

std::vector<LYRString> LYRAfrContextBarActors::GetActors(const LYRString& context, bool specific) {
  FollowContext();
  Names actors;
  const auto addSubscribersOf = [&](const LYRString& id) {
    const auto found = _subscribers.find(id);
    if (found == _subscribers.end()) return;
    for (auto actor = found->second.rbegin(); actor != found->second.rend(); ++actor) AddOnce(actors, *actor);
  };
  addSubscribersOf(context);
  if (!specific) addSubscribersOf(kAllContexts);
  for (const Own* own : {&_workbench, &_workshop}) {
    if (!own->isCurrent || !LYRExtensionOf<LYRIAfrCtxBar>(own->actor)) continue;
    if (Has(own->contexts, context) || (!specific && Has(own->contexts, kAllContexts))) actors.push_back(own->actor);
    break;
  }
  return actors;
}
