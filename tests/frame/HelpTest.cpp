// The page of the documentation that a request for help opens.
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <QApplication>
#include <QMessageBox>
#include <QTest>
#include <string>
#include <thread>

#include "EditorTest.h"
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRAfrHelpServices.h"
#include "LYRBoxedValue.h"
#include "LYRCommandHelp.h"
#include "LYRDlgFile.h"
#include "LYRDlgQt.h"
#include "LYRDocViewQuery.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHelpAboutCommand.h"
#include "LYRHelpIdToURL.h"
#include "LYRSettingRepository.h"
#include "RunningFrame.h"
#include "TestCatalogs.h"
#include "ZNYSysAppUpgrade.h"

namespace {

using testing::HasSubstr;

// The markers must come in a fixed order. Text before the first one is the main ID, which is
// dropped if HelpRsc follows, as with "x". A marker out of its turn is plain text: after DOCM,
// ":MHURL:a.htm" belongs to the module. Parts that are not given stay empty.
TEST(LongHelpId, FallsIntoItsParts) {
  const struct {
    const char* id;
    std::vector<const char*> parts;  // in the order of the members of LYRLongHelpId
  } cases[] = {
      {"Topic", {"Topic", "", "", "", "", "", "", ""}},
      {"Topic:MHURL:a/b.htm:DOCM:Module", {"Topic", "a/b.htm", "", "Module", "", "", "", ""}},
      {":MHURL:a.htm:EHURL:b.htm", {"", "a.htm", "b.htm", "", "", "", "", ""}},
      {"x:HelpRsc:Catalog:ID:Box:WHURL:w.htm:PHURL:p.htm", {"", "", "", "", "Catalog", "Box", "w.htm", "p.htm"}},
      {":HelpRsc:Catalog", {"", "", "", "", "Catalog", "", "", ""}},
      {":DOCM:Module:MHURL:a.htm", {"", "", "", "Module:MHURL:a.htm", "", "", "", ""}},  // out of order
  };
  for (const auto& [text, parts] : cases) {
    const LYRLongHelpId id = LYRAfrDecodeLongHelpId(text);
    // The pointers stand in the same order as the expected parts, because the loop compares the
    // two by position.
    const LYRUnicodeString* found[] = {&id.mainHelpId,   &id.mainHelp,    &id.embedHelp, &id.docModule,
                                       &id.helpRscValue, &id.componentId, &id.webHelp,   &id.panelHelp};
    for (size_t i = 0; i < parts.size(); ++i) EXPECT_EQ(*found[i], parts[i]) << text << " part " << i;
  }
}

// Gives each test an empty documentation folder as the help location, with English as the
// language. A test fills the folder with maps from topic to page and with the pages, asks for
// help, and checks where the browser would be sent and which messages appear.
class HelpTest : public EditorTest {
 protected:
  HelpTest() {
    setenv("LYRAfrHelpLocation", documentation.path.c_str(), 1);
    setenv("LYRTestLanguageHelp", "English", 1);
  }
  ~HelpTest() override {
    // The list also covers variables that only some tests set. Unsetting one that does not exist
    // does nothing.
    for (const char* variable :
         {"LYRAfrHelpLocation", "LYRTestLanguageHelp", "LYRAfrOnlineHelpProxyPath", "LYRTestCloudHelp", "LYRAfrHelpZoVozeTest"})
      unsetenv(variable);
    // Requests for help leave files for the browser in the temporary folder.
    LYRHelpIdToURL::RemoveHelpProxyFiles();
    LYRResetBase();
  }

  void SetLanguage(const char* language) {
    // The reset follows the change, so that the next request works with the new language and not
    // with what was read for the old one.
    setenv("LYRTestLanguageHelp", language, 1);
    LYRResetBase();
  }

  // The page below the documentation to which `file`, written by GetURL, sends the browser.
  std::string SentTo(const LYRUnicodeString& file) const {
    // The file is a small page that forwards the browser. Its target stands between "url=" and the
    // closing quote, and the 4 skips "url=" itself.
    LYRBinary content;
    LYRReadFile(file, content);
    const std::string text(content.GetData(), content.GetSize());
    const size_t begin = text.find("url=") + 4;
    std::string address = text.substr(begin, text.find("\">", begin) - begin);
    // The folder differs from run to run and the suffix is the same for local pages, so both are
    // cut off. What remains is, for example, English/QVDoc.htm?show=a.htm.
    const std::string prefix = "file://" + documentation.path + "/", suffix = "&collapse=true&contextscope=onpremise";
    EXPECT_THAT(address, testing::StartsWith(prefix));
    address.erase(0, prefix.size());
    // The suffix is erased just where it occurs, so text behind it is kept and an address without
    // it stays whole.
    if (const size_t end = address.find(suffix); end != std::string::npos) address.erase(end, suffix.size());
    return address;
  }

