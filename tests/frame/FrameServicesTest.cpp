// Small services that the whole frame uses.
#include <dlfcn.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string_view>
#include <thread>

#include "GetNLSMessage.h"
#include "LYRAfrCommandLine.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrDumpPath.h"
#include "LYRAfrForceNotifierTransaction.h"
#include "LYRAfrFrameUtilities.h"
#include "LYRAfrFunctionUse.h"
#include "LYRAfrHttpRequest.h"
#include "LYRAfrUILevelManager.h"
#include "LYREnvironmentStatus.h"
#include "LYRFrmAbendInfo.h"
#include "LYRGetInterfaceName.h"
#include "LYRHashFrmString.h"
#include "LYRMessages.h"
#include "LYRMRUManager.h"
#include "LYRNotifier.h"
#include "LYRPathElement.h"
#include "LYRRecord.h"
#include "LYRReset.h"
#include "LYRSettingRepository.h"
#include "LYRSortedArrayPV.h"
#include "PrintTexts.h"
#include "PrivateHome.h"
#include "TestCatalogs.h"
#include "WebServer.h"

// Replaces `access` of the C library, also for the frame: each look at a file below /server takes kServerTime.
static std::atomic<int> looksOnTheServer = 0;
// Long enough that a single look cannot be mistaken for ordinary delay when the start is timed.
constexpr std::chrono::seconds kServerTime(2);
extern "C" int access(const char* path, int mode) noexcept {
  if (std::string_view(path).starts_with("/server/")) {
    // Counted before the sleep, so a look that is still waiting is seen already.
    ++looksOnTheServer;
    std::this_thread::sleep_for(kServerTime);
  }
  // With these arguments faccessat answers what the replaced function would. Calling `access` here
  // would call this very function again, without end.
  return faccessat(AT_FDCWD, path, mode, 0);
}

