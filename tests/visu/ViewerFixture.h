/*
 * Gives viewer tests a shown window with a fixed view, and a written record of what the viewer
 * reports. VisuCommand and VisuEar both add to the same text: the command writes selection
 * notifications sent to it, the ear events it has subscribed to, so their order can be checked
 * together. A test acts through Show, Click, Move or Drag and then reads the text with Take, which
 * also empties it for the next step.
 */
#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <QApplication>
#include <QTest>
#include <string>

#include "LYR3DViewpoint.h"
#include "LYRDeviceEvent.h"
#include "LYRDlgDialog.h"
#include "LYRDlgQt.h"
#include "LYRNavigation3DViewer.h"
#include "LYRPathElement.h"
#include "LYRSelectionNotification.h"
#include "LYRSO.h"
#include "LYRVisuStart.h"
#include "LYRVizViewer.h"
#include "VisuModel.h"

// A running command that writes down the notifications of viewers, and asks for their path and mouse event.
class VisuCommand : public LYRCommand {
 public:
  explicit VisuCommand(const char* name) : LYRCommand(nullptr, name) {}
  std::string Take() { return std::exchange(heard, {}); }
  void Hear(const std::string& what) { heard += (heard.empty() ? "" : ", ") + what; }

  std::string heard;
  LYRHandle<LYRPathElement> path;  // path and event of the latest notification
  LYRHandle<LYRMouseEvent> event;
  // Optional; runs after the name, path and event have been stored, so it can use them.
  std::function<void(LYRCommand* from, LYRNotification*)> deed;

  LYRNotifPropagationMode AnalyseNotification(LYRCommand* from, LYRNotification* notification) override {
    // Other notifications are answered with 0 and leave no trace in the record.
    if (!LYRSysDynamicCast<LYRSelectionNotification>(notification)) return 0;
    Hear(notification->IsA());
    path = Ask<LYRPathElement>(from, notification);
    event = Ask<LYRMouseEvent>(from, notification);
    if (deed) deed(from, notification);
    return 1;
  }
  template <class T>
  static LYRHandle<T> Ask(LYRCommand* from, LYRNotification* notification) {
    // T supplies the name of what is asked for, so the same code fetches a path or a mouse event
    // from the sender.
    const LYRBaseUnknown_var object = LYRBaseUnknown_var::Adopt(from->SendCommandSpecificObject(T::ClassName(), notification));
    return LYRSysDynamicCast<T>(object.Get());
  }
};

// A viewer of 300 by 300 pixels that looks straight down: the point (x, y, any) of the model stands at pixel (150 + 3x, 150 -
// 3y).
struct ViewerTest : testing::Test {
  LYRHandle<VisuCommand> command = LYRNew<VisuCommand>("Command"), father = LYRNew<VisuCommand>("Father");
  LYRDlgDialog* window = new LYRDlgDialog(nullptr, "Window");
  LYRNavigation3DViewer* viewer = new LYRNavigation3DViewer(window, "Viewer", 0, 300, 300);

  void SetUp() override {
    viewer->SetFather(father.Get());
    viewer->SetPickEditor();
    viewer->SetPreselectModeOn();
    viewer->SetReferenceAxis(0);
    LYR3DViewpoint& view = *viewer->GetMain3DViewpoint();
    view.SetSightDirection({0, 0, -1});
    view.SetUpDirection({0, 1, 0});
    view.SetOrigin({0, 0, 100});
    view.SetProjectionType(0);
    // At this zoom the picture reaches 50 units from its middle to each side; 150 pixels over 50
    // units make the 3 pixels per unit that At counts with.
    view.SetZoom(1 / 50.0f);
    window->SetVisibility(LYRDlgShown);
    QCoreApplication::processEvents();
    // Any other size would shift every point from At, so the test stops here instead of failing on
    // colours.
    ASSERT_EQ(Area()->size(), QSize(300, 300));
  }
  void TearDown() override { LYRResetVisu(); }

  QWidget* Area() const { return LYRDlgWidget(viewer->GetVizViewer()); }
  // Rows count downwards, hence the minus for y. Fractions are cut off: At(10.5, 3) is pixel (181,
  // 141).
  static QPoint At(double x, double y) { return QPoint(int(150 + 3 * x), int(150 - 3 * y)); }
  LYRHandle<VisuBox> Show(const LYRMathPointf& corner, const LYRMathPointf& size, uint32_t colour = 0x8080FF) {
    const LYRHandle<VisuBox> box = LYRNew<VisuBox>(corner, size, colour);
    LYRVisManager::GetVisManager()->AttachTo(LYRPathElement(box.Get()), viewer->GetMain3DViewpoint(), {IID_LYRI3DGeoVisu},
                                             command.Get());
    return box;
  }
  void Click(double x, double y, Qt::MouseButton button = Qt::LeftButton) { QTest::mouseClick(Area(), button, {}, At(x, y)); }
  // The event is built by hand so that it can carry the buttons held down, which Drag needs, and
  // it is handled before the call returns.
  void Move(const QPoint& to, Qt::MouseButtons buttons = Qt::NoButton) {
    QMouseEvent event(QEvent::MouseMove, to, Area()->mapToGlobal(to), Qt::NoButton, buttons, Qt::NoModifier);
    QCoreApplication::sendEvent(Area(), &event);
  }
  void Drag(const QPoint& from, const QPoint& to, Qt::MouseButton button = Qt::LeftButton) {
    QTest::mousePress(Area(), button, {}, from);
    // A stop halfway gives two moves with the button down, so a drag is seen under way before it
    // reaches its end.
    Move((from + to) / 2, button);
    Move(to, button);
    QTest::mouseRelease(Area(), button, {}, to);
  }
};

// Writes the events of a publisher down in a command.
class VisuEar : public LYREventSubscriber {
 public:
  // The command is kept as a plain pointer and has to outlive the ear.
  VisuEar(VisuCommand* command, LYRBaseUnknown* publisher, std::initializer_list<LYRCallbackEvent> events,
          std::function<void()> deed = {})
      : _command(command), _deed(std::move(deed)) {
    for (LYRCallbackEvent event : events) AddCallback(this, publisher, event, &VisuEar::OnEvent);
  }

 private:
  void OnEvent(LYRCallbackEvent event, void*, LYRNotification*, void*, LYRCallback) {
    std::string name = event;  // class + event + "Evt"
    const size_t capitals = name.find_first_of('_');
    // Names with an underscore lose their last three letters, others stay whole:
    // "LYRVizViewerVIEWER_UPDATEEvt" is written as "LYRVizViewerVIEWER_UPDATE", but
    // "LYRCommandDeleteEvt" as it is.
    if (capitals != std::string::npos) name = name.substr(0, name.size() - 3);
    _command->Hear(name);
    if (_deed) _deed();
  }
  VisuCommand* _command;
  std::function<void()> _deed;
};
