// Web pages in the program. What the user clicks in them starts commands.
#include <gmock/gmock.h>

#include "BuildPaths.h"
#include "User.h"
#include "WebServer.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// gtest makes a new object of this class for each test, so the home folder is new each time, and
// what a test adds to the variables is gone afterwards.
class WebPage : public testing::Test {
 protected:
  void SetUp() override {
    // Skipping in SetUp keeps the body of the test from running at all.
    if (!std::filesystem::exists(DRAVO_BINARY_DIR "/lib/libLYRWebPages.so")) GTEST_SKIP() << "built without the browser";
  }
  // The title tells which page shows, so a part of the address is enough to wait for. TitlesWith
  // gives up after 20 seconds, and then the check fails and prints the titles that were there.
  static void WaitFor(User& user, const std::string& page) { EXPECT_THAT(user.TitlesWith(page), HasSubstr(page)); }
  // Waits for the first request, for 200 times 50 milliseconds, which is ten seconds at most.
  static bool IsAsked(const WebServer& server) {
    for (int tries = 0; tries < 200 && !server.requests; ++tries) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return server.requests;
  }

  const ProgramHome home;
  // no_proxy=* lets the pages come straight from the test's own server. The last entry matters
  // only in a build with AddressSanitizer.
  std::vector<std::string> variables = {"QTWEBENGINE_DISABLE_SANDBOX=1", "no_proxy=*",
                                        "ASAN_OPTIONS=new_delete_type_mismatch=0:detect_leaks=0"};
};

// The page tells its state in the hash of its address, which the title shows. A right click makes
// it post its menu to the program; the choice comes back as the event commandFacet, and the id in
// it becomes the new hash.
TEST_F(WebPage, HasMenusAndHearsTheChoice) {
  home.folder.Write("page.html", R"(<body style="height: 300px"><script>
      const menu = {menuId: 'M', children: [{id: 'first', type: 'command', label: 'First Choice'},
                                            {id: 'second', type: 'command', label: 'Second Choice'}]};
      document.oncontextmenu = e => { e.preventDefault(); LYRPost('displayMenu', JSON.stringify(menu)); };
      document.addEventListener('commandFacet', e => location.hash = JSON.parse(e.detail).id);
      location.hash = 'ready';
      </script>)");
  User user(home, variables, {"-e", "TestPage", "file://" + home.folder.path + "/page.html"});
  WaitFor(user, "#ready");
  user.ClickInPage(50, 50, "right", "Second Choice");
  user.Click("Second Choice");
  WaitFor(user, "#second");
  user.Key("Ctrl+Q");  // the page does not handle this key, so the program does
  EXPECT_EQ(user.Wait().code, 0);
}

TEST_F(WebPage, IsLoadedAgainWhenItsProcessHasEnded) {
  // The hash is part of the address and outlives the reload. The first load makes it #load; the
  // second one starts with that and makes it #loadload, so the title proves that the script ran
  // twice.
  home.folder.Write("page.html", "<script>location.hash += 'load';</script>");
  User user(home, variables, {"-e", "TestPage", "file://" + home.folder.path + "/page.html"});
  WaitFor(user, "#load");
  user.EndPage();
  WaitFor(user, "#loadload");
}

TEST_F(WebPage, OfATopicLeadsToTheFullOne) {
  home.folder.Write("panel.html", "short");
  variables.insert(variables.end(), {"LYRAfrNoTopicDisplay=1", "LYRDevelopment=1", "LYRTraces=*"});
  User user(home, variables, {"-e", "TestTopic", home.folder.path});
  WaitFor(user, "panel.html");
  user.Click("Open the Full Page");
  user.Click("File", "Exit");
  // The error output is complete only when the program has ended. No full.html is written to the
  // folder, so the check relies on the trace that names it.
  const ProgramResult end = user.Wait();
  EXPECT_EQ(end.code, 0);
  EXPECT_THAT(end.err, HasSubstr("Display [" + home.folder.path + "/full.html]"));
}

