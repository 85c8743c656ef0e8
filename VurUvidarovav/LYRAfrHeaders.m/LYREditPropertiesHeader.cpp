/*
 * Stands in for the properties header that the current workshop names, or runs its own command if
 * there is none. A context change leads to ContextCB, which moves the availability callbacks to
 * the named header and then adopts its state. IsBrought and StartCommand look the name up afresh
 * and do not depend on what is followed at that moment.
 */
#include "LYREditPropertiesHeader.h"

#include "GetNLSMessage.h"
#include "LYRAfrAvailabilityMode.h"
#include "LYRApplicationFrame.h"
#include "LYRFrmContext.h"
#include "LYRFrmEditor.h"

LYR_DEFINE_CLASS(LYREditPropertiesHeader, LYRCommandHeader)

LYREditPropertiesHeader::LYREditPropertiesHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                 void* argument, int state)
    : LYRCommandHeader(id, library, className, argument, state) {
  if (!LYRFrmEditor::GetCurrentEditor()) BecomeUnavailable();
  FollowContext();
}
LYREditPropertiesHeader::LYREditPropertiesHeader(const LYREditPropertiesHeader& source) : LYRCommandHeader(source) {
  // The copy judges by the current editor, not by its source. It also starts with nothing in
  // _followed, and finds the header to follow at the next context change.
  if (LYRFrmEditor::GetCurrentEditor()) {
    BecomeAvailable();
  } else {
    BecomeUnavailable();
  }
  FollowContext();
}

// The ID of the header that the application names for the current workshop; empty: none.
static LYRString FindPropertiesOfWorkshop() {
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  LYRApplicationFrame* frame = LYRApplicationFrame::GetFrame();
  LYRUnicodeString application;
  if (!context || !frame || FAILED(frame->GetApplicationName(application))) return "";
  // For the application Dravo in BoxWorkshop this reads the key
  // BoxWorkshop.PropertiesOverloadedHeader.
  return GetRSCMessage(LYRString(application) + "_GlobalConfig", context->GetWorkshopName() + ".PropertiesOverloadedHeader");
}

void LYREditPropertiesHeader::FollowContext() {
  AddCallback(this, LYRFrmContext::GetContext(), LYRFrmContext::FrmContextModified(), &LYREditPropertiesHeader::ContextCB);
}

// The workshop declares its headers after this one was copied into the table.
void LYREditPropertiesHeader::ContextCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  // Copies that belong to other editors get the same event and must not react to a workshop that
  // is not theirs.
  if (!GetEditor() || GetEditor() != LYRFrmEditor::GetCurrentEditor()) return;
  if (GetHeaderFromList(GetID(), 0) != this) return;  // it belongs to a workshop that the document has left
  const LYRString other = FindPropertiesOfWorkshop();
  LYRCommandHeader* header = other.IsEmpty() ? nullptr : GetHeaderFromList(other, 0);
  // Callbacks move only when the target differs; otherwise each context change would add another
  // pair.
  if (header != this && header != _followed.Get()) {
    for (const LYRCallbackEvent event : {BecomeAvailableEvent(), BecomeUnavailableEvent()}) {
      if (_followed) RemoveCallbacksOn(this, _followed.Get(), event);
      AddCallback(this, header, event, &LYREditPropertiesHeader::AvailabilityCB);
    }
    _followed = header;
  }
  // Needed even if the target is the same: with nothing followed, the answer comes from IsBrought,
  // which depends on the workshop.
  ShowAvailability();
}

void LYREditPropertiesHeader::AvailabilityCB(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
  ShowAvailability();
}

void LYREditPropertiesHeader::ShowAvailability() {
  const bool possible = _followed ? _followed.Get()->GetAvailability(LYRAfrAvailabilityMode::Normal) : IsBrought();
  if (possible) {
    BecomeAvailable();
  } else {
    BecomeUnavailable();
  }
}

bool LYREditPropertiesHeader::IsBrought() {
  if (!LYRFrmEditor::GetCurrentEditor()) return true;  // it is unavailable until there is a document, which decides
  const LYRString other = FindPropertiesOfWorkshop();
  // A workshop that names this very header counts as naming none, or IsBrought would call itself
  // without end.
  LYRCommandHeader* header = other.IsEmpty() || other == GetID() ? nullptr : GetHeaderFromList(other, 0);
  return header ? header->IsBrought() : LYRCommandHeader::IsBrought();
}

LYRCommand* LYREditPropertiesHeader::StartCommand() {
  // FindPropertiesOfWorkshop returns an empty ID in this case, too, which would start the header's
  // own command below.
  if (!LYRFrmContext::GetContext() || !LYRApplicationFrame::GetFrame()) return nullptr;
  const LYRString other = FindPropertiesOfWorkshop();
  if (other.IsEmpty() || other == GetID()) return LYRCommandHeader::StartCommand();
  return LYRCommandHeader::StartCommand(other);
}
