#pragma once

#include <vector>

#include "LYRBase.h"

// The files opened or saved last, the latest first. Code that opens or saves a file calls SetMRU; the list outlives the session.
// Before these files stand rescue copies of documents that a former session left unsaved, until they are opened or deleted.
class LYRMRUManager : public LYRBaseUnknown {
  LYR_CLASS(LYRMRUManager)
 public:
  static constexpr int kFiles = 5;

  LYR_EVENT(MRUModified)

  static LYRMRUManager* GetMRUManager();
  static bool IsAllowed();                        // false: a policy (LYRGroupPolicy) forbids you to show the list
  LYRUnicodeString GetMRU(int index) const;       // path; index from 0, empty behind the last one
  LYRUnicodeString GetMRUTitle(int index) const;  // as menus show it
  void SetMRU(const LYRUnicodeString& path);
  // Notes rescue copies for the next start. Copies noted before stay, unless their files were deleted.
  static void NoteRescueCopies(const LYRListValLYRUnicodeString& paths);
  bool TakeNewsOfRescue();                                       // true once, when the last session has left rescue copies
  static bool IsRescueCopyOpened(const LYRUnicodeString& path);  // in this session or another one, since it was noted

 private:
  struct File {
    LYRUnicodeString path, title;
    bool operator==(const File&) const = default;
  };
  LYRMRUManager();
  static LYRUnicodeString BuildTitle(const LYRUnicodeString& path);
  static std::vector<File> Read();
  static void Write(const std::vector<File>& files);
  void Show(const std::vector<File>& files);

  std::vector<LYRUnicodeString> _rescued;  // rescue copies that were there when this session began
  std::vector<File> _files;                // all that show
  std::vector<LYRUnicodeString> _away;     // files whose folder is missing or does not answer; SetMRU no longer looks for them
};
