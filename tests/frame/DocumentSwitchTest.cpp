// Documents in the running frame: each comes with its workshop.
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRAfrAccessChangedNotification.h"
#include "LYRFrmObjectEditor.h"

namespace {

class DocumentSwitchTest : public FrameTest, public TestModel {
 protected:
  DocumentSwitchTest() { frame()->SetViewer(layout); }
  ~DocumentSwitchTest() override {
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) editor->Close();
    LYRNotifier::Settle();
  }
  LYRFrmEditor* Open(const char* activePath) {
    TestDocument* document = MakeDocument();
    document->opensWith = *Path(activePath).Get();
    return new LYRFrmObjectEditor(document);
  }
  LYRFrmLayout* layout = new LYRFrmLayout(frame()->GetViewerFrame());
};

TEST_F(DocumentSwitchTest, EachEventComesOnceAndAfterAllChanges) {
  LYRFrmEditor *boxes = Open("w"), *other = Open("u"), *entered = nullptr;
  const auto describe = [&](const std::string& event) -> std::string {
    constexpr std::pair<const char*, const char*> kEvents[] = {{"LYRFrmContextFrmContextModifiedEvt", "context"},
                                                               {"LYRAfrAccessChangedNotification", "frame"},
                                                               {"LYRWorkbenchChanged", "workbench"},
                                                               {"LYRFrmEditorUIACTIVEOBJECT_CHANGEDEvt", "path"},
                                                               {"LYRFrmEditorEDITOR_ACTIVATEDEvt", "editor"},
                                                               {"LYRFrmEditorEDITOR_DEACTIVATEDEvt", "no editor"}};
    for (const auto& [name, what] : kEvents) {
      if (event != name) continue;
      const LYRFrmContext* context = LYRFrmContext::GetContext();
      EXPECT_EQ(context->GetEditor(), entered) << what;
      EXPECT_EQ(NamesIn(context->GetUIActivePath()), entered == boxes ? "w" : "u") << what;
      EXPECT_EQ(context->GetWorkshopName(), entered == boxes ? "BoxWorkshop" : "") << what;
      EXPECT_EQ(context->GetWorkbenchName(), entered == boxes ? "BoxLines" : "") << what;
      return what;
    }
    return "";
  };
  const EventEar onContext(LYRFrmContext::GetContext(), describe), onFrame(frame(), describe), onLayout(layout, describe);
  const auto enter = [&](LYRFrmEditor* editor) {
    entered = editor;
    EventLog::Take();
    LYRApplication::RunEvent([&] { layout->ActivateEditor(editor); });
    LYRNotifier::Settle();
    return EventLog::Take();
  };
  // The frame tells of the workbench and of the workshop.
  EXPECT_EQ(enter(boxes), "enter w, context, frame, workbench, frame, path, editor");
  EXPECT_EQ(enter(other), "enter u, context, frame, path, editor");
  EXPECT_EQ(enter(boxes), "context, frame, workbench, frame, path, editor");
  EXPECT_EQ(enter(boxes), "");
}

}  // namespace
