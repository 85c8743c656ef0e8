#pragma once
#include "LYRCodes.h"
#include "LYRList.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

// A log for authors of declarative files, with one record each time a file is read. It is kept while the variable DAFR_DEBUG
// is set. When the frame ends, it writes the log into the file that this variable names.
struct LYRDAfrLogger {
  static int IsOn();
  static void StartNewRecord(const LYRString& name, const LYRString& description);
  static void CloseRecord(const LYRString& name);          // closes only the first record of that name: a second one stays open
  static void Write(const LYRString& message);             // into the last record; does nothing when that one is closed
  static void GetRecordNames(LYRListValLYRString& names);  // appends them
  static HRESULT DumpAllRecords(const LYRUnicodeString& file);
};
