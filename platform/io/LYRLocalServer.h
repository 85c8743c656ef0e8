// Takes messages from other programs of the same user. Only this library's sources include it.
#pragma once

#include <functional>
#include <memory>
#include <QByteArray>
#include <QObject>

#include "LYRUnicodeString.h"

class LYRLocalServer {
 public:
  enum Found { Nothing, Message, Nonsense };
  // Takes the first whole message out of what one sender has sent so far, and sets `deed` to what the message asks for. After
  // Nonsense nothing more is read from this sender.
  typedef std::function<Found(QByteArray& received, std::function<void()>& deed)> Reader;

  // A socket of that name in the user's own folder. Null: another running program serves it, or the name is a path.
  // Each sender gets a reader of its own. The event loop runs the deeds one by one. After the server's end it runs none.
  static std::shared_ptr<LYRLocalServer> Open(const LYRUnicodeString& name, std::function<Reader()> newReader);
  ~LYRLocalServer();

  // NotThere: no program serves this name, or it refuses the bytes. Read: it has taken a message out of them within `patience`
  // milliseconds. Waiting: the bytes have arrived, but no message was read in that time.
  enum Delivery { NotThere, Waiting, Read };
  static Delivery Send(const LYRUnicodeString& name, const QByteArray& bytes, int patience = 0);

 private:
  LYRLocalServer() = default;
  void Welcome(int sender, const Reader& reader);

  int _lock = -1;  // held by the running program, and given back by the system when it crashes
  QObject _ears;   // parent of the notifiers that read, and at their end close, the sockets of the server and of all senders
  std::shared_ptr<int> _life = std::make_shared<int>();
};
