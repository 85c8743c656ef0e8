#include "LYRAfrCompassLists.h"

#include "LYRCAfrComponentServices.h"

static LYRCAfrList* GetListComponent(const LYRString& name) {
  const LYRICAfrComponent_var component = LYRCAfrComponentServices::LYRCAfrGetComponent(name);
  return component ? LYRSysDynamicCast<LYRCAfrList>(component->GetImpl(0)) : nullptr;
}

LYRCAfrList* GetAppsList(const LYRString& name) {
  return name.IsEmpty() ? nullptr : GetListComponent("Afr" + name + "_AppsList");
}

LYRCAfrList* GetFavouriteAppsList(const LYRString& quadrant) { return GetAppsList("Favourite" + quadrant); }

LYRCAfrList* GetMoreAboutList(const LYRString& quadrant) {
  return quadrant.IsEmpty() ? nullptr : GetListComponent("Afr" + quadrant + "MoreAboutList");
}

LYRList<LYRCAfrList*> GetQuadrantLists() {
  LYRList<LYRCAfrList*> lists;
  for (const char* quadrant : {"West", "North", "East", "South"}) {
    for (LYRCAfrList* list : {GetAppsList(quadrant), GetMoreAboutList(quadrant)}) {
      if (list) lists.Append(list);
    }
  }
  return lists;
}
