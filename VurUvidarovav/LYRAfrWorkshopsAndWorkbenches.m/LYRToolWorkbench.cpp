#include "LYRToolWorkbench.h"

#include "LYRAfrAccessFactory.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkbench.h"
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

void LYRCreateToolHeaders(const LYRString& workbench, const LYRTools& tools) {
  for (const LYRTool& tool : tools)
    if (tool.command) MakeHeader(tool)->SetResourceFile(workbench);
}

static LYRCmdContainer* MakeContainer(const LYRString& workbench, const LYRString& kind, const LYRTools& tools) {
  const LYRString name = workbench + kind;
  auto* container = new LYRCmdContainer(name, LYRCmdAccess::Code);
  int separators = 0;
  for (const LYRTool& tool : tools) {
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
  menu->SetAnchorName("TOOLS");
  menuBar->AddChild(menu);
  workbench->SetMenu(menuBar);
  LYRCmdContainer* toolbar = MakeContainer(name, "Toolbar", tools);
  LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Right);
  workbench->AddChild(toolbar);
  return workbench;
}
