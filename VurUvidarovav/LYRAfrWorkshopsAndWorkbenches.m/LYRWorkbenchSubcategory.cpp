/*
 * Keeps the subcategories in one linked list, headed by `first`, and reads the title, icon and
 * position of a subcategory from the catalogs when a getter first needs one of them.
 */
#include "LYRWorkbenchSubcategory.h"

#include <utility>

#include "LYRCatalogs.h"

static LYRWorkbenchSubcategory* first = nullptr;

LYRWorkbenchSubcategory::LYRWorkbenchSubcategory(const LYRString& name) : _next(first), _name(name), _title(name) {}
LYRWorkbenchSubcategory* LYRWorkbenchSubcategory::Create(const LYRString& name) {
  // The constructor reads the old head as `_next` before `first` is replaced, so the newest stands
  // in front, and GetSubcategory finds the later of two with the same name.
  return first = new LYRWorkbenchSubcategory(name);
}
LYRWorkbenchSubcategory* LYRWorkbenchSubcategory::GetFirstSubcategory() { return first; }

LYRWorkbenchSubcategory* LYRWorkbenchSubcategory::GetSubcategory(const LYRString& name) {
  LYRWorkbenchSubcategory* subcategory = first;
  while (subcategory && subcategory->_name != name) subcategory = subcategory->_next;
  return subcategory;
}

void LYRWorkbenchSubcategory::DeleteAll() {
  while (first) delete std::exchange(first, first->_next);
}

void LYRWorkbenchSubcategory::LoadResources() {
  // The flag is set before anything is read, so the catalogs are asked once. Without an entry the
  // title stays the name.
  if (std::exchange(_resourcesLoaded, true)) return;
  const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(_name, _name + ".Title");
  if (!title.IsEmpty()) _title = title;
  const LYRString icon = LYRRscCatalog::BuildResource(_name, _name + ".Icon");
  if (!icon.IsEmpty()) _iconName = icon;
  _position = LYRRscCatalog::BuildResource(_name, _name + ".Position");
}

const LYRUnicodeString& LYRWorkbenchSubcategory::GetTitle() {
  LoadResources();
  return _title;
}
const LYRString& LYRWorkbenchSubcategory::GetIconName() {
  LoadResources();
  return _iconName;
}
const LYRString& LYRWorkbenchSubcategory::GetPosition() {
  LoadResources();
  return _position;
}
