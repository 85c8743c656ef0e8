#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QDesktopServices>
#include <QLoggingCategory>
#include <QOpenGLContext>
#include <QUrl>

#include "LYRAfrModelView.h"
#include "LYRCAfrComponents.h"
#include "LYRComponentEvents.h"
#include "LYRICAfrComponent.h"
#include "LYRQtText.h"
#include "LYRSYPMembers.h"
#include "LYRWebPages.h"

LYR_DEFINE_CLASS(LYRCAfrUrlViewer, LYRAfrModelRoot)
LYR_DEFINE_EVENT(LYRCAfrUrlViewer, ScriptAdded)
LYR_MEMBERS(LYRCAfrUrlViewer, LYRAfrModelRoot) {
  Creator();
  Property("Url", &LYRCAfrUrlViewer::GetUrl, &LYRCAfrUrlViewer::SetUrl);
}

LYRUnicodeString LYRCAfrUrlViewer::GetUrl() const { return _url; }
void LYRCAfrUrlViewer::SetUrl(const LYRUnicodeString& url) { LYRSYP::Change(this, _url, url, "Url"); }
void LYRCAfrUrlViewer::RunScript(const LYRUnicodeString& script) { SetJavaScript(script, 1); }
void LYRCAfrUrlViewer::SetJavaScript(const LYRUnicodeString& script, int flag) {
  LYRList<Script> kept;
  for (const Script& other : _scripts)
    if (flag != 0 || !other.everyTime) kept.Append(other);
  kept.Append({script, flag == 0});
  _scripts = kept;
  Announce(ScriptAdded());
}

LYRListValLYRUnicodeString LYRCAfrUrlViewer::TakeScripts(bool loaded) {
  LYRListValLYRUnicodeString due;
  LYRList<Script> kept;
  for (Script& script : _scripts) {
    if (!script.hasRun || loaded) due.Append(script.text);
    script.hasRun = true;
    if (script.everyTime) kept.Append(script);
  }
  _scripts = kept;
  return due;
}

// Qt exports this function for its browser, and declares it in no public header.
QT_BEGIN_NAMESPACE
Q_GUI_EXPORT void qt_gl_set_global_share_context(QOpenGLContext* context);
QT_END_NAMESPACE

namespace {

class LYRCAfrUrlViewerFace : public LYRICAfrUrlViewer {
  LYR_CLASS(LYRCAfrUrlViewerFace)
 public:
  void RunScript(const LYRUnicodeString& script) override { static_cast<LYRCAfrUrlViewer*>(GetImpl(0))->RunScript(script); }
};
LYR_DEFINE_EXTENSION(LYRCAfrUrlViewerFace, LYRICAfrUrlViewer, "LYRCAfrUrlViewer")
LYR_ADAPTER(LYRICAfrUrlViewer, LYRCAfrUrlViewerFace)

// Where there is no browser for pages: shows the address, and a click opens it in the user's own browser.
class LinkView : public LYRAfrModelView {
 public:
  LinkView() : LYRAfrModelView(this) {}
  void Refresh() override {
    RemoveSubscriberCallbacks(this, Viewer());
    AddCallback(this, Viewer(), LYRSYP::ModifiedEvent("Url"), &LinkView::OnUrl);
    GetWidget()->SetTitle(Viewer()->GetUrl());
  }

 private:
  LYRCAfrUrlViewer* Viewer() const { return static_cast<LYRCAfrUrlViewer*>(GetElement()); }
  void OnUrl(LYRCallbackEvent, void*, LYRNotification*, void*, LYRCallback) { GetWidget()->SetTitle(Viewer()->GetUrl()); }
  void OnLink(LYRCommand*, LYRNotification*, void*) {
    const QUrl url(LYRToQt(Viewer()->GetUrl()));
    if (url.scheme() == "http" || url.scheme() == "https") QDesktopServices::openUrl(url);
  }
  LYRDialog* MakeWidget(LYRDialog* parent, const LYRString& name) override {
    auto* link = new LYRDlgPushButton(parent, name);
    AddAnalyseNotificationCB(link, LYRDlgPushButton::GetPushBActivateNotification(), &LinkView::OnLink);
    return link;
  }
};

// Whether the browser can sandbox its pages, or need not. If false, the first page would end the program with all open documents.
bool CanSandboxPages() {
  if (qEnvironmentVariableIsSet("QTWEBENGINE_DISABLE_SANDBOX")) return true;
  if (geteuid() == 0) return false;
  const pid_t child = fork();
  if (child == 0) _exit(unshare(CLONE_NEWUSER) == 0 ? 0 : 1);
  int status = 1;
  return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

// The browser hands its pages to our windows through OpenGL. That is made ready before the browser is loaded, and not with every
// start of the program, which would take twice as long.
void LoadOpenGl() {
  if (QOpenGLContext::globalShareContext()) return;
  QLoggingCategory& log = *QLoggingCategory::defaultCategory();
  const bool warns = log.isWarningEnabled();
  log.setEnabled(QtWarningMsg, false);  // no warning that the attribute is set late
  QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
  log.setEnabled(QtWarningMsg, warns);
  auto* context = new QOpenGLContext;
  context->create();
  qt_gl_set_global_share_context(context);
  qAddPostRoutine([] {
    delete QOpenGLContext::globalShareContext();
    qt_gl_set_global_share_context(nullptr);
  });
}

LYRBaseUnknown* MakeForPages(const char* name, void* argument) {
  LoadOpenGl();
  return LYRCreateExternalObject(name, "LYRWebPages", argument);
}

}  // namespace

bool LYRCanShowWebPages() {
  if (!CanSandboxPages()) return false;
  LoadOpenGl();
  return LYRCanCreateExternalObject("LYRWebPageView", "LYRWebPages");
}

void LYRWatchNetwork(LYRNetworkTold told) { LYRBaseUnknown_var::Adopt(MakeForPages("LYRNetworkWatch", &told)); }

LYRAfrModelView* LYRMakeUrlView() {
  if (!CanSandboxPages()) return new LinkView;
  auto* view = static_cast<LYRAfrModelView*>(MakeForPages("LYRWebPageView", nullptr));
  return view ? view : new LinkView;
}
