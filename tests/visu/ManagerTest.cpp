/*
 * Checks how the visualization manager builds, shares and drops the reps of model objects attached
 * to viewpoints. The tests attach boxes to views, send model events through an object's Dispatch
 * and compare the view's rep list, the children of a rep and the `built` counters. The model and
 * its events are separate: a test may change `children` first and tell the manager afterwards. One
 * manager serves all the tests, so TearDown resets the visualization while the views and boxes of
 * the fixture still exist.
 */
#include <gtest/gtest.h>

#include "LYR3DViewpoint.h"
#include "LYRPathElement.h"
#include "LYRSO.h"
#include "LYRVisuStart.h"
#include "VisuModel.h"

namespace {

struct Manager : testing::Test {
  LYRVisManager& manager = *LYRVisManager::GetVisManager();
  const std::vector<IID> in3D{IID_LYRI3DGeoVisu};
  LYRHandle<LYR3DViewpoint> view = LYRNew<LYR3DViewpoint>(), otherView = LYRNew<LYR3DViewpoint>();
  LYRHandle<VisuBox> document = LYRNew<VisuBox>(), set = LYRNew<VisuBox>(), box = LYRNew<VisuBox>();

  void TearDown() override { LYRResetVisu(); }
  void Attach(VisuBox* object, LYR3DViewpoint* to) { manager.AttachTo(LYRPathElement(object), to, in3D, nullptr); }
  void Detach(VisuBox* object, LYR3DViewpoint* from) { manager.DetachFrom(LYRPathElement(object), from, in3D); }
  static int CountChild(VisuBox* father, VisuBox* child) {
    int count = 0;
    // Reps are compared by identity, so the count shows whether the child hangs under its father
    // once, twice or not at all. The father must have a rep.
    for (const LYRHandle<LYRRep>& rep : *father->GetRep()->GetChildren()) count += rep.Get() == child->GetRep();
    return count;
  }
};

}  // namespace

TEST_F(Manager, AnnouncedAgainAnObjectStillShowsOnce) {
  set->Add(box.Get());
  Attach(set.Get(), view.Get());
  Attach(set.Get(), view.Get());
  EXPECT_EQ(view->GetRepList().Size(), 1);
  for (int i = 0; i < 2; ++i) set->Dispatch(LYRCreate(box.Get(), set.Get()));
  EXPECT_EQ(CountChild(set.Get(), box.Get()), 1);
  EXPECT_EQ(box->built, 1);
}

TEST_F(Manager, WhatLeavesASetStillShowsInItsDocument) {
  for (const bool removed : {false, true}) {
    document->children = {box};
    set->children = {document, box};  // the document shows the box, too
    Attach(document.Get(), view.Get());
    Attach(set.Get(), view.Get());
    ASSERT_EQ(CountChild(set.Get(), box.Get()), 1);
    set->children = {document};
    // Both events must have the same effect: the box leaves the rep of the set, but its own rep
    // lives on because the document still shows it.
    if (removed)
      set->Dispatch(LYRModifyRemoveRep(set.Get(), box.Get()));
    else
      set->Dispatch(LYRDelete(box.Get()));
    EXPECT_EQ(CountChild(set.Get(), box.Get()), 0);
    EXPECT_EQ(CountChild(document.Get(), box.Get()), 1);

    document->Dispatch(LYRDelete(box.Get()));
    EXPECT_EQ(box->GetRep(), nullptr);  // shows nowhere
    LYRResetVisu();
  }
}

TEST_F(Manager, DeletedOnItselfAnObjectLeavesEveryView) {
  document->Add(box.Get());
  Attach(document.Get(), view.Get());
  Attach(box.Get(), otherView.Get());
  // Two paths, one ending in the document and one in the box; only the second may vanish with the
  // box.
  LYRPSO underPointer;
  underPointer.AddElement(LYRNew<LYRPathElement>(document.Get()).Get());
  underPointer.AddElement(LYRNew<LYRPathElement>(box.Get()).Get());
  box->Dispatch(LYRDelete(box.Get()));
  EXPECT_EQ(otherView->GetRepList().Size(), 0);
  EXPECT_EQ(underPointer.GetSize(), 1);
  EXPECT_EQ(document->GetRep()->GetChildren()->Size(), 1);  // only the faces of the document are left
  EXPECT_EQ(box->GetRefCount(), 2u);                        // references of the model and the test
}

TEST_F(Manager, DetachingFindsTheRightOneAfterTheListWasReordered) {
  const LYRHandle<VisuBox> third = LYRNew<VisuBox>();
  LYRPathElement path(document.Get());
  manager.AttachTo(path, view.Get(), in3D, nullptr);
  path.AddChildElement(box.Get());  // the manager has a copy of the path
  Attach(set.Get(), view.Get());
  Attach(third.Get(), view.Get());
  LYRRepList& list = view->GetRepList();
  // The order is now third, set, document. Detaching the document must not rely on the place it
  // was given, or it would take third out instead.
  std::swap(list[1], list[3]);
  Detach(document.Get(), view.Get());
  ASSERT_EQ(list.Size(), 2);
  EXPECT_EQ(list[1].Get(), third->GetRep());
  EXPECT_EQ(list[2].Get(), set->GetRep());
  Detach(document.Get(), view.Get());  // an unknown pair
  EXPECT_EQ(list.Size(), 2);
}

