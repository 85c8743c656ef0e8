/*
 * Lets the properties of an object follow those of others. Follow subscribes to the modified event
 * of the source, OnModified finds the binding by its callback id, and Copy brings the value over.
 * Copy writes just on a difference, which ends the round when two objects follow each other: a
 * becomes 5, b takes 5 and reports it, a already has 5.
 */
#include "LYRSYPBindings.h"

namespace {

class LYRSYPBindings : public LYRISYPBindings {
  LYR_CLASS(LYRSYPBindings)
 public:
  void Follow(LYRBaseUnknown* source, const char* property, const char* ownProperty) override;
  void Leave(LYRBaseUnknown* source, const char* property, const char* ownProperty) override;
  void Copy(LYRBaseUnknown* source, const char* property, const char* ownProperty) override;

 private:
  struct Binding {
    LYRWeak<LYRBaseUnknown> source;
    LYRString property, ownProperty;
    // Tells apart the bindings to one source property, which all hear the same event.
    LYRCallback id;
  };
  void OnModified(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void* clientData, LYRCallback id);

  std::list<Binding> _bindings;
};
LYR_DEFINE_EXTENSION(LYRSYPBindings, LYRISYPBindings, "LYRBaseUnknown")
LYR_ADAPTER(LYRISYPBindings, LYRSYPBindings)

void LYRSYPBindings::Follow(LYRBaseUnknown* source, const char* property, const char* ownProperty) {
  _bindings.remove_if([](const Binding& binding) { return !binding.source; });  // of sources that have died
  const LYRCallback id = AddCallback(this, source, LYRSYP::ModifiedEvent(property), &LYRSYPBindings::OnModified);
  _bindings.push_back({source, property, ownProperty, id});
}

// Follow adds a binding at each call, even for the same names; Leave removes all that match, with
// their callbacks.
void LYRSYPBindings::Leave(LYRBaseUnknown* source, const char* property, const char* ownProperty) {
  _bindings.remove_if([&](const Binding& binding) {
    const bool meant = binding.source == LYRWeak(source) && binding.property == property && binding.ownProperty == ownProperty;
    if (meant) RemoveCallback(this, source, binding.id);
    return meant;
  });
}

void LYRSYPBindings::Copy(LYRBaseUnknown* source, const char* property, const char* ownProperty) {
  LYRBaseUnknown_var value, present;
  if (FAILED(LYRSYP::GetValue(source, property, value))) return;
  // GetImpl(0) is the object that this extension belongs to. If its property cannot be read, there
  // is nothing to compare, and the value is set each time.
  const bool known = SUCCEEDED(LYRSYP::GetValue(GetImpl(0), ownProperty, present));
  if (!known || !LYRSYPSameValue(value, present)) LYRSYP::SetValue(GetImpl(0), ownProperty, value);
}

void LYRSYPBindings::OnModified(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback id) {
  for (const Binding& binding : _bindings) {
    if (binding.id != id) continue;
    const Binding changed = binding;  // setting the value may change the list, or end this object
    Copy(changed.source.Get(), changed.property.CastToCharPtr(), changed.ownProperty.CastToCharPtr());
    return;
  }
}

}  // namespace

bool LYRSYPSameValue(const LYRBaseUnknown_var& a, const LYRBaseUnknown_var& b) {
  // Boxed values compare by content, so two boxes of 7 are the same; otherwise it must be the same
  // object.
  const auto* value = LYRSysDynamicCast<LYRBoxedValue>(a.Get());
  return value ? value->Equals(b.Get()) : a == b;
}
