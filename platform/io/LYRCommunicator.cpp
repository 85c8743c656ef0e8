/*
 * Carries messages between programs over local sockets, one for each declared application.
 * SendMessage lets the message turn itself into bytes and sends them behind a head. On the other
 * side Read cuts whole messages out of the received bytes and hands back a deed that calls
 * Deliver, which makes the message object anew and passes it to the handlers. Handlers are kept in
 * the entry of their application, so DeclareApplication has to come before AssociateHandler.
 */
#include "LYRCommunicator.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "LYRFiles.h"
#include "LYRLocalServer.h"

LYR_DEFINE_CLASS(LYRBBMessage, LYRBaseUnknown)
LYR_ADAPTER(LYRICommMsg, LYRBBMessage)

HRESULT LYRBBMessage::SetMessageClass(const char* name) {
  _class = name;
  return S_OK;
}

namespace {

constexpr qsizetype kLongestHead = 256, kLongestMessage = 1024 * 1024;

// Each declared application is a socket of its own. A message is a line "class length", then its bytes.
class Communicator : public LYRICommunicator {
 public:
  explicit Communicator(const char* bus) : _bus(bus) {}

  HRESULT DeclareApplication(const char* application) override {
    // The name is copied into each reader, because the caller's characters may be gone when bytes
    // arrive.
    auto reader = [this, name = std::string(application)] {
      return [this, name](QByteArray& received, std::function<void()>& deed) { return Read(name, received, deed); };
    };
    std::shared_ptr<LYRLocalServer> server = LYRLocalServer::Open(SocketName(application), reader);
    if (!server) return E_FAIL;
    _applications[application].server = server;
    return S_OK;
  }

  HRESULT AssociateHandler(LYRIMessageReceiver* receiver, const char* application, const char* messageClass) override {
    auto found = _applications.find(application);
    if (found == _applications.end() || !receiver) return E_FAIL;
    // A receiver added twice for one class is called twice; DissociateHandler then takes out both
    // entries.
    found->second.handlers.push_back({messageClass, receiver});
    return S_OK;
  }

  HRESULT DissociateHandler(LYRIMessageReceiver* receiver, const char* application, const char* messageClass) override {
    auto found = _applications.find(application);
    if (found == _applications.end()) return E_FAIL;
    size_t left = std::erase_if(found->second.handlers,
                                [&](const Handler& one) { return one.receiver == receiver && one.messageClass == messageClass; });
    return left ? S_OK : E_FAIL;
  }

  HRESULT SendMessage(LYRBBMessage* message, const char* application) override {
    LYRIStreamMsg_var stream = message;
    // SetMessageSpecifications has to run first: it sets the class name that goes into the head.
    if (!stream || FAILED(stream->SetMessageSpecifications())) return E_FAIL;
    void* data = nullptr;
    int bytes = 0;
    HRESULT rc = stream->StreamData(&data, &bytes);
    if (FAILED(rc)) return rc;
    // A message of class "Greeting" with 5 bytes gets the head "Greeting 5" and a line end, 11
    // bytes together.
    QByteArray frame = QByteArray(message->GetMessageClass().CastToCharPtr()) + ' ' + QByteArray::number(bytes) + '\n';
    // The frame holds only the head at this point, so its size is checked against kLongestHead
    // before the data is added.
    const bool fits = bytes >= 0 && bytes <= kLongestMessage && frame.size() <= kLongestHead;
    if (fits) frame.append(static_cast<const char*>(data), bytes);
    // Also done for a message that is too long. The frame has its own copy of the bytes.
    stream->FreeStreamData(data);
    return fits && LYRLocalServer::Send(SocketName(application), frame) != LYRLocalServer::NotThere ? S_OK : E_FAIL;
  }

 private:
  struct Handler {
    std::string messageClass;
    LYRIMessageReceiver_var receiver;
  };
  struct Application {
    std::vector<Handler> handlers;
    std::shared_ptr<LYRLocalServer> server;
  };

  LYRUnicodeString SocketName(const char* application) const { return _bus + "-" + application; }

  // Takes one message off the front, or leaves the bytes alone until it is complete. If "Greeting
  // 5", a line end and "hel" have come, end is 10, blank 8 and length 5: 14 bytes are there, 16
  // are needed, so the answer is Nothing.
  LYRLocalServer::Found Read(const std::string& application, QByteArray& received, std::function<void()>& deed) {
    const qsizetype end = received.indexOf('\n');
    // Without this limit, a sender that never ends its line would make the buffer grow on and on.
    if (end > kLongestHead || (end < 0 && received.size() > kLongestHead)) return LYRLocalServer::Nonsense;
    if (end < 0) return LYRLocalServer::Nothing;
    const qsizetype blank = received.lastIndexOf(' ', end);
    bool isNumber = false;
    const qsizetype length = received.mid(blank + 1, end - blank - 1).toLongLong(&isNumber);
    // A blank of -1 means that there is none, 0 that the class name is empty.
    if (blank <= 0 || !isNumber || length < 0 || length > kLongestMessage) return LYRLocalServer::Nonsense;
    if (received.size() < end + 1 + length) return LYRLocalServer::Nothing;
    // The deed gets copies of the name and the bytes, since the next step removes them from the
    // buffer.
    deed = [this, application, name = received.left(blank).toStdString(), bytes = received.mid(end + 1, length)] {
      Deliver(application, name, bytes);
    };
    received.remove(0, end + 1 + length);
    return LYRLocalServer::Message;
  }

  // The class name comes from another program: an object is made only of a message class for which there is a handler.
  void Deliver(const std::string& application, const std::string& messageClass, const QByteArray& bytes) {
    LYRICommunicator_var self = this;  // a receiver may let go of the bus
    // A copy, because a receiver may add or remove handlers while the loop below runs. Such a
    // change counts from the next message on.
    const std::vector<Handler> handlers = _applications[application].handlers;
    auto waits = [&](const Handler& one) { return one.messageClass == messageClass; };
    LYRMetaClass* meta = fct_FindMetaObject(messageClass.c_str());
    if (std::none_of(handlers.begin(), handlers.end(), waits) || !meta || !meta->IsAKindOf(LYRBBMessage::MetaObject())) return;

    auto object = LYRBaseUnknown_var::Adopt(LYRCreateExternalObject(messageClass.c_str(), "", nullptr));
    LYRIStreamMsg_var stream = object;
    if (!stream || FAILED(stream->UnstreamData(bytes.constData(), int(bytes.size())))) return;
    for (const Handler& one : handlers)
      if (waits(one)) one.receiver->HandleMessage(LYRSysDynamicCast<LYRBBMessage>(object.Get()));
  }

  LYRUnicodeString _bus;
  std::map<std::string, Application> _applications;
};

}  // namespace

const char* LYRGetDefaultBus() { return "DravoBus"; }

LYRICommunicator* LYRGetBackboneConnection(const char* bus, int) {
  // The path itself is not used: the call only tests that there is such a directory.
  LYRUnicodeString folder;
  return LYRIsPlainName(bus) && SUCCEEDED(LYRGetTempDirectory(folder)) ? new Communicator(bus) : nullptr;
}
