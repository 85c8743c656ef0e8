/*
 * Loads the add-ins of one interface for a workshop or a workbench: command headers, menus,
 * entries of the top bar, and toolbars. Load settles what the application and the owner allow,
 * GetAddinsToLoad joins the add-ins described by files with those written as classes, and
 * LoadAddin turns each into a chain of accesses that goes into `_container`. IsAddinAuthorized
 * depends on `_byApplication` and `_byOwner`, so Load must set them before the list is made. The
 * frame's functions at the end choose the names, the container, and whether headers, toolbars or
 * both are wanted.
 */
#include "LYRAfrAddins.h"

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrDllMeasure.h"
#include "LYRAfrForeignCode.h"
#include "LYRAfrLevels.h"
#include "LYRAfrMlkChecker.h"
#include "LYRAfrSwitches.h"
#include "LYRAfrTraces.h"
#include "LYRAfrWorkbenchPrivateServices.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRAfrYesNo.h"
#include "LYRApplication.h"
#include "LYRDAfrLoader.h"
#include "LYREnvironment.h"
#include "LYRFrmContext.h"
#include "LYRPalette.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRSYPStyleProcessor.h"
#include "LYRWorkbench.h"

LYRAfrAddins::LYRAfrAddins(l_LYRApplicationFrame& frame, const LYRString& addinInterface, const LYRString& workshop,
                           const LYRString& workbench, LYRCmdContainer* container)
    : _frame(frame), _interface(addinInterface), _workshop(workshop), _workbench(workbench), _container(container) {}

// Nobody from either side ends everything here. Listed lets the loop go on, and IsAddinAuthorized
// then looks up each add-in by name.
void LYRAfrAddins::Load(bool headers, bool toolbars) {
  LYRAfrAddinsTrace.Print("Addins initialization, interface is %s\n", _interface.CastToCharPtr());
  _byApplication = AreAddinsAuthorizedByExe();
  _byOwner = AreAddinsAuthorizedByWorkbench();
  if (_byApplication == Nobody || _byOwner == Nobody) {
    LYRAfrAddinsTrace.Print("These Addins are refused, see the resources of the application and of %s\n",
                            Owner().CastToCharPtr());
    return;
  }
  for (const AddinInfo& addin : GetAddinsToLoad()) {
    LYRAfrDllMeasure::TopBefore(addin.name);
    LoadAddin(addin, headers, toolbars);
    LYRAfrDllMeasure::TopAfter(LYRAfrDllMeasure::Addin, addin.name);
  }
}

// Which add-ins are loaded

LYRAfrAddins::Admission LYRAfrAddins::Read(const LYRString& catalog, const LYRString& key) {
  const LYRString value = GetRSCMessage(catalog, key);
  return LYRAfrIsOff(value) ? Nobody : value == "Restricted" ? Listed : Everybody;
}

LYRAfrAddins::Admission LYRAfrAddins::AreAddinsAuthorizedByExe() const {
  const LYRString catalog = _frame.GetApplicationResourceFile() + "_GlobalConfig";
  // The owner's key counts here only if it is off. With "Restricted" there, the key of the
  // interface still decides alone.
  return Read(catalog, "Addins." + Owner()) == Nobody ? Nobody : Read(catalog, "Addins." + _interface);
}

// Asks the catalog itself instead of using `_byApplication`, so it does not depend on Load. Under
// Listed the bar needs a key of its own, like the add-ins in IsAddinAuthorized.
bool LYRAfrAddins::IsTopBarAuthorized() const {
  const Admission admission = AreAddinsAuthorizedByExe();
  const LYRString catalog = _frame.GetApplicationResourceFile() + "_GlobalConfig";
  return admission == Everybody ||
         (admission == Listed && LYRAfrIsOn(GetRSCMessage(catalog, "Addins." + _interface + ".AfrRAZBar")));
}

LYRAfrAddins::Admission LYRAfrAddins::AreAddinsAuthorizedByWorkbench() const {
  return LYRAfrIsGlobalWksSignatureOn() ? Read(Owner(), "Addins") : Everybody;
}

