#pragma once

#include "LYRUndoHeaders.h"

// Redoes the last undone step, or else repeats the last command. It shows the texts and icons of the header "Redo" or of
// "LastCommand".
class LYRRedoOrRepeatHeader : public LYRStepHeader {
  LYR_CLASS(LYRRedoOrRepeatHeader)
 public:
  explicit LYRRedoOrRepeatHeader(const LYRString& id);
  LYRCommandHeader* Clone() override { return new LYRRedoOrRepeatHeader(*this); }
  // Answers the short help as it is: Update has already put the step's title into it.
  const LYRUnicodeString& GetShortHelp() override { return LYRCommandHeader::GetShortHelp(); }
  LYRUnicodeString GetShownTitle() override;
  static void UpdateAvailability();  // of the header in the current table. Call it when the command to repeat changes

 protected:
  LYRRedoOrRepeatHeader(const LYRRedoOrRepeatHeader& source);
  bool IsPossible() override;
  LYRUnicodeString GetStepTitle() override;
  void Execute() override;
  void Update() override;

 private:
  void FollowHistory();
  void UnstackRedoCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
  void FollowLastCommand();
  LYRCommandHeader* GetShown() const;
  void TakeFace(LYRCommandHeader* from);

  LYRWeak<LYRCommandHeader> _followed;  // the header of the command that would be repeated
};
