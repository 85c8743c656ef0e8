/*
 * Builds and takes apart long help ids, strings in which marks such as ":ID:" and ":WHURL:" set
 * off the parts. LYRAfrBuildLongHelpId writes the marks in the order that LYRAfrDecodeLongHelpId
 * relies on, so the two must change together. The contextual help functions work out such an id
 * from a catalog or a dialog, or take it ready made, and register or unregister it with
 * LYRHelpIdToURL. The id is not kept here, so removal by catalog or dialog works it out again and
 * needs the same resources as the adding did.
 */
#include "GetNLSMessage.h"
#include "LYRAfrHelpServices.h"
#include "LYRCatalogs.h"
#include "LYRDialog.h"
#include "LYRHelpIdToURL.h"
#include "LYRInteractiveApplication.h"
#include "LYRSYP.h"

namespace {

// Pairs a mark with the field that takes its text; the member pointer lets one loop fill different
// fields.
struct Mark {
  const char* text;
  LYRUnicodeString LYRLongHelpId::*part;
};
// The last mark of a long help id comes first here: each one takes all that is left behind it.
constexpr Mark kMain[] = {
    {":DOCM:", &LYRLongHelpId::docModule}, {":EHURL:", &LYRLongHelpId::embedHelp}, {":MHURL:", &LYRLongHelpId::mainHelp}};
constexpr Mark kResource[] = {
    {":PHURL:", &LYRLongHelpId::panelHelp}, {":WHURL:", &LYRLongHelpId::webHelp}, {":ID:", &LYRLongHelpId::componentId}};
constexpr char kHelpRsc[] = ":HelpRsc:";

LYRString OwnOr(const LYRString& catalog, const LYRString& id, const char* key, const LYRString& otherwise) {
  // The entry for the id goes before the one for the whole catalog: for id "Box" and key "HelpId"
  // it tries "Box.HelpId", then "HelpId", then the fallback.
  for (const LYRString& name : {id + "." + key, LYRString(key)}) {
    const LYRString value = GetRSCMessage(catalog, name);
    if (!value.IsEmpty()) return value;
  }
  return otherwise;
}

// The long help id of a box, from the resources that it reads its texts from.
HRESULT GetDialogHelpId(LYRDialog* dialog, LYRUnicodeString& longHelpId) {
  if (!dialog) return E_FAIL;
  const LYRString name = dialog->GetResourceIdentifier();
  LYRUnicodeString catalog, id = name;
  if (FAILED(dialog->GetResourceValueFromKey((name + ".HelpRsc").CastToCharPtr(), catalog))) return S_FALSE;
  // The result is not checked: id already holds the name of the box, which serves when the lookup
  // writes nothing.
  dialog->GetResourceValueFromKey((name + ".HelpId").CastToCharPtr(), id);
  // This can find no help and leave longHelpId empty while S_OK is still returned, so callers must
  // test the id and not only the result.
  LYRAfrGetRscHelpId(LYRString(catalog), LYRString(id), longHelpId);
  return S_OK;
}

}  // namespace

// Cuts from the back: ":HelpRsc:C:ID:I:WHURL:w:PHURL:p" loses its prefix, then gives panelHelp
// "p", webHelp "w" and componentId "I", and what is left, "C", becomes helpRscValue. A mark that
// is absent leaves its field as it was.
LYRLongHelpId LYRAfrDecodeLongHelpId(const LYRUnicodeString& longHelpId) {
  LYRLongHelpId id;
  LYRUnicodeString rest = longHelpId;
  const auto cut = [&](const Mark& mark) {
    const int position = rest.SearchSubString(mark.text);
    if (position < 0) return;
    id.*mark.part = rest.SubString(position + LYRString(mark.text).GetLengthInChar());
    rest.Remove(position);
  };
  const int resource = rest.SearchSubString(kHelpRsc);
  if (resource < 0) {
    for (const Mark& mark : kMain) cut(mark);
    id.mainHelpId = rest;
  } else {
    // sizeof counts the closing null, hence the -1: 9 characters go for the mark, along with
    // whatever stood before it.
    rest.Remove(0, resource + int(sizeof kHelpRsc) - 1);
    for (const Mark& mark : kResource) cut(mark);
    id.helpRscValue = rest;
  }
  return id;
}

bool LYRAfrIsHelpCommandId(const LYRUnicodeString& longHelpId) {
  for (const char* id :
       {":HelpRsc:UserAssistanceHelpForCommands:ID:UAPanelHelpHdr", ":HelpRsc:VurUvidarovavHelpForCommands:ID:HelpTopics",
        ":HelpRsc:VurUvidarovavHelpForCommands:ID:AfrContextualHelpHdr"}) {
    // Position 0 means that the id starts with the text, so an id with ":WHURL:" or ":PHURL:"
    // parts behind it matches too.
    if (longHelpId.SearchSubString(id) == 0) return true;
  }
  return false;
}

LYRUnicodeString LYRAfrDecodeHelpPath(LYRUnicodeString path) {
  path.ReplaceSubString("\\", "/");
  path.ReplaceSubString("??", "/p");
  return path;
}

