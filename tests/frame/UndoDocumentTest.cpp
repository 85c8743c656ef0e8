// Undo and redo in open documents, by the headers that users start.
#include <random>
#include <stdexcept>

#include "EditorTest.h"
#include "LYRActiveObject.h"
#include "LYRAfrUIUndoRedoManager.h"
#include "LYRAfrUndoServices.h"
#include "LYRCommandGlobalUndo.h"
#include "LYRCSO.h"
#include "LYRDlgNotify.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRLastCommandHeader.h"
#include "LYRMessages.h"
#include "LYRRedoOrRepeatHeader.h"
#include "LYRSetActiveObjectCmd.h"
#include "LYRUndoCommand.h"
#include "LYRUndoNotifications.h"
#include "LYRUndoStep.h"
#include "UndoJournal.h"

namespace {

// Runs undo and redo on open documents through the two headers and compares values, active paths,
// selections and the log. OpenDocument shows a test document in a window, Open::Add changes its
// value by a pair of functions, and MakeStep turns the changes since the last step into a named
// one. Start runs a header in an event and lets the notifier settle, and only then is the result
// read. All documents share one history, so the fixture resets it at both ends of a test, the
// second time after closing the editors.
class UndoDocumentTest : public EditorTest {
 protected:
  UndoDocumentTest() {
    History::Reset();
    // Nobody keeps these pointers: Start and the tests find the headers again by their ids.
    new LYRUndoHeader("Undo");
    new LYRRedoHeader("Redo");
  }
  ~UndoDocumentTest() override {
    for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) Close(editor);
    History::Reset();
  }

  struct Open {
    // A weak handle, so that an Open does not keep its document alive. ClosedDocumentIsForgotten
    // tests it for that after the editor is closed.
    LYRWeak<LYRDocument> document;
    LYRFrmEditor* editor;
    int value = 0;

    void Add(int amount) {
      // Both functions hold the address of this Open, so it must not move or go away while its
      // steps can still be undone or redone. OpenDocument puts it on the heap for its whole life.
      document.Get()->Change([this, amount] { value += amount; }, [this, amount] { value -= amount; });
    }
    // The objects go from the outermost to the innermost: {b, a} is the path to a inside b, which
    // the tests print as "ba".
    LYRHandle<LYRPathElement> Path(std::initializer_list<LYRBaseUnknown*> objects) const {
      auto path = LYRNew<LYRPathElement>(document.Get());
      for (LYRBaseUnknown* object : objects) path->AddChildElement(object);
      return path;
    }
  };
  std::unique_ptr<Open> OpenDocument(char root = 'b') {
    TestDocument* document = MakeDocument();
    auto open = std::make_unique<Open>(Open{document, new LYRFrmObjectEditor(document)});
    document->opensWith = *open->Path({Object(root)}).Get();
    LYRApplication::RunEvent([&] { layout->SetCurrentWindow(new LYRFrmWindow("w", open->editor)); });
    LYRNotifier::Settle();
    document->opensWith.Empty();  // the path would keep the document alive
    return open;
  }
  static void MakeStep(const char* title) {
    OmbUndoRedoContext context;
    LYRUndoCommand::Create(title, nullptr, context, 1);
  }
  static void Start(const char* headerId) {
    LYRApplication::RunEvent([headerId] { LYRCommandHeader::StartCommand(headerId); });
    LYRNotifier::Settle();
  }
};

class LogOfAnAddOn : public LYRExecLog {  // a command may have no article in the log
 public:
  // While hasArticle is false this succeeds with a null article, so a listener has to look at the
  // pointer and not only at the result.
  HRESULT GetCurrentArticle(LYRIExecArticle** out) override {
    *out = nullptr;
    return hasArticle ? LYRExecLog::GetCurrentArticle(out) : S_OK;
  }
  bool hasArticle = true;
};

