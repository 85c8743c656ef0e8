// Where parts are edited: a workshop with a workbench for boxes and one for their looks.
#include "LYRAfrAccessFactory.h"
#include "LYRAfrLevels.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRBoxList.h"
#include "LYRCmdSeparator.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRFactory.h"
#include "LYRPartColours.h"

namespace {

class BoxWorkshop : public LYRIWorkshop {
  LYR_CLASS(BoxWorkshop)
 public:
  void CreateCommands() override { LYRMakeBoxListHeaders(); }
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
LYR_DEFINE_CLASS(BoxWorkshop, LYRIWorkshop)
LYR_ADAPTER(LYRIWorkshop, BoxWorkshop)
LYR_FACTORY(BoxWorkshop)

class LYRIBoxWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIBoxWorkshopConfiguration)

// One row for each entry, in the order in which it shows. Menu and toolbar of a workbench have the same.
struct Entry {
  const char* header;             // null: a separator
  const char* command = nullptr;  // its class; null: the header is made elsewhere
  const char* argument = "";
  enum { Any, One, None } selection = Any;  // what must be selected
  bool onlyInToolbar = false;
};

// A workbench with one menu and one toolbar, which are called after it.
class LYRBoxTools : public LYRIBoxWorkshopConfiguration {
  LYR_CLASS(LYRBoxTools)
 public:
  void CreateCommands() override {
    for (const Entry& entry : GetEntries())
      if (entry.command) MakeHeader(entry)->SetResourceFile(GetName());
  }
  LYRCmdWorkbench* CreateWorkbench() override {
    auto* workbench = new LYRCmdWorkbench(GetName(), LYRCmdAccess::Code);
    auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
    LYRCmdContainer* menu = MakeContainer("Menu");
    menu->SetAnchorName("TOOLS");
    menuBar->AddChild(menu);
    workbench->SetMenu(menuBar);
    LYRCmdContainer* toolbar = MakeContainer("Toolbar");
    LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Right);
    workbench->AddChild(toolbar);
    return workbench;
  }

 protected:
  typedef std::vector<Entry> Entries;
  virtual const Entries& GetEntries() const = 0;

 private:
  LYRString GetName() const { return GetImpl(1)->IsA(); }

  static LYRCommandHeader* MakeHeader(const Entry& entry) {
    switch (entry.selection) {
      case Entry::Any:
        return new LYRCommandHeaderWithCSO(entry.header, entry.command, entry.argument, 1);
      case Entry::One:
        return new LYRCommandHeaderWithCSOSimple(entry.header, entry.command, entry.argument, 1);
      default:
        return new LYRCommandHeader(entry.header, entry.command, entry.argument, 1);
    }
  }

  LYRCmdContainer* MakeContainer(const char* kind) const {
    auto* container = new LYRCmdContainer(GetName() + kind, LYRCmdAccess::Code);
    int separators = 0;
    for (const Entry& entry : GetEntries()) {
      if (entry.onlyInToolbar && kind != LYRString("Toolbar")) continue;
      if (!entry.header) {
        container->AddChild(
            new LYRCmdSeparator(container->GetName() + LYRString::BuildFromNum(++separators), LYRCmdAccess::Code));
        continue;
      }
      auto* starter = new LYRCmdStarter(GetName() + kind + entry.header, LYRCmdAccess::Code);
      starter->SetCommand(entry.header);
      container->AddChild(starter);
    }
    return container;
  }
};
LYR_DEFINE_CLASS(LYRBoxTools, LYRIBoxWorkshopConfiguration)

#define LYR_BOX_WORKBENCH(X)                   \
  LYR_DEFINE_CLASS(X, LYRBoxTools)             \
  LYR_ADAPTER(LYRIBoxWorkshopConfiguration, X) \
  LYR_ADAPTER(LYRIWorkbench, X)                \
  LYR_FACTORY(X)

class BoxWorkbench : public LYRBoxTools {
  LYR_CLASS(BoxWorkbench)
 public:
  LYRCmdWorkbench* CreateWorkbench() override {
    LYRCmdWorkbench* workbench = LYRBoxTools::CreateWorkbench();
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

  const Entries& GetEntries() const override {
    static const Entries entries = {{"AddBox", "LYRAddBoxCmd", "Box", Entry::None},
                                    {"AddAssembly", "LYRAddBoxCmd", "Assembly", Entry::None},
                                    {nullptr},
                                    {"MoveBoxes", "LYRMoveBoxesCmd"},
                                    {"ResizeBoxes", "LYRResizeBoxesCmd"},
                                    {nullptr},
                                    {"Delete"},
                                    {nullptr, nullptr, "", Entry::Any, true},
                                    {"SelectHeader", nullptr, "", Entry::Any, true}};
    return entries;
  }
};
LYR_BOX_WORKBENCH(BoxWorkbench)

class BoxStyleWorkbench : public LYRBoxTools {
  LYR_CLASS(BoxStyleWorkbench)
  const Entries& GetEntries() const override {
    static const Entries entries = [] {
      Entries all = {{"RenameBox", "LYRRenameBoxCmd", "", Entry::One}, {nullptr}};
      for (const LYRPartColour& colour : kLYRPartColours) all.push_back({colour.command, "LYRPaintBoxesCmd", colour.value});
      return all;
    }();
    return entries;
  }
};
LYR_BOX_WORKBENCH(BoxStyleWorkbench)

}  // namespace
