// Document windows: opened, used, arranged and closed by the user.
#include <QMdiSubWindow>
#include <QMenu>
#include <QTest>

#include "BarTest.h"
#include "EditorTest.h"
#include "LYR3DViewer.h"
#include "LYRAfrActionBarViewerManager.h"
#include "LYRAfrBarInterfaces.h"
#include "LYRDlgMenuItems.h"
#include "LYRDlgQt.h"
#include "LYRFrmAuxWindow.h"
#include "LYRFrmObjectEditor.h"
#include "LYRFrmWindow.h"
#include "LYRNotifier.h"
#include "LYRVizViewer.h"
#include "LYRWindowChooser.h"
#include "PlainWindowManager.h"

namespace {

// The command that closes a document with its last window. userAgrees: answer to its question.
bool userAgrees = true;
// WindowTest registers this command under the header "FileClose1". It acts on the current editor,
// so a document has to be current when its last window is closed. The answer is noted before the
// editor closes, so "saved" stands in front of the events that follow from it.
class CloseTestDocument : public LYRCommand {
  LYR_CLASS(CloseTestDocument)
 public:
  CloseTestDocument() : LYRCommand(nullptr, "CloseTestDocument", LYRCommandShared) {}
  LYRStatusChangeRC Activate(LYRCommand*, LYRNotification*) override {
    EventLog::Note(userAgrees ? "saved" : "cancelled");
    if (userAgrees) LYRFrmEditor::GetCurrentEditor()->Close();
    // The command is still inside its own Activate, so it asks to be destroyed later. It does so
    // after a refusal as well, so that it does not stay active.
    RequestDelayedDestruction();
    return 0;
  }
};
LYR_DEFINE_CLASS(CloseTestDocument, LYRCommand)
LYR_CREATOR(CloseTestDocument)

// Writes down the events of windows, viewers and editors on the layout: "WINDOW_ACTIVATED a".
class LayoutEar : public LYRBaseUnknown {
 public:
  // With nullptr in place of an event it hears everything the layout announces; OnEvent sorts out
  // what counts.
  explicit LayoutEar(LYRFrmLayout* layout) { AddCallback(this, layout, nullptr, &LayoutEar::OnEvent); }