TEST_F(UndoDocumentTest, TheLogFollowsUndoAndRedo) {
  const auto log = LYRNew<LogOfAnAddOn>();
  const auto lines = [&log] {
    std::string text;
    for (const LYRUnicodeString& line : log->GetLines()) text += line.ConvertToChar();
    return text;
  };
  const auto open = OpenDocument();
  const auto change = [&](const char* line) {
    open->Add(1);
    log->Log(line);
    log->hasArticle = false;
    // Announced after the line was logged and before the step is made, while the log has no
    // article to give. The line must still belong to the step that follows.
    log->Announce(LYRNew<LYRLoggingNotification>().Get());
    log->hasArticle = true;
    MakeStep(line);
  };
  const UndoJournal* journal = UndoJournal::Begin(log.Get());
  EXPECT_EQ(UndoJournal::Begin(LYRNew<LYRExecLog>().Get()), journal) << "only one log is followed";
  for (const char* line : {"a", "b", "c"}) change(line);
  for (const char* expected : {"ab", "a"}) {
    Start("Undo");
    EXPECT_EQ(lines(), expected);
  }
  Start("Redo");
  EXPECT_EQ(lines(), "ab");
  // The log stands at "ab" and c could be redone. This change makes the log "abd" and drops c for
  // good.
  change("d");
  for (const char* expected : {"ab", "a", ""}) {
    Start("Undo");
    EXPECT_EQ(lines(), expected);
  }
  for (const char* expected : {"a", "ab", "abd"}) {
    Start("Redo");
    EXPECT_EQ(lines(), expected) << "what was undone before another change does not come back";
  }
  // The steps a, b and d added 1 each. The change of c was undone before d and is not counted.
  EXPECT_EQ(open->value, 3);
  // The undo after this still runs, but the log keeps the line of d because the journal no longer
  // follows the history.
  UndoJournal::End();
  Start("Undo");
  EXPECT_EQ(lines(), "abd") << "nobody follows it any more";
}

// Undo and redo show the window in which the step was made, and enter the object that was entered there. One of the steps belongs
// to a command that ended because the user went to the other window.
TEST_F(UndoDocumentTest, StepsGoFromDocumentToDocument) {
  const std::unique_ptr<Open> documents[] = {OpenDocument(), OpenDocument()};
  const auto show = [&](int number) {
    LYRApplication::RunEvent([&] { documents[number]->editor->ActivateByWindow(); });
    LYRNotifier::Settle();
  };
  const auto enter = [&](std::initializer_list<LYRBaseUnknown*> objects) {
    new LYRSetActiveObjectCmd(LYRFrmEditor::GetCurrentEditor(), *documents[0]->Path(objects).Get());
    LYRNotifier::Settle();
  };
  // Writes the active path and value of each document, with brackets around the current one:
  // "[ba2] b1 " means that the first document is current, has a inside b entered and holds 2,
  // while the second has b active and holds 1.
  const auto state = [&] {
    std::string text;
    for (const std::unique_ptr<Open>& open : documents) {
      const bool current = open->editor == LYRFrmEditor::GetCurrentEditor();
      text +=
          (current ? "[" : " ") + NamesIn(open->editor->GetActivePath()) + std::to_string(open->value) + (current ? "]" : " ");
    }
    return text;
  };
  for (LYRFrmEditor* editor : LYRFrmContext::GetActiveEditorList()) {
    editor->ActivateByWindow();
    // Announces the object that each editor begins with. This first announcement makes no step, as
    // EnteringAnObjectIsAStep checks, but later ones do, so it has to come before the steps that
    // are counted here.
    editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  }
  const auto change = [&](int number) {
    documents[number]->Add(1);
    MakeStep("Box");
  };
  show(0);
  change(0);
  show(1);
  change(1);
  show(0);
  enter({Object('b'), Object('a')});
  change(0);
  // This change is not yet a step when the user goes to the other window. The step is made there,
  // yet it belongs to this document: its undo leads from " ba3 [b1]" to "[ba2] b1 ".
  documents[0]->Add(1);
  show(1);
  // A selection made in the second window before the step is closed must not draw the step over to
  // that window.
  documents[1]->editor->GetCSO()->AddElement(Object('p'), 1);
  MakeStep("Of the window that was left");
  change(1);
  EXPECT_EQ(state(), " ba3 [b2]");

  // Six steps are taken back: the second change of the second document, the step of the window
  // that was left, the change inside a, the entering of a, and the first change of each document.
  // The fifth undo moves to the second window, the sixth back to the first.
  for (const char* expected : {" ba3 [b1]", "[ba2] b1 ", "[ba1] b1 ", "[b1] b1 ", " b1 [b0]", "[b0] b0 "}) {
    Start("Undo");
    EXPECT_EQ(state(), expected);
  }
  for (const char* expected : {"[b1] b0 ", " b1 [b1]", "[ba1] b1 ", "[ba2] b1 ", "[ba3] b1 ", " ba3 [b2]"}) {
    Start("Redo");
    EXPECT_EQ(state(), expected);
  }
  // Leaving an object is a step as soon as its command has ended, so undo and redo take back and repeat it.
  show(0);
  enter({Object('b')});
  Start("Undo");
  EXPECT_EQ(state(), "[ba3] b2 ");
  Start("Redo");
  EXPECT_EQ(state(), "[b3] b2 ");
}

