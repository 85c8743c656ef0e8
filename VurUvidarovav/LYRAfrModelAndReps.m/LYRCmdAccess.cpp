/*
 * Implements the entries of a command tree. An entry links to its parent and owns the siblings
 * behind it, so it must be cut from its chain before it is released alone; children are left to
 * LYRCmdContainer. Title, mnemonic and representation type are looked up in the catalogs when
 * first asked for, and then kept. The setters of texts and icons announce events, and with user
 * set they first mark the entry as User. Representations are made and taken down by kind, and the
 * tree can be written as text or as calls that build it again.
 */
#include "LYRCmdAccess.h"

#include <map>

#include "l_LYRApplicationFrame.h"
#include "LYRAccessCatalogs.h"
#include "LYRAfrFlags.h"
#include "LYRAfrMlkChecker.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrToolbarsBoxManager.h"
#include "LYRAfrTraces.h"
#include "LYRAfrYesNo.h"
#include "LYRApplicationFrame.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCmdContainer.h"
#include "LYRCmdRep.h"
#include "LYRCmdWorkshop.h"
#include "LYRDialog.h"
#include "LYREnvironment.h"
#include "LYRScopedValue.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRCmdAccess, LYRAfrModelBase)
LYR_CREATOR(LYRCmdAccess)
LYR_DEFINE_EVENT(LYRCmdAccess, DeleteEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, EditEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, SetIconEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, SetMnemonicEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, SetNextEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, UnsetNextEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, SetTitleEvent)
LYR_DEFINE_EVENT(LYRCmdAccess, UnsetChildEvent)
LYRSYP_ENUMFACTORY(LYRCmdAccess, Persistence, "User", "Default", "Code")

LYR_MEMBERS(LYRCmdAccess, LYRAfrModelBase) {
  Creator();
  Property("Anchor", &LYRCmdAccess::GetAnchor, &LYRCmdAccess::SetAnchor);
  Property("Weight", &LYRCmdAccess::GetWeight, &LYRCmdAccess::SetWeight);
  Property("CustomerName", &LYRCmdAccess::GetCustomerName, &LYRCmdAccess::SetCustomerName);
  Property("Persistence", &LYRCmdAccess::GetPersistence, &LYRCmdAccess::SetPersistence);
  Property("Title", &LYRCmdAccess::GetTitle, [](LYRCmdAccess& a, const LYRUnicodeString& title) { a.SetTitle(title); });
}

static LYRTrace frameTrace("FRAME", "Application Frame"), moreFrameTrace("MOREFRAME", "More Frame");

static const LYRString unknownType = "Unknown";  // the catalogs were not asked yet

// Prints the births and deaths of accesses of the name that the variable TRACK_ACCESS holds.
static void Track(const LYRCmdAccess* access, const LYRString& name, const char* what) {
  // Read once, at the first call. The name comes as an argument because the constructor calls this
  // before it has set one.
  static const char* const tracked = LYRGetEnv("TRACK_ACCESS");
  if (tracked && name == tracked) printf("%s@%p [%s] %s\n", LYRCmdAccess::ClassName(), access, tracked, what);
}

// The name that an alias stands for; any other name as it is.
static LYRString ResolveAlias(const LYRString& name) {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRString resolved;
  return frame && SUCCEEDED(frame->GetNameId(name, resolved)) ? resolved : name;
}

static LYRString CurrentWorkbenchName(LYRCmdWorkshop* workshop) {
  return workshop ? workshop->GetCurrentWorkbenchName() : LYRString();
}

LYRCmdAccess::LYRCmdAccess(Persistence persistence) : _persistence(persistence) {
  LYRAfrModelBase::SetRepresentationType(unknownType);
  LYRAfrMlkChecker::RecordAccess(this);
}

// Keeps the given name in _constructionName but goes by the resolved one: for an alias, GetName
// answers the name that it stands for.
LYRCmdAccess::LYRCmdAccess(const LYRString& name, Persistence persistence, int local) : LYRCmdAccess(persistence) {
  Track(this, name, "created");
  _local = local;
  _constructionName = name;
  const LYRString resolved = ResolveAlias(name);
  LYRAfrModelBase::SetName(resolved);
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRString alias;
  if (frame && resolved == name && FAILED(frame->GetAliasId(name, alias))) frame->UpdateTables(name);
}

