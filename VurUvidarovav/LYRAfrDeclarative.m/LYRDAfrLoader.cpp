#include "LYRDAfrLoader.h"

#include "LYRChecks.h"
#include "LYRDeclarUIParser.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"

LYRString moveToApplicationFrameFolder() {
  LYRString path = LYRGetEnv("LYRMsgCatalogPath");
  path.ReplaceSubString("msgcatalog", "ApplicationFrame");
  return path;
}

static LYRString Find(const LYRString& file) {
  return LYRString(LYRFindPath(file, LYRDeclarUIParser::GetApplicationFramePath()));
}

LYRDAfrLoader::LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& /*reason*/, int version)
    : _name(name), _path(LYRFileAccess(path) == 0 ? path : ""), _version(version) {}

int64_t LYRDAfrLoader::GetLastModificationDate() const {
  LYRFileInfo info;
  return HasDeclarativeFile() && SUCCEEDED(LYRGetFileInfo(_path, info)) ? info.modificationTime : 0;
}

// Where the files stand, and the library that they name in their first line

static LYRString Named(const LYRString& folder, const LYRString& name) { return folder + name + "/" + name + ".safr"; }
static LYRString InWorkshop(const LYRString& workshop) {
  LYR_CHECK(!workshop.IsEmpty());
  return "AfrWorkshop/" + workshop + "/";
}

LYRString LYRDAfrLoader::BuildWorkshopPath(const LYRString& workshop) {
  LYR_CHECK(!workshop.IsEmpty());
  return Find(Named("AfrWorkshop/", workshop));
}
LYRString LYRDAfrLoader::BuildMultiWorkshopWorkbenchPath(const LYRString& workbench) {
  return Find(Named("AfrMultiWorkshopWorkbench/", workbench));
}
LYRString LYRDAfrLoader::BuildWorkbenchPath(const LYRString& workbench, const LYRString& workshop) {
  const LYRString path = BuildMultiWorkshopWorkbenchPath(workbench);
  return path.IsEmpty() ? Find(Named(InWorkshop(workshop) + "AfrWorkbench/", workbench)) : path;
}
LYRString LYRDAfrLoader::BuildAddinWorkshopPath(const LYRString& addin, const LYRString& workshop) {
  return Find(InWorkshop(workshop) + "AfrAddin/" + addin + ".safr");
}
LYRString LYRDAfrLoader::BuildAddinWorkbenchPath(const LYRString& addin, const LYRString& workbench, const LYRString& workshop) {
  const LYRString file = workbench + "/AfrAddin/" + addin + ".safr";
  const LYRString path = Find("AfrMultiWorkshopWorkbench/" + file);
  return path.IsEmpty() ? Find(InWorkshop(workshop) + "AfrWorkbench/" + file) : path;
}
LYRString LYRDAfrLoader::BuildPathDAfrV1(const LYRString& name) { return Find(name + ".xml"); }

static LYRString ReadFirstLine(const LYRString& path) {
  LYRBinary content;
  if (path.IsEmpty() || FAILED(LYRReadFile(path, content))) return "";
  const LYRString text(content.GetData(), content.GetSize());
  const int end = text.SearchSubString("\n");
  return end < 0 ? text : text.SubString(0, end);
}

LYRString LYRDAfrLoader::GetFrameworkName() const { return _version == V2 ? ReadFirstLine(_path) : LYRString(); }
LYRString LYRDAfrLoader::ExtractFrameworkNameFromWks(const LYRString& workshop) {
  return ReadFirstLine(BuildWorkshopPath(workshop));
}
LYRString LYRDAfrLoader::ExtractFrameworkNameFromWkb(const LYRString& workbench, const LYRString& workshop) {
  return ReadFirstLine(BuildWorkbenchPath(workbench, workshop));
}
LYRString LYRDAfrLoader::ExtractFrameworkNameFromMultiWksWkb(const LYRString& workbench) {
  return ReadFirstLine(BuildMultiWorkshopWorkbenchPath(workbench));
}
LYRString LYRDAfrLoader::ExtractFrameworkNameFromAddinWks(const LYRString& addin, const LYRString& workshop) {
  return ReadFirstLine(BuildAddinWorkshopPath(addin, workshop));
}
LYRString LYRDAfrLoader::ExtractFrameworkNameFromAddinWkb(const LYRString& addin, const LYRString& workbench,
                                                          const LYRString& workshop) {
  return ReadFirstLine(BuildAddinWorkbenchPath(addin, workbench, workshop));
}

// What the files declare is not built yet: whoever asks is told that there is nothing, and turns to the code.

int LYRDAfrLoader::HasATemplateForPreQ3SignatureUI(const LYRString& /*templateName*/, const LYRString& /*className*/) const {
  return 0;
}
void LYRDAfrLoader::LoadCommandHeaders() {}
LYRCmdWorkshop* LYRDAfrLoader::LoadWorkshop() { return nullptr; }
LYRCmdAccess* LYRDAfrLoader::LoadToolbarsAndMenus() { return nullptr; }
LYRCmdContainer* LYRDAfrLoader::LoadAddin() { return nullptr; }
LYRCmdAccess* LYRDAfrLoader::LoadAccessChain() { return nullptr; }
LYRString LYRDAfrLoader::GetWorkbenchInterface() const { return ""; }
LYRString LYRDAfrLoader::GetAddinInterface() const { return ""; }
LYRString LYRDAfrLoader::GetAddinWksInterface() const { return ""; }
HRESULT LYRDAfrLoader::GetCustomInterfaces(LYRListValLYRString*, LYRListValLYRString*) const { return E_FAIL; }
