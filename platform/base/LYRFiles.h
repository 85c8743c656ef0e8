// Files and folders. '/' separates folders; LYRFindPath and LYRIsPlainName take '\' for '/'. Path lists split at ';', not at ':'.
#pragma once

#include <cstdint>

#include "LYRBinary.h"
#include "LYRCodes.h"
#include "LYRUnicodeString.h"

struct LYRFileInfo {
  bool isDirectory;
  int64_t size;
  int64_t modificationTime;  // nanoseconds since 1970
  bool operator==(const LYRFileInfo&) const = default;
};
HRESULT LYRGetFileInfo(const LYRUnicodeString& path, LYRFileInfo& info);
int LYRFileAccess(const LYRUnicodeString& path, int mode = 0);  // 0 = yes. mode 0 exists, 4 readable, 6 readable and writable
// Path of the entry, a file or folder, in the first folder of the list that has it; else "".
LYRUnicodeString LYRFindPath(const LYRUnicodeString& entry, const LYRUnicodeString& pathList);
// Sorted, without "." and ".."; E_FAIL for no folder.
HRESULT LYRListDirectory(const LYRUnicodeString& folder, LYRListValLYRString& names);
void LYRSplitPath(const LYRUnicodeString& path, LYRUnicodeString& folder, LYRUnicodeString& name);
LYRUnicodeString LYRMakePath(const LYRUnicodeString& folder, const LYRUnicodeString& name);
bool LYRIsUtf8(const char* path);  // false: an LYRUnicodeString cannot hold this path
// Absolute and without links. E_FAIL, and real unchanged: nothing is there, or its real path is not UTF-8.
HRESULT LYRGetRealPath(const LYRUnicodeString& path, LYRUnicodeString& real);
LYRUnicodeString LYRExpandEnv(const LYRUnicodeString& path);                  // $NAME, ${NAME}; an unset one stays as written
LYRUnicodeString LYRJoinPathList(const LYRListValLYRUnicodeString& folders);  // LYRGetMembers(list, ";") takes it apart again
bool LYRIsPlainName(const LYRUnicodeString& name);  // no '/' or '\', and not "", "." or "..": it cannot lead out of a folder

HRESULT LYRMakeDirectory(const LYRUnicodeString& path);    // with its parents, mode 0700; one that exists is a success
HRESULT LYRMakePrivateFile(const LYRUnicodeString& path);  // empty, for the user alone; E_FAIL when there is one already
HRESULT LYRDeleteFile(const LYRUnicodeString& path);       // a missing file is a success
HRESULT LYRGetTempDirectory(LYRUnicodeString& out);        // the user's own, mode 0700, never emptied; or E_FAIL and ""

HRESULT LYRReadFile(const LYRUnicodeString& path, LYRBinary& content);
HRESULT LYRReadLines(const LYRUnicodeString& path, LYRListValLYRUnicodeString& lines);
LYRListValLYRString LYRReadNames(const LYRUnicodeString& path);  // one a line, without blanks around it; none if unreadable

// Writes the whole file, or leaves the former one as it was. Symbolic links and the rights of the former file stay. What the user
// can mend has a code of its own: E_DISKFULL, E_FILEPROTECTED, E_FOLDERPROTECTED.
constexpr HRESULT E_DISKFULL = HRESULT(0x80070070);
constexpr HRESULT E_FILEPROTECTED = HRESULT(0x80070013);
constexpr HRESULT E_FOLDERPROTECTED = HRESULT(0x80070052);
HRESULT LYRWriteFile(const LYRUnicodeString& path, const LYRBinary& content);
// True: the file is a link that another user has made, or leads to one. Writing fails then, for it could destroy any file of the
// user. Call this before you resolve the links of a path yourself in order to write.
bool LYRLeadsThroughForeignLinks(const LYRUnicodeString& path);

// mode "w": the file appears at LYRFClose, whole. "a": each LYRFWrite is added to its end at once. On failure `file` is 0:
// writing to that fails, too, and does no harm.
HRESULT LYRFOpen(const LYRUnicodeString& path, const char* mode, unsigned& file);
HRESULT LYRFWrite(unsigned file, const void* bytes, size_t count);
HRESULT LYRFClose(unsigned file);

// The io library sets the reader: LYRReadFile, LYRFileAccess and catalogs then take http and https addresses.
typedef HRESULT (*LYRRemoteReader)(const LYRUnicodeString& address, LYRBinary& content);
void LYRSetRemoteReader(LYRRemoteReader reader);

// Scrambled text is unreadable to people, but protects no secrets. The build makes .safr files of the XML files of workshops,
// workbenches and add-ins: a line with the framework, then the scrambled text. LYRUnscramble takes that text without the line.
HRESULT LYRScramble(LYRBinary& content);
HRESULT LYRUnscramble(LYRBinary& content);  // E_FAIL, content unchanged, when it is not scrambled
