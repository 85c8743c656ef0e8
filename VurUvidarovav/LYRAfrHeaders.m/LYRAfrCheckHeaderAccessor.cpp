/*
 * Reads and changes a check header through its ID, whether or not the header exists yet. The
 * constructor settles which header is meant, and the other methods work on that one handle.
 * Commands and the resource file are set through LYRFrmCheckHeader, while the check state and
 * reading the resource file need just LYRCheckHeader.
 */
#include "LYRAfrCheckHeaderAccessor.h"

#include "LYRAfrHeaderServices.h"
#include "LYRFrmCheckHeader.h"

LYR_DEFINE_CLASS(LYRAfrCheckHeaderAccessor, LYRBaseUnknown)

namespace {
const LYRString& None() {
  // Not deleted, so a reference returned by a getter holds until the process ends.
  static const LYRString* const none = new LYRString;
  return *none;
}
}  // namespace

LYRAfrCheckHeaderAccessor::LYRAfrCheckHeaderAccessor(const LYRString& id) {
  LYRCommandHeader* header = GetCmdHdr(id);
  // A header of another class under this ID leaves _header null, and no new one is made: getters
  // then return empty strings or 0, and setters do nothing.
  _header = header ? LYRSysDynamicCast<LYRCheckHeader>(header) : new LYRFrmCheckHeader(id);
}

LYRFrmCheckHeader* LYRAfrCheckHeaderAccessor::GetFrmCheckHeader() const {
  return LYRSysDynamicCast<LYRFrmCheckHeader>(_header.Get());
}

const LYRString& LYRAfrCheckHeaderAccessor::GetCheckCommand() const {
  const LYRFrmCheckHeader* header = GetFrmCheckHeader();
  return header ? header->GetCheckCommand() : None();
}
const LYRString& LYRAfrCheckHeaderAccessor::GetUncheckCommand() const {
  const LYRFrmCheckHeader* header = GetFrmCheckHeader();
  return header ? header->GetUncheckCommand() : None();
}
LYRString LYRAfrCheckHeaderAccessor::GetResourceFile() const { return _header ? _header.Get()->GetResourceFile(1) : LYRString(); }

void LYRAfrCheckHeaderAccessor::SetCheckCommand(const LYRString& id) {
  if (LYRFrmCheckHeader* header = GetFrmCheckHeader()) header->SetCheckCommand(id);
}
void LYRAfrCheckHeaderAccessor::SetUncheckCommand(const LYRString& id) {
  if (LYRFrmCheckHeader* header = GetFrmCheckHeader()) header->SetUncheckCommand(id);
}
void LYRAfrCheckHeaderAccessor::SetResourceFile(const LYRString& catalog) {
  if (LYRFrmCheckHeader* header = GetFrmCheckHeader()) header->SetResourceFile(catalog);
}

unsigned char LYRAfrCheckHeaderAccessor::IsChecked() const { return _header && _header.Get()->IsChecked() == 1; }
void LYRAfrCheckHeaderAccessor::SetCheck(unsigned char checked, unsigned char start) {
  if (_header) _header.Get()->SetCheck(checked, start);
}
