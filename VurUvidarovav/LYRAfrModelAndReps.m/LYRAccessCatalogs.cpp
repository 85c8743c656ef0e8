#include "LYRAccessCatalogs.h"

#include "LYRCmdWorkshop.h"

LYRAccessCatalogs::LYRAccessCatalogs(LYRCmdWorkshop* workshop, const LYRString& workbench, const LYRString& addin) {
  _names.Append("General");
  if (workshop) _names.Append(workshop->GetName());
  if (!workbench.IsEmpty()) _names.Append(workbench);
  if (!addin.IsEmpty()) _names.Append(addin);
}

LYRUnicodeString LYRAccessCatalogs::FindMessage(const LYRString& key) const {
  LYRUnicodeString text;
  for (int i = _names.Size(); i > 0 && text.IsEmpty(); --i) text = LYRMsgCatalog::BuildMessage(_names[i], key);
  return text;
}

LYRString LYRAccessCatalogs::FindResource(const LYRString& key) const {
  LYRString value;
  for (int i = _names.Size(); i > 0 && value.IsEmpty(); --i) value = LYRRscCatalog::BuildResource(_names[i], key);
  return value;
}
