// The apps of the user: read from the lists of the platform, kept as favourites, started.
#include "AppsTest.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrApp.h"
#include "LYRAfrBottomToolbar.h"
#include "LYRAfrCompassLists.h"
#include "LYRAfrListAppsController.h"
#include "LYRAfrRole.h"
#include "LYRAfrRoleServices.h"
#include "LYRApplication.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCAfrPanelApps.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRICAfrComponent.h"
#include "LYRMessages.h"
#include "LYRNotifier.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "ShippedFiles.h"

namespace {

TEST_F(AppsTest, AreReadWhenFirstAskedFor) {
  Write(
      "0-platform.xml",
      "<favorite>PLAN, Nobody,,LINES</favorite>" +
          App("LINES",
              "<title>Lines</title><type>Native</type><quadrant>North</quadrant><workbench>BoxLines</workbench>"
              "<tooltip>Draws\nlines</tooltip>") +
          App("PLAN",
              "<title>Planner</title><type>Web</type><quadrant>East</quadrant>"
              "<platforms><id>One</id><url>x</url><launchinfos>https://plan.example/</launchinfos></platforms>") +
          App("PLAN2", "<title>Planner</title><type>Web</type><quadrant>East</quadrant><section>LMA</section>") +
          App("HIDDEN", "<title>Hidden</title><quadrant>None</quadrant>" + App("INNER", "<quadrant>South</quadrant>")) +
          App("ODD", "<title>Odd</title><type>Wrong</type><shortcutlaunchinfos>-a -workbench Nowhere -b</shortcutlaunchinfos>"));
  Write("3-more.xml", App("FACES", "<title>Not this</title><quadrant>North</quadrant><workbench>BoxFaces</workbench>") +
                          App("LINES", "<title>Again</title><quadrant>North</quadrant>"));
  // Cut off in the middle of a tag. The apps of the other files must be read all the same.
  lists.Write("4-broken.xml", "<CompassRich><App><id>HALF</id><quadrant>West</quad");

  // Nothing has loaded the apps before; this question makes the lists be read. LINES is named in
  // two files, and 0-platform.xml comes first.
  LYRAfrApp* lines = LYRAfrApp::GetApp("LINES");
  ASSERT_TRUE(lines);
  EXPECT_EQ(lines->GetTitle(), "Lines") << "the first one of a name stays";
  // The workbench takes title and help from the app that starts it.
  EXPECT_EQ(LYRWorkbench::GetWorkbench("BoxLines")->GetTitle(), "Lines");
  EXPECT_EQ(LYRWorkbench::GetWorkbench("BoxLines")->GetHelp(), "Draws\nlines");
  EXPECT_EQ(LYRWorkbench::GetWorkbench("BoxLines")->GetApp(), lines);
  // The title "Not this" of 3-more.xml is not taken. The app goes by the title of its workbench,
  // BoxFaces, as the list of titles below shows.
  EXPECT_EQ(LYRAfrApp::GetApp("FACES")->GetTitle(), LYRWorkbench::GetWorkbench("BoxFaces")->GetTitle());
  // An app of the quadrant None is not made.
  EXPECT_FALSE(LYRAfrApp::GetApp("HIDDEN"));
  // An unknown type counts as Native, and the workbench is picked from between the other options
  // of the launch text.
  EXPECT_EQ(LYRAfrApp::GetApp("ODD")->GetType(), LYRAfrAppEnum::Native);
  EXPECT_EQ(LYRAfrApp::GetApp("ODD")->GetCurrentWorkbench(), "Nowhere");
  EXPECT_EQ(LYRAfrApp::GetApp("PLAN")->GetLaunchInfos(), "https://plan.example/");

  // LINES was read before FACES, so the list is sorted and does not keep the order of reading.
  EXPECT_EQ(Names(GetAppsList("North")), "FACES LINES");
  // An app with the section LMA stands in the list of further information and not among the apps
  // of its quadrant.
  EXPECT_EQ(Names(GetMoreAboutList("East")), "PLAN2");
  LYRListValLYRUnicodeString titles;
  l_LYRAfrApp::RetrieveAllAppsTitle(titles);
  // Two apps are called Planner. The type is added to tell web apps, and the star marks the one
  // from the section LMA, so that a title leads back to one app.
  EXPECT_EQ(Joined(titles), "Planner(Web*) Planner(Web) Odd Lines BoxFaces");
  EXPECT_EQ(l_LYRAfrApp::GetAppFromTitle("Planner(Web*)"), LYRAfrApp::GetApp("PLAN2"));
  EXPECT_EQ(l_LYRAfrApp::GetAppFromWorkbenchId("BoxLines"), lines);

  const LYRAfrBasicAppsData light = l_LYRAfrApp::GetAvailableAppsLightData();
  // These data are taken from the lists without merging: LINES and FACES, and LINES once more from
  // the second file, make 3.
  ASSERT_EQ(light.GetApps(LYRAfrAppEnum::North).size(), 3u);
  EXPECT_EQ(light.GetApps(LYRAfrAppEnum::North)[0]._workbench, "BoxLines");
  EXPECT_EQ(light.GetApps(LYRAfrAppEnum::None).size(), 0u);
  EXPECT_EQ(light.GetApps(LYRAfrAppEnum::South).size(), 1u) << "it stands inside another one";
}

TEST_F(AppsTest, AreReadAgainWhileTheirListsAreWritten) {
  // The title of the workbench before an app changes it, needed for the second row.
  const std::string own = LYRWorkbench::GetWorkbench("BoxLines")->GetTitle().ConvertToChar();
  // The second app has no title. After it has been read, the workbench must show its own title
  // again and not keep "Lines" from the first round.
  const struct { std::string name, title; } apps[] = {{"LINES", "Lines"}, {"RENAMED", ""}};
  for (const auto& [name, title] : apps) {
    Write("0-platform.xml",
          "<favorite>" + name + "</favorite>" +
              App(name, "<title>" + title + "</title><quadrant>North</quadrant><workbench>BoxLines</workbench>"));
    EXPECT_EQ(LYRAfrApp::ReloadAllApps(), S_OK);
    // The app of the round before is gone, not just joined by the new one.
    EXPECT_EQ(l_LYRAfrApp::GetCountApps(), 1);
    EXPECT_EQ(Names(GetAppsList("North")), name);
    EXPECT_EQ(Names(l_LYRAfrApp::GetFavoriteList()), name);
    EXPECT_EQ(LYRWorkbench::GetWorkbench("BoxLines")->GetTitle(), (title.empty() ? own : title).c_str());
  }
}

// Favourite apps that start a workbench are the favourite workbenches, too, and the other way round.
TEST_F(AppsTest, FavouritesAreTheFavouriteWorkbenchesToo) {
  const auto favourites = [] {
    std::string names;
    for (LYRWorkbench* workbench : LYRWorkbench::GetFavWorkbenches())
      names += std::string(workbench->GetName().CastToCharPtr()) + " ";
    return names;
  };
  // Reads what has been stored for the next start: nb_fav tells the number, and the names stand
  // under fav1, fav2 and so on. "not sent" is added while the platform has not been told of a
  // change.
  const auto atNextStart = [] {
    LYRSettingRepository* settings = LYRSettingRepository::GetRepository("AfrCustomizeStartMenu");
    std::string names;
    for (int i = 1; i <= settings->Get("nb_fav", 0); ++i)
      names += std::string(settings->Get("fav" + LYRString::BuildFromNum(i), LYRString()).CastToCharPtr()) + " ";
    return names + (settings->Get("failToSynchronize", 0) ? "not sent" : "");
  };
  Write("0-platform.xml", "<favorite>LINES,PLAN</favorite>" +
                              App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                              App("PLAN", "<title>Planner</title><type>Web</type><quadrant>East</quadrant>"));
  // BoxFaces is a favourite before there are any apps. Loading adds the favourites of the platform
  // to it: LINES brings its workbench BoxLines, while PLAN starts no workbench and shows only in
  // the settings.
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("BoxFaces")});
  LYRAfrListAppsController::LoadApps();
  EXPECT_EQ(favourites(), "BoxFaces BoxLines ");
  EXPECT_EQ(atNextStart(), "BoxFaces LINES PLAN ");

  l_LYRAfrApp::RemoveToFavorite(LYRAfrApp::GetApp("LINES"));
  // Without answer.json nobody replies. The change is stored here nevertheless, with the mark that
  // it has still to be sent.
  EXPECT_EQ(l_LYRAfrApp::SynchronizeFavoriteApps(1, 0), E_FAIL) << "the platform does not answer";
  EXPECT_EQ(atNextStart(), "BoxFaces PLAN not sent");
  // Plays the answer of the platform; from here on a synchronization can succeed.
  lists.Write("answer.json", "{\"code\":0}");
  EXPECT_EQ(l_LYRAfrApp::SynchronizeFavoriteApps(1, 0), E_FAIL) << "nothing has changed";
  // With 1 as second argument the favourites are sent even though nothing has changed, and the
  // mark goes away.
  EXPECT_EQ(l_LYRAfrApp::SynchronizeFavoriteApps(1, 1), S_OK);
  EXPECT_EQ(atNextStart(), "BoxFaces PLAN ");

  // Replaces the favourite workbenches as a whole. BoxFaces is no longer among them, and LINES
  // joins the favourite apps because it starts BoxLines.
  LYRWorkbench::SetFavWorkbenches({LYRWorkbench::GetWorkbench("BoxLines")});  // not through the compass
  EXPECT_EQ(Names(l_LYRAfrApp::GetFavoriteList()), "PLAN LINES");
  EXPECT_EQ(l_LYRAfrApp::SynchronizeFavoriteApps(1, 0), S_OK);
  EXPECT_EQ(favourites(), "BoxLines ");
}

