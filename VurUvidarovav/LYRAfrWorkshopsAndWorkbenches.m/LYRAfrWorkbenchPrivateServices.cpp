/*
 * Lists workshops, workbenches and add-ins from two sources, classes that implement an interface
 * and .safr files in the folders of a search path, and finds the framework that each belongs to.
 * The combined lists take the names from code first and then add the declared ones that are not
 * there yet. The variants that fill WWAInfos depend on this order to tell the two sources apart.
 * The methods that list names append to the caller's list and do not empty it.
 */
#include "LYRAfrWorkbenchPrivateServices.h"

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCatalogs.h"
#include "LYRDAfrLoader.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRMetaClass.h"

// Folders in which declarative files stand, in the order in which they are searched.
static LYRListValLYRUnicodeString SearchPath() { return LYRGetMembers(moveToApplicationFrameFolder(), ";"); }

// Locate answers 0 for a name that is not in the list. The first find keeps its place, so a
// declared name that is already known from code is not listed twice.
static void AppendNew(const LYRString& name, LYRListValLYRString& names) {
  if (!names.Locate(name)) names.Append(name);
}

// Below the root each workshop or workbench has a folder of its own name, with its file in it.
static void ListDeclared(const LYRUnicodeString& root, const LYRListValLYRUnicodeString& path, LYRListValLYRString& names) {
  for (const LYRUnicodeString& folder : path) {
    LYRListValLYRString entries;
    const LYRUnicodeString found = LYRFindPath(root, folder);
    // A folder of the path that lacks this root, or can't be listed, is passed over, and the
    // search goes on with the next.
    if (found.IsEmpty() || FAILED(LYRListDirectory(found, entries))) continue;
    // An entry "A" counts only if the file A/A.safr exists below the root; other files and folders
    // are ignored.
    for (const LYRString& entry : entries)
      if (LYRFileAccess(LYRMakePath(LYRMakePath(found, entry), entry + ".safr")) == 0) AppendNew(entry, names);
  }
}

// Add-ins have no folder of their own, unlike workshops and workbenches: their files stand
// directly in the root.
static void ListAddins(const LYRUnicodeString& root, LYRListValLYRString& names) {
  for (const LYRUnicodeString& folder : SearchPath()) {
    LYRListValLYRString entries;
    const LYRUnicodeString found = LYRFindPath(root, folder);
    if (found.IsEmpty() || FAILED(LYRListDirectory(found, entries))) continue;
    for (const LYRString& entry : entries) {
      if (entry.SearchSubString(".xml") > 0) continue;  // the build makes a .safr file of it
      // For "A.safr" the ending is found at 1, and the first character, "A", is the name. An entry
      // without the ending is taken whole.
      const int ending = entry.SearchSubString(".safr");
      AppendNew(ending < 0 ? entry : entry.SubString(0, ending), names);
    }
  }
}

// An empty interface adds nothing, so a caller without one still gets the declared names.
static void ListImplementations(const LYRString& interface, LYRListValLYRString& names) {
  if (interface.IsEmpty()) return;
  LYRListValLYRString found;
  LYRMetaClass::ListOfSupportedClass(interface.CastToCharPtr(), found);
  names.Append(found);
}

