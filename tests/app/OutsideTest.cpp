// Files and messages that come from other programs of the user: a double click on his desktop, a script.
#include <gmock/gmock.h>

#include <filesystem>
#include <functional>

#include "LYRDdeServer.h"
#include "User.h"

namespace {

using testing::HasSubstr;

// Sends messages to the program that runs in this home. Others find it by the variables HOME and XDG_RUNTIME_DIR.
class Sender {
 public:
  explicit Sender(const ProgramHome& home) {
    setenv("HOME", home.folder.path.c_str(), 1);
    setenv("XDG_RUNTIME_DIR", home.folder.path.c_str(), 1);
  }
  ~Sender() {
    setenv("HOME", _home.c_str(), 1);
    unsetenv("XDG_RUNTIME_DIR");
  }
  HRESULT Send(const LYRUnicodeString& command) const {
    constexpr int kPatience = 30000;  // a busy machine runs a sanitized program slowly
    return LYRDdeServer::Send("V2EZI", "System", command, kPatience);
  }

 private:
  std::string _home = getenv("HOME");
};

bool Comes(const std::function<bool()>& thing) {
  for (int i = 0; i < 500; ++i) {
    if (thing()) return true;
    usleep(20000);
  }
  return false;
}

TEST(Outside, ASecondStartHandsItsFileToTheRunningProgram) {
  const ProgramHome home;
  const std::string name = "a bolt [M8] (new)";
  home.folder.Write((name + ".LYRPart").c_str(), "{}");
  for (const char* file : {"nut.LYRPart", "cap.LYRPart", "pin.LYRPart", "rod.LYRPart", "nail.LYRPart"})
    home.folder.Write(file, "{}");
  const ProgramHome second;  // keeps the output of the second start apart from that of the first
  const auto open = [&](std::vector<std::string> files) {
    files.insert(files.begin(), "-KRVMLOpen");
    return second.Run(files, {"HOME=" + home.folder.path, "XDG_RUNTIME_DIR=" + home.folder.path}).code;
  };
  User user(home, {}, {"-KRVMLOpen", "cap.LYRPart", "pin.LYRPart"});  // a desktop opens several files so
  EXPECT_THAT(user.TitlesWith("pin - "), HasSubstr("pin - "));
  const std::string relative = "../" + std::filesystem::path(home.folder.path).filename().string() + "/" + name + ".LYRPart";
  constexpr int kOK = 1;
  user.Answer(kOK);  // the box says which file is missing
  EXPECT_EQ(open({home.folder.path + "/rod.LYRPart", "gone.LYRPart", "b\xe4r.LYRPart", relative}), 0);
  EXPECT_THAT(user.TitlesWith(name + " - "), HasSubstr(name + " - "));

  user.Click("Window");
  EXPECT_THAT(user.Names(), HasSubstr("1 cap, 2 pin, 3 rod, 4 " + name));
  user.Key("Escape");

  user.Click("File", "Open...");
  user.Type("half a na");
  EXPECT_EQ(open({home.folder.path + "/nut.LYRPart"}), 0);
  EXPECT_THAT(user.Titles(), HasSubstr("Open")) << "the box was taken away";
  EXPECT_THAT(user.Titles(), HasSubstr(name + " - "));
  user.Key("Escape");
  EXPECT_THAT(user.TitlesWith("nut - "), HasSubstr("nut - ")) << "what came meanwhile is lost";

  user.Signal(SIGSTOP);
  const ProgramResult waiting = second.Run({"-KRVMLOpen", home.folder.path + "/nail.LYRPart"},
                                           {"HOME=" + home.folder.path, "XDG_RUNTIME_DIR=" + home.folder.path});
  user.Signal(SIGCONT);
  EXPECT_EQ(waiting.code, 1);
  EXPECT_THAT(waiting.err, HasSubstr("does not respond"));
  EXPECT_THAT(user.TitlesWith("nail - "), HasSubstr("nail - "));
}

// A program that is about to end opens no more files: it starts anew for them when it has ended.
TEST(Outside, AFileThatComesAtTheEndOpensAllTheSame) {
  const ProgramHome home;
  home.folder.Write("nut.LYRPart", "{}");
  User user(home);
  user.Key("Ctrl+N");
  user.Key("Ctrl+B");
  constexpr int kSave = 1;
  user.Answer(kSave);
  user.Key("Ctrl+Q");
  EXPECT_THAT(user.Titles(), HasSubstr("Save As"));
  const Sender sender(home);
  EXPECT_EQ(sender.Send(("[OPEN(\"" + home.folder.path + "/nut.LYRPart\")]").c_str()), S_OK);
  user.Type(home.folder.path + "/bolt");
  user.Key("Return");
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_TRUE(Comes([&] { return home.folder.Read(".config/Dravo/MRU.json").find("nut.LYRPart") != std::string::npos; }));
  EXPECT_EQ(sender.Send("[EXIT()]"), S_OK);
  EXPECT_TRUE(Comes([&] { return sender.Send("[EXIT()]") != S_OK; }));
}

TEST(Outside, MessagesStartOnlyWhatTheyMay) {
  const ProgramHome home;
  home.folder.Write("bolt.LYRPart", "{}");
  home.folder.Write("macro.txt", "x");
  User user(home);
  user.Titles();
  const Sender sender(home);
  const std::string folder = home.folder.path + "/";
  for (const std::string& refused : {"[MACRO(" + folder + "macro.txt)]", "[PRINT(" + folder + "missing.LYRPart)]",
                                     std::string("[CLOSE(x)]"), std::string("OPEN(x)")}) {
    EXPECT_EQ(sender.Send(refused.c_str()), S_OK);
  }
  EXPECT_EQ(sender.Send(("[OPEN(\"" + folder + "bolt.LYRPart\")]").c_str()), S_OK);
  EXPECT_THAT(user.TitlesWith("bolt - "), HasSubstr("bolt - "));
  EXPECT_EQ(sender.Send("[EXIT(now)]"), S_OK);
  const ProgramResult result = user.Wait();
  EXPECT_EQ(result.code, 0) << result.err;
  EXPECT_THAT(result.out, HasSubstr("command name not found :\"[CLOSE(x)]\"\n"));
  EXPECT_THAT(result.out, HasSubstr("command string not enclosed with brackets :\"OPEN(x)\"\n"));
}

TEST(Outside, AMessageStartsAMacroWhereTheyAreAuthorized) {
  const ProgramHome home;
  home.folder.Write("macro.txt", "CommandsList\n");
  User user(home, {"MacroFilesAuthorized=true"});
  user.Titles();
  const Sender sender(home);
  EXPECT_EQ(sender.Send(("[MACRO(" + home.folder.path + "/macro.txt)]").c_str()), S_OK);
  EXPECT_THAT(user.TitlesWith("Commands List"), HasSubstr("Commands List"));
}

// Printing is left to add-ons. The log of used functions shows that the command for it was started for each file.
TEST(Outside, EachFileIsPrintedBeforeTheNextCommand) {
  const ProgramHome home;
  for (const char* file : {"nut.LYRPart", "cap.LYRPart"}) home.folder.Write(file, "{}");
  const std::string folder = home.folder.path + "/";
  std::filesystem::create_directory_symlink(folder, folder + "link");
  User user(home, {"LYRAfrFunctionUse=" + folder + "used", "SUBPWV_PROGNAME=/a/test"});
  user.Titles();
  const Sender sender(home);
  for (const std::string& command :
       {"[PRINT(" + folder + "nut.LYRPart)]", "[PRINT(" + folder + "link/cap.LYRPart)]", std::string("[EXIT()]")})
    EXPECT_EQ(sender.Send(command.c_str()), S_OK);
  EXPECT_EQ(user.Wait().code, 0);
  EXPECT_THAT(home.folder.Read("used"), testing::ContainsRegex("header ImmediatePrint.*header ImmediatePrint"));
}

}  // namespace
