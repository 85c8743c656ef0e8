// The program in another language. Its catalogs are the English ones with a "~" before each text.
#include <gmock/gmock.h>

#include <filesystem>

#include "User.h"

namespace {

using testing::AnyOf;
using testing::Each;
using testing::HasSubstr;
using testing::StartsWith;

// Writes the translated catalogs before a test starts the program. The member home has to stand
// before variables, which takes its path from it, and the body of the constructor runs after both
// are ready.
class Translation : public testing::Test {
 protected:
  Translation() {
    namespace fs = std::filesystem;
    for (const fs::path& file : fs::directory_iterator(DRAVO_SOURCE_DIR "/app/resources/msgcatalog/English")) {
      std::ifstream lines(file);
      std::string translated;
      // The mark goes in behind the first " = " of a line: in "Title = File" that is found at 5,
      // and 5 + 3 gives "Title = ~File". Lines without it are left out.
      for (std::string line; std::getline(lines, line);)
        if (const size_t text = line.find(" = "); text != line.npos) translated += line.insert(text + 3, "~") + "\n";
      for (const char* language : {"German/", "Simplified_Chinese/"})
        home.folder.Write(("msgcatalog/" + (language + file.filename().string())).c_str(), translated);
    }
  }

  const ProgramHome home;
  // The language must stay at index 0, where a test replaces it. The folders are separated by
  // semicolons, with the translated ones first.
  std::vector<std::string> variables = {"LC_ALL=de_DE.UTF-8", "LYRMsgCatalogPath=" + home.folder.path +
                                                                  "/msgcatalog;" DRAVO_SOURCE_DIR
                                                                  "/app/resources/msgcatalog;" DRAVO_BINARY_DIR
                                                                  "/declared/msgcatalog"};
};

// Splits the texts of the box at each "|". Those that begin with a digit are dropped, because
// numbers are not translated.
std::vector<std::string> TextsWith(User& user, const std::string& title) {
  user.TitlesWith(title);
  std::istringstream all(user.BoxTexts());
  std::vector<std::string> texts;
  for (std::string text; std::getline(all, text, '|');)
    if (!isdigit(text[0])) texts.push_back(text);
  return texts;
}

TEST_F(Translation, AllThatBoxesSayStandsInTheCatalogs) {
  User user(home, variables);
  user.Key("Ctrl+N");
  user.Click("~View", "~Commands List...");
  EXPECT_THAT(TextsWith(user, "~Commands List"), Each(StartsWith("~")));
  user.Key("Escape");
  user.Click("~View", "~Named Views...");
  user.Click("~Add");
  user.Click("~Properties...");
  EXPECT_THAT(TextsWith(user, "~Camera Properties"), Each(StartsWith("~")));
  user.Key("Escape");
  user.Key("Escape");
  user.Click("~Help", "~About Dravo");
  // The name of the program stays as it is in every language, so it needs no mark.
  EXPECT_THAT(TextsWith(user, "~About Dravo"), Each(AnyOf(StartsWith("~"), StartsWith("Dravo"))));
}

TEST_F(Translation, AppsStandBelowTranslatedTitles) {
  // Has to be added before the User is made, since a program gets its environment when it starts.
  variables.push_back("LYRAfrLevels=Look=1");
  User user(home, variables);
  EXPECT_THAT(user.Names(), HasSubstr("~Design, "));
}

// The texts of file boxes do not come from our catalogs but from Qt.
TEST_F(Translation, FileBoxesSpeakTheLanguageOfTheCatalogs) {
  // The class writes catalogs for German and Chinese but none for French, and there the box is
  // expected in English.
  for (const auto& [locale, cancel] :
       {std::pair("de_DE", "Abbrechen"), std::pair("zh_CN", "取消"), std::pair("fr_FR", "Cancel")}) {
    variables[0] = std::string("LC_ALL=") + locale + ".UTF-8";
    User user(home, variables);
    user.Key("Ctrl+O");
    user.TitlesWith("Open");
    EXPECT_THAT(user.Names(), HasSubstr(cancel)) << locale;
  }
}

}  // namespace
