#include "LYRInteractiveApplication.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <QApplication>
#include <QFile>
#include <QFileDialog>
#include <QIcon>
#include <QLibraryInfo>
#include <QLocale>
#include <QMouseEvent>
#include <QSessionManager>
#include <QSocketNotifier>
#include <QStandardPaths>
#include <QStyle>
#include <QToolBar>
#include <QToolTip>
#include <QTranslator>
#include <utility>
#include <vector>

#include "LYRDlgDocument.h"
#include "LYRDlgEndSignals.h"
#include "LYRDlgKeysQt.h"
#include "LYRDlgMainWindowQt.h"
#include "LYRDlgProcessQt.h"
#include "LYRDlgStyleQt.h"
#include "LYREnvironment.h"
#include "LYRProcess.h"
#include "LYRQtText.h"
#include "LYRScopedValue.h"

LYR_DEFINE_CLASS(LYRInteractiveApplication, LYRApplication)
LYR_DEFINE_EVENT(LYRInteractiveApplication, DRAGENTER)
LYR_DEFINE_EVENT(LYRInteractiveApplication, DRAGLEAVE)

namespace {

bool IsInput(QEvent::Type type) {
  switch (type) {
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
    case QEvent::MouseButtonDblClick:
    case QEvent::KeyPress:
    case QEvent::KeyRelease:
    case QEvent::Shortcut:
    case QEvent::NonClientAreaMouseButtonPress:
    case QEvent::NonClientAreaMouseButtonRelease:
    case QEvent::NonClientAreaMouseButtonDblClick:
      return true;
    default:
      return false;
  }
}

// Breeze on every desktop: other icon themes lack many of the names, and draw the rest in another way.
void ChooseIcons() {
  const QString dark = "breeze-dark";
  const auto hasDark = [&dark](const QString& folder) { return QFile::exists(folder + '/' + dark + "/index.theme"); };
  const bool isDark = LYRDlgIsDark(QGuiApplication::palette()) && std::ranges::any_of(QIcon::themeSearchPaths(), hasDark);
  QIcon::setThemeName(isDark ? dark : "breeze");
}

// Knows whether the program is answering the user's own mouse and keyboard.
class Application : public QApplication {
 public:
  using QApplication::QApplication;
  bool notify(QObject* receiver, QEvent* event) override {
    if (event->type() == QEvent::ToolTip) return ShowTooltip(receiver, event);
    if (!IsInput(event->type())) return QApplication::notify(receiver, event);
    const bool isPress = event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseButtonDblClick;
    if (isPress && receiver->isWidgetType()) LYRDlgProcess::Get().NotePress(receiver, *static_cast<QMouseEvent*>(event));
    int& inputs = LYRDlgProcess::Get().userInputs;
    ++inputs;
    const bool taken = QApplication::notify(receiver, event);
    if (event->type() == QEvent::MouseButtonRelease) LYRDlgProcess::Get().press.endsDoubleClick = false;
    --inputs;
    return taken;
  }

 protected:
  bool event(QEvent* event) override {
    if (event->type() == QEvent::ApplicationPaletteChange) ChooseIcons();  // the desktop has become dark or light
    if (event->type() != QEvent::EnterWhatsThisMode) return QApplication::event(event);
    LYRDlgEnterHelpMode();  // the "?" button of a box
    return true;
  }

