// The undo history against models that write down what it asks of them.
#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <numeric>
#include <random>
#include <sstream>
#include <stdexcept>

#include "LYRAfrUIUndoRedoManager.h"
#include "LYRApplication.h"
#include "LYRCommandGlobalUndo.h"
#include "LYRDlgNotify.h"
#include "LYRNotifier.h"
#include "LYRSession.h"
#include "LYRUndoCommand.h"
#include "LYRUndoNotifications.h"
#include "PrintTexts.h"

namespace {

// Holds a number, and its changes by transaction.
class FakeModel : public LYRIModelUndoRedoManager {
  LYR_CLASS(FakeModel)
 public:
  // The models write into one shared text, so the order of calls between models can be compared as
  // well as the order within one. The text must outlive them.
  FakeModel(char name, std::string& calls) : _name(name), _calls(calls) {}
  // Changes the value at once and books the change under the newest transaction, so that it can be
  // taken back by number.
  void Add(int delta) {
    value += delta;
    _changes[_last] += delta;
  }

  int value = 0;
  bool refuses = false;  // true: answers no more transactions
  OmbUndoRedoErrorId reports = OMBUNDO_NO_ERROR;
  std::function<void()> duringUndo = [] {};

  int NewTransaction(OmbUndoRedoContext&, OmbUndoRedoErrorId& err) override {
    // The 0 stands for no transaction, and nothing is written down. The history then leaves this
    // model out: after "refuse" the next step gives aN3 with no bN3.
    if (refuses) return 0;
    Note("N" + std::to_string(++_last), err);
    return _last;
  }
  HRESULT UndoTransactions(unsigned from, unsigned, OmbUndoRedoErrorId& err) override {
    // The value is taken back before duringUndo runs, so it is right even if that function throws
    // or empties the history. Of the range only the first number is used, as in the methods below.
    value -= _changes[int(from)];
    duringUndo();
    return Note("U" + std::to_string(from), err);
  }
  HRESULT RedoTransactions(unsigned from, unsigned, OmbUndoRedoErrorId& err) override {
    value += _changes[int(from)];
    return Note("R" + std::to_string(from), err);
  }
  HRESULT DeleteTransactions(unsigned from, unsigned, OmbUndoRedoErrorId& err) override {
    return Note("D" + std::to_string(from), err);
  }
  HRESULT ConcatenateTransactions(unsigned later, unsigned earlier, OmbUndoRedoErrorId& err) override {
    // Moves the changes of the later transaction into the earlier one and leaves 0 behind, so that
    // nothing is undone twice. With 1 in transaction 1 and 2 in transaction 2, C2>1 leaves 3 and
    // 0.
    _changes[int(earlier)] += std::exchange(_changes[int(later)], 0);
    return Note("C" + std::to_string(later) + ">" + std::to_string(earlier), err);
  }
  // Goes by the sum, so changes of 1 and -1 in one transaction count as none.
  unsigned char IsEmptyTransaction(unsigned id) override { return !_changes[int(id)]; }

 private:
  HRESULT Note(const std::string& call, OmbUndoRedoErrorId& err) {
    _calls += (_calls.empty() ? "" : " ") + (_name + call);
    // An error is reported by the next call alone, whichever that is, and then cleared.
    err = std::exchange(reports, OMBUNDO_NO_ERROR);
    return S_OK;
  }

  const char _name;
  std::string& _calls;
  std::map<int, int> _changes;
  int _last = 0;
};
LYR_DEFINE_CLASS(FakeModel, LYRIModelUndoRedoManager)
LYR_ADAPTER(LYRIModelUndoRedoManager, FakeModel)

class UndoTest : public testing::Test {
 protected:
  UndoTest() { Begin(); }
  ~UndoTest() override {
    History::Reset();
    LYRResetModel();
  }

  void Begin() {  // empties the history, and opens a transaction of two models, a and b
    History::Reset();
    LYRSessionUndoRunning = 1;
    a = LYRNew<FakeModel>('a', calls);
    b = LYRNew<FakeModel>('b', calls);
    for (FakeModel* model : {a.Get(), b.Get()}) History::AddToUndoRedoManagement(model, "", 0, 1);
    Open();
    // Forgets the call that opened transaction 1, so the expected calls of a test begin with N2.
    calls.clear();
    steps = 0;
  }
  // With forced set to 0 the history may go on with the transaction that is open if nothing has
  // happened in it.
  static int Open(unsigned char forced = 1) {
    OmbUndoRedoContext context;
    return History::NewTransaction("Work", context, forced, 1);
  }