// Copies neither links nor representation: the copy starts without parent and next sibling.
// GetMnemonic settles the mnemonic of the source first, so the copy may count it as resolved. A
// failed title lookup is not carried over; such a copy asks the catalogs again, from its own place
// in the tree.
LYRCmdAccess::LYRCmdAccess(LYRCmdAccess& source)
    : LYRAfrModelBase(source),
      _customerName(source.GetCustomerName()),
      _iconName(source._iconName),  // its own: that of its command may change
      _addin(source._addin),
      _title(source._title),
      _mnemonic(source.GetMnemonic()),
      _weight(source._weight),
      _persistence(source._persistence),
      _hasTitle(source._hasTitle),
      _mnemonicResolved(true),
      _local(source._local),
      _localToWorkshop(source._localToWorkshop),
      _localToWorkbench(source._localToWorkbench) {
  Track(this, GetName(), "created");
  if (!LYRAfrIsToolLineOn()) LYRAfrModelBase::SetRepresentationType(source.GetRepresentationType());
  // Passes on the resolved name, so GetAnchor of a copy answers that one even where the source
  // answers an alias.
  if (!source._anchorName.IsEmpty()) SetAnchorName(source._anchorName);
}

// The destructor of an access leaves its next sibling to the loop that released the access: chains may be long.
static struct { LYRCmdAccess *released = nullptr, *next = nullptr; } chain;

// While first is being released, chain names it, and its destructor leaves the next sibling in
// chain.next. If nobody else holds a, b and c, the loop runs three times without nesting. If first
// lives on, chain.next stays null and the loop ends: the survivor keeps its siblings.
void LYRCmdAccess::ReleaseChain(LYRCmdAccess* first) {
  while (first) {
    if (first->GetRefCount() > 1) {  // somebody keeps it
      // A survivor must not point to a parent that is going away, nor be found by name any longer.
      // IsEqual spares another component registered under the same name.
      const LYRUnicodeString name = first->GetName();
      const LYRHandle<LYRICAfrComponent> component = LYRCAfrComponentServices::LYRCAfrGetComponent(name);
      if (component && component->IsEqual(first)) LYRCAfrComponentServices::LYRCAfrDeleteComponent(name);
      first->SetParent(nullptr);
    }
    // Releasing a container comes back here for its children, so the outer value has to be
    // restored; chain.next is read before that happens.
    const LYRScopedValue restore(chain, {first, nullptr});
    first->Release();
    first = chain.next;
  }
}

LYRCmdAccess::~LYRCmdAccess() {
  LYRAfrMlkChecker::RemoveAccessTree(this);
  Track(this, GetName(), "destroyed");
  frameTrace.Print("~LYRCmdAccess %s\n", GetName().CastToCharPtr());
  AnnounceDelete();
  if (chain.released == this)
    chain.next = _next;
  else
    ReleaseChain(_next);
}

void LYRCmdAccess::AnnounceDelete() {
  // The destructor of LYRCmdContainer calls this while the children still exist, and the one of
  // the base class calls it again.
  if (!std::exchange(_deleteAnnounced, true)) Announce(DeleteEvent());
}

// Links

void LYRCmdAccess::SetNext(LYRCmdAccess* next) {
  // Neither releases the former next sibling nor clears its parent; that is up to the caller. The
  // new one and all behind it get the parent of this access.
  if (next == _next) return;
  if (_next) _next->Announce(UnsetNextEvent());
  _next = next;
  Announce(SetNextEvent());
  if (next) next->SetParent(_parent);
}

LYRCmdAccess* LYRCmdAccess::GetNextVisible() const {
  // Behind an access that the user has changed stands the unchanged one of the same name, which
  // must not count as an entry of its own.
  LYRCmdAccess* access = _next;
  while (access && access->GetName() == GetName()) access = access->_next;
  return access;
}

LYRCmdAccess* LYRCmdAccess::GetUnchanged() const {
  return _persistence == User && _next && _next->GetName() == GetName() ? _next : nullptr;
}

void LYRCmdAccess::SetParent(LYRCmdAccess* parent) {
  // Goes on through the siblings behind this one, so a run must be cut off at its end before its
  // parent alone can be changed.
  for (LYRCmdAccess* access = this; access; access = access->_next) {
    if (access->_parent == parent) continue;
    access->_parent = parent;
    access->ParentChanged();
  }
}

void LYRCmdAccess::SetNextElement(LYRAfrModelBase* element) {
  // An access that is its own next sibling would close a ring, and loops over siblings would not
  // end.
  SetNext(element == this ? nullptr : LYRSysDynamicCast<LYRCmdAccess>(element));
}