// After random steps, undos, redos and changes of the window: each undo brings back the state before the step, and each redo the
// state after it, in the window of the step.
TEST_F(UndoDocumentTest, HoldsInAnyOrderOfDeedsAndWindows) {
  // What the test expects of one step: the window it was made in, and the content of both
  // documents on either side of it.
  struct Step {
    size_t document;
    std::string before, after;
  };
  // A session has 30 deeds and so at most 30 steps. With room for 100 the history drops none of
  // them, which the two vectors here could not follow.
  History::SetCmdUndoMax(100, 0);
  for (unsigned seed = 1; seed <= 25; ++seed) {
    const std::unique_ptr<Open> documents[] = {OpenDocument('a'), OpenDocument('b')};
    const char inner[] = {'u', 'v'};
    std::vector<Step> undo, redo;
    const auto content = [&] {
      std::string text;
      for (const auto& open : documents) text += NamesIn(open->editor->GetActivePath()) + std::to_string(open->value) + " ";
      return text;
    };
    for (const auto& open : documents) {
      open->editor->ActivateByWindow();
      // Without this the first announcement would come in the middle of the deeds. Here it is over
      // before the first content is noted.
      open->editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
    }
    std::mt19937 random(seed);
    std::string deeds;
    for (int i = 0; i < 30; ++i) {
      // The comparison gives 0 or 1, which is the index of the current document.
      const size_t current = LYRFrmEditor::GetCurrentEditor() == documents[1]->editor;
      const Open& open = *documents[current];
      const std::string before = content();
      // The number of times a letter occurs is its weight: of twelve draws on average three change
      // a value, one enters or leaves an object, two change the window, four undo and two redo.
      // Steps and undos are thus equally frequent, and the stacks often run empty.
      const char deed = "+++|wwuuuurr"[random() % 12];
      deeds += deed;
      if (deed == 'w') {
        LYRApplication::RunEvent([&] { documents[!current]->editor->ActivateByWindow(); });
        LYRNotifier::Settle();
      } else if (deed == '+') {
        documents[current]->Add(1);
        MakeStep("Box");
      } else if (deed == '|') {  // enters the inner object, or leaves it
        LYRBaseUnknown* root = Object(current ? 'b' : 'a');
        // The object is inside when the innermost one on the path is not the root. The same deed
        // then leaves it, by a path of the root alone.
        const bool isInside = open.editor->GetActivePath().GetLeaf() != root;
        const auto path = isInside ? open.Path({root}) : open.Path({root, Object(inner[current])});
        new LYRSetActiveObjectCmd(open.editor, *path.Get());
        LYRNotifier::Settle();
      } else {
        // An undo moves a step from the undo vector to the redo vector, and a redo moves it back,
        // so one piece of code serves both.
        std::vector<Step>&from = deed == 'u' ? undo : redo, &to = deed == 'u' ? redo : undo;
        Start(deed == 'u' ? "Undo" : "Redo");
        // The header has been started all the same. With nothing to undo or redo it must change
        // nothing, which the comparison after a later undo or redo would show.
        if (from.empty()) continue;
        const Step step = from.back();
        from.pop_back();
        to.push_back(step);
        ASSERT_EQ(content(), deed == 'u' ? step.before : step.after) << seed << " " << deeds;
        // Holds also when the user has gone to the other window since: the undo or redo has to
        // come back to the window of the step.
        ASSERT_EQ(LYRFrmEditor::GetCurrentEditor(), documents[step.document]->editor) << seed << " " << deeds;
        continue;
      }
      // Changing the window is no step and leaves both vectors alone, so what was undone can still
      // be redone afterwards.
      if (deed == 'w') continue;
      undo.push_back({current, before, content()});
      redo.clear();
    }
    // Closing the documents deletes their steps from the shared history, so that the next session
    // begins as empty as its new vectors.
    for (const auto& open : documents) Close(open->editor);
  }
}

