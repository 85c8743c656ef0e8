#include <gtest/gtest.h>
#include <unistd.h>

#include <QTest>
#include <QWebEngineView>

#include "LYRAfrModelView.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRDlgQt.h"
#include "LYRICAfrComponent.h"
#include "LYRNotifier.h"
#include "PrintTexts.h"

// Qt WebEngine deletes some objects by a pointer to a base of another size, which the address sanitizer would report.
extern "C" const char* __asan_default_options() { return "new_delete_type_mismatch=0"; }

namespace {

// Qt WebEngine does not run for root with its sandbox. The variable must be set before main.
const int withoutSandbox = setenv("QTWEBENGINE_DISABLE_SANDBOX", "1", 1);

class Controller : public LYRAdapterCAfrComponentController {
 public:
  HRESULT ComponentAction(LYRCAfrComponentControllerArg* argument) override {
    if (argument->GetEventID() == "Start") {
      ++starts;
      return S_OK;
    }
    heard += argument->GetEventID() + " ";
    LYRUnicodeString text;
    for (const LYRBaseUnknown_var& item : argument->GetItems()) {
      if (SUCCEEDED(LYRUnbox(item, text))) heard += LYRString(text) + " ";
    }
    return S_OK;
  }
  LYRString heard;
  int starts = 0;  // the event "Start" comes once, with the first page
};

class Pages : public testing::Test {
 protected:
  Pages() {
    component->RegisterController(controller.Get());
    component->SetViewParent(nullptr);
    view = qobject_cast<QWebEngineView*>(LYRDlgWidget(viewer->GetModelView()->GetWidget()));
  }
  ~Pages() override {
    component->SetVisibility(0);
    viewer->GenericRepDeletion();
    LYRNotifier::Settle();
  }

  const LYRHandle<LYRCAfrUrlViewer> viewer = LYRNew<LYRCAfrUrlViewer>();
  const LYRHandle<LYRICAfrComponent> component = viewer;
  const LYRHandle<Controller> controller = LYRNew<Controller>();
  QWebEngineView* view = nullptr;
};

TEST_F(Pages, OnlyPagesFromHomeAreHeard) {
  ASSERT_TRUE(view);
  // The page has this address, but its content comes from the test, which needs no network.
  viewer->SetUrl("http://127.0.0.1:1/page");
  viewer->RunScript("LYRPost('size', 3); require(['PubSub'], p => p.publish('say', 'hi')); window.close()");
  viewer->SetJavaScript("LYRPost('each', 'time')", 0);
  const auto load = [&](const char* address) {  // waits until the page has run all scripts
    bool done = false;
    QObject context;
    QObject::connect(view->page(), &QWebEnginePage::loadFinished, &context, [&] {
      if (view->title() == address) view->page()->runJavaScript("1", [&](const QVariant&) { done = true; });
    });
    controller->heard = "";
    view->setHtml(
        QString("<title>%1</title><script>document.addEventListener('say', e => LYRPost('say', e.detail))</script>").arg(address),
        QUrl(address));
    EXPECT_TRUE(QTest::qWaitFor([&] { return done; }, 20000));
  };
  load("http://127.0.0.1:1/");
  EXPECT_EQ(controller->heard, "JSMessage size 3 JSMessage say hi CloseWindow JSMessage each time ");
  load("http://127.0.0.1:1/other");
  EXPECT_EQ(controller->heard, "JSMessage each time ");
  for (const char* stranger : {"http://elsewhere.example/", "http://127.0.0.1/", "https://127.0.0.1:1/"}) {
    load(stranger);
    EXPECT_EQ(controller->heard, "") << stranger;
  }
  EXPECT_EQ(controller->starts, 1);
  viewer->SetUrl("file:///nowhere/page.html");
  load("file:///nowhere/other.html");
  EXPECT_EQ(controller->heard, "JSMessage each time ");
  load("file:///elsewhere/page.html");
  EXPECT_EQ(controller->heard, "");
  load("data:,closed-off");  // has no host, like a file
  EXPECT_EQ(controller->heard, "");
}

TEST_F(Pages, AMenuNeedsAClick) {
  ASSERT_TRUE(view);
  viewer->SetUrl("http://127.0.0.1:1/page");
  controller->heard = "";
  viewer->RunScript("alert(1); confirm(2); prompt(3);");  // no box waits for an answer
  viewer->RunScript("LYRPost('displayMenu', 'early'); LYRPost('launchAppCallback', 'early'); LYRPost('ready', '')");
  view->setHtml("<body oncontextmenu=\"event.preventDefault(); LYRPost('displayMenu', 'asked')\" style='height: 300px'>",
                QUrl("http://127.0.0.1:1/"));
  EXPECT_TRUE(QTest::qWaitFor([&] { return controller->heard == "JSMessage ready  "; }, 20000))
      << controller->heard.CastToCharPtr();
  ASSERT_TRUE(view->focusProxy());
  const auto opens = [&] { return controller->heard.SearchSubString("JSMessage displayMenu asked ") >= 0; };
  bool isOpen = false;
  for (int i = 0; i < 20 && !isOpen; ++i) {  // a page that has just come may miss a click
    QTest::mouseClick(view->focusProxy(), Qt::RightButton, {}, QPoint(50, 50));
    isOpen = QTest::qWaitFor(opens, 1000);
  }
  EXPECT_TRUE(isOpen) << controller->heard.CastToCharPtr();
}

TEST(PagesOfRoot, AreLinksUnlessTheSandboxIsOff) {
  if (geteuid() != 0) GTEST_SKIP() << "only root is refused";
  unsetenv("QTWEBENGINE_DISABLE_SANDBOX");
  const auto viewer = LYRNew<LYRCAfrUrlViewer>();
  const LYRHandle<LYRICAfrComponent> component = viewer;
  component->SetViewParent(nullptr);
  setenv("QTWEBENGINE_DISABLE_SANDBOX", "1", 1);
  EXPECT_FALSE(qobject_cast<QWebEngineView*>(LYRDlgWidget(viewer->GetModelView()->GetWidget())));
  component->SetVisibility(0);
  viewer->GenericRepDeletion();
  LYRNotifier::Settle();
}

}  // namespace
