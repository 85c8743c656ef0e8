// Workshops are built when they are first needed, and stay. Each editor has header tables of its own for them.
#include <cstdio>
#include <memory>
#include <vector>

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrCodeFactory.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrFlags.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrMlkChecker.h"
#include "LYRAfrUserToolbars.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCmdWorkbenchLoader.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRDAfrLoader.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRScopedValue.h"
#include "LYRWorkbench.h"

namespace {

// Where a workshop comes from: a declarative file or, without a usable one, the code of a library.
class Definition {
 public:
  explicit Definition(const LYRString& workshop)
      : _name(workshop),
        _file(LYRDAfrLoader::ChooseUsable(workshop, LYRDAfrLoader::BuildWorkshopPath(workshop), "Creation of the workshop",
                                          "LYRCmdWorkshop")) {
    // Code is looked for only when no usable declarative file was found, so the file has
    // precedence.
    if (!_file.HasDeclarativeFile()) _code = LYRAfrCreateFromCode(workshop, "LYRIWorkshop");
  }
  bool Exists() const { return _file.HasDeclarativeFile() || _code; }

  // Separate from Build, because a workshop that exists already needs only its headers again when
  // another editor enters it.
  void CreateHeaders() {
    if (!Exists()) return;
    LYRAfrBuild({_name, ""}, [this] { _code ? _code->CreateCommands() : _file.LoadCommandHeaders(); });
  }

  LYRCmdWorkshop* Build() {
    if (!Exists()) return nullptr;
    LYRCmdWorkshop* workshop = nullptr;
    // The list of accesses has to be started before the build: the check afterwards takes out the
    // tree of the menu and reports what hangs nowhere.
    LYRAfrMlkChecker::InitAccessList();
    LYRAfrBuild({_name, ""}, [&] { workshop = _code ? _code->CreateWorkshop() : _file.LoadWorkshop(); });
    if (!workshop) return nullptr;
    LYRAfrMlkChecker::RemoveAccessTree(workshop->GetMenu());
    LYRAfrMlkChecker::TraceUnchainedAccess(workshop, _name, "Workshop");
    LYRCmdWorkbenchLoader::MakeLocal(*workshop, LYRCmdAccess::Workshop);
    return workshop;
  }

  LYRString GetWorkbenchInterface() const {
    return _code ? LYRString(_code->GetWorkbenchInterface()) : _file.GetWorkbenchInterface();
  }
  LYRString GetAddinInterface() const { return _code ? LYRString(_code->GetAddinInterface()) : _file.GetAddinWksInterface(); }

 private:
  LYRString _name;
  LYRDAfrLoader _file;
  // Set only when `_file` has no declarative file, so testing this member is enough to choose the
  // source in the other methods.
  LYRIWorkshop_var _code;
};

void AddWorkbenches(LYRListValLYRString names, LYRCmdWorkshop* workshop) {
  // The list comes by value, so removing the forbidden names leaves the caller's list alone.
  for (const LYRString& forbidden : LYRWorkbench::GetForbiddenWkbsInSettings()) names.RemoveValue(forbidden);
  for (const LYRString& name : names) {
    auto* workbench = new LYRCmdWorkbench(name, workshop);
    workbench->SetPersistence(LYRCmdAccess::Default);
    workshop->AppendWorkbench(workbench);
  }
}

// The workbenches that stand in several workshops, this one among them.
LYRListValLYRString ListSharedWorkbenches(const LYRString& workshop) {
  LYRListValLYRString candidates, names;
  LYRAfrWorkbenchPrivateServices::GetMultiWorkshopWorkbenches(candidates);
  // The list counts from 1, and the walk goes backwards: candidates A, B and C that all fit are
  // returned as C, B, A.
  for (int i = candidates.Size(); i > 0; --i) {
    const LYRWorkbench* shared = LYRWorkbench::GetWorkbench(candidates[i]);
    if (shared && shared->GetListOfWorkshops().Locate(workshop)) names.Append(candidates[i]);
  }
  return names;
}

// True: made by a factory, or registered by an add-on before the workshop opened.
bool IsMadeAtRunTime(const LYRWorkbench& workbench) {
  const LYRString& factory = workbench.GetFactoryId();
  // Without a factory it counts as made at run time if it is not the user's and names no
  // workshops. With one, the frame must answer to the interface of that factory.
  if (factory.IsEmpty()) return !workbench.IsUser() && !workbench.GetListOfWorkshops().Size();
  LYRBaseUnknown_var found;
  return SUCCEEDED(LYRApplicationFrame::GetFrame()->QueryInterface(factory.CastToCharPtr(), found.Out()));
}

void ReportDuplicates(const char* what, const LYRListValLYRString& names) {
  if (!names.Size()) return;
  LYRString line;
  for (const LYRString& name : names) line += (line.IsEmpty() ? "" : " | ") + name;
  std::printf("*** ApplicationFrame WARNING: %s: %s\n", what, line.CastToCharPtr());
}

}  // namespace

