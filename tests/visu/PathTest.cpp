/*
 * Checks paths, which lead from a root object down to a leaf, and the sets that hold objects or
 * paths. The classes at the top give the searches something to find: PathExtension answers PathItf
 * for a PathMiddle, so in the path a, b, c of the fixture just the middle object answers, and
 * PathFace stands for a piece of geometry. The Path tests search, compare and walk that path, also
 * while it changes. The tests of the sets add and remove elements and count the events sent for
 * it.
 */
#include <gtest/gtest.h>

#include "LYRPathElement.h"
#include "LYRSO.h"

namespace {

class PathItf : public LYRBaseUnknown {
 public:
  virtual int Value() = 0;
};
class NobodysItf : public LYRBaseUnknown {};
class LYRIBRepAccess : public LYRBaseUnknown {};  // the geometry of a solid
LYR_INTERFACE(PathItf)
LYR_INTERFACE(NobodysItf)
LYR_INTERFACE(LYRIBRepAccess)

class PathObject : public LYRBaseUnknown {
  LYR_CLASS(PathObject)
};
class PathMiddle : public PathObject {
  LYR_CLASS(PathMiddle)
};
// The extension is tied to PathMiddle by name in the macros below. PathMiddle does not derive from
// PathItf, so the interface is reached by a query and not by a cast.
class PathExtension : public PathItf {
  LYR_CLASS(PathExtension)
 public:
  int Value() override { return 7; }
};
class PathFace : public LYRIBRepAccess {
  LYR_CLASS(PathFace)
};

LYR_DEFINE_CLASS(PathObject, LYRBaseUnknown)
LYR_DEFINE_CLASS(PathMiddle, PathObject)
LYR_DEFINE_EXTENSION(PathExtension, LYRBaseUnknown, "PathMiddle")
LYR_ADAPTER(PathItf, PathExtension)
LYR_DEFINE_CLASS(PathFace, LYRBaseUnknown)
LYR_ADAPTER(LYRIBRepAccess, PathFace)

struct Path : testing::Test {
  LYRHandle<PathObject> a = LYRNew<PathObject>(), c = LYRNew<PathObject>();
  LYRHandle<PathMiddle> b = LYRNew<PathMiddle>();
  LYRPathElement path{a.Get()};
  void SetUp() override {
    path.AddChildElement(b.Get());
    path.AddChildElement(c.Get());
  }
};

}  // namespace

TEST_F(Path, SearchFindsTheDeepestObjectThatAnswers) {
  const PathItf_var found = path.Search<PathItf>();
  ASSERT_TRUE(found);
  EXPECT_EQ(found->Value(), 7);
  EXPECT_EQ(path.FindElement(IID_PathItf), b.Get());
  EXPECT_EQ(path.FindElement("PathItf"), b.Get());
  // The sub-path runs from the root to the object found, here a, b. Paths count their elements
  // from 1, whereas the sets below count from 0.
  const LYRHandle<LYRPathElement> sub = path.GetSubPath("PathItf");
  ASSERT_EQ(sub->GetSize(), 2);
  EXPECT_EQ((*sub.Get())[1], a.Get());
  EXPECT_EQ(sub->GetLeaf(), b.Get());

  EXPECT_FALSE(path.Search<NobodysItf>());
  // A search in vain gives an empty path, not null, so the result can be used without a check.
  EXPECT_EQ(path.GetSubPath("NobodysItf")->GetSize(), 0);
  const LYRPathElement empty;
  EXPECT_FALSE(empty.Search<PathItf>());
  EXPECT_EQ(empty.GetLeaf(), nullptr);
}

TEST_F(Path, HoldsOneReferenceOnEachObjectAndNoneAfterwards) {
  path.Search<PathItf>();
  path.FindElement("PathItf");
  path.GetSubPath("PathItf");
  // One reference is the test's and one the path's. FindElement thus returns a pointer without a
  // reference of its own, which the caller must not release.
  EXPECT_EQ(b->GetRefCount(), 2u);
  path.Empty();
  EXPECT_EQ(b->GetRefCount(), 1u);
}

TEST_F(Path, ObjectsAndTheirInterfacesMakeEqualPaths) {
  LYRPathElement other(a.Get());
  // The interface pointer belongs to the extension, but the path stores the object behind it.
  // Otherwise the comparison of the two paths would fail.
  other.AddChildElement(PathItf_var(b).Get());
  EXPECT_EQ(other.GetLeaf(), b.Get());
  EXPECT_FALSE(other == path);
  other.AddChildElement(c.Get());
  EXPECT_TRUE(other == path);
}

