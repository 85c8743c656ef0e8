#pragma once

#include "LYRBase.h"

// For developers: which shared libraries are loaded between TopBefore and TopAfter. It works with LYRDevelopment=1, while the
// variable LYRAfrDllMeasure is "1" or the name given to TopBefore. It writes one file a session, in KMR_PWV_OUT or the folder of
// temporary files. The frame itself measures the loading of each workshop, workbench and add-in. When that happens between your
// TopBefore and TopAfter, your TopAfter writes nothing.
class LYRAfrDllMeasure {
 public:
  enum WWA { Workshop, Workbench, Addin };
  enum OutputFormat { LineForAll, LineForEach };  // how TopAfter writes names, with list 1

  // force: also while the variable is unset
  static void TopBefore(const LYRUnicodeString& name, unsigned char force = 0);
  // list 0: writes how many libraries are loaded now. 1: writes the names of those loaded since TopBefore, except some that load
  // at any time. Answers how many libraries it has counted or named; 0 when nothing was written.
  static int TopAfter(WWA kind, const LYRUnicodeString& name, unsigned char force = 0, unsigned char list = 0,
                      OutputFormat format = LineForAll, const LYRUnicodeString& note = "");
  // Empties the file. When there is none yet, makes it, with `name` in its name.
  static void ResetFile(const LYRUnicodeString& name);

  // 0: one of these libraries is loaded already, and standard output names it.
  static unsigned char CheckNotLoadedLibraries(const LYRListValLYRString& names);
};
