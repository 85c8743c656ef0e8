/*
 * Gives objects their reference count, their answers to interface queries, and extensions:
 * separate objects that act as one with the object they extend. QueryInterface looks up the answer
 * for the class and may make an extension or a forwarder, which the special operator new announces
 * so that the base constructor can link it to the object behind it. Calls that count references or
 * query interfaces go from an extension to that object, so a single count decides the life of all.
 * Extensions, weak reference and callback manager are kept in a side record, made at first need.
 * The last Release marks the object as ending; BeginEnd then removes the extensions, and FinishEnd
 * the rest.
 */
#include "LYRBaseUnknown.h"

#include <algorithm>
#include <new>

#include "LYRChecks.h"
#include "LYRDictionary.h"
#include "LYRSideRecord.h"

namespace {

// An extension that is about to be constructed, and the object behind it. The constructor of LYRBaseUnknown takes this entry.
struct Expected {
  void* place;
  LYRBehind behind;
  Expected* outer;  // the arguments of a base constructor may make other extensions
};
// The top of a stack that the whole program shares without a lock, so extensions must be made in
// one thread at a time.
Expected* expected = nullptr;

// Takes the top entry off the stack, which must not be empty: both callers check that first.
LYRBehind TakeExpected() {
  const Expected taken = *expected;
  delete expected;
  expected = taken.outer;
  return taken.behind;
}

}  // namespace

// The memory is known here but the object does not exist yet, so the link to the object behind
// waits in `expected` until the base constructor runs at this address.
void* operator new(size_t size, LYRBehind behind) {
  void* place = ::operator new(size);
  expected = new Expected{place, behind, expected};
  return place;
}

void operator delete(void* place, LYRBehind) noexcept {
  // The language calls this operator when a constructor throws. The entry is still there only if
  // that happened before the base constructor took it; the address keeps an entry of another
  // extension from being removed.
  if (expected && expected->place == place) TakeExpected();
  ::operator delete(place);
}

LYRBaseUnknown::LYRBaseUnknown() {
  // An ordinary object made in the meantime has another address and leaves the entry alone. The
  // comparison needs LYRBaseUnknown to lie at the very start of an extension.
  if (expected && expected->place == this) LYRSideRecord::SetBehind(this, TakeExpected());
}

// A copy takes over nothing: references, extensions and listeners belong to the original.
LYRBaseUnknown::LYRBaseUnknown(const LYRBaseUnknown&) {}

// An object that does not end by Release, such as a local one, gets both stages of its end here.
LYRBaseUnknown::~LYRBaseUnknown() {
  if (!_side) return;
  LYRSideRecord::BeginEnd(this);  // does nothing more when Release has called it already
  LYRSideRecord::FinishEnd(this);
}

LYRMetaClass* LYRBaseUnknown::MetaObject() {
  static LYRMetaClass* const meta = LYRRegistry::AddClass("LYRBaseUnknown", nullptr);
  return meta;
}
const char* LYRBaseUnknown::ClassName() { return MetaObject()->GetName(); }
const CLSID& LYRBaseUnknown::ClassId() {
  static constexpr CLSID id = LYRIdOfName("LYRBaseUnknown");
  return id;
}
LYRMetaClass* LYRBaseUnknown::GetMetaObject() const { return MetaObject(); }
const char* LYRBaseUnknown::IsA() const { return GetMetaObject()->GetName(); }
int LYRBaseUnknown::IsAKindOf(const char* className) const { return GetMetaObject()->IsAKindOf(className); }

HRESULT LYRBaseUnknown::QueryInterface(const IID& iid, void** out) {
  if (!out) return E_POINTER;
  // The object behind answers for its extensions, so a query gives the same result whichever of
  // them is asked.
  if (_state & LYRSideRecord::kExtension) return _side->behind->QueryInterface(iid, out);
  const LYRAnswer answer = LYRFindAnswer(GetMetaObject(), iid, _state & LYRSideRecord::kNameOnly);
  LYRBaseUnknown* found = answer.found ? LYRSideRecord::FindAnswer(this, answer) : nullptr;
  *out = found;
  if (!found) return E_NOINTERFACE;
  // If an extension was found, this counts on the object behind it.
  found->AddRef();
  return S_OK;
}

HRESULT LYRBaseUnknown::QueryInterface(const char* interfaceName, void** out) {
  return QueryInterface(LYRIdOfName(interfaceName ? interfaceName : ""), out);
}

unsigned LYRBaseUnknown::AddRef() {
  if (_state & LYRSideRecord::kExtension) return _side->behind->AddRef();
  return ++_count;
}