 private:
  // Cuts the readable part out of the event's name, from the keyword to three characters before
  // the end. If "WINDOW_ACTIVATED" starts at 2 in a name of 21 characters, the length is 21 - 2 -
  // 3 = 16, just that word. WINDOW_ is looked for first, so it wins in a name that also has VIEW
  // in it.
  void OnEvent(LYRCallbackEvent event, void* sender, LYRNotification*, void*, LYRCallback) {
    const std::string name = event;
    const size_t start = name.find("WINDOW_") != std::string::npos ? name.find("WINDOW_")
                         : name.find("VIEW") != std::string::npos  ? name.find("VIEW")
                                                                   : name.find("EDITOR_");
    if (start == std::string::npos) return;
    std::string text = name.substr(start, name.size() - start - 3);
    // Only document windows get their name added. Events of auxiliary windows appear without one,
    // which is how the tests tell them apart.
    if (auto* window = LYRSysDynamicCast<LYRFrmWindow>(static_cast<LYRBaseUnknown*>(sender))) {
      text += std::string(" ") + window->GetBaseName().ConvertToChar();
    }
    EventLog::Note(text);
  }
};

// Fixture for document windows in a frame of real size. A test acts inside After, which returns
// what was noted meanwhile as one text, so the order of events can be compared.
class WindowTest : public EditorTest {
 protected:
  WindowTest() {
    // The variable is global, so a refusal from an earlier test must not carry over.
    userAgrees = true;
    MakeHeader("FileClose1", "CloseTestDocument");
    window->SetRectDimensions({0, 0, 900, 700});
    window->SetVisibility(LYRDlgShown);
    // The tests click at positions in the windows, so Qt has to show and lay out the frame first.
    QCoreApplication::processEvents();
  }
  // Makes the window without making it current, with a document of its own unless an editor is
  // given. Open does the same and then makes it current.
  static LYRFrmWindow* MakeWindow(const char* name, LYRFrmEditor* editor = nullptr) {
    return new LYRFrmWindow(name, editor ? editor : new LYRFrmObjectEditor(MakeDocument()));
  }
  LYRFrmWindow* Open(const char* name) {
    LYRFrmWindow* opened = MakeWindow(name);
    layout->SetCurrentWindow(opened);
    return opened;
  }
  static void PressClose(LYRDialog* document) { LYRDlgWidget(document)->close(); }
  // Clicks in the middle of the width and 8 pixels below the upper edge, which is inside the title
  // bar.
  static void ClickTitle(LYRDialog* document) {
    QWidget* widget = LYRDlgWidget(document);
    QTest::mouseClick(widget, Qt::LeftButton, {}, {widget->width() / 2, 8});
  }
  // The letter picks the entry by its underlined key: X for maximize, R for restore and N for
  // minimize in Qt's English texts. It works only for widgets that are QMdiSubWindows.
  static void ChooseInSystemMenu(LYRDialog* document, Qt::Key letter) {
    auto* widget = qobject_cast<QMdiSubWindow*>(LYRDlgWidget(document));
    widget->showSystemMenu();
    QTest::keyClick(static_cast<QWidget*>(widget->systemMenu()), letter);
  }
  // Each title is followed by a blank, so the expected texts end in one too.
  std::string Titles() {
    std::string titles;
    for (LYRFrmWindow* w : layout->GetWindowList(0, 0)) titles += std::string(w->GetTitle().ConvertToChar()) + " ";
    return titles;
  }
  static void RunIdle() { LYRApplication::MainApplication()->RunIdle(); }
};

TEST_F(WindowTest, WhatIsHeardOfTwoDocuments) {
  const LayoutEar ear(layout);
  LYRFrmWindow *a = nullptr, *b = nullptr;
  EXPECT_EQ(After([&] { a = Open("a"); }), "WINDOW_CREATED a, EDITOR_ACTIVATED, WINDOW_ACTIVATED a");
  EXPECT_EQ(After([&] { b = Open("b"); }), "WINDOW_CREATED b, WINDOW_DEACTIVATED a, EDITOR_ACTIVATED, WINDOW_ACTIVATED b");
  EXPECT_EQ(After([&] { ClickTitle(a); }), "WINDOW_DEACTIVATED b, EDITOR_ACTIVATED, WINDOW_ACTIVATED a");
  // A refusal must leave no trace: no event is heard and the window stays current.
  userAgrees = false;
  EXPECT_EQ(After([&] { PressClose(a); }), "cancelled");
  EXPECT_EQ(layout->GetCurrentWindow(), a);
  userAgrees = true;
  // The next window is current before the end of the old one is announced.
  EXPECT_EQ(After([&] { PressClose(a); }), "saved, EDITOR_ACTIVATED, WINDOW_ACTIVATED b, WINDOW_DELETED a, EDITOR_CLOSE_ENDED");
  // No other document can follow, so the editor is announced as deactivated, and only after its
  // window has gone.
  EXPECT_EQ(After([&] { PressClose(b); }), "saved, WINDOW_DELETED b, EDITOR_DEACTIVATED, EDITOR_CLOSE_ENDED");
  EXPECT_EQ(layout->GetCurrentWindow(), nullptr);
}

TEST_F(WindowTest, TheDocumentThatShowsIsCurrentAgainBehindAnEditorWithoutWindow) {
  const LYRFrmWindow* shown = Open("a");
  LYRFrmEditor* unseen = MakeEditor();
  // This editor has no window, so the current editor and the document on the screen differ until
  // it closes.
  LYRFrmEditor::SetCurrentEditor(unseen);
  Close(unseen);
  EXPECT_EQ(LYRFrmEditor::GetCurrentEditor(), shown->GetEditor());
}

TEST_F(WindowTest, WindowsOfOneNameAreNumbered) {
  LYRFrmEditor* editor = new LYRFrmObjectEditor(MakeDocument());
  // Only the last part of the path becomes the name, and a name that is alone gets no number.
  LYRFrmWindow* first = MakeWindow("/models/B", editor);
  EXPECT_EQ(Titles(), "B ");
  MakeWindow("B", editor);
  MakeWindow("C", editor);
  // A title of its own takes the place of "B:3", but the window keeps its base name B.
  MakeWindow("B", editor)->SetTitle("Mine");
  EXPECT_EQ(Titles(), "B:1 B:2 C Mine ");
  // The second window moves up from B:2 to B:1. It keeps a number because the one titled Mine
  // still has the same base name.
  first->DeleteWindow();
  EXPECT_EQ(Titles(), "B:1 C Mine ");
  // Lists count from 1, so this is C, which now joins the windows named B.
  layout->GetWindowList(0, 0)[2]->SetBaseName("B");
  EXPECT_EQ(Titles(), "B:1 B:2 Mine ");
}

TEST_F(WindowTest, TheOneUsedLastFollows) {
  LYRFrmEditor* editor = new LYRFrmObjectEditor(MakeDocument());
  LYRFrmWindow* windows[5];
  for (LYRFrmWindow*& w : windows) w = MakeWindow("w", editor);
  for (const int i : {3, 1, 0, 2}) layout->SetCurrentWindow(windows[i]);  // windows[4] never is the current one
  layout->FrmMDIMinimize(windows[0]);
  // Writes a list of windows as their places in the array, so "20" means windows[2] before
  // windows[0].
  const auto list = [&](int filter, int order) {
    std::string numbers;
    for (LYRFrmWindow* w : layout->GetWindowList(filter, order))
      numbers += std::to_string(std::find(windows, windows + 5, w) - windows);
    return numbers;
  };
  // They became current in the order 3, 1, 0, 2, so the latest first gives 2, 0, 1, 3. Number 4
  // was never used and counts as the oldest: last here, first in the next check, absent from the
  // third.
  EXPECT_EQ(list(LYRFrmLayout::All, LYRFrmLayout::LatestFirst), "20134");
  EXPECT_EQ(list(LYRFrmLayout::NotMinimized, LYRFrmLayout::OldestFirst), "4312");
  EXPECT_EQ(list(LYRFrmLayout::All, LYRFrmLayout::LatestFirstWithoutUnused), "2013");
  EXPECT_EQ(list(4, 0), "");
  // After number 2 the minimized 0 is passed over for 1, then 3 and the unused 4. It gets its turn
  // only when nothing else is left.
  for (const int next : {1, 3, 4, 0}) {
    layout->GetCurrentWindow()->DeleteWindow();
    EXPECT_EQ(layout->GetCurrentWindow(), windows[next]);
  }
}

TEST_F(WindowTest, ADocumentThatOpensIsTheCurrentOne) {  // also if CreateDefaultWindow does not make it current
  struct Editor : LYRFrmObjectEditor {
    Editor() : LYRFrmObjectEditor(MakeDocument()) {}
    LYRFrmWindow* CreateDefaultWindow() override { return MakeWindow("new", this); }
  };
  // Without another window that is current already, the new one might become current merely for
  // want of a choice.
  Open("old");
  auto* editor = new Editor;
  editor->Show();
  EXPECT_EQ(LYRFrmEditor::GetCurrentEditor(), editor);
  EXPECT_EQ(layout->GetCurrentWindow()->GetEditor(), editor);
}

TEST_F(WindowTest, TheDocumentStaysWhileItHasAnotherWindow) {
  LYRFrmWindow* first = Open("a");
  Open("b");
  LYRFrmWindow* second = MakeWindow("a", first->GetEditor());
  layout->SetCurrentWindow(second);
  // Window b was used later than the first one, but the first one shows the same document and so
  // takes precedence.
  second->DeleteWindow();
  EXPECT_EQ(layout->GetCurrentWindow(), first);
}

// A window manager with tabs, which lets the frame choose the current window of a tab.
class TabManager : public PlainWindowManager {
 public:
  TabManager() {
    AddCallback(this, LYRAfrFrameLayoutServices::GetLYRAfrFrameLayoutServices(), LYRAfrFrameLayoutServices::CONTEXT_ID_CHANGED(),
                &TabManager::OnTab);
  }
  void ContextTabActivated(LYRBaseUnknown*) override { EventLog::Note("told"); }

