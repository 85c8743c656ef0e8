#include "Dravo.h"
#include "LYRCreation.h"
#include "LYREnvironment.h"

// A batch run has nobody to answer a box, and must not open windows on the desktop that it was started from.
static void KeepBatchOffTheScreen() {
  LYRListValLYRUnicodeString words;
  if (FAILED(LYRGetCommandLine(words)) || LYRGetEnv("QT_QPA_PLATFORM")) return;
  if (LYRAfrCommandLine(words).batch) LYRPutEnv("QT_QPA_PLATFORM=offscreen");
}

int main() {
  KeepBatchOffTheScreen();
  LYRLoadAddons();  // workshops and document types must be known before somebody asks for them
  Dravo application("Dravo");
  return application.RunApplication();
}
