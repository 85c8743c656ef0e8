#pragma once

class LYRNotification;

// While one is open, notifications that were given away stay alive. The outermost one releases them.
class LYRNotifierTransaction {
 public:
  LYRNotifierTransaction();
  ~LYRNotifierTransaction();
  LYRNotifierTransaction(const LYRNotifierTransaction&) = delete;
  LYRNotifierTransaction& operator=(const LYRNotifierTransaction&) = delete;
};
void LYRNotifierTransactionMode(int mode);  // what it calls: -1 opens, 0 closes; they nest

class LYRNotifier {
 public:
  static int AmIInTransaction();
  static void Settle();  // tests, end of the program: turns until nothing waits, at most 100; no idle functions
};

class LYRCleaner {
 public:
  static void DeleteOnTransactionEnd(LYRNotification*);  // releases it then; asked twice is asked once
};

// Stands around every event loop that is run from inside an event. It has transactions, requests and destructions
// of its own; what was asked for outside waits until it has returned.
class LYRNestedLoop {
 public:
  LYRNestedLoop();
  ~LYRNestedLoop();
  LYRNestedLoop(const LYRNestedLoop&) = delete;
  LYRNestedLoop& operator=(const LYRNestedLoop&) = delete;
  static int Depth();
};
