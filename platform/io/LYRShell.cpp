/*
 * Hands addresses and files to the desktop, and starts programs apart from this one. LYRShellOpen
 * sorts its text into web address, share or local file, and the last two pass IsProgram before
 * Open gets them. LYRStartProcess doesn't use the desktop: it finds the full path of the program
 * itself.
 */
#include "LYRShell.h"

#include <QDesktopServices>
#include <QDir>
#include <QFileInfo>
#include <QMimeDatabase>
#include <QProcess>
#include <QStandardPaths>
#include <QUrl>

#include "LYRQtText.h"

namespace {

constexpr int kOpened = 42, kNoSuchFile = 2, kRefused = 31;

int Open(const QUrl& url) { return url.isValid() && QDesktopServices::openUrl(url) ? kOpened : kRefused; }

// Some desktops start a program, or what a desktop entry names, instead of showing the file.
bool IsProgram(const QString& path) {
  const QMimeDatabase types;
  // The ending alone and the default match, which can also look at the content, may disagree. One
  // hit is enough to refuse.
  for (const QMimeType& type : {types.mimeTypeForFile(path, QMimeDatabase::MatchExtension), types.mimeTypeForFile(path)}) {
    if (type.inherits("application/x-executable")) return true;
    for (const char* other : {"application/x-desktop", "application/x-java-archive", "application/x-java-jnlp-file",
                              "application/x-ms-dos-executable", "application/x-msi"}) {
      if (type.inherits(other)) return true;
    }
  }
  return false;
}

}  // namespace

int LYRShellOpen(const LYRUnicodeString& fileOrAddress) {
  const QString text = LYRToQt(fileOrAddress);
  const QUrl address(text);
  if (address.scheme() == "http" || address.scheme() == "https") return Open(address);

  // Backslashes are turned first, so that "\\srv\docs\a.txt" becomes "//srv/docs/a.txt" and takes
  // the share branch below.
  const QString path = address.isLocalFile() ? address.toLocalFile() : QString(text).replace('\\', '/');
  if (path.startsWith("//")) {
    if (IsProgram(path)) return kRefused;
    QUrl share;
    share.setScheme("smb");
    // "//srv/docs/a.txt" gives the host "srv" and the path "/docs/a.txt". DecodedMode takes a "%"
    // in a file name as it stands.
    share.setHost(path.section('/', 2, 2));
    share.setPath('/' + path.section('/', 3), QUrl::DecodedMode);
    return Open(share);
  }
  const QFileInfo file(path);
  if (path.isEmpty() || !file.exists()) return kNoSuchFile;
  // A link can have another ending than its target, so both paths are tested.
  if (IsProgram(path) || IsProgram(file.canonicalFilePath())) return kRefused;
  return Open(QUrl::fromLocalFile(file.absoluteFilePath()));
}

void LYRStartProcess(const LYRListValLYRString& words) {
  QStringList arguments;
  for (const LYRString& word : words) arguments << QString::fromUtf8(word.CastToCharPtr());
  if (arguments.isEmpty()) return;
  QString program = arguments.takeFirst();
  if (!QDir::isAbsolutePath(program)) {
    if (program.contains('/')) return;
    QStringList folders = qEnvironmentVariable("PATH").split(':', Qt::SkipEmptyParts);
    // Relative entries such as "." would depend on the current folder. If no entry is left,
    // findExecutable must not be called, since with an empty list it searches the whole PATH
    // again.
    folders.removeIf([](const QString& folder) { return !QDir::isAbsolutePath(folder); });
    program = folders.isEmpty() ? QString() : QStandardPaths::findExecutable(program, folders);
  }
  if (program.isEmpty()) return;
  QProcess process;
  process.setProgram(program);
  process.setArguments(arguments);
  process.setStandardInputFile(QProcess::nullDevice());  // the standard input of this program is not for the new one
  process.startDetached();
}
