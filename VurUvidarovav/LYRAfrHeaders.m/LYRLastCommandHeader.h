#pragma once

#include "LYRCommandHeader.h"

// The header of LYRLastCommand, which repeats the last command. This one is never itself the last.
class LYRLastCommandHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRLastCommandHeader, LYRCommandHeader)
 public:
  LYRLastCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className, void* argument)
      : LYRCommandHeader(id, library, className, argument, 1) {}
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;
};
