#include "LYRCmdListRep.h"

#include "LYRCmdStarter.h"
#include "LYRDialog.h"

LYRCmdListRep::~LYRCmdListRep() { DeleteItems(); }

void LYRCmdListRep::AddItem(LYRDialog* widget) {
  widget->SetFather(this);
  _items.emplace_back(widget);
}

void LYRCmdListRep::DeleteItems() {
  const std::vector<LYRWeak<LYRDialog>> items = std::move(_items);
  for (const auto& item : items) LYRDialogProtected::Deletion(item.Get());
}

void LYRCmdListRep::Rebuild() {
  LYRCmdAccess* access = GetAccess();
  LYRCmdAccess* next = access ? access->GetNext() : nullptr;
  if (next) next->Announce(LYRCmdAccess::UnsetNextEvent());
  DeleteItems();
  CreateItems();
  if (next) access->Announce(LYRCmdAccess::SetNextEvent());
}
