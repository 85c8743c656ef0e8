/*
 * Sends mouse, key and drag events to the viewer and checks who hears of them, in which order and
 * with which object. Two commands keep a log that Take returns and clears: `command` belongs to
 * the shown boxes, and `father` hears of what happens beside them. They also keep the path they
 * were last given, which is null over an empty place. The tests go from clicks and preselection to
 * the contextual menu, to traps that catch several objects, and to dragging and dropping. At turns
 * a place in the model into a pixel.
 */
#include <QContextMenuEvent>

#include "LYRDataObject.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgMenus.h"
#include "LYRInteractiveApplication.h"
#include "LYRViewerDropTarget.h"
#include "ViewerFixture.h"

TEST_F(ViewerTest, OfTwoCrossingBoxesTheNearerOneIsPicked) {
  // One rises to the left, the other to the right.
  const auto wedge = [](float left, float right) {
    // A single sloping face. At x = -10 the one from 10 to 0 has the height 7.5 and the other 2.5,
    // at x = 10 it is the reverse, and they cross at x = 0. The nearer one thus changes with the
    // place of the click.
    return LYRFacesRep::CreateRep({{-20, -10, left}, {20, -10, right}, {20, 10, right}, {-20, 10, left}}, {{0, 1, 2, 3}},
                                  0xFF0000);
  };
  // Both orders of attaching are tried, so that picking cannot pass by taking simply the first or
  // the last object.
  for (const bool leftFirst : {true, false}) {
    // The boxes have no size of their own, so there is nothing but the wedges to hit.
    const LYRHandle<VisuBox> left = LYRNew<VisuBox>(LYRMathPointf(), LYRMathPointf()),
                             right = LYRNew<VisuBox>(LYRMathPointf(), LYRMathPointf());
    for (const auto& box : {leftFirst ? left : right, leftFirst ? right : left})
      LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(box.Get()), viewer->GetMain3DViewpoint(), {IID_LYRI3DGeoVisu},
                                               command.Get());
    left->GetRep()->AddChild(wedge(10, 0).Get());
    right->GetRep()->AddChild(wedge(0, 10).Get());
    Click(-10, 0);
    EXPECT_EQ(command->path->GetLeaf(), left.Get());
    Click(10, 0);
    EXPECT_EQ(command->path->GetLeaf(), right.Get());
    LYRResetVisu();
  }
}

TEST_F(ViewerTest, AClickGoesToTheCommandOfWhatItHit) {
  const LYRHandle<VisuBox> part = Show({-10, -10, 0}, {5, 5, 5});
  const LYRHandle<VisuBox> box = LYRNew<VisuBox>(LYRMathPointf(0, 0, 0));
  // The box joins the part that is already shown, so the path of a click on it has two elements:
  // the part and, as its leaf, the box.
  part->Dispatch(LYRCreate(box.Get(), part.Get()));
  const LYRHandle<VisuEar> ear = LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{LYRViewer::VIEWER_SELECTED()});

  Click(5, 5);
  EXPECT_EQ(command->Take(), "LYRViewerVIEWER_SELECTED, LYRActivate");
  ASSERT_EQ(command->path->GetSize(), 2);
  EXPECT_EQ((*command->path.Get())[1], part.Get());
  EXPECT_EQ(command->path->GetLeaf(), box.Get());
  EXPECT_EQ(command->event->GetButton(), 1);

  Click(-20, 20);  // an empty place
  // Subscribers hear a click on an empty place, too, but the activation goes to the father and
  // carries no path.
  EXPECT_EQ(command->Take(), "LYRViewerVIEWER_SELECTED");
  EXPECT_EQ(father->Take(), "LYRActivate");
  EXPECT_FALSE(father->path);

  QTest::mouseClick(Area(), Qt::LeftButton, Qt::ControlModifier, At(5, 5));
  EXPECT_EQ(command->event->GetClickCount(), 1);
  QTest::mouseDClick(Area(), Qt::LeftButton, Qt::ControlModifier, At(5, 5));  // the second press alone
  QTest::mouseRelease(Area(), Qt::LeftButton, Qt::ControlModifier, At(5, 5));
  EXPECT_EQ(command->event->GetClickCount(), 2);
  EXPECT_EQ(command->event->GetModifiers(), 1);
  EXPECT_EQ(command->Take(), "LYRViewerVIEWER_SELECTED, LYRActivate, LYRViewerVIEWER_SELECTED, LYRActivate");

  QTest::mouseDClick(Area(), Qt::LeftButton, {}, At(5, 5));
  Move(At(5, 5) + QPoint(1, 0), Qt::LeftButton);
  QTest::mouseRelease(Area(), Qt::LeftButton, {}, At(5, 5) + QPoint(1, 0));
  EXPECT_EQ(command->event->GetClickCount(), 2) << "a double click that slips";
}

