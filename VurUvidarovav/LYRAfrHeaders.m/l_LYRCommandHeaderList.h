#pragma once

#include <unordered_map>

#include "LYRBase.h"

class l_LYRCommandHeader;

// Holds the letters (l_LYRCommandHeader) of all headers in the process, one for each ID, and the aliases of the IDs. The list is
// deleted with the last header.
class l_LYRCommandHeaderList {
 public:
  static l_LYRCommandHeaderList* Get();                        // null while there are no headers
  static l_LYRCommandHeader* FindLetter(const LYRString& id);  // not by alias; null when none
  // `id` may be an alias, too. The letter is made when there is none.
  static l_LYRCommandHeader* GetLetter(const LYRString& id);

  HRESULT GetHeaderIdOrigin(const LYRString& alias, LYRString& id) const;  // E_FAIL: no alias
  // Reads the alias of the ID, "ID.Header" in the catalog named origin + "Alias", and remembers it. E_FAIL: there is none.
  // `origin`: LYRCommandHeader::GetOrigin.
  HRESULT UpdateTable(const LYRString& origin, const LYRString& id, LYRString& alias);
  static void AnnounceAccelerators();  // for all headers: a change of one shortcut can hide others, or let them show again
  // A letter calls lHeaderUsed for its first header, and lHeaderUnused when it has lost the last one. The list ends with the last
  // letter that has headers.
  static void lHeaderUsed(l_LYRCommandHeader* letter);
  static void lHeaderUnused();

 private:
  int _used = 0;  // letters that have a header
  std::unordered_map<LYRString, LYRHandle<l_LYRCommandHeader>> _letters;
  std::unordered_map<LYRString, LYRString> _aliases;  // ID by alias
};
