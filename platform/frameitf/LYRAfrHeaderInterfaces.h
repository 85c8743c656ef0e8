#pragma once

#include "LYRBase.h"

class LYRAfrCommandHeaderRep;
class LYRAfrComboWrapper;
class LYRCommand;
class LYRDialog;
class LYRFrmEditor;

class LYRIHelp : public LYRBaseUnknown {  // headers and commands have it. A command gets the values of the header that starts it
 public:
  virtual LYRUnicodeString GetContextualHelp() = 0;                // help id
  virtual void SetContextualHelp(const LYRUnicodeString& id) = 0;  // "%NONE%": no topic, so help shows the contents
  virtual LYRString GetContextualDocModule() = 0;                  // module of the documentation that has this help id
  virtual void SetContextualDocModule(const LYRString& module) = 0;
};
LYR_INTERFACE(LYRIHelp)
template <class T>
struct LYRTie<LYRIHelp, T> : LYRTieTo<LYRIHelp, T> {
  LYRUnicodeString GetContextualHelp() override { return this->Impl()->GetContextualHelp(); }
  void SetContextualHelp(const LYRUnicodeString& id) override { this->Impl()->SetContextualHelp(id); }
  LYRString GetContextualDocModule() override { return this->Impl()->GetContextualDocModule(); }
  void SetContextualDocModule(const LYRString& module) override { this->Impl()->SetContextualDocModule(module); }
};

class LYRICCHelp : public LYRIHelp {  // every command answers it, by an extension that the frame brings
 public:
  // Both show the help of the command. All arguments may be null.
  virtual void CurrentCommandHelpCB(LYRCommand* from, LYRNotification* n, void* clientData) = 0;
  virtual void CurrentCommandPanelHelpCB(LYRCommand* from, LYRNotification* n, void* clientData) = 0;
};
LYR_INTERFACE(LYRICCHelp)

class LYRIInteractiveCommand : public LYRBaseUnknown {  // every command answers it, by an extension that the frame brings
 public:
  // What becomes of the command when the user changes to another editor. 0, the default: it ends. 1: it goes on. 3: it goes on,
  // and other commands can start in the editor that he has left. To get from 3 to 1, set 0 in between.
  virtual void SetFlags(unsigned char flags) = 0;
  virtual int TestFlags(int mask) = 0;  // 1: a flag of the mask is set. TestFlags(0) answers 1 when no flag is set
};
LYR_INTERFACE(LYRIInteractiveCommand)

class LYRIRepeatableCommand : public LYRBaseUnknown {  // a running command that repeats itself
 public:
  virtual HRESULT Repeat() = 0;  // called by LYRCommandHeader::Repeat
};
LYR_INTERFACE(LYRIRepeatableCommand)

class LYRIAfrCommandHeader : public LYRBaseUnknown {  // every command header; the functions are those of LYRCommandHeader
 public:
  virtual void SetVisibility(int visible) = 0;
  virtual const LYRString& GetCurrentArgument() = 0;
  virtual void SetAvailability(unsigned mode, int state) = 0;
};
LYR_INTERFACE(LYRIAfrCommandHeader)

// What a header hands to the constructor of its command. Derive from the frame's LYRExtIAfrCommandHeaderArgument.
class LYRIAfrCommandHeaderArgument : public LYRBaseUnknown {  // getters: E_FAIL and the output untouched when never set
 public:
  virtual HRESULT SetIntegerArgument(int value) = 0;
  virtual HRESULT GetIntegerArgument(int& value) = 0;
  virtual HRESULT SetStringArgument(const LYRString& value) = 0;
  virtual HRESULT GetStringArgument(LYRString& value) = 0;
  virtual HRESULT SetUnicodeStringArgument(const LYRString& value) = 0;
  virtual HRESULT GetUnicodeStringArgument(LYRString& value) = 0;
};
LYR_INTERFACE(LYRIAfrCommandHeaderArgument)

class LYRIAfrBottomToolbarHeaderArgument : public LYRIAfrCommandHeaderArgument {
 public:
  virtual HRESULT SetCombo(LYRAfrComboWrapper* combo) = 0;
  virtual HRESULT GetCombo(LYRAfrComboWrapper*& combo) = 0;
};
LYR_INTERFACE(LYRIAfrBottomToolbarHeaderArgument)

// Every header has it: values that its buttons show in the new look, beside title and icon. The name of a value is that of a
// property of the button, such as "Image" for a picture (LYRAfrSYPStarterView).
class LYRIAfrCommandHeaderResources : public LYRBaseUnknown {
 public:
  // type: the class of the value, such as "LYRPixelImage"; for an LYRBox the type of what it holds, such as "LYRUnicodeString".
  // After all calls of AddResource, call UpdateResourceViews.
  virtual HRESULT AddResource(const LYRUnicodeString& name, const LYRUnicodeString& type, const LYRBaseUnknown_var& value) = 0;
  // E_FAIL: AddResource has not made it, or this very object is its value already.
  virtual HRESULT SetResourceValue(const LYRUnicodeString& name, const LYRBaseUnknown_var& value) = 0;
  virtual LYRBaseUnknown_var GetResourceValue(const LYRUnicodeString& name) = 0;
  virtual void UpdateResourceViews() = 0;
};
LYR_INTERFACE(LYRIAfrCommandHeaderResources)

// For LYRAfrCreateCommandHeader. An extension of "ABCDEFHdrFactory" makes the headers whose IDs begin with "ABCDEF" and
// have at least ten letters.
class LYRIAfrCommandHeaderFactory : public LYRBaseUnknown {
 public:
  virtual HRESULT CreateCommandHeader(const LYRString& id) = 0;  // makes and registers it
};
LYR_INTERFACE(LYRIAfrCommandHeaderFactory)

// Makes the widgets of an LYRAfrDialogCommandHeader. The header's class can have this interface itself. Else the frame takes the
// extension of "LYRAfrDialogHeaderRepX", where X is the header's late type. `rep`: a new object, which the frame ends.
class LYRIAfrCommandHeaderRep : public LYRBaseUnknown {
 public:
  virtual HRESULT CreateToolbarRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) = 0;
  virtual HRESULT CreateMenuRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) = 0;
  virtual HRESULT CreateCtxMenuRep(LYRDialog* parent, LYRAfrCommandHeaderRep** rep) = 0;
};
LYR_INTERFACE(LYRIAfrCommandHeaderRep)

// Starts the command Select in an editor that is not the current one. The program brings it, as an extension of
// "LYRSelectArrowHeader", and that header calls it.
class LYRICmdSelect : public LYRBaseUnknown {
 public:
  virtual HRESULT Start(LYRFrmEditor* editor, int mode) = 0;  // mode is always 0
  virtual HRESULT GetCommand(LYRCommand*& command) = 0;       // with one reference
};
LYR_INTERFACE(LYRICmdSelect)

class LYRIAfrGlobalWidgetsAccess : public LYRBaseUnknown {  // every LYRCmdStarter
 public:
  virtual void ShowInPowerInput(int on) = 0;  // writes what to type for its command beside the field for commands; 0: clears that
};
LYR_INTERFACE(LYRIAfrGlobalWidgetsAccess)
