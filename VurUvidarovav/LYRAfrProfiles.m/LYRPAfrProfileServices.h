#pragma once

#include "LYRPAfrProfileModel.h"

// Writes the values of an administrator's profile to the user's settings. The files of profiles stand in the folders "Profile"
// beside the catalogs.
class LYRPAfrProfileServices {
 public:
  static void ApplyUserProfile();  // the one of this user, once, before anything reads the settings that it gives

  // A listed profile, or one of the two for tests. At the start of the program only when it is forced, which the first start
  // does; the profiles for tests always. Variables that could not be applied are noted in "UserProfilePreferences" and, but at
  // the start, shown; the others are applied all the same.
  HRESULT ApplyProfile(const LYRUnicodeString& name, int atStart, int forced);
  HRESULT ApplyProfile(const LYRPAfrMasterProfile* master, const LYRPAfrProfile* profile, int quiet);

  HRESULT GetProfileList(LYRListValLYRUnicodeString& names);  // those that have a file; E_FAIL: none are declared

  // One variable, as its element in "Profile.xml" says.
  HRESULT ApplySetting(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  HRESULT ApplyPreference(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  HRESULT ApplyIProfile(LYRBaseUnknown* item, const LYRPAfrVariable* variable);
  // That of the variable before that of the item, and the system's before the default.
  LYRUnicodeString GetValue(const LYRPAfrItem* item, const LYRPAfrVariable* variable);
  LYRUnicodeString GetOs();

  // Fills the object, a LYRPAfrMasterProfile or LYRPAfrProfile, from the template of that name. Answers the root; empty: there
  // is no such file or template.
  LYRBaseUnknown_var CreateSYPView(LYRBaseUnknown* object, const LYRUnicodeString& file, const LYRUnicodeString& templateName);
  LYRString PAfrProfileFolder();  // folders with ';' between

 private:
  HRESULT WriteError(const LYRUnicodeString& profile, int quiet);

  LYRHandle<LYRSYPStyleProcessor> _processor = LYRNew<LYRSYPStyleProcessor>();  // knows one file at a time
  LYRListValLYRUnicodeString _failed;
};
