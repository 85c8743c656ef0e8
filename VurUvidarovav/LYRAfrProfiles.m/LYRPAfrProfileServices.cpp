/*
 * Loads an administrator's profile, matches each of its variables with the declaration of that
 * name, and writes the value to a setting repository or runs an LYRIProfile step. ApplyUserProfile
 * decides at start whether a profile is due. ApplyProfile by name reads the profile and its
 * declarations from one file through CreateSYPView, and its overload then chooses the Apply method
 * by the class of the declaration. Names that fail gather in _failed for WriteError. CreateSYPView
 * resets the shared _processor for each file it finds.
 */
#include "LYRPAfrProfileServices.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

#include "LYRAfrFrameInterfaces.h"
#include "LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCreation.h"
#include "LYRDlgNotify.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRRecord.h"
#include "LYRSettingRepository.h"
#include "LYRSYPCollections.h"

namespace {

constexpr char kMasterFile[] = "Profile.xml", kMasterTemplate[] = "MasterProfile";

LYRUnicodeString Text(const char* key) { return LYRMsgCatalog::BuildMessage("General", key); }

// The number that the text begins with, whatever the user's locale. Blanks and a plus may stand before it.
template <class T>
bool Read(const LYRUnicodeString& text, T& number) {
  std::string_view characters = text.ConvertToChar();
  // For blank text the search answers npos, which min cuts to the length. The view is then empty
  // and from_chars reports an error.
  characters.remove_prefix(std::min(characters.find_first_not_of(" \t\r\n"), characters.size()));
  // from_chars does not accept a leading plus. "+-5" keeps its plus and so fails, instead of being
  // read as -5.
  if (characters.starts_with('+') && !characters.starts_with("+-")) characters.remove_prefix(1);
  // Text after the number is ignored: "12 mm" gives 12, and as an int "3.7" gives 3. A number out
  // of range for T fails.
  return std::from_chars(characters.begin(), characters.end(), number).ec == std::errc();
}

template <class T, class Written = T>
HRESULT WriteNumber(LYRSettingRepository* repository, const LYRString& key, const LYRUnicodeString& value) {
  T number = 0;
  // Without a readable number nothing is set, so the repository keeps what it had under this key.
  return Read(value, number) ? repository->Set(key, Written(number)) : E_FAIL;
}

// How the text of a value is stored for each type name in a declaration. For "boolean" everything
// but "false" counts as 1, even empty text; "char" takes the first character only; "long" is
// stored as an int.
constexpr struct {
  const char* name;
  HRESULT (*write)(LYRSettingRepository* repository, const LYRString& key, const LYRUnicodeString& value);
} kTypes[] = {
    {"boolean", [](auto* repository, auto& key, auto& value) { return repository->Set(key, unsigned(value != "false")); }},
    {"int", &WriteNumber<int>},
    {"uint", &WriteNumber<unsigned>},
    {"float", &WriteNumber<float>},
    {"text", [](auto* repository, auto& key, auto& value) { return repository->Set(key, LYRString(value.ConvertToChar())); }},
    {"double", &WriteNumber<double>},
    {"textUS", [](auto* repository, auto& key, auto& value) { return repository->Set(key, value); }},
    {"long", &WriteNumber<int>},
    {"char", [](auto* repository, auto& key, auto& value) { return repository->Set(key, *value.ConvertToChar()); }},
    {"short", &WriteNumber<int, short>},
};

HRESULT Write(const LYRPAfrPlace& place, const LYRUnicodeString& key, const LYRUnicodeString& value) {
  LYRSettingRepository* repository = LYRSettingRepository::GetRepository(place.file.ConvertToChar());
  if (!repository) return E_FAIL;
  // Stays E_FAIL when the declaration names a type that is not in kTypes.
  HRESULT rc = E_FAIL;
  for (const auto& type : kTypes)
    if (place.type == type.name) rc = type.write(repository, key.ConvertToChar(), value);
  repository->Commit();
  const HRESULT saved = repository->SaveRepository();
  // A failed conversion takes precedence over the result of saving.
  return FAILED(rc) ? rc : saved;
}

}  // namespace

