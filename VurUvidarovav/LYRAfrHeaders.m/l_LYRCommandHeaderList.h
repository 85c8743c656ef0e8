#pragma once

#include <unordered_map>

#include "LYRBase.h"

class l_LYRCommandHeader;

// The letters of all headers in the process, one an ID, and the other names under which the headers are found.
// Lives while there is any header.
class l_LYRCommandHeaderList {
 public:
  static l_LYRCommandHeaderList* Get();                        // null while there are no headers
  static l_LYRCommandHeader* FindLetter(const LYRString& id);  // null when none
  // Of the ID, or of the one that it is an alias of; new when there is none.
  static l_LYRCommandHeader* GetLetter(const LYRString& id);

  HRESULT GetHeaderIdOrigin(const LYRString& alias, LYRString& id) const;  // E_FAIL: no alias
  // Looks for an alias of the ID in the catalog named origin + "Alias". E_FAIL: it has none there.
  HRESULT UpdateTable(const LYRString& origin, const LYRString& id, LYRString& alias);
  static void AnnounceAccelerators();  // the user has chosen one: those of all commands may show otherwise now
  // A letter has its first header, or lost its last one. With the last letter in use the list ends.
  static void lHeaderUsed(l_LYRCommandHeader* letter);
  static void lHeaderUnused();

 private:
  int _used = 0;  // letters that have a header
  std::unordered_map<LYRString, LYRHandle<l_LYRCommandHeader>> _letters;
  std::unordered_map<LYRString, LYRString> _aliases;  // ID by alias
};
