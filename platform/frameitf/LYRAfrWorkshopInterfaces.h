#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdWorkbench;
class LYRCmdWorkshop;
class LYRFrmEditor;
class LYRPathElement;

// The interfaces of workshops, workbenches and add-ins. The lines LYR_WORKSHOP and LYR_WORKBENCH (LYRToolWorkbench.h) register
// the classes of workshops and workbenches. Make command headers in CreateCommands, and menus and toolbars in CreateWorkshop,
// CreateWorkbench or CreateToolbars. The frame notes during these calls to which workshop, workbench or add-in they belong.

class LYRIWorkshop : public LYRBaseUnknown {  // a workshop written in C++, named like its class
 public:
  virtual void CreateCommands() = 0;  // makes the command headers; runs again for each editor, which has headers of its own
  virtual LYRCmdWorkshop* CreateWorkshop() = 0;  // with one reference
  // Name of the interface by which the frame finds the workbenches of this workshop: "LYRI" + workshop + "Configuration". Null:
  // the frame finds none that are written in C++, and none that stand in several workshops.
  virtual const char* GetWorkbenchInterface() { return nullptr; }
  virtual const char* GetAddinInterface() { return nullptr; }  // name of its add-ins' interface; null: it takes no add-ins
};
LYR_INTERFACE(LYRIWorkshop)

class LYRIWorkbench : public LYRBaseUnknown {
 public:
  // Makes the command headers; runs again each time the workbench is entered. A header that exists stays and its new copy is
  // dropped, so keep IDs, not pointers.
  virtual void CreateCommands() = 0;
  virtual LYRCmdWorkbench* CreateWorkbench() = 0;              // with one reference
  virtual const char* GetAddinInterface() { return nullptr; }  // name of its add-ins' interface; null: it takes no add-ins
  // While the workbench is current, objects are asked for customs[i] in place of defaults[i], which is LYRIInPlaceSiteVeto or
  // LYRIContextualSubMenu. customs[i] derives from it. When an object has only the usual interface, its submenu still shows, but
  // its veto does not count.
  virtual void GetCustomInterfaces(LYRList<IID>* /*defaults*/, LYRList<IID>* /*customs*/) {}
};
LYR_INTERFACE(LYRIWorkbench)

class LYRIMultiWorkshopWorkbench : public LYRIWorkbench {};  // may stand in several workshops
LYR_INTERFACE(LYRIMultiWorkshopWorkbench)

// Base of every interface for add-ins. A workshop or workbench names its own one by GetAddinInterface. An add-in extends a
// name that nothing else has:
//   LYR_DEFINE_EXTENSION(MapAddin, LYRIAfrGeneralWksAddin, "MapTools")
//   LYR_ADAPTER(LYRIAfrGeneralWksAddin, MapAddin)
class LYRIAfrAddin : public LYRBaseUnknown {
 public:
  virtual void CreateCommands() = 0;  // runs after each CreateCommands of its workshop or workbench
  // Answers a chain, which the caller owns; or null. Call LYRAfrAccessFactory::AddToolbarView for each toolbar in it: without
  // that call the toolbar does not show.
  virtual LYRCmdAccess* CreateToolbars() = 0;
};
LYR_INTERFACE(LYRIAfrAddin)

class LYRIAfrGeneralWksAddin : public LYRIAfrAddin {};  // for the whole application
LYR_INTERFACE(LYRIAfrGeneralWksAddin)

// Extends "RAZToolbarSearch", "RAZToolbarImpact", "RAZToolbarCollaborate" or "RAZToolbarPropagate". CreateToolbars answers
// buttons for a toolbar that all of them share; the new look does not call it.
class LYRIAfrStatusBarAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRIAfrStatusBarAddin)

// Takes part when the user changes the workbench: an extension of the name of a workshop or workbench, followed by "_trans".
// Those that he leaves are asked first, then those that he enters. A workshop in which he stays is asked both times.
class LYRIWorkbenchTransition : public LYRBaseUnknown {
 public:
  // 0: the next extension is asked. 1: this extension has made the change. -1: the user stays where he is. Only an extension of
  // the workbench to be entered may answer -1.
  // When all answer 0, the frame enters the workbench, but only if it stands in the current workshop. To bring the user to
  // another workshop, an extension opens a document there. LYR_NEW_DOCUMENT_IN makes such an extension.
  virtual int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                           const LYRString& toWorkbench) = 0;
};
LYR_INTERFACE(LYRIWorkbenchTransition)

// An add-on's own way into a workshop or workbench, used while GetSpecialCode is not 0. Extends the name of what the
// user enters + "_trans", and is asked before its LYRIWorkbenchTransition.
class LYRIAfrSpecialTransition : public LYRBaseUnknown {
 public:
  virtual int GetSpecialCode() = 0;               // 0: nothing special now
  virtual int DoSpecialTransition(int code) = 0;  // called unless the code is 0. Not 0: the change is done
};
LYR_INTERFACE(LYRIAfrSpecialTransition)

// How a workbench behaves that stands in several workshops: an extension of its name, followed by "_behaviors".
class LYRIAfrMultiWsWbBehaviors : public LYRBaseUnknown {
 public:
  // true: once the user has entered the workbench in one workshop, its other workshops begin with it, too. A workbench without
  // this extension behaves as with true.
  virtual bool PropagateToOtherWorkshops() { return false; }
  virtual bool IsAllowedInWorkshop(const LYRString& workshop) = 0;  // true: it may be current there
};
LYR_INTERFACE(LYRIAfrMultiWsWbBehaviors)

// Called when a workshop or workbench is entered or left, before menus and toolbars change: an extension of its name, followed by
// "_init".
class LYRIWorkbenchInitialization : public LYRBaseUnknown {
 public:
  virtual void Enter() {}
  virtual void Leave() {}
};
LYR_INTERFACE(LYRIWorkbenchInitialization)

// On an active object. Asked when the object's document comes to the front, and when the object's workshop is entered.
class LYRIAfrActivateWorkbench : public LYRBaseUnknown {
 public:
  // name: the workbench to enter, even if the user last worked in another one. Not called when he has just chosen a workbench.
  virtual HRESULT GetWorkbenchToActivate(LYRString& name) = 0;
};
LYR_INTERFACE(LYRIAfrActivateWorkbench)

// On an active object that was entered from another one: gives the user the button that leaves it.
class LYRIWorkbenchExit : public LYRBaseUnknown {
 public:
  // `path` holds the active object: set it to what becomes active when the user leaves. E_FAIL: there is no button. Also called
  // without a click, to find that out.
  virtual HRESULT GetExitPath(LYRFrmEditor* /*editor*/, LYRPathElement& /*path*/) { return E_FAIL; }
  // Called around leaving. The answers do not count.
  virtual HRESULT BeforeExit(LYRFrmEditor* /*editor*/) { return S_OK; }
  virtual HRESULT AfterExit(LYRFrmEditor* /*editor*/) { return S_OK; }
};
LYR_INTERFACE(LYRIWorkbenchExit)
