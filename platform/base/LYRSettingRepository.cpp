#include "LYRSettingRepository.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMap>
#include <QStandardPaths>
#include <unordered_map>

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
  char mode = 'u';
};
SettingState& State() {
  static auto* const state = new SettingState;
  return *state;
}

// What a value of JSON is to callers, and the way back. Each answers false for another kind of value.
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

void LayOver(QJsonObject& below, const QJsonObject& above) {
  for (auto value = above.begin(); value != above.end(); ++value) below.insert(value.key(), value.value());
}

LYRUnicodeString UserFolder() {
  const LYRListValLYRUnicodeString folders = LYRGetMembers(LYRGetEnv("LYRUserSettingPath"), ";");
  if (folders.Size()) return folders[1];
  return LYRMakePath(LYRFromQt(QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation)), "Dravo");
}

// The folders of all layers, the one that is written last. An empty one holds nothing: it is not the current folder.
LYRListValLYRUnicodeString LayerFolders() {
  const LYRUnicodeString application = LYRGetApplicationFolder();
  LYRListValLYRUnicodeString folders{application.IsEmpty() ? application : LYRMakePath(application, "settings")};
  folders.Append(LYRGetMembers(LYRGetEnv("LYRReferenceSettingPath"), ";"));
  if (State().mode != 'a') folders.Append(UserFolder());
  return folders;
}

// Reading, adding and writing are one step for all programs of the user. A folder that cannot be locked, as on some servers, or
// that somebody holds for long is used all the same.
class FolderLock {
 public:
  explicit FolderLock(const LYRUnicodeString& folder)
      : _folder(open(folder.ConvertToChar(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    constexpr int kAttempts = 200;
    for (int i = 0; _folder >= 0 && i < kAttempts && flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; ++i)
      usleep(5000);
  }
  ~FolderLock() {
    if (_folder >= 0) close(_folder);
  }
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

 private:
  const int _folder;
};

}  // namespace

struct LYRSettingRepository::Store {
  explicit Store(const LYRString& of) : name(of) {}

  LYRString name;
  bool loaded = false;
  QJsonObject shipped;                // the layers that are not written
  QJsonObject own;                    // the one that is
  QMap<QString, QJsonValue> written;  // since the last save; undefined: deleted
  bool changed = false;               // since the last Updated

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
  }

  // False: it is there and cannot be read. A damaged file is set aside, since the next save would write over it; what was known
  // of it stays.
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

  QJsonValue Find(const QString& key) {
    Load();
    const auto latest = written.constFind(key);
    if (latest != written.constEnd() && !latest->isUndefined()) return *latest;
    const QJsonValue saved = latest == written.constEnd() ? own.value(key) : QJsonValue(QJsonValue::Undefined);
    const QJsonValue found = saved.isUndefined() ? shipped.value(key) : saved;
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
    Load();
    const auto latest = written.constFind(name);
    if ((latest != written.constEnd() ? *latest : own.value(name)) == value) return S_FALSE;
    written.insert(name, value);
    changed = true;
    return S_OK;
  }

  // Puts what was written here into the file as it is now: another session may have saved meanwhile.
  HRESULT Save() {
    Load();
    if (written.isEmpty()) return S_FALSE;
    const LYRListValLYRUnicodeString folders = LayerFolders();
    if (folders.Size() < 2) return E_FAIL;  // administrator mode without a reference folder
    const LYRUnicodeString& folder = folders[folders.Size()];
    if (FAILED(LYRMakeDirectory(folder))) return E_FAIL;
    const FolderLock lock(folder);
    if (!ReadOwn(GetPath(folder))) return E_FAIL;
    for (auto value = written.constBegin(); value != written.constEnd(); ++value) {
      own.insert(value.key(), value.value());  // an undefined value removes the key
    }
    const QByteArray text = QJsonDocument(own).toJson();
    const HRESULT rc = LYRWriteFile(GetPath(folder), LYRBinary(text.constData(), size_t(text.size())));
    if (SUCCEEDED(rc)) written.clear();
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

int LYRSettingRepository::GetCount(const LYRString& key) const {
  const QJsonValue value = _store->Find(key);
  return value.isArray() ? int(value.toArray().size()) : !value.isUndefined();
}

template <class T>
int LYRSettingRepository::ReadSetting(const LYRString& key, T* values, int count) const {
  const QJsonValue value = _store->Find(key);
  const QJsonArray array = value.isArray() ? value.toArray() : QJsonArray{value};
  int read = 0;
  while (read < count && read < array.size() && Convert(array[read], values[read])) ++read;
  return read;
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

#define LYR_SETTING_TYPE(T)                                                        \
  template int LYRSettingRepository::ReadSetting(const LYRString&, T*, int) const; \
  template HRESULT LYRSettingRepository::Set(const LYRString&, const T&);          \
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

HRESULT LYRSettingRepository::WriteObject(const LYRString& key, LYRBaseUnknown* object) {
  LYRArchive archive;
  if (!object || !archive.WriteReference(object)) return E_FAIL;
  const LYRBinary content = archive.GetContent();
  const QByteArray bytes = QByteArray(content.GetData(), qsizetype(content.GetSize())).toBase64();
  return _store->Write(key, QJsonObject{{QLatin1String(object->IsA()), QString::fromLatin1(bytes)}});
}

HRESULT LYRSettingRepository::DeleteAttr(const LYRString& key) { return _store->Write(key, QJsonValue(QJsonValue::Undefined)); }

LYRListValLYRString LYRSettingRepository::GetAttributeNames() const {
  LYRListValLYRString names;
  for (const QString& key : _store->GetKeys()) names.Append(LYRString(LYRFromQt(key)));
  return names;
}

HRESULT LYRSettingRepository::Commit() {
  if (!std::exchange(_store->changed, false)) return S_FALSE;
  Announce(Updated());
  return S_OK;
}

HRESULT LYRSettingRepository::SaveRepository() {
  const HRESULT rc = _store->Save();
  if (SUCCEEDED(rc)) Commit();
  return rc;
}

char LYRSettingRepository::GetMode() { return State().mode; }

void LYRSettingRepository::SetMode(char mode) {
  if (std::exchange(State().mode, mode) == mode) return;
  for (const auto& [name, repository] : State().repositories) repository->_store->loaded = false;  // other layers count now
}
