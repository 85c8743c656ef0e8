// Headers for code that does not know their classes. All look in the current table and load nothing. What is made here joins that
// table, which owns it.
#pragma once

#include "LYRCommandHeader.h"

struct LYRAfrCommandHeader {
  static LYRCommandHeader* LYRCreateCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                  void* argument, const LYRString& resourceFile, LYRFrmState state);
  static LYRCommandHeader* LYRCreateDE2CommandHeader(const LYRString& id, const LYRString& resourceFile, LYRFrmState state);
};
LYRCommandHeader* CreateCmdHdrArgs(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                                   const LYRString& resourceFile, const LYRString& framework, LYRFrmState state);
LYRCommandHeader* CreateRadioGroup(const LYRString& id, const LYRString& framework);
LYRCommandHeader* CreateMigrationRadioGroup(const LYRString& id, const LYRString& oldRadioHeaderId, const LYRString& framework);

LYRCommandHeader* GetCmdHdr(const LYRString& id);  // null when none
// Menus, bars and submenus leave out an entry whose command nobody brings. One that is not declared may still come with an
// add-on, unless it is kept away on purpose.
bool LYRAfrIsBrought(const LYRString& id);
HRESULT LYRAfrGetCommandHeader(const LYRString& id, LYRCommandHeader*& header);  // here and below, no such header: E_FAIL
HRESULT LYRAfrStartCommand(const LYRString& id, LYRCommand*& command);           // E_FAIL and null when no command was made
HRESULT LYRAfrSetCHAvailability(const LYRString& id, int available);  // these three: every header of that ID in the table
HRESULT LYRAfrSetCHAvailability(const LYRString& id, LYRFrmState state, unsigned bit);
HRESULT LYRAfrSetCommandHeaderAvailability(const LYRString& id, unsigned bit, LYRFrmState state);
HRESULT LYRAfrSetCommandHeaderTitle(const LYRString& id, const LYRUnicodeString& title);
HRESULT LYRAfrSetCommandHeaderIconName(const LYRString& id, const LYRString& icon);
HRESULT GetArgs(const LYRString& id, LYRHandle<LYRAfrCommandHeaderArgs>& arguments);

// Asks the factory that a library registers for the first six letters of the ID. E_NOTIMPL: nobody makes it.
HRESULT LYRAfrCreateCommandHeader(const LYRString& id);
