/*
 * Implements a workshop: a workbench with toolbars and menus of its own that also keeps a chain of
 * workbenches, one of which may be current. Requests to change the current one go through the
 * context, which gets the workbench and this workshop. Many workbenches in the chain may be
 * placeholders; loading one exchanges the object in the chain, so a pointer taken before a load
 * may be stale after it. Menus, toolbars and views are handled for the workshop itself and for its
 * current workbench.
 */
#include "LYRCmdWorkshop.h"

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForbiddenHeaders.h"
#include "LYRAfrFunctionUse.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrUnavailableCommands.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCmdWorkbenchLoader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDeclarUIParser.h"
#include "LYREditingContext.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRFrmLayout.h"
#include "LYRPathElement.h"
#include "LYRRecord.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"
#include "LYRSYPMembers.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchSwitch.h"

LYR_DEFINE_CLASS(LYRCmdWorkshop, LYRCmdWorkbench)
LYR_CREATOR(LYRCmdWorkshop)
LYR_MEMBERS(LYRCmdWorkshop, LYRCmdWorkbench) { Creator(); }
LYR_DEFINE_EVENT(LYRCmdWorkshop, END_OF_FILLVIEWS)

LYRCmdWorkshop::LYRCmdWorkshop(const LYRString& name, Persistence persistence) : LYRCmdWorkbench(name, persistence) {
  // Replaces the "Workbench" that Init, called by the base constructor, has just set.
  _type = "Workshop";
  InitSetting();
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddWorkshop(name);
}

LYRCmdWorkshop::LYRCmdWorkshop(Persistence persistence) : LYRCmdWorkbench(persistence) {
  _type = "Workshop";
  InitSetting();
}

// The settings are read again instead of copied, and the chain of workbenches is not taken over;
// Clone adds a copy of it.
LYRCmdWorkshop::LYRCmdWorkshop(LYRCmdWorkshop& source) : LYRCmdWorkbench(source) {
  _type = "Workshop";
  InitSetting();
}

LYRCmdWorkshop::~LYRCmdWorkshop() {
  if (_staticCurrentWorkshop == this) _staticCurrentWorkshop = nullptr;
  // The member is emptied before the release, so that code running during the release finds no
  // chain instead of one that is being taken down.
  ReleaseChain(std::exchange(_workbenches, nullptr));
}

// The name of the last workbench is stored under the name of the workshop. During a replay a
// second repository is asked when the first has no entry.
void LYRCmdWorkshop::InitSetting() {
  const auto read = [this](const char* repository) {
    return LYRSettingRepository::GetRepository(repository)->Get(GetName(), LYRString());
  };
  _availability = ~3u;
  _lastWorkbench = read("AfrWorkbenches");
  if (_lastWorkbench.IsEmpty() && LYRRecord::GetMain()->IsReplay()) _lastWorkbench = read("WorkshopConfiguration");
}

LYRCmdWorkshop* LYRCmdWorkshop::GetGlobal() { return l_LYRApplicationFrame::GetFrame(); }

LYRCmdWorkshop* LYRCmdWorkshop::GetCurrent() {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  return frame ? frame->GetCurrentWorkshop() : nullptr;
}

LYRCmdContainer* LYRCmdWorkshop::GetGlobalMenu() {
  return l_LYRApplicationFrame::GetFrame() ? l_LYRApplicationFrame::GetFrameMenu() : nullptr;
}

LYREditingContext* LYRCmdWorkshop::GetEditingContext() const { return _editingContext.Get(); }

void LYRCmdWorkshop::SetEditingContext(LYREditingContext* context) {
  // Setting the same context again does not trigger EditingContextChanged.
  if (context == _editingContext.Get()) return;
  _editingContext = context;
  EditingContextChanged();
}

// The chain of workbenches

static LYRCmdWorkbench* Next(const LYRCmdAccess* workbench) { return LYRSysDynamicCast<LYRCmdWorkbench>(workbench->GetNext()); }

// Next casts each sibling, so the walk ends at the first one that is not a workbench. Of several
// with the same name, the first is found.
LYRCmdWorkbench* LYRCmdWorkshop::FindWorkbench(const LYRString& name) const {
  for (LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench))
    if (workbench->GetName() == name) return workbench;
  return nullptr;
}

void LYRCmdWorkshop::AppendWorkbench(LYRCmdWorkbench* workbench) {
  // A loader made without a workshop learns it here; one that already has a workshop keeps it.
  if (LYRCmdWorkbenchLoader* loader = workbench->GetLoader(); loader && !loader->GetWorkshop()) loader->SetWorkshop(this);
  LYRCmdAccess* last = _workbenches;
  while (last && last->GetNext()) last = last->GetNext();
  if (last) {
    last->SetNext(workbench);
  } else {
    SetWorkbench(workbench);
  }
}

