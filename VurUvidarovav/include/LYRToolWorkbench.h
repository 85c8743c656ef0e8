#pragma once

#include <vector>

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRFactory.h"

// A command that a workbench offers. For commands that need a header of another kind, such as those that are on or off, the
// workbench makes the header itself:
//   void CreateCommands() override {
//     LYRToolWorkbench::CreateCommands();
//     (new GridHeader("Grid"))->SetResourceFile("CountingWorkbench");  // its texts and icon stand beside those of the others
//   }
// To show that header in the menu and the toolbar, GetTools lists its ID without a class: {"Grid"}.
struct LYRTool {
  const char* header;                        // its ID; null: a separator
  const char* command = nullptr;             // its class; null: other code makes the header, such as CreateCommands
  const char* argument = "";                 // text for the command's constructor: LYR_CREATOR(X, LYRString*)
  enum { Any, One, None } selection = None;  // what must be selected: something, exactly one object, or nothing in particular
  bool onlyInToolbar = false;
};
typedef std::vector<LYRTool> LYRTools;

void LYRCreateToolHeaders(const LYRString& workbench, const LYRTools& tools);
LYRCmdWorkbench* LYRCreateToolWorkbench(const LYRString& workbench, const LYRTools& tools);

// A workbench with one menu and one toolbar that offer the same. Texts and icons stand in the catalogs that are called after its
// class. Their keys begin with <class>.<ID> for a command, <class>Menu for the menu and <class>Toolbar for the toolbar.
// Interface is the one by which a workshop finds its workbenches: LYRIMultiWorkshopWorkbench, or the workshop's own.
template <class Interface>
class LYRToolWorkbench : public Interface {
 public:
  void CreateCommands() override { LYRCreateToolHeaders(GetName(), GetTools()); }
  LYRCmdWorkbench* CreateWorkbench() override { return LYRCreateToolWorkbench(GetName(), GetTools()); }
  const char* GetAddinInterface() override {  // "LYRI" + its class + "Addin"
    _addinInterface = LYRString("LYRI") + GetName() + "Addin";
    return _addinInterface.CastToCharPtr();
  }

 protected:
  virtual const LYRTools& GetTools() const = 0;

 private:
  LYRString GetName() const { return this->GetImpl(1)->IsA(); }

  LYRString _addinInterface;
};

// Stands in the source of a workbench. X: its class; Interface: that of its LYRToolWorkbench.
#define LYR_WORKBENCH(X, Interface) \
  LYR_DEFINE_CLASS(X, Interface)    \
  LYR_ADAPTER(Interface, X)         \
  LYR_ADAPTER(LYRIWorkbench, X)     \
  LYR_FACTORY(X)

// A workshop that leaves menus and toolbars to its workbenches: those with the interface "LYRI" + its class + "Configuration",
// and those for several workshops whose catalogs name it.
class LYRToolWorkshop : public LYRIWorkshop {
 public:
  void CreateCommands() override {}
  LYRCmdWorkshop* CreateWorkshop() override;
  const char* GetWorkbenchInterface() override;
  const char* GetAddinInterface() override;  // "LYRI" + its class + "Addin"

 private:
  LYRString _workbenchInterface, _addinInterface;
};

#define LYR_WORKSHOP(X)             \
  LYR_DEFINE_CLASS(X, LYRIWorkshop) \
  LYR_ADAPTER(LYRIWorkshop, X)      \
  LYR_FACTORY(X)
