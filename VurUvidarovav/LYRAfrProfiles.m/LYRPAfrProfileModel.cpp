/*
 * Declares the elements that profile files may hold and ties the names used there to members of
 * the classes. The Append methods of the two lists decide which child elements a template may
 * contain, and GetValue picks the value for one system out of those read.
 */
#include "LYRPAfrProfileModel.h"

#include "LYRDeclarativeChildren.h"
#include "LYRSYPCollections.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRPAfrItem, LYRBaseUnknown)
LYR_MEMBERS(LYRPAfrItem, LYRBaseUnknown) {
  Creator();
  Field("vname", &LYRPAfrItem::vname);
  // Each name becomes a property backed by the entry of the same name in values. The getter uses
  // operator[], so reading a missing value leaves an empty entry behind.
  for (const char* system : {"default", "intel_a", "win7_a64", "winsrv_a64", "win_b64", "aix_a", "aix_b", "aix_a64", "linux_a64",
                             "linux_b64", "macos_64", "ios", "hpux_b"}) {
    Property(
        system, [system](LYRPAfrItem& item) { return item.values[system]; },
        [system](LYRPAfrItem& item, const LYRUnicodeString& value) { item.values[system] = value; });
  }
}

// An empty entry counts as missing. With "win_b64" empty and "default" set to "1", asking for
// "win_b64" answers "1". The static empty string keeps the returned reference valid when neither
// has text.
const LYRUnicodeString& LYRPAfrItem::GetValue(const LYRUnicodeString& system) const {
  static const LYRUnicodeString none;
  for (const LYRUnicodeString& key : {system, LYRUnicodeString("default")}) {
    const auto found = values.find(key);
    if (found != values.end() && !found->second.IsEmpty()) return found->second;
  }
  return none;
}

LYR_DEFINE_CLASS(LYRPAfrVariable, LYRPAfrItem)
LYR_MEMBERS(LYRPAfrVariable, LYRPAfrItem) { Creator(); }

LYR_DEFINE_CLASS(LYRPAfrSettings, LYRPAfrItem)
LYR_MEMBERS(LYRPAfrSettings, LYRPAfrItem) {
  Creator();
  Field("file", &LYRPAfrSettings::file);
  Field("type", &LYRPAfrSettings::type);
}

LYR_DEFINE_CLASS(LYRPAfrPreferences, LYRPAfrItem)
LYR_MEMBERS(LYRPAfrPreferences, LYRPAfrItem) {
  Creator();
  Field("file", &LYRPAfrPreferences::file);
  Field("type", &LYRPAfrPreferences::type);
}

LYR_DEFINE_CLASS(LYRPAfrIProfile, LYRPAfrItem)
LYR_MEMBERS(LYRPAfrIProfile, LYRPAfrItem) { Creator(); }

LYR_DEFINE_CLASS(LYRPAfrMasterProfileList, LYRBaseUnknown)
LYR_MEMBERS(LYRPAfrMasterProfileList, LYRBaseUnknown) {
  Creator();
  Field("Profiles", &LYRPAfrMasterProfileList::profiles);
}

LYR_DEFINE_CLASS(LYRPAfrMasterList, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPCollection, LYRPAfrMasterList)
LYR_MEMBERS(LYRPAfrMasterList, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRPAfrMasterList::Append(const LYRBaseUnknown_var& element) {
  if (LYRIsExactly(element, "LYRPAfrMasterProfileList")) {
    _profiles = element;
    return S_OK;
  }
  // Declarations must answer S_OK although nothing is stored. An LYRPAfrVariable is refused here,
  // as it belongs in an LYRPAfrVariableList.
  for (const char* accepted : {"LYRPAfrPreferences", "LYRPAfrSettings", "LYRPAfrIProfile"}) {
    if (LYRIsExactly(element, accepted)) return S_OK;
  }
  return E_FAIL;
}

LYR_DEFINE_CLASS(LYRPAfrVariableList, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPCollection, LYRPAfrVariableList)
LYR_MEMBERS(LYRPAfrVariableList, LYRBaseUnknown) {
  Creator();
  Items();
}

HRESULT LYRPAfrVariableList::Append(const LYRBaseUnknown_var& element) {
  if (!LYRIsExactly(element, "LYRPAfrVariable")) return E_FAIL;
  _variables.Append(element);
  return S_OK;
}

// CreateSYPView hands over the template name through LYRISYPTemplate, so the class needs that
// adapter to be filled from a file.
LYR_DEFINE_CLASS(LYRPAfrMasterProfile, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPPresenter, LYRPAfrMasterProfile)
LYR_ADAPTER(LYRISYPTemplate, LYRPAfrMasterProfile)
LYR_MEMBERS(LYRPAfrMasterProfile, LYRBaseUnknown) { Creator(); }

LYR_DEFINE_CLASS(LYRPAfrProfile, LYRBaseUnknown)
LYR_ADAPTER(LYRISYPPresenter, LYRPAfrProfile)
LYR_ADAPTER(LYRISYPTemplate, LYRPAfrProfile)
LYR_MEMBERS(LYRPAfrProfile, LYRBaseUnknown) { Creator(); }
