#pragma once

#include <memory>

#include "LYRBase.h"

template <class T>
using ZNYSysSharedPtr = std::shared_ptr<T>;

// Messages of worker threads to the user-interface thread. Of these functions, other threads may call only Post, even after the
// application object has gone: then it does nothing.
class ZNYSysMainThreadMsgQ {
 public:
  class Message {
   public:
    virtual ~Message();
    virtual const char* GetTypeName() const = 0;
  };
  class Callback : public LYRBaseUnknown {
   public:
    virtual void Receive(ZNYSysSharedPtr<Message> message) = 0;
  };

  static ZNYSysMainThreadMsgQ* Instance();                    // null without an application object
  void RegisterCB(Callback* callback, const char* typeName);  // holds a reference until UnregisterCB
  void UnregisterCB(Callback* callback, const char* typeName);
  void Post(ZNYSysSharedPtr<Message> message);  // to all callbacks of the type, at the next turn of the event loop
};
