// Runs the tests inside the event loop of an interactive application, offscreen unless QT_QPA_PLATFORM says otherwise.
#include <gtest/gtest.h>

#include <QApplication>
#include <QCursor>
#include <QTimer>

#include "LYRInteractiveApplication.h"
#include "LYRReset.h"
#include "PrivateHome.h"
#include "QtLeaks.h"

namespace {

class TestApplication : public LYRInteractiveApplication {
 public:
  TestApplication() : LYRInteractiveApplication(this, "Tests") {}
};

class CleanUp : public testing::EmptyTestEventListener {
  void OnTestEnd(const testing::TestInfo&) override {
    LYRResetDialog();
    LYRResetCommand();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    // The next test begins with the settings of a new user.
    std::filesystem::remove_all(std::filesystem::path(getenv("HOME")) / ".config");
    LYRResetBase();
  }
};

}  // namespace

int main(int argc, char** argv) {
  PrivateHome home;
  setenv("QT_QPA_PLATFORM", "offscreen", 0);
  testing::InitGoogleTest(&argc, argv);
  testing::UnitTest::GetInstance()->listeners().Append(new CleanUp);

  const LYRHandle<TestApplication> application = LYRNew<TestApplication>();
  application->BuildApplicationEnvironment();
  QCursor::setPos(0, 0);  // where there has been no pointer, menus take no clicks
  int result = 1;
  QTimer::singleShot(0, [&result] {
    result = RUN_ALL_TESTS();
    QCoreApplication::exit();
  });
  QCoreApplication::exec();
  return result;
}
