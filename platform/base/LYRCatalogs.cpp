#include "LYRCatalogs.h"

#include <algorithm>
#include <string_view>
#include <unordered_map>

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRLines.h"
#include "LYRReset.h"

struct LYRCatalogFile {
  std::unordered_map<LYRString, LYRString> texts;
};

namespace {

typedef std::shared_ptr<const LYRCatalogFile> CatalogFile;

struct FolderNames {
  int64_t changed = 0;                             // modification time of the folder when `names` was read
  std::unordered_map<LYRString, LYRString> names;  // of its files, by their lower-case forms
};
struct CatalogState {
  std::unordered_map<LYRString, CatalogFile> loaded;  // by name and ending, with the folder if one was given; null: no file
  std::unordered_map<LYRUnicodeString, FolderNames> folders;
};
CatalogState& State() {
  static auto* const state = new CatalogState;
  return *state;
}
LYRResetHook forget([] { State() = CatalogState(); });

std::string_view Stripped(std::string_view text) {
  const size_t begin = std::min(text.find_first_not_of(" \t\r"), text.size());
  return text.substr(begin, text.find_last_not_of(" \t\r") + 1 - begin);
}

// Puts the lines "key = value" of a file into the catalog, in place of former values. Blanks around a text for the user belong to
// it, but for one behind the "="; those around a resource do not. Must be fast: each start of the program reads many.
bool ReadOver(LYRCatalogFile& catalog, const LYRUnicodeString& path) {
  LYRBinary content;
  if (FAILED(LYRReadFile(path, content))) return false;
  const bool isResource = LYRString(path).GetView().ends_with(".rsc");
  LYRForAllLines({content.GetData(), content.GetSize()}, [&catalog, isResource](std::string_view line) {
    const size_t equals = line.find('=');
    const std::string_view key = Stripped(line.substr(0, equals));
    if (equals == line.npos || key.starts_with('#')) return;
    line.remove_prefix(equals + (line.substr(equals + 1).starts_with(' ') ? 2 : 1));
    if (isResource) line = Stripped(line);
    LYRString value(line.data(), line.size());
    if (line.find("\\n") != line.npos) value.ReplaceSubString("\\n", "\n");
    catalog.texts[LYRString(key.data(), key.size())] = value;
  });
  return true;
}

// The name of the file in the letter case of the folder, since callers do not always use the right one. Empty: it is not there.
LYRString FindInFolder(const LYRUnicodeString& path, const LYRString& file) {
  FolderNames& folder = State().folders[path];
  LYRString lower = file;
  lower.ToLower();
  auto found = folder.names.find(lower);
  LYRFileInfo info{};
  if (found == folder.names.end() && SUCCEEDED(LYRGetFileInfo(path, info)) && info.modificationTime != folder.changed) {
    folder.changed = info.modificationTime;
    folder.names.clear();
    LYRListValLYRString names;
    LYRListDirectory(path, names);
    for (const LYRString& name : names) {
      LYRString key = name;
      key.ToLower();
      folder.names[key] = name;
    }
    found = folder.names.find(lower);
  }
  return found == folder.names.end() ? LYRString() : found->second;
}

// A folder on the web cannot be listed, so there the letter case of `file` counts.
bool ReadFromLayer(LYRCatalogFile& catalog, const LYRUnicodeString& layer, const LYRString& file) {
  const LYRString name = layer.SearchSubString("://") > 0 ? file : FindInFolder(layer, file);
  return !name.IsEmpty() && ReadOver(catalog, LYRMakePath(layer, name));
}

CatalogFile ReadFromPathList(const LYRString& file) {
  auto catalog = std::make_shared<LYRCatalogFile>();
  for (const LYRUnicodeString& folder : LYRGetMembers(LYRGetEnv("LYRMsgCatalogPath"), ";")) {
    LYRListValLYRUnicodeString layers{folder, LYRMakePath(folder, "English"),
                                      LYRMakePath(folder, GetUserInterfaceLanguageName())};
    layers.RemoveDuplicates();
    bool found = false;
    for (const LYRUnicodeString& layer : layers) found |= ReadFromLayer(*catalog, layer, file);
    if (found) return catalog;
  }
  return nullptr;
}

CatalogFile ReadFromFolder(const LYRUnicodeString& folder, const LYRString& name) {
  auto catalog = std::make_shared<LYRCatalogFile>();
  for (const char* ending : {".msg", ".LYRNls"}) {
    if (ReadOver(*catalog, LYRMakePath(folder, name + ending))) return catalog;
  }
  return nullptr;
}

CatalogFile Load(const LYRString& name, const char* ending, const LYRUnicodeString* folder = nullptr) {
  const LYRString key = (folder ? LYRString(LYRMakePath(*folder, name)) : name) + ending;
  const auto known = State().loaded.find(key);
  if (known != State().loaded.end()) return known->second;
  if (!LYRIsPlainName(name)) return nullptr;

  const CatalogFile file = folder ? ReadFromFolder(*folder, name) : ReadFromPathList(name + ending);
  const bool mayComeBack = !file && folder && folder->SearchSubString("://") > 0;  // a server that gave no answer
  if (!mayComeBack) State().loaded.emplace(key, file);
  return file;
}

const LYRString* Find(const CatalogFile& file, const LYRString& key) {
  if (!file) return nullptr;
  const auto found = file->texts.find(key);
  return found == file->texts.end() ? nullptr : &found->second;
}

LYRString ErrorOf(const CatalogFile& file, const LYRString& name) { return file ? "" : "Catalog " + name + " not found"; }

// The N of the place "/pN" that begins at `position`, or 0 when none begins there.
int PlaceAt(const LYRUnicodeString& text, int position) {
  const LYRUnicodeChar digit = text[position + 2];
  return text[position] == '/' && text[position + 1] == 'p' && digit >= '1' && digit <= '9' ? int(digit - '0') : 0;
}

}  // namespace

