/*
 * Keeps the display entries of the context menu in step with the frame. The constructor adds the
 * lasting entries and an empty toolbar submenu; Rebuild then replaces the submenu's buttons with
 * those for the toolbars that ApplyWorkbench answers. _toolbars holds the names of the buttons now
 * in the submenu, and their headers are found again by IDs derived from these names. Rebuild also
 * subscribes to empty toolbars that cannot be customised, whose first child leads back to Rebuild
 * through FilledCB.
 */
#include "LYRAfrDialogDisplayManager.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrDialogHeaders.h"
#include "LYRAfrFlags.h"
#include "LYRAfrPanel.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrToolbars.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRCatalogs.h"
#include "LYRDlgToolBar.h"
#include "LYREnvironment.h"

LYR_DEFINE_CLASS(LYRAfrDialogDisplayManager, LYRCommand)

namespace {

constexpr char kDisplay[] = "Display_LYRAfrCtxMenuServices", kToolbars[] = "Toolbars_AfrDialogDisplayManager";
constexpr char kStatusBar[] = "StatusBar_AfrDialogDisplay", kStatusBarSeparator[] = "StatusBarSep";
constexpr char kPanels[][40] = {"AppMode_AfrDialogDisplay", "ObjectProperties_AfrDialogDisplay"};

// "AppMode_AfrDialogDisplay" becomes "AppMode_AfrDialogDisplayCheckHeader", the same ID that
// LYRAfrPanel::GetHeaderId builds, so LinkPanel reaches the header of this entry. The two
// spellings must change together.
LYRString HeaderOf(const LYRString& entry) { return entry + "CheckHeader"; }

}  // namespace

LYRAfrDialogDisplayManager::LYRAfrDialogDisplayManager() : LYRCommand(nullptr, "LYRAfrDialogDisplayManager") {
  if (!LYRGetEnv("LYRAfrStatusBarVisible")) {
    LYRAfrCtxMenuServices::AddCtxButton(kStatusBar, HeaderOf(kStatusBar), nullptr, "", kDisplay);
    if (!LYRAfrIsToolbarsBoxOn()) LYRAfrCtxMenuServices::AddCtxSeparator(kStatusBarSeparator, nullptr, "", kDisplay);
  }
  for (const char* panel : kPanels) {
    // A panel whose header does not exist yet gets no entry, and Rebuild does not add it later.
    if (LYRAfrIsToolbarsBoxOn() && LYRCommandHeader::GetHeaderFromList(HeaderOf(panel), 0))
      LYRAfrCtxMenuServices::AddCtxButton(panel, HeaderOf(panel), nullptr, "", kDisplay);
  }
  LYRAfrCtxMenuServices::AddCtxSubMenu(kToolbars, LYRMsgCatalog::BuildMessage("General", "TOOLBARS.Title"), nullptr, "",
                                       kDisplay);
}

LYRAfrDialogDisplayManager::~LYRAfrDialogDisplayManager() {
  RemoveToolbars();
  // The panels are listed by index, so a third element of kPanels has to be added here too.
  for (const char* entry : {kStatusBar, kStatusBarSeparator, kPanels[0], kPanels[1], kToolbars})
    LYRAfrCtxMenuServices::RemoveCtxButton(entry);
}

void LYRAfrDialogDisplayManager::Refresh() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (LYRAfrDialogDisplayManager* manager = frame ? frame->GetDisplayManager() : nullptr) manager->Rebuild();
}

void LYRAfrDialogDisplayManager::Rebuild() {
  if (FrameDestroyingFlag) return;
  // The old names are kept until the new entries stand. With A and B before and B and C now, only
  // the header of A is released; B keeps its header, and AddToolbar links it to the current
  // toolbar.
  const LYRListValLYRString former = RemoveToolbars();
  for (LYRCmdContainer* toolbar : LYRAfrToolbars::ApplyWorkbench()) AddToolbar(*toolbar);
  for (const LYRString& entry : former) {
    LYRCommandHeader* header = _toolbars.Locate(entry) ? nullptr : LYRCommandHeader::GetHeaderFromList(HeaderOf(entry), 0);
    if (header) header->Release();  // the table's reference
  }
  FollowEmptyToolbars();
  for (const LYRAfrPanel& panel : LYRAfrPanel::kAll) LinkPanel(panel);
}

void LYRAfrDialogDisplayManager::LinkPanel(const LYRAfrPanel& panel) {
  auto* header = LYRSysDynamicCast<LYRAfrDialogDisplayCheckHeader>(LYRCommandHeader::GetHeaderFromList(panel.GetHeaderId(), 0));
  if (!header) return;
  header->SetLinkedElement(LYRAfrToolbarsBoxManager::Get(panel));
  header->SetCAfrLinkedElementName(panel.component);
  header->SetAvailable(panel.HasContent());
}

LYRListValLYRString LYRAfrDialogDisplayManager::RemoveToolbars() {
  for (const LYRString& entry : _toolbars) LYRAfrCtxMenuServices::RemoveCtxButton(entry);
  return std::exchange(_toolbars, {});
}

void LYRAfrDialogDisplayManager::AddToolbar(LYRCmdContainer& toolbar) {
  const LYRString entry = toolbar.GetName() + "_AfrDialogDisplay";
  // Leaving before Append keeps each name once in _toolbars, and the header stays linked to the
  // first toolbar.
  if (LYRAfrCtxMenuServices::AddCtxButton(entry, HeaderOf(entry), nullptr, "", kToolbars)) return;  // two toolbars of one name
  _toolbars.Append(entry);
  auto* header = LYRSysDynamicCast<LYRAfrDialogDisplayCheckHeader>(LYRCommandHeader::GetHeaderFromList(HeaderOf(entry), 0));
  if (header)
    header->SetLinkedElement(&toolbar);
  else
    header = new LYRAfrDialogDisplayCheckHeader(HeaderOf(entry), &toolbar, "", nullptr);
  header->SetTitle(toolbar.GetTitle());
  if (LYRDlgToolBar::ToolBarsAreLocked()) {
    header->BecomeUnavailable();
  } else {
    header->BecomeAvailable();
  }
}

// A toolbar that cannot be customised is not offered while it is empty: its first entry changes the list.
void LYRAfrDialogDisplayManager::FollowEmptyToolbars() {
  for (LYRCmdAccess* access = l_LYRApplicationFrame::GetFrame()->GetChild(); access; access = access->GetNext()) {
    // Unsubscribing first keeps repeated calls from stacking callbacks, and drops the one of a
    // toolbar that has been filled since.
    RemoveSubscriberCallbacks(this, access);
    const auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(access);
    if (toolbar && toolbar->IsNoCusto() && !toolbar->GetChild())
      AddCallback(this, access, LYRCmdContainer::SetChildEvent(), &LYRAfrDialogDisplayManager::FilledCB);
  }
}

void LYRAfrDialogDisplayManager::FilledCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Rebuild(); }
