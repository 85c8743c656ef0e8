/*
 * Plays drags and clipboard changes inside one process, by sending Qt events to widgets, and
 * checks who is told what and in which order. DragEar writes down what the dialogs hear and then
 * runs its `deed`, through which a test starts the drag, answers it or ends a dialog in the middle
 * of a notification. LYRDlgDropOn settles the widget and the point for the drop. Several checks
 * also follow the application's data object, which is there during a drag and null after it.
 */
#include <gtest/gtest.h>

#include <QClipboard>
#include <QDropEvent>
#include <QMimeData>
#include <QTest>
#include <QUrl>

#include "Ear.h"
#include "LYRClipboard.h"
#include "LYRDataObject.h"
#include "LYRDlgButtons.h"
#include "LYRDlgDocument.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgQt.h"
#include "LYRDlgToolBar.h"
#include "LYRInteractiveApplication.h"
#include "PrintTexts.h"

namespace {

LYRInteractiveApplication* Application() { return LYRInteractiveApplication::Get(); }

// Writes down the notifications that the source and the target of a drag get, with the effect: "Main Drop 1".
class DragEar : public LYRCommand {
 public:
  DragEar() : LYRCommand(nullptr, "DragEar") {}
  // Subscribes by the name of the common class, so one method hears the different kinds. The cast
  // in Hear relies on this.
  void Listen(LYRDialog* dialog) { AddAnalyseNotificationCB(dialog, LYRDlgDragNotification::ClassName(), &DragEar::Hear); }
  std::string heard;
  // Optional. It gets the dialog that was told and the short kind, such as "Drop".
  std::function<void(LYRDialog* from, const std::string& kind)> deed;