namespace {

struct Variable {  // sets an environment variable for the length of a scope; null: unsets it
  Variable(const char* name, const char* value) : _name(name) { value ? setenv(name, value, 1) : unsetenv(name); }
  // Unsets the variable and does not bring back a former value. The name is kept as a pointer, so
  // it must outlive the object, as a literal does.
  ~Variable() { unsetenv(_name); }
  const char* _name;
};

TEST(FrameUtilities, MenuTitlesAreShortened) {
  const LYRUnicodeString thirty = "123456789012345678901234567890";
  // Without a number in the variable, 31 characters become the first 15, three dots and the last
  // 15, while 30 stay whole. A set value cuts without dots: at its number, or at 30 if it is "x"
  // or "-3".
  const struct {
    const char* limit;
    LYRUnicodeString title, shown;
  } cases[] = {{nullptr, thirty, thirty},
               {"", thirty + "1", "123456789012345...789012345678901"},
               {"10", "123456789012", "1234567890"},
               {"x", thirty + "1", thirty},
               {"-3", thirty + "1", thirty},
               {"0", "a", ""}};
  for (const auto& [limit, title, shown] : cases) {
    const Variable variable("LYRAfrWindowMenuLength", limit);
    EXPECT_EQ(LYRAfrShortenMenuTitle(title), shown) << (limit ? limit : "unset");
  }
}

TEST(FrameUtilities, LeadingVariableOfAFolderIsExpanded) {
  const Variable variable("FrameTestFolder", "/data");
  // Just a variable at the very start is replaced, and either kind of slash ends its name. An
  // unset one becomes empty, so "$FrameTestUnset/a" gives "/a"; a later "$b" stays as it is.
  for (const auto& [path, expanded] : {std::pair{"$FrameTestFolder/a/$b", "/data/a/$b"},
                                       {"$FrameTestFolder\\a", "/data\\a"},
                                       {"$FrameTestFolder", "/data"},
                                       {"$FrameTestUnset/a", "/a"},
                                       {"a\\$b", "a\\$b"}})
    EXPECT_EQ(ExpandDirectory(path), expanded);
}

// Looks at the first letter alone, so "b" and "b2" count as equal. The test needs such a pair to
// see where duplicates go.
int ByFirstLetter(const void* a, const void* b) { return *static_cast<const char*>(a) - *static_cast<const char*>(b); }

TEST(SortedArray, KeepsItsOrderAndGrowsAsAsked) {
  // Starts with room for 2 and grows by steps of the same size: six elements take it from 2 to 4
  // to 6, where doubling would end at 8.
  LYRSortedArrayPV array(2, ByFirstLetter, ByFirstLetter, LYRSortedArrayPV::ByStep);
  char texts[][3] = {"d", "b", "f", "b2", "e", "a"};
  for (char* text : texts) array.Insert(text);
  std::string order;
  for (unsigned i = 0; i < array.Size(); ++i) order += static_cast<char*>(array.Index(i)) + std::string(" ");
  // "b2" was inserted after "b" but stands before it: a new element goes in front of its equals.
  EXPECT_EQ(order, "a b2 b d e f ");
  EXPECT_EQ(array.Capacity(), 6u);

  bool ok = true;
  for (const char* there : {"a", "d", "f"}) {
    // With `true` an element that equals one already there is refused, and `ok` reports it. The
    // array stays at six elements, on which the positions below rely.
    array.Insert(const_cast<char*>(there), true, &ok);
    EXPECT_FALSE(ok) << there;
  }
  // No valid position, so the checks below show that the lookup really wrote its answer.
  unsigned position = 99;
  EXPECT_FALSE(array.KeyLookup("c", &position));
  EXPECT_TRUE(array.KeyLookup("e", &position));
  // Counted from 0 in "a b2 b d e f", e is at 4 and d at 3.
  EXPECT_EQ(position, 4u);
  EXPECT_TRUE(array.Remove(texts[0], &position));
  EXPECT_EQ(position, 3u);
  // Five elements are left, so 5 is the first index out of range. It must be refused by Remove and
  // answered with null by Index.
  EXPECT_FALSE(array.Remove(5u, static_cast<void**>(nullptr)));
  EXPECT_EQ(array.Index(5), nullptr);

  LYRSortedArrayPV doubling;
  // The characters live just as long as the loop, so the pointers that stay in the array must not
  // be followed afterwards. The lines below ask for its capacity and empty it.
  for (char& c : std::vector<char>(102)) doubling.Insert(&c);
  EXPECT_EQ(doubling.Capacity(), 202u);
  doubling.Empty();
  doubling.Shrink();
  // Shrinking an empty array does not go down to nothing; 10 places remain.
  EXPECT_EQ(doubling.Capacity(), 10u);
}

TEST(HashFrmString, JoinsWordsOfFourBytes) {
  // The first character is the lowest byte of a word, and the words are joined by exclusive or.
  // For "abcde" the second word is 0x65, and 0x61 ^ 0x65 = 0x04 gives 0x64636204.
  for (const auto& [text, hash] : {std::pair{"", 0u}, {"abc", 0x00636261u}, {"abcd", 0x64636261u}, {"abcde", 0x64636204u}})
    EXPECT_EQ(LYRHashFrmString(text), hash) << text;
}

TEST(UILevel, FollowsRecordAndEnvironment) {
  // In mode 0 the environment decides: KMR_PWV_UUID turns the level off. In mode 2 the recorded
  // level decides, 0 giving 0 and 2 giving 1. Mode 1 answers 1 even with KMR_PWV_UUID set.
  const struct {
    int recordMode, recordLevel;
    const char *testRun, *older;
    int level;
  } cases[] = {{0, 0, nullptr, nullptr, 1}, {0, 0, "1", nullptr, 0}, {2, 0, nullptr, nullptr, 0},
               {2, 2, nullptr, nullptr, 1}, {1, 0, "1", nullptr, 1}, {0, 0, nullptr, "1", 1}};
  LYRRecord* record = LYRRecord::GetMain();
  for (const auto& row : cases) {
    const Variable testRun("KMR_PWV_UUID", row.testRun), older("R15Level", row.older);  // R15Level is for developers
    record->SetMode(row.recordMode);
    record->SetSoftwareRecordLevel("RAZRecordLevel", row.recordLevel);
    // The address of `row` minus the array gives the number of the row for the message. This needs
    // `row` to be a reference; a copy would have an unrelated address.
    EXPECT_EQ(LYRAfrUILevelManager::IsPhase2UILevelOn(), row.level) << &row - cases;
    // In mode 1 the record answers 2, whatever was set before: the row with mode 1 sets 0 and
    // still reads 2.
    EXPECT_EQ(record->GetSoftwareRecordLevel("RAZRecordLevel"), row.recordMode == 1 ? 2 : row.recordLevel);
  }
  // The main record belongs to the whole process, so the mode must not leak into the tests that
  // follow.
  record->SetMode(0);
}

// Catalogs

TEST(GetNLSMessage, AnswersNothingForWhatIsMissing) {
  EXPECT_EQ(GetNLSMessage("LYRFrmAbendInfo", "Edition"), "Edition of ");
  EXPECT_EQ(GetNLSMessage("LYRFrmAbendInfo", "NoSuchKey"), "");
  EXPECT_EQ(GetNLSMessage("NoSuchCatalog", "Title"), "");
  EXPECT_EQ(GetRSCMessage("Dravo", "ApplicationFrame.Icon.Name"), "applications-engineering");
  EXPECT_EQ(GetRSCMessage("Dravo", "NoSuchKey"), "");
}

// Traces

TEST(DumpPath, WritesOneLineForDevelopers) {
  const Variable development("LYRDevelopment", "1"), traces("LYRTraces", "LYRAfrUndoTrace;LYRAfrDumpTrace");
  // The variables have to be set before the reset, for the traces to be set up anew with them.
  LYRResetBase();
  LYRPathElement path(LYRNew<LYRMessages>().Get());
  path.AddChildElement(LYRNew<LYRFrameMessageNotification>().Get());
  // Moves the cursor of the path to its first element. The dump writes "current" in front of that
  // element, which the expected line checks.
  path.InitToTopElement();
  path.NextChildElement();
  testing::internal::CaptureStderr();
  LYRAfrDumpPath("active", &path);
  LYRAfrDumpPath("none", nullptr);
  // A null path is no error: it is written as NULL right behind its label.
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "active  current[LYRMessages] [LYRFrameMessageNotification]\nnoneNULL\n");
  LYRResetBase();
}

