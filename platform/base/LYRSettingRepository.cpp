#include "LYRSettingRepository.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMap>
#include <QRegularExpression>
#include <QStandardPaths>
#include <unordered_map>
#include <vector>

#include "LYRChecks.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRHandle.h"
#include "LYRMarshalling.h"
#include "LYRQtText.h"
#include "LYRReset.h"

LYR_DEFINE_CLASS(LYRSettingRepository, LYRBaseUnknown)
LYR_DEFINE_EVENT(LYRSettingRepository, Updated)

namespace {

struct SettingState {
  std::unordered_map<LYRString, LYRSettingRepository*> repositories;
  std::vector<LYRSettingRepository*> unannounced;  // those whose Commit waits until the FolderLock has ended
  char mode = 'u';
};
SettingState& State() {
  static auto* const state = new SettingState;
  return *state;
}

// Reads a JSON value as one of the types that callers know. False: it is of another kind.
template <class N>
requires std::is_integral_v<N>
bool Convert(const QJsonValue& json, N& value) {
  const qint64 whole = json.toInteger(0);
  if (json.toInteger(1) != whole || !std::in_range<std::conditional_t<std::is_same_v<N, char>, signed char, N>>(whole))
    return false;
  value = N(whole);
  return true;
}
template <class N>
requires std::is_floating_point_v<N>
bool Convert(const QJsonValue& json, N& value) {
  if (!json.isDouble()) return false;
  value = N(json.toDouble());
  return true;
}
bool Convert(const QJsonValue& json, bool& value) {
  if (!json.isBool()) return false;
  value = json.toBool();
  return true;
}
bool Convert(const QJsonValue& json, LYRUnicodeString& value) {
  if (!json.isString()) return false;
  value = LYRFromQt(json.toString());
  return true;
}
bool Convert(const QJsonValue& json, LYRString& value) {
  LYRUnicodeString text;
  if (!Convert(json, text)) return false;
  value = LYRString(text);
  return true;
}

// Reads the elements of an array, or a single value. Answers how many were read.
template <class T>
int ConvertAll(const QJsonValue& json, T* values, int count) {
  const QJsonArray array = json.isArray() ? json.toArray() : QJsonArray{json};
  int read = 0;
  while (read < count && read < array.size() && Convert(array[read], values[read])) ++read;
  return read;
}

template <class T>
QJsonValue ToJson(const T& value) {
  if constexpr (std::is_same_v<T, bool>) {
    return value;
  } else if constexpr (std::is_integral_v<T>) {
    return qint64(value);
  } else if constexpr (std::is_floating_point_v<T>) {
    return double(value);
  } else {
    return LYRToQt(value);
  }
}

template <class T>
bool Holds(const QJsonValue& json) {
  T value;
  return Convert(json, value);
}
constexpr struct {
  const char* name;
  bool (*holds)(const QJsonValue&);
} kTypes[] = {
    {"int", &Holds<int>},       {"unsigned", &Holds<unsigned>},   {"short", &Holds<short>},
    {"char", &Holds<char>},     {"bool", &Holds<bool>},           {"float", &Holds<float>},
    {"double", &Holds<double>}, {"LYRString", &Holds<LYRString>}, {"LYRUnicodeString", &Holds<LYRUnicodeString>},
};

enum class Reading { Done, Missing, Damaged, Refused };

Reading ReadJson(const LYRUnicodeString& path, QJsonObject& object) {
  LYRFileInfo info;
  if (FAILED(LYRGetFileInfo(path, info))) return Reading::Missing;
  LYRBinary content;
  if (FAILED(LYRReadFile(path, content))) return Reading::Refused;
  const QJsonDocument document = QJsonDocument::fromJson(QByteArray(content.GetData(), qsizetype(content.GetSize())));
  if (!document.isObject()) {
    LYRCheckFailed(("Damaged settings: " + path).ConvertToChar(), __FILE__, __LINE__);
    return Reading::Damaged;
  }
  object = document.object();
  return Reading::Done;
}

// Puts the values of `above` into `below`. An undefined value removes the key.
template <class Map>
void LayOver(QJsonObject& below, const Map& above) {
  for (auto value = above.begin(); value != above.end(); ++value) below.insert(value.key(), value.value());
}

// The folders of all layers; settings are written into the last one. An empty name is a layer without values.
LYRListValLYRUnicodeString LayerFolders() {
  const LYRUnicodeString application = LYRGetApplicationFolder();
  LYRListValLYRUnicodeString folders{application.IsEmpty() ? application : LYRMakePath(application, "settings")};
  folders.Append(LYRGetMembers(LYRGetEnv("LYRReferenceSettingPath"), ";"));
  if (State().mode != 'a') folders.Append(LYRSettingRepository::GetUserFolder());
  return folders;
}

// Makes the folder into which settings are written. Empty: there is none, as for an administrator without a reference folder.
// Other users may read what an administrator prepares, so his folder gets the usual rights.
LYRUnicodeString MakeWrittenFolder() {
  const LYRListValLYRUnicodeString folders = LayerFolders();
  if (folders.Size() < 2) return "";
  const LYRUnicodeString folder = folders[folders.Size()];
  std::error_code error;
  if (State().mode == 'a') std::filesystem::create_directories(folder.ConvertToChar(), error);
  return SUCCEEDED(LYRMakeDirectory(folder)) ? folder : LYRUnicodeString();
}

// While a FolderLock lives, no other program of the user can save settings in this folder; it can read them. After five seconds
// the folder is used even if another program still holds it, and so is one that cannot be locked, as on some servers.
// Locks of one program may nest.
class FolderLock {
 public:
  explicit FolderLock(const LYRUnicodeString& folder) {
    if (held++ || folder.IsEmpty()) return;
    constexpr int kAttempts = 1000;
    _folder = open(folder.ConvertToChar(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    for (int i = 0; _folder >= 0 && i < kAttempts && flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; ++i)
      usleep(5000);
  }
  ~FolderLock() {
    --held;
    if (_folder >= 0) close(_folder);
  }
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;
  static bool IsHeld() { return held > 0; }

 private:
  static inline int held = 0;
  int _folder = -1;
};

}  // namespace

struct LYRSettingRepository::Store {
  explicit Store(const LYRString& of) : name(of) {}

