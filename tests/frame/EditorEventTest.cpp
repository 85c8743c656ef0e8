// The events of editors, and how editors end.
#include <gmock/gmock.h>

#include "EditorTest.h"
#include "LYRActivationContext.h"
#include "LYRAfrHeaderInterfaces.h"
#include "LYRAfrObjectInterfaces.h"
#include "LYRAfrRAZMultiRootEditor.h"
#include "LYRCommandHeaderWithCSO.h"
#include "LYRCommandSelector.h"
#include "LYRCSO.h"
#include "LYRDocumentEditing.h"
#include "LYRDocumentInterfaces.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRIAfrEditor.h"
#include "LYRISO.h"
#include "LYRRollAvailability.h"
#include "LYRSelectionHeaders.h"
#include "LYRSession.h"
#include "LYRStorage.h"

namespace {

// Starting this command leaves the window and its editor open, so one test can ask for the close
// several times and compare which header was started.
class RefusedClose : public LYRCommand {  // the command "Close", which the user cancels
  LYR_CLASS(RefusedClose)
 public:
  // The constructor already asks for the destruction of the command. Listeners of its header
  // therefore hear CommandStarted, Activate and Delete in one go, and nothing is closed in
  // between.
  RefusedClose() : LYRCommand(nullptr, "Close") { RequestDelayedDestruction(); }
};
LYR_DEFINE_CLASS(RefusedClose, LYRCommand)
LYR_CREATOR(RefusedClose)

class EditorEventTest : public EditorTest {
 protected:
  // Writes down each event, with the number of the editor that is current at that moment: "ACTIVATED 1".
  void ListenTo(const std::vector<LYRFrmEditor*>& editors) {
    // The list is kept as a member because the lambda below reads it at each later event, long
    // after this call has returned.
    _editors = editors;
    const auto describe = [this](const std::string& event) -> std::string {
      // The name starts at 13 for FrmContextModified, else behind the first underscore. Without an
      // underscore, find answers npos, and npos + 1 wraps to 0, so 0 marks an event to leave out.
      const size_t begin = event.find("FrmContextModified") == std::string::npos ? event.find('_') + 1 : 13;
      if (!begin) return "";  // an event that windows announce as commands
      // The number is the place in `editors`, counted from 1. No current editor, or one that was
      // not passed to ListenTo, is not found and reads "none".
      const auto current = std::find(_editors.begin(), _editors.end(), LYRFrmEditor::GetCurrentEditor());
      return event.substr(begin, event.size() - begin - 3) + " " +
             (current == _editors.end() ? "none" : std::to_string(current - _editors.begin() + 1));
    };
    _layoutEar = std::make_unique<EventEar>(layout, describe);
    _contextEar = std::make_unique<EventEar>(context.Get(), describe);
    // Drops what was noted while the editors were made, so that the first Take of a test holds
    // just the events that follow.
    EventLog::Take();
  }

