/*
 * Writes small HTML files that send the browser on to a help page. SetPanelHelp and SetAppHelp
 * mark the kind of the next request; GenerateHelpProxyFiles consumes those marks, builds the full
 * address, stores file and address in one shared record and writes the file. LYRGetLastHelpProxy
 * reads that record, so it has to be called after the generation it asks about.
 * RemoveHelpProxyFiles deletes the files of this process.
 */
#include "LYRHelpRedirection.h"

#include <utility>

#include "LYRAfrHelpServices.h"
#include "LYRAfrTraces.h"
#include "LYRCatalogs.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRFrmContext.h"
#include "LYRHelpIdToURL.h"
#include "LYRReset.h"

namespace {

struct Redirection : LYRHelpProxy {     // the proxy file written last
  bool isPanel = false, isApp = false;  // the kind of the next one
};
Redirection& Next() {
  // Never deleted, so the record stays valid until the process ends, whatever the order in which
  // static objects are destroyed.
  static auto* const redirection = new Redirection;
  return *redirection;
}
LYRResetHook forget([] { Next() = Redirection(); });

// Encodes only characters that cannot stand in an address, or would end the quoted text around it.
LYRString Quote(const LYRUnicodeString& address) {
  const LYRString bytes(address);
  LYRString quoted;
  for (int i = 0; i < bytes.GetLengthInChar(); ++i) {
    const auto c = static_cast<unsigned char>(bytes[i]);
    const bool plain = c > ' ' && c < 0x7f && c != '"' && c != '<' && c != '>';
    // A space becomes %20 and the byte 0xE9 becomes %E9. The '%' itself passes unchanged, so
    // "a%20b" is not encoded twice.
    quoted += plain ? LYRString(reinterpret_cast<const char*>(&c), 1) : LYRString::BuildFromNum(int(c), "%%%02X");
  }
  return quoted;
}

}  // namespace

HRESULT LYRWriteHelpRedirection(const LYRUnicodeString& file, const char* title, const LYRUnicodeString& address) {
  if (file.IsEmpty()) return E_FAIL;
  const LYRString page = LYRString(
                             "<!doctype html public \"-//w3c//dtd html 4.0 transitional//en\">\n"
                             "<html>\n"
                             "<head>\n"
                             "<meta http-equiv=\"Content-Type\" content=\"text/html; charset=iso-8859-1\">\n"
                             "<title>") +
                         title + "</title>\n<meta http-equiv=\"Refresh\" content=\"0; url=" + Quote(address) +
                         "\">\n"
                         "</head>\n"
                         "<body bgcolor=#FFFFFF>\n"
                         "</body>\n"
                         "</html>\n";
  return LYRWriteFile(file, LYRBinary(page.CastToCharPtr(), page.GetLengthInChar()));
}

LYRUnicodeString LYRGetHelpRedirectionFile(const char* kind) {
  LYRUnicodeString folder;
  if (FAILED(LYRGetTempDirectory(folder))) return {};
  // Process 42 and the kind "WH" give "lyrhlp42WH.htm", so processes running side by side do not
  // overwrite each other's files.
  return LYRMakePath(folder, "lyrhlp" + LYRString::BuildFromNum(LYRGetProcessId()) + kind + ".htm");
}

bool LYRIsRemoteHelp(const LYRUnicodeString& folder) {
  const auto begins = [&folder](const char* scheme) { return folder.SearchSubString(scheme) == 0; };
  return begins("http://") || begins("https://") || begins("ftp://");
}

const LYRHelpProxy& LYRGetLastHelpProxy() { return Next(); }

void LYRHelpIdToURL::SetPanelHelp() { Next().isPanel = true; }
void LYRHelpIdToURL::SetAppHelp() { Next().isApp = true; }

int LYRHelpIdToURL::GenerateHelpProxyFiles(const LYRUnicodeString& folder, const LYRUnicodeString& page,
                                           const LYRString& docModule) {
  Redirection& next = Next();
  // Reads and clears the marks in one step, so they hold for one call, even if writing the file
  // fails.
  const bool isPanel = std::exchange(next.isPanel, false), isApp = std::exchange(next.isApp, false);
  next.file = LYRGetHelpRedirectionFile(isPanel ? isApp ? "APH" : "PH" : isApp ? "AWH" : "WH");

  LYRUnicodeString base = folder;
  if (!LYRIsRemoteHelp(folder)) {
    // '%' must come first: replaced after '#', it would turn the new "%23" into "%2523".
    for (const auto& [sign, code] : {std::pair{"%", "%25"}, {"#", "%23"}, {"?", "%3F"}}) base.ReplaceSubString(sign, code);
    base = (folder[0] == '/' ? "file://" : "file:///") + base;
  }
  LYRString module = docModule;
  // A module that the caller passes outranks that of the current workbench; if both are empty, no
  // wbcontext is added.
  if (const LYRFrmContext* context = LYRFrmContext::GetContext(); context && module.IsEmpty())
    module = LYRRscCatalog::BuildResource(context->GetWorkbenchName(), "DocModule");
  LYRAfrGetHelpFullPath(base, page, module.IsEmpty() ? LYRString() : "&wbcontext=" + module, next.address);
  if (isPanel) LYRAfrFormatPanelHelpURL(next.address);
  LYRAfrHelpIdToUrlTrace.Print("%s -> %s\n", page.ConvertToChar(), next.address.ConvertToChar());
  return FAILED(LYRWriteHelpRedirection(next.file, "Ostravel Online Documentation Redirection", next.address)) ? -1 : 0;
}

void LYRHelpIdToURL::RemoveHelpProxyFiles() {
  // Must list the kinds that GenerateHelpProxyFiles uses, or files stay behind.
  for (const char* kind : {"PH", "WH", "APH", "AWH"}) {
    const LYRUnicodeString file = LYRGetHelpRedirectionFile(kind);
    if (!file.IsEmpty()) LYRDeleteFile(file);
  }
}
