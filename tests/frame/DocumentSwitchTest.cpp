// Documents in the running frame: a document that becomes current brings its workshop.
#include "EditorTest.h"
#include "FrameTest.h"
#include "LYRActiveObject.h"
#include "LYRCommandSelector.h"
#include "LYRCommandSetCmd.h"
#include "LYRDlgNotify.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRStackableCommandSet.h"
#include "LYRWorkbench.h"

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
  void Activate(LYRFrmEditor* editor) {
    LYRApplication::RunEvent([=, this] { layout->ActivateEditor(editor); });
    LYRNotifier::Settle();
  }
  template <class F>
  static std::string After(F&& event) {
    EventLog::Take();
    LYRApplication::RunEvent(event);
    LYRNotifier::Settle();
    return EventLog::Take();
  }
  static std::string Usable(LYRFrmEditor* editor) {  // IDs of the available headers of "BoxWorkshop"
    std::string ids;
    LYRCommandHeaderList* headers = editor->GetHeaderList("BoxWorkshop");
    for (int i = 1; headers && i <= headers->GetCount(0); ++i)
      if (headers->GetHeader(i)->IsAvailable()) ids += std::string(headers->GetHeader(i)->GetID()) + " ";
    return ids;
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
    Activate(editor);
    return EventLog::Take();
  };
  // "frame" comes twice, for the workbench and for the workshop.
  EXPECT_EQ(enter(boxes), "enter w, context, frame, workbench, frame, path, editor");
  EXPECT_EQ(enter(other), "enter u, context, frame, path, editor");
  EXPECT_EQ(enter(boxes), "context, frame, workbench, frame, path, editor");
  EXPECT_EQ(enter(boxes), "");
}

TEST_F(DocumentSwitchTest, AnObjectIsEditedOnTopOfAnotherOne) {
  LYRFrmEditor* editor = Open("u");
  Activate(editor);
  const LYRHandle<LYRActiveObject> active = editor->InternalGetActiveObject();
  const auto usable = LYRNew<LYRStackableCommandSet>(nullptr);
  usable->AddCommand("Box");
  const LYRFrmContext* context = LYRFrmContext::GetContext();
  After([&] { new RecordingCommand(nullptr); });

  LYRFrmContext* const current = LYRFrmContext::GetContext();
  const LYRString workbench = current->GetWorkbenchName();
  EXPECT_EQ(After([&] { EXPECT_FALSE(active->StackObject(Path("v").Get(), usable.Get(), "NoSuchWorkbench")); }),
            "Desactivate, Activate")
      << "all is as before";
  EXPECT_EQ(current->GetWorkbenchName(), workbench);
  EXPECT_EQ(After([&] { EXPECT_TRUE(active->StackObject(Path("w").Get(), usable.Get(), "BoxFaces")); }),
            "leave u, enter w, Desactivate");
  EXPECT_EQ(NamesIn(editor->GetUIActiveObject()), "w");
  EXPECT_EQ(context->GetWorkbenchName(), "BoxFaces");
  EXPECT_EQ(Usable(editor), "Box ");
  EXPECT_FALSE(active->StackObject(Path("v").Get(), usable.Get(), "BoxLines"));
  for (const char* elsewhere : {"u", "v", "uv"}) EXPECT_NE(editor->SetActivePath(Path(elsewhere).Get(), 1), S_OK) << elsewhere;
  EXPECT_EQ(editor->SetActivePath(Path("wp").Get(), 1), S_OK);

  // The user is warned when he goes on in another document while an object is stacked. The command that runs there ends.
  new LYRFrmWindow("Stacked", editor);
  LYRFrmEditor* other = Open("u");
  After([&] { new RecordingCommand(nullptr); });
  const LYRDlgNotifyAnswer ok(1);
  Activate(other);
  ASSERT_EQ(ok.shown.Size(), 1);
  EXPECT_EQ(ok.shown[1].title, "Warning");
  Activate(editor);
  EXPECT_EQ(ok.shown.Size(), 1);

  EXPECT_EQ(After([&] { EXPECT_TRUE(active->UnstackObject()); }), "leave w, enter u, Activate");
  EXPECT_EQ(NamesIn(editor->GetActivePath()), "u");
  EXPECT_NE(Usable(editor), "Box ");
  EXPECT_FALSE(active->UnstackObject());
}

TEST_F(DocumentSwitchTest, ADocumentClosesWhileAnObjectIsEditedOnTop) {
  LYRFrmEditor* editor = Open("u");
  Activate(editor);
  After([&] { new RecordingCommand(nullptr); });
  const LYRWeak<LYRCommandSelector> below = editor->GetCommandSelector();
  EXPECT_TRUE(editor->InternalGetActiveObject()->StackObject(Path("w").Get(), nullptr, "BoxFaces"));
  After([&] { new RecordingCommand(nullptr); });
  const LYRWeak<LYRCommandSelector> top = editor->GetCommandSelector();
  EXPECT_EQ(After([&] { editor->Close(); }), "Cancel, Desactivate, Cancel");
  EXPECT_FALSE(below || top);
  EXPECT_EQ(After([&] { new RecordingCommand(nullptr); }), "made, Activate") << "the program goes on";
  EXPECT_EQ(LYRCommandSelector::GetDefaultCommandSelectorInstance(), LYRCommandSelector::GetCommandSelectorInstance());
  Activate(Open("u"));
  EXPECT_NE(LYRFrmContext::GetContext()->GetEditor(), nullptr);
}

class BoxSets : public LYRICommandSet {  // of "BoxLines": the topic "Sketch" allows its command
  LYR_CLASS(BoxSets)
 public:
  HRESULT EnumTopics(LYRListValLYRString& topics) override {
    topics = {"Sketch"};
    return S_OK;
  }
  HRESULT GetCommandSet(const LYRString& topic, LYRStackableCommandSet*& set) override {
    if (topic != "Sketch") return topic == "Strange" ? S_FALSE : E_FAIL;
    set = new LYRStackableCommandSet(nullptr);
    set->AddCommand("BoxLinesCommand");
    return S_OK;
  }
};
LYR_DEFINE_EXTENSION(BoxSets, LYRICommandSet, "BoxLines_init")
LYR_ADAPTER(LYRICommandSet, BoxSets)

TEST_F(DocumentSwitchTest, CommandSetsRestrictAnEditor) {
  LYRFrmEditor* editor = Open("w");
  Activate(editor);
  const std::string all = Usable(editor);
  const auto given = LYRNew<LYRStackableCommandSet>(nullptr);
  given->AddCommand("Box");
  const auto run = [&](const char* topic, LYRCommandSetCmd::Action action) {
    After([&] { new LYRCommandSetCmd(editor, topic, action, given.Get()); });
    return Usable(editor);
  };
  for (const char* unknown : {"Unknown", "Strange"}) EXPECT_EQ(run(unknown, LYRCommandSetCmd::Install), all) << unknown;
  EXPECT_EQ(run("Sketch", LYRCommandSetCmd::Install), "Box BoxLinesCommand ");
  LYRWorkbench::DoTransition("BoxFaces");
  EXPECT_EQ(Usable(editor), "Box BoxLinesCommand ") << "what a workbench brings later is locked too";
  EXPECT_EQ(run("Sketch", LYRCommandSetCmd::Uninstall).find(all), 0u);
}

}  // namespace
