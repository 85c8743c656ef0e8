/*
 * Lists recent files as menu items and rebuilds them when the manager reports a change. Items
 * stand in the manager's order, which Clicked needs to get from an item back to its file.
 */
#include "LYRMRUListRep.h"

#include "LYRCommandHeader.h"
#include "LYRDlgMenuItems.h"
#include "LYRFileMRUHeader.h"
#include "LYRMRUManager.h"

LYR_DEFINE_CLASS(LYRMRUListRep, LYRCmdStarterRep)

LYRMRUListRep::LYRMRUListRep(LYRCmdStarter* starter, LYRDialog* parent, LYRCommandHeader* header)
    : LYRCmdListRep(starter, parent, header) {
  // Where the list is not allowed, there are neither items nor a callback that could make them
  // later.
  if (!LYRMRUManager::IsAllowed()) return;
  AddCallback(this, LYRMRUManager::GetMRUManager(), LYRMRUManager::MRUModified(), &LYRMRUListRep::MRUModifiedCB);
  CreateItems();
}

void LYRMRUListRep::CreateItems() {
  const LYRMRUManager* files = LYRMRUManager::GetMRUManager();
  // The first empty path marks the end of the list.
  for (int i = 0; !files->GetMRU(i).IsEmpty(); ++i) {
    const LYRString number = LYRString::BuildFromNum(i + 1);
    auto* item = new LYRDlgPushItem(GetParent(), "MRU" + number);
    AddItem(item);
    item->SetTitle(LYRUnicodeString(number) + " " + files->GetMRUTitle(i));
    // Items 1 to 9 get their digit; for the tenth, '1' + 9 would be ':'.
    if (i < 9) item->SetMnemonic(LYRUnicodeChar('1' + i));
    item->SetHelp(files->GetMRU(i));
  }
  if (!IsEmpty()) AddItem(new LYRDlgSeparatorItem(GetParent(), "SepMRU"));
}

void LYRMRUListRep::Clicked(LYRDialog* item) {
  // Items count from 1 and files from 0: the third item opens GetMRU(2).
  int position = 1;
  while (position <= GetItemCount() && GetItem(position) != item) ++position;
  LYRFileMRUHeader::Open(GetHeader(), LYRMRUManager::GetMRUManager()->GetMRU(position - 1));
}

void LYRMRUListRep::MRUModifiedCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Rebuild(); }
