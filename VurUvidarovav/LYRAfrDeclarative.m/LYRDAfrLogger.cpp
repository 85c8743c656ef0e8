#include "LYRDAfrLogger.h"

#include <algorithm>
#include <deque>

#include "LYRBinary.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"

struct LYRDAfrRecordEntry {
  LYRString name, text;
  bool closed = false;
};

static std::deque<LYRDAfrRecordEntry>& Records() {
  static auto* const records = new std::deque<LYRDAfrRecordEntry>;
  return *records;
}

int LYRDAfrLogger::IsOn() {
  const char* wish = LYRGetEnv("DAFR_DEBUG");
  return wish && *wish;
}

void LYRDAfrLogger::StartNewRecord(const LYRString& name, const LYRString& description) {
  if (IsOn()) Records().push_back({name, description + "\n"});
}

void LYRDAfrLogger::CloseRecord(const LYRString& name) {
  const auto found = std::find_if(Records().begin(), Records().end(), [&](const auto& record) { return record.name == name; });
  if (found != Records().end()) found->closed = true;
}

void LYRDAfrLogger::Write(const LYRString& message) {
  if (!IsOn()) return;
  if (Records().empty()) {
    StartNewRecord(
        "FirstRecordSilentlyInitialized",
        "This record was created because a message has been logged before a record entry was created. The error report "
        "should not be trusted.");
  }
  if (!Records().back().closed) Records().back().text += message + "\n";
}

void LYRDAfrLogger::GetRecordNames(LYRListValLYRString& names) {
  for (const LYRDAfrRecordEntry& record : Records()) names.Append(record.name);
}

HRESULT LYRDAfrLogger::DumpAllRecords(const LYRUnicodeString& file) {
  LYRString text;
  for (const LYRDAfrRecordEntry& record : Records()) text += record.name + "\n" + record.text + "\n\n";
  return LYRWriteFile(file, LYRBinary(text.CastToCharPtr(), size_t(text.GetLengthInChar())));
}
