#include <cstdio>

#include "Dravo.h"
#include "LYRFiles.h"
#include "LYRJson.h"

namespace {

// Starts the commands that stand in a text file, one a line: the ID of a header, then its argument. Lines that begin with '#' are
// remarks.
class LYRScriptBatchCmd : public LYRCommand {
  LYR_CLASS(LYRScriptBatchCmd)
 public:
  explicit LYRScriptBatchCmd(LYRUnicodeString* fileOrNull) : LYRCommand(nullptr, ClassName()) {
    RequestDelayedDestruction();
    Dravo* application = Dravo::Get();
    const LYRUnicodeString file = fileOrNull ? *fileOrNull : LYRUnicodeString();
    if (application && MayRead(file))
      application->QueueCommands(Read(file));
    else
      Dravo::NoteFailure();
  }

 private:
  // The file can start every command, so macros have to be authorized.
  static bool MayRead(const LYRUnicodeString& file) {
    const char* problem = nullptr;
    if (!LYRAfrCommandLine::AreMacrosAuthorized())
      problem = "macros are not authorized (MacroFilesAuthorized)";
    else if (file.IsEmpty() || LYRFileAccess(file, 4) != 0)
      problem = "the macro cannot be read";
    if (problem) std::fprintf(stderr, "%s: %s\n", LYRQuoteJson(file).ConvertToChar(), problem);
    return !problem;
  }

  static std::deque<LYRAfrQueuedStart> Read(const LYRUnicodeString& file) {
    std::deque<LYRAfrQueuedStart> starts;
    LYRListValLYRUnicodeString lines;
    LYRReadLines(file, lines);
    for (const LYRUnicodeString& line : lines) {
      const LYRUnicodeString text = line.Strip();
      if (text.IsEmpty() || text[0] == '#') continue;
      const int blank = text.SearchSubString(" ");
      const LYRString header(blank < 0 ? text : text.SubString(0, blank));
      starts.push_back({header, blank < 0 ? LYRUnicodeString() : text.SubString(blank).Strip()});
    }
    return starts;
  }
};
LYR_DEFINE_CLASS(LYRScriptBatchCmd, LYRCommand)
LYR_CREATOR(LYRScriptBatchCmd, LYRUnicodeString*)

}  // namespace
