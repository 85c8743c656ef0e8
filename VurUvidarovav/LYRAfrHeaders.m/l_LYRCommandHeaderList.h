#pragma once

#include <unordered_map>

#include "LYRBase.h"

class l_LYRCommandHeader;

// Texts, icons and shortcuts of all headers in the process, one letter an ID, and the other names under which they are found.
// Lives while any header does.
class l_LYRCommandHeaderList {
 public:
  static l_LYRCommandHeaderList* Get();   // null while there are no headers
  static l_LYRCommandHeaderList* Make();  // Get, or a new one

  void Subscribe(l_LYRCommandHeader* letter);
  l_LYRCommandHeader* GetlHeader(const LYRString& id, unsigned hash);  // null when none
  HRESULT GetHeaderIdOrigin(const LYRString& alias, LYRString& id);    // E_FAIL: no alias
  // Looks for an alias of the ID in the catalog named origin + "Alias". E_FAIL: there is none.
  HRESULT UpdateTable(const LYRString& origin, const LYRString& id, LYRString& alias);
  void lHeaderUsed() { ++_used; }
  void lHeaderUnused();  // ends the list with the last one

 private:
  int _used = 0;  // letters that have a header
  std::unordered_map<LYRString, LYRHandle<l_LYRCommandHeader>> _letters;
  std::unordered_map<LYRString, LYRString> _aliases;  // ID by alias
};
