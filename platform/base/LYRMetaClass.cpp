#include "LYRMetaClass.h"

#include <dlfcn.h>

#include <cstdio>
#include <cstring>
#include <deque>
#include <string>
#include <unordered_map>

#include "LYRDictionary.h"
#include "LYRString.h"

namespace {

struct Entry;

struct Adapter {
  Entry* interface;
  IID iid;
  Entry* answerer;
  LYRRegistry::Maker makeForwarder;
  const char* framework;
};

struct Entry : LYRMetaClass {
  explicit Entry(const char* name) : LYRMetaClass(strdup(name)) {}
  Entry* Base() const { return static_cast<Entry*>(_base); }
  void SetBase(LYRMetaClass* base) { _base = base; }
  const Adapter* FindAdapter(const IID& iid) const {
    for (const Adapter* adapter : adapters) {
      if (adapter->iid == iid) return adapter;
    }
    return nullptr;
  }

  bool isRegistered = false;  // as a class, interface or event; false: the name was only mentioned
  LYRRegistry::Maker makeExtension = nullptr;
  std::vector<Entry*> extensions;  // classes that extend this name, in order of registration
  std::vector<Entry*> extended;    // names that this class extends
  std::vector<const Adapter*> adapters;

  std::unordered_map<IID, LYRAnswer> answers[2];  // what LYRFindAnswer found, misses too; [1] with onlyExtensions
  unsigned answersAge = 0;                        // Dictionary::age for which `answers` are right
};

struct Dictionary {
  std::unordered_map<std::string_view, Entry*> entries;
  std::unordered_map<IID, const Entry*> interfaces;
  std::deque<Adapter> adapters;  // in order of registration
  unsigned age = 0;              // counts the registrations that may change answers
};

// Made by whichever static initialiser comes first, and never destroyed.
Dictionary& GetDictionary() {
  static Dictionary& dictionary = *new Dictionary;
  return dictionary;
}

Entry* Find(const char* name) {
  const Dictionary& dictionary = GetDictionary();
  const auto found = name ? dictionary.entries.find(name) : dictionary.entries.end();
  return found == dictionary.entries.end() ? nullptr : found->second;
}

Entry* Intern(const char* name) {
  if (Entry* known = Find(name)) return known;
  Entry* entry = new Entry(name);
  GetDictionary().entries.emplace(entry->GetName(), entry);
  // The base of every name until a registration names another one.
  if (strcmp(name, "LYRBaseUnknown") != 0) entry->SetBase(Intern("LYRBaseUnknown"));
  return entry;
}

Entry* Register(const char* name, const char* base) {
  Entry* entry = Intern(name);
  if (!entry->isRegistered) {
    entry->isRegistered = true;
    if (base) entry->SetBase(Intern(base));
    ++GetDictionary().age;
  }
  return entry;
}

const Adapter* FindAdapterOfKind(const Entry* entry, const IID& iid) {
  for (; entry; entry = entry->Base()) {
    if (const Adapter* adapter = entry->FindAdapter(iid)) return adapter;
  }
  return nullptr;
}

// Looks at the class, then at its bases; each time at the class itself first, then at the extensions of its name.
LYRAnswer Search(const Entry* entry, const IID& iid, bool onlyExtensions) {
  for (; entry; entry = entry->Base()) {
    if (const Adapter* own = onlyExtensions ? nullptr : entry->FindAdapter(iid)) {
      return {true, nullptr, nullptr, own->interface, own->makeForwarder};
    }
    for (const Entry* extension : entry->extensions) {
      if (const Adapter* adapter = FindAdapterOfKind(extension, iid)) {
        return {true, extension, extension->makeExtension, adapter->interface, adapter->makeForwarder};
      }
    }
  }
  return {};
}

}  // namespace

LYRAnswer LYRFindAnswer(LYRMetaClass* meta, const IID& iid, bool onlyExtensions) {
  Entry* entry = static_cast<Entry*>(meta);
  if (entry->answersAge != GetDictionary().age) {
    for (auto& answers : entry->answers) answers.clear();
    entry->answersAge = GetDictionary().age;
  }
  auto& answers = entry->answers[onlyExtensions];
  const auto known = answers.find(iid);
  return known != answers.end() ? known->second : answers.emplace(iid, Search(entry, iid, onlyExtensions)).first->second;
}

