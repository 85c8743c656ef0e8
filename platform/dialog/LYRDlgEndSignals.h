// SIGTERM, SIGINT and SIGHUP as questions whether the program may end. For this library's own sources.
#pragma once

// Catches the signals, and answers a file descriptor from which bytes can be read: 0 when a signal asks, and the number of the
// signal when another one comes before the answer. Below 0: failure. Signals that are ignored, as under nohup, stay so.
int LYRDlgCatchEndSignals();
void LYRDlgEndSignalAnswered();  // the next signal asks again
void LYRDlgEndBy(int signal);    // ends the process. Call it for the second signal: 5 seconds after that the process ends anyway
