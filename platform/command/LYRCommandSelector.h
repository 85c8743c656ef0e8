#pragma once

#include <vector>

#include "LYRCommand.h"
#include "LYRCommandStandardMsg.h"

// Decides which of the commands below it runs. Each editor has one; the process has one above them all.
class LYRCommandSelector : public LYRCommand {
  LYR_CLASS(LYRCommandSelector)
 public:
  LYRCommandSelector(LYRCommand* father, const LYRString& name);

  // Null: the process-wide one, made on first request. Else the nearest above that window or command, or null.
  static LYRCommandSelector* GetCommandSelectorInstance(LYRCommand* below = nullptr);
  // Where commands without a father go: the process-wide one at first, and again when the one set here dies.
  static LYRCommandSelector* GetDefaultCommandSelectorInstance();
  static void SetDefaultCommandSelectorInstance(LYRCommandSelector*);

  LYRCommand* GetActivatedCommand() const;  // null when idle; may be a selector
  int GetSelectorMode() const;              // 0 off, 1 serving (from the start), 2 its running command is left alone
  void SetSelectorMode(int mode);

  LYR_EVENT(NoMoreActivatedLYRCommand)

  // The door for everything that reaches a selector. 1 consumed, -1 passed on to the father.
  virtual int SelectorReceiveNotification(LYRCommand* sender, LYRNotification*);
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification*) override;  // goes through that door
  int LogicalDeath() override;  // cancels and destroys the commands that run or wait below; other children move up

 protected:
  ~LYRCommandSelector() override;

 private:
  friend class LYRCommand;
  friend struct LYRCommandProcess;

  bool MustWait(const LYRCommand* command, int message) const;  // whether its request would touch what must be left alone
  bool IsBusyBelow() const;
  void Seat(LYRCommand* command);      // makes it the activated command; the one before is suspended
  void StepBack(LYRCommand* command);  // from activated to suspended, without calling it
  void Free(LYRCommand* command);      // gives up its place
  void CancelAll(LYRCommand* butThis);
  void EndTurn(bool announces);  // something ended below: resumes the command suspended last, or says that there is none

  std::vector<LYRCommand*> _suspended;  // the one suspended last at the end
  LYRCommand* _active = nullptr;
  int _mode = 1;
};
