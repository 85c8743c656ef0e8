// What the frame, the header tables and the builders of menus tell each other while headers are made and looked up.
// Raise a flag for a scope with LYRScopedValue.
#pragma once

#include "LYRString.h"

class LYRCmdWorkshop;
class LYRCommandHeaderList;

extern LYRCommandHeaderList* LYRFrmHeaderList;  // the frame's own headers; serves while no other table is current

extern int LYRFrmCustomizeMode;        // not 0: the user customises the interface; 1: a drag may move as well as copy
extern unsigned char _usingCustomize;  // the tools of customisation look headers up

// While one of these is raised, no lookup loads workbenches.
extern unsigned char LYRFrmCtxMenu;                                   // a contextual menu is being built
inline unsigned char& LYRAfrContextualMenuDisplayed = LYRFrmCtxMenu;  // the same flag, as the declarative menus call it
extern unsigned char NoWorkbenchLoadingFlag;                          // a table is copied, or a workbench initialises itself

extern LYRCmdWorkshop* _staticCurrentWorkshop;         // created or loaded last: its workbenches are those that a lookup loads
extern unsigned char _staticCurrentLoader;             // workbenches that are loaded already declare their headers again
extern unsigned char LYRInFactThereIsNoCurrentEditor;  // headers made meanwhile belong to no editor

LYRString& LYRHeaderFilter();  // name of the catalog that hides headers, that of the workshop being entered; empty: none