// The workbench must be in this chain, since the search for its predecessor has no other end. In
// A, B, C with B replaced by D, `after` is C, B is cut off, D points to C and A points to D.
void LYRCmdWorkshop::ReplaceWorkbench(LYRCmdWorkbench* workbench, LYRCmdWorkbench* by) {
  LYRCmdAccess* after = workbench->GetNext();
  // Cuts the old workbench off from its followers, so that they do not go with it when it is
  // released.
  workbench->SetNext(nullptr);
  by->SetNext(after);
  if (workbench == _workbenches) {
    _workbenches = by;
  } else {
    LYRCmdAccess* before = _workbenches;
    while (before->GetNext() != workbench) before = before->GetNext();
    before->SetNext(by);
  }
  if (_currentWorkbench.Get() == workbench) _currentWorkbench = by;
  // The context is told while both objects still exist. The release below gives up the chain's
  // reference, after which the caller must not rely on the old pointer.
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->WorkbenchReplaced(workbench, by);
  workbench->Release();
}

void LYRCmdWorkshop::RemoveWorkbench(LYRCmdWorkbench* workbench) {
  // Stops at the workbench itself if it is the first, otherwise at its predecessor. If it is not
  // in the chain, `before` ends as null and nothing changes.
  LYRCmdAccess* before = _workbenches;
  while (before && before != workbench && before->GetNext() != workbench) before = before->GetNext();
  if (!before) return;
  LYRCmdWorkbench* next = Next(workbench);
  if (before == workbench) {
    SetWorkbench(next);
  } else {
    before->SetNext(next);
  }
  workbench->SetNext(nullptr);
  workbench->Release();
}

void LYRCmdWorkshop::ForOwnToolbars(const std::function<void(LYRCmdContainer&)>& visit) {
  // Visits direct children that are containers, first those of the workshop and then those of each
  // workbench. Toolbars nested deeper are left to the visitor.
  const auto visitToolbars = [&visit](const LYRCmdWorkbench& owner) {
    for (LYRCmdAccess* access = owner.GetChild(); access; access = access->GetNext())
      if (auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(access)) visit(*toolbar);
  };
  visitToolbars(*this);
  for (const LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench)) visitToolbars(*workbench);
}

// The current workbench

LYRCmdWorkbench* LYRCmdWorkshop::GetCurrentWorkbench() const { return _currentWorkbench.Get(); }

const LYRString& LYRCmdWorkshop::GetCurrentWorkbenchName() const {
  // The method returns a reference, so the empty name has to outlive the call.
  static const LYRString none;
  return _currentWorkbench.Get() ? _currentWorkbench.Get()->GetName() : none;
}

void LYRCmdWorkshop::SetCurrentWorkbench(const LYRString& name) {
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetWorkbenchName(name);
}

void LYRCmdWorkshop::SetCurrentWorkbench(LYRCmdWorkbench* workbench) {
  // Keeps the workbench alive to the end of the call: leaving it, or loading it, can make the
  // chain release it.
  const LYRHandle<LYRCmdWorkbench> wanted = workbench;
  LYRCmdWorkbenchLoader* loader = workbench ? workbench->GetLoader() : nullptr;
  if (loader && loader->IsXmlWorkbench() && loader->IsXmlFileUpdated()) {  // also when the former file had a mistake
    LYRDeclarUIParser::Reset();
    // With the built workbench forgotten, the next Reload builds a new one from the changed file.
    // A workbench that is already current is left first and then entered again by the call at the
    // end.
    loader->ResetWorkbench();
    if (workbench == GetCurrentWorkbench()) SetCurrentWorkbench(nullptr);
  }
  if (LYRFrmContext* context = LYRFrmContext::GetContext()) context->SetWorkbench(workbench, this);
}

void LYRCmdWorkshop::SetCurrentWorkbenchFromContext(const LYRString& name) {
  // A name that is not in the chain is ignored, and the current workbench stays.
  if (LYRCmdWorkbench* workbench = FindWorkbench(name)) SetCurrentWorkbench(workbench);
}

unsigned char LYRCmdWorkshop::SetCurrentWorkbenchFromContext(LYRCmdWorkbench* workbench) {
  return LYRWorkbenchSwitch(*this, workbench).Run();
}

