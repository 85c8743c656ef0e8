#include <gtest/gtest.h>

#include <filesystem>
#include <QIcon>

#include "BuildPaths.h"
#include "LYRDlgQt.h"
#include "LYRFiles.h"

namespace {

// Every resource catalog that ships names icons which the installed theme draws.
TEST(Catalogs, NameIconsThatExist) {
  int icons = 0;
  for (const auto& entry : std::filesystem::directory_iterator(DRAVO_SOURCE_DIR "/app/resources/msgcatalog")) {
    if (entry.path().extension() != ".rsc") continue;
    const bool onlyIcons = entry.path().filename() == "Icons.rsc";
    LYRListValLYRUnicodeString lines;
    ASSERT_EQ(LYRReadLines(entry.path().c_str(), lines), S_OK);
    for (const LYRUnicodeString& line : lines) {
      const int equals = line.SearchSubString(" = ");
      if (equals < 0 || line.SearchSubString("CommandHeader.") == 0) continue;  // a switch
      if (!(onlyIcons || line.SubString(0, equals).SearchSubString("Icon") >= 0)) continue;
      const LYRUnicodeString icon = line.SubString(equals + 3).Strip();
      if (icon.IsEmpty()) continue;                                  // an empty picture
      for (const LYRUnicodeString& part : LYRGetMembers(icon, "+"))  // a picture, and the emblem on it
        EXPECT_FALSE(LYRDlgIcon(LYRString(part)).isNull()) << entry.path().filename() << ": " << line.ConvertToChar();
      ++icons;
    }
  }
  EXPECT_GT(icons, 100);
  EXPECT_FALSE(LYRDlgIcon("I_AFBlank.png").isNull());
}

}  // namespace
