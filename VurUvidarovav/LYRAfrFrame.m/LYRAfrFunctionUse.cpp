#include "LYRAfrFunctionUse.h"

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRRecord.h"

bool LYRAfrLogsFunctionUse() {
  return LYRGetEnv("LYRAfrFunctionUse") && LYRGetEnv("SUBPWV_PROGNAME") && !LYRRecord::GetMain()->IsCapture();
}

HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text) {
  if (!LYRAfrLogsFunctionUse() || category.GetLengthInChar() != 3) return E_FAIL;
  const LYRUnicodeString program = LYRGetEnv("SUBPWV_PROGNAME");
  const LYRListValLYRUnicodeString parts = LYRGetMembers(program, "/\\");
  const auto fromEnd = [&](int up) { return up < parts.Size() ? parts[parts.Size() - up] : LYRUnicodeString(); };

  static LYRUnicodeString programBefore;
  const LYRUnicodeString line = LYRUnicodeString(program == programBefore ? "" : "\n") + fromEnd(3) + " " + fromEnd(1) + " " +
                                fromEnd(0) + " " + category + "  " + text + "\n";
  unsigned file = 0;
  if (FAILED(LYRFOpen(LYRGetEnv("LYRAfrFunctionUse"), "a", file))) return E_FAIL;
  programBefore = program;
  const std::string_view bytes = line.ConvertToChar();
  const HRESULT written = LYRFWrite(file, bytes.data(), bytes.size());
  const HRESULT closed = LYRFClose(file);
  return FAILED(written) ? written : closed;
}
