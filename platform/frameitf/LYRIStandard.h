#pragma once

#include "LYRBase.h"

class LYRSettingRepository;

// Graphic standards of an office (thicknesses, line types): one store of values under dotted keys, each key with values
// numbered from 1.

class LYRIStandardValue : public LYRBaseUnknown {
 public:
  // A Get function that finds no value fails, and leaves its output as it was.
  virtual HRESULT GetInt(const LYRString& key, int number, int& value) = 0;
  virtual HRESULT GetReal(const LYRString& key, int number, double& value) = 0;
  virtual HRESULT GetString(const LYRString& key, int number, LYRUnicodeString& value) = 0;
  // room: how many fit into `values`; count: how many were read.
  virtual HRESULT GetReals(const LYRString& key, int room, double* values, int& count) = 0;
  // SetInt and SetString write value number 1 of the key.
  virtual HRESULT SetInt(const LYRString& key, int value) = 0;
  virtual HRESULT SetString(const LYRString& key, const LYRUnicodeString& value) = 0;
  virtual HRESULT SetReals(const LYRString& key, int count, const double* values) = 0;
};
LYR_INTERFACE(LYRIStandardValue)

class LYRIStandardManager : public LYRIStandardValue {
 public:
  // Counts the groups of keys below `key`. With "A.B.X", "A.B.Y", "A.C.X" and "A.D", "A" has two: B and C. E_FAIL: nothing is
  // below `key`.
  virtual HRESULT GetChildCount(const LYRString& key, int& count) = 0;
  // RemoveKey and CopyKey take that one key, and leave those below it alone.
  virtual HRESULT RemoveKey(const LYRString& key) = 0;
  virtual HRESULT CopyKey(const LYRString& from, const LYRString& to) = 0;
};
LYR_INTERFACE(LYRIStandardManager)

class LYRIStandardUIObject : public LYRBaseUnknown {  // a panel that edits a standard
 public:
  virtual LYRIStandardManager* GetStandardManager() = 0;
};
LYR_INTERFACE(LYRIStandardUIObject)

// A standard whose values are in the setting repository `name`. They are on disk once that repository is saved.
class LYRAfrStandard : public LYRIStandardManager {
  LYR_CLASS(LYRAfrStandard)
 public:
  explicit LYRAfrStandard(const LYRString& name);
  HRESULT GetInt(const LYRString& key, int number, int& value) override;
  HRESULT GetReal(const LYRString& key, int number, double& value) override;
  HRESULT GetString(const LYRString& key, int number, LYRUnicodeString& value) override;
  HRESULT GetReals(const LYRString& key, int room, double* values, int& count) override;
  HRESULT SetInt(const LYRString& key, int value) override;
  HRESULT SetString(const LYRString& key, const LYRUnicodeString& value) override;
  HRESULT SetReals(const LYRString& key, int count, const double* values) override;
  HRESULT GetChildCount(const LYRString& key, int& count) override;
  HRESULT RemoveKey(const LYRString& key) override;
  HRESULT CopyKey(const LYRString& from, const LYRString& to) override;

 private:
  LYRSettingRepository* _values;  // null: no file can have that name
};
