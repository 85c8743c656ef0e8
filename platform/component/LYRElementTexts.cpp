/*
 * Reads properties of an element by name and turns them into text; captions and icons try several
 * names in order and take the first text that is not empty.
 */
#include "LYRElementTexts.h"

#include "LYRCAfrComponents.h"
#include "LYRSYP.h"

LYRUnicodeString LYRTextOf(LYRAfrModelBase* element, const LYRString& property) {
  LYRBaseUnknown_var value;
  const char* name = property.CastToCharPtr();
  LYRBaseUnknown* holder = element;
  const char* type = LYRSYP::GetType(holder, name);
  // Only a property that the element itself lacks is looked up in its data, so the element's own
  // value hides one of the same name there.
  if (auto* item = type ? nullptr : LYRSysDynamicCast<LYRAfrListItem>(element)) {
    holder = item->GetData();
    type = LYRSYP::GetType(holder, name);
  }
  LYRUnicodeString text;
  if (type && SUCCEEDED(LYRSYP::GetValue(holder, name, value))) LYRSYPToText(type, value, text);
  return text;
}

static LYRUnicodeString FirstText(LYRAfrModelBase* element, std::initializer_list<const char*> properties) {
  for (const char* property : properties) {
    const LYRUnicodeString text = LYRTextOf(element, property);
    if (!text.IsEmpty()) return text;
  }
  return "";
}

LYRUnicodeString LYRCaptionOf(LYRAfrModelBase* element) {
  return FirstText(element, {"Display", "DisplayName", "Title", "Name"});
}

LYRString LYRIconOf(LYRAfrModelBase* element) { return LYRString(FirstText(element, {"Icon", "IconName", "IconDisplayName"})); }