// Requests

TEST(HttpRequest, SendsWhatItIsGivenAndBringsTheAnswer) {
  // Keeps the request away from a proxy of the surroundings, which could not reach the server of
  // this test.
  const Variable direct("no_proxy", "*");
  const WebServer server({{"/page", Ok("text")}});
  const LYRString address(server.address);
  // The body chooses the method: an empty one is sent as GET, any other as POST with the text at
  // the end of the request.
  for (const std::string body : {"", "body END"}) {
    char* answer = nullptr;
    size_t length = 0;
    EXPECT_EQ(LYRAfrHttpRequest(address.CastToCharPtr(), "/page", body.data(), unsigned(body.size()), &answer, &length), S_OK);
    EXPECT_EQ(std::string(answer, length), "text");
    // The answer is allocated with malloc and belongs to the caller. It is read by its length, so
    // it need not end with a zero.
    free(answer);
    EXPECT_TRUE(server.last.startsWith(body.empty() ? "GET" : "POST"));
    EXPECT_TRUE(server.last.endsWith(body.c_str()));
  }
}

// Messages

class Listener : public LYREventSubscriber {
 public:
  explicit Listener(LYRMessages* messages) {
    AddCallback(this, messages, LYRMessages::InformationChanged(), &Listener::Hear);
    AddCallback(this, messages, LYRMessages::PromptChanged(), &Listener::Hear);
    AddCallback(this, messages, LYRMessages::ShortPromptChanged(), &Listener::Hear);
    AddCallback(this, messages, LYRMessages::LogChanged(), &Listener::Hear);
  }
  LYRString heard;

 private:
  void Hear(LYRCallbackEvent event, void*, LYRNotification* notification, void*, LYRCallback) {
    // Keeps the event up to its first blank, so that the log shows a short word such as
    // "Information" followed by the message.
    heard += LYRString(event, strcspn(event, " ")) + ":" +
             LYRString(static_cast<LYRFrameMessageNotification*>(notification)->GetMessage()) + " ";
  }
};

