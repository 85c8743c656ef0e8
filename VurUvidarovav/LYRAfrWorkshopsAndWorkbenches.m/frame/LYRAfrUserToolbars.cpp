#include "LYRAfrUserToolbars.h"

#include <vector>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"

static LYRSettingRepository* Configuration() { return LYRSettingRepository::GetRepository("FrameConfig"); }
static constexpr char kTree[] = "FrameConfiguration";
static constexpr int kTreeVersion = 15;

void LYRAfrUserToolbars::Read() {
  if (!Configuration()->IsPresent(kTree, LYRCmdWorkshop::ClassName())) return;
  const auto tree = LYRNew<LYRCmdWorkshop>("Preferences", LYRCmdAccess::Default);
  if (FAILED(Configuration()->ReadObject(kTree, tree.Get()))) return;
  _frame.SetPreferences(tree.Get());
  Merge(&_frame);
}

void LYRAfrUserToolbars::Merge(LYRCmdWorkshop* workshop) {
  LYRCmdWorkshop* changes = _frame.GetWorkshop(_frame.GetPreferences(), workshop->GetName());
  if (!changes || !(changes->GetChild() || changes->GetMenu() || changes->GetWorkbench())) return;
  changes->CreateHeaders();
  const LYRScopedValue<bool> merging(_mergingActionPad, true);
  workshop->Merge(changes, 0);
}

// With the new bars the frame also holds those of the current workshop, which are stored there.
static void CopyUserToolbars(LYRCmdWorkbench& from, LYRCmdWorkbench& into) {
  const bool isFrame = &from == l_LYRApplicationFrame::GetFrame();
  for (LYRCmdAccess* toolbar = from.GetChild(); toolbar; toolbar = toolbar->GetNext()) {
    const bool isGuest = isFrame && (toolbar->IsLocal(LYRCmdAccess::Workshop) || toolbar->IsLocal(LYRCmdAccess::Config));
    if (toolbar->GetPersistence() == LYRCmdAccess::User && toolbar->GetChild() && !isGuest) into.AddChild(toolbar->Clone(1));
  }
}

static LYRHandle<LYRCmdWorkshop> GetChanges(LYRCmdWorkshop& workshop) {
  const auto changes = LYRNew<LYRCmdWorkshop>(workshop.GetName(), LYRCmdAccess::Default);
  CopyUserToolbars(workshop, *changes.Get());
  for (LYRCmdAccess* access = workshop.GetWorkbench(); access; access = access->GetNext()) {
    const auto copy = LYRNew<LYRCmdWorkbench>(access->GetName(), LYRCmdAccess::Default);
    CopyUserToolbars(*static_cast<LYRCmdWorkbench*>(access), *copy.Get());
    const bool isUsers = access->GetPersistence() == LYRCmdAccess::User;
    if (isUsers) copy->SetTitle(access->GetTitle());
    if (copy->GetChild() || isUsers) changes->AppendWorkbench(LYRHandle<LYRCmdWorkbench>(copy).Detach());
  }
  return changes->GetChild() || changes->GetWorkbench() ? changes : nullptr;
}

void LYRAfrUserToolbars::ForAllStored(const std::function<void(LYRCmdContainer&)>& visit) {
  _frame.ForAllToolbars(visit);
  for (LYRCmdWorkshop* workshop = _frame.GetPreferences(); workshop; workshop = l_LYRApplicationFrame::NextWorkshop(workshop)) {
    workshop->ForOwnToolbars(visit);
  }
}

int LYRAfrUserToolbars::Save() {
  typedef l_LYRApplicationFrame Frame;
  std::vector<LYRHandle<LYRCmdWorkshop>> all;
  for (LYRCmdWorkshop* workshop = &_frame; workshop; workshop = Frame::NextWorkshop(workshop)) {
    if (const LYRHandle<LYRCmdWorkshop> changes = GetChanges(*workshop)) all.push_back(changes);
  }
  for (LYRCmdWorkshop* former = _frame.GetPreferences(); former; former = Frame::NextWorkshop(former)) {
    if (Frame::GetWorkshop(&_frame, former->GetName())) continue;
    all.push_back(LYRHandle<LYRCmdWorkshop>::Adopt(static_cast<LYRCmdWorkshop*>(former->Clone(1))));  // nobody has entered it
  }
  for (size_t i = 1; i < all.size(); ++i) all[i - 1]->SetNext(LYRHandle<LYRCmdWorkshop>(all[i]).Detach());

  _frame.SetPreferences(all.empty() ? nullptr : all.front().Get());
  if (all.empty()) {
    Configuration()->DeleteAttr("Version");
    Configuration()->DeleteAttr(kTree);
  } else {
    Configuration()->Set("Version", kTreeVersion);
    if (FAILED(Configuration()->WriteObject(kTree, all.front().Get()))) return 0;
  }
  return SUCCEEDED(Configuration()->SaveRepository());
}
