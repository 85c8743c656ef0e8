/*
 * Gives an access children, menus, state bits and a selection, and keeps copies in step with the
 * container they were made from. The children are one chain that starts at _child; adding,
 * replacing, moving and dropping all come down to CutRun and InsertBefore, which keep parent and
 * next pointers consistent. When a registered container or a LYRCAfrMenu is cloned, its copy
 * listens to the original: a change there reaches OriginalCB, and FollowOriginal then exchanges
 * the children that are out of date.
 */
#include "LYRCmdContainer.h"

#include <algorithm>

#include "LYRAccessCatalogs.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUnderConstruction.h"
#include "LYRCmdContainerViewRep.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeader.h"
#include "LYREnvironment.h"
#include "LYRPalette.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCmdContainer, LYRCmdAccess)
LYR_CREATOR(LYRCmdContainer)
LYR_DEFINE_EVENT(LYRCmdContainer, SetChildEvent)
LYR_DEFINE_EVENT(LYRCmdContainer, StartTransaction)
LYR_DEFINE_EVENT(LYRCmdContainer, StopTransaction)
LYR_DEFINE_EVENT(LYRCmdContainer, ShowEvent)
LYR_DEFINE_EVENT(LYRCmdContainer, HideEvent)
LYR_DEFINE_EVENT(LYRCmdContainer, SetActiveEvent)
LYRSYP_ENUMFACTORY(LYRCmdContainer, ComponentPosition, "Top", "Bottom", "Left", "Right", "UnDock", "CompassWest")

LYR_MEMBERS(LYRCmdContainer, LYRCmdAccess) {
  Creator();
  Property("Icon", &LYRCmdContainer::GetIcon, &LYRCmdContainer::SetIcon);
  Property("ContainerCommand", &LYRCmdContainer::GetContainerCommand, &LYRCmdContainer::SetContainerCommand);
  Property("State", &LYRCmdContainer::GetState, &LYRCmdContainer::SetState);
  Property("PathComponent", &LYRCmdContainer::GetPathComponent, &LYRCmdContainer::SetPathComponent);
  Property("Visibility", &LYRCmdContainer::GetVisibility, [](LYRCmdContainer& c, int visible) { c.SetVisibility(visible); });
  Property("RegisteredFlag", &LYRCmdContainer::GetRegisteredFlag, &LYRCmdContainer::SetRegisteredFlag);
  Property("Position", &LYRCmdContainer::GetPosition, &LYRCmdContainer::SetPosition);
  Property("ValidCommandHeaderFlag", &LYRCmdContainer::GetValidCommandHeaderFlag);
  Property("Active", &LYRCmdContainer::GetActive, &LYRCmdContainer::SetActive);
  Property("Select", &LYRCmdContainer::GetSelect, [](LYRCmdContainer& c, int position) { c.SetSelect(position, 1); });
  Items();
}

LYRCmdContainer::LYRCmdContainer(Persistence persistence) : LYRCmdAccess(persistence) { _type = "Toolbar"; }
LYRCmdContainer::LYRCmdContainer(const LYRString& name, Persistence persistence) : LYRCmdAccess(name, persistence) {
  _type = "Toolbar";
}
// Clone adds the children and the palette; the menus are not copied.
LYRCmdContainer::LYRCmdContainer(LYRCmdContainer& source)
    : LYRCmdAccess(source),
      _containerCommand(source._containerCommand),
      _state(source._state),
      _select(source._select),
      _registered(source._registered) {
  _type = "Toolbar";
}

LYRCmdContainer::~LYRCmdContainer() {
  // Here and not left to the base class, so that listeners still find the children and menus.
  AnnounceDelete();
  // Before _child is cleared, because ReplaceMenu compares with it to spare a menu that is also
  // the first child.
  ReplaceMenu(_menu, nullptr);
  ReplaceMenu(_signatureBarMenu, nullptr);
  ReleaseChain(std::exchange(_child, nullptr));
  if (LYRPalette* palette = _palette.Get()) palette->RequestDelayedDestruction();
}

