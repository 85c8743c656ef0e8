#pragma once

#include "LYRPAfrProfileModel.h"

// Writes the values of an administrator's profile to the user's settings. The files of profiles stand in folders named
// "Profile", each beside a folder "msgcatalog".
class LYRPAfrProfileServices {
 public:
  // Applies the profile of this user at his first start, or at each one while the environment variable LYRPAfrForceProfile is
  // set. Call it before anything reads the settings that a profile gives.
  static void ApplyUserProfile();

  // Applies a profile that GetProfileList knows. With atStart 1 and forced 0 it does nothing. E_FAIL: nothing was applied.
  // S_OK also when some variables fail: they are noted in "UserProfilePreferences" and, with atStart 0, shown to the user.
  // "ProfileTest" and "ProfileTest1" are applied even if GetProfileList does not know them, and with forced 0, too.
  HRESULT ApplyProfile(const LYRUnicodeString& name, int atStart, int forced);
  HRESULT ApplyProfile(const LYRPAfrMasterProfile* master, const LYRPAfrProfile* profile, int quiet);  // 1: no box for failures

  // Adds the names of the declared profiles that have a file. E_FAIL: none are declared. Then it adds nothing, or the name
  // of the default profile, which is the text "Profile.Default" of the catalog "General".
  HRESULT GetProfileList(LYRListValLYRUnicodeString& names);

  // Apply one variable. item: the element of "MasterProfile" that declares it. E_FAIL also when item has the wrong class.
  HRESULT ApplySetting(LYRBaseUnknown* item, const LYRPAfrVariable* variable);     // item: an LYRPAfrSettings
  HRESULT ApplyPreference(LYRBaseUnknown* item, const LYRPAfrVariable* variable);  // item: an LYRPAfrPreferences
  HRESULT ApplyIProfile(LYRBaseUnknown* item, const LYRPAfrVariable* variable);    // item: an LYRPAfrIProfile
  // What variable->GetValue(GetOs()) answers or, if that is empty, item->GetValue(GetOs()).
  LYRUnicodeString GetValue(const LYRPAfrItem* item, const LYRPAfrVariable* variable);
  LYRUnicodeString GetOs();  // "win_b64" on every system: profiles are written for that one

  // Makes the objects of a template in a file such as "Profile.xml". Answers the root, and gives it to `object`, which is an
  // LYRPAfrMasterProfile or LYRPAfrProfile. Empty: there is no such file or template.
  LYRBaseUnknown_var CreateSYPView(LYRBaseUnknown* object, const LYRUnicodeString& file, const LYRUnicodeString& templateName);
  LYRString PAfrProfileFolder();  // folders with ';' between

 private:
  HRESULT WriteError(const LYRUnicodeString& profile, int quiet);

  LYRHandle<LYRSYPStyleProcessor> _processor = LYRNew<LYRSYPStyleProcessor>();  // holds the templates of the file read last
  LYRListValLYRUnicodeString _failed;
};