void LYRAfrFormatHelpText(LYRUnicodeString& text) { LYRSYP::FormatNLSResource(text); }

LYRUnicodeString LYRAfrBuildLongHelpId(const LYRString& catalog, const LYRString& helpCatalog, const LYRString& helpId) {
  const LYRUnicodeString web = LYRAfrDecodeHelpPath(LYRMsgCatalog::BuildMessage(helpCatalog, helpId + ".WebHelp"));
  const LYRUnicodeString panel = LYRAfrDecodeHelpPath(LYRMsgCatalog::BuildMessage(helpCatalog, helpId + ".PanelHelp"));
  // An empty id tells LYRAfrGetRscHelpId that there is no help; one kind of help is enough to get
  // an id.
  if (web.IsEmpty() && panel.IsEmpty()) return {};
  // The id names catalog, while the two paths were read from helpCatalog.
  LYRUnicodeString id = kHelpRsc + catalog + ":ID:" + helpId;
  if (!web.IsEmpty()) id += ":WHURL:" + web;
  if (!panel.IsEmpty()) id += ":PHURL:" + panel;
  return id;
}

HRESULT LYRAfrGetRscHelpId(const LYRString& catalog, const LYRString& id, LYRUnicodeString& longHelpId) {
  const LYRUnicodeString found =
      LYRAfrBuildLongHelpId(catalog, OwnOr(catalog, id, "HelpRsc", catalog), OwnOr(catalog, id, "HelpId", id));
  // The caller's longHelpId stays untouched when nothing is found.
  if (found.IsEmpty()) return S_FALSE;
  longHelpId = found;
  return S_OK;
}

HRESULT LYRAfrGetHelpResource(const LYRString& catalog, const LYRString& id, const LYRString& kind, LYRUnicodeString& text) {
  // Catalog "C" with id "Open" gives the keys "C.Open.HelpRsc" and "C.Open.HelpId"; with id "C"
  // they are "C.HelpRsc" and "C.HelpId".
  const LYRString component = id == catalog ? catalog : catalog + "." + id;
  const LYRString helpCatalog = GetRSCMessage(catalog, component + ".HelpRsc");
  if (!helpCatalog.IsEmpty()) {
    const LYRString helpId = GetRSCMessage(catalog, component + ".HelpId");
    LYRUnicodeString found = LYRMsgCatalog::BuildMessage(helpCatalog, (helpId.IsEmpty() ? id : helpId) + "." + kind);
    if (!found.IsEmpty()) {
      text = LYRAfrDecodeHelpPath(found);
      LYRAfrFormatHelpText(text);
      return S_OK;
    }
  }
  // Reached when there is no help catalog or it lacks the text. The component's own text is
  // returned as it stands, without path decoding or formatting.
  const LYRUnicodeString found = LYRMsgCatalog::BuildMessage(catalog, component + "." + kind);
  if (found.IsEmpty()) return S_FALSE;
  text = found;
  return S_OK;
}

HRESULT LYRAfrGetTooltipHelpId(LYRUnicodeString& longHelpId) {
  const auto* application = LYRInteractiveApplication::Get();
  if (!LYR_CHECK(application, "ExpressionCheck:Appli")) return E_FAIL;
  longHelpId = application->GetCurrentLongHelpId();
  return longHelpId.IsEmpty() ? S_FALSE : S_OK;
}

// Help for what is on the screen

HRESULT LYRAfrAddContextualHelp(const LYRUnicodeString& longHelpId) {
  LYRHelpIdToURL::RegisterHelpId(longHelpId);
  return S_OK;
}

HRESULT LYRAfrRemoveContextualHelp(const LYRUnicodeString& longHelpId) {
  LYRHelpIdToURL::UnregisterHelpId(longHelpId);
  return S_OK;
}

HRESULT LYRAfrAddContextualHelp(const LYRString& catalog, const LYRString& id) {
  LYRUnicodeString longHelpId;
  return LYRAfrGetRscHelpId(catalog, id, longHelpId) == S_OK ? LYRAfrAddContextualHelp(longHelpId) : S_FALSE;
}

HRESULT LYRAfrRemoveContextualHelp(const LYRString& catalog, const LYRString& id) {
  LYRUnicodeString longHelpId;
  // Having no id counts as success here, since there is nothing to unregister; the adding twin
  // returns S_FALSE.
  return LYRAfrGetRscHelpId(catalog, id, longHelpId) == S_OK ? LYRAfrRemoveContextualHelp(longHelpId) : S_OK;
}

HRESULT LYRAfrAddContextualHelp(LYRDialog* dialog) {
  LYRUnicodeString longHelpId;
  const HRESULT rc = GetDialogHelpId(dialog, longHelpId);
  if (!longHelpId.IsEmpty()) LYRHelpIdToURL::RegisterHelpId(longHelpId);
  return rc;
}

HRESULT LYRAfrRemoveContextualHelp(LYRDialog* dialog) {
  LYRUnicodeString longHelpId;
  const HRESULT rc = GetDialogHelpId(dialog, longHelpId);
  if (!longHelpId.IsEmpty()) LYRHelpIdToURL::UnregisterHelpId(longHelpId);
  return rc;
}
