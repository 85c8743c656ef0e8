/*
 * Builds components from XML templates or directly in code, shows them in Qt widgets, operates
 * these with mouse and keyboard and checks what a registered controller hears. The fixture's Make
 * writes a template, points LYRInstallPath to it, creates the component and registers the shared
 * controller. The tests then move between the component interface, the model element behind it and
 * the widget of its view. A view must have been made, by DisplayView or SetViewParent, before its
 * widget can be asked for. Services and environment are shared by the tests, so the fixture resets
 * the components after each one.
 */
#include <gtest/gtest.h>

#include <QLineEdit>
#include <QProxyStyle>
#include <QPushButton>
#include <QScrollArea>
#include <QScrollBar>
#include <QTest>
#include <QTreeWidget>

#include "BuildPaths.h"
#include "LYRAfrModelView.h"
#include "LYRAfrViewFactories.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgQt.h"
#include "LYRNotifier.h"
#include "LYRSYPMembers.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

// Stands for the frame's class of this name: makes a rep, and a button for its representation type.
class LYRCmdStarter : public LYRAfrModelBase {
  LYR_CLASS(LYRCmdStarter)
 public:
  // Stands for the running side of the starter and counts the start notifications that come from
  // the button.
  class Rep : public LYRCommand {
   public:
    Rep() : LYRCommand(nullptr, "Rep") {}
    void OnStart(LYRCommand*, LYRNotification*, void*) { ++starts; }
    int starts = 0;
  };
  // Looks up the factory for the representation type and returns null when there is none. The new
  // view becomes a child of the Rep, which subscribes to the start notification of just this view,
  // so a click on the button ends in OnStart.
  LYRCommand* GenericRepCreation(LYRCommand* parentView) override {
    const auto factory = LYRExtensionOf<LYRIAfrStarterViewFactory>(GetRepresentationType());
    if (!factory) return nullptr;
    LYRAfrStarterView* view = factory->CreateView(this);
    rep = new Rep;
    view->SetFather(rep.Get());
    view->InitWidget(parentView, GetName());
    rep.Get()->AddAnalyseNotificationCB(view, "LYRAfrStartCommandNotification", &Rep::OnStart);
    return view;
  }
  // The base class takes the view away first, then the Rep is asked to end. It may be missing,
  // when no view was ever made or it has already gone.
  void GenericRepDeletion() override {
    LYRAfrModelBase::GenericRepDeletion();
    if (rep) rep.Get()->RequestDelayedDestruction();
  }
  LYRString GetTypeBelow(LYRAfrModelBase*) override { return "AfrActionBarV3_Starter"; }
  // Weak, so the starter does not keep the Rep alive and reads null once it has ended.
  LYRWeak<Rep> rep;
};
LYR_DEFINE_CLASS(LYRCmdStarter, LYRAfrModelBase)
LYR_MEMBERS(LYRCmdStarter, LYRAfrModelBase) { Creator(); }

namespace {

typedef LYRCAfrComponentServices Services;

// Writes down the events of components: "SelectionChanged(a b) ".
class Controller : public LYRAdapterCAfrComponentController {
 public:
  // Appends the event and its item ids to the record. The ids a and b give "SelectionChanged(a b)
  // ", and no ids give "MinimizeFlag " without brackets. The function of the test runs after the
  // writing, so events that it causes itself are recorded behind this one.
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    heard += argument->GetEventID();
    LYRString ids;
    for (const LYRString& id : argument->GetItemsId()) ids += (ids.IsEmpty() ? "(" : " ") + id;
    heard += ids + (ids.IsEmpty() ? " " : ") ");
    if (then) then(argument);
    return S_OK;
  }
  // Returns the record and empties it, so each check covers only what came since the last one.
  LYRString Take() { return std::exchange(heard, ""); }
  LYRString heard;
  std::function<void(LYRCAfrComponentControllerArg*)> then;
};