 private:
  // Turns the last digit of the id into a letter: even gives a, odd gives b. An id ending in 2
  // becomes "tab a", one ending in 7 "tab b". The ids of the two tabs therefore have to end in
  // digits of different parity. An empty id means that no tab is current.
  void OnTab(LYRCallbackEvent, void*, LYRNotification* n, void*, LYRCallback) {
    const std::string name = static_cast<LYRFrmContextIdNotification*>(n)->GetContextId().CastToCharPtr();
    EventLog::Note(name.empty() ? "no tab" : "tab " + std::string(1, char('a' + (name.back() - '0') % 2)));
  }
};

TEST_F(WindowTest, TabsBringTheirWindowsAlong) {
  const ImmersiveFrame immersive;
  const auto services = LYRNew<LYRAfrFrameLayoutServices>();
  const auto manager = LYRNew<TabManager>();
  const LYRBaseUnknown_var tabs[] = {Object('p'), Object('q')};
  LYRFrmWindow* windows[] = {MakeWindow("a"), MakeWindow("b")};
  for (int i : {0, 1}) {
    context->AddContext(tabs[i].Get());
    context->AddWindowToContext(windows[i], tabs[i].Get());
  }
  // Any editor that is not that of the first window is reported as b, which is enough with two
  // documents.
  const auto current = [&] {
    const LYRFrmEditor* editor = LYRFrmEditor::GetCurrentEditor();
    return !editor ? "none" : editor == windows[0]->GetEditor() ? "a" : "b";
  };
  // Compares the first five characters alone, so whatever is noted after the change of tab does
  // not matter here.
  EXPECT_EQ(After([&] { layout->SetCurrentWindow(windows[0]); }).substr(0, 5), "tab a") << "its tab comes along";
  layout->SetCurrentWindow(windows[1]);
  EXPECT_EQ(After([&] { context->SetCurrentContext(tabs[0].Get()); }), "tab a, told");
  EXPECT_STREQ(current(), "a");
  EXPECT_EQ(layout->GetWindowList(LYRFrmLayout::OfCurrentTab, LYRFrmLayout::AsStored).Size(), 1);

  // The first tab is current, so window b moves there and leaves its former tab empty.
  context->AddWindowToCurrentContext(windows[1]);
  EXPECT_EQ(context->GetContextIdOfFrmWindow(windows[1]), tabs[0].Get()) << "a window stands in one tab";
  context->SetCurrentContext(tabs[1].Get());
  EXPECT_STREQ(current(), "none") << "that tab is empty now";
  EXPECT_EQ(After([&] { context->RemoveContext(tabs[1].Get()); }), "no tab");
  // Window b stands in the first tab now, so it can be current again although the tab it was made
  // for is gone.
  layout->SetCurrentWindow(windows[1]);
  EXPECT_STREQ(current(), "b");
}

TEST_F(WindowTest, MaximizedAreAllOrNone) {
  LYRFrmWindow *a = Open("a"), *b = Open("b"), *c = Open("c");
  // One digit for each of a, b and c: 0 is minimized, 1 is restored, 2 is maximized.
  const auto states = [&] {
    return std::to_string(a->GetWindowMDIState()) + std::to_string(b->GetWindowMDIState()) +
           std::to_string(c->GetWindowMDIState());
  };
  // Each step starts from the state that the one before has left, so their order matters.
  // Maximizing b takes the minimized a along, from 011 to 222, and minimizing a then restores the
  // other two, back to 011. Restoring b there leaves a minimized.
  const struct {
    void (LYRFrmLayout::*arrange)(LYRFrmWindow*);
    LYRFrmWindow* window;
    const char* states;
  } steps[] = {{&LYRFrmLayout::FrmMDIMinimize, a, "011"}, {&LYRFrmLayout::FrmMDIMaximize, b, "222"},
               {&LYRFrmLayout::FrmMDIMinimize, a, "011"}, {&LYRFrmLayout::FrmMDIRestore, b, "011"},
               {&LYRFrmLayout::FrmMDIMaximize, c, "222"}, {&LYRFrmLayout::SetCurrentWindow, a, "222"},
               {&LYRFrmLayout::FrmMDIRestore, b, "111"}};
  for (const auto& step : steps) {
    std::invoke(step.arrange, layout, step.window);
    EXPECT_EQ(states(), step.states);
    // Looking at the first digit is enough for any window of the step, since 2 stands in all
    // places or in none.
    EXPECT_EQ(LYRDlgWidget(step.window)->isMaximized(), step.states[0] == '2');
  }
  ChooseInSystemMenu(c, Qt::Key_X);  // maximize
  EXPECT_EQ(states(), "222");
  ChooseInSystemMenu(c, Qt::Key_R);
  EXPECT_EQ(states(), "111");
  // Minimizing from the restored state concerns c alone.
  ChooseInSystemMenu(c, Qt::Key_N);
  EXPECT_EQ(states(), "110");
}

TEST_F(WindowTest, EndsWhenTheProgramHasTime) {
  LYRFrmEditor* editor = new LYRFrmObjectEditor(MakeDocument());
  LYRFrmWindow *a = MakeWindow("a", editor), *b = MakeWindow("b", editor);
  layout->SetCurrentWindow(a);
  // Watches the object without keeping it alive, so the test can see when it is really destroyed.
  const LYRWeak<LYRFrmWindow> alive(a);
  // The second call finds the window closed already and must not count it again.
  for (int again = 0; again < 2; ++again) a->DeleteWindow();
  EXPECT_EQ(editor->GetWindowCount(), 1);
  EXPECT_EQ(layout->GetCurrentWindow(), b);
  layout->SetCurrentWindow(a);
  EXPECT_EQ(layout->GetCurrentWindow(), b) << "a closed window does not come back";
  // Settling is not enough to destroy the window; that waits for the idle run, so pointers to it
  // hold until then.
  LYRNotifier::Settle();
  EXPECT_TRUE(alive);
  RunIdle();
  EXPECT_FALSE(alive);
}

// Closes a window when it hears an event of another one.
class Closer : public LYRBaseUnknown {
 public:
  Closer(LYRFrmLayout* layout, LYRCallbackEvent event, LYRFrmWindow* victim) : _victim(victim) {
    AddCallback(this, layout, event, &Closer::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    // The victim is forgotten before it is deleted. Deleting it announces events of its own, and
    // one of them could lead back here and close it a second time.
    if (LYRFrmWindow* victim = std::exchange(_victim, nullptr)) victim->DeleteWindow();
  }
  LYRFrmWindow* _victim;
};

TEST_F(WindowTest, WindowsCloseInsideTheEventsOfOthers) {
  for (const LYRCallbackEvent event : {LYRFrmWindow::WINDOW_DEACTIVATED(), LYRFrmWindow::WINDOW_ACTIVATED()}) {
    // Victim 0 is the window being left, victim 1 the one about to become current.
    for (const int victim : {0, 1}) {
      LYRFrmEditor* editor = new LYRFrmObjectEditor(MakeDocument());
      LYRFrmWindow* windows[] = {MakeWindow("a", editor), MakeWindow("b", editor), MakeWindow("c", editor)};
      layout->SetCurrentWindow(windows[0]);
      // Made after a has become current, so the closer does not react to that first activation but
      // only to the change to b.
      const Closer closer(layout, event, windows[victim]);
      After([&] { layout->SetCurrentWindow(windows[1]); });
      RunIdle();
      EXPECT_EQ(layout->GetWindowCount(LYRFrmLayout::All), 2);
      // If b closes while it is entered, a, which was used before, takes over again; c never was
      // current. If a closes, b stays current.
      EXPECT_EQ(layout->GetCurrentWindow(), victim == 1 ? windows[0] : windows[1]) << event;
      Close(editor);
      // Takes the two remaining windows away, so that the next round counts its own three only.
      RunIdle();
    }
  }
}

TEST_F(WindowTest, FollowsItsViewer) {
  LYRFrmWindow* a = MakeWindow("a");
  LYRFrmWindow* b = Open("b");
  auto* former = new LYR3DViewer(a->GetViewerFrame(), "Former", 0, 50, 50);
  auto* viewer = new LYR3DViewer(a->GetViewerFrame(), "Viewer", 0, 50, 50);
  const LayoutEar ear(layout);
  for (LYR3DViewer* each : {former, viewer}) {
    a->SetViewer(each);
    a->SetViewerSelectable(each);
  }
  // Both viewers belonged to the window for a while. From here on a selection in the former one
  // must not bring the window to the front, though it still lies in its frame.
  a->UnsetViewerSelectable(former);
  former->Announce(LYRViewer::VIEWER_SELECTED());
  EXPECT_EQ(layout->GetCurrentWindow(), b);
  // The window becomes current before the viewer does, and those who listen for VIEWER_SELECTED
  // come last, when both are in place.
  EXPECT_EQ(After([&] { viewer->Announce(LYRViewer::VIEWER_SELECTED()); }),
            "WINDOW_DEACTIVATED b, EDITOR_ACTIVATED, WINDOW_ACTIVATED a, VIEWER_ACTIVATED, VIEWER_SELECTED");
  EXPECT_EQ(LYRViewer::GetCurrentViewer(), viewer);
  EXPECT_TRUE(viewer->GetActivity());
  viewer->SetFullScreen(1);
  EXPECT_EQ(After([&] { layout->SetCurrentWindow(b); }), "WINDOW_DEACTIVATED a, EDITOR_ACTIVATED, WINDOW_ACTIVATED b");
  EXPECT_FALSE(viewer->IsFullScreen()) << "b would be below it";
  EXPECT_FALSE(viewer->GetActivity()) << "picks nothing meanwhile";
  // The former viewer is no longer the window's, so its end changes nothing there. When the
  // present one goes, the window has to forget it, and it can still become current without a
  // viewer.
  LYRDialogProtected::Deletion(former);
  EXPECT_EQ(a->GetViewer(), viewer);
  LYRDialogProtected::Deletion(viewer);
  EXPECT_EQ(a->GetViewer(), nullptr);
  EXPECT_EQ(After([&] { layout->SetCurrentWindow(a); }), "WINDOW_DEACTIVATED b, EDITOR_ACTIVATED, WINDOW_ACTIVATED a");
}

// Plays an add-on that draws an action bar, and writes down in which viewer.
class BarDrawer : public LYRBaseUnknown {
 public:
  BarDrawer() { AddCallback(this, Manager::Get(), Manager::ActionBarViewerChanged(), &BarDrawer::OnChanged); }
  typedef LYRAfrActionBarViewerManager Manager;
  // Names the viewer that holds the bar at this moment. OnChanged notes it while the change is
  // being announced, so the manager must have its new answer ready by then.
  static std::string Place() {
    const LYRVizViewer* place = Manager::Get()->GetActionBarVizViewer();
    return place ? place->GetViewer()->GetName().CastToCharPtr() : "nowhere";
  }

