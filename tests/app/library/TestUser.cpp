// Sits in the running program (-e TestUser) and does with mouse and keys what the orders on standard input say; see User.h.
#include <signal.h>
#include <unistd.h>

#include <optional>
#include <QAbstractItemView>
#include <QApplication>
#include <QComboBox>
#include <QContextMenuEvent>
#include <QCryptographicHash>
#include <QDebug>
#include <QFileDialog>
#include <QLabel>
#include <QLineEdit>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QMimeData>
#include <QSocketNotifier>
#include <QStatusBar>
#include <QTest>
#include <QTimer>
#include <QUrl>
#include <QWindow>

#include "LYRCommand.h"
#include "LYRCommandHeader.h"
#include "LYRCreation.h"
#include "LYRDlgDragQt.h"
#include "LYRDlgNotify.h"
#include "LYRDlgQt.h"
#include "Reach.h"

namespace {

QPoint BringIntoView(const Target& target) {
  auto* list = qobject_cast<QAbstractItemView*>(target.widget->parentWidget());
  if (!list || target.widget->rect().contains(target.place)) return target.place;
  const QModelIndex row = list->indexAt(target.place);
  list->scrollTo(row);
  return list->visualRect(row).center();
}

// The functions that answer a Deed are the verbs of the orders. They answer what to do, or nothing: it is not possible now. The
// second argument takes what the order asks to see.

// Activates the window that is clicked, as a desktop does.
void Activate(const QWidget* clicked) {
  QWidget* window = clicked->window();
  const bool takesKeys = window->windowType() != Qt::Popup && !(window->windowFlags() & Qt::WindowDoesNotAcceptFocus);
  if (takesKeys && !window->isActiveWindow()) window->activateWindow();
}

Deed Click(const QStringList& words, QString&) {
  for (const Target& target : GetTargets())
    if (target.name == words[1] || target.name + "..." == words[1])
      return [=] {
        Activate(target.widget);
        QTest::mouseClick(target.widget, Qt::LeftButton, {}, BringIntoView(target));
      };
  return {};
}

Deed OpenMenu(const QStringList& words, QString&) {
  for (const Target& target : GetTargets())
    if (target.name == words[1])
      return [=] {
        QTest::mouseClick(target.widget, Qt::RightButton, {}, BringIntoView(target));
        QContextMenuEvent event(QContextMenuEvent::Mouse, target.place, target.widget->mapToGlobal(target.place));
        QCoreApplication::sendEvent(target.widget, &event);
      };
  return {};
}

QPoint PlaceIn(const QWidget& view, const QString& x, const QString& y) {  // in per cent
  return {view.width() * x.toInt() / 100, view.height() * y.toInt() / 100};
}

Deed Point(const QStringList& words, QString&) {
  QWidget* view = GetView();
  if (!view) return {};
  return [=, place = PlaceIn(*view, words[1], words[2]), how = words[3]] {
    QTest::mouseMove(view, place);
    if (how == "double") return DoubleClick(view, Qt::LeftButton, {}, place);
    QTest::mouseClick(view, Qt::LeftButton, how == "Ctrl" ? Qt::ControlModifier : Qt::NoModifier, place);
  };
}

Deed PointPage(const QStringList& words, QString&) {
  for (QWidget* page : QApplication::allWidgets())
    if (page->inherits("QWebEngineView") && page->isVisible() && page->focusProxy())
      return [=, place = QPoint(words[1].toInt(), words[2].toInt()), left = words[3] == "left"] {
        page->activateWindow();
        QTest::mouseClick(page->focusProxy(), left ? Qt::LeftButton : Qt::RightButton, {}, place);
      };
  return {};
}

// Kills the process of the web page that shows, as the system does when memory is short.
Deed EndPage(const QStringList&, QString&) {
  for (const QWidget* view : QApplication::allWidgets())
    for (const QObject* page : view->children())
      if (const int process = page->property("renderProcessPid").toInt(); process > 0 && view->isVisible())
        return [process] { kill(process, SIGKILL); };
  return {};
}

// Drops a file on the area of the documents, as from a file manager.
Deed DropFile(const QStringList& words, QString&) {
  if (!GetDocumentArea()) return {};
  return [file = words[1]] {
    QMimeData files;
    files.setUrls({QUrl::fromLocalFile(file)});
    LYRDlgDropOn(LYRDlgFromWidget(GetDocumentArea()), 50, 50).Play(&files, Qt::CopyAction);
  };
}

// Drags from a place of a widget to a place in the view. The offscreen platform has no drags: LYRDlgDropOn drops at once.
void DragTo(QWidget* view, const QPoint& to, QWidget* from, const QPoint& place) {
  const LYRDlgDropOn drop(LYRDlgFromWidget(view), to.x(), to.y());
  QTest::mousePress(from, Qt::LeftButton, {}, place);
  const QPointF away = place + QPoint(40, 0);
  QMouseEvent move(QEvent::MouseMove, away, from->mapToGlobal(away), Qt::NoButton, Qt::LeftButton, {});
  QCoreApplication::sendEvent(from, &move);
}

Deed Carry(const QStringList& words, QString&) {
  const bool isIntoView = words.size() > 3;
  Target button, onto = {"", isIntoView ? GetView() : nullptr, {}};
  for (const Target& target : GetTargets()) {
    if (target.name == words[1]) button = target;
    if (target.name == words[2]) onto = target;
  }
  if (!button.widget || !onto.widget) return {};
  if (isIntoView) onto.place = PlaceIn(*onto.widget, words[2], words[3]);
  return [=] { DragTo(onto.widget, onto.place, button.widget, button.place); };
}

Deed Drag(const QStringList& words, QString&) {
  QWidget* view = GetView();
  if (!view) return {};
  return [=, from = PlaceIn(*view, words[1], words[2]), to = PlaceIn(*view, words[3], words[4])] {
    DragTo(view, to, view, from);
    QTest::mouseRelease(view, Qt::LeftButton, {}, to);
  };
}

// Before it sends a key, this does what a desktop does when the window with the focus has closed: it activates the one in front.
Deed Key(const QStringList& words, QString&) {
  const QWidget* focused = QApplication::focusWidget();  // in a web page, focusWindow would be a window that no desktop knows
  QWindow* window = focused ? focused->window()->windowHandle() : QGuiApplication::focusWindow();
  if (!window || !window->isVisible() || window->flags() & Qt::WindowDoesNotAcceptFocus) {
    if (QWidget* front = GetFrontWindow()) front->activateWindow();
    return {};  // User repeats the order
  }
  return [=] { QTest::keySequence(window, QKeySequence(words[1])); };
}

Deed Type(const QStringList& words, QString&) {
  const auto* combo = qobject_cast<QComboBox*>(QApplication::focusWidget());
  auto* field = combo ? combo->lineEdit() : qobject_cast<QLineEdit*>(QApplication::focusWidget());
  if (!field) return {};
  return [=] {
    field->selectAll();
    QTest::keyClicks(field, words[1]);
  };
}

Deed Names(const QStringList&, QString& seen) {
  for (const Target& target : GetTargets()) seen += target.name + ", ";
  return [] {};
}

Deed Blanks(const QStringList&, QString& seen) {
  QStringList blanks = GetBlanks();
  for (int i = 1; LYRCommandHeader* header = LYRCommandHeader::GetHeaderFromList(i); ++i)
    if (header->NbRep() && !header->IsBrought() && !header->IsAKindOf("LYRHeaderGraphicProperties"))
      blanks += QString("nobody brings ") + header->GetID();
  seen = blanks.join(", ");
  return [] {};
}

Deed BoxTexts(const QStringList&, QString& seen) {
  seen = GetBoxTexts().join("|");
  return [] {};
}

Deed Titles(const QStringList&, QString& seen) {
  QStringList titles;
  for (const QWidget* window : QApplication::topLevelWidgets())
    if (window->isVisible()) titles += window->windowTitle();
  if (GetDocumentArea())
    for (const QMdiSubWindow* window : GetDocumentArea()->subWindowList())
      if (window->isVisible()) titles += window->windowTitle();
  for (const QWidget* page : QApplication::allWidgets())  // web pages: their addresses
    if (page->inherits("QWebEngineView") && page->isVisible()) titles += page->property("url").toUrl().toString();
  titles.removeAll("");
  seen = titles.join(", ");
  return [] {};
}

Deed Status(const QStringList&, QString& seen) {
  for (const QWidget* window : QApplication::topLevelWidgets())
    if (const auto* bar = window->findChild<QStatusBar*>())
      for (const QLabel* label : bar->findChildren<QLabel*>(QString(), Qt::FindDirectChildrenOnly)) seen += label->text();
  return [] {};
}

// A fingerprint of all widgets that show, without colors and pictures, which change when the pointer only passes.
Deed Scene(const QStringList&, QString& seen) {
  QCryptographicHash scene(QCryptographicHash::Md5);
  for (const QWidget* widget : QApplication::allWidgets()) {
    if (!widget->isVisible()) continue;
    QString state;
    QDebug(&state) << widget->metaObject()->className() << widget->geometry() << widget->isEnabled() << widget->windowTitle()
                   << widget->windowState() << widget->property("text") << widget->property("checked");
    scene.addData(state.toUtf8());
  }
  seen = scene.result().toHex();
  return [] {};
}

Deed View(const QStringList&, QString& seen) {
  if (!GetView()) return {};
  constexpr int kFocusFrame = 3;
  const QRect inside = GetView()->rect().marginsRemoved(QMargins() + kFocusFrame);
  const QImage picture = GetView()->grab(inside).toImage();
  const auto bytes = QByteArray::fromRawData(reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes());
  seen = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
  return [] {};
}

// Answers all questions from now on, for they do not show on the offscreen platform.
Deed Answer(const QStringList& words, QString&) {
  static std::optional<LYRDlgNotifyAnswer> answer;
  return [button = words[1].toInt()] { answer.emplace(button); };
}

// The desktop wants to end the session.
Deed LogOut(const QStringList&, QString& seen) {
  seen = LYRDlgMaySessionEnd() ? "agrees" : "disagrees";
  return [] {};
}

Deed RoamByNumber(const QStringList& words, QString& seen) { return Roam(words[1].toUInt(), seen); }

class User : public QObject {
 public:
  User() : QObject(QCoreApplication::instance()), _orders(STDIN_FILENO, QSocketNotifier::Read) {
    connect(&_orders, &QSocketNotifier::activated, this, &User::Read);
    qApp->installEventFilter(this);
    QCursor::setPos(0, 0);  // where there has been no pointer, menus take no clicks
  }