class Components : public testing::Test {
 protected:
  // The reset asks for ends that Settle then carries out. Both happen in the body of the
  // destructor, while the controller and the folder still exist.
  ~Components() override {
    LYRResetComponents();
    LYRNotifier::Settle();
  }
  // Wraps the content in a template named T and registers the result as "Component", the name
  // under which the tests find it and, with dots, its children. The content goes into the XML as
  // it is, with single quotes around attributes. The result is null when nothing could be created.
  LYRHandle<LYRICAfrComponent> Make(const char* content) {
    const LYRUnicodeString file =
        folder.Write("resources/ApplicationFrame/test.xml",
                     std::string("<Styles><Template syp:name='T' Target=''>") + content + "</Template></Styles>");
    setenv("LYRInstallPath", (folder / "").ConvertToChar(), 1);
    // The file was written as test.xml and is asked for as Test.xml, so the search must not depend
    // on upper and lower case.
    const auto component = Services::LYRCAfrInstantiateComponent("Test.xml", "T", "Component");
    if (component) component->RegisterController(controller.Get());
    // Registering is itself reported to the controller. This drops that event from the record.
    controller->Take();
    return component;
  }
  // The name must be known, because the component is used without a check. The result is null if
  // the object behind it is no LYRAfrModelBase.
  static LYRAfrModelBase* Element(const char* name) {
    return LYRSysDynamicCast<LYRAfrModelBase>(Services::LYRCAfrGetComponent(name)->GetImpl(0));
  }
  static QWidget* WidgetOf(const char* name) { return LYRDlgWidget(Element(name)->GetModelView()->GetWidget()); }

  TestFolder folder;
  LYRHandle<Controller> controller = LYRNew<Controller>();
};

TEST_F(Components, OneElementInTwoLists) {
  LYRHandle<LYRCAfrList> first = LYRNew<LYRCAfrList>(), second = LYRNew<LYRCAfrList>();
  LYRHandle<LYRAfrListItem> items[3];
  for (auto& item : items) first->Append((item = LYRNew<LYRAfrListItem>()).Get());
  // The item now stands in both lists, but it has one parent, the list it was appended to last.
  second->Append(items[1].Get());
  EXPECT_EQ(items[1]->GetParentElement(), second.Get());
  second = nullptr;
  // When that list goes, the parent becomes null and does not fall back to the first list, which
  // nevertheless still holds the item in its place.
  EXPECT_EQ(items[1]->GetParentElement(), nullptr);
  const LYRHandle<LYRISYPCollection> all = first->GetItems();
  ASSERT_EQ(all->GetCount(), 3);
  for (int i = 0; i < 3; ++i) EXPECT_EQ(all->GetAt(i), items[i]);
  // The collection is no copy: removing the item here also takes it out of the chain of the list.
  all->Remove(items[1]);
  EXPECT_EQ(items[0]->GetNextElement(), items[2].Get());
  // The item is already the last one, so appending it would make it its own successor and a walk
  // along the list would never end.
  EXPECT_EQ(first->Append(items[2].Get()), E_FAIL) << "it would come after itself";
  EXPECT_EQ(items[2]->GetNextElement(), nullptr);
  items[0]->Remove();
  EXPECT_EQ(first->GetFirstChildElement(), items[2].Get());
}

TEST_F(Components, AListLeavesTheElementsOfAMenuWhereTheyAre) {
  const auto menu = LYRNew<LYRAfrModelBase>(), cut = LYRNew<LYRAfrModelBase>(), copy = LYRNew<LYRAfrModelBase>();
  for (const auto& entry : {cut, copy}) {
    // The menu takes over one reference from the caller. The handle needs its own, hence the
    // additional one.
    entry->AddRef();  // the menu's
    menu->AddChildElement(entry.Get());
  }
  const auto list = LYRNew<LYRCAfrList>();
  // The entries of a menu are linked by the same chain of next elements. Taking one into the list
  // would tear that chain, so the list refuses and the menu stays as it was.
  EXPECT_EQ(list->Append(cut.Get()), E_FAIL);
  EXPECT_EQ(cut->GetNextElement(), copy.Get());
}

