/*
 * Gives several headers their own way to start: one toggles the message log, one passes on to the
 * header that the workshop names, one opens the settings at a page, and one repeats the last
 * command. The log and properties headers also follow outside state through callbacks, which both
 * their constructors and their copy constructors register. Where a start could end the header
 * involved, a handle holds it until the last access.
 */
#include "LYRFrameServiceHeaders.h"

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"
#include "LYRMessageLogDialog.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRMessageLogHeader, LYRCheckHeader)
LYR_DEFINE_CLASS(LYREditPropertiesHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRCommandOptionsHeader, LYRCommandHeader)
LYR_DEFINE_CLASS(LYRLastCommandHeader, LYRCommandHeader)

LYRMessageLogHeader::LYRMessageLogHeader(const LYRString& id) : LYRCheckHeader(id) { FollowLog(); }
// Callbacks belong to one object, so the copy registers for itself and reads the current state
// instead of relying on its source.
LYRMessageLogHeader::LYRMessageLogHeader(const LYRMessageLogHeader& source) : LYRCheckHeader(source) { FollowLog(); }

void LYRMessageLogHeader::FollowLog() {
  l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  if (!frame) return;
  // The log may be visible already, and the callback tells only of later changes.
  SetCheck(frame->IsMessageLogVisible(), 0);
  AddCallback(this, frame, LYRMessageLogDialog::SHOWN_OR_HIDDEN(), &LYRMessageLogHeader::LogCB);
}

void LYRMessageLogHeader::LogCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  SetCheck(l_LYRApplicationFrame::GetFrame()->IsMessageLogVisible(), 0);
}

LYRCommand* LYRMessageLogHeader::StartCommand() {
  // The check is not touched here. It follows through LogCB, which also covers a log that is shown
  // or hidden in some other way.
  if (l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame()) frame->ToggleMessageLog();
  return nullptr;
}

LYREditPropertiesHeader::LYREditPropertiesHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                 void* argument, int state)
    : LYRCommandHeader(id, library, className, argument, state) {
  if (!LYRFrmEditor::GetCurrentEditor()) BecomeUnavailable();
  FollowContext();
}
LYREditPropertiesHeader::LYREditPropertiesHeader(const LYREditPropertiesHeader& source) : LYRCommandHeader(source) {
  // The source may belong to a state with another editor, so availability is decided anew.
  LYRFrmEditor::GetCurrentEditor() ? BecomeAvailable() : BecomeUnavailable();
  FollowContext();
}

// The ID of the header that the application names for the current workshop; empty: none.
static LYRString FindPropertiesOfWorkshop() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  LYRUnicodeString application;
  if (!context || !frame || FAILED(frame->GetApplicationName(application))) return "";
  return GetRSCMessage(LYRString(application) + "_GlobalConfig", context->GetWorkshopName() + ".PropertiesOverloadedHeader");
}

void LYREditPropertiesHeader::FollowContext() {
  AddCallback(this, LYRFrmContext::GetContext(), LYRFrmContext::FrmContextModified(), &LYREditPropertiesHeader::ContextCB);
}

// The workshop declares its headers after this one was copied into the table.
void LYREditPropertiesHeader::ContextCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  if (!GetEditor() || GetEditor() != LYRFrmEditor::GetCurrentEditor()) return;
  if (GetHeaderFromList(GetID(), 0) != this) return;  // of another workshop in which the document was
  const LYRString other = FindPropertiesOfWorkshop();
  LYRCommandHeader* header = other.IsEmpty() ? nullptr : GetHeaderFromList(other, 0);
  // Null equals an empty _followed, so a workshop that names no header ends here if none was
  // followed. An unchanged target ends here as well, as its callbacks are in place and keep the
  // availability current.
  if (header == this || header == _followed.Get()) return;
  for (const LYRCallbackEvent event : {BecomeAvailableEvent(), BecomeUnavailableEvent()}) {
    // Without this, the header of the former workshop would still trigger updates here.
    if (_followed) RemoveCallbacksOn(this, _followed.Get(), event);
    AddCallback(this, header, event, &LYREditPropertiesHeader::AvailabilityCB);
  }
  // Must come before ShowAvailability, which reads it.
  _followed = header;
  ShowAvailability();
}

void LYREditPropertiesHeader::AvailabilityCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  ShowAvailability();
}

void LYREditPropertiesHeader::ShowAvailability() {
  // The whole || expression is the condition: with nothing followed, or once the followed header
  // is gone, this one becomes available.
  !_followed || _followed.Get()->GetAvailability(LYRAfrAvailabilityMode::Normal) ? BecomeAvailable() : BecomeUnavailable();
}

bool LYREditPropertiesHeader::IsBrought() {
  if (!LYRFrmEditor::GetCurrentEditor()) return true;  // it is unavailable until there is a document, which decides
  const LYRString other = FindPropertiesOfWorkshop();
  // The own ID is excluded because the lookup could return this header, and IsBrought would then
  // recurse endlessly.
  LYRCommandHeader* header = other.IsEmpty() || other == GetID() ? nullptr : GetHeaderFromList(other, 0);
  return header ? header->IsBrought() : LYRCommandHeader::IsBrought();
}

LYRCommand* LYREditPropertiesHeader::StartCommand() {
  if (!LYRFrmContext::GetContext() || !LYRApplicationFrame::GetFrame()) return nullptr;
  const LYRString other = FindPropertiesOfWorkshop();
  // Naming this header itself means its own class starts, just as if no name were given.
  if (other.IsEmpty() || other == GetID()) return LYRCommandHeader::StartCommand();
  return LYRCommandHeader::StartCommand(other);
}

LYRCommand* LYRCommandOptionsHeader::StartCommand() {
  LYRCommandHeader* settings = _page.IsEmpty() ? nullptr : GetHeaderFromList("OpenSettings", 0);
  if (!settings) return nullptr;
  // Keeps the header until its argument is reset, even if the start removes it elsewhere.
  const LYRHandle<LYRCommandHeader> alive(settings);
  // Points at the member, not at a copy, so it is good only as long as this header and its page
  // exist.
  settings->SetArgument(static_cast<void*>(&_page));
  settings->StartCommand();
  // Otherwise a later start of OpenSettings by other means would open this page again.
  settings->SetArgument(nullptr);
  return nullptr;
}

LYRCommand* LYRLastCommandHeader::StartCommand() {
  // StopCommand below still needs this object after the command has run.
  const LYRHandle<LYRLastCommandHeader> self(this);
  // Each variable is set to the value it has, so only the restoring at the end of the scope
  // matters. If LastCommandName is "Box" and the start overwrites it, "Box" is back on return, and
  // the next repeat starts the same command. StopCommand runs before that, so its changes are
  // undone, too.
  const LYRScopedValue<LYRString> argument(LastCommandArgument, LastCommandArgument), name(LastCommandName, LastCommandName);
  LYRCommand* command = LYRCommandHeader::StartCommand();
  StopCommand();
  return command;
}
