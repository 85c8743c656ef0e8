#pragma once

#include "LYRCAfrComponents.h"
#include "LYRICAfrComponent.h"

inline constexpr const char* kQuadrants[] = {"West", "North", "East", "South"};  // in the order in which they show

// The lists of the compass, null where there is none: apps by quadrant or purpose ("West", "Role", "Services").
// An app in a list is an l_LYRAfrApp, not an LYRAfrApp.
LYRCAfrList* GetAppsList(const LYRString& name);
LYRCAfrList* GetFavouriteAppsList(const LYRString& quadrant);  // "": the one for all quadrants
LYRCAfrList* GetMoreAboutList(const LYRString& quadrant);      // pages about its brands, such as communities

LYRList<LYRCAfrList*> GetQuadrantLists();  // for each quadrant GetAppsList, then GetMoreAboutList; without null

LYRICAfrComponent_var GetCompassMenu();  // in the top bar, or empty

LYRString GetQuadrantOf(const LYRCAfrList& list);  // "": not in GetQuadrantLists
LYRString GetChosenQuadrant();                     // "": none
void ChooseQuadrant(const LYRString& quadrant);    // shows only this quadrant in the compass; "": all of them