// A page introduces the application at the start, unless the user has switched it off: the server answers "dnsa" true then.
TEST_F(WebPage, IntroducesTheApplication) {
  home.folder.Write(".config/Dravo/FrameGeneral.json", R"({"NoshowAtStartupCoachMark": 0})");
  variables.push_back("LYRAfrLevels=Look=1");
  for (const char* enough : {"false", "true"}) {
    const std::string page = std::string("/webapps/Coachmark/Coachmark.html?dnsa=") + enough + "&lang=en";
    // The server gets a bare pointer to the text of page, which is declared before the server and
    // therefore outlives it.
    const WebServer server({{"/user/getPreferences?name=dnsa", Ok(enough, "text/plain")}, {page.c_str(), Ok("Welcome")}});
    const std::string address = server.address.ConvertToChar();
    variables.push_back("LYRSessionArguments=Url=" + address + ";ZoVozeUrl=" + address);
    User user(home, variables);
    // One side must be a std::string: two char pointers would be compared by address, not by text.
    if (enough == std::string("true")) {
      WaitFor(user, "Home");
      // Without this, the missing page would prove nothing, as the program might not have asked
      // the server yet.
      ASSERT_TRUE(IsAsked(server));
      EXPECT_THAT(user.Titles(), Not(HasSubstr("Welcome")));
      user.Click("Help", "Get Started");
    }
    WaitFor(user, address + page);
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  }

  const WebServer server({{"/user/getPreferences?name=dnsa", Ok("false", "text/plain")}});  // never answers the page
  const std::string address = server.address.ConvertToChar();
  variables.push_back("LYRSessionArguments=Url=" + address + ";ZoVozeUrl=" + address);
  User user(home, variables);
  WaitFor(user, "Home");
  ASSERT_TRUE(IsAsked(server));
  // That something does not come cannot be waited for, so the page gets one second in which it
  // could show.
  std::this_thread::sleep_for(std::chrono::seconds(1));
  EXPECT_THAT(user.Titles(), Not(HasSubstr("Welcome")));
}

// The compass is a page of the platform's server. When the server does not answer later, a page of the program has the same apps.
TEST_F(WebPage, IsTheCompass) {
  const char kApps[] = R"({"apps": [{"id": "BOX_AP", "title": "Carpentry é", "type": "Native"}]})";
  home.folder.Write("resources/Apps/0-company.xml",
                    "<?xml version=\"1.0\"?><CompassRich><app><id>BOX_AP</id><title>Carpentry</title><quadrant>West</quadrant>"
                    "<workbench>BoxWorkbench</workbench></app></CompassRich>");
  // This app stands in no answer of the server. Only the program's own page can offer it, in the
  // second row.
  home.folder.Write("resources/Apps/2-own.xml",
                    "<CompassRich><app><id>OWN_AP</id><quadrant>West</quadrant><workbench>BoxWorkbench</workbench></app>\n"
                    "</CompassRich>");
  variables.insert(variables.end(), {"LYRInstallPath=" DRAVO_SOURCE_DIR "/app;" + home.folder.path, "LYRAfrLevels=Look=2"});
  // Starts the program, waits for the expected compass page, clicks the app in the given row and
  // adds a box. The menu Boxes appears only if the click has really led to the app's workbench.
  // The variables are copied, so each start has just its own session arguments.
  const auto start = [&](const std::string& arguments, const std::string& page, int row) {
    std::vector<std::string> all = variables;
    all.push_back("LYRSessionArguments=" + arguments);
    User user(home, all);
    WaitFor(user, page);
    user.Click("Apps", "Collaboration");
    user.Click("Compass: Collaboration");
    WaitFor(user, "/quadrant:north");
    user.ClickInPage(50, row, "left", "Boxes");
    user.Click("Boxes", "Box");
    user.Answer(2);
    user.Click("File", "Exit");
    EXPECT_EQ(user.Wait().code, 0);
  };
  // The address is kept outside the block, because the next start uses it after the server is
  // gone.
  std::string address;
  {
    // The page posts the id of the app as JSON. This JSON stands inside an attribute in double
    // quotes, so its own quotes are written as &quot;.
    const WebServer server({{"/resources/AppsMngt/apps/compass", Ok(kApps, "application/json")},
                            {"/resources/AppsMngt/apps/appsForUser", Ok("[]", "application/json")},
                            {"/webapps/iKRVCompassStandalone/iKRVCompassStandalone.html",
                             Ok("<body style='height: 300px' onclick=\"LYRPost('launchAppCallback', '{&quot;id&quot;: "
                                "&quot;BOX_AP&quot;}')\">")}});
    address = server.address.ConvertToChar();
    start("Url=" + address + ";User=me", address + "/webapps/iKRVCompassStandalone/iKRVCompassStandalone.html#userId:me/lang:en/",
          30);
  }
  constexpr int kFirst = 30, kSecond = 70;  // rows of the app that the server knows, and of the other one
  start("Url=" + address + ";User=me", "qvrtv://webapps/", kFirst);  // the server has gone
  // Without a user in the arguments the program's own page comes too, and the click goes to the
  // app from 2-own.xml.
  start("Url=" + address, "qvrtv://webapps/", kSecond);
}

}  // namespace
