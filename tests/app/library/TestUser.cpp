// Sits in the running program (-e TestUser) and does with mouse and keys what the orders on standard input say; see User.h.
#include <unistd.h>

#include <optional>
#include <QApplication>
#include <QCryptographicHash>
#include <QLineEdit>
#include <QMdiArea>
#include <QMdiSubWindow>
#include <QSocketNotifier>
#include <QTest>
#include <QTimer>
#include <QWindow>

#include "LYRCommand.h"
#include "LYRCreation.h"
#include "LYRDlgNotify.h"
#include "Reach.h"

namespace {

// The verbs. Each answers what to do, or nothing when it is not possible now, and may say what it saw.

Deed Click(const QStringList& words, QString&) {
  for (const Target& target : GetTargets())
    if (target.name == words[1]) return [=] { QTest::mouseClick(target.widget, Qt::LeftButton, {}, target.place); };
  return {};
}

Deed Point(const QStringList& words, QString&) {
  QWidget* view = GetView();
  if (!view) return {};
  const QPoint place(view->width() * words[1].toInt() / 100, view->height() * words[2].toInt() / 100);
  return [=, how = words[3]] {
    QTest::mouseMove(view, place);
    if (how == "double") return DoubleClick(view, Qt::LeftButton, {}, place);
    QTest::mouseClick(view, Qt::LeftButton, how == "Ctrl" ? Qt::ControlModifier : Qt::NoModifier, place);
  };
}

// A desktop gives the keys to the window in front when the box that had them has closed, and none to who does not want them.
Deed Key(const QStringList& words, QString&) {
  QWindow* window = QGuiApplication::focusWindow();
  if (!window || !window->isVisible() || window->flags() & Qt::WindowDoesNotAcceptFocus) {
    if (QWidget* front = GetFrontWindow()) front->activateWindow();
    return {};  // soon
  }
  return [=] { QTest::keySequence(window, QKeySequence(words[1])); };
}

Deed Type(const QStringList& words, QString&) {
  auto* field = qobject_cast<QLineEdit*>(QApplication::focusWidget());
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
  seen = GetBlanks().join(", ");
  return [] {};
}

Deed Titles(const QStringList&, QString& seen) {
  QStringList titles;
  for (const QWidget* window : QApplication::topLevelWidgets())
    if (window->isVisible()) titles += window->windowTitle();
  if (GetDocumentArea())
    for (const QMdiSubWindow* window : GetDocumentArea()->subWindowList())
      if (window->isVisible()) titles += window->windowTitle();
  titles.removeAll("");
  seen = titles.join(", ");
  return [] {};
}

Deed View(const QStringList&, QString& seen) {
  if (!GetView()) return {};
  const QImage picture = GetView()->grab().toImage();
  const auto bytes = QByteArray::fromRawData(reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes());
  seen = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
  return [] {};
}

// Questions that stop the program do not show on the offscreen platform.
Deed Answer(const QStringList& words, QString&) {
  static std::optional<LYRDlgNotifyAnswer> answer;
  return [button = words[1].toInt()] { answer.emplace(button); };
}

Deed RoamByNumber(const QStringList& words, QString& seen) { return Roam(words[1].toUInt(), seen); }

class User : public QObject {
 public:
  User() : QObject(QCoreApplication::instance()), _orders(STDIN_FILENO, QSocketNotifier::Read) {
    connect(&_orders, &QSocketNotifier::activated, this, &User::Read);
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
        {"click", &Click},   {"point", &Point},   {"key", &Key},   {"type", &Type},     {"names", &Names},
        {"blanks", &Blanks}, {"titles", &Titles}, {"view", &View}, {"answer", &Answer}, {"roam", &RoamByNumber}};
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
