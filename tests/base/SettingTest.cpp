/*
 * Exercises the setting repositories through their files. Set and WriteSetting change values in
 * memory, SaveRepository merges the changes into a JSON file, and LYRResetBase drops the memory so
 * that the next Get reads the files again. The fixture gives each test its own user folder, and
 * tests that need an administrator's layer add a second folder below it in rank. Further tests cut
 * saves short or let several processes write at once, to show that files stay whole and no change
 * is lost. Merging of lists is tested on its own near the end.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <limits>
#include <set>
#include <tuple>

#include "FullDisk.h"
#include "LYRBase.h"
#include "LYREnvironment.h"
#include "LYRMarshalling.h"
#include "LYRMergeLists.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

using namespace std::literals;

namespace {

class Settings : public testing::Test {
 protected:
  // The members exist before this body runs, so the path is known. The list also names a second
  // folder, and saves still have to land in the first.
  Settings() {
    setenv("LYRUserSettingPath", (user.path + ";/nowhere").c_str(), 1);
    LYRResetBase();
  }
  // This body runs before the folders are destroyed, so the repositories let go of them while they
  // still exist. Both variables are unset here, whichever of them the test has set.
  ~Settings() override {
    for (const char* variable : {"LYRUserSettingPath", "LYRReferenceSettingPath"}) unsetenv(variable);
    LYRResetBase();
  }
  // Names must be valid, because GetRepository answers null for others and the result is
  // dereferenced.
  static LYRSettingRepository& Get(const char* name) { return *LYRSettingRepository::GetRepository(name); }
  TestFolder user, reference;
};

// Needs a key that is not yet in "All" and two different values, or the first check fails or the
// later ones prove nothing. The same reference is used after the reset, so a reset must empty a
// repository without destroying it.
template <class T>
void ExpectRoundTrip(const char* key, const T& value, const T& otherwise) {
  LYRSettingRepository& settings = *LYRSettingRepository::GetRepository("All");
  EXPECT_EQ(settings.Get(key, otherwise), otherwise);
  EXPECT_EQ(settings.Set(key, value), S_OK);
  EXPECT_EQ(settings.Get(key, otherwise), value) << "before the save";
  EXPECT_EQ(settings.SaveRepository(), S_OK);
  LYRResetBase();
  EXPECT_EQ(settings.Get(key, otherwise), value) << "after the save";
}

TEST_F(Settings, EveryTypeComesBackBeforeAndAfterTheSave) {
  // The key holds a quote, a dot, a backslash and a slash, so it must be escaped in JSON and not
  // be split as a path.
  ExpectRoundTrip<int>("a \"b\".c\\d/é", std::numeric_limits<int>::min(), 0);
  ExpectRoundTrip<unsigned>("unsigned", std::numeric_limits<unsigned>::max(), 0);
  ExpectRoundTrip<short>("short", -3, 0);
  ExpectRoundTrip<char>("char", 'x', 0);
  ExpectRoundTrip<bool>("bool", true, false);
  // Neither 0.1f nor 0.1 is exact in binary, so equality demands that enough digits are written.
  ExpectRoundTrip<float>("float", 0.1f, 0);
  ExpectRoundTrip<double>("double", 0.1, 0);
  ExpectRoundTrip<LYRString>("text", "é\n\"", "");
  ExpectRoundTrip<LYRUnicodeString>("characters", "😀", "");
}

TEST_F(Settings, OtherTypesReadAsAbsent) {
  // 4294967296 is 2 to the power of 32 and does not fit an int; 2.5 is not cut to 2, nor is the
  // text "7" turned into a number. Each of them gives the default instead of a converted value.
  user.Write("Types.json", R"({"whole": 3, "real": 2.5, "large": 4294967296, "flag": true, "text": "7", "none": null})");
  LYRSettingRepository& settings = Get("Types");
  EXPECT_EQ(settings.Get("whole", 1.0), 3.0);
  for (const char* key : {"real", "large", "flag", "text", "none", "missing"}) {
    EXPECT_EQ(settings.Get(key, -1), -1) << key;
    EXPECT_FALSE(settings.IsPresent(key, "int")) << key;
  }
  EXPECT_EQ(settings.Get("text", LYRString()), "7");
  EXPECT_EQ(settings.Get("text", LYRUnicodeString()), "7");
  EXPECT_TRUE(settings.IsPresent("whole", "double"));
  EXPECT_FALSE(settings.IsPresent("whole", "LYRString"));
  EXPECT_FALSE(settings.IsPresent("none"));
  // The names come sorted, and "none" is left out because null counts as absent.
  EXPECT_EQ(settings.GetAttributeNames(), (LYRListValLYRString{"flag", "large", "real", "text", "whole"}));
}

TEST_F(Settings, ArraysKeepTheirCount) {
  LYRSettingRepository& settings = Get("Arrays");
  const short place[] = {10, -20};
  settings.WriteSetting("place", place, 2);
  settings.WriteSetting("empty", place, 0);
  // The buffer has room for three, but only two are stored: the call returns 2, and the third
  // element keeps its 3.
  short read[3] = {1, 2, 3};
  EXPECT_EQ(settings.ReadSetting("place", read, 3), 2);
  EXPECT_EQ(read[1], -20);
  EXPECT_EQ(read[2], 3);
  EXPECT_EQ(settings.GetCount("place"), 2);
  EXPECT_EQ(settings.GetCount("empty"), 0);
  // A count of 0 cannot tell an empty array from a missing one; only IsPresent can.
  EXPECT_TRUE(settings.IsPresent("empty"));
  EXPECT_EQ(settings.GetCount("missing"), 0);
}

TEST_F(Settings, LaterLayersWinAndOnlyWhatWasWrittenIsSaved) {
  setenv("LYRReferenceSettingPath", reference.path.c_str(), 1);
  reference.Write("Frame.json", R"({"a": 1, "b": 1})");
  user.Write("Frame.json", R"({"b": 2})");
  LYRSettingRepository& settings = Get("Frame");
  EXPECT_EQ(settings.Get("a", 0), 1);
  EXPECT_EQ(settings.Get("b", 0), 2);
  // Deleting removes the user's 2 only, so the administrator's 1 shows again.
  EXPECT_EQ(settings.DeleteAttr("b"), S_OK);
  EXPECT_EQ(settings.Get("b", 0), 1);
  settings.Set("c", 3);
  user.Write("Frame.json", R"({"b": 2, "d": 4})");  // another session saves meanwhile
  settings.SaveRepository();
  // The save applies what this session did to the file as it is now: b goes, c comes, and d of the
  // other session stays. The administrator's a is not copied.
  EXPECT_EQ(user.Read("Frame.json"), "{\n    \"c\": 3,\n    \"d\": 4\n}\n");

  LYRSettingRepository::SetMode('a');
  EXPECT_EQ(settings.Get("c", 0), 0);  // an administrator does not see the settings of the user
  // In this mode changes go to the reference folder, where b stays as it was.
  settings.Set("a", 9);
  settings.SaveRepository();
  EXPECT_EQ(reference.Read("Frame.json"), "{\n    \"a\": 9,\n    \"b\": 1\n}\n");
  LYRSettingRepository::SetMode('u');
  EXPECT_EQ(settings.Get("a", 0), 9);
  EXPECT_EQ(settings.Get("c", 0), 3);

  // This folder does not exist yet, so the save has to create it.
  const std::string site = reference.path + "/site";
  setenv("LYRReferenceSettingPath", site.c_str(), 1);
  LYRSettingRepository::SetMode('a');
  settings.Set("a", 8);
  EXPECT_EQ(settings.SaveRepository(), S_OK);
  // Without the execute bit, members of the group could not enter the new folder and read the
  // settings in it.
  EXPECT_NE(std::filesystem::status(site).permissions() & std::filesystem::perms::group_exec, std::filesystem::perms::none);
}

TEST_F(Settings, ADamagedFileIsReportedAndSetAside) {
  user.Write("Frame.json", "{\"a\": 1");
  LYRCheckReports reports;
  // The file lacks its closing brace, so none of it is used, not even the a that could be read,
  // and the default 5 comes back.
  EXPECT_EQ(Get("Frame").Get("a", 5), 5);
  EXPECT_EQ(reports.texts.Size(), 1);
  Get("Frame").Set("a", 2);
  EXPECT_EQ(Get("Frame").SaveRepository(), S_OK);
  EXPECT_EQ(user.Read("Frame.json.damaged"), "{\"a\": 1");
  EXPECT_EQ(user.Read("Frame.json"), "{\n    \"a\": 2\n}\n");

  user.Write("Frame.json", "{");  // damaged while the program runs: it still has the values
  // The file lost its a, but memory still has 2, so the save must write both values and not only
  // the change to b.
  Get("Frame").Set("b", 3);
  EXPECT_EQ(Get("Frame").SaveRepository(), S_OK);
  EXPECT_EQ(user.Read("Frame.json"), "{\n    \"a\": 2,\n    \"b\": 3\n}\n");
}

class Listener : public LYRBaseUnknown {
  LYR_CLASS(Listener)
 public:
  void OnUpdated(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { ++heard; }
  int heard = 0;
};
LYR_DEFINE_CLASS(Listener, LYRBaseUnknown)

TEST_F(Settings, UpdatedComesOnceForAChangeAndTheFileStaysWithoutOne) {
  Listener listener;
  LYRSettingRepository& settings = Get("Frame");
  LYRBaseUnknown::AddCallback(&listener, &settings, LYRSettingRepository::Updated(), &Listener::OnUpdated);
  // S_FALSE means that there was nothing to do, in contrast to a failure, which is negative.
  EXPECT_EQ(settings.SaveRepository(), S_FALSE);
  settings.Set("a", 1);
  EXPECT_EQ(settings.Commit(), S_OK);
  EXPECT_EQ(settings.Commit(), S_FALSE);
  // Commit has already announced the change, so the save writes the file without a second event.
  EXPECT_EQ(settings.SaveRepository(), S_OK);
  EXPECT_EQ(listener.heard, 1);
  settings.Set("a", 1);
  // The layout differs from the one a save produces, so an unchanged text proves that the file was
  // not rewritten.
  user.Write("Frame.json", "{\"a\": 1}");
  EXPECT_EQ(settings.SaveRepository(), S_FALSE);
  EXPECT_EQ(user.Read("Frame.json"), "{\"a\": 1}");
  EXPECT_EQ(listener.heard, 1);
}

class Accelerators : public LYRBaseUnknown {
  LYR_CLASS(Accelerators)
 public:
  LYRString undo;
};
LYR_DEFINE_CLASS(Accelerators, LYRBaseUnknown)

class AcceleratorsForm : public LYRMarshallableCorba {
  LYR_CLASS(AcceleratorsForm)
 public:
  int Marshal(LYRArchive& out, LYRBaseUnknown* object) override {
    // When Begin answers false the object needs no body here, and it still counts as written.
    if (!out.Begin("Accelerators", object)) return 1;
    out.Write(static_cast<Accelerators*>(object)->undo);
    out.End();
    return 1;
  }
  LYRBaseUnknown* Unmarshal(LYRArchive& in, LYRBaseUnknown* fill) override {
    // An object that the archive already knows is returned in place of fill, and in that case
    // EndRead is not called.
    if (LYRBaseUnknown* known = in.BeginRead(fill)) return known;
    // The result is kept so that EndRead runs even after a failed read; null then tells the caller
    // about the failure.
    const int read = in.Read(static_cast<Accelerators*>(fill)->undo);
    in.EndRead();
    return read ? fill : nullptr;
  }
};
// The form is tied to its class by this string alone, and its static_casts rely on being given no
// other class.
LYR_DEFINE_EXTENSION(AcceleratorsForm, LYRMarshallableCorba, "Accelerators")
LYR_ADAPTER(LYRMarshallableCorba, AcceleratorsForm)

TEST_F(Settings, ObjectsComeBackOrCountAsAbsent) {
  Accelerators written, read;
  written.undo = "Ctrl+Z";
  EXPECT_EQ(Get("Frame").WriteObject("keys", &written), S_OK);
  EXPECT_EQ(Get("Frame").SaveRepository(), S_OK);
  LYRResetBase();
  EXPECT_TRUE(Get("Frame").IsPresent("keys", "Accelerators"));
  EXPECT_FALSE(Get("Frame").IsPresent("keys", "LYRString"));
  EXPECT_EQ(Get("Frame").ReadObject("keys", &read), S_OK);
  EXPECT_EQ(read.undo, "Ctrl+Z");

  setenv("LYRReferenceSettingPath", reference.path.c_str(), 1);
  // The object now comes from the administrator, so the null written next has something to hide.
  // It must be stored as an explicit absence, or the administrator's object would show again after
  // the reset.
  std::filesystem::rename(user.path + "/Frame.json", reference.path + "/Frame.json");
  LYRResetBase();
  EXPECT_EQ(Get("Frame").WriteObject("keys", nullptr), S_OK);
  EXPECT_FALSE(Get("Frame").IsPresent("keys"));
  Get("Frame").SaveRepository();
  LYRResetBase();
  EXPECT_FALSE(Get("Frame").IsPresent("keys")) << "none, though the administrator has some";

  Listener listener;  // its class has no form for archives
  LYRCheckReports reports;
  // Four calls fail below, but only two of them may leave a report. The entry "other" is of a
  // class that does not fit the object to fill.
  user.Write("Frame.json", R"({"keys": {"Accelerators": "cmFuZG9t"}, "other": {"LYRCmdWorkshop": ""}})");
  LYRResetBase();
  EXPECT_LT(Get("Frame").ReadObject("keys", &read), 0);
  EXPECT_LT(Get("Frame").ReadObject("other", &read), 0);
  EXPECT_LT(Get("Frame").ReadObject("none", &read), 0);
  EXPECT_LT(Get("Frame").WriteObject("list", &listener), 0);
  EXPECT_EQ(reports.texts.Size(), 2);
}

TEST_F(Settings, AFullDiskLeavesTheOldFileAndTheNewValues) {
  LYRSettingRepository& settings = Get("Frame");
  settings.Set("a", 1);
  settings.SaveRepository();
  const LYRString text(std::string(5000, 'x').c_str());
  settings.Set("a", text);
  {
    // The limit is below the 5000 characters of the text, so the write cannot finish; it ends with
    // this block, and the later save succeeds.
    FullDisk disk(1000);
    EXPECT_LT(settings.SaveRepository(), 0);
  }
  EXPECT_EQ(user.Read("Frame.json"), "{\n    \"a\": 1\n}\n");
  EXPECT_EQ(settings.Get("a", LYRString()), text);
  // The file still holds 1. Returning to the value whose save failed must therefore count as a
  // change, or the last save would skip it.
  settings.Set("a", 2);
  settings.Set("a", text);  // is still not stored
  EXPECT_EQ(settings.SaveRepository(), S_OK);
  EXPECT_GT(user.Read("Frame.json").size(), 5000u);
}

TEST_F(Settings, AKillWhileSavingLeavesTheOldFileOrTheNewOne) {
  const LYRString bulk(std::string(200000, 'x').c_str());
  Get("Frame").Set("bulk", bulk);
  // One complete save comes first, so that even a child killed early leaves a file to read.
  Get("Frame").SaveRepository();
  for (int round = 0; round < 10; ++round) {
    const pid_t child = fork();
    if (!child) {
      // The child never leaves this loop; only the signal ends it, so it needs no _exit.
      for (int i = 0;; ++i) {
        Get("Frame").Set("bulk", bulk + LYRString::BuildFromNum(i));
        Get("Frame").SaveRepository();
      }
    }
    // The wait grows from 20 to 47 milliseconds over the rounds, so that the signal hits different
    // moments of a save.
    usleep(useconds_t(20000 + 3000 * round));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    LYRResetBase();
    LYRCheckReports reports;
    // The old text has 200000 characters and a new one has digits added, so a shorter result would
    // mean a torn file. The reset above makes the parent read the file and not its own memory.
    EXPECT_GT(Get("Frame").Get("bulk", LYRString()).GetLengthInChar(), 199999);
    EXPECT_EQ(reports.texts.Size(), 0);
  }
}

TEST_F(Settings, TwoProgramsThatSaveAtTheSameMomentLoseNothing) {
  constexpr int kValues = 100;
  pid_t programs[2];
  for (const char key : {'a', 'b'}) {
    programs[key - 'a'] = fork();
    // The parent goes on to start the next program. The child must end with _exit after its loop,
    // or it would run the rest of the tests and delete the folder.
    if (programs[key - 'a']) continue;
    for (int i = 0; i < kValues; ++i) {
      Get("Frame").Set(LYRString(std::string(1, key).c_str()) + LYRString::BuildFromNum(i), i);
      Get("Frame").SaveRepository();
    }
    _exit(0);
  }
  for (const pid_t program : programs) waitpid(program, nullptr, 0);
  // The keys a0 to a99 and b0 to b99 never collide, so a save that overwrote the file without
  // merging would leave fewer than 200.
  EXPECT_EQ(Get("Frame").GetAttributeNames().Size(), 2 * kValues);
}

// Reads a list in the form that callers use: "nb" is the count, "name1" the first entry.
std::vector<std::string> ReadNames() {
  const LYRSettingRepository& settings = *LYRSettingRepository::GetRepository("List");
  std::vector<std::string> names;
  for (int i = 1; i <= settings.Get("nb", 0); ++i)
    names.push_back(settings.Get("name" + LYRString::BuildFromNum(i), LYRString()).CastToCharPtr());
  return names;
}
// Entries beyond the new count are not removed here; ReadNames does not reach them because it
// stops at "nb".
void WriteNames(const std::vector<std::string>& names) {
  LYRSettingRepository& settings = *LYRSettingRepository::GetRepository("List");
  settings.Set("nb", int(names.size()));
  for (size_t i = 1; i <= names.size(); ++i)
    settings.Set("name" + LYRString::BuildFromNum(int(i)), LYRString(names[i - 1].c_str()));
}
// Runs one step on the list: KeepAll reads it, lets the change edit it, writes it and returns the
// result. In "name#" the # stands for the number of an entry, so the stale name2 belongs to the
// list and other3 does not.
template <class Change>
std::vector<std::string> KeepNames(Change change) {
  return LYRSettingRepository::GetRepository("List")->KeepAll({"nb", "name#"}, &ReadNames, &WriteNames, change);
}

TEST_F(Settings, AChosenListWinsAndWhatShowsAnywayIsNotStored) {
  typedef std::vector<std::string> Names;
  setenv("LYRReferenceSettingPath", reference.path.c_str(), 1);
  const std::string one = R"({"nb": 1, "name1": "a"})";
  // The user's file holds the list only where it differs from what would show without it. An empty
  // choice over the administrator's "a" needs nb 0; choosing "a" again removes that nb; choosing
  // "a" and "b" stores the whole list, including the "a" that both share.
  for (const auto& [administrators, users, chosen, stored] : {
           std::tuple{"{}"s, R"({"nb": 1, "name1": "a", "name2": "stale", "other3": 3})"s, Names{}, R"({"other3":3})"s},
           {one, "{}", {"a"}, "{}"},
           {one, "{}", {}, R"({"nb":0})"},
           {one, R"({"nb": 0})", {"a"}, "{}"},
           {one, "{}", {"a", "b"}, R"({"name1":"a","name2":"b","nb":2})"},
       }) {
    SCOPED_TRACE(administrators + " " + users);
    reference.Write("List.json", administrators);
    user.Write("List.json", users);
    LYRResetBase();
    EXPECT_EQ(KeepNames([&](Names& names) { names = chosen; }), chosen);
    // Without this reset the next read could be answered from memory and say nothing about the
    // files.
    LYRResetBase();
    EXPECT_EQ(ReadNames(), chosen);
    std::string file = user.Read("List.json");
    std::erase_if(file, [](char c) { return c == ' ' || c == '\n'; });
    EXPECT_EQ(file, stored);
  }
}

TEST_F(Settings, AChosenValueWinsAndWhatShowsAnywayIsNotStored) {
  setenv("LYRReferenceSettingPath", reference.path.c_str(), 1);
  reference.Write("Frame.json", R"({"given": 2})");
  struct Row {
    const char* key;
    int chosen, otherwise;
    const char* file;
  };
  // The rows build on each other, as nothing is reset between them. Given 1 equals the default but
  // must be stored, because the administrator's 2 would win; given 2 then removes it. New 1 is the
  // default and leaves no trace, while new 0 is stored.
  for (const Row& row : {Row{"given", 1, 1, "{\n    \"given\": 1\n}\n"}, Row{"given", 2, 1, "{\n}\n"}, Row{"new", 1, 1, "{\n}\n"},
                         Row{"new", 0, 1, "{\n    \"new\": 0\n}\n"}}) {
    Get("Frame").Keep(row.key, row.chosen, row.otherwise);
    EXPECT_EQ(Get("Frame").Get(row.key, row.otherwise), row.chosen);
    EXPECT_EQ(LYRSettingRepository::SaveAll().Size(), 0);
    EXPECT_EQ(user.Read("Frame.json"), row.file) << row.key << row.chosen;
  }
}

TEST_F(Settings, ProgramsThatAddToOneListKeepAllEntriesApart) {
  constexpr size_t kPrograms = 4, kEntries = 25;
  pid_t programs[kPrograms];
  for (pid_t& program : programs) {
    program = fork();
    if (program) continue;
    for (size_t i = 0; i < kEntries; ++i) {
      // The entry is named after the current size, so two programs that start from the same list
      // would add the same name. 100 different names prove that each step saw the result of the
      // one before.
      KeepNames([](std::vector<std::string>& names) { names.push_back("entry" + std::to_string(names.size())); });
      usleep(10000);  // users take longer between two changes
    }
    _exit(0);
  }
  for (const pid_t program : programs) waitpid(program, nullptr, 0);
  const std::vector<std::string> names = ReadNames();
  EXPECT_EQ(names.size(), kPrograms * kEntries);
  EXPECT_EQ(std::set(names.begin(), names.end()).size(), names.size());
}

// The function given to KeepNames may save another repository, whose event comes when the list is no longer locked.
TEST_F(Settings, AStepWithinAStepDoesNotWaitForItself) {
  Listener listener;
  LYRBaseUnknown::AddCallback(&listener, &Get("Frame"), LYRSettingRepository::Updated(), &Listener::OnUpdated);
  const auto begin = std::chrono::steady_clock::now();
  KeepNames([&](std::vector<std::string>& names) {
    Get("Frame").Set("a", 1);
    Get("Frame").SaveRepository();
    // The nested save has happened, but its event must wait until the outer step is over.
    EXPECT_EQ(listener.heard, 0);
    names.push_back("a");
  });
  EXPECT_EQ(listener.heard, 1);
  // A step that waited for its own lock would show up as a delay here.
  EXPECT_LT(std::chrono::steady_clock::now() - begin, 500ms);
}

TEST(MergeLists, BothSidesKeepWhatTheyDid) {
  // The rows give the former list first, but the call takes mine before it. In the third row one
  // side removed b and the other c, so only a is left; in the last one mine changed nothing, so
  // theirs stands.
  for (const auto& [former, mine, theirs, merged] : {
           std::tuple{"pqr"s, "qpr"s, "apqr"s, "qapr"s},
           {"ab", "abc", "abd", "abcd"},
           {"abc", "ac", "ab", "a"},
           {"abc", "cba", "abc", "cba"},
           {"abc", "", "abcd", "d"},
           {"abc", "abc", "cad", "cad"},
       }) {
    const auto list = [](const std::string& text) { return std::vector<char>(text.begin(), text.end()); };
    EXPECT_EQ(LYRMergeLists(list(mine), list(former), list(theirs)), list(merged)) << former << mine << theirs;
  }
  typedef std::pair<char, int> Entry;  // name and value
  // Entries are matched by name. Both sides changed a, and mine wins with 2; only they changed b,
  // so their 3 is kept.
  EXPECT_EQ(LYRMergeLists<Entry>({{'a', 2}, {'b', 1}}, {{'a', 1}, {'b', 1}}, {{'a', 3}, {'b', 3}}, &Entry::first),
            (std::vector<Entry>{{'a', 2}, {'b', 3}}));
}

TEST_F(Settings, NamesLeadNowhereElse) {
  const auto before = std::filesystem::current_path();
  // A copy is needed, because setenv may invalidate the pointer that LYRGetEnv returned.
  const std::string application = LYRGetEnv("LYRInstallPath");
  user.Write("here/settings/Frame.json", "{\"a\": 1}");
  std::filesystem::current_path(user.path + "/here");
  setenv("LYRInstallPath", "", 1);
  // An empty install path must not turn into the current folder, where a file with a = 1 lies in
  // wait.
  EXPECT_EQ(Get("Frame").Get("a", 0), 0);
  setenv("LYRInstallPath", application.c_str(), 1);
  // Restored before the fixture deletes the folder that the process stands in.
  std::filesystem::current_path(before);

  EXPECT_EQ(LYRSettingRepository::GetRepository("../Frame"), nullptr);
  EXPECT_EQ(LYRSettingRepository::GetRepository(""), nullptr);
  EXPECT_EQ(&Get("Frame"), &Get("Frame"));
}

}  // namespace
