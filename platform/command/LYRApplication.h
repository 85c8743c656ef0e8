#pragma once

#include <functional>

#include "LYRCommand.h"

typedef void (*LYRIdleFunction)(LYRBaseUnknown* client, void* data);

// Idle functions and time-outs never run inside a nested loop or inside each other; they come when it has returned.
// The death of a client cancels what it subscribed.
class LYRApplication : public LYRCommand {
  LYR_CLASS(LYRApplication)
 public:
  LYRApplication(LYRCommand* father, const LYRString& name);
  static LYRApplication* MainApplication();  // null before it is constructed and from its destructor on

  // Called in every idle round until removed, kind 1 before kind 2. Subscribed twice is subscribed once.
  void Subscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction, void* data = nullptr);
  void RemoveSubscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction = nullptr, void* data = nullptr);  // left out: all
  int AddTimeOut(int milliseconds, LYRBaseUnknown* client, LYRIdleFunction, void* data = nullptr);  // once; its id, above 0
  void RemoveTimeOut(int id);
  void RunIdle();  // tests: one idle round now

  // Every slot, timer and event filter enters through this one: a transaction, and at the end of the outermost one the
  // requests that wait. What the body throws is written, announced (LYRUnhandledErrorNotif) and ends here.
  static void RunEvent(const std::function<void()>& body);
  static bool Try(const std::function<void()>& body);  // the same for errors, but tells of them after the event; false: it threw

 protected:
  ~LYRApplication() override;
};

template <auto Step, class T>
void LYRRunOnce(LYRBaseUnknown* client, void*) {
  LYRApplication::MainApplication()->RemoveSubscribe(1, client, &LYRRunOnce<Step, T>);
  std::invoke(Step, static_cast<T*>(client));
}

// Calls a step of the client, or a function that takes the client, in the next idle round: once, however often it is asked for
// until then, and not when the client has ended. LYRWhenIdle<&MyPanel::Refresh>(this);
template <auto Step, class T>
void LYRWhenIdle(T* client) {
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(1, client, &LYRRunOnce<Step, T>);
}

class LYRUnhandledErrorNotif : public LYRNotification {
  LYR_CLASS(LYRUnhandledErrorNotif)
};

int LYRApplicationStartMode();  // 0 in an ordinary session; else no workbenches, add-ins or menus are loaded
void LYRSetApplicationStartMode(int mode);
void LYRResetCommand();  // tests: empties the state of this library
