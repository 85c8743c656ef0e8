#pragma once

#include "LYRBase.h"

class LYRCheckHeader;
class LYRFrmCheckHeader;

// The check header of an ID for those who do not know the header classes. Makes it when there is no header of that ID; a
// header that cannot be checked counts as none: empty answers, and setters do nothing.
class LYRAfrCheckHeaderAccessor : public LYRBaseUnknown {
  LYR_CLASS(LYRAfrCheckHeaderAccessor)
 public:
  explicit LYRAfrCheckHeaderAccessor(const LYRString& id);

  const LYRString& GetCheckCommand() const;
  void SetCheckCommand(const LYRString& id);
  const LYRString& GetUncheckCommand() const;
  void SetUncheckCommand(const LYRString& id);
  LYRString GetResourceFile() const;
  void SetResourceFile(const LYRString& catalog);
  unsigned char IsChecked() const;
  void SetCheck(unsigned char checked, unsigned char start);

 private:
  LYRFrmCheckHeader* GetFrmCheckHeader() const;

  LYRWeak<LYRCheckHeader> _header;
};