unsigned char l_LYRApplicationFrame::SetCurrentWorkshopFromContext(const LYRString& name) {
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  // The editor is compared too, because header tables belong to editors: the same workshop under
  // another editor still has to go through Enter. Without an editor the switch is always made.
  if (editor && editor == _editorOfLastSwitch.Get() && IsCurrent(name)) return 0;
  _editorOfLastSwitch = editor;
  // The record ends before Enter, so the time needed to build the next workshop is not counted for
  // the former workbench.
  if (GetCurrentWorkshop()) EndWorkbenchRecord();
  Enter(name, editor);
  return 1;
}

// True: this is the current workshop, and its current workbench may stay, so nothing has to be done.
bool l_LYRApplicationFrame::IsCurrent(const LYRString& name) const {
  if (GetCurrentWorkshopName() != name) return false;
  const LYRCmdWorkbench* workbench = GetCurrentWorkshop() ? GetCurrentWorkshop()->GetCurrentWorkbench() : nullptr;
  // A workshop without a current workbench passes. One whose workbench is no longer allowed does
  // not, and is entered anew.
  return !workbench || LYRAfrWorkbenchPrivateServices::IsAllowedInWorkshop(workbench->GetName(), name);
}

// Makes the header table of the editor and the workshop, where they are missing, and hands the workshop to the context, which
// makes it current.
void l_LYRApplicationFrame::Enter(const LYRString& name, LYRFrmEditor* editor) {
  // An empty name means leaving: the workshop stays null and the context receives null.
  LYRCmdWorkshop* workshop = name.IsEmpty() ? nullptr : GetWorkshop(GetFirstWorkshop(), name);
  LYRCommandHeaderList* known = editor ? editor->GetHeaderList(name) : nullptr;
  LYRCommandHeaderList::SetCurrentList(known);
  // A table that does not cover all workbenches yet makes them load their headers again when they
  // are entered.
  if (known && workshop) workshop->SetWorkbenchesHeadersToReload(!known->HasAllWorkbenches());
  // Beyond this point there is no table for the name: either the workshop is not built yet, or it
  // is built but new to this editor.
  if (name.IsEmpty() || known || (workshop && !editor)) return _context->SetWorkshop(workshop, 0);

  // True only while headers are declared again for a workshop that exists; the former value
  // returns at the end of the method.
  const LYRScopedValue<unsigned char> headersAgain(_staticCurrentLoader, workshop != nullptr);
  std::unique_ptr<LYRCommandHeaderList> table;
  if (editor && LYRFrmHeaderList) {
    // The filter holds the name of the workshop only while the table is copied from the common
    // list.
    const LYRScopedValue<LYRString> filter(LYRCommandHeaderList::Filter(), name);
    table = std::make_unique<LYRCommandHeaderList>(*LYRFrmHeaderList, 1);
    // The new table must be current before any header is declared, so that the headers of the
    // workshop go into it and not into the common list.
    LYRCommandHeaderList::SetCurrentList(table.get());
  }
  if (workshop)
    DeclareHeadersAgain(workshop);
  else
    workshop = BuildWorkshop(name);
  // Until here the pointer owns the table; now the editor takes it over.
  if (table) editor->SetHeaderList(name, table.release());
  workshop->MergeAdminSettings();
  _context->SetWorkshop(workshop, 0);
}

void l_LYRApplicationFrame::DeclareHeadersAgain(LYRCmdWorkshop* workshop) {
  Definition definition(workshop->GetName());
  definition.CreateHeaders();
  // No workshop is passed on, because the existing one is not to be filled a second time; only the
  // headers are wanted.
  GetAddins(workshop->GetName(), definition.GetAddinInterface(), nullptr, nullptr);
  workshop->SetWorkbenchesHeadersToReload(1);
}

