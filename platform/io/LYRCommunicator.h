// The message bus between programs of the same user: each application declares a name, and messages go from name to name.
#pragma once

#include "LYRBase.h"

class LYRICommMsg : public LYRBaseUnknown {
 public:
  virtual HRESULT SetMessageClass(const char* name) = 0;
};
LYR_INTERFACE(LYRICommMsg)
template <class T>
struct LYRTie<LYRICommMsg, T> : LYRTieTo<LYRICommMsg, T> {
  HRESULT SetMessageClass(const char* name) override { return this->Impl()->SetMessageClass(name); }
};

// Base of the messages. A derived class has the functions of LYRIStreamMsg, but does not derive from it. It needs these lines:
//   LYR_DEFINE_CLASS(Greeting, LYRBBMessage)
//   LYR_ADAPTER(LYRIStreamMsg, Greeting)
//   LYR_CREATOR(Greeting)
// Greeting passes its own class name to SetMessageClass: the receiver's program makes the object by that name.
class LYRBBMessage : public LYRBaseUnknown {
  LYR_CLASS(LYRBBMessage)
 public:
  HRESULT SetMessageClass(const char* name);
  const LYRString& GetMessageClass() const { return _class; }

 private:
  LYRString _class;
};

class LYRIStreamMsg : public LYRBaseUnknown {  // what a message implements
 public:
  virtual HRESULT StreamData(void** data, int* bytes) = 0;  // the caller may pass null for either
  virtual HRESULT UnstreamData(const void* data, int bytes) = 0;
  virtual HRESULT FreeStreamData(void* data) = 0;
  virtual HRESULT SetMessageSpecifications() = 0;  // call SetMessageClass here: SendMessage begins with this function
};
LYR_INTERFACE(LYRIStreamMsg)
template <class T>
struct LYRTie<LYRIStreamMsg, T> : LYRTieTo<LYRIStreamMsg, T> {
  HRESULT StreamData(void** data, int* bytes) override { return this->Impl()->StreamData(data, bytes); }
  HRESULT UnstreamData(const void* data, int bytes) override { return this->Impl()->UnstreamData(data, bytes); }
  HRESULT FreeStreamData(void* data) override { return this->Impl()->FreeStreamData(data); }
  HRESULT SetMessageSpecifications() override { return this->Impl()->SetMessageSpecifications(); }
};

class LYRIMessageReceiver : public LYRBaseUnknown {
 public:
  virtual HRESULT HandleMessage(LYRBBMessage* message) = 0;
};
LYR_INTERFACE(LYRIMessageReceiver)
template <class T>
struct LYRTie<LYRIMessageReceiver, T> : LYRTieTo<LYRIMessageReceiver, T> {
  HRESULT HandleMessage(LYRBBMessage* message) override { return this->Impl()->HandleMessage(message); }
};

class LYRICommunicator : public LYRBaseUnknown {
 public:
  virtual HRESULT DeclareApplication(const char* application) = 0;  // until this object ends. E_FAIL: the name is taken
  // The event loop calls the receiver for each message of that class to the application. Holds a reference to the receiver.
  // E_FAIL: this object has not declared the application.
  virtual HRESULT AssociateHandler(LYRIMessageReceiver* receiver, const char* application, const char* messageClass) = 0;
  virtual HRESULT DissociateHandler(LYRIMessageReceiver* receiver, const char* application, const char* messageClass) = 0;
  // Does not wait until the message is handled. E_FAIL: nobody has declared the application, or the message is longer than 1 MB.
  virtual HRESULT SendMessage(LYRBBMessage* message, const char* application) = 0;
};
LYR_INTERFACE(LYRICommunicator)

const char* LYRGetDefaultBus();
// A new object each time, with one reference for the caller. Null: the bus cannot be used.
LYRICommunicator* LYRGetBackboneConnection(const char* bus, int /*0*/);