TEST_F(ViewerTest, ADragFromAnObjectPicksNothingAndThePointerStillShowsWhatItIsOver) {
  Show({0, 0, 0}, {10, 10, 10});
  const LYRHandle<VisuBox> other = Show({-20, 0, 0}, {10, 10, 10});
  // The drag ends over the other box, which is preselected there, but neither box is activated.
  Drag(At(5, 5), At(-15, 5));
  EXPECT_EQ(command->Take(), "LYRPreactivate");
  EXPECT_EQ(command->path->GetLeaf(), other.Get());
  EXPECT_EQ(father->Take(), "");
  // These are 7 pixels and not units of the model, little enough to count as a click.
  Drag(At(5, 5), At(5, 5) + QPoint(7, 0));
  EXPECT_EQ(command->Take(), "LYRActivate") << "a click that slips";
}

TEST_F(ViewerTest, AClickIntoAViewerWithoutActivityMaySwitchItOnAndPicks) {
  Show({0, 0, 0}, {10, 10, 10});
  viewer->SetActivity(0);
  Click(5, 5);
  EXPECT_EQ(command->Take(), "");
  // The viewer sends VIEWER_SELECTED even without activity, and before it picks. A subscriber that
  // switches the activity on at that moment therefore gets the same click picked.
  const LYRHandle<VisuEar> ear = LYRNew<VisuEar>(command.Get(), viewer, std::initializer_list{LYRViewer::VIEWER_SELECTED()},
                                                 [this] { viewer->SetActivity(1); });
  Click(5, 5);
  EXPECT_EQ(command->Take(), "LYRViewerVIEWER_SELECTED, LYRActivate");
}

TEST_F(ViewerTest, ThePointerPreselectsWhatItMovesTo) {
  Show({0, 0, 0}, {10, 10, 10});
  Move(At(-20, 0));
  // Nothing was preselected before, so there is nothing to take back and nobody is told.
  EXPECT_EQ(command->Take() + father->Take(), "");
  Move(At(2, 2));
  // A move within the same object is not announced again.
  Move(At(8, 8));
  EXPECT_EQ(command->Take(), "LYRPreactivate");
  Move(At(-20, 0));
  EXPECT_EQ(father->Take(), "LYRPreactivate");
  EXPECT_FALSE(father->path);
  Move(At(8, 8));
  QEvent leave(QEvent::Leave);
  // The first leave event takes the preselection back with an empty path; the second finds none
  // and stays silent.
  for (int i = 0; i < 2; ++i) QCoreApplication::sendEvent(Area(), &leave);
  EXPECT_EQ(father->Take(), "LYRPreactivate");
  EXPECT_FALSE(father->path);
}

TEST_F(ViewerTest, AClickGoesThroughWhatIsFurtive) {
  const LYRHandle<VisuBox> box = Show({0, 0, 0}, {10, 10, 10}), above = LYRNew<VisuBox>(LYRMathPointf(0, 0, 20));
  // The last argument, 1, makes the object furtive. It lies at z = 20, above the other box, whose
  // top is at 10, and would be hit first without it.
  LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(above.Get()), viewer->GetMain3DViewpoint(), {IID_LYRI3DGeoVisu},
                                           command.Get(), 1);
  Click(5, 5);
  EXPECT_EQ(command->path->GetLeaf(), box.Get());
}

