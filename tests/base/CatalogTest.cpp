/*
 * Checks how catalogs of messages and resources are found, read and filled with parameters. Each
 * test writes small files into two temporary folders, which the fixture puts on the search path,
 * and reads them back through the static shortcuts or a catalog object. The library remembers what
 * it has looked up, even a failure, so a file must be written before the first question for it.
 * For the same reason the fixture resets the library before and after each test.
 */
#include <gtest/gtest.h>

#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRReset.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

// Each test has catalogs of its own, which a French user reads.
class Catalogs : public testing::Test {
 protected:
  // A std::string cannot be made from null, so a variable that is not set is kept as an empty text
  // and comes back as an empty one.
  Catalogs() : _pathBefore(getenv("LYRMsgCatalogPath") ? getenv("LYRMsgCatalogPath") : "") {
    setenv("LYRMsgCatalogPath", (first.path + ";" + second.path).c_str(), 1);
    setenv("LC_ALL", "fr_FR.UTF-8", 1);
    // Comes after both variables are set, so nothing remembered from the earlier environment
    // answers in the test.
    LYRResetBase();
  }
  ~Catalogs() override {
    setenv("LYRMsgCatalogPath", _pathBefore.c_str(), 1);
    setenv("LC_ALL", "C.UTF-8", 1);
    LYRResetBase();
  }
  // Members outlive the body of the destructor, so the folders still exist while it resets the
  // library.
  TestFolder first, second;

 private:
  std::string _pathBefore;
};

TEST_F(Catalogs, LanguagesAreLaidOverEachOther) {
  first.Write("English/Menu.msg", "Open.Title = Open\nClose.Title = Close\n");
  first.Write("French/Menu.msg", "Open.Title = Ouvrir\n");
  second.Write("English/Menu.msg", "Print.Title = Print\n");  // the first folder that has the catalog counts
  // The French text covers the English one. Close.Title has no French text and falls back to
  // English, while Print.Title stands only in the second folder, which is not asked, and yields
  // the default.
  EXPECT_EQ(LYRMsgCatalog::BuildMessage("Menu", "Open.Title"), "Ouvrir");
  EXPECT_EQ(LYRMsgCatalog::BuildMessage("Menu", "Close.Title"), "Close");
  EXPECT_EQ(LYRMsgCatalog::BuildMessage("Menu", "Print.Title", nullptr, 0, "none"), "none");
  // Case does not count in the name of a catalog. It does count in a key, as the question for
  // "empty" in the next test shows.
  EXPECT_EQ(LYRMsgCatalog::BuildMessage("mENU", "Close.Title"), "Close");
  EXPECT_EQ(GetUILanguageList(), (LYRListValLYRString{"English", "French"}));
}

TEST_F(Catalogs, LinesAreReadToTheBlank) {
  first.Write("Menu.msg",
              "# key = comment\r\n"
              "StatusBar.TitleBeginning = Welcome to \r\n"
              "two words.x:y  =  = 100%s\\n/p1\r\n"
              "Empty =\r\n"
              "no line of a catalog\r\n"
              "Last=end");
  // Just one blank after the first equals sign is dropped, and blanks at the end stay. So the
  // third line keeps " = 100%s", its \n becomes a line break, and /p1 vanishes for want of a
  // parameter. The carriage return never belongs to the text.
  const struct {
    const char *key, *text;
  } cases[] = {{"StatusBar.TitleBeginning", "Welcome to "},
               {"two words.x:y", " = 100%s\n"},
               {"Empty", ""},
               {"Last", "end"},
               {"# key", "none"}};
  for (const auto& [key, text] : cases) EXPECT_EQ(LYRMsgCatalog::BuildMessage("Menu", key, nullptr, 0, "none"), text) << key;

  LYRMsgCatalog catalog;
  LYRMsg message;
  ASSERT_EQ(catalog.LoadMsgCatalog("Menu"), S_OK);
  // A key with an empty text is found, which differs from a missing key.
  EXPECT_EQ(catalog.GetCatalogMsg("Empty", message), S_OK);
  EXPECT_TRUE(message.IsEmpty());
  EXPECT_LT(catalog.GetCatalogMsg("empty", message), 0);
}

