#include "TestShop.h"

#include <stdexcept>

#include "LYRAfrAccessFactory.h"
#include "LYRAfrFrameInterfaces.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRFactory.h"
#include "LYRWorkbench.h"

// The command of the entries. It switches to the workbench of its argument, "ShopSaw", while it is constructed.
class SwitchingCommand : public LYRCommand {
  LYR_CLASS(SwitchingCommand)
 public:
  explicit SwitchingCommand(LYRString* workbench) : LYRCommand(nullptr, "Switching") {
    RequestDelayedDestruction();
    LYRWorkbench::DoTransition(*workbench);
  }
};
LYR_DEFINE_CLASS(SwitchingCommand, LYRCommand)
LYR_CREATOR(SwitchingCommand, LYRString*)

class TestShopWorkshop : public LYRIWorkshop {
  LYR_CLASS(TestShopWorkshop)
 public:
  void CreateCommands() override { new LYRCommandHeader("ShopInfo", "RecordingCommand", "", 1); }
  LYRCmdWorkshop* CreateWorkshop() override {
    auto* workshop = new LYRCmdWorkshop("TestShopWorkshop", LYRCmdAccess::Code);
    auto* toolbar = new LYRCmdContainer("ShopToolbar", LYRCmdAccess::Code);
    LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Top);
    auto* info = new LYRCmdStarter("ShopInfo", LYRCmdAccess::Code);
    info->SetCommand("ShopInfo");
    toolbar->AddChild(info);
    workshop->AddChild(toolbar);
    return workshop;
  }
  const char* GetWorkbenchInterface() override { return "LYRITestShopWorkshopConfiguration"; }
};
LYR_DEFINE_CLASS(TestShopWorkshop, LYRIWorkshop)
LYR_ADAPTER(LYRIWorkshop, TestShopWorkshop)
LYR_FACTORY(TestShopWorkshop)

class LYRITestShopWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRITestShopWorkshopConfiguration)

class ShopWorkbench : public LYRITestShopWorkshopConfiguration {
  LYR_CLASS(ShopWorkbench)
 public:
  void CreateCommands() override {
    TestShop::Note("commands " + Name());
    for (const char* workbench : {"ShopSaw", "ShopDrill"})
      (new LYRCommandHeader((Name() + "To" + workbench).c_str(), "SwitchingCommand", workbench, 1))->SetAvailability(~0u, 1);
  }
  LYRCmdWorkbench* CreateWorkbench() override {
    TestShop::Note("build " + Name());
    if (TestShop::failing) throw std::runtime_error("no wood");
    auto* workbench = new LYRCmdWorkbench(Name().c_str(), LYRCmdAccess::Code);
    auto* menuBar = new LYRCmdContainer("MenuBar", LYRCmdAccess::Code);
    menuBar->AddChild(MakeContainer("Menu"));
    workbench->SetMenu(menuBar);
    LYRCmdContainer* toolbar = MakeContainer("Toolbar");
    LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Top);
    workbench->AddChild(toolbar);
    return workbench;
  }

 private:
  std::string Name() const { return GetImpl(1)->IsA(); }
  LYRCmdContainer* MakeContainer(const char* kind) const {
    auto* container = new LYRCmdContainer((Name() + kind).c_str(), LYRCmdAccess::Code);
    for (const char* workbench : {"ShopSaw", "ShopDrill"}) {
      const LYRString id = (Name() + "To" + workbench).c_str();
      auto* starter = new LYRCmdStarter(id, LYRCmdAccess::Code);
      starter->SetCommand(id);
      container->AddChild(starter);
    }
    return container;
  }
};
LYR_DEFINE_CLASS(ShopWorkbench, LYRITestShopWorkshopConfiguration)

class ShopSaw : public ShopWorkbench {
  LYR_CLASS(ShopSaw)
};
LYR_DEFINE_CLASS(ShopSaw, ShopWorkbench)
LYR_ADAPTER(LYRITestShopWorkshopConfiguration, ShopSaw)
LYR_ADAPTER(LYRIWorkbench, ShopSaw)
LYR_FACTORY(ShopSaw)

class ShopDrill : public ShopWorkbench {
  LYR_CLASS(ShopDrill)
};
LYR_DEFINE_CLASS(ShopDrill, ShopWorkbench)
LYR_ADAPTER(LYRITestShopWorkshopConfiguration, ShopDrill)
LYR_ADAPTER(LYRIWorkbench, ShopDrill)
LYR_FACTORY(ShopDrill)

// A workbench for several workshops: its catalog names them.
class ShopHammer : public LYRIMultiWorkshopWorkbench {
  LYR_CLASS(ShopHammer)
 public:
  void CreateCommands() override {}
  LYRCmdWorkbench* CreateWorkbench() override { return new LYRCmdWorkbench("ShopHammer", LYRCmdAccess::Code); }
};
LYR_DEFINE_CLASS(ShopHammer, LYRIMultiWorkshopWorkbench)
LYR_ADAPTER(LYRIMultiWorkshopWorkbench, ShopHammer)
LYR_ADAPTER(LYRIWorkbench, ShopHammer)
LYR_FACTORY(ShopHammer)

class ShopBehaviors : public LYRIAfrMultiWsWbBehaviors {
  LYR_CLASS(ShopBehaviors)
 public:
  bool IsAllowedInWorkshop(const LYRString& /*workshop*/) override {
    const std::string name = GetImpl(0)->IsA();
    TestShop::Note("may " + name.substr(0, name.find('_')));
    return name != TestShop::refused + "_behaviors";
  }
};
LYR_DEFINE_EXTENSION(ShopBehaviors, LYRIAfrMultiWsWbBehaviors, "ShopSaw_behaviors", "ShopDrill_behaviors")
LYR_ADAPTER(LYRIAfrMultiWsWbBehaviors, ShopBehaviors)

class ShopInitialization : public LYRIWorkbenchInitialization {
  LYR_CLASS(ShopInitialization)
 public:
  void Enter() override { Note("enter "); }
  void Leave() override { Note("leave "); }

 private:
  void Note(const std::string& what) const {
    const std::string name = GetImpl(0)->IsA();
    LYRCommandHeader* info = LYRCommandHeader::GetHeaderFromList("ShopInfo", 0);
    const std::string keys = info ? info->GetAccelerator().ConvertToChar() : "";
    TestShop::Note(what + name.substr(0, name.find('_')) + (keys.empty() ? " without keys" : " with " + keys));
  }
};
LYR_DEFINE_EXTENSION(ShopInitialization, LYRIWorkbenchInitialization, "ShopSaw_init", "ShopDrill_init", "ShopHammer_init")
LYR_ADAPTER(LYRIWorkbenchInitialization, ShopInitialization)

class ShopCustomisation : public LYRIAfrCustomize {
  LYR_CLASS(ShopCustomisation)
 public:
  LYRCommand* GetCustomizeCommand() override { return nullptr; }
  void SetHeaderState(LYRCommandHeader*, int) override {}
  HRESULT MacroQuery(const LYRUnicodeString&, int) override { return S_OK; }
  LYRDialog* GetDragSourceDialog() override { return nullptr; }
  void HeaderClicked(LYRCommandHeader*, LYRCmdContainer*) override {}
  void Refresh() override { TestShop::Note("refresh customisation"); }
  void ContainerModified(LYRCmdContainer*) override {}
};
LYR_DEFINE_EXTENSION(ShopCustomisation, LYRIAfrCustomize, "l_LYRApplicationFrame")
LYR_ADAPTER(LYRIAfrCustomize, ShopCustomisation)
