/*
 * Builds a small application for the tests, a workshop and two workbenches that lead to each
 * other, and drives it through one frame. CreateCommands declares headers under identifiers, and
 * the starters placed in menus and toolbars refer to them by the same text. A click on a "GoTo"
 * entry thus runs from starter to header to GoToWorkbench, which asks for the transition. The
 * fixture lets notifications settle after each click and around the deletion of the document, so
 * that a test looks at a finished state.
 */
#include "FrameTest.h"

#include <QAction>

#include "LYRAfrAccessFactory.h"
#include "LYRAfrWorkshopInterfaces.h"
#include "LYRApplicationDocument.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCommandHeader.h"
#include "LYRDlgQt.h"
#include "LYRFactory.h"
#include "LYRInteractiveApplication.h"
#include "LYRNotifier.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"

namespace {

// Started by the entries that lead to another workbench.
class GoToWorkbench : public LYRCommand {
  LYR_CLASS(GoToWorkbench)
 public:
  explicit GoToWorkbench(LYRString* workbench) : LYRCommand(nullptr, "GoToWorkbench") {
    // The target comes from the argument in the header, so one class serves both directions:
    // "GoToBoxFaces" brings "BoxFaces".
    LYRWorkbench::DoTransition(*workbench);
    // The constructor is still running here, so the object may only ask to be destroyed later; its
    // creator still gets the pointer.
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(GoToWorkbench, LYRCommand)
LYR_CREATOR(GoToWorkbench, LYRString*)

void MakeHeader(const char* id, const char* className, const char* argument = "") {
  auto* header = new LYRCommandHeader(id, className, argument, 1);
  header->SetAvailability(~0u, 1);
  header->SetTitle(id);
}

LYRCmdAccess* MakeStarter(const LYRString& headerId) {
  auto* starter = new LYRCmdStarter(headerId, LYRCmdAccess::Code);
  starter->SetCommand(headerId);
  return starter;
}

// Builds from the inside out: for "Boxes" and "Box" the result is "BoxesBar", which holds "Boxes",
// which holds the starter "Box".
LYRCmdContainer* MakeMenuBar(const LYRString& menu, const LYRString& headerId) {
  auto* container = new LYRCmdContainer(menu, LYRCmdAccess::Code);
  container->SetChild(MakeStarter(headerId));
  auto* menuBar = new LYRCmdContainer(menu + "Bar", LYRCmdAccess::Code);
  menuBar->SetChild(container);
  return menuBar;
}

void AddToolbar(LYRCmdContainer* owner, const LYRString& name, const LYRString& headerId) {
  auto* toolbar = new LYRCmdContainer(name, LYRCmdAccess::Code);
  toolbar->SetChild(MakeStarter(headerId));
  LYRAfrAccessFactory::AddToolbarView(toolbar, 1, LYRCmdContainer::Top);
  LYRAfrAccessFactory::AddAccessChild(owner, toolbar);
}

class LYRIBoxWorkshopConfiguration : public LYRIWorkbench {};
LYR_INTERFACE(LYRIBoxWorkshopConfiguration)

bool workshopFails = false;

class BoxWorkshop : public LYRIWorkshop {
  LYR_CLASS(BoxWorkshop)
 public:
  void CreateCommands() override { MakeHeader("Box", "RecordingCommand"); }
  LYRCmdWorkshop* CreateWorkshop() override {
    if (workshopFails) return nullptr;
    auto* workshop = new LYRCmdWorkshop("BoxWorkshop", LYRCmdAccess::Code);
    AddToolbar(workshop, "BoxTools", "Box");
    workshop->SetMenu(MakeMenuBar("Boxes", "Box"));
    return workshop;
  }
  // Must be the interface to which BOX_WORKBENCH ties the workbenches, letter for letter, as it is
  // passed as text.
  const char* GetWorkbenchInterface() override { return "LYRIBoxWorkshopConfiguration"; }
};
LYR_DEFINE_CLASS(BoxWorkshop, LYRIWorkshop)
LYR_ADAPTER(LYRIWorkshop, BoxWorkshop)
LYR_FACTORY(BoxWorkshop)

class BoxWorkbench : public LYRIBoxWorkshopConfiguration {
 public:
  BoxWorkbench(const char* name, const char* other) : _name(name), _other(other) {}
  void CreateCommands() override {
    // The joined text is a temporary that lives until the end of this statement, long enough for
    // the call but not for a pointer kept in a variable.
    MakeHeader((_name + "Command").CastToCharPtr(), "RecordingCommand");
    MakeHeader(("GoTo" + _other).CastToCharPtr(), "GoToWorkbench", _other.CastToCharPtr());
  }
  LYRCmdWorkbench* CreateWorkbench() override {
    auto* workbench = new LYRCmdWorkbench(_name, LYRCmdAccess::Code);
    AddToolbar(workbench, _name + "Tools", _name + "Command");
    workbench->SetMenu(MakeMenuBar(_name + "Menu", "GoTo" + _other));
    return workbench;
  }

 private:
  LYRString _name, _other;
};
class BoxLines : public BoxWorkbench {
  LYR_CLASS(BoxLines)
 public:
  BoxLines() : BoxWorkbench("BoxLines", "BoxFaces") {}
};
class BoxFaces : public BoxWorkbench {
  LYR_CLASS(BoxFaces)
 public:
  BoxFaces() : BoxWorkbench("BoxFaces", "BoxLines") {}
};
#define BOX_WORKBENCH(X)                            \
  LYR_DEFINE_CLASS(X, LYRIBoxWorkshopConfiguration) \
  LYR_ADAPTER(LYRIBoxWorkshopConfiguration, X)      \
  LYR_ADAPTER(LYRIWorkbench, X)                     \
  LYR_FACTORY(X)
BOX_WORKBENCH(BoxLines)
BOX_WORKBENCH(BoxFaces)

}  // namespace

FrameTest::FrameTest() {
  LYRSettingRepository::GetRepository("AfrWorkbenches")->DeleteAttr("BoxWorkshop");  // it begins with its first workbench
  // The pointer is not kept, because frame() asks for the current frame each time.
  new LYRApplicationFrame(LYRInteractiveApplication::Get(), "Tests");
  frame()->SetVisibility(LYRDlgShown);
}

FrameTest::~FrameTest() {
  LYRNotifier::Settle();
  LYRDialogProtected::Deletion(frame()->GetApplicationDocument());  // takes the frame down with it
  LYRNotifier::Settle();
}

// The flag belongs to the whole process and outlives the fixture, so a test that sets it has to
// set it back.
void FrameTest::LetWorkshopFail(bool fails) { workshopFails = fails; }

void FrameTest::Choose(LYRCmdAccess* entry) {
  // A failed assertion leaves only this function; the calling test goes on.
  ASSERT_TRUE(entry && entry->GetRep() && entry->GetRep()->GetDialog());
  LYRDlgAction(entry->GetRep()->GetDialog())->trigger();
  LYRNotifier::Settle();
}

// Looks at a child before its descendants and at these before the next sibling. The toolbar and
// the menu of the workshop both hold a starter "Box", so the container passed in decides which one
// is found. A child that is no container becomes null in the cast, which ends the recursion.
LYRCmdAccess* FrameTest::Find(LYRCmdContainer* below, const LYRString& name) {
  for (LYRCmdAccess* child = below ? below->GetChild() : nullptr; child; child = child->GetNext()) {
    if (child->GetName() == name) return child;
    if (LYRCmdAccess* found = Find(LYRSysDynamicCast<LYRCmdContainer>(child), name)) return found;
  }
  return nullptr;
}

LYRString FrameTest::Dump() const {
  LYRString text = l_LYRApplicationFrame::GetFrameMenu()->GetDump();
  if (LYRCmdWorkshop* workshop = frame()->GetCurrentWorkshop()) {
    text += workshop->GetDump(LYRCmdAccess::StandardOutput, 1);
    if (LYRCmdWorkbench* workbench = workshop->GetCurrentWorkbench()) text += workbench->GetDump(LYRCmdAccess::StandardOutput, 1);
  }
  return text;
}