  void Do(const std::string& words) {
    const std::map<std::string, std::function<void()>> deeds = {
        {"step", [this] { MakeStep(); }},
        {"undo", [] { History::ExecuteUndo(1, 1); }},
        {"undo!", [] { History::ExecuteUndo(1, 0); }},  // cannot be redone
        {"redo", [] { History::ExecuteRedo(); }},
        {"open", [] { Open(); }},
        {"begin", [] { Open(0); }},  // commands do so before their first change
        {"limit2", [] { History::SetCmdUndoMax(2, 0); }},
        {"limit0", [] { History::SetCmdUndoMax(0, 0); }},
        {"keep", [] { History::GetLastUndoRequest()->SetPurgeable(0); }},
        {"refuse", [this] { b->refuses = true; }},
        {"error", [this] { a->reports = OMBUNDO_IRREVERSIBLE_OPERATION; }},
        {"purge", [this] { a->duringUndo = &History::Empty; }},
        {"clear", [this] { a->duringUndo = &History::DeleteAllUndo; }},
    };
    std::istringstream list(words);
    for (std::string word; list >> word;) {
      const auto deed = deeds.find(word);
      // A word that is no deed names a model and an amount: "a4" adds 4 to a. What does not begin
      // with a goes to b, and std::stoi throws if no number follows the first letter.
      deed != deeds.end() ? deed->second() : (word[0] == 'a' ? a : b)->Add(std::stoi(word.substr(1)));
    }
  }
  LYRUndoRequest* MakeStep(LYRCommandGlobalUndo* globalUndo = nullptr) {
    OmbUndoRedoContext context;
    // The number goes up even if no step comes of it, so the titles tell at which attempt a step
    // was made.
    LYRUndoRequest* step = LYRUndoCommand::Create(LYRString::BuildFromNum(++steps), globalUndo, context, 1);
    // Makes the undo run within the call and not in a later turn, so the tests can compare at
    // once.
    if (step) step->SetExclusive(0);
    return step;
  }

  static std::string Steps() {  // "12|3": 1 and 2 can be undone, 3 can be redone
    std::string titles;
    for (int slot = 0; slot < 20; ++slot) {
      if (const LYRUndoRequest* step = History::GetUndoByNum(slot)) titles += step->GetUndoTitle().ConvertToChar();
    }
    titles += "|";
    // Both stacks grow upward from slot 0, so the redo slots are read from the top to get the
    // order in which the steps were made. After two undos, 2 lies in slot 0 and 1 above it, which
    // reads "|12".
    for (int slot = 20; slot >= 0; --slot) {
      if (const LYRUndoRequest* step = History::GetRedoByNum(slot)) titles += step->GetRedoTitle().ConvertToChar();
    }
    return titles;
  }

