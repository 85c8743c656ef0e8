#pragma once
#include "LYRCommandHeader.h"

class LYRHeaderAttributes;

// The header of a command that the user has made, such as a macro or a copy of another command. The frame keeps a record of the
// command, from which it makes a header in each table of headers.
class LYRRuntimeHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRRuntimeHeader, LYRCommandHeader)
 public:
  using LYRCommandHeader::LYRCommandHeader;
  static LYRCommandHeader* Make(const LYRHeaderAttributes& record);  // null: the record starts nothing, or its macro is gone

  // A copy of a command starts only while the current table of headers has the original: elsewhere its code may fail.
  // Without the original the user is told, and the answer is null.
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
};