 private:
  std::vector<LYRFrmEditor*> _editors;
  std::unique_ptr<EventEar> _layoutEar, _contextEar;
};

TEST_F(EditorEventTest, ChangesAreAnnouncedTogetherAndOnce) {
  LYRFrmEditor *first = MakeEditor(), *second = MakeEditor();
  ListenTo({first, second});
  LYRFrmEditor::SetCurrentEditor(first);
  EXPECT_EQ(EventLog::Take(), "FrmContextModified 1, ACTIVATED 1");
  // Setting the editor that is already current must be silent; otherwise listeners would rebuild
  // their state for nothing.
  LYRFrmEditor::SetCurrentEditor(first);
  EXPECT_EQ(EventLog::Take(), "");
  {
    // While the Hold lives, the two changes below are gathered. Its end announces the final state
    // once, so the log shows ACTIVATED 2 and no DEACTIVATED for the null in between.
    const LYRFrmContext::Hold oneChange(context.Get());
    LYRFrmEditor::SetCurrentEditor(nullptr);
    LYRFrmEditor::SetCurrentEditor(second);
    EXPECT_EQ(EventLog::Take(), "");
  }
  EXPECT_EQ(EventLog::Take(), "FrmContextModified 2, ACTIVATED 2");
  LYRFrmEditor::SetCurrentEditor(nullptr);
  EXPECT_EQ(EventLog::Take(), "FrmContextModified none, DEACTIVATED none");
}

TEST_F(EditorEventTest, DocumentsOpenWithTheirRootActive) {
  std::vector<LYRFrmEditor*> editors;
  for (int i = 0; i < 2; ++i) {
    TestDocument* document = MakeDocument();
    // The path has to be set before the editor is activated, because
    // TestDocumentEdit::GetActivePath answers this field when the document opens.
    document->opensWith = *Path("a").Get();
    editors.push_back(new LYRFrmObjectEditor(document));
  }
  ListenTo(editors);
  // The first activation also enters the root: "enter a" comes from TestActivation, between the
  // announcements that the path is about to change and that it has changed.
  editors[0]->Activate();
  EXPECT_EQ(EventLog::Take(), "TOBECHANGED 1, enter a, TOBECHANGED 1, FrmContextModified 1, CHANGED 1, ACTIVATED 1");
  EXPECT_EQ(NamesIn(editors[0]->GetActivePath()), "a");
  // Moves the first editor away from the path it opened with. If a later activation applied
  // `opensWith` again, the last check would find "a" instead of "ab".
  editors[0]->SetActivePath(Path("ab").Get(), 1);
  editors[1]->Activate();
  EventLog::Take();
  editors[0]->Activate();  // announces one change, and has the active path that it had
  EXPECT_EQ(EventLog::Take(), "FrmContextModified 1, ACTIVATED 1");
  EXPECT_EQ(NamesIn(editors[0]->GetUIActiveObject()), "ab");
}

TEST_F(EditorEventTest, NewDocumentsOpenInTheirWindow) {
  // The third argument is the document type that the header makes. "LYRCommand" is a class but no
  // document, which is how the failing row comes about.
  MakeHeader("New", "LYRAfrNewDocument", "TestDocument");
  MakeHeader("NewUnknown", "LYRAfrNewDocument", "LYRCommand");
  MakeHeader("NewBare", "LYRAfrNewDocument", "BareDocument");
  // The rows share one session, so the number of documents adds up: 1, still 1 after the failure,
  // 2, then 3. "window" is noted by TestDocumentEdit, "filled" by BareContent.
  for (const auto& [header, heard, documents] :
       {std::tuple{"New", "window", 1}, {"NewUnknown", "", 1}, {"New", "window", 2}, {"NewBare", "filled", 3}}) {
    testing::internal::CaptureStderr();
    EXPECT_EQ(After([&] { LYRCommandHeader::StartCommand(header); }), heard);
    EXPECT_EQ(LYRSession::GetPtrSession()->GetDocuments().Size(), documents);
    // An empty `heard` marks the row that must fail. For the others HasSubstr("") matches any
    // text, so their error output is not checked.
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr(*heard ? "" : "the type LYRCommand cannot be made"));
  }
}

// The tests reach this type by its name at run time, so it may be defined after the first test
// that uses it.
class BareDocument : public LYRDocument {
  LYR_CLASS(BareDocument)
};
LYR_DEFINE_CLASS(BareDocument, LYRDocument)
LYR_CREATOR(BareDocument)
class BareEditing : public LYRDocumentEditing {
  LYR_CLASS(BareEditing)
  LYRFrmWindow* MakeWindow(LYRFrmEditor*) override { return nullptr; }
};
LYR_DEFINE_EXTENSION(BareEditing, LYRDocumentEditing, "BareDocument")
LYR_ADAPTER(LYRIEditor, BareEditing)
class BareContent : public LYRInit {  // fills a new document
  LYR_CLASS(BareContent)
  void Init(int) override { EventLog::Note("filled"); }
};
LYR_DEFINE_EXTENSION(BareContent, LYRBaseUnknown, "BareDocument")
LYR_ADAPTER(LYRInit, BareContent)

class HomelessDocument : public LYRDocument {
  LYR_CLASS(HomelessDocument)
};
LYR_DEFINE_CLASS(HomelessDocument, LYRDocument)
LYR_CREATOR(HomelessDocument)
class HomelessEditing : public BareEditing {
  LYR_CLASS(HomelessEditing)
};
LYR_DEFINE_EXTENSION(HomelessEditing, BareEditing, "HomelessDocument")
LYR_ADAPTER(LYRIEditor, HomelessEditing)
LYR_ADAPTER(LYRIUIActivate, HomelessEditing)