bool LYRAfrAddins::IsAddinAuthorized(const AddinInfo& addin) const {
  if (addin.name == "AfrRAZBar") return false;  // LoadSignatureMenu loads the top bar
  if (addin.name == "ToolLineAddin" &&
      (!LYRAfrIsToolLineOn() || LYRAfrGetLevel("AfrToolLinePanelForSearchVersioning") || LYRGetEnv("KMR_PWV_UUID")))
    return false;
  const auto refuse = [&addin](const char* reason, const LYRString& where) {
    LYRAfrAddinsTrace.Print("Addin %s is refused %s: %s\n", addin.name.CastToCharPtr(), reason, where.CastToCharPtr());
    return false;
  };
  const LYRString application = _frame.GetApplicationResourceFile() + "_GlobalConfig";
  if (_byApplication == Listed && !LYRAfrIsOn(GetRSCMessage(application, "Addins." + _interface + "." + addin.name)))
    return refuse("by application, see RSC file", application);
  // An add-in of the framework "External" needs no key in the owner's list, but the application's
  // list above holds for it, too.
  if (_byOwner == Listed && !LYRAfrIsOn(GetRSCMessage(Owner(), "Addins." + addin.name)) && GetFramework(addin) != "External")
    return refuse("by workshop/workbench", Owner());
  // An add-in can name, in its own catalog, an environment variable without which it is not
  // loaded.
  const LYRString variable = GetRSCMessage(addin.name, "EnvVarCondition");
  if (variable.IsEmpty() || LYRGetEnv(variable.CastToCharPtr())) return true;
  return refuse("because of limited availability under environment variable", variable);
}

// False: the file of the add-in has no template that would be used, in any look.
static bool DeclaresSomething(const LYRString& addin) {
  const auto has = [&](const char* className, const char* ending, const char* variation = "") {
    return GetCAfrStyleProcessor()->IsTemplateSupported(className, addin + ending, variation) != 0;
  };
  return has("LYRCmdAddin", "Access") || has("LYRCmdAddin", "Access", "Q3Signature") || has("LYRCmdHeadersList", "Headers");
}

// The files come first and a name is admitted once, so an add-in found both as a file and as a
// class is taken as the file. If the file does not suit the look, the class of that name still
// gets its turn.
LYRList<LYRAfrAddins::AddinInfo> LYRAfrAddins::GetAddinsToLoad() const {
  LYRListValLYRString files, classes;
  if (_workbench.IsEmpty())
    LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeAddins(_workshop, files);
  else
    LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeAddins(_workshop, _workbench, files);
  LYRAfrWorkbenchPrivateServices::GetListOfCodeAddins(_interface, classes);

  LYRList<AddinInfo> addins;
  LYRListValLYRString admitted;
  const auto add = [&](const AddinInfo& addin) {
    if (addin.name.IsEmpty() || admitted.Locate(addin.name)) return;
    if (!IsAddinAuthorized(addin)) {
      LYRAfrAddinsTrace.Print("Addin not authorized and ignored : %s (addin interface is %s)\n", addin.name.CastToCharPtr(),
                              _interface.CastToCharPtr());
      return;
    }
    admitted.Append(addin.name);
    addins.Append(addin);
  };
  for (const LYRString& name : files) {
    const AddinInfo addin{name, true};
    const LYRDAfrLoader file = FindFile(addin);
    // This gives just a message; whether the add-in is considered depends on SuitsLook below.
    if (!DeclaresSomething(name))
      std::fprintf(stderr, "%s.xml adds nothing: it has no template %sAccess\n", name.CastToCharPtr(), name.CastToCharPtr());
    if (file.SuitsLook("LYRCmdAddin")) add(addin);
  }
  for (const LYRString& name : classes) add({name, false});
  // Otherwise the files come first, then the classes, each in the order of their lists. The order
  // counts, because LoadAddin merges into the same container one add-in after the other.
  if (LYRAfrIsOn(GetRSCMessage(Owner(), "SortAddinsBeforeLoading")))
    addins.QuickSort([](const AddinInfo& a, const AddinInfo& b) { return a.name < b.name ? -1 : b.name < a.name; });
  return addins;
}

