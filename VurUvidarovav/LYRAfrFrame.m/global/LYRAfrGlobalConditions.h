// When the frame's own commands, menus and toolbars count. Their tables name these.
#pragma once

namespace LYRWhen {

// The interface
bool HasTopBar();     // the look with the new bars
bool BringsTopBar();  // and no add-on has one in its place
bool HasMenus();      // the menu bar has its entries
bool NewInterface();  // not the look: every ordinary session has it, also with the classic menus and toolbars
bool OldInterface();
bool HasDocumentButtons();  // the interface of class 3 has them elsewhere
bool HasFullSetOfGrounds();
bool InImmersiveFrame();
bool HasTabbedWindows();
bool HasWorkbenchPanel();
bool HasNoWorkbenchPanel();
bool HasIntroduction();  // a page of the server
bool HasOneActionBar();
bool IsThirdActionBar();
bool NamesSections();

// What the frame brings itself
bool SavesOneByOne();  // the menus have New and Save of their own
bool KeepsSearch();    // the commands that add-ons are to take over
bool ReordersFromContext();
bool ReordersFromMenus();

// Viewers
bool HasOwnViewModes();     // they choose their render style by a header of the frame
bool HasAppearancePanel();  // or by a panel of theirs
bool HasRayTracing();
bool ChoosesProjection();
bool HasDefaultLook();  // new objects can be given one

// Records, and what developers see only
bool IsRecorded();
bool IsNotRecorded();
bool InDevelopment();
bool InAdvancedDevelopment();
bool IsRecordedInDevelopment();
bool RecordsFeatures();
bool ShowsSystem();
bool HasSystemToolbar();
bool PurgesParts();
bool WritesTemplates();
bool ChecksPreferences();
bool MeasuresPerformance();
bool MeasuresTime();

}  // namespace LYRWhen