void LYRCmdAccess::SetParentElement(LYRAfrModelBase* element) {
  LYRCmdAccess* access = LYRSysDynamicCast<LYRCmdAccess>(element);
  // An access is held in _parent, other elements in the base class. The place not used is cleared,
  // because GetParentElement looks at _parent first.
  LYRAfrModelBase::SetParentElement(access ? nullptr : element);
  SetParent(access);
}

LYRAfrModelBase* LYRCmdAccess::GetParentElement() const { return _parent ? _parent : LYRAfrModelBase::GetParentElement(); }
void LYRCmdAccess::SetFirstChildElement(LYRAfrModelBase* /*element*/) {}
HRESULT LYRCmdAccess::AddChildElement(LYRAfrModelBase* /*element*/) { return E_FAIL; }

LYRCmdAccess* LYRCmdAccess::Clone(int onlyThis) {
  auto* copy = new LYRCmdAccess(*this);
  // onlyThis leaves out the siblings, not the children: LYRCmdContainer::Clone copies those in
  // either case.
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

void LYRCmdAccess::CopySiblingsTo(LYRCmdAccess* copy) const {
  for (LYRCmdAccess* access = _next; access; access = access->_next) {
    LYRCmdAccess* next = access->Clone(1);
    copy->SetNext(next);
    copy = next;
  }
}

bool LYRCmdAccess::IsFilteredOut(Persistence persistence, int keepOnly) const {
  // With User and keepOnly 1, a Code access is out and a User one stays; with keepOnly 0 it is the
  // other way round.
  return keepOnly ? _persistence != persistence : _persistence == persistence;
}

// Removes siblings behind this one, but not this one, which cannot unlink itself: the caller has
// to test the first of a chain, as LYRCmdContainer does. depth is just passed on here; containers
// count levels with it.
void LYRCmdAccess::FilterPersistence(Persistence persistence, int keepOnly, int depth) {
  while (_next && _next->IsFilteredOut(persistence, keepOnly)) {
    LYRCmdAccess* rejected = _next;
    LYRCmdAccess* after = rejected->_next;
    // Cut off first, or its release would take the rest of the chain along. It is released last,
    // since SetNext still announces UnsetNextEvent to it.
    rejected->SetNext(nullptr);
    SetNext(after);
    rejected->Release();
  }
  if (_next) _next->FilterPersistence(persistence, keepOnly, depth);
}

// This access, the siblings that follow, and all below them.
template <class F>
void LYRCmdAccess::ForAllFromHere(F visit) {
  for (LYRCmdAccess* access = this; access; access = access->_next) {
    visit(*access);
    if (LYRCmdAccess* child = access->GetChild()) child->ForAllFromHere(visit);
  }
}

// Names, texts and icons

void LYRCmdAccess::SetName(const LYRString& name, int user) {
  LYRAfrModelBase::SetName(name);
  if (user) SetPersistence(User);
}

LYRString LYRCmdAccess::GetAliasName() const {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRString alias;
  return frame && SUCCEEDED(frame->GetAliasId(GetName(), alias)) ? alias : GetName();
}

const LYRString& LYRCmdAccess::GetCustomerName() const { return _customerName.IsEmpty() ? GetName() : _customerName; }

const LYRUnicodeString& LYRCmdAccess::GetTitle() {
  // _hasTitle: a title was set or found. _titleLookedUp: the catalogs had none, and _title holds
  // the name as it was then.
  if (_hasTitle || _titleLookedUp) return _title;
  LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  LYRString workbench = CurrentWorkbenchName(workshop);
  if (!workbench.IsEmpty()) {  // texts of an entry stand with the workbench that holds it
    const LYRCmdAccess* owner = _parent;
    while (owner && (!owner->IsAKindOf("LYRCmdWorkbench") || owner == l_LYRApplicationFrame::GetFrame())) owner = owner->_parent;
    if (owner) workbench = owner->GetName();
  }
  const LYRUnicodeString title = LYRAccessCatalogs(workshop, workbench, _addin).FindMessage(GetCustomerName() + ".Title");
  if (title.IsEmpty()) {
    _titleLookedUp = true;
    _title = GetName();
  } else {
    // Because of SetTitle, the first call of this getter may announce SetTitleEvent.
    SetTitle(title);
  }
  return _title;
}

void LYRCmdAccess::SetTitle(const LYRUnicodeString& title, int user) {
  _title = title;
  _hasTitle = true;
  DisplayChanged(SetTitleEvent(), user);
  LYRSYP::Modified(this, "Title");
}

void LYRCmdAccess::UnsetTitle(int notify, int user) {
  // The next GetTitle asks the catalogs again, unless they have failed before; then the name
  // serves as title without a further lookup.
  _hasTitle = false;
  if (_titleLookedUp) _title = GetName();
  DisplayChanged(notify ? SetTitleEvent() : nullptr, user);
}

void LYRCmdAccess::SetIconName(const LYRString& icon, int user) {
  _iconName = icon;
  DisplayChanged(SetIconEvent(), user);
}

void LYRCmdAccess::UnsetIconName(int notify, int user) {
  _iconName = "";
  DisplayChanged(notify ? SetIconEvent() : nullptr, user);
}

LYRUnicodeChar LYRCmdAccess::GetMnemonic() {
  if (_mnemonicResolved || _mnemonic) return _mnemonic;
  // Also holds when nothing is found, so there is one lookup at most. UnsetMnemonic leaves it set:
  // an entry once looked up then has no mnemonic until SetMnemonic gives it one.
  _mnemonicResolved = true;
  LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  if (!workshop) workshop = _staticCurrentWorkshop;
  LYRString workbench = CurrentWorkbenchName(workshop);
  if (workbench.IsEmpty() && workshop && workshop->GetWorkbench()) workbench = workshop->GetWorkbench()->GetName();
  _mnemonic = LYRAccessCatalogs(workshop, workbench, _addin).FindMessage(GetCustomerName() + ".Mnemonic")[0];
  return _mnemonic;
}

void LYRCmdAccess::SetMnemonic(LYRUnicodeChar mnemonic, int user) {
  _mnemonic = mnemonic;
  DisplayChanged(SetMnemonicEvent(), user);
}

void LYRCmdAccess::UnsetMnemonic(int notify, int user) {
  _mnemonic = 0;
  DisplayChanged(notify ? SetMnemonicEvent() : nullptr, user);
}

void LYRCmdAccess::DisplayChanged(LYRCallbackEvent eventOrNull, int user) {
  // Before the event, so that those who hear it find the new persistence.
  if (user) SetPersistence(User);
  if (eventOrNull) Announce(eventOrNull);
}

LYRAccessCatalogs LYRCmdAccess::GetCatalogs() const {
  LYRCmdWorkshop* workshop = LYRCmdWorkshop::GetCurrent();
  return LYRAccessCatalogs(workshop, CurrentWorkbenchName(workshop), _addin);
}

// Answers an empty string for "AfrDialogRepType", so callers need only one test for the classic
// look. The answer of the catalogs is stored even when it is empty, which ends the lookups.
const LYRString& LYRCmdAccess::GetRepresentationType() {
  static const LYRString classic;
  if (LYRAfrModelBase::GetRepresentationType() == unknownType) {
    SetRepresentationType(GetCatalogs().FindResource(GetCustomerName() + ".RepresentationType"));
  }
  const LYRString& type = LYRAfrModelBase::GetRepresentationType();
  return type == "AfrDialogRepType" ? classic : type;
}

// Placement and origin

LYRString LYRCmdAccess::GetAnchor() const { return _originalAnchorName.IsEmpty() ? unknownType : _originalAnchorName; }

void LYRCmdAccess::SetAnchorName(const LYRString& anchor) {
  // Kept as given for GetAnchor; saving and copying use the resolved name.
  _originalAnchorName = anchor;
  _anchorName = ResolveAlias(anchor);
}

void LYRCmdAccess::SetPersistence(Persistence persistence) { LYRSYP::Change(this, _persistence, persistence, "Persistence"); }

void LYRCmdAccess::MakeLocal() {
  ForAllFromHere([](LYRCmdAccess& access) { access._local = true; });
}

void LYRCmdAccess::MakeLocal(int mode, int recursive) {
  if (mode != Workshop && mode != Config) return;
  const bool exclusive = LYRAfrIsToolLineOn();
  // With the tool line on, the last call wins: Workshop, then Config leaves only Config. Otherwise
  // Workshop, then Config leaves only Workshop, while Config, then Workshop leaves both marks.
  const auto mark = [=](LYRCmdAccess& access) {
    if (exclusive) {
      access._localToWorkshop = mode == Workshop;
      access._localToWorkbench = mode == Config;
    } else if (mode == Workshop) {
      access._localToWorkshop = true;
    } else if (!access._localToWorkshop) {
      access._localToWorkbench = true;
    }
    frameTrace.Print("MakeLocal : %s  %s\n", access.GetName().CastToCharPtr(), mode == Workshop ? "Workshop" : "Config");
  };
  if (recursive)
    ForAllFromHere(mark);
  else
    mark(*this);
}

void LYRCmdAccess::SetAddin(const LYRString& addin, int head) {
  ForAllFromHere([&addin](LYRCmdAccess& access) {
    access._addin = addin;
    access._isAddinHead = false;
  });
  // After the walk, which begins with this access and clears its mark, too.
  _isAddinHead = head;
  if (head) moreFrameTrace.Print("LYRCmdAccess::SetAddin First %s\n", GetName().CastToCharPtr());
}

int LYRCmdAccess::GetAddin(LYRString& addin) const {
  if (_addin.IsEmpty()) return 0;
  addin = _addin;
  return 1;
}

// Representations

LYRCmdRep* LYRCmdAccess::GetRep() const { return _rep.Get(); }
void LYRCmdAccess::SetRep(LYRCmdRep* rep) { _rep = rep; }

LYRCommand* LYRCmdAccess::GenericRepCreation(LYRCommand* /*parentView*/) { return nullptr; }
void LYRCmdAccess::GenericRepDeletion() {}

// The access forgets its representation before anything is deleted, so GetRep cannot hand it out
// meanwhile. The dialog is detached first, as the two are deleted one after the other.
void LYRCmdAccess::EndRep() {
  LYRCmdRep* rep = GetRep();
  SetRep(nullptr);
  if (!rep) return;
  LYRDialog* dialog = rep->GetDialog();
  rep->SetDialog(nullptr);
  LYRDialogProtected::Deletion(dialog);
  LYRCommandDeletion(rep);
}

LYRDialog* LYRCmdAccess::GetPanel(LYRCommand* parentView) {
  const auto* panel = LYRSysDynamicCast<LYRAfrToolbarsBoxContainerView>(parentView);
  return panel ? panel->GetWidget() : nullptr;
}

int LYRCmdAccess::IsSwitchedOff() const {
  const LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  const LYRString workshop = frame ? frame->GetCurrentWorkshop() : LYRString();
  // Without a current workshop nothing counts as switched off.
  return !workshop.IsEmpty() && LYRAfrIsOff(LYRRscCatalog::BuildResource(workshop, "CommandAccess." + GetName()));
}

// In bars, entries with a representation type of their own show as component views.
bool LYRCmdAccess::HasComponentView() {
  // Reads the stored type without asking the catalogs: while it is "Unknown", the entry counts as
  // a classic one.
  const LYRString& type = LYRAfrModelBase::GetRepresentationType();
  return !type.IsEmpty() && type != unknownType && type != "AfrDialogRepType";
}

// A null result need not mean failure: component views are made, but not handed back. They take
// parent as a command or a dialog, classic representations need a dialog; hence a null dialog is
// tested only after the component views.
LYRCmdRep* LYRCmdAccess::RepCreation(LYRBaseUnknown* parent, LYRAfrAccessRepTypeDef kind) {
  if (!LYRApplicationFrame::GetFrame() || IsSwitchedOff()) return nullptr;
  LYRDialog* dialog = LYRSysDynamicCast<LYRDialog>(parent);
  if (kind == ToolbarRep && HasComponentView()) {
    if (IsAKindOf("LYRAfrBottomToolbar"))
      static_cast<LYRCmdContainer*>(this)->FillViews(dialog);
    else
      GenericRepCreation(LYRSysDynamicCast<LYRCommand>(parent));
    return nullptr;
  }
  if (!dialog) return nullptr;
  return kind == ToolbarRep ? CreateToolbarRep(dialog) : kind == MenuRep ? CreateMenuRep(dialog) : CreateCtxMenuRep(dialog);
}

// Takes the same branches as RepCreation, so the representation type must not change between the
// two calls, or the deletion goes to the other kind of view.
void LYRCmdAccess::RepDeletion(LYRAfrAccessRepTypeDef kind) {
  if (kind == ToolbarRep && HasComponentView()) {
    if (IsAKindOf("LYRAfrBottomToolbar"))
      static_cast<LYRCmdContainer*>(this)->ClearViews(0);
    else
      GenericRepDeletion();
  } else if (kind == ToolbarRep) {
    DestroyToolbarRep();
  } else if (kind == MenuRep) {
    DestroyMenuRep();
  } else {
    DestroyCtxMenuRep();
  }
}

// The tree as text

void LYRCmdAccess::FlatDump(DumpMode mode, int onlyThis) const {
  if (mode == StandardOutput)
    fputs(GetDump(mode, onlyThis).CastToCharPtr(), stdout);
  else if (frameTrace.IsActive())
    frameTrace.Print("%s", GetDump(mode, onlyThis).CastToCharPtr());
}

LYRString LYRCmdAccess::GetDump(DumpMode mode, int onlyThis) const {
  LYRString text;
  WriteDump(text, mode, onlyThis);
  return text;
}

void LYRCmdAccess::WriteDump(LYRString& text, DumpMode mode, int onlyThis) const {
  // Writes the whole row first, then what lies below each entry. With a and b in a row and c below
  // a, the order is a, b, the heading for a, c. onlyThis limits the first row only.
  for (const LYRCmdAccess* access = this; access; access = onlyThis ? nullptr : access->_next) access->WriteDumpEntry(text, mode);
  for (const LYRCmdAccess* access = this; access; access = onlyThis ? nullptr : access->_next) {
    const LYRCmdAccess* child = access->GetChild();
    if (!child) continue;
    text += "\n=================== under ";
    if (mode == StandardOutput)
      text += access->GetName();
    else
      access->WriteDumpEntry(text, mode);
    text += ":\n";
    child->WriteDump(text, mode, 0);
  }
}

void LYRCmdAccess::WriteDumpEntry(LYRString& text, DumpMode mode) const {
  // Standard output leaves out what is local: a User access has square brackets there, others
  // round ones. In a trace, local ones get curly brackets if User and angle brackets if not.
  const bool local = _local && mode != StandardOutput;
  const char* const brackets = _persistence == User ? local ? "{}" : "[]" : local ? "<>" : "()";
  char what[32];
  if (mode == TraceAddresses)
    snprintf(what, sizeof what, "%p", LYRAfrTraceOmitPointers ? nullptr : static_cast<const void*>(this));
  text += GetName() + LYRString(brackets, 1) + (mode == TraceAddresses ? what : IsA()) + LYRString(brackets + 1, 1) + " ";
}

// Writes each linked access in full before the call that links it, since that call needs its
// variable: NewAccess for a, NewAccess for b, then SetAccessNext(a,b). An empty variable means
// that the access is not declared yet; the name chosen goes back to the caller through it.
void LYRCmdAccess::SaveAsSource(FILE* file, LYRString& variable, int noNext) {
  if (variable.IsEmpty()) WriteNewAccess(file, variable, IsA());
  const char* const name = variable.CastToCharPtr();
  if (!_iconName.IsEmpty()) fprintf(file, "SetAccessIconName(%s,\"%s\");\n", name, _iconName.CastToCharPtr());
  if (_hasTitle) fprintf(file, "SetAccessTitle(%s,\"%s\");\n", name, _title.ConvertToChar());
  if (GetCustomerName() != GetName()) fprintf(file, "SetAccessCustomerName(%s,\"%s\");\n", name, _customerName.CastToCharPtr());
  if (_mnemonic) fprintf(file, "SetAccessMnemonic(%s,'%s');\n", name, LYRUnicodeString(_mnemonic).ConvertToChar());
  if (!_anchorName.IsEmpty()) fprintf(file, "SetAccessAnchorName(%s,\"%s\");\n", name, _anchorName.CastToCharPtr());
  const auto writeLinked = [&](LYRCmdAccess* access, const char* call) {
    LYRString linked;
    access->SaveAsSource(file, linked, 0);
    fprintf(file, "%s(%s,%s);\n", call, name, linked.CastToCharPtr());
  };
  LYRCmdAccess* next = noNext ? nullptr : GetNextVisible();
  if (next) writeLinked(next, "SetAccessNext");
  if (LYRCmdAccess* child = GetChild()) writeLinked(child, "SetAccessChild");
  fputs("\n", file);
}

void LYRCmdAccess::WriteNewAccess(FILE* file, LYRString& variable, const char* className) {
  static std::map<std::string, int> counts;
  // Counts per class as long as the process runs, so names do not repeat from one saving to the
  // next: the second starter becomes LYRCmdStarter2.
  variable = LYRString(className).Append(++counts[className]);
  fprintf(file, "\nNewAccess(%s,%s,%s);\n", className, variable.CastToCharPtr(), GetName().CastToCharPtr());
}
