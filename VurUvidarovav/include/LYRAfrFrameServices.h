// Functions of the frame for other libraries. They do nothing while the frame, window or add-on that they need does not exist.
#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;
class LYRFrmWindow;
class LYRIAfrCtxBarManager;

// allowed false: no menus and toolbars are made for now. That saves time while many documents are opened in a row.
void LYRAfrRepCreation(bool allowed);
void LYRAfrForceRepCreation();  // allows them again, and makes those that are missing

// restricted 1: the workshop is in the mode (LYRAfrAvailabilityMode), and only commands that may run in it are available. An
// empty workshop means that of the editor's active object, a null editor the current workshop.
void LYRAfrApplyHeaderAvailability(unsigned mode, unsigned char restricted, LYRFrmEditor* editor, const LYRString& workshop);
void LYRAfrApplyApplicativeHeaderAvailability(unsigned char restricted, LYRFrmEditor* editor);  // for the mode Editability

// Called around the end of the program, while it closes all documents.
void LYRAfrBeginExitTransaction();
void LYRAfrEndExitTransaction();
unsigned char LYRAfrIsExitInProgress();

// The home window, made when there is none. Null: there is none in the classic look, and in most automated tests. coachMark 1:
// shows the hints for beginners, too. closesWhenLeft 1: the window closes when another one becomes current.
void LYRAfrCreateorGetStartWindow(LYRFrmWindow*& window, const unsigned char& coachMark, const unsigned char& closesWhenLeft);

// The action bar of the new look.
int LYRAfrIsActionBarDisplayed();
int LYRAfrIsActionBarExpanded();
void LYRAfrShowActionBar(bool show);
LYRCallback LYRAfrRegisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRSubscriberMethod method);
void LYRAfrUnregisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRCallback id);

// Puts a text behind the title of the main window; add 0 takes it away.
void LYRAfrSetApplicationEndTitle(const LYRUnicodeString& text, unsigned char add);

enum AfrTypeSetting { ShowLabel };
LYRBaseUnknown_var RetrieveSetting(const AfrTypeSetting& setting);  // boxed; null: never set
void SaveSetting(const AfrTypeSetting& setting, const LYRBaseUnknown_var& value);

// Deletes the first of the user's own commands that has the title. 1: done; 0: there is none.
HRESULT LYRAfrRemoveRunTimeHeaderFromSettings(const LYRUnicodeString& title);

// The command sets that can be customised now, each as "name|kind", and the headers of one such set.
LYRListValLYRUnicodeString GetAvailableCommandSets();
LYRList<LYRCommandHeader*> GetAccessCommandHeaders(const LYRUnicodeString& set);
LYRListValLYRUnicodeString GetAddinNames(const char* interfaceName);  // classes that have the interface

LYRIAfrCtxBarManager* GetAfrCtxBarManager();  // one reference for the caller; null when none
LYRString GetLogonIconName();
