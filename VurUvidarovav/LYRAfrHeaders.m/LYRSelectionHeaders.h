// The headers behind the selection tools. The command of "Select" runs while no other command does, and while the user
// draws a trap, which is a shape around objects.
#pragma once

#include "LYRCommand.h"
#include "LYRRadioHeader.h"

// Starts the selection command of its editor, also while another editor is the current one.
class LYRSelectArrowHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRSelectArrowHeader, LYRCommandHeader)
 public:
  LYRSelectArrowHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument)
      : LYRCommandHeader(id, library, className, argument, 1) {}
  LYRCommand* ExecuteCommand() override;

 protected:
  void StopCommandImpl() override;
};

bool LYRShowsIconBox(LYRCommandHeader* headerOrNull);  // true: toolbars show it as an icon box, like every LYRRadioHeader

// Shows an icon box in toolbars, with the selection command and the trap modes, which have headers of their own. Starting this
// header starts "Select".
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

// Takes the place of LYRSelectBoxHeader2 in sessions that are recorded or replayed. It has a fixed number of items: the first one
// is the selection command, the others are traps.
class LYRSelectBoxHeader : public LYRRadioHeader {
  LYR_HEADER_KIND(LYRSelectBoxHeader, LYRRadioHeader)
 public:
  explicit LYRSelectBoxHeader(const LYRString& id);
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
  bool HasCheckButtons() const override { return true; }
  unsigned long GetInitialSensitivity(int item) override;
  void EnableTrapModes();
  void DisableTrapModes();  // for a 3D viewer with a 2D viewpoint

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
  int _pendingItem = 1;  // is started when the selection command is active
};