// The lists of the platform name favourites at each start. Those that the user has removed do not come back.
TEST_F(AppsTest, WhatTheUserTakesOutOfTheFavouritesStaysOut) {
  Write("0-platform.xml", "<favorite>LINES,PLAN</favorite>" +
                              App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                              App("PLAN", "<title>Planner</title><type>Web</type><quadrant>East</quadrant>"));
  // Plays a new start of the program: the compass ends and reads the same lists again, which still
  // name both favourites.
  const auto startAgain = [] {
    LYRAfrListAppsController::EndCompass();
    LYRAfrListAppsController::LoadApps();
    return Names(l_LYRAfrApp::GetFavoriteList());
  };
  EXPECT_EQ(startAgain(), "LINES PLAN");
  // Moves PLAN from the favourites to the list of its quadrant, as dragging does. The component is
  // the list where it is dropped; the items name the list it comes from and then the app.
  const auto drop = LYRNew<LYRCAfrComponentControllerArg>("Dropped", GetAppsList("East"));
  drop->SetItems({l_LYRAfrApp::GetFavoriteList(), LYRAfrApp::GetApp("PLAN")->GetLetter()});
  LYRNew<LYRAfrListAppsController>()->ComponentAction(drop.Get());
  EXPECT_EQ(startAgain(), "LINES");
  // Now the other way: PLAN is dropped on the favourites, which makes it one again and lifts the
  // earlier removal.
  drop->SetComponent(l_LYRAfrApp::GetFavoriteList());
  drop->SetItems({GetAppsList("East"), LYRAfrApp::GetApp("PLAN")->GetLetter()});
  LYRNew<LYRAfrListAppsController>()->ComponentAction(drop.Get());
  EXPECT_EQ(startAgain(), "LINES PLAN");
}

