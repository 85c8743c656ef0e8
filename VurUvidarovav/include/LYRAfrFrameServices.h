// What other libraries ask of the frame without holding any object of it. Where what they need does not exist, they do nothing.
#pragma once

#include "LYRBase.h"

class LYRCommandHeader;
class LYRFrmEditor;
class LYRFrmWindow;
class LYRIAfrCtxBarManager;

// Menus and toolbars. A program that opens many documents in a row switches them off meanwhile.
void LYRAfrRepCreation(bool allowed);
void LYRAfrForceRepCreation();  // allows them again, and makes them now

// In which modes of the application a workshop restricts its commands. workshop empty: that of the editor's active object;
// editor null: the current workshop.
void LYRAfrApplyHeaderAvailability(unsigned mode, unsigned char restricted, LYRFrmEditor* editor, const LYRString& workshop);
void LYRAfrApplyApplicativeHeaderAvailability(unsigned char restricted, LYRFrmEditor* editor);  // by editability of the object

// The program is closing all documents to end.
void LYRAfrBeginExitTransaction();
void LYRAfrEndExitTransaction();
unsigned char LYRAfrIsExitInProgress();

// The home window, made when there is none. Null: an automated test runs.
void LYRAfrCreateorGetStartWindow(LYRFrmWindow*& window, const unsigned char& coachMark, const unsigned char& closesWhenLeft);

// The action bar of the new look.
int LYRAfrIsActionBarDisplayed();
int LYRAfrIsActionBarExpanded();
void LYRAfrShowActionBar(bool show);
LYRCallback LYRAfrRegisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRSubscriberMethod method);
void LYRAfrUnregisterToActionBarExpandStateChanged(LYRBaseUnknown* subscriber, LYRCallback id);

void LYRAfrSetApplicationEndTitle(const LYRUnicodeString& text, unsigned char add);  // end of the main window's title

enum AfrTypeSetting { ShowLabel };
LYRBaseUnknown_var RetrieveSetting(const AfrTypeSetting& setting);  // boxed; null: never set
void SaveSetting(const AfrTypeSetting& setting, const LYRBaseUnknown_var& value);

// Deletes the first of the user's own commands that has the title. 1: done; 0: there is none.
HRESULT LYRAfrRemoveRunTimeHeaderFromSettings(const LYRUnicodeString& title);

// The command sets that can be customised now, each as "name|kind", and the headers of one.
LYRListValLYRUnicodeString GetAvailableCommandSets();
LYRList<LYRCommandHeader*> GetAccessCommandHeaders(const LYRUnicodeString& set);
LYRListValLYRUnicodeString GetAddinNames(const char* interfaceName);  // who answers it

LYRIAfrCtxBarManager* GetAfrCtxBarManager();  // one reference for the caller; null when none
LYRString GetLogonIconName();
