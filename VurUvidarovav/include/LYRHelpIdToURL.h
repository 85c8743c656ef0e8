#pragma once

#include "LYRBase.h"

// Which help belongs to what is on the screen, and on which page of the documentation it stands.
//
// The documentation is a list of folders. Each has a catalog resources/msgcatalog/CommonId2url (for other languages than English
// in a folder of the language), with the page for each id, and the pages in a folder for each language.
class LYRHelpIdToURL {
 public:
  // IDs of the help for what is on the screen: add-ons register theirs, the frame those of background commands. An ID belongs to
  // the editor that was current then. Those of the help commands themselves are left out. LYRAfrHelpServices.h explains what a
  // long help id consists of.
  static void RegisterHelpId(const LYRUnicodeString& longHelpId);
  static void UnregisterHelpId(const LYRUnicodeString& longHelpId);
  static LYRUnicodeString GetRegisteredHelpId();  // the latest of the current editor; empty when there is none
  static void EmptyRegisteredHelpId();            // of all editors
  static void DispatchHelpIdChanged();
  LYR_EVENT(HELP_ID_CHANGED)  // on the layout, after each change of the IDs

  // Finds the page for an id of the documentation's catalog, or for a path behind the mark ":WHURL:". 0: url can be opened,
  // though it may be the documentation's own page about an error. -1: it cannot. GetURL itself tells the user of most errors.
  // docModule tells the page where the user is; empty: the DocModule of the current workbench's catalog.
  static int GetURL(LYRUnicodeString& url, const LYRUnicodeString& id, const LYRString& docModule = "");

  static LYRUnicodeString GetLYRDocViewPath();                     // folders of documentation, with ';' between them; empty: none
  static int SetLYRDocViewPath(const LYRUnicodeString& path);      // stored. -1: path holds none, or the settings can't be saved
  static int CheckLYRDocViewPath(const LYRUnicodeString& folder);  // 0: it holds documentation
  static LYRUnicodeString ComputeDocumentationLang();  // the language that the user has chosen for help, such as "English"

  // The browser is sent to a page by a small proxy file: desktops drop what follows the '?' in the address of a file. Each kind
  // of help has a file of its own. SetPanelHelp and SetAppHelp count for the next file only.
  static void SetPanelHelp();
  static void SetAppHelp();
  // Called by GetURL. -1: the file could not be written.
  static int GenerateHelpProxyFiles(const LYRUnicodeString& folder, const LYRUnicodeString& page, const LYRString& docModule);
  static void RemoveHelpProxyFiles();

  static void FreeMapper();  // called when the frame ends: forgets the registered IDs and removes the proxy files
};
