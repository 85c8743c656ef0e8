/*
 * Turns a help topic into an address that a browser can open. GetURL takes the documentation
 * folders from GetLYRDocViewPath, looks for the page in the help language and then in English, and
 * has GenerateHelpProxyFiles write a page that leads there. Ids that begin with ":WHURL:" name a
 * file directly; the others go through message catalogs that map an id to a page. Tell reports a
 * failure to the user, and when a folder is known GetURL can still lead to an error page there.
 */
#include "LYRHelpIdToURL.h"

#include "GetNLSMessage.h"
#include "LYRAfrHelpServices.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHelpNotify.h"
#include "LYRHelpQuestions.h"
#include "LYRHelpRedirection.h"
#include "LYRSettingRepository.h"
#include "LYRShell.h"

namespace {

constexpr char kEnglish[] = "English", kMap[] = "CommonId2url", kErrorPage[] = "Headers/qvdocError.htm";

// A page of the documentation, or what is known of the place where it was not found.
struct Page {
  LYRUnicodeString folder;    // of the documentation; while there is no topic, the first one that has a map
  LYRUnicodeString language;  // in which it was found
  LYRUnicodeString topic;     // the path below the language, with its anchor
  bool IsFound() const { return !topic.IsEmpty(); }
};

bool HasPage(const LYRUnicodeString& documentation, const LYRUnicodeString& language, const LYRUnicodeString& topic) {
  const LYRUnicodeString file = topic.SubString(0, topic.SearchLastSubString("#"));
  return LYRFileAccess(LYRMakePath(LYRMakePath(documentation, language), file)) == 0;
}

// Replaces ${LYRInstallPath} in a list of folders. There may be several installations: then the folder is repeated for each.
LYRUnicodeString InEachInstallation(const LYRUnicodeString& path) {
  static constexpr char kInstallation[] = "${LYRInstallPath}";
  const LYRListValLYRUnicodeString installations = LYRGetMembers(LYRGetEnv("LYRInstallPath"), ";");
  LYRListValLYRUnicodeString folders;
  for (const LYRUnicodeString& folder : LYRGetMembers(path, ";")) {
    // With the installations "A;B", "${LYRInstallPath}/doc" becomes "A/doc;B/doc" in the loop
    // below. If the list of installations is empty, such a folder drops out.
    if (folder.SearchSubString(kInstallation) < 0) folders.Append(folder);
    for (const LYRUnicodeString& installation : installations) {
      LYRUnicodeString full = folder;
      if (full.ReplaceSubString(kInstallation, installation) > 0) folders.Append(full);
    }
  }
  return LYRJoinPathList(folders);
}

LYRListValLYRUnicodeString DocumentationIn(const LYRUnicodeString& path) {
  // Installations are filled in before the general expansion, so that a variable holding several
  // folders is repeated folder by folder.
  LYRUnicodeString plain = LYRExpandEnv(InEachInstallation(path));
  plain.ReplaceSubString("\"", "");
  LYRListValLYRUnicodeString folders;
  for (LYRUnicodeString& folder : LYRGetMembers(plain, ";")) {
    LYRGetRealPath(folder, folder);
    if (LYRHelpIdToURL::CheckLYRDocViewPath(folder) == 0) folders.Append(folder);
  }
  return folders;
}

// The map for all, then those of the product lines: the installation's own, the customer's, the others.
LYRListValLYRString Maps() {
  LYRListValLYRString maps{kMap};
  // The order is the precedence, because FindInMaps stops at the first map that knows the id. A
  // line "X" gives the catalog "XId2url".
  const LYRString lines = LYRGetProductInfo().documentation + ";Custom;" + GetRSCMessage("LYRAfrHelpServices", "ProductLines");
  for (const LYRUnicodeString& line : LYRGetMembers(lines, ";")) maps.Append(LYRString(line) + "Id2url");
  maps.RemoveDuplicates();
  return maps;
}

LYRUnicodeString LookUp(const LYRUnicodeString& folder, const LYRString& map, const LYRUnicodeString& id) {
  LYRMsgCatalog catalog;
  LYRMsg topic;
  if (FAILED(catalog.LoadMsgCatalog(map, &folder)) || FAILED(catalog.GetCatalogMsg(LYRString(id), topic))) return {};
  // Each parameter gets its own marker as its value: itself[0] is "/p1", so "x/p1/y.htm" comes out
  // unchanged.
  LYRUnicodeString itself[9];  // a path may hold "/p" and a digit, which is no place for a parameter here
  for (int i = 0; i < 9; ++i) itself[i] = "/p" + LYRUnicodeString::BuildFromNum(i + 1);
  LYRUnicodeString page = topic.BuildMessage(itself, 9);
  page.ReplaceSubString("\\", "/", 1);
  return page;
}

Page FindInMaps(const LYRListValLYRUnicodeString& folders, const LYRUnicodeString& language, const LYRUnicodeString& id) {
  Page page;
  for (const LYRUnicodeString& folder : folders) {
    if (!LYRHasHelpMap(language, folder)) continue;
    // Remembered even without a hit: an empty folder in the result tells GetURL that no map
    // exists, a filled one that the maps lack the id.
    if (page.folder.IsEmpty()) page.folder = folder;
    for (const LYRString& map : Maps()) {
      const LYRUnicodeString topic = LookUp(LYRAfrGetMappingFolder(language, folder), map, id);
      if (!topic.IsEmpty()) return {folder, language, topic};
    }
  }
  return page;
}

Page FindFile(const LYRListValLYRUnicodeString& folders, const LYRUnicodeString& language, const LYRUnicodeString& topic) {
  for (const LYRUnicodeString& folder : folders)
    if (HasPage(folder, language, topic)) return {folder, language, topic};
  return {};
}

// Finds a page in `language`, else in English.
template <class F>
Page Find(F find, const LYRListValLYRUnicodeString& folders, const LYRUnicodeString& language, const LYRUnicodeString& what) {
  const Page page = find(folders, language, what);
  if (page.IsFound() || language == kEnglish) return page;
  Page english = find(folders, kEnglish, what);
  // Keeps the first folder that has a map in the wanted language. Without this, a German map that
  // lacks the id, with no English map beside it, would be reported as having no map at all.
  if (!page.folder.IsEmpty() && !english.IsFound()) english.folder = page.folder;
  return english;
}

int Tell(LYRHelpNotify::Kind kind, const LYRUnicodeString& detail) {
  new LYRHelpNotify(kind, detail);
  return -1;
}

}  // namespace