TEST_F(EditorEventTest, TheAuthorHearsWhatADocumentTypeLacks) {
  // The three types form a ladder: the first lacks LYRIEditor, the second has it but lacks
  // LYRIUIActivate, the third has both but no workshop. Giving one of these types another adapter
  // would change which message it gets.
  for (const auto& [type, lack] :
       {std::pair{"TestDocument", "have no editor. Does an extension of the class answer LYRIEditor?"},
        {"BareDocument", "have no menus and toolbars. Does the class, or its root, answer LYRIUIActivate?"},
        {"HomelessDocument",
         "cannot be saved or closed: they have no workshop. Does the class that edits them set _workshop?"}}) {
    MakeHeader(type, "LYRAfrNewDocument", type);
    testing::internal::CaptureStderr();
    After([type = type] { LYRCommandHeader::StartCommand(type); });
    // Compares the whole error output, so a type must get exactly one message, even if it lacks
    // several things, as TestDocument does.
    EXPECT_EQ(testing::internal::GetCapturedStderr(), std::string("Documents of the type ") + type + " " + lack + "\n");
  }
}

TEST_F(EditorEventTest, RunningCommandEndsUnlessItAskedToStay) {
  // Bit 1 decides whether the command stays when another editor becomes current: 1 and 3 log
  // nothing, 0 and 2 end it. Of the four, just 1 without 2 puts the selector into mode 2.
  const struct {
    unsigned char flags;
    const char* heard;
    int selectorMode;
  } cases[] = {{0, "Desactivate, Cancel", 1}, {1, "", 2}, {3, "", 1}, {2, "Desactivate, Cancel", 1}};
  for (const auto& [flags, heard, selectorMode] : cases) {
    LYRFrmEditor *left = MakeEditor(), *entered = MakeEditor();
    // `left` has to be current before the command is made, for the selector checked below is that
    // of `left`.
    LYRFrmEditor::SetCurrentEditor(left);
    LYRNotifier::Settle();
    auto* running = new RecordingCommand(nullptr);
    LYRIInteractiveCommand_var(static_cast<LYRBaseUnknown*>(running))->SetFlags(flags);
    LYRNotifier::Settle();
    // The cast to int matters for the message: an unsigned char would be printed as a character,
    // not as a number.
    EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(entered); }), heard) << int(flags);
    EXPECT_EQ(left->GetCommandSelector()->GetSelectorMode(), selectorMode) << int(flags);
    // Coming back must not start or activate anything: a command that stayed was not interrupted,
    // and one that ended has no default command to follow it.
    EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(left); }), "") << "it goes on where it was";
    // Each row closes its own two editors, so that no command of one row is still running in the
    // next.
    Close(left);
    Close(entered);
  }
}

TEST_F(EditorEventTest, DefaultCommandRunsWhenNothingElseDoes) {
  MakeHeader("Default", "RecordingCommand", "default");
  MakeHeader("Again", "RecordingCommand", "again");
  LYRFrmEditor* editor = MakeEditor();
  editor->SetDefaultCommand("Default");
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(editor); }), "made (default), Activate");
  LYRCommand* other = nullptr;
  // An exclusive command ends the default one instead of pausing it, so the default command has to
  // be made anew when the other ends.
  EXPECT_EQ(After([&] { other = new LYRCommand(nullptr, "Other", LYRCommandExclusive); }), "Desactivate, Cancel");
  EXPECT_EQ(After([&] { other->RequestDelayedDestruction(); }), "made (default), Activate");
  editor->SetRepeatedCommand("Again");
  // A repeated command goes before the default one when the running command stops. The log
  // therefore says "again" though "Default" is still set as the default command.
  EXPECT_EQ(After([&] { LYRCommandHeader::StopCommand("Default"); }), "Cancel, made (again), Activate");
  new LYRCommandHeaderWithCSO("NeedsSelection", "", "RecordingCommand", nullptr, 1);
  // With an object selected, the repeated header "NeedsSelection" is passed over and the default
  // command starts. The check of the size below shows that the selection is not used up by this.
  editor->GetCSO()->AddElement(Path("a").Get(), 1);
  editor->SetRepeatedCommand("NeedsSelection");
  EXPECT_EQ(After([&] { LYRCommandHeader::StopCommand("Again"); }), "Cancel, made (default), Activate");
  EXPECT_EQ(editor->GetCSO()->GetSize(), 1) << "it stays";
  editor->SetRepeatedCommand("Again");
  EXPECT_EQ(After([&] { LYRCommandHeader::StopCommand("Default"); }), "Cancel, made (again), Activate");

  LYRFrmEditor* second = MakeEditor();  // has no default command; that of the first editor ends until the editor is current again
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(second); }), "Desactivate, Cancel");
  // Without this the return to the editor would make "again", as the repeated command goes first.
  editor->UnsetRepeatedCommand();
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(editor); }), "made (default), Activate");
}

