/*
 * Hands out the one letter that all headers of a command ID share, and makes it on demand. The
 * list comes into being in GetLetter or lHeaderUsed; lHeaderUsed and lHeaderUnused, called in
 * pairs, count the letters in use, and the last one out deletes it. An alias leads to a letter
 * only after UpdateTable has read it from a catalog.
 */
#include "l_LYRCommandHeaderList.h"

#include "l_LYRCommandHeader.h"
#include "LYRCatalogs.h"
#include "LYRHashFrmString.h"

namespace {
l_LYRCommandHeaderList* lHeaders = nullptr;
}

l_LYRCommandHeaderList* l_LYRCommandHeaderList::Get() { return lHeaders; }

l_LYRCommandHeader* l_LYRCommandHeaderList::FindLetter(const LYRString& id) {
  if (!lHeaders) return nullptr;
  const auto found = lHeaders->_letters.find(id);
  return found == lHeaders->_letters.end() ? nullptr : found->second.Get();
}

l_LYRCommandHeader* l_LYRCommandHeaderList::GetLetter(const LYRString& id) {
  if (l_LYRCommandHeader* letter = FindLetter(id)) return letter;
  if (!lHeaders) lHeaders = new l_LYRCommandHeaderList;
  LYRString origin;
  // FindLetter knows IDs only. A known alias is turned into its ID here, and the second round
  // finds or makes the letter under that ID, so none is made under the alias.
  if (SUCCEEDED(lHeaders->GetHeaderIdOrigin(id, origin))) return GetLetter(origin);
  auto letter = LYRNew<l_LYRCommandHeader>(id, LYRHashFrmString(id.CastToCharPtr()));
  return lHeaders->_letters.emplace(id, letter).first->second.Get();
}

HRESULT l_LYRCommandHeaderList::GetHeaderIdOrigin(const LYRString& alias, LYRString& id) const {
  const auto found = _aliases.find(alias);
  if (found == _aliases.end()) return E_FAIL;
  id = found->second;
  return S_OK;
}

HRESULT l_LYRCommandHeaderList::UpdateTable(const LYRString& origin, const LYRString& id, LYRString& alias) {
  LYRRscCatalog catalog;
  if (FAILED(catalog.LoadRscCatalog(origin + "Alias"))) return E_FAIL;
  LYRString name;
  if (FAILED(catalog.GetResource(id + ".Header", name))) return E_FAIL;
  // An alias that is already in the table keeps its first ID, for emplace replaces nothing.
  if (name != id) _aliases.emplace(name, id);  // an ID that stood for itself would be looked up for ever
  alias = name;
  return S_OK;
}

void l_LYRCommandHeaderList::AnnounceAccelerators() {
  if (!lHeaders) return;
  const auto letters = lHeaders->_letters;  // a subscriber may end some of them
  for (const auto& [id, letter] : letters) letter->AnnounceAccelerator();
}

void l_LYRCommandHeaderList::lHeaderUsed(l_LYRCommandHeader* letter) {
  if (!lHeaders) lHeaders = new l_LYRCommandHeaderList;
  lHeaders->_letters.try_emplace(letter->GetID(), letter);  // the list may have ended since the letter was taken
  ++lHeaders->_used;
}

void l_LYRCommandHeaderList::lHeaderUnused() {
  if (--lHeaders->_used) return;
  // The pointer is null before the list goes, so code that runs while the letters are released
  // finds no list instead of half of one.
  delete std::exchange(lHeaders, nullptr);
}
