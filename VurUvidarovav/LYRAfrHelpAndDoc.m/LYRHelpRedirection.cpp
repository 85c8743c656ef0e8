#include "LYRHelpRedirection.h"

#include "LYREnvironment.h"
#include "LYRFiles.h"

namespace {

// What cannot stand in an address, or would end the quoted text around it. All else is as it was given.
LYRString Quote(const LYRUnicodeString& address) {
  const LYRString bytes(address);
  LYRString quoted;
  for (int i = 0; i < bytes.GetLengthInChar(); ++i) {
    const auto c = static_cast<unsigned char>(bytes[i]);
    const bool plain = c > ' ' && c < 0x7f && c != '"' && c != '<' && c != '>';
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
  return LYRMakePath(folder, "lyrhlp" + LYRString::BuildFromNum(LYRGetProcessId()) + kind + ".htm");
}