  // The page for this ID, and the messages that the user gets: "page | message".
  std::string Find(const LYRUnicodeString& id) const {
    LYRUnicodeString file;
    // GetURL returns 0 if it wrote a file. Otherwise there is nothing to read, and the result
    // consists of the messages alone.
    const std::string found = LYRHelpIdToURL::GetURL(file, id) == 0 ? SentTo(file) : "";
    return found + TakeMessages();
  }
  static std::string TakeMessages() {
    std::string messages;
    // Qt returns the list by value, so closing boxes does not disturb the loop.
    for (QWidget* window : QApplication::topLevelWidgets()) {
      auto* box = qobject_cast<QMessageBox*>(window);
      // A box that was closed can still be among the widgets. Skipping hidden ones keeps its
      // message from being reported twice.
      if (!box || !box->isVisible()) continue;
      // Only the last line of the text is compared.
      messages += " | " + box->text().section('\n', -1).toStdString();
      box->accept();
      QCoreApplication::processEvents();
    }
    return messages;
  }

  TestCatalogs catalogs;
  TestFolder documentation;
};

// A web server that answers the paths below "/doc", and counts the requests.
class DocumentationServer {
 public:
  // Port 0 lets the system choose a free port, and getsockname then tells which one it is. The
  // thread starts last, when the socket listens and the address is complete.
  DocumentationServer() {
    sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
    socklen_t size = sizeof place;
    bind(_socket, reinterpret_cast<sockaddr*>(&place), size);
    listen(_socket, 5);
    getsockname(_socket, reinterpret_cast<sockaddr*>(&place), &size);
    // The port is stored in network byte order, so ntohs converts it before it is printed.
    address = "http://127.0.0.1:" + LYRUnicodeString::BuildFromNum(int(ntohs(place.sin_port)));
    _thread = std::thread([this] { Serve(); });
  }
  ~DocumentationServer() {
    // The thread waits in accept. Shutting the socket down ends that wait with an error, which
    // ends the loop, so that join returns. The socket is closed after that, for until then the
    // thread may still use its number.
    shutdown(_socket, SHUT_RDWR);
    _thread.join();
    close(_socket);
  }

  LYRUnicodeString address;
  // Atomic, for the server thread counts while the test reads.
  std::atomic<int> requests = 0;

 private:
  void Serve() {
    // Serves one client after another. Closing the client is the loop's own step, so it happens
    // after each answer. A negative result of accept ends the loop.
    for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0; close(client)) {
      ++requests;
      char request[2000] = {};
      // One byte stays unread in the zeroed buffer, so the request always ends with a zero and can
      // become a string.
      const ssize_t size = read(client, request, sizeof request - 1);
      const bool hasIt = size > 0 && std::string(request).find(" /doc/") != std::string::npos;
      // The body is sent with either status. Its length is given as 5, the size of "a = b", so the
      // client knows where it ends.
      const std::string answer =
          std::string("HTTP/1.1 ") + (hasIt ? "200 OK" : "404 None") + "\r\nConnection: close\r\nContent-Length: 5\r\n\r\na = b";
      EXPECT_EQ(write(client, answer.data(), answer.size()), ssize_t(answer.size()));
    }
  }

  // Opened by its initializer, before the constructor body binds it.
  const int _socket = socket(AF_INET, SOCK_STREAM, 0);
  std::thread _thread;
};

TEST_F(HelpTest, AServerIsAskedOnceForAMapThatItHas) {
  // Keeps the requests from going to a web proxy of the environment, where the counter would not
  // see them.
  setenv("no_proxy", "*", 1);
  const DocumentationServer server;
  // 0 means that the server has the map. The answer is remembered, so three calls make one
  // request.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(LYRAfrCheckMappingFile("English", server.address + "/doc"), 0);
  EXPECT_EQ(server.requests, 1);
  // 1 means that there is no map. This is not remembered, so the two calls make two requests,
  // three in all.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(LYRAfrCheckMappingFile("English", server.address + "/none"), 1);
  EXPECT_EQ(server.requests, 3) << "it may come";
}

