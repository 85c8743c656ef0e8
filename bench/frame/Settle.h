#pragma once

#include <QCoreApplication>
#include <QEvent>

#include "LYRApplication.h"
#include "LYRNotifier.h"

// Runs all that follows a click or key of the user, until the program has nothing left to do.
inline void Settle() {
  LYRNotifier::Settle();
  LYRApplication::MainApplication()->RunIdle();
  QCoreApplication::processEvents();
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);  // as if this event were over
}