TEST_F(Components, SortedByAnyProperty) {
  const auto list = LYRNew<LYRCAfrList>();
  const auto add = [&](const char* title) {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetDisplay(title);
    list->Append(item.Get());
  };
  for (const char* title : {"b", "c", "a"}) add(title);
  // Walks the chain of elements, so it sees the order of the model itself. The cast holds because
  // only list items are added here.
  const auto order = [&] {
    LYRUnicodeString text;
    for (LYRAfrModelBase* item = list->GetFirstChildElement(); item; item = item->GetNextElement()) {
      text += static_cast<LYRAfrListItem*>(item)->GetDisplay();
    }
    return text;
  };
  EXPECT_EQ(order(), "bca");
  list->SetSortFlag(1);
  list->SetSortProperty("Display");
  EXPECT_EQ(order(), "abc");
  // The items between BeginAdding and EndAdding are put in their places by the end of the bracket.
  list->BeginAdding();
  for (const char* title : {"B", "A"}) add(title);
  list->EndAdding(true);
  // Capital letters sort before small ones, so B and A come first as "AB", followed by "abc".
  EXPECT_EQ(order(), "ABabc");
  list->SetSortFlag(0);
  // Without sorting the order of adding returns: b, c, a and then B, A. The list must therefore
  // remember it while it is sorted.
  EXPECT_EQ(order(), "bcaBA");
}

class Refusing : public LYRCAfrWindow {  // a menu, for example, takes no second separator
 public:
  HRESULT AddChildElement(LYRAfrModelBase*) override { return E_FAIL; }
};

TEST_F(Components, NamesOfWhatHasGoneAnswerNone) {
  // The handle returned by Make is a temporary. After this statement only the services keep the
  // window, so deleting it by name must empty the weak pointer.
  const LYRWeak<LYRBaseUnknown> made = Make("<LYRCAfrWindow/>")->GetImpl(0);
  Refusing refusing;
  auto* child = new LYRCAfrList;
  Services::RegisterComponent(child, "Child");
  // On refusal the reference stays with the caller, who has to release it. The registered name
  // must then find nothing instead of an object that has gone.
  if (FAILED(refusing.AddChildElement(child))) child->Release();
  EXPECT_FALSE(Services::LYRCAfrGetComponent("Child"));
  // S_FALSE means that there was nothing to delete, S_OK that something was deleted.
  EXPECT_EQ(Services::LYRCAfrDeleteComponent("Child"), S_FALSE);
  EXPECT_EQ(Services::LYRCAfrDeleteComponent("Component"), S_OK);
  EXPECT_FALSE(made);
  EXPECT_FALSE(Services::LYRCAfrGetComponent("Component"));
}

// The buttons are listed with semicolons. Accept and Reject are found as the widgets "OK" and
// "Cancel".
constexpr char kDialog[] = "<LYRCAfrWindow DialogButtons='Apply;Accept;Reject'/>";

TEST_F(Components, BoxOfItsOwnShowsAndGoesWithTheElement) {
  const auto list = Make("<LYRCAfrList Name='All' Title='All'/>");
  list->DisplayView();
  // The list has no parent view, so it gets a window of its own. The pointer is used through
  // hiding and showing again, so hiding must not destroy the window.
  QWidget* box = WidgetOf("Component")->window();
  EXPECT_TRUE(box->isVisible());
  list->SetVisibility(0);
  EXPECT_FALSE(box->isVisible());
  list->DisplayView();
  EXPECT_TRUE(box->isVisible());
  box->close();
  // Closing by the user has to travel back into the model, or the component would still count as
  // shown.
  EXPECT_FALSE(list->GetVisibility());
}

