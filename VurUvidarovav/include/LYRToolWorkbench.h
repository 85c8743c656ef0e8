#pragma once

#include <vector>

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRFactory.h"

// A command that a workbench offers. Headers of another kind, such as those of commands that are on or off, it makes itself:
//   void CreateCommands() override {
//     LYRToolWorkbench::CreateCommands();
//     (new GridHeader("Grid"))->SetResourceFile("CountingWorkbench");  // its texts and icon stand beside those of the others
//   }
struct LYRTool {
  const char* header;             // its ID; null: a separator
  const char* command = nullptr;  // its class; null: the header is made elsewhere, as in CreateCommands
  const char* argument = "";
  enum { Any, One, None } selection = None;  // what must be selected
  bool onlyInToolbar = false;
};
typedef std::vector<LYRTool> LYRTools;  // in the order in which they show

void LYRCreateToolHeaders(const LYRString& workbench, const LYRTools& tools);
LYRCmdWorkbench* LYRCreateToolWorkbench(const LYRString& workbench, const LYRTools& tools);

// A workbench with one menu and one toolbar that offer the same. Texts and icons stand in the catalogs that are called after its
// class, those of a command under its ID; the menu is called X + "Menu", the toolbar X + "Toolbar". Interface is the one by which
// a workshop finds its workbenches: LYRIMultiWorkshopWorkbench, or the workshop's own.
template <class Interface>
class LYRToolWorkbench : public Interface {
 public:
  void CreateCommands() override { LYRCreateToolHeaders(GetName(), GetTools()); }
  LYRCmdWorkbench* CreateWorkbench() override { return LYRCreateToolWorkbench(GetName(), GetTools()); }
  const char* GetAddinInterface() override {  // "LYRI" + its class + "Addin": without one, files add nothing either
    _addinInterface = LYRString("LYRI") + GetName() + "Addin";
    return _addinInterface.CastToCharPtr();
  }

 protected:
  virtual const LYRTools& GetTools() const = 0;

 private:
  LYRString GetName() const { return this->GetImpl(1)->IsA(); }

  LYRString _addinInterface;
};

// In the source of a workbench: its class, then that interface.
#define LYR_WORKBENCH(X, Interface) \
  LYR_DEFINE_CLASS(X, Interface)    \
  LYR_ADAPTER(Interface, X)         \
  LYR_ADAPTER(LYRIWorkbench, X)     \
  LYR_FACTORY(X)

// A workshop that leaves menus and toolbars to its workbenches: those that answer "LYRI" + its class + "Configuration", and those
// for several workshops that name it in their catalogs.
class LYRToolWorkshop : public LYRIWorkshop {
 public:
  void CreateCommands() override {}
  LYRCmdWorkshop* CreateWorkshop() override;
  const char* GetWorkbenchInterface() override;
  const char* GetAddinInterface() override;  // as that of a workbench

 private:
  LYRString _workbenchInterface, _addinInterface;
};

#define LYR_WORKSHOP(X)             \
  LYR_DEFINE_CLASS(X, LYRIWorkshop) \
  LYR_ADAPTER(LYRIWorkshop, X)      \
  LYR_FACTORY(X)
