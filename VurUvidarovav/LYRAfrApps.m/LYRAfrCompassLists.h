#pragma once

#include "LYRCAfrComponents.h"
#include "LYRICAfrComponent.h"

inline constexpr const char* kQuadrants[] = {"West", "North", "East", "South"};  // in the order in which they show

// The lists of the compass, null where there is none: apps by quadrant or purpose ("West", "Role", "Services").
LYRCAfrList* GetAppsList(const LYRString& name);
LYRCAfrList* GetFavouriteAppsList(const LYRString& quadrant);  // "": the one for all quadrants
LYRCAfrList* GetMoreAboutList(const LYRString& quadrant);

LYRList<LYRCAfrList*> GetQuadrantLists();  // those that there are: for each quadrant its apps, then what is about them

LYRICAfrComponent_var GetCompassMenu();  // of the top bar, or empty

LYRString GetQuadrantOf(const LYRCAfrList& list);  // "": it belongs to none
LYRString GetChosenQuadrant();                     // "": none
void ChooseQuadrant(const LYRString& quadrant);    // the compass follows
