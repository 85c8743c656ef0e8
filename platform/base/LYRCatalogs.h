// Texts for the user (Name.msg) and icon names and other resources (Name.rsc), in lines "key = value".
// The environment variable LYRMsgCatalogPath lists folders. A catalog comes from the first folder that has it. There, a key
// is looked up in the user's language (German/Name.msg) first, then in English/Name.msg, then in Name.msg. Loaded once; a catalog
// that does not exist is remembered too.
#pragma once

#include <memory>

#include "LYRCodes.h"
#include "LYRUnicodeString.h"

struct LYRCatalogFile;

// A text with places "/p1" ... "/p9". It is never a printf format.
class LYRMsg {
 public:
  bool IsEmpty() const { return _text.IsEmpty(); }
  int GetParameterCount() const;  // the highest place
  // A place without a parameter is left out.
  LYRUnicodeString BuildMessage(const LYRUnicodeString* params = nullptr, int count = 0) const;

 private:
  friend class LYRMsgCatalog;
  LYRUnicodeString _text;
};

class LYRMsgCatalog {
 public:
  // With `folder`, LoadMsgCatalog reads only the file in that folder, and no translation. `folder` may be a web address.
  HRESULT LoadMsgCatalog(const LYRString& name, const LYRUnicodeString* folder = nullptr);
  HRESULT GetCatalogMsg(const LYRString& key, LYRMsg& out) const;  // S_OK also for an empty text
  LYRString GetError() const { return _error; }                    // "Catalog NAME not found" after a failed load, else ""
  // The next LoadMsgCatalog(name) reads the files again. LoadMsgCatalog(name, folder) does not.
  static void UnloadMsgCatalog(const LYRString& name);
  static LYRUnicodeString BuildMessage(const LYRString& catalog, const LYRString& key, const LYRUnicodeString* params = nullptr,
                                       int count = 0,
                                       const LYRUnicodeString& otherwise = "");  // otherwise: catalog or key missing

 private:
  std::shared_ptr<const LYRCatalogFile> _file;
  LYRString _error;
};

class LYRRscCatalog {
 public:
  HRESULT LoadRscCatalog(const LYRString& name);
  HRESULT GetResource(const LYRString& key, LYRString& out) const;  // missing key: E_FAIL and an empty text
  LYRString GetError() const { return _error; }
  static LYRString BuildResource(const LYRString& catalog, const LYRString& key, const LYRString& otherwise = "");

 private:
  std::shared_ptr<const LYRCatalogFile> _file;
  LYRString _error;
};
