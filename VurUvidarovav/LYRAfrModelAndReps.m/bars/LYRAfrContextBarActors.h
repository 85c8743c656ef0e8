#pragma once

#include <map>
#include <vector>

#include "LYRAfrBarInterfaces.h"

// Holds the actors, which fill the context bar or its menu. An actor is a name: LYRExtensionOf<LYRIAfrCtxBar>(actor) is the
// object that does the work. The current workbench and workshop have one actor each, called after them ("BoxWorkshop_AfrCtxBar");
// others subscribe to contexts such as "MainViewer_CtxId", or to all of them.
class LYRAfrContextBarActors {
 public:
  static constexpr char kAllContexts[] = "All_CtxId";

  HRESULT Subscribe(const LYRString& actor, const LYRString& context);  // to one context: ends the actor's subscription to all
  HRESULT Unsubscribe(const LYRString& actor, const LYRString& context);

  // First the actors for this context, then those for all contexts, in both cases the latest to subscribe first. At the end comes
  // the actor of the workbench or, if it has none, of the workshop. specific: only actors that subscribed to this context.
  std::vector<LYRString> GetActors(const LYRString& context, bool specific);

 private:
  typedef std::vector<LYRString> Names;
  // The actor of the current workbench or workshop. At first it fills the bar for all contexts. Once it has subscribed to some,
  // it does so only for those.
  struct Own {
    LYRString actor;
    bool isCurrent = false;  // false: there is no workbench or workshop now
    Names contexts{kAllContexts};
    void Follow(const LYRString& owner);
  };
  void FollowContext();

  std::map<LYRString, Names> _subscribers;
  Own _workbench, _workshop;
};