// A listener may empty the history while an undo runs, for example to forbid the redo.
TEST_F(UndoDocumentTest, ListenersMayEmptyTheHistory) {
  class Listener : public LYRBaseUnknown {
   public:
    Listener(LYRBaseUnknown* publisher, LYRCallbackEvent event, HRESULT (*deed)()) : _deed(deed) {
      AddCallback(this, publisher, event, &Listener::Hear);
    }

   private:
    void Hear(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { _deed(); }
    HRESULT (*_deed)();
  };
  const auto first = OpenDocument(), second = OpenDocument();
  {
    // Empties the redo stack as soon as the history tells of a change in it, which happens while
    // the undo is still at work. The value must be back at 0 all the same.
    const Listener noRedo(History::GetUIUndoRedoCallbackManager(), LYRStackRedoNotif::ClassName(), &LYRAfrEmptyRedoStack);
    second->Add(1);
    MakeStep("Box");
    Start("Undo");
    EXPECT_EQ(second->value, 0);
    EXPECT_EQ(History::GetLastRedoRequest(), nullptr);
  }
  for (const char* header : {"Undo", "Redo"}) {
    first->editor->ActivateByWindow();
    first->Add(1);
    MakeStep("Box");
    if (header == std::string("Redo")) Start("Undo");
    // Read after the preparing undo. In the second round the value goes from 1 to 2 and back to 1,
    // and 1 is what the redo must leave.
    const int before = first->value;
    second->editor->ActivateByWindow();
    // Added after second was activated, so the activation it hears is the one caused by the
    // header, which brings back the window of first. The stacks are emptied before the step is
    // touched, so the value stays.
    const Listener anew(layout, LYRFrmEditor::EDITOR_ACTIVATED(), &LYRAfrEmptyUndoRedoStacks);
    Start(header);
    EXPECT_EQ(first->value, before) << header << " ends quietly";
    EXPECT_EQ(History::GetUndoCount(), 0);
    EXPECT_EQ(History::GetLastRedoRequest(), nullptr);
  }
}

// A listener may throw when it hears of a change or step. Undo still takes back the whole step.
TEST_F(UndoDocumentTest, StepsAreWholeThoughListenersFail) {
  class Fails : public LYRBaseUnknown {
   public:
    explicit Fails(LYRBaseUnknown* publisher) { AddCallback(this, publisher, nullptr, &Fails::Hear); }

   private:
    void Hear(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { throw std::runtime_error("of a listener"); }
  };
  const auto first = OpenDocument(), second = OpenDocument();
  // Called by each change after it has altered the value, when it is done, undone or redone. It
  // does nothing while the step is made and throws later, so each part of the step fails although
  // its value has already changed.
  std::function<void()> hear = [] {};
  const auto change = [&](Open& open) {
    open.document.Get()->Change(
        [&] {
          open.value += 1;
          hear();
        },
        [&] {
          open.value -= 1;
          hear();
        });
  };
  const Fails ofSteps(History::GetUIUndoRedoCallbackManager());
  LYRApplication::RunEvent([&] {
    // The outer step takes in the inner ones, so the history counts one step with the outer title.
    // The documents take turns, three changes in the first and two in the second, hence the values
    // 3 and 2 after a redo.
    const LYRUndoStep step("Three and two");
    for (Open* open : {first.get(), second.get(), first.get(), second.get(), first.get()}) {
      const LYRUndoStep inside("A part of it");
      change(*open);
    }
  });
  EXPECT_EQ(History::GetUndoCount(), 1);
  EXPECT_EQ(History::GetLastUndoRequest()->GetUndoTitle(), "Three and two");

  const LYRDlgNotifyAnswer closed(1);
  const std::function<void()> errors[] = {[] { throw new LYRError("Model", 7, "Broken"); },
                                          [] { throw std::runtime_error("of another kind"); }};
  for (const auto& error : errors) {
    // The first round throws a pointer to a LYRError, the second a standard exception by value. In
    // either case the changes that come after the failing one must still be undone.
    hear = error;
    Start("Undo");
    EXPECT_EQ(first->value, 0);
    EXPECT_EQ(second->value, 0);
    Start("Redo");
    EXPECT_EQ(first->value, 3);
    EXPECT_EQ(second->value, 2);
  }
  EXPECT_EQ(History::GetUndoCount(), 1);
  // Two dialogs for four failing runs, though each run fails in five changes: a run shows at most
  // one, and not every kind of exception gets one.
  EXPECT_EQ(closed.shown.Size(), 2);

  History::GetLastUndoRequest()->SetExclusive(0);  // the undo runs at once, not in a later turn
  const HeaderEar ear(LYRCommandHeader::GetHeaderFromList("Undo", 0));
  // The last error of the loop is still set, so this undo throws. As it runs within the start of
  // the header, the header itself can report the failure.
  EXPECT_NE(After([] { Start("Undo"); }).find("header CommandFailed"), std::string::npos) << "the button stays down";
}

// While an object is stacked in an editor, the steps before it cannot be undone there. Other editors keep theirs.
TEST_F(UndoDocumentTest, StackedObjectsHideTheStepsOfTheirOwnEditor) {
  const std::unique_ptr<Open> documents[] = {OpenDocument(), OpenDocument()};
  const auto undo = [] { return LYRCommandHeader::GetHeaderFromList("Undo", 0)->IsAvailable(); };
  // Activates the editor before stacking, because an object can be stacked only in the current
  // editor, and announces the new active object afterwards.
  const auto stack = [&](int number) {
    LYRFrmEditor* editor = documents[number]->editor;
    editor->ActivateByWindow();
    const bool done =
        editor->InternalGetActiveObject()->StackObject(documents[number]->Path({Object('b'), Object('a')}).Get(), nullptr, "");
    editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
    return done;
  };
  documents[0]->Add(1);
  MakeStep("Before");
  // The second document was opened last and its editor is current, so the first one refuses.
  EXPECT_FALSE(documents[0]->editor->InternalGetActiveObject()->StackObject(documents[0]->Path({Object('b')}).Get(), nullptr, ""))
      << "not in the current editor";
  ASSERT_TRUE(stack(0));
  EXPECT_FALSE(undo());
  ASSERT_TRUE(stack(1));
  // Unstacking too works only in the current editor, which is now the second. Its own object goes
  // in the next line, while that of the first stays.
  EXPECT_FALSE(documents[0]->editor->InternalGetActiveObject()->UnstackObject());
  EXPECT_TRUE(documents[1]->editor->InternalGetActiveObject()->UnstackObject());
  EXPECT_FALSE(undo()) << "the other one is stacked still";
  documents[0]->editor->ActivateByWindow();
  EXPECT_TRUE(documents[0]->editor->InternalGetActiveObject()->UnstackObject());
  LYRNotifier::Settle();
  EXPECT_TRUE(undo());
  EXPECT_EQ(History::GetUndoCount(), 1) << "stacking is no step";

  documents[1]->editor->ActivateByWindow();
  documents[1]->Add(1);
  MakeStep("Last before");
  documents[0]->editor->ActivateByWindow();
  ASSERT_TRUE(stack(0));
  // Takes the step "Last before" away with its document. The newest step left is "Before", which
  // belongs to the first editor and lies under its stacked object, so one step is counted and
  // still none can be undone.
  Close(documents[1]->editor);
  EXPECT_EQ(History::GetUndoCount(), 1);
  EXPECT_FALSE(undo()) << "the one before is hidden still";
}

TEST_F(UndoDocumentTest, AnObjectStackedInTheCurrentWorkshopHidesTheStepsBefore) {
  const auto open = OpenDocument();
  open->Add(1);
  MakeStep("Before");
  LYRActiveObject* active = open->editor->InternalGetActiveObject();
  ASSERT_FALSE(active->HasUIActiveObjectChanged());
  // Here nobody calls NotifyNewUIActiveObject: stacking alone must make the header unavailable,
  // and unstacking must bring it back at once.
  ASSERT_TRUE(active->StackObject(open->Path({Object('b'), Object('a')}).Get(), nullptr, ""));
  EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList("Undo", 0)->IsAvailable());
  active->UnstackObject();
  EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList("Undo", 0)->IsAvailable());
}