TEST_F(AppsTest, FavouritesThatStartTheSameWorkbenchStayApart) {
  Write("0-platform.xml", App("WOOD", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                              App("PLAN", "<title>Planner</title><type>Web</type><quadrant>East</quadrant>") +
                              App("TOYS", "<quadrant>North</quadrant><workbench>BoxLines</workbench>"));
  const auto startAgain = [] {
    LYRAfrListAppsController::EndCompass();
    LYRWorkbench::ResetLists();
    // Asked after the lists were reset and before the apps are loaded. So the answer comes from
    // what the workbenches have stored themselves.
    const bool isFavourite = LYRWorkbench::GetFavWorkbenches().Locate(LYRWorkbench::GetWorkbench("BoxLines"));
    LYRAfrListAppsController::LoadApps();
    return Names(l_LYRAfrApp::GetFavoriteList()) + (isFavourite ? ", BoxLines" : "");
  };
  // The first call only loads the apps, so that GetApp finds them below.
  startAgain();
  // The favourites keep this order, in which PLAN stands between two apps of the same workbench.
  for (const char* app : {"WOOD", "PLAN", "TOYS"}) l_LYRAfrApp::AddToFavorite(LYRAfrApp::GetApp(app));
  EXPECT_EQ(startAgain(), "WOOD PLAN TOYS, BoxLines") << "the workbench also before there are apps";
  // WOOD still starts BoxLines, so the workbench remains a favourite. It stops being one when WOOD
  // goes too.
  l_LYRAfrApp::RemoveToFavorite(LYRAfrApp::GetApp("TOYS"));
  EXPECT_EQ(startAgain(), "WOOD PLAN, BoxLines");
  l_LYRAfrApp::RemoveToFavorite(LYRAfrApp::GetApp("WOOD"));
  EXPECT_EQ(startAgain(), "PLAN");
}

TEST_F(AppsTest, StartWorkbenchesCommandsAndPages) {
  const TestFolder folder;
  // An existing file whose path is given as the address of a web app. It must not be opened, so
  // the row FILE expects a failure.
  const std::string file = folder.Write("secret.txt", "x").ConvertToChar();
  Write("0-platform.xml", App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                              App("NOWHERE", "<quadrant>North</quadrant><workbench>Nowhere</workbench>") +
                              App("Known", "<quadrant>East</quadrant><type>Command</type>") +
                              App("Unknown", "<quadrant>East</quadrant><type>Command</type>") +
                              App("PAGE", "<quadrant>East</quadrant><type>Web</type><launchinfos>https://a/b?c=1</launchinfos>") +
                              App("FILE", "<quadrant>East</quadrant><type>Web</type><launchinfos>" + file + "</launchinfos>") +
                              App("EMPTY", "<quadrant>East</quadrant><type>Web</type>"));
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // The app Known starts this command by its name. Unknown has no header, so its start fails.
  auto* known = new LYRCommandHeader("Known", "RecordingCommand", "", 1);
  known->SetAvailability(~0u, 1);
  setenv("LYRAfrNoTopicDisplay", "1", 1);  // the browser stays closed
  // An app can become the current one although its start fails, as NOWHERE does. EMPTY has no
  // address and does not become current, so its row expects FILE from the row before; the order of
  // the rows matters.
  const struct {
    const char* app;
    bool starts;
    const char* current;
  } cases[] = {{"LINES", true, "LINES"}, {"NOWHERE", false, "NOWHERE"}, {"Known", true, "Known"}, {"Unknown", false, "Unknown"},
               {"PAGE", true, "PAGE"},   {"FILE", false, "FILE"},       {"EMPTY", false, "FILE"}};
  for (const auto& [name, starts, current] : cases) {
    HRESULT result = E_FAIL;
    const LYRCheckReports reports;
    // The start runs inside an event, as a click would. What it leaves for later is done when the
    // notifier settles, and only then is the current app looked at.
    LYRApplication::RunEvent([&, app = LYRAfrApp::GetApp(name)] { result = app->GetLetter()->StartApps(); });
    LYRNotifier::Settle();
    EXPECT_EQ(SUCCEEDED(result), starts) << name;
    EXPECT_EQ(LYRAfrApp::GetCurrentApp(), LYRAfrApp::GetApp(current)) << name;
    EXPECT_FALSE(l_LYRAfrApp::GetIsAppStartedFromCompass());
  }
  LYRAfrApp* current = LYRAfrApp::GetCurrentApp();
  l_LYRAfrApp::AddToFavorite(current);
  l_LYRAfrApp::RemoveToFavorite(current);
  EXPECT_EQ(LYRAfrApp::GetCurrentApp(), current) << "it is no favourite any more, and still the current app";
  // LINES was the last app to change the workbench; the failed NOWHERE has not touched it.
  EXPECT_EQ(frame()->GetCurrentWorkshop()->GetCurrentWorkbenchName(), "BoxLines");
  EXPECT_EQ(LYRCommandHeader::GetCurrentArgument(), "https://a/b?c=1") << "the page alone was opened, by the command of the help";
  LYRApplication::RunEvent([] { LYRWorkbench::DoTransition("BoxFaces"); });
  LYRNotifier::Settle();
  EXPECT_EQ(LYRAfrApp::GetCurrentApp(), LYRWorkbench::GetWorkbench("BoxFaces")->GetApp()) << "the user went there by a menu";
  unsetenv("LYRAfrNoTopicDisplay");
}

// Hears the list as a controller and keeps the row that was chosen. The items of the event give
// the way to the row: the list first, then the row.
class Chosen : public LYRAdapterCAfrComponentController {
  LYR_CLASS(Chosen)
 public:
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    if (argument->GetEventID() == "SelectionChanged") row = argument->GetItems()[1];
    return S_OK;
  }
  LYRBaseUnknown_var row;
};
LYR_DEFINE_CLASS(Chosen, LYRAdapterCAfrComponentController)
LYR_ADAPTER(LYRICAfrComponentController, Chosen)

