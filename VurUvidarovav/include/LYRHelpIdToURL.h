#pragma once

#include "LYRBase.h"

// Which help belongs to what is on the screen, and on which page of the documentation it stands.
//
// The documentation is a list of folders. Each has a catalog resources/msgcatalog/CommonId2url (for other languages than English
// in a folder of the language), with the page for each id, and the pages in a folder for each language.
class LYRHelpIdToURL {
 public:
  // What shows and has help of its own registers it with the editor that is current. The help commands themselves do not.
  static void RegisterHelpId(const LYRUnicodeString& longHelpId);
  static void UnregisterHelpId(const LYRUnicodeString& longHelpId);
  static LYRUnicodeString GetRegisteredHelpId();  // the latest of the current editor; empty when there is none
  static void EmptyRegisteredHelpId();
  static void DispatchHelpIdChanged();
  LYR_EVENT(HELP_ID_CHANGED)  // on the layout

  // What to open for an id, or for a page after the mark ":WHURL:". 0: url can be opened. The user is told what went wrong; then
  // there may still be the documentation's own page about that.
  static int GetURL(LYRUnicodeString& url, const LYRUnicodeString& id, const LYRString& docModule = "");

  static LYRUnicodeString GetLYRDocViewPath();                     // the folders that hold documentation; empty: none
  static int SetLYRDocViewPath(const LYRUnicodeString& path);      // kept in the user's settings. -1: it holds none
  static int CheckLYRDocViewPath(const LYRUnicodeString& folder);  // 0: it holds documentation
  static LYRUnicodeString ComputeDocumentationLang();

  // The browser is sent to a page by a small file: desktops drop what follows the '?' in the address of a file. There is one for
  // each kind of help; these two say which kind the next one is.
  static void SetPanelHelp();
  static void SetAppHelp();
  static int GenerateHelpProxyFiles(const LYRUnicodeString& folder, const LYRUnicodeString& page, const LYRString& docModule);
  static void RemoveHelpProxyFiles();

  static void FreeMapper();  // the frame's end
};
