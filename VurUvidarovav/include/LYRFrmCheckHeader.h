#pragma once

#include "LYRCheckHeader.h"

// Starts the header GetCheckCommand when it is switched on, and GetUncheckCommand when it is switched off. Without an icon of its
// own it shows the icon of GetCheckCommand while it is on, and that of GetUncheckCommand while it is off. Its texts stand in the
// catalog LYRFrmCheckHeader, unless SetResourceFile names another one.
class LYRFrmCheckHeader : public LYRCheckHeader {
  LYR_CLASS(LYRFrmCheckHeader)
 public:
  explicit LYRFrmCheckHeader(const LYRString& id);
  LYRFrmCheckHeader();
  LYRCommandHeader* Clone() override;

  // IDs of the headers to start; empty: the header only switches.
  const LYRString& GetCheckCommand() const { return _checkCommand; }
  void SetCheckCommand(const LYRString& id) { _checkCommand = id; }
  const LYRString& GetUncheckCommand() const { return _uncheckCommand; }
  void SetUncheckCommand(const LYRString& id) { _uncheckCommand = id; }

  LYRString GetResourceFile(int level) override;  // what SetResourceFile has set, for every level
  using LYRCommandHeader::GetResourceFile;
  bool IsBrought() override;  // false: the program lacks the check command or the uncheck command
  LYRString GetIconName(int state) override;
  using LYRCommandHeader::GetIconName;
  LYRCommand* StartCommand() override;  // also while the header is not available
  using LYRCommandHeader::StartCommand;

 protected:
  LYRFrmCheckHeader(const LYRFrmCheckHeader& source);

 private:
  LYRCommandHeader* GetCommandHeader(int checked);  // 1: that of GetCheckCommand, 0: that of GetUncheckCommand; or null

  LYRString _checkCommand, _uncheckCommand;
  bool _asks = false, _starts = false;  // stop headers that name each other, or themselves, from calling each other for ever
};

// The frame's header "Ground", which shows whether the current 3D viewer has a ground. An LYRGroundHeader with another ID does
// not follow the viewer.
class LYRGroundHeader : public LYRFrmCheckHeader {
 public:
  explicit LYRGroundHeader(const LYRString& id) : LYRFrmCheckHeader(id) {}
  LYRCommandHeader* Clone() override;

 protected:
  LYRGroundHeader(const LYRGroundHeader& source);  // takes the state from the current viewer
};