  std::string calls;
  LYRHandle<FakeModel> a, b;
  int steps = 0;
};

// "aN2": model a gets the call N for its transaction 2. N new, U undo, R redo, D delete, C concatenate. 1 is open at first.
TEST_F(UndoTest, ModelsAreAskedInOrder) {
  // In "a1 step undo redo" the step opens transaction 2. The undo first joins the open 2 to 1,
  // then undoes 1 and opens 3. The redo deletes the empty 3, repeats 1 and opens 4.
  const struct {
    const char *deeds, *calls;
    int a, b;
    const char* steps;
  } cases[] = {
      {"a1 step b2 step", "aN2 bN2 aN3 bN3", 1, 2, "12|"},
      {"a1 step undo redo", "aN2 bN2 aC2>1 bC2>1 aU1 bU1 aN3 bN3 aD3 bD3 aR1 bR1 aN4 bN4", 1, 0, "1|"},
      // Changes after a step are undone together with that step. Changes after an undo delete the steps that could be redone.
      {"a1 step a2 undo", "aN2 bN2 aC2>1 bC2>1 aU1 bU1 aN3 bN3", 0, 0, "|1"},
      {"a1 step undo a3 redo", "aN2 bN2 aC2>1 bC2>1 aU1 bU1 aN3 bN3 aD1 bD1 aN4 bN4", 3, 0, "|"},
      {"a1 step undo a3 step", "aN2 bN2 aC2>1 bC2>1 aU1 bU1 aN3 bN3 aD1 bD1 aN4 bN4", 3, 0, "2|"},
      {"a1 step undo!", "aN2 bN2 aC2>1 bC2>1 aU1 bU1 aD1 bD1 aN3 bN3", 0, 0, "|"},
      {"a1 step open a2 undo", "aN2 bN2 aC2>1 bC2>1 aN3 bN3 aC3>1 bC3>1 aU1 bU1 aN4 bN4", 0, 0, "|1"},
      {"a1 step a2 begin a4 step undo undo",
       "aN2 bN2 aN3 bN3 aN4 bN4 aC4>3 bC4>3 aU3 bU3 aN5 bN5 aD5 bD5 aC2>1 bC2>1 aU1 bU1 aN6 bN6", 0, 0, "|12"},
      // The oldest steps above the limit can no longer be undone.
      {"limit2 a1 step a2 step a4 step", "aN2 bN2 aN3 bN3 aD1 bD1 aN4 bN4", 7, 0, "23|"},
      {"limit2 a1 step keep a2 step a4 step", "aN2 bN2 aN3 bN3 aN4 bN4", 7, 0, "123|"},
      {"limit0 a1 step a2 step undo", "aN2 bN2 aD1 bD1 aN3 bN3 aC3>2 bC3>2 aU2 bU2 aN4 bN4", 1, 0, "|2"},
      {"limit2 a1 step a2 step keep limit0 a4 step", "aN2 bN2 aN3 bN3 aD1 bD1 aD2 bD2 aN4 bN4", 7, 0, "3|"},
      // Models that take no part any more, that fail, or that change the history while they undo.
      {"a1 b1 step refuse a2 step undo undo", "aN2 bN2 aN3 aC3>2 aU2 aN4 aD4 aU1 aN5", 0, 1, "|12"},
      {"a1 step error a2 step", "aN2 bN2 aN3 bN3 aD3 bD3 aD2 bD2 aD1 bD1 aN4 bN4 aN5 bN5", 3, 0, "2|"},
      {"a1 step a2 step purge undo", "aN2 bN2 aN3 bN3 aC3>2 bC3>2 aD1 bD1 aU2 bU2 aD2 bD2 aN4 bN4", 1, 0, "|"},
      {"a1 step a2 step clear undo", "aN2 bN2 aN3 bN3 aC3>2 bC3>2 aU2 bU2 aD1 bD1 aN4 bN4", 1, 0, "|2"},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(row.deeds);
    Begin();
    Do(row.deeds);
    EXPECT_EQ(calls, row.calls);
    // Deleting a transaction takes nothing back. In "a1 step error a2 step" the error comes with
    // N3, so the history deletes 3, 2 and 1, but the value stays 3 and only the second step can be
    // undone.
    EXPECT_EQ(a->value, row.a);
    EXPECT_EQ(b->value, row.b);
    EXPECT_EQ(Steps(), row.steps);
  }
}

// A simple undo to compare the history with. It keeps by how much each step has changed a number.
struct PlainUndo {
  std::vector<int> done = {0}, undone;  // done[0] is no step
  int open = 0;                         // changes since the last step, undone together with that step
  bool anew = false;                    // changed since the last undo: nothing can be redone

