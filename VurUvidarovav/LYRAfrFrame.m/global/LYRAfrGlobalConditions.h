// Conditions in the tables of the frame's own commands, menus and toolbars: a row counts only when its conditions are true.
#pragma once

namespace LYRWhen {

// The interface
bool HasTopBar();     // the look with the new bars
bool BringsTopBar();  // HasTopBar, and the variable LYRAfrSignatureBarNotAnAddinDeactivated is not set
bool HasMenus();      // the menu bar has its entries
bool NewInterface();  // every ordinary session, also with classic menus and toolbars. The new look is HasTopBar
bool OldInterface();
bool HasDocumentButtons();   // New, Print, Cut, Copy and Paste in toolbars; not in class 3 of LYRAfrUILevelManager::GetUIClass
bool HasFullSetOfGrounds();  // the user chooses what viewers show below the model: nothing, a plane or a room
bool InImmersiveFrame();
bool HasTabbedWindows();
bool HasWorkbenchPanel();
bool HasNoWorkbenchPanel();
bool HasIntroduction();   // a page of the server: see LYRAfrDisplayCoachMark
bool HasOneActionBar();   // in the new look, while ACTIONBAR_V2 is set
bool IsThirdActionBar();  // the action bar is in its third version
bool NamesSections();     // the action bar can show the names of its sections

// What the frame brings itself
bool SavesOneByOne();         // the frame has the commands RAZNew, RazPropagateAddin4 (Save) and RazPropagateAll (Save All)
bool KeepsSearch();           // the level LYRAfrMenuRemoval is 0: the frame itself brings Search
bool TreeExpandsInContext();  // levels of the tree are expanded in the contextual menu of a node
bool TreeExpandsInMenus();    // levels of the tree are expanded in menus

// Viewers
bool HasOwnViewModes();     // the user chooses the render style in the frame's list "View Mode"
bool HasAppearancePanel();  // the user chooses the render style in a panel of the viewers
bool HasRayTracing();
bool ChoosesProjection();
bool HasDefaultLook();  // the user can set graphic properties for new objects

// Records, and what developers see only
bool IsRecorded();  // the session is captured or replayed: see LYRRecord
bool IsNotRecorded();
bool InDevelopment();
bool InAdvancedDevelopment();  // InDevelopment, and the variable FRAMESOURCEDIR is set
bool IsRecordedInDevelopment();
bool RecordsFeatures();      // in development, while RECORDTOOLBAR is set
bool ShowsSystem();          // HasSystemToolbar, and in development
bool HasSystemToolbar();     // the variable LYRSysToolbar is set: memory and time are measured
bool PurgesParts();          // PURGE_PART is set
bool WritesTemplates();      // LYRAfrDeclarativeDump is set: workshops can be written as declarative files
bool ChecksPreferences();    // MePrefPWVCheckerCmd is set
bool MeasuresPerformance();  // PerfoROOT_PATH is set, and not in development
bool MeasuresTime();         // TEST_INDUS_PERFO or TIMERTOOLBAR is set

}  // namespace LYRWhen
