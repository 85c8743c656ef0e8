// Functions of the frame for other libraries. They do nothing while the frame, window or add-on that they need does not exist.
#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;
class LYRFrmWindow;
class LYRIAfrCtxBarManager;

// allowed false: no menus and toolbars are made until they are allowed again. That saves time while many documents are opened.
void LYRAfrRepCreation(bool allowed);
void LYRAfrForceRepCreation();  // allows them again and, unlike LYRAfrRepCreation(true), makes the missing ones

// restricted 1: the workshop enters `mode`, an LYRAfrAvailabilityMode::Mode. In this mode, a command is available only if its
// header has the bit of the mode: LYRCommandHeader::SetAvailability sets it. restricted 0: the workshop leaves the mode.
// A null editor means the current workshop. With an editor, `workshop` names the workshop; "" means the workshop of the editor's
// active object.
void LYRAfrApplyHeaderAvailability(unsigned mode, unsigned char restricted, LYRFrmEditor* editor, const LYRString& workshop);
void LYRAfrApplyApplicativeHeaderAvailability(unsigned char restricted, LYRFrmEditor* editor);  // for the mode Editability

// The command that ends the program calls Begin before it asks about unsaved documents, and End when it is done or cancelled.
void LYRAfrBeginExitTransaction();
void LYRAfrEndExitTransaction();
unsigned char LYRAfrIsExitInProgress();

// The home window, made when there is none. Null: there is none in the classic look, and in most automated tests. The flags are
// for a new one. coachMark 1: also shows the server's page that introduces the application, unless the user has switched it off.
// closesWhenLeft 1: the window closes when another one becomes current.
void LYRAfrCreateorGetStartWindow(LYRFrmWindow*& window, const unsigned char& coachMark, const unsigned char& closesWhenLeft);

// The action bar, which holds the toolbars in the new look. `method` is called when the bar expands or collapses.
int LYRAfrIsActionBarDisplayed();
int LYRAfrIsActionBarExpanded();
void LYRAfrShowActionBar(bool show);
LYRCallback LYRAfrRegisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRSubscriberMethod method);
void LYRAfrUnregisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRCallback id);

// Puts a text behind the title of the main window, unless there is one already; add 0 takes the same text away.
void LYRAfrSetApplicationEndTitle(const LYRUnicodeString& text, unsigned char add);

enum AfrTypeSetting { ShowLabel };  // a setting for add-ons: the frame stores it, but does not use it
LYRBaseUnknown_var RetrieveSetting(const AfrTypeSetting& setting);  // an int, made by LYRBox; null: never set
void SaveSetting(const AfrTypeSetting& setting, const LYRBaseUnknown_var& value);

// Deletes the first of the user's own commands that has the title. 1: done; 0: there is none.
HRESULT LYRAfrRemoveRunTimeHeaderFromSettings(const LYRUnicodeString& title);

// The command sets that can be customised now, each as "name|kind" ("Parts|Current Workshop"), and the headers of one such set.
LYRListValLYRUnicodeString GetAvailableCommandSets();
LYRList<LYRCommandHeader*> GetAccessCommandHeaders(const LYRUnicodeString& set);
LYRListValLYRUnicodeString GetAddinNames(const char* interfaceName);  // classes that have the interface

LYRIAfrCtxBarManager* GetAfrCtxBarManager();  // one reference for the caller; null when none
LYRString GetLogonIconName();                 // picture of the application for a box in which the user logs in
