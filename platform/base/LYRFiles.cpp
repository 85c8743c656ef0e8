/*
 * Reads, writes, finds and names files through POSIX calls, the standard library and Qt's file
 * classes. Reading accepts regular files, and web addresses once a remote reader is set. Writing
 * first refuses links of other users, then puts a new file in the place of the old one, and
 * overwrites in place only where the folder forbids that. Files opened by number live in one
 * shared state: text for mode "w" gathers in memory and takes the same writing path at the close,
 * while mode "a" writes straight to its descriptor.
 */
#include "LYRFiles.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <QFile>
#include <QSaveFile>
#include <unordered_map>

#include "LYREnvironment.h"
#include "LYRLines.h"
#include "LYRTempPath.h"

namespace {

// The descriptor tells the two modes apart: LYRFWrite and LYRFClose take 0 or more for "a" and -1
// for "w", where only `content` is in use.
struct OpenFile {
  LYRUnicodeString path;
  std::string content;  // mode "w": what LYRFClose will write
  int descriptor = -1;  // mode "a": the open file
};
struct FileState {
  std::unordered_map<unsigned, OpenFile> open;
  // Raised before it is handed out, so the first file gets 1 and LYRFOpen can use 0 for a failure.
  unsigned lastFile = 0;
  LYRRemoteReader remoteReader = nullptr;
};
FileState& State() {
  // Made on first use and never destroyed, so destructors of static objects can still read, write
  // and close files while the program ends.
  static auto* const state = new FileState;
  return *state;
}

std::string Native(const LYRUnicodeString& path) { return path.ConvertToChar(); }

bool IsRemote(const LYRUnicodeString& path) {
  return path.SearchSubString("http://") == 0 || path.SearchSubString("https://") == 0;
}

// One write may take only part of the bytes: of 10 it may take 4, then the pointer moves on by 4
// and 6 remain. A signal that interrupts it is no error. A result of 0 counts as a failure, or the
// loop might never end.
bool WriteAll(int descriptor, const char* bytes, size_t count) {
  while (count > 0) {
    const ssize_t written = write(descriptor, bytes, count);
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    bytes += written;
    count -= size_t(written);
  }
  return true;
}

// Regular files only, opened without waiting: a pipe would hold the program for ever, a device fill its memory.
int OpenRegularFile(const LYRUnicodeString& path) {
  const int descriptor = open(Native(path).c_str(), O_RDONLY | O_NONBLOCK | O_CLOEXEC);
  struct stat found;
  // The descriptor is tested first, so a failed open returns its negative value without an fstat.
  // Callers need only test for a value below 0.
  if (descriptor < 0 || (fstat(descriptor, &found) == 0 && S_ISREG(found.st_mode))) return descriptor;
  close(descriptor);
  return -1;
}

// Gives the new file the group and the rights of the file that it will replace, so that members of that group can still read it.
void KeepGroup(const LYRUnicodeString& path, int newFile) {
  struct stat former;
  struct stat now;
  // Nothing is done when there is no former file or when the group is the same already.
  if (stat(Native(path).c_str(), &former) != 0 || fstat(newFile, &now) != 0 || former.st_gid == now.st_gid) return;
  // The group comes before the rights: if it cannot be changed, the new file must not give the
  // former group's rights to another group. The owner -1 means that the owner stays.
  if (fchown(newFile, uid_t(-1), former.st_gid) != 0) return;  // the user is not in that group
  fchmod(newFile, former.st_mode & 0777);
}

// Asks for the effective user, whose rights also decide when a file is opened. Plain access would
// ask for the real one.
bool MayWrite(const std::string& path, int rights = W_OK) { return faccessat(AT_FDCWD, path.c_str(), rights, AT_EACCESS) == 0; }

// Whether the file may be replaced by a new one. In a folder with the sticky bit only the owner of a file, or of the folder, may
// do that.
bool MayReplace(const LYRUnicodeString& path) {
  LYRUnicodeString real = path, folder, name;
  // The entry that gets replaced lies in the folder of the link's target, so that folder counts,
  // not the one of the link. For a file that does not exist yet this call fails and `real` stays
  // equal to `path`.
  LYRGetRealPath(path, real);
  LYRSplitPath(real, folder, name);
  const std::string place = folder.IsEmpty() ? "." : Native(folder);
  struct stat parent;
  struct stat former;
  // Replacing a file changes entries of its folder, which takes the right to write and to enter
  // it. The rights of the file itself play no part here.
  if (!MayWrite(place, W_OK | X_OK) || stat(place.c_str(), &parent) != 0) return false;
  const uid_t user = geteuid();
  return !(parent.st_mode & S_ISVTX) || user == 0 || parent.st_uid == user || stat(Native(real).c_str(), &former) != 0 ||
         former.st_uid == user;
}

// Reads errno, so nothing that could change it may run between the failed write and this call.
HRESULT GetWriteError() { return errno == EIO ? E_FAIL : E_DISKFULL; }  // a quota is a full disk, too

// The content goes to a temporary file, which takes the place of the former one only in commit.
// Each return before that drops the temporary file and leaves the former one untouched. The group
// is set before any content is written, so the finished file appears with it at once.
HRESULT Replace(const LYRUnicodeString& path, const LYRBinary& content) {
  QSaveFile file(QFile::decodeName(Native(path).c_str()));
  if (!file.open(QIODevice::WriteOnly)) return errno == ENOSPC || errno == EDQUOT ? E_DISKFULL : E_FAIL;
  KeepGroup(path, file.handle());
  // Qt's commit alone would put a half-written file into the place: it misses what fails while its buffer is emptied.
  const auto size = qint64(content.GetSize());
  if (file.write(content.GetData(), size) != size || !file.flush()) return GetWriteError();
  return file.commit() ? S_OK : E_FAIL;
}

// Shortens the file after writing, not before, so that writing the former content again needs no room on the disk.
bool Overwrite(int file, const LYRBinary& content) {
  // With 10 former bytes and 4 new ones, the first 4 are overwritten and ftruncate then cuts off
  // the other 6. The fsync is part of the success, because WriteInPlace deletes the kept copy on
  // the strength of it.
  return lseek(file, 0, SEEK_SET) == 0 && WriteAll(file, content.GetData(), content.GetSize()) &&
         ftruncate(file, off_t(content.GetSize())) == 0 && fsync(file) == 0;
}

// For a file that the user may write, but not replace by a new one. Until the new content is written, the old one is kept in his
// temporary folder.
HRESULT WriteInPlace(const LYRUnicodeString& path, const LYRBinary& content) {
  LYRBinary former;
  LYRUnicodeString folder;
  if (FAILED(LYRReadFile(path, former)) || FAILED(LYRGetTempDirectory(folder))) return E_FAIL;
  // The process number keeps programs that run at the same time from overwriting each other's
  // copy.
  const LYRUnicodeString kept = LYRMakePath(folder, LYRUnicodeString("kept-").Append(getpid()));
  if (const HRESULT rc = Replace(kept, former); FAILED(rc)) return rc;
  // Opened without O_TRUNC, so the old content stays in the file until Overwrite replaces it.
  const int file = open(Native(path).c_str(), O_WRONLY | O_CLOEXEC);
  if (file < 0) return LYRDeleteFile(kept), E_FAIL;
  // The code is taken now, since writing the former content back would change errno.
  const HRESULT rc = Overwrite(file, content) ? S_OK : GetWriteError();
  // The copy goes only when the file holds either the new or the former content in full. If
  // writing back fails as well, it stays in the temporary folder as the one whole copy.
  if (SUCCEEDED(rc) || Overwrite(file, former)) LYRDeleteFile(kept);
  close(file);
  return rc;
}

}  // namespace

