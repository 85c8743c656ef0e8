#include "LYRFileMRUHeader.h"

#include "LYRMRUListRep.h"

LYR_DEFINE_CLASS(LYRFileMRUHeader, LYRFileHeader)

LYRCmdRep* LYRFileMRUHeader::CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) {
  return new LYRMRUListRep(starter, parent, this);
}

void LYRFileMRUHeader::Open(LYRCommandHeader* header, const LYRUnicodeString& file) {
  const LYRHandle<LYRCommandHeader> alive = header;
  if (!header) return;
  LYRUnicodeString argument = "MRU" + file;
  header->SetArgument(static_cast<void*>(&argument));
  header->StartCommand();
  header->SetArgument(nullptr);
}
