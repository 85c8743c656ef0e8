/*
 * Declares a small add-on and checks that it can be found and called through names alone.
 * BoxWorkshop answers with the names of two interfaces; the classes that support the first are its
 * workbenches, those that support the second its add-ins. The test follows this path from
 * LYRIWorkshop to the add-in and calls it through the general interface LYRIAfrAddin.
 */
#include <gtest/gtest.h>

#include "LYRAfrWorkshopInterfaces.h"
#include "LYRFactory.h"
#include "PrintTexts.h"

// An add-on with a workshop, two workbenches and an add-in, declared as its developer would.
class BoxWorkshop : public LYRIWorkshop {
  LYR_CLASS(BoxWorkshop)
 public:
  void CreateCommands() override {}
  // Nothing is built here, as the test needs just the names that the next two functions give.
  LYRCmdWorkshop* CreateWorkshop() override { return nullptr; }
  // This text must match the name in LYR_INTERFACE below exactly; it is the one link between the
  // workshop and its workbenches.
  const char* GetWorkbenchInterface() override { return "LYRIBoxWorkshopConfiguration"; }
  const char* GetAddinInterface() override { return "LYRIBoxWorkshopAddin"; }
};
LYR_DEFINE_CLASS(BoxWorkshop, LYRIWorkshop)
LYR_ADAPTER(LYRIWorkshop, BoxWorkshop)
LYR_FACTORY(BoxWorkshop)

class LYRIBoxWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIBoxWorkshopConfiguration)

class BoxWorkbench : public LYRIBoxWorkshopConfiguration {
  LYR_CLASS(BoxWorkbench)
 public:
  void CreateCommands() override {}
  LYRCmdWorkbench* CreateWorkbench() override { return nullptr; }
};
// The class is tied both to the interface of this workshop, by which it is looked up, and to the
// general LYRIWorkbench.
LYR_DEFINE_CLASS(BoxWorkbench, LYRIBoxWorkshopConfiguration)
LYR_ADAPTER(LYRIBoxWorkshopConfiguration, BoxWorkbench)
LYR_ADAPTER(LYRIWorkbench, BoxWorkbench)
LYR_FACTORY(BoxWorkbench)

class AnotherWorkbench : public LYRIBoxWorkshopConfiguration {
  LYR_CLASS(AnotherWorkbench)
 public:
  void CreateCommands() override {}
  LYRCmdWorkbench* CreateWorkbench() override { return nullptr; }
};
LYR_DEFINE_CLASS(AnotherWorkbench, LYRIBoxWorkshopConfiguration)
LYR_ADAPTER(LYRIBoxWorkshopConfiguration, AnotherWorkbench)
LYR_ADAPTER(LYRIWorkbench, AnotherWorkbench)
LYR_FACTORY(AnotherWorkbench)

class LYRIBoxWorkshopAddin : public LYRIAfrAddin {};
LYR_INTERFACE(LYRIBoxWorkshopAddin)

static int commandsMade = 0, toolbarsMade = 0;

// Counts the calls, so that the test can see that they reached this class.
class BoxMeasureAddin : public LYRIBoxWorkshopAddin {
  LYR_CLASS(BoxMeasureAddin)
 public:
  void CreateCommands() override { ++commandsMade; }
  LYRCmdAccess* CreateToolbars() override {
    ++toolbarsMade;
    return nullptr;
  }
};
// The add-in extends the class name "BoxMeasure", and that name is listed and instantiated, not
// the name of the C++ class.
LYR_DEFINE_EXTENSION(BoxMeasureAddin, LYRIBoxWorkshopAddin, "BoxMeasure")
LYR_ADAPTER(LYRIBoxWorkshopAddin, BoxMeasureAddin)

namespace {

// Joins the names in the order of the list, each followed by a space; without a supporting class
// the result is empty.
std::string Supporting(const char* interfaceName) {
  LYRListValLYRString classes;
  LYRMetaClass::ListOfSupportedClass(interfaceName, classes);
  std::string names;
  for (const LYRString& name : classes) names += std::string(name.CastToCharPtr()) + " ";
  return names;
}

// The frame finds the workshop, its workbenches and its add-ins by the names of classes and interfaces.
TEST(Addon, IsFoundAndCalledByName) {
  ASSERT_EQ(Supporting("LYRIWorkshop"), "BoxWorkshop ");
  auto workshop = LYRNew<BoxWorkshop>();
  EXPECT_EQ(Supporting(workshop->GetWorkbenchInterface()), "BoxWorkbench AnotherWorkbench ");
  ASSERT_EQ(Supporting(workshop->GetAddinInterface()), "BoxMeasure ");

  auto addin = LYRNew<LYRObject>("BoxMeasure");
  LYRIAfrAddin* found = nullptr;
  // The pointer is asked for by the name of the derived interface but held as LYRIAfrAddin, its
  // only base. The reference that comes with it is given back by Release() below.
  ASSERT_EQ(addin->QueryInterface(workshop->GetAddinInterface(), reinterpret_cast<void**>(&found)), S_OK);
  found->CreateCommands();
  found->CreateToolbars();
  found->Release();
  EXPECT_EQ(commandsMade, 1);
  EXPECT_EQ(toolbarsMade, 1);
}

}  // namespace
