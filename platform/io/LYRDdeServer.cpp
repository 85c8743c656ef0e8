/*
 * Receives command lines from other programs over a named local server and sends such lines
 * itself. On each connection the topic line goes first, and a reader checks it before it turns
 * later lines into calls of the handler. The server and its retry timer live in LYRIoState, so
 * Connect replaces whatever an earlier call left there.
 */
#include "LYRDdeServer.h"

#include <QTimer>

#include "LYRIoState.h"
#include "LYRLocalServer.h"

namespace {

constexpr qsizetype kLongestLine = 64 * 1024;

// Reads what one sender sends. The first line is the topic, each further one a command.
LYRLocalServer::Reader CommandReader(const QByteArray& topic, LYRDdeServer::Execute execute) {
  // The lambda is mutable because knowsTopic has to survive between calls: bytes arrive in pieces,
  // and an incomplete line stays in `received` for the next call.
  return [=, knowsTopic = false](QByteArray& received, std::function<void()>& deed) mutable {
    while (true) {
      const qsizetype end = received.indexOf('\n');
      // The second test stops a sender that never ends its line from filling the memory. Exactly
      // 65536 bytes before the line break still pass, which matches the limit in Send.
      if (end > kLongestLine || (end < 0 && received.size() > kLongestLine)) return LYRLocalServer::Nonsense;
      if (end < 0) return LYRLocalServer::Nothing;
      const QByteArray line = received.left(end);
      received.remove(0, end + 1);
      if (knowsTopic) {
        deed = [=, command = LYRUnicodeString(line.constData(), size_t(line.size()))] { execute(command); };
        return LYRLocalServer::Message;
      }
      if (line != topic) return LYRLocalServer::Nonsense;
      knowsTopic = true;
    }
  };
}

}  // namespace

bool LYRDdeServer::Connect(const char* service, const char* topic, Execute execute) {
  Disconnect();
  const auto open = [=, name = LYRUnicodeString(service), topic = QByteArray(topic)] {
    LYRIoState::Get().commandServer = LYRLocalServer::Open(name, [=] { return CommandReader(topic, execute); });
    return LYRIoState::Get().commandServer != nullptr;
  };
  if (open()) return true;
  constexpr int kMilliseconds = 1000;
  const auto retry = std::make_shared<QTimer>();
  // The slot gets the bare pointer: a shared one would make the timer own itself, and Disconnect
  // could no longer end the retries.
  QObject::connect(retry.get(), &QTimer::timeout, [open, timer = retry.get()] {
    if (open()) timer->stop();
  });
  retry->start(kMilliseconds);
  LYRIoState::Get().commandServerRetry = retry;
  return false;
}

bool LYRDdeServer::Disconnect() {
  LYRIoState& state = LYRIoState::Get();
  state.commandServerRetry = nullptr;
  state.commandServer = nullptr;
  return true;
}

HRESULT LYRDdeServer::Send(const char* service, const char* topic, const LYRUnicodeString& command, int patience) {
  const QByteArray line = command.ConvertToChar();
  // A line break inside the command would reach the other side as two commands.
  if (line.contains('\n') || line.size() > kLongestLine) return E_INVALIDARG;
  switch (LYRLocalServer::Send(service, QByteArray(topic) + '\n' + line + '\n', patience)) {
    case LYRLocalServer::NotThere:
      return E_FAIL;
    case LYRLocalServer::Waiting:
      return S_FALSE;
    case LYRLocalServer::Read:
      break;
  }
  return S_OK;
}
