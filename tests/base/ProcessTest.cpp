/*
 * Checks how a process ends, what it reports and what it learns from its environment. The death
 * tests let a child process end and match its status and its stderr. Several others set
 * environment variables, call LYRResetBase so that the library looks at them anew, and compare the
 * answers. The folder test runs a copy of this executable, in which a static initializer prints
 * two paths and leaves before main begins.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>

#include "LYRChecks.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHandle.h"
#include "LYRProcess.h"
#include "LYRReset.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

// Writes to stderr because that is the stream EXPECT_EXIT matches.
void PrintCode(const char* hook) {
  int code = 0;
  LYRGetExitCode(code);
  fprintf(stderr, "%s %d;", hook, code);
}

// The status of a process keeps only the low eight bits, 666 - 2 * 256 = 154, while the hooks
// still read 666.
TEST(ProcessDeathTest, ExitRunsTheHooksLatestFirstAndKeepsTheWholeCode) {
  EXPECT_EXIT(
      {
        LYRCallOnExit([] { PrintCode("first"); });
        LYRCallOnExit([] { PrintCode("second"); });
        LYRExit(666);
      },
      testing::ExitedWithCode(154), "second 666;first 666;$");
}

struct History : LYRAbendInfo {
  const char* Dump() override { return "last command: Rotate"; }
};

TEST(ProcessDeathTest, ACrashLeavesItsHistoryAndEndsWithTheSignal) {
  EXPECT_EXIT(
      {
        History history;
        LYRAbendInfo::SetAbendInfo(&history);
        int* header = nullptr;
        LYR_ASSERT(header);
      },
      testing::KilledBySignal(SIGABRT), "ProcessTest.cpp:[0-9]+: AssertionFailed:header\n.*last command: Rotate");
  // The child wrote this file before it died, so the parent can still read it.
  LYRUnicodeString folder;
  LYRBinary report;
  ASSERT_EQ(LYRGetTempDirectory(folder), S_OK);
  ASSERT_EQ(LYRReadFile(LYRMakePath(folder, "abend.txt"), report), S_OK);
  EXPECT_NE(std::string(report.GetData()).find("last command: Rotate"), std::string::npos);
  EXPECT_NE(std::string(report.GetData()).find("libLYRBase.so"), std::string::npos);
}

TEST(Checks, ReportTheExpressionOrTheGivenText) {
  LYRCheckReports reports;
  LYRHandle<LYRBaseUnknown> frame;
  EXPECT_FALSE(LYR_CHECK(frame));
  EXPECT_FALSE(LYR_CHECK(frame, "pFrame"));
  // A check that holds adds no text, so three calls leave two entries.
  EXPECT_TRUE(LYR_CHECK(!frame));
  EXPECT_EQ(reports.texts, (LYRListValLYRString{"ExpressionCheck:frame", "pFrame"}));
}

TEST(Traces, SpeakOnlyWhenTheDevelopmentStageNamesThem) {
  // Both traces are made before the variables change, so they must follow each reset and not keep
  // what they found at construction.
  LYRTrace trace("FRAME", "main window"), other("LYRCSO");
  const struct {
    const char *development, *traces, *expected;
  } cases[] = {
      {"0", "FRAME", ""},
      {"1", "", ""},
      {"1", "X;FRAME", "3 windows\n"},
      {"1", "*", "3 windows\nselection\n"},
  };
  for (const auto& [development, traces, expected] : cases) {
    setenv("LYRDevelopment", development, 1);
    setenv("LYRTraces", traces, 1);
    LYRResetBase();
    testing::internal::CaptureStderr();
    trace.Print("%d windows\n", 3);
    other.PutLine("selection");
    EXPECT_EQ(testing::internal::GetCapturedStderr(), expected);
  }
  unsetenv("LYRDevelopment");
  unsetenv("LYRTraces");
  LYRResetBase();
}

TEST(Environment, SetAndEmptyAreNotTheSameAsUnset) {
  EXPECT_EQ(LYRGetEnv("LYRTestVariable"), nullptr);
  // The first '=' ends the name, so the value may be empty or hold another '='; without one the
  // call fails and, unlike putenv in glibc, removes nothing.
  EXPECT_EQ(LYRPutEnv("LYRTestVariable="), 0);
  EXPECT_STREQ(LYRGetEnv("LYRTestVariable"), "");
  EXPECT_EQ(LYRPutEnv("LYRTestVariable=a=b"), 0);
  EXPECT_STREQ(LYRGetEnv("LYRTestVariable"), "a=b");
  EXPECT_EQ(LYRPutEnv("LYRTestVariable"), -1);
}

TEST(Environment, LanguageFollowsTheLocaleOfMessages) {
  // fil_PH begins like fi, the code of Finnish, so it shows that the whole language code counts;
  // languages without a match give English.
  const struct {
    const char *locale, *language;
  } cases[] = {{"fr_CA.UTF-8", "French"},
               {"zh_CN", "Simplified_Chinese"},
               {"zh_TW.UTF-8", "Traditional_Chinese"},
               {"fil_PH", "English"},
               {"C", "English"}};
  for (const auto& [locale, language] : cases) {
    setenv("LC_ALL", locale, 1);
    LYRResetBase();
    EXPECT_EQ(GetUserInterfaceLanguageName(), language);
  }
  setenv("LC_ALL", "C.UTF-8", 1);
  LYRResetBase();
}

// The test of the application folder starts a copy of this program, which prints its folders here: static objects can use them.
[[maybe_unused]] const bool printFolders = [] {
  if (!LYRGetEnv("PrintFolders")) return false;
  printf("%s|%s", LYRGetEnv("LYRInstallPath"), LYRGetEnv("LYRMsgCatalogPath"));
  // _exit does not flush stdio, and output that goes to a file is buffered, so without this line
  // the file would stay empty.
  fflush(stdout);
  _exit(0);
}();

TEST(Environment, TheApplicationFolderIsTheNearestOneAboveTheExecutable) {
  // F stands for the test folder, and the program lies in F/build/bin. The last row shows that a
  // preset install path is kept while the catalog is still searched for.
  const struct {
    const char *application, *preset, *expected;
  } cases[] = {{"/app", "", "F/app|F/app/resources/msgcatalog"},
               {"", "", "F|F/resources/msgcatalog"},
               {"", "LYRInstallPath=/mine", "/mine|F/resources/msgcatalog"}};
  for (const auto& [application, preset, expected] : cases) {
    TestFolder folder;
    std::filesystem::create_directories(folder.path + application + "/resources/msgcatalog");
    std::filesystem::create_directories(folder.path + "/build/bin");
    std::filesystem::copy_file("/proc/self/exe", folder.path + "/build/bin/program");
    // The copy would inherit both variables from this process, so they are removed first; a preset
    // comes later in the command and is therefore set again.
    const std::string command = "cd " + folder.path + " && env -u LYRInstallPath -u LYRMsgCatalogPath PrintFolders=1 " + preset;
    ASSERT_EQ(system((command + " build/bin/program > out").c_str()), 0);
    LYRString printed = folder.Read("out").c_str();
    printed.ReplaceSubString(folder.path.c_str(), "F");
    EXPECT_EQ(printed, expected);
  }
}

TEST(Environment, TheCommandLineIsKnown) {
  LYRListValLYRUnicodeString words;
  ASSERT_EQ(LYRGetCommandLine(words), S_OK);
  ASSERT_GE(words.Size(), 1);
  // Lists count from 1, so this is the first word, the program itself.
  EXPECT_GE(words[1].SearchSubString("test_base"), 0);
}

TEST(Environment, LoadedLibrariesHavePlainNames) {
  LYRListValLYRString names;
  LYRGetLoadedLibraries(names);
  EXPECT_GT(names.Locate("LYRBase"), 0);
}

}  // namespace