TEST_F(UndoDocumentTest, SomeChangesStay) {
  const auto open = OpenDocument();
  open->Add(1);
  MakeStep("Box");
  // Such a change empties the history. Add is undone by subtraction, so undoing the older step now
  // would turn 5 into 4, a value that the document never had.
  open->document.Get()->ChangeForGood([&] { open->value = 5; });
  EXPECT_EQ(History::GetUndoCount(), 0);
  open->Add(1);
  MakeStep("Box");
  Start("Undo");
  EXPECT_EQ(open->value, 5);
}

// Also with the limit 0 the last step is kept, and can be undone and redone.
TEST_F(UndoDocumentTest, LimitsHoldAfterTheUndo) {
  const auto open = OpenDocument();
  // The second step pushes the first out but stays itself: the value goes from 2 to 1 with the
  // undo and back to 2 with the redo.
  History::SetCmdUndoMax(0, 1);
  for (int i = 0; i < 2; ++i) {
    open->Add(1);
    MakeStep("Box");
  }
  Start("Undo");
  EXPECT_EQ(open->value, 1);
  Start("Redo");
  EXPECT_EQ(open->value, 2);
}

// A command may show a preview, and undo it itself when the user cancels.
TEST_F(UndoDocumentTest, WhatFollowsACancelledPreviewCanBeUndone) {
  const auto document = OpenDocument();
  const auto change = [&](int amount, const char* titleOrNull) {
    LYRApplication::RunEvent([&] {
      document->Add(amount);
      if (titleOrNull) MakeStep(titleOrNull);
    });
    LYRNotifier::Settle();
  };
  change(1, "One");
  // Without a title no step is made, so the 10 stays in the open transaction, apart from the step
  // "One".
  change(10, nullptr);
  int preview = 0;
  LYRAfrGetCurrentTransaction(preview);
  // Takes back only the open transaction, from 11 to 1. The history must then go on as usual:
  // "Two" leads to 101, and the two undos lead to 1 and 0.
  LYRAfrUndoTransaction(preview);
  EXPECT_EQ(document->value, 1);
  change(100, "Two");
  Start("Undo");
  EXPECT_EQ(document->value, 1);
  Start("Undo");
  EXPECT_EQ(document->value, 0);
}