TEST(Messages, InformationAndPromptShareOnePlace) {
  const auto messages = LYRNew<LYRMessages>();
  const auto listener = LYRNew<Listener>(messages.Get());
  // A new information is announced twice, as Information and as Log. Repeating it, or setting a
  // prompt with the text that is already shown, announces nothing.
  messages->SetInformation("a");
  messages->SetInformation("a");
  messages->SetPrompt("a");
  EXPECT_TRUE(messages->ShowsInformation());
  // Now the shared place shows a prompt. The information "b" that follows has the same text, so it
  // is silent and ShowsInformation stays false.
  messages->SetPrompt("b");
  messages->SetInformation("b");
  EXPECT_FALSE(messages->ShowsInformation());
  messages->SetShortPrompt("c");
  // Short prompts are not compared with the former text, so "c" is heard twice.
  messages->SetShortPrompt("c");
  messages->SetLog("d");
  EXPECT_EQ(listener->heard, "Information:a Log:a Prompt:b Short:c Short:c Log:d ");
}

// The text for the report of an abnormal end

TEST(AbendInfo, KeepsTheLastTenCommands) {
  LYRFrmAbendInfo* info = LYRFrmAbendInfo::Get();
  info->SetDocument("Bolt");
  info->SetWorkshop(nullptr, nullptr);
  // The commands are known by their addresses alone, so plain numbers can stand for them.
  int commands[11];
  for (int i = 0; i < 11; ++i) {
    // Eleven commands go into ten places: Line0 is pushed out and Line1 becomes entry 1. Just
    // Line0 has the class "Gone", so this class in the first entry would show that the wrong one
    // went.
    info->SetCommand(LYRUnicodeString("Line").Append(i), "L", i ? "" : "Gone", "");
    info->UpdateCurrentCommand(&commands[i]);
  }
  info->UpdateCommandState(&commands[0], "OFF");  // the eleventh command has pushed it out
  info->UpdateCommandState(&commands[10], "OFF");
  const LYRString text = info->Dump();
  EXPECT_EQ(
      text.SearchSubString("?currentDoc[1]=Bolt?currentWs/Wb[1]=/(ID=)?cmdName[1]=Line1(ID=L)?cmdState[1]=ON?currentDoc[2]=Bolt"),
      0);
  EXPECT_GT(text.SearchSubString("?cmdName[10]=Line10(ID=L)?cmdState[10]=OFF"), 0) << "the last one is the most important";

  info->SetCommand("Next", "N", "", "");
  // The state must reach the newest entry with this address. Reaching the older one would change
  // Line10, which has ended, and leave Next as it was.
  info->UpdateCurrentCommand(&commands[10]);  // a new command at the address of an ended one
  info->UpdateCommandState(&commands[10], "DONE");
  EXPECT_GT(LYRString(info->Dump()).SearchSubString("?cmdName[10]=Next(ID=N)?cmdState[10]=DONE"), 0);

  info->SetWorkshop("TestShop", "TestBench");
  // UpdateCurrentCommand is not called after this, so no command object is known for the entry and
  // its state reads CREATION_FAILED. The empty second argument leaves out the "(ID=...)" part.
  info->SetCommand("Arc", "", "ArcCmd", "Arcs");
  EXPECT_GT(LYRString(info->Dump())
                .SearchSubString("?cmdState[9]=DONE?currentDoc[10]=Bolt?currentWs/Wb[10]=TestShop/(ID=TestBench)"
                                 "?cmdName[10]=Arc?cmdClass[10]=ArcCmd?cmdModul[10]=Arcs?cmdState[10]=CREATION_FAILED"),
            0);
}

// Command line

