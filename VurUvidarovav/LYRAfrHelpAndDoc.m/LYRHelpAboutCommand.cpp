/*
 * Fills and runs the about box. The constructor either brings the box already on the screen to the
 * front and gives itself up, or builds a picture with a frame of texts beside it. If app upgrades
 * are active, AddUpdate starts a check whose answer arrives later through UpdateCallback, and
 * ShowUpdate writes it into widgets made beforehand. Titles come from the resources, with the
 * English texts in the code as a fallback.
 */
#include "LYRHelpAboutCommand.h"

#include "LYRApplicationFrame.h"
#include "LYRDlgButtons.h"
#include "LYRDlgPlainControls.h"
#include "LYREnvironment.h"
#include "LYRFrmLayout.h"
#include "LYRHelpCommands.h"
#include "LYRUpdateAnswer.h"

LYR_DEFINE_CLASS(LYRHelpAboutCommand, LYRFrmDialog)
LYR_CREATOR(LYRHelpAboutCommand)

class LYRHelpAboutCommand::UpdateCallback : public ZNYSysMainThreadMsgQ::Callback {
 public:
  explicit UpdateCallback(LYRHelpAboutCommand* box) : _box(box) {}
  void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message> message) override {
    // The answer can arrive after the box is gone; the weak pointer is then null and the answer is
    // dropped. The cast is unchecked, so this callback must receive upgrade messages only.
    if (LYRHelpAboutCommand* box = _box.Get())
      box->ShowUpdate(LYRUpdateAnswer(static_cast<const ZNYSysAppUpgradeMessage*>(message.get())));
  }

 private:
  LYRWeak<LYRHelpAboutCommand> _box;
};

LYRHelpAboutCommand::LYRHelpAboutCommand() : LYRFrmDialog(LYRFrmLayout::applicationWindow, "HelpAboutWindow", LYRDlgOK) {
  if (LYRHelpAboutCommand* former = shown.Get()) {
    former->BringToFront();
    // Destruction has to be delayed because the object is still inside its own constructor.
    RequestDelayedDestruction();
    return;
  }
  shown = this;
  if (LYRGetEnv("LYRAfrHelpAndDocTools")) LYRAfrActivateHelpAndDocTools();
  SetTitle(Text("TitleKORVPlatform", "About KORVANE Platform"));
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  LYRString picture;
  // Without a frame the box still opens, but with neither picture nor texts, as Fill is skipped.
  if (LYR_CHECK(frame, "ExpressionCheck:frame")) {
    frame->GetSplashScreen(picture);
    if (picture.IsEmpty()) frame->GetApplicationIcon(picture);
    Fill(picture);
  }
  AddAnalyseNotificationCB(this, GetWindCloseNotification(), &LYRHelpAboutCommand::CloseCB);
  AddAnalyseNotificationCB(this, GetDiaOKNotification(), &LYRHelpAboutCommand::CloseCB);
  SetVisibility(LYRDlgShown);
}

LYRHelpAboutCommand::~LYRHelpAboutCommand() {
  // The handle is set in AddUpdate only, so a box that never asked has nothing to stop.
  if (_callback) LYRStopAskingForUpdate(_callback.Get());
}

const char* LYRHelpAboutCommand::GetResourceFilename(int level) {
  // Level 0 is this class's own resource file; level 1 becomes level 0 of the base class, and so
  // on up.
  return level <= 0 ? "LYRHelpAboutCommand" : LYRFrmDialog::GetResourceFilename(level - 1);
}

void LYRHelpAboutCommand::Fill(const LYRString& pictureOrEmpty) {
  auto* picture = new LYRDlgLabel(this, "appIcon", LYRDlgHeading);
  picture->SetIconName(pictureOrEmpty);
  picture->SetGridConstraints(0, 0, 1, 1, LYRDlgNaturalSize);
  if (pictureOrEmpty.IsEmpty()) picture->SetVisibility(LYRDlgHidden);
  // The frame must exist before the Add functions run, since they create their widgets in it.
  _texts = new LYRDlgFrame(this, "FR");
  _texts->SetGridConstraints(0, 1, 1, 1, 0);

  AddRelease();
  if (ZNYSysAppUpgradeToolsIsAppUpgradeActive()) AddUpdate();
  AddLegalNotices();
}

LYRDlgLabel* LYRHelpAboutCommand::AddLabel(const char* name, const LYRUnicodeString& text) {
  auto* label = new LYRDlgLabel(_texts, name);
  label->SetTitle(text);
  return label;
}

LYRUnicodeString LYRHelpAboutCommand::Text(const char* key, const char* otherwise) {
  // The fallback is put in first, so it stays when the lookup writes nothing.
  LYRUnicodeString text = otherwise;
  GetResourceValueFromKey(key, text);
  return text;
}

