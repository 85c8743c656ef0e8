// What a document window has in the menus of the frame while it is the current one.
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmRadioHeader.h"
#include "LYRFrmWindow.h"
#include "LYRNavigation2DViewer.h"
#include "LYRNavigation3DViewer.h"

namespace {

class ViewMenuTest : public FrameTest, public TestModel {
 protected:
  ViewMenuTest() {
    frame()->SetViewer(layout);
    for (const char* id : {"Reframe", "Zoom", "Rotate", "LookAt", "ZoomIn", "Magnifier", "FScreen"}) new LYRCommandHeader(id, 1);
    (new LYRFrmRadioHeader("ProjectionType"))->AddItem("Rotate");
    menu->AddChild(new LYRCmdStarter("Toolbars", LYRCmdAccess::Code));
    LYRCmdWorkshop::GetGlobalMenu()->AddChild(menu);
  }
  ~ViewMenuTest() override {
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
    LYRNotifier::Settle();
    LYRCmdWorkshop::GetGlobalMenu()->RemoveChild("VIEW");
  }
  template <class Viewer>
  static LYRFrmWindow* MakeWindow() {
    auto* window = new LYRFrmWindow("w", new LYRFrmObjectEditor(MakeDocument()));
    window->SetViewer(new Viewer(window->GetViewerFrame(), "Viewer", 0, 50, 50));
    window->InitViewCommand();
    return window;
  }
  static std::string NamesIn(LYRCmdContainer* container) {
    std::string names;
    for (LYRCmdAccess* child = container->GetChild(); child; child = child->GetNext()) {
      names += std::string(names.empty() ? "" : " ") + child->GetName().CastToCharPtr();
      if (child->GetChild()) names += "(" + NamesIn(static_cast<LYRCmdContainer*>(child)) + ")";
    }
    return names;
  }
  LYRFrmLayout* layout = new LYRFrmLayout(frame()->GetViewerFrame());
  LYRCmdContainer* menu = new LYRCmdContainer("VIEW", LYRCmdAccess::Code);
};

TEST_F(ViewMenuTest, EntriesComeAndGoWithTheWindow) {
  LYRFrmWindow *deep = MakeWindow<LYRNavigation3DViewer>(), *flat = MakeWindow<LYRNavigation2DViewer>();
  EXPECT_EQ(NamesIn(menu), "Toolbars");
  constexpr char kDeep[] =
      "Toolbars ReframeSeparator Reframe Zoom Rotate Modify(LookAt ZoomIn) Render_Style(ProjectionType) Magnifier Hide_Show "
      "FScreen";
  for (int again = 0; again < 2; ++again) {
    layout->SetCurrentWindow(deep);
    EXPECT_EQ(NamesIn(menu), kDeep) << "commands that exist, each once";
    layout->SetCurrentWindow(flat);
    EXPECT_EQ(NamesIn(menu), "Toolbars ReframeSeparator Reframe Zoom Modify(ZoomIn) Magnifier Hide_Show FScreen");
  }
  flat->GetEditor()->Close();
  LYRNotifier::Settle();
  EXPECT_EQ(NamesIn(menu), kDeep);
  deep->InitViewCommand();
  EXPECT_EQ(NamesIn(menu).size(), sizeof kDeep - 1) << "made anew while it is current";
}

}  // namespace