TEST_F(HelpTest, IdsAreLookedUpInTheLanguageThenInEnglish) {
  // Without a text it creates an empty file, which is enough for a page that only has to exist.
  const auto write = [&](const char* file, const std::string& text = "") { documentation.Write(file, text); };
  // Topics map to pages relative to the folder of the language. Gone has an entry here, but its
  // page is never written.
  write("1/resources/msgcatalog/CommonId2url.LYRNls", "Both = a.htm\nParts = chapter\\p2.htm#p1\nGone = gone.htm\n");
  write("1/resources/msgcatalog/CustomId2url.LYRNls", "Own = own.htm\n");
  write("2/resources/msgcatalog/CommonId2url.LYRNls", "Both = second.htm\nSecond = second.htm\n");
  // This is the one map for French. It has only Both, so other topics must come from the maps
  // outside the language folders.
  write("2/resources/msgcatalog/French/CommonId2url.LYRNls", "Both = f.htm\n");
  for (const char* page : {"1/English/a.htm", "1/English/chapter/p2.htm", "1/English/own.htm", "2/English/second.htm",
                           "2/French/f.htm", "2/French/second.htm", "1/English/Headers/qvdocError.htm"})
    write(page);
  // The locations are separated by semicolons and searched in turn. The first does not exist and
  // is passed over.
  setenv("LYRAfrHelpLocation", (documentation.path + "/none;" + documentation.path + "/1;" + documentation.path + "/2").c_str(),
         1);

  // Language goes before folder: in French, Both comes from folder 2 although folder 1 has an
  // English entry. Second is found in the general map, yet its French page is used because there
  // is one. An anchor such as #p1 is no part of the file name that must exist. An unknown ID and a
  // missing page given by address lead to the error page, with the text percent-encoded, while
  // Gone gives just a message.
  const struct {
    const char *language, *id, *expected;
  } cases[] = {
      {"English", "Both", "1/English/QVDoc.htm?show=a.htm"},
      {"English", "Own", "1/English/QVDoc.htm?show=own.htm"},
      {"English", "Second", "2/English/QVDoc.htm?show=second.htm"},
      {"English", "Parts", "1/English/QVDoc.htm?show=chapter/p2.htm#p1"},
      {"French", "Both", "2/French/QVDoc.htm?show=f.htm"},
      {"French", "Own", "1/English/QVDoc.htm?show=own.htm"},
      {"French", "Second", "2/French/QVDoc.htm?show=second.htm"},  // only the English map has this topic
      {"French", ":WHURL:a.htm#x", "1/English/QVDoc.htm?show=a.htm#x"},
      {"English", "Gone", " | Cannot find: gone.htm"},
      {"English", "\"><b>",
       "1/English/QVDoc.htm?show=Headers/qvdocError.htm&errid=err01&errmsg=%22%3E%3Cb%3E | LongHelpId not found: \"><b>"},
      {"English", ":WHURL:no.htm",
       "1/English/QVDoc.htm?show=Headers/qvdocError.htm&errid=err02&errmsg=no.htm | Cannot find: no.htm"},
  };
  for (const auto& [language, id, expected] : cases) {
    SetLanguage(language);
    EXPECT_EQ(Find(id), expected) << language << " " << id;
  }
}

TEST_F(HelpTest, AnEmptyPreferenceIsNoLanguage) {
  SetLanguage("French");
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralHelp2");
  // A stored language goes before that of the environment. An empty one counts as not stored, so
  // French is used again.
  for (const auto& [preferred, used] : {std::pair("German", "German"), {"", "French"}}) {
    settings->Set("OnlineHelpLanguage", LYRUnicodeString(preferred));
    EXPECT_EQ(LYRHelpIdToURL::ComputeDocumentationLang(), used);
  }
  // The repository is shared by the process, so the preference would otherwise stay for later
  // tests.
  settings->DeleteAttr("OnlineHelpLanguage");
}

TEST_F(HelpTest, OnlyAFolderWithDocumentationIsKept) {
  // The space and the # in the name show that the path is encoded in the address: "my #1 docs"
  // becomes my%20%231%20docs.
  const LYRUnicodeString chosen = documentation / "my #1 docs";
  documentation.Write("my #1 docs/resources/msgcatalog/CommonId2url.LYRNls", "Topic = a.htm\n");
  documentation.Write("my #1 docs/English/a.htm", "");
  // The location of the fixture would otherwise be used, and not the saved path.
  unsetenv("LYRAfrHelpLocation");
  LYRSettingRepository::GetRepository("GeneralHelp")->Set("DocPath", LYRString());  // hides the shipped path
  // The folder has no documentation, so it is refused with -1 and the path stays empty. A request
  // for help then ends with LYRHelpWithoutPath.
  EXPECT_EQ(LYRHelpIdToURL::SetLYRDocViewPath(documentation / "other"), -1);
  EXPECT_EQ(LYRHelpIdToURL::GetLYRDocViewPath(), "");
  EXPECT_EQ(LYRAfrDisplayLongHelp("Topic"), LYRHelpWithoutPath);
  EXPECT_EQ(LYRHelpIdToURL::SetLYRDocViewPath(chosen), 0);
  // After the reset the path can only come from the settings, which shows that it was saved.
  LYRResetBase();
  EXPECT_EQ(LYRHelpIdToURL::GetLYRDocViewPath(), chosen) << "saved";
  EXPECT_EQ(Find("Topic"), "my%20%231%20docs/English/QVDoc.htm?show=a.htm");
}

