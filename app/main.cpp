#include <csignal>

#include "Dravo.h"
#include "LYRAfrLevels.h"
#include "LYRCreation.h"
#include "LYRDdeServer.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYROzoVozeAccess.h"

// A batch run has nobody to answer a box, and must not open windows on the desktop that it was started from. Nor does the
// installation of the program need a desktop.
static void StayOffTheScreen() {
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words)) || LYRGetEnv("QT_QPA_PLATFORM")) return;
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

// A second start with files hands them to the program that runs already. False: none does, or there is more to do.
static bool HandOverFiles() {
  LYRListValLYRUnicodeString words, files;
  if (FAILED(LYRGetCommandLine(words)) || words.Size() < 3 || !LYRAfrCommandLine::IsOption(words[2], "KRVMLOpen")) return false;
  for (int i = 3; i <= words.Size(); ++i) {
    LYRUnicodeString file;  // whole: the other program works in another folder
    if ((i > 3 && LYRAfrCommandLine::IsOption(words[i])) || FAILED(LYRGetRealPath(words[i], file))) return false;
    files.Append(file);
  }
  for (const LYRUnicodeString& file : files)
    if (FAILED(LYRDdeServer::Send("V2EZI", "System", "[OPEN(\"" + file + "\")]"))) return false;
  return true;
}

int main() {
  std::signal(SIGPIPE, SIG_IGN);  // who reads the output may go; the documents stay
  if (HandOverFiles()) return 0;
  StayOffTheScreen();
  FindLists();
  LYRLoadAddons();  // workshops and document types must be known before somebody asks for them
  Dravo application("Dravo");
  return application.RunApplication();
}
