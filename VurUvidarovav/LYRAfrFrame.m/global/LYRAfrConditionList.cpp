/*
 * Puts questions about command groups and accesses to the application's catalog and can log them
 * to a text file. The constructor opens the file and writes its heading, Wants adds a line for
 * each question, and Close ends the log. A _file of 0 means no log: answers still come, and Write
 * does nothing.
 */
#include "LYRAfrConditionList.h"

#include "LYRAfrGlobalConfig.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRUnicodeString.h"

LYRAfrConditionList::LYRAfrConditionList(Kind kind) : _kind(kind) {
  const char* place = LYRGetEnv("LYRAfrGenerateConditionList");
  if (!place) return;
  const LYRString what = kind == Headers ? "command headers" : "command Accesses";
  LYRFOpen(
      LYRUnicodeString(place) + (kind == Headers ? "GlobalCommandHeaderIdentifiers.txt" : "GlobalCommandAccessIdentifiers.txt"),
      "w", _file);
  Write("List of identifiers for global " + what + " creation\n");
  Write("Use these identifiers to remove or authorize " + what + " in your application.\n");
  Write("See docs/administrators.md for the catalog that holds them.\n");
  Write(LYRString(std::string(92, '-').c_str()) + "\n");
}

bool LYRAfrConditionList::Wants(const char* name, const char* description) {
  // Written before the answer is known, so refused names are listed too.
  Write(LYRString(name) + " : " + description + "\n");
  // "StandardConfig" does not count here for headers: LYRAfrCreateGlobalWorkshopHeaders asks for it, behind the first groups.
  return _kind == Headers ? LYRAfrIsGlobalHeaderGroupAuthorized(name, false) : LYRAfrIsGlobalAccessAuthorized(name);
}

bool LYRAfrConditionList::WantsCommand(const char* id) { return LYRAfrIsGlobalHeaderGroupAuthorized(id, false); }

void LYRAfrConditionList::Close() {
  if (_file) LYRFClose(_file);
  // Makes a second Close harmless, such as the destructor's after an explicit one.
  _file = 0;
}

void LYRAfrConditionList::Write(const LYRString& text) {
  if (_file) LYRFWrite(_file, text.CastToCharPtr(), text.GetLengthInChar());
}
