#pragma once

#include <functional>

#include "LYRCommand.h"

typedef void (*LYRIdleFunction)(LYRBaseUnknown* client, void* data);

// The functions of Subscribe and AddTimeOut are called one after the other, never inside each other. While a nested event loop
// runs, all of them wait. When a client dies, its subscriptions and time-outs end. A subscription without a client (null) lasts
// until RemoveSubscribe.
class LYRApplication : public LYRCommand {
  LYR_CLASS(LYRApplication)
 public:
  LYRApplication(LYRCommand* father, const LYRString& name);
  static LYRApplication* MainApplication();  // null before it is constructed and from its destructor on

  // Called over and over while no event waits, until removed; kind 1 before kind 2. Subscribed twice is subscribed once.
  void Subscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction, void* data = nullptr);
  // Removes the client's subscriptions with this kind, function and data. A null function or null data stands for any.
  void RemoveSubscribe(int kind, LYRBaseUnknown* client, LYRIdleFunction = nullptr, void* data = nullptr);
  int AddTimeOut(int milliseconds, LYRBaseUnknown* client, LYRIdleFunction, void* data = nullptr);  // once; its id, above 0
  void RemoveTimeOut(int id);
  void RunIdle();  // tests: one idle round now

  // Run the code of every slot, timer and event filter by RunEvent, which opens an LYRNotifierTransaction. At the end of the
  // outermost RunEvent, commands get the status that they have requested. An error that the body throws is written to standard
  // error, announced (LYRUnhandledErrorNotif on the main application) and goes no further.
  static void RunEvent(const std::function<void()>& body);
  static bool Try(const std::function<void()>& body);  // false: the body threw an error, which is treated as in RunEvent

 protected:
  ~LYRApplication() override;
};

template <auto Step, class T>
void LYRRunOnce(LYRBaseUnknown* client, void*) {
  LYRApplication::MainApplication()->RemoveSubscribe(1, client, &LYRRunOnce<Step, T>);
  std::invoke(Step, static_cast<T*>(client));
}

// LYRWhenIdle<&MyPanel::Refresh>(this) calls Refresh in the next idle round, unless the panel has died by then. If you ask
// several times before that round, Refresh is still called only once. Step may also be a function that takes the client.
template <auto Step, class T>
void LYRWhenIdle(T* client) {
  if (LYRApplication* application = LYRApplication::MainApplication()) application->Subscribe(1, client, &LYRRunOnce<Step, T>);
}

// To hear of errors, call AddCallback on the main application, with LYRUnhandledErrorNotif::ClassName() as the event.
class LYRUnhandledErrorNotif : public LYRNotification {
  LYR_CLASS(LYRUnhandledErrorNotif)
};

int LYRApplicationStartMode();              // 0, also in a batch run: only LYRSetApplicationStartMode changes it
void LYRSetApplicationStartMode(int mode);  // not 0: the frame makes no menus and few headers. The program never calls it
void LYRResetCommand();                     // tests: empties the state of this library
