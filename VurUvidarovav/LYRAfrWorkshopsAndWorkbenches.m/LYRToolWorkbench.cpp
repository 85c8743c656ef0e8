/*
 * Turns a table of tools into command headers, a menu and a toolbar, and names the parts of a
 * workshop after its implementation class. The headers and the containers are made by separate
 * calls from the same table, and the starters refer to the headers by name alone. The table's
 * order is the order in the menu and the toolbar.
 */
#include "LYRToolWorkbench.h"

#include "LYRAfrAccessFactory.h"
#include "LYRCatalogs.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderWithCSO.h"

static LYRCommandHeader* MakeHeader(const LYRTool& tool) {
  switch (tool.selection) {
    case LYRTool::Any:
      return new LYRCommandHeaderWithCSO(tool.header, tool.command, tool.argument, 1);
    case LYRTool::One:
      return new LYRCommandHeaderWithCSOSimple(tool.header, tool.command, tool.argument, 1);
    default:
      return new LYRCommandHeader(tool.header, tool.command, tool.argument, 1);
  }
}

// A command whose text was forgotten would be called like its workbench.
static void GiveMissingTitle(LYRCommandHeader& header, const LYRString& workbench) {
  const auto text = [&](const LYRString& key) { return LYRMsgCatalog::BuildMessage(workbench, workbench + "." + key); };
  const LYRString id = header.GetID();
  // Both tests are needed: the catalog has no title for the command, and the header shows the
  // workbench's title instead. A title that came from elsewhere is left alone.
  if (text(id + ".Title").IsEmpty() && header.GetTitle() == text("Title")) header.SetTitle(id);
}

void LYRCreateToolHeaders(const LYRString& workbench, const LYRTools& tools) {
  for (const LYRTool& tool : tools) {
    // Entries without a command get no header here. MakeContainer looks at the header name
    // instead, so such an entry still gets a starter if it names a header.
    if (!tool.command) continue;
    LYRCommandHeader* header = MakeHeader(tool);
    header->SetResourceFile(workbench);
    GiveMissingTitle(*header, workbench);
  }
}

// The kind is part of each name, which keeps the menu and the toolbar of one workbench apart. For
// the workbench "Foo" the first separators are "FooMenu1" and "FooToolbar1".
static LYRCmdContainer* MakeContainer(const LYRString& workbench, const LYRString& kind, const LYRTools& tools) {
  const LYRString name = workbench + kind;
  auto* container = new LYRCmdContainer(name, LYRCmdAccess::Code);
  int separators = 0;
  for (const LYRTool& tool : tools) {
    // Skipped before the separators are counted, so a separator meant only for the toolbar leaves
    // no gap in the menu's numbers.
    if (tool.onlyInToolbar && kind != "Toolbar") continue;
    if (!tool.header) {
      container->AddChild(new LYRCmdSeparator(name + LYRString::BuildFromNum(++separators), LYRCmdAccess::Code));
      continue;
    }
    auto* starter = new LYRCmdStarter(name + tool.header, LYRCmdAccess::Code);
    starter->SetCommand(tool.header);
    container->AddChild(starter);
  }
  return container;
}

LYRCmdWorkbench* LYRCreateToolWorkbench(const LYRString& name, const LYRTools& tools) {
  auto* workbench = new LYRCmdWorkbench(name, LYRCmdAccess::Code);
  auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
  LYRCmdContainer* menu = MakeContainer(name, "Menu", tools);
  // The menu is anchored by this name, not by that of the workbench.
  menu->SetAnchorName("TOOLS");
  menuBar->AddChild(menu);
  workbench->SetMenu(menuBar);
  LYRCmdContainer* toolbar = MakeContainer(name, "Toolbar", tools);
  LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Right);
  workbench->AddChild(toolbar);
  return workbench;
}

LYRCmdWorkshop* LYRToolWorkshop::CreateWorkshop() { return new LYRCmdWorkshop(GetImpl(1)->IsA(), LYRCmdAccess::Code); }

const char* LYRToolWorkshop::GetWorkbenchInterface() {
  // Kept in a member because the caller gets a bare pointer into it, which a local string would
  // not outlive. For an implementation called "Foo" the result is "LYRIFooConfiguration".
  _workbenchInterface = LYRString("LYRI") + GetImpl(1)->IsA() + "Configuration";
  return _workbenchInterface.CastToCharPtr();
}

const char* LYRToolWorkshop::GetAddinInterface() {
  // Has a member of its own, so asking for one interface name does not disturb the pointer
  // returned for the other.
  _addinInterface = LYRString("LYRI") + GetImpl(1)->IsA() + "Addin";
  return _addinInterface.CastToCharPtr();
}
