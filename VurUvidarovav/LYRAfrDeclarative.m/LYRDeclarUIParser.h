#pragma once
#include "LYRString.h"

// Reads the templates of declarative files.
struct LYRDeclarUIParser {
  static int IsLoading();                           // above 0: a declarative file is being loaded
  static void SetLoading(int loading);              // counted: 1 before, 0 after
  static LYRString GetName(const LYRString& path);  // without a three-letter ending
  static LYRString GetApplicationFramePath();       // folders of declarative files, separated by ';'
  static void Reset();                              // files that changed are read again
};
