#pragma once

class LYRNotification;

// While a transaction is open, notifications given to LYRCleaner stay alive. The end of the outermost one releases them; those
// that are given while none is open live until the event loop runs again.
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
  // For tests and the end of the program: does what waits for the event loop, in at most 100 turns, but no idle functions.
  static void Settle();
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