TEST_F(EditorEventTest, ModelsMayRollBackWhileNothingButDefaultCommandsRuns) {
  MakeHeader("Default", "RecordingCommand", "default");
  LYRFrmEditor *editor = MakeEditor(), *second = nullptr;
  LYRCommand* other = nullptr;
  editor->SetDefaultCommand("Default");
  LYRRollAvailability* availability = LYRRollAvailability::GetInstance();
  // Notes "free" for each event of the availability. The steps below show that it speaks when
  // rolling back becomes possible and stays silent when that ends.
  const EventEar ear(availability, [](const std::string&) { return "free"; });
  EXPECT_FALSE(availability->IsAvailable()) << "nothing runs in a new editor";
  // The steps run in order, and each starts from the state that the former one left. `other` and
  // `second` are captured by reference because one step makes them and a later one ends them.
  const struct {
    const char* deed;
    std::function<void()> event;
    const char* log;
    bool free;
  } steps[] = {
      {"default command", [&] { LYRFrmEditor::SetCurrentEditor(editor); }, "made (default), Activate, free", true},
      {"another one", [&] { other = new LYRCommand(nullptr, "Other", LYRCommandShared); }, "Desactivate", false},
      {"back", [&] { other->RequestDelayedDestruction(); }, "Activate, free", true},
      {"object stacked", [&] { editor->Announce(LYRActivationContext::ObjectStacked()); }, "", false},
      {"unstacked", [&] { editor->Announce(LYRActivationContext::ObjectUnstacked()); }, "free", true},
      {"another document", [&] { second = MakeEditor(); }, "", false},
      {"closed", [&] { second->Close(); }, "free", true},
  };
  // The shared command only pauses the default one: "Desactivate" and later "Activate", with no
  // second "made". Merely making another editor also takes the availability away, until that
  // editor closes.
  for (const auto& [deed, event, log, free] : steps) {
    EXPECT_EQ(After(event), log) << deed;
    EXPECT_EQ(availability->IsAvailable(), free) << deed;
  }
}

// "Select" goes on in an editor that is no longer current. If it cannot start there, it starts when the editor is current again.
TEST_F(EditorEventTest, SelectingThatFailedInTheBackgroundStartsLater) {
  LYRFrmEditor *left = MakeEditor(), *entered = MakeEditor();
  LYRFrmEditor::SetCurrentEditor(left);
  auto* headers = new LYRCommandHeaderList(1);  // for the editor `left`; it has no header "Select"
  // The header made on the next line goes into this list. The list `table` is put back right
  // after, so that later headers are found as usual.
  LYRCommandHeaderList::SetCurrentList(headers);
  (new LYRSelectBoxHeader2("SelectHeader"))->SetAvailability(~0u, 1);
  LYRCommandHeaderList::SetCurrentList(&table);
  left->SetHeaderList("BoxWorkshop", headers);
  // The object w answers "BoxWorkshop" in TestActivation::GetWorkshop, and that is the workshop
  // for which `headers` was just set. Another letter would leave this list unused.
  left->SetUIActiveObject(*Path("w").Get());
  left->SetDefaultCommand("SelectHeader");
  new RecordingCommand(nullptr);
  LYRNotifier::Settle();
  // Ending the command leaves `left` with nothing running while it is in the background. The
  // default command cannot start there, so the log holds no "made".
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(entered); }), "Desactivate, Cancel");
  // Now a command can be made for "SelectHeader", and the return to `left` must try again instead
  // of remembering the failure.
  MakeHeader("SelectHeader");
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(left); }), "made, Activate");
}

TEST_F(EditorEventTest, AnEditorWaitsForACommandThatCannotStart) {
  LYRCommandHeader* header = MakeHeader("Default");
  // The header is made unavailable before the editor becomes current, so that the first attempt to
  // start the default command fails.
  header->BecomeUnavailable();
  LYRFrmEditor* editor = MakeEditor();
  editor->SetDefaultCommand("Default");
  const HeaderEar ear(header);
  EXPECT_EQ(After([&] { LYRFrmEditor::SetCurrentEditor(editor); }), "header CommandFailed");
  header->BecomeAvailable();
  // The other command exists just to end: its end is the moment at which the editor looks again
  // for its default command.
  EXPECT_EQ(After([&] { (new LYRCommand(nullptr, "Other", LYRCommandExclusive))->RequestDelayedDestruction(); }),
            "made, header CommandStarted, Activate, header Activate");
}

