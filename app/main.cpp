#include <csignal>

#include "Dravo.h"
#include "LYRAfrLevels.h"
#include "LYRCreation.h"
#include "LYRDdeServer.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYROzoVozeAccess.h"

// A batch run has nobody to answer a box, and must not open windows on the desktop that it was started from.
static void KeepBatchOffTheScreen() {
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words)) || LYRGetEnv("QT_QPA_PLATFORM")) return;
  if (LYRAfrCommandLine(words).batch) LYRPutEnv("QT_QPA_PLATFORM=offscreen");
}

// Lists of apps beside the other resources say what the compass offers; without them the workbenches are the apps.
static void FindLists() {
  const LYRUnicodeString folder = LYRFindPath("resources/Apps", LYRGetEnv("LYRInstallPath"));
  if (folder.IsEmpty()) return;
  LYROzoVozeAccess::SetSource(folder);
  LYRAfrSetLevel("LYRAfrActivateeAppsManagementV2", 2);
}

// A second start with a file hands it to the program that runs already. False: none does, or there is more to do.
static bool HandOverFile() {
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words)) || words.Size() != 3 || !LYRAfrCommandLine::IsOption(words[2], "KRVMLOpen")) return false;
  LYRUnicodeString file;  // whole: the other program works in another folder
  if (FAILED(LYRGetRealPath(words[3], file))) return false;
  return SUCCEEDED(LYRDdeServer::Send("V2EZI", "System", "[OPEN(\"" + file + "\")]"));
}

int main() {
  std::signal(SIGPIPE, SIG_IGN);  // who reads the output may go; the documents stay
  if (HandOverFile()) return 0;
  KeepBatchOffTheScreen();
  FindLists();
  LYRLoadAddons();  // workshops and document types must be known before somebody asks for them
  Dravo application("Dravo");
  return application.RunApplication();
}
