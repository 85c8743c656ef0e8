/*
 * Checks how objects are made from a class name, with libraries found at run time, with a text
 * argument converted to what the constructor takes, and through initialisers that run one after
 * another. The library test starts this same program again with an environment variable set, and
 * the test of bad add-ons forks children, so that loaded libraries and crashes stay out of the
 * process that runs the other tests. The small classes further down exist for the last two tests,
 * and the initialisers among them share the string `started`.
 */
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

#include "BuildPaths.h"
#include "LYRAddonGuard.h"
#include "LYRBase.h"
#include "LYRIAlias.h"
#include "LYRReset.h"
#include "LYRTextArgument.h"
#include "PrivateHome.h"

namespace {

LYRBaseUnknown_var Create(const char* className, const char* library) {
  // Each object gets this text, and the test reads it back through LYRAliasOf to see that it
  // arrived.
  LYRString argument = "argument";
  return LYRBaseUnknown_var::Adopt(LYRCreateExternalObject(className, library, &argument));
}

// LYRCreateExternalObject looks for libraries beside its own: the test copies that one into a new folder, and runs itself again.
TEST(Creation, LibrariesAreLoadedByName) {
  namespace fs = std::filesystem;
  // Unset in the first run, which prepares the folder. Set to that folder in the second run, which
  // does the real checks.
  const char* const copied = getenv("DRAVO_TEST_LIBRARIES");
  if (!copied) {
    const TestFolder folder;
    folder.Write("addons/libABroken.so", "not a library");
    fs::copy(DRAVO_BINARY_DIR "/lib/libLYRBase.so", folder.path);
    fs::copy(DRAVO_BINARY_DIR "/lib/libTestLibrary.so", folder.path + "/addons");
    const std::string self = fs::read_symlink("/proc/self/exe");
    // The filter keeps the second run to this one test. A failed check there makes its exit status
    // nonzero, and system() hands that on, so the first run fails as well. The folder must exist
    // until system() returns.
    EXPECT_EQ(system(("DRAVO_TEST_LIBRARIES=" + folder.path + " LD_LIBRARY_PATH=" + folder.path + " '" + self +
                      "' --gtest_filter=Creation.LibrariesAreLoadedByName")
                         .c_str()),
              0);
    return;
  }
  const fs::path folder = copied;
  EXPECT_FALSE(Create("TestLateCommand", ""));
  EXPECT_FALSE(Create("TestLateCommand", "../addons/libTestLibrary"));
  EXPECT_FALSE(Create("TestLateCommand", "TestLater"));
  EXPECT_FALSE(LYRExtensionOf<LYRIAlias>("TestLateName"));
  // The name "TestLater" stands for the file libTestLater.so, which only now exists. The failed
  // search above is remembered, so the class stays unknown until LYRResetBase.
  fs::copy(folder / "addons/libTestLibrary.so", folder / "libTestLater.so");
  EXPECT_FALSE(Create("TestLateCommand", "TestLater"));  // a missing library is not looked for twice
  LYRResetBase();
  EXPECT_EQ(LYRAliasOf(Create("TestLateCommand", "TestLater").Get()), "argument");
  // Once its library is loaded, a class is found without naming the library.
  EXPECT_EQ(LYRAliasOf(Create("TestLateCommand", "").Get()), "argument");

  testing::internal::CaptureStderr();
  EXPECT_FALSE(Create("TestNoCommand", "TestLibrary"));  // "TestLibrary" has the same classes again
  EXPECT_EQ(LYRAliasOf(LYRExtensionOf<LYRIAlias>("TestLateName").Get()), "named late");
  // Of the two files in addons only libTestLibrary.so can be loaded, hence 1. The broken one costs
  // a message but does not stop the other.
  EXPECT_EQ(LYRLoadAddons(), 1);
  const std::string told = testing::internal::GetCapturedStderr();
  for (const char* line :
       {"libABroken.so is not loaded: ", "libTestLibrary.so has another class TestLateCommand: the first one counts",
        "libTestLibrary.so has another class TestLateAlias: the first one counts"})
    EXPECT_NE(told.find(line), std::string::npos) << told;
}

// An add-on that ended the program while it was loaded is not loaded again, until its file changes or the user wants it back. A
// signal from outside is not the fault of the add-on.
TEST(Creation, AnAddonThatEndedTheProgramIsLeftOut) {
  const TestFolder folder;
  const std::string library = folder.Write("libBad.so", "1").ConvertToChar();
  // Runs `crash` in a child while a guard for the library exists, and answers whether the library
  // is left out afterwards. A child that survives `crash` stops itself, which tells the parent
  // that the guard is in place and the signal from outside can be sent.
  const auto isLeftOutAfter = [&](void (*crash)(), int signalFromOutside = 0) {
    const pid_t program = fork();
    if (!program) {
      if (!freopen("/dev/null", "w", stderr)) _exit(1);
      const LYRAddonGuard guard(library);
      crash();
      raise(SIGSTOP);
      _exit(0);
    }
    int status = 0;
    // WUNTRACED makes waitpid return for a stopped child too. Without it the parent would wait for
    // a child that waits for the parent.
    waitpid(program, &status, WUNTRACED);
    if (WIFSTOPPED(status)) {
      kill(program, signalFromOutside);
      // A stopped process handles a signal such as SIGTERM only after it is continued.
      kill(program, SIGCONT);
      waitpid(program, &status, 0);
    }
    return LYRAddonGuard::IsLeftOut(library);
  };
  for (const int signal : {SIGTERM, SIGINT, SIGKILL, SIGSEGV}) EXPECT_FALSE(isLeftOutAfter([] {}, signal)) << strsignal(signal);
  // The same SIGSEGV that was forgiven above counts here, because the program raised it itself.
  EXPECT_TRUE(isLeftOutAfter([] { raise(SIGSEGV); }));
  LYRAddonGuard::Forget(library);
  EXPECT_FALSE(LYRAddonGuard::IsLeftOut(library)) << "wanted back";
  // The plus turns each lambda into a plain function pointer, so that both have one type and fit
  // in one list. Even exit(0), which reports success, counts as ending the program.
  for (const auto end : {+[] { std::terminate(); }, +[] { std::exit(0); }}) {
    LYRAddonGuard::Forget(library);
    EXPECT_TRUE(isLeftOutAfter(end));
  }
  std::filesystem::last_write_time(library, std::filesystem::file_time_type::clock::now() + std::chrono::hours(1));
  EXPECT_FALSE(LYRAddonGuard::IsLeftOut(library)) << "built anew";
}

// Classes whose constructors take an LYRString, an LYRUnicodeString or an int. A text argument is converted for the first two.
template <class A>
class TestTaker : public LYRBaseUnknown {
 public:
  // The pointer is ignored: only its type matters here.
  explicit TestTaker(A*) {}
};
class TestTakesString : public TestTaker<LYRString> {
  using TestTaker::TestTaker;
};
class TestTakesUnicode : public TestTaker<LYRUnicodeString> {
  using TestTaker::TestTaker;
};
class TestTakesNumber : public TestTaker<int> {
  using TestTaker::TestTaker;
};
LYR_CREATOR(TestTakesString, LYRString*)
LYR_CREATOR(TestTakesUnicode, LYRUnicodeString*)
LYR_CREATOR(TestTakesNumber, int*)

TEST(Creation, ATextArrivesAsTheClassTakesIt) {
  const LYRTextArgument string("TestTakesString", "", "Öl"), unicode("TestTakesUnicode", "", "Öl");
  // The cast fits only because the argument was made for a class that takes this type.
  EXPECT_EQ(*static_cast<LYRString*>(string.Get()), "Öl");
  EXPECT_EQ(*static_cast<LYRUnicodeString*>(unicode.Get()), "Öl");
  // A text cannot become an int and is refused, but an empty text is not, even for a class that
  // takes a number.
  EXPECT_TRUE(LYRTextArgument("TestTakesNumber", "", "Öl").IsRefused());
  EXPECT_FALSE(LYRTextArgument("TestTakesNumber", "", "").IsRefused());
}

// Nothing empties this string, so a second run of the initialisers in one process would give
// "abcabc".
std::string started;

template <char name>
struct TestStart : LYRIInitialize {
  HRESULT Initialize() override {
    // The letter is noted before anything can fail. Then 'a' fails by its result, 'b' by an
    // exception, and 'c' succeeds.
    started += name;
    if (name == 'b') throw std::runtime_error("as asked");
    return name == 'a' ? E_FAIL : S_OK;
  }
};
class TestStartA : public TestStart<'a'> {
  LYR_CLASS(TestStartA)
};
class TestStartB : public TestStart<'b'> {
  LYR_CLASS(TestStartB)
};
class TestStartC : public TestStart<'c'> {
  LYR_CLASS(TestStartC)
};
LYR_DEFINE_CLASS(TestStartA, LYRIInitialize)
LYR_CREATOR(TestStartA)
LYR_ADAPTER(LYRIInitialize, TestStartA)
LYR_DEFINE_EXTENSION(TestStartB, LYRIInitialize, "TestSomeStart")
LYR_ADAPTER(LYRIInitialize, TestStartB)
LYR_DEFINE_CLASS(TestStartC, LYRIInitialize)
LYR_CREATOR(TestStartC)
LYR_ADAPTER(LYRIInitialize, TestStartC)

TEST(Creation, InitialisersRunInOrderAndAFailureStopsNone) {
  LYRCheckReports reports;
  testing::internal::CaptureStderr();
  // The E_FAIL must survive although the last initialiser returns S_OK.
  EXPECT_EQ(LYRSysCallInitializer(IID_LYRIInitialize), E_FAIL);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "Error in TestSomeStart: as asked\n");
  EXPECT_EQ(started, "abc");
  EXPECT_EQ(reports.texts.Size(), 2);
}

}  // namespace