TEST_F(AppsTest, ListsOfTheCompassAreMenusToo) {
  Write("0-platform.xml",
        App("LINES", "<title>Lines</title><type>Native</type><quadrant>West</quadrant><workbench>BoxLines</workbench>"));
  LYRAfrListAppsController::LoadApps();
  LYRCAfrList* west = GetAppsList("West");
  // A row that an add-on puts into the list and that is no app. Its entry in the menu can only
  // tell the controller.
  const auto row = LYRNew<LYRAfrListItem>();
  row->SetName("Tour");
  row->SetDisplay("Show me around");
  west->Append(row.Get());
  const auto controller = LYRNew<Chosen>();
  const LYRICAfrComponent_var list = static_cast<LYRBaseUnknown*>(west);
  list->RegisterController(LYRICAfrComponentController_var(controller).Get());

  // The function returns a new access, which the handle takes over. Every row has become an entry:
  // the app and the added row.
  const auto menu = LYRHandle<LYRCmdAccess>::Adopt(LYRAfrBottomToolbar::CreateAccessFromModelBase(west));
  ASSERT_EQ(static_cast<LYRCmdContainer*>(menu.Get())->GetNumberOfChildren(), 2);
  LYRCmdAccess *lines = menu->GetChild(), *tour = lines->GetNext();
  EXPECT_EQ(lines->GetTitle(), "Lines");
  EXPECT_EQ(tour->GetTitle(), "Show me around");
  // The two entries do different things: the first starts the app, the second sends
  // SelectionChanged to the controller registered above.
  for (LYRCmdAccess* entry : {lines, tour}) {
    LYRApplication::RunEvent([&] { static_cast<LYRCmdStarter*>(entry)->GetHeader(0)->StartCommand(); });
    LYRNotifier::Settle();
  }
  EXPECT_EQ(LYRAfrApp::GetCurrentApp(), LYRAfrApp::GetApp("LINES"));
  EXPECT_EQ(controller->row, row);
}