// Tries the sources in a fixed order: the workbench a transition asked for, the one the active
// object wants, the last one used, and then the one with the best priority. The first two are
// final even if they cannot be built; the later ones go through Try and give way to the next.
void LYRCmdWorkshop::SetInitialWorkbench() {
  if (LYRCmdWorkbench* requested = FindOffered(GetRequestedWorkbench())) {
    // Clears the request, so that it is not applied again the next time a workshop chooses its
    // workbench.
    LYRWorkbench::ResetNextWorkbench();
    return SetCurrentWorkbench(requested);
  }
  if (LYRCmdWorkbench* ofObject = FindOffered(GetWorkbenchOfActiveObject())) return SetCurrentWorkbench(ofObject);
  // If the last workbench refuses this workshop, a different workbench that is already current
  // stays. If it is allowed but not offered or cannot be built, the choice goes on by priority.
  if (LYRAfrWorkbenchPrivateServices::IsAllowedInWorkshop(_lastWorkbench, GetName())) {
    LYRCmdWorkbench* last = FindOffered(_lastWorkbench);
    if (last && Try(*last)) return;
  } else if (GetCurrentWorkbench() && GetCurrentWorkbenchName() != _lastWorkbench) {
    return;
  }
  LYRCmdWorkbench* choice = GetFirstChoice();
  if (!choice) return SetCurrentWorkbench(nullptr);
  if (Try(*choice)) return;
  // The last resort takes the offered workbenches in the order of the chain until one can be
  // built. A failed try leaves its placeholder in the chain, so the walk can go on from there.
  for (LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench))
    if (LYRWorkbench::GetWorkbench(workbench->GetName()) && Try(*workbench)) return;
}

// False: the workbench is current now, but its add-on could not build it.
bool LYRCmdWorkshop::Try(LYRCmdWorkbench& workbench) {
  SetCurrentWorkbench(&workbench);
  // Asks the current workbench and not the argument: a successful load has moved the loader to the
  // built workbench, and the placeholder may be gone. Without a current workbench or a loader the
  // try counts as successful.
  const LYRCmdWorkbenchLoader* loader = GetCurrentWorkbench() ? GetCurrentWorkbench()->GetLoader() : nullptr;
  return !loader || loader->GetWorkbench();
}

// The lowest number wins, and the earlier workbench wins a tie: of 30, 10, 10 the second is
// chosen. When none has a descriptor, the first of the chain is taken; the result is null for an
// empty chain.
LYRCmdWorkbench* LYRCmdWorkshop::GetFirstChoice() const {
  LYRCmdWorkbench* choice = nullptr;
  for (LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench))
    if (LYRWorkbench::GetWorkbench(workbench->GetName()) && (!choice || workbench->GetPriority() < choice->GetPriority()))
      choice = workbench;
  return choice ? choice : _workbenches;
}

// Offered means that the name has a descriptor and also stands in this workshop's chain.
LYRCmdWorkbench* LYRCmdWorkshop::FindOffered(const LYRString& name) const {
  return LYRWorkbench::GetWorkbench(name) ? FindWorkbench(name) : nullptr;
}

// The workbench that a transition to this workshop has asked for; empty: none.
LYRString LYRCmdWorkshop::GetRequestedWorkbench() const {
  LYRString workshop, workbench;
  LYRWorkbench::GetNextWorkbench(workshop, workbench);
  if (workshop == GetName()) return workbench;
  // The request names another workshop. From a certain versioning level on it still counts here,
  // provided that the descriptor of the workbench lists the workshop that was asked for.
  const LYRWorkbench* descriptor =
      GetAfrVersionningRecordLevel("SetInitialWorkbench") ? LYRWorkbench::GetWorkbench(workbench) : nullptr;
  return descriptor && descriptor->GetListOfWorkshops().Locate(workshop) ? workbench : "";
}

LYRString LYRCmdWorkshop::GetWorkbenchOfActiveObject() const {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return "";
  LYRString wanted;
  LYRPathElement path = editor->GetUIActiveObject();
  // An object on the active path can name the workbench it wants. No editor, no such object or no
  // name gives an empty answer, and SetInitialWorkbench goes on to its next source.
  if (LYRIAfrActivateWorkbench_var object = path.Search<LYRIAfrActivateWorkbench>()) object->GetWorkbenchToActivate(wanted);
  if (wanted.IsEmpty()) return "";
  // The object may give an alias, whereas the chain is searched by name, so a matching alias is
  // translated. Otherwise the answer is taken to be a name already.
  for (LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench))
    if (workbench->GetAliasName() == wanted) return workbench->GetName();
  return wanted;
}