LYRDAfrLoader LYRAfrAddins::FindFile(const AddinInfo& addin) const {
  const char* reason = "Creation of one addin";
  // A class gets a path as well, because LoadAddin looks for a file under its name before it makes
  // the object.
  if (!addin.declarative) return {addin.name, LYRDAfrLoader::BuildPathDAfrV1(addin.name), reason, LYRDAfrLoader::V1};
  const LYRString path = _workbench.IsEmpty() ? LYRDAfrLoader::BuildAddinWorkshopPath(addin.name, _workshop)
                                              : LYRDAfrLoader::BuildAddinWorkbenchPath(addin.name, _workbench, _workshop);
  return {addin.name, path, reason, LYRDAfrLoader::V2};
}

// The library or package that brings the add-in.
LYRString LYRAfrAddins::GetFramework(const AddinInfo& addin) const {
  return addin.declarative ? FindFile(addin).GetFrameworkName()
                           : LYRString(LYRQueryFramework(addin.name.CastToCharPtr(), _interface.CastToCharPtr()));
}

// Loading one add-in

static bool IsForDevelopers(const LYRString& framework) {
  const auto endsWith = [&](const LYRString& end) {
    // "MyDebug" has 7 characters and "Debug" has 5, so the comparison starts at 2. A name shorter
    // than the ending gives a negative start and does not match.
    const int start = framework.GetLengthInChar() - end.GetLengthInChar();
    return start >= 0 && framework.SubString(start) == end;
  };
  return endsWith("tst") || endsWith("Debug");
}

// All add-in interfaces derive from LYRIAfrAddin, so an add-in that answers `interface` can be called as an LYRIAfrAddin.
static LYRHandle<LYRIAfrAddin> QueryAddin(const LYRString& name, const LYRString& interface) {
  void* answer = nullptr;
  LYRNew<LYRObject>(name.CastToCharPtr())->QueryInterface(interface.CastToCharPtr(), &answer);
  return LYRHandle<LYRIAfrAddin>::Adopt(static_cast<LYRIAfrAddin*>(answer));
}

void LYRAfrAddins::LoadAddin(const AddinInfo& addin, bool headers, bool toolbars) const {
  LYRDAfrLoader file = FindFile(addin);
  // A file wins over a class: when a class add-in has a declarative file, its object is not made.
  // A declarative add-in has no class to fall back on, so without a usable file it is reported and
  // skipped.
  const bool declared = file.HasDeclarativeFile();
  const LYRHandle<LYRIAfrAddin> code = declared || addin.declarative ? nullptr : QueryAddin(addin.name, _interface);
  if (!declared && !code) {
    std::fprintf(stderr,
                 addin.declarative
                     ? "*** ApplicationFrame ERROR: The file of addin %s cannot be used for %s.\n"
                     : "*** ApplicationFrame ERROR: Addin %s does not answer %s. The class that defines an addin must "
                       "extend a late type whose name differs from its own.\n",
                 addin.name.CastToCharPtr(), _interface.CastToCharPtr());
    return;
  }
  const LYRAfrUnderConstruction names{addin.name, ""};
  if (headers) LYRAfrBuild(names, [&] { declared ? file.LoadCommandHeaders() : code->CreateCommands(); });
  // A call without a container, as from GetAddinsHeaders, ends here after the headers.
  if (!toolbars || !_container) return;
  LYRCmdAccess* chain = nullptr;
  // The checker covers one add-in at a time. Its list is started before the toolbars are built,
  // AddMenu and LoadSignatureBarAddin take the menus off it, and the trace has to come before
  // `chain` is released or handed over.
  LYRAfrMlkChecker::InitAccessList();
  LYRAfrBuild(names, [&] { chain = declared ? file.LoadAddin() : code->CreateToolbars(); });
  if (!chain) return;
  if (LYRAfrIsToolLineOn() && !addin.declarative && GetFramework(addin) == "External") KeepWindows(chain);
  if (IsForDevelopers(GetFramework(addin)) && !LYRRecord::GetMain()->IsReplay()) HideAtFirst(chain);
  chain->SetAddin(addin.name, 1);
  AddMenu(chain, addin.name);
  LoadSignatureBarAddin(chain, addin.name);
  LYRAfrMlkChecker::TraceUnchainedAccess(chain, addin.name, "Addin");
  // The head of the chain may itself be the menu that the calls above have merged or cloned. It is
  // then released, for it must not be inserted among the toolbars.
  const auto* first = LYRSysDynamicCast<LYRCmdContainer>(chain);
  if (first && (first->GetMenu() == first || first->GetSignatureBarMenu() == first))
    chain->Release();  // it brought menus and nothing else
  else
    AddToolbars(chain);
  LYRAfrAddinsTrace.Print("Addin %s initialized.\n", addin.name.CastToCharPtr());
}

