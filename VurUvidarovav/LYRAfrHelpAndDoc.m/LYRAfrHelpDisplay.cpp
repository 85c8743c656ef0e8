/*
 * Decides which help page belongs to a command and opens it, in the browser or in the help panel.
 * LYRAfrDisplayLongHelp decodes the ID, weighs the command's own pages against those of the
 * current app, and hands over to one of the other display functions. These look for a variant for
 * the current workbench or the cloud, find the address, and end in LYRAfrDisplayURL or in a
 * command header that shows it. LYRHelpWithoutPath is no failure like the others: it makes
 * LYRAfrDisplayLongHelp try a more general page.
 */
#include "GetNLSMessage.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRBoxedValue.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRHelpIdToURL.h"
#include "LYRHelpNotify.h"
#include "LYRHelpQuestions.h"
#include "LYRHelpRedirection.h"
#include "LYRShell.h"
#include "LYRWorkbench.h"

namespace {

constexpr char kModule[] = ":DOCM:";

// Online help needs no path here; local help needs the folder of the documentation.
bool HasPath() { return !LYRIsHelpLocal() || !LYRHelpIdToURL::GetLYRDocViewPath().IsEmpty(); }

// True for the default command of the editor: where the current app has pages of its own, they are shown for this command.
bool IsDefaultCommand(const LYRUnicodeString& id) {
  const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  const LYRString* command = editor ? editor->GetDefaultCommand() : nullptr;
  if (!command) return false;
  // "Select" stands for its two variants as well.
  return id == *command || (id == "Select" && (*command == "SelectHeader" || *command == "SelectRotate"));
}

HRESULT DisplayEmbedded(const LYRUnicodeString& page) {
  LYRUnicodeString home;
  LYRAfrGetQTZWebHelpHomePath(home);
  const LYRHandle<LYRCommandHeader> header(LYRCommandHeader::GetHeaderFromList("QTZUiUserAssistantNavigateHeader", 1));
  if (!header) {
    LYRAfrHelpTrace.PutLine("  QTZUiUserAssistantNavigateHeader not found");
    return S_OK;
  }
  // The home already has a query that begins with "?P=", so the page is added with "&F=".
  header->SetArgument(LYRString(home + "&F=" + page));
  header->StartCommand();
  // Cleared, so that the page does not stay behind in the header for a later start.
  header->SetArgument("");
  return S_OK;
}

// Finds the address of a page. "id:DOCM:module" is looked up in the documentation; anything else is the path of a page.
HRESULT FindPage(const LYRUnicodeString& page, LYRUnicodeString& url) {
  // A missing page is no error: `url` stays as it was, and the caller passes it on empty.
  if (page.IsEmpty()) return S_OK;
  const int module = page.SearchSubString(kModule);
  // A mark at position 0 has no ID in front of it, so the text is taken for a path.
  if (module <= 0) return LYRAfrGetURLFromPath(page, url);
  // sizeof counts the closing zero too, hence the - 1. In "abc:DOCM:xy" the mark is at 3, and the
  // module begins at 3 + 7 - 1 = 9.
  const LYRString docModule(page.SubString(module + int(sizeof kModule) - 1));
  return LYRHelpIdToURL::GetURL(url, page.SubString(0, module), docModule) == 0 ? S_OK : E_FAIL;
}

// The help page that a component has for one workbench or for the cloud, by a key such as "id.WebHelp.Workbench". Empty: none.
LYRUnicodeString ReadOverride(const LYRUnicodeString& catalog, const LYRUnicodeString& key) {
  return LYRMsgCatalog::BuildMessage(LYRString(catalog), LYRString(key));
}

LYRString CurrentWorkbench() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  return context ? context->GetWorkbenchName() : LYRString();
}

}  // namespace

