#include "LYRIAlias.h"

LYRUnicodeString LYRAliasOf(LYRBaseUnknown* object) {
  if (!object) return "";
  LYRUnicodeString name;
  const LYRIAlias_var alias = object;
  return alias && SUCCEEDED(alias->GetAlias(name)) && !name.IsEmpty() ? name : LYRUnicodeString(object->GetImpl()->IsA());
}
