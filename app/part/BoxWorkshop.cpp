// Where parts are edited: a workshop with a workbench for boxes and one for their looks.
#include "LYRAfrAccessFactory.h"
#include "LYRAfrLevels.h"
#include "LYRBoxList.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkbench.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRPartColours.h"
#include "LYRToolWorkbench.h"

namespace {

class BoxWorkshop : public LYRIWorkshop {
  LYR_CLASS(BoxWorkshop)
 public:
  void CreateCommands() override {
    LYRMakeBoxListHeaders();
    // Commands for both workbenches: users who colour boxes also add some, and users who add boxes name them. MoveBoxes and
    // ResizeBoxes stand in the context bar beside the selected boxes.
    LYRCreateToolHeaders("BoxWorkbench", {{"AddBox", "LYRAddBoxCmd", "Box"},
                                          {"MoveBoxes", "LYRMoveBoxesCmd", "", LYRTool::Any},
                                          {"ResizeBoxes", "LYRResizeBoxesCmd", "", LYRTool::Any}});
    LYRCreateToolHeaders("BoxStyleWorkbench", {{"RenameBox", "LYRRenameBoxCmd", "", LYRTool::One}});
    // Started by Edit > Properties and by a double click on a box, in both workbenches.
    for (const char* name : {"Properties", "Definition"}) {
      auto* header = new LYRCommandHeaderWithCSO(LYRString("Box") + name, "LYRResizeBoxesCmd", name, 1);
      header->SetResourceFile("BoxWorkshop");
      header->SetVisibility(0);  // the command that starts it is listed
    }
    // The frame leaves these three commands out of its lists, as not every program brings what they show. This workshop does.
    for (const char* id : {"OtherSelections", "Viewpoint", "Ground"})
      if (LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(id, 0)) header->SetVisibility(1);
  }
  LYRCmdWorkshop* CreateWorkshop() override {
    auto* workshop = new LYRCmdWorkshop("BoxWorkshop", LYRCmdAccess::Code);
    auto* list = new LYRCmdStarter("BoxWorkshopBoxList", LYRCmdAccess::Code);
    list->SetCommand("BoxList");
    auto* toolbar = new LYRCmdContainer("BoxWorkshopFind", LYRCmdAccess::Code);
    toolbar->AddChild(list);
    LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Bottom);
    workshop->AddChild(toolbar);
    return workshop;
  }
  const char* GetWorkbenchInterface() override { return "LYRIBoxWorkshopConfiguration"; }
  const char* GetAddinInterface() override { return "LYRIBoxWorkshopAddin"; }
};
LYR_WORKSHOP(BoxWorkshop)

class LYRIBoxWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIBoxWorkshopConfiguration)

class BoxWorkbench : public LYRToolWorkbench<LYRIBoxWorkshopConfiguration> {
  LYR_CLASS(BoxWorkbench)
 public:
  LYRCmdWorkbench* CreateWorkbench() override {
    LYRCmdWorkbench* workbench = LYRToolWorkbench::CreateWorkbench();
    if (LYRAfrGetLook()) workbench->AddChild(MakeSizeProperties());
    return workbench;
  }

 private:
  static LYRCmdContainer* MakeSizeProperties() {  // in the panel of properties, which the classic look lacks
    auto* size = new LYRCmdStarter("BoxWorkbenchSizeResize", LYRCmdAccess::Code);
    size->SetCommand("ResizeBoxes");
    auto* toolbar = new LYRCmdContainer("BoxWorkbenchSize", LYRCmdAccess::Code);
    toolbar->SetRepresentationType("ObjectPropertiesRepType");
    toolbar->AddChild(size);
    return toolbar;
  }

  const LYRTools& GetTools() const override {
    static const LYRTools tools = {{"AddBox"},
                                   {"AddAssembly", "LYRAddBoxCmd", "Assembly"},
                                   {nullptr},
                                   {"MoveBoxes"},
                                   {"ResizeBoxes"},
                                   {"RenameBox"},
                                   {nullptr},
                                   {"Delete"},
                                   {.header = nullptr, .onlyInToolbar = true},
                                   {.header = "SelectHeader", .onlyInToolbar = true}};
    return tools;
  }
};
LYR_WORKBENCH(BoxWorkbench, LYRIBoxWorkshopConfiguration)

class BoxStyleWorkbench : public LYRToolWorkbench<LYRIBoxWorkshopConfiguration> {
  LYR_CLASS(BoxStyleWorkbench)
  const LYRTools& GetTools() const override {
    static const LYRTools tools = [] {
      LYRTools all = {{"AddBox"}, {"RenameBox"}, {nullptr}};
      for (const LYRPartColour& colour : kLYRPartColours)
        all.push_back({colour.command, "LYRPaintBoxesCmd", colour.text, LYRTool::Any});
      return all;
    }();
    return tools;
  }
};
LYR_WORKBENCH(BoxStyleWorkbench, LYRIBoxWorkshopConfiguration)

}  // namespace
