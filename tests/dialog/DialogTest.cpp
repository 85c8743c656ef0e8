/*
 * Builds small trees of dialogs and compares what listeners hear with what the Qt widgets behind
 * them show. Most tests act through the dialogs' own calls or through QTest, and then compare a
 * text in which an Ear or a Mourner has collected the notifications. Some work is done only when
 * the event loop runs, so a check before processEvents and one after it may rightly differ. The
 * catalog path, the palette and the busy cursor belong to the whole process, so the tests that
 * change them also put them back.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <QApplication>
#include <QFileDialog>
#include <QLineEdit>
#include <QListView>
#include <QPushButton>
#include <QTest>
#include <QToolButton>
#include <span>

#include "Ear.h"
#include "LYRCreation.h"
#include "LYRDlgButtons.h"
#include "LYRDlgCard.h"
#include "LYRDlgCombo.h"
#include "LYRDlgDialog.h"
#include "LYRDlgDocument.h"
#include "LYRDlgEditor.h"
#include "LYRDlgFile.h"
#include "LYRDlgLists.h"
#include "LYRDlgNotify.h"
#include "LYRDlgPlainControls.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgQt.h"
#include "LYRDlgStyleQt.h"
#include "LYRInteractiveApplication.h"
#include "LYRReset.h"
#include "PrintTexts.h"
#include "PrivateHome.h"

namespace {

// The end of a widget

class Mourner : public LYRCommand {
 public:
  Mourner() : LYRCommand(nullptr, "Mourner") {}
  // Several dialogs may be watched by one Mourner. They all add to the same text, so `heard` also
  // keeps the order in which they end.
  void Watch(LYRDialog* dialog) { AddCallback(this, dialog, LYRCommand::Delete(), &Mourner::Hear); }
  std::string heard;

 private:
  void Hear(LYRCallbackEvent, void* publisher, LYRNotification*, void*, LYRCallback) {
    // The publisher arrives untyped. The cast relies on Watch subscribing to dialogs and to
    // nothing else.
    auto* dialog = static_cast<LYRDialog*>(publisher);
    // The child count is read while the dialog is ending, so "Box1" proves that its one child
    // still existed at that moment.
    heard += dialog->GetName().CastToCharPtr() + std::to_string(dialog->GetChildCount()) + " ";
  }
};

// Ends the same tree in three ways and expects the same order from each: a parent is heard while
// it still has its children, then they follow in the order of their creation. Frame tells 2
// children, since Taken has left its list, yet Taken ends with Frame because Frame is still its
// father.
TEST(Dialogs, EndWholeThenChildrenInOrder) {
  for (int way = 0; way < 3; ++way) {
    Mourner mourner;
    auto* box = new LYRDlgDialog(nullptr, "Box");
    auto* frame = new LYRDlgFrame(box, "Frame");
    auto* taken = new LYRDlgLabel(frame, "Taken");
    auto* a = new LYRDlgLabel(frame, "A");
    auto* b = new LYRDlgLabel(frame, "B");
    for (LYRDialog* dialog : std::initializer_list<LYRDialog*>{box, frame, taken, a, b}) mourner.Watch(dialog);
    // Taking the label out of the child list does not change its father. A moves up to index 0 and
    // B to 1, so index 2 gives null.
    taken->Reparent(nullptr);
    EXPECT_EQ(frame->GetChild(0), a);
    EXPECT_EQ(frame->GetChild(2), nullptr);
    EXPECT_EQ(taken->GetFather(), frame);
    // Lets the last check ask whether the box has ended without touching the box itself.
    const LYRWeak<LYRDlgDialog> alive(box);
    switch (way) {
      case 0:
        LYRDialogProtected::Deletion(box);
        break;
      case 1:
        box->Release();
        break;
      case 2:
        // The delayed way must not end anything before the event loop runs, so nothing has been
        // heard at the next line.
        box->RequestDelayedDestruction();
        EXPECT_EQ(mourner.heard, "");
        QCoreApplication::processEvents();
        break;
    }
    EXPECT_EQ(mourner.heard, "Box1 Frame2 Taken0 A0 B0 ");
    EXPECT_FALSE(alive);
  }
}

// A move takes two steps, out of the old parent and into the new one. Children, listeners and the
// visibility asked of each child must survive both.
TEST(Dialogs, MoveToAnotherParentWithAllTheyHave) {
  Ear ear;
  auto* first = new LYRDlgDialog(nullptr, "First");
  auto* second = new LYRDlgDialog(nullptr, "Second");
  for (LYRDlgDialog* box : {first, second}) box->SetVisibility(LYRDlgShown);
  auto* frame = new LYRDlgFrame(first, "Frame");
  auto* button = new LYRDlgPushButton(frame, "Button");
  auto* hidden = new LYRDlgPushButton(frame, "Hidden");
  hidden->SetVisibility(LYRDlgHidden);
  ear.Listen(button, {LYRDlgPushButton::GetPushBActivateNotification()});
  frame->Reparent(nullptr);
  // Without a parent the frame does not show, and so its button does not either, although nobody
  // has hidden it.
  EXPECT_FALSE(LYRDlgWidget(button)->isVisible());
  frame->Reparent(second);
  // The old box ends after the move, so the checks below would fail if the frame were still tied
  // to it.
  LYRDialogProtected::Deletion(first);
  EXPECT_EQ(second->GetChild(0), frame);
  EXPECT_EQ(button->GetFatherWindow(), second);
  EXPECT_TRUE(LYRDlgWidget(button)->isVisible());
  // Showing the frame in its new box must not bring up a child that was hidden on purpose.
  EXPECT_FALSE(LYRDlgWidget(hidden)->isVisible());
  QTest::mouseClick(LYRDlgWidget(button), Qt::LeftButton);
  EXPECT_EQ(ear.Take(), "Button PushBActivate");
}

TEST(Dialogs, TellChangesOfTheirAskedVisibilityOnly) {
  Ear ear;
  auto* box = new LYRDlgDialog(nullptr, "Box");
  auto* label = new LYRDlgLabel(box, "Label");
  ear.Listen(label, {LYRDialog::GetVisibilityNotification()});
  // A label counts as shown from the start, so this call changes nothing. Showing the box makes
  // the label appear on the screen, but what was asked of the label stays the same.
  label->SetVisibility(LYRDlgShown);
  box->SetVisibility(LYRDlgShown);
  EXPECT_EQ(ear.Take(), "");
  label->SetVisibility(LYRDlgHidden);
  // Repeats the call before it, so two calls give one notification.
  label->SetVisibility(LYRDlgHidden);
  EXPECT_EQ(ear.Take(), "Label Visibility");
}

// Texts and icons from catalogs

struct Catalogs : testing::Test {
  TestFolder folder;
  // Member initialisers run before the constructor body, so this reads the path before Use
  // replaces it. getenv returns null for an unset variable, and a std::string must not be built
  // from null.
  const std::string before = getenv("LYRMsgCatalogPath") ? getenv("LYRMsgCatalogPath") : "";
  Catalogs() {
    // Both catalogs have a title for Name, so a test can tell which of them was used. The
    // ampersand is there because Qt would take a single one for a mnemonic mark.
    folder.Write("Camera.msg", "Camera.Title = Camera\nName.Title = R&D name\nCancel.Title = Leave\n");
    folder.Write("Record.msg", "Info.Title = Record\nName.Title = From the path\n");
    folder.Write("Icons.rsc", "I_Save = document-save\nNowhere = no-such-icon\n");
    Use(folder.path);
  }
  // Members are destroyed after this body, so the variable has stopped naming the folder before
  // `folder` ends.
  ~Catalogs() override { Use(before); }
  static void Use(const std::string& path) {
    // The variable must be set before the reset, so that what is read afterwards comes from the
    // new path.
    setenv("LYRMsgCatalogPath", path.c_str(), 1);
    LYRResetBase();
  }
};

class CameraBox : public LYRDlgDialog {
 public:
  explicit CameraBox(const char* name = "Camera") : LYRDlgDialog(nullptr, name, LYRDlgOK | LYRDlgCancel) {
    label = new LYRDlgPushButton(this, "Name");
    unknown = new LYRDlgPushButton(this, "Unknown");
    titled = new LYRDlgPushButton(this, "Name");
    // An empty title set on purpose is still a title. The catalog must leave it alone, while
    // `label`, which has the same name, gets the catalog's text.
    titled->SetTitle("");
  }
  // Puts the catalog Camera in front of those of the base class: level 0 gives Camera, level 1
  // asks the base for its level 0, level 2 for its level 1.
  const char* GetResourceFilename(int level) override {
    return level <= 0 ? "Camera" : LYRDlgDialog::GetResourceFilename(level - 1);
  }
  // Works for buttons only, since qobject_cast gives null for other widgets. The result is Qt's
  // raw text, in which && stands for one ampersand.
  std::string Text(const LYRDialog* button) const {
    return qobject_cast<QAbstractButton*>(LYRDlgWidget(button))->text().toStdString();
  }
  LYRDialog *label, *unknown, *titled;
};

TEST_F(Catalogs, TitleWhatNobodyTitled) {
  auto* box = new CameraBox;
  auto* other = new CameraBox("Other");
  // The added path is searched before the box's own catalog. Info.Title therefore gives the window
  // title Record, and Name becomes "From the path" instead of "R&D name".
  other->AddResourcePath("Record", "Info");
  for (CameraBox* each : {box, other}) each->SetVisibility(LYRDlgShown);
  EXPECT_EQ(LYRDlgWidget(box)->windowTitle(), "Camera");
  EXPECT_EQ(LYRDlgWidget(other)->windowTitle(), "Record");
  EXPECT_EQ(box->Text(box->label), "R&&D name");
  EXPECT_EQ(other->Text(other->label), "From the path");
  EXPECT_EQ(box->Text(box->unknown), "Unknown");
  EXPECT_EQ(box->Text(box->titled), "");
  // A text from a catalog is only shown. GetTitle still tells what SetTitle was given, which is
  // nothing here.
  EXPECT_EQ(box->label->GetTitle(), LYRUnicodeString());
  EXPECT_EQ(LYRDlgWidget(box)->findChild<QPushButton*>("Cancel")->text(), "Leave");

  // This button comes after the box has been shown, so its text is checked once the events have
  // been processed.
  auto* late = new LYRDlgPushButton(box, "Name");
  QCoreApplication::processEvents();
  EXPECT_EQ(box->Text(late), "R&&D name");
  // A missing key must leave the value untouched, so a caller can put a default into it
  // beforehand.
  LYRUnicodeString value = "kept";
  EXPECT_EQ(box->GetResourceValueFromKey("Missing", value), E_FAIL);
  EXPECT_EQ(value, LYRUnicodeString("kept"));
}

TEST_F(Catalogs, NameIcons) {
  folder.Write("OwnIcon.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="22" height="22"/>)");
  // I_Save leads through Icons.rsc to document-save, and is also found with an ending or with the
  // prefix IP_. Nowhere is in the catalog too, but the icon it leads to does not exist. OwnIcon is
  // the file written above.
  const struct {
    const char* name;
    bool found;
  } cases[] = {{"I_Save", true},        {"I_Save.png", true},    {"IP_Save", true},  {"RAZBar/IF_Save.png", false},
               {"document-open", true}, {"no-such-icon", false}, {"Nowhere", false}, {"", false},
               {"OwnIcon", true}};
  testing::internal::CaptureStderr();
  // The second round looks up the same names again, and the text expected below still has each
  // missing name once. The empty name finds no icon either, but gives no message.
  for (int time = 0; time < 2; ++time)
    for (const auto& [name, found] : cases) EXPECT_EQ(!LYRDlgIcon(name).isNull(), found) << name;
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "There is no icon RAZBar/IF_Save.png\nThere is no icon no-such-icon\nThere is no icon Nowhere\n")
      << "the author hears it once";
}

// File boxes

TEST(FileBoxes, EachWayOutIsOneNotification) {
  TestFolder folder;
  folder.Write("old.LYRPart", "x");
  folder.Write("old 1.5.LYRPart", "x");
  Ear ear;
  // The test uses one box throughout, since it stays open after each answer.
  auto* box = new LYRDlgFile(nullptr, "File", LYRDlgSaveFile);
  box->SetFilter("*.LYRPart");
  ear.Listen(box, {LYRDlgFile::GetFileOKNotification(), LYRDlgFile::GetFileCancelNotification(),
                   LYRDlgWindow::GetWindCloseNotification()});
  box->SetVisibility(LYRDlgShown);
  auto* dialog = static_cast<QFileDialog*>(LYRDlgWidget(box));
  // Types a full path and accepts it, then returns what was heard since the last Take.
  // QFileDialog::accept is protected, so it is invoked by its name.
  const auto choose = [&](const char* name) {
    dialog->findChild<QLineEdit*>()->setText((folder / name).ConvertToChar());
    QMetaObject::invokeMethod(dialog, "accept");
    return ear.Take();
  };
  EXPECT_EQ(choose("new.LYRPart"), "File FileOK");
  EXPECT_EQ(box->GetSelection(), folder / "new.LYRPart");
  QCoreApplication::processEvents();
  auto* above = dialog->findChild<QToolButton*>("toParentButton");
  // The limit of nine keeps the loop finite if Tab never reaches the button.
  for (int i = 0; i < 9 && !above->hasFocus(); ++i) QTest::keyClick(dialog->focusWidget(), Qt::Key_Tab);
  QTest::keyClick(above, Qt::Key_Return);
  EXPECT_EQ(ear.Take(), "") << "Enter presses the button to which Tab has led";
  // The point in "old 1.5" does not start an ending of the filter, so the name becomes "old
  // 1.5.LYRPart", a file that exists. "old.LYRPart" has the ending already and stays as it is.
  for (const char* name : {"old 1.5", "old.LYRPart"}) {  // the ending of the filter is added to the first name
    // Answer 2 refuses and 1 agrees. Agreeing comes last, so the selection checked after the loop
    // is from the accepted round.
    for (int answer : {2, 1}) {
      LYRDlgNotifyAnswer replace(answer);
      EXPECT_EQ(choose(name), answer == 1 ? "File FileOK" : "") << name;
      EXPECT_EQ(replace.shown.Size(), 1) << name << ": an existing file is not replaced without a question";
    }
    // The std::string makes == compare the letters. Between two char pointers it would compare
    // addresses.
    EXPECT_EQ(box->GetSelection(), folder / (name == std::string("old 1.5") ? "old 1.5.LYRPart" : name));
  }
  box->SetFilter("*.LYRPart;*.txt");
  EXPECT_EQ(choose("new.txt"), "File FileOK");
  EXPECT_EQ(box->GetSelection(), folder / "new.txt") << "the ending of the former filter is not added";
  QTest::keyClick(dialog, Qt::Key_Escape);
  EXPECT_EQ(ear.Take(), "File FileCancel");
  // Cancelling also clears the selection that the earlier choice of new.txt had left.
  EXPECT_EQ(box->GetSelection(), LYRUnicodeString());
  // Closing the window is told apart from cancelling. It does not hide the box either, as the last
  // check shows.
  dialog->close();
  EXPECT_EQ(ear.Take(), "File WindClose");
  EXPECT_TRUE(dialog->isVisible());
}

// While a path is typed, Qt selects the folders in it, and may leave one selected. The typed path must win.
TEST(FileBoxes, TakeThePathThatIsTypedAndNoFolderAboveIt) {
  const TestFolder folder;
  folder.Write("parts/old", "");
  auto* box = new LYRDlgFile(nullptr, "File", LYRDlgSaveFile);
  box->SetVisibility(LYRDlgShown);
  auto* dialog = static_cast<QFileDialog*>(LYRDlgWidget(box));
  dialog->setDirectory(folder.path.c_str());
  auto* list = dialog->findChild<QListView*>("listView");
  // Qt reads folders in the background, so the single row, parts, has to be waited for.
  EXPECT_TRUE(QTest::qWaitFor([list] { return list->model()->rowCount(list->rootIndex()) == 1; }));
  dialog->findChild<QLineEdit*>()->setText((folder / "parts/new").ConvertToChar());
  // Brings about the conflict on purpose: the list has the folder parts as its current entry while
  // the field says parts/new.
  list->setCurrentIndex(list->model()->index(0, 0, list->rootIndex()));
  QMetaObject::invokeMethod(dialog, "accept");
  EXPECT_EQ(box->GetSelection(), folder / "parts/new");
  box->RequestDelayedDestruction();
}

TEST(FileBoxes, KeepTheKeyboardWhenTheirWindowComesToTheFront) {
  auto* window = new LYRDlgDialog(nullptr, "Window");
  window->SetVisibility(LYRDlgShown);
  auto* box = new LYRDlgFile(window, "File", LYRDlgSaveFile);
  // While the box is shown, it must stay the active window although its father is brought to the
  // front. Once it is hidden, the father becomes active.
  for (const int show : {LYRDlgShown, LYRDlgHidden}) {
    box->SetVisibility(show);
    window->BringToFront();
    QCoreApplication::processEvents();
    EXPECT_EQ(QApplication::activeWindow(), LYRDlgWidget(show == LYRDlgShown ? static_cast<LYRDialog*>(box) : window));
  }
  window->RequestDelayedDestruction();
}

// The application

TEST(Application, IsBusyUntilItIsBackInTheLoop) {
  auto* application = LYRInteractiveApplication::Get();
  // Qt keeps override cursors on a stack. Two calls must still be undone by one pass through the
  // event loop, or overrideCursor would not be null below.
  for (int i = 0; i < 2; ++i) application->SetBusyCursor();
  ASSERT_TRUE(QApplication::overrideCursor());
  EXPECT_EQ(QApplication::overrideCursor()->shape(), Qt::WaitCursor);
  QCoreApplication::processEvents();
  EXPECT_FALSE(QApplication::overrideCursor());
  application->SetBusyCursor();
  {
    // Events processed while this object lives belong to an inner loop, such as that of a
    // question, and must not end the busy state. The braces end the object before the next pass,
    // which does.
    const LYRDlgBlockingLoop question;
    QCoreApplication::processEvents();
  }
  EXPECT_TRUE(QApplication::overrideCursor());
  QCoreApplication::processEvents();
  EXPECT_FALSE(QApplication::overrideCursor());
}

TEST(Application, TurnsDarkAndLightWithTheDesktop) {
  auto* box = new LYRDlgDialog(nullptr, "Box");
  auto* list = new LYRDlgSelectorList(box, "List");
  auto* plainList = new LYRDlgSelectorList(box, "PlainList");
  list->SetOpaque(1);
  plainList->SetOpaque(0);
  const LYRDialog* grounds[] = {box, list, plainList, new LYRDlgCard(box, "Card", 200)};
  const LYRDialog* framed[] = {new LYRDlgEditor(box, "Field"), new LYRDlgCheckButton(box, "Off"),
                               new LYRDlgRadioButton(box, "No"), new LYRDlgCombo(box, "Choice")};
  // Measures how well a control's edge stands out: it takes the 12 leftmost pixels over the full
  // height and returns the lightest gray minus the darkest. An area of one colour gives 0, and the
  // test asks for more than 20.
  const auto contrastOf = [](const LYRDialog* dialog) {
    const QRect beforeText(0, 0, 12, LYRDlgWidget(dialog)->height());
    // This format has four bytes for each pixel, so rows need no padding and the picture can be
    // read as one run. Its own width is used below, since a grab may have more pixels than were
    // asked for on a dense screen.
    const QImage picture = LYRDlgWidget(dialog)->grab(beforeText).toImage().convertToFormat(QImage::Format_RGB32);
    const auto gray = [](QRgb pixel) { return qGray(pixel); };
    const auto* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
    const auto [least, most] = std::ranges::minmax(std::span(pixels, picture.width() * picture.height()), {}, gray);
    return gray(most) - gray(least);
  };
  box->SetVisibility(LYRDlgShown);
  for (const bool dark : {true, false}) {
    // A QPalette made from one colour derives the others from it, so black gives a dark desktop
    // and white a light one.
    QApplication::setPalette(dark ? Qt::black : Qt::white);
    QCoreApplication::processEvents();
    // A ground counts as dark below 128, the middle of the lightness range from 0 to 255.
    for (const LYRDialog* ground : grounds)
      EXPECT_EQ(LYRDlgWidget(ground)->grab().toImage().pixelColor(5, 5).lightness() < 128, dark)
          << ground->GetName().CastToCharPtr();
    EXPECT_EQ(QIcon::themeName(), dark ? "breeze-dark" : "breeze");
    // The difference is taken without its sign, since a line may be lighter or darker than the
    // window.
    EXPECT_GT(std::abs(LYRDlgLineColor(QPalette()).lightness() - QPalette().window().color().lightness()), 20) << "lines show";
    for (const LYRDialog* control : framed) EXPECT_GT(contrastOf(control), 20) << control->GetName().CastToCharPtr();
  }
  // The palette holds for the whole application, so later tests need the default one back.
  QApplication::setPalette(QPalette());
  box->RequestDelayedDestruction();
}

TEST(Application, ArrangesWindowsByCommandsStartedByName) {
  auto* main = new LYRDlgDocument(nullptr, "Main", 0x10000);
  main->SetVisibility(LYRDlgShown);
  LYRDlgDialog* windows[] = {new LYRDlgDialog(main, "A", 0x24000), new LYRDlgDialog(main, "B", 0x24000)};
  for (LYRDlgDialog* window : windows) window->SetVisibility(LYRDlgShown);
  // After the first command the two windows must lie at different heights, after the second at the
  // same one. The flag is compared with that equality.
  for (const auto& [name, sideBySide] : {std::pair("LYRDlgMDIGatherAllTabs", false), {"LYRDlgMDIGlobalTile", true}}) {
    EXPECT_TRUE(LYRCreateExternalObject(name, "LYRDialogs", nullptr));
    EXPECT_EQ(windows[0]->GetRectDimensions().y == windows[1]->GetRectDimensions().y, sideBySide) << name;
  }
}

}  // namespace