TEST(CommandLine, ReadsItsOptions) {
  const auto read = [](const char* text) {
    // The first word stands for the name of the program. Splitting at "|" and not at blanks allows
    // words such as "/tmp/a b/plan".
    LYRListValLYRUnicodeString words = LYRGetMembers(LYRUnicodeString("Dravo|") + text, "|");
    const LYRAfrCommandLine line(words);
    LYRString found;
    const auto add = [&](const char* name, const LYRUnicodeString& value) {
      if (!value.IsEmpty()) found += LYRString(name) + "=" + LYRString(value) + ";";
    };
    for (const auto& [name, on] : {std::pair{"register", line.registers},
                                   {"unregister", line.unregisters},
                                   {"help", line.help},
                                   {"batch", line.batch},
                                   {"test", line.unitTest},
                                   {"embedding", line.embedding},
                                   {"macro", line.macro},
                                   {"login", line.webLogin}})
      if (on) found += LYRString(name) + ";";
    add("maintenance", line.maintenanceFile);
    add("model", line.modelFile);
    // "Dravo" is what an unset configuration answers, so it is left out to keep the expected texts
    // short.
    if (line.configuration != "Dravo") add("configuration", line.configuration);
    add("workbench", line.workbench);
    add("app", line.app);
    for (const LYRAfrQueuedStart& start : line.starts) found += start.header + "(" + LYRString(start.argument) + ");";
    return found;
  };
  // An option takes words up to the next option, and one without words is dropped. After
  // -KRVMLOpen the next word is the model even if it reads "-h", and further words become
  // FileOpen. For a repeated -c the last counts, and -maintenance is dropped when -batch follows.
  const struct {
    const char *words, *found;
  } cases[] = {
      {"", ""},
      {"-regserver|-h", "register;help;"},
      {"/UNREGSERVER", "unregister;"},
      {"-?", "help;"},
      {"-batch|-e|FileNew|Part|Design|-E|FileExit", "batch;FileNew(Part Design);FileExit();"},
      {"-e|-batch", "batch;"},
      {"-e", ""},
      {"-e|FileSave|/tmp/a b/plan|/a.txt", "FileSave(/tmp/a b/plan /a.txt);"},  // "/a.txt" is no option
      {"-workbench|Part|Design", "workbench=Part Design;"},
      {"-workbench", ""},
      {"-app|My|App|-c|Shop|-c|Plant", "configuration=Plant;app=My App;"},
      {"-c", ""},
      {"-maintenance|rec.txt", "maintenance=rec.txt;"},
      {"-maintenance|rec.txt|-batch", "batch;"},
      {"-KRVMLOpen|-h|-embedding", "embedding;model=-h;"},
      {"-KRVMLOpen|a|b|c d|-e|FileExit", "model=a;FileOpen(b);FileOpen(c d);FileExit();"},
      {"-env|-e|-e|A|-unknown|b|-webSSO", "login;A();"},
      {"-macro|m.txt|x|-ZazEdods", "test;LYRScriptBatchCmd(m.txt x);"},
      {"a.txt|b.txt", ""},
  };
  for (const auto& row : cases) EXPECT_EQ(read(row.words), row.found) << row.words;

  const Variable testRun("KMR_PWV_TMP", "/tmp");
  // The same two files were ignored in the table above. With this variable and -batch they become
  // one FileOpen with both names.
  EXPECT_EQ(read("a.txt|b.txt|-batch"), "batch;FileOpen(a.txt b.txt);");
  {
    const Variable authorized("MacroFilesAuthorized", "True");
    EXPECT_EQ(read("-macro|m.txt|x"), "macro;LYRScriptBatchCmd(m.txt x);");
  }
  const Variable in("KMR_PWV_IN", "1"), out("KMR_PWV_OUT", "1"), forbidden("MacroFilesAuthorized", "FALSE");
  // The explicit "FALSE" wins although KMR_PWV_IN and KMR_PWV_OUT are both set.
  EXPECT_FALSE(LYRAfrCommandLine::AreMacrosAuthorized());
}