TEST_F(ViewerTest, TheFaceUnderThePointerIsThatOfTheModel) {
  Show({0, 0, 0}, {10, 20, 30});
  const auto corners = [&](double x, double y) {
    const QPoint place = At(x, y);
    return viewer->GetFaceUnder(place.x(), place.y());
  };
  const std::vector<LYRMathPoint> top = corners(5, 5);
  ASSERT_EQ(top.size(), 4u);
  for (const LYRMathPoint& corner : top) {
    // The comparison is exact because the corners have to be those of the model, not points
    // computed back from pixels.
    EXPECT_EQ(corner.z, 30);
    EXPECT_TRUE((corner.x == 0 || corner.x == 10) && (corner.y == 0 || corner.y == 20)) << corner.x << " " << corner.y;
  }
  EXPECT_TRUE(corners(-5, 5).empty());
}

TEST_F(ViewerTest, TheViewerMayEndInItsOwnClick) {
  Show({0, 0, 0}, {10, 10, 10});
  // The window, and the viewer with it, is deleted while the viewer still handles the click, so
  // the viewer must not touch its members after sending this. The command lives on, and its log
  // can be read afterwards.
  command->deed = [this](LYRCommand*, LYRNotification*) { LYRDialogProtected::Deletion(window); };
  Click(5, 5);
  EXPECT_EQ(command->Take(), "LYRActivate");
}

namespace {

// Puts an item into the menu of the viewer that asks.
class MenuFiller : public LYREventSubscriber {
 public:
  MenuFiller(LYRViewer* viewer, VisuCommand* command) : _viewer(viewer), _command(command) {
    AddCallback(this, viewer, LYRContext::ClassName(), &MenuFiller::OnContext);
  }

 private:
  void OnContext(LYRCallbackEvent event, void*, LYRNotification* notification, void*, LYRCallback) {
    const auto* const context = LYRSysDynamicCast<LYRContext>(notification);
    // The context notification carries the event of the viewer as its data, and that one knows
    // what lies under the pointer.
    const auto* const place = LYRSysDynamicCast<LYRViewerEvent>(context->GetDataNotification());
    _command->Hear(std::string("menu: ") + event + (place->GetPickPathUnder() ? " on an object" : ""));
    // The item belongs to the menu, which drops it after closing. It has to be made anew for each
    // opening.
    new LYRDlgPushItem(_viewer->GetContextualMenu(), "Item");
  }
  LYRViewer* _viewer;
  VisuCommand* _command;
};

}  // namespace

TEST_F(ViewerTest, ARightClickAsksTheCommandThenTheSubscribersThenOpensTheMenu) {
  const LYRHandle<VisuBox> box = Show({0, 0, 0}, {10, 10, 10});
  const LYRHandle<MenuFiller> filler = LYRNew<MenuFiller>(viewer, command.Get());
  for (int i = 0; i < 2; ++i) {
    Click(5, 5, Qt::RightButton);
    EXPECT_EQ(command->Take(), "LYRContext, menu: LYRContext on an object");
    EXPECT_EQ(LYRVisContextualManager::GetContextualManager()->GetSelection()->GetLeaf(), box.Get());
    LYRDlgContextualMenu* const menu = viewer->GetContextualMenu();
    EXPECT_EQ(menu->GetChildCount(), 1);
    EXPECT_TRUE(LYRDlgWidget(menu)->isVisible());
    menu->SetVisibility(LYRDlgHidden);
    QCoreApplication::processEvents();
    // Were the items kept, the second pass would find two of them in the menu.
    EXPECT_EQ(menu->GetChildCount(), 0);
  }
  Click(-20, 0);
  EXPECT_FALSE(LYRVisContextualManager::GetContextualManager()->GetSelection());
}