void LYRHelpAboutCommand::AddRelease() {
  const auto& product = LYRGetProductInfo();
  AddLabel("AppliLabel", product.version);
  AddLabel("LegalLabel", Text("LegalLine", ""));
  AddLabel("emptyLabel1");
  // Leaving here also skips the second spacer, which would otherwise follow straight after the
  // first.
  if (product.buildLevel.IsEmpty() && product.internalBuildLevel.IsEmpty()) return;
  if (!product.buildLevel.IsEmpty()) AddLabel("LevelLabel", Text("BuildDay", "Build day: ") + product.buildLevel);
  if (!product.internalBuildLevel.IsEmpty())
    AddLabel("internalBuildLabel", Text("InternalBuild", "Internal build level: ") + product.internalBuildLevel);
  AddLabel("emptyLabel2");
}

void LYRHelpAboutCommand::AddUpdate() {
  _updateState = AddLabel("upgradeInfoLabel", Text("UpgradeInfoLabel.InProgress.Title", "Check for updates in progress..."));
  _updateName = AddLabel("upgradeInfoCommercialNameLabel");
  _getUpdate = new LYRDlgPushButton(_texts, "UpdateAppPB");
  _getUpdate->SetVisibility(LYRDlgHidden);
  AddAnalyseNotificationCB(_getUpdate, LYRDlgPushButton::GetPushBActivateNotification(), &LYRHelpAboutCommand::UpdateCB);
  AddLabel("upgradeEmptyLabel1");

  // The widgets above must exist before the question is asked, because ShowUpdate uses them
  // without a null check. If the question can't be asked, ShowUpdate runs at once with an answer
  // made from no message.
  _callback = LYRNew<UpdateCallback>(this);
  if (!LYRAskForUpdate(_callback.Get())) ShowUpdate(LYRUpdateAnswer(nullptr));
}

void LYRHelpAboutCommand::ShowUpdate(const LYRUpdateAnswer& answer) {
  // The rows are indexed by answer.state, so they must keep the order of the states in
  // LYRUpdateAnswer. A new state needs a row here, or the lookup reads past the end.
  constexpr struct {
    const char *key, *text;
  } kStates[] = {{"UpgradeInfoLabel.Failed.Title", "Check for updates failed."},
                 {"UpgradeInfoLabel.UpToDate.Title", "You are using the last available version."},
                 {"UpgradeInfoLabel.RecommendedUpd.Title", "A new version is available!"},
                 {"UpgradeInfoLabel.MandatorydUpd.Title", "A new version is required!"}};
  _updateState->SetTitle(Text(kStates[answer.state].key, kStates[answer.state].text));
  _updateName->SetTitle(answer.name);
  _getUpdate->SetTitle(answer.state == LYRUpdateAnswer::Failed ? Text("UpdateAppPB.KO.Title", "Check on web")
                                                               : Text("UpdateAppPB.OK.Title", "Get Update"));
  _getUpdate->SetVisibility(answer.canGet ? LYRDlgShown : LYRDlgHidden);
}

void LYRHelpAboutCommand::AddLegalNotices() {
  AddLabel("LegalNotices0", Text("LegalNotices0.Title", "For product information,"));
  AddLabel("LegalNotices", Text("LegalNotices1.Title", "see Legal Notices in User Assistance."));
  AddLabel("emptyLegLabel");
  auto* button = new LYRDlgPushButton(_texts, "LegalNoticesPB");
  button->SetTitle(Text("LegalNoticesPB.Title", "Legal Notices"));
  // The count includes this button and a hidden update button. With no build levels and no update
  // check there are 3 release labels, 3 legal labels and this button, so the row is 7 - 1 = 6.
  button->SetGridConstraints(_texts->GetChildCount() - 1, 0, 1, 1, LYRDlgNaturalSize);  // below all others, as wide as its title
  AddAnalyseNotificationCB(button, LYRDlgPushButton::GetPushBActivateNotification(), &LYRHelpAboutCommand::LegalNoticesCB);
}

void LYRHelpAboutCommand::CloseCB(LYRCommand*, LYRNotification*, void*) {
  // Cleared at once, so that a new box can open while this one still waits for its delayed
  // destruction.
  shown = nullptr;
  RequestDelayedDestruction();
}
void LYRHelpAboutCommand::UpdateCB(LYRCommand*, LYRNotification*, void*) { ZNYSysAppUpgradeLaunchOnlineUpdate(); }

void LYRHelpAboutCommand::LegalNoticesCB(LYRCommand*, LYRNotification*, void*) {
  // Nothing stands before ":MHURL:", so decoding gives a page in mainHelp and an empty mainHelpId.
  const LYRString notices = ":MHURL:Frontmatter/spenot.htm";
  new LYRHtmlHelpCommand(&notices);
  // Null arguments will do, as CloseCB reads none of them.
  CloseCB(nullptr, nullptr, nullptr);
}
