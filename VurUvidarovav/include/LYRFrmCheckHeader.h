#pragma once

#include "LYRCheckHeader.h"

// Starts one header when it is switched on and another when it is switched off. Without an icon of its own it shows theirs.
class LYRFrmCheckHeader : public LYRCheckHeader {
  LYR_CLASS(LYRFrmCheckHeader)
 public:
  explicit LYRFrmCheckHeader(const LYRString& id);
  LYRFrmCheckHeader();
  LYRCommandHeader* Clone() override;

  const LYRString& GetCheckCommand() const { return _checkCommand; }  // IDs of headers
  void SetCheckCommand(const LYRString& id) { _checkCommand = id; }
  const LYRString& GetUncheckCommand() const { return _uncheckCommand; }
  void SetUncheckCommand(const LYRString& id) { _uncheckCommand = id; }

  LYRString GetResourceFile(int level) override;  // its only catalog
  using LYRCommandHeader::GetResourceFile;
  bool IsBrought() override;  // its commands are
  LYRString GetIconName(int state) override;
  using LYRCommandHeader::GetIconName;
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRFrmCheckHeader(const LYRFrmCheckHeader& source);

 private:
  LYRCommandHeader* GetCommandHeader(int checked);  // that belongs to the state, or null

  LYRString _checkCommand, _uncheckCommand;
  bool _asks = false, _starts = false;  // headers that name each other, or themselves, would go on for ever
};

// Shows whether the current 3D viewer has a ground. It answers as an LYRFrmCheckHeader.
class LYRGroundHeader : public LYRFrmCheckHeader {
 public:
  explicit LYRGroundHeader(const LYRString& id) : LYRFrmCheckHeader(id) {}
  LYRCommandHeader* Clone() override;

 protected:
  LYRGroundHeader(const LYRGroundHeader& source);  // takes the state from the viewer of the moment
};
