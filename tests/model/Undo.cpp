/*
 * Checks undo and redo on two kinds of documents: a Counter that holds one number, and a part that
 * holds a tree of boxes. UndoOf opens numbered transactions on a document, beginning with 1, and
 * changes made after New belong to the transaction that it opened. The tests undo from the newest
 * step to the oldest, redo the other way, and compare the document with the state noted at that
 * point. Some listeners change the document during a notification, which puts further changes
 * inside a running one.
 */
#include "Counter.h"
#include "LYROmbUndoRedoController.h"
#include "LYRPart.h"
#include "PrivateHome.h"

namespace {

// The whole tree as text, with the address of each box: undo must bring back the same objects.
LYRString Dump(const LYRPartBox* box) {
  // The mask keeps 31 bits of the address, so that the int is not negative. The children's texts
  // stand between the brackets, so nesting and order count in a comparison too.
  LYRString text = LYRString::BuildFromNum(int(reinterpret_cast<intptr_t>(box) & 0x7fffffff)) + LYRString(box->GetValues().name) +
                   LYRString::BuildFromNum(box->GetValues().size[0]) + "(";
  for (const LYRHandle<LYRPartBox>& below : box->GetBoxes()) text += Dump(below.Get());
  return text + ")";
}

class UndoTest : public ModelTest {};

TEST_F(UndoTest, PartReturnsToEachStateWithTheSameBoxes) {
  auto* part = static_cast<LYRPart*>(New("LYRPart"));
  UndoOf undo(part);
  // The entry at index 0 is the state before any transaction, and the entry at index i the state
  // after transaction i. Undo(id) must therefore lead to states[id - 1], and Redo(id) to
  // states[id].
  std::vector<LYRString> states{Dump(part->GetRoot())};
  LYRPartBoxValues values;
  values.name = "Base";

  undo.New();
  LYRPartBox* base = part->AddBox(part->GetRoot(), values);
  part->AddBox(base, values);
  states.push_back(Dump(part->GetRoot()));
  undo.New();
  values.size[0] = 4;
  part->SetValues(base, values);
  states.push_back(Dump(part->GetRoot()));
  undo.New();
  // The base takes its child out of the tree with it. Undoing this must bring back both, at their
  // old addresses.
  part->RemoveBox(base);
  states.push_back(Dump(part->GetRoot()));

  // The second round starts from steps that have been redone, and so shows that a redo can itself
  // be undone.
  for (int round = 0; round < 2; ++round) {
    for (unsigned id = 3; id >= 1; --id) {
      EXPECT_EQ(undo.Undo(id), S_OK);
      EXPECT_EQ(Dump(part->GetRoot()), states[id - 1]);
    }
    for (unsigned id = 1; id <= 3; ++id) {
      EXPECT_EQ(undo.Redo(id), S_OK);
      EXPECT_EQ(Dump(part->GetRoot()), states[id]);
    }
  }
}

TEST_F(UndoTest, NewTransactionWhileOthersAreUndone) {
  Counter* counter = NewCounter();
  UndoOf undo(counter);
  for (int i = 1; i <= 3; ++i) {
    EXPECT_EQ(undo.New(), i);
    counter->Set(i);
  }
  // This takes the counter from 3 to 2 and then to 1, the value from which transaction 4 starts.
  undo.Undo(3);
  undo.Undo(2);
  // Undone transactions keep their numbers, so the new one gets 4 and not 2. Removing 2 and 3
  // afterwards must not disturb it: undoing 4 leads from 9 back to 1.
  EXPECT_EQ(undo.New(), 4);
  counter->Set(9);
  EXPECT_EQ(undo.Delete(2, 3), S_OK);
  EXPECT_EQ(undo.Undo(4), S_OK);
  EXPECT_EQ(counter->Get(), 1);
}

TEST_F(UndoTest, ConcatenatedTransactionStaysOpen) {
  Counter* counter = NewCounter();
  UndoOf undo(counter);
  for (int i = 1; i <= 3; ++i) {
    undo.New();
    counter->Set(i);
  }
  // Transaction 3 goes into 2, which then takes up Set(4) as well. Undo(2) thus goes from 4
  // straight to 1, the value before transaction 2.
  EXPECT_EQ(undo.Concatenate(3, 2), S_OK);
  counter->Set(4);
  EXPECT_EQ(undo.Undo(2), S_OK);
  EXPECT_EQ(counter->Get(), 1);
  EXPECT_EQ(undo.Redo(2), S_OK);
  EXPECT_EQ(counter->Get(), 4);
  counter->Set(5);  // no transaction is open, so this change cannot be undone
  // The counter holds 5 now, yet it must return to 1. Undoing by the difference of the step, 4 - 1
  // = 3, would give 2.
  EXPECT_EQ(undo.Undo(2), S_OK);
  EXPECT_EQ(counter->Get(), 1);
}

// A listener may change the part again when it hears of a change. The inner change is undone first, and redone last.
TEST_F(UndoTest, ChangeInsideAChange) {
  auto* part = static_cast<LYRPart*>(New("LYRPart"));
  UndoOf undo(part);
  LYRPartBoxValues values;
  LYRPartBox* box = part->AddBox(part->GetRoot(), values);
  undo.New();
  int size = 2;
  // Captures by reference, so the same function sets 2 at the first call and 3 once the listener
  // has changed size.
  const auto grow = [&] {
    values.size[0] = size;
    part->SetValues(box, values);
  };
  struct Answer : LYRBaseUnknown {
    std::function<void()> answer;
    void Heard(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
      // The function is taken out before it runs, because its own change notifies this listener
      // again. Otherwise it would call itself without end.
      if (const auto once = std::exchange(answer, nullptr)) once();
    }
  };
  const auto answer = LYRNew<Answer>();
  answer->answer = [&] {
    size = 3;
    grow();
  };
  AddCallback(answer.Get(), part, nullptr, &Answer::Heard);
  grow();
  EXPECT_EQ(box->GetValues().size[0], 3);
  // The sizes went from 1 to 2 to 3, the last step inside the notification of the first. Undoing
  // the outer change first would end at 2 instead of 1.
  EXPECT_EQ(undo.Undo(1), S_OK);
  EXPECT_EQ(box->GetValues().size[0], 1);
  EXPECT_EQ(undo.Redo(1), S_OK);
  EXPECT_EQ(box->GetValues().size[0], 3);
}

// A listener may add a box when it hears of an undo. A later undo removes that box, although boxes before it have gone meanwhile.
TEST_F(UndoTest, ABoxIsTakenFromWhereverItStands) {
  struct Adds : LYRBaseUnknown {
    void Heard(LYRCallbackEvent, void* part, LYRNotification*, void*, LYRCallback) {
      auto* its = static_cast<LYRPart*>(part);
      // Adds a box at the first notification only; the added box may itself cause another one.
      if (!std::exchange(done, true)) its->AddBox(its->GetRoot(), {});
    }
    bool done = false;
  };
  auto* part = static_cast<LYRPart*>(New("LYRPart"));
  UndoOf undo(part);
  LYRPartBox* box = part->AddBox(part->GetRoot(), {});
  const int removal = undo.New();
  part->RemoveBox(box);
  // Opened before the undo, so that the box which the listener adds during it belongs to this
  // transaction and not to the removal.
  const int answer = undo.New();
  const auto adds = LYRNew<Adds>();
  AddCallback(adds.Get(), part, nullptr, &Adds::Heard);
  undo.Undo(removal);
  EXPECT_EQ(part->GetRoot()->GetBoxes().Size(), 2);
  // The old box goes again and the added one is left alone, now first instead of second. Undoing
  // its transaction must still find it and leave no box.
  undo.Redo(removal);
  undo.Undo(answer);
  EXPECT_EQ(part->GetRoot()->GetBoxes().Size(), 0);
}

// Undo calls all documents, also those that the step has not changed. These need not be saved again.
TEST_F(UndoTest, TransactionWithoutChangesLeavesTheDocumentSaved) {
  Counter* counter = NewCounter();
  UndoOf undo(counter);
  undo.New();
  EXPECT_EQ(undo.Undo(1), S_OK);
  EXPECT_EQ(undo.Redo(1), S_OK);
  EXPECT_FALSE(counter->IsDirty());
}

TEST_F(UndoTest, ADocumentIsSavedAgainWhereItWasSaved) {
  const TestFolder folder;
  Counter* counter = NewCounter();
  UndoOf undo(counter);
  const auto set = [&](int value) {
    const int step = undo.New();
    counter->Set(value);
    return step;
  };
  const int first = set(1);
  EXPECT_TRUE(counter->IsDirty());
  undo.Undo(first);
  EXPECT_FALSE(counter->IsDirty());
  undo.Redo(first);
  // From here on the saved state is the one with the first step done, so undoing that step now
  // makes the document dirty, where before it made it clean.
  ASSERT_EQ(LYRDocumentServices::SaveAs(counter, folder / "a.Counter", "", false), S_OK);
  undo.Undo(first);
  EXPECT_TRUE(counter->IsDirty());
  const int other = set(2);  // one step, as when it was saved, but another one
  EXPECT_TRUE(counter->IsDirty());
  // With the other step undone and the first redone, the document is again as it was saved.
  undo.Undo(other);
  undo.Redo(first);
  EXPECT_FALSE(counter->IsDirty());
}

TEST_F(UndoTest, RefusedOperationsChangeNothing) {
  Counter* counter = NewCounter();
  UndoOf undo(counter);
  for (int i = 1; i <= 3; ++i) {
    undo.New();
    counter->Set(i);
  }
  // Transactions 1 and 2 are now done and 3 is undone. The calls below run in the order written
  // and ask for steps that are already in the wanted state, numbers that do not exist, or pairs
  // that cannot be joined.
  undo.Undo(3);
  const HRESULT answers[] = {undo.Undo(3),
                             undo.Undo(7),
                             undo.Undo(0),
                             undo.Redo(1),
                             undo.Redo(7),
                             undo.Delete(3, 4),
                             undo.Concatenate(3, 2),
                             undo.Concatenate(2, 3),
                             undo.Concatenate(2, 2),
                             undo.Concatenate(7, 2),
                             undo.manager->UndoTransactions(1, 3, undo.error)};
  for (HRESULT answer : answers) EXPECT_EQ(answer, E_FAIL);
  // A refusal shows in the HRESULT alone; the error value stays as it was.
  EXPECT_EQ(undo.error, OMBUNDO_NO_ERROR);
  EXPECT_EQ(counter->Get(), 2);
  // Transaction 3 must still be there: Delete(3, 4) has to be refused as a whole, not after
  // removing 3.
  EXPECT_EQ(undo.Redo(3), S_OK);
  EXPECT_EQ(counter->Get(), 3);
}

TEST_F(UndoTest, DocumentsAreFoundByTheirNamesOnly) {
  Counter *first = NewCounter(), *second = NewCounter();
  first->SetDisplayName("Bracket");
  // The name is taken, so this document is found as "Bracket (2)". It still is after the change to
  // "Other", and the names Counter1 and Counter2 go on working as well.
  second->SetDisplayName("Bracket");
  second->SetDisplayName("Other");
  const struct {
    const char* name;
    LYRDocument* found;
  } cases[] = {{"Bracket", first},  {"Bracket (2)", second}, {"Other", second},
               {"Counter1", first}, {"Counter2", second},    {"Journaling", nullptr}};
  for (const auto& [name, found] : cases) {
    LYRIModelUndoRedoManager_var manager;
    EXPECT_EQ(GetUndoRedoClient(nullptr, name, manager), found ? S_OK : E_FAIL) << name;
    EXPECT_EQ(manager ? manager->GetImpl(0) : nullptr, found) << name;
  }
}

}  // namespace
