#pragma once

#include "LYRString.h"

class l_LYRCommandHeader;
class LYRBaseUnknown;
class LYRCommandHeader;

// Work for new headers that waits until the program is idle. One idle call does all of it.
class LYRHeaderIdleWork {
 public:
  static void ReadAccelerator(l_LYRCommandHeader* letter);  // binds the shortcut
  // For a header that was declared again, as workbenches do each time they are entered: the older one stays, and this copy is
  // released, unless something uses it by then.
  static void DropCopy(LYRCommandHeader* header);
  // For a header that has taken over the buttons of an older one: they show its texts and icon when its constructor has ended.
  static void Show(LYRCommandHeader* header);
  // Tells the author of a menu, on stderr, when nobody declares the command `id` of the entry. To be called before the entry gets
  // an empty header: the workbench may still declare the real one.
  static void ReportIfUnknown(const LYRString& id, const LYRString& entry);

 private:
  static void Subscribe();
  static void DoWork(LYRBaseUnknown* application, void* data);
};
