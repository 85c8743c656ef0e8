/*
 * Builds a workbench on demand and exchanges it for its placeholder. Each step first makes a
 * definition, which settles on a declarative file or on library code. LoadCommands makes the
 * headers from it; LoadConfig then builds the menus and toolbars, finishes them, lets the add-ins
 * contribute and gives the result its place in the workshop. _inProgress is shared by both steps,
 * so neither can start while one of them runs. The dates noted from the files later tell whether
 * the workbench has to be built anew.
 */
#include "LYRCmdWorkbenchLoader.h"

#include <cstdio>

#include "l_LYRApplicationFrame.h"
#include "LYRAfrAccessServices.h"
#include "LYRAfrAddins.h"
#include "LYRAfrCodeFactory.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrMlkChecker.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandSetCmd.h"
#include "LYRDAfrLoader.h"
#include "LYRScopedValue.h"
#include "LYRWorkbenchServices.h"

// CreateCommands and CreateWorkbench take no arguments, so library code learns here for which
// workshop it is called. The value stays until the next SetContextFromLoader, so it has to be set
// before each such call.
static LYRString contextFromLoader;

int LYRAfrLoaderUtils::SetContextFromLoader(const LYRString& workshop) {
  contextFromLoader = workshop;
  return 0;
}
int LYRAfrLoaderUtils::GetContextFromLoader(LYRString& workshop) {
  workshop = contextFromLoader;
  return 0;
}

// Where a workbench comes from: a declarative file or, without a usable one, the code of a library.
struct LYRWorkbenchDefinition {
  LYRWorkbenchDefinition(const LYRString& workbench, const LYRString& workshop, const char* reason);
  bool IsDeclarative() const { return file.HasDeclarativeFile(); }
  bool Exists() const { return IsDeclarative() || code; }
  // Empty when there is neither a file nor code.
  LYRString GetAddinInterface() const {
    return IsDeclarative() ? file.GetAddinInterface() : code ? LYRString(code->GetAddinInterface()) : LYRString();
  }
  void GetCustomInterfaces(LYRList<IID>& defaults, LYRList<IID>& customs) const;

  // Must stay declared before `code`: members are initialized in this order, and the initializer
  // of `code` calls IsDeclarative(), which reads `file`.
  LYRDAfrLoader file;
  LYRIWorkbench_var code;
};

// Without a workshop there is no folder to look in, so the path stays empty.
static LYRString FindPath(const LYRString& workbench, const LYRString& workshop) {
  return workshop.IsEmpty() ? LYRString() : LYRDAfrLoader::BuildWorkbenchPath(workbench, workshop);
}

// Calls Choose, whereas a definition calls ChooseUsable. The dates can therefore follow a file
// that the definition passes over in favour of code.
static LYRDAfrLoader FindFile(const LYRString& workbench, const LYRString& workshop, const char* reason) {
  return LYRDAfrLoader::Choose(workbench, FindPath(workbench, workshop), reason);
}

LYRWorkbenchDefinition::LYRWorkbenchDefinition(const LYRString& workbench, const LYRString& workshop, const char* reason)
    : file(LYRDAfrLoader::ChooseUsable(workbench, FindPath(workbench, workshop), reason, "LYRCmdWorkbench")),
      code(IsDeclarative() ? LYRBaseUnknown_var() : LYRAfrCreateFromCode(workbench, "LYRIWorkbench")) {}

// Call it only when Exists() is true: without a file, `code` is used unchecked. Both lists keep
// the order of their source, since GetCustomIID pairs them by position.
void LYRWorkbenchDefinition::GetCustomInterfaces(LYRList<IID>& defaults, LYRList<IID>& customs) const {
  if (!IsDeclarative()) return code->GetCustomInterfaces(&defaults, &customs);
  LYRListValLYRString defaultNames, customNames;
  file.GetCustomInterfaces(&defaultNames, &customNames);
  const auto convert = [](const LYRListValLYRString& names, LYRList<IID>& iids) {
    for (const LYRString& name : names) {
      IID iid;
      ConvertStringToGUID(name, iid);
      iids.Append(iid);
    }
  };
  convert(defaultNames, defaults);
  convert(customNames, customs);
}