unsigned LYRBaseUnknown::Release() {
  if (_state & LYRSideRecord::kExtension) return _side->behind->Release();
  // The last reference stays until the destructor has run, so that references taken and given back in it end nothing.
  if (_count > 1 || (_state & LYRSideRecord::kEnding)) return --_count;
  // Without this mark a reference taken and given back in the destructor would delete the object
  // twice. With it the count goes from 1 to 2 and back to 1, and nothing else happens.
  _state |= LYRSideRecord::kEnding;
  // Done before `delete`, while the derived class is still whole, because the destructors of
  // extensions may use the object.
  if (_side) LYRSideRecord::BeginEnd(this);
  delete this;
  return 0;
}

unsigned LYRBaseUnknown::GetRefCount() const { return GetImpl(0)->_count; }

// With 0 it goes on to the extended object itself, otherwise only past forwarders. From a
// forwarder to an extension, GetImpl(1) gives the extension and GetImpl(0) the object that it
// extends.
LYRBaseUnknown* LYRBaseUnknown::GetImpl(int which) const {
  const LYRBaseUnknown* impl = this;
  while (impl->_state & (which ? LYRSideRecord::kForwarder : LYRSideRecord::kExtension)) impl = impl->_side->behind;
  return const_cast<LYRBaseUnknown*>(impl);
}

// Two extensions of one object are equal, as both lead to the same object; null equals nothing.
int LYRBaseUnknown::IsEqual(const LYRBaseUnknown* other) const { return other && GetImpl(0) == other->GetImpl(0); }

int LYRBaseUnknown::IsNull() const { return (GetImpl(0)->_state & LYRSideRecord::kEnding) != 0; }

void LYRBaseUnknown::ChangeComponentState(int from, int to) {
  if (_state & LYRSideRecord::kForwarder) return _side->behind->ChangeComponentState(from, to);
  if (!_side) return;
  const std::vector<LYRSideRecord::Extension> extensions = _side->extensions;  // a copy: the calls may add others
  for (const auto& [kind, extension] : extensions) {
    // Passes over entries that are still being made, and forwarders: one that leads back to this
    // object would call this method again without end.
    if (extension && !(extension->_state & LYRSideRecord::kForwarder)) extension->ChangeComponentState(from, to);
  }
}

LYRSysWeakRef* LYRBaseUnknown::GetComponentWeakRef() {
  LYRBaseUnknown* object = GetImpl(0);
  LYRHandle<LYRSysWeakRef>& weakRef = LYRSideRecord::Of(object).weakRef;
  if (!weakRef) {
    weakRef = LYRNew<LYRSysWeakRef>();
    // For an object that is already ending the weak reference stays empty, so that nobody gets the
    // object back through it.
    if (!object->IsNull()) weakRef->_component = object;
  }
  // The temporary handle adds a reference, and Detach leaves it to the caller, who must release
  // it.
  return LYRHandle(weakRef).Detach();
}

LYRCallbackManager* LYRBaseUnknown::GetCallbackManager(bool create) {
  // An extension shares the manager of its object, so listeners of either hear the events of both.
  if (_state & LYRSideRecord::kExtension) return _side->behind->GetCallbackManager(create);
  if (_side && _side->manager) return _side->manager.Get();
  if (!create) return nullptr;
  LYRHandle<LYRCallbackManager>& manager = LYRSideRecord::Of(this).manager;
  manager = LYRNew<LYRCallbackManager>();
  manager->_owner = this;
  return manager.Get();
}

void LYRBaseUnknown::Announce(LYRCallbackEvent event, LYRNotification* n) {
  // Without a manager nobody listens, so none is made just to announce. The publisher named is the
  // object whose code runs, not a forwarder to it.
  if (LYRCallbackManager* manager = GetCallbackManager(false)) manager->DispatchCallbacks(event, n, GetImpl(1));
}

void LYRBaseUnknown::Announce(LYRNotification* n) { Announce(nullptr, n); }

LYRSideRecord& LYRSideRecord::Of(LYRBaseUnknown* object) {
  if (!object->_side) object->_side = new LYRSideRecord;
  return *object->_side;
}

void LYRSideRecord::SetBehind(LYRBaseUnknown* object, LYRBehind behind) {
  Of(object).behind = behind.object;
  object->_state = kExtension;
  // A forwarder carries both marks: GetImpl(0) passes it as an extension and GetImpl(1) as a
  // forwarder.
  if (behind.forwarder) object->_state |= kForwarder;
}

