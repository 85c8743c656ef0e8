#include "LYRAfrCommandLine.h"

#include "LYREnvironment.h"

namespace {

class WordReader {
 public:
  explicit WordReader(const LYRListValLYRUnicodeString& words) : _words(words) {}
  bool AtEnd() const { return _next > _words.Size(); }
  const LYRUnicodeString& Take() { return _words[_next++]; }
  bool HasPlainWord() const { return !AtEnd() && !LYRAfrCommandLine::IsOption(_words[_next]); }

  LYRUnicodeString TakePlainWords() {
    LYRUnicodeString text;
    if (HasPlainWord()) text = Take();
    while (HasPlainWord()) text += " " + Take();
    return text;
  }
  LYRUnicodeString TakeValue() {  // its first word may look like an option
    LYRUnicodeString text = Take();
    while (HasPlainWord()) text += " " + Take();
    return text;
  }

 private:
  const LYRListValLYRUnicodeString& _words;
  int _next = 2;  // word 1 is the program
};

// True in a test run: plain words on the command line are files to open. Otherwise only those behind "-KRVMLOpen" are, and
// "-e FileOpen" is ignored.
bool OpensFiles() { return LYRGetEnv("KMR_PWV_TMP") != nullptr; }

void Queue(LYRAfrCommandLine& line, const LYRString& header, const LYRUnicodeString& argument) {
  if (header != "FileOpen" || OpensFiles()) line.starts.push_back({header, argument});
}

// One row for each option that the session reads. Any other option is skipped, but not the words behind it.
struct SessionOption {
  const char* keyword;
  bool needsValue;  // as the last word, the option is ignored
  void (*read)(LYRAfrCommandLine& line, WordReader& words);
};

void SkipValue(LYRAfrCommandLine&, WordReader& words) {
  if (!words.AtEnd()) words.Take();
}

constexpr SessionOption kSessionOptions[] = {
    {"e", true,
     [](LYRAfrCommandLine& line, WordReader& words) {
       if (!words.HasPlainWord()) return;
       const LYRString header(words.Take());
       Queue(line, header, words.TakePlainWords());
     }},
    {"workbench", true, [](LYRAfrCommandLine& line, WordReader& words) { line.workbench = words.TakeValue(); }},
    {"App", true, [](LYRAfrCommandLine& line, WordReader& words) { line.app = words.TakeValue(); }},
    {"macro", false,
     [](LYRAfrCommandLine& line, WordReader& words) {
       Queue(line, "LYRScriptBatchCmd", words.TakePlainWords());  // the command itself tells when macros are forbidden
       line.macro = LYRAfrCommandLine::AreMacrosAuthorized();
     }},
    {"c", true, [](LYRAfrCommandLine& line, WordReader& words) { line.configuration = LYRString(words.Take()); }},
    {"env", false, SkipValue},  // env, direnv and rollws are for the launcher
    {"direnv", false, SkipValue},
    {"rollws", false, SkipValue},
    {"webSSO", false, [](LYRAfrCommandLine& line, WordReader&) { line.webLogin = true; }},
};

void ReadSessionOption(LYRAfrCommandLine& line, const LYRUnicodeString& word, WordReader& words) {
  for (const SessionOption& option : kSessionOptions) {
    if (!LYRAfrCommandLine::IsOption(word, option.keyword) || (option.needsValue && words.AtEnd())) continue;
    option.read(line, words);
    return;
  }
}

void ReadSession(LYRAfrCommandLine& line, const LYRListValLYRUnicodeString& words) {
  for (WordReader reader(words); !reader.AtEnd();) {
    if (reader.HasPlainWord())
      Queue(line, "FileOpen", reader.TakePlainWords());
    else
      ReadSessionOption(line, reader.Take(), reader);
  }
}

void ReadBeforeSession(LYRAfrCommandLine& line, const LYRListValLYRUnicodeString& words) {
  for (int i = 2; i <= words.Size(); ++i) {  // these two count wherever they stand, also as the value of another option
    line.registers |= LYRAfrCommandLine::IsOption(words[i], "regserver");
    line.unregisters |= LYRAfrCommandLine::IsOption(words[i], "unregserver");
  }
  for (WordReader reader(words); !reader.AtEnd();) {
    const LYRUnicodeString& word = reader.Take();
    const auto is = [&](const char* keyword) { return LYRAfrCommandLine::IsOption(word, keyword); };
    line.help |= is("h") || is("help") || is("?");
    line.batch |= is("batch");
    line.unitTest |= is("ZazEdods");
    line.embedding |= is("embedding");
    if (is("KRVMLOpen") && !reader.AtEnd()) {
      line.modelFile = reader.Take();
      while (reader.HasPlainWord()) line.starts.push_back({"FileOpen", reader.Take()});
    }
  }
  if (words.Size() == 3 && LYRAfrCommandLine::IsOption(words[2], "maintenance")) line.maintenanceFile = words[3];
}

}  // namespace

LYRAfrCommandLine::LYRAfrCommandLine(const LYRListValLYRUnicodeString& words) {
  ReadBeforeSession(*this, words);
  ReadSession(*this, words);
}

bool LYRAfrCommandLine::IsOption(const LYRUnicodeString& word, const char* keyword) {
  const bool isPath = word[0] == '/' && (word.SearchSubString("/", 1) > 0 || word.SearchSubString(".") > 0);
  if (isPath || (word[0] != '-' && word[0] != '/')) return false;
  return !keyword || word.SubString(1).Compare(keyword) != 0;
}

bool LYRAfrCommandLine::AreMacrosAuthorized() {
  const LYRUnicodeString choice = LYRGetEnv("MacroFilesAuthorized");
  if (choice.Compare("false")) return false;
  return choice.Compare("true") || (LYRGetEnv("KMR_PWV_IN") && LYRGetEnv("KMR_PWV_OUT") && LYRGetEnv("KMR_PWV_TMP"));
}
