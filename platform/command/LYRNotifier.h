#pragma once

class LYRNotification;

// A transaction is open while this object exists. When the outermost one ends, LYRCleaner releases the notifications that it was
// given. If none is open, it releases them when the event loop runs again.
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
  // For tests and the end of the program: does at once what waits for the event loop, except idle functions and time-outs.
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