LYRCmdWorkbenchLoader::LYRCmdWorkbenchLoader(const LYRString& workbench, LYRCmdWorkshop* workshop)
    : _workshop(workshop), _name(workbench) {
  NoteFiles();
}

// Notes what IsXmlFileUpdated compares with later. Without a workshop or a file it returns early
// and leaves the earlier notes as they are.
void LYRCmdWorkbenchLoader::NoteFiles() {
  const LYRString workshopName = GetWorkshopName();
  if (workshopName.IsEmpty()) return;
  const LYRDAfrLoader file = FindFile(_name, workshopName, "Creation of the workbench \"classe chapeau\".");
  if (!file.HasDeclarativeFile()) return;
  _isDeclarative = true;
  _fileDate = file.GetLastModificationDate();
  // LoadConfig calls this method again, and without the clearing each add-in would be noted twice,
  // once with its old date.
  _addinFiles.clear();
  LYRListValLYRString addins;
  // The list also holds add-ins that come from libraries. A date of 0 means that no file stands
  // behind the name, and such an add-in is not watched.
  LYRAfrWorkbenchPrivateServices::GetAddins(file.GetAddinInterface(), workshopName, _name, addins);
  for (const LYRString& addin : addins)
    if (const int64_t date = ReadAddinDate(addin)) _addinFiles.push_back({addin, date});
}

LYRString LYRCmdWorkbenchLoader::GetWorkshopName() const { return _workshop ? _workshop.Get()->GetName() : LYRString(); }

int64_t LYRCmdWorkbenchLoader::ReadAddinDate(const LYRString& addin) const {
  const LYRString path = LYRDAfrLoader::BuildAddinWorkbenchPath(addin, _name, GetWorkshopName());
  return LYRDAfrLoader(addin, path, "Modification date of an add-in", LYRDAfrLoader::V2).GetLastModificationDate();
}

// A file that has gone counts as changed; an add-in that has gone does not.
unsigned char LYRCmdWorkbenchLoader::IsXmlFileUpdated() const {
  if (FindFile(_name, GetWorkshopName(), "IsXMLFileUpdated").GetLastModificationDate() != _fileDate) return 1;
  // Just the noted add-ins are compared, so a new add-in file does not count as a change. Say an
  // add-in was noted with date 50: 60 now means changed, whereas 0, for a file that has gone, is
  // passed over.
  for (const AddinFile& addin : _addinFiles) {
    const int64_t date = ReadAddinDate(addin.name);
    if (date && date != addin.date) return 1;
  }
  return 0;
}

void LYRCmdWorkbenchLoader::Load() {
  if (GetWorkbench() || _inProgress) return;
  LoadCommands();
  LoadConfig();
}

// Unlike Load, it makes the headers again for a workbench that is built already. LoadCommands
// clears _inProgress when it returns, so LoadConfig is not turned away.
void LYRCmdWorkbenchLoader::Reload() {
  if (_inProgress) return;
  LoadCommands();
  if (!GetWorkbench()) LoadConfig();
}

static LYRIDeployedWorkbenchesManager_var GetDeployedWorkbenches() { return LYRApplicationFrame::GetFrame(); }

void LYRCmdWorkbenchLoader::LoadCommands() {
  if (_inProgress) return;
  const LYRScopedValue<bool> running(_inProgress, true);
  LYRAfrDllMeasure::TopBefore(_name);
  const LYRWorkbenchDefinition definition(_name, GetWorkshopName(), "Creation of the command header");
  if (definition.Exists()) CreateHeaders(definition);
  LYRAfrDllMeasure::TopAfter(LYRAfrDllMeasure::Workbench, _name);
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  LYRCommandSetCmd::LockLoadedHeaders();
  // Applies to a workbench that is built already. On the first load there is none yet, and
  // LoadConfig asks the frame for the add-ins.
  if (GetWorkbench() && definition.Exists()) frame->GetAddinsHeaders(definition.GetAddinInterface(), GetWorkshopName(), _name);
  // Headers that are forbidden in the current workbench may have been made again.
  if (LYRCmdWorkbench* shown = LYRCmdWorkbench::GetCurrent()) shown->MergeAdminSettings();
  // During the first load the manager gets null for the workbench, because the headers are made
  // before it is built.
  if (definition.Exists())
    if (LYRIDeployedWorkbenchesManager_var manager = GetDeployedWorkbenches()) manager->CommandsLoaded(_name, GetWorkbench());
}

