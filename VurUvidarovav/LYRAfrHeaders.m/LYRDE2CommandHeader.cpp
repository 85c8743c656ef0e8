/*
 * Lets declarative files create a header for LYRDE2Manager and set its argument CmdName as a
 * property. The property has no storage of its own: both accessors work on the header's argument
 * list.
 */
#include "LYRDE2CommandHeader.h"

#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"
#include "LYRSYPMembers.h"

LYR_DEFINE_CLASS(LYRDE2CommandHeader, LYRCommandHeader)
LYR_MEMBERS(LYRDE2CommandHeader, LYRCommandHeader) {
  Creator([] {
    auto* header = new LYRDE2CommandHeader;
    header->SetSharedLibraryName("LYRDialogEngine");
    header->SetClassName("LYRDE2Manager");
    return header;
  });
  Property("CmdName", &LYRDE2CommandHeader::GetCmdName, &LYRDE2CommandHeader::SetCmdName);
}
LYRUnicodeString LYRDE2CommandHeader::GetCmdName() {
  LYRUnicodeString name;
  // Without such an argument the name stays empty.
  if (const LYRAfrCommandHeaderArg* argument = GetArgs()->Find("CmdName")) LYRAfrConvertValueToString(argument->GetValue(), name);
  return name;
}
void LYRDE2CommandHeader::SetCmdName(const LYRUnicodeString& name) { GetArgs()->Set("CmdName", LYRBox(name)); }
