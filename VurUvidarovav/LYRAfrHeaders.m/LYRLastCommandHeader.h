#pragma once

#include "LYRCommandHeader.h"

// Repeats the last command, and is never itself the last one.
class LYRLastCommandHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRLastCommandHeader, LYRCommandHeader)
 public:
  LYRLastCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument)
      : LYRCommandHeader(id, library, className, argument, 1) {}
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
};