// Runs in a process of its own, for a former test may have made the LYRMRUManager of this one.
TEST(RecentFilesDeathTest, TheStartDoesNotWaitForTheirServers) {
  // This style starts the program again for the child. The "fast" style would fork, and the child
  // would inherit a manager that exists already.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto start = [] {
    const std::filesystem::path settings = std::string(getenv("HOME")) + "/.config/Dravo";
    std::filesystem::create_directories(settings);
    // The file must be there before the first call of GetMRUManager, whose duration is measured
    // below.
    std::ofstream(settings / "MRU.json") << R"({"0": "/server/a", "1": "/", "2": "/server/b", "Rescued": ["/server/c"]})";
    const auto begin = std::chrono::steady_clock::now();
    LYRMRUManager* files = LYRMRUManager::GetMRUManager();
    // One look at a file below /server takes the whole kServerTime, so even a single look during
    // the start is noticed.
    const bool waited = std::chrono::steady_clock::now() - begin >= kServerTime;
    fprintf(stderr, "%s;%s;", waited ? "late" : "at once", files->GetMRU(0).ConvertToChar());
    files->SetMRU("/x");
    const LYRSettingRepository* stored = LYRSettingRepository::GetRepository("MRU");
    for (const char* key : {"0", "1", "2", "3", "Rescued"})
      fprintf(stderr, "%s;", stored->Get(key, LYRUnicodeString()).ConvertToChar());
    std::filesystem::remove_all(getenv("HOME"));  // exit does not destroy the PrivateHome of main
    exit(0);
  };
  // The new "/x" takes place 0 and the three stored files move down by one. The entry "Rescued"
  // keeps its key. The "$" makes sure that nothing follows.
  EXPECT_EXIT(start(), testing::ExitedWithCode(0), "at once;/;/x;/server/a;/;/server/b;/server/c;$");
}

// Saving looks only once at a file that another program has put into the list: a server that is down delays each look.
TEST(RecentFiles, SavingDoesNotWaitForTheServersOfOthers) {
  LYRMRUManager* files = LYRMRUManager::GetMRUManager();
  for (const char* path : {"/server/a", "/x/b"}) files->SetMRU(path);
  // Files that this program sets itself are taken without a look, even if they lie on a server.
  EXPECT_EQ(looksOnTheServer, 0);
  std::ofstream(std::string(getenv("HOME")) + "/.config/Dravo/MRU.json") << "{\"0\": \"/server/other\"}";
  files->SetMRU("/x/b");
  // Reads the counter and clears it in one step, so that the check below counts the second save
  // alone.
  EXPECT_GT(looksOnTheServer.exchange(0), 0);
  files->SetMRU("/x/b");
  EXPECT_EQ(looksOnTheServer, 0);
}

TEST(RecentFiles, TheLastFiveWithTheLatestFirst) {
  LYRMRUManager* files = LYRMRUManager::GetMRUManager();
  const LYRSettingRepository* stored = LYRSettingRepository::GetRepository("MRU");
  const auto list = [&] {
    std::string names;
    // Goes one place beyond both ends on purpose: -1 and kFiles must answer empty texts, in the
    // manager as well as in the stored settings.
    for (int i = -1; i <= LYRMRUManager::kFiles; ++i) {
      names += files->GetMRUTitle(i).ConvertToChar();
      EXPECT_EQ(files->GetMRU(i), stored->Get(LYRString::BuildFromNum(i), LYRUnicodeString()));
    }
    return names;
  };
  // Each row continues the list of the former one. An empty path and "ISTO:12.LYRPart" change
  // nothing, a known file moves to the front, and a sixth file pushes out the last: "ebdca"
  // becomes "febdc".
  const struct {
    const char *path, *list;
  } cases[] = {{"/x/a", "a"},     {"/x/b", "ba"},    {"", "ba"},       {"ISTO:12.LYRPart", "ba"},
               {"/x/c", "cba"},   {"/y/d", "dcba"},  {"/x/b", "bdca"}, {"/x/b", "bdca"},
               {"/x/e", "ebdca"}, {"/x/f", "febdc"}, {"/x/c", "cfebd"}};
  for (const auto& [path, expected] : cases) {
    files->SetMRU(path);
    EXPECT_EQ(list(), expected) << path;
  }
  const TestFolder folder;  // of a file that another program of the user has opened meanwhile
  const std::string other = folder.Write("other", "").ConvertToChar();
  std::ofstream(std::string(getenv("HOME")) + "/.config/Dravo/MRU.json")
      << "{\"0\": \"" << other << "\", \"0Title\": \"o\", \"1\": \"/x/c\", \"1Title\": \"c\"}";
  files->SetMRU("/x/g");
  // The list is built on the file as it is now: g in front, then o and c from the other program.
  // The files f, e, b and d are no longer in it and disappear.
  EXPECT_EQ(list(), "goc");
}

