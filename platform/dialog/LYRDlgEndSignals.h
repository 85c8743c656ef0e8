// SIGTERM, SIGINT and SIGHUP as questions. For this library's own sources.
#pragma once

// Where a byte arrives for each signal: 0 asks, any other is the one that ends the process; below 0 on failure. Signals that are
// ignored, as under nohup, stay so.
int LYRDlgCatchEndSignals();
void LYRDlgEndSignalAnswered();  // the next signal asks again; until then it ends the process
void LYRDlgEndBy(int signal);    // a process that does not get there soon ends by itself
