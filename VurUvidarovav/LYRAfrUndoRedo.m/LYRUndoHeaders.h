// The command headers Undo and Redo, for menus and toolbars.
#pragma once

#include <initializer_list>

#include "LYRCommandHeader.h"

// Base of the headers Undo, Redo and RedoOrRepeat: their titles tell which step they would undo or redo. Texts and icons stand in
// the catalog "LYRFrameHeader".
class LYRStepHeader : public LYRCommandHeader {
 public:
  LYRString GetResourceFile(int level) override;
  using LYRCommandHeader::GetResourceFile;
  const LYRUnicodeString& GetShortHelp() override;
  LYRCommand* StartCommand() override;  // answers null
  using LYRCommandHeader::StartCommand;
  LYRUnicodeString GetShownTitle() override;

 protected:
  explicit LYRStepHeader(const LYRString& id) : LYRCommandHeader(id, 0) {}
  LYRStepHeader(const LYRStepHeader& source) : LYRCommandHeader(source) {}
  // Calls Update now and at each of these events, if the process has an undo history. Derived constructors end with this call.
  void Follow(std::initializer_list<LYRCallbackEvent> events);
  void HistoryCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);

  virtual bool IsPossible() = 0;
  virtual LYRUnicodeString GetStepTitle() = 0;
  virtual void Execute() = 0;
  virtual void Update();  // sets the availability by IsPossible, and announces the title
  void EndRepetition();   // GetEditor() stops repeating its command

  LYRUnicodeString _shortHelp;  // what GetShortHelp has answered last
};

class LYRUndoHeader : public LYRStepHeader {
  LYR_CLASS(LYRUndoHeader)
 public:
  explicit LYRUndoHeader(const LYRString& id);
  LYRCommandHeader* Clone() override { return new LYRUndoHeader(*this); }
  const LYRUnicodeString& GetShortHelp() override;

 protected:
  LYRUndoHeader(const LYRUndoHeader& source);
  bool IsPossible() override;
  LYRUnicodeString GetStepTitle() override;
  void Execute() override;

 private:
  void FollowHistory();
  void StatusCB(LYRCallbackEvent event, void* history, LYRNotification* n, void* clientData, LYRCallback id);
};

class LYRRedoHeader : public LYRStepHeader {
  LYR_CLASS(LYRRedoHeader)
 public:
  explicit LYRRedoHeader(const LYRString& id);
  LYRCommandHeader* Clone() override { return new LYRRedoHeader(*this); }

 protected:
  LYRRedoHeader(const LYRRedoHeader& source);
  bool IsPossible() override;
  LYRUnicodeString GetStepTitle() override;
  void Execute() override;

 private:
  void FollowHistory();
};