// Never null: a name that nobody defines becomes an empty workshop.
LYRCmdWorkshop* l_LYRApplicationFrame::BuildWorkshop(const LYRString& name) {
  LYRAfrDllMeasure::TopBefore(name);
  Definition definition(name);
  if (!definition.Exists())
    std::fprintf(stderr, "There is no workshop %s. Has its class a line LYR_WORKSHOP(%s)?\n", name.CastToCharPtr(),
                 name.CastToCharPtr());
  LYRAfrAcceleratorManager::GetAcceleratorManager()->AddWorkshop(name);
  // Headers come before the build, so that the commands placed in menus and toolbars find theirs.
  definition.CreateHeaders();
  // During the build no workshop counts as current; the new one is set as soon as it exists.
  _staticCurrentWorkshop = nullptr;
  LYRCmdWorkshop* workshop = definition.Build();
  LYRAfrDllMeasure::TopAfter(LYRAfrDllMeasure::Workshop, name);
  const bool defined = workshop;
  // The empty workshop joins the chain like the others, so the next request for this name finds it
  // and does not report it again.
  if (!defined) workshop = new LYRCmdWorkshop(name, User);
  _staticCurrentWorkshop = workshop;
  // The chain begins at the frame, which is a workshop itself, so there is a last element even
  // before the first workshop is built.
  LYRCmdAccess* last = this;
  while (last->GetNext()) last = last->GetNext();
  last->SetNext(workshop);
  if (!defined) return workshop;

  // The dummy frame gets the bare workshop, without workbenches and add-ins.
  if (_frameName != "___DummyFrame___") {
    const LYRString workbenchInterface = definition.GetWorkbenchInterface();
    GetConfigurations(name, workbenchInterface, workshop);
    if (!workshop->GetWorkbench() && !workshop->GetMenu() && !workshop->GetChild())  // what add-ins add does not count
      std::fprintf(stderr, "The workshop %s has no workbench. Has the class of one the line LYR_WORKBENCH(..., %s)?\n",
                   name.CastToCharPtr(), workbenchInterface.CastToCharPtr());
    GetAddins(name, definition.GetAddinInterface(), workshop, nullptr);
  }
  LYRAfrAccessServices::CleanSeparators(workshop);
  // The user's toolbars are merged after workbenches and add-ins, when everything they may refer
  // to is there.
  LYRAfrUserToolbars(*this).Merge(workshop);
  for (LYRCmdAccess* workbench = workshop->GetWorkbench(); workbench; workbench = workbench->GetNext()) {
    // A title from the code or file wins. Otherwise the customer name X is looked up as "X.Title",
    // and an empty answer leaves the workbench without a title.
    const LYRUnicodeString title = workbench->HasTitle() ? "" : GetNLSMessage("Dravo", workbench->GetCustomerName() + ".Title");
    if (!title.IsEmpty()) workbench->SetTitle(title);
  }
  return workshop;
}

// Workbenches

void l_LYRApplicationFrame::GetConfigurations(const LYRString& workshopName, const LYRString& workbenchInterface,
                                              LYRCmdWorkshop* workshop) {
  if (!LYR_CHECK(!workshopName.IsEmpty(), "i_workshopName.GetLengthInChar() > 0")) return;
  LYRListValLYRString declared;
  LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeWorkbenches(workshopName, declared);
  // Declared workbenches are added first, because GetProgConfigurations finds them in the workshop
  // and so recognises duplicates.
  AddWorkbenches(declared, workshop);
  if (!workbenchInterface.IsEmpty()) return GetProgConfigurations(workshopName, workbenchInterface, workshop);
  // Without an interface no workbench from code is added, so the shared ones are only reported.
  for (const LYRString& name : ListSharedWorkbenches(workshopName))
    std::fprintf(stderr, "Workbench %s cannot be entered in %s: the workshop's GetWorkbenchInterface answers null\n",
                 name.CastToCharPtr(), workshopName.CastToCharPtr());
}

// Adds the workbenches that are written in C++, that were made at run time, and that stand in several workshops.
void l_LYRApplicationFrame::GetProgConfigurations(const LYRString& workshopName, const LYRString& workbenchInterface,
                                                  LYRCmdWorkshop* workshop) {
  // `names` will be added, `duplicates` are in the workshop already, and `repeated` came up a
  // second time while `names` was being collected.
  LYRListValLYRString names, duplicates, repeated, candidates;
  LYRAfrWorkbenchPrivateServices::GetListOfCodeAddins(workbenchInterface, candidates);
  for (const LYRString& name : candidates) (workshop->FindWorkbench(name) ? duplicates : names).Append(name);
  const auto add = [&](const LYRString& name) { (names.Locate(name) ? repeated : names).Append(name); };

  const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(workshopName);
  for (const LYRWorkbench* child = descriptor ? descriptor->GetChild() : nullptr; child; child = child->GetNext()) {
    const LYRString& name = child->GetName();
    // What is known already is passed over in silence here, since the descriptor lists workbenches
    // from the other sources too.
    if (!names.Locate(name) && !workshop->FindWorkbench(name) && IsMadeAtRunTime(*child)) add(name);
  }
  // A shared workbench that code has also announced stays once in `names` and goes into `repeated`
  // for the report.
  for (const LYRString& name : ListSharedWorkbenches(workshopName)) add(name);
  ReportDuplicates("Duplicate workbenches", duplicates);
  ReportDuplicates("Duplicate workbenches (multi-workshop)", repeated);
  AddWorkbenches(names, workshop);
}

