/*
 * Checks the list and the hash table where callers make it hard: comparisons that contradict
 * themselves, positions outside the list, elements that look at their list while they die, and
 * removal inside a loop. Positions start at 1 in both. The table holds pointers to elements that
 * belong to the test.
 */
#include <gtest/gtest.h>

#include "LYRChecks.h"
#include "LYRHashTable.h"

namespace {

TEST(Lists, ASortEndsWithAllElementsWhateverTheComparisonSays) {
  LYRList<int> numbers;
  for (int i = 0; i < 1000; ++i) numbers.Append(i);
  int calls = 0;
  for (int answer : {-1, 0, 1}) numbers.QuickSort([answer](int, int) { return answer; });
  // The answers go 0, 1, -1 and round again, whatever is compared. The honest sort that follows
  // can bring back 0 to 999 only if no element was lost or doubled.
  numbers.QuickSort([&calls](int, int) { return ++calls % 3 - 1; });
  numbers.QuickSort([](int a, int b) { return a - b; });
  for (int i = 0; i < 1000; ++i) EXPECT_EQ(numbers[i + 1], i);
}

TEST(Lists, ASortIsStable) {
  LYRList<int> numbers{31, 10, 32, 11, 33, 12};
  // Only the tens are compared, so 31, 32 and 33 are equal and must keep their order.
  numbers.QuickSort([](int a, int b) { return a / 10 - b / 10; });
  EXPECT_EQ(numbers, (LYRList<int>{10, 11, 12, 31, 32, 33}));
}

TEST(Lists, PositionsOutsideAreReportedAndDoNoHarm) {
  LYRList<int> numbers{1, 2};
  // Positions 3 and 4 did not exist and are filled with 0.
  numbers.InsertAt(5, 5);
  EXPECT_EQ(numbers, (LYRList<int>{1, 2, 0, 0, 5}));
  LYRCheckReports reports;
  numbers[0] = 9;
  EXPECT_EQ(numbers[0], 0);
  numbers.RemovePosition(6);
  numbers.InsertAt(0, 9);
  // One report for each of the four accesses: writing and reading position 0, removing 6 and
  // inserting at 0.
  EXPECT_EQ(reports.texts.Size(), 4);
  EXPECT_EQ(numbers.Size(), 5);
}

// An element that asks its list for the size while the element is destroyed.
struct Curious {
  LYRList<Curious>* list = nullptr;
  int* seen = nullptr;
  Curious() = default;
  Curious(LYRList<Curious>* of, int* sizes) : list(of), seen(sizes) {}
  // The object moved from loses its list, so it notes nothing when it dies.
  Curious(Curious&& other) noexcept : list(std::exchange(other.list, nullptr)), seen(other.seen) {}
  Curious(const Curious&) = default;
  // The old value is swapped into the parameter and dies with it.
  Curious& operator=(Curious other) {
    std::swap(list, other.list);
    std::swap(seen, other.seen);
    return *this;
  }
  ~Curious() {
    if (list) *seen = list->Size();
  }
};

TEST(Lists, AnElementHasLeftTheListBeforeItDies) {
  LYRList<Curious> list;
  int seen = -1;
  for (int i = 0; i < 3; ++i) list.Append(Curious(&list, &seen));
  list.RemovePosition(1);
  // Two of three are left, and the dying element must already see that number.
  EXPECT_EQ(seen, 2);
  list.RemoveAll();
  EXPECT_EQ(seen, 0);
}

struct Header {
  unsigned id;
  char name;
};
unsigned HashOf(const Header* header) { return header->id; }
bool SameId(const Header* a, const Header* b) { return a->id == b->id; }

TEST(HashTables, KeepEqualElementsInTheirOrder) {
  Header older{1, 'o'}, other{2, 'x'}, newer{1, 'n'}, like{1, 'l'};
  LYRHashTable<Header> table(&HashOf, &SameId);
  for (Header* header : {&older, &other, &newer}) EXPECT_TRUE(table.Insert(header));
  // The same pointer is refused a second time, while different elements with equal ids are
  // welcome.
  EXPECT_FALSE(table.Insert(&older));
  EXPECT_EQ(table.Locate(&like), &older);
  EXPECT_EQ(table.KeyLocate(1), &older);
  EXPECT_EQ(table.Next(&older), &newer);
  EXPECT_EQ(table.Next(&newer), nullptr);

  older.id = 77;  // Remove must not need the hash: a dying element may have lost it
  EXPECT_TRUE(table.Remove(&older));
  EXPECT_FALSE(table.Remove(&older));
  EXPECT_EQ(table.Locate(&like), &newer);
  // With `older` gone, `other` moves up to position 1. Position 3 is past the end and gives null.
  EXPECT_EQ(table[1], &other);
  EXPECT_EQ(table[3], nullptr);
}

TEST(HashTables, ALoopMayRemoveWhatItReaches) {
  Header first{1, 'a'}, second{1, 'b'};
  LYRHashTable<Header> table(&HashOf);
  table.Insert(&first);
  table.Insert(&second);
  int reached = 0;
  // Both elements have the same hash, and each is removed while the loop stands on it. Remove
  // returns true for each, which adds up to 2.
  for (Header* header : table.GetAll()) reached += table.Remove(header);
  EXPECT_EQ(reached, 2);
  EXPECT_EQ(table.Size(), 0);
  EXPECT_EQ(table.KeyLocate(1), nullptr);
}

}  // namespace
