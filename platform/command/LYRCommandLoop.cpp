/*
 * Turns Qt events into calls of the one LYRCommandProcess: a posted User event becomes OnTurn, and
 * two timers become OnIdle and OnTimeOut. All of them go through a single Pump, made on first use
 * and deleted when the application object ends. Until there is an application object, only a turn
 * can be queued.
 */
#include "LYRCommandLoop.h"

#include <QBasicTimer>
#include <QCoreApplication>
#include <QTimerEvent>

#include "LYRCommandProcess.h"

namespace {

class Pump : public QObject {
 public:
  // Null after the end of the application object: there is no event loop any more.
  static Pump* Get() {
    static bool ended = false;
    // A new application object may follow one that has ended, so its presence permits a new Pump.
    if (QCoreApplication::instance()) ended = false;
    if (!instance && !ended) {
      instance = new Pump;
      qAddPostRoutine([] {
        delete std::exchange(instance, nullptr);
        ended = true;
      });
    }
    return instance;
  }
  static inline Pump* instance = nullptr;

  bool turnPosted = false;
  QBasicTimer idle, timeOut;

 private:
  bool event(QEvent* event) override {
    if (event->type() != QEvent::User) return QObject::event(event);
    // Cleared before the call, so that PostTurn inside OnTurn queues another event.
    turnPosted = false;
    LYRCommandProcess::Get().OnTurn();
    return true;
  }
  void timerEvent(QTimerEvent* event) override {
    if (event->timerId() == idle.timerId()) {
      LYRCommandProcess::Get().OnIdle();
    } else if (event->timerId() == timeOut.timerId()) {
      // A QBasicTimer repeats until it is stopped. Stopping it after the call would also kill a
      // time-out started inside OnTimeOut.
      timeOut.stop();
      LYRCommandProcess::Get().OnTimeOut();
    }
  }
};

}  // namespace

void LYRCommandLoop::PostTurn() {
  Pump* const pump = Pump::Get();
  if (!pump || std::exchange(pump->turnPosted, true)) return;
  QCoreApplication::postEvent(pump, new QEvent(QEvent::User));
}

// Before there is an application object timers cannot start: the first turn sets them.
static Pump* PumpForTimers(bool needed) {
  if (!needed || QCoreApplication::instance()) return Pump::Get();
  LYRCommandLoop::PostTurn();
  return nullptr;
}

void LYRCommandLoop::SetIdle(bool on) {
  Pump* const pump = PumpForTimers(on);
  if (!pump || on == pump->idle.isActive()) return;
  if (on) {
    pump->idle.start(0, pump);
  } else {
    pump->idle.stop();
  }
}

void LYRCommandLoop::SetTimeOut(int milliseconds) {
  Pump* const pump = PumpForTimers(milliseconds >= 0);
  if (!pump) return;
  if (milliseconds < 0) {
    pump->timeOut.stop();
  } else {
    pump->timeOut.start(milliseconds, Qt::PreciseTimer, pump);
  }
}

void LYRCommandLoop::Reset() {
  if (!Pump::instance) return;
  Pump::instance->idle.stop();
  Pump::instance->timeOut.stop();
  // An event left in the queue would still bring a turn after the flag is cleared.
  QCoreApplication::removePostedEvents(Pump::instance);
  Pump::instance->turnPosted = false;
}
