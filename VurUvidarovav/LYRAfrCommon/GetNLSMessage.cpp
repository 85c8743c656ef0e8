#include "GetNLSMessage.h"

#include "LYRAfrTraces.h"
#include "LYRCatalogs.h"

namespace {

void TraceMissing(const char* diagnostic, const LYRString& what) {
  LYRAfrHelpRscFullTrace.Print(" %s[%s]\n", diagnostic, what.CastToCharPtr());
}

}  // namespace

LYRUnicodeString GetNLSMessage(const LYRString& catalogName, const LYRString& key) {
  LYRMsgCatalog catalog;
  LYRMsg message;
  if (FAILED(catalog.LoadMsgCatalog(catalogName))) {
    TraceMissing(" WARNING GetNLSMessage: cannot load file", catalogName);
  } else if (FAILED(catalog.GetCatalogMsg(key, message)) || message.IsEmpty()) {
    TraceMissing(" WARNING GetNLSMessage: cannot find Id", key);
  } else {
    return message.BuildMessage();
  }
  return {};
}

LYRString GetRSCMessage(const LYRString& catalogName, const LYRString& key) {
  LYRRscCatalog catalog;
  LYRString value;
  if (FAILED(catalog.LoadRscCatalog(catalogName)))
    TraceMissing(" WARNING GetRSCMessage: cannot load file", catalogName);
  else if (FAILED(catalog.GetResource(key, value)))
    TraceMissing(" WARNING GetRSCMessage: cannot find Id", key);
  return value;
}