TEST_F(AppsTest, TheMenuTellsOfAnAppThatDoesNotStart) {
  // No header is called Unknown, so the app stands in the menu but cannot start.
  Write("0-platform.xml", App("Unknown", "<quadrant>West</quadrant><type>Command</type>"));
  LYRAfrListAppsController::LoadApps();
  const auto menu = LYRHandle<LYRCmdAccess>::Adopt(LYRAfrBottomToolbar::CreateAccessFromModelBase(GetAppsList("West")));
  // A prompt is no information, so the messages begin in a state in which the report can be told
  // apart.
  LYRMessages::GetMessages()->SetPrompt("Select an object");
  ASSERT_FALSE(LYRMessages::GetMessages()->ShowsInformation());
  LYRApplication::RunEvent([&] { static_cast<LYRCmdStarter*>(menu->GetChild())->GetHeader(0)->StartCommand(); });
  EXPECT_TRUE(LYRMessages::GetMessages()->ShowsInformation());
}

TEST_F(AppsTest, RolesAreCommands) {
  Write("0-platform.xml",
        "<roles><title>My Roles</title>"
        "<role><id>MAKER</id><title>Maker</title><granted>true</granted><active>true</active><process>P1</process>"
        "<applist>A</applist></role>"
        "<role><id>BUYER</id><title>Buyer</title><granted>true</granted><active>false</active><process>P2</process></role>"
        "<role><id>UNSEEN</id><granted>true</granted><visible>false</visible></role>"
        "<role><id>LATER</id><granted>false</granted></role></roles>");
  Write("2-own.xml",
        App("A", "<title>A</title><quadrant>West</quadrant>") + App("B", "<title>B</title><quadrant>West</quadrant>"));
  LYRAfrListAppsController::LoadApps();
  // The roles granted by the lists, the invisible one included, and at the end a role that the
  // program adds itself.
  EXPECT_EQ(Names(LYRAfrRole::GetAllGrantedRoles()), "MAKER BUYER UNSEEN AFR_DEV_ROLE");
  EXPECT_EQ(Names(LYRAfrRole::GetAllGrantableRoles()), "LATER");
  // The added role has the apps of all lists, whereas MAKER names just A.
  EXPECT_EQ(LYRAfrRole::GetGrantedRole("AFR_DEV_ROLE")->GetListApps(), (std::vector<LYRString>{"A", "B"}));
  // An invisible role gets no command, nor does one that is not granted.
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("UNSEENHdr", 0));
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("LATERHdr", 0));

  // The header of a role is named after its id with "Hdr" behind it.
  LYRCommandHeader* buyer = LYRCommandHeader::GetHeaderFromList("BUYERHdr", 0);
  ASSERT_TRUE(buyer);
  EXPECT_EQ(buyer->GetTitle(), "Buyer");
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("MAKERHdr", 0)->IsSwitchedOn());
  // The command works as a switch: the first start chooses the role, the second takes it back.
  // MAKER stays chosen throughout, so roles do not exclude each other.
  for (const bool chosen : {true, false}) {
    LYRApplication::RunEvent([&] { buyer->StartCommand(); });
    LYRNotifier::Settle();
    EXPECT_EQ(LYRAfrRole::GetGrantedRole("BUYER")->GetSelectedFlag(), chosen);
    EXPECT_TRUE(LYRAfrRole::GetGrantedRole("MAKER")->GetSelectedFlag());
  }
  const LYRListValLYRAfrRoleStruct roles = LYRAfrRoleServices::GetAllGrantedRoles();
  ASSERT_EQ(roles.Size(), 4);
  // The list counts from 1, and the order is that of the platform.
  EXPECT_EQ(roles[1].GetTitle(), "Maker");
  EXPECT_EQ(roles[1].GetProcess(), "P1");
  EXPECT_EQ(roles[1].GetListApps(), std::vector<LYRString>{"A"});
}

