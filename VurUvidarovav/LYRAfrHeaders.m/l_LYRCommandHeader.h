#pragma once

#include <optional>
#include <vector>

#include "LYRBase.h"

class LYRCommandHeader;

// A value that the program gives, and that the user can replace by his own. Neither changes what the other has set.
template <class T>
struct LYRChoosable {
  T given;
  bool byProgram = false;   // given by code: catalogs that are read later do not replace it
  std::optional<T> chosen;  // by the user's hand
  const T& Get() const { return chosen ? *chosen : given; }
};

// What the user sees of a command, shared by all headers of its ID: texts, icons, helps, shortcut. Read from the catalogs of
// its first header when somebody asks. What is set while LYRByUser is true is the user's choice: it wins, and is stored.
// LYRCommandHeader has functions of the same names, and explains them.
class l_LYRCommandHeader : public LYRBaseUnknown {
  LYR_CLASS(l_LYRCommandHeader)
 public:
  l_LYRCommandHeader(const LYRString& id, unsigned hash);

  // Adds the header behind the others. It goes in front of them only if `clone` is false and the class of the first one is
  // LYRCommandHeader itself. The texts come from the catalogs of the first header.
  void AddHeader(LYRCommandHeader* header, bool clone);
  int RemoveHeader(LYRCommandHeader* header);  // answers how many are left
  void ResourceFileChanged() { _unread = true; }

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
  void AnnounceAccelerator();  // tells the reps that keys may have changed
  void ForgetChoices();        // what the user has chosen, also in the settings
  void ReleaseHeaders();       // takes the command out of all tables, for the user has deleted it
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

  // Tried in each catalog F of the first header: "F.ID.key", then "F.key". 0 found; 1 not, value unchanged.
  int GetResourceValue(const LYRString& key, LYRString& value) const;
  int GetResourceValue(const LYRString& key, LYRUnicodeString& value) const;

  struct ImageSize {  // of a help picture
    unsigned width = 150, height = 75;
    void Set(unsigned newWidth, unsigned newHeight);  // ignored outside of 150 to 300 by 75 to 200
  };
  ImageSize shortHelpImageSize, longHelpImageSize;
  // Without the user's choices
  const LYRUnicodeString& GetDefaultTitle() const { return _title.given; }
  const LYRUnicodeString& GetDefaultUserAlias() const { return _userAlias.given; }
  const LYRUnicodeString& GetDefaultAccelerator() const;
  const LYRString& GetDefaultIconName(int state) const;

  // Catalogs that are read later win over these values.
  void SetHelp(const LYRUnicodeString& text) { _help = text; }
  void SetHelpRsc(const LYRString& catalog) { _helpRsc = catalog; }
  void SetContextualHelp(const LYRUnicodeString& id) { _contextualHelp = id; }
  void SetDialogLongHelp(const LYRUnicodeString& text) { _dialogLongHelp = text; }
  void SetShortHelpIconName(const LYRString& name) { _shortHelpImage = name; }
  void SetLongHelpIconName(const LYRString& name) { _longHelpImage = name; }
  void SetCategory(const LYRUnicodeString& category) { _category = category; }

  static LYRString GetCurrentWorkshop();  // whose shortcuts are bound now; "Global" while there is none

 private:
  enum IconKind { Normal, SecondNormal, Pressed, SecondPressed, Focused, IconKinds };
  struct Member {
    LYRCommandHeader* header;
    LYRString workshop;  // that was current when it joined
  };

  void Announce(LYRCallbackEvent event, LYRNotification* n = nullptr);  // by all headers of the ID, so that every rep hears it
  static IconKind KindOf(int state);
  std::vector<LYRString> GetResourceFiles() const;
  void Load();
  void LoadChoices();
  void LoadHelp();
  void LoadHelpFrom(const LYRString& catalog);
  void LoadIcons();
  void LoadAccelerator();
  void BindAccelerator() const;  // binds _givenKeys in the workshop of each Member
  LYRUnicodeString DescribeOrigin() const;
  void TrackAccelerator(const LYRUnicodeString& keys, const char* how) const;

  const LYRString _id;
  const unsigned _hash;
  std::vector<Member> _headers;
  bool _unread = true;
  std::optional<std::vector<LYRString>> _readFrom;  // the catalogs

  LYRString _alias, _helpRsc, _shortHelpImage, _longHelpImage, _optionPage;
  LYRUnicodeString _help, _contextualHelp, _shortHelp, _dialogLongHelp, _category;
  LYRChoosable<LYRUnicodeString> _title, _userAlias;
  LYRUnicodeString _givenKeys;  // those that the user chose are with LYRAfrAcceleratorManager
  LYRChoosable<LYRString> _icons[IconKinds];
};
