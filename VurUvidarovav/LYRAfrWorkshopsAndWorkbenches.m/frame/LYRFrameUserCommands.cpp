// Commands of the user's own: a shipped one with another text, under a title of his.
#include "l_LYRApplicationFrame.h"
#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRCommandHeader.h"
#include "LYRHeaderAttributes.h"
#include "LYRPaletteCustomiser.h"
#include "LYRRuntimeHeader.h"
#include "LYRSettingRepository.h"

// One key holds the whole chain of records; reading, writing and deleting must all use it.
static constexpr char kCommands[] = "FrameCommands";

static LYRSettingRepository* Configuration() { return LYRSettingRepository::GetRepository("FrameConfig"); }

void l_LYRApplicationFrame::SetUserHeaders(LYRHeaderAttributes* records) { _userHeaders = records; }
LYRHeaderAttributes* l_LYRApplicationFrame::GetUserHeaders() const { return _userHeaders.Get(); }

void l_LYRApplicationFrame::ReadUserHeaders() {
  const auto records = LYRNew<LYRHeaderAttributes>();
  if (!Configuration()->IsPresent(kCommands, LYRHeaderAttributes::ClassName())) return;
  // The records are read into a new object, so a failed read or a first record without an
  // identifier leaves the present chain as it was.
  if (FAILED(Configuration()->ReadObject(kCommands, records.Get())) || records->GetID().IsEmpty()) return;
  SetUserHeaders(records.Get());
  DeclareUserHeaders();
}

bool l_LYRApplicationFrame::WriteUserHeaders() const {
  // An empty chain is not written as an object: its attribute is deleted. The repository is saved
  // only if this step succeeded.
  const HRESULT rc =
      _userHeaders ? Configuration()->WriteObject(kCommands, _userHeaders.Get()) : Configuration()->DeleteAttr(kCommands);
  return SUCCEEDED(rc) && SUCCEEDED(Configuration()->SaveRepository());
}

void l_LYRApplicationFrame::DeclareUserHeaders() {
  for (const LYRHeaderAttributes* record = GetUserHeaders(); record; record = record->GetNext()) {
    // Records whose header exists already are skipped, so the method can run again after each
    // addition.
    if (!LYRCommandHeader::GetHeaderFromList(record->GetID(), 0)) LYRRuntimeHeader::Make(*record);
  }
}

// Every toolbar, also of workshops that were not entered yet.
void l_LYRApplicationFrame::ForAllStoredToolbars(const std::function<void(LYRCmdContainer&)>& visit) {
  ForAllToolbars(visit);
  for (LYRCmdWorkshop* workshop = GetPreferences(); workshop; workshop = NextWorkshop(workshop)) workshop->ForOwnToolbars(visit);
}

LYRString l_LYRApplicationFrame::GetNewUserHeaderId() {
  // Takes the lowest free number: with UserCommand1 and UserCommand3 in use the answer is
  // UserCommand2. Numbers of removed commands can come back.
  for (int number = 1;; ++number) {
    const LYRString id = LYRString("UserCommand").Append(number);
    bool used = LYRCommandHeader::GetHeaderFromList(id, 0) || (_userHeaders && _userHeaders->Find(id));
    // Stored toolbars count as well, because a command left there under an old identifier would
    // otherwise show the new header.
    ForAllStoredToolbars([&](LYRCmdContainer& toolbar) { used = used || LYRPaletteCustomiser::FindCommand(toolbar, id); });
    if (!used) return id;
  }
}

LYRCommandHeader* l_LYRApplicationFrame::AddUserHeader(LYRCommandHeader& source, const LYRUnicodeString& title,
                                                       const LYRString& text) {
  const LYRString id = GetNewUserHeaderId();
  // The record refers to the source by name and class; only the text, the title and the identifier
  // are new.
  const auto record = LYRNew<LYRHeaderAttributes>(id, source.GetName(), source.GetClass(), text, "User", title);
  LYRHeaderAttributes* last = GetUserHeaders();
  while (last && last->GetNext()) last = last->GetNext();
  // SetNext receives a reference of its own, detached from a copy of the handle. Without a chain
  // the record becomes its head.
  last ? last->SetNext(LYRHandle<LYRHeaderAttributes>(record).Detach()) : SetUserHeaders(record.Get());
  WriteUserHeaders();
  // The lookup in the next line depends on this: it finds the header that was just declared from
  // the record.
  DeclareUserHeaders();
  return LYRCommandHeader::GetHeaderFromList(id, 0);
}

// What shows it goes first, and with the header the last that others could find.
bool l_LYRApplicationFrame::RemoveUserHeader(const LYRString& id) {
  LYRHeaderAttributes* previous = nullptr;
  // The handle keeps the record while it is taken out of the chain. `previous` stays null when the
  // record is the head.
  LYRHandle<LYRHeaderAttributes> record = GetUserHeaders();
  while (record && record->GetID() != id) {
    previous = record.Get();
    record = record->GetNext();
  }
  // An unknown identifier changes neither toolbars nor settings.
  if (!record) return false;
  ForAllStoredToolbars([&id](LYRCmdContainer& toolbar) { LYRPaletteCustomiser::RemoveCommand(toolbar, id); });
  SaveCustomisation();

  const LYRHandle<LYRHeaderAttributes> next = record->GetNext();
  // The successor gets a reference for its new place before the record goes. If the only record is
  // removed, the head becomes null and WriteUserHeaders deletes the attribute.
  previous ? previous->SetNext(LYRHandle<LYRHeaderAttributes>(next).Detach()) : SetUserHeaders(next.Get());
  WriteUserHeaders();
  // The handle keeps the letter until both calls are done, even if the headers it releases were
  // its last holders.
  if (const LYRHandle<l_LYRCommandHeader> letter = l_LYRCommandHeaderList::FindLetter(id)) {
    letter->ForgetChoices();
    letter->ReleaseHeaders();
  }
  return true;
}