TEST_F(EditorEventTest, EditorsCloseInAnyOrderWhileCommandsRun) {
  // next_permutation visits all orders only from a sorted start. With three editors the loop runs
  // 3! = 6 times, and do-while includes the first order.
  std::vector<int> order = {0, 1, 2};
  do {
    std::vector<LYRFrmEditor*> editors;
    // Weak references watch the objects without keeping them alive. Strong ones would make the
    // check at the end fail by themselves.
    std::vector<LYRWeak<LYRBaseUnknown>> remains;
    for (int i = 0; i < 3; ++i) {
      LYRFrmEditor* editor = editors.emplace_back(MakeEditor());
      LYRFrmEditor::SetCurrentEditor(editor);
      LYRNotifier::Settle();
      auto* running = new RecordingCommand(nullptr);
      // Flag 1 lets the command go on when the next editor becomes current, so that all three
      // editors still have a running command when the closing begins.
      LYRIInteractiveCommand_var(static_cast<LYRBaseUnknown*>(running))->SetFlags(1);
      editor->SetActivePath(Path("au").Get(), 1);
      editor->GetCSO()->AddElement(Path("a").Get(), 1);
      LYRNotifier::Settle();
      remains.insert(remains.end(), {editor, editor->GetDocument(), editor->GetCommandSelector(), running, editor->GetCSO()});
    }
    ListenTo(editors);
    for (const int i : order) {
      EXPECT_EQ(editors[i]->GetClosingStatus(), 0);
      Close(editors[i]);
      // Searches for the end of the closing alone, since the other events depend on whether the
      // closed editor was the current one.
      EXPECT_NE(EventLog::Take().find("CLOSE_ENDED"), std::string::npos);
    }
    // Editor, document, selector, command and CSO must all be gone, whatever the order was. One
    // that is left points to a reference that the closing did not give back.
    for (const LYRWeak<LYRBaseUnknown>& remain : remains) EXPECT_FALSE(remain);
    EXPECT_EQ(LYRFrmEditor::GetCurrentEditor(), nullptr);
    EXPECT_EQ(LYRCommandSelector::GetDefaultCommandSelectorInstance(), LYRCommandSelector::GetCommandSelectorInstance());
  } while (std::next_permutation(order.begin(), order.end()));
}

TEST_F(EditorEventTest, TheCurrentEditorStaysAsItIsWhenAnotherOneCloses) {
  LYRFrmEditor *other = MakeEditor(), *current = MakeEditor();
  for (LYRFrmEditor* editor : {other, current}) {
    LYRFrmEditor::SetCurrentEditor(editor);
    editor->SetActivePath(Path("au").Get(), 1);
  }
  // Forgets the entering of u in both editors, so that the next log belongs to the closing alone.
  EventLog::Take();
  Close(other);
  // One "leave u" is expected although both editors have entered u. A second one would mean that
  // the current editor was touched too.
  EXPECT_EQ(EventLog::Take(), "leave u") << "its own object is left";
  EXPECT_EQ(NamesIn(current->GetUIActiveObject()), "au");
}

TEST_F(EditorEventTest, LastWindowClosesTheDocumentByACommand) {
  LYRFrmEditor* editor = MakeEditor();
  auto *first = new LYRFrmWindow("first", editor), *last = new LYRFrmWindow("last", editor);
  // Another window is still there, so no command is needed and none is started.
  EXPECT_EQ(After([&] { first->DeleteWindow(); }), "");
  EXPECT_EQ(editor->GetWindowCount(), 1);

  // The two ears give their events different names, which tells the command that may ask from the
  // one that may not. Both commands end by themselves, so the window survives each attempt.
  const HeaderEar ask(MakeHeader("FileClose1", "RefusedClose"), "ask"),
      silent(MakeHeader("FileCloseNoSave", "RefusedClose"), "silent");
  EXPECT_EQ(After([&] { last->DeleteWindow(); }), "ask CommandStarted, ask Activate, ask Delete");
  LYRFrmContext::SetAutomationStatus(1);  // a script closes the window: nobody could answer a question
  EXPECT_EQ(After([&] { last->DeleteWindow(); }), "silent CommandStarted, silent Activate, silent Delete");
  // The automation status counts for one request: without being set again, the next close asks the
  // user once more.
  EXPECT_EQ(After([&] { last->DeleteWindow(); }), "ask CommandStarted, ask Activate, ask Delete");
  EXPECT_EQ(editor->GetWindowCount(), 1);
  ListenTo({editor});
  // Closing the editor directly does not go through the command headers, so RefusedClose cannot
  // hold it back.
  Close(editor);
  EXPECT_EQ(EventLog::Take(), "DELETED none, CLOSE_ENDED none");
}