// A component on a viewer gets the background of a box, for its texts could not be read on the colours of the viewer.
TEST_F(Components, WhatLiesOnAViewerHasTheGroundOfABox) {
  auto* box = new LYRDlgDialog(nullptr, "Box", 0);
  auto* bar = new LYRDlgFrame(box, "Bar");
  auto* viewer = new LYRDlgBlackBox(box, "Viewer");
  // Both places are painted red, so a red pixel means that the background of the place shines
  // through the component.
  for (LYRDialog* place : {static_cast<LYRDialog*>(bar), static_cast<LYRDialog*>(viewer)})
    LYRDlgWidget(place)->setPalette(QColor(Qt::red));
  auto* view = new LYRAfrContainerView;
  view->InitWidget(bar, "View");
  QWidget* widget = LYRDlgWidget(view->GetWidget());
  // The view is empty. A fixed size makes sure that there is a pixel in its middle to look at.
  widget->setFixedSize(9, 9);
  // Grabs the parent together with its children and reads the pixel in the middle of the
  // component.
  const auto isRed = [widget] {
    return widget->parentWidget()->grab().toImage().pixelColor(widget->geometry().center()) == Qt::red;
  };
  EXPECT_TRUE(isRed());
  // The ground depends on where the component lies now, so it has to be decided anew at each move
  // and taken back on the bar.
  view->MoveTo(viewer);
  EXPECT_FALSE(isRed());
  view->MoveTo(bar);
  EXPECT_TRUE(isRed());
  for (LYRCommand* ended : {static_cast<LYRCommand*>(view), static_cast<LYRCommand*>(box)}) ended->RequestDelayedDestruction();
}

TEST_F(Components, MinimizedWindowLeavesItsTitle) {
  const auto panel = Make("<LYRCAfrWindow Title='Panel'><LYRCAfrList Name='All'/><LYRCAfrList/><LYRCAfrList/></LYRCAfrWindow>");
  // Set in the model before there is a view, so the window must already come up folded.
  LYRSYP::Set(Element("Component"), "MinimizeFlag", 1);  // the user has minimized it before
  panel->DisplayView();
  LYRNotifier::Settle();
  QWidget* box = WidgetOf("Component");
  auto* title = box->findChild<QAbstractButton*>("Open");
  const QWidget* list = box->findChild<QTreeWidget*>();
  EXPECT_FALSE(list->isVisible());
  // The height of the folded window, to which it must return when it is minimized again.
  const int height = box->height();
  QTest::mouseClick(title, Qt::LeftButton);
  // Lets Qt lay out the window before visibility and height are read.
  QTest::qWait(10);
  EXPECT_TRUE(list->isVisible());
  EXPECT_FALSE(title->isVisible());
  EXPECT_GT(box->height(), height);
  // Minimizing by the window system is turned into folding: the window stays visible with its
  // title and the same height as at the start.
  box->setWindowState(Qt::WindowMinimized);
  QTest::qWait(10);
  EXPECT_TRUE(title->isVisible()) << "it stays on the screen";
  EXPECT_EQ(box->height(), height);
  EXPECT_EQ(controller->Take(), "MinimizeFlag MinimizeFlag ");
}