TEST_F(AppsTest, ServicesShowWithTheirApps) {
  (new LYRCommandHeader("Scan", "RecordingCommand", "", 1))->SetAvailability(~0u, 1);
  Write("0-platform.xml", "<eServices><data><opencommand>Scan</opencommand></data></eServices>");
  LYRAfrListAppsController::LoadApps();
  EXPECT_EQ(Names(GetAppsList("EServices")), "Scan");
  // A visible list is of no use inside a hidden element, so those around it are checked too. The
  // walk stops when there is no grandparent, before the two topmost elements.
  for (LYRAfrModelBase* shown = GetAppsList("EServices"); shown->GetParentElement()->GetParentElement();
       shown = shown->GetParentElement())
    EXPECT_TRUE(shown->GetVisibility()) << shown->GetName().CastToCharPtr();
  EXPECT_FALSE(GetAppsList("CServices")->GetVisibility()) << "there are none";
  const auto menu = LYRHandle<LYRCmdAccess>::Adopt(
      LYRAfrBottomToolbar::CreateAccessFromModelBase(GetAppsList("EServices")->GetParentElement()));
  // The parent holds the lists of several kinds of services. The one with a service comes first in
  // the menu.
  EXPECT_EQ(menu->GetChild()->GetName(), "AfrEServices_AppsList") << "and no empty submenu";
}

TEST_F(AppsTest, WhatIsNamedTwiceOrNowhereStillWorks) {
  const std::string app = "<workbench>BoxLines</workbench>";
  Write("0-platform.xml",
        App("LINES", "<quadrant>North</quadrant>" + app) + App("LINES", "<quadrant>West</quadrant>" + app) +
            "<services><data><opencommand>Nowhere</opencommand></data></services>"
            "<roles><role><id>MAKER</id><granted>false</granted><description>Makes</description></role></roles>");
  LYRAfrListAppsController::LoadApps();
  // The app is named in two quadrants. There is one app, but either list has a row for it, and
  // both rows lead to that same app.
  for (const char* quadrant : {"North", "West"}) {
    const LYRHandle<l_LYRAfrApp> row = GetAppsList(quadrant)->GetAt(0);
    ASSERT_TRUE(row) << quadrant;
    EXPECT_EQ(row->GetApp(), LYRAfrApp::GetApp("LINES")) << quadrant;
  }
  // The one service names a command without a header, so it is left out and its empty list stays
  // hidden.
  EXPECT_FALSE(GetAppsList("Services")->GetVisibility()) << "there are none";
  EXPECT_EQ(Names(LYRAfrRole::GetAllGrantableRoles()), "MAKER");
  // The description of a role serves as its tooltip.
  EXPECT_EQ(LYRHandle<LYRAfrRole>(LYRAfrRole::GetAllGrantableRoles()->GetAt(0))->GetTooltip(), "Makes");

  // The role is now granted, so reading again must take it out of the list of those that could be.
  Write("0-platform.xml", "<roles><role><id>MAKER</id><granted>true</granted></role></roles>");
  LYRAfrApp::ReloadAllApps();
  EXPECT_EQ(Names(LYRAfrRole::GetAllGrantableRoles()), "") << "granted meanwhile";
}

TEST_F(AppsTest, CommunitiesShowWhereNothingElseIsNamed) {
  const TestFolder catalogs;
  // Copied into a string, since the text from getenv need not survive the setenv below.
  const std::string shipped = getenv("LYRMsgCatalogPath");
  // Oak stands at number 2 in the west without a number 1: gaps do not end the search. It also
  // stands in the east, where the lists name an app of their own, and there it must not show.
  catalogs.Write("AfrKorvanesApps.rsc", "West.Community.2 = Oak\nOak.Address = https://oak.example/\nEast.Community.1 = Oak\n");
  // The folder of the test is put in front of the shipped ones, which are still needed for the
  // other catalogs.
  setenv("LYRMsgCatalogPath", (catalogs.path + ";" + shipped).c_str(), 1);
  Write("0-platform.xml", App("ABOUT", "<quadrant>East</quadrant><section>LMA</section>"));
  LYRAfrListAppsController::LoadApps();
  setenv("LYRMsgCatalogPath", shipped.c_str(), 1);
  EXPECT_EQ(Names(GetMoreAboutList("West")), "CommunityOak");
  EXPECT_TRUE(GetMoreAboutList("West")->GetVisibility());
  EXPECT_EQ(Names(GetMoreAboutList("East")), "ABOUT");
  const LYRHandle<l_LYRAfrApp> oak = GetMoreAboutList("West")->GetAt(0);
  EXPECT_EQ(oak->GetLaunchInfos(), "https://oak.example/");
  setenv("LYRAfrNoTopicDisplay", "1", 1);
  LYRApplication::RunEvent([&] { EXPECT_EQ(oak->StartApps(), S_OK); });
  LYRNotifier::Settle();
  unsetenv("LYRAfrNoTopicDisplay");

  LYRAfrListAppsController::EndCompass();
  // At this level the lists of the platform are not read. ABOUT is therefore missing, the east is
  // empty, and the community takes its place there as well.
  LYRAfrSetLevel("MobileSource", 1);
  LYRAfrListAppsController::LoadApps();
  EXPECT_EQ(Names(GetMoreAboutList("East")), "CommunityOak") << "there the platform is not asked";
  // The level holds for the whole process, so it is set back.
  LYRAfrSetLevel("MobileSource", 0);
}

