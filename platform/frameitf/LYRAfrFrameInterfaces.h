#pragma once

#include "LYRBase.h"

class LYRCmdContainer;
class LYRCmdWorkbench;
class LYRCommand;
class LYRCommandHeader;
class LYRDialog;

// What the application frame may answer: extensions of both "LYRApplicationFrame" and "l_LYRApplicationFrame", since
// callers hold either. None exists in an ordinary session.

class LYRIAfrCustomize : public LYRBaseUnknown {  // the customisation dialog
 public:
  virtual LYRCommand* GetCustomizeCommand() = 0;
  virtual void SetHeaderState(LYRCommandHeader* header, int sensitivity) = 0;   // 8 sensitive, 16 not
  virtual HRESULT MacroQuery(const LYRUnicodeString& headerId, int first) = 0;  // below 0: this macro is not offered. first: 1
                                                                                // for the first one of a scan
  virtual LYRDialog* GetDragSourceDialog() = 0;
  virtual void HeaderClicked(LYRCommandHeader* header, LYRCmdContainer* toolbar) = 0;
  virtual void Refresh() = 0;  // also after every switch of workbench
  virtual void ContainerModified(LYRCmdContainer* container) = 0;
};
LYR_INTERFACE(LYRIAfrCustomize)

class LYRIDeployedWorkbenchesManager : public LYRBaseUnknown {  // workbenches made by users
 public:
  virtual HRESULT GetDeployedWorkbenches(LYRListValLYRBaseUnknown_var& workbenches) = 0;
  virtual HRESULT GetUserCategories(LYRListValLYRBaseUnknown_var& categories) = 0;
  // The container is null when it was not built.
  virtual void CommandsLoaded(const LYRString& /*workbench*/, LYRCmdWorkbench* /*container*/) {}
  virtual void ConfigurationLoaded(const LYRString& /*workbench*/, LYRCmdWorkbench* /*container*/) {}
};
LYR_INTERFACE(LYRIDeployedWorkbenchesManager)

// The manager makes these two. Each class has its lines LYR_DEFINE_CLASS and LYR_ADAPTER, or it is left out.
class LYRIDeployedWorkbench : public LYRBaseUnknown {
 public:
  virtual HRESULT GetName(LYRString& name) = 0;
  virtual HRESULT GetTitle(LYRUnicodeString& title) = 0;
  // A factory that the frame answers: LYR_FACTORY(X) makes "XFactory". Empty: the workbench is left out.
  virtual HRESULT GetFactoryId(LYRString& id) = 0;
  virtual HRESULT GetWorkshopName(LYRString& workshop) = 0;
};
LYR_INTERFACE(LYRIDeployedWorkbench)

class LYRIUserCategory : public LYRBaseUnknown {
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

// Applies one variable of an administrator's profile: that called Units, as an extension of "UP_Units".
class LYRIProfile : public LYRBaseUnknown {
 public:
  virtual HRESULT Apply() = 0;
};
LYR_INTERFACE(LYRIProfile)
