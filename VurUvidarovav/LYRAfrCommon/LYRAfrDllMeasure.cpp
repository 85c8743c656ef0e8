#include "LYRAfrDllMeasure.h"

#include <cstdio>
#include <optional>

#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRProcess.h"

namespace {

constexpr char kEveryLoad[] = "LYRAfrDllMeasure";

struct Measure {
  std::optional<LYRListValLYRString> before;
  LYRUnicodeString file;  // chosen on first use
};
Measure& State() {
  static auto* const measure = new Measure;
  return *measure;
}

bool IsOn() { return LYRDevelopmentStage() && !LYRGetEnv("ReplayPurify"); }

void ChooseFile(const LYRUnicodeString& measured) {
  if (!State().file.IsEmpty()) return;
  LYRUnicodeString folder = LYRGetEnv("KMR_PWV_OUT");
  if (folder.IsEmpty()) LYRGetTempDirectory(folder);
  State().file = LYRMakePath(folder, LYRUnicodeString(kEveryLoad) + "_" + measured + ".txt");
}

HRESULT Write(const char* mode, const LYRUnicodeString& text) {
  unsigned file = 0;
  if (FAILED(LYRFOpen(State().file, mode, file))) return E_FAIL;
  const std::string_view bytes = text.ConvertToChar();
  const HRESULT written = LYRFWrite(file, bytes.data(), bytes.size());
  return FAILED(LYRFClose(file)) ? E_FAIL : written;
}

}  // namespace

void LYRAfrDllMeasure::TopBefore(const LYRUnicodeString& name, unsigned char force) {
  if (!IsOn()) return;
  const LYRUnicodeString wanted = LYRGetEnv("LYRAfrDllMeasure");
  if (wanted.IsEmpty() && !force) return;
  State().before.reset();
  const bool namesOne = !wanted.IsEmpty() && wanted != "1" && wanted != "all";
  if (namesOne && wanted != name) return;
  ChooseFile(namesOne || force ? name : LYRUnicodeString(kEveryLoad));
  LYRGetLoadedLibraries(State().before.emplace());
}

int LYRAfrDllMeasure::TopAfter(WWA kind, const LYRUnicodeString& name, unsigned char force, unsigned char list,
                               OutputFormat format, const LYRUnicodeString& note) {
  const std::optional<LYRListValLYRString> before = std::exchange(State().before, std::nullopt);
  if (!before || !IsOn() || (!force && LYRUnicodeString(LYRGetEnv("LYRAfrDllMeasure")).IsEmpty())) return 0;
  LYRListValLYRString now;
  LYRGetLoadedLibraries(now);

  LYRUnicodeString text = note.IsEmpty() ? LYRUnicodeString() : name + " " + note + "\n";
  int count = now.Size();
  if (!list) {
    for (int i = 0; i < kind; ++i) text += "  ";
    text += name + " " + LYRUnicodeString::BuildFromNum(count) + "\n";
  } else {
    static const LYRListValLYRString late = {"LYRMSXML3",     "msxml6",    "LYRAfrCustomize",          "LYRRazoziVedoruvVORNA",
                                             "LYRCdbEntity",  "Q1SysCOMD", "LYRRazoziVedoruvContBase", "LYRSysFile",
                                             "LYRQ1DataAdmin"};
    LYRUnicodeString names, lines;
    count = 0;
    for (const LYRString& library : now) {
      if (before->Locate(library) || late.Locate(library)) continue;
      ++count;
      names += LYRUnicodeString(" ") + library;
      lines += name + " " + library + "\n";
    }
    text += format == LineForEach ? lines : name + " " + LYRUnicodeString::BuildFromNum(count) + names + "\n";
    text += "\n";
  }
  return SUCCEEDED(Write("a", text)) ? count : 0;
}

void LYRAfrDllMeasure::ResetFile(const LYRUnicodeString& name) {
  ChooseFile(name);
  Write("w", "");
}

unsigned char LYRAfrDllMeasure::CheckNotLoadedLibraries(const LYRListValLYRString& names) {
  if (!IsOn()) return 1;
  LYRListValLYRString loaded;
  LYRGetLoadedLibraries(loaded);
  for (const LYRString& library : loaded) {
    if (!names.Locate(library)) continue;
    std::printf("ApplicationFrame ERROR : The dynamic library %s should not be loaded at this time.\n", library.CastToCharPtr());
    return 0;
  }
  return 1;
}
