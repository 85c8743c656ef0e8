// Turns SIGTERM, SIGINT and SIGHUP into questions whether the program may end. For this library's own sources.
#pragma once

// Catches the signals, and answers a file descriptor to read bytes from; -1: failure. Byte 0: a signal asks. Another byte: a
// second signal has come before the answer; call LYRDlgEndBy with it. Signals that are ignored, as under nohup, stay so.
int LYRDlgCatchEndSignals();
void LYRDlgEndSignalAnswered();  // the next signal asks again
void LYRDlgEndBy(int signal);    // ends the process. Without this call, an alarm ends it 5 seconds after the second signal
