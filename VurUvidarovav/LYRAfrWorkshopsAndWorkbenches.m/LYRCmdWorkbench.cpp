/*
 * Implements a workbench as a container of toolbars that also holds a menu and a menu for the
 * signature bar, both kept apart from its children. A workbench made from a name and a workshop
 * starts as a placeholder: it has a loader, which later builds the real one and moves over to it.
 * InsertMenus and InsertToolbars merge the content into containers that the caller passes. Clone,
 * Merge and the text output handle the menus in steps of their own, because a walk over the
 * children does not reach them.
 */
#include "LYRCmdWorkbench.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUnavailableCommands.h"
#include "LYRAfrUserCommands.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCatalogs.h"
#include "LYRChecks.h"
#include "LYRCmdWorkbenchLoader.h"
#include "LYRCommandHeaderList.h"
#include "LYRFrmContext.h"
#include "LYRScopedValue.h"
#include "LYRSYPMembers.h"
#include "LYRWorkbench.h"

LYR_DEFINE_CLASS(LYRCmdWorkbench, LYRCmdContainer)
LYR_CREATOR(LYRCmdWorkbench)
LYR_MEMBERS(LYRCmdWorkbench, LYRCmdContainer) { Creator(); }

static LYRTrace frameTrace("FRAME");

// Makes a placeholder. The name has to be set before Init, which enters GetName() in MLKWbNames.
// The priority comes from the catalog under the name followed by ".Priority"; UsualPriority,
// passed as text, is the default.
LYRCmdWorkbench::LYRCmdWorkbench(const LYRString& name, LYRCmdWorkshop* workshop) : LYRCmdContainer(Code) {
  SetName(name, 0);
  Init();
  SetLoader(std::make_unique<LYRCmdWorkbenchLoader>(name, workshop));
  LYRRscCatalog::BuildResource("LYRWorkbenchPriority", name + ".Priority", LYRString::BuildFromNum(UsualPriority))
      .ConvertToNum(_priority);
  _transient = LYRWorkbench::IsTransient(name.CastToCharPtr());
}

LYRCmdWorkbench::LYRCmdWorkbench(const LYRString& name, Persistence persistence) : LYRCmdContainer(name, persistence) { Init(); }

LYRCmdWorkbench::LYRCmdWorkbench(Persistence persistence) : LYRCmdContainer(persistence) { Init(); }

// The loader is not among the copied members: it belongs to one workbench, so a copy cannot load
// anything. The copied _forbiddenHeadersLoaded goes with the copied list, which spares the copy
// from reading it again.
LYRCmdWorkbench::LYRCmdWorkbench(LYRCmdWorkbench& source)
    : LYRCmdContainer(source),
      _priority(source._priority),
      _toolbarsExclusivity(source._toolbarsExclusivity),
      _toolbarStyle(source._toolbarStyle),
      _transient(source._transient),
      _forbiddenHeadersLoaded(source._forbiddenHeadersLoaded),
      _defaultInterfaces(source._defaultInterfaces),
      _customInterfaces(source._customInterfaces),
      _forbiddenHeaders(source._forbiddenHeaders) {
  Init();
  // A container ends its menus with itself, so the copy holds a reference of its own.
  SetMenu(LYRHandle<LYRCmdContainer>(source.GetMenu()).Detach());
  SetSignatureBarMenu(LYRHandle<LYRCmdContainer>(source.GetSignatureBarMenu()).Detach());
}

LYRCmdWorkbench* LYRCmdWorkbench::GetCurrent() {
  const LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  return workshop ? workshop->GetCurrentWorkbench() : nullptr;
}

// Each constructor calls this once. _listedName keeps the name as it was entered, so that the
// destructor removes that same entry even when SetName has changed the name since.
void LYRCmdWorkbench::Init() {
  _type = "Workbench";
  _listedName = GetName();
  MLKWbNames.Append(_listedName);
}

LYRCmdWorkbench::~LYRCmdWorkbench() { MLKWbNames.RemoveValue(_listedName); }

// The descriptor of the same name, if there is one, has to follow, or the two would disagree.
void LYRCmdWorkbench::SetTransient(unsigned char transient) {
  _transient = transient;
  if (LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(GetName())) descriptor->SetTransient(transient);
}

// The two lists are paired by position, counted from 1. With defaults {A, B} and customs {X}, A
// gives X; B gives B, because customs has no second entry; an unlisted C gives C. The search runs
// from the end, so the last of several equal defaults decides.
const IID& LYRCmdWorkbench::GetCustomIID(const IID& iid) const {
  for (int i = _defaultInterfaces.Size(); i > 0; --i)
    if (_defaultInterfaces[i] == iid) return i <= _customInterfaces.Size() ? _customInterfaces[i] : iid;
  return iid;
}