TEST_F(HelpTest, IsFoundInEachFolderOfTheInstallation) {
  documentation.Write("site/docs/resources/msgcatalog/CommonId2url.LYRNls", "Topic = a.htm\n");
  // Copied before setenv changes the variable. It must be set when the test starts, as a string
  // cannot be built from null.
  const std::string installed = getenv("LYRInstallPath");
  setenv("LYRInstallPath", (documentation.path + "/site;" + documentation.path + "/more").c_str(), 1);
  unsetenv("LYRAfrHelpLocation");
  // The variable stands for two folders, so docs is looked for below each. Only site has it.
  LYRSettingRepository::GetRepository("GeneralHelp")->Set("DocPath", LYRString("${LYRInstallPath}/docs"));
  EXPECT_EQ(LYRHelpIdToURL::GetLYRDocViewPath(), documentation / "site/docs");
  // The destructor does not restore this variable, so the test does it.
  setenv("LYRInstallPath", installed.c_str(), 1);
}

TEST_F(HelpTest, TheProxyCatalogTellsWhereOnlineHelpIs) {
  // A value that begins with #help. gets the server named OnlineHelpServer.help in front, and :p1
  // becomes /p1. The word "last" marks French as a language whose help is at an older address.
  documentation.Write("Proxy.LYRNls", "R1.English = #help.doc/:p1/R1\nR1.French.last = https://old.example/R0\n");
  setenv("LYRAfrOnlineHelpProxyPath", documentation.path.c_str(), 1);
  setenv("LYRAfrHelpLocation", "online", 1);
  // The variable would decide the language. Without it, the setting DocLanguage does.
  unsetenv("LYRTestLanguageHelp");
  for (const char* language : {"English", "French"}) catalogs.Write((std::string(language) + "/Any.msg").c_str(), "");
  const struct {
    const char* language;
    int policy;
    const char *home, *used;
  } cases[] = {{"English", 1, "https://help.example/doc//p1/R1", "English"},
               {"French", 1, "https://help.example/doc//p1/R1", "English"},
               {"French", 0, "https://old.example/R0", "French"}};
  // Both places can serve French: policy 1 takes the current release in English, policy 0 the
  // older one in French.
  for (const auto& [language, policy, home, used] : cases) {
    catalogs.Write("LYRAfrHelpServices.rsc", "HelpVersion = R1\nOnlineHelpServer.help = https://help.example/\n");
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository("GeneralHelp");
    settings->Set("OnlineLanguagePolicy", policy);
    // The setting holds the position of the language in the list, not its name.
    settings->Set("DocLanguage", GetUILanguageList().Locate(language));
    LYRUnicodeString found, ofLanguage;
    // Gives 1 while the proxy catalog tells of a place, and 0 at the end of the test, when its
    // path is gone.
    EXPECT_EQ(LYRAfrIsLocalHelp(), 1);
    EXPECT_EQ(LYRAfrGetOnlineHelpHomePaths(found, ofLanguage), 0);
    EXPECT_EQ(found, home) << language << policy;
    EXPECT_EQ(ofLanguage, LYRUnicodeString(home) + "/" + used);
  }
  // The proxy catalog has no entry for R2, so no address can be formed and the user gets a
  // message.
  catalogs.Write("LYRAfrHelpServices.rsc", "HelpVersion = R2\n");
  LYRUnicodeString page;
  EXPECT_EQ(LYRAfrGetURLFromPath("a.htm", page), E_FAIL);
  EXPECT_THAT(TakeMessages(), HasSubstr("installation path")) << "there is none for this release";
  unsetenv("LYRAfrOnlineHelpProxyPath");
  LYRResetBase();
  EXPECT_EQ(LYRAfrIsLocalHelp(), 0) << "nobody knows where online help is";
}