 private:
  // For buttons in a bar at the foot, the tooltip stands above the bar or its flyout. Below its button it would cover the tabs or
  // buttons that are clicked next.
  bool ShowTooltip(QObject* receiver, QEvent* event) {
    const bool taken = QApplication::notify(receiver, event);
    const auto* button = qobject_cast<QWidget*>(receiver);
    const QToolBar* bar = LYRDlgFindFootBar(button);
    if (!bar || bar->isMovable()) return taken;  // movable bars have no tabs
    const QWidget* kept = button->window() == bar->window() ? bar : button->window();
    for (QWidget* window : topLevelWidgets())
      if (window->windowType() == Qt::ToolTip)  // hidden, too: it may be fading in
        window->move(window->x(), kept->mapToGlobal(QPoint()).y() - window->height());
    return taken;
  }
};

// A Wayland client can place no window: no bar beside the pointer, no panel beside the model, no toolbar where it is dropped.
// Many desktops ask for "wayland" on behalf of all programs; who chose anything else keeps it.
bool PrefersXwayland() {
  const QByteArray chosen = qgetenv("QT_QPA_PLATFORM");
  return (chosen.isEmpty() || chosen == "wayland") && !qEnvironmentVariableIsEmpty("WAYLAND_DISPLAY") &&
         !qEnvironmentVariableIsEmpty("DISPLAY");
}

// In its scope Qt looks for a display. Without one, Qt would say so in many lines and abort, as after a crash; here the program
// ends with one line.
class DisplaySearch {
 public:
  DisplaySearch() : _former(qInstallMessageHandler(&Hear)) {}
  ~DisplaySearch() {
    qInstallMessageHandler(_former);
    for (const auto& [type, text] : std::exchange(said, {})) qt_message_output(type, {}, text);
  }
  DisplaySearch(const DisplaySearch&) = delete;
  DisplaySearch& operator=(const DisplaySearch&) = delete;

 private:
  static void Hear(QtMsgType type, const QMessageLogContext&, const QString& text) {
    said.emplace_back(type, text);
    if (type != QtFatalMsg) return;
    const bool lacksWayland =
        !qEnvironmentVariableIsEmpty("WAYLAND_DISPLAY") && !text.contains("wayland");  // Qt lists the platforms that it has
    std::fprintf(stderr, "The program cannot start: there is no display for its windows (DISPLAY=%s)%s\n",
                 qgetenv("DISPLAY").constData(), lacksWayland ? ". For Wayland the package qt6-wayland is missing" : "");
    LYRExit(1);
  }

  static inline std::vector<std::pair<QtMsgType, QString>> said;
  const QtMessageHandler _former;
};

// Before the loop runs, an error ends the program: it must not stay without a window.
template <class Steps>
bool TryToBegin(Steps steps) {
  try {
    steps();
    return true;
  } catch (...) {
    std::fprintf(stderr, "The program cannot start: %s\n", LYRTakeError().CastToCharPtr());
    return false;
  }
}

}  // namespace

struct LYRInteractiveApplicationData {
  LYRListValLYRUnicodeString args;
  QByteArray program, option = "-platform", platforms = "xcb;wayland";
  char* argv[4] = {nullptr, option.data(), platforms.data(), nullptr};
  int argc = 1;  // Qt keeps references to these
  std::unique_ptr<Application> qt;
  LYRDlgKeys keys;
  LYRUnicodeString longHelpId;
  bool running = false, stopped = false, destroyed = false;
};

LYRInteractiveApplication::LYRInteractiveApplication(LYRCommand* father, const LYRString& name)
    : LYRApplication(father, name), _data(std::make_unique<LYRInteractiveApplicationData>()) {
  LYRGetCommandLine(_data->args);
  _data->program = _data->args.Size() ? LYRToQt(_data->args[1]).toLocal8Bit() : QByteArray(name.CastToCharPtr());
  _data->argv[0] = _data->program.data();
  if (PrefersXwayland()) _data->argc = 3;  // not by a variable, which the programs that it starts would inherit
  {
    const DisplaySearch search;
    _data->qt = std::make_unique<Application>(_data->argc, _data->argv);
  }
  _data->qt->setQuitOnLastWindowClosed(false);  // closing a box would end the program while the main window is hidden
  _data->qt->installEventFilter(&_data->keys);
  QObject::connect(_data->qt.get(), &QGuiApplication::commitDataRequest, [this](QSessionManager& manager) {
    KeepWork();
    if (!manager.allowsInteraction()) return;  // the session ends whatever the program says
    LYRDlgMaySessionEnd() ? manager.release() : manager.cancel();
  });
}

LYRInteractiveApplication::~LYRInteractiveApplication() {
  Destroy();
  LYRRunExitHooks();
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);  // no event loop will do it any more
  LYRDlgProcess::Get().ForgetPictures();
  _data->qt.reset();
}