int LYRHelpIdToURL::GetURL(LYRUnicodeString& url, const LYRUnicodeString& id, const LYRString& docModule) {
  const bool isLocal = LYRIsHelpLocal();
  const LYRUnicodeString path = GetLYRDocViewPath();
  const LYRListValLYRUnicodeString folders = LYRGetMembers(path, ";");
  if (!folders.Size()) return Tell(isLocal ? LYRHelpNotify::NoDocInstallPath : LYRHelpNotify::NoOnlineDoc, path);
  LYRUnicodeString language, error;
  LYRAfrGetHelpLanguage(language);

  Page page;
  if (id.SearchSubString(":WHURL:") == 0) {
    if (!isLocal) return -1;
    const LYRUnicodeString topic = id.SubString(7);
    page = Find(FindFile, folders, language, topic);
    if (!page.IsFound()) {
      // FindFile leaves the folder empty on a miss. These lists count from 1, so this is the first
      // folder, where the error page is then sought.
      page.folder = folders[1];
      error = "&errid=err02&errmsg=" + topic;
      Tell(LYRHelpNotify::FileAccessProblem, topic);
    }
  } else {
    page = Find(FindInMaps, folders, language, id);
    if (page.folder.IsEmpty()) return Tell(LYRHelpNotify::NoMappingTable, path);
    if (!page.IsFound()) {
      error = "&errid=err01&errmsg=" + id;
      Tell(LYRHelpNotify::NotFoundInMappingTables, id);
    }
  }
  if (!page.IsFound()) {
    page.topic = kErrorPage;
    page.language = kEnglish;
  }

  if (!LYRIsRemoteHelp(page.folder)) {  // pages may be translated while the map is not
    page.language = HasPage(page.folder, language, page.topic) ? language : kEnglish;
    // A filled error means that Tell has already run, so a missing error page adds no second
    // message.
    if (!HasPage(page.folder, page.language, page.topic))
      return error.IsEmpty() ? Tell(LYRHelpNotify::FileAccessProblem, page.topic) : -1;
  }
  // Must run before LYRGetLastHelpProxy is read, as it fills that shared record. url is set even
  // when rc is -1, while the earlier returns leave it untouched.
  const int rc = GenerateHelpProxyFiles(LYRMakePath(page.folder, page.language), page.topic + error, docModule);
  const LYRHelpProxy& proxy = LYRGetLastHelpProxy();
  url = LYRIsRemoteHelp(page.folder) ? proxy.address : proxy.file;
  return rc;
}