// Works in two passes, so that the headers of all offered workbenches are made before the first
// menus and toolbars are built. The static flag turns away a call made while loading is under way,
// from whichever workshop it comes.
void LYRCmdWorkshop::LoadWorkbenches() {
  static bool loading = false;
  if (LYRFrmCtxMenu || loading) return;
  const LYRScopedValue<bool> running(loading, true);
  LYRAfrCallerTrackerWriteTrace("LoadWorkbenches", "LoadWorkbenches");
  // Loading puts another object in the place of a workbench: the next one is taken before.
  const auto forEachLoader = [this](auto visit) {
    for (LYRCmdWorkbench *workbench = _workbenches, *next; workbench; workbench = next) {
      next = Next(workbench);
      LYRCmdWorkbenchLoader* loader = workbench->GetLoader();
      if (loader && LYRWorkbench::GetWorkbench(workbench->GetName())) visit(*loader);
    }
  };
  {
    // When a reload is due, the flag is raised for this pass, and the headers are also made again
    // for workbenches that are built. Otherwise LoadCommands is called just for those not built
    // yet.
    const LYRScopedValue<unsigned char> again(_staticCurrentLoader, _staticCurrentLoader || _headersToReload);
    forEachLoader([](LYRCmdWorkbenchLoader& loader) {
      if (_staticCurrentLoader || !loader.GetWorkbench()) loader.LoadCommands();
    });
    _headersToReload = 0;
    LYRCommandHeaderList::GetCurrentList()->SetHasAllWorkbenches(true);
  }
  if (_workbenchesLoaded) return;
  // Workbenches built earlier are skipped. _workbenchesLoaded is set once LoadConfig has been
  // called for at least one, whether or not it succeeded, and later calls then end after the
  // headers.
  forEachLoader([this](LYRCmdWorkbenchLoader& loader) {
    if (loader.GetWorkbench()) return;
    loader.LoadConfig();
    _workbenchesLoaded = 1;
  });
}

// Copies and merges

LYRCmdAccess* LYRCmdWorkshop::Clone(int onlyThis) {
  auto* copy = new LYRCmdWorkshop(*this);
  // Clone(0) on the first workbench also copies the siblings after it, which gives the copy a
  // whole chain of its own.
  if (_workbenches) copy->SetWorkbench(static_cast<LYRCmdWorkbench*>(_workbenches->Clone(0)));
  CopyChildrenTo(copy);
  const auto clone = [](LYRCmdContainer* menu) { return menu ? static_cast<LYRCmdContainer*>(menu->Clone(1)) : nullptr; };
  copy->SetMenu(clone(GetMenu()));
  copy->SetSignatureBarMenu(clone(GetSignatureBarMenu()));
  if (!onlyThis) CopySiblingsTo(copy);
  return copy;
}

void LYRCmdWorkshop::Merge(LYRCmdWorkshop* other, int flag) {
  if (!other) return;
  RenameActionPad(other);
  // Calls the container's Merge directly, because the menus are treated differently here: they are
  // merged only when both workshops have one, and a missing menu is not copied.
  LYRCmdContainer::Merge(other, flag);
  if (GetMenu() && other->GetMenu()) GetMenu()->Merge(other->GetMenu(), flag);
  for (LYRCmdWorkbench* theirs = other->_workbenches; theirs; theirs = Next(theirs)) {
    LYRCmdWorkbench* mine = FindWorkbench(theirs->GetName());
    const auto copy = [theirs] { return static_cast<LYRCmdWorkbench*>(theirs->Clone(1)); };
    // A workbench that this workshop lacks is added as a copy and marked User. With `flag` set,
    // one that has the same name but another title is replaced as a whole.
    if (!mine) {
      LYRCmdWorkbench* added = copy();
      added->SetPersistence(User);
      AppendWorkbench(added);
    } else if (flag && mine->GetTitle() != theirs->GetTitle()) {
      ReplaceWorkbench(mine, copy());
    } else {
      // A placeholder has no content to merge into, so it is loaded first. That exchanges the
      // object in the chain, hence the new pointer; it is null if nothing could be built, and the
      // workbench is then left out of the merge.
      if (LYRCmdWorkbenchLoader* loader = mine->GetLoader()) {
        loader->Load();
        mine = loader->GetWorkbench();
      }
      if (mine) mine->Merge(theirs, flag);
    }
  }
}

void LYRCmdWorkshop::FilterPersistence(Persistence persistence, int keepOnly, int depth) {
  if (LYRCmdWorkbench* first = _workbenches) {
    first->FilterPersistence(persistence, keepOnly, depth);
    // The first workbench hangs on _workbenches itself, so it has to be unlinked here. Its link is
    // cut before the release, so that its followers stay in the chain.
    if (first->IsFilteredOut(persistence, keepOnly)) {
      _workbenches = Next(first);
      first->SetNext(nullptr);
      first->Release();
    }
  }
  LYRCmdWorkbench::FilterPersistence(persistence, keepOnly, depth);
}