HRESULT LYRAfrDisplayLongHelp(const LYRUnicodeString& longHelpId) {
  LYRLongHelpId id = LYRAfrDecodeLongHelpId(longHelpId.IsEmpty() ? LYRUnicodeString(LYRHelpContents) : longHelpId);
  LYRUnicodeString appWeb, appPanel;
  LYRAfrGetWbHelpPreference(appWeb, appPanel);
  if ((!appWeb.IsEmpty() || !appPanel.IsEmpty()) && IsDefaultCommand(id.componentId)) {
    id.panelHelp = appPanel;
    id.webHelp = appWeb;
    // Without catalog and component no workbench variant is looked up later, which would otherwise
    // replace the app's pages again. They have been decoded already.
    id.helpRscValue = id.componentId = "";
  }
  if (!id.embedHelp.IsEmpty()) return DisplayEmbedded(id.embedHelp);

  // An app with a panel page gets its help in the panel. The command's own pages come first, then
  // its main page, then its main ID, and the app's page is the last resort.
  if (!appPanel.IsEmpty()) {
    if (!id.panelHelp.IsEmpty() || !id.webHelp.IsEmpty())
      return LYRAfrDisplayPanelHelp(id.panelHelp, id.webHelp, id.helpRscValue, id.componentId);
    if (!id.mainHelp.IsEmpty()) return LYRAfrDisplayWebHelp(id.mainHelp, id.helpRscValue, id.componentId);
    // The ID is put together with its module, so that FindPage looks it up instead of reading it
    // as a path. The general contents are left out here, for the app's own page is shown instead.
    if (!id.mainHelpId.IsEmpty() && id.mainHelpId != LYRHelpContents)
      return LYRAfrDisplayPanelHelp("", id.mainHelpId + kModule + id.docModule, id.helpRscValue, id.componentId);
    // If the app has a web page, it is passed twice, and LYRAfrDisplayPanelHelp takes equal pages
    // as a sign to show that page whole. Otherwise the panel page goes alone.
    return LYRAfrDisplayPanelHelp(appWeb.IsEmpty() ? appPanel : appWeb, appWeb, id.helpRscValue, id.componentId);
  }

  // Stays like this when the command names no page at all, so that this case also gets the general
  // page below.
  HRESULT rc = LYRHelpWithoutPath;
  const LYRUnicodeString& page = id.webHelp.IsEmpty() ? id.mainHelp : id.webHelp;
  if (!page.IsEmpty())
    rc = LYRAfrDisplayWebHelp(page, id.helpRscValue, id.componentId);
  else if (!id.mainHelpId.IsEmpty())
    rc = LYRAfrDisplayMainHelpId(id.mainHelpId, id.docModule);
  // Real failures go back to the caller; only a missing path or page leads on to the app's page or
  // the contents.
  if (rc != LYRHelpWithoutPath) return rc;
  return appWeb.IsEmpty() ? LYRAfrDisplayMainHelpId(LYRHelpContents, "") : LYRAfrDisplayWebHelp(appWeb, "", "");
}

HRESULT LYRAfrDisplayMainHelpId(const LYRUnicodeString& id, const LYRUnicodeString& docModule) {
  if (!HasPath()) return LYRHelpWithoutPath;
  LYRUnicodeString url;
  if (LYRHelpIdToURL::GetURL(url, id, LYRString(docModule)) != 0) return E_FAIL;
  LYRAfrDisplayURL(url);
  return S_OK;
}

HRESULT LYRAfrDisplayWebHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id) {
  LYRUnicodeString here, url;
  LYRAfrGetWbWebHelp(page, catalog, id, here);
  const HRESULT rc = LYRAfrGetURLFromPath(here, url);
  // Other success codes than S_OK do not open anything either, as `url` need not be filled then.
  if (rc == S_OK) LYRAfrDisplayURL(url);
  return rc;
}

HRESULT LYRAfrDisplayPanelHelp(const LYRUnicodeString& panelPage, const LYRUnicodeString& page, const LYRUnicodeString& catalog,
                               const LYRUnicodeString& id) {
  if (!HasPath()) return LYRHelpWithoutPath;
  LYRUnicodeString panelHere, here = page, panelUrl, url, appUrl;
  if (!panelPage.IsEmpty()) LYRAfrGetWbPanelHelp(panelPage, catalog, id, panelHere);
  // An ID with a module is no path, so it has no workbench variant and must reach FindPage
  // unchanged.
  if (page.SearchSubString(kModule) <= 0 && !page.IsEmpty()) LYRAfrGetWbWebHelp(page, catalog, id, here);

  const bool isApp = panelPage == page;   // the app's own page, whole, in place of panel and page
  const bool isLocal = LYRIsHelpLocal();  // else there may be no proxy file that uses up SetPanelHelp
  // This has to come before FindPage, where the panel's address is made.
  if (isLocal && !panelHere.IsEmpty() && !isApp) LYRHelpIdToURL::SetPanelHelp();
  if (FAILED(FindPage(panelHere, panelUrl)) || FAILED(FindPage(here, url))) return E_FAIL;
  // Taken before the next line formats the address for the panel, since the app's page is shown
  // whole.
  if (isApp) appUrl = panelUrl;
  LYRAfrFormatPanelHelpURL(panelUrl);

  const LYRHandle<LYRCommandHeader> header(LYRCommandHeader::GetHeaderFromList("UAPanelHelpHdr", 1));
  if (!header) return E_FAIL;
  const bool both = appUrl.IsEmpty();
  const LYRHandle<LYRAfrCommandHeaderArgs> arguments = header->GetArgs();
  // All three arguments are set each time, the unused ones to empty texts, so none is left from an
  // earlier call. For the app's own page only AppWebHelp is filled, otherwise only the other two
  // can be.
  arguments->Set("PanelHelp", LYRBox(both ? panelUrl : LYRUnicodeString()));
  arguments->Set("WebHelp", LYRBox(both ? url : LYRUnicodeString()));
  arguments->Set("AppWebHelp", LYRBox(appUrl));
  header->StartCommand();
  return S_OK;
}