TEST_F(HelpTest, AddressesFitTheServerAndThePanel) {
  catalogs.Write("LYRAfrHelpServices.rsc", "OnlineHelpServer.help = https://help.example/\n");
  LYRSettingRepository::GetRepository("GeneralHelp")->Set("OnlineLanguagePolicy", 0);
  // The empty value is enough to turn contextscope from onpremise into cloud.
  setenv("LYRTestCloudHelp", "", 1);
  // For a web server, the release and the language are taken from the home path and become V and
  // L. The anchor moves behind the parameters. The panel gets a page of its own from the server,
  // but from a folder it gets the plain page without parameters. An error page has a variant for
  // the panel, where errid comes first and so follows a question mark.
  const struct {
    const char *home, *page, *url, *panel;
  } cases[] = {
      {"https://help.example/doc/R1/English", "a.htm#x",
       "https://help.example/doc/HelpQV.aspx?P=11&V=R1&L=English&F=a.htm&E=0&contextscope=cloud&wbcontext=M#x",
       "https://help.example/doc/HelpQVEmbed.aspx?P=9&V=R1&L=English&F=a.htm&E=0&contextscope=cloud&wbcontext=M#x"},
      {"file:///doc/English", "a.htm#x",
       "file:///doc/English/QVDoc.htm?show=a.htm&collapse=true&contextscope=cloud&wbcontext=M#x", "file:///doc/English/a.htm#x"},
      {"file:///doc/English", "Headers/qvdocError.htm&errid=err03",
       "file:///doc/English/QVDoc.htm?show=Headers/qvdocError.htm&errid=err03&collapse=true&contextscope=cloud&wbcontext=M",
       "file:///doc/English/Headers/qvdocPHError.htm?errid=err03"},
  };
  for (const auto& one : cases) {
    LYRUnicodeString url = "untouched";
    // Without a page the function returns 1 and leaves the address as it was.
    EXPECT_EQ(LYRAfrGetHelpFullPath(one.home, "", "", url), 1);
    EXPECT_EQ(url, "untouched");
    LYRAfrGetHelpFullPath(one.home, one.page, "&wbcontext=M", url);
    EXPECT_EQ(url, one.url);
    // Rewrites the address in place, so the full one is compared before this call.
    LYRAfrFormatPanelHelpURL(url);
    EXPECT_EQ(url, one.panel);
  }
}

// An app can have a page of its own for its default command, and one for the help panel. With the latter, all help opens there.
TEST_F(HelpTest, AppsAndWorkbenchesHaveTheirSay) {
  documentation.Write("resources/msgcatalog/CommonId2url.LYRNls", "Topic = topic.htm\nLYRFrame.HelpTopics = contents.htm\n");
  for (const char* page : {"topic", "contents", "app", "panel", "web", "here"})
    documentation.Write((std::string("English/") + page + ".htm").c_str(), "");
  setenv("LYRAfrNoTopicDisplay", "1", 1);
  LYRFrmEditor* editor = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(editor);
  // A topic with the ID Select counts as help for this default command, so it can get the page of
  // the app. Other cannot.
  editor->SetDefaultCommand("SelectRotate");
  context->SetWorkbenchName("App");
  // The panel's command only records, so the pages it was given can be read from the arguments of
  // its header.
  LYRCommandHeader* panel = MakeHeader("UAPanelHelpHdr", "BackgroundRecordingCommand");

  const LYRUnicodeString kSelect = ":HelpRsc:Own:ID:Select:WHURL:web.htm", kOther = ":HelpRsc:Own:ID:Other:WHURL:web.htm",
                         kBoth = kOther + ":PHURL:topic.htm";
  // The panel gets three texts, joined with spaces, and an empty one leaves its place free: "
  // topic.htm " means no panel page, topic.htm as the page and no page of the app.
  const struct {
    const char* app;
    LYRUnicodeString id;
    const char* opened;  // in the browser, or as arguments of the panel: panel page, page, page of the app
  } cases[] = {
      {"", "Topic", "topic.htm"},
      {"", "", "contents.htm"},
      {"", kSelect, "web.htm"},
      {"", kOther, "here.htm"},
      {"AppWebHelp = app.htm", kSelect, "app.htm"},
      {"AppWebHelp = app.htm", kOther, "here.htm"},
      {"AppPanelHelp = panel.htm", kBoth, "topic.htm here.htm "},
      {"AppPanelHelp = panel.htm", "Topic", " topic.htm "},
      {"AppPanelHelp = panel.htm", kSelect, "panel.htm  "},
      {"AppPanelHelp = panel.htm\nAppWebHelp = app.htm", "LYRFrame.HelpTopics", "  app.htm"},
  };
  for (const auto& [app, id, opened] : cases) {
    // Other has a page for the workbench App, which replaces web.htm from the address: here.htm
    // opens.
    catalogs.Write("Own.msg", "Other.WebHelp.App = here.htm\n");
    catalogs.Write("App.rsc", app);
    // Without this, the file of the previous row could pass for the answer to this one.
    LYRHelpIdToURL::RemoveHelpProxyFiles();
    EXPECT_EQ(LYRAfrDisplayLongHelp(id), 0);
    LYRNotifier::Settle();
    // Takes what follows the last = or /, so English/QVDoc.htm?show=web.htm gives web.htm. In an
    // empty address nothing is found, npos + 1 is 0, and the result is empty.
    const auto page = [&](const LYRUnicodeString& file) {
      const std::string address = file.IsEmpty() ? "" : SentTo(file);
      return address.substr(address.find_last_of("=/") + 1);
    };
    std::string found;
    // AppPanelHelp decides where the answer is: with it in the arguments of the panel, without it
    // in the file for the browser.
    if (!std::string(app).starts_with("AppPanelHelp")) {
      LYRUnicodeString folder;
      LYRGetTempDirectory(folder);
      found = page(folder + "/lyrhlp" + LYRUnicodeString::BuildFromNum(LYRGetProcessId()) + "WH.htm");
    } else {
      for (const char* name : {"PanelHelp", "WebHelp", "AppWebHelp"}) {
        // Only PanelHelp begins with P, so the other two get a space in front, even if they are
        // empty.
        LYRUnicodeString file;
        LYRUnbox(panel->GetArgs()->Find(name)->GetValue(), file);
        found += (name[0] == 'P' ? "" : " ") + page(file);
      }
    }
    EXPECT_EQ(found, opened) << app << " " << id.ConvertToChar();
  }
  unsetenv("LYRAfrNoTopicDisplay");
}