void LYRCmdWorkshop::CreateHeaders() {
  for (LYRCmdWorkbench* workbench = _workbenches; workbench; workbench = Next(workbench)) workbench->CreateHeaders();
}

// Menus and toolbars of the workshop, and of its current workbench

void LYRCmdWorkshop::InsertMenus(LYRCmdContainer* target) {
  if (!target) return;
  LYRCmdWorkbench::InsertMenus(target);
  if (LYRCmdWorkbench* workbench = GetCurrentWorkbench()) workbench->InsertMenus(target);
}

void LYRCmdWorkshop::InsertToolbars(LYRCmdContainer* target) {
  if (!target) return;
  const LYRScopedValue<bool> inserting(_insertingWorkshopToolbars, true);
  LYRCmdWorkbench::InsertToolbars(target);
  if (LYRCmdWorkbench* workbench = GetCurrentWorkbench()) {
    workbench->InsertToolbars(target);
    LYRAfrAccessServices::ApplyStatePreferencesOnABSections(workbench->GetName());
  } else if (!_workbenches) {
    LYRAfrAccessServices::ApplyStatePreferencesOnABSections(GetName());
  }
}

LYRCmdContainer* LYRCmdWorkshop::GetContainer(const LYRString& name) {
  // The workshop's own containers come first, so they hide one of the same name in the current
  // workbench.
  LYRCmdContainer* own = LYRCmdWorkbench::GetContainer(name);
  return own || !GetCurrentWorkbench() ? own : GetCurrentWorkbench()->GetContainer(name);
}

int LYRCmdWorkshop::FillViews(LYRDialog* parent) {
  // The switch decides whether the views of the current workbench are made before or after those
  // of the workshop. The sum is the same either way.
  const auto fillWorkbench = [this, parent] { return GetCurrentWorkbench() ? GetCurrentWorkbench()->FillViews(parent) : 0; };
  int count = LYRAfrIsGlobalWksSignatureOn() ? fillWorkbench() : 0;
  count += LYRCmdWorkbench::FillViews(parent);
  if (!LYRAfrIsGlobalWksSignatureOn()) count += fillWorkbench();
  // Sent when both parts are filled, so that a listener finds the views of the workshop and of its
  // workbench in place.
  if (LYRFrmLayout* layout = LYRFrmLayout::GetCurrentLayout())
    if (LYRCallbackManager* events = layout->GetCallbackManager(false))
      events->DispatchCallbacks(END_OF_FILLVIEWS(), nullptr, this);
  return count;
}

void LYRCmdWorkshop::ClearViews(int full) {
  // Clears the workbench before the workshop, whichever order FillViews used.
  if (LYRCmdWorkbench* workbench = GetCurrentWorkbench()) workbench->ClearViews(full);
  LYRCmdWorkbench::ClearViews(full);
}

// Headers that an administrator forbids

void LYRCmdWorkshop::_LoadForbiddenHeaders() {
  // Reads the workshop's own list and nothing else; a workbench adds that of the current workshop
  // to its own.
  LYRListValLYRString ids;
  LYRAfrReadUnavailableCommands(LYRAfrOfWorkshop, GetName(), ids);
  SetForbiddenHeaders(ids);
}

// Fills byWorkshop, where a workbench fills byWorkbench, so that neither overwrites the other's
// list.
void LYRCmdWorkshop::UpdateAdminForbiddenCommandHeaders() {
  LYRAfrForbiddenHeaders::Current().byWorkshop = GetForbiddenHeaders();
}

// As text

void LYRCmdWorkshop::WriteDump(LYRString& text, DumpMode mode, int onlyThis) const {
  // The 1 leaves out the siblings and also the menu, which the base class writes only when the
  // siblings are wanted.
  LYRCmdWorkbench::WriteDump(text, mode, 1);
  if (!onlyThis && _workbenches) {
    text += "===== configurations for ";
    WriteDumpEntry(text, mode);
    text += ":\n";
    text += _workbenches->GetDump(mode, 0);
  }
  text += "\n";
  if (const LYRCmdAccess* next = onlyThis ? nullptr : GetNext()) text += next->GetDump(mode, 0);
}

void LYRCmdWorkshop::SaveAsSource(FILE* file, LYRString& variable, int noNext) {
  variable = "";  // the written source has a variable of its own for each workshop
  // With the name empty, the base class first writes the creation of a new object and then puts
  // its name into `variable`.
  LYRCmdWorkbench::SaveAsSource(file, variable, noNext);
}
