#include "LYRFrmActivateRep.h"

#include "LYRAfrFlags.h"
#include "LYRDlgMenuItems.h"
#include "LYRFrmActivateHeader.h"
#include "LYRFrmMenus.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRFrmActivateRep, LYRCmdStarterRep)

LYRFrmActivateRep::LYRFrmActivateRep(LYRCmdStarter* starter, LYRDialog* parent, LYRFrmActivateHeader* header,
                                     LYRCmdAccess::LYRAfrAccessRepTypeDef kind)
    : LYRCmdListRep(starter, parent, header), _kind(kind) {
  CreateItems();
}

LYRFrmActivateRep::~LYRFrmActivateRep() { EndEntries(); }

void LYRFrmActivateRep::Update() {
  if (IsEmpty() && !(GetHeader() && GetHeader()->IsAvailable())) return;
  EndEntries();
  Rebuild();
}

void LYRFrmActivateRep::EndEntries() {
  const LYRHandle<LYRCmdAccess> entries = std::exchange(_entries, nullptr);
  for (LYRCmdAccess* entry = entries.Get(); entry; entry = entry->GetNext()) entry->RepDeletion(_kind);
}

void LYRFrmActivateRep::CreateItems() {
  auto* header = LYRSysDynamicCast<LYRFrmActivateHeader>(GetHeader());
  if (!header || !header->IsAvailable() || !GetParent()) return;
  auto* menu = new LYRFrmSubMenu(GetParent(), "_subMenu");
  AddItem(menu);
  menu->SetTitle(header->GetHeaderTitle());
  if (header->IsPathActivable()) {
    auto* action = new LYRDlgPushItem(menu, "_dialog");
    action->SetFather(this);
    action->SetTitle(header->GetActionName());
  }
  const LYRScopedValue<unsigned char> building(LYRFrmCtxMenu, 1);
  if (header->GetTopClientAccess()) _entries = LYRHandle<LYRCmdAccess>::Adopt(header->GetTopClientAccess()->Clone(0));
  for (LYRCmdAccess* entry = _entries.Get(); entry; entry = entry->GetNext()) entry->RepCreation(menu, _kind);
  if (!menu->GetChild(0)) menu->SetSensitivity(LYRDlgInsensitive);
}
