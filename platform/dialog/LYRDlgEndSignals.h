// SIGTERM, SIGINT and SIGHUP as questions. For this library's own sources.
#pragma once

// Where a byte arrives for each question; below 0 on failure. Signals that are ignored, as under nohup, stay so.
int LYRDlgCatchEndSignals();
void LYRDlgEndSignalAnswered();  // the next signal asks again; until then it ends the process