LYRCmdAccess* LYRCmdContainer::Clone(int onlyThis) {
  auto* copy = new LYRCmdContainer(*this);
  CopyChildrenTo(copy);
  if (LYRPalette* palette = _palette.Get()) copy->AddView(new LYRPalette(*palette));
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

void LYRCmdContainer::CopyChildrenTo(LYRCmdContainer* copy) {
  if (_child) copy->SetChild(_child->Clone(0));
  if (_registered || IsAKindOf("LYRCAfrMenu")) copy->BeginToFollow(*this);
}

// Following the original

LYRCmdContainer* LYRCmdContainer::GetOriginal() { return _original ? _original.Get() : this; }

void LYRCmdContainer::BeginToFollow(LYRCmdContainer& source) {
  // A copy of a copy follows the first original, not the copy in between.
  _original = source.GetOriginal();
  LYRCmdAccess* to = _child;
  for (LYRCmdAccess* child = source._child; child && to; child = child->GetNext(), to = to->GetNext()) {
    // If the source is a copy itself, its child is traced back to the original. With a copied to
    // b, and b now copied to c, the pair recorded is a and c.
    const auto known = std::ranges::find_if(source._copied, [&](const Copied& copied) { return copied.to.Get() == child; });
    _copied.push_back({known == source._copied.end() ? child : known->from.Get(), to});
  }
  AddCallback(this, _original.Get(), ModelModified(), &LYRCmdContainer::OriginalCB);
}

static bool HasCopyOf(const LYRAfrModelBase* original, LYRCmdAccess* tree) {
  auto* container = LYRSysDynamicCast<LYRCmdContainer>(tree);
  // A container that is no copy is its own original; entries that are not containers do not count.
  if (!container || container->GetOriginal() == original) return container;
  LYRCmdAccess* child = container->GetChild();
  while (child && !HasCopyOf(original, child)) child = child->GetNext();
  return child;
}

// When a container deeper inside has changed, its copy below this one follows by itself. It must not be copied anew: it may be
// opening just now, and hold entries that others have put there.
void LYRCmdContainer::OriginalCB(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
  const auto* args = LYRSysDynamicCast<LYRSYPEventArgs>(n);
  const auto* changed = LYRSysDynamicCast<LYRAfrModelBase>(args ? args->GetOrigin() : nullptr);
  if (changed == _original.Get()) changed = nullptr;
  // Climbs from the changed element towards the original. If no copy on the way follows by itself,
  // the climb ends at a direct child of the original, and that child is copied anew. When the
  // original itself has changed, null is passed on: children are then added or removed, but none
  // is renewed.
  for (; changed; changed = changed->GetParentElement()) {
    if (HasCopyOf(changed, this)) return;
    if (changed->GetParentElement() == _original.Get()) break;
  }
  FollowOriginal(changed);
}

// Leaves alone what others have added. Original a b c, here a x b c, b changed: the old b is
// dropped, its new copy goes behind a, and the result is a b x c. A copy that somebody has removed
// here keeps its pair, and so is not made again. A container that the user has changed no longer
// follows.
void LYRCmdContainer::FollowOriginal(const LYRAfrModelBase* changedOrNull) {
  LYRCmdContainer* original = _original.Get();
  if (!original || GetPersistence() == User) return;
  const auto isThere = [&](const Copied& copied) { return copied.to && copied.to.Get()->GetParent() == this; };
  std::vector<Copied> former = std::exchange(_copied, {});
  std::erase_if(former, [&](const Copied& copied) {
    LYRCmdAccess* from = copied.from.Get();
    if (from && from != changedOrNull && from->GetParent() == original) return false;
    if (isThere(copied)) Drop(copied.to.Get());
    return true;
  });
  LYRCmdAccess* place = nullptr;
  for (LYRCmdAccess* child = original->_child; child; child = child->GetNext()) {
    const auto known = std::ranges::find_if(former, [&](const Copied& copied) { return copied.from.Get() == child; });
    if (known == former.end()) {
      LYRCmdAccess* copy = child->Clone(1);
      InsertBehind(copy, place);
      _copied.push_back({child, copy});
    } else {
      _copied.push_back(*known);
    }
    // A copy that no longer stands here is no place to insert behind, so place stays at the one
    // before.
    if (isThere(_copied.back())) place = _copied.back().to.Get();
  }
}

// Children

int LYRCmdContainer::AddChild(LYRCmdAccess* chain, const LYRString& anchor) {
  if (!chain) return 0;
  LYRCmdAccess* place = _child;
  for (; place; place = place->GetNext()) {
    if (!anchor.IsEmpty() && place->GetName() == anchor) break;
    if (place->GetName() != chain->GetName()) continue;
    if (!LYRAfrGetLevel("IR366045_customizeAddCmd")) Replace(place, chain->Clone(1));
    return 0;
  }
  InsertBefore(chain, place);
  return 1;
}

// Does not release the former children; the caller must hold or release them.
void LYRCmdContainer::SetChild(LYRCmdAccess* first) {
  if (first == _child) return;
  if (_child) _child->Announce(UnsetChildEvent());
  _child = first;
  Announce(SetChildEvent());
  if (first) first->SetParent(this);
}

LYRCmdAccess* LYRCmdContainer::GetChild(const LYRString& name) const {
  LYRCmdAccess* child = _child;
  while (child && child->GetName() != name) child = child->GetNext();
  return child;
}

LYRCmdAccess* LYRCmdContainer::GetChildByTitle(const LYRUnicodeString& title) const {
  LYRCmdAccess* child = _child;
  while (child && child->GetTitle() != title) child = child->GetNext();
  return child;
}

int LYRCmdContainer::GetNumberOfChildren() const {
  int count = 0;
  for (const LYRCmdAccess* child = _child; child; child = child->GetNext()) ++count;
  return count;
}

LYRCmdAccess* LYRCmdContainer::GetPrevious(const LYRCmdAccess* child) const {
  // For null this finds the last child, which lets InsertBefore append. The result is null for the
  // first child, and for one that is not here.
  LYRCmdAccess* previous = _child == child ? nullptr : _child;
  while (previous && previous->GetNext() != child) previous = previous->GetNext();
  return previous;
}

void LYRCmdContainer::Link(LYRCmdAccess* previousOrNull, LYRCmdAccess* next) {
  if (previousOrNull)
    previousOrNull->SetNext(next);
  else
    SetChild(next);
}

// The caller gets the run and must insert or release it. It is cut at its end before SetParent,
// which walks on through the siblings and would take the parent from those that stay.
LYRCmdAccess* LYRCmdContainer::CutRun(LYRCmdAccess* first, LYRCmdAccess* last) {
  LYRCmdAccess* previous = GetPrevious(first);
  LYRCmdAccess* next = last->GetNext();
  last->SetNext(nullptr);
  Link(previous, next);
  first->SetParent(nullptr);
  return first;
}

void LYRCmdContainer::InsertBefore(LYRCmdAccess* chain, LYRCmdAccess* placeOrNull) {
  LYRCmdAccess* previous = GetPrevious(placeOrNull);
  LYRCmdAccess* last = chain;
  while (last->GetNext()) last = last->GetNext();
  // Before the link to placeOrNull: SetNext hands on its own parent, so the children behind would
  // otherwise get the former parent of the chain.
  chain->SetParent(this);
  last->SetNext(placeOrNull);
  Link(previous, chain);
}

void LYRCmdContainer::InsertBehind(LYRCmdAccess* chain, LYRCmdAccess* placeOrNull) {
  InsertBefore(chain, placeOrNull ? placeOrNull->GetNext() : _child);
}

void LYRCmdContainer::MoveBehind(LYRCmdAccess* child, LYRCmdAccess* placeOrNull) {
  // InsertBehind reads the next sibling of the place after the cut; before it, that could be child
  // itself.
  InsertBehind(CutRun(child, child), placeOrNull);
}

void LYRCmdContainer::Drop(LYRCmdAccess* child) { CutRun(child, child)->Release(); }

void LYRCmdContainer::Replace(LYRCmdAccess* child, LYRCmdAccess* by) {
  // The old child marks the place, so it goes only when the new one stands.
  InsertBefore(by, child);
  Drop(child);
}

LYRCmdContainer* LYRCmdContainer::GetScope(const LYRString& childOrEmpty) {
  return childOrEmpty.IsEmpty() ? this : LYRSysDynamicCast<LYRCmdContainer>(GetChild(childOrEmpty));
}

void LYRCmdContainer::RemoveChild(const LYRString& name, const LYRString& parentName) {
  LYRCmdContainer* scope = GetScope(parentName);
  if (LYRCmdAccess* child = scope ? scope->GetChild(name) : nullptr) scope->Drop(child);
}

void LYRCmdContainer::RemoveChild(const LYRCmdAccess* likeThese, const LYRString& parentName) {
  LYRCmdContainer* scope = likeThese ? GetScope(parentName) : nullptr;
  LYRCmdAccess* first = scope ? scope->GetChild(likeThese->GetName()) : nullptr;
  if (!first) return;
  LYRCmdAccess* last = first;
  // Walks both chains side by side while the names agree. With a b c against the children x a b d,
  // first is a and last becomes b; d differs from c, so a and b are removed in one piece.
  const auto goesOn = [&] { return likeThese && last->GetNext() && last->GetNext()->GetName() == likeThese->GetName(); };
  for (likeThese = likeThese->GetNext(); goesOn(); likeThese = likeThese->GetNext()) last = last->GetNext();
  scope->CutRun(first, last)->Release();
}

void LYRCmdContainer::FilterPersistence(Persistence persistence, int keepOnly, int depth) {
  // The first child is tested last, because its own FilterPersistence removes only those behind
  // it. depth counts levels: with 1 the children are filtered, but not what lies below them; with
  // 0 they all stay.
  if (LYRCmdAccess* first = depth ? _child : nullptr) {
    first->FilterPersistence(persistence, keepOnly, depth - 1);
    if (first->IsFilteredOut(persistence, keepOnly)) Drop(first);
  }
  LYRCmdAccess::FilterPersistence(persistence, keepOnly, depth);
}

void LYRCmdContainer::ParentChanged() {
  // Their own parent is the same, but one further up has changed.
  for (LYRCmdAccess* child = _child; child; child = child->GetNext()) child->ParentChanged();
}

void LYRCmdContainer::EditingContextChanged() {
  for (LYRCmdAccess* child = _child; child; child = child->GetNext()) child->EditingContextChanged();
}

void LYRCmdContainer::SetFirstChildElement(LYRAfrModelBase* element) { SetChild(LYRSysDynamicCast<LYRCmdAccess>(element)); }

HRESULT LYRCmdContainer::AddChildElement(LYRAfrModelBase* element) {
  // E_FAIL also when there was a namesake, even if a copy has replaced it; the caller then keeps
  // the element.
  return AddChild(LYRSysDynamicCast<LYRCmdAccess>(element)) ? S_OK : E_FAIL;
}

// Menus

// For the variable AfrMenuCommandsTracker: which workshop, workbench or add-in brings which menus.
static void PrintMenu(LYRCmdAccess* menu, int depth) {
  const char* const builder = LYRAfrUnderConstruction::Current().access.CastToCharPtr();
  for (LYRCmdAccess* access = menu->GetChild(); access; access = access->GetNext()) {
    printf("[AfrMenuCommandsTracker] WWA Access: \"%s\" %*s  |-- LYRCmdAccess: \"%s\"\n", builder, 2 * depth, "",
           access->GetTitle().ConvertToChar());
    PrintMenu(access, depth + 1);
  }
}

void LYRCmdContainer::SetMenu(LYRCmdContainer* menu) {
  if (menu && menu->GetChild() && LYRCmdWorkshop::GetGlobal() && LYRGetEnv("AfrMenuCommandsTracker")) {
    printf("[AfrMenuCommandsTracker] WWA Access: \"%s\" | LYRCmdContainer: \"%s\"\n",
           LYRAfrUnderConstruction::Current().access.CastToCharPtr(), menu->GetTitle().ConvertToChar());
    PrintMenu(menu, 0);
    printf("[AfrMenuCommandsTracker] %s\n", std::string(81, '-').c_str());
  }
  ReplaceMenu(_menu, menu);
}

void LYRCmdContainer::SetSignatureBarMenu(LYRCmdContainer* menu) { ReplaceMenu(_signatureBarMenu, menu); }

void LYRCmdContainer::ReplaceMenu(LYRWeak<LYRCmdContainer>& menu, LYRCmdContainer* by) {
  LYRCmdContainer* former = menu.Get();
  // The container owns its menu and releases the former one, so setting the same menu again must
  // end here.
  if (former == by) return;
  menu = by;
  if (former && former != this && former != _child) former->Release();  // an add-in may be its own menu, or hold it as a child
}

// Display

void LYRCmdContainer::SetContainerCommand(const LYRString& headerId) {
  if (!LYRSYP::Change(this, _containerCommand, headerId, "ContainerCommand")) return;
  // Both depend on the command, and their listeners would otherwise miss the change.
  LYRSYP::Modified(this, "Header");
  LYRSYP::Modified(this, "ValidCommandHeaderFlag");
}

LYRCommandHeader* LYRCmdContainer::GetHeader() { return LYRCommandHeader::GetHeaderFromList(_containerCommand, 0); }

LYRUnicodeString LYRCmdContainer::GetShortHelp() {
  const LYRUnicodeString help = GetCatalogs().FindMessage(GetCustomerName() + ".ShortHelp");
  return help.IsEmpty() ? GetTooltip() : help;
}

LYRString LYRCmdContainer::GetIconName() {
  // One lookup at most, even if it finds nothing. SetIconName would announce SetIconEvent from
  // within this getter.
  if (LYRCmdAccess::GetIconName().IsEmpty() && !std::exchange(_iconLookedUp, true))
    StoreIconName(GetCatalogs().FindResource(GetCustomerName() + ".Icon"));
  return LYRCmdAccess::GetIconName();
}

void LYRCmdContainer::SetIcon(const LYRString& icon) {
  if (GetIconName() == icon) return;
  SetIconName(icon);
  LYRSYP::Modified(this, "Icon");
}

void LYRCmdContainer::SetPathComponent(const LYRAfrPathComponent& path) {
  LYRSYP::Change(this, _pathComponent, path, "PathComponent");
}

void LYRCmdContainer::SetRegisteredFlag(const unsigned char& registered) {
  // Once set, the flag cannot be taken back.
  if (!_registered) LYRSYP::Change(this, _registered, registered, "RegisteredFlag");
}

void LYRCmdContainer::SetSelect(int position, int notify) {
  if (position == _select) return;
  _select = position;
  if (auto* rep = LYRSysDynamicCast<LYRCmdContainerViewRep>(GetRep())) rep->UpdateSelectedStarterView("");
  // Positions count from 1: for 3, --position gives 2, 1 and 0, so two steps lead to the third
  // child. Past the end nobody is told.
  LYRCmdAccess* selected = notify ? _child : nullptr;
  while (selected && --position > 0) selected = selected->GetNext();
  if (selected) selected->Announce(LYRCmdStarter::SetSelectEvent());
}

void LYRCmdContainer::SetState(const LYRCAfrEnum::ContainerState& state) {
  if (state == _state) return;
  _state = state;
  LYRSYP::Modified(this, "State");
}

void LYRCmdContainer::SetActive(unsigned char active) {
  // Announced even if the container is active already; the properties below are reported only when
  // the state changes.
  if (active == 1) Announce(SetActiveEvent());
  if (active == GetActive()) return;
  // Changes the Active bit alone and keeps the other bits of the state.
  SetState(GetActive() ? _state & ~LYRCAfrEnum::Active : _state | LYRCAfrEnum::Active);
  LYRSYP::Modified(this, "Active");
}

void LYRCmdContainer::SaveAsSource(FILE* file, LYRString& variable, int noNext) {
  if (variable.IsEmpty()) WriteNewAccess(file, variable, IsA());
  LYRCmdAccess::SaveAsSource(file, variable, noNext);
  if (LYRPalette* palette = _palette.Get()) {
    // A position other than the first three named below, such as UnDock, is written as "Right".
    const ComponentPosition position = palette->GetPosition();
    fprintf(file, "AddToolbarView(%s,%d,%s);\n", variable.CastToCharPtr(), palette->GetNbColumns(),
            position == Top      ? "Top"
            : position == Bottom ? "Bottom"
            : position == Left   ? "Left"
                                 : "Right");
  }
  fputs("\n", file);
}
