#include "LYRDAfrLoader.h"

#include <algorithm>
#include <map>
#include <string_view>

#include "LYRAfrSwitches.h"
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

// A name may come from a document, and must not lead out of the folders.
static LYRString Find(const LYRString& file) {
  for (const LYRUnicodeString& part : LYRGetMembers(file, "/"))
    if (!LYRIsPlainName(part)) return "";
  return LYRString(LYRFindPath(file, LYRDeclarUIParser::GetApplicationFramePath()));
}

// Reads a declarative file: its first line, and the rest. False: the file cannot be read.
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

// What a scrambled file holds, read again only when the file has changed.
struct Declaration {
  int64_t date = 0;
  LYRString framework;
  LYRBinary text;  // empty: it is no declarative file
};

static Declaration ReadDeclaration(const LYRString& path) {
  LYRAfrDeclarativeTrace.Print(" %s[%s]\n", "[LYRDAfrLoader::UnscrambleFile] Unscramble file: ", path.CastToCharPtr());
  Declaration read;
  if (!Read(path, read.framework, read.text) || FAILED(LYRUnscramble(read.text))) read.text = LYRBinary();
  if (!read.text.GetSize()) LYRDAfrLogger::Write("Not a declarative file: " + path);
  return read;
}

static const Declaration& GetDeclaration(const LYRString& path) {
  static auto* const known = new std::map<LYRString, Declaration>;
  Declaration& declaration = (*known)[path];
  LYRFileInfo info;
  if (SUCCEEDED(LYRGetFileInfo(path, info)) && declaration.date != info.modificationTime) {
    if (declaration.date) LYRDeclarUIParser::Reset();  // the parser still has the former text
    declaration = ReadDeclaration(path);
    declaration.date = info.modificationTime;
  }
  return declaration;
}

LYRDAfrLoader::LYRDAfrLoader(const LYRString& name, const LYRString& path, const LYRString& reason, int version)
    : _name(name), _path(path), _version(version) {
  if (path.IsEmpty() || LYRFileAccess(path) != 0) return;
  LYRDAfrLogger::StartNewRecord(name, reason);
  _record = std::shared_ptr<void>(nullptr, [name](void*) { LYRDAfrLogger::CloseRecord(name); });
  if (version == V2) {
    const Declaration& declaration = GetDeclaration(path);
    _framework = declaration.framework;
    _isUsable = declaration.text.GetSize() > 0;
  } else {
    _isUsable = true;
  }
  LoadFile();
}

void LYRDAfrLoader::LoadFile() const {
  if (!_isUsable) return;
  if (_version == V2) {
    LYRDeclarUIParser::LoadText(_path, GetDeclaration(_path).text);
  } else {
    LYRDeclarUIParser::LoadFile(_path);
  }
}

LYRDAfrLoader LYRDAfrLoader::Choose(const LYRString& name, const LYRString& path, const LYRString& reason) {
  if (!path.IsEmpty()) return {name, path, reason, V2};
  return {name, BuildPathDAfrV1(name), reason, V1};
}

LYRDAfrLoader LYRDAfrLoader::ChooseUsable(const LYRString& name, const LYRString& path, const LYRString& reason,
                                          const char* className) {
  const LYRDAfrLoader file = Choose(name, path, reason);
  return file.SuitsLook(className) ? file : LYRDAfrLoader(name, "", reason, None);
}

bool LYRDAfrLoader::SuitsLook(const char* className) const {
  return LYRAfrIsToolLineOn() || HasATemplateForPreQ3SignatureUI(_name + "Access", className);
}

int64_t LYRDAfrLoader::GetLastModificationDate() const {
  LYRFileInfo info;
  return HasDeclarativeFile() && SUCCEEDED(LYRGetFileInfo(_path, info)) ? info.modificationTime : 0;
}

// Paths of the files, and the framework that they name in their first line

LYRString LYRDeclarativeFolders::GetWorkbenches(const LYRString& workshop) {
  return LYRString(kWorkshops) + "/" + workshop + "/AfrWorkbench";
}
LYRString LYRDeclarativeFolders::GetAddins(const LYRString& workshop) {
  return LYRString(kWorkshops) + "/" + workshop + "/AfrAddin";
}
LYRString LYRDeclarativeFolders::GetAddins(const LYRString& workshop, const LYRString& workbench) {
  return GetWorkbenches(workshop) + "/" + workbench + "/AfrAddin";
}
LYRString LYRDeclarativeFolders::GetSharedAddins(const LYRString& workbench) {
  return LYRString(kSharedWorkbenches) + "/" + workbench + "/AfrAddin";
}

// A workshop or workbench has a folder of its own name.
static LYRString FindNamed(const LYRString& folder, const LYRString& name) {
  return Find(folder + "/" + name + "/" + name + ".safr");
}

LYRString LYRDAfrLoader::BuildWorkshopPath(const LYRString& workshop) {
  LYR_CHECK(!workshop.IsEmpty());
  return FindNamed(LYRDeclarativeFolders::kWorkshops, workshop);
}
LYRString LYRDAfrLoader::BuildMultiWorkshopWorkbenchPath(const LYRString& workbench) {
  return FindNamed(LYRDeclarativeFolders::kSharedWorkbenches, workbench);
}
LYRString LYRDAfrLoader::BuildWorkbenchPath(const LYRString& workbench, const LYRString& workshop) {
  LYR_CHECK(!workshop.IsEmpty());
  const LYRString path = BuildMultiWorkshopWorkbenchPath(workbench);
  return path.IsEmpty() ? FindNamed(LYRDeclarativeFolders::GetWorkbenches(workshop), workbench) : path;
}
LYRString LYRDAfrLoader::BuildAddinWorkshopPath(const LYRString& addin, const LYRString& workshop) {
  LYR_CHECK(!workshop.IsEmpty());
  return Find(LYRDeclarativeFolders::GetAddins(workshop) + "/" + addin + ".safr");
}
LYRString LYRDAfrLoader::BuildAddinWorkbenchPath(const LYRString& addin, const LYRString& workbench, const LYRString& workshop) {
  const LYRString file = "/" + addin + ".safr";
  const LYRString path = Find(LYRDeclarativeFolders::GetSharedAddins(workbench) + file);
  return path.IsEmpty() ? Find(LYRDeclarativeFolders::GetAddins(workshop, workbench) + file) : path;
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

// What the file declares. Load gives the file to the parser again, which may have been reset.

int LYRDAfrLoader::HasATemplateForPreQ3SignatureUI(const LYRString& templateName, const LYRString& className) const {
  return HasDeclarativeFile() && LYRDeclarUIParser::HasATemplateForPreQ3SignatureUI(templateName, className);
}

template <class F>
auto LYRDAfrLoader::Load(F load) const -> decltype(load()) {
  if (!HasDeclarativeFile()) return decltype(load())();
  const LYRDeclarativeLoading loading;
  LoadFile();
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