TEST_F(ViewerTest, TheMenuKeyAsksForWhatIsSelected) {
  Show({-20, -20, 0}, {40, 40, 10});  // covers the other one
  const LYRHandle<VisuBox> hidden = Show({10, 0, -10}, {10, 10, 5});
  const LYRHandle<MenuFiller> filler = LYRNew<MenuFiller>(viewer, command.Get());
  const LYRHandle<LYRHSO> selection = LYRNew<LYRHSO>();
  // Sends the menu key with a position that says nothing, (0, 0), and returns the pixel where the
  // menu opened. The position is read before the menu is hidden, and the events are processed so
  // that the menu is empty for the next call.
  const auto press = [this] {
    QContextMenuEvent event(QContextMenuEvent::Keyboard, {0, 0}, Area()->mapToGlobal(QPoint()));
    QCoreApplication::sendEvent(Area(), &event);
    const QPoint place = Area()->mapFromGlobal(LYRDlgWidget(viewer->GetContextualMenu())->pos());
    viewer->GetContextualMenu()->SetVisibility(LYRDlgHidden);
    QCoreApplication::processEvents();
    return place;
  };
  press();
  EXPECT_EQ(father->Take() + ", " + command->Take(), "LYRContext, menu: LYRContext");
  selection->AddElement(LYRNew<LYRPathElement>(hidden.Get()).Get());
  // The middle of the selected box, 10 to 20 in x and 0 to 10 in y, although the other box covers
  // it there.
  EXPECT_EQ(press(), At(15, 5));
  EXPECT_EQ(command->Take(), "LYRContext, menu: LYRContext on an object");
  EXPECT_EQ(LYRVisContextualManager::GetContextualManager()->GetSelection()->GetLeaf(), hidden.Get());
}

TEST_F(ViewerTest, ATrapCatchesByItsPickingStyle) {
  // One box inside the trap, one that it cuts, one outside; the trap goes from (-15, 15) to (15, -15).
  const LYRHandle<VisuBox> inside = Show({-5, -5, 0}, {10, 10, 10}), cut = Show({10, -5, 0}, {10, 10, 10}),
                           outside = Show({30, -5, 0}, {10, 10, 10});
  struct Row {
    int style;
    bool toTheLeft;
    std::string caught;
  };
  const Row rows[] = {{1, false, "I"}, {2, false, "IC"}, {3, false, "O"}, {4, false, "CO"},
                      {6, false, "I"}, {9, false, "I"},  {9, true, "IC"}};
  for (const Row& row : rows) {
    viewer->GetVizViewer()->GetBackgroundIndicator()->SetMultiSelBehavior(row.style);
    std::string caught;
    father->deed = [&](LYRCommand* from, LYRNotification* notification) {
      // Style 6 reports several times during a drag; the last report counts.
      caught.clear();
      const LYRHandle<LYRSO> set =
          LYRHandle<LYRSO>::Adopt(static_cast<LYRSO*>(from->SendCommandSpecificObject("LYRPathElement", notification)));
      for (int i = 0; i < set->GetSize(); ++i) {
        const LYRBaseUnknown* leaf = static_cast<LYRPathElement*>((*set.Get())[i])->GetLeaf();
        caught += leaf == inside.Get() ? 'I' : leaf == cut.Get() ? 'C' : 'O';
      }
    };
    const QPoint left = At(-15, 15), right = At(15, -15);
    row.toTheLeft ? Drag(right, left) : Drag(left, right);
    EXPECT_EQ(caught, row.caught) << "style " << row.style;
    const std::string heard = father->Take();
    EXPECT_EQ(heard, row.style == 6 ? "LYRMultiSel, LYRMultiSel, LYRMultiSel" : "LYRMultiSel");
  }
}