void LYRCmdWorkbenchLoader::CreateHeaders(const LYRWorkbenchDefinition& definition) {
  if (definition.IsDeclarative()) {
    // The definition is const, so the loading is done on a copy of its file loader.
    LYRAfrBuild({_name, _name}, [&] { LYRDAfrLoader(definition.file).LoadCommandHeaders(); });
    return;
  }
  // The builder is named after the class that implements the code, which may differ from _name.
  // SetCommandEnvironment below therefore says for which workbench the commands are meant.
  const LYRString builder = definition.code->GetImpl(1)->IsA();
  LYRAfrLoaderUtils::SetContextFromLoader(GetWorkshopName());
  LYRAfrBuild({builder, builder}, [&] {
    SetCommandEnvironment(_name);  // one class may stand for several workbenches
    definition.code->CreateCommands();
  });
}

// Builds at most once: a workbench that exists, a load in progress or a missing frame ends the
// call.
void LYRCmdWorkbenchLoader::LoadConfig() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (GetWorkbench() || _inProgress || !frame) return;
  const LYRScopedValue<bool> running(_inProgress, true);
  if (_isDeclarative) NoteFiles();  // the files may have changed since
  const LYRWorkbenchDefinition definition(_name, GetWorkshopName(), "Creation of the accesses");
  // Without a workshop there is no chain to put a workbench into. The add-ins are still asked for,
  // but nothing is built.
  if (!_workshop) {
    frame->GetAddins(_name, definition.GetAddinInterface(), nullptr, nullptr);
  } else {
    // The class exists but does not give LYRIWorkbench. The message names the two lines to look
    // for, since the only other sign would be an empty workbench.
    if (!definition.Exists() && fct_FindMetaObject(_name.CastToCharPtr()))
      std::fprintf(stderr,
                   "Workbench %s stays empty. Has its class the lines LYR_FACTORY(%s) and LYR_ADAPTER(LYRIWorkbench, %s)?\n",
                   _name.CastToCharPtr(), _name.CastToCharPtr(), _name.CastToCharPtr());
    LYRCmdWorkbench* built = definition.Exists() ? Build(definition) : nullptr;
    if (built) Finish(*built, definition);
    // Comes before TakePlace, so that the add-ins have made their contribution when the workbench
    // is shown. The call is also made when nothing was built; `built` is then null.
    frame->GetAddins(_name, definition.GetAddinInterface(), nullptr, built);
    if (built) TakePlace(built);
  }
  // Done last, because the add-ins may have brought separators of their own. GetWorkbench() is
  // null here when nothing was built.
  if (LYRCmdWorkbench* built = GetWorkbench()) LYRAfrAccessServices::CleanSeparators(built);
  if (LYRIDeployedWorkbenchesManager_var manager = GetDeployedWorkbenches()) manager->ConfigurationLoaded(_name, GetWorkbench());
}

// Returns null when the root of the file is not a workbench, or when the code returns none. The
// checker's list is started afresh before the build, because Finish ends by checking against it.
LYRCmdWorkbench* LYRCmdWorkbenchLoader::Build(const LYRWorkbenchDefinition& definition) const {
  LYRCmdWorkbench* built = nullptr;
  LYRAfrMlkChecker::InitAccessList();
  if (!definition.IsDeclarative()) LYRAfrLoaderUtils::SetContextFromLoader(GetWorkshopName());
  LYRAfrBuild({_name, ""}, [&] {
    built = definition.IsDeclarative() ? LYRSysDynamicCast<LYRCmdWorkbench>(LYRDAfrLoader(definition.file).LoadToolbarsAndMenus())
                                       : definition.code->CreateWorkbench();
  });
  return built;
}

