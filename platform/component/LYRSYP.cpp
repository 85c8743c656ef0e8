/*
 * Reads, writes, connects and announces the members of objects by name. Target finds the member
 * table of an object; if the table lacks the name, an object that implements LYRISYPIntrospectable
 * by itself is asked. Setters report through Modified, and Connect lets the target's
 * LYRISYPBindings hear that event, while handlers subscribe straight to the event of the source.
 * LYRSYPDataBlock keeps its values in a list and reports changes in the same way.
 */
#include "LYRSYP.h"

#include <string>
#include <unordered_map>

#include "LYRAfrModelBase.h"
#include "LYRAfrModelView.h"
#include "LYRChecks.h"
#include "LYRSYPBindings.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRSYPEventArgs, LYRNotification)
LYR_DEFINE_CLASS(LYRSYPDataBlock, LYRISYPIntrospectable)
LYR_ADAPTER(LYRISYPIntrospectable, LYRSYPDataBlock)  // before LYR_MEMBERS, which adds an adapter, too: the first one counts
LYR_MEMBERS(LYRSYPDataBlock, LYRBaseUnknown) { Creator(); }

LYRSYPEventArgs::LYRSYPEventArgs(LYRBaseUnknown* origin) : _origin(origin) {}
LYRBaseUnknown* LYRSYPEventArgs::GetOrigin() const { return _origin.Get(); }
// Nothing resets the flag, so arguments that were consumed once stop a later Bubble before its
// first Announce.
void LYRSYPEventArgs::Consume() { _consumed = true; }
bool LYRSYPEventArgs::IsConsumed() const { return _consumed; }

namespace {

// The object with members behind a pointer: the code that runs, or the object that it extends.
struct Target {
  // Tries GetImpl(1), then GetImpl(0), and stops at the first whose class has a table. If neither
  // has one, object stays at GetImpl(0) with a null table, and Own may still find an interface on
  // it.
  explicit Target(LYRBaseUnknown* asked) {
    for (int which : {1, 0}) {
      object = asked ? asked->GetImpl(which) : nullptr;
      table = object ? LYRSYPMetaClassBuilder::Find(object->GetMetaObject()) : nullptr;
      if (table) return;
    }
  }
  const LYRSYPMember* Find(const char* name) const { return table && name ? table->GetMember(name) : nullptr; }
  // Objects with members get the interface from an adapter that calls back into SetValue, GetValue
  // and GetType. The adapter is an object apart, so face differs from object, and the null here
  // keeps an unknown name from going round without end.
  LYRISYPIntrospectable_var Own() const {  // of objects that implement the interface by themselves; else null
    const LYRISYPIntrospectable_var face = object;
    return table && face.Get() != object ? nullptr : face;
  }

  LYRBaseUnknown* object = nullptr;
  const LYRSYPMetaClassBuilder* table = nullptr;
};

LYRBaseUnknown* GetParent(LYRBaseUnknown* object) {
  if (const auto* element = LYRSysDynamicCast<LYRAfrModelBase>(object)) return element->GetParentElement();
  if (const auto* view = LYRSysDynamicCast<LYRAfrModelView>(object)) return view->GetFatherView();
  return nullptr;
}

}  // namespace

// A member in the table decides alone: without a setter the answer is E_FAIL, and the object's own
// interface is not asked.
HRESULT LYRSYP::SetValue(LYRBaseUnknown* object, const char* property, const LYRBaseUnknown_var& value) {
  const Target target(object);
  if (const LYRSYPMember* member = target.Find(property)) return member->set ? member->set(target.object, value) : E_FAIL;
  const LYRISYPIntrospectable_var own = target.Own();
  return own ? own->SetProperty(property, value) : E_FAIL;
}

HRESULT LYRSYP::GetValue(LYRBaseUnknown* object, const char* property, LYRBaseUnknown_var& value) {
  const Target target(object);
  if (const LYRSYPMember* member = target.Find(property)) {
    if (!member->get) return E_FAIL;
    value = member->get(target.object);
    return S_OK;
  }
  const LYRISYPIntrospectable_var own = target.Own();
  return own ? own->GetProperty(property, value) : E_FAIL;
}

const char* LYRSYP::GetType(LYRBaseUnknown* object, const char* property) {
  const Target target(object);
  if (const LYRSYPMember* member = target.Find(property)) return member->get ? member->type.CastToCharPtr() : nullptr;
  const LYRISYPIntrospectable_var own = target.Own();
  return own ? own->GetPropertyType(property) : nullptr;
}

LYRSYPFactoryResult LYRSYP::SetText(LYRBaseUnknown* object, const char* property, const LYRUnicodeString& text) {
  LYRSYPFactoryResult result;
  int number = 0;
  // A data block declares no types, so the text decides: "42" is stored as the int 42, "Part" as
  // text.
  if (LYRSysDynamicCast<LYRSYPDataBlock>(object)) {
    result.value = text.ConvertToNum(number) ? LYRBox(number) : LYRBox(text);
  } else if (const char* type = GetType(object, property)) {
    result = LYRSYPFromText(type, text);
  }
  // An unknown property has left value empty and fails here. An error code from LYRSYPFromText
  // skips this step, so its own message is kept.
  if (result.errorCode == 0 && (!result.value || FAILED(SetValue(object, property, result.value)))) {
    result.errorCode = 1;
    result.message = LYRUnicodeString("The property '").Append(property).Append("' cannot be set.");
  }
  return result;
}

