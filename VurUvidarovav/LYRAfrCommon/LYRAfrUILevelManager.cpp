/*
 * Answers which variant of the user interface applies, from environment variables, the record
 * mode, the class of the main application and the name that the frame gives. Nothing is stored
 * here, so an answer can change during a session, for instance once the frame exists.
 */
#include "LYRAfrUILevelManager.h"

#include <algorithm>
#include <initializer_list>

#include "LYRApplication.h"
#include "LYRApplicationFrame.h"
#include "LYREnvironment.h"
#include "LYRInteractiveApplication.h"
#include "LYRRecord.h"

namespace {

constexpr char kRecordLevel[] = "RAZRecordLevel";

// False while there is no main application.
bool MainApplicationIs(std::initializer_list<const char*> classes) {
  const LYRApplication* application = LYRApplication::MainApplication();
  return application &&
         std::any_of(classes.begin(), classes.end(), [&](const char* name) { return application->IsAKindOf(name); });
}

// Empty while there is no frame, so comparisons with a name then fail.
LYRUnicodeString ApplicationName() {
  LYRUnicodeString name;
  if (LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame()) frame->GetApplicationName(name);
  return name;
}

}  // namespace

// A capture notes the generation that it was made with, so that its replay takes the same branches.
int LYRAfrUILevelManager::IsPhase2UILevelOn() {
  // At the development stage this variable comes before everything else, even a capture or replay.
  if (LYRDevelopmentStage() && LYRGetEnv("R15Level")) return 0;
  LYRRecord* record = LYRRecord::GetMain();
  if (record->IsCapture()) {
    // A capture stores 2, and a replay takes any level from 1 on as yes. A record with level 0
    // replays with the answer 0.
    record->SetSoftwareRecordLevel(kRecordLevel, 2);
    return 1;
  }
  if (record->IsReplay()) return record->GetSoftwareRecordLevel(kRecordLevel) >= 1;
  // Without this variable the answer is yes. With it, only the applications listed below get a
  // yes.
  if (!LYRGetEnv("KMR_PWV_UUID")) return 1;
  return MainApplicationIs(
      {"UnitTestApplication", "RAZMacroExecutionApplication", "SYPUnitTestsRunnerSignatureApp", "QSRFeaDPUITest"});
}

int LYRAfrUILevelManager::GetUIClass() {
  const auto* application = LYRInteractiveApplication::Get();
  return application ? application->GetUIClass() : 0;
}

unsigned char LYRAfrUILevelManager::Is3DRAZNavOn() {
  const LYRUnicodeString name = ApplicationName();
  return name == "ZAR3EDez" || name == "LivoraPlayer" || name == "ZAR3EDezAuthoring" || LYRGetEnv("VEZOzivarire3R");
}

unsigned char LYRAfrUILevelManager::IsLivoraPlayerOn() { return ApplicationName().Compare("LivoraPlayer") > 0; }
unsigned char LYRAfrUILevelManager::IsDARUVOrudazOn() { return ApplicationName().Compare("DARUVOrudaz") > 0; }
int LYRAfrUILevelManager::IsRAZDebugToolsOn() { return LYRGetEnv("R201RAZInfLevel") != nullptr; }
