#pragma once

#include "LYRBase.h"

// What a load brings into memory, for developers: between TopBefore and TopAfter the shared libraries are counted. Only while
// LYRAfrDllMeasure is "all", "1" or the name given to TopBefore. One file a session, in the folder of temporary files or
// KMR_PWV_OUT.
class LYRAfrDllMeasure {
 public:
  enum WWA { Workshop, Workbench, Addin };
  enum OutputFormat { LineForAll, LineForEach };

  // force: also while the variable is unset
  static void TopBefore(const LYRUnicodeString& name, unsigned char force = 0);
  // Writes how many libraries there are now; with list those that have come, without the ones that are always late. Answers the
  // number that it wrote.
  static int TopAfter(WWA kind, const LYRUnicodeString& name, unsigned char force = 0, unsigned char list = 0,
                      OutputFormat format = LineForAll, const LYRUnicodeString& note = "");
  static void ResetFile(const LYRUnicodeString& name);  // empties it

  // 0, with a line on standard output, when one of them is there already.
  static unsigned char CheckNotLoadedLibraries(const LYRListValLYRString& names);
};