LYRUnicodeString LYRHelpIdToURL::GetLYRDocViewPath() {
  LYRUnicodeString home, ignored;
  if (!LYRIsHelpLocal()) {
    LYRAfrGetOnlineHelpHomePaths(home, ignored);
    return home;
  }
  const char* location = LYRGetEnv("LYRAfrHelpLocation");
  // The words "local" and "online" in this variable are not taken as a path; the search then goes
  // on to the DocPath setting and after that to LYRDocView.
  LYRUnicodeString path = location && LYRString(location) != "local" && LYRString(location) != "online" ? location : "";
  if (path.IsEmpty()) path = LYRSettingRepository::GetRepository("GeneralHelp")->Get("DocPath", LYRUnicodeString());
  if (path.IsEmpty()) path = LYRGetEnv("LYRDocView");
  const LYRUnicodeString preferred =
      LYRSettingRepository::GetRepository("GeneralHelp2")->Get("localHelpRootPath", LYRUnicodeString());
  // localHelpRootPath outranks all the sources above. If none of its folders passes the check, the
  // answer is empty; path is not tried in its place.
  return LYRJoinPathList(DocumentationIn(preferred.IsEmpty() ? path : preferred));
}

int LYRHelpIdToURL::SetLYRDocViewPath(const LYRUnicodeString& path) {
  const LYRListValLYRUnicodeString folders = DocumentationIn(path);
  if (!folders.Size()) return -1;
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralHelp");
  // Stores the expanded and checked folders, not the text that was passed in, so a later change of
  // a variable does not reach this setting.
  settings->Set("DocPath", LYRJoinPathList(folders));
  return FAILED(settings->SaveRepository()) ? -1 : 0;
}

int LYRHelpIdToURL::CheckLYRDocViewPath(const LYRUnicodeString& folder) {
  if (folder.IsEmpty()) return -1;
  // Without an application frame, a folder that is not empty passes with no look at its maps.
  if (!LYRApplicationFrame::GetFrame()) return 0;
  LYRUnicodeString language;
  LYRAfrGetHelpLanguage(language);
  return LYRHasHelpMap(language, folder) || LYRHasHelpMap(kEnglish, folder) ? 0 : -1;
}

LYRUnicodeString LYRHelpIdToURL::ComputeDocumentationLang() {
  const LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralHelp");
  // Later sources override earlier ones: the DocLanguage setting, then LYRTestLanguageHelp, then
  // OnlineHelpLanguage. If all of them leave it empty, the answer is English.
  LYRUnicodeString language;
  if (settings->Exists()) {
    const LYRListValLYRString languages = GetUILanguageList();
    const int chosen = settings->Get("DocLanguage", 0);
    // DocLanguage counts from 1. With three languages, 0 or 4 falls back to the language of the
    // user interface.
    language = chosen >= 1 && chosen <= languages.Size() ? languages[chosen] : GetUserInterfaceLanguageName();
  }
  if (const char* test = LYRGetEnv("LYRTestLanguageHelp")) language = test;
  const LYRUnicodeString preferred = LYRSettingRepository::GetRepository("GeneralHelp2")->Get("OnlineHelpLanguage", language);
  if (!preferred.IsEmpty()) language = preferred;
  return language.IsEmpty() ? kEnglish : language;
}

void LYRHelpIdToURL::FreeMapper() {
  EmptyRegisteredHelpId();
  RemoveHelpProxyFiles();
  // Some installations bring a program that ends the search in the documentation.
  const char* folders = LYRGetEnv("LYRCommandPath");
  // Without LYRCommandPath, or when its folders do not hold the program, this stays empty and
  // nothing is started.
  const LYRString program(folders ? LYRFindPath("VerityStop.bat", folders) : LYRUnicodeString());
  if (!program.IsEmpty()) LYRStartProcess({program, LYRString(GetLYRDocViewPath())});
}
