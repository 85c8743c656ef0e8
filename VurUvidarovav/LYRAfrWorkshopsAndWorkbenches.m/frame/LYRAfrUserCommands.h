#pragma once

#include <functional>

#include "LYRBase.h"
#include "LYRHeaderAttributes.h"

class LYRCommandHeader;
class l_LYRApplicationFrame;

// Commands that the user has made. Each is a shipped command with another argument and title. The frame holds their
// records (GetUserHeaders), and the settings keep them.
class LYRAfrUserCommands {
 public:
  explicit LYRAfrUserCommands(l_LYRApplicationFrame& frame) : _frame(frame) {}
  void Read();
  void Declare();  // makes the headers that the current table lacks
  // Null: the command is stored, but `source` is forbidden in this workbench.
  LYRCommandHeader* Add(LYRCommandHeader& source, const LYRUnicodeString& title, const LYRString& argument);
  bool Remove(const LYRString& id);                   // with its buttons, and all that the user chose for it. False: no such one
  void AppendCopies(LYRListValLYRString& ids) const;  // adds the user's own commands whose source is in the list

  struct Records {  // all records, in a chain; `first` is null when there are none
    LYRHandle<LYRHeaderAttributes> first;
    bool operator==(const Records& other) const;
  };

 private:
  void Keep(const std::function<void(Records&)>& change);
  LYRString GetNewId(const Records& records) const;
  LYRString GetSource(const LYRCommandHeader& copied) const;
  bool IsForbidden(const LYRHeaderAttributes& record) const;

  l_LYRApplicationFrame& _frame;
};
