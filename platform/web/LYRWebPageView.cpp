#include <QElapsedTimer>
#include <QEvent>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QPointer>
#include <QTimer>
#include <QWebEnginePage>
#include <QWebEngineProfile>
#include <QWebEngineScript>
#include <QWebEngineScriptCollection>
#include <QWebEngineUrlRequestJob>
#include <QWebEngineUrlScheme>
#include <QWebEngineUrlSchemeHandler>
#include <QWebEngineView>
#include <utility>

#include "LYRAfrModelView.h"
#include "LYRApplication.h"
#include "LYRCAfrComponentController.h"
#include "LYRCAfrComponents.h"
#include "LYRCAfrComponentServices.h"
#include "LYRComponentEvents.h"
#include "LYRDlgQt.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"
#include "LYRQtText.h"

namespace {

// LYRPost and window.close reach the program as prompts, since these tell from which page they come. What the frame sends with
// CefCallback or require becomes an event of the document, unless the page has such functions itself.
constexpr char kPageScript[] = R"(
(function() {
  const post = words => { prompt('lyr-post', JSON.stringify(words)); };
  window.LYRPost = (...words) => post(['post', ...words.map(String)]);
  window.close = () => post(['close']);
  const raise = (name, detail) => document.dispatchEvent(new CustomEvent(name, {detail: detail}));
  if (!window.CefCallback) window.CefCallback = raise;
  if (!window.require) window.require = (names, f) => f(...names.map(() => ({publish: raise})));
})();
)";

// Pages of our own, for sessions without the platform's server. There is one: the compass.
constexpr char kOwnScheme[] = "qvrtv";

class OwnPages : public QWebEngineUrlSchemeHandler {
 public:
  using QWebEngineUrlSchemeHandler::QWebEngineUrlSchemeHandler;
  void requestStarted(QWebEngineUrlRequestJob* job) override {
    auto* file = new QFile(LYRToQt(LYRMakePath(LYRGetApplicationFolder(), "resources/webapps/Compass.html")), job);
    if (file->open(QFile::ReadOnly)) return job->reply("text/html", file);
    job->fail(QWebEngineUrlRequestJob::UrlNotFound);
  }
};

// Must be called before the first page is made: the browser learns of schemes only while it starts.
void ServeOwnPages() {
  [[maybe_unused]] static const bool once = [] {
    QWebEngineUrlScheme scheme(kOwnScheme);
    scheme.setSyntax(QWebEngineUrlScheme::Syntax::Host);
    QWebEngineUrlScheme::registerScheme(scheme);
    QWebEngineProfile* profile = QWebEngineProfile::defaultProfile();
    profile->installUrlSchemeHandler(kOwnScheme, new OwnPages(profile));
    return true;
  }();
}

class Page : public QWebEnginePage {
 public:
  Page(LYRCAfrUrlViewer* viewer, QObject* parent) : QWebEnginePage(parent), _viewer(viewer) {
    QWebEngineScript script;
    script.setSourceCode(kPageScript);
    script.setInjectionPoint(QWebEngineScript::DocumentReady);
    script.setWorldId(QWebEngineScript::MainWorld);
    scripts().insert(script);
  }
  bool IsAtHome() const { return _viewer && IsHome(url()); }
  bool eventFilter(QObject* object, QEvent* event) override {
    const QEvent::Type type = event->type();
    if (type == QEvent::MouseButtonPress || type == QEvent::MouseButtonRelease || type == QEvent::KeyPress) _touched.start();
    const bool isOfView = object == parent() && !event->spontaneous() && _begun;
    if (isOfView && type == QEvent::Show) Tell("ContentVisible");
    if (isOfView && type == QEvent::Hide) Tell("ContentHidden");
    return QWebEnginePage::eventFilter(object, event);
  }
  // Tells the controller, once after each Load, that its page is there. Then it also hears when the page is hidden or shows.
  void Begin() {
    if (!std::exchange(_begun, true)) Tell("Start");
  }
  void Leave() { _begun = false; }

 protected:
  // A page that asks in a loop would keep a box in front for ever, so pages open none.
  void javaScriptAlert(const QUrl&, const QString&) override {}
  bool javaScriptConfirm(const QUrl&, const QString&) override { return false; }
  // Takes the messages of kPageScript, and only from pages at home.
  bool javaScriptPrompt(const QUrl& origin, const QString& message, const QString& text, QString* /*result*/) override {
    if (message != "lyr-post") return false;
    const QJsonArray words = QJsonDocument::fromJson(text.toUtf8()).array();
    LYRApplication::RunEvent([&] {
      // The origin of a file names no folder: there the page's own address tells.
      if (_viewer && IsHome(origin.isLocalFile() ? url() : origin)) Hear(words);
    });
    return false;
  }

