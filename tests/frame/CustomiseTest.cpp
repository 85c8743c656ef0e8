/*
 * Plays a user who drags buttons between toolbars with Qt mouse events, and checks what the next
 * start of the program makes of it. Each RunningFrame stands for one run, so tests about saving
 * put several of them one after the other. Begin opens an editor, enters the workshop and makes
 * the toolbars draggable; Drag moves buttons; End saves and closes the editor. The setting
 * "FrameConfiguration" carries the changes from run to run, and the fixture deletes it after the
 * test. Toolbars are compared as the list of their commands, where "NoCmd" is the place kept in an
 * empty one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <QMouseEvent>
#include <QTest>

#include "LYRAfrAcceleratorManager.h"
#include "LYRAfrDisplay.h"
#include "LYRAfrFlags.h"
#include "LYRAfrLevels.h"
#include "LYRAfrUserCommands.h"
#include "LYRAfrUserToolbars.h"
#include "LYRByUser.h"
#include "LYRCmdRep.h"
#include "LYRCmdStarter.h"
#include "LYRCmdWorkshop.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgQt.h"
#include "LYRFrmEditor.h"
#include "LYRFrmToolBar.h"
#include "LYRMarshalling.h"
#include "LYRPalette.h"
#include "LYRPaletteCustomiser.h"
#include "LYRScopedValue.h"
#include "LYRSettingRepository.h"
#include "LYRWorkbench.h"
#include "LYRWorkbenchServices.h"
#include "PrintTexts.h"
#include "RecordingCommand.h"
#include "RunningFrame.h"

namespace {

// Lets the box take all buttons that are dropped on it: they leave their toolbars.
class TakesAll : public LYRCommand {
 public:
  explicit TakesAll(LYRDialog* box) : LYRCommand(nullptr, "TakesAll") {
    AddAnalyseNotificationCB(box, LYRDialog::GetDragOverNotification(), &TakesAll::OnDragOver);
  }

 private:
  // The effect decides what becomes of the button: a move takes it out of its toolbar, though the
  // box itself does nothing with it.
  void OnDragOver(LYRCommand*, LYRNotification*, void*) { LYRInteractiveApplication::Get()->SetDropEffect(LYRDropMove); }
};

// The user rearranges the toolbars of the workshop "BoxWorkshop" and its workbenches, each of which has one button.
class CustomiseTest : public testing::Test {
 protected:
  CustomiseTest() {  // "BoxWorkshop" begins with its first workbench, not the last used
    LYRSettingRepository::GetRepository("AfrWorkbenches")->DeleteAttr("BoxWorkshop");
  }
  ~CustomiseTest() override {
    // A failed ASSERT leaves a test before End, and the mode is global, so it is switched off here
    // too.
    LYRFrmCustomizeMode = 0;
    LYRSettingRepository::GetRepository("FrameConfig")->DeleteAttr("FrameConfiguration");
  }
  static void Begin() {
    LYRFrmEditor::SetCurrentEditor(new LYRFrmEditor(static_cast<LYRDocument*>(nullptr)));  // has a header table of its own
    RunningFrame::Get()->SetCurrentWorkshop("BoxWorkshop");
    LYRFrmCustomizeMode = 1;
    // Has to follow the change of workshop, which brings the workshop's toolbars. Containers
    // without a palette have no buttons on screen to drag.
    RunningFrame::Get()->ForAllToolbars([](LYRCmdContainer& toolbar) {
      if (toolbar.GetPalette()) toolbar.GetPalette()->SetDragDropMode();
    });
  }
  static void End() {
    LYRFrmCustomizeMode = 0;
    // Saving comes before the editor closes, while the toolbars of the workshop are still there to
    // be read.
    EXPECT_TRUE(LYRAfrUserToolbars(*RunningFrame::Get()).Save());
    LYRFrmEditor::GetCurrentEditor()->Close();
    LYRNotifier::Settle();
  }
  // Returns the first toolbar of that name, or null. Most helpers below use the result unchecked,
  // so they need a toolbar that exists.
  static LYRCmdContainer* Find(const LYRString& name) {
    LYRCmdContainer* found = nullptr;
    RunningFrame::Get()->ForAllToolbars([&](LYRCmdContainer& toolbar) {
      if (!found && toolbar.GetName() == name) found = &toolbar;
    });
    return found;
  }
  static std::string Buttons(const char* toolbar) { return Buttons(Find(toolbar)); }
  // Lists the commands in the order of the buttons, separated by spaces. A child that is no
  // starter, such as an icon box, appears under its own name.
  static std::string Buttons(const LYRCmdContainer* toolbar) {  // their commands
    std::string text;
    for (LYRCmdAccess* child = toolbar->GetChild(); child; child = child->GetNext())
      text += (text.empty() ? "" : " ") + NameOf(child);
    return text;
  }
  // Puts the toolbars back as the program defines them and returns how many of them had been
  // changed.
  static int RestoreAll() {
    int restored = 0;
    RunningFrame::Get()->ForAllToolbars(
        [&](LYRCmdContainer& toolbar) { restored += toolbar.GetPalette() && LYRPaletteCustomiser::Restore(toolbar); });
    return restored;
  }
  static bool IsShown(const char* toolbar) {
    return Find(toolbar)->GetPalette()->GetToolbarFromWeakRef()->GetVisibility() == LYRDlgShown;
  }
  static std::string NameOf(LYRCmdAccess* child) {  // its command, else its own
    const auto* starter = LYRSysDynamicCast<LYRCmdStarter>(child);
    return (starter ? starter->GetCommand() : child->GetName()).CastToCharPtr();
  }
  // Returns the widget of the first button with this command. If there is none the test fails
  // here, and the null makes DragTo give up instead of using it.
  static LYRDialog* Button(const char* toolbar, const char* command) {
    for (LYRCmdAccess* child = Find(toolbar)->GetChild(); child; child = child->GetNext())
      if (NameOf(child) == command) return child->GetRep()->GetDialog();
    ADD_FAILURE() << toolbar << " has no " << command;
    return nullptr;
  }
  // The corner decides the side: a drop at the bottom right lands behind the target, one at (1, 1)
  // before it.
  static void Drag(LYRDialog* button, LYRDialog* onto, bool behind) {
    DragTo(button, onto, [behind](const QRect& size) { return behind ? size.bottomRight() : QPoint(1, 1); });
  }
  // The middle of an icon box means into it, whereas its edges can mean beside it.
  static void DragInto(LYRDialog* button, LYRDialog* group) {
    DragTo(button, group, [](const QRect& size) { return size.center(); });
  }
  // Presses, moves and releases the mouse on the button, while the drop is made to land on the
  // other widget at the place that getPlace picks from its rectangle.
  template <class GetPlace>
  static void DragTo(LYRDialog* button, LYRDialog* onto, GetPlace getPlace) {
    ASSERT_TRUE(button && onto);
    QCoreApplication::processEvents();  // new buttons take their places
    const QPoint place = getPlace(LYRDlgWidget(onto)->rect());
    // Not used again by name: it has to exist before the mouse moves and until the drag is over.
    const LYRDlgDropOn drop(onto, place.x(), place.y());
    // A drop can delete the dragged button within the move below. The guarded pointer then turns
    // null, and there is nothing left to release.
    const QPointer<QWidget> widget = LYRDlgWidget(button);
    QTest::mousePress(widget, Qt::LeftButton, {}, {5, 5});
    // Goes 35 pixels from the press at (5, 5) with the left button held, far enough for Qt to
    // count as a drag and not as a click.
    QMouseEvent move(QEvent::MouseMove, {40, 6}, widget->mapToGlobal(QPointF(40, 6)), Qt::NoButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(widget, &move);
    if (widget) QTest::mouseRelease(widget, Qt::LeftButton, {}, {40, 6});
    LYRNotifier::Settle();
  }
};

TEST_F(CustomiseTest, ButtonsStayWhereTheUserPutThem) {
  {
    RunningFrame frame;
    Begin();
    ASSERT_EQ(Buttons("BoxTools"), "Box");
    Drag(Button("BoxTools", "Box"), Find("BoxLinesTools")->GetPalette()->GetToolbarFromWeakRef(), true);
    EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand Box") << "behind its last button";
    EXPECT_EQ(Buttons("BoxTools"), "NoCmd") << "a place to drop others";
    // The same toolbar is source and target here, so the button changes its place and is not
    // doubled.
    Drag(Button("BoxLinesTools", "Box"), Button("BoxLinesTools", "BoxLinesCommand"), false);
    EXPECT_EQ(Buttons("BoxLinesTools"), "Box BoxLinesCommand");
    // The first real button takes the place of "NoCmd", which disappears.
    Drag(Button("BoxLinesTools", "BoxLinesCommand"), Button("BoxTools", "NoCmd"), false);
    EXPECT_EQ(Buttons("BoxTools"), "BoxLinesCommand");

    // The drop is refused, and BoxLinesCommand stays where it was. The other direction, next, is
    // allowed.
    Drag(Button("BoxTools", "BoxLinesCommand"), Button("Standard", "Undo"), false);
    EXPECT_EQ(Buttons("Standard").find("Box"), std::string::npos) << "the frame's toolbars show in every workshop";
    Drag(Button("Standard", "Undo"), Button("BoxTools", "BoxLinesCommand"), true);
    EXPECT_EQ(Buttons("BoxTools"), "BoxLinesCommand Undo");

    auto* elsewhere = new LYRDlgDialog(frame->GetApplicationDocument(), "Elsewhere");
    elsewhere->SetVisibility(LYRDlgShown);
    TakesAll taker(elsewhere);
    // Box ends in no toolbar at all, so the next run must not bring it back by itself.
    Drag(Button("BoxLinesTools", "Box"), elsewhere, false);
    EXPECT_EQ(Buttons("BoxLinesTools"), "NoCmd");
    End();
  }
  {
    RunningFrame frame;
    // The blanks around the name keep it from matching a part of a longer command. No workshop is
    // open yet: the frame's own toolbar is already as the user left it.
    EXPECT_EQ(Buttons("Standard").find(" Undo "), std::string::npos);
    Begin();
    EXPECT_EQ(Buttons("BoxTools"), "BoxLinesCommand Undo");
    EXPECT_EQ(Buttons("BoxLinesTools"), "NoCmd");
    // The three are BoxTools, BoxLinesTools and Standard, which lost Undo.
    EXPECT_EQ(RestoreAll(), 3);
    EXPECT_EQ(Buttons("BoxTools"), "Box");
    EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand");
    End();
    // With all toolbars restored, End has nothing to save and leaves no preferences behind.
    EXPECT_FALSE(frame->GetPreferences());
  }
}

// A workshop's toolbar goes on taking commands of its workshop when its first button is a command of the frame.
TEST_F(CustomiseTest, AChangedToolbarTakesTheCommandsOfItsWorkshopAtTheNextStart) {
  {
    RunningFrame frame;
    Begin();
    Drag(Button("Standard", "Undo"), Button("BoxTools", "Box"), true);
    End();
  }
  RunningFrame frame;
  Begin();
  Drag(Button("BoxLinesTools", "BoxLinesCommand"), Button("BoxTools", "Undo"), true);
  EXPECT_EQ(Buttons("BoxTools"), "Box Undo BoxLinesCommand");
  // Now Undo, a command of the frame, comes first. Moving Box away and back shows that the toolbar
  // still accepts commands of the workshop: "Undo BoxLinesCommand", then "Undo Box
  // BoxLinesCommand".
  Drag(Button("BoxTools", "Undo"), Button("BoxTools", "Box"), false);
  Drag(Button("BoxTools", "Box"), Button("BoxLinesTools", "NoCmd"), true);
  Drag(Button("BoxLinesTools", "Box"), Button("BoxTools", "Undo"), true);
  EXPECT_EQ(Buttons("BoxTools"), "Undo Box BoxLinesCommand");
  // Box may return to its own workshop's toolbar but still not enter one of the frame.
  Drag(Button("BoxTools", "Box"), Button("Standard", "Cut"), true);
  EXPECT_THAT(Buttons("Standard"), testing::Not(testing::HasSubstr("Box")));
  End();
}

TEST_F(CustomiseTest, AToolbarThatHeCannotRearrangeKeepsWhatHeDragsElsewhere) {
  RunningFrame frame;
  Begin();
  // Kept to compare the whole toolbar afterwards: the drag gives BoxTools a copy and takes nothing
  // away.
  const std::string view = Buttons("VIEW");
  Drag(Button("VIEW", "Reframe"), Button("BoxTools", "Box"), true);
  EXPECT_EQ(Buttons("BoxTools"), "Box Reframe");
  EXPECT_EQ(Buttons("VIEW"), view);
  End();
}

// Another program of the user saves while this one runs.
TEST_F(CustomiseTest, EachProgramKeepsTheToolbarsThatItHasChanged) {
  LYRSettingRepository* settings = LYRSettingRepository::GetRepository("FrameConfig");
  const std::filesystem::path saved = std::string(getenv("HOME")) + "/.config/Dravo/FrameConfig.json",
                              theirs = saved.string() + ".theirs";
  {
    // This run makes the file that the other program will save. It is then put aside.
    RunningFrame other;
    Begin();
    Drag(Button("Standard", "Undo"), Button("BoxLinesTools", "BoxLinesCommand"), true);
    Drag(Button("Standard", "Cut"), Button("BoxTools", "Box"), true);
    End();
  }
  std::filesystem::copy_file(saved, theirs);
  // Removed from memory and from the file, so that the next run starts with unchanged toolbars.
  settings->DeleteAttr("FrameConfiguration");
  settings->SaveRepository();
  {
    RunningFrame frame;
    Begin();
    // Replaces the file while this run is going on, as a save by the other program would. This run
    // has read its settings before and knows nothing of it.
    std::filesystem::rename(theirs, saved);
    Drag(Button("Standard", "Redo"), Button("BoxTools", "Box"), true);
    End();
    Begin();
    // The running program goes on showing its own state; what the other one saved appears only at
    // the next start.
    EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand");
    End();
  }
  RunningFrame frame;
  Begin();
  // Both runs changed BoxTools, from "Box" to "Box Redo" here and to "Box Cut" there, and the
  // saved toolbar holds both additions. BoxLinesTools was changed only by the other run and is
  // taken as it is.
  EXPECT_EQ(Buttons("BoxTools"), "Box Redo Cut");
  EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand Undo");
  for (const char* moved : {" Undo ", " Redo ", " Cut "})
    EXPECT_THAT(Buttons("Standard"), testing::Not(testing::HasSubstr(moved)));
  End();
}

TEST_F(CustomiseTest, WhatHeHasChangedStaysWhenTheProgramEndsMeanwhile) {
  {
    RunningFrame frame;
    Begin();
    Drag(Button("Standard", "Undo"), Button("BoxTools", "Box"), true);
    // Closes the editor without End, so nothing in the test asks for a save; the change has to be
    // kept by the program itself.
    LYRFrmEditor::GetCurrentEditor()->Close();
  }
  // End did not run, so the mode is still on and would be seen by the next frame while it starts.
  LYRFrmCustomizeMode = 0;
  RunningFrame frame;
  Begin();
  EXPECT_EQ(Buttons("BoxTools"), "Box Undo");
  End();
}

TEST_F(CustomiseTest, AChangedToolbarLeavesTheNewBarsWithItsWorkshop) {
  {
    RunningFrame frame;
    Begin();
    Drag(Button("Standard", "Undo"), Button("BoxTools", "Box"), true);
    End();
  }
  // From here the frame shows the new bars, in which a toolbar of the workshop is a section.
  LYRAfrSetLevel("Look", 1);
  {
    RunningFrame frame;
    Begin();
    // Found by the toolbar's name. The pointer stays valid through RestoreAll, which changes the
    // section in place.
    const LYRCmdContainer* section = frame->GetContainer("BoxTools");
    ASSERT_TRUE(section);
    EXPECT_EQ(Buttons(section), "Box Undo");
    RestoreAll();
    EXPECT_EQ(Buttons(section), "Box") << "at once";
    EXPECT_FALSE(frame->GetContainer("AfrActionBarCtn")->GetChild("Standard")) << "a toolbar of the other look";
    // Leaves the workshop, and its sections must go with it.
    frame->SetCurrentWorkshop(nullptr, 0);
    EXPECT_FALSE(frame->GetContainer("BoxTools"));
    End();
  }
  // The next run has the toolbars again. Only what the new bars showed was restored there, so
  // Standard still lacks Undo.
  LYRResetFrameitf();
  RunningFrame frame;
  Begin();
  EXPECT_THAT(Buttons("Standard"), testing::Not(testing::HasSubstr(" Undo "))) << "as he had left it there";
  End();
}

// Makes a toolbar with one Undo button and a view at the top. The persistence says whether the
// user or code has made it. The starter's name begins with the toolbar's, so that two of them
// differ.
LYRCmdContainer* MakeContainer(const char* name, LYRCmdAccess::Persistence persistence) {
  auto* toolbar = new LYRCmdContainer(name, persistence);
  auto* undo = new LYRCmdStarter(LYRString(name) + "Undo", persistence);
  undo->SetCommand("Undo");
  toolbar->AddChild(undo);
  toolbar->AddView(0, LYRCmdContainer::Top);
  return toolbar;
}

TEST_F(CustomiseTest, AToolbarOfTheUsersOwnWorkbenchTakesAllCommands) {
  RunningFrame frame;
  Begin();
  CreateUserWorkbench("Mine", "Mine", "", "")->AddChild(MakeContainer("MyTools", LYRCmdAccess::User));
  // Only the toolbars of the current workbench have buttons on screen, so the drag needs this
  // change first.
  LYRWorkbench::DoTransition("Mine");
  Drag(Button("BoxTools", "Box"), Button("MyTools", "Undo"), true);
  EXPECT_EQ(Buttons("MyTools"), "Undo Box");
  End();
  // The fixture cleans up only the toolbars' setting, so a workbench made by a test has to be
  // removed by it.
  LYRWorkbench::DestroyUserWorkbench("Mine");
}

TEST_F(CustomiseTest, AWorkbenchThatCodeMakesIsThereAtTheNextStart) {
  {
    RunningFrame frame;
    Begin();
    // The workbench is made outside the mode, as an add-on would do it, and must be kept all the
    // same.
    LYRFrmCustomizeMode = 0;
    LYRCmdWorkbench* mine = CreateUserWorkbench("Mine", "Mine", "", "");
    mine->AddChild(MakeContainer("MyTools", LYRCmdAccess::User));
    // The idle time is when the new workbench gets written, long before the program ends.
    LYRApplication::MainApplication()->RunIdle();
    EXPECT_TRUE(LYRSettingRepository::GetRepository("FrameConfig")->IsPresent("FrameConfiguration")) << "the program may crash";
    // Added after that first save and marked as made by code, so a later save has to pick it up.
    mine->AddChild(MakeContainer("MoreTools", LYRCmdAccess::Code));
    mine->SetMenu(new LYRCmdContainer("MenuBar", LYRCmdAccess::Code));
    mine->GetMenu()->AddChild(MakeContainer("MyMenu", LYRCmdAccess::Code));
    // Closes without End, so that no explicit save hides whether the program keeps the workbench
    // by itself.
    LYRFrmEditor::GetCurrentEditor()->Close();
    LYRNotifier::Settle();
  }
  RunningFrame frame;
  Begin();
  LYRWorkbench::DoTransition("Mine");
  EXPECT_TRUE(Find("MyTools"));
  EXPECT_TRUE(Find("MoreTools")) << "which came later, and does not say whose it is";
  EXPECT_TRUE(l_LYRApplicationFrame::GetFrameMenu()->GetChild("MyMenu"));
  End();
  LYRWorkbench::DestroyUserWorkbench("Mine");
}

TEST_F(CustomiseTest, OnlyWhatCanBeDraggedIsMadeSensitive) {
  RunningFrame frame;
  Begin();
  // Makes the command unavailable. Its menu entry must be greyed, but its toolbar button must
  // still react to the mouse, or it could not be dragged.
  LYRCommandHeader::GetHeaderFromList("Box", 0)->BecomeUnavailable();
  LYRWorkbench::DoTransition("BoxFaces");  // makes menus and toolbars anew
  auto* menu = static_cast<LYRCmdContainer*>(l_LYRApplicationFrame::GetFrameMenu()->GetChild("Boxes"));
  EXPECT_EQ(menu->GetChild("Box")->GetRep()->GetDialog()->GetSensitivity(), LYRDlgInsensitive);
  EXPECT_EQ(Button("BoxTools", "Box")->GetSensitivity(), LYRDlgSensitive);
  End();
}

TEST_F(CustomiseTest, ACommandOfAnotherWorkbenchIsThereAtTheNextStart) {
  {
    RunningFrame frame;
    Begin();
    // BoxFacesCommand belongs to a workbench that is not current, so its header has to be loaded
    // before a button can name it.
    frame->GetCurrentWorkshop()->LoadWorkbenches();
    auto* button = new LYRCmdStarter("MyButton", LYRCmdAccess::User);
    button->SetCommand("BoxFacesCommand");
    // Marks the toolbar as the user's along with its new button, since no drag does that here.
    Find("BoxLinesTools")->SetPersistence(LYRCmdAccess::User);
    Find("BoxLinesTools")->AddChild(button);
    End();
  }
  RunningFrame frame;
  new LYRCommandHeader("BoxFacesCommand", 1);  // an empty header: a menu entry makes one for a command not declared yet
  Begin();
  EXPECT_EQ(Button("BoxLinesTools", "BoxFacesCommand")->GetTitle(), "BoxFacesCommand");
  // The empty header has been filled with the class to start, though nobody has entered BoxFaces
  // in this run.
  EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("BoxFacesCommand", 0)->GetStarted(), "RecordingCommand");
  End();
}

TEST_F(CustomiseTest, AShortcutOfTheUserStartsACommandOfAnotherWorkbench) {
  LYRSettingRepository* shortcuts = LYRSettingRepository::GetRepository("AfrCommandsAccelerators");
  // Stored before the frame starts, as a shortcut from an earlier run would be.
  shortcuts->Set("BoxFacesCommand", LYRString("Ctrl+J"));
  LYRAfrAcceleratorManager::Destroy();  // the next one reads the shortcuts anew
  {
    RunningFrame frame;
    new LYRCommandHeader("BoxFacesCommand", 1);  // an empty header, as a menu entry makes it
    Begin();
    // The header behind a shortcut is completed in idle time, not when the workshop opens.
    LYRApplication::MainApplication()->RunIdle();
    EXPECT_EQ(LYRCommandHeader::GetHeaderFromList("BoxFacesCommand", 0)->GetStarted(), "RecordingCommand");
    End();
  }
  // Neither this setting nor the manager that has read it is reset by the fixture, so later tests
  // would still have the shortcut.
  shortcuts->DeleteAttr("BoxFacesCommand");
  LYRAfrAcceleratorManager::Destroy();
}

// Also after the user has hidden it and shown it again in the list of toolbars.
TEST_F(CustomiseTest, AnEmptyToolbarShowsOnlyWhileTheUserCustomises) {
  RunningFrame frame;
  Begin();
  Drag(Button("BoxTools", "Box"), Button("BoxLinesTools", "BoxLinesCommand"), true);
  ASSERT_EQ(Buttons("BoxTools"), "NoCmd");
  // Both inner loops end with showing the toolbar. In mode 0 it must stay hidden all the same, and
  // in mode 1 it must appear.
  for (const int mode : {0, 1}) {
    LYRFrmCustomizeMode = mode;
    for (const bool shown : {false, true}) LYRAfrDisplay::Show(Find("BoxTools"), shown);
    EXPECT_EQ(IsShown("BoxTools"), mode);
    for (const int shown : {0, 1}) Find("BoxTools")->SetVisibility(shown);
    EXPECT_EQ(IsShown("BoxTools"), mode) << "by an add-on";
  }
  LYRFrmCustomizeMode = 0;
  ASSERT_TRUE(IsShown("BoxLinesTools"));
  // Outside the mode, taking out the last command hides the toolbar at once. "NoCmd" remains in it
  // as the place for later drops.
  for (const char* command : {"BoxLinesCommand", "Box"}) LYRPaletteCustomiser::RemoveCommand(*Find("BoxLinesTools"), command);
  EXPECT_EQ(Buttons("BoxLinesTools"), "NoCmd");
  EXPECT_FALSE(IsShown("BoxLinesTools")) << "an add-on has removed the last command";
  End();
}

// The user can drop commands into an icon box, also after its toolbar has changed.
TEST_F(CustomiseTest, AnIconBoxTakesCommands) {
  RunningFrame frame;
  Begin();
  auto* place = new LYRCmdStarter("Place", LYRCmdAccess::User);
  place->SetCommand("NoCmd");
  auto* box = new LYRCmdContainer("IconBox", LYRCmdAccess::User);
  box->AddChild(place);
  // Changes the toolbar after Begin has made it draggable, so the icon box has to join in by
  // itself.
  Find("BoxTools")->BeginTransaction();
  Find("BoxTools")->AddChild(box);
  Find("BoxTools")->EndTransaction();
  LYRPalette* toolbar = Find("BoxTools")->GetPalette();
  // Ends with mode 1, which the drags below need.
  for (const int mode : {0, 1}) {
    LYRFrmCustomizeMode = mode;
    mode ? toolbar->SetDragDropMode() : toolbar->UnsetDragDropMode();
    EXPECT_EQ(box->GetRep()->GetDialog()->GetVisibility() == LYRDlgShown, mode) << "empty, it is only a place to drop some";
  }
  // Reads the box itself, since Buttons shows it only by its name. The cast holds because the box
  // contains nothing but starters.
  const auto commands = [box] {
    std::string text;
    for (LYRCmdAccess* child = box->GetChild(); child; child = child->GetNext())
      text += std::string(text.empty() ? "" : " ") + static_cast<LYRCmdStarter*>(child)->GetCommand().CastToCharPtr();
    return text;
  };
  // As long as the box holds only "NoCmd", a drop at its edge goes into it.
  Drag(Button("BoxLinesTools", "BoxLinesCommand"), box->GetRep()->GetDialog(), true);
  EXPECT_EQ(commands(), "BoxLinesCommand") << "in the place that was kept for it";
  // With a command in the box the same edge means behind it, in the toolbar. Only the middle, as
  // in the next drag, still leads into the box.
  Drag(Button("Standard", "Undo"), box->GetRep()->GetDialog(), true);
  EXPECT_EQ(Buttons("BoxTools"), "Box IconBox Undo");
  DragInto(Button("BoxTools", "Undo"), box->GetRep()->GetDialog());
  EXPECT_EQ(commands(), "BoxLinesCommand Undo");
  End();
}

TEST_F(CustomiseTest, AnIconBoxWaitsForItsCommands) {
  RunningFrame frame;
  Begin();
  // Adds an icon box with these commands to BoxTools and tells whether it got a widget. The list
  // must not be empty, as its first command names the box.
  const auto shows = [](std::initializer_list<const char*> commands) {
    auto* box = new LYRCmdContainer(*commands.begin(), LYRCmdAccess::User);
    for (const char* command : commands) {
      auto* starter = new LYRCmdStarter(command, LYRCmdAccess::User);
      starter->SetStoredCommand(command);
      box->AddChild(starter);
    }
    Find("BoxTools")->AddChild(box);
    return box->GetRep() != nullptr;
  };
  // One known command is enough to show the box, even if another is still missing.
  EXPECT_TRUE(shows({"Undo", "CommandOfAnAddon"}));
  EXPECT_FALSE(shows({"CommandOfAnAddon"})) << "an empty button";
  End();
}

TEST_F(CustomiseTest, ButtonsOfWorkbenchesLeadThereAndShowWhereTheUserIs) {
  constexpr const char* kWorkbenches[] = {"BoxLines", "BoxFaces"};
  RunningFrame frame;
  Begin();
  // Without this the clicks below would be taken for customising and would not start anything.
  LYRFrmCustomizeMode = 0;
  // The header that leads to a workbench has the workbench's name with "Hdr" behind it, such as
  // "BoxLinesHdr".
  const auto idOf = [](const char* workbench) { return LYRString(workbench) + "Hdr"; };
  for (const char* workbench : kWorkbenches) {
    auto* starter = new LYRCmdStarter(workbench, LYRCmdAccess::User);
    starter->SetCommand(idOf(workbench));
    Find("BoxTools")->AddChild(starter);
  }
  const auto button = [&](const char* workbench) { return Button("BoxTools", idOf(workbench).CastToCharPtr()); };
  // Checks both buttons, so that the old one has to come up when the new one goes down.
  const auto expectOn = [&](const char* current) {
    for (const char* workbench : kWorkbenches)
      EXPECT_EQ(static_cast<LYRDlgCheckButton*>(button(workbench))->GetState() == LYRDlgCheckOn, workbench == LYRString(current));
  };
  expectOn(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName().CastToCharPtr());
  // BoxFaces comes twice, so that a button is also pressed again after it has been left.
  for (const char* chosen : {"BoxFaces", "BoxLines", "BoxFaces"}) {
    LYRApplication::RunEvent([&] { QTest::mouseClick(LYRDlgWidget(button(chosen)), Qt::LeftButton); });
    LYRNotifier::Settle();
    EXPECT_EQ(frame->GetCurrentWorkshop()->GetCurrentWorkbenchName(), chosen);
    expectOn(chosen);
  }
  // Leaves the workshop and returns to it, which makes the buttons anew; they have to show the
  // workbench without any change of it.
  for (const char* workshop : {"", "BoxWorkshop"}) frame->SetCurrentWorkshop(workshop);
  expectOn("BoxFaces");
  End();
}

// The button of the header "Select" is an icon box that the header makes itself: it is no container of the toolbar.
TEST_F(CustomiseTest, AButtonThatShowsAnIconBoxMovesLikeTheOthers) {
  RunningFrame frame;
  Begin();
  auto* select = new LYRCmdStarter("Select", LYRCmdAccess::User);
  select->SetCommand("SelectHeader");
  Find("BoxTools")->AddChild(select);
  // Switched on again because the button was added after Begin had done so for the others.
  Find("BoxTools")->GetPalette()->SetDragDropMode();
  const auto item = [](const char* toolbar) {
    return Button(toolbar, "SelectHeader")->GetChild(0);
  };  // the pointer is on a button inside the icon box
  Drag(item("BoxTools"), Button("BoxLinesTools", "BoxLinesCommand"), true);
  EXPECT_EQ(Buttons("BoxTools"), "Box");
  EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand SelectHeader");
  // Dropped on itself, the button stays where it is.
  Drag(item("BoxLinesTools"), Button("BoxLinesTools", "SelectHeader"), true);
  Drag(Button("BoxTools", "Box"), Button("BoxLinesTools", "SelectHeader"), false);
  EXPECT_EQ(Buttons("BoxLinesTools"), "BoxLinesCommand Box SelectHeader");

  auto* group = new LYRCmdContainer("Group", LYRCmdAccess::User);
  group->AddChild(new LYRCmdStarter("NoCmd", LYRCmdAccess::User));  // "NoCmd" keeps a place for dropped buttons
  // Inserting behind null puts the group first.
  Find("BoxLinesTools")->InsertBehind(group, nullptr);
  Find("BoxLinesTools")->GetPalette()->SetDragDropMode();
  // The group holds only "NoCmd" and would take a plain button here, but this one lands behind it
  // in the toolbar.
  Drag(item("BoxLinesTools"), group->GetRep()->GetDialog(), true);
  EXPECT_EQ(Buttons("BoxLinesTools"), "Group SelectHeader BoxLinesCommand Box") << "it would not show in the group";

  auto* elsewhere = new LYRDlgDialog(frame->GetApplicationDocument(), "Elsewhere");
  elsewhere->SetVisibility(LYRDlgShown);
  TakesAll taker(elsewhere);
  Drag(item("BoxLinesTools"), elsewhere, false);
  EXPECT_EQ(Buttons("BoxLinesTools"), "Group BoxLinesCommand Box");
  End();
}

TEST_F(CustomiseTest, CommandsOfTheUserLastUntilHeDeletesThem) {
  LYRString id;
  {
    RunningFrame frame;
    Begin();
    auto* source = new LYRCommandHeader("Paint", "RecordingCommand", "red", 1);
    // Makes a command with the class of the source but its own title and argument, and an ID that
    // is only known from the result.
    LYRCommandHeader* oak = LYRAfrUserCommands(*frame.Get()).Add(*source, "Oak", "A0522D");
    id = oak->GetID();
    // Until the end of the block, changes count as the user's, so that the shortcut is stored as
    // his.
    const LYRScopedValue<bool> byUser(LYRByUser, true);
    oak->SetAccelerator("F6");
    Find("BoxTools")->SetPersistence(LYRCmdAccess::User);
    auto* button = new LYRCmdStarter("OakButton", LYRCmdAccess::User);
    button->SetCommand(id);
    Find("BoxTools")->AddChild(button);
    End();
  }
  {
    RunningFrame frame;
    EXPECT_TRUE(LYRCommandHeader::GetHeaderFromList(id, 0)) << "without a document, too";
    Begin();
    LYRCommandHeader* oak = LYRCommandHeader::GetHeaderFromList(id, 0);
    ASSERT_TRUE(oak);
    // The original appears only now, in a run that already has its copy.
    new LYRCommandHeader("Paint", "RecordingCommand", "red", 1);
    EXPECT_EQ(oak->GetTitle(), "Oak");
    EXPECT_EQ(oak->GetAccelerator(), "F6");
    EXPECT_EQ(Buttons("BoxTools"), "Box " + std::string(id.CastToCharPtr()));
    EventLog::Take();
    LYRApplication::RunEvent([oak] { oak->StartCommand(); });
    // The argument shows that the copy starts with its own value and not with the "red" of its
    // original.
    EXPECT_THAT(EventLog::Take(), testing::HasSubstr("A0522D"));

    // A copy can be copied in turn, and removing either of them leaves the other alone.
    const LYRString second = LYRAfrUserCommands(*frame.Get()).Add(*oak, "Elm", "")->GetID();
    EXPECT_TRUE(LYRAfrUserCommands(*frame.Get()).Remove(second));
    EXPECT_TRUE(LYRAfrUserCommands(*frame.Get()).Remove(id));
    EXPECT_FALSE(LYRAfrUserCommands(*frame.Get()).Remove(id));
    // Removing the command also took its button, its header and, as checked below, its shortcut.
    // No empty setting stays behind the last one.
    EXPECT_EQ(Buttons("BoxTools"), "Box");
    EXPECT_FALSE(LYRCommandHeader::GetHeaderFromList(id, 0));
    EXPECT_FALSE(LYRSettingRepository::GetRepository("FrameConfig")->IsPresent("FrameCommands"));
    EXPECT_FALSE(LYRSettingRepository::GetRepository("AfrCommandsAccelerators")->IsPresent(id));
    End();
  }
}

// A copy does nothing where its original is not available: the command may need a document of a certain type.
TEST_F(CustomiseTest, ACopyOfACommandStartsWhereTheCommandIs) {
  LYRString id;
  {
    RunningFrame frame;
    Begin();
    id = LYRAfrUserCommands(*frame.Get()).Add(*LYRCommandHeader::GetHeaderFromList("BoxLinesCommand", 0), "Mine", "")->GetID();
    End();
  }
  RunningFrame frame;
  LYRCommandHeader* withoutDocument = LYRCommandHeader::GetHeaderFromList(id, 0);
  ASSERT_TRUE(withoutDocument);
  // The original exists by name but has nothing to start, so the copy has to report a failure and
  // not just stay silent.
  new LYRCommandHeader("BoxLinesCommand", 1);  // an empty header, as a menu entry makes it
  const auto ear = LYRNew<HeaderEar>(withoutDocument);
  EventLog::Take();
  LYRApplication::RunEvent([&] { withoutDocument->StartCommand(); });
  EXPECT_EQ(EventLog::Take(), "header CommandFailed");
  // Opening the workshop makes the original available, and the same ID now starts it.
  Begin();
  LYRApplication::RunEvent([&] { LYRCommandHeader::StartCommand(id); });
  EXPECT_NE(EventLog::Take(), "");
  // The fixture does not delete the user's commands, so the copy would turn up in later tests.
  EXPECT_TRUE(LYRAfrUserCommands(*frame.Get()).Remove(id));
  End();
}

// A damaged setting: the access that follows the workshop is the workshop itself.
TEST(Customisation, ATreeThatHoldsItselfIsRefused) {
  const QByteArray bytes = QByteArray::fromBase64("cjIAAAB0DgAAAExZUkNtZFdvcmtzaG9wchoAAAB0DAAAAExZUkNtZEFjY2Vzc2EEAAAAAAAAAA==");
  const auto workshop = LYRNew<LYRCmdWorkshop>("Preferences", LYRCmdAccess::Default);
  LYRArchive archive(LYRBinary(bytes.constData(), size_t(bytes.size())));
  // Declared before the reading begins, so that what it reports falls into the lifetime of this
  // object.
  LYRCheckReports reports;
  LYRMarshallableCorba_var(workshop)->Unmarshal(archive, workshop.Get());
  // The archive is marked as unsound and the link is not made. A workshop that followed itself
  // would keep the loops over GetNext from ending.
  EXPECT_FALSE(archive.IsSound());
  EXPECT_EQ(workshop->GetNext(), nullptr);
}

}  // namespace
