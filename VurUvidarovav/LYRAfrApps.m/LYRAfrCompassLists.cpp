/*
 * Finds the lists of the compass by building component names, and translates between quadrant
 * names and compass modes. Nothing is cached: each call looks the component up again, so a list
 * that does not exist yet is found as soon as it does.
 */
#include "LYRAfrCompassLists.h"

#include <algorithm>

#include "LYRAfrBottomToolbar.h"
#include "LYRCAfrComponentServices.h"

static LYRCAfrList* GetListComponent(const LYRString& name) {
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(name);
  return component ? LYRSysDynamicCast<LYRCAfrList>(component->GetImpl(0)) : nullptr;
}

LYRCAfrList* GetAppsList(const LYRString& name) {
  // "West" leads to "AfrWest_AppsList", and GetFavouriteAppsList("West") to
  // "AfrFavouriteWest_AppsList".
  return name.IsEmpty() ? nullptr : GetListComponent("Afr" + name + "_AppsList");
}

LYRCAfrList* GetFavouriteAppsList(const LYRString& quadrant) { return GetAppsList("Favourite" + quadrant); }

LYRCAfrList* GetMoreAboutList(const LYRString& quadrant) {
  return quadrant.IsEmpty() ? nullptr : GetListComponent("Afr" + quadrant + "MoreAboutList");
}

LYRList<LYRCAfrList*> GetQuadrantLists() {
  LYRList<LYRCAfrList*> lists;
  for (const char* quadrant : kQuadrants) {
    for (LYRCAfrList* list : {GetAppsList(quadrant), GetMoreAboutList(quadrant)}) {
      if (list) lists.Append(list);
    }
  }
  return lists;
}

LYRICAfrComponent_var GetCompassMenu() { return LYRCAfrComponentServices::LYRCAfrGetComponent("AfrQXS_Compass_CurrentExpStr"); }

LYRString GetQuadrantOf(const LYRCAfrList& list) {
  for (const char* quadrant : kQuadrants)
    if (&list == GetAppsList(quadrant) || &list == GetMoreAboutList(quadrant)) return quadrant;
  return "";
}

// The index is the number of the mode, so the order must match that enumeration. It differs from
// the order of kQuadrants.
static constexpr const char* kByMode[] = {"", "North", "South", "East", "West"};  // LYRPLMCompassMode

LYRString GetChosenQuadrant() { return kByMode[LYRAfrBottomToolbar::GetCompassModeApps()]; }

void ChooseQuadrant(const LYRString& quadrant) {
  const auto found = std::find(std::begin(kByMode), std::end(kByMode), quadrant);
  // An unknown name changes nothing and sends no action. "East" is found at index 3 and becomes
  // mode 3.
  if (found == std::end(kByMode)) return;
  LYRAfrBottomToolbar::SetCompassModeApps(LYRPLMCompassMode(found - kByMode));
  LYRCAfrComponentServices::SendAction(GetCompassMenu().Get(), "OnMode");
}