void LYRCmdWorkbenchLoader::MakeLocal(const LYRCmdWorkbench& built, int mode) {
  if (LYRCmdContainer* menu = built.GetMenu()) menu->MakeLocal(mode, 1);
  if (LYRCmdContainer* menus = built.GetSignatureBarMenu()) menus->MakeLocal(mode, 1);
  // Without the tool line the toolbars stay unmarked; the two menus above are marked in either
  // case.
  if (!LYRAfrIsToolLineOn()) return;
  if (LYRCmdAccess* toolbars = built.GetChild()) toolbars->MakeLocal(mode, 1);
}

static void ClearRepresentationTypes(LYRCmdAccess* first) {
  for (LYRCmdAccess* access = first; access; access = access->GetNext()) {
    access->SetRepresentationType("");
    ClearRepresentationTypes(access->GetChild());
  }
}

void LYRCmdWorkbenchLoader::Finish(LYRCmdWorkbench& built, const LYRWorkbenchDefinition& definition) const {
  const bool toolLine = LYRAfrIsToolLineOn();
  // The representation "AfrActionBar" goes with the tool line. When that is off, the type is
  // cleared on the workbench and on everything below it.
  if (!toolLine && built.GetRepresentationType().SearchSubString("AfrActionBar") >= 0) {
    built.SetRepresentationType("");
    ClearRepresentationTypes(built.GetChild());
  }
  // Runs before LoadConfig calls GetAddins, so it marks what the workbench itself has built.
  MakeLocal(built, LYRCmdAccess::Config);

  LYRList<IID> defaults, customs;
  definition.GetCustomInterfaces(defaults, customs);
  built.SetIIDList(defaults, customs);

  const LYRString interface = LYRAfrWorkbenchPrivateServices::GetWorkbenchInterface(GetWorkshopName());
  if (toolLine && !definition.IsDeclarative() &&
      LYRString(LYRQueryFramework(_name.CastToCharPtr(), interface.CastToCharPtr())) == "External")
    LYRAfrAddins::KeepWindows(built.GetChild());
  // The menus hang beside the children of the workbench. They are taken out of the checker before
  // it looks for accesses that are not chained to `built`.
  LYRAfrMlkChecker::RemoveAccessTree(built.GetMenu());
  LYRAfrMlkChecker::RemoveAccessTree(built.GetSignatureBarMenu());
  LYRAfrMlkChecker::TraceUnchainedAccess(&built, built.GetName(), "Workbench");
}

// Everything taken from the placeholder has to be read before ReplaceWorkbench, which gives up the
// chain's reference to it.
void LYRCmdWorkbenchLoader::TakePlace(LYRCmdWorkbench* built) {
  LYRCmdWorkshop* workshop = _workshop.Get();
  LYRCmdWorkbench* placeholder = workshop->FindWorkbench(_name);
  // The placeholder owns the loader whose method is running. If it kept the loader, releasing the
  // placeholder below could destroy this object in the middle of the call.
  if (LYRCmdWorkbench* holder = _holder.Get()) built->SetLoader(holder->TakeLoader());
  _workbench = built;
  // Without a placeholder the new workbench goes to the front of the chain.
  if (!placeholder) {
    built->SetNext(workshop->GetWorkbench());
    workshop->SetWorkbench(built);
    return;
  }
  built->SetPersistence(placeholder->GetPersistence());
  // A priority that the builder has set wins. If the placeholder has 20 from the catalog, a built
  // workbench with UsualPriority gets 20, while one that was given 5 keeps 5.
  if (built->GetPriority() == LYRCmdWorkbench::UsualPriority) built->SetPriority(placeholder->GetPriority());  // from a catalog
  built->SetName(_name, 0);
  // Shows the workbench in place of the placeholder. Inside an LYRWorkbenchSwitch this call does nothing: the switch shows it.
  if (workshop->GetCurrentWorkbench() == placeholder) workshop->SetCurrentWorkbench(built);
  // Comes last, since the test above still compares with the placeholder. It also makes `built`
  // the current workbench if the placeholder is still current at this point.
  workshop->ReplaceWorkbench(placeholder, built);
}