void LYRAfrWorkbenchPrivateServices::GetListOfCodeWorkshops(LYRListValLYRString& names) {
  ListImplementations("LYRIWorkshop", names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfCodeMultiWksWorkbenches(LYRListValLYRString& names) {
  ListImplementations("LYRIMultiWorkshopWorkbench", names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfCodeAddins(const LYRString& interface, LYRListValLYRString& names) {
  ListImplementations(interface, names);
}

void LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeWorkshops(LYRListValLYRString& names) {
  LYRListValLYRUnicodeString lastFirst;
  // Each folder is put in front of the earlier ones, so the path a;b;c is searched as c, b, a.
  // Workbenches are searched in the plain order. This changes the order of the names, not which
  // names are found.
  for (const LYRUnicodeString& folder : SearchPath()) lastFirst.InsertAt(1, folder);
  ListDeclared(LYRDeclarativeFolders::kWorkshops, lastFirst, names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeWorkbenches(const LYRString& workshop, LYRListValLYRString& names) {
  ListDeclared(LYRDeclarativeFolders::GetWorkbenches(workshop), SearchPath(), names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeMultiWksWorkbenches(LYRListValLYRString& names) {
  ListDeclared(LYRDeclarativeFolders::kSharedWorkbenches, SearchPath(), names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeAddins(const LYRString& workshop, LYRListValLYRString& names) {
  ListAddins(LYRDeclarativeFolders::GetAddins(workshop), names);
}
void LYRAfrWorkbenchPrivateServices::GetListOfDeclarativeAddins(const LYRString& workshop, const LYRString& workbench,
                                                                LYRListValLYRString& names) {
  const LYRString own = LYRDeclarativeFolders::GetAddins(workshop, workbench);
  // The folder for this workbench in this workshop replaces the shared one as a whole. If it
  // exists but is empty, the shared add-ins are still not listed.
  const bool hasOwn = !LYRFindPath(own, moveToApplicationFrameFolder()).IsEmpty();
  ListAddins(hasOwn ? own : LYRDeclarativeFolders::GetSharedAddins(workbench), names);
}

void LYRAfrWorkbenchPrivateServices::GetWorkshops(LYRListValLYRString& names) {
  GetListOfCodeWorkshops(names);
  GetListOfDeclarativeWorkshops(names);
}
void LYRAfrWorkbenchPrivateServices::GetWorkbenches(const LYRString& workshop, const LYRString& interface,
                                                    LYRListValLYRString& names) {
  ListImplementations(interface, names);
  GetListOfDeclarativeWorkbenches(workshop, names);
}
void LYRAfrWorkbenchPrivateServices::GetMultiWorkshopWorkbenches(LYRListValLYRString& names) {
  GetListOfCodeMultiWksWorkbenches(names);
  GetListOfDeclarativeMultiWksWorkbenches(names);
}
void LYRAfrWorkbenchPrivateServices::GetAddins(const LYRString& interface, const LYRString& workshop,
                                               LYRListValLYRString& names) {
  ListImplementations(interface, names);
  GetListOfDeclarativeAddins(workshop, names);
}
void LYRAfrWorkbenchPrivateServices::GetAddins(const LYRString& interface, const LYRString& workshop, const LYRString& workbench,
                                               LYRListValLYRString& names) {
  ListImplementations(interface, names);
  GetListOfDeclarativeAddins(workshop, workbench, names);
}

// The first inCode names came from libraries, the others from files.
static void AppendInfos(const LYRListValLYRString& names, int inCode, const LYRString& interface,
                        LYRAfrWorkbenchPrivateServices::WWAInfos& infos) {
  // Positions count from 1: with three names and inCode 2, names 1 and 2 become InCode and name 3
  // Declarative, with no interface. This holds only if the list was empty before the names from
  // code were added.
  typedef LYRAfrWorkbenchPrivateServices::WWAInfo Info;
  for (int i = 1; i <= names.Size(); ++i)
    infos.Append(i <= inCode ? Info{names[i], interface, Info::InCode} : Info{names[i], "", Info::Declarative});
}

void LYRAfrWorkbenchPrivateServices::GetWorkshops(WWAInfos& infos) {
  LYRListValLYRString names;
  GetListOfCodeWorkshops(names);
  // The size has to be taken between the two calls, as it marks the border between the sources. A
  // workshop found in both is listed once, as InCode.
  const int inCode = names.Size();
  GetListOfDeclarativeWorkshops(names);
  AppendInfos(names, inCode, "LYRIWorkshop", infos);
}

void LYRAfrWorkbenchPrivateServices::GetWorkbenches(const LYRString& workshop, const LYRString& interface, WWAInfos& infos) {
  LYRListValLYRString names;
  ListImplementations(interface, names);
  const int inCode = names.Size();
  GetListOfDeclarativeWorkbenches(workshop, names);
  AppendInfos(names, inCode, interface, infos);
}

// Tells whether a workbench is declared under the workshop, as a shared one or both, and in the
// latter case which comes first on the search path.
LYRAfrWorkbenchPrivateServices::DeclarativeWorkbenchOccurrence LYRAfrWorkbenchPrivateServices::GetDeclarativeWorkbenchOccurrence(
    const LYRString& workbench, const LYRString& workshop) {
  const LYRListValLYRUnicodeString path = SearchPath();
  const auto find = [&](const LYRUnicodeString& root) {  // position of the first folder with the file; 0: none
    const LYRUnicodeString file = LYRMakePath(LYRMakePath(root, workbench), workbench + ".safr");
    for (int i = 1; i <= path.Size(); ++i)
      if (!LYRFindPath(file, path[i]).IsEmpty()) return i;
    return 0;
  };
  const int multi = find(LYRDeclarativeFolders::kSharedWorkbenches);
  const int own = find(LYRDeclarativeFolders::GetWorkbenches(workshop));
  // A missing file has position 0 and must be ruled out before the comparison, or it would count
  // as the earlier one. With own 1 and multi 3 the answer is UnderWorkshopFirst, with own 0 and
  // multi 3 it is MultiWorkshop.
  if (!multi || !own) return own ? UnderWorkshop : multi ? MultiWorkshop : None;
  return own == multi ? InSameFolder : own < multi ? UnderWorkshopFirst : MultiWorkshopFirst;
}

// Frameworks

static LYRString OfCode(const LYRString& name, const LYRString& interface) {
  const LYRString framework = LYRQueryFramework(name.CastToCharPtr(), interface.CastToCharPtr());
  return framework.IsEmpty() ? "NoSuchFramework" : framework;
}

static LYRString OfFile(const LYRString& framework) {
  if (framework.IsEmpty()) return "NoSuchFramework";
  // For "Abc.edu" the length is 7, so the last four characters start at 3 and the answer is
  // "External". A name shorter than four characters gives a negative start, which the next line
  // checks before it cuts the string.
  const int ending = framework.GetLengthInChar() - 4;
  return ending >= 0 && framework.SubString(ending) == ".edu" ? "External" : framework;
}

void LYRAfrWorkbenchPrivateServices::GetFrameworkForWorkshop(const WWAInfo& info, LYRString& framework) {
  framework = info.kind == WWAInfo::InCode ? OfCode(info.name, info.interface)
                                           : OfFile(LYRDAfrLoader::ExtractFrameworkNameFromWks(info.name));
}

// The workshop matters only for a declared workbench, whose file is looked up by both names.
void LYRAfrWorkbenchPrivateServices::GetFrameworkForWorkbench(const WWAInfo& info, const LYRString& workshop,
                                                              LYRString& framework) {
  framework = info.kind == WWAInfo::InCode ? OfCode(info.name, info.interface)
                                           : OfFile(LYRDAfrLoader::ExtractFrameworkNameFromWkb(info.name, workshop));
}

// There is no WWAInfo here to tell the source, so the file decides: if a path to it can be built,
// the workbench counts as declared, even if a class of that name exists too.
void LYRAfrWorkbenchPrivateServices::GetFrameworkForMultiWorkshopWorkbench(const LYRString& workbench, LYRString& framework) {
  framework = LYRDAfrLoader::BuildMultiWorkshopWorkbenchPath(workbench).IsEmpty()
                  ? OfCode(workbench, "LYRIMultiWorkshopWorkbench")
                  : OfFile(LYRDAfrLoader::ExtractFrameworkNameFromMultiWksWkb(workbench));
}

// Workbenches of several workshops

LYRListValLYRString LYRAfrWorkbenchPrivateServices::GetWbMultiWsWorkshopList(const LYRString& workbench) {
  LYRListValLYRString workshops;
  LYRRscCatalog catalog;
  if (FAILED(catalog.LoadRscCatalog(workbench))) return workshops;
  // The keys are numbered from 1 without gaps: "A.MultiWorkshop.1", "A.MultiWorkshop.2" and so on.
  // The first missing or empty one ends the list, so an entry after a gap is not read.
  for (int i = 1;; ++i) {
    const LYRString key = (workbench + ".MultiWorkshop.").Append(i);
    LYRString workshop, variable;
    if (FAILED(catalog.GetResource(key, workshop)) || workshop.IsEmpty()) return workshops;
    // The condition is optional, so a failure is not checked: the variable is new for each entry
    // and stays empty then. An entry whose condition is not met is left out, but the loop goes on
    // to the next number.
    catalog.GetResource(key + ".EnvVarCondition", variable);
    if (variable.IsEmpty() || LYRGetEnv(variable.CastToCharPtr())) workshops.Append(workshop);
  }
}

// The answer is yes unless something objects: for a workbench "A", only an extension of
// "A_behaviors" can refuse the workshop. An empty name is allowed everywhere.
bool LYRAfrWorkbenchPrivateServices::IsAllowedInWorkshop(const LYRString& workbench, const LYRString& workshop) {
  if (workbench.IsEmpty()) return true;
  const LYRIAfrMultiWsWbBehaviors_var behaviors = LYRExtensionOf<LYRIAfrMultiWsWbBehaviors>(workbench + "_behaviors");
  return !behaviors || behaviors->IsAllowedInWorkshop(workshop);
}