void LYRCmdWorkbench::SetIIDList(const LYRList<IID>& defaults, const LYRList<IID>& customs) {
  _defaultInterfaces = defaults;
  _customInterfaces = customs;
}

// Keeps the loader's pointer to its owner in step. After TakeLoader that pointer still names the
// former owner, until SetLoader is called on the next one.
void LYRCmdWorkbench::SetLoader(std::unique_ptr<LYRCmdWorkbenchLoader> loader) {
  _loader = std::move(loader);
  if (_loader) _loader->_holder = this;
}
std::unique_ptr<LYRCmdWorkbenchLoader> LYRCmdWorkbench::TakeLoader() { return std::move(_loader); }

// Looks in the message catalog named after the workbench, once at most: the flag is set before the
// lookup, so a missing title is not searched for again. A title set earlier prevents the lookup.
const LYRUnicodeString& LYRCmdWorkbench::GetTitle() {
  if (!HasTitle() && !std::exchange(_titleLookedUp, true)) {
    const LYRUnicodeString title = LYRMsgCatalog::BuildMessage(GetName(), GetCustomerName() + ".Title");
    if (!title.IsEmpty()) SetTitle(title, 0);
  }
  return LYRCmdContainer::GetTitle();
}

LYRCmdAccess* LYRCmdWorkbench::Clone(int onlyThis) {
  // The copy constructor makes the copy share the menus of the source. The two setters below
  // replace them with clones, so that a later change to one workbench does not show in the other.
  auto* copy = new LYRCmdWorkbench(*this);
  CopyChildrenTo(copy);
  const auto clone = [](LYRCmdContainer* menu) { return menu ? static_cast<LYRCmdContainer*>(menu->Clone(0)) : nullptr; };
  copy->SetMenu(clone(GetMenu()));
  copy->SetSignatureBarMenu(clone(GetSignatureBarMenu()));
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

// A menu that loses its last entry through the filter is dropped, so that no empty menu stays
// behind.
void LYRCmdWorkbench::FilterPersistence(Persistence persistence, int keepOnly, int depth) {
  if (LYRCmdContainer* menu = GetMenu()) {
    menu->FilterPersistence(persistence, keepOnly, depth);
    if (!menu->GetChild()) SetMenu(nullptr);
  }
  LYRCmdContainer::FilterPersistence(persistence, keepOnly, depth);
}

// Merging menus and toolbars

void LYRCmdWorkbench::RenameActionPad(LYRCmdWorkbench* other) {
  // Children whose representation type contains "ActionPad" take the name of the other workbench's
  // "ActionPadCont". Both Merge methods call this first, so that the containers are merged under
  // the new name. Nothing happens unless _mergingActionPad is set and the other has such a
  // container.
  LYRCmdContainer* pad = _mergingActionPad ? other->GetContainer("ActionPadCont") : nullptr;
  if (!pad) return;
  for (LYRCmdAccess* child = GetChild(); child; child = child->GetNext())
    if (child->GetRepresentationType().SearchSubString("ActionPad") >= 0 && child->GetName() != pad->GetName())
      child->SetName(pad->GetName(), 0);
}

void LYRCmdWorkbench::Merge(LYRCmdWorkbench* other, int flag) {
  if (!other) return;
  RenameActionPad(other);
  LYRCmdContainer::Merge(other, flag);
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  // The toolbars are merged by now. When the frame has its menus disabled, the menus stay as they
  // are; without a frame they are merged.
  if (frame && !frame->IsMenuEnabled()) return;
  const auto merge = [this, flag](LYRCmdContainer* mine, LYRCmdContainer* others, auto set) {
    if (!others) return;
    // Works on a clone, so that `other` keeps its own menu. The handle owns the clone: after a
    // merge into an existing menu it releases it, and where there was no menu, Detach passes the
    // reference on to the setter.
    auto copy = LYRHandle<LYRCmdContainer>::Adopt(static_cast<LYRCmdContainer*>(others->Clone(1)));
    if (mine) {
      mine->Merge(copy.Get(), flag);
    } else {
      (this->*set)(copy.Detach());
    }
  };
  merge(GetMenu(), other->GetMenu(), &LYRCmdWorkbench::SetMenu);
  merge(GetSignatureBarMenu(), other->GetSignatureBarMenu(), &LYRCmdWorkbench::SetSignatureBarMenu);
}

void LYRCmdWorkbench::InsertMenus(LYRCmdContainer* target) {
  LYRCmdContainer* source = GetMenu();
  // The bottom toolbar gets the signature bar menu instead of the usual one. In the immersive
  // frame the entries go one level down, into its first child; if that is missing or no container,
  // target becomes null and nothing is inserted.
  if (target && LYRAfrIsQ3SignatureOn() && target->IsAKindOf("LYRAfrBottomToolbar")) {
    source = GetSignatureBarMenu();
    if (LYRAfrImmersiveFrame_IsActive()) target = LYRSysDynamicCast<LYRCmdContainer>(target->GetChild());
  }
  if (source && target) target->Merge(source, 0);
}

void LYRCmdWorkbench::InsertToolbars(LYRCmdContainer* target) {
  if (!target || !GetChild()) return;
  // The flag holds just during the merge, so that code called from it can tell that these toolbars
  // come from a workbench.
  const LYRScopedValue<bool> inserting(_insertingWorkbenchToolbars, true);
  target->Merge(this, 0);
}

// Searches depth first: what lies below a container comes before its next sibling. If the first
// toolbar contains an "X" and the second toolbar is itself named "X", the inner one is returned.
static LYRCmdContainer* FindContainer(LYRCmdAccess* first, const LYRString& name) {
  for (LYRCmdAccess* access = first; access; access = access->GetNext()) {
    auto* container = LYRSysDynamicCast<LYRCmdContainer>(access);
    if (!container) continue;
    if (container->GetName() == name) return container;
    if (LYRCmdContainer* below = FindContainer(container->GetChild(), name)) return below;
  }
  return nullptr;
}

LYRCmdContainer* LYRCmdWorkbench::GetContainer(const LYRString& name) { return FindContainer(GetChild(), name); }

// Headers that an administrator forbids

// _forbiddenHeaders also gets the headers that are forbidden in the current workshop.
void LYRCmdWorkbench::_LoadForbiddenHeaders() {
  LYRListValLYRString ids;
  LYRAfrReadUnavailableCommands(LYRAfrOfWorkbench, GetName(), ids);
  if (const LYRFrmContext* context = LYRFrmContext::GetContext())
    LYRAfrReadUnavailableCommands(LYRAfrOfWorkshop, context->GetWorkshopName(), ids);
  _forbiddenHeaders = ids;
}

// The flag is set before the list is read, so a call made during the reading gets the list as it
// stands instead of starting a second reading.
const LYRListValLYRString& LYRCmdWorkbench::GetForbiddenHeaders() {
  if (!std::exchange(_forbiddenHeadersLoaded, true)) _LoadForbiddenHeaders();
  return _forbiddenHeaders;
}

void LYRCmdWorkbench::MergeAdminSettings() {
  // A copy on purpose: AppendCopies adds to the list it gets, and these additions must not enter
  // the kept list, which UpdateAdminForbiddenCommandHeaders passes on.
  LYRListValLYRString ids = GetForbiddenHeaders();
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) LYRAfrUserCommands(*frame).AppendCopies(ids);
  LYRCommandHeaderList::GetCurrentList()->Withhold(ids);
  UpdateAdminForbiddenCommandHeaders();
}

