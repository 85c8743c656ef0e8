#pragma once

#include <functional>
#include <memory>

#include "LYRBaseUnknown.h"
#include "LYRBinary.h"
#include "LYREvents.h"
#include "LYRUnicodeString.h"

// Settings and preferences: a store of typed values by name. T is int, unsigned, short, char, bool, float, double, LYRString
// or LYRUnicodeString. A whole number counts as int and as double, a text as both text classes; any other mismatch reads as
// absent. What was written is read back at once.
//
// One JSON file a name, in layers, the later ones winning key by key: settings/ of the application, the folders of
// LYRReferenceSettingPath, the first folder of LYRUserSettingPath (unset: "Dravo" in the user's configuration folder). Only
// what was written is saved, in the last layer; in administrator mode that is the last reference folder.
//
// What the user chooses is kept with Keep and KeepAll: they know what shows without being stored, and what other programs of
// his have saved meanwhile.
class LYRSettingRepository : public LYRBaseUnknown {
  LYR_CLASS(LYRSettingRepository)
 public:
  LYR_EVENT(Updated)  // after a Commit or SaveRepository, when values are others than at the last one; also by another program

  // One object a name, kept by the library; null when the name is not a plain one.
  static LYRSettingRepository* GetRepository(const LYRString& name);

  bool Exists() const;  // holds any key
  // The type is "int", "double", "LYRString", "LYRUnicodeString", or a class name.
  int IsPresent(const LYRString& key, const char* type = nullptr) const;
  bool IsOwn(const LYRString& key) const;  // it was written here: no value of the layers below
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
  HRESULT ReadObject(const LYRString& key, LYRBaseUnknown* fill) const;    // a component that answers LYRMarshallableCorba
  HRESULT WriteObject(const LYRString& key, LYRBaseUnknown* object);       // null: none, whatever the layers below say
  static LYRBinary GetStoredForm(LYRBaseUnknown* object);                  // to compare two of them; empty: it has none
  HRESULT DeleteAttr(const LYRString& key);  // takes back what was written: a value of the layers below shows again
  LYRListValLYRString GetAttributeNames() const;

  // From now on Get(key, otherwise) answers `value`. What shows without being stored is not stored. Saved as Set is.
  template <class T>
  HRESULT Keep(const LYRString& key, const T& value, const T& otherwise);

  // Lists, and values that belong together: `change` edits what all programs of the user have saved by now; the result is saved
  // before another one can write, and answered. `keys`: all that it is stored under, # for any number. `read` runs twice, and
  // answers the shipped state when the user has stored nothing.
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

  HRESULT Commit();
  HRESULT SaveRepository();  // to disk, with everything written so far, committed or not; nothing new: the file stays untouched
  static LYRListValLYRString SaveAll();  // whatever nobody has saved yet; answers the names of those that could not be written

  static LYRUnicodeString GetUserFolder();  // for the files of the user; the first one that is written makes it
  static char GetMode();                    // 'a' administrator, 'u' user
  static void SetMode(char mode);

 private:
  // Begins with what other programs of the user have saved; they cannot save while it lasts. Such steps may nest.
  void InTurn(const std::function<void()>& step);
  void DeleteOwn(const LYRListValLYRString& keys);

  explicit LYRSettingRepository(const LYRString& name);
  ~LYRSettingRepository() override;

  struct Store;
  std::unique_ptr<Store> _store;
};
