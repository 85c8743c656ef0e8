/*
 * Shows recent files as a list in menus, and starts a header with the chosen file.
 */
#include "LYRFileMRUHeader.h"

#include "LYRMRUListRep.h"

LYR_DEFINE_CLASS(LYRFileMRUHeader, LYRFileHeader)

LYRCmdRep* LYRFileMRUHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRMRUListRep(starter, parent, this);
}

void LYRFileMRUHeader::Open(LYRCommandHeader* header, const LYRUnicodeString& file) {
  // A local: the pointer given to StartWith ends with this call.
  LYRUnicodeString argument = "MRU" + file;
  if (header) header->StartWith(&argument);
}