void LYRCmdWorkbench::UpdateAdminForbiddenCommandHeaders() {
  LYRAfrForbiddenHeaders::Current().byWorkbench = GetForbiddenHeaders();
}

// As text

// The siblings that follow write themselves, each by its own class.
void LYRCmdWorkbench::WriteDump(LYRString& text, DumpMode mode, int onlyThis) const {
  if (const LYRCmdContainer* menu = onlyThis ? nullptr : GetMenu()) {
    text += "\n========== menu for ";
    WriteDumpEntry(text, mode);
    text += ":\n";
    text += menu->GetDump(mode, 0);
  }
  // The 1 keeps the base class from going on to the siblings, which would otherwise appear twice
  // in the text.
  LYRCmdContainer::WriteDump(text, mode, 1);
  text += "\n";
  if (const LYRCmdAccess* next = onlyThis ? nullptr : GetNext()) text += next->GetDump(mode, 0);
}

void LYRCmdWorkbench::SaveAsSource(FILE* file, LYRString& variable, int noNext) {
  // An empty name means that no object has been written yet, so its creation comes first and fills
  // in the name. The menu below starts with an empty name for the same reason, and its name must
  // be known before SetWorkbenchMenu can be written.
  if (variable.IsEmpty()) WriteNewAccess(file, variable, IsA());
  LYRCmdContainer::SaveAsSource(file, variable, noNext);
  if (LYRCmdContainer* menu = GetMenu()) {
    LYRString menuVariable;
    menu->SaveAsSource(file, menuVariable, 0);
    fprintf(file, "SetWorkbenchMenu(%s,%s);\n", variable.CastToCharPtr(), menuVariable.CastToCharPtr());
  }
}