HRESULT LYRGetFileInfo(const LYRUnicodeString& path, LYRFileInfo& info) {
  struct stat found;
  if (stat(Native(path).c_str(), &found) != 0) return E_FAIL;
  // The seconds are widened to 64 bits before the multiplication. A time of 2 s and 5 ns becomes
  // 2000000005.
  info = {S_ISDIR(found.st_mode), found.st_size, int64_t(found.st_mtim.tv_sec) * 1000000000 + found.st_mtim.tv_nsec};
  return S_OK;
}

int LYRFileAccess(const LYRUnicodeString& path, int mode) {
  if (IsRemote(path)) {
    LYRBinary content;
    // An address counts as there when it can be read, so this fetches the whole content. Mode 6 is
    // refused without fetching, as addresses cannot be written.
    return mode != 6 && SUCCEEDED(LYRReadFile(path, content)) ? 0 : -1;
  }
  return access(Native(path).c_str(), mode);
}

LYRUnicodeString LYRFindPath(const LYRUnicodeString& entry, const LYRUnicodeString& pathList) {
  LYRUnicodeString shipped = entry;
  shipped.ReplaceSubString("\\", "/");
  for (const LYRUnicodeString& folder : LYRGetMembers(pathList, ";")) {
    const LYRUnicodeString path = LYRMakePath(folder, shipped);
    if (LYRFileAccess(path) == 0) return path;
  }
  return "";
}