// The steps of a closed document are deleted, and do not keep it alive. Of a step in two documents, the other half can be undone.
TEST_F(UndoDocumentTest, ClosedDocumentIsForgotten) {
  const auto closed = OpenDocument(), stays = OpenDocument();
  closed->Add(1);
  MakeStep("Closed");
  stays->Add(2);
  closed->Add(2);
  MakeStep("Both");
  // The next step changes no document. It counts as one of the closed document because that editor
  // is current when it is made.
  closed->editor->ActivateByWindow();
  OmbUndoRedoContext context;
  LYRUndoCommand::Create("Outside the model", new LYRCommandGlobalUndo, context, 1);
  closed->Add(4);
  MakeStep("Undone");
  Start("Undo");
  Close(closed->editor);
  EXPECT_FALSE(closed->document);
  // "Closed" and "Outside the model" are gone, and so is "Undone", which was waiting for a redo.
  // "Both" stays for the sake of the other document, and its undo takes back the 2 there.
  EXPECT_EQ(History::GetUndoCount(), 1);
  EXPECT_EQ(History::GetLastRedoRequest(), nullptr);
  Start("Undo");
  EXPECT_EQ(stays->value, 0);
}

TEST_F(UndoDocumentTest, UndoShowsAMinimizedWindow) {
  const auto open = OpenDocument();
  open->Add(1);
  MakeStep("Box");
  // The undo must restore the window and not merely change the document behind it.
  layout->FrmMDIMinimize(layout->GetCurrentWindow());
  ASSERT_EQ(layout->GetCurrentWindow()->GetWindowMDIState(), LYRFrmWindowMinimized);
  Start("Undo");
  EXPECT_EQ(layout->GetCurrentWindow()->GetWindowMDIState(), LYRFrmWindowNormal);
}

TEST_F(UndoDocumentTest, DocumentNeedNotBeEntered) {
  const auto open = OpenDocument('p');
  for (int i = 0; i < 3; ++i) {
    open->Add(1);
    MakeStep("Box");
  }
  for (int left = 2; left >= 0; --left) {
    Start("Undo");
    EXPECT_EQ(open->value, left);
  }
  Start("Redo");
  EXPECT_EQ(open->value, 1);
  // At this point one step can be undone, after three undos and a redo. It goes with the document.
  Close(open->editor);
  EXPECT_EQ(History::GetUndoCount(), 0);
}

// An undo ends the running command and empties the selection. Several undos in one turn run one after the other.
TEST_F(UndoDocumentTest, RunningCommandEndsAndSelectionGoes) {
  const auto open = OpenDocument();
  for (int i = 0; i < 3; ++i) {
    open->Add(1);
    MakeStep("Box");
  }
  MakeHeader("Draw");
  Start("Draw");
  open->editor->GetCSO()->AddElement(Object('p'), 1);
  // Drops what the start of the command has logged, so that only the effects of the undos are
  // compared.
  EventLog::Take();
  LYRApplication::RunEvent([] {
    for (int i = 0; i < 2; ++i) LYRAfrExecuteUndo(1, 1);
    // Still in the same event, nothing has happened yet: the undos are only requested. They run by
    // the end of the event, when the command is ended once and the value falls from 3 to 1.
    EXPECT_EQ(EventLog::Take(), "");
  });
  EXPECT_EQ(EventLog::Take(), "Desactivate, Cancel");
  EXPECT_EQ(open->editor->GetCSO()->GetSize(), 0);
  EXPECT_EQ(open->value, 1);
}

// Undo brings back the selection before the step, and redo the one that the user left after it.
TEST_F(UndoDocumentTest, SelectionComesBack) {
  const auto open = OpenDocument();
  LYRCSO* selected = open->editor->GetCSO();
  // Replaces the whole selection and announces it once at the end, so that listeners see no state
  // in between.
  const auto select = [&](const std::string& names) {
    selected->Empty(0);
    for (const char name : names) selected->AddElement(Object(name), 0);
    selected->DispatchChange();
  };
  const auto names = [&] {
    std::string text;
    for (int i = 1; i <= selected->GetSize(); ++i) text += LYRSysDynamicCast<TestObject>(selected->GetElement(i))->name;
    return text;
  };
  select("p");
  // Asks for a transaction without forcing one, and tells whether the number has changed. The
  // first call gets a new one because of the selection just made, the second keeps it because
  // nothing has happened since.
  const auto beginsAnew = [] {
    const int before = History::GetCurrentTransaction();
    OmbUndoRedoContext context;
    return History::NewTransaction("Work", context, 0, 1) != before;
  };
  EXPECT_TRUE(beginsAnew()) << "what was selected belongs to the work before";
  EXPECT_FALSE(beginsAnew());
  for (const char* next : {"pq", "", "qp"}) {
    open->Add(1);
    select(next);
    MakeStep("Box");
  }
  // Made after the last step, so the third redo must end with "s" and not with "qp", which was
  // selected when that step was made.
  select("s");
  for (const char* expected : {"", "pq", "p"}) {
    Start("Undo");
    EXPECT_EQ(names(), expected);
  }
  for (const char* expected : {"pq", "", "s"}) {
    Start("Redo");
    EXPECT_EQ(names(), expected);
  }
  EXPECT_EQ(open->value, 3);
}

