#pragma once

#include "LYRBase.h"

class LYRCmdAccess;
class LYRCmdWorkbench;
class LYRCmdWorkshop;
class LYRFrmEditor;
class LYRPathElement;

// What workshops, workbenches and add-ins answer. The frame sets the names under construction around each call that
// creates something: make headers and accesses inside the call, not before.

class LYRIWorkshop : public LYRBaseUnknown {  // a workshop written in C++, named like its class
 public:
  virtual void CreateCommands() = 0;             // makes the command headers; runs again for each editor's own table
  virtual LYRCmdWorkshop* CreateWorkshop() = 0;  // with one reference
  // What its workbenches answer: "LYRI" + workshop + "Configuration". null: it has those from files only, none in C++ and none
  // that stand in several workshops.
  virtual const char* GetWorkbenchInterface() { return nullptr; }
  virtual const char* GetAddinInterface() { return nullptr; }  // what its add-ins answer; null: none
};
LYR_INTERFACE(LYRIWorkshop)

class LYRIWorkbench : public LYRBaseUnknown {
 public:
  virtual void CreateCommands() = 0;  // runs again at each entry; a header that exists stays, its new copy is dropped:
                                      // keep IDs, not pointers
  virtual LYRCmdWorkbench* CreateWorkbench() = 0;              // with one reference
  virtual const char* GetAddinInterface() { return nullptr; }  // what its add-ins answer; null: none
  // Pairs: while the workbench is current, objects are asked for the second interface in place of the first.
  virtual void GetCustomInterfaces(LYRList<IID>* /*defaults*/, LYRList<IID>* /*customs*/) {}
};
LYR_INTERFACE(LYRIWorkbench)

class LYRIMultiWorkshopWorkbench : public LYRIWorkbench {};  // may stand in several workshops
LYR_INTERFACE(LYRIMultiWorkshopWorkbench)

// Base of every add-in interface. The frame knows a workshop's own one by name only and calls it as this. An add-in extends a
// name that nothing else has:
//   LYR_DEFINE_EXTENSION(MapAddin, LYRIAfrGeneralWksAddin, "MapTools")
//   LYR_ADAPTER(LYRIAfrGeneralWksAddin, MapAddin)
class LYRIAfrAddin : public LYRBaseUnknown {
 public:
  virtual void CreateCommands() = 0;
  virtual LYRCmdAccess* CreateToolbars() = 0;  // first of a chain, the caller's; or null
};
LYR_INTERFACE(LYRIAfrAddin)

class LYRIAfrGeneralWksAddin : public LYRIAfrAddin {};  // for the whole application
LYR_INTERFACE(LYRIAfrGeneralWksAddin)

class LYRIAfrStatusBarAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRIAfrStatusBarAddin)

class LYRIWorkbenchTransition : public LYRBaseUnknown {
 public:
  // 0: not mine; above: done, ask nobody else; below: refused, which counts only from the target workbench's extension.
  virtual int DoTransition(const LYRString& fromWorkshop, const LYRString& fromWorkbench, const LYRString& toWorkshop,
                           const LYRString& toWorkbench) = 0;
};
LYR_INTERFACE(LYRIWorkbenchTransition)

class LYRIAfrSpecialTransition : public LYRBaseUnknown {
 public:
  virtual int GetSpecialCode() = 0;               // 0: nothing special now
  virtual int DoSpecialTransition(int code) = 0;  // not 0: done
};
LYR_INTERFACE(LYRIAfrSpecialTransition)

// Of a workbench that stands in several workshops, as an extension of its name followed by "_behaviors".
class LYRIAfrMultiWsWbBehaviors : public LYRBaseUnknown {
 public:
  virtual bool PropagateToOtherWorkshops() { return false; }
  virtual bool IsAllowedInWorkshop(const LYRString& workshop) = 0;  // may stay current there
};
LYR_INTERFACE(LYRIAfrMultiWsWbBehaviors)

// Of a workshop or a workbench, as an extension of its name followed by "_init".
class LYRIWorkbenchInitialization : public LYRBaseUnknown {
 public:
  virtual void Enter() {}
  virtual void Leave() {}
};
LYR_INTERFACE(LYRIWorkbenchInitialization)

class LYRIAfrActivateWorkbench : public LYRBaseUnknown {  // on an active object
 public:
  virtual HRESULT GetWorkbenchToActivate(LYRString& name) = 0;
};
LYR_INTERFACE(LYRIAfrActivateWorkbench)

class LYRIWorkbenchExit : public LYRBaseUnknown {  // on an active object that was entered from another one
 public:
  virtual HRESULT GetExitPath(LYRFrmEditor* /*editor*/, LYRPathElement& /*path*/) { return E_FAIL; }
  virtual HRESULT BeforeExit(LYRFrmEditor* /*editor*/) { return S_OK; }
  virtual HRESULT AfterExit(LYRFrmEditor* /*editor*/) { return S_OK; }
};
LYR_INTERFACE(LYRIWorkbenchExit)
