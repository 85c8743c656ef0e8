/*
 * Gathers the menu files below each folder of LYRInstallPath into one map from menu name to files
 * and order. GetMenus walks the folders at first use and keeps the result until the reset hook
 * drops it; Of and LoadHeaders both read from there. Folders are walked in path order, which
 * decides which of several equal names counts.
 */
#include "LYRMenuFiles.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <optional>

#include "LYRCAfrComponentServices.h"
#include "LYRCAfrInclude.h"
#include "LYRChecks.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRReset.h"
#include "LYRXAfrServices.h"

namespace {

typedef std::map<LYRString, LYRMenuFiles> Menus;

constexpr char kFolder[] = "AfrMenus", kOrder[] = "Order.txt", kEnding[] = ".xml";

// The first list with names in it wins; later ones are ignored, while an empty one leaves room for
// the next.
void ReadOrder(const LYRUnicodeString& path, std::vector<LYRString>& order) {
  if (!order.empty()) return;
  for (const LYRString& name : LYRReadNames(path)) order.push_back(name);
}

void Take(const LYRUnicodeString& root, const LYRUnicodeString& below, const LYRString& entry, LYRMenuFiles& menu) {
  const LYRUnicodeString path = LYRMakePath(below, entry);
  if (entry == kOrder) return ReadOrder(LYRMakePath(root, path), menu.order);
  // In "Standard.xml" the ending is found at 8, so the first 8 characters, "Standard", are the
  // name.
  const LYRString name = entry.SubString(0, entry.SearchSubString(kEnding));
  const bool isNew = std::ranges::none_of(menu.files, [&](const auto& file) { return file.name == name; });
  if (isNew) menu.files.push_back({path, name});
  if (LYRXAfrServices::IsModeDebug())
    std::printf("%s [%s/] - %s  \nin the directory :\n%s\n\n", isNew ? "**" : "**EXISTED ", below.ConvertToChar(),
                entry.CastToCharPtr(), root.ConvertToChar());
}

void Walk(const LYRUnicodeString& root, const LYRUnicodeString& below, const LYRString& menu, Menus& menus) {
  const LYRUnicodeString folder = LYRMakePath(root, below);
  LYRListValLYRString entries;
  LYR_CHECK(SUCCEEDED(LYRListDirectory(folder, entries)), (" Can't read into directory " + LYRString(folder)).CastToCharPtr());
  for (const LYRString& entry : entries) {
    const LYRUnicodeString path = LYRMakePath(below, entry), file = LYRMakePath(root, path);
    LYRFileInfo info;
    // An entry that cannot be examined is reported and skipped; the rest of the folder is still
    // read.
    if (!LYR_CHECK(SUCCEEDED(LYRGetFileInfo(file, info)),
                   (" Can't retrieve file info at path : " + LYRString(file)).CastToCharPtr()))
      continue;
    // A directory names the menu for the files directly in it, however deep it lies. Files
    // directly in "AfrMenus" have no such name: they are reported and make no entry in the map.
    if (info.isDirectory)
      Walk(root, path, entry, menus);
    else if (entry != kOrder && entry.SearchSubString(kEnding) <= 0)
      continue;
    else if (LYR_CHECK(menu != kFolder,
                       ("rFileList: " + LYRString(file) + " is not in a folder that is named like its menu").CastToCharPtr()))
      Take(root, below, entry, menus[menu]);
  }
}

// The object is created at first use and never destroyed, so it does not depend on the order in
// which statics start and end.
std::optional<Menus>& Known() {  // read once
  static auto* const menus = new std::optional<Menus>;
  return *menus;
}
// After a reset the next GetMenus reads the disk again. References that Of gave out before then no
// longer hold.
const LYRResetHook forget([] { Known().reset(); });

const Menus& GetMenus() {
  std::optional<Menus>& menus = Known();
  if (menus) return *menus;
  // Filled before the walk, so that finding no folder at all also counts as having read.
  menus.emplace();
  const LYRListValLYRUnicodeString folders = LYRGetMembers(LYRGetEnv("LYRInstallPath"), ";");
  for (int i = 1; i <= folders.Size(); ++i) {
    if (i > 1 && LYRXAfrServices::IsModeDebug()) std::printf("#################  Next PreReq ##############\n");
    const LYRUnicodeString root = LYRMakePath(folders[i], "resources/ApplicationFrame");
    // Folders without menus are normal and are left out here; Walk would report them as
    // unreadable.
    if (LYRFileAccess(LYRMakePath(root, kFolder)) == 0) Walk(root, kFolder, kFolder, *menus);
  }
  return *menus;
}

}  // namespace

const LYRMenuFiles& LYRMenuFiles::Of(const LYRString& menu) {
  // Static, because a reference to it is returned for unknown menus.
  static const LYRMenuFiles none;
  const auto found = GetMenus().find(menu);
  return found == GetMenus().end() ? none : found->second;
}

void LYRMenuFiles::LoadHeaders() {
  for (const auto& [menu, content] : GetMenus())
    for (const File& file : content.files)
      LYRCAfrComponentServices::CreateSYPView(LYRNew<LYRCAfrInclude>().Get(), file.path, file.name + "HeadersList");
}