TEST(EnvironmentStatus, TellsWhichFoldersCanBeUsed) {
  const TestFolder folder;
  folder.Write("LYRSettings/a", "");
  // `file` names a plain file where a folder is expected, so that the test also covers a path that
  // exists but cannot serve as a folder.
  const std::string here = folder.path, settings = here + "/LYRSettings", missing = here + "/missing", file = settings + "/a";
  // The status joins independent bits, so a row can check several findings at once. A list of
  // folders is enough if one of them exists: "missing;here" as installation gives 1, just as
  // `here` alone does below.
  const struct {
    std::string installation, user, reference;
    bool administered;
    int status;
  } cases[] = {{"", "", "", false, 2 | 16},
               {missing + ";" + here, settings, settings, false, 1},
               {missing, settings + ";" + missing, missing + ";" + here, false, 4 | 64},
               {here, file, here + ";" + missing, false, 1 | 8 | 32 | 64},
               {here, missing, missing, true, 1 | 8}};
  for (const auto& row : cases) {
    // Set for one row and unset at its end. A null value for ZNYSettingDir means that the row runs
    // without this variable.
    const Variable variables[] = {{"LYRICPath", row.installation.c_str()},
                                  {"LYRUserSettingPath", row.user.c_str()},
                                  {"LYRReferenceSettingPath", row.reference.c_str()},
                                  {"ZNYSettingDir", row.administered ? "x" : nullptr}};
    LYRUnicodeString name;
    EXPECT_EQ(LYREnvironmentStatus().CheckEnvironment(name), row.status) << row.installation << " " << row.user;
  }
}

TEST(DllMeasure, TellsWhatALoadBrings) {
  const TestFolder folder;
  const Variable developer("LYRDevelopment", "1"), out("KMR_PWV_OUT", folder.path.c_str());
  LYRResetBase();
  // TopBefore and TopAfter have to get the same name and the same `force`, since the second
  // measures against what the first took down.
  const auto measure = [&](unsigned char force, const char* library) {
    LYRAfrDllMeasure::TopBefore("Load", force);
    if (library) dlopen(library, RTLD_NOW);
    return LYRAfrDllMeasure::TopAfter(LYRAfrDllMeasure::Addin, "Load", force, 1, LYRAfrDllMeasure::LineForAll, "here");
  };
  EXPECT_EQ(measure(0, nullptr), 0);
  EXPECT_EQ(measure(1, "libanl.so.1"), 1);
  EXPECT_EQ(measure(1, nullptr), 0);
  // The measure with `force` 0 wrote nothing, so the file holds two blocks. "libanl.so.1" is
  // listed without prefix and suffix as "anl", the form that CheckNotLoadedLibraries expects too.
  EXPECT_EQ(folder.Read("LYRAfrDllMeasure_Load.txt"), "Load here\nLoad 1 anl\n\nLoad here\nLoad 0\n\n");
  EXPECT_EQ(LYRAfrDllMeasure::CheckNotLoadedLibraries({"Nothing"}), 1);
  testing::internal::CaptureStdout();
  // The library was not closed after dlopen, so it is still loaded here and the answer is 0, with
  // a message on the standard output.
  EXPECT_EQ(LYRAfrDllMeasure::CheckNotLoadedLibraries({"Nothing", "anl"}), 0);
  EXPECT_EQ(testing::internal::GetCapturedStdout(),
            "ApplicationFrame ERROR : The dynamic library anl should not be loaded at this time.\n");
  // Unset before the reset and not just at the end of the scope, so that the reset does not take
  // up the developer setting again.
  unsetenv("LYRDevelopment");
  LYRResetBase();
}

