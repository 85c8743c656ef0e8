// What the files of administrators' profiles hold. In "Profile.xml" the template "MasterProfile" lists the profiles and declares
// the variables that they may set; the template of each profile gives variables their values. Each profile also needs a file of
// its own name, such as "Office.xml". The file may be empty. If the template of the profile stands there and not in
// "Profile.xml", the file has to declare the variables, too, in a "MasterProfile" of its own.
#pragma once

#include <map>

#include "LYRSYPStyleProcessor.h"
#include "LYRUnicodeString.h"

class LYRPAfrItem : public LYRBaseUnknown {
  LYR_CLASS(LYRPAfrItem)
 public:
  // The value for an operating system, such as "win_b64", else the one for "default"; may be empty.
  const LYRUnicodeString& GetValue(const LYRUnicodeString& system) const;

  // Name of the variable that an LYRPAfrVariable sets. Declarations leave it empty: in the file they have a syp:name instead.
  LYRUnicodeString vname;
  // By operating system. On every system, profiles use the value for "win_b64". If there is none, they use the "default" one.
  std::map<LYRUnicodeString, LYRUnicodeString> values;
};

class LYRPAfrVariable : public LYRPAfrItem {  // a variable in a profile. Without a value, it takes that of its declaration
  LYR_CLASS(LYRPAfrVariable)
};

struct LYRPAfrPlace {  // where a value goes: the setting repository, and the type that it has there, such as "int" or "textUS"
  LYRUnicodeString file, type;
};
class LYRPAfrSettings : public LYRPAfrItem, public LYRPAfrPlace {
  LYR_CLASS(LYRPAfrSettings)
};
// Like LYRPAfrSettings. Its value is also printed on standard output when a profile is applied.
class LYRPAfrPreferences : public LYRPAfrItem, public LYRPAfrPlace {
  LYR_CLASS(LYRPAfrPreferences)
};
// Declares a variable without a value. Applying the variable X calls Apply of the LYRIProfile that extends the name "UP_X".
class LYRPAfrIProfile : public LYRPAfrItem {
  LYR_CLASS(LYRPAfrIProfile)
};

class LYRPAfrMasterProfileList : public LYRBaseUnknown {
  LYR_CLASS(LYRPAfrMasterProfileList)
 public:
  LYRUnicodeString profiles;  // names with ';' between
};

class LYRPAfrMasterList : public LYRBaseUnknown {
  LYR_CLASS(LYRPAfrMasterList)
 public:
  // Keeps an LYRPAfrMasterProfileList. Accepts the declarations of variables (LYRPAfrSettings, LYRPAfrPreferences,
  // LYRPAfrIProfile), too, but does not keep them: LYRSYPTemplateData::FindFromName finds them by their syp:name.
  HRESULT Append(const LYRBaseUnknown_var& element);
  const LYRPAfrMasterProfileList* GetProfiles() const { return _profiles.Get(); }  // the last one in the file, or null

 private:
  LYRHandle<LYRPAfrMasterProfileList> _profiles;
};

class LYRPAfrVariableList : public LYRBaseUnknown {
  LYR_CLASS(LYRPAfrVariableList)
 public:
  HRESULT Append(const LYRBaseUnknown_var& element);
  const LYRList<LYRHandle<LYRPAfrVariable>>& GetVariables() const { return _variables; }

 private:
  LYRList<LYRHandle<LYRPAfrVariable>> _variables;
};

// Holds the name of a template, and the root that was made from it.
template <class List>
class LYRPAfrTarget : public LYRBaseUnknown {
 public:
  const LYRUnicodeString& GetTemplateName() const { return _templateName; }
  void SetTemplateName(const LYRUnicodeString& name) { _templateName = name; }
  const LYRUnicodeString& GetVariationName() const { return _variationName; }
  void SetVariationName(const LYRUnicodeString& name) { _variationName = name; }
  void SetTemplatedView(const LYRBaseUnknown_var& root, LYRSYPTemplateData* data) {
    _data = data;
    SetChild(root);
  }
  void SetChild(const LYRBaseUnknown_var& root) { _root = root; }
  LYRBaseUnknown_var GetChild() const { return _root; }

  const List* GetList() const { return LYRSysDynamicCast<List>(_root.Get()); }  // null when the root is something else
  const LYRSYPTemplateData* GetTemplateData() const { return _data.Get(); }     // null before there is a root

 private:
  LYRUnicodeString _templateName, _variationName;
  LYRBaseUnknown_var _root;
  LYRHandle<LYRSYPTemplateData> _data;
};
class LYRPAfrMasterProfile : public LYRPAfrTarget<LYRPAfrMasterList> {
  LYR_CLASS(LYRPAfrMasterProfile)
};
class LYRPAfrProfile : public LYRPAfrTarget<LYRPAfrVariableList> {
  LYR_CLASS(LYRPAfrProfile)
};
