#pragma once

#include <QCoreApplication>
#include <QEvent>

#include "LYRApplication.h"
#include "LYRNotifier.h"

// What follows the user's deed until the program has nothing to do any more.
inline void Settle() {
  LYRNotifier::Settle();
  LYRApplication::MainApplication()->RunIdle();
  QCoreApplication::processEvents();
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);  // as if this event were over
}
