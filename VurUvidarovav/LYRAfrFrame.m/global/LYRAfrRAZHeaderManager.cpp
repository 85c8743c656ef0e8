/*
 * Keeps the known environments in two parallel lists, where the same position in titles and names
 * means the same environment. The current one is held by its title, and its name is looked up on
 * demand. Changes are announced as EnvironmentChange, and the chosen title is also stored in the
 * RAZSession repository.
 */
#include "LYRAfrRAZHeaderManager.h"

#include "LYRSettingRepository.h"

LYR_DEFINE_CLASS(LYRAfrRAZHeaderManager, LYRCallbackManager)
LYR_DEFINE_EVENT(LYRAfrRAZHeaderManager, EnvironmentChange)

namespace {

// What both getters return when they find nothing.
constexpr char kNone[] = "TST";
LYRSettingRepository* Preferences() { return LYRSettingRepository::GetRepository("RAZSession"); }

}  // namespace

LYRAfrRAZHeaderManager* LYRAfrRAZHeaderManager::GetRAZSessionPreferences() {
  static auto* manager = new LYRAfrRAZHeaderManager;
  return manager;
}

HRESULT LYRAfrRAZHeaderManager::AddEnvironment(const LYRUnicodeString& title, const LYRUnicodeString& name, int makeCurrent) {
  const bool isNew = !_names.Locate(name);
  if (isNew) {
    _titles.Append(title.IsEmpty() ? name : title);
    _names.Append(name);
  }
  // A successful SetCurrentEnvironment has already announced the change, so this avoids a second
  // announcement.
  if (!makeCurrent || FAILED(SetCurrentEnvironment(title))) EnvironmentModify();
  return isNew ? S_OK : E_FAIL;
}

// Titles are searched before names, so a string that is one environment's title and another's name
// removes the first. Position 0 means not found.
HRESULT LYRAfrRAZHeaderManager::RemoveEnvironment(const LYRUnicodeString& titleOrName) {
  int position = _titles.Locate(titleOrName);
  if (!position) position = _names.Locate(titleOrName);
  if (!position) return E_FAIL;
  _titles.RemovePosition(position);
  _names.RemovePosition(position);
  EnvironmentModify();
  return S_OK;
}

HRESULT LYRAfrRAZHeaderManager::SetCurrentEnvironment(const LYRUnicodeString& title) {
  if (!_titles.Locate(title)) return E_FAIL;
  _current = title;
  EnvironmentModify();
  Preferences()->Set("PreferredEnv", title);
  Preferences()->SaveRepository();
  return S_OK;
}

LYRUnicodeString LYRAfrRAZHeaderManager::GetInternalCurrentEnvironment() const {
  const int position = _titles.Locate(_current);
  return position ? _names[position] : LYRUnicodeString(kNone);
}

LYRUnicodeString LYRAfrRAZHeaderManager::GetPreferredEnvironment() const {
  return Preferences()->Get("PreferredEnv", LYRUnicodeString(kNone));
}

void LYRAfrRAZHeaderManager::EnvironmentModify() { Announce(EnvironmentChange()); }
