#include "LYRAfrUserCommands.h"

#include "l_LYRApplicationFrame.h"
#include "l_LYRCommandHeader.h"
#include "l_LYRCommandHeaderList.h"
#include "LYRAfrUserToolbars.h"
#include "LYRCommandHeader.h"
#include "LYRHeaderAttributes.h"
#include "LYRPaletteCustomiser.h"
#include "LYRRuntimeHeader.h"
#include "LYRSettingRepository.h"

static constexpr char kCommands[] = "FrameCommands";

static LYRSettingRepository* Configuration() { return LYRSettingRepository::GetRepository("FrameConfig"); }

// The chain as the settings hold it, or null.
static LYRAfrUserCommands::Records ReadStored() {
  const auto records = LYRNew<LYRHeaderAttributes>();
  if (!Configuration()->IsPresent(kCommands, LYRHeaderAttributes::ClassName())) return {};
  if (FAILED(Configuration()->ReadObject(kCommands, records.Get())) || records->GetID().IsEmpty()) return {};
  return {records};
}

bool LYRAfrUserCommands::Records::operator==(const Records& other) const {
  return LYRSettingRepository::GetStoredForm(first.Get()) == LYRSettingRepository::GetStoredForm(other.first.Get());
}

void LYRAfrUserCommands::Read() {
  const Records records = ReadStored();
  if (!records.first) return;
  _frame.SetUserHeaders(records.first.Get());
  Declare();
}

// Another program of the user may have made some meanwhile: they are here from now on, too.
void LYRAfrUserCommands::Keep(const std::function<void(Records&)>& change) {
  const auto write = [](const Records& records) { Configuration()->WriteObject(kCommands, records.first.Get()); };
  _frame.SetUserHeaders(Configuration()->KeepAll({kCommands}, &ReadStored, write, change).first.Get());
  Declare();
}

void LYRAfrUserCommands::Declare() {
  for (const LYRHeaderAttributes* record = _frame.GetUserHeaders(); record; record = record->GetNext()) {
    if (!LYRCommandHeader::GetHeaderFromList(record->GetID(), 0)) LYRRuntimeHeader::Make(*record);
  }
}

LYRString LYRAfrUserCommands::GetNewId(const Records& records) const {
  for (int number = 1;; ++number) {
    const LYRString id = LYRString("UserCommand").Append(number);
    bool used = LYRCommandHeader::GetHeaderFromList(id, 0) || (records.first && records.first->Find(id));
    LYRAfrUserToolbars(_frame).ForAllStored(
        [&](LYRCmdContainer& toolbar) { used = used || LYRPaletteCustomiser::FindCommand(toolbar, id); });
    if (!used) return id;
  }
}

LYRCommandHeader* LYRAfrUserCommands::Add(LYRCommandHeader& source, const LYRUnicodeString& title, const LYRString& text) {
  LYRString id;
  Keep([&](Records& records) {
    id = GetNewId(records);
    const auto record = LYRNew<LYRHeaderAttributes>(id, source.GetName(), source.GetClass(), text, "User", title);
    LYRHeaderAttributes* last = records.first.Get();
    while (last && last->GetNext()) last = last->GetNext();
    if (last) {
      last->SetNext(LYRHandle<LYRHeaderAttributes>(record).Detach());
    } else {
      records.first = record;
    }
  });
  return LYRCommandHeader::GetHeaderFromList(id, 0);
}

// What shows it goes first, and with the header the last that others could find.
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
    if (!record) return;
    const LYRHandle<LYRHeaderAttributes> next = record->GetNext();
    if (previous) {
      previous->SetNext(LYRHandle<LYRHeaderAttributes>(next).Detach());
    } else {
      records.first = next;
    }
  });
  if (const LYRHandle<l_LYRCommandHeader> letter = l_LYRCommandHeaderList::FindLetter(id)) {
    letter->ForgetChoices();
    letter->ReleaseHeaders();
  }
  return true;
}