// After help in the panel, the next topic opens as a full page again, also with online documentation.
TEST_F(HelpTest, OnlineThePanelLeavesNoTraceInTheNextTopic) {
  documentation.Write("resources/msgcatalog/CommonId2url.LYRNls", "Topic = topic.htm\n");
  setenv("LYRAfrHelpLocation", "online", 1);
  // The online home is the test's own folder, so the request needs no network.
  setenv("LYRAfrOnlineHelpHomePath", documentation.path.c_str(), 1);
  LYRResetBase();
  MakeHeader("UAPanelHelpHdr", "BackgroundRecordingCommand");
  LYRAfrDisplayPanelHelp("panel.htm", "topic.htm", "Own", "Topic");
  LYRNotifier::Settle();
  LYRUnicodeString file;
  ASSERT_EQ(LYRHelpIdToURL::GetURL(file, "Topic"), 0);
  // The file for the browser ends with WH.htm. The request for the panel before it must not change
  // which file the next topic gets.
  EXPECT_THAT(file.ConvertToChar(), testing::EndsWith("WH.htm"));
  unsetenv("LYRAfrOnlineHelpHomePath");
}

// LYRDocViewQuery::Ask asks for the folder of the documentation. It can ask again after its box was deleted.
TEST_F(HelpTest, AskingForTheFolderOutlivesItsBox) {
  // Held weakly, because the query goes away with its box. A second call while it is open returns
  // the same query.
  const LYRWeak<LYRDocViewQuery> first = LYRDocViewQuery::Ask();
  EXPECT_EQ(LYRDocViewQuery::Ask(), first.Get());
  LYRDialog* box = nullptr;
  for (QWidget* shown : QApplication::topLevelWidgets())
    if (auto* file = LYRSysDynamicCast<LYRDlgFile>(LYRDlgFromWidget(shown))) box = file;
  ASSERT_TRUE(box);
  // The first way to end: the box is deleted from outside, without a notification that it closes.
  // The deletion is delayed, so it has happened only after Settle.
  box->RequestDelayedDestruction();
  LYRNotifier::Settle();
  EXPECT_FALSE(LYRDocViewQuery::GetOpen());
  const LYRWeak<LYRDocViewQuery> second = LYRDocViewQuery::Ask();
  EXPECT_TRUE(LYRDocViewQuery::GetOpen());
  // The second way to end: the box reports that its window is being closed, and the query must let
  // go of it as well.
  for (QWidget* shown : QApplication::topLevelWidgets())
    if (auto* file = LYRSysDynamicCast<LYRDlgFile>(LYRDlgFromWidget(shown)))
      file->SendNotification(file, LYRDlgFile::GetWindCloseNotification());
  LYRNotifier::Settle();
  EXPECT_FALSE(LYRDocViewQuery::GetOpen()) << "closed by its title bar";
}

