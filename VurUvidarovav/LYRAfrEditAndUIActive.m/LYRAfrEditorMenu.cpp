/*
 * Builds the contextual menu of an editor or of an object from a single table, in the order of its
 * entries. Each entry has one presence for either menu, which is compared with the least presence
 * that the session asks for. Replaying a record of level 0 lowers that limit, so that more entries
 * appear.
 */
#include "LYRAfrEditorMenu.h"

#include "LYRCmdContainer.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRRecord.h"

namespace {

// The order of the values counts, for they are compared with <.
enum Presence { Never, OldReplay, Always };
struct Entry {
  const char* name;
  Presence inEditorMenu, inObjectMenu;
  bool separator = false;
};
constexpr bool kSeparator = true;

constexpr Entry kEntries[] = {
    {"Cut", Always, Always},
    {"Copy", Always, Always},
    {"Paste", Always, Always},
    {"PasteSpecial", Always, Always},
    {"Separator1", Always, Always, kSeparator},
    {"Delete", Always, Always},
    {"EditTranslation", Always, Always},
    {"OpenProperty", OldReplay, OldReplay},
    {"Separator2", Always, Always, kSeparator},
    {"SelectionLoad", Always, Never},
    {"SelectionSave", Always, OldReplay},
    {"Separator4", Always, OldReplay, kSeparator},
    {"SwapHideShow", OldReplay, OldReplay},
    {"Separator3", OldReplay, OldReplay, kSeparator},
    {"FrmActivate", Always, Always},
};

bool IsOldReplay() {
  const LYRRecord* record = LYRRecord::GetMain();
  return record->IsReplay() && record->GetSoftwareRecordLevel("IADRecordLevel") == 0;
}

}  // namespace

LYRHandle<LYRCmdContainer> LYRAfrBuildEditorMenu(bool ofEditor) {
  auto menu = LYRNew<LYRCmdContainer>("EditorMenu", LYRCmdAccess::Code);
  const Presence least = IsOldReplay() ? OldReplay : Always;
  for (const Entry& entry : kEntries) {
    LYRCommandHeader* header = entry.separator ? nullptr : LYRCommandHeader::GetHeaderFromList(entry.name, 0);
    // SelectionSave in an object's menu has OldReplay: it is below Always and skipped, but in an
    // old replay the limit is OldReplay and it stays. A command for which no header is found
    // stays, too.
    if ((ofEditor ? entry.inEditorMenu : entry.inObjectMenu) < least || (header && !header->IsBrought())) continue;
    menu->AddChild(entry.separator ? static_cast<LYRCmdAccess*>(new LYRCmdSeparator(entry.name, LYRCmdAccess::Code))
                                   : new LYRCmdStarter(entry.name, LYRCmdAccess::Code));
  }
  return menu;
}
