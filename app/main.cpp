#include <algorithm>
#include <csignal>
#include <vector>

#include "Dravo.h"
#include "LYRAfrLevels.h"
#include "LYRCatalogs.h"
#include "LYRCreation.h"
#include "LYRDdeServer.h"
#include "LYRDlgNotify.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYROzoVozeAccess.h"

// A batch run has nobody to answer a box, and must not open windows on the desktop that it was started from, whatever the desktop
// has chosen for all programs. Nor does the installation of the program need a desktop.
static void StayOffTheScreen() {
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words))) return;
  const LYRAfrCommandLine line(words);
  const bool hasDisplay = LYRGetEnv("DISPLAY") || LYRGetEnv("WAYLAND_DISPLAY");
  const bool isShort = line.help || line.registers || line.unregisters;
  if (line.batch || (isShort && !hasDisplay)) LYRPutEnv("QT_QPA_PLATFORM=offscreen");
}

// Lists of apps beside the other resources say what the compass offers; without them the workbenches are the apps.
static void FindLists() {
  const LYRUnicodeString folder = LYRFindPath("resources/Apps", LYRGetEnv("LYRInstallPath"));
  if (folder.IsEmpty()) return;
  LYROzoVozeAccess::SetSource(folder);
  LYRAfrSetLevel("LYRAfrActivateeAppsManagementV2", 2);
}

// The full path of a file, for a Dravo that runs already in another folder. A missing file gets one, too: that Dravo tells the
// user. Empty: the name of the current folder cannot be read.
static LYRUnicodeString GetWholePath(const LYRUnicodeString& word) {
  LYRUnicodeString folder, file;
  if (SUCCEEDED(LYRGetRealPath(word, file))) return file;
  if (word[0] == '/' || word.SearchSubString("://") > 0) return word;
  return SUCCEEDED(LYRGetRealPath(".", folder)) ? LYRMakePath(folder, word) : LYRUnicodeString();
}

// A second start with files hands them to the program that runs already. S_FALSE: it has them, but does not react. A failure:
// none runs, or the command line asks for more than to open files.
static HRESULT HandOverFiles() {
  LYRListValLYRUnicodeString words, files;
  if (FAILED(LYRGetCommandLine(words)) || words.Size() < 3 || !LYRAfrCommandLine::IsOption(words[2], "KRVMLOpen")) return E_FAIL;
  for (int i = 3; i <= words.Size(); ++i) {
    if (i > 3 && LYRAfrCommandLine::IsOption(words[i])) return E_FAIL;
    files.Append(GetWholePath(words[i]));
    if (files[files.Size()].IsEmpty()) return E_FAIL;
  }
  constexpr int kPatience = 5000;  // milliseconds: loading a large document takes a while
  HRESULT rc = S_OK;
  for (const LYRUnicodeString& file : files) {
    rc = LYRDdeServer::Send("V2EZI", "System", "[OPEN(\"" + file + "\")]", rc == S_OK ? kPatience : 0);
    if (FAILED(rc)) return rc;
  }
  return rc;
}

// Says why the program does not start.
class Refusal : public LYRInteractiveApplication {
 public:
  explicit Refusal(const LYRUnicodeString& reason) : LYRInteractiveApplication(nullptr, "Dravo"), _reason(reason) {}
  void BeginApplication() override {
    LYRMessageBox(_reason, "Dravo", LYRDlgWarning);
    StopApplication();
  }
  int EndApplication() override { return LYRInteractiveApplication::EndApplication(), 1; }

 private:
  const LYRUnicodeString _reason;
};

// A word that is no UTF-8 cannot be held as a text: it would lead to another file. Among files to open it does no harm when there
// is no such file: the session opens the others, and says which name cannot be read.
static const char* FindUnreadable(const std::vector<const char*>& words) {
  const auto isOption = [](const char* word) { return LYRAfrCommandLine::IsOption(word); };
  const bool opensFiles = words.size() > 1 && LYRAfrCommandLine::IsOption(words[0], "KRVMLOpen") &&
                          std::none_of(words.begin() + 1, words.end(), isOption);
  for (const char* word : words) {
    if (!LYRIsUtf8(word) && !(opensFiles && LYRFileAccess(word))) return word;
  }
  return nullptr;
}

int main(int count, char** words) {
  std::signal(SIGPIPE, SIG_IGN);  // when the reader of the output ends, the program goes on
  if (const char* word = FindUnreadable({words + 1, words + count})) {
    StayOffTheScreen();
    const LYRUnicodeString name = word;
    return Refusal(LYRMsgCatalog::BuildMessage("AppCommands", "NameNotRead", &name, 1)).RunApplication();
  }
  const HRESULT handedOver = HandOverFiles();
  if (handedOver == S_OK) return 0;
  if (handedOver == S_FALSE)  // opened here as well, two programs would have one file
    return Refusal(LYRMsgCatalog::BuildMessage("Dravo", "NoReaction")).RunApplication();
  StayOffTheScreen();
  LYRPutEnv("force_s3tc_enable=true");  // else the browser sets it while threads read the environment
  FindLists();
  LYRLoadAddons();  // workshops and document types must be known before somebody asks for them
  Dravo application("Dravo");
  return application.RunApplication();
}