LYRBaseUnknown_var LYRSYP::Create(const char* className) {
  const LYRMetaClass* type = fct_FindMetaObject(className);
  const LYRSYPMetaClassBuilder* table = LYRSYPMetaClassBuilder::Find(type);
  const LYRBaseUnknown_var made = table ? table->Create() : nullptr;
  return made && made->GetMetaObject() == type ? made : nullptr;  // a class without members of its own finds those of its base
}

void LYRSYP::Modified(LYRBaseUnknown* object, const char* property) {
  if (object->GetCallbackManager(false)) object->Announce(ModifiedEvent(property));
}

// Makes one event per property name, shared by all objects: "Title" gives
// "LYRSYPModifiedTitleEvt". The map is never deleted, so events can still be looked up while other
// statics are destroyed.
LYRCallbackEvent LYRSYP::ModifiedEvent(const char* property) {
  struct Hash : std::hash<std::string_view> {
    typedef void is_transparent;  // no new text at each request
  };
  static auto* const events = new std::unordered_map<std::string, LYRCallbackEvent, Hash, std::equal_to<>>;
  const auto found = events->find(std::string_view(property));
  if (found != events->end()) return found->second;
  return (*events)[property] = LYRRegistry::AddEvent((std::string("LYRSYPModified") + property + "Evt").c_str());
}

LYRCallbackEvent LYRSYP::GetEvent(LYRBaseUnknown* object, const char* name) {
  if (const LYRSYPMember* member = Target(object).Find(name)) return member->event;
  return LYRSysDynamicCast<LYRSYPDataBlock>(object)
             ? LYRRegistry::AddEvent((std::string("LYRSYPDataBlock") + name + "Evt").c_str())
             : nullptr;
}

void LYRSYP::Connect(LYRBaseUnknown* source, const char* member, LYRBaseUnknown* target, const char* targetMember, int now) {
  if (!LYR_CHECK(source && target)) return;
  const Target hearer(target);
  const LYRSYPMember* handler = hearer.Find(targetMember);
  if (handler && handler->listen) {
    if (const LYRCallbackEvent event = GetEvent(source, member)) {
      // The modified event of the target member serves as client data: a label by which Disconnect
      // finds this handler among others that the target has on the same event.
      handler->listen(hearer.object, source, event, const_cast<char*>(ModifiedEvent(targetMember)));
    }
    return;
  }
  const LYRISYPBindings_var bindings = target;
  bindings->Follow(source, member, targetMember);
  if (now) bindings->Copy(source, member, targetMember);
}

void LYRSYP::Disconnect(LYRBaseUnknown* a, const char* memberOfA, LYRBaseUnknown* b, const char* memberOfB) {
  if (!a || !b) return;
  const auto leave = [](LYRBaseUnknown* source, const char* member, LYRBaseUnknown* target, const char* targetMember) {
    const Target hearer(target);
    const LYRSYPMember* handler = hearer.Find(targetMember);
    if (handler && handler->listen) {
      LYRBaseUnknown::RemoveCallbacksOn(hearer.object, source, GetEvent(source, member),
                                        const_cast<char*>(ModifiedEvent(targetMember)));
    } else if (const LYRISYPBindings_var bindings = target) {
      bindings->Leave(source, member, targetMember);
    }
  };
  // Either end may be the target, so both directions are tried. After Connect(a, "X", b, "Y"),
  // Disconnect(b, "Y", a, "X") finds nothing in the first call and the binding in the second.
  leave(a, memberOfA, b, memberOfB);
  leave(b, memberOfB, a, memberOfA);
}

void LYRSYP::Bubble(LYRBaseUnknown* origin, LYRCallbackEvent event, LYRSYPEventArgs* args) {
  LYRSYPEventArgs own(origin);
  const LYRHandle<LYRSYPEventArgs> told = args ? args : &own;
  if (!told->GetOrigin()) told->_origin = origin;
  // The loop variable holds a reference, so the element can still be asked for its parent if a
  // listener lets go of it.
  for (LYRBaseUnknown_var at = origin; at && !told->IsConsumed(); at = GetParent(at.Get())) at->Announce(event, told.Get());
}

void LYRSYP::FormatNLSResource(LYRUnicodeString& /*text*/) {}

LYRSYPDataBlock::LYRSYPDataBlock() = default;

HRESULT LYRSYPDataBlock::SetProperty(const char* name, const LYRBaseUnknown_var& value) {
  for (Value& known : _values) {
    if (known.name != name) continue;
    if (LYRSYPSameValue(known.value, value)) return S_OK;
    known.value = value;
    // The value is stored first, so listeners read the new one. They may set further properties of
    // this block, so known must not be used after this call.
    LYRSYP::Modified(this, name);
    return S_OK;
  }
  _values.Append({name, value});
  LYRSYP::Modified(this, name);
  return S_OK;
}

HRESULT LYRSYPDataBlock::GetProperty(const char* name, LYRBaseUnknown_var& value) {
  for (const Value& known : _values) {
    if (known.name != name) continue;
    value = known.value;
    return S_OK;
  }
  return E_FAIL;
}

// Goes by the present value, not a declaration: the answer changes when an int is replaced by a
// text. An entry that is empty or holds a component gives "LYRBaseUnknown".
const char* LYRSYPDataBlock::GetPropertyType(const char* name) {
  LYRBaseUnknown_var value;
  if (FAILED(GetProperty(name, value))) return nullptr;
  const auto* boxed = LYRSysDynamicCast<LYRBoxedValue>(value.Get());
  return boxed ? boxed->GetType() : "LYRBaseUnknown";
}

LYRListValLYRString LYRSYPDataBlock::GetPropertyNames() const {
  LYRListValLYRString names;
  for (const Value& value : _values) names.Append(value.name);
  return names;
}
