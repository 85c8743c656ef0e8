/*
 * Turns a documentation home, a page and a context into the address of a help page.
 * LYRAfrGetHelpFullPath writes one of two forms, for the online service or for a folder of pages.
 * LYRAfrFormatPanelHelpURL rewrites either form for a panel by replacing literal pieces of it, so
 * the literals in both functions must change together.
 */
#include "GetNLSMessage.h"
#include "LYRAfrHelpServices.h"
#include "LYRHelpIdToURL.h"
#include "LYRHelpNotify.h"
#include "LYRHelpQuestions.h"
#include "LYRSettingRepository.h"

namespace {

// The online help service answers queries; documentation anywhere else is a folder of pages with a frame around them.
bool IsOnlineService(const LYRUnicodeString& home) {
  for (const char* server : {"OnlineHelpServer.help", "OnlineHelpServer.qv"}) {
    const LYRUnicodeString address = GetRSCMessage("LYRAfrHelpServices", server);
    const int scheme = address.SearchSubString("://");
    if (scheme < 0) continue;
    // With "://" at 5 the host starts at 8; a '/' at 19 then gives a host of 11 characters.
    // Without that slash, -1 takes the rest.
    const int host = scheme + 3, end = address.SearchSubString("/", host);
    if (home.SearchSubString(address.SubString(host, end < 0 ? -1 : end - host)) >= 0) return true;
  }
  return false;
}

// Takes what stands behind the last '/' off the path.
LYRUnicodeString TakeLast(LYRUnicodeString& path) {
  const int slash = path.SearchLastSubString("/");
  if (slash < 0) return {};
  const LYRUnicodeString last = path.SubString(slash + 1);
  path.Remove(slash);
  return last;
}

LYRUnicodeString LanguagePolicy() {
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralHelp");
  if (!settings->Exists()) return "";
  return settings->Get("OnlineLanguagePolicy", 1) ? "&E=1" : "&E=0";
}

}  // namespace

HRESULT LYRAfrGetHelpFullPath(const LYRUnicodeString& homeOfLanguage, const LYRUnicodeString& page,
                              const LYRUnicodeString& workbenchContext, LYRUnicodeString& url) {
  if (homeOfLanguage.IsEmpty() || page.IsEmpty()) return 1;
  const int hash = page.SearchSubString("#");
  // "a.htm#b" gives hash 5, file "a.htm" and anchor "#b". Without '#', the length -1 takes the
  // whole page.
  const LYRUnicodeString file = page.SubString(0, hash), anchor = hash < 0 ? LYRUnicodeString() : page.SubString(hash);
  LYRUnicodeString scope;
  LYRAfrGetContextScope(scope);
  // The anchor must stay last, as whatever follows '#' in a URL belongs to the fragment and not to
  // the query.
  const LYRUnicodeString context = "&contextscope=" + scope + workbenchContext + anchor;
  const LYRUnicodeString& apps = LYRAfrGetHelpAppParameters();

  if (IsOnlineService(homeOfLanguage)) {
    LYRUnicodeString home = homeOfLanguage;
    // The language is taken first because it stands last: "H/R1/English" gives "English", then
    // "R1", and leaves "H".
    const LYRUnicodeString language = TakeLast(home), version = TakeLast(home);
    url = home + "/HelpQV.aspx?P=11&V=" + version + "&L=" + language + "&F=" + file + LanguagePolicy() + context;
  } else {
    url = homeOfLanguage + "/QVDoc.htm?show=" + file + "&collapse=true" + apps + context;
  }
  return 0;
}

HRESULT LYRAfrFormatPanelHelpURL(LYRUnicodeString& url) {
  url.ReplaceSubString("HelpQV.aspx?P=11", "HelpQVEmbed.aspx?P=9", 1);
  url.ReplaceSubString("/QVDoc.htm?show=", "/", 1);
  // Cuts the parameters of the frame but keeps the anchor:
  // "H/a.htm&collapse=true&contextscope=s#b" becomes "H/a.htm#b".
  const int frame = url.SearchSubString("&collapse=true");
  if (frame > 0) {
    const int anchor = url.SearchSubString("#", frame);
    url.Remove(frame, anchor < 0 ? -1 : anchor - frame);
  }
  if (url.SearchSubString("?") < 0) url.ReplaceSubString("&", "?", 1);
  url.ReplaceSubString("qvdocError.htm", "qvdocPHError.htm", 1);
  return 0;
}

HRESULT LYRAfrGetURLFromPath(const LYRUnicodeString& page, LYRUnicodeString& url) {
  if (!LYRIsHelpLocal()) {
    LYRUnicodeString home, homeOfLanguage;
    if (LYRAfrGetOnlineHelpHomePaths(home, homeOfLanguage) != 0) new LYRHelpNotify(LYRHelpNotify::NoOnlineDoc, "");
    // If homeOfLanguage is still empty after the notice, the path function returns 1, which
    // becomes E_FAIL here.
    return LYRAfrGetHelpFullPath(homeOfLanguage, page, "", url) == 0 ? S_OK : E_FAIL;
  }
  if (LYRHelpIdToURL::GetLYRDocViewPath().IsEmpty()) return LYRHelpWithoutPath;
  return LYRHelpIdToURL::GetURL(url, ":WHURL:" + page) == 0 ? S_OK : E_FAIL;
}
