#pragma once

#include "LYRHeaderFamilies.h"
#include "LYRMenuOnlyHeader.h"

// Stands for the recent files: a list in menus. Its command opens the file that is chosen. The constructor of the command gets
// an LYRUnicodeString*: "MRU" and the path, as in "MRU/home/ann/bolt.LYRPart".
class LYRFileMRUHeader : public LYRMenuOnlyHeader<LYRFileHeader> {
  LYR_HEADER_KIND(LYRFileMRUHeader, LYRFileHeader)
 public:
  LYRFileMRUHeader(const LYRString& id, const LYRString& library, const LYRString& className)
      : LYRMenuOnlyHeader(id, library, className, nullptr, 1) {}

  static void Open(LYRCommandHeader* header, const LYRUnicodeString& file);  // starts the header's command with "MRU" + file
  LYRCmdRep* CreateMenuRep(LYRCmdStarter* starter, LYRDialog* parent) override;
};
