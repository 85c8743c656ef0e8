/*
 * Asks the running program for help in several ways and checks which page comes up. With the
 * variables of the fixture no browser starts, so Page reads the target from a small .htm file in
 * the cache folder, and deletes that file lest the next call take it for a new answer. The panel
 * test does start the browser and looks for the place in the window titles instead. The last test
 * begins with a wrong folder for the documentation and expects the right one in the settings at
 * the end.
 */
#include <gmock/gmock.h>

#include "BuildPaths.h"
#include "User.h"

namespace {

using testing::HasSubstr;
using testing::Not;

const std::string kDocumentation = DRAVO_SOURCE_DIR "/app/resources/documentation";

class Help : public testing::Test {
 protected:
  // The page that help has opened in the browser, with its anchor. "none": no page within two seconds.
  std::string Page() const {
    // The cache folder may not exist yet. With an error code the iterator is then empty instead of
    // throwing, and the next try looks again.
    std::error_code none;
    for (int tries = 0; tries < 100; ++tries) {
      for (const auto& file : std::filesystem::directory_iterator(home.folder.path + "/.cache/Dravo", none)) {
        const std::string name = ".cache/Dravo/" + file.path().filename().string();
        if (name.find("lyrhlp") == std::string::npos || !name.ends_with(".htm")) continue;
        const std::string text = home.folder.Read(name.c_str());
        std::filesystem::remove(file);
        // In ?show=Dravo/Guide.htm&x#boxes"> the page is Dravo/Guide.htm, which ends at the &, and
        // the place is #boxes, which ends at the quote. A # that comes after the quote is not part
        // of this address, so the place stays empty.
        const size_t begin = text.find("?show=") + 6, end = text.find('&', begin), anchor = text.find('#', begin);
        const std::string place = anchor < text.find("\">", begin) ? text.substr(anchor, text.find("\">", begin) - anchor) : "";
        const std::string page = text.substr(begin, end - begin);
        EXPECT_TRUE(std::filesystem::exists(kDocumentation + "/English/" + page)) << page;
        return page + place;
      }
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
    }
    return "none";
  }

  const ProgramHome home;
  const std::string pagesMayLeak = "ASAN_OPTIONS=new_delete_type_mismatch=0:detect_leaks=0";  // web pages show to all but root
  // Must stay below pagesMayLeak, which it copies: members are initialised in the order of their
  // declaration.
  const std::vector<std::string> variables = {"LYRAfrNoTopicDisplay=1", pagesMayLeak};        // the browser is not started
};

TEST_F(Help, EachWayToAskLeadsToItsPage) {
  User user(home, variables);
  user.Click("Help", "Contents and Index");
  EXPECT_EQ(Page(), "Dravo/Guide.htm");
  user.Click("New...");
  user.Click("Help", "Dravo Help");
  EXPECT_EQ(Page(), "Dravo/Guide.htm");

  const std::string view = user.View();
  user.Click("What's This?");
  user.Click("Box");
  EXPECT_EQ(Page(), "Dravo/Guide.htm#boxes");
  EXPECT_EQ(user.View(), view) << "the command did not start";

  user.Click("Boxes", "Box");
  user.Click("Boxes", "Move...");
  user.Click("Help", "Dravo Help");
  EXPECT_EQ(Page(), "Dravo/Guide.htm#change") << "what the running command does";
  user.Click("Cancel");
  for (const auto& [menu, entry, page] : {std::tuple{"File", "Save As...", "#save"}, {"Edit", "Properties...", "#change"}}) {
    user.Click(menu, entry);
    user.Key("F1");
    EXPECT_EQ(Page(), std::string("Dravo/Guide.htm") + page) << entry;
    user.Click("Cancel");
  }
  user.Click("Undo History...");
  user.Key("F1");
  EXPECT_EQ(Page(), "Dravo/Guide.htm#undo") << "what the box in front is for";
  user.Click("Close");

  user.Answer(2);
  user.Click("Help", "About Dravo");
  user.Click("Help", "About Dravo");  // the same box
  // If the second click had opened another box, one of the two would still be among the titles
  // after this.
  user.Click("Legal Notices");
  EXPECT_EQ(Page(), "Frontmatter/spenot.htm");
  EXPECT_THAT(user.Titles(), Not(HasSubstr("About"))) << "the box has gone";
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

TEST_F(Help, EachTopicShowsInThePanel) {
  if (!std::filesystem::exists(DRAVO_BINARY_DIR "/lib/libLYRWebPages.so")) GTEST_SKIP() << "built without the browser";
  // The variables of the fixture would keep the browser from starting, so this test passes a list
  // of its own.
  User user(home, {"QTWEBENGINE_DISABLE_SANDBOX=1", pagesMayLeak});
  const auto waitFor = [&](const std::string& page) { EXPECT_THAT(user.TitlesWith(page), HasSubstr(page)); };
  user.Click("New...");
  for (const char* keys : {"Ctrl+B", "Ctrl+C", "Ctrl+Z"}) user.Key(keys);  // there is something to paste
  for (const auto& [button, place] : {std::pair{"Box", "#boxes"}, {"Paste", "#change"}}) {
    user.Click("What's This?");
    user.Click(button);
    waitFor(place);
  }
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
}

TEST_F(Help, TheUserSaysWhereTheDocumentationIs) {
  home.folder.Write(".config/Dravo/GeneralHelp.json", R"({"DocPath": "/nowhere"})");
  const std::string asked = "The Documentation Was Not Found";
  User user(home, variables);
  user.Answer(1);
  // The first folder exists but holds no documentation, so the second round must find the program
  // asking again. After the second folder the page opens.
  for (const std::string& folder : {home.folder.path, kDocumentation}) {
    user.Click("Help", "Contents and Index");
    EXPECT_THAT(user.Titles(), HasSubstr(asked));
    user.Type(folder);
    user.Click("Choose");
    EXPECT_THAT(user.Titles(), Not(HasSubstr(asked)));
  }
  EXPECT_EQ(Page(), "Dravo/Guide.htm");
  user.Click("File", "Exit");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read(".config/Dravo/GeneralHelp.json"), HasSubstr(kDocumentation));
}

}  // namespace