// The steps of a session

LYRInteractiveApplication* LYRInteractiveApplication::Get() {
  return LYRSysDynamicCast<LYRInteractiveApplication>(MainApplication());
}

int LYRInteractiveApplication::RunApplication() {
  const bool begun = TryToBegin([this] {
    BuildApplicationEnvironment();
    RestoreState();
    BeginApplication();
  });
  if (!begun) {
    Destroy();
    return 1;
  }
  if (!_data->stopped) {
    _data->running = true;
    _data->qt->exec();
    _data->running = false;
  }
  LYRNotifier::Settle();
  SaveState();
  const int code = EndApplication();
  LYRNotifier::Settle();
  return code;
}

void LYRInteractiveApplication::BuildApplicationEnvironment() {
  // Without a desktop Qt looks for themes in the program only.
  QStringList folders = QIcon::themeSearchPaths();
  folders += QStandardPaths::locateAll(QStandardPaths::GenericDataLocation, "icons", QStandardPaths::LocateDirectory);
  folders.removeDuplicates();
  QIcon::setThemeSearchPaths(folders);
  ChooseIcons();
  LYRDlgChooseStyle();

  // Qt's own texts, in the file box, speak the language of the catalogs or English.
  const LYRString language = GetUserInterfaceLanguageName();
  auto* translator = new QTranslator(_data->qt.get());
  if (language != "English" && GetUILanguageList().Locate(language) &&
      translator->load(QLocale::system(), "qtbase", "_", QLibraryInfo::path(QLibraryInfo::TranslationsPath))) {
    QCoreApplication::installTranslator(translator);
  }
  SetBusyCursor();
}

int LYRInteractiveApplication::RestoreState() {
  LYRDlgProcess::Get().toolBarContexts.Load();
  return 0;
}

void LYRInteractiveApplication::BeginApplication() {}

int LYRInteractiveApplication::SaveState() { return 0; }

int LYRInteractiveApplication::EndApplication() {
  Destroy();
  return 0;
}

void LYRInteractiveApplication::StopApplication() {
  _data->stopped = true;
  if (_data->running) QCoreApplication::exit();  // quit() asks the windows first, and they refuse
}

bool LYRInteractiveApplication::IsStopped() const { return _data->stopped; }

// When the program is ended from outside

void LYRInteractiveApplication::AnswerEndSignals() {
  const int requests = LYRDlgCatchEndSignals();
  if (requests < 0) return;
  auto* ear = new QSocketNotifier(requests, QSocketNotifier::Read, _data->qt.get());
  QObject::connect(ear, &QSocketNotifier::activated, [this, requests] {
    char signal;
    if (read(requests, &signal, 1) != 1) return;
    KeepWork();
    if (signal) LYRDlgEndBy(signal);
    RunEvent([this] { AskForEnd(); });
  });
  KeepWorkWhenTheDisplayGoes();
}

// When the display goes, Qt ends the process from within the event loop, and only its last message tells of it: under Wayland no
// hook of exit() runs, and under X11 an open web page crashes before our hook is called. Threads that draw may write the message,
// too: a second thread waits here, because the process ends as soon as it goes on.
void LYRInteractiveApplication::KeepWorkWhenTheDisplayGoes() {
  static constexpr auto keepWork = [] {
    static std::once_flag once;
    auto* application = Get();
    if (application && application->_data->running) std::call_once(once, [application] { application->KeepWork(); });
  };
  static const QtMessageHandler former = qInstallMessageHandler(nullptr);
  qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& context, const QString& text) {
    if (text.startsWith("The X11 connection") || text.startsWith("The Wayland connection")) keepWork();
    former(type, context, text);
  });
  std::atexit([] { keepWork(); });
}

void LYRInteractiveApplication::EndAnswered() { LYRDlgEndSignalAnswered(); }

void LYRInteractiveApplication::Destroy() {
  if (std::exchange(_data->destroyed, true)) return;
  StopApplication();
  LYRDlgProcess::Get().EndWindows();
}

// Name, command line and help