// Works in up to two steps: first the extension that implements the interface, or the object
// itself, then a forwarder with that one behind it. Both are kept in the list of the object, the
// extension under its class and the forwarder under the interface.
LYRBaseUnknown* LYRSideRecord::FindAnswer(LYRBaseUnknown* object, const LYRAnswer& answer) {
  LYRBaseUnknown* found = answer.extension ? FindExtension(object, answer.extension, answer.makeExtension, object) : object;
  return found && answer.makeForwarder ? FindExtension(object, answer.interface, answer.makeForwarder, found) : found;
}

LYRBaseUnknown* LYRSideRecord::FindExtension(LYRBaseUnknown* object, const LYRMetaClass* kind, LYRRegistry::Maker make,
                                             LYRBaseUnknown* behind) {
  if (object->_side) {
    for (const Extension& extension : object->_side->extensions) {
      // An entry still being made holds null. A constructor that asks for its own kind thus gets
      // no answer instead of starting the same construction again.
      if (extension.kind == kind) return extension.object;
    }
  }
  // An ending object still hands out the extensions it has but makes no new ones, which would
  // delay or outlive the removal in BeginEnd.
  if (object->_state & kEnding) return nullptr;
  std::vector<Extension>& extensions = Of(object).extensions;
  extensions.push_back({kind, nullptr});
  // Looks the entry up anew each time, because extensions made in the meantime may have moved the
  // elements of the vector.
  const auto place = [&] {
    return std::find_if(extensions.begin(), extensions.end(), [kind](const Extension& e) { return e.kind == kind; });
  };
  try {
    LYRBaseUnknown* made = make(behind);
    place()->object = made;  // its constructor may have asked for other extensions
    return made;
  } catch (...) {
    // Takes the empty entry back, so that a later query tries again instead of finding null for
    // good.
    extensions.erase(place());
    throw;
  }
}

bool LYRSideRecord::HasExtension(const LYRBaseUnknown* extension) const {
  return std::any_of(extensions.begin(), extensions.end(), [extension](const Extension& e) { return e.object == extension; });
}

void LYRSideRecord::BeginEnd(LYRBaseUnknown* object) {
  object->_state |= kEnding;
  LYRSideRecord* side = object->_side;
  // First of all the weak reference is emptied, so that what runs from here on can no longer reach
  // the object through it.
  if (side->weakRef) side->weakRef->_component = nullptr;
  side->StopHearing();
  // All extensions stop listening before the first is deleted, so no callback arrives while some
  // are gone and others remain.
  for (const Extension& extension : side->extensions) {
    if (extension.object) extension.object->_side->StopHearing();
  }
  while (!side->extensions.empty()) {  // the latest first: forwarders before what they forward to
    LYRBaseUnknown* extension = side->extensions.back().object;
    // Removed from the list before it is deleted, so that a query from its destructor cannot find
    // it.
    side->extensions.pop_back();
    delete extension;
  }
}

void LYRSideRecord::FinishEnd(LYRBaseUnknown* object) {
  LYRSideRecord* side = object->_side;
  if (side->manager) {  // others may still hold a reference on it
    side->manager->EndPublisher(nullptr);
    // The manager may outlive the object, and its plain pointer to the owner would then dangle.
    side->manager->_owner = nullptr;
  }
  for (const auto& manager : side->borrowed) {
    if (manager) manager.Get()->EndPublisher(object);
  }
  // Cleared first, so that code run by the deletion does not come upon a half-deleted record.
  object->_side = nullptr;
  delete side;
}

LYR_DEFINE_CLASS(LYRSysWeakRef, LYRBaseUnknown)

LYRBaseUnknown* LYRSysWeakRef::GetComponent() {
  // The caller gets a reference of its own and must release it; once the object is ending the
  // result is null.
  if (_component) _component->AddRef();
  return _component;
}

// Adds no reference, unlike QueryInterface, and makes no extension: it only looks at objects that
// exist already.
LYRBaseUnknown* LYRCastTo(LYRBaseUnknown* object, const LYRMetaClass* wanted) {
  if (!object || wanted == LYRBaseUnknown::MetaObject()) return object;
  // Tries the object whose code runs, then the one that it extends: callers need not know whether they hold an extension.
  for (int which : {1, 0}) {
    LYRBaseUnknown* impl = object->GetImpl(which);
    if (!(LYRSideRecord::GetState(impl) & LYRSideRecord::kNameOnly) && impl->GetMetaObject()->IsAKindOf(wanted)) return impl;
  }
  return nullptr;
}

// Throws a pointer, so a handler must catch LYRError* and not a reference.
void LYRThrowEmptyHandle() { throw new LYRError("LYRHandle", 1, "An empty handle was used"); }
