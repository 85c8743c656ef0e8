// The compass as a web page of the platform: what the program stores for the page, tells it, and does for it. There is no real
// page here: tests/app/WebPageTest.cpp shows one.
#include <gmock/gmock.h>

#include <QTest>

#include "AppsTest.h"
#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrAppsState.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrCompassService.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrModelView.h"
#include "LYRAfrWebCompass.h"
#include "LYRApplication.h"
#include "LYRApplicationDocument.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrComponentController.h"
#include "LYREnvironment.h"
#include "LYRNotifier.h"
#include "LYROmyOnlineOfflineSwitch.h"
#include "LYRWorkbench.h"
#include "WebServer.h"

namespace {

using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

// Checks the program's side of the web compass by three things it leaves behind: the files it
// keeps, the address of the page and the scripts it has run there. The constructor directs LYRTemp
// to a folder of the test, names a local address as the platform and switches the web compass on.
// Tests then describe apps in XML, drive the controller, the window or the compass service, and
// read the results through ReadKept, GetUrl and TakeScripts. The environment and the online switch
// hold for the whole process, so the destructor ends the compass, goes online again and clears
// LYRTemp.
class WebCompassTest : public AppsTest {
 protected:
  WebCompassTest() {
    setenv("LYRTemp", kept.path.c_str(), 1);
    ZNYSysTSAddArg("Url", "http://127.0.0.1:1");
    LYRAfrAppsState::Get().webCompass = 1;
  }
  ~WebCompassTest() override {
    LYRAfrWebCompass::End();
    // Tests that go offline also switch back themselves, but an ASSERT that fails would leave them
    // before that.
    LYROmyOnlineOfflineSwitch::SetOnline(1);
    unsetenv("LYRTemp");
  }
  // The file name ends in the host without the port, so servers at different local ports share one
  // kept file.
  std::string ReadKept(const char* kind) const {
    return kept.Read((std::string(GetFolder().ConvertToChar()) + "/" + kind + "-127.0.0.1").c_str());
  }
  void WriteKept(const char* kind, const std::string& text) const {
    kept.Write((std::string(GetFolder().ConvertToChar()) + "/" + kind + "-127.0.0.1").c_str(), text);
  }
  // With level 3 the folder is "AFRWebCacheDataFromServer_3"; with level 0 the name ends in the
  // underscore.
  static LYRUnicodeString GetFolder() {
    const int level = LYRGetProductInfo().level;
    return LYRUnicodeString("AFRWebCacheDataFromServer_") + (level > 0 ? LYRUnicodeString::BuildFromNum(level) : "");
  }
  static std::string GetScript() {
    LYRUnicodeString script;
    LYRAfrListAppsController::GetAppListFromServer(script);
    return script.ConvertToChar();
  }

