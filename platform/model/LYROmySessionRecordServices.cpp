/*
 * Writes a plain text log by opening, extending and closing the file for each line. The path in
 * LYRModelState is the switch: while it is empty, LYRRecordSession does nothing.
 */
#include "LYROmySessionRecordServices.h"

#include "LYRFiles.h"
#include "LYRModelState.h"
#include "LYRSessionRecord.h"

namespace {

HRESULT AppendLine(const LYRUnicodeString& path, const LYRString& line) {
  unsigned file = 0;
  if (FAILED(LYRFOpen(path, "a", file))) return E_FAIL;
  const HRESULT written = LYRFWrite(file, line.CastToCharPtr(), line.GetView().size());
  // Closed after a failed write, too; the write's error is then the one answered.
  const HRESULT closed = LYRFClose(file);
  return FAILED(written) ? written : closed;
}

}  // namespace

HRESULT LYROmySessionRecordServices::InitSessionRecordManager(const LYRUnicodeString& file, int mode) {
  if (mode != 0) return E_NOTIMPL;
  // This first line also proves that the file can be written; the path, and so recording, is set
  // only afterwards.
  if (file.IsEmpty() || FAILED(AppendLine(file, "session\n"))) return E_FAIL;
  LYRModelState::Get().recordFile = file;
  return S_OK;
}

int LYROmySessionRecordServices::IsRecording() { return !LYRModelState::Get().recordFile.IsEmpty(); }
int LYROmySessionRecordServices::IsReplaying() { return 0; }

void LYRRecordSession(LYRCallbackEvent event, const LYRDocument* document) {
  const LYRUnicodeString& file = LYRModelState::Get().recordFile;
  if (file.IsEmpty()) return;
  const char* word = event == LYRSession::InitializeDocument() ? "open" : event == LYRSession::StartSave() ? "save" : "remove";
  AppendLine(file, LYRString(word) + " " + document->IsA() + " " + LYRString(document->displayName()) + "\n");
}
