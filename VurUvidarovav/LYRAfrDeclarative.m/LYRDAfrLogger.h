#pragma once
#include "LYRCodes.h"
#include "LYRList.h"
#include "LYRString.h"
#include "LYRUnicodeString.h"

// What happened while declarative files were read, in one record for each file. Kept while the variable DAFR_DEBUG is set,
// for who writes such files; at its end the frame writes them into the file that it names.
struct LYRDAfrLogger {
  static int IsOn();
  static void StartNewRecord(const LYRString& name, const LYRString& description);
  static void CloseRecord(const LYRString& name);  // the first one of that name
  static void Write(const LYRString& message);     // into the last record; lost when that one is closed
  static void GetRecordNames(LYRListValLYRString& names);
  static HRESULT DumpAllRecords(const LYRUnicodeString& file);
};