// Gives toolbars with a palette a dialog representation, unless they already have a type.
// LoadAddin asks for this when the tool line is on and a class add-in comes from the framework
// "External".
void LYRAfrAddins::KeepWindows(LYRCmdAccess* chain) {
  for (LYRCmdAccess* toolbar = chain; toolbar; toolbar = toolbar->GetNext()) {
    const auto* container = LYRSysDynamicCast<LYRCmdContainer>(toolbar);
    if (container && container->GetPalette() && toolbar->GetRepresentationType().IsEmpty())
      toolbar->SetRepresentationType("AfrDialogRepType");
  }
}

// Hides toolbars until the user asks for them.
void LYRAfrAddins::HideAtFirst(LYRCmdAccess* chain) {
  // A toolbar with a stored value keeps its state; without this test it would be hidden again at
  // each load, whatever had been chosen. The walk ends at the first access that is not a
  // container.
  const LYRSettingRepository* visibility = LYRSettingRepository::GetRepository("AfrToolbarVisibility");
  for (LYRCmdAccess* access = chain; access; access = access->GetNext()) {
    auto* toolbar = LYRSysDynamicCast<LYRCmdContainer>(access);
    if (!toolbar) return;
    if (toolbar->IsDisplayed() && !visibility->IsPresent(toolbar->GetName(), "int")) toolbar->Hide(LYRPalette::HiddenByUser);
  }
}

void LYRAfrAddins::AddMenu(LYRCmdAccess* chain, const LYRString& addin) const {
  const auto* first = LYRSysDynamicCast<LYRCmdContainer>(chain);
  LYRCmdContainer* menu = first ? first->GetMenu() : nullptr;
  LYRAfrMlkChecker::RemoveAccessTree(menu);
  if (!menu || !_frame.IsMenuEnabled()) return;
  // Marked before the merge, while the entries still stand apart from those of other add-ins. For
  // a workbench this is the mark by which LYRWorkbenchSwitch::ExtractFormer takes them out again.
  menu->SetAddin(addin, 0);
  MakeLocal(menu);
  // The container gets a clone, since `menu` may be `chain` itself, which LoadAddin then releases.
  if (LYRCmdContainer* target = _container->GetMenu())
    target->Merge(menu, 0);
  else
    _container->SetMenu(static_cast<LYRCmdContainer*>(menu->Clone(0)));
}

// Adds what the add-in brings for the menus of the top bar.
void LYRAfrAddins::LoadSignatureBarAddin(LYRCmdAccess* chain, const LYRString& addin) const {
  const auto* first = LYRSysDynamicCast<LYRCmdContainer>(chain);
  // Without a top bar in the frame the menus are left alone. Otherwise the steps are those of
  // AddMenu, for the same reasons: first the marks, then a merge or a clone.
  LYRCmdContainer* menus = first && _frame.GetSignatureBar() ? first->GetSignatureBarMenu() : nullptr;
  if (!menus) return;
  LYRAfrMlkChecker::RemoveAccessTree(menus);
  menus->SetAddin(addin, 0);
  MakeLocal(menus);
  if (LYRCmdContainer* target = _container->GetSignatureBarMenu())
    target->Merge(menus, 0);
  else
    _container->SetSignatureBarMenu(static_cast<LYRCmdContainer*>(menus->Clone(0)));
}

