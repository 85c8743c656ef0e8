/*
 * Keeps the user's commands as a chain of records, in the settings and in the frame, and makes a
 * header for each record that the current table lacks and does not forbid. Read loads the chain at
 * first; Add and Remove change it through Keep, which stores it, gives it to the frame and calls
 * Declare. A record can therefore exist without a header, but its ID stays taken.
 */
#include "LYRAfrUserCommands.h"

#include "l_LYRApplicationFrame.h"
#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRAfrUserToolbars.h"
#include "LYRCommandHeader.h"
#include "LYRCommandHeaderList.h"
#include "LYRHeaderAttributes.h"
#include "LYRPaletteCustomiser.h"
#include "LYRRuntimeHeader.h"
#include "LYRSettingRepository.h"

static constexpr char kCommands[] = "FrameCommands";

static LYRSettingRepository* Configuration() { return LYRSettingRepository::GetRepository("FrameConfig"); }

// The records as the settings hold them. `first` is null when there are none.
static LYRAfrUserCommands::Records ReadStored() {
  const auto records = LYRNew<LYRHeaderAttributes>();
  if (!Configuration()->IsPresent(kCommands, LYRHeaderAttributes::ClassName())) return {};
  // A first record without an ID counts as no records at all, just like a failed read.
  if (FAILED(Configuration()->ReadObject(kCommands, records.Get())) || records->GetID().IsEmpty()) return {};
  return {records};
}

bool LYRAfrUserCommands::Records::operator==(const Records& other) const {
  // Contents are compared, not pointers: ReadStored makes new objects each time, so equal chains
  // are rarely the same ones.
  return LYRSettingRepository::GetStoredForm(first.Get()) == LYRSettingRepository::GetStoredForm(other.first.Get());
}

void LYRAfrUserCommands::Read() {
  const Records records = ReadStored();
  if (!records.first) return;
  _frame.SetUserHeaders(records.first.Get());
  Declare();
}

// Stores a change. Commands that another program of the user has made meanwhile are here from now on, too.
void LYRAfrUserCommands::Keep(const std::function<void(Records&)>& change) {
  const auto write = [](const Records& records) { Configuration()->WriteObject(kCommands, records.first.Get()); };
  _frame.SetUserHeaders(Configuration()->KeepAll({kCommands}, &ReadStored, write, change).first.Get());
  Declare();
}

void LYRAfrUserCommands::Declare() {
  for (const LYRHeaderAttributes* record = _frame.GetUserHeaders(); record; record = record->GetNext()) {
    // Headers that exist are left alone, so this may run again after each change. A forbidden
    // record stays in the chain and gets its header when Declare runs where it is allowed.
    if (!LYRCommandHeader::GetHeaderFromList(record->GetID(), 0) && !IsForbidden(*record)) LYRRuntimeHeader::Make(*record);
  }
}

bool LYRAfrUserCommands::IsForbidden(const LYRHeaderAttributes& record) const {
  const LYRCommandHeaderList* table = LYRCommandHeaderList::GetCurrentList();
  // The source is tested as well as the copy, or a copy would bring back a command that is
  // forbidden here.
  return table->Withholds(record.GetID()) || table->Withholds(record.GetSource()) ||
         _frame.GetForbiddenHeaders().Locate(record.GetSource());
}

void LYRAfrUserCommands::AppendCopies(LYRListValLYRString& ids) const {
  // The list grows in the loop, so the search uses a copy of it as it was at the start.
  const LYRListValLYRString sources = ids;
  for (const LYRHeaderAttributes* record = _frame.GetUserHeaders(); record; record = record->GetNext())
    if (sources.Locate(record->GetSource())) ids.Append(record->GetID());
}

// ID of the shipped command behind `copied`, which may be a copy itself.
LYRString LYRAfrUserCommands::GetSource(const LYRCommandHeader& copied) const {
  LYRHeaderAttributes* records = _frame.GetUserHeaders();
  const LYRHeaderAttributes* record = records ? records->Find(copied.GetID()) : nullptr;
  // Sources never form a chain: if UserCommand1 was made from "Abc" and UserCommand2 from
  // UserCommand1, both have the source "Abc".
  return record ? record->GetSource() : LYRString(copied.GetID());
}

LYRString LYRAfrUserCommands::GetNewId(const Records& records) const {
  for (int number = 1;; ++number) {
    const LYRString id = LYRString("UserCommand").Append(number);
    // A number is free only if no header, record or toolbar button uses it. With UserCommand1 in
    // the records and a button for UserCommand2 in a stored toolbar, the answer is UserCommand3;
    // otherwise that button would run the new command.
    bool used = LYRCommandHeader::GetHeaderFromList(id, 0) || (records.first && records.first->Find(id));
    LYRAfrUserToolbars(_frame).ForAllStored(
        [&](LYRCmdContainer& toolbar) { used = used || LYRPaletteCustomiser::FindCommand(toolbar, id); });
    if (!used) return id;
  }
}

LYRCommandHeader* LYRAfrUserCommands::Add(LYRCommandHeader& source, const LYRUnicodeString& title, const LYRString& argument) {
  LYRString id;
  Keep([&](Records& records) {
    // The ID is chosen inside the change, where `records` also has what other programs have stored
    // meanwhile.
    id = GetNewId(records);
    const auto record = LYRNew<LYRHeaderAttributes>(id, source.GetName(), source.GetClass(), argument, "User", title);
    record->SetSource(GetSource(source));
    LYRHeaderAttributes* last = records.first.Get();
    while (last && last->GetNext()) last = last->GetNext();
    if (last) {
      // Detach gives the chain a reference of its own, which Remove releases when it takes the
      // record out.
      last->SetNext(LYRHandle<LYRHeaderAttributes>(record).Detach());
    } else {
      records.first = record;
    }
  });
  return LYRCommandHeader::GetHeaderFromList(id, 0);
}

// The buttons go first, and the header last: so no toolbar has a button without a command.
bool LYRAfrUserCommands::Remove(const LYRString& id) {
  LYRHeaderAttributes* known = _frame.GetUserHeaders();
  if (!known || !known->Find(id)) return false;
  LYRAfrUserToolbars toolbars(_frame);
  toolbars.ForAllStored([&id](LYRCmdContainer& toolbar) { LYRPaletteCustomiser::RemoveCommand(toolbar, id); });
  toolbars.Save();

  Keep([&id](Records& records) {
    LYRHeaderAttributes* previous = nullptr;
    LYRHandle<LYRHeaderAttributes> record = records.first;
    for (; record && record->GetID() != id; record = record->GetNext()) previous = record.Get();
    // Another program may have removed the record already; the chain then stays as it is.
    if (!record) return;
    const LYRHandle<LYRHeaderAttributes> next = record->GetNext();
    if (previous) {
      // Taking B out of A, B, C links A to C. Without a previous record, as for A, the chain
      // starts at B instead.
      previous->SetNext(LYRHandle<LYRHeaderAttributes>(next).Detach());
      record->Release();  // the reference that `previous` had
    } else {
      records.first = next;
    }
  });
  // There is none if the command never got a header here. The handle keeps it alive through both
  // calls.
  if (const LYRHandle<l_LYRCommandHeader> letter = l_LYRCommandHeaderList::FindLetter(id)) {
    letter->ForgetChoices();
    letter->ReleaseHeaders();
  }
  return true;
}
