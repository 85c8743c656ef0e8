/*
 * Serves prepared bytes over HTTP on a local port from a thread of its own. The constructor
 * returns once the port is known, and the thread then polls its sockets until the destructor sets
 * the flag and joins it. The bytes of each client are gathered until the request is whole.
 */
#pragma once

#include <atomic>
#include <future>
#include <map>
#include <QTcpServer>
#include <QTcpSocket>
#include <thread>

#include "LYRUnicodeString.h"

// Answers each path with the bytes written for it; one without an entry is never answered.
class WebServer {
 public:
  explicit WebServer(std::map<QByteArray, QByteArray> answers) {
    std::promise<int> port;
    _thread = std::thread([this, answers, &port] { Serve(answers, port); });
    address = "http://127.0.0.1:" + LYRUnicodeString::BuildFromNum(port.get_future().get());
  }
  ~WebServer() {
    _stop = true;
    _thread.join();
  }

  LYRUnicodeString address;
  std::atomic<int> requests = 0;
  QByteArray last;  // the latest request; read it when it has been answered

 private:
  void Serve(const std::map<QByteArray, QByteArray>& answers, std::promise<int>& port) {
    QTcpServer server;
    // No port is given, so the system picks a free one.
    server.listen(QHostAddress::LocalHost);
    port.set_value(server.serverPort());
    std::map<QTcpSocket*, QByteArray> clients;  // what each has asked so far: browsers open connections that they need later
    while (!_stop) {
      // This thread runs no event loop, so the sockets move only in such waits. They are short, so
      // that a stop is soon noticed.
      server.waitForNewConnection(5);
      while (QTcpSocket* client = server.nextPendingConnection()) clients[client];
      for (auto& [client, request] : clients)
        if (client->waitForReadyRead(1)) Hear(*client, request += client->readAll(), answers);
      std::erase_if(clients, [](const auto& entry) { return entry.first->state() == QAbstractSocket::UnconnectedState; });
    }
  }
  void Hear(QTcpSocket& client, const QByteArray& request, const std::map<QByteArray, QByteArray>& answers) {
    // Headers end with an empty line. A POST must also end with "END", which stands in for reading
    // its Content-Length.
    if (!request.contains("\r\n\r\n") || (request.startsWith("POST") && !request.endsWith("END"))) return;
    ++requests;
    last = request;
    // "GET /a HTTP/1.1" gives "/a".
    const auto answer = answers.find(request.split(' ').value(1));
    if (answer == answers.end()) return;
    client.write(answer->second);
    client.disconnectFromHost();
    if (client.state() != QAbstractSocket::UnconnectedState) client.waitForDisconnected(1000);
  }

  std::atomic<bool> _stop = false;
  std::thread _thread;
};

inline QByteArray Ok(const QByteArray& text, const QByteArray& type = "text/html") {
  return "HTTP/1.1 200 OK\r\nContent-Type: " + type + "\r\nContent-Length: " + QByteArray::number(text.size()) + "\r\n\r\n" +
         text;
}
