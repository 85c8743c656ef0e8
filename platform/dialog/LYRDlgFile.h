#pragma once

#include "LYRDlgWindow.h"

// Asks for a file to open, with LYRDlgSaveFile for one to save, or with LYRDlgFolder for a folder. The user's answer sends
// exactly one notification: FileOK, FileCancel, or WindClose when he closes the window. The box stays open until its owner hides
// or destroys it, and can be shown again.
class LYRDlgFile : public LYRDlgWindow {
  LYR_CLASS(LYRDlgFile)
 public:
  // Pass a widget as parent: your own dialog box or, if you have none, LYRApplicationFrame::FindApplicationDocument(). With a
  // command that is no widget, the main window may cover the file box.
  LYRDlgFile(LYRCommand* parentOrNull, const LYRString& name, LYRDlgStyle style = 0);

  // patterns: "*.LYRPart;*.txt"; title: what such files are called. If there is one pattern, names to save get its ending.
  void SetFilter(const LYRUnicodeString& patterns, const LYRUnicodeString& title = "");
  void SetSelection(const LYRUnicodeString& name);  // proposes a name or full path
  LYRUnicodeString GetSelection() const;            // full path; empty: the user has chosen none

  // Asks in a box of that title whether to replace the file. True at once when it does not exist. LYRDlgSaveFile asks by itself.
  static bool MayReplace(LYRDialog* asker, const LYRUnicodeString& path, const LYRUnicodeString& title);

  LYR_SENDS(FileOK)
  LYR_SENDS(FileCancel)
};