int LYRMsg::GetParameterCount() const {
  int highest = 0;
  for (int i = 0; i < _text.GetLengthInChar(); ++i) highest = std::max(highest, PlaceAt(_text, i));
  return highest;
}

LYRUnicodeString LYRMsg::BuildMessage(const LYRUnicodeString* params, int count) const {
  LYRUnicodeString message;
  int done = 0;
  for (int i = 0; i < _text.GetLengthInChar(); ++i) {
    const int place = PlaceAt(_text, i);
    if (!place) continue;
    message += _text.SubString(done, i - done);
    if (params && place <= count) message += params[place - 1];
    done = i + 3;
  }
  return message += _text.SubString(done);
}

HRESULT LYRMsgCatalog::LoadMsgCatalog(const LYRString& name, const LYRUnicodeString* folder) {
  _file = Load(name, ".msg", folder);
  _error = ErrorOf(_file, name);
  return _file ? S_OK : E_FAIL;
}

HRESULT LYRMsgCatalog::GetCatalogMsg(const LYRString& key, LYRMsg& out) const {
  const LYRString* text = Find(_file, key);
  out._text = text ? *text : "";
  return text ? S_OK : E_FAIL;
}

void LYRMsgCatalog::UnloadMsgCatalog(const LYRString& name) { State().loaded.erase(name + ".msg"); }

LYRUnicodeString LYRMsgCatalog::BuildMessage(const LYRString& catalog, const LYRString& key, const LYRUnicodeString* params,
                                             int count, const LYRUnicodeString& otherwise) {
  LYRMsg message;
  const LYRString* text = Find(Load(catalog, ".msg"), key);
  message._text = text ? LYRUnicodeString(*text) : otherwise;
  return message.BuildMessage(params, count);
}

HRESULT LYRRscCatalog::LoadRscCatalog(const LYRString& name) {
  _file = Load(name, ".rsc");
  _error = ErrorOf(_file, name);
  return _file ? S_OK : E_FAIL;
}

HRESULT LYRRscCatalog::GetResource(const LYRString& key, LYRString& out) const {
  const LYRString* value = Find(_file, key);
  out = value ? *value : "";
  return value ? S_OK : E_FAIL;
}

LYRString LYRRscCatalog::BuildResource(const LYRString& catalog, const LYRString& key, const LYRString& otherwise) {
  const LYRString* value = Find(Load(catalog, ".rsc"), key);
  return value ? *value : otherwise;
}