 private:
  void OnChanged(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { EventLog::Note(Place()); }
};

TEST_F(WindowTest, AnActionBarFindsItsViewer) {
  LYRFrmWindow *a = MakeWindow("a"), *b = MakeWindow("b");
  for (LYRFrmWindow* each : {a, b}) {
    auto* viewer = new LYR3DViewer(each->GetViewerFrame(), each == a ? "A" : "B", 0, 50, 50);
    each->GetViewerFrame()->Attach4Sides(viewer);
    each->SetViewer(viewer);
  }
  // This makes b differ from a: the bar may not lie in b's own viewer and gets one of its own.
  b->SetImmersiveLayoutFlag(0);
  const BarDrawer drawer;
  BarDrawer::Manager* manager = BarDrawer::Manager::Get();
  EXPECT_EQ(After([&] { layout->SetCurrentWindow(a); }), "A");
  // The second round shows that leaving full screen really restores the former state.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(After([&] { a->GetViewer()->SetFullScreen(1); }), "nowhere");
    EXPECT_EQ(After([&] { a->GetViewer()->SetFullScreen(0); }), "A");
  }
  // In this mode the bar stays during full screen. The change is announced all the same, hence "A"
  // once more.
  manager->SetFullscreenForDesignMode(true);
  EXPECT_EQ(After([&] { a->GetViewer()->SetFullScreen(1); }), "A");
  a->GetViewer()->SetFullScreen(0);