TEST_F(Components, ListOfCommandsAsItShips) {
  // Uses the resources in the source tree and no template of the test, so a change to the shipped
  // file can break this test.
  setenv("LYRInstallPath", DRAVO_SOURCE_DIR "/app", 1);
  const auto dialog = Services::LYRCAfrInstantiateComponent("lyrcafrcommandlist.xml", "LYRCAfrCommandListInDialog", "Component");
  ASSERT_TRUE(dialog);
  dialog->RegisterController(controller.Get());
  controller->Take();
  const LYRICAfrList_var list = Services::LYRCAfrGetComponent("Component.LYRCAfrCommandList");
  list->RemoveAll();
  for (const char* name : {"Cut", "Copy", "Paste"}) {
    const auto bundle = LYRNew<LYRAfrPropertyBundle>();
    // DisplayName fills the first column and HeaderAccel the second.
    bundle->PutLYRUnicodeString("DisplayName", name);
    bundle->PutLYRUnicodeString("HeaderAccel", "Ctrl");
    list->AddItem(name, bundle.Get());
  }
  list->EndAdd(true);
  dialog->SetVisibility(1);
  dialog->SetViewParent(nullptr);
  LYRNotifier::Settle();

  auto* rows = WidgetOf("Component.LYRCAfrCommandList")->findChild<QTreeWidget*>();
  ASSERT_EQ(rows->topLevelItemCount(), 3);
  EXPECT_EQ(rows->topLevelItem(1)->text(0), "Copy");
  EXPECT_EQ(rows->topLevelItem(1)->text(1), "Ctrl");
  QTest::mouseClick(rows->viewport(), Qt::LeftButton, {}, rows->visualItemRect(rows->topLevelItem(1)).center());
  // A click first changes the selection, then reports a press with the ids on the way from the
  // dialog down to the row.
  EXPECT_EQ(controller->Take(), "SelectionChanged(Copy) Press(LYRCAfrCommandListInDialog LYRCAfrCommandList Copy) ");
  LYRRawCollint positions;
  list->GetSelection(positions);
  // Positions count from 1, so the row that Qt knows as 1 is 2 here.
  EXPECT_EQ(positions, LYRRawCollint{2});

  // SetSelected announces the change, as its 1 says. SetSelectedElements, called by the handler, announces none.
  auto* model = static_cast<LYRCAfrList*>(Element("Component.LYRCAfrCommandList"));
  // The handler changes the selection while a change is being announced. If that were announced
  // too, it would call itself without end.
  controller->then = [&](LYRCAfrComponentControllerArg*) { model->SetSelectedElements({model->GetAt(0)}); };
  model->SetSelected(LYRListValLYRBaseUnknown_var{model->GetAt(2)}, 1);
  // One event for Paste, yet the first row is selected at the end: the choice of the handler must
  // win and also reach the widget.
  EXPECT_EQ(controller->Take(), "SelectionChanged(Paste) ");
  EXPECT_EQ(rows->selectedItems(), QList<QTreeWidgetItem*>{rows->topLevelItem(0)});
}