  TestFolder kept;
};

TEST_F(WebCompassTest, HearsOfAppsThatThePlatformDoesNotKnow) {
  Write("0-platform.xml", App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>"));
  // FACES has a workbench that exists, though its name stands between blanks here, so the
  // workbench's title replaces "x". The workbench of ODD is unknown, so its own title stays, with
  // the line break turned into one blank.
  lists.Write("2-own.xml",
              "<?xml version=\"1.0\"?>\n<compassRich>\n<app><id>FACES</id><title>x</title><tooltip/>\n"
              "<workbench> BoxFaces </workbench></app>"
              "<app><id>ODD</id><title>Odd\r\none</title><workbench>Nowhere</workbench></app></compassRich>");
  LYRAfrListAppsController::LoadApps();
  const std::string all = ReadKept("RichClientCompassApps"), own = ReadKept("AfrCustomAppsFromRuntime");
  EXPECT_EQ(all.find("<?xml version=\"1.0\" encoding=\"UTF - 8\" standalone=\"yes\"?><WebCompassIntegration><?xml"), 0u);
  EXPECT_THAT(all, HasSubstr("LINES"));
  // LINES comes from the platform's file, so the page knows it already; it belongs in the full
  // list but not among the custom apps.
  EXPECT_THAT(own, Not(HasSubstr("LINES")));
  const std::string title = LYRWorkbench::GetWorkbench("BoxFaces")->GetTitle().ConvertToChar();
  EXPECT_EQ(own.find("<WebCompassCustomApps><app><id>FACES</id><title>" + title + "</title>"), 0u) << own;
  EXPECT_THAT(own,
              HasSubstr("<app><id>ODD</id><title>Odd one</title><workbench>Nowhere</workbench></app></WebCompassCustomApps>"));

  EXPECT_EQ(GetScript(), "") << "without the server's own apps there is nothing to show";
  WriteKept("RichClientCompassAppsFromServer", "{\"apps\": [{\"title\": \"é\"}]}");
  EXPECT_THAT(GetScript(), HasSubstr("FACES"));
  EXPECT_THAT(GetScript(), HasSubstr("{\"apps\": [{\"title\": \"é\"}]}"));
  // From here the server's part drops out of the script, while the apps of the program's own files
  // must still be in it.
  ZNYSysTSAddArg("LoginWithUI", "1");
  EXPECT_THAT(GetScript(), HasSubstr("FACES"));
  EXPECT_THAT(GetScript(), Not(HasSubstr("é"))) << "the page asks the server itself";
}

TEST_F(WebCompassTest, OffersPagesByTheirAddress) {
  // The second entry is a service, not an app, and names no type. It must become an app of type
  // Web by itself, with its address as the launch information.
  Write("0-platform.xml", App("PLAN", "<type>Web</type><quadrant>East</quadrant><url>https://plan.example/</url>") +
                              "<services><data><id>SITE</id><url>https://site.example/</url></data></services>");
  EXPECT_EQ(LYRAfrApp::GetApp("PLAN")->GetLaunchInfos(), "https://plan.example/");
  ASSERT_TRUE(LYRAfrApp::GetApp("SITE"));
  EXPECT_EQ(LYRAfrApp::GetApp("SITE")->GetType(), LYRAfrAppEnum::Web);
  EXPECT_EQ(LYRAfrApp::GetApp("SITE")->GetLaunchInfos(), "https://site.example/");
}

// The user chooses his favourites in the page.
TEST_F(WebCompassTest, FavouritesAreThoseOfThePlatform) {
  const std::string apps = App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                           App("PLAN", "<type>Web</type><quadrant>East</quadrant>");
  // The user's own choice comes first, so that it can be seen whether the platform's list replaces
  // it.
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("BoxFaces")});
  Write("0-platform.xml", apps);
  LYRAfrListAppsController::LoadApps();
  EXPECT_TRUE(LYRWorkbench::GetFavWorkbenches().Locate(LYRWorkbench::GetWorkbench("BoxFaces"))) << "it has not named any";
  EXPECT_EQ(l_LYRAfrApp::SynchronizeFavoriteApps(1, 1), E_FAIL) << "likewise";

  LYRListValLYRUnicodeString named;
  // The first text names three favourites: GetFavoriteAppList returns all three, only LINES has a
  // workbench, and Nobody is no app, which gives 3, 1 and 2. With PLAN alone the numbers are 1, 0
  // and 1.
  for (const char* names : {"PLAN,LINES,Nobody", "PLAN", ""}) {
    Write("0-platform.xml", "<favorite>" + std::string(names) + "</favorite>" + apps);
    l_LYRAfrApp::GetFavoriteAppList(named);
    EXPECT_EQ(named, LYRGetMembers(names, ","));
    EXPECT_EQ(LYRWorkbench::GetFavWorkbenches().Size(), named.Size() > 1 ? 1 : 0) << names;
    EXPECT_EQ(l_LYRAfrApp::GetFavoriteList()->GetCount(), std::min(named.Size(), 2)) << names;
  }
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("BoxFaces")});
  // The platform's file is unchanged since the last round, so reading it again must not undo the
  // newer choice.
  l_LYRAfrApp::GetFavoriteAppList(named);
  EXPECT_EQ(LYRWorkbench::GetFavWorkbenches().Size(), 1) << "the user has chosen it since";
}

TEST_F(WebCompassTest, IsThePagesOfThePlatformWhileItIsOnline) {
  LYRAfrListAppsController::LoadApps();
  // The argument is set in the second round and stays set, so the round without login has to come
  // first.
  for (const bool isLoggedIn : {false, true}) {
    if (isLoggedIn) ZNYSysTSAddArg("LoginWithUI", "1");
    const LYRICAfrComponent_var window = LYRAfrWebCompass::GetWindow(nullptr);
    const LYRHandle<LYRCAfrUrlViewer> page = window->GetElement("Web_Viewer");
    ASSERT_TRUE(page);
    EXPECT_THAT(page->GetUrl().ConvertToChar(),
                MatchesRegex(isLoggedIn ? "http://127.0.0.1:1/webapps/.*" : "qvrtv://webapps/.*"));
    // Being online decides where an open page goes, whether or not the user is logged in. The last
    // 0 shows that it also comes back from the platform.
    for (const int online : {0, 1, 0}) {
      LYROmyOnlineOfflineSwitch::SetOnline(online);
      EXPECT_THAT(page->GetUrl().ConvertToChar(), MatchesRegex(online ? "http://127.0.0.1:1/webapps/.*" : "qvrtv://webapps/.*"));
    }
    // The next round needs a new window that starts online, since the address at the start is what
    // differs between the rounds.
    LYRAfrWebCompass::End();
    LYROmyOnlineOfflineSwitch::SetOnline(1);
  }
}

