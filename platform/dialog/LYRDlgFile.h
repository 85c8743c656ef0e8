#pragma once

#include "LYRDlgWindow.h"

// Asks for a file or a folder. It may be shown again and again; each way out is exactly one notification.
class LYRDlgFile : public LYRDlgWindow {
  LYR_CLASS(LYRDlgFile)
 public:
  LYRDlgFile(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  // "*.LYRPart", and what such files are called. A name to save gets the ending of the only one.
  void SetFilter(const LYRUnicodeString& patterns, const LYRUnicodeString& title = "");
  void SetSelection(const LYRUnicodeString& name);  // proposed to the user
  LYRUnicodeString GetSelection() const;            // full path; empty when none

  // Asks before a file is written over. True at once when there is none of that path.
  static bool MayReplace(LYRDialog* asker, const LYRUnicodeString& path, const LYRUnicodeString& title);

  LYR_SENDS(FileOK)
  LYR_SENDS(FileCancel)
};
