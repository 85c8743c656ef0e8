#pragma once
#include "LYRSYPCollections.h"

// Elements of a template that stand for others. Whoever takes children offers each to
// LYRCAfrComponentServices::AppendIfIncludeOrGroup first and goes on only when that fails.
class LYRCAfrGroup : public LYRBaseUnknown {  // several elements where one may stand
  LYR_CLASS(LYRCAfrGroup)
 public:
  LYRBaseUnknown_var GetAt(int index) const;
  int GetCount() const;
  HRESULT Append(const LYRBaseUnknown_var& element);

 private:
  LYRListValLYRBaseUnknown_var _elements;
};

class LYRCAfrInclude : public LYRBaseUnknown {
  LYR_CLASS(LYRCAfrInclude)
 public:
  const LYRUnicodeString& GetFile() const;
  void SetFile(const LYRUnicodeString& file);
  const LYRUnicodeString& GetTemplateName() const;
  void SetTemplateName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetCondition() const;
  void SetCondition(const LYRUnicodeString& condition);
  HRESULT Append(const LYRBaseUnknown_var& element);
  // Made now: the template's root, whatever its Target; without a TemplateName the elements written inside, as a group;
  // empty when the Condition reads "0".
  LYRBaseUnknown_var GetContent();

 private:
  LYRUnicodeString _file, _templateName, _condition;
  LYRHandle<LYRCAfrGroup> _inside;
};