TEST_F(Components, RowsAreDraggedFromListToList) {
  // "All" may be dragged from, "Own" accepts drops and "Closed" has neither flag.
  const auto lists = Make(
      "<LYRCAfrTree Name='Lists'><LYRCAfrList Name='All' DragFlag='1'/><LYRCAfrList Name='Own' DropFlag='1'/>"
      "<LYRCAfrList Name='Closed'/></LYRCAfrTree>");
  for (const char* name : {"Saw", "Drill"}) {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetName(name);
    // An item with an event id sends this event in addition when it is pressed or entered.
    item->SetEventId("Take");
    static_cast<LYRCAfrList*>(Element("Component.All"))->Append(item.Get());
  }
  lists->DisplayView();
  LYRNotifier::Settle();
  auto* rows = WidgetOf("Component.All")->findChild<QTreeWidget*>();
  const QPoint drill = rows->visualItemRect(rows->topLevelItem(1)).center(),
               saw = rows->visualItemRect(rows->topLevelItem(0)).center();
  // Press, move and release on the viewport. The move is built by hand so that it carries the held
  // left button, as a real drag does.
  const auto drag = [rows](const QPoint& from, const QPoint& to) {
    QTest::mousePress(rows->viewport(), Qt::LeftButton, {}, from);
    QMouseEvent move(QEvent::MouseMove, to, rows->viewport()->mapToGlobal(to), Qt::LeftButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(rows->viewport(), &move);
    QTest::mouseRelease(rows->viewport(), Qt::LeftButton, {}, to);
  };
  controller->Take();
  // The press selects Drill in each round. Only "Own" reports a drop, and neither "Closed" nor the
  // source list itself takes the row. The empty SelectionChanged at the end takes back the
  // selection made by the press, so the next round starts alike.
  for (const auto& [target, events] :
       {std::pair("Component.Own", "SelectionChanged(Drill) Dropped(Lists All Drill) SelectionChanged "),
        {"Component.Closed", "SelectionChanged(Drill) SelectionChanged "},
        {"Component.All", "SelectionChanged(Drill) SelectionChanged "}}) {
    const LYRDlgDropOn drop(LYRDlgFromWidget(WidgetOf(target)->findChild<QTreeWidget*>()), 3, 3);
    drag(drill, saw);
    EXPECT_EQ(controller->Take(), events) << "no row was pressed, and none stays selected";
  }
  QTest::mouseClick(rows->viewport(), Qt::LeftButton, {}, drill);
  // Without a drop target the same row gives a normal press, followed by the item's own event.
  EXPECT_EQ(controller->Take(), "SelectionChanged(Drill) Press(Lists All Drill) Take(Drill) ");
  QTest::keyClick(rows, Qt::Key_Return);
  // Return reports EnterPressed in place of Press, and no SelectionChanged, as Drill was already
  // selected.
  EXPECT_EQ(controller->Take(), "EnterPressed(Lists All Drill) Take(Drill) ");

  // Pressed on one row and released on another without a move. The selection changes, but it
  // counts as no press of either row.
  QTest::mousePress(rows->viewport(), Qt::LeftButton, {}, saw);
  QTest::mouseRelease(rows->viewport(), Qt::LeftButton, {}, drill);
  EXPECT_EQ(controller->Take(), "SelectionChanged(Saw) ");
  const LYRDlgDropOn drop(LYRDlgFromWidget(WidgetOf("Component.Closed")->findChild<QTreeWidget*>()), 3, 3);
  drag(saw, drill);
  // Saw was selected already, so the drag changes nothing, and there is nothing to take back.
  EXPECT_EQ(controller->Take(), "") << "what was selected before the drag stays so";

  // With this hint Qt activates an item on a single click, the same signal that Return gives. The
  // list must tell the two apart and report the click once, as Press.
  struct OneClick : QProxyStyle {  // of a desktop where one click opens
    int styleHint(StyleHint hint, const QStyleOption* option, const QWidget* widget, QStyleHintReturn* more) const override {
      return hint == SH_ItemView_ActivateItemOnSingleClick ? 1 : QProxyStyle::styleHint(hint, option, widget, more);
    }
  } style;
  rows->setStyle(&style);
  LYRNotifier::Settle();
  QTest::mouseClick(rows->viewport(), Qt::LeftButton, {}, rows->visualItemRect(rows->topLevelItem(0)).center());
  EXPECT_EQ(controller->Take(), "Press(Lists All Saw) Take(Saw) ") << "a click is no Enter";
  // A widget does not own the style it is given. It has to be taken away before the local object
  // goes out of scope.
  rows->setStyle(nullptr);
}

class Many : public LYRAfrModelRoot {
  LYR_CLASS(Many)
 public:
  int many = 1;
};
LYR_DEFINE_CLASS(Many, LYRAfrModelRoot)
LYR_MEMBERS(Many, LYRAfrModelRoot) {
  Creator();
  // Makes the member readable as the property HasEnoughApps, here with the value 1.
  Field("HasEnoughApps", &Many::many);
}

TEST_F(Components, ManyRowsAreScrolledAndSearched) {
  // Tools starts folded, so the test can see that a search unfolds it.
  const auto panel = Make(
      "<Many><LYRCAfrTree Name='Lists'><LYRCAfrList Name='Tools' ExpandedFlag='0'/><LYRCAfrList Name='Colours'/>"
      "</LYRCAfrTree></Many>");
  for (int i = 0; i < 30; ++i) {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetDisplay("Tool " + LYRUnicodeString::BuildFromNum(i));
    static_cast<LYRCAfrList*>(Element("Component.Lists.Tools"))->Append(item.Get());
  }
  panel->DisplayView();
  LYRNotifier::Settle();
  QWidget* shown = WidgetOf("Component");
  auto* tools = WidgetOf("Component.Lists.Tools")->findChild<QTreeWidget*>();
  EXPECT_FALSE(tools->isVisible());
  // The search ignores case and looks inside the text. "L 2" fits "Tool 2" and "Tool 20" to "Tool
  // 29", which makes 11 rows of the 30, and "Colours" has none to show.
  QTest::keyClicks(shown->findChild<QLineEdit*>("Search"), "L 2");
  LYRNotifier::Settle();
  EXPECT_EQ(tools->topLevelItemCount(), 11);
  EXPECT_TRUE(tools->isVisible());
  EXPECT_FALSE(WidgetOf("Component.Lists.Colours")->isVisible());

  // Too small for 11 rows, so the area around the lists must offer a scroll bar.
  shown->window()->resize(200, 150);
  QTest::qWait(10);
  EXPECT_TRUE(shown->findChild<QScrollArea*>()->verticalScrollBar()->isVisible());
}

// The compass says below its lists which app was started last.
TEST_F(Components, BoxWithAMessageShowsAllRows) {
  const auto panel =
      Make("<LYRAfrModelRoot><LYRCAfrTree Name='Lists'><LYRCAfrList Name='Tools'/></LYRCAfrTree></LYRAfrModelRoot>");
  for (const char* name : {"Saw", "Drill", "Plane"}) {
    const auto item = LYRNew<LYRAfrListItem>();
    item->SetDisplay(name);
    static_cast<LYRCAfrList*>(Element("Component.Lists.Tools"))->Append(item.Get());
  }
  // Set before the view is made, so the first size of the box must already have room for the
  // message and the three rows.
  static_cast<LYRAfrModelRoot*>(Element("Component"))->SetViewErrorsMsg("Started: Saw");
  panel->DisplayView();
  QTest::qWait(10);
  EXPECT_FALSE(WidgetOf("Component")->findChild<QScrollArea*>()->verticalScrollBar()->isVisible());
}

TEST_F(Components, ControllerDeletesItsDialog) {
  // Deletes the component from within the event of its own button. The widget that is handling the
  // click must survive until the click is over.
  const auto delete_ = [](LYRCAfrComponentControllerArg*) { Services::LYRCAfrDeleteComponent("Component"); };
  for (const char* button : {"OK", "Cancel"}) {
    Make(kDialog)->DisplayView();
    // Set only after Make. Registering the controller is an event too, and would delete the dialog
    // before it was shown.
    controller->then = delete_;
    LYRNotifier::Settle();
    QTest::mouseClick(WidgetOf("Component")->findChild<QPushButton*>(button), Qt::LeftButton);
    EXPECT_EQ(controller->Take(), strcmp(button, "OK") ? "RejectButtonClicked " : "AcceptButtonClicked ");
    EXPECT_FALSE(Services::LYRCAfrGetComponent("Component"));
    // Cleared for the same reason, before the next round calls Make.
    controller->then = nullptr;
  }
  // The third way out is closing the window, which is reported as PanelClosed and not as a
  // rejection.
  Make(kDialog)->DisplayView();
  controller->then = delete_;
  WidgetOf("Component")->close();
  EXPECT_EQ(controller->Take(), "PanelClosed ");
}

TEST_F(Components, ContextBarAsItShips) {
  setenv("LYRInstallPath", DRAVO_SOURCE_DIR "/app", 1);
  const auto bar = Services::LYRCAfrInstantiateComponent("AfrContextBar.xml", "AfrContextBar", "AfrContextBar");
  ASSERT_TRUE(bar);
  Services::LYRCAfrGetComponent("AfrContextBar.AfrContextBarRow1")->AddElement("LYRAfrListItem", "Cut");
  bar->SetVisibility(1);
  bar->SetViewParent(nullptr);
  QWidget* widget = WidgetOf("AfrContextBar");
  // The flags of the bar belong to this element inside the view, not to the model, and are read
  // and set by name.
  LYRBaseUnknown* block = Element("AfrContextBar")->GetModelView()->RetrieveSYPElementByName("ContainerForAction");
  const auto flag = [block](const char* name) {
    // The value stays -1 if the property cannot be read, so a missing flag is not mistaken for 0.
    int value = -1;
    LYRSYP::Get(block, name, value);
    return value;
  };
  EXPECT_FALSE(widget->isVisible());  // the flag EmptyBarFlag says that the bar is empty
  // SetVisibility alone was not enough. The bar appears once it is wanted and also not empty, and
  // BarVisibleFlag then follows.
  LYRSYP::Set(block, "EmptyBarFlag", 0);
  EXPECT_TRUE(widget->isVisible());
  EXPECT_EQ(flag("BarVisibleFlag"), 1);
  EXPECT_GT(flag("AlphaFilterValue"), 0);
  // This component did not come from Make, so it needs a controller registered by hand.
  const auto heard = LYRNew<Controller>();
  bar->RegisterController(heard.Get());
  heard->Take();  // drops ComponentRegistered
  QTest::mousePress(widget, Qt::LeftButton, {}, QPoint(1, 1));
  EXPECT_EQ(heard->Take(), "WindowPressed ");
  // Hiding the content in the model must hide the whole bar and set the flag of the view back.
  LYRSYP::Set(Element("AfrContextBar"), "ContentVisibleFlag", 0);
  EXPECT_FALSE(widget->isVisible());
  EXPECT_EQ(flag("BarVisibleFlag"), 0);
}

TEST_F(Components, ButtonOfADeclaredToolbarStartsItsCommand) {
  // The element is created from its class name in the XML, for which the class needs the Creator()
  // in its members.
  const auto bar = Make("<LYRCAfrToolbar><LYRCmdStarter Name='Cut'/></LYRCAfrToolbar>");
  bar->DisplayView();
  auto* starter = static_cast<LYRCmdStarter*>(Element("Component")->GetFirstChildElement());
  // The click goes from the button as a notification to the Rep that the starter made together
  // with its view.
  QTest::mouseClick(LYRDlgWidget(starter->GetModelView()->GetWidget()), Qt::LeftButton);
  EXPECT_EQ(starter->rep.Get()->starts, 1);
}

// Passes choices in its submenus on to the menu above.
class Menu : public LYRAfrModelRoot {
 public:
  // Appends the submenu and listens to its ItemSelected, so each level needs to know only the one
  // directly below.
  void Add(Menu* menu) {
    Append(menu);
    AddCallback(this, menu, ItemSelected(), &Menu::OnItemSelected);
  }
  // Counts the choice and announces it again as its own with the same arguments. In this way it
  // climbs one level per call up to the outermost menu.
  void OnItemSelected(LYRCallbackEvent, void*, LYRNotification* args, void*, LYRCallback) {
    ++choices;
    Announce(ItemSelected(), args);
  }
  int choices = 0;
};

TEST_F(Components, ButtonThreeMenusDeep) {
  const auto bar = LYRNew<Menu>(), middle = LYRNew<Menu>(), inner = LYRNew<Menu>();
  bar->Add(middle.Get());
  middle->Add(inner.Get());
  const auto item = LYRNew<LYRAfrListItem>();
  item->SetName("Start");
  item->SetEventId("Start");
  inner->Append(item.Get());
  // The controller is registered with the outermost menu only, so it can hear the button only if
  // every level passes the choice on.
  const LYRHandle<LYRICAfrComponent> component = bar;
  component->RegisterController(controller.Get());
  component->SetViewParent(nullptr);
  LYRNotifier::Settle();
  controller->Take();

  QTest::mouseClick(LYRDlgWidget(item->GetModelView()->GetWidget()), Qt::LeftButton);
  EXPECT_EQ(middle->choices, 1);
  EXPECT_EQ(bar->choices, 1);
  // Heard once, as event id and item name, although it was announced on three levels.
  EXPECT_EQ(controller->Take(), "Start(Start) ");
}

}  // namespace