HRESULT LYRListDirectory(const LYRUnicodeString& folder, LYRListValLYRString& names) {
  names.RemoveAll();
  std::error_code error;
  std::filesystem::directory_iterator entries(Native(folder), error);
  if (error) return E_FAIL;
  // An error on the way ends the loop, and the result is then E_FAIL although `names` holds the
  // entries found so far.
  for (const std::filesystem::directory_iterator end; entries != end; entries.increment(error)) {
    if (error) break;
    names.Append(entries->path().filename().c_str());
  }
  std::sort(names.begin(), names.end());
  return error ? E_FAIL : S_OK;
}

void LYRSplitPath(const LYRUnicodeString& path, LYRUnicodeString& folder, LYRUnicodeString& name) {
  const LYRUnicodeString whole = path;  // a copy: `path` may be the same object as `folder` or `name`
  const int slash = whole.SearchLastSubString("/");
  // "a/b" gives "a" and "b". For "/b" the slash is at 0 and the folder must stay "/", not become
  // empty. Without a slash the folder is empty and the name is the whole path.
  folder = whole.SubString(0, slash == 0 ? 1 : std::max(slash, 0));
  name = whole.SubString(slash + 1);
}

LYRUnicodeString LYRMakePath(const LYRUnicodeString& folder, const LYRUnicodeString& name) {
  LYRUnicodeString path = folder;
  // An empty folder adds no slash, or a relative name would turn into an absolute path.
  if (!path.IsEmpty() && path[path.GetLengthInChar() - 1] != '/') path.Append("/");
  return path + name;
}

// Bytes that are not UTF-8 do not survive the way into an LYRUnicodeString and back, so the
// comparison finds them.
bool LYRIsUtf8(const char* path) { return !strcmp(LYRUnicodeString(path).ConvertToChar(), path); }

HRESULT LYRGetRealPath(const LYRUnicodeString& path, LYRUnicodeString& real) {
  char* found = realpath(Native(path).c_str(), nullptr);
  if (!found) return E_FAIL;
  const bool isUtf8 = LYRIsUtf8(found);
  if (isUtf8) real = found;
  free(found);
  return isUtf8 ? S_OK : E_FAIL;
}

LYRUnicodeString LYRExpandEnv(const LYRUnicodeString& path) {
  LYRUnicodeString result;
  const int length = path.GetLengthInChar();
  const auto isNamePart = [](LYRUnicodeChar c) {
    return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '_';
  };
  // For "${HOME}/x" the name runs from 2 to 6, and reading goes on at 7, behind the brace. An
  // incomplete or unset variable adds just its "$", and the characters after it follow one by one.
  // Inserted values are not expanded again.
  for (int i = 0; i < length;) {
    const bool braces = path[i + 1] == '{';
    const int name = i + 1 + braces;
    int end = name;
    while (isNamePart(path[end])) ++end;
    const bool complete = path[i] == '$' && end > name && (!braces || path[end] == '}');
    const char* value = complete ? LYRGetEnv(path.SubString(name, end - name).ConvertToChar()) : nullptr;
    result += value ? LYRUnicodeString(value) : path.SubString(i, 1);
    i = value ? end + braces : i + 1;
  }
  return result;
}

LYRUnicodeString LYRJoinPathList(const LYRListValLYRUnicodeString& folders) {
  LYRUnicodeString list;
  for (const LYRUnicodeString& folder : folders) list += list.IsEmpty() ? folder : ";" + folder;
  return list;
}

bool LYRIsPlainName(const LYRUnicodeString& name) {
  // The 0 is in the list because a path ends there once it becomes a C string. The view below is
  // given the length, or it would stop before that 0 itself.
  constexpr char32_t kNotInNames[] = {'/', '\\', 0};
  return !name.IsEmpty() && name != "." && name != ".." &&
         name.GetView().find_first_of(std::u32string_view(kNotInNames, std::size(kNotInNames))) == name.GetView().npos;
}

