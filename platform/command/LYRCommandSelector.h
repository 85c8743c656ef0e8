#pragma once

#include <vector>

#include "LYRCommand.h"
#include "LYRCommandStandardMsg.h"

// Decides which command runs, of those that stand below it. Each editor has a selector; the process has one above them all.
class LYRCommandSelector : public LYRCommand {
  LYR_CLASS(LYRCommandSelector)
 public:
  LYRCommandSelector(LYRCommand* father, const LYRString& name);

  // Answers the nearest selector above the command `below`, or null. Without a command it answers the selector of the process.
  static LYRCommandSelector* GetCommandSelectorInstance(LYRCommand* below = nullptr);
  // The default selector becomes the father of commands that are constructed with a null father. It is the selector of the
  // process until another one is set, and again when that one dies.
  static LYRCommandSelector* GetDefaultCommandSelectorInstance();
  static void SetDefaultCommandSelectorInstance(LYRCommandSelector*);

  LYRCommand* GetActivatedCommand() const;  // null when idle; may be a selector
  // 1, the default: commands get the status that they request. 0: all requests wait. 2: a request waits if it would suspend or
  // end another command, and the running command gets no notifications from the selector.
  int GetSelectorMode() const;
  void SetSelectorMode(int mode);

  // Announced after a command has ended, when none is active or suspended. A new selector is silent until its first command ends.
  LYR_EVENT(NoMoreActivatedLYRCommand)

  // Does what a command requests, and hands any other notification to the activated command. 1: handled; -1: not handled.
  virtual int SelectorReceiveNotification(LYRCommand* sender, LYRNotification*);
  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification*) override;  // SelectorReceiveNotification
  // Cancels and destroys the activated command, the suspended ones and those that wait to be activated. Selectors and all other
  // children are not destroyed: they move up to this selector's father.
  int LogicalDeath() override;

 protected:
  ~LYRCommandSelector() override;

 private:
  friend class LYRCommand;
  friend struct LYRCommandProcess;

  bool MustWait(const LYRCommand* command, int message) const;  // its request would disturb a command that must be left alone
  bool IsBusyBelow() const;
  void Seat(LYRCommand* command);      // makes it the activated command; the one before is suspended
  void StepBack(LYRCommand* command);  // makes the activated command a suspended one, without calling its Desactivate
  void Free(LYRCommand* command);      // neither activated nor suspended any more
  void CancelAll(LYRCommand* butThis);
  void EndTurn(bool announces);  // after the end of a command: resumes the one suspended last, or announces that there is none

  std::vector<LYRCommand*> _suspended;  // the one suspended last at the end
  LYRCommand* _active = nullptr;
  int _mode = 1;
};