// Help pages of the current app and workbench

HRESULT LYRAfrGetWbHelpPreference(LYRUnicodeString& webHelp, LYRUnicodeString& panelHelp) {
  webHelp = panelHelp = "";
  LYRString app = CurrentWorkbench();
  const LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(app);
  const bool isOwn = workbench && workbench->IsUser() && workbench->GetFactoryId().IsEmpty();  // without a catalog
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  // A workbench that the user made has no catalog to read pages from, so the workshop stands in
  // for it.
  if (context && (app.IsEmpty() || isOwn)) app = context->GetWorkshopName();
  if (app.IsEmpty() || app == "KORVANEPlatform") return 1;
  const auto read = [&](const LYRString& catalog, const LYRString& prefix) {
    webHelp = LYRAfrDecodeHelpPath(GetRSCMessage(catalog, prefix + "AppWebHelp"));
    panelHelp = LYRAfrDecodeHelpPath(GetRSCMessage(catalog, prefix + "AppPanelHelp"));
    return !webHelp.IsEmpty() || !panelHelp.IsEmpty();
  };
  // For an app "Abc", "AppWebHelp" is read in its own catalog first, and "Abc.AppWebHelp" in
  // "UAPanel" only if neither page was there. The answer is 0 even when both stay empty.
  if (!read(app, "")) read("UAPanel", app + ".");
  return 0;
}

HRESULT LYRAfrGetWbPanelHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id,
                             LYRUnicodeString& inThisWorkbench) {
  inThisWorkbench = page;
  if (catalog.IsEmpty() || id.IsEmpty()) return 0;
  const LYRUnicodeString own = ReadOverride(catalog, id + ".PanelHelp." + CurrentWorkbench());
  // Only the variant is decoded; the caller's page is passed on as it came.
  if (!own.IsEmpty()) inThisWorkbench = LYRAfrDecodeHelpPath(own);
  return 0;
}

HRESULT LYRAfrGetWbWebHelp(const LYRUnicodeString& page, const LYRUnicodeString& catalog, const LYRUnicodeString& id,
                           LYRUnicodeString& inThisWorkbench) {
  inThisWorkbench = page;
  if (catalog.IsEmpty() || id.IsEmpty()) return 0;
  const LYRUnicodeString key = id + ".WebHelp", inWorkbench = key + "." + CurrentWorkbench();
  const LYRUnicodeString own = ReadOverride(catalog, inWorkbench);
  LYRUnicodeString inCloud;
  if (LYRIsHelpInCloud()) {
    inCloud = ReadOverride(catalog, inWorkbench + ".cloud");
    // The general cloud page is asked for only if the workbench has no page at all, for a page
    // made for the workbench wins over it.
    if (inCloud.IsEmpty() && own.IsEmpty()) inCloud = ReadOverride(catalog, key + ".cloud");
  }
  // The later one wins. The order from best to worst is thus "id.WebHelp.Workbench.cloud",
  // "id.WebHelp.Workbench", "id.WebHelp.cloud" and the page that was passed in.
  for (const LYRUnicodeString& better : {own, inCloud})
    if (!better.IsEmpty()) inThisWorkbench = better;
  inThisWorkbench = LYRAfrDecodeHelpPath(inThisWorkbench);
  return 0;
}

HRESULT LYRAfrGetCurrentTutorial(LYRUnicodeString& scenario) {
  scenario = "";
  return S_OK;
}

// Opening

HRESULT LYRAfrDisplayURL(const LYRUnicodeString& topic) {
  LYRAfrHelpTrace.Print("  Display [%s]\n", topic.ConvertToChar());
  if (topic.IsEmpty()) return E_FAIL;
  if (LYRGetEnv("LYRAfrNoTopicDisplay")) return S_OK;
  const int answer = LYRShellOpen(topic);
  // Answers up to 32 are errors, as with ShellExecute of Windows. The caller still gets S_OK,
  // because the user is told here.
  if (answer < 33) {
    LYRAfrHelpTrace.Print(" cannot execute %s\n", topic.ConvertToChar());
    const LYRHelpProxy& proxy = LYRGetLastHelpProxy();  // the user is told the address behind the file
    new LYRHelpNotify(LYRHelpNotify::BrowserProblem, topic == proxy.file ? proxy.address : topic);
  }
  return S_OK;
}

HRESULT LYRAfrDisplayURLWithParams(const LYRUnicodeString& address) {
  if (address.IsEmpty()) return E_FAIL;
  const LYRUnicodeString page = LYRGetHelpRedirectionFile("");
  // Without the local page that leads on to the address, nothing is opened.
  if (FAILED(LYRWriteHelpRedirection(page, "Ostravel User Assistance Redirection", address))) return E_FAIL;
  return LYRAfrDisplayURL(page);
}
