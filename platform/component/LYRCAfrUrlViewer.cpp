#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

#include <QDesktopServices>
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

namespace {

class LYRCAfrUrlViewerFace : public LYRICAfrUrlViewer {
  LYR_CLASS(LYRCAfrUrlViewerFace)
 public:
  void RunScript(const LYRUnicodeString& script) override { static_cast<LYRCAfrUrlViewer*>(GetImpl(0))->RunScript(script); }
};
LYR_DEFINE_EXTENSION(LYRCAfrUrlViewerFace, LYRICAfrUrlViewer, "LYRCAfrUrlViewer")
LYR_ADAPTER(LYRICAfrUrlViewer, LYRCAfrUrlViewerFace)

// Where there is no browser: the address, which opens in the user's.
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

// The browser shuts its pages into a sandbox. Where it can't, its first page would end the program with all that is open.
bool CanSandboxPages() {
  if (qEnvironmentVariableIsSet("QTWEBENGINE_DISABLE_SANDBOX")) return true;
  if (geteuid() == 0) return false;
  const pid_t child = fork();
  if (child == 0) _exit(unshare(CLONE_NEWUSER) == 0 ? 0 : 1);
  int status = 1;
  return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

}  // namespace

bool LYRCanShowWebPages() { return CanSandboxPages() && LYRCanCreateExternalObject("LYRWebPageView", "LYRWebPages"); }

void LYRWatchNetwork(LYRNetworkTold told) {
  LYRBaseUnknown_var::Adopt(LYRCreateExternalObject("LYRNetworkWatch", "LYRWebPages", &told));
}

LYRAfrModelView* LYRMakeUrlView() {
  if (!CanSandboxPages()) return new LinkView;
  auto* view = static_cast<LYRAfrModelView*>(LYRCreateExternalObject("LYRWebPageView", "LYRWebPages", nullptr));
  return view ? view : new LinkView;
}
