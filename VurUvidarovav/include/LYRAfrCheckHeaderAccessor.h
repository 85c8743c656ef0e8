#pragma once

#include "LYRBase.h"

class LYRCheckHeader;
class LYRFrmCheckHeader;

// The check header of an ID in the current header table, for code that does not know the header classes. The constructor makes
// a missing one. If the ID has a header that is no LYRCheckHeader, the getters answer empty values and the setters do nothing.
class LYRAfrCheckHeaderAccessor : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrCheckHeaderAccessor)
 public:
  explicit LYRAfrCheckHeaderAccessor(const LYRString& id);

  // IDs of the headers that an LYRFrmCheckHeader starts when it is switched on, and off. Empty: none. On any other kind of
  // LYRCheckHeader, SetCheckCommand, SetUncheckCommand and SetResourceFile do nothing.
  const LYRString& GetCheckCommand() const;
  void SetCheckCommand(const LYRString& id);
  const LYRString& GetUncheckCommand() const;
  void SetUncheckCommand(const LYRString& id);
  LYRString GetResourceFile() const;
  void SetResourceFile(const LYRString& catalog);
  unsigned char IsChecked() const;
  // start 1: also starts the header of GetCheckCommand or GetUncheckCommand, even when the state stays the same.
  void SetCheck(unsigned char checked, unsigned char start);

 private:
  LYRFrmCheckHeader* GetFrmCheckHeader() const;

  LYRWeak<LYRCheckHeader> _header;
};
