#pragma once

#include <vector>

#include "LYRBase.h"

// The files opened or saved last, the latest first. Whoever opens or saves one says so with SetMRU; the list outlives the
// session. Before them stand the copies that a former session has left of what was not saved, until they are opened or deleted.
class LYRMRUManager : public LYRBaseUnknown {
  LYR_CLASS(LYRMRUManager)
 public:
  static constexpr int kFiles = 5;

  LYR_EVENT(MRUModified)

  static LYRMRUManager* GetMRUManager();
  static bool IsAllowed();                        // false: by policy nothing is noted, nor shown
  LYRUnicodeString GetMRU(int index) const;       // path, from 0; empty behind the last one
  LYRUnicodeString GetMRUTitle(int index) const;  // as menus show it
  void SetMRU(const LYRUnicodeString& path);
  // Copies of what was not saved, for the next start. Those noted before stay, unless they are gone.
  static void NoteRescueCopies(const LYRListValLYRUnicodeString& paths);
  bool TakeNewsOfRescue();                                       // the last session has left some; true once
  static bool IsRescueCopyOpened(const LYRUnicodeString& path);  // by the user, in any program, since it was noted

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

  std::vector<LYRUnicodeString> _rescued;  // as this session began
  std::vector<File> _files;                // all that show
  std::vector<LYRUnicodeString> _away;     // looked for once: a server that does not answer would hold up each save
};
