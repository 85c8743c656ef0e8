#include "LYRMenuFiles.h"

#include <algorithm>
#include <map>
#include <optional>

#include "LYRCAfrComponentServices.h"
#include "LYRCAfrInclude.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRReset.h"

namespace {

typedef std::map<LYRString, LYRMenuFiles> Menus;

constexpr char kFolder[] = "AfrMenus", kEnding[] = ".xml";

void ReadOrder(const LYRUnicodeString& path, std::vector<LYRString>& order) {
  LYRListValLYRUnicodeString lines;
  if (!order.empty() || FAILED(LYRReadLines(path, lines))) return;
  for (const LYRUnicodeString& line : lines)
    if (!line.IsEmpty()) order.push_back(LYRString(line));
}

void Walk(const LYRUnicodeString& root, const LYRUnicodeString& below, const LYRString& menu, Menus& menus) {
  LYRListValLYRString entries;
  LYRListDirectory(LYRMakePath(root, below), entries);
  for (const LYRString& entry : entries) {
    const LYRUnicodeString path = LYRMakePath(below, entry);
    LYRFileInfo info;
    if (FAILED(LYRGetFileInfo(LYRMakePath(root, path), info))) continue;
    if (info.isDirectory) {
      Walk(root, path, entry, menus);
    } else if (menu == kFolder) {
      continue;  // belongs to no menu
    } else if (entry == "Order.txt") {
      ReadOrder(LYRMakePath(root, path), menus[menu].order);
    } else if (const int ending = entry.SearchSubString(kEnding); ending > 0) {
      std::vector<LYRMenuFiles::File>& files = menus[menu].files;
      const LYRString name = entry.SubString(0, ending);
      if (std::ranges::none_of(files, [&](const auto& file) { return file.name == name; })) files.push_back({path, name});
    }
  }
}

std::optional<Menus>& Known() {  // read once
  static auto* const menus = new std::optional<Menus>;
  return *menus;
}
const LYRResetHook forget([] { Known().reset(); });

const Menus& GetMenus() {
  std::optional<Menus>& menus = Known();
  if (menus) return *menus;
  menus.emplace();
  for (const LYRUnicodeString& folder : LYRGetMembers(LYRGetEnv("LYRInstallPath"), ";"))
    Walk(LYRMakePath(folder, "resources/ApplicationFrame"), kFolder, kFolder, *menus);
  return *menus;
}

}  // namespace

const LYRMenuFiles& LYRMenuFiles::Of(const LYRString& menu) {
  static const LYRMenuFiles none;
  const auto found = GetMenus().find(menu);
  return found == GetMenus().end() ? none : found->second;
}

void LYRMenuFiles::LoadHeaders() {
  for (const auto& [menu, content] : GetMenus())
    for (const File& file : content.files)
      LYRCAfrComponentServices::CreateSYPView(LYRNew<LYRCAfrInclude>().Get(), file.path, file.name + "HeadersList");
}
