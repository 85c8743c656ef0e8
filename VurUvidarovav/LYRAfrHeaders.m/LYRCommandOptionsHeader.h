#pragma once

#include "LYRCommandHeader.h"

// Opens the options at the page of one command. It starts the command class OpenSettings2, which an add-on has to bring. The
// constructor of OpenSettings2 gets the page as an LYRString*, or null when the user chooses Tools > Options.
class LYRCommandOptionsHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRCommandOptionsHeader, LYRCommandHeader)
 public:
  explicit LYRCommandOptionsHeader(const LYRString& id) : LYRCommandHeader(id, 1) {}
  void SetPage(const LYRString& page) { _page = page; }  // GetOptionPage of that command; empty: nothing starts
  LYRCommand* StartCommand() override;
  using LYRCommandHeader::StartCommand;

 protected:
  LYRCommandOptionsHeader(const LYRCommandOptionsHeader& source) : LYRCommandHeader(source) {}

 private:
  LYRString _page;
};
