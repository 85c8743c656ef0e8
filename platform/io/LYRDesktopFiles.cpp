/*
 * Copies the installation's desktop files into the user's data folder, or deletes those copies.
 * Both directions take their pairs of source and target from GetFiles, so the shipped folder has
 * to be there for unregistering too. After the last file, the desktop's digests are renewed.
 */
#include <QCoreApplication>
#include <QDirIterator>
#include <QProcess>
#include <QStandardPaths>

#include "LYREmbedding.h"
#include "LYREnvironment.h"
#include "LYRFiles.h"

namespace {

// The path of this program, escaped for the quotes around it in a desktop entry.
QByteArray GetProgram() {
  // Percent signs are doubled and four other characters get a backslash: /opt/a$b%c becomes
  // /opt/a\$b%%c.
  QByteArray quoted;
  for (const char c : QFile::encodeName(QFileInfo("/proc/self/exe").canonicalFilePath())) {
    if (c == '%') quoted += '%';
    if (strchr("\"`$\\", c)) quoted += '\\';
    quoted += c;
  }
  return quoted;
}

struct DesktopFile {
  QString source, target;
};
QList<DesktopFile> GetFiles() {
  QList<DesktopFile> files;
  const QString shipped = LYRFindPath("resources/desktop", LYRGetEnv("LYRInstallPath")).ConvertToChar();
  const QString own = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
  if (shipped.isEmpty() || own.isEmpty()) return files;
  for (QDirIterator file(shipped, QDir::Files, QDirIterator::Subdirectories); file.hasNext();) {
    const QString path = file.next();
    // The rest of the path keeps its leading slash and subfolder: "applications/x.desktop" below
    // the shipped folder lands in "applications" below the user's own.
    files.append({path, own + path.mid(shipped.size())});
  }
  return files;
}

// Renews the desktop's digests of the user's folders `mime` and `applications`. Where the tools for that are missing, the desktop
// may read the folders themselves.
void TellDesktop() {
  const QString own = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
  // Waits until the tool has ended. Its result is ignored, so a missing tool doesn't make the
  // registration fail.
  QProcess::execute("update-mime-database", {own + "/mime"});
  QProcess::execute("update-desktop-database", {own + "/applications"});
}

}  // namespace

HRESULT VORNARegister(int, const char*) {
  const QList<DesktopFile> files = GetFiles();
  if (files.isEmpty()) return E_FAIL;
  for (const DesktopFile& file : files) {
    LYRBinary content;
    // The first failure ends the loop: copies written before it stay, and the digests are not
    // renewed.
    if (FAILED(LYRReadFile(file.source.toUtf8().constData(), content))) return E_FAIL;
    QByteArray text(content.GetData(), qsizetype(content.GetSize()));
    text.replace("@PROGRAM@", GetProgram());
    LYRMakeDirectory(QFileInfo(file.target).path().toUtf8().constData());
    if (FAILED(LYRWriteFile(file.target.toUtf8().constData(), LYRBinary(text.constData(), size_t(text.size()))))) return E_FAIL;
  }
  TellDesktop();
  return S_OK;
}

HRESULT VORNAUnregister() {
  // With no files to go through, this still answers S_OK, unlike VORNARegister.
  for (const DesktopFile& file : GetFiles())
    if (FAILED(LYRDeleteFile(file.target.toUtf8().constData()))) return E_FAIL;
  TellDesktop();
  return S_OK;
}
