// Command headers for code that does not know their classes. The functions look in the current header table, and load no
// workbench. Headers that they make join this table, which owns them.
//
// library, className, argument: as for the constructor of LYRCommandHeader. resourceFile: catalog of texts and icons. framework:
// LYR_FRAMEWORK of the add-on.
#pragma once

#include "LYRCommandHeader.h"

struct LYRAfrCommandHeader {
  static LYRCommandHeader* LYRCreateCommandHeader(const LYRString& id, const LYRString& library, const LYRString& className,
                                                  void* argument, const LYRString& resourceFile, LYRFrmState state);
  // For the command that selects objects (LYRDE2Manager).
  static LYRCommandHeader* LYRCreateDE2CommandHeader(const LYRString& id, const LYRString& resourceFile, LYRFrmState state);
};
LYRCommandHeader* CreateCmdHdrArgs(const LYRString& id, const LYRString& library, const LYRString& className, void* argument,
                                   const LYRString& resourceFile, const LYRString& framework, LYRFrmState state);
LYRCommandHeader* CreateRadioGroup(const LYRString& id, const LYRString& framework);  // an LYRAfrRadioGroup
// An LYRAfrMigrationRadioGroup: a choice in the group is also made in the older radio header, and the other way round.
LYRCommandHeader* CreateMigrationRadioGroup(const LYRString& id, const LYRString& oldRadioHeaderId, const LYRString& framework);

LYRCommandHeader* GetCmdHdr(const LYRString& id);  // null when none
// False: no add-on brings the class of the command, or the command is forbidden. True for an ID without a header, unless it is
// forbidden: an add-on may still declare the header.
bool LYRAfrIsBrought(const LYRString& id);
HRESULT LYRAfrGetCommandHeader(const LYRString& id, LYRCommandHeader*& header);  // E_FAIL: there is no such header
// E_FAIL and null: no command was made. For undo and check headers that is no failure: they do their work without one.
HRESULT LYRAfrStartCommand(const LYRString& id, LYRCommand*& command);
// The functions up to GetArgs answer E_FAIL when no header has the ID. `bit` is an LYRAfrAvailabilityMode::Mode.
HRESULT LYRAfrSetCHAvailability(const LYRString& id, int available);  // calls BecomeAvailable, or BecomeUnavailable for 0
HRESULT LYRAfrSetCHAvailability(const LYRString& id, LYRFrmState state, unsigned bit);
HRESULT LYRAfrSetCommandHeaderAvailability(const LYRString& id, unsigned bit, LYRFrmState state);  // the same, `bit` first
HRESULT LYRAfrSetCommandHeaderTitle(const LYRString& id, const LYRUnicodeString& title);
HRESULT LYRAfrSetCommandHeaderIconName(const LYRString& id, const LYRString& icon);
HRESULT GetArgs(const LYRString& id, LYRHandle<LYRAfrCommandHeaderArgs>& arguments);

// Lets an add-on make the header. The first six letters of the ID name the factory: for "SketchLine", it is the
// LYRIAfrCommandHeaderFactory that extends "SketchHdrFactory". E_NOTIMPL: there is none, or the ID has fewer than ten letters.
HRESULT LYRAfrCreateCommandHeader(const LYRString& id);