// Bases are made in the order given here: the new look is already there when AppsTest sets up, and
// is taken away after it has ended.
class AppsInTheNewLookTest : NewLook, public AppsTest {};

TEST_F(AppsInTheNewLookTest, WithoutListsTheWorkbenchesAreTheAppsAlsoWhenReadAgain) {
  const TestFolder catalogs;
  const std::string shipped = getenv("LYRMsgCatalogPath");
  // The brand puts the workbench into the quadrant North when it has to stand in for an app.
  catalogs.Write("BoxLines.rsc", "BoxLines.Brand = North\n");
  setenv("LYRMsgCatalogPath", (catalogs.path + ";" + shipped).c_str(), 1);
  LYRResetBase();
  Write("0-platform.xml", App("PLAN", "<quadrant>North</quadrant>"));
  LYRAfrListAppsController::LoadApps();
  EXPECT_EQ(Names(GetAppsList("North")), "PLAN");
  // Now there are no lists. Reading again must bring the workbenches in place of PLAN, and not an
  // empty compass.
  std::filesystem::remove(lists.path + "/0-platform.xml");
  LYRAfrApp::ReloadAllApps();
  EXPECT_EQ(Names(GetAppsList("North")), "BoxLines");
  EXPECT_TRUE(GetAppsList("North")->GetVisibility());
  // The path is put back first and the base reset after it, so that nothing read from the folder
  // of this test remains.
  setenv("LYRMsgCatalogPath", shipped.c_str(), 1);
  LYRResetBase();
}

// The compass of an add-on has four quadrants. A click on a quadrant shows only the apps of that one.
TEST_F(AppsInTheNewLookTest, AQuadrantShowsAlone) {
  Write("0-platform.xml", App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>") +
                              App("FACES", "<quadrant>West</quadrant><workbench>BoxFaces</workbench>"));
  LYRAfrListAppsController::LoadApps();
  // Names the apps of the visible quadrants, in the order of GetQuadrantLists. That is why FACES
  // from the west comes before LINES from the north.
  const auto shown = [] {
    std::string names;
    for (const LYRCAfrList* list : GetQuadrantLists()) names += list->GetVisibility() ? Names(list) + " " : "";
    return names;
  };
  const LYRHandle<LYRCAfrPanelApps> panel = LYRCAfrComponentServices::LYRCAfrGetComponent("AfrCompassApps");
  // The first choice turns on the loading sign and still leaves the lists of all quadrants
  // visible. The same choice once more ends the loading, and only then do the other quadrants
  // disappear.
  ChooseQuadrant("North");
  EXPECT_TRUE(panel->GetLoadingVisibleFlag()) << "its apps may be on their way";
  EXPECT_EQ(shown(), "FACES LINES ");
  ChooseQuadrant("North");
  EXPECT_FALSE(panel->GetLoadingVisibleFlag());
  EXPECT_EQ(shown(), "LINES ");
  EXPECT_EQ(panel->GetComponentState(), "NorthActivated");
  // An empty name takes the choice back, and the apps of both quadrants show again.
  ChooseQuadrant("");
  EXPECT_EQ(shown(), "FACES LINES ");
}

