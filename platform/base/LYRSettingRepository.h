#pragma once

#include <functional>
#include <memory>

#include "LYRBaseUnknown.h"
#include "LYRBinary.h"
#include "LYREvents.h"
#include "LYRUnicodeString.h"

// Settings and preferences: a store of typed values by name. T is int, unsigned, short, char, bool, float, double, LYRString
// or LYRUnicodeString. A number can be read as any number type that can hold it, but not as bool. A text can be read as either
// text class. If the value does not fit T, Get answers as if there were none. Get answers at once what Set has written, saved
// or not.
//
// A repository reads a JSON file of its name from each of these folders: settings/ of the application, the folders in the
// environment variable LYRReferenceSettingPath, the first folder in LYRUserSettingPath (unset: "Dravo" in the user's
// configuration folder). Each file is a layer above those before it. When several layers have a key, the last of them counts.
// Only the file of the last layer is ever written. In administrator mode the user's folder is left out, so the last layer is the
// last folder in LYRReferenceSettingPath.
//
// Store what the user chooses with Keep and KeepAll. They store nothing that the layers below answer anyway, and KeepAll loses
// nothing that other programs of the user have saved meanwhile.
class LYRSettingRepository : public LYRBaseUnknown {
  LYR_CLASS(LYRSettingRepository)
 public:
  LYR_EVENT(Updated)  // by Commit and SaveRepository, when values have changed since the last call

  // One object a name, kept by the library; null when a file cannot have that name, such as "a/b".
  static LYRSettingRepository* GetRepository(const LYRString& name);

  bool Exists() const;  // true when there is at least one key
  // type: "int", "bool" or another T, or the class of an object from WriteObject; null: any.
  int IsPresent(const LYRString& key, const char* type = nullptr) const;
  bool IsOwn(const LYRString& key) const;  // stored in the last layer; false: it comes from the layers below, or is absent
  template <class T>
  T Get(const LYRString& key, const T& otherwise) const {
    T value = otherwise;
    ReadSetting(key, &value, 1);
    return value;
  }
  template <class T>
  HRESULT Set(const LYRString& key, const T& value);
  int GetCount(const LYRString& key) const;  // values under the key; 0 when absent
  template <class T>
  int ReadSetting(const LYRString& key, T* values, int count) const;  // how many were read; the rest untouched
  template <class T>
  HRESULT WriteSetting(const LYRString& key, const T* values, int count);  // 0 values: an empty array, not an absent key
  // Reads the stored object into `fill`, which must have the same class. That class needs an extension that answers
  // LYRMarshallableCorba.
  HRESULT ReadObject(const LYRString& key, LYRBaseUnknown* fill) const;
  HRESULT WriteObject(const LYRString& key, LYRBaseUnknown* object);  // null: hides the value of a layer below
  static LYRBinary GetStoredForm(LYRBaseUnknown* object);             // to compare two objects; empty: cannot be stored
  HRESULT DeleteAttr(const LYRString& key);  // takes back what was written: a value of the layers below shows again
  LYRListValLYRString GetAttributeNames() const;

  // From now on Get(key, otherwise) answers `value`. Nothing is stored when the layers below answer it anyway. Like Set, it is on
  // disk after SaveRepository only.
  template <class T>
  HRESULT Keep(const LYRString& key, const T& value, const T& otherwise);

  // Edits a list, or values that belong together, and saves them. `read` gets the value from this repository, `change` edits it,
  // `write` stores it; no other program of the user can save meanwhile. KeepAll answers the edited value. `keys`: all keys that
  // `write` may use; "Name#" stands for Name1, Name2 and so on. KeepAll deletes them before it calls `write`. It does not call
  // `write` when the layers below have the value. Let `write` store the length of a list and empty texts, too: under a key that
  // it leaves out, a value of the layers below shows again.
  template <class Read, class Write, class Change>
  auto KeepAll(const LYRListValLYRString& keys, Read read, Write write, Change change) {
    decltype(read()) value;
    InTurn([&] {
      value = read();
      change(value);
      DeleteOwn(keys);
      if (!(read() == value)) write(value);
      SaveRepository();
    });
    return value;
  }

  HRESULT Commit();          // announces Updated, and saves nothing; S_FALSE: nothing has changed
  HRESULT SaveRepository();  // to disk, with everything written so far, committed or not; nothing new: the file stays untouched
  static LYRListValLYRString SaveAll();  // all repositories; answers the names of those that could not be written

  static LYRUnicodeString GetUserFolder();  // for files of the user; call LYRMakeDirectory before you write one
  static char GetMode();                    // 'a' administrator, 'u' user
  static void SetMode(char mode);

 private:
  // Reads what other programs of the user have saved and runs `step`; they cannot save meanwhile. A step may call InTurn again.
  void InTurn(const std::function<void()>& step);
  void DeleteOwn(const LYRListValLYRString& keys);

  explicit LYRSettingRepository(const LYRString& name);
  ~LYRSettingRepository() override;

  struct Store;
  std::unique_ptr<Store> _store;
};
