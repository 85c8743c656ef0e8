#pragma once

#include <vector>

#include "LYRAfrWorkshopInterfaces.h"

// A command that a workbench offers.
struct LYRTool {
  const char* header;             // its ID; null: a separator
  const char* command = nullptr;  // its class; null: the header is made elsewhere
  const char* argument = "";
  enum { Any, One, None } selection = None;  // what must be selected
  bool onlyInToolbar = false;
};
typedef std::vector<LYRTool> LYRTools;  // in the order in which they show

void LYRCreateToolHeaders(const LYRString& workbench, const LYRTools& tools);
LYRCmdWorkbench* LYRCreateToolWorkbench(const LYRString& workbench, const LYRTools& tools);

// A workbench with one menu and one toolbar that offer the same. Texts and icons stand in the catalogs that are called after its
// class, those of a command under its ID; the menu is called X + "Menu", the toolbar X + "Toolbar". Interface is the one by which a
// workshop finds its workbenches: LYRIMultiWorkshopWorkbench, or the workshop's own.
template <class Interface>
class LYRToolWorkbench : public Interface {
 public:
  void CreateCommands() override { LYRCreateToolHeaders(GetName(), GetTools()); }
  LYRCmdWorkbench* CreateWorkbench() override { return LYRCreateToolWorkbench(GetName(), GetTools()); }

 protected:
  virtual const LYRTools& GetTools() const = 0;

 private:
  LYRString GetName() const { return this->GetImpl(1)->IsA(); }
};
