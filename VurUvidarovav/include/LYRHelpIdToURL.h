#pragma once

#include "LYRBase.h"

// Which help belongs to what is on the screen, and on which page of the documentation it stands.
//
// The documentation is a list of folders. In each, resources/msgcatalog/CommonId2url.LYRNls names the page for each id. Its
// German version is in msgcatalog/German. The pages are beside resources, in folders such as English and German.
class LYRHelpIdToURL {
 public:
  // RegisterHelpId notes the help for something on the screen, in the current editor. Add-ons call it for what they show, the
  // frame for commands of the mode LYRCommandBackground. IDs of help commands are ignored. LYRAfrHelpServices.h explains long
  // help ids.
  static void RegisterHelpId(const LYRUnicodeString& longHelpId);
  static void UnregisterHelpId(const LYRUnicodeString& longHelpId);
  static LYRUnicodeString GetRegisteredHelpId();  // the latest of the current editor; empty when there is none
  static void EmptyRegisteredHelpId();            // of all editors
  static void DispatchHelpIdChanged();
  LYR_EVENT(HELP_ID_CHANGED)  // on the layout, after each change of the IDs

  // Finds the page for an id of the documentation's catalog, or for a path behind the mark ":WHURL:". 0: open url. It may be a
  // page about an error. -1: do not open it. GetURL itself tells the user of most errors.
  // docModule tells the page where the user is; empty: the DocModule of the current workbench's catalog.
  static int GetURL(LYRUnicodeString& url, const LYRUnicodeString& id, const LYRString& docModule = "");

  static LYRUnicodeString GetLYRDocViewPath();                     // folders of documentation, with ';' between them; empty: none
  static int SetLYRDocViewPath(const LYRUnicodeString& path);      // -1: path leads to no documentation, or it can't be stored
  static int CheckLYRDocViewPath(const LYRUnicodeString& folder);  // 0: it holds documentation
  static LYRUnicodeString ComputeDocumentationLang();  // the language that the user has chosen for help, such as "English"

  // The browser is sent to a page by a small proxy file: desktops drop what follows the '?' in the address of a file.
  // Before GetURL, call SetPanelHelp if the page is for the help panel, and SetAppHelp if it is the help of an app.
  // SetPanelHelp and SetAppHelp count for one page only.
  static void SetPanelHelp();
  static void SetAppHelp();
  // Called by GetURL. -1: the file could not be written.
  static int GenerateHelpProxyFiles(const LYRUnicodeString& folder, const LYRUnicodeString& page, const LYRString& docModule);
  static void RemoveHelpProxyFiles();

  static void FreeMapper();  // called when the frame ends: forgets the registered IDs and removes the proxy files
};