TEST_F(UndoDocumentTest, EnteringAnObjectIsAStep) {
  const auto open = OpenDocument();
  const auto enter = [&](std::initializer_list<LYRBaseUnknown*> objects) {
    open->editor->SetActivePath(*open->Path(objects).Get());
    open->editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  };
  const auto active = [&] { return NamesIn(open->editor->GetActivePath()); };
  open->editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  EXPECT_EQ(History::GetUndoCount(), 0);
  open->editor->GetCSO()->AddElement(Object('p'), 1);
  enter({Object('b'), Object('a')});
  open->Add(1);
  MakeStep("Inside");
  enter({Object('b')});
  // Entering a, the change inside it and leaving it. The first undo therefore enters a again, the
  // second takes back the change there, and only the third returns to b.
  EXPECT_EQ(History::GetUndoCount(), 3);

  for (const char* path : {"ba", "ba", "b"}) {
    Start("Undo");
    EXPECT_EQ(active(), path);
  }
  EXPECT_EQ(open->value, 0);
  EXPECT_TRUE(open->editor->GetCSO()->Contains(Object('p'))) << "selected when the object was entered";
  for (const char* path : {"ba", "ba", "b"}) {
    Start("Redo");
    EXPECT_EQ(active(), path);
  }
  EXPECT_EQ(open->value, 1);
}

// With the older management, only the steps made in an entered object can be undone there. When it is left, they become one step.
struct OldWay {
  OldWay() { setenv("LYRAfrOldUIActivationManagementActive", "1", 1); }
  ~OldWay() { unsetenv("LYRAfrOldUIActivationManagementActive"); }
};
// OldWay comes first among the bases, so the variable is set before the constructor of the fixture
// runs and is removed only after its destructor.
class UndoOfEditionsTest : OldWay, public UndoDocumentTest {};

TEST_F(UndoOfEditionsTest, LeavingAnObjectMakesOneStepOfAllInIt) {
  const auto open = OpenDocument();
  const auto enter = [&](std::initializer_list<LYRBaseUnknown*> objects) {
    open->editor->SetActivePath(*open->Path(objects).Get());
    open->editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  };
  // Writes the active path, the value and the titles of the steps that can be undone, oldest
  // first. "ba1,Before,Start Edition" means that a inside b is active, the value is 1 and there
  // are two steps. Empty slots are passed over.
  const auto state = [&] {
    std::string text = NamesIn(open->editor->GetActivePath()) + std::to_string(open->value);
    for (int slot = 0; slot < 9; ++slot) {
      if (const LYRUndoRequest* step = History::GetUndoByNum(slot))
        text += std::string(",") + step->GetUndoTitle().ConvertToChar();
    }
    return text;
  };
  open->editor->InternalGetActiveObject()->NotifyNewUIActiveObject();
  open->Add(1);
  MakeStep("Before");
  enter({Object('b'), Object('a')});
  EXPECT_EQ(state(), "ba1,Before,Start Edition");
  for (const char* step : {"Inside", "Also"}) {
    open->Add(1);
    MakeStep(step);
  }
  Start("Undo");
  EXPECT_EQ(state(), "ba2,Before,Start Edition,Inside");
  Start("Redo");
  // Leaving a turns "Start Edition", "Inside" and "Also" into the single step "Edition". One undo
  // then goes from 3 to 1, and one redo goes back to 3 without entering a.
  enter({Object('b')});
  EXPECT_EQ(state(), "b3,Before,Edition");
  open->Add(1);
  MakeStep("Behind");
  for (const char* expected : {"b3,Before,Edition", "b1,Before", "b0"}) {
    Start("Undo");
    EXPECT_EQ(state(), expected);
  }
  for (const char* expected : {"b1,Before", "b3,Before,Edition", "b4,Before,Edition,Behind"}) {
    Start("Redo");
    EXPECT_EQ(state(), expected);
  }
  // As long as the object is entered, its beginning is a step of its own: the undo leaves a again,
  // and the redo enters it.
  enter({Object('b'), Object('a')});
  Start("Undo");
  EXPECT_EQ(state(), "b4,Before,Edition,Behind");
  Start("Redo");
  EXPECT_EQ(state(), "ba4,Before,Edition,Behind,Start Edition");
  enter({Object('b')});
  EXPECT_EQ(state(), "b4,Before,Edition,Behind") << "nothing was done in it";
}

