/*
 * Appends lines to text files about what a test program reaches, and finds who is responsible for
 * a source. Environment variables and keys of the catalog Dravo decide whether anything happens.
 * Both logs describe the program by parts of its path and write through Append. Between calls the
 * code remembers the last logged program, up to ten costly functions with a flag to skip one
 * trace, and the last answer about a responsible. A request to skip must come before the trace
 * that it silences.
 */
#include "LYRAfrFunctionUse.h"

#include <array>
#include <ctime>
#include <vector>

#include "GetNLSMessage.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRRecord.h"

namespace {

// A part of the path of the test program, counted from its end: 0 is the name of the program.
LYRUnicodeString GetPartOfProgram(int up) {
  // The list counts from 1: for "F/M/T/run", 0 gives parts[4], "run", and 3 gives parts[1], "F". A
  // path that is too short gives an empty text.
  const LYRListValLYRUnicodeString parts = LYRGetMembers(LYRGetEnv("SUBPWV_PROGNAME"), "/\\");
  return up < parts.Size() ? parts[parts.Size() - up] : LYRUnicodeString();
}
LYRUnicodeString DescribeProgram() { return GetPartOfProgram(3) + " " + GetPartOfProgram(1) + " " + GetPartOfProgram(0); }

HRESULT Append(const LYRUnicodeString& path, const LYRUnicodeString& line) {
  // The file is opened and closed for each line, so no handle stays open between calls. It is
  // closed even when writing failed, and the error of the write then wins over that of the close.
  unsigned file = 0;
  if (FAILED(LYRFOpen(path, "a", file))) return E_FAIL;
  const std::string_view bytes = line.ConvertToChar();
  const HRESULT written = LYRFWrite(file, bytes.data(), bytes.size());
  const HRESULT closed = LYRFClose(file);
  return FAILED(written) ? written : closed;
}

struct CostlyFunction {
  LYRUnicodeString name;
  bool skipsNext = false;
};
CostlyFunction* FindCostlyFunction(const LYRUnicodeString& name) {  // null: there are too many already
  constexpr size_t kMost = 10;
  static auto* const functions = new std::vector<CostlyFunction>;
  for (CostlyFunction& function : *functions)
    if (function.name == name) return &function;
  // Names that are already in the list are still found when it is full; only an eleventh one is
  // turned away.
  if (functions->size() == kMost) return nullptr;
  // Use the pointer before another name is added: the vector may then move its elements.
  return &functions->emplace_back(CostlyFunction{name});
}

bool IsBuiltWhereTestsRun() {
  const LYRString site = GetRSCMessage("Dravo", "TestRuns.Site");
  const LYRUnicodeString image = LYRGetEnv("KMR_IMAGE_DIR");
  return !site.IsEmpty() && image.SearchSubString(site) > 0;
}

// The first line in a list of the build that holds the text, but not at the line's beginning.
LYRUnicodeString FindInBuild(const char* list, const LYRUnicodeString& text) {
  LYRListValLYRUnicodeString lines;
  LYRReadLines(GetRSCMessage("Dravo", list), lines);
  for (const LYRUnicodeString& line : lines)
    if (line.SearchSubString(text, 1) > 0) return line;
  return "";
}

LYRString FindResponsible(const LYRString& name) {
  const LYRUnicodeString source = FindInBuild("TestRuns.Sources", "/" + LYRUnicodeString(name) + ".cpp");
  // With "Framework/Module.m/src/Name.cpp" the first slash is at 9, so start is 10 and end is 18,
  // which cuts out "Module.m". If no source was found, start is 0 and the answer is empty.
  const int start = source.SearchSubString("/", 1) + 1;
  const int end = source.SearchSubString("/", start);
  if (start <= 0 || end < 0) return "";
  const LYRUnicodeString module = "Mod:" + source.SubString(start, end - start);
  const LYRUnicodeString line = FindInBuild("TestRuns.Responsibles", module);
  // In "- Mod:Module.m Jane" the module is found at 2 and has 12 characters. One more for the
  // blank makes 15, where the answer begins.
  const int behind = line.SearchSubString(module, 1) + module.GetLengthInChar() + 1;
  return line.IsEmpty() ? LYRString() : LYRString(line.SubString(behind));
}

}  // namespace

