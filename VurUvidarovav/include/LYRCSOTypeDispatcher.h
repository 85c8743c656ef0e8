#pragma once

#include <vector>

#include "LYRBase.h"

class LYRCSO;

// Splits the changes of a selection by type, for those who care about objects of one type only.
class LYRCSOTypeDispatcher : public LYRCallbackManager {
  LYR_CLASS(LYRCSOTypeDispatcher)
 public:
  explicit LYRCSOTypeDispatcher(LYRCSO* selection);

  // Who announces the changes of objects that answer the interface of that name, as LYRCSOChangeNotification. It lasts until it
  // has been removed as often as it was asked for.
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
