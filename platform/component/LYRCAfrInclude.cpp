/*
 * Lets a template put several elements, or the result of another template, where one element is
 * expected. Children written inside either object are gathered by Append while the template is
 * read. GetContent decides only when called what the include stands for, so its properties have to
 * be set by then.
 */
#include "LYRCAfrInclude.h"

#include "LYRSYPMembers.h"
#include "LYRSYPStyleProcessor.h"

LYR_DEFINE_CLASS(LYRCAfrGroup, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPCollection, LYRCAfrGroup)
LYR_DEFINE_CLASS(LYRCAfrInclude, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPCollection, LYRCAfrInclude)

LYR_MEMBERS(LYRCAfrGroup, LYRBaseUnknown) {
  Creator();
  Items();
}

LYR_MEMBERS(LYRCAfrInclude, LYRBaseUnknown) {
  Creator();
  Property("File", &LYRCAfrInclude::GetFile, &LYRCAfrInclude::SetFile);
  Property("TemplateName", &LYRCAfrInclude::GetTemplateName, &LYRCAfrInclude::SetTemplateName);
  Property("Condition", &LYRCAfrInclude::GetCondition, &LYRCAfrInclude::SetCondition);
  Items();
}

LYRBaseUnknown_var LYRCAfrGroup::GetAt(int index) const {
  // The inner list counts from 1: index 0 reads entry 1, and with three elements index 3 answers
  // null.
  return index >= 0 && index < GetCount() ? _elements[index + 1] : LYRBaseUnknown_var();
}
int LYRCAfrGroup::GetCount() const { return _elements.Size(); }
HRESULT LYRCAfrGroup::Append(const LYRBaseUnknown_var& element) {
  _elements.Append(element);
  return S_OK;
}

const LYRUnicodeString& LYRCAfrInclude::GetFile() const { return _file; }
void LYRCAfrInclude::SetFile(const LYRUnicodeString& file) { _file = file; }
const LYRUnicodeString& LYRCAfrInclude::GetTemplateName() const { return _templateName; }
void LYRCAfrInclude::SetTemplateName(const LYRUnicodeString& name) { _templateName = name; }
const LYRUnicodeString& LYRCAfrInclude::GetCondition() const { return _condition; }
void LYRCAfrInclude::SetCondition(const LYRUnicodeString& condition) { _condition = condition; }

HRESULT LYRCAfrInclude::Append(const LYRBaseUnknown_var& element) {
  // Made with the first child, so an include with neither children nor a TemplateName answers
  // null.
  if (!_inside) _inside = LYRNew<LYRCAfrGroup>();
  return _inside->Append(element);
}

LYRBaseUnknown_var LYRCAfrInclude::GetContent() {
  // Only the exact text "0" switches the include off; an empty condition lets it through. Tested
  // first, so that no file is loaded in vain.
  if (_condition == "0") return nullptr;
  if (_templateName.IsEmpty()) return _inside;
  // The file's resources have to be added before Make looks for the template by name. Elements
  // written inside are not used on this path.
  if (!_file.IsEmpty()) GetCAfrStyleProcessor()->AddResources(_file, 0);
  LYRHandle<LYRSYPTemplateData> named;
  return GetCAfrStyleProcessor()->Make(_templateName, named);
}