// Keeps the title that a header announces to menus. Get answers it in brackets while the header is unavailable.
class TitleEar : public LYRBaseUnknown {
 public:
  // The header is held by a plain pointer and must outlive the ear. The title is empty until the
  // header announces one after this.
  explicit TitleEar(LYRCommandHeader* header) : _header(header) {
    AddCallback(this, header, LYRCommandHeader::SetTitleEvent(), &TitleEar::OnTitle);
  }
  std::string Get() const { return _header->IsAvailable() ? _title : "(" + _title + ")"; }

 private:
  void OnTitle(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    // Another kind of notification leaves the last title as it was.
    if (auto* message = LYRSysDynamicCast<LYRFrameMessageNotification>(n)) _title = message->GetMessage().ConvertToChar();
  }
  LYRCommandHeader* _header;
  std::string _title;
};

TEST_F(UndoDocumentTest, HeadersTellWhatTheyWouldDo) {
  const auto open = OpenDocument();
  const TitleEar undo(LYRCommandHeader::GetHeaderFromList("Undo", 0)), redo(LYRCommandHeader::GetHeaderFromList("Redo", 0));
  for (const char* step : {"Pad", "Hole"}) {
    open->Add(1);
    MakeStep(step);
  }
  // Nothing has changed since "Hole", so this makes no step and the title must not become "Undo
  // Nothing".
  MakeStep("Nothing");
  EXPECT_EQ(undo.Get(), "Undo Hole");
  Start("Undo");
  EXPECT_EQ(undo.Get(), "Undo Pad");
  EXPECT_EQ(redo.Get(), "Redo Hole");
  // Hiding the stack makes the header unavailable but leaves its title, so the brackets are the
  // only difference.
  LYRAfrHideUndoStack();
  EXPECT_EQ(undo.Get(), "(Undo Pad)");
  LYRAfrShowUndoStack();
  History::GetLastUndoRequest()->SetTitle("Cut", "Cut");
  EXPECT_EQ(undo.Get(), "Undo Cut");
  History::Empty();
  EXPECT_EQ(undo.Get() + redo.Get(), "(Undo)(Redo)");
}

TEST_F(UndoDocumentTest, ARepetitionLeavesTheStepBeforeItsName) {
  const auto open = OpenDocument();
  open->Add(1);
  MakeStep("New Box");
  // The name of the repeated command must not replace the title of a step that is already made.
  open->editor->SetRepeatedCommand("Move");
  EXPECT_EQ(History::GetUndoTitle(), "New Box");
}

TEST_F(UndoDocumentTest, RedoEntryRepeatsTheLastCommandWhenNothingIsUndone) {
  const auto open = OpenDocument();
  new LYRLastCommandHeader("LastCommand", "LYRVurUvidarovav", "LYRLastCommand", nullptr);
  auto* header = new LYRRedoOrRepeatHeader("RedoOrRepeat");
  const TitleEar title(header);
  MakeHeader("Draw", "BackgroundRecordingCommand")->SetArgument("red");
  Start("Draw");
  EXPECT_EQ(title.Get(), "(Repeat)");  // possible only after a first step
  open->Add(1);
  MakeStep("Pad");
  EXPECT_EQ(title.Get(), "Repeat");
  EventLog::Take();
  Start("RedoOrRepeat");
  EXPECT_EQ(EventLog::Take(), "made (red)");
  Start("Undo");
  EXPECT_EQ(title.Get(), "Redo Pad");
  // There is something to redo, so this redoes the step and does not repeat the command: the value
  // returns to 1.
  Start("RedoOrRepeat");
  EXPECT_EQ(open->value, 1);
  EXPECT_EQ(title.Get(), "(Repeat)");  // a second click on "Redo" must not repeat the command
  LYRCommandHeader* draw = LYRCommandHeader::GetHeaderFromList("Draw", 0);
  EXPECT_EQ(draw->GetArgument(), "red") << "the repeated command's own text";
  draw->BecomeUnavailable();
  header->UpdateAvailability();
  EXPECT_EQ(title.Get(), "(Repeat)");
  // No update is asked for here: the entry notices by itself that the command it would repeat is
  // available again.
  draw->BecomeAvailable();
  EXPECT_EQ(title.Get(), "Repeat");
  LYRCommandHeader::LastCommandName = "Gone";  // its header was deleted with the last document of its type
  header->UpdateAvailability();
  EXPECT_EQ(title.Get(), "(Repeat)");
}

}  // namespace