// SetCurrentZoVozeInfos, by which an add-on tells what is selected, adds the object to the addresses of web apps.
TEST_F(AppsInTheNewLookTest, WebAppsOpenWithTheSelectedObject) {
  Write("0-platform.xml", App("PAGE", "<quadrant>East</quadrant><type>Web</type><launchinfos>https://a/b?c=1</launchinfos>") +
                              App("WIDGET", "<quadrant>East</quadrant><type>Widget</type><launchinfos>https://w</launchinfos>"));
  LYRAfrBottomToolbar* bar = LYRAfrBottomToolbar::GetSignatureBar();
  ASSERT_TRUE(bar);
  LYRAfrZoVozeInfos selected;
  // Contains characters with a meaning in addresses. Written as they are, the & and = would add a
  // parameter x of their own.
  selected.physicalId = "P 1&x=2";
  // The quotation mark would end the text in the JSON for the widget if it were not escaped.
  selected.displayName = "12\" wheel";
  bar->SetCurrentZoVozeInfos(selected);
  setenv("LYRAfrNoTopicDisplay", "1", 1);
  const auto open = [](const char* app) {
    LYRApplication::RunEvent([app] { LYRAfrApp::GetApp(app)->GetLetter()->StartApps(); });
    LYRNotifier::Settle();
    return std::string(LYRCommandHeader::GetCurrentArgument().CastToCharPtr());
  };
  // The address already has a question mark, so the object is joined on with &. In its id the
  // space becomes %20, & becomes %26 and = becomes %3D.
  EXPECT_EQ(open("PAGE"), "https://a/b?c=1&objectId=P%201%26x%3D2");
  const std::string widget = open("WIDGET");
  // A widget gets the object as JSON behind its address, with percent signs for the special
  // characters: %7B is the opening brace and %22 a quotation mark.
  EXPECT_EQ(widget.find("https://w/content:X3DContentId=%7B%22protocol%22"), 0u);
  EXPECT_NE(widget.find("%22displayName%22%3A%2212%5Cu0022%20wheel%22%7D%5D%7D%7D"), std::string::npos) << widget;
  unsetenv("LYRAfrNoTopicDisplay");
}

TEST_F(AppsTest, ARowIsStartedByAClickAndNotOnTheWay) {
  Write("0-platform.xml", App("LINES", "<quadrant>North</quadrant><workbench>BoxLines</workbench>"));
  frame()->SetCurrentWorkshop("BoxWorkshop");
  // Begins at the other workbench, so that reaching BoxLines proves a start.
  frame()->GetCurrentWorkshop()->SetCurrentWorkbench("BoxFaces");
  LYRAfrListAppsController::LoadApps();
  const LYRHandle<l_LYRAfrApp> lines = GetAppsList("North")->GetAt(0);
  // SelectionChanged also comes when the user just passes over the rows, by the keys for instance,
  // so it starts nothing and keeps the row selected. Press starts the app and clears the
  // selection. It comes second, as it changes the workbench.
  for (const char* event : {"SelectionChanged", "Press"}) {
    const auto argument = LYRNew<LYRCAfrComponentControllerArg>(event, GetAppsList("North"));
    argument->SetItems({GetAppsList("North"), lines});
    GetAppsList("North")->SetSelectedElements({lines});
    LYRApplication::RunEvent([&] { LYRNew<LYRAfrListAppsController>()->ComponentAction(argument.Get()); });
    LYRNotifier::Settle();
    EXPECT_EQ(frame()->GetCurrentWorkshop()->GetCurrentWorkbenchName() == "BoxLines", !strcmp(event, "Press")) << event;
    EXPECT_EQ(GetAppsList("North")->GetSelectedElements().Size(), strcmp(event, "Press") ? 1 : 0) << event;
  }
}

TEST_F(AppsTest, ChosenRolesStayChosen) {
  Write("0-platform.xml",
        "<roles><role><id>MAKER</id><granted>true</granted><active>true</active><process>P1</process></role>"
        "<role><id>BUYER</id><granted>true</granted></role></roles>");
  LYRAfrListAppsController::LoadApps();
  // One start switches a role over: MAKER, active in the lists, goes off and BUYER goes on.
  for (const char* role : {"MAKERHdr", "BUYERHdr"}) {
    LYRApplication::RunEvent([role] { LYRCommandHeader::StartCommand(role); });
    LYRNotifier::Settle();
  }
  // Plays a new start with the same lists, which still call MAKER active. The stored choice of the
  // user must win.
  LYRAfrListAppsController::EndCompass();
  LYRAfrListAppsController::LoadApps();
  EXPECT_FALSE(LYRAfrRole::GetGrantedRole("MAKER")->GetSelectedFlag()) << "whatever the platform begins with";
  EXPECT_TRUE(LYRAfrRole::GetGrantedRole("BUYER")->GetSelectedFlag());
  // The choices outlive the compass in the settings, under the id and ".Chosen". They are deleted
  // so that other tests with these roles begin with the state from their lists.
  for (const char* key : {"MAKER.Chosen", "BUYER.Chosen"})
    LYRSettingRepository::GetRepository("LYRAfrPreferenceAppsSections")->DeleteAttr(key);
}

}  // namespace