LYRString LYRInteractiveApplication::GetApplicationName() { return GetName(); }
int LYRInteractiveApplication::GetUIClass() const { return 2; }
HRESULT LYRInteractiveApplication::GetVBAApplicationObject(IDispatch*&, LYRUnicodeString&, LYRUnicodeString&) {
  return E_NOTIMPL;
}
const LYRListValLYRUnicodeString& LYRInteractiveApplication::GetArgs() const { return _data->args; }

const LYRUnicodeString& LYRInteractiveApplication::GetCurrentLongHelpId() const {
  const QWidget* asked = QToolTip::isVisible() ? QApplication::widgetAt(QCursor::pos()) : QApplication::activeWindow();
  const LYRDialog* dialog = LYRDlgFromWidget(asked);
  return _data->longHelpId = dialog ? LYRDialogData::Of(dialog).longHelpId : LYRUnicodeString();
}

// End of the session

bool LYRDlgMaySessionEnd() {
  LYRDlgDocument* window = LYRDlgProcess::Get().mainWindow.Get();
  if (!window) return true;
  LYRDlgSession session;
  const LYRScopedValue<LYRDlgSession*> asking(LYRDlgProcess::Get().session, &session);
  LYRApplication::RunEvent([window] { window->SendNotification(window, LYRDlgDocument::GetSessionNotification()); });
  return session.GetCompletionStatus() != 2;
}

LYRDlgSession* LYRInteractiveApplication::GetSession() const { return LYRDlgProcess::Get().session; }
int LYRDlgSession::GetCompletionStatus() const { return _status; }
void LYRDlgSession::Complete(int status) { _status = status; }

// Images, cursor and display

void LYRInteractiveApplication::SetSplashScreen(const LYRString& image) {
  LYRDlgProcess& process = LYRDlgProcess::Get();
  process.splashScreen.reset();
  const QPixmap picture = LYRDlgImage(image);
  if (picture.isNull()) return;
  process.splashScreen = std::make_unique<QSplashScreen>(picture);
  process.splashScreen->show();
  UpdateDisplay();
}

void LYRInteractiveApplication::SetBusyCursor() { LYRDlgProcess::Get().BeBusyUntilIdle(); }

void LYRInteractiveApplication::UpdateDisplay() {
  for (QWidget* window : QApplication::topLevelWidgets()) {
    if (window->isVisible()) window->repaint();
  }
}

void LYRInteractiveApplication::SetAutomaticContextualHelp() { LYRDlgProcess::Get().helpButtons = true; }

static void ShowDecorations() {
  if (auto* main = LYRDlgFaceOf<LYRDlgMainFace>(LYRDlgProcess::Get().mainWindow.Get())) main->ShowDecorations();
}

void LYRInteractiveApplication::SetLogo(const LYRString& image) {
  LYRDlgProcess::Get().logo = image;
  ShowDecorations();
}

void LYRInteractiveApplication::SetBackground(const LYRString& image) {
  LYRDlgProcess::Get().background = image;
  ShowDecorations();
}

void LYRInteractiveApplication::SetDialogBitmap(int, const LYRString& image) { LYRDlgProcess::Get().dialogBitmap = image; }

int LYRDlgAModalWindowIsDisplayed() {
  const LYRDlgProcess& process = LYRDlgProcess::Get();
  if (process.blockedWindows > 0 || process.drag.ours || QApplication::activePopupWidget()) return 1;
  for (const QWidget* window : QApplication::topLevelWidgets())
    if (window->isVisible() && qobject_cast<const QFileDialog*>(window)) return 1;
  return 0;
}

int LYRDlgPlacesAreKnown() { return !QGuiApplication::platformName().startsWith("wayland"); }

int LYRDlgGetSystemMetric(int which) {
  if (!qApp) return 0;
  switch (which) {
    case 33:
      return QApplication::style()->pixelMetric(QStyle::PM_MdiSubWindowFrameWidth);
    case 31:
      return QApplication::style()->pixelMetric(QStyle::PM_TitleBarButtonSize);
    default:
      return 0;
  }
}

void LYRResetDialog() { LYRDlgProcess::Get().Reset(); }
