/*
 * Runs the whole program as a separate process, with chosen words and environment variables, and
 * checks its exit code, its output, its error text and the files it leaves. A ProgramHome holds
 * the folder of settings and documents. Runs on the same home see what the earlier ones left, so
 * the order of runs matters in the tests about saved settings, while a new home begins with none
 * of that. The commands of -e run in the order given, so a Report tells of what stands before it,
 * and a list usually closes with a command that ends the program.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <set>

#include "BuildPaths.h"
#include "Program.h"

namespace {

using testing::HasSubstr;

TEST(Session, AnswersTheLauncher) {
  const ProgramHome home;
  // The same command "MissUndoTitle Pad" appears with and without these variables. It ends with 0
  // without them and with 21 with them, while "Harmless" ends with 0 even so.
  const std::vector<std::string> testRun = {"KMR_PWV_UUID=1", "ASSERT_MISSING_CMD_LYRNLS_UNDOTITLE=1"};
  // All rows share one home, so a row must not depend on settings that an earlier row could
  // change. The byte \xff in a file name is not valid UTF-8, and the message is expected to show
  // U+FFFD in its place. An end by a signal is expected as 1000 plus the number of the signal:
  // SIGABRT is 6 on Linux, which gives 1006.
  const struct {
    std::vector<std::string> words, variables;
    int code;
    // The text in out must be the entire output, whereas err is only a piece of the error text. An
    // empty err is stricter: then nothing at all may be written there.
    const char *out, *err;
  } cases[] = {
      {{"-h"}, {}, 0, "", "Usage: KORVANE [OPTIONS]"},
      {{"-regserver", "-h"}, {}, 0, "", ""},
      {{"-batch", "-e", "NoSuchCommand"}, {}, 1, "", "Dravo: NoSuchCommand is an unaccessible command."},
      {{"-batch", "-e", "FileSaveAs", "x"}, {}, 1, "", "Dravo: FileSaveAs is an unaccessible command."},
      {{"-batch", "-KRVMLOpen", "missing.LYRPart", "-e", "FileExit"}, {}, 1, "", "missing.LYRPart\" does not exist."},
      {{"-batch", "-KRVMLOpen", "c\uFFFD.LYRPart", "-e", "FileExit"}, {}, 1, "", "c\uFFFD.LYRPart\" cannot be read."},
      {{"-batch", "-e", "LYRAfrNewDocument", "Nothing", "-e", "FileExit"}, {}, 1, "", "type Nothing cannot be made."},
      {{"-batch", "-e", "FileSaveAs", "c\xff.LYRPart"},
       {},
       1,
       "",
       "Dravo: The name \"c\uFFFD.LYRPart\" cannot be read. Rename the file.\n"},
      {{"-batch", "-macro", "x", "-e", "FileExit"}, {}, 1, "", "\"x\": macros are not authorized"},
      {{"-batch", "-workbench", "Nothing", "-e", "FileExit"}, {}, 1, "", "No workbench has this name: Nothing"},
      {{"-batch", "-e", "AfrStartWorkbench", "Nothing", "-e", "FileExit"}, {}, 1, "", "can be entered: Nothing"},
      {{"-batch", "-e", "AfrStartCommand", "Nothing", "-e", "FileExit"},
       {},
       1,
       "LYRAfrStartCommandCmd Nothing\n",
       "No command has this class: Nothing"},
      {{"-batch", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "RazPropagateAddin4", "-e", "FileExit"},
       {},
       1,
       "",
       "\"Part1\" is not saved: nobody is there to choose a file."},
      {{"-batch", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "AddBox", "-e", "RenameBox", "Foo", "-e", "FileExit"},
       {},
       1,
       "",
       "RenameBox asks something, and nobody is there to answer"},
      {{"-batch", "-ZazEdods", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "AddBox", "-e", "Undo", "-e", "TreeDisplay", "-e",
        "Say", "x", "-e", "Stop"},
       {},
       0,
       "x\n",
       ""},
      {{"-batch", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "ScalePlane", "-e", "FileExit"},
       {},
       1,
       "",
       "Dravo: ScalePlane is an unaccessible command."},
      {{"-batch", "-e", "AfrDumpAppCmdsHdr", "missing/x.xml", "-e", "FileExit"},
       {},
       1,
       "",
       "Could not be written: missing/x.xml"},
      {{"-batch", "-ZazEdods", "-e", "Say", "two", "words", "-e", "Stop"}, {}, 0, "two words\n", ""},
      {{"-batch", "-ZazEdods", "-e", "AskForFrame", "-e", "Stop"}, {}, 0, "Dravo, VORNAAppTypeLib.tlb, frame\n", ""},
      {{"-batch", "-ZazEdods", "-e", "Say", "x", "-e", "FileExit"}, {"QT_QPA_PLATFORM=xcb"}, 0, "x\n", ""},
      {{}, {"QT_QPA_PLATFORM"}, 1, "", "The program cannot start: there is no display for its windows (DISPLAY=)\n"},
      {{}, {"QT_QPA_PLATFORM", "DISPLAY=:none"}, 1, "", "there is no display for its windows (DISPLAY=:none)\n"},
      {{},
       {"QT_QPA_PLATFORM", "DISPLAY=:none", "WAYLAND_DISPLAY=none"},
       1,
       "",
       "there is no display for its windows (DISPLAY=:none)"},
      {{"-h"}, {"QT_QPA_PLATFORM"}, 0, "", "Usage: KORVANE [OPTIONS]"},
      {{"-ZazEdods", "-App", "Nothing", "-unknown", "x", "-e", "Stop"},
       {},
       0,
       " --- List of supported Apps ---\nBox Style\nBox Design\n --- End of list of supported Apps ---\n",
       ""},
      {{"-ZazEdods", "-workbench", "Nothing", "-c", "Other", "-e", "Stop"}, {}, 0, "", "No workbench has this name: Nothing"},
      {{"-ZazEdods", "-e", "EndWith", "3"}, {}, 3, "", ""},
      {{"-ZazEdods", "-e", "MissUndoTitle", "Harmless", "-e", "Stop"}, testRun, 0, "Harmless\n", ""},
      {{"-ZazEdods", "-e", "MissUndoTitle", "Pad", "-e", "Stop"}, {}, 0, "Pad\n", ""},
      {{"-ZazEdods", "-e", "MissUndoTitle", "Pad", "-e", "Stop"},
       testRun,
       21,
       "Pad\nError PWV exit with code 21: Missing undo title for state command, correct the errors above to make this PWVs OK.\n",
       ""},
      {{"-ZazEdods", "-e", "Say", "x", "-e", "Crash"}, {}, 1000 + SIGABRT, "x\n", "?cmdName[3]=Crash(ID=Crash)"},
  };
  for (const auto& row : cases) {
    const ProgramResult result = home.Run(row.words, row.variables);
    // The rows have no names, so the words of the command line tell which one has failed.
    const std::string words = testing::PrintToString(row.words);
    EXPECT_EQ(result.code, row.code) << words << result.err;
    EXPECT_EQ(result.out, row.out) << words;
    // An empty string is part of every text, so for a row with an empty err this check cannot
    // fail. The next one covers that case.
    EXPECT_THAT(result.err, HasSubstr(row.err)) << words;
    // Works in both directions: unexpected error text fails a row whose err is "", and silence
    // fails a row that expects a message.
    EXPECT_EQ(result.err.empty(), !*row.err) << words << result.err;
  }
}

// A batch run opens the file of -KRVMLOpen first, then it runs the commands of -e.
TEST(Session, ABatchRunMakesAndChangesParts) {
  const ProgramHome home;
  // Counts in the saved file, not in the running program, so a box is seen only after it has been
  // written to the disk. The quotation mark in the pattern ties it to the beginning of a JSON
  // string.
  const auto countBoxes = [&] {
    const std::string part = home.folder.Read("bolt.LYRPart");
    int boxes = 0;
    // Stepping one character past each match lets the next search move on; without it the same
    // match would be found for ever.
    for (size_t at = 0; (at = part.find("\"Box ", at)) != std::string::npos; ++at) ++boxes;
    return boxes;
  };
  // Takes the words by value because it adds the end of the run to them. Any error text fails the
  // test, even when the exit code is 0.
  const auto run = [&](std::vector<std::string> words) {
    words.insert(words.end(), {"-e", "FileExit"});
    const ProgramResult result = home.Run(words);
    EXPECT_EQ(result.code, 0) << result.err;
    EXPECT_EQ(result.err, "");
  };
  run({"-batch", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "AddBox", "-e", "FileSaveAs", "bolt.LYRPart"});
  EXPECT_EQ(countBoxes(), 1);
  // The document has a file already, so RazPropagateAddin4 can save it without asking for a name;
  // with a new part the same command fails in a batch run. One box from the file and one from
  // AddBox make two.
  run({"-batch", "-KRVMLOpen", "bolt.LYRPart", "-e", "AddBox", "-e", "RazPropagateAddin4"});
  EXPECT_EQ(countBoxes(), 2);
}

// Developers can let the program end when an add-on makes it slow: when it loads a heavy library too early, or all workbenches.
TEST(Session, EndsForDevelopersWhoAskedForIt) {
  const ProgramHome home;
  // A small library of our own gets the name of the heavy one through a link, so the real one is
  // not needed. LD_PRELOAD then has it loaded before the program begins. AddressSanitizer would
  // refuse to start if its own runtime were not first among the libraries, hence the ASAN_OPTIONS
  // in that row.
  const std::string heavy = home.folder.path + "/libLYRDraftingGenModeler.so";
  std::filesystem::create_symlink(DRAVO_BINARY_DIR "/lib/libDRAVOArguments.so", heavy);
  // These messages are expected in the output and not in the error text, so the rows have no
  // column for errors. Each reason has its own exit code, 28 or 12.
  const struct {
    std::vector<std::string> words, variables;
    int code;
    const char* out;
  } cases[] = {
      {{"-batch"},
       {"LYRDevelopment=1", "LD_PRELOAD=" + heavy, "ASAN_OPTIONS=verify_asan_link_order=0"},
       28,
       "The dynamic library LYRDraftingGenModeler should not be loaded at this time."},
      {{"-ZazEdods", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "Find", "Nothing"},
       {"LYRWorkbenchPerfosAssert=1", "LYRAfrLevels=AfrNoMoreLoadWorkbenches=0"},
       12,
       "resulted in the loading of all workbenches"},
  };
  for (const auto& row : cases) {
    const ProgramResult result = home.Run(row.words, row.variables);
    EXPECT_EQ(result.code, row.code) << result.err;
    EXPECT_THAT(result.out, HasSubstr(row.out));
  }
}

// The settings are saved exactly once, whichever way the program ends.
TEST(Session, EndsInOrderByEachDoor) {
  for (const char* door : {"CloseByTitleBar", "FileExit", "Stop", "DestroyApplication", "DestroyFrame"}) {
    // A new home for each door: otherwise the settings file of the former door would satisfy the
    // last check even if this one saved nothing.
    const ProgramHome home;
    // The traces asked for here go to the error text. That text is therefore searched for the
    // message and not expected to be empty.
    const ProgramResult result = home.Run({"-ZazEdods", "-e", door}, {"LYRDevelopment=1", "LYRTraces=FRAME"});
    EXPECT_EQ(result.code, 0) << door << result.err;
    EXPECT_EQ(result.out, "") << door;
    const std::string saved = "Frame General Settings saved";
    const size_t first = result.err.find(saved);
    EXPECT_NE(first, std::string::npos) << door << result.err;
    // Searches on from just behind the first match, so a second save is noticed. If there was no
    // first match, npos + 1 wraps round to 0 and the whole text is searched again, which finds
    // nothing: then only the check above fails.
    EXPECT_EQ(result.err.find(saved, first + 1), std::string::npos) << door;
    EXPECT_THAT(home.folder.Read(".config/Dravo/FrameGeneral.json"), HasSubstr("\"FrameWidth\": 800")) << door;
  }
}

// Only what the user has chosen is stored. Without a choice that is the place of the window, and in a batch run not even that.
TEST(Session, KeepsWhatTheUserDidAndNothingElse) {
  const auto getFiles = [](const ProgramHome& home) {
    // A directory is listed in no particular order. The set sorts the names, which ElementsAre
    // needs because it compares them one by one.
    std::set<std::string> names;
    const std::string folder = home.folder.path + "/.config/Dravo";
    // Iterating over a folder that does not exist would throw. A missing folder counts as one
    // without files.
    if (std::filesystem::exists(folder))
      for (const auto& file : std::filesystem::directory_iterator(folder)) names.insert(file.path().filename());
    return names;
  };
  const std::vector<std::string> day = {"-e", "LYRAfrNewDocument", "LYRPart", "-e", "FileClose", "-e", "FileExit"};
  // The first word is the mode of the run. It is exchanged for -batch below, so it must stay at
  // index 0.
  std::vector<std::string> words = {"-ZazEdods"};
  words.insert(words.end(), day.begin(), day.end());
  for (const char* look : {"LYRAfrLevels=Look=0", "LYRAfrLevels=Look=1"}) {
    const ProgramHome home;
    EXPECT_EQ(home.Run(words, {look}).code, 0) << look;
    // The list is exact: one more file fails the test, even if its content is harmless.
    EXPECT_THAT(getFiles(home), testing::ElementsAre("FrameGeneral.json", "UserProfileRepository.json")) << look;
    EXPECT_THAT(home.folder.Read(".config/Dravo/FrameGeneral.json"), HasSubstr("FrameWidth")) << look;
  }
  const ProgramHome batch;
  words[0] = "-batch";
  // Index 4 is the "-e" in front of FileClose, after the mode, "-e", "LYRAfrNewDocument" and
  // "LYRPart". So the workbench is entered and the part saved while the document is still open.
  words.insert(words.begin() + 4, {"-e", "AfrStartWorkbench", "BoxStyleWorkbench", "-e", "FileSaveAs", "bolt.LYRPart"});
  EXPECT_EQ(batch.Run(words).code, 0);
  // The batch run has entered a workbench and saved a file, and still neither may leave a trace in
  // the settings.
  for (const char* file : {"AfrWorkbenches.json", "MRU.json"}) EXPECT_FALSE(getFiles(batch).contains(file)) << file;
  EXPECT_THAT(batch.folder.Read(".config/Dravo/FrameGeneral.json"), testing::Not(HasSubstr("FrameWidth")));
}

// The program ends although "FileClose", the header that closes documents, is unavailable.
TEST(Session, EndsWithADocumentThatCannotBeClosed) {
  const ProgramHome home;
  // Forbid must come after the document is made and before FileExit, so that the program has an
  // open document when it wants to end.
  const ProgramResult result =
      home.Run({"-ZazEdods", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "Forbid", "FileClose", "-e", "FileExit"}, {}, 20);
  EXPECT_EQ(result.code, 0) << result.err;
}

// Settings for all users stand in the folder of the administrator.
TEST(Session, AdministratorsSetWhatAllUsersBeginWith) {
  const ProgramHome home;
  // Holds the whole assignment for the environment and not just the path.
  const std::string folder = "LYRReferenceSettingPath=" + home.folder.path + "/all";
  const std::vector<std::string> words = {"-ZazEdods", "-e", "Report", "-e", "Place", "40,50,700,500", "-e", "CloseByTitleBar"};
  std::vector<std::string> administrator = words;
  home.folder.Write("bolt.LYRPart", "{}");
  // Goes in before the last two words, "-e" and "CloseByTitleBar"; after them the window would be
  // closed before the file is opened. Opening a file gives the program something it could list as
  // recent.
  administrator.insert(administrator.end() - 2, {"-e", "OpenBox", home.folder.path + "/bolt.LYRPart"});
  administrator.push_back("-admin");
  EXPECT_THAT(home.Run(administrator, {folder}).out, HasSubstr("title Dravo : Administration Mode\n"));
  EXPECT_EQ(home.folder.Read(".config/Dravo/FrameGeneral.json"), "");
  EXPECT_EQ(home.folder.Read("all/MRU.json"), "") << "his files are nobody else's recent ones";
  EXPECT_THAT(home.Run(administrator).err, HasSubstr("LYRReferenceSettingPath")) << "nothing would be kept";
  // Report stands before Place in the words, so the place it prints was not set by this run. It
  // can only be the one that the administrator's run left in the shared folder.
  const std::string user = home.Run(words, {folder}).out;
  EXPECT_THAT(user, HasSubstr("window 40,50 700x500"));
  // The line break is part of the check: with "Administration Mode" in the title, the text would
  // not match.
  EXPECT_THAT(user, HasSubstr("title Dravo\n"));
}

// -workbench takes the name or title of a workbench, and enters it when the document is open. The commands of -e follow.
TEST(Session, EntersTheWorkbenchThatWasAskedFor) {
  const ProgramHome home;
  // Prepares the file for the runs below. SaveAs gets the bare name "bolt", and they open it as
  // "bolt.LYRPart".
  home.Run({"-ZazEdods", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "SaveAs", "bolt", "-e", "Stop"});
  // The same workbench, first by its name in one word, then by its title, which arrives as two
  // separate words.
  for (const std::vector<std::string>& workbench : {std::vector<std::string>{"BoxStyleWorkbench"}, {"Box", "Style"}}) {
    std::vector<std::string> words = {"-ZazEdods", "-e",   "Report",    "-e", "FileOpen", home.folder.path + "/bolt.LYRPart",
                                      "-e",        "Stop", "-workbench"};
    // The words of the workbench come last, so nothing after them can be taken for a part of a
    // title that has several words.
    words.insert(words.end(), workbench.begin(), workbench.end());
    const ProgramResult result = home.Run(words, {"KMR_PWV_TMP=/tmp"});
    EXPECT_EQ(result.code, 0) << result.err;
    EXPECT_THAT(result.out, HasSubstr("BoxStyleWorkbenchToolbar")) << workbench.front();
  }
  // No file is opened here, so the title "Part1" belongs to a new document.
  const ProgramResult alone = home.Run({"-ZazEdods", "-workbench", "BoxStyleWorkbench", "-e", "Report", "-e", "Stop"});
  EXPECT_THAT(alone.out, HasSubstr("title Part1 - Dravo")) << "it brings a document of its kind";
}

TEST(Session, OpensAFileByTheClassOfTheCommand) {
  const ProgramHome home;
  home.folder.Write("bolt.LYRPart", "{}");
  // The path is given without its ending although the file is bolt.LYRPart: the command OpenBox
  // has to supply the type.
  const ProgramResult result = home.Run({"-ZazEdods", "-e", "OpenBox", home.folder.path + "/bolt", "-e", "Report", "-e", "Stop"});
  EXPECT_THAT(result.out, HasSubstr("title bolt - Dravo")) << result.err;
}

TEST(Session, StartCommandsWaitForEachOther) {
  const ProgramHome home;
  const ProgramResult result =
      home.Run({"-ZazEdods", "-e", "ShowBox", "-e", "Say", "next", "-e", "Fail", "-e", "Say", "last", "-e", "FileExit"});
  EXPECT_EQ(result.code, 0);
  // The order is the point: "next" may appear only after the box has closed. "last" shows that the
  // exception of Fail does not stop the commands behind it, and the exit code stays 0.
  EXPECT_EQ(result.out, "box opens\nbox closes\nnext\nlast\n");
  EXPECT_THAT(result.err, HasSubstr("Runtime exception"));
}

// From the second start on, the window has the place and size that the user gave it.
TEST(Session, FirstStartAndThoseAfterIt) {
  const ProgramHome home;
  const auto start = [&](std::vector<std::string> more) {
    // Report comes before the words in "more", so each run prints what the former runs left and
    // not what it does itself.
    std::vector<std::string> words = {"-ZazEdods", "-e", "RAZInitSession", "-e", "Report", "-e", "Rest"};  // no second session
    words.insert(words.end(), more.begin(), more.end());
    words.insert(words.end(), {"-e", "CloseByTitleBar"});
    const ProgramResult result = home.Run(words);
    EXPECT_EQ(result.code, 0);
    EXPECT_EQ(result.err, "");
    return result.out;
  };
  // The output is compared as a whole, from the first line to the last. Only the lists of menus
  // and toolbars are left open, since they do not matter here.
  const char* others =
      "title Dravo\n"
      "menus .*\n"
      "toolbars .*\n"
      "other windows \n"
      "power input shown\n"
      "status shown Welcome to Dravo\n"
      "sleeps\n";
  // The three runs form a chain. The first prints the size of a fresh start and then moves the
  // window to 40,50. The second prints that place and then maximizes. The third starts maximized,
  // at 796x796.
  EXPECT_THAT(start({"-e", "Place", "40,50,700,500"}), testing::MatchesRegex(std::string("window 0,0 800x700 shown\n") + others));
  EXPECT_THAT(start({"-e", "Maximize"}), testing::MatchesRegex(std::string("window 40,50 700x500 shown\n") + others));
  EXPECT_THAT(start({}), testing::MatchesRegex(std::string("window 0,0 796x796 shown\n") + others));
  // Maximizing must not overwrite the size that the user gave: the width stays 700 although the
  // last window was 796 wide.
  EXPECT_THAT(home.folder.Read(".config/Dravo/FrameGeneral.json"), HasSubstr("\"FrameWidth\": 700"));
}

// The place of the window may have been saved on a larger screen or on one that has gone.
TEST(Session, TheWindowIsOnTheScreenAsAWhole) {
  const ProgramHome home;
  home.folder.Write(".config/Dravo/FrameGeneral.json",
                    R"({"FrameWidth": 100000, "FrameHeight": 2160, "FrameWidthPosition": 300, "FrameHeightPosition": 300})");
  // Both sizes are too large for the screen, so the window is cut down to 800x760 and moved from
  // 300,300 to the corner.
  EXPECT_THAT(home.Run({"-ZazEdods", "-e", "Report", "-e", "Stop"}).out, HasSubstr("window 0,0 800x760 shown"));
  home.folder.Write(".config/Dravo/FrameGeneral.json",  // a place on a screen that has gone
                    R"({"FrameWidth": 500, "FrameHeight": 400, "FrameWidthPosition": 5000, "FrameHeightPosition": 3000})");
  // This size fits and is kept; only the place changes. 299 + 500 = 799 and 359 + 400 = 759, so
  // the window ends just within the 800 by 760 of the case above.
  EXPECT_THAT(home.Run({"-ZazEdods", "-e", "Report", "-e", "Stop"}).out, HasSubstr("window 299,359 500x400 shown"))
      << "with room for its title bar";
}

// The program goes on when nobody reads its output any more (SIGPIPE): the user's documents would be lost.
TEST(Session, OutlivesTheReaderOfItsOutput) {
  const ProgramHome home;
  // Start does not wait for the end of the program. The loop below waits for the first output, and
  // stops as well if the program ends early, since it would otherwise never finish.
  const pid_t program = home.Start({"-ZazEdods", "-e", "Say", "x"});
  while (home.folder.Read("out").empty() && waitpid(program, nullptr, WNOHANG) == 0) usleep(20000);
  // The output goes to the file "out", where no reader can disappear, so the signal is sent
  // directly. Its default action would end the program.
  kill(program, SIGPIPE);
  usleep(100000);
  // With WNOHANG, 0 means that the child is still running; after its end, its process id would
  // come back.
  EXPECT_EQ(waitpid(program, nullptr, WNOHANG), 0);
  // No command has told the program to end, and SIGKILL cannot be caught or ignored. The waitpid
  // after it collects the child before its home goes away.
  kill(program, SIGKILL);
  waitpid(program, nullptr, 0);
}

TEST(Session, TellsDevelopersWhatItUses) {
  const ProgramHome home;
  const ProgramResult result =
      home.Run({"-batch", "-e", "LYRAfrNewDocument", "LYRPart", "-e", "FileExit"},
               {"LYRDevelopment=1", "LYRAfrDllMeasure=BoxWorkshop", "SUBPWV_PROGNAME=/tests/parts/new/linux/prog",
                "LYRAfrFunctionUse=" + home.folder.path + "/uses"});
  EXPECT_EQ(result.code, 0);
  const std::string uses = home.folder.Read("uses");
  // The words come from the path in SUBPWV_PROGNAME: of /tests/parts/new/linux/prog, "parts",
  // "linux" and "prog" are printed and "new" is not.
  EXPECT_THAT(uses, testing::StartsWith("\nparts linux prog Afr  Starting command header "));
  EXPECT_THAT(uses, HasSubstr("\nparts linux prog Afr  Workbench: BoxWorkbench (Box Design)\n"));
  // The number differs from run to run, so only its form is checked. The pattern must match the
  // whole file, which therefore has a single line.
  EXPECT_THAT(home.folder.Read(".cache/Dravo/LYRAfrDllMeasure_BoxWorkshop.txt"), testing::MatchesRegex("BoxWorkshop [0-9]+\n"));
}

}  // namespace
