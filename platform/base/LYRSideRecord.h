// What only some components need: extensions, subscriptions, the weak reference. Only platform/ includes this header.
#pragma once

#include <vector>

#include "LYREvents.h"
#include "LYRHandle.h"

struct LYRAnswer;

struct LYRSideRecord {
  enum State : unsigned {
    kEnding = 1,     // its destruction has begun
    kExtension = 2,  // extends the object `behind`, which has the count, the weak reference and the callback manager
    kForwarder = 4,  // an extension without code of its own
    kNameOnly = 8    // an LYRObject: it is not of the class that IsA names, and cannot be cast to it
  };
  struct Extension {
    const LYRMetaClass* kind;  // extension class, or interface of a forwarder
    LYRBaseUnknown* object;    // null while it is being made
  };
  struct Heard {  // a subscription that this object has made
    LYRCallback id;
    LYRCallbackManager* manager;
  };

  static LYRSideRecord& Of(LYRBaseUnknown* object);  // made on first need
  static LYRSideRecord* Get(const LYRBaseUnknown* object) { return object->_side; }
  static unsigned GetState(const LYRBaseUnknown* object) { return object->_state; }
  static void AddState(LYRBaseUnknown* object, State state) { object->_state |= state; }
  static void SetBehind(LYRBaseUnknown* object, LYRBehind behind);
  // BeginEnd ends the weak reference of an object, its extensions and its own subscriptions. Release calls BeginEnd before the
  // destructor runs. FinishEnd ends the subscriptions of others to the object. Both need its side record.
  static void BeginEnd(LYRBaseUnknown* object);
  static void FinishEnd(LYRBaseUnknown* object);

  // FindAnswer and FindExtension make the extension on first need, and add no reference. `behind`: for a forwarder, the object or
  // extension that it hands calls to; for any other extension, `object`.
  static LYRBaseUnknown* FindAnswer(LYRBaseUnknown* object, const LYRAnswer& answer);
  static LYRBaseUnknown* FindExtension(LYRBaseUnknown* object, const LYRMetaClass* kind, LYRRegistry::Maker make,
                                       LYRBaseUnknown* behind);
  template <class F>
  static void Unsubscribe(LYRBaseUnknown* who, const LYRBaseUnknown* publisher, F wanted, LYRCallback onlyId = 0);
  bool HasExtension(const LYRBaseUnknown* extension) const;
  void StopHearing();  // ends the object's own subscriptions

  LYRBaseUnknown* behind = nullptr;
  std::vector<Extension> extensions;
  std::vector<Heard> heard;  // own subscriptions, ascending by id
  LYRHandle<LYRSysWeakRef> weakRef;
  LYRHandle<LYRCallbackManager> manager;
  std::vector<LYRWeak<LYRCallbackManager>> borrowed;  // other objects' managers that hold subscriptions to this object
};