  EXPECT_EQ(After([&] { layout->SetCurrentWindow(b); }), "ActionBarExtractedViewer") << "b keeps its own viewer free";
  const LYRViewer* foot = manager->GetActionBarVizViewer()->GetViewer();
  // The heights are settled with some delay, so they cannot be measured before this.
  LYRNotifier::Settle();
  EXPECT_EQ(foot->GetRectDimensions().height, 100);
  EXPECT_GT(b->GetViewer()->GetRectDimensions().height, 200);
  layout->SetCurrentWindow(a);
  layout->SetCurrentWindow(b);
  // The same pointer as before: the extra viewer is kept while a is current and is not made a
  // second time.
  EXPECT_EQ(manager->GetActionBarVizViewer()->GetViewer(), foot);
  Close(b->GetEditor());
  EXPECT_EQ(BarDrawer::Place(), "A");
  Close(a->GetEditor());
  EXPECT_EQ(BarDrawer::Place(), "nowhere");
}

TEST_F(WindowTest, AuxiliaryWindowsBelongToOneWindow) {
  LYRFrmWindow *a = Open("a"), *b = Open("b");
  layout->FrmMDIRestore(b);
  auto* first = new LYRFrmAuxWindow(a, "first");
  auto* second = new LYRFrmAuxWindow(a, "second");
  auto* viewer = new LYR3DViewer(first->GetViewerFrame(), "Viewer", 0, 50, 50);
  first->SetViewer(viewer);
  const LayoutEar ear(layout);
  // The document window a comes first, then its auxiliary window, noted without a name, and the
  // viewer at the end.
  EXPECT_EQ(After([&] { viewer->Announce(LYRViewer::VIEWER_SELECTED()); }),
            "WINDOW_DEACTIVATED b, EDITOR_ACTIVATED, WINDOW_ACTIVATED a, WINDOW_ACTIVATED, VIEWER_ACTIVATED, VIEWER_SELECTED");
  EXPECT_EQ(a->GetActiveAuxWindow(), first);
  // Working in the system menu activates the second window first, which deactivates the first one,
  // and only then is it minimized.
  EXPECT_EQ(After([&] { ChooseInSystemMenu(second, Qt::Key_N); }), "WINDOW_DEACTIVATED, WINDOW_ACTIVATED, WINDOW_MINIMIZED");
  EXPECT_EQ(After([&] { second->Activate(); }), "WINDOW_ACTIVATED");
  EXPECT_EQ(After([&] {
              PressClose(second);
              // Announced by hand, after the second window has closed, to see which auxiliary
              // windows still listen to their document window.
              a->Announce(LYRFrmWindow::WINDOW_DEACTIVATED());
            }),
            "WINDOW_DELETED, WINDOW_DEACTIVATED, WINDOW_DEACTIVATED a")
      << "only the one that is left hears of it";
  EXPECT_EQ(a->GetActiveAuxWindow(), nullptr);
  first->Activate();
  // Leaving the document also ends the activity of its auxiliary window.
  layout->SetCurrentWindow(b);
  EXPECT_EQ(a->GetActiveAuxWindow(), nullptr);
  const LYRWeak<LYRFrmAuxWindow> alive(first);
  Close(a->GetEditor());
  EXPECT_FALSE(alive);
}

class WindowListTest : public WindowTest {  // the list of windows in the Window menu
 protected:
  WindowListTest() {
    (new LYRWindowChooserHeader("WindowList"))->SetAvailability(~0u, 1);
    // An entry after the list shows that the windows are inserted at the list's place and not at
    // the end of the menu.
    MakeHeader("Behind");
    entries = MakeContainer("WINDOW", {"WindowList", "Behind"});
    entries->RepCreation(new LYRFrmSubMenu(new LYRFrmBarMenu(window), "WINDOW"), LYRCmdAccess::MenuRep);
    list = entries->GetRep()->GetDialog();
  }
  // The menu was created by hand for these entries, so it is also removed by hand, while the
  // frame's window still exists.
  ~WindowListTest() override { entries->RepDeletion(LYRCmdAccess::MenuRep); }

