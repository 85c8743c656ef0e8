#pragma once

class LYRNotification;

// While a transaction is open, notifications given to LYRCleaner stay alive. The end of the outermost one releases them.
class LYRNotifierTransaction {
 public:
  LYRNotifierTransaction();
  ~LYRNotifierTransaction();
  LYRNotifierTransaction(const LYRNotifierTransaction&) = delete;
  LYRNotifierTransaction& operator=(const LYRNotifierTransaction&) = delete;
};
void LYRNotifierTransactionMode(int mode);  // -1 opens a transaction, 0 closes it. Use LYRNotifierTransaction

class LYRNotifier {
 public:
  static int AmIInTransaction();
  static void Settle();  // tests, end of the program: turns until nothing waits, at most 100; no idle functions
};

class LYRCleaner {
 public:
  static void DeleteOnTransactionEnd(LYRNotification*);  // takes over the caller's reference; a second call for it does nothing
};

// Make one before you run an event loop from inside an event, and end it after that. The loop has transactions, requests and
// destructions of its own; those from outside wait until it has returned.
class LYRNestedLoop {
 public:
  LYRNestedLoop();
  ~LYRNestedLoop();
  LYRNestedLoop(const LYRNestedLoop&) = delete;
  LYRNestedLoop& operator=(const LYRNestedLoop&) = delete;
  static int Depth();
};
