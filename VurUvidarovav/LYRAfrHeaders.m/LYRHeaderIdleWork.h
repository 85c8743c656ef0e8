#pragma once

#include "LYRString.h"

class l_LYRCommandHeader;
class LYRBaseUnknown;
class LYRCommandHeader;

// Work for new headers that waits until the program is idle. One idle call does all of it.
class LYRHeaderIdleWork {
 public:
  static void ReadAccelerator(l_LYRCommandHeader* letter);  // binds the shortcut
  // Workbenches declare their headers again each time they are entered. DropCopy releases such a second header when the program
  // is idle, unless something uses it by then.
  static void DropCopy(LYRCommandHeader* header);
  // Lets buttons that the header has taken over from an older one show its own texts and icon. These are not known before the
  // header's constructor has ended.
  static void Show(LYRCommandHeader* header);
  // Reports on stderr if the command `id` of the menu entry is still undeclared when the program is idle. Call this before the
  // entry gets an empty header, or nothing is reported.
  static void ReportIfUnknown(const LYRString& id, const LYRString& entry);

 private:
  static void Subscribe();
  static void DoWork(LYRBaseUnknown* application, void* data);
};
