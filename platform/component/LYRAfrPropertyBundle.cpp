/*
 * Collects pairs of name and boxed value, and replays them later on an object through LYRSYP. A
 * name put twice stays in the list twice, so its later value is set last.
 */
#include "LYRAfrPropertyBundle.h"

#include "LYRSYP.h"

void LYRAfrPropertyBundle::Put(const char* name, const LYRBaseUnknown_var& value) { _properties.Append({name, value}); }
void LYRAfrPropertyBundle::PutLYRString(const char* name, const LYRString& value) { Put(name, LYRBox(value)); }
void LYRAfrPropertyBundle::PutLYRUnicodeString(const char* name, const LYRUnicodeString& value) { Put(name, LYRBox(value)); }
void LYRAfrPropertyBundle::FillProperties(LYRBaseUnknown* object) const {
  for (const Property& property : _properties) LYRSYP::SetValue(object, property.name.CastToCharPtr(), property.value);
}
