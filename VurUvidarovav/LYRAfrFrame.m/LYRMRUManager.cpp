/*
 * Keeps the list of recently used files in the repository "MRU", together with the noted rescue
 * copies. The constructor reads both lists, hides what cannot be reached and fills _files, from
 * which the getters answer. SetMRU changes the stored list through KeepAll, which is given Read,
 * Write and the change, and then rebuilds _files. Paths on absent drives are remembered in _away:
 * they stay stored but are not shown.
 */
#include "LYRMRUManager.h"

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <future>
#include <string>
#include <thread>

#include "LYRAfrFrameUtilities.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRMRUManager, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRMRUManager, MRUModified)

LYRMRUManager* LYRMRUManager::GetMRUManager() {
  static LYRMRUManager* const manager = new LYRMRUManager;
  return manager;
}

bool LYRMRUManager::IsAllowed() {
  constexpr int kNoRecentFiles = 32;
  int status = 0;
  LYRGroupPolicy::Get(kNoRecentFiles, status);
  // Only status 1 forbids the list; any other result allows it.
  return status != 1;
}

static LYRSettingRepository* Settings() { return LYRSettingRepository::GetRepository("MRU"); }

// Adds to `away` what is missing with its folder: it may lie on a drive that is not here now. A server may take minutes, so each
// path is looked for in a thread of its own, and those without an answer within kPatience count as away. Their threads go on,
// even while the program ends: they use nothing but their copies of the paths.
static std::vector<LYRUnicodeString> FindDeleted(const std::vector<LYRUnicodeString>& paths,
                                                 std::vector<LYRUnicodeString>& away) {
  constexpr std::chrono::milliseconds kPatience(500);  // a healthy server needs 10, over a slow line some 200
  enum class Place { Here, Deleted, Away };
  std::vector<std::future<Place>> answers;
  for (const LYRUnicodeString& path : paths) {
    LYRUnicodeString folder, name;
    LYRSplitPath(path, folder, name);
    // The paths are copied into the task because its thread may outlive this call and the caller's
    // vector.
    std::packaged_task<Place()> look([file = std::string(path.ConvertToChar()), parent = std::string(folder.ConvertToChar())] {
      if (access(file.c_str(), F_OK) == 0) return Place::Here;
      return access(parent.c_str(), F_OK) == 0 ? Place::Deleted : Place::Away;
    });
    // The future must be taken before the task is moved into the thread. Unlike one from
    // std::async, it does not wait in its destructor, so a late answer cannot hold up the return.
    answers.push_back(look.get_future());
    std::thread(std::move(look)).detach();
  }
  // One deadline for all paths: ten dead servers cost 500 ms together, not 5 seconds.
  const auto end = std::chrono::steady_clock::now() + kPatience;
  std::vector<LYRUnicodeString> deleted;
  for (size_t i = 0; i < paths.size(); ++i) {
    const Place place = answers[i].wait_until(end) == std::future_status::ready ? answers[i].get() : Place::Away;
    if (place == Place::Deleted) deleted.push_back(paths[i]);
    if (place == Place::Away) away.push_back(paths[i]);
  }
  return deleted;
}

// Rescue copies of unsaved documents. They have keys of their own, so that they push none of the user's files out of the list.
constexpr char kRescued[] = "Rescued", kAreNew[] = "RescuedAreNew";

static std::vector<LYRUnicodeString> ReadRescued() {
  std::vector<LYRUnicodeString> paths(size_t(Settings()->GetCount(kRescued)));
  // Cuts the list to the number of paths that ReadSetting returns.
  paths.resize(size_t(Settings()->ReadSetting(kRescued, paths.data(), int(paths.size()))));
  return paths;
}

template <class Change>
static void ChangeRescued(const Change& change) {
  const auto write = [](const std::vector<LYRUnicodeString>& paths) {
    Settings()->WriteSetting(kRescued, paths.data(), int(paths.size()));
  };
  Settings()->KeepAll({kRescued}, &ReadRescued, write, change);
}

// False also for an administrator: all users would see what he notes.
static bool AreCopiesNoted() { return LYRMRUManager::IsAllowed() && LYRSettingRepository::GetMode() != 'a'; }

void LYRMRUManager::NoteRescueCopies(const LYRListValLYRUnicodeString& paths) {
  if (!AreCopiesNoted()) return;
  // An empty list clears the mark, so no news is left from an earlier call.
  Settings()->Keep(kAreNew, paths.Size() > 0, false);
  ChangeRescued([&paths](std::vector<LYRUnicodeString>& noted) {
    std::vector<LYRUnicodeString> away;
    // Only deleted copies are dropped. Those that are away stay noted, as their drive may come
    // back.
    for (const LYRUnicodeString& path : FindDeleted(noted, away)) std::erase(noted, path);
    for (const LYRUnicodeString& path : paths)
      if (!std::ranges::count(noted, path)) noted.push_back(path);
  });
}

// Gives true once for each mark, since the mark is cleared and saved before the return. _rescued
// is tested first: if no copy could be reached at the start, the mark stays for a later session.
bool LYRMRUManager::TakeNewsOfRescue() {
  if (_rescued.empty() || !AreCopiesNoted() || !Settings()->Get(kAreNew, false)) return false;
  Settings()->Keep(kAreNew, false, false);
  Settings()->SaveRepository();
  return true;
}