TEST_F(EditorEventTest, LibrariesReachTheCurrentEditorByAnInterface) {
  EXPECT_EQ(LYRAfrEditor::GetCurrentEditor(), nullptr);
  LYRFrmEditor* editor = new LYRFrmObjectEditor(MakeDocument());
  LYRFrmEditor::SetCurrentEditor(editor);
  const auto reached = LYRIAfrEditor_var::Adopt(LYRAfrEditor::GetCurrentEditor());
  ASSERT_TRUE(reached);
  // The interface must stand for the same editor and not for a copy: it has the same CSO and
  // document, and a path set through it is there when read again.
  EXPECT_EQ(reached->GetCSO(), editor->GetCSO());
  EXPECT_EQ(LYRBaseUnknown_var::Adopt(reached->GetEditedContents()).Get(), editor->GetDocument());
  EXPECT_EQ(reached->SetActivePath(Path("a").Get(), 1), S_OK);
  EXPECT_EQ(NamesIn(reached->GetUIActivePath()), "a");
}

TEST_F(EditorEventTest, AnEditorOfSeveralRootsHoldsThemUntilItCloses) {
  auto* editor = new LYRAfrRAZMultiRootEditor;
  // The local handle ends with the lambda, and the caller gets a weak reference. From then on the
  // editor alone keeps the root alive.
  const auto makeRoot = [&] {
    const auto root = LYRNew<TestObject>('r');
    editor->DeclareRootToEditor(root.Get());
    return LYRWeak<TestObject>(root.Get());
  };
  const LYRWeak<TestObject> first = makeRoot();
  // Made after the first root, so the log begins with the second one. The test of `first` tells
  // "removing" from "removed": the root must still exist when its removal is announced.
  const EventEar ear(editor, [&](const std::string& event) {
    return event == LYRAfrRAZMultiRootEditor::AFTER_ROOT_ADDED()      ? "added"
           : event == LYRAfrRAZMultiRootEditor::BEFORE_ROOT_REMOVED() ? first ? "removing" : "removed"
                                                                      : "";
  });
  const LYRWeak<TestObject> second = makeRoot();
  ASSERT_TRUE(first && second);
  editor->RemoveRoot(first.Get());
  EXPECT_EQ(EventLog::Take(), "added, removing");
  // The editor was its last holder, so the removal must free it at once.
  EXPECT_FALSE(first);
  // Closing has to let go of the roots that nobody removed before.
  Close(editor);
  EXPECT_FALSE(second);
}

TEST_F(EditorEventTest, InnerEditorLeavesTheSetsToItsParent) {
  LYRFrmEditor* parent = MakeEditor();
  // An editor with a parent and no document of its own. It uses the CSO of the parent, so its end
  // must not empty what it merely borrows.
  auto* inner = new LYRFrmEditor(static_cast<LYRDocument*>(nullptr), parent);
  EXPECT_EQ(inner->GetCSO(), parent->GetCSO());
  LYRFrmEditor::SetCurrentEditor(parent);
  parent->GetCSO()->AddElement(Path("a").Get(), 1);
  parent->GetISO()->AddElement(Object('a'));
  LYRFrmEditor::SetCurrentEditor(inner);
  Close(inner);
  EXPECT_EQ(parent->GetCSO()->GetSize(), 1);
  EXPECT_EQ(parent->GetISO()->IsMember(Object('a')), 1);
}

TEST_F(EditorEventTest, SavingIntoAContainerAnswersWhatCameOfIt) {
  // A container that refuses each read and write, so the save must come back with E_FAIL instead
  // of a success.
  struct Full : IStorage {
    HRESULT Read(LYRBinary&) override { return E_FAIL; }
    HRESULT Write(const LYRBinary&) override { return E_FAIL; }
  } full;
  EXPECT_EQ(MakeEditor()->SaveToStorage(&full, 1), E_FAIL);
  // The same without a document: the failure has to be passed on here too, and the null document
  // must not end the save early with another answer.
  EXPECT_EQ((new LYRFrmEditor(static_cast<LYRDocument*>(nullptr)))->SaveToStorage(&full, 1), E_FAIL);
}

}  // namespace