TEST_F(HelpTest, ModulesBelongToPlainTopics) {
  LYRCommandHeader* topics = MakeHeader("HelpTopics", "BackgroundRecordingCommand");
  // The module is appended to a plain topic: Lamp becomes Lamp:DOCM:Mod. A topic that names a
  // catalog, and the word %NONE%, stay as they are.
  const struct {
    const char *topic, *asked;
  } cases[] = {
      {"Lamp", "Lamp:DOCM:Mod"}, {"%NONE%", "%NONE%"}, {":HelpRsc:Own:ID:X:WHURL:web.htm", ":HelpRsc:Own:ID:X:WHURL:web.htm"}};
  for (const auto& [topic, asked] : cases) {
    auto* command = new LYRCommand(nullptr, "Explained");
    const LYRICCHelp_var help = command;
    help->SetContextualHelp(topic);
    help->SetContextualDocModule("Mod");
    LYRCurrentCommandHelpNotification question;
    // Sent inside an event, as in the running program. The header HelpTopics starts after that, so
    // its argument is read after Settle.
    LYRApplication::RunEvent([&] { command->SendNotification(command, &question); });
    LYRNotifier::Settle();
    EXPECT_EQ(LYRCommandHeader::GetCurrentArgument(), asked);
    command->RequestDelayedDestruction();
  }
  EXPECT_TRUE(topics);
}

TEST_F(HelpTest, TheLatestHelpOfTheCurrentEditorCounts) {
  // Gives the one event of interest a short name. The empty name keeps other events out of the
  // log.
  const EventEar ear(layout,
                     [](const std::string& event) { return event == "LYRHelpIdToURLHELP_ID_CHANGEDEvt" ? "changed" : ""; });
  LYRFrmEditor* editors[] = {MakeEditor(), MakeEditor()};
  // A is registered twice for the first editor and B once for the second, which stays current.
  for (const auto& [editor, id] : {std::pair{0, "A"}, {0, "A"}, {1, "B"}}) {
    LYRFrmEditor::SetCurrentEditor(editors[editor]);
    LYRHelpIdToURL::RegisterHelpId(id);
  }
  // The topic of the help command itself is not registered, or asking for help would replace the
  // topic that the user wants to read about.
  LYRHelpIdToURL::RegisterHelpId(":HelpRsc:VurUvidarovavHelpForCommands:ID:HelpTopics");
  LYRHelpIdToURL::UnregisterHelpId("never");
  EXPECT_EQ(LYRHelpIdToURL::GetRegisteredHelpId(), "B");
  LYRFrmEditor::SetCurrentEditor(editors[0]);
  // A was registered twice, so one removal leaves the other in force.
  LYRHelpIdToURL::UnregisterHelpId("A");
  EXPECT_EQ(LYRHelpIdToURL::GetRegisteredHelpId(), "A");
  // Three registrations and one removal make four changes. The topic of the help command and the
  // unknown ID make none.
  EXPECT_EQ(EventLog::Take(), "changed, changed, changed, changed");
  Close(editors[1]);
  LYRFrmEditor::SetCurrentEditor(nullptr);
  EXPECT_EQ(LYRHelpIdToURL::GetRegisteredHelpId(), "") << "B belongs to an editor that is gone, not to none";
}

TEST_F(HelpTest, AppsGoIntoAddressesAsFlags) {
  TestFolder files;
  // The position of an app in this file decides its bit. A_AP is first and E_AP is fifth, which
  // gives 1000 1000 when read in groups of four from the left, or x88.
  files.Write("ApplicationFrame/HelpNativeApps.txt", "A_AP\nB_AP\nC_AP\nD_AP\nE_AP\n");
  // The list is looked for in ApplicationFrame beside the catalog folder, so the path names a
  // folder msgcatalog that need not exist.
  setenv("LYRMsgCatalogPath", (files.path + "/msgcatalog").c_str(), 1);
  LYRResetBase();
  // A second A_AP changes nothing, "other" is in no list and is left out, and MAP-1 is passed on
  // by name. The last entry breaks off and is not taken.
  LYRAfrHelpPushAppJsonContent(R"([{"id":"A_AP"},{"id":"other"},{"id":"MAP-1"},{"id":"E_AP"},{"id":"A_AP"},{"id":"open)");
  EXPECT_EQ(LYRAfrGetHelpAppParameters(), "&ZoVozeNat=x88&ZoVoze=MAP-1");
  LYRAfrHelpPushAppJsonContent(R"({"id":"B_AP"})");
  EXPECT_EQ(LYRAfrGetHelpAppParameters(), "&ZoVozeNat=x88&ZoVoze=MAP-1") << "fixed for the run";
}

