#pragma once

#include "LYRCommandHeader.h"

// Whether trees are drawn on an opaque background: one setting for all documents. Its state is LYRCommandHeader::CmdState::On, or
// Idle for off.
class LYRFrmTreeBackgroundManager : public LYRBaseUnknown {
  LYR_CLASS(LYRFrmTreeBackgroundManager)
 public:
  LYR_EVENT(STATE_CHANGED)
  static LYRFrmTreeBackgroundManager* GetTreeBackgroundManager();
  int GetState() const { return _state; }
  void SetState(int state);

 private:
  LYRFrmTreeBackgroundManager();
  int _state;
};

// Starts the command, then switches the background of trees. The command's constructor gets the state before the switch as
// an int*, in place of `argument`. The pointer is not valid later.
class LYRFrmTreeBackgroundHeader : public LYRCommandHeader {
  LYR_CLASS(LYRFrmTreeBackgroundHeader)
 public:
  LYRFrmTreeBackgroundHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument);
  LYRCommandHeader* Clone() override { return new LYRFrmTreeBackgroundHeader(*this); }
  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;
  const char* GetFW() const override { return LYR_FRAMEWORK; }
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRFrmTreeBackgroundHeader(const LYRFrmTreeBackgroundHeader& source);

 private:
  void FollowState();
  void StateChanged(LYRCallbackEvent event, void* manager, LYRNotification* n, void* clientData, LYRCallback id);
};