bool LYRAfrLogsFunctionUse() {
  // A session that is being captured logs nothing, even when both variables are set.
  return LYRGetEnv("LYRAfrFunctionUse") && LYRGetEnv("SUBPWV_PROGNAME") && !LYRRecord::GetMain()->IsCapture();
}

HRESULT LYRAfrFunctionUse(const LYRString& category, const LYRUnicodeString& text) {
  if (!LYRAfrLogsFunctionUse() || category.GetLengthInChar() != 3) return E_FAIL;
  static LYRUnicodeString programBefore;
  const LYRUnicodeString program = LYRGetEnv("SUBPWV_PROGNAME");
  // An empty line sets the entries of different programs apart, and also comes before the first
  // entry of a process.
  const LYRUnicodeString separator = program == programBefore ? "" : "\n";
  const HRESULT written =
      Append(LYRGetEnv("LYRAfrFunctionUse"), separator + DescribeProgram() + " " + category + "  " + text + "\n");
  // Remembered only after success, so that the next attempt writes the separator again if this one
  // failed.
  if (SUCCEEDED(written)) programBefore = program;
  return written;
}

HRESULT LYRAfrCallerTrackerWriteTrace(const LYRUnicodeString& costlyFunction, const char* caller) {
  if (!LYRGetEnv("SUBPWV_PROGNAME") || !IsBuiltWhereTestsRun()) return E_FAIL;
  CostlyFunction* known = FindCostlyFunction(costlyFunction);
  if (!known) return E_FAIL;
  // The exchange lowers the flag, so one request silences one call. The checks above come first: a
  // call that they refuse leaves the flag raised.
  if (std::exchange(known->skipsNext, false)) return S_OK;
  // If the folder four levels up is the workspace, its name says nothing about the test, and the
  // file is named after the folder above it. For "A/W/B/C/D/run" with the workspace "W", that is
  // "A".
  const bool isInWorkspace = GetPartOfProgram(4) == LYRUnicodeString(GetRSCMessage("Dravo", "TestRuns.Workspace"));
  const std::time_t now = std::time(nullptr);
  std::tm today{};
  localtime_r(&now, &today);
  // tm_mon counts from 0 and tm_year from 1900. The day is part of the file's name, so each day
  // gets its own file.
  const LYRUnicodeString day = LYRUnicodeString::BuildFromNum(today.tm_mday) + "-" +
                               LYRUnicodeString::BuildFromNum(today.tm_mon + 1) + "-" +
                               LYRUnicodeString::BuildFromNum(today.tm_year + 1900);
  const LYRUnicodeString file = LYRUnicodeString(GetRSCMessage("Dravo", "TestRuns.Folder")) + "/" + costlyFunction + "_" +
                                GetPartOfProgram(isInWorkspace ? 5 : 4) + "_" + day + ".txt";
  return Append(file, LYRUnicodeString(caller) + " | " + DescribeProgram() + "\n");
}

void LYRAfrCallerTrackerNoTraceForNextCall(const LYRUnicodeString& costlyFunction) {
  // Outside a test program no name is added to the list. A new name is ignored once the list is
  // full.
  CostlyFunction* known = LYRGetEnv("SUBPWV_PROGNAME") ? FindCostlyFunction(costlyFunction) : nullptr;
  if (known) known->skipsNext = true;
}

LYRString GetWWAResponsible(const LYRString& kind, const LYRString& name) {
  if (LYRString(LYRGetEnv("LYRAfrTrackWWAResp")).IsEmpty()) return "";
  static auto* const last = new std::array<LYRString, 3>;  // for reports that ask several times in a row
  // The search depends on the name alone, though a change of kind repeats it. An empty answer is
  // kept too, so asking again for an unknown name does not read the files again.
  if ((*last)[0] != kind || (*last)[1] != name) *last = {kind, name, FindResponsible(name)};
  return (*last)[2];
}