  LYRString name;
  bool loaded = false;
  QJsonObject shipped;                // all layers but the last
  QJsonObject own;                    // the last layer, as it is on disk
  QMap<QString, QJsonValue> written;  // changes of `own` since the last save; undefined: deleted
  QJsonObject announced;              // the values of all layers together at the last Commit

  LYRUnicodeString GetPath(const LYRUnicodeString& folder) const {
    return folder.IsEmpty() ? folder : LYRMakePath(folder, name + ".json");
  }

  void Load() {
    if (loaded) return;
    loaded = true;
    shipped = own = QJsonObject();
    const LYRListValLYRUnicodeString folders = LayerFolders();
    for (int i = 1; i < folders.Size(); ++i) {
      QJsonObject layer;
      if (ReadJson(GetPath(folders[i]), layer) == Reading::Done) LayOver(shipped, layer);
    }
    ReadOwn(GetPath(folders[folders.Size()]));
    announced = GetAll();
  }

  QJsonObject GetAll() const {
    QJsonObject all = shipped, users = own;
    LayOver(users, written);
    LayOver(all, users);
    return all;
  }

  // Reads `own` anew. False: the file exists and cannot be opened. A damaged file is renamed, since the next save would write
  // over it, and `own` stays as it was.
  bool ReadOwn(const LYRUnicodeString& path) {
    QJsonObject read;
    const Reading reading = ReadJson(path, read);
    if (reading == Reading::Refused) return false;
    if (reading == Reading::Damaged)
      rename(path.ConvertToChar(), (path + ".damaged").ConvertToChar());
    else
      own = read;
    return true;
  }

  QJsonValue FindOwn(const QString& key) {
    Load();
    const auto latest = written.constFind(key);
    return latest == written.constEnd() ? own.value(key) : *latest;
  }
  QJsonValue Find(const QString& key) {
    const QJsonValue users = FindOwn(key);
    const QJsonValue found = users.isUndefined() ? shipped.value(key) : users;
    return found.isNull() ? QJsonValue(QJsonValue::Undefined) : found;
  }
  QJsonValue Find(const LYRString& key) { return Find(LYRToQt(key)); }

  QStringList GetKeys() {
    Load();
    QStringList keys = shipped.keys() + own.keys() + written.keys();
    keys.removeDuplicates();
    keys.removeIf([this](const QString& key) { return Find(key).isUndefined(); });
    keys.sort();
    return keys;
  }

  HRESULT Write(const LYRString& key, const QJsonValue& value) {
    const QString name = LYRToQt(key);
    if (FindOwn(name) == value) return S_FALSE;
    if (own.value(name) == value) {
      written.remove(name);
    } else {
      written.insert(name, value);
    }
    return S_OK;
  }

