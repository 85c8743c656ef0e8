/*
 * Shows the state of the search for an update as a menu entry. OnMenuDeployed puts up the scanning
 * entry and sends the question; the answer arrives at UpdateCallback, which replaces the entry
 * through the same Show. Show changes one shared command header, whose argument "Button" or
 * "Label" matches what LYRAfrHelpMenuBadgeUpdateCmd tests on a click. LYRAfrDisplayUpdateBadge
 * works apart from this and sets the icons of another header.
 */
#include "LYRKORVANEUpdateUtility.h"

#include "LYRAfrHeaderServices.h"
#include "LYRAfrHelpServices.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRCommandHeader.h"
#include "LYRUpdateAnswer.h"

LYR_DEFINE_EXTENSION(LYRKORVANEUpdateUtility, LYRCAfrMenuEntryPointAdapter, "AfrHelpStandard")
LYR_ADAPTER(LYRICAfrMenuEntryPoint, LYRKORVANEUpdateUtility)
LYR_DEFINE_CLASS(LYRAfrHelpMenuBadgeUpdateCmd, LYRCommand)
LYR_CREATOR(LYRAfrHelpMenuBadgeUpdateCmd)

namespace {

constexpr char kHeader[] = "LYRAfrBadgeUpdateHdr";

struct Badge {
  const char *state, *representation;
};
constexpr Badge kScan = {"_Scan", "AfrTopBarMenu_ScanForUpdate"};
constexpr Badge kAnswers[] = {{"_Error", "AfrTopBarMenu_UpdateError"},  // in the order of LYRUpdateAnswer
                              {"_Keep", "AfrTopBarMenu_uptoDate"},
                              {"_ProposeUninstall", "AfrTopBarMenu_Update"},
                              {"_ForceUninstall", "AfrTopBarMenu_UpdateRequired"}};

void Show(const Badge& badge, bool isButton) {
  LYRCommandHeader* header = GetCmdHdr(kHeader);
  if (!header) return;
  // The key picks the texts in the catalog: "_Keep" with a button gives
  // "LYRAfrBadgeUpdateHdr_Keep_Button.Title".
  const LYRString key = LYRString(kHeader) + badge.state + (isButton ? "_Button" : "");
  const auto text = [&](const char* kind) { return LYRMsgCatalog::BuildMessage("LYRBadgeUpdateUtility", key + kind); };
  header->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  header->SetTitle(text(".Title"));
  header->SetShortHelp(text(".ShortHelp"));
  header->SetDialogLongHelp(text(".LongHelp"));
  header->SetSwitchedOn(true);
  header->SetArgument(isButton ? "Button" : "Label");

  const LYRHandle<LYRICAfrComponent> entry = LYRCAfrComponentServices::LYRCAfrGetComponent("HelpMenuUpdateCtn");
  if (!entry) return;
  const auto properties = LYRNew<LYRAfrPropertyBundle>();
  properties->PutLYRString("Command", kHeader);
  properties->PutLYRString("RepresentationType", badge.representation);
  // Clears the container first, so that an answer takes the place of the scanning entry and does
  // not stand beside it.
  entry->RemoveAll();
  entry->AddElement("LYRCmdStarter", kHeader, "", 0, properties.Get());
}

class UpdateCallback : public ZNYSysMainThreadMsgQ::Callback {
 public:
  void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message> message) override {
    const LYRUpdateAnswer answer(static_cast<const ZNYSysAppUpgradeMessage*>(message.get()));
    // The state serves as an index, so kAnswers needs a row for each value that it can take.
    Show(kAnswers[answer.state], answer.canGet);
  }
};

}  // namespace

HRESULT LYRKORVANEUpdateUtility::OnMenuDeployed(LYRICAfrComponent*) {
  if (!ZNYSysAppUpgradeToolsIsAppUpgradeActive()) return S_OK;
  // Created once and never deleted, because an answer can arrive after this method has returned.
  static ZNYSysMainThreadMsgQ::Callback* const callback = new UpdateCallback;
  Show(kScan, false);
  // If the question could not be sent, no answer will replace the scanning entry, so the error
  // does so at once.
  if (!LYRAskForUpdate(callback)) Show(kAnswers[LYRUpdateAnswer::Failed], true);
  return S_OK;
}

LYRAfrHelpMenuBadgeUpdateCmd::LYRAfrHelpMenuBadgeUpdateCmd()
    : LYRCommand(nullptr, "LYRAfrHelpMenuBadgeUpdateCmd", LYRCommandShared), _argument(LYRCommandHeader::GetCurrentArgument()) {}

LYRStatusChangeRC LYRAfrHelpMenuBadgeUpdateCmd::Activate(LYRCommand*, LYRNotification*) {
  // An empty argument launches the update too, not just "Button".
  if (_argument != "Label") ZNYSysAppUpgradeLaunchOnlineUpdate();
  RequestDelayedDestruction();
  return 0;
}

void LYRAfrDisplayUpdateBadge(int badge) {
  constexpr char kHelp[] = "LYRAfrTopBarHelpHdr";
  LYRCommandHeader* header = GetCmdHdr(kHelp);
  if (!header) header = CreateCmdHdrArgs(kHelp, "", "", nullptr, "LYRAfrStatusBarHdr", "VurUvidarovav", 1);
  if (!header) return;
  // Badge 1 gives "I_TopBarHelp_Updatebadge.png" for state 0; a number other than 1 or 2 gives the
  // plain "I_TopBarHelp.png".
  const LYRString name = LYRString("_TopBarHelp") +
                         (badge == 1   ? "_Updatebadge"
                          : badge == 2 ? "_UpdateRequiredbadge"
                                       : "") +
                         ".png";
  for (const auto& [prefix, state] : {std::pair{"I", 0}, {"IP", 2}, {"IF", 4}}) header->SetIconName(prefix + name, state);
}