TEST_F(ViewerTest, APolygonIsDrawnByClicksAndEndedByADoubleClick) {
  Show({-5, -5, 0}, {10, 10, 10});
  viewer->GetVizViewer()->GetBackgroundIndicator()->SetTrapStyle(2);
  // The triangle encloses the box: at the height y = 5 it still reaches from -10 to 10, while the
  // box ends at -5 and 5.
  for (const QPoint& corner : {At(-20, -20), At(20, -20), At(0, 30)}) {
    Move(corner);
    Drag(corner, corner + QPoint(1, 1));  // no hand keeps the mouse still
  }
  EXPECT_EQ(father->Take(), "");
  int caught = 0;
  father->deed = [&](LYRCommand* from, LYRNotification* trap) {
    caught = LYRHandle<LYRSO>::Adopt(static_cast<LYRSO*>(from->SendCommandSpecificObject("LYRPathElement", trap)))->GetSize();
  };
  QTest::mouseDClick(Area(), Qt::LeftButton, {}, At(0, 30));
  QTest::mouseRelease(Area(), Qt::LeftButton, {}, At(0, 30));
  EXPECT_EQ(father->Take(), "LYRMultiSel");
  EXPECT_EQ(caught, 1);
  father->deed = nullptr;
  // This starts a new polygon. The change of style below must drop it, or the next click would set
  // another corner instead of activating.
  Click(30, 30);  // the next one, which is not ended
  EXPECT_EQ(father->Take(), "");
  viewer->GetVizViewer()->GetBackgroundIndicator()->SetTrapStyle(1);
  Click(30, 30);
  EXPECT_EQ(father->Take(), "LYRActivate");
}

TEST_F(ViewerTest, ADragBesideTheObjectsMayTurnTheView) {
  Show({-5, -5, 0}, {10, 10, 10});
  viewer->GetVizViewer()->GetBackgroundIndicator()->SetTurnsView(true);
  const LYRMathDirectionf before = viewer->GetMain3DViewpoint()->GetSightDirection();
  Drag(At(-30, 0), At(-20, 10));
  // The same drag would otherwise open a trap, of which the father would hear.
  EXPECT_NE(viewer->GetMain3DViewpoint()->GetSightDirection().x, before.x);
  EXPECT_EQ(father->Take(), "");
  Click(-30, 0);
  EXPECT_EQ(father->Take(), "LYRActivate") << "the button is free again";
}

TEST_F(ViewerTest, ATrapMayBeginAboveAnObject) {
  Show({-30, -30, 0}, {60, 60, 10});
  LYRBackgroundIndicator* indicator = viewer->GetVizViewer()->GetBackgroundIndicator();
  const LYRHandle<VisuEar> ear =
      LYRNew<VisuEar>(command.Get(), indicator, std::initializer_list{LYRBackgroundIndicator::TRAP_ENDED()});
  const auto drag = [&] {
    // Both logs are emptied first, so that the result holds this drag alone, the father's part
    // before the slash and the command's after it.
    command->Take(), father->Take();
    Drag(At(-15, 15), At(15, -15));
    return father->Take() + "/" + command->Take();
  };
  EXPECT_EQ(drag(), "/LYRPreactivate");
  indicator->SetBeginsAboveObjects(true);
  // The drag before left the box preselected. The father hears that this is taken back when the
  // trap begins, then the trap itself. In the next drag nothing is preselected any more, so the
  // LYRPreactivate is missing.
  EXPECT_EQ(drag(), "LYRPreactivate, LYRMultiSel/LYRBackgroundIndicatorTRAP_ENDED");
  indicator->SetTurnsView(true);
  EXPECT_EQ(drag(), "LYRMultiSel/LYRBackgroundIndicatorTRAP_ENDED") << "a command waits for this trap";
}

namespace {

// Writes a word for each call into the command's log, so that a test can compare the whole course
// of a drag. The calls that return an HRESULT come for all that is dragged over the viewer, the
// Set...Notif and CancelDrag calls when the selection is dragged from the viewer itself.
class DropTarget : public LYRViewerDropTarget {
 public:
  explicit DropTarget(VisuCommand* command) : _command(command) {}
  HRESULT DragEnter(LYRDialog*, Bits, const LYRMathPoint2Df&, Bits, Bits&) override { return Hear("enter"); }
  HRESULT DragOver(LYRDialog*, Bits, const LYRMathPoint2Df&, Bits allowed, Bits& effect) override {
    effect = allowed & LYRDropCopy;
    return Hear("over");
  }
  HRESULT Drop(LYRDialog*, Bits, const LYRMathPoint2Df&, Bits, Bits&) override { return Hear("drop"); }
  HRESULT DragLeave(LYRDialog*) override { return Hear("leave"); }
  HRESULT DragOverRep(LYRDialog*, Bits, LYRPathElement*, Bits, Bits& effect) override {
    // The answer over an object is set by the test; LYRDropNone refuses, and the drop then ends in
    // a DragLeave.
    effect = overObjects;
    return Hear("over object");
  }
  HRESULT DropOverRep(LYRDialog*, Bits, LYRPathElement*, Bits, Bits&) override { return Hear("drop on object"); }
  void CancelDrag(LYRNotification*) override { Hear("cancel"); }
  void SetDragBeginNotif(LYRBeginPreDrop* begin) override { Hear("Begin", begin); }
  void SetDragNotif(LYRPreDrop* move) override { Hear("Drag", move); }
  void SetDragEndNotif(LYREndPreDrop* end) override { Hear("End", end); }
  void SetDropNotif(LYRDrop* drop) override { Hear("Drop", drop); }