  // Puts what was written here into the file as it is now: another session may have saved meanwhile.
  HRESULT Save() {
    if (written.isEmpty()) return S_FALSE;
    Load();
    const LYRUnicodeString folder = MakeWrittenFolder();
    if (folder.IsEmpty()) return E_FAIL;
    const FolderLock lock(folder);
    if (!ReadOwn(GetPath(folder))) return E_FAIL;
    QJsonObject saved = own;
    LayOver(saved, written);
    const QByteArray text = QJsonDocument(saved).toJson();
    const HRESULT rc = LYRWriteFile(GetPath(folder), LYRBinary(text.constData(), size_t(text.size())));
    if (FAILED(rc)) return rc;
    own = saved;
    written.clear();
    return rc;
  }
};

LYRSettingRepository::LYRSettingRepository(const LYRString& name) : _store(new Store(name)) {}
LYRSettingRepository::~LYRSettingRepository() = default;

LYRSettingRepository* LYRSettingRepository::GetRepository(const LYRString& name) {
  // Callers keep the pointers, so a reset leaves the objects and makes them forget what they hold.
  static LYRResetHook forget([] {
    State().mode = 'u';
    for (const auto& [known, repository] : State().repositories) *repository->_store = Store(known);
  });
  if (!LYRIsPlainName(name)) return nullptr;
  LYRSettingRepository*& repository = State().repositories[name];
  if (!repository) repository = new LYRSettingRepository(name);
  return repository;
}

bool LYRSettingRepository::Exists() const { return GetAttributeNames().Size() > 0; }

int LYRSettingRepository::IsPresent(const LYRString& key, const char* type) const {
  const QJsonValue value = _store->Find(key);
  if (value.isUndefined() || !type) return !value.isUndefined();
  const QJsonValue first = value.isArray() ? value.toArray().first() : value;
  for (const auto& [name, holds] : kTypes) {
    if (!strcmp(name, type)) return holds(first);
  }
  return value.toObject().contains(QLatin1String(type));
}

bool LYRSettingRepository::IsOwn(const LYRString& key) const { return !_store->FindOwn(LYRToQt(key)).isUndefined(); }

int LYRSettingRepository::GetCount(const LYRString& key) const {
  const QJsonValue value = _store->Find(key);
  return value.isArray() ? int(value.toArray().size()) : !value.isUndefined();
}

template <class T>
int LYRSettingRepository::ReadSetting(const LYRString& key, T* values, int count) const {
  return ConvertAll(_store->Find(key), values, count);
}

template <class T>
HRESULT LYRSettingRepository::Set(const LYRString& key, const T& value) {
  return _store->Write(key, ToJson(value));
}

template <class T>
HRESULT LYRSettingRepository::WriteSetting(const LYRString& key, const T* values, int count) {
  QJsonArray array;
  for (int i = 0; i < count; ++i) array.append(ToJson(values[i]));
  return _store->Write(key, array);
}

template <class T>
HRESULT LYRSettingRepository::Keep(const LYRString& key, const T& value, const T& otherwise) {
  _store->Load();
  T without = otherwise;
  ConvertAll(_store->shipped.value(LYRToQt(key)), &without, 1);
  return value == without ? DeleteAttr(key) : Set(key, value);
}

#define LYR_SETTING_TYPE(T)                                                          \
  template int LYRSettingRepository::ReadSetting(const LYRString&, T*, int) const;   \
  template HRESULT LYRSettingRepository::Set(const LYRString&, const T&);            \
  template HRESULT LYRSettingRepository::Keep(const LYRString&, const T&, const T&); \
  template HRESULT LYRSettingRepository::WriteSetting(const LYRString&, const T*, int);
LYR_SETTING_TYPE(int)
LYR_SETTING_TYPE(unsigned)
LYR_SETTING_TYPE(short)
LYR_SETTING_TYPE(char)
LYR_SETTING_TYPE(bool)
LYR_SETTING_TYPE(float)
LYR_SETTING_TYPE(double)
LYR_SETTING_TYPE(LYRString)
LYR_SETTING_TYPE(LYRUnicodeString)
#undef LYR_SETTING_TYPE

// An object is kept as { class name: bytes of its archive }.
HRESULT LYRSettingRepository::ReadObject(const LYRString& key, LYRBaseUnknown* fill) const {
  LYRMarshallableCorba_var form = fill;
  if (!form) return E_NOINTERFACE;
  const QJsonValue bytes = _store->Find(key).toObject().value(QLatin1String(fill->IsA()));
  if (!bytes.isString()) return E_FAIL;
  const QByteArray content = QByteArray::fromBase64(bytes.toString().toLatin1());
  LYRArchive archive(LYRBinary(content.constData(), size_t(content.size())));
  return form->Unmarshal(archive, fill) && archive.IsSound() ? S_OK : E_FAIL;
}

LYRBinary LYRSettingRepository::GetStoredForm(LYRBaseUnknown* object) {
  LYRArchive archive;
  return object && archive.WriteReference(object) ? archive.GetContent() : LYRBinary();
}

HRESULT LYRSettingRepository::WriteObject(const LYRString& key, LYRBaseUnknown* object) {
  if (!object) return _store->Write(key, QJsonValue::Null);
  const LYRBinary content = GetStoredForm(object);
  if (!content.GetSize()) return E_FAIL;
  const QByteArray bytes = QByteArray(content.GetData(), qsizetype(content.GetSize())).toBase64();
  return _store->Write(key, QJsonObject{{QLatin1String(object->IsA()), QString::fromLatin1(bytes)}});
}

HRESULT LYRSettingRepository::DeleteAttr(const LYRString& key) { return _store->Write(key, QJsonValue(QJsonValue::Undefined)); }

LYRListValLYRString LYRSettingRepository::GetAttributeNames() const {
  LYRListValLYRString names;
  for (const QString& key : _store->GetKeys()) names.Append(LYRString(LYRFromQt(key)));
  return names;
}

void LYRSettingRepository::InTurn(const std::function<void()>& step) {
  const LYRUnicodeString folder = MakeWrittenFolder();
  _store->Load();
  {
    const FolderLock lock(folder);
    if (!folder.IsEmpty()) _store->ReadOwn(_store->GetPath(folder));
    step();
  }
  if (FolderLock::IsHeld()) return;
  for (LYRSettingRepository* saved : std::exchange(State().unannounced, {})) saved->Commit();
}

void LYRSettingRepository::DeleteOwn(const LYRListValLYRString& keys) {
  const QStringList stored = _store->own.keys() + _store->written.keys();
  for (const LYRString& key : keys) {
    const QString pattern = QRegularExpression::escape(LYRToQt(key)).replace("\\#", "\\d+");
    for (const QString& own : stored.filter(QRegularExpression(QRegularExpression::anchoredPattern(pattern))))
      DeleteAttr(LYRString(LYRFromQt(own)));
  }
}

// Subscribers of Updated may save other repositories, or take long. So they are told after the FolderLock has ended, when other
// programs can go on.
HRESULT LYRSettingRepository::Commit() {
  if (FolderLock::IsHeld()) {
    State().unannounced.push_back(this);
    return S_OK;
  }
  if (!_store->loaded) return S_FALSE;
  const QJsonObject now = _store->GetAll();
  if (std::exchange(_store->announced, now) == now) return S_FALSE;
  Announce(Updated());
  return S_OK;
}

HRESULT LYRSettingRepository::SaveRepository() {
  const HRESULT rc = _store->Save();
  if (SUCCEEDED(rc)) Commit();
  return rc;
}

LYRListValLYRString LYRSettingRepository::SaveAll() {
  LYRListValLYRString unsaved;
  const auto all = State().repositories;  // a copy: subscribers of Updated may ask for a new repository
  for (const auto& [name, repository] : all) {
    if (FAILED(repository->SaveRepository())) unsaved.Append(name);
  }
  unsaved.QuickSort([](const LYRString& a, const LYRString& b) { return strcmp(a.CastToCharPtr(), b.CastToCharPtr()); });
  return unsaved;
}

LYRUnicodeString LYRSettingRepository::GetUserFolder() {
  const LYRListValLYRUnicodeString folders = LYRGetMembers(LYRGetEnv("LYRUserSettingPath"), ";");
  if (folders.Size()) return folders[1];
  return LYRMakePath(LYRFromQt(QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation)), "Dravo");
}

char LYRSettingRepository::GetMode() { return State().mode; }

void LYRSettingRepository::SetMode(char mode) {
  if (std::exchange(State().mode, mode) == mode) return;
  for (const auto& [name, repository] : State().repositories) repository->_store->loaded = false;  // other layers count now
}
