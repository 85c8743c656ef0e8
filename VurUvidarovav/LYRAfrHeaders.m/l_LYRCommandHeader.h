#pragma once

#include "LYRBase.h"

class LYRCommandHeader;

// What the user sees of a command, shared by all headers of its ID: texts, icons, helps, shortcut. Read from the catalogs of
// its first header when somebody asks, once; what the user changed wins, and is written back while he customises.
class l_LYRCommandHeader : public LYRCallbackManager {
  LYR_CLASS(l_LYRCommandHeader)
 public:
  l_LYRCommandHeader(const LYRString& id, unsigned hash);

  LYR_EVENT(Generic)
  LYR_EVENT(SetIconEvent)
  LYR_EVENT(SetTitleEvent)
  LYR_EVENT(SetAcceleratorEvent)
  LYR_EVENT(SetUserAliasEvent)

  void AddHeader(LYRCommandHeader* header);
  int RemoveHeader(LYRCommandHeader* header);  // answers how many are left

  const LYRString& GetID() const { return _id; }
  unsigned GetHashKey() const { return _hash; }
  const LYRString& GetAlias() const { return _alias; }
  void SetAlias(const LYRString& alias) { _alias = alias; }

  const LYRUnicodeString& GetTitle();
  void SetTitle(const LYRUnicodeString& title);
  const LYRUnicodeString& GetUserAlias();
  void SetUserAlias(const LYRUnicodeString& alias);
  const LYRUnicodeString& GetAccelerator();
  void SetAccelerator(const LYRUnicodeString& keys);
  const LYRString& GetIconName(int state);
  void SetIconName(const LYRString& name, int state);
  const LYRUnicodeString& GetHelp();
  const LYRUnicodeString& GetShortHelp();
  void SetShortHelp(const LYRUnicodeString& text);
  const LYRUnicodeString& GetDialogLongHelp();
  const LYRUnicodeString& GetContextualHelp();
  const LYRString& GetHelpRsc();
  const LYRString& GetShortHelpIconName();
  const LYRString& GetLongHelpIconName();
  const LYRUnicodeString& GetCategory();
  const LYRString& GetOptionPage();

  // 0 found; 1 not, value unchanged.
  int GetResourceValue(const LYRString& key, LYRString& value);
  int GetResourceValue(const LYRString& key, LYRUnicodeString& value);

  struct ImageSize {  // of a help picture; what lies outside 150 to 300 by 75 to 200 is not taken
    unsigned width = 150, height = 75;
    void Set(unsigned newWidth, unsigned newHeight);
  };
  // What needs neither reading nor an event.
  LYRUnicodeString defaultTitle, defaultUserAlias, defaultAccelerator;
  const LYRString& GetDefaultIconName(int state) const;
  ImageSize shortHelpImageSize, longHelpImageSize;
  void SetHelp(const LYRUnicodeString& text) { _help = text; }
  void SetHelpRsc(const LYRString& catalog) { _helpRsc = catalog; }
  void SetContextualHelp(const LYRUnicodeString& id) { _contextualHelp = id; }
  void SetDialogLongHelp(const LYRUnicodeString& text) { _dialogLongHelp = text; }
  void SetShortHelpIconName(const LYRString& name) { _shortHelpImage = name; }
  void SetLongHelpIconName(const LYRString& name) { _longHelpImage = name; }
  void SetCategory(const LYRUnicodeString& category) { _category = category; }

 private:
  LYRString _id;
  unsigned _hash;
  LYRString _alias, _helpRsc, _shortHelpImage, _longHelpImage, _optionPage;
  LYRUnicodeString _title, _userAlias, _accelerator, _help, _contextualHelp, _shortHelp, _dialogLongHelp, _category;
};