void LYRPAfrProfileServices::ApplyUserProfile() {
  LYRSettingRepository* repository = LYRSettingRepository::GetRepository("UserProfileRepository");
  const auto save = [repository] {
    repository->Commit();
    repository->SaveRepository();
  };
  LYRUnicodeString name = repository->Get("ProfileName", LYRUnicodeString());
  const LYRRecord* record = LYRRecord::GetMain();
  // Sessions that are recorded or replayed do not count as a first start, so a profile does not
  // change the settings they run with unless it is forced.
  const bool isTest = record->IsCapture() || record->IsReplay() || LYRGetEnv("KMR_PWV_IN") || LYRGetEnv("KMR_PWV_OUT");
  const bool forced = LYRGetEnv("LYRPAfrForceProfile") != nullptr;
  const bool isAdministrator = LYRSettingRepository::GetMode() == 'a';  // what he stores counts for every user
  // Must be worked out before "ProfileCreated" is set below. For a new user the flag reads 0 and
  // first is true; at the next start it reads 1 and first is false. Forcing outweighs all the
  // other conditions.
  const bool first = forced || !(isTest || isAdministrator || repository->Get("ProfileCreated", 0));
  // The administrator's flag is not stored: it would count for every user, and none of them would
  // get a first start. For others it is set before the profile is applied, so a failure is not
  // tried again at the next start.
  if (!isAdministrator) {
    repository->Set("ProfileCreated", 1);
    save();
  }
  const char* prescribed = LYRGetEnv("LYRPAfrDefaultProfile");
  if (first && prescribed && *prescribed) name = prescribed;
  if (name.IsEmpty() || (!forced && name == Text("Profile.Default"))) return;
  // When first is false, this applies nothing except the two test profiles.
  LYRPAfrProfileServices().ApplyProfile(name, 1, first);
  repository->Set("ProfileName", name);
  save();
}

LYRString LYRPAfrProfileServices::PAfrProfileFolder() {
  LYRString folders = LYRGetEnv("LYRMsgCatalogPath");
  // The profile folders are derived from the catalog path: a folder "x/msgcatalog" becomes
  // "x/Profile".
  folders.ReplaceSubString("msgcatalog", "Profile");
  return folders;
}

LYRUnicodeString LYRPAfrProfileServices::GetOs() { return "win_b64"; }  // the one that profiles are written for

HRESULT LYRPAfrProfileServices::GetProfileList(LYRListValLYRUnicodeString& names) {
  const auto master = LYRNew<LYRPAfrMasterProfile>();
  CreateSYPView(master.Get(), kMasterFile, kMasterTemplate);
  const LYRPAfrMasterList* list = master->GetList();
  const LYRPAfrMasterProfileList* declared = list ? list->GetProfiles() : nullptr;
  if (!declared) return E_FAIL;
  if (declared->profiles.IsEmpty()) {
    names.Append(Text("Profile.Default"));
    return E_FAIL;
  }
  // Declared names without a file are dropped silently. From "Office;Home" with only "Office.xml"
  // present, just "Office" is added, and the answer is still S_OK.
  for (const LYRUnicodeString& name : LYRGetMembers(declared->profiles, ";"))
    if (LYRIsPlainName(name) && !LYRFindPath("resources/Profile/" + name + ".xml", LYRGetEnv("LYRInstallPath")).IsEmpty())
      names.Append(name);
  return S_OK;
}

LYRBaseUnknown_var LYRPAfrProfileServices::CreateSYPView(LYRBaseUnknown* object, const LYRUnicodeString& file,
                                                         const LYRUnicodeString& templateName) {
  const LYRUnicodeString path = LYRIsPlainName(file) ? LYRFindPath(file, PAfrProfileFolder()) : "";
  if (path.IsEmpty()) return nullptr;
  // Drops the templates of the file read before, so that a template missing from this file is not
  // taken from that one.
  _processor->ResetResources();
  _processor->AddResources(path, 1);
  // The name has to be set before Generate, which makes the objects of the template that the
  // object asks for.
  if (const LYRISYPTemplate_var wish = object) wish->SetTemplateName(templateName);
  return _processor->Generate(object);
}

HRESULT LYRPAfrProfileServices::ApplyProfile(const LYRUnicodeString& name, int atStart, int forced) {
  const bool isForTests = name == "ProfileTest" || name == "ProfileTest1";
  LYRListValLYRUnicodeString names;
  // The result can be ignored: after a failure, names is empty or holds just the default profile,
  // and Locate decides.
  GetProfileList(names);
  if (!isForTests && !names.Locate(name)) return E_FAIL;
  if (!isForTests && atStart && !forced) return E_FAIL;

  // The variables are declared in the file that has the profile.
  for (const LYRUnicodeString& file : {LYRUnicodeString(kMasterFile), name + ".xml"}) {
    const auto profile = LYRNew<LYRPAfrProfile>();
    // A profile "Office" that is not a template in "Profile.xml" is looked for in "Office.xml"
    // next.
    if (!CreateSYPView(profile.Get(), file, name)) continue;
    const auto master = LYRNew<LYRPAfrMasterProfile>();
    // Once the profile is found, its declarations must come from the same file. The other file is
    // not tried for them.
    if (!CreateSYPView(master.Get(), file, kMasterTemplate)) return E_FAIL;
    return ApplyProfile(master.Get(), profile.Get(), atStart);
  }
  return E_FAIL;
}

