/*
 * Checks the table of running objects, the references held from outside and the rounding of
 * LYRMulDiv. The table finds an object by name without keeping it alive, whereas a lock from
 * outside does keep it alive until it is undone or the object is disconnected.
 */
#include <gtest/gtest.h>

#include <climits>

#include "LYREmbedding.h"
#include "LYRIo.h"

namespace {

TEST(Embedding, RunningObjectsAreFoundWhileTheyLive) {
  auto object = LYRNew<LYREventSubscriber>();
  // The cookie stands for this entry in the later calls that note a change or revoke it.
  const unsigned cookie = LYREmbedding::RegisterRunning("a.part", object.Get());
  int64_t first = 0, second = 0;
  EXPECT_EQ(LYREmbedding::FindRunning("a.part", &first), object);
  LYREmbedding::NoteChange(cookie);
  LYREmbedding::FindRunning("a.part", &second);
  // The time must grow strictly, even when both calls fall into the same moment.
  EXPECT_GT(second, first);
  object = nullptr;
  EXPECT_FALSE(LYREmbedding::FindRunning("a.part"));
  // Revoking is still allowed after the object has died.
  LYREmbedding::RevokeRunning(cookie);
  LYRResetIo();
}

class LYRIEmbeddedFace : public LYRBaseUnknown {};
LYR_INTERFACE(LYRIEmbeddedFace)
class EmbeddedFace : public LYRIEmbeddedFace {
  LYR_CLASS(EmbeddedFace)
};
LYR_DEFINE_EXTENSION(EmbeddedFace, LYRIEmbeddedFace, "LYREventSubscriber")
LYR_ADAPTER(LYRIEmbeddedFace, EmbeddedFace)

TEST(Embedding, ReferencesOfTheOutsideAreGivenBack) {
  struct Document : LYREventSubscriber {
    // Disconnect is called from the destructor too, so it must cope with an object that is already
    // on its way out.
    ~Document() override { LYREmbedding::Disconnect(this); }
  };
  auto document = LYRNew<Document>();
  LYREmbedding::LockExternal(document.Get(), 1);
  LYREmbedding::LockExternal(document.Get(), 1);
  LYREmbedding::LockExternal(document.Get(), 0);
  // One reference is that of the test; two locks and one unlock leave one more.
  EXPECT_EQ(document->GetRefCount(), 2u);
  LYREmbedding::LockExternal(LYRIEmbeddedFace_var(document).Get(), 1);  // another interface counts as the same object
  EXPECT_EQ(document->GetRefCount(), 3u);
  // Gives back both locks at once. The unlock that follows finds none left and must not take the
  // reference of the test.
  LYREmbedding::Disconnect(document.Get());
  LYREmbedding::LockExternal(document.Get(), 0);
  EXPECT_EQ(document->GetRefCount(), 1u);
  LYRBaseUnknown_WR life = document.Get();
  LYREmbedding::LockExternal(document.Get(), 1);
  // Now the lock alone holds the document, so the unlock below ends it and the weak reference
  // becomes null.
  document = nullptr;
  ASSERT_TRUE(life.Get());
  LYREmbedding::LockExternal(life.Get(), 0);
  EXPECT_FALSE(life.Get());
}

TEST(Embedding, MulDivRoundsHalfAwayFromZero) {
  // Each row is value, times, by and result. 5 * 1 / 2 is 2.5 and gives 3, with a negative sign
  // -3; 7 * 3 / 5 is 4.2 and gives 4. INT_MAX * 4 / 4 fits again although the product does not fit
  // an int. A result too large and a division by zero both give -1.
  const int cases[][4] = {{5, 1, 2, 3},        {-5, 1, 2, -3}, {5, 1, -2, -3},
                          {7, 3, 5, 4},        {1, 1, 3, 0},   {INT_MAX, 4, 4, INT_MAX},
                          {INT_MAX, 2, 1, -1}, {1, 1, 0, -1},  {INT_MIN, 1, 1, INT_MIN}};
  for (const auto& [value, times, by, result] : cases) EXPECT_EQ(LYRMulDiv(value, times, by), result) << value << times << by;
}

}  // namespace
