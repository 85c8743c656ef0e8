#include "LYRLocalServer.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QLocalSocket>

#include "LYRApplication.h"
#include "LYRFiles.h"
#include "LYRQtText.h"

namespace {

constexpr int kPatience = 3000;  // milliseconds that a sender waits

LYRUnicodeString SocketPath(const LYRUnicodeString& name) {
  LYRUnicodeString folder;
  if (!LYRIsPlainName(name) || FAILED(LYRGetTempDirectory(folder))) return "";
  return LYRMakePath(folder, name + ".socket");
}

}  // namespace

std::shared_ptr<LYRLocalServer> LYRLocalServer::Open(const LYRUnicodeString& name, std::function<Reader()> newReader) {
  const LYRUnicodeString path = SocketPath(name);
  if (path.IsEmpty() || !QCoreApplication::instance()) return nullptr;
  std::shared_ptr<LYRLocalServer> opened(new LYRLocalServer);
  opened->_lock = open((path + ".lock").ConvertToChar(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
  if (opened->_lock < 0 || flock(opened->_lock, LOCK_EX | LOCK_NB) != 0) return nullptr;

  QLocalServer& server = opened->_server;
  QLocalServer::removeServer(LYRToQt(path));  // nobody serves it: we have the lock
  server.setSocketOptions(QLocalServer::UserAccessOption);
  if (!server.listen(LYRToQt(path)) || chmod(path.ConvertToChar(), 0600) != 0) return nullptr;
  QObject::connect(&server, &QLocalServer::newConnection, [self = opened.get(), newReader] {
    while (QLocalSocket* sender = self->_server.nextPendingConnection()) self->Welcome(sender, newReader());
  });
  return opened;
}

LYRLocalServer::~LYRLocalServer() {
  _server.close();
  if (_lock >= 0) close(_lock);
}

void LYRLocalServer::Welcome(QLocalSocket* sender, const Reader& reader) {
  auto read = [sender, reader, received = QByteArray(), life = std::weak_ptr<int>(_life)]() mutable {
    received += sender->readAll();
    std::function<void()> deed;
    Found found;
    while ((found = reader(received, deed)) == Message)
      QMetaObject::invokeMethod(
          QCoreApplication::instance(),
          [deed, life] {
            if (!life.expired()) LYRApplication::RunEvent(deed);
          },
          Qt::QueuedConnection);
    if (found == Nonsense) sender->abort();
  };
  QObject::connect(sender, &QLocalSocket::readyRead, read);
  QObject::connect(sender, &QLocalSocket::disconnected, sender, &QObject::deleteLater);
}

bool LYRLocalServer::Send(const LYRUnicodeString& name, const QByteArray& bytes) {
  const LYRUnicodeString path = SocketPath(name);
  if (path.IsEmpty()) return false;
  QLocalSocket socket;
  socket.connectToServer(LYRToQt(path), QIODevice::WriteOnly);
  if (!socket.waitForConnected(kPatience) || socket.write(bytes) != bytes.size()) return false;
  QElapsedTimer waited;
  waited.start();
  while (socket.bytesToWrite() > 0 && waited.elapsed() < kPatience)
    if (!socket.waitForBytesWritten(int(kPatience - waited.elapsed()))) break;
  return socket.bytesToWrite() == 0;
}