LYRMetaClass* LYRInternName(const char* name) { return Intern(name); }

void LYRTellOfSecondClass(const char* name, const void* code) {
  Dl_info info;
  std::fprintf(stderr, "%s has another class %s: the first one counts\n", dladdr(code, &info) ? info.dli_fname : "An add-on",
               name);
}

LYRMetaClass* LYRRegistry::AddClass(const char* name, const char* base) { return Register(name, base); }

const char* LYRRegistry::GetName(const LYRMetaClass* meta) { return meta->GetName(); }

int LYRRegistry::AddExtension(const char* name, Maker make, std::initializer_list<const char*> lateTypes) {
  Entry* extension = Intern(name);
  if (extension->makeExtension) {
    LYRTellOfSecondClass(name, reinterpret_cast<const void*>(make));
    return 0;
  }
  extension->makeExtension = make;
  for (const char* lateType : lateTypes) {
    Entry* extended = Intern(lateType);
    extended->extensions.push_back(extension);
    extension->extended.push_back(extended);
  }
  ++GetDictionary().age;
  return 1;
}

int LYRRegistry::AddInterface(const char* name, const IID& iid) {
  return GetDictionary().interfaces.emplace(iid, Register(name, nullptr)).second;
}

int LYRRegistry::AddAdapter(const char* interfaceName, const IID& iid, const char* className, Maker makeForwarder,
                            const char* framework) {
  AddInterface(interfaceName, iid);
  Entry* answerer = Intern(className);
  if (answerer->FindAdapter(iid)) return 0;
  Dictionary& dictionary = GetDictionary();
  answerer->adapters.push_back(
      &dictionary.adapters.emplace_back(Adapter{Intern(interfaceName), iid, answerer, makeForwarder, framework}));
  ++dictionary.age;
  return 1;
}

LYRCallbackEvent LYRRegistry::AddEvent(const char* name, LYRCallbackEvent base) {
  return Register(name, base ? base : "LYRNotification")->GetName();
}

int LYRMetaClass::IsAKindOf(const char* className) const {
  if (!className) return 0;
  for (const LYRMetaClass* meta = this; meta; meta = meta->_base) {
    if (meta->_name == className || strcmp(meta->_name, className) == 0) return 1;
  }
  return 0;
}

void LYRMetaClass::ListOfSupportedClass(const char* interfaceName, LYRListValLYRString& classes) {
  classes.RemoveAll();
  const Entry* interface = Find(interfaceName);
  if (!interface) return;
  for (const Adapter& adapter : GetDictionary().adapters) {
    if (adapter.interface != interface) continue;
    if (!adapter.answerer->makeExtension) classes.Append(adapter.answerer->GetName());
    for (const Entry* extended : adapter.answerer->extended) classes.Append(extended->GetName());
  }
  classes.RemoveDuplicates();
}

LYRMetaClass* fct_FindMetaObject(const char* className) {
  Entry* entry = Find(className);
  return entry && entry->isRegistered ? entry : nullptr;
}

const char* LYRQueryFramework(const char* lateType, const char* interfaceName) {
  const Entry* entry = Find(lateType);
  const Entry* interface = Find(interfaceName);
  if (!entry || !interface) return "";
  for (const Adapter& adapter : GetDictionary().adapters) {
    if (adapter.interface != interface) continue;
    const auto& extended = adapter.answerer->extended;
    if (adapter.answerer == entry || std::find(extended.begin(), extended.end(), entry) != extended.end())
      return adapter.framework;
  }
  return "";
}

HRESULT QueryDicoIIDNameByIID(const IID& iid, LYRString& name) {
  const auto& interfaces = GetDictionary().interfaces;
  const auto found = interfaces.find(iid);
  name = found == interfaces.end() ? "" : found->second->GetName();
  return found == interfaces.end() ? E_FAIL : S_OK;
}