HRESULT LYRPAfrProfileServices::ApplyProfile(const LYRPAfrMasterProfile* master, const LYRPAfrProfile* profile, int quiet) {
  const LYRPAfrVariableList* list = profile ? profile->GetList() : nullptr;
  const LYRSYPTemplateData* declared = master ? master->GetTemplateData() : nullptr;
  if (!list || !list->GetVariables().Size() || !declared) return E_FAIL;

  constexpr struct {
    const char* type;
    HRESULT (LYRPAfrProfileServices::*apply)(LYRBaseUnknown*, const LYRPAfrVariable*);
  } kinds[] = {{"LYRPAfrSettings", &LYRPAfrProfileServices::ApplySetting},
               {"LYRPAfrPreferences", &LYRPAfrProfileServices::ApplyPreference},
               {"LYRPAfrIProfile", &LYRPAfrProfileServices::ApplyIProfile}};
  // Failures of an earlier call on the same object must not be reported again.
  _failed.RemoveAll();
  for (const LYRHandle<LYRPAfrVariable>& variable : list->GetVariables()) {
    // A variable that is not declared gives null. It is skipped and does not count as failed.
    LYRBaseUnknown* item = declared->FindFromName(variable->vname);
    for (const auto& kind : kinds)
      if (item && item->IsAKindOf(kind.type) && FAILED((this->*kind.apply)(item, variable.Get())))
        _failed.Append(variable->vname);
  }
  if (_failed.Size()) WriteError(profile->GetTemplateName(), quiet);
  return S_OK;
}

LYRUnicodeString LYRPAfrProfileServices::GetValue(const LYRPAfrItem* item, const LYRPAfrVariable* variable) {
  if (!item || !variable) return "";
  // Any value in the profile beats the declaration, even a general one: "default" 2 in the
  // variable wins over "win_b64" 5 in the declaration.
  const LYRUnicodeString& value = variable->GetValue(GetOs());
  return value.IsEmpty() ? item->GetValue(GetOs()) : value;
}

HRESULT LYRPAfrProfileServices::ApplySetting(LYRBaseUnknown* item, const LYRPAfrVariable* variable) {
  const auto* setting = LYRSysDynamicCast<LYRPAfrSettings>(item);
  return setting && variable ? Write(*setting, variable->vname, GetValue(setting, variable)) : E_FAIL;
}

// Preferences and LYRIProfile steps are also printed on standard output, for authors of profiles.
HRESULT LYRPAfrProfileServices::ApplyPreference(LYRBaseUnknown* item, const LYRPAfrVariable* variable) {
  const auto* preference = LYRSysDynamicCast<LYRPAfrPreferences>(item);
  if (!preference || !variable) return E_FAIL;
  const LYRUnicodeString value = GetValue(preference, variable);
  std::printf("%s%s", value.ConvertToChar(), preference->type.ConvertToChar());
  return Write(*preference, variable->vname, value);
}

HRESULT LYRPAfrProfileServices::ApplyIProfile(LYRBaseUnknown* item, const LYRPAfrVariable* variable) {
  if (!item || !item->IsAKindOf("LYRPAfrIProfile") || !variable) return E_FAIL;
  std::printf("%s", variable->vname.ConvertToChar());
  // A variable "X" needs an extension named "UP_X". Without one the result is E_FAIL, and the
  // variable is listed among the failures.
  const LYRIProfile_var step = LYRExtensionOf<LYRIProfile>(LYRString("UP_") + variable->vname.ConvertToChar());
  return step ? step->Apply() : E_FAIL;
}

HRESULT LYRPAfrProfileServices::WriteError(const LYRUnicodeString& profile, int quiet) {
  LYRSettingRepository* record = LYRSettingRepository::GetRepository("UserProfilePreferences");
  record->Set("ProfileName", profile);
  record->Set("ErrorlistSize", _failed.Size());
  record->WriteSetting("ErrorList", _failed.begin(), _failed.Size());
  const HRESULT rc = record->SaveRepository();
  // The failures are stored by now, so a quiet call loses only the box. ApplyProfile passes
  // atStart as quiet, which keeps the start free of a blocking message.
  if (quiet) return rc;

  LYRUnicodeString text = Text("Profile.Error.Message") + "\n";
  for (const LYRUnicodeString& name : _failed) text += name + "\n";
  auto* box = new LYRDlgNotify(LYRApplicationFrame::FindMainWindow(), "Profile", LYRDlgWarning);
  box->DisplayBlocked(text, Text("Profile.Error.Title"));
  // The box is given up by request and not by delete, so it must not be used after this.
  box->RequestDelayedDestruction();
  return rc;
}
