#pragma once
#include "LYRCommandHeader.h"

class LYRHeaderAttributes;

// A command of the user's own. The frame keeps the record of it, and makes a header in each table.
class LYRRuntimeHeader : public LYRCommandHeader {
  LYR_HEADER_KIND(LYRRuntimeHeader, LYRCommandHeader)
 public:
  using LYRCommandHeader::LYRCommandHeader;
  static LYRCommandHeader* Make(const LYRHeaderAttributes& record);  // null: the record starts nothing, or its macro is gone

  // Also in its record.
  void SetTitle(const LYRUnicodeString& title) override;
  void SetUserAlias(const LYRUnicodeString& alias) override;
  void SetAccelerator(const LYRUnicodeString& keys) override;
  void SetIconName(const LYRString& name, int state = 0) override;

 private:
  LYRHeaderAttributes* GetRecord() const;  // null: none, or the user chooses: that is kept with his other choices
};