// A noted path counts as opened once SetMRU has taken it off the list. A path that was never noted
// gives true as well, so ask only about noted ones.
bool LYRMRUManager::IsRescueCopyOpened(const LYRUnicodeString& path) {
  if (!AreCopiesNoted()) return false;
  bool isNoted = false;
  ChangeRescued([&](const std::vector<LYRUnicodeString>& noted) { isNoted = std::ranges::count(noted, path); });
  return !isNoted;
}

LYRMRUManager::LYRMRUManager() : _rescued(ReadRescued()) {
  std::vector<File> files = Read();
  std::vector<LYRUnicodeString> paths = _rescued;
  for (const File& file : files) paths.push_back(file.path);
  // Both lists are checked in one call, so that they share one wait.
  std::vector<LYRUnicodeString> missing = FindDeleted(paths, _away);
  // For the display, away is the same as deleted. Nothing is written here, so the stored entries
  // can show again in a session that finds the drive.
  missing.insert(missing.end(), _away.begin(), _away.end());
  std::erase_if(_rescued, [&](const LYRUnicodeString& path) { return std::ranges::count(missing, path); });
  std::erase_if(files, [&](const File& file) { return std::ranges::count(missing, file.path); });
  Show(files);
}

// Rescue copies come first, so an index for GetMRU counts them, too. They are not limited by
// kFiles.
void LYRMRUManager::Show(const std::vector<File>& files) {
  _files.clear();
  for (const LYRUnicodeString& path : _rescued) _files.push_back({path, BuildTitle(path)});
  _files.insert(_files.end(), files.begin(), files.end());
}

std::vector<LYRMRUManager::File> LYRMRUManager::Read() {
  std::vector<File> files;
  for (int i = 0; i < kFiles; ++i) {
    const LYRString key = LYRString::BuildFromNum(i);
    const LYRUnicodeString path = Settings()->Get(key, LYRUnicodeString());
    // The first empty path ends the list, so the stored entries must have no gaps.
    if (path.IsEmpty()) break;
    files.push_back({path, Settings()->Get(key + "Title", BuildTitle(path))});
  }
  return files;
}

void LYRMRUManager::Write(const std::vector<File>& files) {
  for (size_t i = 0; i < kFiles; ++i) {
    const LYRString key = LYRString::BuildFromNum(int(i));
    // Slots after the last file are overwritten with empty entries. With two files, slot 2 becomes
    // empty and Read stops there, instead of finding older entries.
    const File file = i < files.size() ? files[i] : File();
    Settings()->Set(key, file.path);
    Settings()->Set(key + "Title", file.title);
  }
}

LYRUnicodeString LYRMRUManager::BuildTitle(const LYRUnicodeString& path) {
  LYRUnicodeString folder, name;
  LYRSplitPath(path, folder, name);
  return LYRAfrShortenMenuTitle(name);
}

LYRUnicodeString LYRMRUManager::GetMRU(int index) const {
  // A negative index becomes a huge size_t and gives an empty text, like one past the end.
  return size_t(index) < _files.size() ? _files[size_t(index)].path : LYRUnicodeString();
}
LYRUnicodeString LYRMRUManager::GetMRUTitle(int index) const {
  return size_t(index) < _files.size() ? _files[size_t(index)].title : LYRUnicodeString();
}

void LYRMRUManager::SetMRU(const LYRUnicodeString& path) {
  const bool isInContainer = path.SearchSubString("ISTO:") == 0;  // its name means nothing in the next session
  if (path.IsEmpty() || isInContainer || !IsAllowed()) return;

  std::erase(_rescued, path);  // it is a file of the user now
  // Otherwise the filter below would hide the file that was just opened.
  std::erase(_away, path);
  ChangeRescued([&path](std::vector<LYRUnicodeString>& noted) { std::erase(noted, path); });
  const std::vector<File> former = _files;
  // Entries that this session has neither shown nor found away, such as those another session has
  // stored meanwhile. Only these are looked for on the disk, which spares a wait for the known
  // ones.
  const auto isUnseen = [&](const File& file) {
    return file.path != path && !std::ranges::count(former, file) && !std::ranges::count(_away, file.path);
  };
  std::vector<File> kept = Settings()->KeepAll({"#", "#Title"}, &Read, &Write, [&](std::vector<File>& files) {
    std::vector<LYRUnicodeString> unseen;
    for (const File& file : files)
      if (isUnseen(file)) unseen.push_back(file.path);
    const std::vector<LYRUnicodeString> deleted = FindDeleted(unseen, _away);
    std::erase_if(files, [&](const File& file) { return std::ranges::count(deleted, file.path); });
    auto place = std::ranges::find(files, path, &File::path);
    if (place == files.end()) place = files.insert(place, {path, BuildTitle(path)});
    // Moves the file to the front and keeps the order of the others: opening C turns A, B, C into
    // C, A, B. A new file was inserted at the end and gets to the front in the same way.
    std::rotate(files.begin(), place, place + 1);
    // Read gives at most kFiles entries and one is added at most, so removing one is enough.
    if (files.size() > kFiles) files.pop_back();
  });
  std::erase_if(kept, [this](const File& file) { return std::ranges::count(_away, file.path); });
  Show(kept);
  // Opening the file that already leads the list usually changes nothing, and then nothing is
  // announced.
  if (_files != former) Announce(MRUModified());
}