TEST_F(Catalogs, ResourcesHaveNoBlanksAroundThem) {
  // Unlike messages, values lose blanks, tabs and carriage returns at both ends; only the inner
  // blank of "one two" stays. "Save" is present but empty, so it does not take the default.
  first.Write("Menu.rsc", "Print = False \nOpen =  True\nClose\t=\tFalse\t\r\nSave =  \nIcons = one two ");
  for (const auto& [key, value] :
       {std::pair{"Print", "False"}, {"Open", "True"}, {"Close", "False"}, {"Save", ""}, {"Icons", "one two"}})
    EXPECT_EQ(LYRRscCatalog::BuildResource("Menu", key, "none"), value) << key;
}

TEST_F(Catalogs, PlacesTakeTheirParametersOnce) {
  const LYRUnicodeString params[] = {"</p2>", "é"};
  // /p2 gives "é" and /p1 gives "</p2>", whose own /p2 is not replaced again. /p3 is beyond the
  // two parameters and becomes empty, while /p0 and the bare /p are no places and stay.
  EXPECT_EQ(LYRMsgCatalog::BuildMessage("None", "none", params, 2, "/p2/p1/p3/p0/p"), "é</p2>/p0/p");
  first.Write("Menu.msg", "Undo = Undo /p1 of /p4");
  LYRMsgCatalog catalog;
  LYRMsg message;
  catalog.LoadMsgCatalog("Menu");
  catalog.GetCatalogMsg("Undo", message);
  // The count is the highest number in the text, 4, although only two places occur.
  EXPECT_EQ(message.GetParameterCount(), 4);
  EXPECT_EQ(message.BuildMessage(), "Undo  of ");
}

TEST_F(Catalogs, AMissingOneIsLookedForOnce) {
  LYRMsgCatalog catalog;
  EXPECT_LT(catalog.LoadMsgCatalog("Late"), 0);
  EXPECT_EQ(catalog.GetError(), "Catalog Late not found");
  first.Write("Late.msg", "a = b");
  // The file exists by now, but the failure is remembered until UnloadMsgCatalog forgets it.
  EXPECT_LT(catalog.LoadMsgCatalog("Late"), 0);
  LYRMsgCatalog::UnloadMsgCatalog("Late");
  EXPECT_EQ(catalog.LoadMsgCatalog("Late"), S_OK);
  EXPECT_EQ(catalog.GetError(), "");
}

TEST_F(Catalogs, ANameLeadsNowhereElse) {
  second.Write("Secret.rsc", "a = b");
  // Seen from the first folder, this path would lead to the file in its neighbour. The last check
  // finds the same file by its plain name, which proves that the refusal is due to the path.
  const std::string outside = "../" + second.path.substr(second.path.rfind('/') + 1) + "/Secret";
  EXPECT_EQ(LYRRscCatalog::BuildResource(outside.c_str(), "a", "none"), "none");
  EXPECT_EQ(LYRRscCatalog::BuildResource("Secret", "a", "none"), "b");
}

TEST_F(Catalogs, AGivenFolderIsTheOnlyOneAskedAndMayBeAnAddress) {
  const LYRUnicodeString folder(first.path.c_str()), address("https://docs.example/x");
  first.Write("Pages.LYRNls", "Topic = page.htm");
  second.Write("Other.msg", "a = b");
  LYRMsgCatalog catalog;
  LYRMsg message;
  EXPECT_EQ(catalog.LoadMsgCatalog("Pages", &folder), S_OK);
  EXPECT_LT(catalog.LoadMsgCatalog("Other", &folder), 0);

  // Static, so that the reader below can count without a capture. It is set to zero here in case
  // the test is repeated in one process.
  static int answers;
  answers = 0;
  // No reader is set yet. Unlike a missing local catalog, this failure is not remembered, so the
  // loads below succeed; the second needs no further answer from the reader.
  EXPECT_LT(catalog.LoadMsgCatalog("Pages", &address), 0);
  LYRSetRemoteReader([](const LYRUnicodeString& wanted, LYRBinary& content) {
    if (wanted != "https://docs.example/x/Pages.LYRNls") return E_FAIL;
    ++answers;
    content = LYRBinary("Topic = web", 11);
    return S_OK;
  });
  for (int i = 0; i < 2; ++i) EXPECT_EQ(catalog.LoadMsgCatalog("Pages", &address), S_OK);  // it is tried again after a failure
  EXPECT_EQ(answers, 1);
  EXPECT_EQ(catalog.GetCatalogMsg("Topic", message), S_OK);
  EXPECT_EQ(message.BuildMessage(), "web");
  // The reader holds for the whole process and would otherwise serve later tests too.
  LYRSetRemoteReader(nullptr);
}

}  // namespace
