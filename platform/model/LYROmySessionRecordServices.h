#pragma once
#include "LYRBase.h"

// Started with "-maintenance FILE" and no other words, the program adds a line to that file each time a document is opened, saved
// or closed.
struct LYROmySessionRecordServices {
  static HRESULT InitSessionRecordManager(const LYRUnicodeString& file, int mode /*0 record*/);
  static int IsRecording();  // 1: the main window's title says "Maintenance Mode"
  static int IsReplaying();  // always 0
};
