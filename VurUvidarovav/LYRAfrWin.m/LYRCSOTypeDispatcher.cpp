/*
 * Splits each change of a selection by interface, so that a subscriber hears only of elements that
 * answer to the one it named. AddDispatchedType gives out a publisher for each interface name;
 * SomethingHappensInCSO filters both lists of a change and sends the rest from that publisher, or
 * nothing if both are empty. Uses are counted, so each AddDispatchedType needs its
 * RemoveDispatchedType.
 */
#include "LYRCSOTypeDispatcher.h"

#include <algorithm>

#include "LYRCSO.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRCSOTypeDispatcher, LYRCallbackManager)

namespace {

bool Answers(LYRBaseUnknown* element, const LYRString& interfaceName) {
  if (const LYRPathElement* path = LYRSysDynamicCast<LYRPathElement>(element)) {
    // A path is judged by FindElement, not by the interfaces of the path object itself.
    return path->FindElement(interfaceName.CastToCharPtr()) != nullptr;
  }
  LYRBaseUnknown_var found;
  return SUCCEEDED(element->QueryInterface(interfaceName.CastToCharPtr(), found.Out()));
}

LYRListPtrLYRBaseUnknown ThoseThatAnswer(const LYRString& interfaceName, const LYRListPtrLYRBaseUnknown& elements) {
  LYRListPtrLYRBaseUnknown found;
  for (int i = 1; i <= elements.Size(); ++i) {
    if (Answers(elements[i], interfaceName)) found.Append(elements[i]);
  }
  return found;
}

}  // namespace

LYRCSOTypeDispatcher::LYRCSOTypeDispatcher(LYRCSO* selection) {
  AddCallback(this, selection, LYRCSOChangeNotification::ClassName(), &LYRCSOTypeDispatcher::SomethingHappensInCSO);
}

LYRCallbackManager* LYRCSOTypeDispatcher::AddDispatchedType(const LYRString& interfaceName) {
  for (Type& type : _types) {
    if (type.interfaceName != interfaceName) continue;
    ++type.uses;
    return type.publisher.Get();
  }
  // The publisher is an object of its own, so the pointer handed out stays good when _types grows.
  _types.push_back({interfaceName, 1, LYRNew<LYRCallbackManager>()});
  return _types.back().publisher.Get();
}

void LYRCSOTypeDispatcher::RemoveDispatchedType(const LYRString& interfaceName) {
  // The count falls only where the name matches: after two additions, the first removal leaves 1
  // and the type stays.
  std::erase_if(_types, [&](Type& type) { return type.interfaceName == interfaceName && --type.uses == 0; });
}

void LYRCSOTypeDispatcher::SomethingHappensInCSO(LYRCallbackEvent, void* selection, LYRNotification* n, void*, LYRCallback) {
  const auto* change = LYRSysDynamicCast<LYRCSOChangeNotification>(n);
  if (!change) return;
  // A type added during the loop is first served at the next change.
  for (const Type& type : std::vector(_types)) {  // subscribers may add and remove types
    const auto part = LYRNew<LYRCSOChangeNotification>();
    part->_AddedElements = ThoseThatAnswer(type.interfaceName, change->_AddedElements);
    part->_RemovedElements = ThoseThatAnswer(type.interfaceName, change->_RemovedElements);
    if (part->_AddedElements.Size() + part->_RemovedElements.Size() > 0) {
      type.publisher->DispatchCallbacks(part.Get(), selection);
    }
  }
}
