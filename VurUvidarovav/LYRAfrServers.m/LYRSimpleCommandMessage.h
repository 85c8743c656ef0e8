#pragma once

#include "LYRCommunicator.h"

// A command, such as "[EXIT()]", for the LYRSimpleCommandServer of another program. Send it by LYRICommunicator::SendMessage to
// the application "VORNASimpleCommandServer". The other program must run with the environment variable LYRSimpleCommandServer.
class LYRSimpleCommandMessage : public LYRBBMessage {
  LYR_CLASS(LYRSimpleCommandMessage)
 public:
  explicit LYRSimpleCommandMessage(const LYRUnicodeString& command = "") : _command(command) {}
  const LYRUnicodeString& GetCommand() const { return _command; }

  HRESULT StreamData(void** data, int* bytes);
  HRESULT UnstreamData(const void* data, int bytes);
  HRESULT FreeStreamData(void*) { return S_OK; }
  HRESULT SetMessageSpecifications() { return SetMessageClass(ClassName()); }

 private:
  LYRUnicodeString _command;
  std::u16string _stream;  // what StreamData answered last
};

class LYRSimpleCommandMessageHandler : public LYRBaseUnknown {  // passes commands on to LYRSimpleCommandServer
  LYR_CLASS(LYRSimpleCommandMessageHandler)
 public:
  HRESULT HandleMessage(LYRBBMessage* message);
};
