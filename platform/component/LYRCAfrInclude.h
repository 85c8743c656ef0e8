#pragma once
#include "LYRSYPCollections.h"

// LYRCAfrGroup and LYRCAfrInclude stand in a template in place of other elements. A collection gets these others if its Append
// calls LYRCAfrComponentServices::AppendIfIncludeOrGroup.
class LYRCAfrGroup : public LYRBaseUnknown {  // several elements where one may stand
  LYR_CLASS(LYRCAfrGroup)
 public:
  LYRBaseUnknown_var GetAt(int index) const;  // from 0; null beyond the last one
  int GetCount() const;
  HRESULT Append(const LYRBaseUnknown_var& element);

 private:
  LYRListValLYRBaseUnknown_var _elements;
};

class LYRCAfrInclude : public LYRBaseUnknown {  // stands for what another template makes
  LYR_CLASS(LYRCAfrInclude)
 public:
  const LYRUnicodeString& GetFile() const;
  void SetFile(const LYRUnicodeString& file);
  const LYRUnicodeString& GetTemplateName() const;
  void SetTemplateName(const LYRUnicodeString& name);
  const LYRUnicodeString& GetCondition() const;
  void SetCondition(const LYRUnicodeString& condition);
  HRESULT Append(const LYRBaseUnknown_var& element);
  // Makes the objects of the template, and answers their root. Without a TemplateName it answers the elements written inside, as
  // a group. Null when the Condition is "0".
  LYRBaseUnknown_var GetContent();

 private:
  LYRUnicodeString _file, _templateName, _condition;
  LYRHandle<LYRCAfrGroup> _inside;
};
