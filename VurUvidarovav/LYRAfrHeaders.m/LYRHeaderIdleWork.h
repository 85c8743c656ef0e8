#pragma once

#include "LYRString.h"

class l_LYRCommandHeader;
class LYRBaseUnknown;
class LYRCommandHeader;

// What is left to do for new headers when the program has time, as one idle call.
class LYRHeaderIdleWork {
 public:
  static void ReadAccelerator(l_LYRCommandHeader* letter);  // binds the shortcut
  // A workbench declares its headers again at each entry. The older ones stay; a copy goes if nothing uses it by then.
  static void DropCopy(LYRCommandHeader* header);
  // Buttons that it took over show its texts and icon. While it is constructed it does not know them all.
  static void Show(LYRCommandHeader* header);
  // For the author of a menu, before its entry gets a header that only keeps the place: the workbench may declare the real one.
  static void ReportIfUnknown(const LYRString& id, const LYRString& entry);

 private:
  static void Subscribe();
  static void DoWork(LYRBaseUnknown* application, void* data);
};