  Bits overObjects = LYRDropNone;
  // The handles keep the notifications alive, so their places can be read after the drag.
  std::vector<LYRHandle<LYRSelectionDrag>> places;

 private:
  void Hear(const char* what, LYRSelectionDrag* drag) {
    places.push_back(drag);
    Hear(what);
  }
  HRESULT Hear(const char* what) {
    _command->Hear(what);
    return S_OK;
  }
  VisuCommand* _command;
};

// The function given to LYRSetViewerDropTarget captures nothing, so it reaches the target of the
// test through this variable.
DropTarget* dropTarget = nullptr;

}  // namespace

TEST_F(ViewerTest, WhatIsDraggedOverItGoesToTheEditorsTarget) {
  const LYRHandle<VisuBox> box = Show({0, 0, 0}, {10, 10, 10});
  const LYRHandle<DropTarget> target = LYRNew<DropTarget>(command.Get());
  dropTarget = target.Get();
  LYRSetViewerDropTarget([](LYRViewer*) -> LYRViewerDropTarget* { return dropTarget; });
  auto* const application = LYRInteractiveApplication::Get();
  const LYRHandle<LYRDataObject> data = LYRNew<LYRDataObject>();
  data->SetData("text/plain", "text");
  const auto dropAt = [&](double x, double y, const std::function<void()>& drag) {
    // Sets the place where the drag ends, and has to live as long as drag() runs.
    const LYRDlgDropOn drop(viewer->GetVizViewer(), At(x, y).x(), At(x, y).y());
    drag();
    return command->Take();
  };
  const auto text = [&] { application->StartDrag(data.Get(), LYRDropCopy | LYRDropMove); };
  EXPECT_EQ(dropAt(-20, 0, text), "enter, over, drop");
  viewer->SetFullScreen(1);
  EXPECT_EQ(dropAt(-20, 0, text), "enter, over, drop") << "also on the whole screen";
  viewer->SetFullScreen(0);
  QCoreApplication::processEvents();
  EXPECT_EQ(dropAt(5, 5, text), "enter, over object, leave");  // refused
  target->overObjects = LYRDropCopy;
  EXPECT_EQ(dropAt(5, 5, text), "enter, over object, drop on object");

  // The selection itself, which the user drags in the viewer.
  const LYRHandle<LYRHSO> selection = LYRNew<LYRHSO>();
  selection->AddElement(LYRNew<LYRPathElement>(box.Get()).Get());
  command->Take();
  const auto own = [&] {
    Drag(At(5, 5), At(-20, 0));
    Move(At(-20, 0));  // the drag has ended
  };
  // For a drag of the selection each step comes twice: first the notification with its place, then
  // the general call that the dragged text caused above.
  EXPECT_EQ(dropAt(-20, 0, own), "Begin, enter, Drag, over, Drop, drop");
  for (const auto& place : target->places) {
    EXPECT_EQ(place->GetViewer(), viewer);
    // Even the notification of the beginning carries the place of the drop and not that of the
    // press.
    EXPECT_EQ(QPoint(int(place->GetPoint().x), int(place->GetPoint().y)), At(-20, 0));
  }
  target->overObjects = LYRDropNone;
  // The box under the pointer refuses, so End stands in the place of Drop, and the drag is left
  // and cancelled.
  EXPECT_EQ(dropAt(5, 5, own), "Begin, enter, Drag, over object, End, leave, cancel");
}