TEST_F(HelpTest, TheAboutBoxTellsOfANewerVersion) {
  static ZNYSysAppUpgradeMessage answer;  // static, for another thread reads it
  // State 6 counts as a failed check even if the result is 0. State 1 offers the update with a
  // button, state 5 without one. A required version, state 4, shows the button only if the second
  // result is not 0.
  const struct {
    int result, second, flagA, flagB, state;
    const char* shown;  // the message, the name of the version and the title of the button
  } cases[] = {{-1, 0, 0, 0, 0, "Check for updates failed.||Check on web"},
               {0, 0, 0, 0, 6, "Check for updates failed.||Check on web"},
               {0, 0, 0, 0, 0, "You are using the last available version.||"},
               {0, 0, 1, 0, 1, "A new version is available!|Dravo 2|Get Update"},
               {0, 0, 0, 1, 4, "A new version is required!|Dravo 2|"},
               {0, -1, 0, 1, 4, "A new version is required!|Dravo 2|Get Update"},
               {0, 0, 1, 0, 5, "A new version is available!|Dravo 2|"}};
  for (const auto& [result, second, flagA, flagB, state, shown] : cases) {
    // The answer is filled in before the box is created, because the check starts with the box.
    answer.checkResult = result;
    answer.secondResult = second;
    answer.flagA = flagA;
    answer.flagB = flagB;
    answer.info = {state, "Dravo 2"};
    // A static variable needs no capture, so the lambda can reach the answer without one.
    ZNYSysSetAppUpgradeProvider([](ZNYSysAppUpgradeMessage& fill) { fill = answer; }, "");
    auto* box = new LYRHelpAboutCommand;
    // A hidden control counts as empty, and one that does not exist gives "missing", so the two
    // can be told apart.
    const auto text = [&](const char* name) {
      const LYRDialog* texts = box->GetChild(1);
      for (int i = 0; i < texts->GetChildCount(); ++i)
        if (texts->GetChild(i)->GetName() == name)
          return texts->GetChild(i)->GetVisibility() == LYRDlgHidden
                     ? ""
                     : std::string(texts->GetChild(i)->GetTitle().ConvertToChar());
      return std::string("missing");
    };
    EXPECT_EQ(text("upgradeInfoLabel"), "Check for updates in progress...");
    // Runs the event loop until the answer of the other thread has arrived. If none comes, it
    // gives up after a while and returns false.
    EXPECT_TRUE(QTest::qWaitFor([&] { return text("upgradeInfoLabel") != "Check for updates in progress..."; }));
    EXPECT_EQ(text("upgradeInfoLabel") + "|" + text("upgradeInfoCommercialNameLabel") + "|" + text("UpdateAppPB"), shown);
    // The box must be gone before the next row changes the answer.
    box->RequestDelayedDestruction();
    LYRNotifier::Settle();
  }
  ZNYSysSetAppUpgradeProvider(nullptr, "");
}

TEST(CommandHelp, ShowsWhileTheCommandLocksTheOthers) {
  // Declared before the frame, so it is destroyed after it. There is no fixture here, so the test
  // also sets and unsets its variables itself.
  const TestFolder documentation;
  documentation.Write("resources/msgcatalog/CommonId2url.LYRNls", "Lamp = lamp.htm\n");
  documentation.Write("English/lamp.htm", "");
  for (const auto& [variable, value] :
       {std::pair{"LYRAfrHelpLocation", documentation.path.c_str()}, {"LYRAfrNoTopicDisplay", "1"}})
    setenv(variable, value, 1);
  // Comes before the frame is created, so the program starts with the help location set above.
  LYRResetBase();
  const RunningFrame frame;
  // Locks the header of the help command as a running command does. The request below must get
  // through all the same.
  LYRCommandHeader::GetHeaderFromList("HelpTopics", 0)->SetLockUnavailable(1);
  auto* command = new LYRCommand(nullptr, "Lamp");
  LYRICCHelp_var(command)->SetContextualHelp("Lamp");
  LYRCurrentCommandHelpNotification question;
  LYRApplication::RunEvent([&] { command->SendNotification(command, &question); });
  LYRUnicodeString folder;
  LYRBinary page;
  LYRGetTempDirectory(folder);
  // The page for the browser lies in the temporary folder, and its name contains the process ID.
  LYRReadFile(folder + "/lyrhlp" + LYRUnicodeString::BuildFromNum(LYRGetProcessId()) + "WH.htm", page);
  EXPECT_THAT(std::string(page.GetData(), page.GetSize()), HasSubstr("show=lamp.htm"));
  command->RequestDelayedDestruction();
  LYRHelpIdToURL::RemoveHelpProxyFiles();
  for (const char* variable : {"LYRAfrHelpLocation", "LYRAfrNoTopicDisplay"}) unsetenv(variable);
}

}  // namespace