TEST_F(Path, WalksBothWaysAndKeepsItsPlaceWhenThePathChanges) {
  path.InitToTopElement();
  // The walk starts before the first element, so the first step down yields the root.
  EXPECT_EQ(path.CurrentElement(), nullptr);
  EXPECT_EQ(path.NextChildElement(), a.Get());
  EXPECT_EQ(path.NextChildElement(), b.Get());
  EXPECT_EQ(path.NextRightElement(), nullptr);
  // Removing or adding an element in front of the current one shifts the positions. The walk has
  // to stay on b, so that the next step down still gives c.
  path.RemoveElement(a.Get());
  EXPECT_EQ(path.CurrentElement(), b.Get());
  path.AddFatherElement(a.Get());
  EXPECT_EQ(path.NextChildElement(), c.Get());
  EXPECT_EQ(path.NextChildElement(), nullptr);
  // Further steps past the end do not count, and one step up is enough to come back to the leaf.
  EXPECT_EQ(path.NextChildElement(), nullptr);
  EXPECT_EQ(path.NextFatherElement(), c.Get());

  ASSERT_EQ(path.FindElement(b.Get()), 1);
  // Finding an object also makes it the current element, so the walk goes on from b.
  EXPECT_EQ(path.NextFatherElement(), a.Get());
  EXPECT_EQ(path.NextFatherElement(), nullptr);
}

TEST_F(Path, RemembersWhetherItHasASubElementUntilItChanges) {
  // Asking before the change matters: it leaves an answer that adding the face must make invalid.
  EXPECT_FALSE(path.HasSubElement());
  const LYRHandle<PathFace> face = LYRNew<PathFace>();
  path.AddChildElement(face.Get());
  EXPECT_TRUE(path.HasSubElement());
  path.RemoveElement(face.Get());
  EXPECT_FALSE(path.HasSubElement());
}

namespace {

struct SetListener : LYREventSubscriber {
  int heard = 0, size = -1;
  void OnChange(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
    ++heard;
    size = static_cast<LYRXSO*>(publisher)->GetSize();
  }
};

}  // namespace

TEST(Sets, PilesSendOneEventEachAndCountAtOnce) {
  const LYRHandle<LYRHSO> set = LYRNew<LYRHSO>();
  const LYRHandle<SetListener> listener = LYRNew<SetListener>();
  LYRBaseUnknown::AddCallback(listener.Get(), set.Get(), set->GetConnexion(), &SetListener::OnChange);
  constexpr int kMany = 10000;
  for (int i = 0; i < kMany; ++i) {
    // The temporary handle ends with this statement; from then on the set alone keeps the object
    // alive.
    set->AddElements(LYRNew<PathObject>().Get());
    ASSERT_EQ(set->GetSize(), i + 1);
  }
  EXPECT_EQ(listener->heard, 0);
  set->EndAddElements();
  EXPECT_EQ(listener->heard, 1);
  EXPECT_EQ(listener->size, kMany);
  set->EndAddElements();  // nothing was added since
  EXPECT_EQ(listener->heard, 1);
  set->Empty();
  EXPECT_EQ(listener->heard, 2);
  EXPECT_EQ(listener->size, 0);
  set->Empty();
  EXPECT_EQ(listener->heard, 2);
}

TEST(Sets, RemovesTheSameObjectElseAnEqualPathFromTheEnd) {
  const LYRHandle<PathObject> object = LYRNew<PathObject>(), other = LYRNew<PathObject>();
  const LYRHandle<LYRPathElement> first = LYRNew<LYRPathElement>(object.Get()), second = first->Clone();
  const LYRHandle<LYRXSO> set = LYRNew<LYRXSO>();
  for (LYRBaseUnknown* element : {static_cast<LYRBaseUnknown*>(first.Get()), static_cast<LYRBaseUnknown*>(other.Get()),
                                  static_cast<LYRBaseUnknown*>(second.Get())})
    set->AddElement(element);
  // The clone `second` is equal to `first`, but the very object takes precedence, which leaves
  // other, second.
  set->RemoveElements(first.Get());
  ASSERT_EQ(set->GetSize(), 2);
  EXPECT_EQ((*set.Get())[1], second.Get());
  set->RemoveElements(first.Get());  // `first` itself has gone, so an equal path is removed
  ASSERT_EQ(set->GetSize(), 1);
  EXPECT_EQ((*set.Get())[0], other.Get());
  set->EndRemoveElements();
}

TEST(Sets, GatherAddsTheOthersElementsAlsoItsOwn) {
  const LYRHandle<LYRSO> set = LYRNew<LYRSO>();
  set->AddElement(LYRNew<PathObject>().Get());
  // The set grows while it is read, so only the elements it had at the start may be added: 1
  // becomes 2.
  set->Gather(*set.Get());
  EXPECT_EQ(set->GetSize(), 2);
  set->InitElementList();
  EXPECT_EQ(set->NextElement(), (*set.Get())[0]);
  EXPECT_EQ(set->NextElement(), (*set.Get())[1]);
  EXPECT_EQ(set->NextElement(), nullptr);
}
