/*
 * Menu entries that act for an app or for a row of a list. Each header keeps a weak reference to
 * its target and copies title and help from it in StandFor, so a header can be given another
 * target later. Starting an app goes straight to the app, while choosing a row goes through the
 * controller of its list.
 */
#include "LYRAfrLauncherExperiencesCmd.h"

#include "l_LYRAfrApp.h"
#include "LYRAfrAppsMessages.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRAfrModelRoot.h"
#include "LYRCAfrComponentController.h"
#include "LYRICAfrComponent.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRAfrLauncherExperiencesCmd, LYRCheckHeader)
LYR_DEFINE_CLASS(LYRAfrLaunchPlayExperienceHeader, LYRCheckHeader)

static void SetModes(LYRCommandHeader& header) {
  typedef LYRAfrAvailabilityMode Mode;
  header.SetAvailability(Mode::Editability | Mode::SmallScale | Mode::LargeScale | Mode::Offline | Mode::ReviewMode |
                             Mode::CoReviewLeader | Mode::UWP | Mode::NRE,
                         1);
}

LYRAfrLauncherExperiencesCmd::LYRAfrLauncherExperiencesCmd(const LYRString& id, l_LYRAfrApp& app) : LYRCheckHeader(id) {
  SetModes(*this);
  StandFor(app);
}

void LYRAfrLauncherExperiencesCmd::StandFor(l_LYRAfrApp& app) {
  _app = &app;
  LYRWorkbench* workbench = LYRWorkbench::GetWorkbench(app.GetWorkbenchToStart());
  // An app without a workbench, or whose workbench has no icon, gets its own icon instead.
  const LYRString icon = workbench ? workbench->GetIconName(LYRWorkbench::NormalPanel) : LYRString();
  SetTitle(app.GetTitle());
  SetHelp(app.GetTooltip());
  for (const int state : {0, 2, 4}) SetIconName(icon.IsEmpty() ? LYRString(app.GetIcon()) : icon, state);
}

int LYRAfrLauncherExperiencesCmd::IsChecked() {
  const l_LYRAfrApp* app = _app.Get();
  // The middle test matters when there is no current app: two null pointers would otherwise
  // compare as equal and check the entry.
  return app && app->GetApp() && app->GetApp() == l_LYRAfrApp::GetCurrentApps();
}

LYRCommand* LYRAfrLauncherExperiencesCmd::StartCommand() {
  // The strong handle keeps the app alive through the base call, since the member is only weak.
  const LYRHandle<l_LYRAfrApp> app = _app.Get();
  LYRCheckHeader::StartCommand();
  if (app && FAILED(app->StartApps())) LYRAfrSayAppNotStarted();
  return nullptr;
}

LYRAfrLaunchPlayExperienceHeader::LYRAfrLaunchPlayExperienceHeader(const LYRString& id, LYRAfrListItem& row)
    : LYRCheckHeader(id) {
  SetModes(*this);
  StandFor(row);
}

void LYRAfrLaunchPlayExperienceHeader::StandFor(LYRAfrListItem& row) {
  _row = &row;
  SetTitle(row.GetDisplay());
  SetHelp(row.GetTooltip());
}

LYRAfrListItem* LYRAfrLaunchPlayExperienceHeader::GetPlayItem() const { return _row.Get(); }

LYRCommand* LYRAfrLaunchPlayExperienceHeader::StartCommand() {
  // Held for the whole call, as the list and the controller are reached through the row. A row
  // that has gone ends the command quietly.
  const LYRHandle<LYRAfrListItem> row = _row.Get();
  LYRCheckHeader::StartCommand();
  LYRAfrModelBase* list = row ? row->GetParentElement() : nullptr;
  if (!row || !LYR_CHECK(list, "pComponent")) return nullptr;
  const LYRICAfrComponent_var component = list;
  const LYRICAfrComponentController_var controller = component ? component->GetRegisterController() : nullptr;
  if (!LYR_CHECK(controller, "piController")) return nullptr;
  // Names the list as the sender and the row as the only item, so the controller sees the same
  // kind of event as from the list itself.
  const auto choice = LYRNew<LYRCAfrComponentControllerArg>("SelectionChanged", list);
  choice->SetItems({LYRBaseUnknown_var(row)});
  controller->ComponentAction(choice.Get());
  return nullptr;
}
