// Help topics: what names them, where the documentation is, and how a page of it is shown.
//
// Every request names its topic by one text, the long help id, in one of two forms:
//   id:MHURL:page:EHURL:page:DOCM:module             an id that the documentation knows, or a page of it
//   :HelpRsc:catalog:ID:id:WHURL:page:PHURL:page     a component, such as a command: its pages for browser and help panel
// Marks that are not needed are left out; the others keep this order.
//
// Questions for yes or no answer 0 for yes and 1 for no.
#pragma once

#include "LYRBase.h"

class LYRDialog;

constexpr char LYRHelpContents[] = "LYRFrame.HelpTopics";  // the id of the contents

// Answer of the display functions when help is local and its folder is not known: ask the user for it (LYRDocViewQuery).
constexpr HRESULT LYRHelpWithoutPath = 1;

struct LYRLongHelpId {
  LYRUnicodeString mainHelpId, mainHelp, embedHelp, docModule;     // the first form
  LYRUnicodeString helpRscValue, componentId, webHelp, panelHelp;  // the second one
};
LYRLongHelpId LYRAfrDecodeLongHelpId(const LYRUnicodeString& longHelpId);
// True: the topic is a command that itself shows help. Nobody wants help on it.
bool LYRAfrIsHelpCommandId(const LYRUnicodeString& longHelpId);

// Builds a long help id from `catalog`, helpId and the help pages that helpCatalog names for helpId. Empty: it names none.
LYRUnicodeString LYRAfrBuildLongHelpId(const LYRString& catalog, const LYRString& helpCatalog, const LYRString& helpId);
// Long help id of the component `id`. For "Scale", the texts Scale.WebHelp and Scale.PanelHelp of `catalog` name the help pages.
// If they stand in another catalog, Scale.HelpRsc in the .rsc file of `catalog` names it. 1: there are none.
HRESULT LYRAfrGetRscHelpId(const LYRString& catalog, const LYRString& id, LYRUnicodeString& longHelpId);
// The text `kind` of the component `id`, such as its "Title", from its help catalog or else from `catalog`. 1: there is none.
HRESULT LYRAfrGetHelpResource(const LYRString& catalog, const LYRString& id, const LYRString& kind, LYRUnicodeString& text);
HRESULT LYRAfrGetTooltipHelpId(LYRUnicodeString& longHelpId);  // help of the tooltip that shows, else of the active window
void LYRAfrFormatHelpText(LYRUnicodeString& text);             // changes nothing: catalogs hold plain texts
LYRUnicodeString LYRAfrDecodeHelpPath(LYRUnicodeString path);  // for paths from catalogs: '\' becomes '/', and "??" becomes "/p"

// Between Add and Remove F1 shows this help in the editor that was current at Add. The help that was added last wins.
// LYRAfrAddContextualHelp answers 1 when the catalog or dialog names no help.
HRESULT LYRAfrAddContextualHelp(const LYRString& catalog, const LYRString& id);
HRESULT LYRAfrAddContextualHelp(const LYRUnicodeString& longHelpId);
HRESULT LYRAfrAddContextualHelp(LYRDialog* dialog);
HRESULT LYRAfrRemoveContextualHelp(const LYRString& catalog, const LYRString& id);
HRESULT LYRAfrRemoveContextualHelp(const LYRUnicodeString& longHelpId);
HRESULT LYRAfrRemoveContextualHelp(LYRDialog* dialog);

// The functions named "Display" answer 0, LYRHelpWithoutPath or a failure. The user has been told of the failure, unless the help
// panel or the address of the online help is missing.
HRESULT LYRAfrDisplayLongHelp(const LYRUnicodeString& longHelpId);  // empty: the contents
HRESULT LYRAfrDisplayMainHelpId(const LYRUnicodeString& id, const LYRUnicodeString& docModule);
HRESULT LYRAfrDisplayWebHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id);
// Shows panelPage in the help panel, where a button opens `page`, the longer one, in the browser. panelPage empty: the panel
// shows `page` itself.
HRESULT LYRAfrDisplayPanelHelp(const LYRUnicodeString& panelPage, const LYRUnicodeString& page, const LYRUnicodeString& catalog,
                               const LYRUnicodeString& id);
HRESULT LYRAfrGetWbHelpPreference(LYRUnicodeString& webHelp, LYRUnicodeString& panelHelp);  // pages of the current app, or empty
// Under `id`, `catalog` can name another page for the current workbench or the cloud. inThisWorkbench becomes that page, else
// `page`. LYRAfrDisplayWebHelp and LYRAfrDisplayPanelHelp call these functions themselves.
HRESULT LYRAfrGetWbPanelHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id,
                             LYRUnicodeString& inThisWorkbench);
HRESULT LYRAfrGetWbWebHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id,
                           LYRUnicodeString& inThisWorkbench);
HRESULT LYRAfrGetCurrentTutorial(LYRUnicodeString& scenario);  // always empty: there are no tutorials yet

// Opens a file or a web address with the program that the user has for it. Never runs the file itself. For a page of the
// documentation call LYRAfrDisplayWebHelp.
HRESULT LYRAfrDisplayURL(const LYRUnicodeString& topic);
HRESULT LYRAfrDisplayURLWithParams(const LYRUnicodeString& address);  // keeps what follows the '?', even for a file

// Help is local, on this machine, or online, on a server. The root folder holds all releases, a home folder one of them.
// Functions with "Online" in their names answer even while help is local. Mapping files lead from help ids to pages.
HRESULT LYRAfrIsLocalHelp();                                                                     // 1: online
HRESULT LYRAfrGetOnlineHelpHomePaths(LYRUnicodeString& home, LYRUnicodeString& homeOfLanguage);  // 1: none, both untouched
HRESULT LYRAfrGetOnlineHelpRootPath(LYRUnicodeString& root);
HRESULT LYRAfrCheckMappingFile(const LYRUnicodeString& language, const LYRUnicodeString& home);           // 0: home has one
LYRUnicodeString LYRAfrGetMappingFolder(const LYRUnicodeString& language, const LYRUnicodeString& home);  // where it is
HRESULT LYRAfrGetHelpLanguage(LYRUnicodeString& language);
HRESULT LYRAfrIsCloudContext();
HRESULT LYRAfrIsQTZContext();                            // 0: the program is FormWright, or a QTZ workbench is current
HRESULT LYRAfrGetContextScope(LYRUnicodeString& scope);  // "qtz", "cloud" or "onpremise"
// The service for embedded pages (EHURL): its address, the number of the product, and the address with product and language.
HRESULT LYRAfrGetQTZWebHelpRootPath(LYRUnicodeString& root);
HRESULT LYRAfrGetQTZWebHelpProduct(LYRUnicodeString& product);
HRESULT LYRAfrGetQTZWebHelpHomePath(LYRUnicodeString& home);

// Despite their names, these functions look nothing up: they write the paths that they are given to the help trace.
HRESULT LYRAfrGetHelpHomePath(LYRUnicodeString& home, LYRUnicodeString& homeOfLanguage);
HRESULT LYRAfrGetHelpRootPath(LYRUnicodeString& root);
HRESULT LYRAfrGetLocalHelpHomePath(LYRUnicodeString& home);
HRESULT LYRAfrGetLocalHelpRootPath(LYRUnicodeString& root);

// Addresses of pages
HRESULT LYRAfrGetURLFromPath(const LYRUnicodeString& page, LYRUnicodeString& url);
// workbenchContext: further parameters of the address ("&name=value"), or empty. 1: homeOfLanguage or page is empty.
HRESULT LYRAfrGetHelpFullPath(const LYRUnicodeString& homeOfLanguage, const LYRUnicodeString& page,
                              const LYRUnicodeString& workbenchContext, LYRUnicodeString& url);
HRESULT LYRAfrFormatPanelHelpURL(LYRUnicodeString& url);  // for the help panel: the page without the frame around it

// LYRAfrHelpPushAppJsonContent adds the apps of a JSON list to those of LYRAfrGetHelpAppParameters. The frame calls it for each
// list that it has read. The apps of LYRAfrHelpPushAppXmlContent only go to the help trace.
HRESULT LYRAfrHelpPushAppJsonContent(const LYRUnicodeString& json);
HRESULT LYRAfrHelpPushAppXmlContent(const LYRUnicodeString& xml);
int FindAggregateApp(const LYRString& app);  // position in the list HelpAggregateApps.txt, from 0; -1: absent
int FindNativeApp(const LYRString& app);
int FindWebApp(const LYRString& app);
int FindWidgetApp(const LYRString& app);
const LYRUnicodeString& LYRAfrGetHelpAppParameters();  // the user's apps, as parameters for addresses; fixed by the first call

// The badge on the Help button. 1: there is a newer version of the program, 2: the user has to take it, else no badge.
void LYRAfrDisplayUpdateBadge(int badge);
