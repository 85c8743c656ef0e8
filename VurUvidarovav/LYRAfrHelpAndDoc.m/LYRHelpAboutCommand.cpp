#include "LYRHelpAboutCommand.h"

#include "LYRApplicationFrame.h"
#include "LYRDlgPlainControls.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"

LYR_DEFINE_CLASS(LYRHelpAboutCommand, LYRFrmDialog)
LYR_CREATOR(LYRHelpAboutCommand)

LYRHelpAboutCommand::LYRHelpAboutCommand() : LYRFrmDialog(LYRFrmLayout::applicationWindow, "HelpAboutWindow", LYRDlgOK) {
  LYRUnicodeString title = "About KORVANE Platform";
  GetResourceValueFromKey("TitleKORVPlatform", title);
  SetTitle(title);
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  LYRString splashScreen;
  if (LYR_CHECK(frame, "ExpressionCheck:frame")) {
    frame->GetSplashScreen(splashScreen);
    Fill(splashScreen);
  }
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRHelpAboutCommand::CloseCB);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRHelpAboutCommand::CloseCB);
  SetVisibility(LYRDlgShown);
}

const char* LYRHelpAboutCommand::GetResourceFilename(int level) {
  return level <= 0 ? "LYRHelpAboutCommand" : LYRFrmDialog::GetResourceFilename(level - 1);
}

void LYRHelpAboutCommand::Fill(const LYRString& splashScreen) {
  auto* picture = new LYRDlgLabel(this, "appIcon");
  picture->SetIconName(splashScreen);
  picture->SetGridConstraints(0, 0, 1, 1, 2);
  if (splashScreen.IsEmpty()) picture->SetVisibility(LYRDlgHidden);
  auto* texts = new LYRDlgFrame(this, "FR");
  texts->SetGridConstraints(0, 1, 1, 1, 0);

  const auto add = [&](const char* name, const LYRUnicodeString& text) { (new LYRDlgLabel(texts, name))->SetTitle(text); };
  const auto addLevel = [&](const char* name, const char* key, const char* otherwise, const LYRString& level) {
    LYRUnicodeString text = otherwise;
    GetResourceValueFromKey(key, text);
    if (!level.IsEmpty()) add(name, text + level);
  };
  const auto& product = LYRGetProductInfo();
  add("AppliLabel", product.version);
  LYRUnicodeString legalLine;
  GetResourceValueFromKey("LegalLine", legalLine);
  add("LegalLabel", legalLine);
  addLevel("LevelLabel", "BuildDay", "Build day: ", product.buildLevel);
  addLevel("internalBuildLabel", "InternalBuild", "Internal build level: ", product.internalBuildLevel);
}

void LYRHelpAboutCommand::CloseCB(LYRCommand*, LYRNotification*, void*) { RequestDelayedDestruction(); }
