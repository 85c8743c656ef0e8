#include "LYRLocalServer.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QSocketNotifier>
#include <QTimer>

#include "LYRApplication.h"
#include "LYRFiles.h"

namespace {

constexpr timeval kPatience = {3, 0};  // how long a sender waits until there is room for his message
constexpr char kAnswer = '\n';         // for each message that has been read

LYRUnicodeString SocketPath(const LYRUnicodeString& name) {
  LYRUnicodeString folder;
  if (!LYRIsPlainName(name) || FAILED(LYRGetTempDirectory(folder))) return "";
  return LYRMakePath(folder, name + ".socket");
}

// False: the path is empty, or too long for the address of a socket.
bool MakeAddress(const LYRUnicodeString& path, sockaddr_un& address) {
  const std::string text = path.ConvertToChar();
  address = {};
  address.sun_family = AF_UNIX;
  if (text.empty() || text.size() >= sizeof address.sun_path) return false;
  text.copy(address.sun_path, text.size());
  return true;
}
int MakeSocket(int options) { return socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC | options, 0); }

// Makes a notifier that is activated when there is something to read from the socket. Its end closes the socket.
QSocketNotifier* Listen(int socket, QObject* parent) {
  auto* ear = new QSocketNotifier(socket, QSocketNotifier::Read, parent);
  QObject::connect(ear, &QObject::destroyed, [socket] { close(socket); });
  return ear;
}

}  // namespace

std::shared_ptr<LYRLocalServer> LYRLocalServer::Open(const LYRUnicodeString& name, std::function<Reader()> newReader) {
  const LYRUnicodeString path = SocketPath(name);
  if (path.IsEmpty() || !QCoreApplication::instance()) return nullptr;
  std::shared_ptr<LYRLocalServer> opened(new LYRLocalServer);
  opened->_lock = open((path + ".lock").ConvertToChar(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
  if (opened->_lock < 0 || flock(opened->_lock, LOCK_EX | LOCK_NB) != 0) return nullptr;

  sockaddr_un address;
  if (!MakeAddress(path, address)) return nullptr;
  unlink(address.sun_path);  // nobody serves it: we have the lock
  const int server = MakeSocket(SOCK_NONBLOCK);
  if (server < 0) return nullptr;
  QSocketNotifier* ear = Listen(server, &opened->_ears);
  const bool serves = bind(server, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0 &&
                      chmod(address.sun_path, 0600) == 0 && listen(server, SOMAXCONN) == 0;
  if (!serves) return nullptr;
  QObject::connect(ear, &QSocketNotifier::activated, [self = opened.get(), server, ear, newReader] {
    for (int sender; (sender = accept4(server, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;)
      self->Welcome(sender, newReader());
    if (errno != EMFILE && errno != ENFILE) return;
    constexpr int kPause = 1000;  // without it, the senders that still wait would wake this program all the time
    ear->setEnabled(false);
    QTimer::singleShot(kPause, ear, [ear] { ear->setEnabled(true); });
  });
  return opened;
}

LYRLocalServer::~LYRLocalServer() {
  if (_lock >= 0) close(_lock);
}

void LYRLocalServer::Welcome(int sender, const Reader& reader) {
  QSocketNotifier* ear = Listen(sender, &_ears);
  auto take = [sender, ear, reader, received = QByteArray(), life = std::weak_ptr<int>(_life)]() mutable {
    char bytes[65536];
    const ssize_t count = read(sender, bytes, sizeof bytes);
    if (count < 0 && (errno == EAGAIN || errno == EINTR)) return;
    if (count > 0) received.append(bytes, count);
    std::function<void()> deed;
    Found found;
    while ((found = reader(received, deed)) == Message) {
      send(sender, &kAnswer, 1, MSG_NOSIGNAL | MSG_DONTWAIT);  // fails when the sender did not wait: no harm
      QMetaObject::invokeMethod(
          QCoreApplication::instance(),
          [deed, life] {
            if (!life.expired()) LYRApplication::RunEvent(deed);
          },
          Qt::QueuedConnection);
    }
    if (count > 0 && found != Nonsense) return;
    ear->setEnabled(false);
    ear->deleteLater();
  };
  QObject::connect(ear, &QSocketNotifier::activated, take);
}

LYRLocalServer::Delivery LYRLocalServer::Send(const LYRUnicodeString& name, const QByteArray& bytes, int patience) {
  sockaddr_un address;
  if (!MakeAddress(SocketPath(name), address)) return NotThere;
  const int server = MakeSocket(0);
  setsockopt(server, SOL_SOCKET, SO_SNDTIMEO, &kPatience, sizeof kPatience);
  bool arrives = server >= 0 && connect(server, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0;
  for (qsizetype sent = 0; arrives && sent < bytes.size();) {
    const ssize_t count = send(server, bytes.constData() + sent, bytes.size() - sent, MSG_NOSIGNAL);
    if (count < 0 && errno == EINTR) continue;
    arrives = count > 0;
    sent += count;
  }
  Delivery delivery = arrives ? Waiting : NotThere;
  if (arrives && patience > 0) {
    pollfd answer = {server, POLLIN, 0};
    char byte;
    // A connection that closes without an answer: the server has ended, or refuses the bytes.
    if (poll(&answer, 1, patience) > 0) delivery = recv(server, &byte, 1, 0) == 1 ? Read : NotThere;
  }
  if (server >= 0) close(server);
  return delivery;
}
