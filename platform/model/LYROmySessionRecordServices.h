#pragma once
#include "LYRBase.h"

// Option -maintenance: a file with one line for each document that is opened, saved or removed.
struct LYROmySessionRecordServices {
  static HRESULT InitSessionRecordManager(const LYRUnicodeString& file, int mode /*0 record*/);
  static int IsRecording();  // 1: the main window's title says "Maintenance Mode"
  static int IsReplaying();  // always 0
};