void LYRAfrAddins::AddToolbars(LYRCmdAccess* chain) const {
  if (LYRAfrIsToolLineOn()) MakeLocal(chain);
  if (LYRAfrIsGlobalWksSignatureOn()) {  // sections of the same name become one
    // Merge takes a container, so the loose chain gets a temporary parent, whose handle ends with
    // this block.
    const LYRHandle<LYRCmdContainer> sections = LYRNew<LYRCmdContainer>("FakeContainer", LYRCmdAccess::Code);
    sections->SetChild(chain);
    _container->Merge(sections.Get(), 0);
    return;
  }
  // Listed beforehand, because the moves below change what GetNext returns.
  LYRList<LYRCmdAccess*> toolbars;
  for (LYRCmdAccess* toolbar = chain; toolbar; toolbar = toolbar->GetNext()) toolbars.Append(toolbar);
  // The whole chain goes in first, so that a toolbar can be anchored to another one of the same
  // add-in. If the container holds X and Y, and the chain is A and B with B anchored to X, the
  // order is X, Y, A, B and then B, X, Y, A. A toolbar whose anchor is not found stays where it
  // is.
  _container->InsertBefore(chain, nullptr);
  for (LYRCmdAccess* toolbar : toolbars) {
    const LYRString& name = toolbar->GetAnchorName();
    LYRCmdAccess* anchor = name.IsEmpty() ? nullptr : _container->GetChild(name);
    if (anchor && anchor != toolbar) _container->InsertBefore(_container->CutRun(toolbar, toolbar), anchor);
  }
}

// Marks the entry, so that it leaves the frame's menus and bars with the workshop, or the workbench.
void LYRAfrAddins::MakeLocal(LYRCmdAccess* access) const {
  // What goes straight into the frame belongs to no single workshop or workbench, so it gets no
  // mark.
  if (_container == &_frame) return;
  access->MakeLocal(LYRSysDynamicCast<LYRCmdWorkshop>(_container) ? LYRCmdAccess::Workshop : LYRCmdAccess::Config, 1);
}

void l_LYRApplicationFrame::GetAddins(const LYRString& name, const LYRString& addinInterface, LYRCmdWorkshop* workshop,
                                      LYRCmdWorkbench* workbench) {
  if (addinInterface.IsEmpty() || LYRApplicationStartMode()) return;
  LYRString workshopName, workbenchName;
  if (workshop) {
    workshopName = name;
  } else if (workbench) {
    const LYRWorkbench* descriptor = LYRWorkbench::GetWorkbench(name);
    const LYRWorkbench* father = descriptor ? descriptor->GetFather() : nullptr;
    // A workbench without a father is looked up as a transient one. If that gives no workshop, the
    // name of the workbench stays empty as well.
    workshopName = father ? father->GetName() : LYRWorkbench::GetWorkshopForTransientWorkbench(name);
    if (!workshopName.IsEmpty()) workbenchName = name;
  } else {
    // With neither container given, the names come from the context. LoadAddin then makes the
    // headers but no toolbars, although both are asked for.
    workshopName = _context->GetWorkshopName();
    if (name != workshopName) workbenchName = _context->GetWorkbenchName();
  }
  LYRCmdContainer* container = workshop ? workshop : workbench;
  LYRAfrAddins(*this, addinInterface, workshopName, workbenchName, container).Load(true, true);
}

void l_LYRApplicationFrame::GetAddinsHeaders(const LYRString& addinInterface, const LYRString& workshop,
                                             const LYRString& workbench) {
  if (!addinInterface.IsEmpty()) LYRAfrAddins(*this, addinInterface, workshop, workbench, nullptr).Load(true, false);
}

// Leaves the headers out and passes the frame's own name as the workshop. If `container` is the
// frame itself, MakeLocal sets no mark.
void l_LYRApplicationFrame::GetAddinsToobars(const LYRString& addinInterface, LYRCmdContainer* container) {
  if (container) LYRAfrAddins(*this, addinInterface, GetName(), "", container).Load(false, true);
}
