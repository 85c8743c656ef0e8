#pragma once

#include "LYRBase.h"

class LYRCmdContainer;
class LYRCmdWorkbench;
class LYRCommand;
class LYRCommandHeader;
class LYRDialog;

// An add-on can bring LYRIAfrCustomize, LYRIDeployedWorkbenchesManager and LYRITaskController, and the frame calls them. Write
// each as an extension of both "LYRApplicationFrame" and "l_LYRApplicationFrame".

class LYRIAfrCustomize : public LYRBaseUnknown {  // the customisation dialog; the program brings one
 public:
  virtual LYRCommand* GetCustomizeCommand() = 0;  // null while the dialog is closed
  // Called when the header gets a toolbar button while the dialog is open. sensitivity is always LYRDlgSensitive.
  virtual void SetHeaderState(LYRCommandHeader* header, int sensitivity) = 0;
  // Called for each macro when a list of all commands is made; E_FAIL leaves the macro out. first: 1 for the first macro of the
  // list, 0 for the others.
  virtual HRESULT MacroQuery(const LYRUnicodeString& headerId, int first) = 0;
  virtual LYRDialog* GetDragSourceDialog() = 0;  // the list from which the user drags commands into toolbars
  // Called when the user double-clicks a button of the header while customising.
  virtual void HeaderClicked(LYRCommandHeader* header, LYRCmdContainer* toolbar) = 0;
  virtual void Refresh() = 0;  // the workbench has changed, or a command was dropped
  virtual void ContainerModified(LYRCmdContainer* container) = 0;
};
LYR_INTERFACE(LYRIAfrCustomize)

class LYRIDeployedWorkbenchesManager : public LYRBaseUnknown {  // workbenches made by users
 public:
  // When the answer changes, call LYRDwbUpdateDeployedWorkbenches.
  virtual HRESULT GetDeployedWorkbenches(LYRListValLYRBaseUnknown_var& workbenches) = 0;
  virtual HRESULT GetUserCategories(LYRListValLYRBaseUnknown_var& categories) = 0;
  // Called when a workbench has loaded its headers, or its menus and toolbars.
  virtual void CommandsLoaded(const LYRString& /*workbench*/, LYRCmdWorkbench* /*builtOrNull*/) {}
  virtual void ConfigurationLoaded(const LYRString& /*workbench*/, LYRCmdWorkbench* /*builtOrNull*/) {}
};
LYR_INTERFACE(LYRIDeployedWorkbenchesManager)

// What LYRIDeployedWorkbenchesManager hands out. Write LYR_DEFINE_CLASS and LYR_ADAPTER for your class: without them the frame
// ignores the object. A class with LYRIUserCategory needs them, too.
class LYRIDeployedWorkbench : public LYRBaseUnknown {
 public:
  virtual HRESULT GetName(LYRString& name) = 0;
  virtual HRESULT GetTitle(LYRUnicodeString& title) = 0;
  // Name of the factory that makes the workbench: "XFactory" for a class X with the line LYR_FACTORY(X). Empty: it is left out.
  virtual HRESULT GetFactoryId(LYRString& id) = 0;
  virtual HRESULT GetWorkshopName(LYRString& workshop) = 0;
};
LYR_INTERFACE(LYRIDeployedWorkbench)

class LYRIUserCategory : public LYRBaseUnknown {  // a submenu for some of the deployed workbenches
 public:
  virtual HRESULT GetName(LYRString& name) = 0;
  virtual HRESULT GetDeployedWorkbenches(LYRListValLYRBaseUnknown_var& workbenches) = 0;
};
LYR_INTERFACE(LYRIUserCategory)

class LYRITaskController : public LYRBaseUnknown {
 public:
  virtual void BeforeUndoError() = 0;  // a failed undo or redo is about to be shown
};
LYR_INTERFACE(LYRITaskController)

// Code that an administrator's profile can run. For a variable X in the profile, the frame calls Apply of the extension of
// "UP_X". Declare X in the "MasterProfile" of Profile.xml, like a setting: <LYRPAfrIProfile syp:name="X"/>.
class LYRIProfile : public LYRBaseUnknown {
 public:
  virtual HRESULT Apply() = 0;
};
LYR_INTERFACE(LYRIProfile)