 private:
  void Tell(const char* event) {
    LYRApplication::RunEvent([&] {
      if (_viewer) LYRCAfrComponentServices::SendAction(_viewer.Get(), event);
    });
  }
  // Home is the scheme, host and port of the viewer's address; of files, the folder of the one that it names.
  bool IsHome(const QUrl& address) const {
    const QUrl home(LYRToQt(_viewer.Get()->GetUrl()));
    if (address.scheme() != home.scheme()) return false;
    if (home.isLocalFile()) {
      const QString folder = home.adjusted(QUrl::RemoveFilename | QUrl::RemoveQuery | QUrl::RemoveFragment).path();
      return address.adjusted(QUrl::NormalizePathSegments).path().startsWith(folder);
    }
    const int usual = home.scheme() == "https" ? 443 : 80;
    return !home.host().isEmpty() && address.host() == home.host() && address.port(usual) == home.port(usual);
  }
  void Hear(const QJsonArray& words) {
    LYRCAfrUrlViewer* viewer = _viewer.Get();
    const auto word = [&words](int i) { return LYRFromQt(words[i].toString()); };
    if (words[0] == "close") {
      LYRCAfrComponentServices::SendAction(viewer, "CloseWindow");
    } else if (words.size() == 2) {
      const QByteArray bytes = words[1].toString().toUtf8();
      LYRCAfrComponentServices::SendAction(viewer, "JavaScriptNotification",
                                           LYRBox(LYRBinary(bytes.constData(), size_t(bytes.size()))));
    } else if (words.size() == 3) {
      // Menus and apps open where the user has just clicked or typed, not when a page likes to.
      const QString name = words[1].toString();
      const bool isTouched = _touched.isValid() && _touched.elapsed() < 1000;
      if (!isTouched && (name.contains("displayMenu") || name.contains("launchAppCallback"))) return;
      const auto argument = LYRNew<LYRCAfrComponentControllerArg>("JSMessage", viewer);
      argument->SetItems({LYRBox(word(1)), LYRBox(word(2))});
      argument->SetItemsId({"name", "text"});
      LYRTellController(viewer, argument.Get());
    }
  }
  LYRWeak<LYRCAfrUrlViewer> _viewer;
  QElapsedTimer _touched;  // since the user's last click or key in the page
  bool _begun = false;
};

}  // namespace

// Shows a page with Qt WebEngine. The browser is big, so this library is loaded only when something first asks for web pages or
// for LYRNetworkWatch.
class LYRWebPageView : public LYRAfrModelView {
  LYR_CLASS(LYRWebPageView)
 public:
  LYRWebPageView() : LYRAfrModelView(this) {}
  void Refresh() override {
    RemoveSubscriberCallbacks(this, Viewer());
    AddCallback(this, Viewer(), LYRSYP::ModifiedEvent("Url"), &LYRWebPageView::OnUrl);
    AddCallback(this, Viewer(), LYRCAfrUrlViewer::ScriptAdded(), &LYRWebPageView::OnScript);
    Load();
  }

 private:
  class Area : public LYRDialog {
   public:
    Area(LYRDialog* parent, const LYRString& name, QWebEngineView* view) : LYRDialog(parent, name, 0) {
      LYRDlgSetWidget(this, view);
    }
  };

  LYRCAfrUrlViewer* Viewer() const { return static_cast<LYRCAfrUrlViewer*>(GetElement()); }
  void OnUrl(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { Load(); }
  void OnScript(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) {
    if (_loaded) RunScripts(false);
  }

  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    ServeOwnPages();
    auto* view = new QWebEngineView;
    _page = new Page(Viewer(), view);
    view->setPage(_page);
    view->installEventFilter(_page);
    view->setMinimumSize(480, 320);
    const auto onLoad = [self = LYRWeak<LYRWebPageView>(this)](bool loaded) {
      LYRApplication::RunEvent([&] {
        if (!self || !self.Get()->GetElement()) return;
        self.Get()->_loaded = loaded;
        if (loaded) self.Get()->RunScripts(true);
      });
    };
    QObject::connect(_page, &QWebEnginePage::loadStarted, view, [onLoad] { onLoad(false); });
    QObject::connect(_page, &QWebEnginePage::loadFinished, view, [onLoad, view, page = _page](bool) {
      if (view->focusProxy()) view->focusProxy()->installEventFilter(page);  // each load can bring another focus proxy
      onLoad(true);
    });
    QObject::connect(_page, &QWebEnginePage::renderProcessTerminated, view, [view, last = QElapsedTimer()](auto status) mutable {
      // The system ends the page's process when memory is short: load the page again. But only once a minute, since a page may
      // also crash its process each time.
      constexpr int kAgain = 60'000;
      if (status == QWebEnginePage::NormalTerminationStatus || (last.isValid() && last.elapsed() < kAgain)) return;
      last.start();
      QTimer::singleShot(0, view, &QWebEngineView::reload);
    });
    return new Area(parent, name, view);
  }
  void Load() {
    const LYRUnicodeString url = Viewer()->GetUrl();
    if (!_page) return;
    _page->Leave();
    _page->load(url.IsEmpty() ? QUrl("about:blank") : QUrl(LYRToQt(url)));
  }
  // Scripts of the frame may tell what is not for other pages: they wait until the page is at home again.
  void RunScripts(bool loaded) {
    if (!_page->IsAtHome()) return;
    for (const LYRUnicodeString& script : Viewer()->TakeScripts(loaded)) _page->runJavaScript(LYRToQt(script));
    if (loaded) _page->Begin();
  }

  QPointer<Page> _page;
  bool _loaded = false;
};
LYR_DEFINE_CLASS(LYRWebPageView, LYRAfrModelView)
LYR_CREATOR(LYRWebPageView)
