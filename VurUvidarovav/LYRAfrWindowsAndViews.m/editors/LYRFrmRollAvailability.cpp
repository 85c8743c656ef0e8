/*
 * Counts the reasons that keep each editor busy, and the editors that have at least one. Stacked
 * objects and inactive commands raise the count of an editor through callbacks, and their
 * opposites lower it. When the last busy editor becomes idle or is removed, RollAvailable is
 * announced.
 */
#include "LYRFrmRollAvailability.h"

#include "LYRActivationContext.h"
#include "LYRAfrLevels.h"
#include "LYRCommand.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYRFrmRollAvailability, LYRRollAvailability)

namespace {
// Initializing this constant installs the instance when the library is loaded.
[[maybe_unused]] const bool installed = (LYRRollAvailability::SetInstance(new LYRFrmRollAvailability), true);
}

LYRFrmRollAvailability* LYRFrmRollAvailability::GetInstance() {
  return LYRSysDynamicCast<LYRFrmRollAvailability>(LYRRollAvailability::GetInstance());
}

LYRFrmRollAvailability::Record* LYRFrmRollAvailability::Find(const void* editor) {
  for (Record& record : _records) {
    if (record.editor == editor) return &record;
  }
  return nullptr;
}

bool LYRFrmRollAvailability::IsBusy(const LYRFrmEditor* editor) {
  const Record* record = Find(editor);
  return record && record->busy > 0;
}

void LYRFrmRollAvailability::AddEditor(LYRFrmEditor* editor) {
  if (Find(editor)) return;
  // Starts with one reason, the command that is not yet active. Adding can move the records, so a
  // pointer from Find must not be kept across this call.
  _records.push_back({editor, 1, nullptr});
  ++_busyEditors;
  if (!VORNADR5()) return;
  AddCallback(this, editor, LYRActivationContext::ObjectStacked(), &LYRFrmRollAvailability::Busier, editor);
  AddCallback(this, editor, LYRActivationContext::ObjectUnstacked(), &LYRFrmRollAvailability::LessBusy, editor);
}

void LYRFrmRollAvailability::RemoveEditor(LYRFrmEditor* editor) {
  const Record* record = Find(editor);
  if (!record) return;
  // Read before the erasure, which leaves record dangling.
  const bool busy = record->busy > 0;
  RemoveSubscriberCallbacks(this, record->defaultCommand.Get());
  RemoveSubscriberCallbacks(this, editor);
  std::erase_if(_records, [editor](const Record& other) { return other.editor == editor; });
  if (busy) EditorIdle();
}

void LYRFrmRollAvailability::SetRunningCommand(LYRFrmEditor* editor, LYRCommand* defaultCommandOrNull) {
  Record* record = Find(editor);
  if (!record) return;
  // Callbacks of the former command must go, or both commands would change the count.
  RemoveSubscriberCallbacks(this, record->defaultCommand.Get());
  record->defaultCommand = defaultCommandOrNull;
  AddCallback(this, defaultCommandOrNull, LYRCommand::Activate(), &LYRFrmRollAvailability::LessBusy, editor);
  AddCallback(this, defaultCommandOrNull, LYRCommand::Desactivate(), &LYRFrmRollAvailability::Busier, editor);
}

void LYRFrmRollAvailability::Busier(LYRCallbackEvent, void*, LYRNotification*, void* editor, LYRCallback) {
  Record* record = Find(editor);
  // Only the step from 0 to 1 makes another editor busy.
  if (record && record->busy++ == 0) ++_busyEditors;
}

void LYRFrmRollAvailability::LessBusy(LYRCallbackEvent, void*, LYRNotification*, void* editor, LYRCallback) {
  Record* record = Find(editor);
  // A new editor has 1; stacking an object gives 2, an active default command 1, and unstacking 0,
  // which makes it idle. The check keeps the count from going below 0.
  if (record && record->busy > 0 && --record->busy == 0) EditorIdle();
}

void LYRFrmRollAvailability::EditorIdle() {
  if (--_busyEditors == 0) Announce(RollAvailable());
}
