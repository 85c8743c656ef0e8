#pragma once
#include "LYRCommandHeader.h"

class LYRHeaderAttributes;

// A command of the user's own. The frame keeps the record of it, and makes a header in each table.
class LYRRuntimeHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRRuntimeHeader, LYRCommandHeader)
 public:
  using LYRCommandHeader::LYRCommandHeader;
  static LYRCommandHeader* Make(const LYRHeaderAttributes& record);  // null: the record starts nothing, or its macro is gone

  // A copy starts only where the command is there that it copies: that one may take documents of its type for granted.
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
};
