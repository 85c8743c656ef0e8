/*
 * Brings messages from worker threads to callbacks in the user-interface thread. Post queues a
 * call of Deliver on the application object, whose event loop later runs it. The gate guards only
 * the application pointer, and Post does nothing until Instance has found an application.
 */
#include "ZNYSysMainThreadMsgQ.h"

#include <algorithm>
#include <mutex>
#include <QCoreApplication>
#include <string>
#include <vector>

#include "LYRApplication.h"

ZNYSysMainThreadMsgQ::Message::~Message() = default;

namespace {

struct Registration {
  LYRHandle<ZNYSysMainThreadMsgQ::Callback> callback;
  std::string type;
  bool operator==(const Registration&) const = default;
};

struct Queue {
  std::mutex gate;  // threads post while the application object may be going
  QCoreApplication* application = nullptr;
  std::vector<Registration> registrations;  // used in the user-interface thread only
};

Queue& TheQueue() {
  // Never deleted, so a thread that still posts while the process ends finds a live mutex.
  static Queue* queue = new Queue;
  return *queue;
}

void ForgetApplication() {
  std::lock_guard lock(TheQueue().gate);
  TheQueue().application = nullptr;
}

// Calls the callbacks for this type. One that is unregistered meanwhile is not called any more.
void Deliver(const ZNYSysSharedPtr<ZNYSysMainThreadMsgQ::Message>& message) {
  // A callback may register or unregister while it runs, which would break a loop over the live
  // list. One added meanwhile first gets the next message.
  const std::vector<Registration> all = TheQueue().registrations;
  for (const Registration& one : all) {
    const std::vector<Registration>& now = TheQueue().registrations;
    if (one.type != message->GetTypeName() || std::find(now.begin(), now.end(), one) == now.end()) continue;
    LYRApplication::RunEvent([&] { one.callback->Receive(message); });
  }
}

}  // namespace

ZNYSysMainThreadMsgQ* ZNYSysMainThreadMsgQ::Instance() {
  static ZNYSysMainThreadMsgQ instance;
  std::lock_guard lock(TheQueue().gate);
  if (!TheQueue().application && QCoreApplication::instance()) {
    TheQueue().application = QCoreApplication::instance();
    // Qt runs this routine when the application object is destroyed. It is added once for each
    // application, because the pointer is null only before the first and after each end.
    qAddPostRoutine(&ForgetApplication);
  }
  return TheQueue().application ? &instance : nullptr;
}

void ZNYSysMainThreadMsgQ::RegisterCB(Callback* callback, const char* typeName) {
  const Registration wanted{callback, typeName};
  std::vector<Registration>& all = TheQueue().registrations;
  // Registering the same pair twice has no effect, so a message comes once and a single
  // UnregisterCB is enough.
  if (callback && std::find(all.begin(), all.end(), wanted) == all.end()) all.push_back(wanted);
}

void ZNYSysMainThreadMsgQ::UnregisterCB(Callback* callback, const char* typeName) {
  const Registration unwanted{callback, typeName};
  std::erase(TheQueue().registrations, unwanted);
}

void ZNYSysMainThreadMsgQ::Post(ZNYSysSharedPtr<Message> message) {
  std::lock_guard lock(TheQueue().gate);
  if (!message || !TheQueue().application) return;
  // Queued even when posted from the user-interface thread: Deliver never runs inside Post, where
  // the gate is locked.
  QMetaObject::invokeMethod(
      TheQueue().application, [message] { Deliver(message); }, Qt::QueuedConnection);
}
