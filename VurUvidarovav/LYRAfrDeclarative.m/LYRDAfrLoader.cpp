#include "LYRDAfrLoader.h"

#include <algorithm>
#include <map>
#include <string_view>

#include "LYRAfrTraces.h"
#include "LYRChecks.h"
#include "LYRDAfrLogger.h"
#include "LYRDeclarUIParser.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"

LYRString moveToApplicationFrameFolder() {
  LYRString path = LYRGetEnv("LYRMsgCatalogPath");
  path.ReplaceSubString("msgcatalog", "ApplicationFrame");
  return path;
}

LYRListValLYRString getPathList(const LYRString& path) {
  LYRListValLYRString parts;
  const std::string_view text = path.GetView();
  for (size_t begin = 0; begin <= text.size();) {
    const size_t end = std::min(text.find(';', begin), text.size());
    parts.Append(LYRString(text.data() + begin, end - begin));
    begin = end + 1;
  }
  return parts;
}

LYRString getFirstPath() { return getPathList(moveToApplicationFrameFolder())[1]; }

// The names may come from a document: they lead to nothing outside of the folders.
static LYRString Find(const LYRString& file) {
  for (const LYRUnicodeString& part : LYRGetMembers(file, "/"))
    if (!LYRIsPlainName(part)) return "";
  return LYRString(LYRFindPath(file, LYRDeclarUIParser::GetApplicationFramePath()));
}

// The first line of such a file, and the rest; false: there is no such file.
static bool Read(const LYRString& path, LYRString& firstLine, LYRBinary& rest) {
  LYRBinary content;
  if (path.IsEmpty() || FAILED(LYRReadFile(path, content))) return false;
  const std::string_view text(content.GetData(), content.GetSize());
  const size_t end = std::min(text.find('\n'), text.size());
  firstLine = LYRString(text.data(), end);
  const std::string_view behind = text.substr(std::min(end + 1, text.size()));
  rest = LYRBinary(behind.data(), behind.size());
  return true;
}

// A file that was turned back; again only when it has changed.
struct ClearCopy {
  int64_t date = 0;
  LYRString path, framework;  // path empty: it could not be
};

static ClearCopy MakeClearCopy(const LYRString& name, const LYRString& source) {
  ClearCopy copy;
  LYRBinary content;
  LYRAfrDeclarativeTrace.Print(" %s[%s]\n", "[LYRDAfrLoader::UnscrambleFile] Unscramble file: ", source.CastToCharPtr());
  if (!LYRIsPlainName(name)) return copy;
  if (!Read(source, copy.framework, content) || !content.GetSize() || FAILED(LYRUnscramble(content))) return copy;
  LYRUnicodeString folder = LYRGetEnv("KMR_PWV_TMP");
  if (folder.IsEmpty() && FAILED(LYRGetTempDirectory(folder))) return copy;
  const LYRUnicodeString path = LYRMakePath(folder, name + ".xml");
  if (SUCCEEDED(LYRWriteFile(path, content))) copy.path = LYRString(path);
  return copy;
}

static const ClearCopy& GetClearCopy(const LYRString& name, const LYRString& source) {
  static auto* const copies = new std::map<LYRString, ClearCopy>;
  LYRFileInfo info;
  LYRGetFileInfo(source, info);
  ClearCopy& copy = (*copies)[source];
  if (copy.date != info.modificationTime || LYRFileAccess(copy.path) != 0) {
    copy = MakeClearCopy(name, source);
    copy.date = info.modificationTime;
  }
  return copy;
}

LYRDAfrLoader::LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& reason, int version)
    : _name(name), _path(path), _version(version) {
  if (path.IsEmpty() || LYRFileAccess(path) != 0) return;
  if (version == V2) {
    const ClearCopy& copy = GetClearCopy(name, path);
    _fileToParse = copy.path;
    _framework = copy.framework;
  } else {
    _fileToParse = path;
  }
  if (!HasDeclarativeFile()) return;
  LYRDAfrLogger::StartNewRecord(name, reason);
  LYRDeclarUIParser::SetLoading(1);
  _loading = std::shared_ptr<void>(nullptr, [name](void*) {
    LYRDeclarUIParser::SetLoading(0);
    LYRDAfrLogger::CloseRecord(name);
  });
  LYRDeclarUIParser::LoadFile(_fileToParse);
}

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
  LYRString line;
  LYRBinary rest;
  Read(path, line, rest);
  return line;
}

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

// What the file declares. After a reset the parser has forgotten it.

int LYRDAfrLoader::HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) const {
  return HasDeclarativeFile() && LYRDeclarUIParser::HasATemplateForPreQ3SignatureUI(templateName, className);
}

template <class F>
auto LYRDAfrLoader::Load(F load) const -> decltype(load()) {
  if (!HasDeclarativeFile()) return decltype(load())();
  LYRDeclarUIParser::LoadFile(_fileToParse);
  return load();
}

void LYRDAfrLoader::LoadCommandHeaders() const {
  Load([this] { LYRDeclarUIParser::LoadCommandHeaders(_name, _framework); });
}
LYRCmdWorkshop* LYRDAfrLoader::LoadWorkshop() const {
  return Load([this] { return LYRDeclarUIParser::LoadWorkshop(_name); });
}
LYRCmdAccess* LYRDAfrLoader::LoadToolbarsAndMenus() const {
  return Load([this] { return LYRDeclarUIParser::LoadToolbarsAndMenus(_name); });
}
LYRCmdContainer* LYRDAfrLoader::LoadAddin() const {
  return Load([this] { return LYRDeclarUIParser::LoadAddin(_name); });
}
LYRCmdAccess* LYRDAfrLoader::LoadAccessChain() const {
  return Load([this] { return LYRDeclarUIParser::LoadAccessChain(_name); });
}
LYRString LYRDAfrLoader::GetWorkbenchInterface() const {
  return Load([this] { return LYRDeclarUIParser::GetWorkbenchInterface(_name); });
}
LYRString LYRDAfrLoader::GetAddinInterface() const {
  return Load([this] { return LYRDeclarUIParser::GetAddinInterface(_name); });
}
LYRString LYRDAfrLoader::GetAddinWksInterface() const {
  return Load([this] { return LYRDeclarUIParser::GetAddinWksInterface(_name); });
}
HRESULT LYRDAfrLoader::GetCustomInterfaces(LYRListValLYRString* defaults, LYRListValLYRString* customs) const {
  if (!HasDeclarativeFile() || !defaults || !customs) return E_FAIL;
  Load([&] { LYRDeclarUIParser::GetCustomInterfaces(*defaults, *customs, _name); });
  return S_OK;
}