  // No test renames or deletes files of the machine through a file box.
  bool eventFilter(QObject* object, QEvent* event) override {
    auto* files = event->type() == QEvent::Show ? qobject_cast<QFileDialog*>(object) : nullptr;
    if (files) files->setOption(QFileDialog::ReadOnly);
    return false;
  }

 private:
  void Read() {
    char bytes[4096];
    const ssize_t count = read(STDIN_FILENO, bytes, sizeof bytes);
    if (count <= 0) return _orders.setEnabled(false);
    _received.append(bytes, count);
    for (qsizetype end; (end = _received.indexOf('\n')) >= 0;) {
      const QStringList words = QString::fromUtf8(_received.left(end)).split('\t');
      _received.remove(0, end + 1);
      QTimer::singleShot(0, this, [this, words] { Obey(words); });
    }
  }

  // A click may open a box with an event loop of its own, so the answer does not wait for the deed's return.
  void Obey(const QStringList& words) {
    static const QHash<QString, Deed (*)(const QStringList&, QString&)> kVerbs = {
        {"click", &Click},   {"point", &Point},     {"key", &Key},        {"type", &Type},      {"names", &Names},
        {"blanks", &Blanks}, {"titles", &Titles},   {"view", &View},      {"answer", &Answer},  {"roam", &RoamByNumber},
        {"drop", &DropFile}, {"carry", &Carry},     {"page", &PointPage}, {"logout", &LogOut},  {"menu", &OpenMenu},
        {"scene", &Scene},   {"endpage", &EndPage}, {"status", &Status},  {"boxes", &BoxTexts}, {"drag", &Drag}};
    QString seen;
    const Deed deed = kVerbs[words[0]](words, seen);
    AnswerAfter(5, (deed ? "yes\t" : "no\t\t") + seen);
    if (deed) deed();
  }

  void AnswerAfter(int turns, const QString& answer) {
    if (turns > 0) return QTimer::singleShot(0, this, [=, this] { AnswerAfter(turns - 1, answer); });
    const QByteArray line = answer.toUtf8().replace('\n', ' ') + '\n';
    if (write(STDIN_FILENO, line.constData(), line.size()) != line.size()) _exit(1);
  }

  QSocketNotifier _orders;
  QByteArray _received;
};

class TestUser : public LYRCommand {
  LYR_CLASS(TestUser)
 public:
  TestUser() : LYRCommand(nullptr, "TestUser") {
    new User;
    RequestDelayedDestruction();
  }
};
LYR_DEFINE_CLASS(TestUser, LYRCommand)
LYR_CREATOR(TestUser)

}  // namespace
