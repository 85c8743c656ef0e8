#include "LYRCmdListRep.h"

#include "LYRCmdStarter.h"
#include "LYRDialog.h"

LYRCmdListRep::~LYRCmdListRep() { DeleteItems(); }

void LYRCmdListRep::AddItem(LYRDialog* widget) {
  widget->SetFather(this);
  _items.emplace_back(widget);
}

LYRDialog* LYRCmdListRep::GetItem(int position) const {
  return position >= 1 && position <= GetItemCount() ? _items[size_t(position) - 1].Get() : nullptr;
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