TEST_F(Manager, ForgetsWhatShowsNowhereAndBuildsItAnew) {
  document->Add(box.Get());
  Attach(document.Get(), view.Get());
  Attach(document.Get(), otherView.Get());
  Detach(document.Get(), view.Get());
  // One rep serves both views, so it has to survive the first detaching. The second one drops it
  // together with that of the document.
  EXPECT_EQ(box->built, 1);
  ASSERT_NE(box->GetRep(), nullptr);
  Detach(document.Get(), otherView.Get());
  EXPECT_EQ(document->GetRep(), nullptr);
  EXPECT_EQ(box->GetRep(), nullptr);
  Attach(document.Get(), view.Get());
  EXPECT_EQ(box->built, 2);
}

TEST_F(Manager, AModifiedObjectKeepsItsPlacesAndItsLook) {
  const LYRHandle<VisuBox> second = LYRNew<VisuBox>();
  document->children = {box, second};
  Attach(document.Get(), view.Get());
  Attach(set.Get(), view.Get());
  LYRGraphicAttributeSet light;
  light.words[0] += 0x100;
  document->GetRep()->SetGraphicAttributeSet(light);

  // These handles keep the old reps alive, so a new rep cannot get the same address and pass for
  // the old one.
  const LYRHandle<LYRRep> oldBox = box->GetRep(), oldDocument = document->GetRep();
  document->Dispatch(LYRModify(box.Get(), IID_LYRI3DGeoVisu));
  EXPECT_NE(box->GetRep(), oldBox.Get());
  // The list counts from 1: the faces of the document, the box, the second box.
  EXPECT_EQ((*document->GetRep()->GetChildren())[2].Get(), box->GetRep());
  document->Dispatch(LYRModify(document.Get(), IID()));  // without an interface, the 2D and 3D reps are built anew
  EXPECT_NE(document->GetRep(), oldDocument.Get());
  EXPECT_EQ(view->GetRepList()[1].Get(), document->GetRep());
  EXPECT_EQ(CountChild(document.Get(), second.Get()), 1);
  EXPECT_EQ(second->built, 1);
  LYRGraphicAttributeSet kept;
  document->GetRep()->GetGraphicAttributeSet(kept);
  EXPECT_EQ(kept.words[0], light.words[0]);

  document->Dispatch(LYRModify(box.Get(), IID_LYRI2DGeoVisu));  // does not concern the 3D rep
  // Built once by attaching and once by its own LYRModify; rebuilding the document reused the rep.
  EXPECT_EQ(box->built, 2);
}

TEST_F(Manager, AMatrixMovesTheObjectWhereItStands) {
  document->size = {};
  document->Add(box.Get());
  Attach(document.Get(), view.Get());
  // The matrix stands row by row with the translation in the fourth column: the box's centre at x
  // = 5 moves by 100 to 105. The document has no size, so it does not shift the sphere.
  const float m[16] = {1, 0, 0, 100, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};
  document->Dispatch(LYRModifyMatrix(box.Get(), m));
  EXPECT_FLOAT_EQ(view->GetBoundingSphere().centre.x, 105);
}

TEST_F(Manager, EventsOfWhatADeadViewShowedTouchNobody) {
  Attach(document.Get(), view.Get());
  view = nullptr;
  EXPECT_EQ(document->GetRep(), nullptr);
  document->Dispatch(LYRCreate(box.Get(), document.Get()));
  document->Dispatch(LYRModify(document.Get(), IID_LYRI3DGeoVisu));
  EXPECT_EQ(box->built, 0);
  EXPECT_EQ(document->GetRefCount(), 1u);
}

namespace {

struct ModelListener : LYREventSubscriber {
  std::vector<LYRString> heard;
  bool shown = false;
  void OnEvent(LYRCallbackEvent event, void* publisher, LYRNotification* notification, void*, LYRCallback) {
    heard.push_back(event);
    auto* const created = LYRSysDynamicCast<LYRCreate>(notification);
    // Each event overwrites this, so a test has to read it before it sends the next one. It is
    // true only if the created object already has a rep, thus if the manager was served first.
    shown = created && static_cast<VisuBox*>(created->GetObject())->GetRep() && publisher == created->GetFather();
  }
};

}  // namespace

TEST_F(Manager, SubscribersHearAllModelEventsAfterTheManager) {
  Attach(document.Get(), view.Get());
  const LYRHandle<ModelListener> listener = LYRNew<ModelListener>();
  LYRNotificationDispatcher* const dispatcher = LYRIModelEvents_var(document)->GetDispatcher();
  LYRBaseUnknown::AddCallback(listener.Get(), dispatcher, dispatcher->GetConnexion(), &ModelListener::OnEvent);
  document->Dispatch(LYRCreate(box.Get(), document.Get()));
  EXPECT_TRUE(listener->shown);
  document->Dispatch(LYRDelete(box.Get()));
  EXPECT_EQ(listener->heard, (std::vector<LYRString>{"LYRCreate", "LYRDelete"}));
}
