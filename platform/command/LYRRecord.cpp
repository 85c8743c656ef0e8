/*
 * Holds the one record of the process, made at the first GetMain: a mode and a table of levels by
 * name. SaveState passes the record to a command, which writes into it, while the mode is capture.
 */
#include "LYRRecord.h"

#include "LYRCommandProcess.h"

LYR_DEFINE_CLASS(LYRRecord, LYRBaseUnknown)

LYRRecord* LYRRecord::GetMain() {
  LYRHandle<LYRRecord>& record = LYRCommandProcess::Get().record;
  if (!record) record = LYRNew<LYRRecord>();
  return record.Get();
}

int LYRRecord::IsCapture() const { return _mode == 1; }
int LYRRecord::IsReplay() const { return _mode == 2; }
void LYRRecord::SetMode(int mode) { _mode = mode; }

int LYRRecord::GetSoftwareRecordLevel(const char* name) const {
  // Unlike operator[], find adds no entry for an unknown name.
  auto found = _levels.find(name);
  return found == _levels.end() ? 0 : found->second;
}
void LYRRecord::SetSoftwareRecordLevel(const char* name, int level) { _levels[name] = level; }

void LYRRecord::SaveState(LYRCommand* command, LYRNotification* n) {
  if (command && IsCapture()) command->SaveState(n, this);
}
