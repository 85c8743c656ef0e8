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

void LYRAfrUserCommands::Read() {
  const auto records = LYRNew<LYRHeaderAttributes>();
  if (!Configuration()->IsPresent(kCommands, LYRHeaderAttributes::ClassName())) return;
  if (FAILED(Configuration()->ReadObject(kCommands, records.Get())) || records->GetID().IsEmpty()) return;
  _frame.SetUserHeaders(records.Get());
  Declare();
}

bool LYRAfrUserCommands::Write() const {
  LYRHeaderAttributes* records = _frame.GetUserHeaders();
  const HRESULT rc = records ? Configuration()->WriteObject(kCommands, records) : Configuration()->DeleteAttr(kCommands);
  return SUCCEEDED(rc) && SUCCEEDED(Configuration()->SaveRepository());
}

void LYRAfrUserCommands::Declare() {
  for (const LYRHeaderAttributes* record = _frame.GetUserHeaders(); record; record = record->GetNext()) {
    if (!LYRCommandHeader::GetHeaderFromList(record->GetID(), 0)) LYRRuntimeHeader::Make(*record);
  }
}

LYRString LYRAfrUserCommands::GetNewId() const {
  LYRHeaderAttributes* records = _frame.GetUserHeaders();
  for (int number = 1;; ++number) {
    const LYRString id = LYRString("UserCommand").Append(number);
    bool used = LYRCommandHeader::GetHeaderFromList(id, 0) || (records && records->Find(id));
    LYRAfrUserToolbars(_frame).ForAllStored(
        [&](LYRCmdContainer& toolbar) { used = used || LYRPaletteCustomiser::FindCommand(toolbar, id); });
    if (!used) return id;
  }
}

LYRCommandHeader* LYRAfrUserCommands::Add(LYRCommandHeader& source, const LYRUnicodeString& title, const LYRString& text) {
  const LYRString id = GetNewId();
  const auto record = LYRNew<LYRHeaderAttributes>(id, source.GetName(), source.GetClass(), text, "User", title);
  LYRHeaderAttributes* last = _frame.GetUserHeaders();
  while (last && last->GetNext()) last = last->GetNext();
  if (last) {
    last->SetNext(LYRHandle<LYRHeaderAttributes>(record).Detach());
  } else {
    _frame.SetUserHeaders(record.Get());
  }
  Write();
  Declare();
  return LYRCommandHeader::GetHeaderFromList(id, 0);
}

// What shows it goes first, and with the header the last that others could find.
bool LYRAfrUserCommands::Remove(const LYRString& id) {
  LYRHeaderAttributes* previous = nullptr;
  LYRHandle<LYRHeaderAttributes> record = _frame.GetUserHeaders();
  while (record && record->GetID() != id) {
    previous = record.Get();
    record = record->GetNext();
  }
  if (!record) return false;
  LYRAfrUserToolbars toolbars(_frame);
  toolbars.ForAllStored([&id](LYRCmdContainer& toolbar) { LYRPaletteCustomiser::RemoveCommand(toolbar, id); });
  toolbars.Save();

  const LYRHandle<LYRHeaderAttributes> next = record->GetNext();
  if (previous) {
    previous->SetNext(LYRHandle<LYRHeaderAttributes>(next).Detach());
  } else {
    _frame.SetUserHeaders(next.Get());
  }
  Write();
  if (const LYRHandle<l_LYRCommandHeader> letter = l_LYRCommandHeaderList::FindLetter(id)) {
    letter->ForgetChoices();
    letter->ReleaseHeaders();
  }
  return true;
}
