/*
 * Builds a command header from the user's record of a command, and checks before a start that the
 * header the record was made from can still be found. Make turns the attributes of the record into
 * a header and copies only those display texts that are filled in. StartCommand asks IsSourceHere
 * first, then either goes on with the normal start or tells the user and the subscribers that it
 * failed.
 */
#include "LYRRuntimeHeader.h"

#include "GetNLSMessage.h"
#include "l_LYRApplicationFrame.h"
#include "LYRCatalogs.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeaderList.h"
#include "LYRFiles.h"
#include "LYRHeaderAttributes.h"

LYR_DEFINE_CLASS(LYRRuntimeHeader, LYRCommandHeader)
LYR_CREATOR(LYRRuntimeHeader)

LYRCommandHeader* LYRRuntimeHeader::Make(const LYRHeaderAttributes& record) {
  const LYRString &className = record.GetClassNameW(), &argument = record.GetArgument();
  if (className.IsEmpty() && record.GetLoadName().IsEmpty()) return nullptr;
  if (className == "MacroBatch" && LYRFileAccess(argument) != 0) return nullptr;
  auto* header = argument.IsEmpty() ? new LYRRuntimeHeader(record.GetID(), record.GetLoadName(), className, nullptr, 1)
                                    : new LYRRuntimeHeader(record.GetID(), record.GetLoadName(), argument, 1);
  // The constructor that takes the argument gets no class name, so the class is set here for both
  // cases.
  header->SetClassName(className);

  const LYRUnicodeString title = record.GetTitle(), alias = record.GetUserAlias(), keys = record.GetAccelerator();
  const LYRString icon = record.GetIconName();
  if (!title.IsEmpty()) {
    header->SetTitle(title);
    header->SetShortHelp(title);
    header->SetHelp(title);
    header->SetDialogLongHelp(title);
  }
  if (!icon.IsEmpty()) header->SetIconName(icon);
  if (!keys.IsEmpty()) header->SetAccelerator(keys);
  if (!alias.IsEmpty()) header->SetUserAlias(alias);
  const LYRUnicodeString& category = record.GetCategory2();
  // Only this category is translated. If the catalog has no text for it, the untranslated name is
  // set, so a filled category is not lost.
  const LYRUnicodeString translated =
      category == "Project Resource" ? GetNLSMessage("LYRDnDCustomize", "PRMCommand.Category.Title") : LYRUnicodeString();
  if (!category.IsEmpty()) header->SetCategory2(translated.IsEmpty() ? category : translated);
  return header;
}

// Without a frame, a record or a source there is nothing to look for, and the answer is true.
// Otherwise the search comes first, because the current list may declare the source only after it.
static bool IsSourceHere(const LYRString& id) {
  const l_LYRApplicationFrame* frame = l_LYRApplicationFrame::GetFrame();
  LYRHeaderAttributes* records = frame ? frame->GetUserHeaders() : nullptr;
  const LYRHeaderAttributes* record = records ? records->Find(id) : nullptr;
  if (!record || record->GetSource().IsEmpty()) return true;
  LYRCmdStarter::FindUsersHeader(record->GetSource(), 1);  // may load the workbench that declares it
  return LYRCommandHeaderList::GetCurrentList()->Declares(record->GetSource());
}

LYRCommand* LYRRuntimeHeader::StartCommand() {
  if (IsSourceHere(GetID())) return LYRCommandHeader::StartCommand();
  const LYRUnicodeString text = LYRMsgCatalog::BuildMessage("LYRCommandHeader", "unaccessible", nullptr, 0, " cannot be started");
  LYRApplicationFrame::GetFrame()->SetMessage(LYRApplicationFrame::Information, GetTitle() + text);
  Announce(GetSharedCommandFailedEvt());
  return nullptr;
}