 private:
  void Hear(LYRCommand* from, LYRNotification* notification, void*) {
    auto* drag = static_cast<LYRDlgDragNotification*>(notification);
    std::string kind = notification->IsA();
    // Cuts 6 letters from the front and 12 from the end, the lengths of LYRDlg and Notification:
    // LYRDlgDragNotification, with 22 letters, would become Drag.
    kind = kind.substr(6, kind.size() - 6 - 12);
    heard += (heard.empty() ? "" : ", ") + std::string(from->GetName().CastToCharPtr()) + " " + kind;
    // An effect of 0 adds no number, so "Target DragOver" stands alone while a copy gives "Drop 1"
    // and a move "Drop 2".
    if (drag->GetDropEffect()) heard += " " + std::to_string(drag->GetDropEffect());
    // Must come after the text is written. The deed may start a whole drag, whose notifications
    // are added by further calls of Hear before this one returns.
    if (deed) deed(static_cast<LYRDialog*>(from), kind);
  }
};

void Drag(const LYRDialog* button) {
  QWidget* widget = LYRDlgWidget(button);
  QTest::mousePress(widget, Qt::LeftButton, {}, {5, 5});
  // The pointer goes from (5, 5) to (30, 6), further than Qt's usual drag distance of 10 pixels. A
  // move changes no button, so NoButton comes first and the held left button second.
  QMouseEvent move(QEvent::MouseMove, {30, 6}, widget->mapToGlobal(QPointF(30, 6)), Qt::NoButton, Qt::LeftButton, {});
  QCoreApplication::sendEvent(widget, &move);
  QTest::mouseRelease(widget, Qt::LeftButton, {}, {30, 6});
}

TEST(Drags, TheTargetHearsBeforeTheSource) {
  auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  auto* bar = new LYRDlgToolBar(window, "Bar");
  auto* source = new LYRDlgPushButton(bar, "Source", LYRDlgDraggable);
  auto* target = new LYRDlgPushButton(bar, "Target", LYRDlgDraggable);
  auto* insensitive = new LYRDlgPushButton(bar, "Insensitive");
  // A drop on the insensitive button is expected to go to the bar around it.
  insensitive->SetSensitivity(LYRDlgInsensitive);
  window->SetVisibility(LYRDlgShown);
  QCoreApplication::processEvents();

  // `effect` is the target's answer to DragOver. With none, the target hears DragLeave and the
  // source CancelDrag. Otherwise Drop is followed by EndDrop, unless the target has ended the
  // source in the meantime. That case must stay last, because all cases drag the same source.
  const struct {
    LYRDialog* target;
    int effect;
    bool targetEndsSource;
    const char* expected;
  } cases[] = {
      {target, LYRDropNone, false, "Source DragButton, Target DragEnter, Target DragOver, Target DragLeave, Source CancelDrag"},
      {insensitive, LYRDropCopy, false, "Source DragButton, Bar DragEnter, Bar DragOver, Bar Drop 1, Source EndDrop 1"},
      {target, LYRDropMove, false, "Source DragButton, Target DragEnter, Target DragOver, Target Drop 2, Source EndDrop 2"},
      {target, LYRDropMove, true, "Source DragButton, Target DragEnter, Target DragOver, Target Drop 2"},
  };
  for (const auto& c : cases) {
    DragEar ear;
    for (LYRDialog* dialog : {static_cast<LYRDialog*>(bar), static_cast<LYRDialog*>(source), static_cast<LYRDialog*>(target)}) {
      ear.Listen(dialog);
    }
    // A press that has become a drag must not count as a click when the button is released.
    Ear clicks;
    clicks.Listen(source, {LYRDlgPushButton::GetPushBActivateNotification()});
    const auto data = LYRNew<LYRDataObject>();
    data->SetData("Command", "Line");
    // The source offers copy and move when it starts the drag, and the target settles on one
    // effect in each DragOver.
    ear.deed = [&](LYRDialog*, const std::string& kind) {
      if (kind == "DragButton") Application()->StartDrag(data.Get(), LYRDropCopy | LYRDropMove);
      if (kind == "DragOver") Application()->SetDropEffect(c.effect);
      if (kind == "Drop") {
        // The target must get the very object with which the drag was started, so the pointers are
        // compared.
        EXPECT_EQ(Application()->GetDragDataObject(), data.Get());
        if (c.targetEndsSource) LYRDialogProtected::Deletion(source);
      }
    };
    // Has to exist before the drag starts, since the drop point must be settled by then.
    const LYRDlgDropOn drop(c.target, 3, 3);
    Drag(source);
    EXPECT_EQ(ear.heard, c.expected);
    EXPECT_EQ(clicks.Take(), "");
    EXPECT_EQ(Application()->GetDragDataObject(), nullptr);
  }
}

// Files that another program drags onto the main window are announced one by one.
TEST(Drags, FilesGoToTheMainWindowOneByOne) {
  class Files : public LYRCommand {
   public:
    Files() : LYRCommand(nullptr, "Files") {}
    void Hear(LYRCommand*, LYRNotification* n, void*) {
      paths.push_back(static_cast<LYRDlgDropFileNotification*>(n)->GetPath().ConvertToChar());
    }
    std::vector<std::string> paths;
  } files;
  auto* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  window->SetVisibility(LYRDlgShown);
  DragEar ear;
  ear.Listen(window);
  files.AddAnalyseNotificationCB(window, LYRDlgDocument::GetDropFileNotification(), &Files::Hear);
  QMimeData mime;
  // Three addresses give two announcements, because only local files have a path. The space and
  // the é check that the paths arrive readable.
  mime.setUrls({QUrl::fromLocalFile("/tmp/a b.LYRPart"), QUrl("http://example.org/x"), QUrl::fromLocalFile("/tmp/é.LYRPart")});
  // Nobody sets an effect here, so the window hears DragLeave instead of Drop. The files are
  // announced all the same, and the other program is told that they were copied.
  EXPECT_EQ(LYRDlgDropOn(window, 50, 50).Play(&mime, Qt::CopyAction), Qt::CopyAction);
  EXPECT_EQ(files.paths, (std::vector<std::string>{"/tmp/a b.LYRPart", "/tmp/é.LYRPart"}));
  EXPECT_EQ(ear.heard, "Main DragEnter, Main DragOver, Main DragLeave");

  // They are not announced if the widget under the pointer takes them.
  ear.deed = [](LYRDialog*, const std::string& kind) {
    if (kind == "DragOver") Application()->SetDropEffect(LYRDropCopy);
  };
  ear.heard = "";
  EXPECT_EQ(LYRDlgDropOn(window, 50, 50).Play(&mime, Qt::CopyAction), Qt::CopyAction);
  // Still the two paths of the first round, as the second one adds none.
  EXPECT_EQ(files.paths.size(), 2u);
  EXPECT_EQ(ear.heard, "Main DragEnter, Main DragOver, Main Drop 1");
}

TEST(Drags, TheProgramIsEnteredAndLeftOnce) {
  class Program : public LYRCommand {
   public:
    Program() : LYRCommand(nullptr, "Program") {
      for (LYRCallbackEvent event : {LYRInteractiveApplication::DRAGENTER(), LYRInteractiveApplication::DRAGLEAVE()}) {
        AddCallback(this, LYRApplication::MainApplication(), event, &Program::Hear);
      }
    }
    void Hear(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
      // One method hears both events, so the text shows their order: + for entering, - for
      // leaving.
      heard += event == LYRInteractiveApplication::DRAGENTER() ? '+' : '-';
    }
    std::string heard;
  } program;
  LYRDlgDocument* window = new LYRDlgDocument(nullptr, "Main", 0x10000);
  // A floating bar is a window of its own, so going there from the main window means a leave
  // followed by an enter within one program.
  auto* bar = new LYRDlgToolBar(window, "Bar", LYRDlgFloating);
  window->SetVisibility(LYRDlgShown);
  QMimeData mime;
  mime.setText("text");
  for (const LYRDialog* dialog : {static_cast<LYRDialog*>(window), static_cast<LYRDialog*>(bar)}) {  // from one window to another
    QDragEnterEvent enter({20, 20}, Qt::CopyAction, &mime, Qt::LeftButton, {});
    QCoreApplication::sendEvent(LYRDlgWidget(dialog), &enter);
    EXPECT_TRUE(enter.isAccepted());
    EXPECT_EQ(LYRGetStringFromDataObject(Application()->GetDragDataObject()), "text");
    QDragLeaveEvent leave;
    // No events are processed before the next window is entered, so the program must not be told
    // yet that the drag has left. Only processEvents below settles it.
    QCoreApplication::sendEvent(LYRDlgWidget(dialog), &leave);
  }
  EXPECT_EQ(program.heard, "+");
  QCoreApplication::processEvents();
  EXPECT_EQ(program.heard, "+-");
  EXPECT_EQ(Application()->GetDragDataObject(), nullptr);
}

TEST(DataObject, NamesTheFilesThatAreDragged) {
  const auto data = LYRNew<LYRDataObject>();
  // The escapes in the first line stand for a space, ä and a percent sign. The web address is no
  // file. %FF alone is not valid UTF-8, so the last path stays as it was written.
  data->SetData("text/uri-list", "file:///a%20b%C3%A4%25.x\r\nhttp://a/b\r\nfile:///c%FF.x\r\n");
  LYRListValLYRUnicodeString files;
  EXPECT_EQ(LYRGetFilesFromDataObject(data.Get(), files), 2);
  EXPECT_EQ(files, (LYRListValLYRUnicodeString{"/a bä%.x", "/c%FF.x"})) << "the second one has no name that can be read";
}

// The program whose data is in the clipboard is asked only once after each change, for it may answer slowly or hang.
TEST(Clipboard, IsAskedOnceForEachChange) {
  struct Copied : QMimeData {
    explicit Copied(int& count) : asked(count) {}
    QStringList formats() const override {
      ++asked;
      return {"text/boxes"};
    }
    // A reference, so the counter must live as long as the clipboard holds this object.
    int& asked;
  };
  static int asked;  // the clipboard uses it after the test
  for (int change = 1; change <= 2; ++change) {
    // Called before the data change too, so that the clipboard object exists by then.
    LYRClipboard::Get();
    // Qt's clipboard takes ownership of the new object.
    QGuiApplication::clipboard()->setMimeData(new Copied(asked));
    // The count starts after the data are set, because setting them may already ask for the
    // formats.
    asked = 0;
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(LYRClipboard::Get().Has("text/boxes"));
    EXPECT_FALSE(LYRClipboard::Get().Has("text/plain"));
    // Four questions, one of them for a format that is not there, may cost one look at the
    // formats.
    EXPECT_EQ(asked, 1);
  }
}

}  // namespace
