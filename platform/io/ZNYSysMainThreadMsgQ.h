#pragma once

#include <memory>

#include "LYRBase.h"

template <class T>
using ZNYSysSharedPtr = std::shared_ptr<T>;

// Messages of worker threads to the user-interface thread. A worker thread may call only Post, on a pointer that it was given.
// Post does nothing once the application object has gone.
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

  static ZNYSysMainThreadMsgQ* Instance();                    // null unless there is a QCoreApplication
  void RegisterCB(Callback* callback, const char* typeName);  // holds a reference until UnregisterCB
  void UnregisterCB(Callback* callback, const char* typeName);
  void Post(ZNYSysSharedPtr<Message> message);  // to all callbacks of the type, at the next turn of the event loop
};
