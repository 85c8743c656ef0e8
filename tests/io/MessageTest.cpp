/*
 * Exercises three ways of passing messages: the queue that brings messages from other threads to
 * the main thread, the command server on a local socket, and the message bus with its handlers.
 * Sender and receiver mostly live in this one process, so nothing arrives until the test runs the
 * event loop, through qWaitFor, qWait or processEvents. Speak plays a foreign client that writes
 * raw bytes, which allows packets that the regular senders would not produce. The command handler
 * writes into a variable shared by the tests, which the fixture empties before each one.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <future>
#include <QCoreApplication>
#include <QLocalSocket>
#include <QTest>
#include <thread>

#include "LYRCommunicator.h"
#include "LYRDdeServer.h"
#include "LYRFiles.h"
#include "LYRIo.h"
#include "LYRQtText.h"
#include "PrintTexts.h"
#include "ZNYSysAppUpgrade.h"

namespace {

struct Number : ZNYSysMainThreadMsgQ::Message {
  const char* GetTypeName() const override { return "Number"; }
};

class Counter : public ZNYSysMainThreadMsgQ::Callback {
 public:
  void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message>) override {
    // The callback unregisters from inside its own Receive, while more messages are queued; none
    // of them may reach it afterwards. With last at -1 the count never matches and the callback
    // stays.
    if (++received == last) ZNYSysMainThreadMsgQ::Instance()->UnregisterCB(this, "Number");
  }
  int received = 0, last = -1;
};

TEST(MainThreadQueue, EveryMessageOnceToThoseWhoStay) {
  ZNYSysMainThreadMsgQ* queue = ZNYSysMainThreadMsgQ::Instance();
  auto leaves = LYRNew<Counter>(), stays = LYRNew<Counter>(), other = LYRNew<Counter>();
  leaves->last = 5;
  queue->RegisterCB(leaves.Get(), "Number");
  queue->RegisterCB(stays.Get(), "Number");
  // Registering the same callback twice for a type must not double its messages: the test expects
  // 1000, not 2000.
  queue->RegisterCB(stays.Get(), "Number");
  queue->RegisterCB(other.Get(), "Text");
  std::vector<std::thread> threads;
  for (int i = 0; i < 10; ++i) {
    threads.emplace_back([queue] {
      for (int j = 0; j < 100; ++j) queue->Post(std::make_shared<Number>());
    });
  }
  // Ten threads post 100 messages each, and this wait runs the event loop that delivers them.
  EXPECT_TRUE(QTest::qWaitFor([&] { return stays->received == 1000; }));
  for (std::thread& thread : threads) thread.join();
  // One more turn of the event loop brings out surplus messages, which the wait above would have
  // missed by stopping at 1000.
  QCoreApplication::processEvents();
  EXPECT_EQ(stays->received, 1000);
  EXPECT_EQ(leaves->received, 5);
  EXPECT_EQ(other->received, 0);
  queue->UnregisterCB(stays.Get(), "Number");
  queue->UnregisterCB(other.Get(), "Text");
}

TEST(MainThreadQueue, AnUpdateIsAskedForInAThreadOfItsOwn) {
  struct Asker : ZNYSysMainThreadMsgQ::Callback {
    void Receive(ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message> message) override {
      // The cast is unchecked. It holds because the asker is registered just for the type name of
      // this message.
      state = std::static_pointer_cast<ZNYSysAppUpgradeMessage>(message)->info.state;
    }
    int state = -1;
  };
  auto asker = LYRNew<Asker>();
  const char* type = ZNYSysAppUpgradeMessage::Create()->GetTypeName();
  ZNYSysMainThreadMsgQ::Instance()->RegisterCB(asker.Get(), type);
  EXPECT_EQ(ZNYSysAppUpgradeToolsIsAppUpgradeActive(), 0);
  ZNYSysAppUpgradeMessage::LaunchAsyncCheck(true);
  // The first check was launched without this provider, so the state 3 can come only from the
  // second one.
  ZNYSysSetAppUpgradeProvider([](ZNYSysAppUpgradeMessage& fill) { fill.info.state = 3; }, "");
  ZNYSysAppUpgradeMessage::LaunchAsyncCheck(true);
  EXPECT_TRUE(QTest::qWaitFor([&] { return asker->state == 3; }));
  ZNYSysMainThreadMsgQ::Instance()->UnregisterCB(asker.Get(), type);
  LYRResetIo();
}

QString SocketPath(const char* name) {
  LYRUnicodeString folder;
  LYRGetTempDirectory(folder);
  return LYRToQt(folder) + "/" + name + ".socket";
}

// Sends the packets one by one to the named socket. The pause after each lets the server, which
// shares this thread's event loop, read it before the next is written, so a command can arrive in
// two pieces.
void Speak(const char* name, const QList<QByteArray>& packets) {
  QLocalSocket socket;
  socket.connectToServer(SocketPath(name));
  ASSERT_TRUE(socket.waitForConnected(1000)) << socket.errorString().toStdString();
  for (const QByteArray& packet : packets) {
    socket.write(packet);
    socket.flush();
    QTest::qWait(5);
  }
  socket.disconnectFromServer();
  QTest::qWait(5);
}

LYRUnicodeString heard;

class CommandServer : public testing::Test {
 protected:
  void SetUp() override { heard = ""; }
  void TearDown() override { LYRDdeServer::Disconnect(); }
  static bool Connect() {
    // The handler captures nothing, which is why the commands are gathered in a variable outside
    // the class.
    return LYRDdeServer::Connect("Dravo", "System", [](const LYRUnicodeString& command) { heard += command + ";"; });
  }
};

TEST_F(CommandServer, CommandsAreWholeLinesOfTheRightTopic) {
  ASSERT_TRUE(Connect());
  struct stat file;
  ASSERT_EQ(stat(SocketPath("Dravo").toUtf8(), &file), 0);
  // Only the user who owns the socket may connect to it.
  EXPECT_EQ(file.st_mode & 0777, 0600u);

  // In order: a command cut in the middle, two commands in one packet, a line that never ends, a
  // wrong topic, and a line of 70000 characters. After the overlong line even the complete line
  // "after" is not heard.
  const std::pair<QList<QByteArray>, const char*> cases[] = {
      {{"System\n[OP", "EN(é)]\n"}, "[OPEN(é)];"},
      {{"System\na\nb\n"}, "a;b;"},
      {{"System\nno end"}, ""},
      {{"Wrong\na\n"}, ""},
      {{"System\n" + QByteArray(70000, 'x'), "\nafter\n"}, ""},
  };
  for (const auto& [packets, commands] : cases) {
    heard = "";
    Speak("Dravo", packets);
    EXPECT_EQ(heard, commands) << packets[0].left(20).toStdString();
  }
}

TEST_F(CommandServer, ACommandIsOneLine) {
  ASSERT_TRUE(Connect());
  // Reading needs the event loop of this thread, which is busy inside Send. The answer is
  // therefore S_FALSE, yet the command is not lost: it is heard first at the end of the test.
  EXPECT_EQ(LYRDdeServer::Send("Dravo", "System", "[OPEN(a)]", 1), S_FALSE) << "this program, which would read it, is here";
  // Sent from another thread, the command can be read while this one runs the event loop, so Send
  // can report S_OK.
  auto sent = std::async(std::launch::async, [] { return LYRDdeServer::Send("Dravo", "System", "[EXIT()]"); });
  EXPECT_TRUE(QTest::qWaitFor([&sent] { return sent.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }));
  EXPECT_EQ(sent.get(), S_OK);
  EXPECT_EQ(LYRDdeServer::Send("Dravo", "System", "a\nb"), E_INVALIDARG);
  EXPECT_EQ(LYRDdeServer::Send("Nobody", "System", "a"), E_FAIL);
  QTest::qWait(10);
  EXPECT_EQ(heard, "[OPEN(a)];[EXIT()];");
}

TEST_F(CommandServer, SleepsWhileTheProgramHasNoFilesLeft) {
  ASSERT_TRUE(Connect());
  QLocalSocket sender;
  sender.connectToServer(SocketPath("Dravo"));
  sender.write("System\na\n");
  rlimit former;
  getrlimit(RLIMIT_NOFILE, &former);
  // dup returns the lowest free descriptor. Taking that number as the limit leaves the process
  // unable to open another file, so the waiting connection cannot be accepted.
  const int next = dup(0);
  close(next);
  const rlimit none = {rlim_t(next), former.rlim_max};
  setrlimit(RLIMIT_NOFILE, &none);
  // clock counts processor time, not elapsed time. A server that retried without pause would use
  // up most of the 500 milliseconds; less than a quarter of a second is allowed.
  const clock_t before = clock();
  QTest::qWait(500);
  const clock_t used = clock() - before;
  setrlimit(RLIMIT_NOFILE, &former);
  EXPECT_LT(used, CLOCKS_PER_SEC / 4);
  EXPECT_TRUE(QTest::qWaitFor([] { return heard == "a;"; }));
}

TEST_F(CommandServer, AServiceBelongsToTheProgramThatRuns) {
  const QByteArray path = SocketPath("Dravo").toUtf8();
  sockaddr_un address = {AF_UNIX, {}};
  ASSERT_LT(size_t(path.size()), sizeof address.sun_path);
  memcpy(address.sun_path, path.constData(), path.size());
  // bind fails if the file exists, so a leftover from an earlier test has to go first.
  unlink(path);
  const int socketOfOther = socket(AF_UNIX, SOCK_STREAM, 0);
  ASSERT_EQ(bind(socketOfOther, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
  const int lockOfOther = open(path + ".lock", O_CREAT | O_RDWR, 0600);
  // A flock lock belongs to the opened file, not to the process, so it keeps out the server in
  // this same process as well.
  ASSERT_EQ(flock(lockOfOther, LOCK_EX | LOCK_NB), 0);
  EXPECT_FALSE(Connect());
  close(lockOfOther);  // the file of the socket stays, as after a crash
  close(socketOfOther);
  // Although Connect has answered false, the server goes on trying and takes the name once the
  // lock is free. The loop allows it about five seconds (500 times 10 milliseconds).
  for (int i = 0; i < 500 && FAILED(LYRDdeServer::Send("Dravo", "System", "a", 0)); ++i) QTest::qWait(10);
  QTest::qWait(10);
  EXPECT_EQ(heard, "a;") << "it takes over";
  EXPECT_TRUE(Connect());
  EXPECT_TRUE(LYRDdeServer::Disconnect());
  EXPECT_TRUE(LYRDdeServer::Disconnect());
  // The name becomes part of a file name, so one that leads to another folder is refused.
  EXPECT_FALSE(LYRDdeServer::Connect("../Dravo", "System", nullptr));
}

int made = 0;

class TextMessage : public LYRBBMessage {
  LYR_CLASS(TextMessage)
 public:
  TextMessage() { ++made; }
  HRESULT StreamData(void** data, int* bytes) {
    *data = text.data();
    *bytes = int(text.size());
    return S_OK;
  }
  HRESULT UnstreamData(const void* data, int bytes) {
    // The explicit length keeps zero bytes, which the text "a\0\n" of the test below contains.
    text.assign(static_cast<const char*>(data), size_t(bytes));
    return S_OK;
  }
  HRESULT FreeStreamData(void*) { return S_OK; }
  HRESULT SetMessageSpecifications() { return LYRICommMsg_var(this)->SetMessageClass("TextMessage"); }
  std::string text;
};
LYR_DEFINE_CLASS(TextMessage, LYRBBMessage)
LYR_ADAPTER(LYRIStreamMsg, TextMessage)
LYR_CREATOR(TextMessage)

class Receiver : public LYRIMessageReceiver {
 public:
  HRESULT HandleMessage(LYRBBMessage* message) override {
    texts.push_back(static_cast<TextMessage*>(message)->text);
    return S_OK;
  }
  std::vector<std::string> texts;
};

TEST(MessageBus, OnlyMessagesThatSomebodyWaitsForAreMade) {
  auto bus = LYRICommunicator_var::Adopt(LYRGetBackboneConnection(LYRGetDefaultBus(), 0));
  ASSERT_EQ(bus->DeclareApplication("Server"), S_OK);
  EXPECT_EQ(bus->DeclareApplication("Server"), E_FAIL);

  auto message = LYRNew<TextMessage>();
  message->text = std::string("a\0\n", 3);
  // Counting starts after the test has made its own message, so from here on only messages made on
  // arrival count.
  made = 0;
  EXPECT_EQ(bus->SendMessage(message.Get(), "Server"), S_OK);
  QTest::qWait(10);
  EXPECT_EQ(made, 0);

  auto receiver = LYRNew<Receiver>();
  ASSERT_EQ(bus->AssociateHandler(receiver.Get(), "Server", "TextMessage"), S_OK);
  ASSERT_EQ(bus->AssociateHandler(receiver.Get(), "Server", "Receiver"), S_OK);
  EXPECT_EQ(bus->SendMessage(message.Get(), "Server"), S_OK);
  EXPECT_EQ(bus->SendMessage(message.Get(), "Nobody"), E_FAIL);
  // A packet is a class name, a length, a line end and that many bytes. "Receiver" has a handler
  // but is no message class, so nothing is made of it; "b" and the "c" of the next packet form
  // "bc"; the length 9999999 is refused. With the message sent before, two are made.
  Speak("DravoBus-Server", {"Receiver 1\nx", "TextMessage 2\nb", "cTextMessage 9999999\n"});
  EXPECT_EQ(receiver->texts, (std::vector<std::string>{message->text, "bc"}));
  EXPECT_EQ(made, 2);

  message->text.resize(2 * 1024 * 1024);
  EXPECT_EQ(bus->SendMessage(message.Get(), "Server"), E_FAIL);
  EXPECT_EQ(bus->DissociateHandler(receiver.Get(), "Server", "TextMessage"), S_OK);
  EXPECT_EQ(bus->DissociateHandler(receiver.Get(), "Server", "TextMessage"), E_FAIL);
}

}  // namespace
