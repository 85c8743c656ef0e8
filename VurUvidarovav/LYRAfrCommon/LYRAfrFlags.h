#pragma once

class LYRCmdWorkshop;

// What the frame is doing at this moment. Set by the code that does it, mostly with LYRScopedValue, and read everywhere.
inline int LYRFrmCustomizeMode = 0;                 // 1: the user rearranges toolbars; 2: he can only copy buttons
inline bool FrameDestroyingFlag = false;            // from the first step of the frame's end on
inline bool MainWindowDestroyingFlag = false;       // from the first step of the main window's end on
inline bool EditorClosingFlag = false;              // an editor or a document window is being closed: no toolbar is filled
inline bool EditorDestroyingFlag = false;           // an editor is being destroyed: the context bar stays as it is
inline bool EditorReactivationFlag = false;         // an editor becomes current: a refusal by CanUIActivate is ignored
inline bool LYRAfrFrameRepsBeingDestroyed = false;  // the frame is taking all menus and toolbars away
inline bool LYRAfrRepCreationAllowed = true;        // false: no menus and toolbars are made
inline bool _insertingWorkbenchToolbars = false;    // a workbench merges its toolbars into the frame's
inline bool _insertingWorkshopToolbars = false;     // a workshop merges its toolbars
inline bool _mergingActionPad = false;              // the user's changes are merged into a workshop
inline int _extractingToolbars = 0;                 // above 0 while a workbench takes its toolbars out of the frame

inline bool LYRAfrIsInsertingToolbars() { return _insertingWorkbenchToolbars || _insertingWorkshopToolbars; }

// While one of these is raised, the lookup of a command header loads no workbenches.
inline unsigned char LYRFrmCtxMenu = 0;                               // a contextual menu is being built
inline unsigned char& LYRAfrContextualMenuDisplayed = LYRFrmCtxMenu;  // the same flag, as declarative menus call it
inline unsigned char NoWorkbenchLoadingFlag = 0;  // a header table is copied, or an LYRIWorkbenchInitialization runs
inline unsigned char _usingCustomize = 0;         // for tools that customise menus; nothing raises it today

inline LYRCmdWorkshop* _staticCurrentWorkshop = nullptr;   // the workshop that was entered or built last
inline unsigned char _staticCurrentLoader = 0;             // 1: LYRCmdWorkshop::LoadWorkbenches makes all headers again
inline unsigned char LYRInFactThereIsNoCurrentEditor = 0;  // 1: headers that are made now belong to no editor
