/*
 * Keeps the member tables of classes. A LYRSYPMembersLine records a class name, its base and a
 * make function, and registers the adapter by which objects of the class answer
 * LYRISYPIntrospectable. The table itself is made and filled when Find first needs it, then linked
 * to that of its base, so that GetMember can search upwards.
 */
#include "LYRSYPMembers.h"

#include <string>

LYR_DEFINE_CLASS(LYRSYPMetaClassBuilder, LYRBaseUnknown)

namespace {

// How an object with members answers the interface: through its table.
struct Introspection : LYRTieTo<LYRISYPIntrospectable, LYRBaseUnknown> {
  HRESULT SetProperty(const char* name, const LYRBaseUnknown_var& value) override {
    return LYRSYP::SetValue(Impl(), name, value);
  }
  HRESULT GetProperty(const char* name, LYRBaseUnknown_var& value) override { return LYRSYP::GetValue(Impl(), name, value); }
  const char* GetPropertyType(const char* name) override { return LYRSYP::GetType(Impl(), name); }
};

}  // namespace

// All classes with members. Filled by static initialisers of any library, so it builds itself on first use.
struct LYRSYPMembersTable {
  struct Line {
    const char* baseName;
    LYRSYPMetaClassBuilder* (*make)();
    LYRSYPMetaClassBuilder* builder = nullptr;
  };
  std::unordered_map<LYRString, Line> lines;
  // Remembers answers for classes without a line, too, even null. A new line may make any of them
  // wrong, so LYRSYPMembersLine clears the map.
  std::unordered_map<const LYRMetaClass*, const LYRSYPMetaClassBuilder*> found;

  static LYRSYPMembersTable& Get() {
    static auto* const table = new LYRSYPMembersTable;
    return *table;
  }
  // A class without a line gets the table of its nearest base that has one. If C derives from B, B
  // from A, and A alone has a line, all three are stored with the table of A.
  const LYRSYPMetaClassBuilder* Find(const LYRMetaClass* type) {
    if (!type) return nullptr;
    if (const auto known = found.find(type); known != found.end()) return known->second;
    const auto line = lines.find(type->GetName());
    const LYRSYPMetaClassBuilder* builder = line == lines.end() ? Find(type->GetBase()) : Build(line->second);
    found[type] = builder;
    return builder;
  }
  const LYRSYPMetaClassBuilder* Build(Line& line) {
    if (!line.builder) {
      // Stored before the base is looked up and Fill runs, so a request for the same class in
      // between gets this builder and does not make a second one.
      line.builder = line.make();
      line.builder->_base = Find(fct_FindMetaObject(line.baseName));
      line.builder->Fill();
    }
    return line.builder;
  }
};

LYRSYPMembersLine::LYRSYPMembersLine(const char* className, const char* baseName, LYRSYPMetaClassBuilder* (*make)(),
                                     LYRCreator share, const char* framework) {
  LYRSYPMembersTable& table = LYRSYPMembersTable::Get();
  // The first line for a class name stays; emplace ignores a later one.
  table.lines.emplace(className, LYRSYPMembersTable::Line{baseName, make});
  table.found.clear();
  LYRRegisterCreator((std::string(className) + "SYPMetaClassBuilder").c_str(), share);
  LYRRegistry::AddAdapter(
      "LYRISYPIntrospectable", IID_LYRISYPIntrospectable, className,
      [](LYRBaseUnknown* behind) -> LYRBaseUnknown* {
        return ::new (LYRBehind{behind, true}) Introspection;
      },
      framework);
}

const LYRSYPMetaClassBuilder* LYRSYPMetaClassBuilder::Find(const LYRMetaClass* type) {
  return LYRSYPMembersTable::Get().Find(type);
}

LYRBaseUnknown* LYRSYPMetaClassBuilder::Share(const LYRMetaClass* type) {
  // The table keeps its builder: the caller gets a further reference, which Detach hands over.
  return LYRBaseUnknown_var(const_cast<LYRSYPMetaClassBuilder*>(Find(type))).Detach();
}

const LYRSYPMember* LYRSYPMetaClassBuilder::GetMember(const LYRString& name) const {
  // The nearest class wins, so a member hides one of the same name in a base.
  for (const LYRSYPMetaClassBuilder* builder = this; builder; builder = builder->_base) {
    if (const auto found = builder->_members.find(name); found != builder->_members.end()) return &found->second;
  }
  return nullptr;
}

LYRSYPMetaClassBuilder::Content LYRSYPMetaClassBuilder::GetContent() const {
  return _content != None || !_base ? _content : _base->GetContent();
}

LYRBaseUnknown_var LYRSYPMetaClassBuilder::Create() const {
  // Unlike members and content, the creator is not sought in the base, whose creator would make an
  // object of the wrong class.
  return _creator ? LYRBaseUnknown_var::Adopt(_creator()) : LYRBaseUnknown_var();
}

LYRSYPMember& LYRSYPMetaClassBuilder::Add(const char* name) { return _members[name]; }
