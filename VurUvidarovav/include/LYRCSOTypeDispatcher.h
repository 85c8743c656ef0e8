#pragma once

#include <vector>

#include "LYRBase.h"

class LYRCSO;

// Tells an add-on when objects with a certain interface join or leave a selection. The add-on makes the dispatcher, and
// keeps it as long as it wants to be told.
class LYRCSOTypeDispatcher : public LYRCallbackManager {
  LYR_CLASS(LYRCSOTypeDispatcher)
 public:
  explicit LYRCSOTypeDispatcher(LYRCSO* selection);

  // Answers a publisher: subscribe to it with the event LYRCSOChangeNotification::ClassName(). It announces only elements that
  // have the interface, and paths in which at least one object has it.
  // The publisher lasts until RemoveDispatchedType has been called as often as AddDispatchedType.
  LYRCallbackManager* AddDispatchedType(const LYRString& interfaceName);
  void RemoveDispatchedType(const LYRString& interfaceName);

 private:
  struct Type {
    LYRString interfaceName;
    int uses;
    LYRHandle<LYRCallbackManager> publisher;
  };
  void SomethingHappensInCSO(LYRCallbackEvent event, void* selection, LYRNotification* n, void* clientData, LYRCallback id);

  std::vector<Type> _types;
};