TEST_F(WebCompassTest, ShowsWhatIsKeptUntilTheServerAnswers) {
  // Requests to the local server must not go through a proxy that the environment may name.
  setenv("no_proxy", "*", 1);
  // This network answers both requests with success, but with a login page in HTML, so only the
  // content shows that it is no list.
  const WebServer network({{"/resources/AppsMngt/apps/compass", Ok("<html>Log in first</html>")},
                           {"/resources/AppsMngt/apps/appsForUser", Ok("<html>Log in first</html>")}});
  ZNYSysTSAddArg("Url", network.address);
  ZNYSysTSAddArg("LoginWithUI", "1");
  WriteKept("RichClientCompassAppsFromServer", "{\"apps\": [1]}");
  LYRAfrWebCompass::GetWindow(nullptr);
  EXPECT_TRUE(QTest::qWaitFor([&] { return network.requests == 2; }));
  // The counter tells that the requests have arrived, not that the program has dealt with the
  // answers. Without this pause the check below could pass too early.
  QTest::qWait(100);
  EXPECT_EQ(ReadKept("RichClientCompassAppsFromServer"), "{\"apps\": [1]}") << "that was no list of apps";
  LYRAfrWebCompass::End();

  // An empty list of apps is still a list, so it must replace the kept one, unlike the HTML
  // before.
  const WebServer server({{"/resources/AppsMngt/apps/compass", Ok("{\"apps\": []}", "application/json")}});
  ZNYSysTSAddArg("Url", server.address);
  const LYRICAfrComponent_var window = LYRAfrWebCompass::GetWindow(nullptr);
  const LYRHandle<LYRCAfrUrlViewer> page = window->GetElement("Web_Viewer");
  ASSERT_TRUE(page);
  // Read before the event loop runs again, so no answer can have been handled yet. With a kept
  // list the page starts on the program's own pages even after a login; in the test before,
  // without one, it went to the platform at once.
  EXPECT_THAT(page->GetUrl().ConvertToChar(), MatchesRegex("qvrtv://webapps/.*"));
  EXPECT_TRUE(QTest::qWaitFor([&] { return page->GetUrl().SearchSubString(server.address) == 0; }));
  EXPECT_EQ(ReadKept("RichClientCompassAppsFromServer"), "{\"apps\": []}");
}

// NewLook is the first base, so it is in force before WebCompassTest is built and until after that
// is destroyed.
class TopBarWithPageTest : NewLook, public WebCompassTest {
 protected:
  TopBarWithPageTest() {
    LYRAfrListAppsController::LoadApps();
    const LYRICAfrComponent_var window = LYRAfrWebCompass::GetWindow(nullptr);
    page = window->GetElement("Web_Viewer");
  }
  std::string Take() const {  // the scripts that the program has run in the page
    std::string scripts;
    // Taking also empties the list, so a call returns what was run since the call before.
    for (const LYRUnicodeString& script : page->TakeScripts(true)) scripts += script.ConvertToChar();
    return scripts;
  }
  LYRAfrBottomToolbar* const bar = LYRAfrBottomToolbar::GetSignatureBar();
  LYRHandle<LYRCAfrUrlViewer> page;
};

TEST_F(TopBarWithPageTest, ThePageFollowsTheUser) {
  EXPECT_THAT(page->GetUrl().ConvertToChar(), HasSubstr("platform:/processes:"));
  ChooseQuadrant("East");
  EXPECT_THAT(page->GetUrl().ConvertToChar(), HasSubstr("platform:/quadrant:eastprocesses:"));
  // This also clears the reload from the list, so that the next Take holds only what the selection
  // causes.
  EXPECT_EQ(Take(), "window.location.reload(true)");

  LYRAfrZoVozeInfos selected;
  selected.physicalId = "4F";
  // The script puts its values in double quotes, so the quotes round "lid" must not arrive there
  // as they are, or the value would end early.
  selected.displayName = "Bob's \"lid\"";
  bar->SetCurrentZoVozeInfos(selected);
  const std::string told = Take();
  EXPECT_THAT(told, HasSubstr("publish('setObject', {objectType: \"\", "));
  EXPECT_THAT(told, HasSubstr("physicalId: \"4F\""));
  EXPECT_THAT(told, Not(HasSubstr("\"lid\"")));
  bar->SetCurrentZoVozeInfos(selected);
  EXPECT_EQ(Take(), "") << "it knows";
  bar->SetCurrentZoVozeInfos({});
  EXPECT_THAT(Take(), HasSubstr("publish('resetObject')"));
}

