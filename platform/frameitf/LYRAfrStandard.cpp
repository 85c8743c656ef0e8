/*
 * Reads and writes the values of a named standard, which an LYRSettingRepository keeps as typed
 * arrays under keys. Dots in the keys form a tree, which GetChildCount evaluates. Without a
 * repository, each method that reads or changes values answers E_FAIL.
 */
#include <algorithm>
#include <set>
#include <vector>

#include "LYRIStandard.h"
#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRAfrStandard, LYRIStandardManager)
LYR_ADAPTER(LYRIStandardValue, LYRAfrStandard)
LYR_ADAPTER(LYRIStandardManager, LYRAfrStandard)

namespace {

// All values of a key; empty when one of them is of another type.
template <class T>
std::vector<T> ReadAll(const LYRSettingRepository& values, const LYRString& key) {
  std::vector<T> all(values.GetCount(key));
  // A read that does not deliver the full count is dropped whole, so callers need to test only for
  // empty.
  if (!all.empty() && values.ReadSetting(key, all.data(), int(all.size())) != int(all.size())) all.clear();
  return all;
}

template <class T>
HRESULT GetValue(const LYRSettingRepository* values, const LYRString& key, int number, T& value) {
  if (!values) return E_FAIL;
  std::vector<T> all = ReadAll<T>(*values, key);
  // number counts from 1: with the values 5 and 7, number 2 gives 7, while 0 and 3 fail and leave
  // value untouched.
  if (number < 1 || number > int(all.size())) return E_FAIL;
  value = all[number - 1];
  return S_OK;
}

template <class T>
HRESULT SetFirstValue(LYRSettingRepository* values, const LYRString& key, const T& value) {
  if (!values) return E_FAIL;
  std::vector<T> all = ReadAll<T>(*values, key);
  // Only the first value changes: 5 and 7 become 9 and 7 when 9 is set. A key without readable
  // values of this type gets an array of one.
  if (all.empty()) all.resize(1);
  all[0] = value;
  return values->WriteSetting(key, all.data(), int(all.size()));
}

// True means that the type fitted, even when writing failed; the outcome of the write is in
// result.
template <class T>
bool Copy(LYRSettingRepository& values, const LYRString& from, const LYRString& to, HRESULT& result) {
  std::vector<T> all = ReadAll<T>(values, from);
  if (all.empty()) return false;
  result = values.WriteSetting(to, all.data(), int(all.size()));
  return true;
}

}  // namespace

LYRAfrStandard::LYRAfrStandard(const LYRString& name) : _values(LYRSettingRepository::GetRepository(name)) {}

HRESULT LYRAfrStandard::GetInt(const LYRString& key, int number, int& value) { return GetValue(_values, key, number, value); }

HRESULT LYRAfrStandard::GetReal(const LYRString& key, int number, double& value) { return GetValue(_values, key, number, value); }

HRESULT LYRAfrStandard::GetString(const LYRString& key, int number, LYRUnicodeString& value) {
  return GetValue(_values, key, number, value);
}

HRESULT LYRAfrStandard::GetReals(const LYRString& key, int room, double* values, int& count) {
  if (!_values) return E_FAIL;
  std::vector<double> all = ReadAll<double>(*_values, key);
  if (all.empty()) return E_FAIL;
  // count tells how many were copied, not how many exist: three values with room 2 give 2. A
  // negative room counts as 0.
  count = std::min(std::max(room, 0), int(all.size()));
  std::copy_n(all.begin(), count, values);
  return S_OK;
}

HRESULT LYRAfrStandard::SetInt(const LYRString& key, int value) { return SetFirstValue(_values, key, value); }
HRESULT LYRAfrStandard::SetString(const LYRString& key, const LYRUnicodeString& value) {
  return SetFirstValue(_values, key, value);
}

// Replaces the whole array, unlike SetInt and SetString, which keep the values after the first.
HRESULT LYRAfrStandard::SetReals(const LYRString& key, int count, const double* values) {
  return _values ? _values->WriteSetting(key, values, count) : E_FAIL;
}

// Counts the distinct direct children that have something below them. With "A.B.x", "A.B.y",
// "A.C.z" and "A.w", the key "A" has two, B and C. "A.w" alone would give S_OK with 0; no name
// below the key gives E_FAIL.
HRESULT LYRAfrStandard::GetChildCount(const LYRString& key, int& count) {
  if (!_values) return E_FAIL;
  // The dot at the end keeps "AB.x" from counting as a name below "A".
  const std::string prefix = std::string(key.CastToCharPtr()) + '.';
  bool any = false;
  std::set<std::string> children;
  for (const LYRString& attribute : _values->GetAttributeNames()) {
    const std::string name = attribute.CastToCharPtr();
    if (!name.starts_with(prefix)) continue;
    any = true;
    size_t end = name.find('.', prefix.size());
    if (end != std::string::npos) children.insert(name.substr(prefix.size(), end - prefix.size()));
  }
  if (!any) return E_FAIL;
  count = int(children.size());
  return S_OK;
}

HRESULT LYRAfrStandard::RemoveKey(const LYRString& key) { return _values ? _values->DeleteAttr(key) : E_FAIL; }

HRESULT LYRAfrStandard::CopyKey(const LYRString& from, const LYRString& to) {
  HRESULT result = E_FAIL;
  // The type of a key is not known beforehand, so each is tried until one fits. A failed write
  // also ends the chain, and its error is the answer. E_FAIL remains when no type fits.
  if (_values)
    Copy<int>(*_values, from, to, result) || Copy<double>(*_values, from, to, result) ||
        Copy<LYRUnicodeString>(*_values, from, to, result);
  return result;
}
