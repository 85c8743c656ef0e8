/*
 * Ties the edition of an object to the command that carries it out, and tells whether the current
 * workshop permits an edition. The deletion or the cancellation of the command ends the edition,
 * whichever comes first.
 */
#include "LYRExtIEdit.h"

#include "LYRCmdWorkshop.h"
#include "LYRCommand.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRPathElement.h"

LYR_DEFINE_CLASS(LYRExtIEdit, LYRIEdit)
LYR_DEFINE_CLASS(LYRExtIEditVeto, LYRIEditVeto)

void LYRExtIEdit::DeactivateOnEnd(LYRCommand* command) {
  _command = command;
  // The extension holds itself until the command ends. DeactivationSignaled moves this reference
  // to a local handle, so that the object outlives the call to Deactivate.
  _whileActive = this;
  AddCallback(this, command, LYRCommand::Delete(), &LYRExtIEdit::DeactivationSignaled);
  AddCallback(this, command, LYRCommand::Cancel(), &LYRExtIEdit::DeactivationSignaled);
}

// The edition has ended: the active path ends with the UI-active object again.
void LYRExtIEdit::DeactivationSignaled(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
  auto* command = static_cast<LYRCommand*>(publisher);
  RemoveSubscriberCallbacks(this, command);
  if (command != _command.Get()) return;  // another one has taken over
  const LYRHandle<LYRExtIEdit> alive = std::exchange(_whileActive, nullptr);
  if (!IsActive()) return;
  _command = nullptr;
  Deactivate();
  LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
  if (!editor) return;
  const LYRHandle<LYRPathElement> path = editor->GetUIActiveObject().GetSubPath("LYRIUIActivate");
  if (path->GetSize() > 0) editor->SetActivePath(*path.Get());
}

unsigned char LYRExtIEditVeto::CanEdit(LYRPathElement*) {
  // All bits are set except the lowest two. The status has to be equal to this, so a further
  // cleared bit also gives 0.
  constexpr unsigned kNoModeSwitched = ~3u;
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  if (!context) return 0;
  const LYRCmdWorkshop* workshop = context->GetWorkshop() ? context->GetWorkshop() : LYRCmdWorkshop::GetGlobal();
  return workshop && workshop->GetAvailabilitiesStatus() == kNoModeSwitched;
}
