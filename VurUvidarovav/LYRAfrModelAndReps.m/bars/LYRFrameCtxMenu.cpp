/*
 * Fills the contextual menu step by step: display entries first, then customising and the message
 * log, then the settings of a command. For the last, AddOptions goes from the widget under the
 * menu to its button, and from there to the command by searching the workbenches for the starter
 * that shows this button. Whether the settings entry exists is settled once in _options; later
 * openings only change its page and availability.
 */
#include "LYRFrameCtxMenu.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrCtxMenuServices.h"
#include "LYRAfrUILevelManager.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandOptionsHeader.h"
#include "LYRDlgIconBox.h"

LYR_DEFINE_CLASS(LYRFrameCtxMenu, LYRDlgContextualMenu)

LYRFrameCtxMenu::LYRFrameCtxMenu(LYRDialog* parent) : LYRAccessCtxMenu(parent, "FrameContextualMenu") {}

// Level 0 is this class's own file; each higher level is passed on one lower, so level 1 asks the
// base class for its level 0.
const char* LYRFrameCtxMenu::GetResourceFilename(int level) {
  return level <= 0 ? "LYRFrameCtxMenu" : LYRAccessCtxMenu::GetResourceFilename(level - 1);
}

void LYRFrameCtxMenu::Fill(LYRCmdContainer& entries) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  if (!frame->GetDisplayManager())
    Add(entries, "toolbarsFrmCtxMenu", "ViewToolbars");
  else if (LYRCmdAccess* display = LYRAfrCtxMenuServices::GetCtxMenuServicesInstance()->GetDialogDisplayModel())
    entries.InsertBefore(display, nullptr);
  if (frame->IsAdvanced()) Add(entries, "ViewToolBars", "ViewToolBars");
  // In this mode the menu ends here, without customising, message log or command settings.
  if (LYRAfrUILevelManager::Is3DRAZNavOn()) return;
  for (const char* id : {"DragDropCustomize", "MessageLog"}) Add(entries, id, id);
  AddOptions(entries);
}

// The settings of the command under the pointer

void LYRFrameCtxMenu::AddOptions(LYRCmdContainer& entries) {
  auto* options = LYRSysDynamicCast<LYRCommandOptionsHeader>(LYRCommandHeader::GetHeaderFromList("LYRAfrCommandOptionsHdr", 0));
  LYRCommandHeader* pointed = options ? GetPointedCommand() : nullptr;
  const LYRString page = pointed ? pointed->GetOptionPage() : LYRString();
  // If the first opening is over a command without a page, the entry stays away even when a later
  // one has a page. If the first has a page, a later one without leaves the entry in place but
  // unavailable.
  if (_options == Undecided) _options = page.IsEmpty() ? Without : With;
  if (_options == Without || !options) return;
  options->SetPage(page);
  if (page.IsEmpty()) {
    options->BecomeUnavailable();
  } else {
    options->BecomeAvailable();
  }
  AddSeparator(entries, "CommandOptionsSeparator");
  Add(entries, "LYRAfrCommandOptionsStr", options->GetID());
}

LYRCommandHeader* LYRFrameCtxMenu::GetPointedCommand() const {
  const LYRDialog* button = GetMenuOrigin();
  // For an icon box the origin is the box, so its selected child is taken; with a negative
  // selection the box itself is searched for.
  if (const auto* box = LYRSysDynamicCast<LYRDlgIconBox>(GetMenuOrigin()); box && box->GetSelect() >= 0)
    button = box->GetChild(box->GetSelect());
  // The first match wins, in this order; an owner that is null is passed over by
  // FindHeaderOfButton.
  for (LYRCmdWorkbench* owner : {static_cast<LYRCmdWorkbench*>(LYRCmdWorkshop::GetGlobal()),
                                 static_cast<LYRCmdWorkbench*>(LYRCmdWorkshop::GetCurrent()), LYRCmdWorkbench::GetCurrent()})
    if (LYRCommandHeader* header = FindHeaderOfButton(owner, button)) return header;
  return nullptr;
}

// Searches depth first: a child is tested before its own children, and those before its next
// sibling.
LYRCommandHeader* LYRFrameCtxMenu::FindHeaderOfButton(LYRCmdAccess* belowOrNull, const LYRDialog* buttonOrNull) {
  if (!belowOrNull || !buttonOrNull) return nullptr;
  for (LYRCmdAccess* child = belowOrNull->GetChild(); child; child = child->GetNext()) {
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    if (starter && child->GetRep() && child->GetRep()->GetDialog() == buttonOrNull) return starter->GetHeader(0);
    if (LYRCommandHeader* header = FindHeaderOfButton(child, buttonOrNull)) return header;
  }
  return nullptr;
}