TEST_F(TopBarWithPageTest, ThePageStandsForTheCompassWhileItShows) {
  bar->FillViews(frame()->GetApplicationDocument());
  auto* compass = LYRSysDynamicCast<LYRCmdContainer>(bar->GetChild("AfrQXS_Compass_CurrentExpStr"));
  ASSERT_TRUE(compass && compass->GetModelView());
  const LYRDialog* button = compass->GetModelView()->GetWidget();
  const LYRHandle<LYRAfrListAppsController> controller = LYRNew<LYRAfrListAppsController>();
  // Sends the controller an event in the name of the page and tells whether the compass button is
  // shown afterwards.
  const auto isThereAfter = [&](const char* event) {
    controller->ComponentAction(LYRNew<LYRCAfrComponentControllerArg>(event, page.Get()).Get());
    return button->GetVisibility() == LYRDlgShown;
  };
  LYRAfrWebCompass::Hear(page.Get(), "compassLogo", "{\"hide\": true}");
  EXPECT_TRUE(isThereAfter("ContentVisible")) << "it must say so to the letter";
  // The page's wish now lasts until it takes it back: the button is hidden at Start, returns while
  // the content is hidden, and goes again with ContentVisible although the page has not repeated
  // itself.
  LYRAfrWebCompass::Hear(page.Get(), "compassLogo", "{\"hide\":true}");
  EXPECT_FALSE(isThereAfter("Start"));
  EXPECT_TRUE(isThereAfter("ContentHidden")) << "closed by the user, it can be opened again";
  EXPECT_FALSE(isThereAfter("ContentVisible"));
  LYRAfrWebCompass::Hear(page.Get(), "compassLogo", "{\"hide\":false}");
  EXPECT_TRUE(isThereAfter("ContentVisible"));
}

TEST_F(WebCompassTest, StartsAppsWithFilesForOtherLibraries) {
  constexpr char kHidden[] = "WebCompass_HiddenBackground";
  const LYRICAfrComponent_var window =
      LYRCAfrComponentServices::LYRCAfrInstantiateComponent("CAfrTemplates.xml", kHidden, kHidden);
  const LYRHandle<LYRCAfrUrlViewer> page = window->GetElement("WebCompass_HiddenBackground_Viewer");
  ASSERT_TRUE(page);
  LYRAfrCompassService::LaunchCompassApp("W", "", "a.txt", "");
  EXPECT_EQ(page->TakeScripts(true).Size(), 0) << "there is no such app";
  // The last argument has a line break, a quote and closing brackets, which must stay inside the
  // value. The text expected below stops after "it", so it leaves open how the apostrophe is
  // written.
  LYRAfrCompassService::LaunchCompassApp("W", "PLAN", "it's.txt", "one\ntwo\"}); alert(\"");
  const LYRListValLYRUnicodeString scripts = page->TakeScripts(true);
  // An ASSERT, because the lines below read the first script; these lists count from 1.
  ASSERT_EQ(scripts.Size(), 1);
  EXPECT_THAT(scripts[1].ConvertToChar(), HasSubstr("'launchApp', {widgetId: \"W\", appId: \"PLAN\", fileName: \"it"));
  EXPECT_THAT(scripts[1].ConvertToChar(), Not(HasSubstr("two\"")));
}

TEST_F(WebCompassTest, StartsAppsThatOthersAskFor) {
  Write("0-platform.xml", App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>"));
  frame()->SetCurrentWorkshop("BoxWorkshop");
  const auto controller = LYRNew<LYRAfrListAppsController>();
  const LYRBaseUnknown_var nothing;
  // The first text has its id one level too deep and must start nothing. The check at the head of
  // the second round shows this; the second text has the id at the top, though not as its first
  // member.
  for (const char* app : {"{\"x\": {\"id\": \"LINES\"}}", "{\"title\": \"Lines\", \"id\": \"LINES\"}"}) {
    EXPECT_FALSE(LYRAfrApp::GetCurrentApp()) << app;
    LYRApplication::RunEvent([&] { controller->LaunchApp({nothing, LYRBox(LYRUnicodeString(app))}); });
    LYRNotifier::Settle();
  }
  EXPECT_EQ(LYRAfrApp::GetCurrentApp(), LYRAfrApp::GetApp("LINES"));
}

}  // namespace
