/*
 * Keeps one tree background state for the whole session and lets all its headers show it. The
 * manager holds the state, writes it to the settings and announces changes. Headers copy it when
 * they are made and again at each announcement. A start runs the inherited command first and then
 * hands the resulting state to the manager, which updates the other headers.
 */
#include "LYRFrmTreeBackgroundHeader.h"

#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRFrmTreeBackgroundManager, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRFrmTreeBackgroundManager, STATE_CHANGED)
LYR_DEFINE_CLASS(LYRFrmTreeBackgroundHeader, LYRCommandHeader)

static constexpr char kSetting[] = "TreeBackground.Default";
static LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("FrameGeneral"); }

LYRFrmTreeBackgroundManager* LYRFrmTreeBackgroundManager::GetTreeBackgroundManager() {
  static LYRFrmTreeBackgroundManager* const manager = new LYRFrmTreeBackgroundManager;
  return manager;
}
LYRFrmTreeBackgroundManager::LYRFrmTreeBackgroundManager() : _state(Settings()->Get(kSetting, 0)) {}

void LYRFrmTreeBackgroundManager::SetState(int state) {
  // The new state is stored before the announcement, so that callbacks reading GetState get the
  // new one. Setting the same state again neither saves nor announces.
  if (std::exchange(_state, state) == state) return;
  Settings()->Set(kSetting, state);  // saved with the frame's other preferences
  Announce(STATE_CHANGED());
}

LYRFrmTreeBackgroundHeader::LYRFrmTreeBackgroundHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                       void* argument)
    : LYRCommandHeader(id, library, className, argument, 1) {
  FollowState();
}
LYRFrmTreeBackgroundHeader::LYRFrmTreeBackgroundHeader(const LYRFrmTreeBackgroundHeader& source) : LYRCommandHeader(source) {
  // The copy needs a subscription of its own to follow later changes.
  FollowState();
}

LYRString LYRFrmTreeBackgroundHeader::GetResourceFile(int level) {
  // Level 0 is this class's own file; level 1 asks the base class for its level 0, and so on.
  return level <= 0 ? "LYRFrameHeader" : LYRCommandHeader::GetResourceFile(level - 1);
}

void LYRFrmTreeBackgroundHeader::FollowState() {
  LYRFrmTreeBackgroundManager* manager = LYRFrmTreeBackgroundManager::GetTreeBackgroundManager();
  SetBehavior(LYRAfrHeaderCheck);
  SetCmdState(manager->GetState());
  AddCallback(this, manager, LYRFrmTreeBackgroundManager::STATE_CHANGED(), &LYRFrmTreeBackgroundHeader::StateChanged);
}

void LYRFrmTreeBackgroundHeader::StateChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetCmdState(LYRFrmTreeBackgroundManager::GetTreeBackgroundManager()->GetState());
}

LYRCommand* LYRFrmTreeBackgroundHeader::StartCommand() {
  const LYRHandle<LYRFrmTreeBackgroundHeader> self(this);
  int before = GetCmdState();
  // The command can read the state from before the start here. The argument points to a local
  // variable, so it must be cleared before this method returns.
  SetArgument(static_cast<void*>(&before));
  LYRCommand* command = LYRCommandHeader::StartCommand();
  SetArgument(nullptr);
  LYRFrmTreeBackgroundManager::GetTreeBackgroundManager()->SetState(GetCmdState());
  return command;
}