TEST(CallerTracker, WritesAFileForEachOfTenCallers) {
  const TestFolder folder;
  TestCatalogs catalogs;
  catalogs.Write("Dravo.rsc", "TestRuns.Folder = " + folder.path + "\nTestRuns.Site = farm\nTestRuns.Workspace = tmp\n");
  EXPECT_EQ(LYRAfrCallerTrackerWriteTrace("Load", "GetHeader"), E_FAIL) << "no test run";
  const Variable program("SUBPWV_PROGNAME", "/x5/tmp/x3/x2/x1/prog"), image("KMR_IMAGE_DIR", "/images/farm/7");
  // The next call for "Load" is skipped: GetCount gets S_OK but leaves no line, and the file holds
  // GetHeader alone.
  LYRAfrCallerTrackerNoTraceForNextCall("Load");
  for (const char* function : {"GetCount", "GetHeader"}) EXPECT_EQ(LYRAfrCallerTrackerWriteTrace("Load", function), S_OK);
  const std::string file = std::filesystem::directory_iterator(folder.path)->path().filename();
  EXPECT_EQ(file.rfind("Load_x5_", 0), 0u) << file;
  EXPECT_EQ(folder.Read(file.c_str()), "GetHeader | x3 x1 prog\n");
  // "Load" was the first caller, so 2 to 10 fill the ten places and the eleventh is refused.
  for (int i = 2; i <= 11; ++i)
    EXPECT_EQ(LYRAfrCallerTrackerWriteTrace(LYRUnicodeString::BuildFromNum(i), "f"), i <= 10 ? S_OK : E_FAIL) << i;
}

TEST(WWAResponsible, IsFoundInTheListsOfTheBuild) {
  const TestFolder folder;
  TestCatalogs catalogs;
  // The answer takes two steps: the source list leads from a file name to its module, and the
  // second list from the module to a name. BoxLines lies in BoxesUI.m, so file and module need not
  // be called alike.
  folder.Write("sources", "Boxes/BoxesUI.m/src/BoxLines.cpp\nBoxes/BoxFaces.m/src/BoxFaces.cpp\n");
  folder.Write("people", "- Mod:BoxesUI.m Ann Lee\n- Mod:BoxFaces.m Bo\n");
  catalogs.Write("Dravo.rsc",
                 "TestRuns.Sources = " + folder.path + "/sources\nTestRuns.Responsibles = " + folder.path + "/people\n");
  EXPECT_EQ(GetWWAResponsible("Workbench", "BoxFaces"), "") << "nobody asked for it";
  const Variable wanted("LYRAfrTrackWWAResp", "1");
  EXPECT_EQ(GetWWAResponsible("Workbench", "BoxFaces"), "Bo");
  EXPECT_EQ(GetWWAResponsible("Workbench", "BoxLines"), "Ann Lee");
  // "Box" begins both file names but is neither of them, so a search for a mere part of the name
  // would fail here.
  EXPECT_EQ(GetWWAResponsible("Workbench", "Box"), "");
}

TEST(ForceNotifierTransaction, RunsTheFunctionInOne) {
  int inside = 0;
  // Adding instead of assigning makes each mistake visible: one run inside a transaction gives 1,
  // two runs give 2, and a run outside gives 100.
  auto* command = new LYRAfrForceNotifierTransaction([&] { inside += LYRNotifier::AmIInTransaction() ? 1 : 100; });
  command->RunCommand();
  EXPECT_EQ(inside, 1);
  EXPECT_FALSE(LYRNotifier::AmIInTransaction());
  LYRCommandDeletion(command);
}

TEST(InterfaceName, KnowsThoseOfEmbedding) {
  // The fourth id begins like that of IID_IPrint but differs behind the first group, so the whole
  // id has to be compared. An unknown one still gets a text and not null.
  const struct {
    const char *id, *name;
  } cases[] = {{"00000000-0000-0000-C000-000000000046", "IID_IUnknown"},
               {"00020404-0000-0000-C000-000000000046", "IID_IEnumVARIANT"},
               {"B722BCC9-4E68-101B-A2BC-00AA00404770", "IID_IPrint"},
               {"B722BCC9-0000-0000-C000-000000000046", "*Unfamiliar IID*"},
               {"00000000-0000-0000-0000-000000000000", "IID_NULL"}};
  for (const auto& row : cases) {
    GUID id;
    ConvertStringToGUID(row.id, id);
    EXPECT_STREQ(LYRGetInterfaceName(&id), row.name);
  }
}

}  // namespace