  void Change() {
    ++open;
    anew = true;
  }
  // Adds the open changes to the last step: with done = {0, 1} and open = 2 this gives {0, 3} and
  // 0. Before the first step they go to done[0], from where no undo takes them.
  void Begin() { done.back() += std::exchange(open, 0); }
  void Open() {
    Begin();
    // Only a change since the last undo drops the steps to redo. Opening a transaction alone keeps
    // them.
    if (std::exchange(anew, false)) undone.clear();
  }
  void Step() {
    done.push_back(std::exchange(open, 0));
    undone.clear();
    anew = false;
  }
  void Undo() {
    // The first entry is no step, so one entry means that there is nothing to undo.
    if (done.size() > 1) Move(done, undone);
  }
  void Redo() {
    if (!undone.empty()) Move(undone, done);
  }
  void Move(std::vector<int>& from, std::vector<int>& to) {
    Open();
    // In a redo, Open may have just emptied this vector because of a change after the undo. That
    // is the case of "a1 step undo a3 redo", where the redo does nothing.
    if (from.empty()) return;
    to.push_back(from.back());
    from.pop_back();
  }
};

TEST_F(UndoTest, AnyOrderOfDeeds) {
  constexpr struct {
    const char* word;
    void (PlainUndo::*deed)();
  } deeds[] = {{"a1", &PlainUndo::Change}, {"begin", &PlainUndo::Begin}, {"open", &PlainUndo::Open}, {"a1", &PlainUndo::Change},
               {"step", &PlainUndo::Step}, {"undo", &PlainUndo::Undo},   {"undo", &PlainUndo::Undo}, {"redo", &PlainUndo::Redo}};
  // The seed is fixed, so a failure comes back in the next run, and the words printed with it are
  // enough to repeat it.
  std::minstd_rand random(7);
  for (int session = 0; session < 300; ++session) {
    Begin();
    History::SetCmdUndoMax(1000, 0);
    PlainUndo plain;
    std::string words;
    for (int i = 0; i < 30; ++i) {
      const auto& [word, deed] = deeds[random() % std::size(deeds)];
      // Without a change the history makes no step, while PlainUndo would add one of 0.
      if (deed == &PlainUndo::Step && !plain.open) continue;
      words += std::string(word) + " ";
      Do(word);
      (plain.*deed)();
      // The number is the sum of all steps not undone plus the changes still open.
      ASSERT_EQ(a->value, std::accumulate(plain.done.begin(), plain.done.end(), plain.open)) << words;
      ASSERT_EQ(History::GetUndoCount(), int(plain.done.size()) - 1) << words;
      ASSERT_EQ(History::GetLastRedoRequest() == nullptr, plain.undone.empty()) << words;
    }
  }
}

TEST_F(UndoTest, ErrorsOfModelsReachTheUser) {
  const LYRDlgNotifyAnswer closed(1);
  a->Add(1);
  a->reports = OMBUNDO_REVERSIBLE_ERROR;
  Do("step");
  // The step only notes the error. The dialog waits until the application is idle, so it does not
  // appear in the middle of a step.
  EXPECT_EQ(closed.shown.Size(), 0);
  LYRApplication::MainApplication()->RunIdle();
  LYRNotifier::Settle();
  EXPECT_EQ(closed.shown.Size(), 1);
  EXPECT_EQ(a->value, 0) << "the step that failed is undone";

  Do("a1 step a2 step");
  a->reports = OMBUNDO_REVERSIBLE_ERROR;
  Do("undo");
  LYRApplication::MainApplication()->RunIdle();
  LYRNotifier::Settle();
  EXPECT_EQ(closed.shown.Size(), 2);
  // From 3 the undo leads to 1. A second one, as after a failed step, would have led to 0.
  EXPECT_EQ(a->value, 1) << "it was an undo that failed: one is enough";
}

TEST_F(UndoTest, ModelsStandBetweenThoseBeforeAndBehindThem) {
  LYRHandle<FakeModel> behind = LYRNew<FakeModel>('z', calls), before = LYRNew<FakeModel>('c', calls);
  // The last argument puts a model behind those that were added with 1. z is asked after c
  // although it was added first.
  EXPECT_EQ(History::AddToUndoRedoManagement(behind.Get(), "", 0, 0), S_OK);
  EXPECT_EQ(History::AddToUndoRedoManagement(before.Get(), "", 0, 1), S_OK);
  EXPECT_EQ(History::AddToUndoRedoManagement(before.Get(), "", 0, 0), S_FALSE);
  EXPECT_EQ(History::RemoveFromUndoRedoManagement(a.Get()), S_OK);
  EXPECT_EQ(History::RemoveFromUndoRedoManagement(a.Get()), S_FALSE);
  EXPECT_EQ(History::AddToUndoRedoManagement(a.Get(), "no such document", 1, 1), E_FAIL);
  calls.clear();
  Open();
  // The numbers belong to each model: for b this is the second transaction, for c and z the first.
  // The removed a is not asked.
  EXPECT_EQ(calls, "bN2 cN1 zN1");
}

// A step can take other steps in. It then undoes all of them, and calls their commands, each in the right order.
TEST_F(UndoTest, StepsBecomePartsOfAnother) {
  class Note : public LYRCommandGlobalUndo {
   public:
    Note(const char* name, std::string& heard) : _name(name), _heard(heard) {}
    void BeforeUndo() override { _heard += "<" + _name; }
    void AfterUndo() override { _heard += _name + ">"; }
    void BeforeRedo() override { _heard += "(" + _name; }
    void AfterRedo() override { _heard += _name + ")"; }

   private:
    std::string _name, &_heard;
  };
  std::string heard;
  const char* const names[] = {"1", "2", "3", "4"};
  LYRUndoRequest* last = nullptr;
  for (const char* name : names) {
    a->Add(1);
    last = MakeStep(new Note(name, heard));
  }
  // The last step takes in the steps from slot 1 on, which are 2 and 3. One undo then goes from 4
  // to 1.
  last->AddUndoUntilNum(1);
  EXPECT_EQ(Steps(), "14|");
  Do("undo");
  EXPECT_EQ(a->value, 1);
  Do("redo");
  EXPECT_EQ(a->value, 4);
  // All commands are called before the models and again after them, in the order in which the
  // steps are taken: 4, 3, 2 for the undo and 2, 3, 4 for the redo.
  EXPECT_EQ(heard, "<4<3<24>3>2>(2(3(42)3)4)");
  Do("undo undo");
  EXPECT_EQ(a->value, 0);
}

TEST_F(UndoTest, GoesOnAfterAnError) {
  Do("a1 step a2 step");
  a->duringUndo = [] { throw new LYRError("Model", 7, "Broken"); };
  {
    const LYRDlgNotifyAnswer closed(1);
    Do("undo");
    ASSERT_EQ(closed.shown.Size(), 1);
    EXPECT_EQ(closed.shown[1].title, "Undo/Cancel Error");
    EXPECT_EQ(closed.shown[1].text, "Error Type = LYRError\nError Name = Model\nError Id = 7\nBroken");
  }
  a->duringUndo = [] { throw std::runtime_error("unknown"); };
  // A LYRError ends in a dialog, but any other exception passes on to the caller. The history has
  // to leave its undo mode in both cases.
  EXPECT_THROW(Do("undo"), std::runtime_error);
  a->duringUndo = [] {};
  EXPECT_EQ(History::GetUndoRedoMode(), LYRAfrNoUndoRedo);
  Do("a4 step undo");
  // The failed undos still count as undos: both steps left the undo stack, and the new change
  // dropped them from the redo stack.
  EXPECT_EQ(Steps(), "|3");
}

// Status 2: the next step makes it impossible to undo everything since the last save.
TEST_F(UndoTest, TellsWhenStepsGetLost) {
  class StatusEar : public LYRBaseUnknown {
   public:
    std::string heard;
    void OnStatus(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
      const auto* change = static_cast<LYRChangeStackStatusNotif*>(n);
      heard +=
          std::to_string(change->status) + (change->stepRemoved ? "!" : "") + (change->stackFlushedWithoutSave ? "?" : "") + " ";
    }
  } ear;
  LYRBaseUnknown::AddCallback(&ear, History::GetUIUndoRedoCallbackManager(), LYRChangeStackStatusNotif::ClassName(),
                              &StatusEar::OnStatus);
  History::SetCmdUndoMax(2, 1);
  Do("a1 step a1 step a1 step");
  // With a limit of two, the first step leaves room, the second fills the history and the third
  // pushes the oldest step out, which the mark "!" tells.
  EXPECT_EQ(std::exchange(ear.heard, ""), "0 2 3! ");
  History::FlushPurgeableUndoSteps();
  EXPECT_EQ(Steps(), "|");
  History::Empty();
  EXPECT_EQ(std::exchange(ear.heard, ""), "4! 0! 0!? ");
}

TEST_F(UndoTest, LockedHistoryForgetsAndRefuses) {
  Do("a1 step");
  EXPECT_EQ(History::LockTransactions(1), 1);
  // The step is not kept while the history is locked, so the undo finds nothing and the value
  // stays 1 + 2 = 3.
  Do("a2 step undo");
  EXPECT_EQ(History::GetCurrentTransaction(), 0);
  EXPECT_EQ(a->value, 3);
  History::UnlockTransactions();
  // No transaction is open after the lock, so one has to be opened before the change. The undo
  // takes back the 4 and nothing from before.
  Do("open a4 step undo");
  EXPECT_EQ(a->value, 3);
}

}  // namespace