HRESULT LYRMakeDirectory(const LYRUnicodeString& path) {
  const std::string folder = Native(path);
  for (size_t end = 0; end != folder.npos;) {
    // "/a/b" makes "/a", then "/a/b" when no further slash is found. Searching from end + 1 skips
    // a slash at the very beginning.
    end = folder.find('/', end + 1);
    mkdir(folder.substr(0, end).c_str(), 0700);  // may fail where the folder exists: the check below decides
  }
  LYRFileInfo info;
  return SUCCEEDED(LYRGetFileInfo(path, info)) && info.isDirectory ? S_OK : E_FAIL;
}

HRESULT LYRMakePrivateFile(const LYRUnicodeString& path) {
  // O_EXCL makes the test and the creation one step, so no other program can put a file there in
  // between.
  const int descriptor = open(Native(path).c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
  return descriptor >= 0 && close(descriptor) == 0 ? S_OK : E_FAIL;
}

HRESULT LYRDeleteFile(const LYRUnicodeString& path) {
  return unlink(Native(path).c_str()) == 0 || errno == ENOENT ? S_OK : E_FAIL;
}

HRESULT LYRGetTempDirectory(LYRUnicodeString& out) {
  out = "";
  char path[PATH_MAX];
  struct stat found;
  if (!LYRMakeTempFolder(path) || stat(path, &found) != 0) return E_FAIL;
  // The folder must belong to the effective user before its rights are set: one that somebody else
  // made under this name is refused.
  if (!S_ISDIR(found.st_mode) || found.st_uid != geteuid() || chmod(path, 0700) != 0) return E_FAIL;
  out = path;
  return S_OK;
}

HRESULT LYRReadFile(const LYRUnicodeString& path, LYRBinary& content) {
  content = LYRBinary();
  if (IsRemote(path)) return State().remoteReader ? State().remoteReader(path, content) : E_FAIL;
  const int descriptor = OpenRegularFile(path);
  if (descriptor < 0) return E_FAIL;
  QFile file;
  if (!file.open(descriptor, QIODevice::ReadOnly, QFileDevice::AutoCloseHandle)) return E_FAIL;
  const QByteArray bytes = file.readAll();
  // readAll gives no sign of a failure in its result, so the error is asked for. `content` is
  // filled only after that and never holds half a file.
  if (file.error() != QFileDevice::NoError) return E_FAIL;
  content = LYRBinary(bytes.constData(), size_t(bytes.size()));
  return S_OK;
}

HRESULT LYRReadLines(const LYRUnicodeString& path, LYRListValLYRUnicodeString& lines) {
  lines.RemoveAll();
  LYRBinary content;
  if (FAILED(LYRReadFile(path, content))) return E_FAIL;
  LYRForAllLines({content.GetData(), content.GetSize()},
                 [&lines](std::string_view line) { lines.Append(LYRUnicodeString(line.data(), line.size())); });
  return S_OK;
}

LYRListValLYRString LYRReadNames(const LYRUnicodeString& path) {
  LYRListValLYRUnicodeString lines;
  // The result can be ignored: LYRReadLines empties the list first, so an unreadable file gives no
  // names.
  LYRReadLines(path, lines);
  LYRListValLYRString names;
  for (const LYRUnicodeString& line : lines)
    if (const LYRString name(line.Strip()); !name.IsEmpty()) names.Append(name);
  return names;
}

bool LYRLeadsThroughForeignLinks(const LYRUnicodeString& path) {
  constexpr int kMostLinks = 40;
  std::filesystem::path place = Native(path);
  struct stat link;
  // Follows the chain link by link, accepting those of root and of the user. Links that lead in a
  // circle end at the limit and count as foreign. Where nothing exists, lstat fails and the answer
  // is false, so new files can be written.
  for (int links = 0; lstat(place.c_str(), &link) == 0 && S_ISLNK(link.st_mode); ++links) {
    std::error_code error;
    const std::filesystem::path target = std::filesystem::read_symlink(place, error);
    if (error || links == kMostLinks || (link.st_uid != 0 && link.st_uid != geteuid())) return true;
    // A relative target starts at the folder of the link: "/d/a" to "../b" gives "/d/../b". An
    // absolute target replaces the whole path.
    place = place.parent_path() / target;
  }
  return false;
}

HRESULT LYRWriteFile(const LYRUnicodeString& path, const LYRBinary& content) {
  // This comes first, because MayReplace resolves the links and the steps after it write to where
  // they lead.
  if (LYRLeadsThroughForeignLinks(path)) return E_FAIL;
  const bool isThere = LYRFileAccess(path) == 0;
  // A file without the right to write is refused even where the folder would allow replacing it.
  if (isThere && !MayWrite(Native(path))) return E_FILEPROTECTED;
  if (MayReplace(path)) return Replace(path, content);
  return isThere ? WriteInPlace(path, content) : E_FOLDERPROTECTED;
}

HRESULT LYRFOpen(const LYRUnicodeString& path, const char* mode, unsigned& file) {
  file = 0;
  OpenFile opened{path, {}, -1};
  if (!strcmp(mode, "a")) {
    if (LYRLeadsThroughForeignLinks(path)) return E_FAIL;
    opened.descriptor = open(Native(path).c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0666);
    if (opened.descriptor < 0) return E_FAIL;
  } else if (!strcmp(mode, "w")) {
    LYRUnicodeString folder, name;
    LYRSplitPath(path, folder, name);
    // Nothing is created yet. This early test spares the caller from gathering text that could not
    // be written, but the final decision falls in LYRFClose.
    const bool isWritable = LYRFileAccess(folder.IsEmpty() ? "." : folder, 6) == 0 || LYRFileAccess(path, 6) == 0;
    if (name.IsEmpty() || !isWritable) return E_FAIL;
  } else {
    return E_INVALIDARG;
  }
  file = ++State().lastFile;
  State().open[file] = opened;
  return S_OK;
}

HRESULT LYRFWrite(unsigned file, const void* bytes, size_t count) {
  const auto found = State().open.find(file);
  if (found == State().open.end()) return E_FAIL;
  const char* text = static_cast<const char*>(bytes);
  if (found->second.descriptor >= 0) return WriteAll(found->second.descriptor, text, count) ? S_OK : E_FAIL;
  // Errors of the disk show only at LYRFClose in this mode, so its result must be checked.
  found->second.content.append(text, count);
  return S_OK;
}

HRESULT LYRFClose(unsigned file) {
  const auto found = State().open.find(file);
  if (found == State().open.end()) return E_FAIL;
  const OpenFile closed = std::move(found->second);
  // The entry goes before the writing, so the number is used up even when that fails, and a second
  // close answers E_FAIL.
  State().open.erase(found);
  if (closed.descriptor >= 0) return close(closed.descriptor) == 0 ? S_OK : E_FAIL;
  return LYRWriteFile(closed.path, LYRBinary(closed.content.data(), closed.content.size()));
}

void LYRSetRemoteReader(LYRRemoteReader reader) { State().remoteReader = reader; }

namespace {

// Scrambles, or unscrambles: flips the highest bit of every byte, and some others. A text begins with an ASCII character, so the
// highest bit of the first byte tells which form it has.
void Flip(LYRBinary& content) {
  std::string bytes(content.GetData(), content.GetSize());
  // The same step undoes itself, as it depends only on the position. Byte 0 is combined with 0x80
  // and byte 1 with 0xA5, so an "A" (0x41) becomes 0xC1 or 0xE4.
  for (size_t i = 0; i < bytes.size(); ++i) bytes[i] = char(bytes[i] ^ (0x80 | (i * 37 & 0x7F)));
  content = LYRBinary(bytes.data(), bytes.size());
}
bool BeginsPlain(const LYRBinary& content) { return (content.GetData()[0] & 0x80) == 0; }

}  // namespace

HRESULT LYRScramble(LYRBinary& content) {
  // Content whose first byte has the highest bit set is refused: scrambled, it would look plain
  // and LYRUnscramble would reject it.
  if (!BeginsPlain(content)) return E_FAIL;
  Flip(content);
  return S_OK;
}

HRESULT LYRUnscramble(LYRBinary& content) {
  // The size is tested first, as empty content has no first byte. It counts as a success and stays
  // empty.
  if (content.GetSize() && BeginsPlain(content)) return E_FAIL;
  Flip(content);
  return S_OK;
}