// A workshop built anew

LYRCmdWorkshop* l_LYRApplicationFrame::ReloadWorkshop(LYRCmdWorkshop* former) {
  if (!former) return nullptr;
  const LYRString name = former->GetName();
  Definition definition(name);
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  LYRCommandHeaderList* table = editor ? editor->GetHeaderList(name) : nullptr;
  // Null means that nothing was changed. A reload needs both a definition and a header table for
  // this workshop in the current editor.
  if (!definition.Exists() || !table) return nullptr;

  LYRCommandHeaderList* retired = editor->GetUnsubscribedHeaderList();
  std::vector<LYRHandle<LYRCommandHeader>> moved;
  for (LYRCommandHeader* header : table->GetHeaderTable()->GetAll()) {
    // Headers that the common list also has stay in the table; only the workshop's own are made
    // again.
    if (LYRFrmHeaderList && LYRFrmHeaderList->GetHeader(header->GetID(), 0)) continue;
    table->Unsubscribe(header);
    // The old headers are parked rather than dropped, because commands still refer to them and a
    // failed build has to bring them back.
    retired->Subscribe(header);
    moved.push_back(header);
  }
  // The table is marked as not loaded and made current, so that the definition fills it as on the
  // first entry.
  table->SetHeaderLoaded(0);
  table->SetHasAllWorkbenches(false);
  LYRCommandHeaderList::SetCurrentList(table);
  definition.CreateHeaders();
  LYRCmdWorkshop* workshop = definition.Build();
  if (!workshop) {
    for (const LYRHandle<LYRCommandHeader>& header : moved) {  // `former` stays, and needs the headers that were not made anew
      // A header that was made anew under the same identifier stays, and the old one remains in
      // the retired list.
      if (table->GetHeader(header->GetID(), 0)) continue;
      retired->Unsubscribe(header.Get());
      table->Subscribe(header.Get());
    }
    return nullptr;
  }
  GetAddins(name, definition.GetAddinInterface(), workshop, nullptr);
  LYRAfrAccessServices::CleanSeparators(workshop);
  // The workbenches come over from the former workshop, but their headers were moved out of the
  // table, so they must load them again.
  workshop->SetWorkbenchesHeadersToReload(1);
  TakePlace(workshop, former);
  return workshop;
}

// Puts `workshop` in the place of `former`, and hands the workbenches over to it.
void l_LYRApplicationFrame::TakePlace(LYRCmdWorkshop* workshop, LYRCmdWorkshop* former) {
  const LYRHandle<LYRCmdWorkshop> keep = LYRHandle<LYRCmdWorkshop>::Adopt(former);  // the reference of the chain
  // The search has no other end than `former`, which must therefore be in the frame's chain.
  LYRCmdAccess* previous = this;
  while (previous->GetNext() != former) previous = previous->GetNext();
  LYRCmdAccess* next = former->GetNext();
  // The former workshop gives up its successor before the new one takes it, so the rest of the
  // chain never has two owners.
  former->SetNext(nullptr);
  workshop->SetNext(next);
  previous->SetNext(workshop);

  const bool wasCurrent = _context->GetWorkshop() == former;
  // Held weakly, because the change of workshop below may remove the workbench; the choice at the
  // end depends on whether it still exists.
  const LYRWeak<LYRCmdWorkbench> current = former->GetCurrentWorkbench();
  LYRCmdWorkbench* workbenches = former->GetWorkbench();
  // The former workshop must let go of its workbenches before the new one receives them, or they
  // would go with it when `keep` ends.
  former->SetWorkbench(nullptr);
  workshop->SetWorkbench(workbenches);
  for (LYRCmdAccess* workbench = workbenches; workbench; workbench = workbench->GetNext())
    if (LYRCmdWorkbenchLoader* loader = static_cast<LYRCmdWorkbench*>(workbench)->GetLoader()) loader->SetWorkshop(workshop);
  if (wasCurrent) _context->SetWorkshop(workshop, 1);
  // The user returns to the workbench he was in. Only if that is gone, and others are left, does
  // the workshop choose its first one.
  if (current.Get())
    _context->SetWorkbench(current.Get(), workshop);
  else if (workbenches)
    workshop->SetInitialWorkbench();
}
