// The headers behind the selection tools. The command of "Select" runs while no other does; traps run on top of it.
#pragma once

#include "LYRCommand.h"
#include "LYRRadioHeader.h"

// Starts the selection command of its editor, also while that is not the current one.
class LYRSelectArrowHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRSelectArrowHeader, LYRCommandHeader)
 public:
  LYRSelectArrowHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument)
      : LYRCommandHeader(id, library, className, argument, 1) {}
  LYRCommand* ExecuteCommand() override;

 protected:
  void StopCommandImpl() override;
};

bool LYRShowsIconBox(LYRCommandHeader* headerOrNull);  // its own, in toolbars

// In a toolbar an icon box with the selection command and the trap modes, each a header of its own. Its start is that of
// "Select".
class LYRSelectBoxHeader2 : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRSelectBoxHeader2, LYRCommandHeader)
 public:
  explicit LYRSelectBoxHeader2(const LYRString& id) : LYRCommandHeader(id, 1) {}
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  LYRCmdRep* CreateToolbarRep(LYRCmdStarter* starter, LYRDialog* parent) override;

 protected:
  LYRSelectBoxHeader2(const LYRSelectBoxHeader2& source) : LYRCommandHeader(source) {}

 private:
  void SelectCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);

  LYRWeak<LYRCommand> _select;
};

// The same for sessions that are recorded or replayed: one header with a fixed number of items, the first of which selects.
class LYRSelectBoxHeader : public LYRRadioHeader {
  LYR_HEADER_KIND(LYRSelectBoxHeader, LYRRadioHeader)
 public:
  explicit LYRSelectBoxHeader(const LYRString& id);
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  bool HasCheckButtons() const override { return true; }
  unsigned long GetInitialSensitivity(int item) override;
  void EnableTrapModes();  // as the current viewer can pick several objects at once
  void DisableTrapModes();

 protected:
  LYRSelectBoxHeader(const LYRSelectBoxHeader& source) : LYRRadioHeader(source) {}

 private:
  LYRCommand* StartSelection();
  LYRCommand* StartTrap(int item);
  void StopTrap();
  void Show(int item, int state);
  void SelectCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);
  void TrapEndedCB(LYRCallbackEvent event, void* command, LYRNotification* n, void* clientData, LYRCallback id);

  LYRWeak<LYRCommand> _select, _trap;
  int _trapItem = 0;
  int _pendingItem = 1;  // waits for the selection command to be active
};
