#pragma once

#include "LYRPAfrProfileModel.h"

// Writes the values of an administrator's profile to the user's settings. The files of profiles stand in the folders "Profile"
// beside the catalogs.
class LYRPAfrProfileServices {
 public:
  // Applies the profile of this user at his first start, or at each one while the variable LYRPAfrForceProfile is set. Call it
  // before anything reads the settings that a profile gives.
  static void ApplyUserProfile();

  // Applies a profile that GetProfileList knows, or "ProfileTest" and "ProfileTest1". Variables that could not be applied are
  // noted in "UserProfilePreferences" and, without atStart, shown to the user; the others are applied, and the answer is S_OK.
  // E_FAIL: nothing was applied, as always with atStart and without forced, except for those two.
  HRESULT ApplyProfile(const LYRUnicodeString& name, int atStart, int forced);
  HRESULT ApplyProfile(const LYRPAfrMasterProfile* master, const LYRPAfrProfile* profile, int quiet);  // 1: no box for failures

  // Adds the declared profiles that have a file. E_FAIL: none are declared; names may get that of the default profile then.
  HRESULT GetProfileList(LYRListValLYRUnicodeString& names);

  // Apply one variable. item: the element of "MasterProfile" that declares it. Each function wants an item of its own class, and
  // else answers E_FAIL: LYRPAfrSettings, LYRPAfrPreferences, LYRPAfrIProfile.
  HRESULT ApplySetting(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  HRESULT ApplyPreference(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  HRESULT ApplyIProfile(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  // The value of the variable, else that of the item. In each, the value for GetOs goes before the default one.
  LYRUnicodeString GetValue(const LYRPAfrItem* item, const LYRPAfrVariable* variable);
  LYRUnicodeString GetOs();  // "win_b64" on every system: profiles are written for that one

  // Fills the object, a LYRPAfrMasterProfile or LYRPAfrProfile, from the template of that name. Answers the root; empty: there
  // is no such file or template.
  LYRBaseUnknown_var CreateSYPView(LYRBaseUnknown* object, const LYRUnicodeString& file, const LYRUnicodeString& templateName);
  LYRString PAfrProfileFolder();  // folders with ';' between

 private:
  HRESULT WriteError(const LYRUnicodeString& profile, int quiet);

  LYRHandle<LYRSYPStyleProcessor> _processor = LYRNew<LYRSYPStyleProcessor>();  // knows one file at a time
  LYRListValLYRUnicodeString _failed;
};
