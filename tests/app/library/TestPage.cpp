// An add-on's window with a web page that has menus: -e TestPage address.
#include "LYRAfrCommandHeaderArgs.h"
#include "LYRBoxedValue.h"
#include "LYRCAfrAdapterCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRCommandHeader.h"
#include "LYRICAfrComponent.h"

namespace {

// Takes the menu actions of the web page. It is bound to the page by name: TestPage registers its
// window as "TestPageWindow" and names the element "Page", so these three strings must change
// together.
class TestPageController : public LYRCAfrAdapterCAfrComponentController {
 public:
  TestPageController() : LYRCAfrAdapterCAfrComponentController(nullptr) {
    SetCAfrCefComponentName("TestPageWindow.Page");
    SetCAfrControllerBehavior(MenusOfPage);
  }
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override { return ComponentActionOnDisplayMenu(argument); }
};

// The controller that the window itself gets. It decides nothing, but passes each action with its
// argument to the TestPageController and returns that one's result.
class TestPageEar : public LYRAdapterCAfrComponentController {
 public:
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override { return _menus->ComponentAction(argument); }

 private:
  TestPageController* const _menus = new TestPageController;  // lives as long as the program
};

class TestPage : public LYRCommand {
  LYR_CLASS(TestPage)
 public:
  explicit TestPage(LYRString* address) : LYRCommand(nullptr, "TestPage") {
    RequestDelayedDestruction();
    // Static, because the command asks for its own destruction while the window has to stay on the
    // screen. A later TestPage in the same process finds this same window again.
    static const auto window = LYRNew<LYRCAfrWindow>();
    LYRCAfrComponentServices::RegisterComponent(window.Get(), "TestPageWindow");
    const LYRICAfrComponent_var component = window;
    const LYRHandle<LYRCAfrUrlViewer> page = component->AddElement("LYRCAfrUrlViewer", "Page");
    page->SetUrl(*address);
    component->RegisterController(LYRNew<TestPageEar>().Get());
    component->SetViewParent(nullptr);
    component->DisplayView();
  }
};
LYR_DEFINE_CLASS(TestPage, LYRCommand)
LYR_CREATOR(TestPage, LYRString*)

class TestTopic : public LYRCommand {  // shows the help topic of a folder with panel.html and full.html: -e TestTopic folder
  LYR_CLASS(TestTopic)
 public:
  explicit TestTopic(LYRString* folder) : LYRCommand(nullptr, "TestTopic") {
    RequestDelayedDestruction();
    // The header with this ID must already be in the list. For the folder /tmp/a its arguments
    // become /tmp/a/panel.html and /tmp/a/full.html, and they have to be set before StartCommand.
    const LYRHandle<LYRCommandHeader> header = LYRCommandHeader::GetHeaderFromList("UAPanelHelpHdr", 0);
    header->GetArgs()->Set("PanelHelp", LYRBox(LYRUnicodeString(*folder + "/panel.html")));
    header->GetArgs()->Set("WebHelp", LYRBox(LYRUnicodeString(*folder + "/full.html")));
    header->StartCommand();
  }
};
LYR_DEFINE_CLASS(TestTopic, LYRCommand)
LYR_CREATOR(TestTopic, LYRString*)

}  // namespace