  // Joins the titles of all checked lines without anything between them, so a second mark would
  // show up in the comparison.
  static std::string MarkedIn(const LYRDialog* menu) {
    std::string titles;
    for (int i = 0; LYRDialog* item = menu->GetChild(i); ++i) {
      const auto* line = LYRSysDynamicCast<LYRDlgCheckItem>(item);
      if (line && line->GetState() == LYRDlgCheckOn) titles += line->GetTitle().ConvertToChar();
    }
    return titles;
  }

  LYRHandle<LYRCmdContainer> entries;
  LYRDialog* list = nullptr;
};

TEST_F(WindowListTest, MarksTheAuxiliaryWindowThatIsWorkedIn) {
  LYRFrmWindow* document = Open("a");
  layout->FrmMDIRestore(document);
  for (const char* title : {"front", "side"}) new LYRFrmAuxWindow(document, title);
  const LYRDialog* others = list->GetChild(3);
  After([&] { Click(others->GetChild(0)); });
  EXPECT_EQ(MarkedIn(others), "1 front");
  // The menu counts its children from 0 and the list of windows from 1, so child 0 and number 1
  // are both the front window.
  EXPECT_EQ(window->GetMDIActiveChild(), document->GetAuxWindowList()[1]);
  After([&] { ClickTitle(document->GetAuxWindowList()[2]); });
  EXPECT_EQ(MarkedIn(others), "2 side");
  // Working in the document itself clears the mark in the submenu and leaves the one on the
  // document's line.
  After([&] { ClickTitle(document); });
  EXPECT_EQ(MarkedIn(others), "");
  EXPECT_EQ(MarkedIn(list), "1 a");
  LYRFrmAuxWindow* minimized = document->GetAuxWindowList()[2];
  ChooseInSystemMenu(minimized, Qt::Key_N);
  ASSERT_TRUE(LYRDlgWidget(minimized)->isMinimized());
  // Choosing a minimized window from the menu must also bring it back to its former size.
  After([&] { Click(others->GetChild(1)); });
  EXPECT_FALSE(LYRDlgWidget(minimized)->isMinimized());
}

TEST_F(WindowListTest, OffersNineAndABoxForAll) {
  LYRFrmWindow* second = nullptr;
  for (int count = 1; count <= 12; ++count) {
    LYRFrmWindow* opened = Open(std::to_string(count).c_str());
    if (count == 2) second = opened;
    // With 3 windows there are 1 + 3 + 1 = 5 children. From the tenth on the number stays at 12,
    // because one line for the box stands for all windows after the ninth.
    EXPECT_EQ(list->GetChildCount(), 1 + std::min(count, 10) + 1) << "a line in front, and the entry behind";
    EXPECT_EQ(MarkedIn(list), count > 9 ? "More Windows..." : std::to_string(count) + " " + std::to_string(count));
  }
  Click(list->GetChild(2));
  EXPECT_EQ(layout->GetCurrentWindow(), second);
  // The line is a check item, and a click on the one that is checked must not take the mark away,
  // as its window is still current.
  Click(list->GetChild(2));
  EXPECT_EQ(MarkedIn(list), "2 2") << "the mark stays";

  // Child 0 is the line in front and 1 to 9 are windows, so child 10 opens the box.
  Click(list->GetChild(10));
  const int children = window->GetChildCount();
  Click(list->GetChild(10));
  EXPECT_EQ(window->GetChildCount(), children) << "one box, however often it is asked for";
  auto* box = static_cast<LYRCmdWindowSelector*>(window->GetChild(window->GetChildCount() - 1));
  LYRFrmWindow* last = layout->GetWindowList(0, 0)[12];
  layout->GetWindowList(0, 0)[11]->GetEditor()->Close();
  auto* lines = static_cast<LYRDlgSelectorList*>(box->GetChild(0));
  // The box counts from 0, so this is its twelfth line, made while twelve windows were open.
  // Closing the eleventh has moved that window up one place in the layout, so looking up the place
  // again would miss it.
  lines->SetSelect(11);
  After([&] { box->SendNotification(box, box->GetDiaOKNotification()); });
  EXPECT_EQ(layout->GetCurrentWindow(), last) << "the one that was chosen, though another one has gone";
}

TEST_F(WindowTest, CommandsOfTheWindowMenu) {
  LYRFrmWindow* a = Open("a");
  LYRFrmWindow* b = Open("b");
  // Makes a header whose argument is the name of the action, so one command class serves them all.
  const auto run = [&](const char* action) {
    MakeHeader(action, "LYRFrmWindowCmd", action);
    return After([&] { LYRCommandHeader::StartCommand(action); });
  };
  const auto place = [](LYRFrmWindow* w) { return LYRDlgWidget(w)->geometry(); };
  run("TileWinH");
  // The lower edge of the upper window may not lie below the upper edge of the other: with rows 0
  // to 349 and 350 to 699 that is 349 <= 350. The test leaves open which of the two stands above.
  EXPECT_LE(std::min(place(a).bottom(), place(b).bottom()), std::max(place(a).top(), place(b).top()));
  run("TileWinV");
  EXPECT_LE(std::min(place(a).right(), place(b).right()), std::max(place(a).left(), place(b).left()));
  run("MaximizeWin");
  EXPECT_EQ(a->GetWindowMDIState(), LYRFrmWindowMaximized);
  run("MinimizeWin");
  run("TileWinV");
  EXPECT_EQ(b->GetWindowMDIState(), LYRFrmWindowMinimized) << "nobody would see what he works in";
  run("NewWindow");
  EXPECT_EQ(Titles(), "a b:1 b:2 ");
  // The new window shows the same document as b, stands last in the list and is current at once.
  EXPECT_EQ(layout->GetCurrentWindow(), layout->GetWindowList(0, 0)[3]);
  EXPECT_EQ(layout->GetCurrentWindow()->GetEditor(), b->GetEditor());
  run("DeleteWin");
  // The remaining window of b is alone with its name again and loses its number.
  EXPECT_EQ(Titles(), "a b ");
  run("Unknown");
  EXPECT_EQ(LYRSysGetLastActiveCommand(), nullptr) << "each of them ends";
}

class TreeWindow : public LYRFrmWindow {  // carries out some commands itself
  LYR_CLASS(TreeWindow)
 public:
  explicit TreeWindow(LYRFrmEditor* editor) : LYRFrmWindow("Tree", editor) {}
  void ExecuteCommand(const LYRString& name) override { EventLog::Note(name.CastToCharPtr()); }
};
LYR_DEFINE_CLASS(TreeWindow, LYRFrmWindow)
class TreeViewpoint : public LYRIAfrGraphViewpoint {
  LYR_CLASS(TreeViewpoint)
 public:
  void On() override { EventLog::Note("on"); }
  void Off() override { EventLog::Note("off"); }
};
// The extension is bound by the name of the class, so this text has to agree with the class
// defined above.
LYR_DEFINE_EXTENSION(TreeViewpoint, LYRIAfrGraphViewpoint, "TreeWindow")
LYR_ADAPTER(LYRIAfrGraphViewpoint, TreeViewpoint)

TEST_F(WindowTest, SomeCommandsAreTheAffairOfTheWindow) {
  MakeHeader("Tree", "LYRAfrGraphViewpointCmd")->SetBehavior(LYRCommandHeader::LYRAfrHeaderCheck);
  // The name of the command reaches the header in two ways, here when it is made and below through
  // SetArgument; both must end in the window's ExecuteCommand.
  MakeHeader("Light", "LYRFrmUndefCmd", "Lighting");
  MakeHeader("Text", "LYRFrmUndefCmd")->SetArgument("DepthEffect");
  const auto startAll = [&] {
    return After([&] {
      for (const char* id : {"Tree", "Tree", "Light", "Text"}) table.GetHeader(id, 0)->StartCommand();
    });
  };
  // Without a current window there is nobody to carry the commands out, and starting them must do
  // no harm.
  EXPECT_EQ(startAll(), "");
  auto* tree = new TreeWindow(new LYRFrmObjectEditor(MakeDocument()));
  layout->SetCurrentWindow(tree);
  // The header is a check, so starting Tree twice calls On and then Off.
  EXPECT_EQ(startAll(), "on, off, Lighting, DepthEffect");
}

}  // namespace
